/*
 * Checks the plane and space geometry types and the mesh behind a disc gizmo against values small
 * enough to work out by hand. The triangle test chains two types: weights computed on a flat
 * triangle are applied to one in space.
 */
using ZrGeom;

namespace Arvenhold.Client.Tests;

public sealed class GeometryTests : WorldTest
{
    [Theory]
    [InlineData(0, 2, 1, 1, true)]
    [InlineData(0, 2, 0, 1, false)]
    [InlineData(2, 2, 4, 3, true)]
    [InlineData(2, 0, 3, 5, true)]
    [InlineData(2, 0, 1, 5, false)]
    public void A_point_is_right_of_the_line_through_a_segment(float endX, float endY, float x, float y, bool isRight) =>
        Assert.Equal(isRight, new Segment2(Vector2.Zero, new Vector2(endX, endY)).IsOnTheRight(new Vector2(x, y)));

    [Fact]
    public void A_point_of_a_flat_triangle_is_found_again_on_one_in_space()
    {
        var flat = new Triangle2(Vector2.Zero, Vector2.UnitX, Vector2.UnitY);
        var solid = new Triangle3(Vector3.Zero, new Vector3(2, 0, 0), new Vector3(0, 0, 2));

        // The flat area is signed: these corners run counterclockwise and give -0.5. The area in
        // space is half of 2 times 2.
        Assert.Equal((-0.5f, 2f), (flat.area, solid.area));
        // Point (0.25, 0.5) has the weights 0.25, 0.25 and 0.5, so the result is 0.25 * (2, 0, 0)
        // + 0.5 * (0, 0, 2).
        Assert.Equal(new Vector3(0.5f, 0, 1), solid.FromBarycentric(flat.CalculateBarycentric(new Vector2(0.25f, 0.5f))));
        Assert.Throws<InvalidOperationException>(() => default(Triangle2).CalculateBarycentric(Vector2.One));
    }

    [Fact]
    public void A_disc_is_a_closed_fan()
    {
        var disc = GizmosHelper.MeshCache.CreateCircleMesh(4);

        // Vertex 0 is the centre. Four sides need five rim vertices, as the last one lies on the
        // first to close the disc.
        Assert.Equal([0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 5], disc.IndicesOf(0).ToArray());
        Assert.Equal(0, Vector3.Distance(disc.Vertices[1].Position, disc.Vertices[5].Position), 0.0001);
    }
}
