/*
 * Keeps a static list of enabled zones, which FindRolloffZone searches for the one around a
 * starting sound. Each zone builds its curve in OnAwake and again when a setting changes, from
 * half the diagonal of its collider's bounds. A collider that is resized later is not noticed
 * until UpdateRolloffCurve is called.
 */
namespace Tunora;

public enum RolloffStyle { Logarithmic, Linear }

/// <summary>Gives the 3D sounds that start inside its collider's box a distance curve that fits the box's size.</summary>
public sealed class TnRolloffZone : Component
{
    private const float E = 2.71828f;
    private const float Range = 78.69f;
    private const int SampleCount = 15;

    private static readonly List<TnRolloffZone> _existZones = [];

    private Collider? _zone;
    private RolloffStyle _rolloffStyle = RolloffStyle.Linear;
    private float _minRolloff;
    private float _rolloffFactor = 1;

    public Collider? rolloffZone { get => _zone; set => Change(ref _zone, value); }

    public RolloffStyle rolloffStyle { get => _rolloffStyle; set => Change(ref _rolloffStyle, value); }

    /// <summary>The curve's lowest value, from 0 to 1.</summary>
    public float minRolloff { get => _minRolloff; set => Change(ref _minRolloff, Maths.Clamp01(value)); }

    /// <summary>The curve's steepness.</summary>
    public float rolloffFactor { get => _rolloffFactor; set => Change(ref _rolloffFactor, value < 0 ? 0.01f : value); }

    /// <summary>Volume over distance. Settings that give no falling curve give a level one: full volume everywhere.</summary>
    public Curve? rolloffCurve { get; private set; }

    private float radius => (_zone!.Bounds.Size / 2).Length();

    /// <summary>
    /// Where zones overlap, the one enabled first wins, because OnEnabled appends to the list.
    /// </summary>
    public static TnRolloffZone? FindRolloffZone(Vector3 position)
    {
        foreach (var zone in _existZones)
        {
            if (zone.ContainsPoint(position))
                return zone;
        }
        return null;
    }

    public bool ContainsPoint(Vector3 point) => _zone != null && _zone.Bounds.Contains(point);

    public void UpdateRolloffCurve()
    {
        if (_zone == null)
            return;
        if (_rolloffStyle == RolloffStyle.Linear)
            UpdateLinearRolloff();
        else
            UpdateLogarithmicRolloff();
    }

    public void UpdateLinearRolloff()
    {
        // The curve ends at (radius - 1) / factor: radius 11 gives 10 with factor 1, and 5 with
        // factor 2. A radius of 1 or less, or a minimum of 1, gives no outward end, and SetCurve
        // then makes the curve level.
        float slope = _rolloffFactor * ((1 - _minRolloff) / (radius - 1));
        SetCurve([new Vector2(1, 1), new Vector2((1 - _minRolloff) / slope, _minRolloff)]);
    }

    public void UpdateLogarithmicRolloff()
    {
        List<Vector2> keys = [];
        // Stops at the first key that reaches the minimum. Volume falls by 1/15 a sample, so a
        // minimum of 0.5 ends at sample 8, where 0.467 is raised to 0.5. The test for i == 0
        // guards the empty list.
        for (int i = 0; i <= SampleCount && (i == 0 || keys[^1].Y > _minRolloff); i++)
        {
            float distance = LogarithmicSampleDistance(i, SampleCount, radius);
            keys.Add(new Vector2(distance, MathF.Max(_minRolloff, LogarithmicRolloff(distance, radius))));
        }
        SetCurve([.. keys]);
    }

    /// <summary>
    /// Inverse of LogarithmicRolloff, so the samples are evenly spaced in volume, not in distance.
    /// With factor 1 the last one lies at about maxDistance; a larger factor pulls them inward, and
    /// above E they turn negative, which SetCurve answers with a level curve.
    /// </summary>
    public float LogarithmicSampleDistance(int sampleIndex, int sampleCount, float maxDistance) =>
        (MathF.Pow(E / _rolloffFactor, (float)sampleIndex / sampleCount * Range * 0.05f) - 1) / 50 * maxDistance;

    public float LogarithmicRolloff(float distance, float maxDistance) => distance < float.Epsilon
        ? 1
        : 1 - Maths.Clamp01(MathF.Log(distance / maxDistance * 50 + 1, E / _rolloffFactor) * 20 / Range);

    protected override void OnAwake()
    {
        // A collider that was set beforehand is kept; otherwise the object's own is used.
        _zone = _zone.OrNull() ?? SceneObject.Get<Collider>();
        UpdateRolloffCurve();
    }

    protected override void OnEnabled() => _existZones.Add(this);

    protected override void OnDisabled() => _existZones.RemoveAll(zone => ReferenceEquals(zone, this));

    private void SetCurve(Vector2[] keys)
    {
        bool leadsOutward = keys[^1].X > keys[0].X && float.IsFinite(keys[^1].X);
        // The level curve's one key sits at the default maximum distance because SetCustomRolloff
        // copies the last key's time into the source's MaxDistance.
        rolloffCurve = leadsOutward ? Curve.Through(keys) : Curve.Through(new Vector2(AudioSource.DefaultMaxDistance, 1));
    }

    private void Change<T>(ref T setting, T value)
    {
        if (Equals(setting, value))
            return;
        setting = value;
        UpdateRolloffCurve();
    }
}
