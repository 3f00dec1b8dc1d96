namespace Arvenhold.Engine;

/// <summary>
/// Tints the edges of its rectangle, or of a camera's picture when it fills a canvas over it. The clear middle is not drawn at
/// all, which spares weak graphics cards most of a screen of pixels.
/// </summary>
public sealed class Vignette : Graphic
{
    private const int Spokes = 48, Rings = 5;

    public Vignette()
    {
        Color = Color.Black;
        CatchesPointer = false;
    }

    /// <summary>How far the tint reaches in from the middle of each edge, as a share of the way to the centre.</summary>
    public float Range { get; set => Change(ref field, Maths.Clamp01(value)); } = 0.35f;

    /// <summary>How much of the picture the tint hides in the corners.</summary>
    public float Intensity { get; set => Change(ref field, Maths.Clamp01(value)); } = 1;

    protected override void FillMesh(UIMesh mesh, Rect area)
    {
        for (int spoke = 0; spoke < Spokes && Range * Intensity > 0; spoke++)
        {
            for (int ring = 0; ring < Rings; ring++)
            {
                mesh.AddQuad(
                    null, At(area, spoke, ring), At(area, spoke + 1, ring), At(area, spoke + 1, ring + 1),
                    At(area, spoke, ring + 1));
            }
        }
    }

    /// <summary>Ring 0 is a rounded oval where the tint begins, the last ring is the rectangle itself.</summary>
    private UIVertex At(Rect area, int spoke, int ring)
    {
        var (sin, cos) = float.SinCosPi(2f * spoke / Spokes);
        var edge = new Vector2(cos, sin) / Math.Max(Math.Abs(cos), Math.Abs(sin));
        float clear = 1 - Range, reach = float.Lerp(clear, Roundness(edge), (float)ring / Rings);
        float depth = (reach - clear) / (Roundness(Vector2.One) - clear);

        // A small range fades as well as narrows, or its corners would stay dark to the last.
        float alpha = Color.A * Intensity * depth * depth * (3 - 2 * depth) * Math.Min(1, Range * 4);
        var point = area.Center + edge * reach / Roundness(edge) * area.Size / 2;
        return new UIVertex(point.WithZ(0), Vector2.Zero, Color.WithAlpha(alpha));
    }

    /// <summary>A distance from the centre whose circles lie between round and square.</summary>
    private static float Roundness(Vector2 point) => MathF.Sqrt((point * point).Length());
}
