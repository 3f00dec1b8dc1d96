/*
 * Checks that FlatShape.TryShareCorners makes flat triangles use fewer vertices without changing
 * their look. It rewrites the index array in place, so the tests pass a copy and compare it with
 * the original. Cube supplies the mesh, with four vertices of its own for each face and therefore
 * nothing shared between faces.
 */
using Arvenhold.Engine.Drawing;

namespace Arvenhold.Engine.Tests.Rendering;

public class FlatShapeTests
{
    [Fact]
    public void Triangles_share_corners_and_keep_their_places_and_colours()
    {
        var (vertices, indices) = Cube();
        var shared = indices.ToArray();
        Assert.True(FlatShape.TryShareCorners(vertices, shared));

        for (int i = 0; i < indices.Length; i += 3)
        {
            // A triangle's last corner has to carry the face's normal, as the other two may now
            // belong to other faces.
            Assert.Equal(vertices[indices[i]].Normal, vertices[shared[i + 2]].Normal);
            Assert.Contains(Places(shared, i), Turns(Places(indices, i)));
        }
        // The cube starts with 24 vertices in use, so at most 12 may remain.
        Assert.True(shared.Distinct().Count() <= indices.Distinct().Count() / 2);

        (Vector3, Vector3, Vector3) Places(int[] all, int i) =>
            (vertices[all[i]].Position, vertices[all[i + 1]].Position, vertices[all[i + 2]].Position);

        // Turned it is the same triangle; the other way round it would be its back.
        static (Vector3, Vector3, Vector3)[] Turns((Vector3 A, Vector3 B, Vector3 C) t) =>
            [t, (t.B, t.C, t.A), (t.C, t.A, t.B)];
    }

    [Fact]
    public void A_smooth_face_is_left_alone()
    {
        var (vertices, indices) = Cube();
        // Vertex 5 belongs to the second face, which now has two different normals and is no
        // longer flat.
        vertices[5].Normal = Vector3.Normalize(vertices[5].Position);
        var shared = indices.ToArray();
        Assert.False(FlatShape.TryShareCorners(vertices, shared));
        Assert.Equal(indices, shared);
    }

    private static (MeshVertex[] Vertices, int[] Indices) Cube()
    {
        var vertices = new List<MeshVertex>();
        var indices = new List<int>();
        foreach (var normal in (Vector3[])[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ,
            -Vector3.UnitZ])
        {
            // Moving the normal's components round by one gives a vector at right angles to it,
            // for these axis directions. The cross product supplies the third.
            var right = new Vector3(normal.Y, normal.Z, normal.X);
            var up = Vector3.Cross(normal, right);
            int first = vertices.Count;
            foreach (var corner in (Vector3[])[-right - up, up - right, right + up, right - up])
                vertices.Add(new MeshVertex(normal + corner, normal, default, Color.White));
            indices.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }
        return ([.. vertices], [.. indices]);
    }
}
