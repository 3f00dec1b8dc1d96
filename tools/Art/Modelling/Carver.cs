using static Arvenhold.Art.Modelling.Space;

namespace Arvenhold.Art.Modelling;

/// <summary>
/// Adds shapes to a heap of facets. Placing methods give a new carver that works in the moved frame, or in several frames
/// at once; shape methods give the same carver back, so a whole piece reads as one chain.
/// </summary>
public partial class Carver
{
    private readonly List<Facet> _facets;
    private readonly Matrix4x4[] _frames;

    public Carver() : this([], [Matrix4x4.Identity])
    {
    }

    private Carver(List<Facet> facets, Matrix4x4[] frames) => (_facets, _frames) = (facets, frames);

    public IReadOnlyList<Facet> Facets => _facets;

    /// <summary>Everything that follows is also carved mirrored, left for right.</summary>
    public Carver Paired => In(Matrix4x4.Identity, Matrix4x4.CreateScale(-1, 1, 1));

    /// <summary>Lays the up axis forward: what is turned on the lathe then faces the viewer.</summary>
    public Carver Facing => Turn(90, 0, 0);

    public Carver At(double x, double y, double z) => In(Matrix4x4.CreateTranslation(Vector(x, y, z)));

    public Carver Turn(double x, double y, double z) => In(Matrix4x4.CreateFromQuaternion(Rotation((x, y, z))));

    public Carver Size(double all) => Size(all, all, all);

    public Carver Size(double x, double y, double z) => In(Matrix4x4.CreateScale(Vector(x, y, z)));

    /// <summary>Repeats evenly around the up axis.</summary>
    public Carver Around(int count) => Repeat(count, i => Matrix4x4.CreateRotationY(MathF.Tau * i / count));

    /// <summary>Repeats like the ribs of a fan seen from the front, spread evenly about the up axis.</summary>
    public Carver Fan(int count, double degreesApart) =>
        Repeat(count, i => Matrix4x4.CreateRotationZ((float)((i - (count - 1) / 2.0) * degreesApart * Degree)));

    /// <summary>Repeats along a line whose middle is here.</summary>
    public Carver Row(int count, Xyz step) =>
        Repeat(count, i => Matrix4x4.CreateTranslation(Vector(step) * (i - (count - 1) / 2f)));

    public Carver Add(IEnumerable<Facet> facets)
    {
        var shape = facets.ToList();
        foreach (var frame in _frames)
        {
            bool isMirrored = frame.GetDeterminant() < 0;
            _facets.AddRange(shape.Select(facet => (isMirrored ? facet.Reversed : facet).Moved(frame)));
        }
        return this;
    }

    private Carver Repeat(int count, Func<int, Matrix4x4> place) => In([.. Enumerable.Range(0, count).Select(place)]);

    private Carver In(params Matrix4x4[] inner) => new(_facets, [.. _frames.SelectMany(outer => inner.Select(m => m * outer))]);
}
