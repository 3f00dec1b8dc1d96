namespace Arvenhold.Engine;

public enum Blending
{
    Opaque,

    /// <summary>Opaque, with holes where the alpha is below one half.</summary>
    Cutout,
    Translucent,
    Additive,
}

/// <summary>One of the engine's looks. Materials choose it by name; its properties say what can be set.</summary>
public sealed class Shader
{
    private const string Rim = "_RimColor _RimPower RimPower _RimLight _LineColor _LineRange _Cull";

    private static readonly Dictionary<string, Shader> Table = new Shader[]
    {
        new("Standard", Blending.Opaque, "_Color", "_Cull") { IsLit = true },
        new("Q38/BattleUnitStandard", Blending.Opaque, "_Color", Rim) { IsLit = true, HasRim = true },
        new("Hidden/RimLightSpce", Blending.Opaque, "_Color", Rim) { IsLit = true, HasRim = true, OutlinesInRimColor = true },
        new("Legacy Shaders/Diffuse", Blending.Opaque, "_Color") { IsLit = true },
        new("Legacy Shaders/Transparent/Diffuse", Blending.Translucent, "_Color") { IsLit = true },
        new("Legacy Shaders/Transparent/Cutout/Diffuse", Blending.Cutout, "_Color") { IsLit = true },
        new("Mobile/Diffuse Mask Tint", Blending.Opaque, "_TintColor") { IsLit = true, TintsTeamFacesOnly = true },
        new("Unlit/Color", Blending.Opaque, "_Color"),
        new("Unlit/Baked", Blending.Opaque, "_Color", "_Cull") { IsBaked = true },
        new("Unlit/Transparent Colored", Blending.Translucent, "_Color") { IsTwoSided = true },
        new("Unlit/Additive Colored", Blending.Additive, "TintColor") { IsTwoSided = true },
        new("Particles/Additive", Blending.Additive, "_TintColor") { IsTwoSided = true },
        new("Particles/Alpha Blended", Blending.Translucent, "_TintColor") { IsTwoSided = true },
        new("Effect/Additive", Blending.Additive, "_TintColor") { Gain = 2 },
        new("Effect/Unlit/TransparentCullOff", Blending.Translucent, "_Color") { IsTwoSided = true },
        new("UI/Default", Blending.Translucent, "_Color") { IsTwoSided = true },
        new("UI/Default Gray", Blending.Translucent, "_Color") { IsTwoSided = true, IsGray = true },
        new("UI/Distortion", Blending.Translucent, "_Color", Distortion.Properties) { IsTwoSided = true, Distorts = true },
        new("FastBlur", Blending.Opaque, "_Color", "_Parameter") { IsBlur = true },
    }.ToDictionary(shader => shader.Name);

    private static readonly Dictionary<string, Shader> Unknown = [];

    private readonly string[] _properties;

    static Shader() => World.Ended += Unknown.Clear;

    private Shader(string name, Blending blending, string tintProperty, string otherProperties = "")
    {
        Name = name;
        Blending = blending;
        TintProperty = tintProperty;
        _properties = [Material.MainTextureProperty, tintProperty, .. otherProperties.Split(' ')];
    }

    public string Name { get; }
    public Blending Blending { get; }

    /// <summary>The colour property that multiplies everything drawn. It may exceed 1.</summary>
    public string TintProperty { get; }

    internal bool IsLit { get; private init; }
    internal bool HasRim { get; private init; }
    internal bool OutlinesInRimColor { get; private init; }
    internal bool IsTwoSided { get; private init; }
    internal bool IsGray { get; private init; }
    internal bool IsBlur { get; private init; }
    internal bool Distorts { get; private init; }
    internal bool TintsTeamFacesOnly { get; private init; }

    /// <summary>Has its light and its own shadows painted on: the cheapest to draw. It takes shadows but throws none.</summary>
    internal bool IsBaked { get; private init; }

    /// <summary>Brightens the result; ghosts are tinted with dark colours and must still be seen.</summary>
    internal float Gain { get; private init; } = 1;

    internal bool IsSolid => Blending is Blending.Opaque or Blending.Cutout;

    /// <summary>The look of that name. An unknown name gives the plain look, and a log line the first time.</summary>
    public static Shader Find(string name)
    {
        if (Table.TryGetValue(name, out var shader) || Unknown.TryGetValue(name, out shader))
            return shader;
        Log.Warning($"There is no shader \"{name}\"; the plain look stands in.");
        return Unknown[name] = new Shader(name, Blending.Translucent, "_Color") { IsTwoSided = true };
    }

    /// <summary>Lets templates write a shader by its name.</summary>
    public static Shader Parse(string name) => Find(name);

    public bool HasProperty(string name) => name.Length > 0 && Array.IndexOf(_properties, name) >= 0;

    public override string ToString() => Name;
}
