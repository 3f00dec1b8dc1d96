/*
 * Holds a painted triangle whose corner order marks its outer side; Moved keeps that order, so
 * Carver.Add reverses facets before mirroring them.
 */
namespace Arvenhold.Art.Modelling;

/// <summary>One flat triangle, counter-clockwise seen from outside.</summary>
public readonly record struct Facet(Vector3 A, Vector3 B, Vector3 C, Paint Paint)
{
    public Vector3[] Corners => [A, B, C];

    public Facet Reversed => new(A, C, B, Paint);

    public Facet Moved(in Matrix4x4 by) =>
        new(Vector3.Transform(A, by), Vector3.Transform(B, by), Vector3.Transform(C, by), Paint);
}
