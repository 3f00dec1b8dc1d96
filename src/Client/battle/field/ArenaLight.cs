namespace BattleLogic;

/// <summary>The arena's light and fog, as far as the settings allow. The world gets its own light back when this goes.</summary>
internal sealed class ArenaLight : Component
{
    private const float ShadowDistance = 800;

    private (Color Sky, Color Equator, Color Ground, float Intensity, bool HasFog, int Samples, ShadowResolution Shadows) _before;

    private static Lighting Light => Lighting.Current;

    /// <summary>An empty text leaves its setting as it is.</summary>
    /// <exception cref="FormatException">A key is missing, or a number is none.</exception>
    public void Apply(RecordReader map)
    {
        Light.Sky = ColorOf(map, "Env_SkyColor") ?? Light.Sky;
        Light.Equator = ColorOf(map, "Env_EquatorColor") ?? Light.Equator;
        Light.Ground = ColorOf(map, "Env_GroundColor") ?? Light.Ground;
        Light.AmbientIntensity = NumberOf(map, "AmbientIntensity") ?? Light.AmbientIntensity;
        Light.Samples = BattleSetting.EnableAntiAliasing ? 2 : 0;
        ApplyFog(map);
        if (ZrObjectFinder.FindMarkObject("WorldLight")?.Get<Light>() is { } worldLight)
            ApplyWorldLight(map, worldLight);
    }

    /// <returns>The way from the applied light to the map's other one; none for a light that stays.</returns>
    public static LightDrift? DriftOf(RecordReader map) =>
        map.IsOne("IsGradient") && map.Float("GradientTime") is > 0 and var seconds
            ? new LightDrift(seconds, Light.Sky, ColorOf(map, "Env_SkyColor_End") ?? Light.Sky,
                Light.AmbientIntensity, NumberOf(map, "AmbientIntensity_End") ?? Light.AmbientIntensity)
            : null;

    protected override void OnAwake() =>
        _before = (Light.Sky, Light.Equator, Light.Ground, Light.AmbientIntensity, Light.HasFog, Light.Samples,
            Light.ShadowResolution);

    protected override void OnDestroyed()
    {
        Light.Sky = _before.Sky;
        Light.Equator = _before.Equator;
        Light.Ground = _before.Ground;
        Light.AmbientIntensity = _before.Intensity;
        Light.HasFog = _before.HasFog;
        Light.Samples = _before.Samples;
        Light.ShadowResolution = _before.Shadows;
    }

    private static void ApplyFog(RecordReader map)
    {
        if (!BattleSetting.EnableFog)
        {
            Light.HasFog = false;
            return;
        }
        Light.HasFog = map.Text("isFog") is { Length: > 0 } flag ? flag == "1" : Light.HasFog;
        Light.FogColor = ColorOf(map, "fogColor") ?? Light.FogColor;
        Light.FogDensity = NumberOf(map, "fogDensity") ?? Light.FogDensity;
    }

    private static void ApplyWorldLight(RecordReader map, Light worldLight)
    {
        worldLight.Color = ColorOf(map, "world_light_color") ?? worldLight.Color;
        worldLight.Intensity = NumberOf(map, "world_light_Intensity") ?? worldLight.Intensity;
        worldLight.CastsShadows = BattleSetting.IsRealtimeShadow;
        Light.ShadowDistance = ShadowDistance;
        Light.ShadowResolution = BattleSetting.EnableAntiAliasing ? ShadowResolution.High : ShadowResolution.Medium;
    }

    private static Color? ColorOf(RecordReader map, string key) =>
        map.Text(key) is { Length: > 0 } text ? LogicUtils.StringToColor(text) : null;

    private static float? NumberOf(RecordReader map, string key) => map.Text(key) == "" ? null : map.Float(key);
}

internal sealed record LightDrift(float Seconds, Color FromSky, Color ToSky, float FromIntensity, float ToIntensity)
{
    public LightDrift Back => new(Seconds, ToSky, FromSky, ToIntensity, FromIntensity);
}
