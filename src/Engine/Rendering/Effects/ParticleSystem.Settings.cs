namespace Arvenhold.Engine;

/// <summary>Where particles appear and which way they fly.</summary>
public enum Emitter
{
    /// <summary>Within a ball, outwards.</summary>
    Sphere,

    /// <summary>Within an upright disc, outwards in its plane: the burst of a screen.</summary>
    Circle,

    /// <summary>On a lying ring, outwards along the ground.</summary>
    Ring,

    /// <summary>Within a lying disc, upwards.</summary>
    Cone,

    /// <summary>Within a box, upwards.</summary>
    Box,
}

// Lengths are in the object's own units (canvas units below a canvas), times in seconds, angles in degrees.
public sealed partial class ParticleSystem
{
    /// <summary>How long one round of emitting lasts.</summary>
    public float Duration = 1;
    public bool Loops = true;

    /// <summary>Starts afresh at every activation.</summary>
    public bool PlaysWhenEnabled = true;

    /// <summary>Starts as if it had been running for a while.</summary>
    public bool IsPrewarmed;
    public float Delay;
    public bool UsesRealTime;

    /// <summary>Particles a second.</summary>
    public float Rate;

    /// <summary>Particles at the start of each round.</summary>
    public int Burst;
    public int MaxParticles = 500;

    public Emitter Emitter = Emitter.Sphere;
    public float Radius;

    /// <summary>The size of the box emitter.</summary>
    public Vector3 Area = Vector3.One;

    /// <summary>How far the particles of cone and box may stray from upwards.</summary>
    public float Angle = 20;

    /// <summary>Particles stay where they were born when the object moves on.</summary>
    public bool IsInWorldSpace;

    public Spread Lifetime = 1;
    public Spread Speed = 1;

    /// <summary>Downward acceleration; below 0 particles rise like embers.</summary>
    public float Gravity;

    /// <summary>How quickly speed is lost: by the factor e in 1 / drag seconds.</summary>
    public float Drag;

    /// <summary>How far particles sway from side to side.</summary>
    public float Sway;

    public EffectShape Look = EffectShape.Glow;

    /// <summary>Drawn instead of the built-in look.</summary>
    public Sprite? Sprite;
    public Spread Size = 1;

    /// <summary>The size at death as a multiple of that at birth.</summary>
    public float Growth = 1;
    public Spread Rotation = 0;

    /// <summary>Degrees a second.</summary>
    public Spread Spin = 0;

    /// <summary>Makes sparks: a particle is drawn out along the way it covers in this time.</summary>
    public float Stretch;

    /// <summary>Lies flat on the ground instead of facing the viewer.</summary>
    public bool IsFlat;

    /// <summary>
    /// Draws the particles this much nearer to the viewer, so that the figure they come from does not hide them.
    /// </summary>
    public float Lift;

    public Color StartColor = Color.White;

    /// <summary>The colour at death, when it differs.</summary>
    public Color? EndColor;

    /// <summary>The part of its life in which a particle appears.</summary>
    public float FadeIn = 0.05f;

    /// <summary>The part of its life in which a particle vanishes.</summary>
    public float FadeOut = 0.5f;
}
