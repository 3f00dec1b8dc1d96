/*
 * Rasterises a few Latin, Arabic and Chinese glyphs in several sizes and at every sub-pixel phase,
 * and checks that the outermost pixels are fully transparent.
 */
namespace Arvenhold.Engine.Tests.UI;

public sealed class GlyphPaintingTests
{
    /// <summary>Otherwise a stretched text shows a thin line of its neighbour in the atlas.</summary>
    [Fact]
    public void Every_glyph_has_a_clear_edge()
    {
        var fonts = Fonts.SystemFonts.Shared;
        // Walks UTF-16 units, so characters that need a surrogate pair can't be added here.
        foreach (int codePoint in "lWg\u0627\u0645\uFEE0战")
        {
            for (int phase = 0; phase < GlyphAtlas.Phases; phase++)
            {
                foreach (float size in new[] { 13f, 24.25f, 61.5f })
                {
                    var glyph = fonts.Rasterise(codePoint, bold: true, size, (float)phase / GlyphAtlas.Phases);
                    for (int at = 0; at < glyph.Width * glyph.Height; at++)
                    {
                        var (y, x) = Math.DivRem(at, glyph.Width);
                        bool isEdge = x == 0 || y == 0 || x == glyph.Width - 1 || y == glyph.Height - 1;
                        // Pixels take four bytes, the last being alpha: pixel 23 has it at 95.
                        Assert.False(isEdge && glyph.Pixels[at * 4 + 3] > 0, $"U+{codePoint:X4} at {size}, phase {phase}");
                    }
                }
            }
        }
    }
}
