namespace Arvenhold.Engine;

/// <summary>A named region of a texture, with the borders that stay unstretched when it is drawn sliced.</summary>
public sealed class Sprite : Asset
{
    /// <summary>The sprites of an atlas are painted at twice their logical size.</summary>
    public const float AtlasPixelsPerUnit = 2;

    /// <summary>The whole texture, one pixel a unit.</summary>
    public Sprite(Texture texture) : this(texture, new Rect(0, 0, 1, 1), texture.Size, Vector4.Zero) => Name = texture.Name;

    public Sprite(Texture texture, Rect uv, Vector2 size, Vector4 border)
    {
        Texture = texture;
        Uv = uv;
        Size = size;
        Border = border;
    }

    public Texture Texture { get; }

    /// <summary>The region in texture coordinates.</summary>
    public Rect Uv { get; }

    /// <summary>The native size in logical units.</summary>
    public Vector2 Size { get; }

    /// <summary>Left, bottom, right and top border in logical units.</summary>
    public Vector4 Border { get; }

    /// <summary>Keeps the atlas known, so that its other sprites come from the same textures.</summary>
    internal Atlas? Atlas { get; init; }

    public override void LoadAhead() => Texture.LoadAhead();
}
