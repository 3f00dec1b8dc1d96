namespace Arvenhold.Engine;

public enum ShadowResolution
{
    Low = 512,
    Medium = 1024,
    High = 2048,
}

/// <summary>Parallel light along its object's forward axis. Of several, the one switched on last shines.</summary>
public sealed class Light : Component
{
    public Color Color = new(1, 0.93f, 0.8f, 1);
    public float Intensity = 0.7f;

    /// <summary>Whether solid meshes throw hard shadows.</summary>
    public bool CastsShadows;

    protected override void OnEnabled() => Stage.Current.Lights.Add(this);

    protected override void OnDisabled() => Stage.Current.Lights.Remove(this);
}

/// <summary>The world's ambient light and fog, and how finely its cameras draw. Screen canvases are always sharp.</summary>
public sealed class Lighting
{
    private Lighting()
    {
    }

    public static Lighting Current => World.Single<Lighting>();

    /// <summary>The ambient light on faces that look up, sideways and down.</summary>
    public Color Sky { get; set; } = new(0.52f, 0.55f, 0.64f, 1);
    public Color Equator { get; set; } = new(0.46f, 0.45f, 0.5f, 1);
    public Color Ground { get; set; } = new(0.3f, 0.26f, 0.25f, 1);
    public float AmbientIntensity { get; set; } = 1;

    public bool HasFog { get; set; }
    public Color FogColor { get; set; } = new(0.055f, 0.078f, 0.125f, 1);

    /// <summary>What is left of a colour at distance d is exp(-(density d)²).</summary>
    public float FogDensity { get; set; } = 0.01f;

    /// <summary>Meshes further from the camera throw no shadow.</summary>
    public float ShadowDistance { get; set; } = 800;
    public ShadowResolution ShadowResolution { get; set; } = ShadowResolution.High;

    /// <summary>Samples a pixel for smooth edges: 0 or 2.</summary>
    public int Samples { get; set; } = 2;

    /// <summary>The size of the cameras' picture as a part of the window's, which itself never changes.</summary>
    public float RenderScale { get; set; } = 1;
}
