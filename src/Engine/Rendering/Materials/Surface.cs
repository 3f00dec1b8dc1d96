namespace Arvenhold.Engine;

internal enum Culling
{
    None = 0,
    Front = 1,
    Back = 2,
}

/// <summary>A material with a renderer's overrides laid over it: the plain values that the drawing code needs.</summary>
internal struct Surface
{
    private const float HighlightOutline = 0.003f;

    private Material? _material;
    private int _version;

    public Shader Shader { get; private set; }
    public Texture? Texture { get; private set; }
    public Vector4 Tint { get; private set; }

    /// <summary>Scale in X and Y, offset in Z and W.</summary>
    public Vector4 Tiling { get; private set; }

    /// <summary>The colour of the rim light, and in W how tightly it keeps to the edge.</summary>
    public Vector4 Rim { get; private set; }

    /// <summary>The colour of the outline, and in W its width as a part of the picture's height.</summary>
    public Vector4 Outline { get; private set; }

    public Culling Culling { get; private set; }

    /// <summary>The material, while its distortion is switched on.</summary>
    public Material? Distorting { get; private set; }

    /// <summary>Brings the values up to date; costs next to nothing when nothing has changed.</summary>
    public void Refresh(Material material, MaterialProperties? overrides)
    {
        var version = material.Properties.Version + (overrides?.Version ?? 0);
        if (ReferenceEquals(material, _material) && version == _version && Shader == material.Shader)
            return;
        _material = material;
        _version = version;
        Shader = material.Shader;

        Texture = overrides?.GetTexture(Material.MainTextureProperty) ?? material.MainTexture;
        Tint = (Find(Shader.TintProperty) ?? Vector4.One) * new Vector4(new Vector3(Shader.Gain), 1);
        Tiling = Find(Material.TilingProperty) ?? new Vector4(1, 1, 0, 0);
        Culling = Shader.IsTwoSided ? Culling.None : (Culling)(Find("_Cull")?.X ?? (int)Culling.Back);
        Distorting = Shader.Distorts && material.HasKeyword(Distortion.OnKeyword) ? material : null;
        Rim = Vector4.UnitW;
        Outline = Vector4.Zero;
        if (!Shader.HasRim)
            return;

        var rimColor = Find("_RimColor") ?? Vector4.Zero;
        var power = (Shader.OutlinesInRimColor ? Find("RimPower") : null) ?? Find("_RimPower");
        if (Shader.OutlinesInRimColor || material.HasKeyword(Material.RimLightKeyword))
            Rim = (rimColor * (Find("_RimLight")?.X ?? 1)) with { W = power?.X ?? 2 };
        Outline = Shader.OutlinesInRimColor
            ? rimColor with { W = HighlightOutline }
            : (Find("_LineColor") ?? Vector4.Zero) with { W = Find("_LineRange")?.X ?? 0 };

        Vector4? Find(string name) => overrides?.GetVector(name) ?? material.Properties.GetVector(name);
    }
}
