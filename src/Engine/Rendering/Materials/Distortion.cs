namespace Arvenhold.Engine;

/// <summary>
/// The properties and keywords of the look "UI/Distortion", which bends controls and effects by a noise texture.
/// </summary>
public static class Distortion
{
    /// <summary>Its red and green push sideways and up. It should repeat.</summary>
    public const string Noise = "_DistortionTex";

    public const string Strength = "_DistortionStrength", SpeedX = "_SpeedX", SpeedY = "_SpeedY";

    /// <summary>Where in the noise this material begins, so that neighbours move differently.</summary>
    public const string Seed = "_Seed";

    /// <summary>The picture's lowest and highest texture coordinates. Nothing is taken from beyond them.</summary>
    public const string Area = "_UVAABB";

    /// <summary>Without it the look is the plain one.</summary>
    public const string OnKeyword = "_EFFECT_ON";

    /// <summary>The noise drifts with time.</summary>
    public const string MovingKeyword = "_NeedTimePeriod_ON";

    public const string ImageKeyword = "_IMAGE_EFFECT", TextKeyword = "_TEXT_EFFECT";

    internal const string Properties = $"{Noise} {Strength} {SpeedX} {SpeedY} {Seed} {Area}";

    /// <summary>Widths of the noise in a second, at speed 1.</summary>
    private const float Drift = 0.25f;

    internal static Vector2 NoiseShiftOf(Material material)
    {
        var speed = new Vector2(material.GetFloat(SpeedX), material.GetFloat(SpeedY));
        var shift = new Vector2(material.GetFloat(Seed)) + speed * (material.HasKeyword(MovingKeyword) ? Clock.Time * Drift : 0);
        return new Vector2(shift.X % 1, shift.Y % 1);
    }
}
