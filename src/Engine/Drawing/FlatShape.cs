namespace Arvenhold.Engine.Drawing;

/// <summary>
/// In a flat-shaded mesh each triangle has one colour, and its last corner alone says which. The other two may then belong to
/// any neighbour, which leaves a third of the vertices to be worked out.
/// </summary>
internal static class FlatShape
{
    /// <summary>Turns the triangles so that they share as many corners as they can.</summary>
    /// <returns>False, and nothing is changed, when a triangle's corners differ in more than their place.</returns>
    public static bool TryShareCorners(ReadOnlySpan<MeshVertex> vertices, Span<int> indices)
    {
        for (var i = 0; i < indices.Length; i += 3)
        {
            if (FaceOf(vertices[indices[i]]) != FaceOf(vertices[indices[i + 1]]))
                return false;
            if (FaceOf(vertices[indices[i]]) != FaceOf(vertices[indices[i + 2]]))
                return false;
        }

        var speakers = new Dictionary<(Vector3, Face), int>();
        var corners = new Dictionary<Vector3, int>();
        for (var i = 0; i < indices.Length; i += 3)
            ChooseSpeaker(vertices, indices.Slice(i, 3), speakers, corners);
        for (var i = 0; i < indices.Length; i++)
        {
            if (i % 3 == 2)
                continue;
            var place = vertices[indices[i]].Position;
            if (!corners.TryAdd(place, indices[i]))
                indices[i] = corners[place];
        }
        return true;
    }

    /// <summary>Best a corner that speaks for this face already, then one whose place nobody has taken yet.</summary>
    private static void ChooseSpeaker(
        ReadOnlySpan<MeshVertex> vertices, Span<int> triangle, Dictionary<(Vector3, Face), int> speakers,
        Dictionary<Vector3, int> corners)
    {
        var (best, bestWorth) = (0, -1);
        for (var i = 0; i < 3; i++)
        {
            var corner = vertices[triangle[i]];
            var worth = speakers.ContainsKey((corner.Position, FaceOf(corner))) ? 2
                : corners.ContainsKey(corner.Position) ? 0
                : 1;
            if (worth > bestWorth)
            {
                best = i;
                bestWorth = worth;
            }
        }

        var (a, b, speaker) = (triangle[(best + 1) % 3], triangle[(best + 2) % 3], triangle[best]);
        var key = (vertices[speaker].Position, FaceOf(vertices[speaker]));
        if (!speakers.TryAdd(key, speaker))
            speaker = speakers[key];
        corners.TryAdd(key.Position, speaker);
        triangle[0] = a;
        triangle[1] = b;
        triangle[2] = speaker;
    }

    private static Face FaceOf(in MeshVertex vertex) => new(vertex.Normal, vertex.Color, vertex.Team, vertex.Glow);

    private readonly record struct Face(Vector3 Normal, Color Color, float Team, float Glow);
}
