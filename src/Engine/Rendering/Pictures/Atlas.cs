/*
 * Packs the PNG files of a folder onto shared textures and cuts sprites out of them. The
 * constructor measures and sorts the files, lets Pack assign the slots, and records page and slot
 * under each picture's name. Nothing is decoded at that point: each page carries a callback to
 * Paint, which runs when its pixels are wanted, and again if they are wanted after being given up.
 * Cut then only looks up a slot and converts it; when it finds none, SpriteReader builds the atlas
 * anew.
 */
namespace Arvenhold.Engine;

/// <summary>The pictures of one folder, packed onto a few shared textures so that they are drawn together.</summary>
internal sealed class Atlas
{
    private const int PageSide = 4096;
    private const int MipLevels = 2;

    /// <summary>Each picture's edge is repeated this far, so that even the smallest mip level sees no neighbour.</summary>
    private const int Margin = 1 << MipLevels;

    private readonly Dictionary<string, (Texture Page, Slot Slot)> _places = [];
    private readonly Dictionary<string, Vector4> _borders;

    /// <param name="folder">On disk.</param>
    /// <param name="hasSpareDetail">See <see cref="Texture.HasSpareDetail"/>.</param>
    public Atlas(string folder, bool hasSpareDetail)
    {
        _borders = ReadBorders(Path.Combine(folder, "borders.txt"));
        // Names break ties between equal heights, so the layout does not depend on the order in
        // which the folder is listed. OfType drops the nulls that Measure returns.
        var pictures = Directory.EnumerateFiles(folder, "*.png").Select(Measure).OfType<Slot>()
            .OrderByDescending(slot => slot.Height).ThenBy(slot => slot.Name, StringComparer.Ordinal);
        foreach (var slots in Pack(pictures))
        {
            var (width, height) = (slots.Max(slot => slot.X + slot.OuterWidth), slots.Max(slot => slot.Y + slot.OuterHeight));
            // The callback keeps the slots, and with them the files' bytes, so that the page can
            // be painted again. It may run on another thread, so Paint works from its arguments
            // alone.
            var page = new Texture(width, height, MipLevels, () => Paint(slots, width, height))
            {
                Name = Path.GetFileName(folder),
                HasSpareDetail = hasSpareDetail,
            };
            foreach (var slot in slots)
                _places[slot.Name] = (page, slot);
        }
    }

    public Sprite? Cut(string name)
    {
        if (!_places.TryGetValue(name, out var place) || place.Page == null)
            return null;
        var (page, slot) = place;
        var size = new Vector2(slot.Width, slot.Height);
        // Slots count from the top, texture coordinates from the bottom: on a page 100 high, a
        // picture 10 high at Y 0 has its lower edge at 100 - 0 - 4 - 10 = 86.
        var corner = new Vector2(slot.X + Margin, page.Height - slot.Y - Margin - slot.Height) / page.Size;
        var uv = new Rect(corner.X, corner.Y, size.X / page.Width, size.Y / page.Height);
        var border = _borders.GetValueOrDefault(name);
        return new Sprite(page, uv, size / Sprite.AtlasPixelsPerUnit, border / Sprite.AtlasPixelsPerUnit) { Atlas = this };
    }

    /// <summary>For the world's end: until then, other sprites may be drawn from them.</summary>
    public void DestroyPages()
    {
        foreach (var (page, _) in _places.Values)
            page.Destroy();
    }

    private static Slot? Measure(string path)
    {
        var file = File.ReadAllBytes(path);
        if (PictureFile.Measure(file) is var (width, height, _))
            return new Slot(Path.GetFileNameWithoutExtension(path), file, width, height);
        Log.Error($"{path} is not a picture.");
        return null;
    }

    /// <summary>Fills shelves from left to right and pages from the top; the pictures come tallest first.</summary>
    private static List<List<Slot>> Pack(IEnumerable<Slot> pictures)
    {
        var pages = new List<List<Slot>>();
        int x = 0, y = 0, shelfHeight = 0;
        foreach (var picture in pictures)
        {
            // With 4000 taken, an outer width of 200 would end at 4200, past 4096, so a new shelf
            // begins below.
            if (x + picture.OuterWidth > PageSide)
            {
                y += shelfHeight;
                x = shelfHeight = 0;
            }
            if (pages.Count == 0 || y + picture.OuterHeight > PageSide)
            {
                pages.Add([]);
                x = y = shelfHeight = 0;
            }
            pages[^1].Add(picture with { X = x, Y = y });
            x += picture.OuterWidth;
            shelfHeight = Math.Max(shelfHeight, picture.OuterHeight);
        }
        return pages;
    }

    private static PixelBuffer Paint(List<Slot> slots, int width, int height)
    {
        var page = new PixelBuffer(width * height * 4);
        foreach (var slot in slots)
        {
            using var decoded = PictureFile.Decode(slot.File, slot.Width, slot.Height);
            var picture = decoded.Words;
            for (var row = 0; row < slot.OuterHeight; row++)
            {
                // Clamping repeats the edge rows into the margins: for a height of 10, rows 0 to 4
                // read picture row 0, and rows 13 to 19 read row 9.
                var from = picture.Slice(Math.Clamp(row - Margin, 0, slot.Height - 1) * slot.Width, slot.Width);
                var to = page.Words.Slice((slot.Y + row) * width + slot.X, slot.OuterWidth);
                to[..Margin].Fill(from[0]);
                from.CopyTo(to[Margin..]);
                to[(Margin + slot.Width)..].Fill(from[^1]);
            }
        }
        return page;
    }

    /// <summary>Lines of "name left top right bottom", in pixels of the picture.</summary>
    private static Dictionary<string, Vector4> ReadBorders(string path)
    {
        var borders = new Dictionary<string, Vector4>();
        if (!File.Exists(path))
            return borders;
        foreach (var line in File.ReadLines(path))
        {
            var words = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0].StartsWith('#'))
                continue;
            // Reordered to suit Sprite.Border: "1 2 3 4" becomes (1, 4, 3, 2). A later line for
            // the same name replaces the earlier one.
            if (words.Length == 5 && float.TryParse(words[1], out var left) && float.TryParse(words[2], out var top)
                && float.TryParse(words[3], out var right) && float.TryParse(words[4], out var bottom))
                borders[words[0]] = new Vector4(left, bottom, right, top);
            else
                Log.Error($"{path}: expected \"name left top right bottom\", found \"{line}\".");
        }
        return borders;
    }

    private sealed record Slot(string Name, byte[] File, int Width, int Height, int X = 0, int Y = 0)
    {
        public int OuterWidth => WithMargins(Width);
        public int OuterHeight => WithMargins(Height);

        /// <summary>
        /// Adds both margins and rounds up to a multiple of Margin: 10 gives 21 / 4 * 4 = 20. Slots
        /// and page sides thus stay multiples of 4, and no pixel of the quarter-size copy mixes two
        /// slots.
        /// </summary>
        private static int WithMargins(int side) => (side + 3 * Margin - 1) / Margin * Margin;
    }
}
