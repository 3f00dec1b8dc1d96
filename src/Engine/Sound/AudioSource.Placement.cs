namespace Arvenhold.Engine;

/// <summary>How a placed sound grows fainter: by half at twice the distance, or along a curve of distance and volume.</summary>
public enum Rolloff { Logarithmic, Custom }

// How loud the source is in each ear.
public sealed partial class AudioSource
{
    public const float DefaultMaxDistance = 500;

    private const float SpeedOfSound = 343;

    private Vector2 _gain;
    private float _doppler = 1;
    private float? _distance;

    /// <summary>0 is heard the same everywhere; 1 is heard wholly from its place.</summary>
    public float SpatialBlend { get; set => field = Maths.Clamp01(value); }

    /// <summary>How much the pitch of a placed sound rises as it comes nearer; 1 is as in the air.</summary>
    public float DopplerLevel { get; set => field = Math.Clamp(value, 0, 5); } = 1;

    public Rolloff Rolloff { get; set; }

    public Curve? RolloffCurve { get; set; }

    /// <summary>Up to here, logarithmic rolloff leaves the sound at full volume.</summary>
    public float MinDistance { get; set; } = 1;

    /// <summary>Beyond this the sound grows no fainter.</summary>
    public float MaxDistance { get; set; } = DefaultMaxDistance;

    internal float Audibility { get; private set; }

    internal void Place(Transform? listener, float seconds)
    {
        _gain = new Vector2(Mute || _delay > 0 ? 0 : Volume);
        _doppler = 1;
        if (SpatialBlend > 0 && listener != null)
        {
            var offset = Transform.Position - listener.Position;
            float distance = offset.Length();
            float side = distance < 1e-4f ? 0 : SpatialBlend * Math.Clamp(Vector3.Dot(offset, listener.Right) / distance, -1, 1);
            _gain *= float.Lerp(1, VolumeAt(distance), SpatialBlend) * Vector2.SquareRoot(new Vector2(1 - side, 1 + side));

            float recession = _distance is { } before && seconds > 0 ? (distance - before) / seconds : 0;
            _doppler = 1 / Math.Clamp(1 + recession * DopplerLevel * SpatialBlend / SpeedOfSound, 0.5f, 2);
            _distance = distance;
        }
        Audibility = _gain.Length() * (Output?.CombinedGain ?? 1);
        _hasBegun = true;
    }

    private float VolumeAt(float distance)
    {
        distance = MathF.Min(distance, MaxDistance);
        if (Rolloff == Rolloff.Custom && RolloffCurve != null)
            return Maths.Clamp01(RolloffCurve.Evaluate(distance));
        return distance <= MinDistance ? 1 : MinDistance / distance;
    }
}
