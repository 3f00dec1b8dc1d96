namespace Arvenhold.Engine;

/// <summary>All that text needs of the fonts.</summary>
internal interface IGlyphSource
{
    /// <summary>How far a character moves the pen, at font size 1.</summary>
    float Advance(int codePoint, bool bold);

    /// <summary>Paints a character in white, with the pen <paramref name="shift"/> pixels right of a pixel's corner.</summary>
    GlyphBitmap Rasterise(int codePoint, bool bold, float pixelSize, float shift);
}

/// <summary>
/// Premultiplied RGBA, top row first. Left and top lead from the pen on the baseline to the top left corner, y up.
/// </summary>
internal readonly record struct GlyphBitmap(int Left, int Top, int Width, int Height, byte[] Pixels);
