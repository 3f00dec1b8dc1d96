namespace Arvenhold.Engine;

/// <summary>Characters painted at the size in true pixels at which they are shown, packed into a few shared textures.</summary>
internal sealed class GlyphAtlas : IDisposable
{
    /// <summary>
    /// Characters are painted at this many positions within a pixel, for even spacing and unbroken joined scripts.
    /// </summary>
    public const int Phases = 3;

    private const int PageSize = 2048;
    private const int FirstPageHeight = 512;
    private const int MostPages = 5;

    /// <summary>Sizes are told apart in steps of this fraction of a pixel.</summary>
    private const int SizeSteps = 4;

    private readonly Dictionary<(int CodePoint, bool Bold, int Size, int Phase), Glyph> _glyphs = [];
    private readonly List<Texture> _pages = [];
    private int _x, _y, _rowHeight;

    public static GlyphAtlas Current => World.Single<GlyphAtlas>();

    public static IGlyphSource Source => Fonts.SystemFonts.Shared;

    /// <summary>Rises whenever the glyphs handed out so far have become useless.</summary>
    public int Generation { get; private set; }

    /// <summary>The page being filled. Empty quads name it, so that they do not break a batch.</summary>
    private Texture Page => _pages.Count > 0 ? _pages[^1] : AddPage();

    /// <summary>Starts afresh when a long session has filled the pages; what is still on screen is painted again.</summary>
    public void DropIfFull()
    {
        if (_pages.Count <= MostPages)
            return;

        _pages.ForEach(page => page.Destroy());
        _pages.Clear();
        _glyphs.Clear();
        Generation++;
    }

    public Glyph Get(int codePoint, bool bold, float pixelSize, int phase)
    {
        int size = Math.Max((int)MathF.Round(pixelSize * SizeSteps), 1);
        if (!_glyphs.TryGetValue((codePoint, bold, size, phase), out var glyph))
        {
            glyph = Pack(Source.Rasterise(codePoint, bold, (float)size / SizeSteps, (float)phase / Phases));
            _glyphs[(codePoint, bold, size, phase)] = glyph;
        }
        return glyph;
    }

    public void Dispose() => _pages.ForEach(page => page.Destroy());

    private Glyph Pack(GlyphBitmap bitmap)
    {
        var page = Page;
        if (bitmap.Width > PageSize || bitmap.Height > PageSize)
            return new Glyph(page, default, default);
        if (_x + bitmap.Width > PageSize)
        {
            _x = 0;
            _y += _rowHeight;
            _rowHeight = 0;
        }
        while (_y + bitmap.Height > page.Height)
            page = AddPage();
        if (bitmap.Width > 0)
            page.SetPixels(_x, _y, bitmap.Width, bitmap.Height, bitmap.Pixels);

        var size = new Vector2(bitmap.Width, bitmap.Height);
        var corner = new Vector2(_x, page.Height - _y - bitmap.Height);
        _x += bitmap.Width;
        _rowHeight = Math.Max(_rowHeight, bitmap.Height);
        return new Glyph(
            page,
            Rect.FromMinMax(corner / page.Size, (corner + size) / page.Size),
            new Rect(bitmap.Left, bitmap.Top - bitmap.Height, bitmap.Width, bitmap.Height));
    }

    /// <summary>Small at first: most evenings need no more letters than a quarter of a page holds.</summary>
    private Texture AddPage()
    {
        _x = 0;
        _y = 0;
        _rowHeight = 0;
        _pages.Add(new Texture(PageSize, Math.Min(FirstPageHeight << _pages.Count, PageSize)) { Name = "Glyphs" });
        return _pages[^1];
    }
}

/// <summary>A painted character; its box is in pixels from the pen on the baseline.</summary>
internal readonly record struct Glyph(Texture Page, Rect Uv, Rect Box);
