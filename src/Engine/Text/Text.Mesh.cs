/*
 * Builds the label's quads from the arranged block. Prepare chooses the scale at which glyphs are
 * painted and must have run before FillMesh, because AddLetter divides by that scale. FillMesh
 * then places the letters, and FinishMesh adds outline, shadow and editing marks around them.
 * Glyphs are placed in true pixels and divided back into the label's units.
 */
namespace Arvenhold.Engine;

public partial class Text
{
    private const float LargestGlyphPixels = 400;
    private const float SmallestRasterScale = 0.2f;

    private float _rasterScale;
    private float _lastScale;
    private int _atlasGeneration;

    private protected override bool SnapsToPixels => true;

    protected override void FillMesh(UIMesh mesh, Rect area)
    {
        var block = Arranged();
        foreach (var line in block.Lines)
        {
            var origin = TopLeftOf(line, area);
            // TopLeftOf has subtracted line.Top; adding it back gives the block's top edge, from
            // which Baseline is measured.
            float baseline = origin.Y + line.Top - line.Baseline;
            for (int i = line.First; i < line.End; i++)
            {
                var pen = new Vector2(origin.X + block.Letters[i].X, baseline);
                if (block.Letters[i].IsSign)
                    pen += OffsetOfSign(block.Letters[line.First..line.End], i - line.First, block.Scale);
                AddLetter(mesh, block.Letters[i], pen, block.Scale);
            }
        }
    }

    /// <summary>
    /// Glyphs are painted for the scale at which the text is seen. While that keeps changing, as in a dialog that pops up,
    /// the present ones are stretched, so that an animation does not fill the atlas with a size for every frame.
    /// </summary>
    private protected override void Prepare(in Matrix4x4 toWorld, in CanvasSpace space)
    {
        float scale = Math.Max(space.PixelsPerUnit(toWorld), SmallestRasterScale);
        // The first scale is at least the canvas's own, so a dialog that starts tiny gets
        // full-size glyphs. Later a scale is adopted only when two calls in a row agree: 1, 1.2,
        // 1.5, 1.5 switches at the last.
        if (_rasterScale == 0)
            _rasterScale = space.IsWorld ? scale : Math.Max(scale, space.PixelScale);
        else if (scale == _lastScale)
            Change(ref _rasterScale, scale);
        _lastScale = scale;
        // A new generation means that the pages named by the present quads were destroyed.
        Change(ref _atlasGeneration, GlyphAtlas.Current.Generation);
    }

    private protected override void FinishMesh(UIMesh mesh, Rect area)
    {
        int letters = mesh.QuadCount;
        if (Outline.A > 0)
        {
            // 0.7071 is 1/√2, which puts the slanted copies as far out as the straight ones: 1.41
            // each way for a width of 2.
            float straight = OutlineWidth, slant = OutlineWidth * 0.7071f;
            mesh.Underlay(
                letters,
                [
                    new(straight, 0), new(-straight, 0), new(0, straight), new(0, -straight),
                    new(slant, slant), new(-slant, slant), new(slant, -slant), new(-slant, -slant),
                ],
                Outline);
        }
        if (Shadow.A > 0)
            mesh.Underlay(letters, [Vector2.Round(ShadowOffset * _rasterScale) / _rasterScale], Shadow);
        // Marks come last because AddMarks crops the whole mesh, outline and shadow included.
        if (Marks is { } marks)
            AddMarks(mesh, area, marks);
    }

    private Vector2 TopLeftOf(TextLine line, Rect area)
    {
        var shares = Align.Shares();
        var spare = area.Size - new Vector2(line.Width, _block.Size.Y);
        if (IsTyped && RunsFromRight)
            shares.X = 1 - shares.X;
        // A line too wide for an input field starts at the left edge, since _scroll counts from
        // there and is never negative. This follows the mirroring above, so it wins for
        // right-to-left text too.
        if (Marks is not null && spare.X < 0)
            shares.X = 0;
        if (Marks is not null && spare.Y < 0 && _block.Lines.Length > 1)
            shares.Y = 0;
        return new Vector2(area.Min.X + spare.X * shares.X - _scroll.X, area.Max.Y - spare.Y * shares.Y - line.Top + _scroll.Y);
    }

    /// <summary>
    /// Size 300 at scale 2 would need 600 pixels; the scale drops to 400/300 and the glyph is
    /// stretched.
    /// </summary>
    private float RasterScaleOf(float size) => Math.Min(_rasterScale, LargestGlyphPixels / size);

    private void AddLetter(UIMesh mesh, in Letter letter, Vector2 pen, float shrink)
    {
        float size = letter.Size * shrink;
        var color = letter.Color is { } tagged ? new Color(tagged.R, tagged.G, tagged.B, tagged.A * Color.A) : Color;
        if (letter.Picture is { } picture)
        {
            var box = new Rect(pen.X, pen.Y + size * (TextBlock.MiddleAboveBaseline - 0.5f), letter.Advance * shrink, size);
            mesh.AddQuad(box, color, picture.Texture, picture.Uv);
            return;
        }

        float scale = RasterScaleOf(size);
        int phases = letter.IsSquare ? 1 : GlyphAtlas.Phases;
        // With 3 phases, a pen at pixel 10.4 gives 31 steps: pixel 10, phase 1. Floor keeps the
        // phase from going negative left of zero: -1 step is pixel -1, phase 2.
        float steps = MathF.Round(pen.X * scale * phases);
        var pixel = new Vector2(MathF.Floor(steps / phases), MathF.Round(pen.Y * scale));
        int codePoint = letter.IsInvisible || letter.IsSpace ? ' ' : letter.CodePoint;
        var glyph = GlyphAtlas.Current.Get(codePoint, letter.Bold, size * scale, (int)(steps - pixel.X * phases));
        mesh.AddQuad(new Rect((pixel + glyph.Box.Min) / scale, glyph.Box.Size / scale), color, glyph.Page, glyph.Uv);
    }
}
