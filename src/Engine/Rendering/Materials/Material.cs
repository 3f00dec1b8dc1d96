namespace Arvenhold.Engine;

/// <summary>A shader with values for its properties. Everything that shares a material changes with it.</summary>
public sealed class Material : Asset
{
    public const string MainTextureProperty = "_MainTex";

    /// <summary>Switches the unit look's rim light on.</summary>
    public const string RimLightKeyword = "EFFECT_RIMLIGHT";

    internal const string TilingProperty = "_MainTex_ST";

    private static readonly Dictionary<string, Material> SharedByShader = [];

    private HashSet<string>? _keywords;

    static Material() => World.Ended += SharedByShader.Clear;

    public Material(string shaderName) : this(Shader.Find(shaderName))
    {
    }

    public Material(Shader shader)
    {
        Shader = shader;
        Name = shader.Name;
    }

    /// <summary>A copy that can be changed on its own.</summary>
    public Material(Material original) : this(original.Shader)
    {
        Name = original.Name;
        Properties.CopyFrom(original.Properties);
        if (original._keywords != null)
            _keywords = [.. original._keywords];
    }

    /// <summary>Changing the shader keeps all values.</summary>
    public Shader Shader { get; set; }

    /// <summary>The shader's tint, whatever it calls that property.</summary>
    public Color Color
    {
        get => GetColor(Shader.TintProperty);
        set => SetColor(Shader.TintProperty, value);
    }

    public Texture? MainTexture
    {
        get => GetTexture(MainTextureProperty);
        set => SetTexture(MainTextureProperty, value);
    }

    public Vector2 TextureScale
    {
        get => new(Tiling.X, Tiling.Y);
        set => SetVector(TilingProperty, Tiling with { X = value.X, Y = value.Y });
    }

    public Vector2 TextureOffset
    {
        get => new(Tiling.Z, Tiling.W);
        set => SetTextureOffset(MainTextureProperty, value);
    }

    internal MaterialProperties Properties { get; } = new();

    private Vector4 Tiling => TilingOf(TilingProperty);

    /// <summary>The one untouched material of a shader, for all who need nothing special. Do not change it.</summary>
    public static Material Shared(string shaderName) =>
        SharedByShader.GetValueOrDefault(shaderName).OrNull() ?? (SharedByShader[shaderName] = new Material(shaderName));

    public bool HasProperty(string name) => Shader.HasProperty(name);

    public float GetFloat(string name) => Properties.GetFloat(name) ?? 0;

    public Color GetColor(string name) => Properties.GetColor(name) ?? Color.White;

    public Vector4 GetVector(string name) => Properties.GetVector(name) ?? Vector4.Zero;

    public Texture? GetTexture(string name) => Properties.GetTexture(name);

    public void SetFloat(string name, float value) => Properties.SetFloat(name, value);

    public void SetColor(string name, Color value) => Properties.SetColor(name, value);

    public void SetVector(string name, Vector4 value) => Properties.SetVector(name, value);

    /// <summary>For looks that can shift that texture; others ignore it.</summary>
    public void SetTextureOffset(string name, Vector2 offset) =>
        SetVector(name + "_ST", TilingOf(name + "_ST") with { Z = offset.X, W = offset.Y });

    public void SetTexture(string name, Texture? value) => Properties.SetTexture(name, value);

    public bool HasKeyword(string keyword) => _keywords?.Contains(keyword) ?? false;

    public void SetKeyword(string keyword, bool isOn)
    {
        if (isOn)
            (_keywords ??= []).Add(keyword);
        else
            _keywords?.Remove(keyword);
        Properties.Version++;
    }

    private Vector4 TilingOf(string property) => Properties.GetVector(property) ?? new Vector4(1, 1, 0, 0);
}
