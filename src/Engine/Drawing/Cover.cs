namespace Arvenhold.Engine.Drawing;

/// <summary>An opaque quad that fills the whole screen, such as a backdrop. Nothing below it needs to be drawn.</summary>
/// <param name="Drawing">The index of its canvas among those of the screen.</param>
/// <param name="Batch">The index of its batch in that canvas.</param>
/// <param name="Quad">The first quad of that canvas that is still to be drawn.</param>
/// <param name="Ground">What to clear the picture to. A cover of plain colour is nothing but this.</param>
internal readonly record struct Cover(int Drawing, int Batch, int Quad, Color Ground)
{
    /// <summary>Well below a pixel, in the view's units of half a screen.</summary>
    private const float Slack = 1e-4f;

    public static Cover? FindTopmost(List<CanvasDrawing> drawings)
    {
        for (var i = drawings.Count - 1; i >= 0; i--)
        {
            var batches = drawings[i].Batches;
            for (var at = batches.Length - 1; at >= 0; at--)
            {
                if (FindIn(drawings[i], batches[at]) is { } cover)
                    return cover with { Drawing = i, Batch = at };
            }
        }
        return null;
    }

    private static Cover? FindIn(CanvasDrawing drawing, in UIBatch batch)
    {
        if (batch is not { Renderer: null, Material: null, Clip: null,
            Texture: null or { IsOpaque: true, IsComing: false } })
            return null;

        var toView = View.Of(drawing).ViewProjection;
        for (var quad = batch.FirstQuad + batch.QuadCount - 1; quad >= batch.FirstQuad; quad--)
        {
            var corners = drawing.Vertices.Slice(quad * 4, 4);
            if (!HidesAll(corners, toView))
                continue;

            var color = corners[0].Color;
            var isPlain = batch.Texture is null;
            foreach (var corner in corners)
                isPlain &= corner.Color == color;
            return isPlain
                ? new Cover { Quad = quad + 1, Ground = color.WithAlpha(1) }
                : new Cover { Quad = quad, Ground = Color.Black };
        }
        return null;
    }

    private static bool HidesAll(ReadOnlySpan<UIVertex> corners, in Matrix4x4 toView)
    {
        ReadOnlySpan<Vector2> outwards = [new(-1, 1), new(1, 1), new(1, -1), new(-1, -1)];
        for (var i = 0; i < 4; i++)
        {
            var seen = Vector4.Transform(corners[i].Position, toView);
            var reach = seen.AsVector2() * outwards[i] / seen.W;
            if (corners[i].Color.A < 1 || Math.Abs(seen.Z) > seen.W || Math.Min(reach.X, reach.Y) < 1 - Slack)
                return false;
        }
        return true;
    }
}
