/*
 * Chooses a font for each code point, measures its advance and draws its glyph with SkiaSharp.
 * Advance and Rasterise both go through Find, which remembers font and advance by code point and
 * weight. On a miss, FontFor tries the families in order, and Open keeps each font it looked up.
 * Known characters are read without the lock, but the fonts are shared and change size with each
 * use, so they and their dictionary are used only under it.
 */
using System.Collections.Concurrent;
using SkiaSharp;

namespace Arvenhold.Engine.Fonts;

/// <summary>
/// The system's fonts, asked in one fixed order so that sizes agree between machines. One instance serves the process.
/// </summary>
internal sealed class SystemFonts : IGlyphSource
{
    private const float MeasuringSize = 1000;

    private static readonly string[] Families = ["Noto Sans CJK SC", "Noto Sans", "DejaVu Sans"];

    private readonly ConcurrentDictionary<(int CodePoint, bool Bold), Character> _characters = [];
    private readonly Dictionary<(string Family, bool Bold), SKFont?> _fonts = [];
    private readonly Lock _native = new();

    public static SystemFonts Shared { get; } = new();

    public float Advance(int codePoint, bool bold) => Find(codePoint, bold).Advance;

    public GlyphBitmap Rasterise(int codePoint, bool bold, float pixelSize, float shift)
    {
        var font = Find(codePoint, bold).Font;
        string text = char.ConvertFromUtf32(codePoint);
        lock (_native)
        {
            // Must be set each time, as Find leaves the shared font at the measuring size.
            font.Size = pixelSize;
            font.MeasureText(text, out var bounds);
            // A space, for example, has nothing to draw.
            if (bounds.IsEmpty)
                return new GlyphBitmap(0, 0, 0, 0, []);

            // A clear edge all round: where a text is stretched, its neighbours in the atlas would show beside it.
            bounds.Offset(shift, 0);
            // Bounds from (0.4, -7.2) to (5.1, 0.3) grow to whole pixels, (0, -8) to (6, 1), then
            // by the clear edge to (-1, -9) and (7, 2). That makes a bitmap of 8 x 11 with the
            // baseline 9 rows below its top.
            var box = SKRectI.Ceiling(bounds, outwards: true);
            box.Inflate(1, 1);
            using var bitmap = new SKBitmap(box.Width, box.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
            using var canvas = new SKCanvas(bitmap);
            using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
            canvas.Clear(SKColors.Transparent);
            canvas.DrawText(text, shift - box.Left, -box.Top, SKTextAlign.Left, font, paint);
            return new GlyphBitmap(box.Left, -box.Top, box.Width, box.Height, bitmap.Bytes);
        }
    }

    private Character Find(int codePoint, bool bold)
    {
        if (_characters.TryGetValue((codePoint, bold), out var known))
            return known;

        lock (_native)
        {
            var font = FontFor(codePoint, bold);
            font.Size = MeasuringSize;
            // The result is a share of the font size, so it holds for every size: 556 units at
            // 1000 give 0.556.
            float advance = font.MeasureText(char.ConvertFromUtf32(codePoint)) / MeasuringSize;
            return _characters[(codePoint, bold)] = new Character(font, advance);
        }
    }

    private SKFont FontFor(int codePoint, bool bold)
    {
        // The Chinese font draws quotation marks, dots and the ellipsis a whole square wide, which tears Latin text apart.
        bool isSharedPunctuation = codePoint is (>= 0x2018 and <= 0x201D) or 0x2022 or 0x2026 or 0xB7;
        foreach (string family in Families.AsSpan(isSharedPunctuation ? 1 : 0))
        {
            if (Open(family, bold) is { } font && font.ContainsGlyph(codePoint))
                return font;
        }

        string fallback = SKFontManager.Default.MatchCharacter(codePoint)?.FamilyName ?? SKTypeface.Default.FamilyName;
        // If the fallback cannot be opened under its exact name, the default typeface takes the
        // place of the null that Open has just stored, so the next call finds it.
        return Open(fallback, bold) ?? (_fonts[(fallback, bold)] = Describe(SKTypeface.Default, bold));
    }

    private SKFont? Open(string family, bool bold)
    {
        if (_fonts.TryGetValue((family, bold), out var font))
            return font;

        var typeface = SKFontManager.Default.MatchFamily(family, bold ? SKFontStyle.Bold : SKFontStyle.Normal);
        // The system may answer with a substitute family, which the name check rejects. The null
        // is kept too, so a missing family is looked up once per weight.
        return _fonts[(family, bold)] = typeface?.FamilyName == family ? Describe(typeface, bold) : null;
    }

    /// <summary>
    /// Bold is imitated only where the typeface is not bold itself. Linear metrics keep advances
    /// proportional to the size, which the measurement at one size relies on.
    /// </summary>
    private static SKFont Describe(SKTypeface typeface, bool bold) => new(typeface)
    {
        Embolden = bold && !typeface.IsBold,
        Edging = SKFontEdging.Antialias,
        Hinting = SKFontHinting.Slight,
        LinearMetrics = true,
        Subpixel = true,
    };

    private readonly record struct Character(SKFont Font, float Advance);
}
