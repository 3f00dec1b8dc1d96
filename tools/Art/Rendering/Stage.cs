using Arvenhold.Art.Modelling;

namespace Arvenhold.Art.Rendering;

/// <param name="Power">Linear light that falls on a surface one unit away.</param>
public readonly record struct Lamp(Vector3 Position, Vector3 Power, float Radius);

/// <summary>Everything that stands in a picture. Whatever is painted to glow lights its surroundings by itself.</summary>
public sealed class Stage : Carver
{
    private const int MostGlowLamps = 24;
    private const float GlowCell = .9f;

    private readonly List<Lamp> _lamps = [];

    public void AddLamp(Xyz at, Paint power, double radius = .3) => _lamps.Add(new(Space.Vector(at), power.Color, (float)radius));

    /// <summary>The lamps, and one more for each of the clusters of glowing facets that matter most around a point.</summary>
    internal Lamp[] LampsAround(Vector3 point) =>
    [
        .. _lamps,
        .. Facets.Where(facet => facet.Paint.Finish == Finish.Glow)
            .GroupBy(facet => Vector3.Round(facet.A / GlowCell)).Select(LampOf)
            .OrderByDescending(lamp => lamp.Power.Length() / (6 + Vector3.Distance(lamp.Position, point))).Take(MostGlowLamps),
    ];

    private static Lamp LampOf(IEnumerable<Facet> cluster)
    {
        Vector3 middle = default, power = default;
        float total = 1e-9f;
        foreach (var facet in cluster)
        {
            float area = Vector3.Cross(facet.B - facet.A, facet.C - facet.A).Length() / 2;
            middle += (facet.A + facet.B + facet.C) / 3 * area;
            power += facet.Paint.Color * area;
            total += area;
        }
        return new Lamp(middle / total, power * .75f / MathF.Sqrt(1 + total), .1f);
    }
}
