namespace Arvenhold.Engine;

/// <summary>The turning points of a shake or punch, from rest to rest, evenly spread over its time.</summary>
internal sealed class Swings
{
    private readonly Vector3[] _points;

    private Swings(float duration, int vibrato) => _points = new Vector3[Math.Max(2, (int)(duration * vibrato)) + 1];

    private int Count => _points.Length - 1;

    /// <param name="duration">Seconds.</param>
    /// <param name="strength">The widest swing along each axis.</param>
    /// <param name="vibrato">Swings a second.</param>
    /// <param name="randomness">By how many degrees a swing may miss the direction opposite the one before.</param>
    /// <param name="fadeOut">Whether the swings die down.</param>
    public static Swings Shake(float duration, Vector3 strength, int vibrato, float randomness, bool fadeOut)
    {
        var swings = new Swings(duration, vibrato);

        // Directions keep to the axes that have any strength, so a shake about one axis swings to the full each time.
        Vector3 axes = Vector3.Min(Vector3.Abs(strength) * float.MaxValue, Vector3.One);
        Vector3 direction = Vector3.Normalize(Vector3.One);
        for (int i = 1; i < swings.Count; i++)
        {
            Vector3 stray = new(Chance.Range(-1f, 1f), Chance.Range(-1f, 1f), Chance.Range(-1f, 1f));
            Vector3 next = (stray * MathF.Sin(float.DegreesToRadians(Math.Min(randomness, 90))) - direction) * axes;
            direction = next.LengthSquared() > 1e-6f ? Vector3.Normalize(next) : -direction;
            swings._points[i] = direction * strength * (fadeOut ? swings.Remaining(i) : 1);
        }

        return swings;
    }

    /// <param name="duration">Seconds.</param>
    /// <param name="punch">The first and widest swing.</param>
    /// <param name="vibrato">Swings a second.</param>
    /// <param name="elasticity">0 to 1: how far it swings back beyond the rest.</param>
    public static Swings Punch(float duration, Vector3 punch, int vibrato, float elasticity)
    {
        var swings = new Swings(duration, vibrato);
        for (int i = 1; i < swings.Count; i++)
            swings._points[i] = punch * swings.Remaining(i) * (i % 2 == 1 ? 1 : -Math.Clamp(elasticity, 0, 1));

        return swings;
    }

    public Vector3 OffsetAt(float progress)
    {
        int index = Math.Min((int)(progress * Count), Count - 1);
        return Vector3.Lerp(_points[index], _points[index + 1], Ease.InOutSine.Evaluate(progress * Count - index));
    }

    private float Remaining(int point) => 1 - (point - 1f) / (Count - 1);
}
