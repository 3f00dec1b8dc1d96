/*
 * Paints an open book on a table, the page that goes on it, its bookmarks and tabs, and the seals,
 * shields and card stacks beside it. Make writes the table and the page as JPEGs and the rest into
 * three atlases. The book is laid out from the page size and the spine's position: Spread makes
 * centred rectangles from them, and Cover uses these for the leather, the brass corners and the
 * edges of the leaves. Page is painted apart, in its own coordinates, with the spine at its left
 * edge.
 */
using Arvenhold.Art.Painting;
using SkiaSharp;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Regalia;

/// <summary>The collection's book. Its templates lay the pages on the cover by the measures given here.</summary>
public sealed class SageBookWorkshop : Workshop
{
    /// <summary>
    /// The open pages cover x 320 to 1600 and y 146 to 1026, as SpineY is the middle of their
    /// height. The templates have to follow any change made here.
    /// </summary>
    private const float PageWidth = 640, PageHeight = 880, SpineX = 960, SpineY = 586;

    private static readonly SKColor Leather = Hex(0x6E2226), Sepia = Hex(0x8A6434);

    public override string Name => "sage-book";

    public override string Summary => "the collection's open book, its bookmarks and the peoples' seals";

    public override void Make(AssetFolder assets)
    {
        assets.Write("BuildOut/Textures/SageBook/Table.jpg", Table().With(Cover).ToJpeg(90));
        assets.Write("BuildOut/Textures/SageBook/Page.jpg", Page().ToJpeg(90));

        var book = new Atlas(assets, "BuildOut/Sprite/SageBook", compact: true);
        book.Add("storybook_tip_om4", Bookmark("cards", isChosen: true));
        book.Add("storybook_tip_un4", Bookmark("cards", isChosen: false));
        book.Add("storybook_tip_om3", Bookmark("piece", isChosen: true));
        book.Add("storybook_tip_un5", Bookmark("piece", isChosen: false));
        book.Add("race_tab", RaceTab(Material.Paint(Raised), Material.Brass));
        book.Add("race_tab_chosen", RaceTab(Material.Enamel(Hex(0xA8382F)), Material.Gold));
        book.Add("Collection_icon", Seal(Glyphs.Named("book").Fit(40, 39, 42), Leather, Material.Gold));

        var peoples = new Atlas(assets, "BuildOut/Sprite/Race", compact: true);
        foreach (var people in Heraldry.All)
        {
            peoples.Add($"race_icon_{people.Race}x", Seal(people.Emblem(40, 39, 44), people.Color.Deeper(0.5f), Material.Brass));
            peoples.Add($"race_bgicon{people.Race}_s", Shield(people));
        }

        var rarities = new Atlas(assets, "BuildOut/Sprite/OneKeySplit", compact: true);
        // File numbers run from 1 to 4 while the colours' names run from 0 to 3. The cards that
        // ProfileWorkshop paints under the same stem count from 0.
        for (int rarity = 0; rarity < 4; rarity++)
            rarities.Add($"res_card_l_{rarity + 1}", Stack(Named($"rarity-{rarity}")));
    }

    /// <summary>The bare oak of a table that fills the screen.</summary>
    internal static Picture Planks()
    {
        var picture = new Picture(1920, 1080, 1);
        picture.Fill(picture.Area(), Hex(0x140A06));
        for (int plank = 0; plank < 7; plank++)
        {
            // The shade steps through 0, 3, 2, 1 and over again, so neighbouring planks always
            // differ.
            var wood = Material.Oak with { Face = Hex(0x6A3F21).Darker(plank * 3 % 4 * 0.06f) };
            // Planks are 161 high but 164 apart, which leaves the dark ground showing as a gap of
            // 3. Seven of them reach from y -30 to 1115, past both edges of the picture.
            picture.Emboss(Box(-20, plank * 164 - 30, 1960, 161, 3), wood, 3);
        }
        return picture;
    }

    private static Picture Table()
    {
        var cloth = Box(150, -20, 1620, 1120);
        // The cloth hangs over the top and bottom edges and leaves 150 units of oak bare at either
        // side. Make runs Cover after this, so the lantern's light and the darkening here do not
        // touch the book.
        return Planks().Shadow(cloth, 5).Fill(cloth, Hex(0x223655)).Stroke(cloth.Grow(-14), Edge.Fade(0.7f), 4)
            .Stroke(cloth.Grow(-26), Edge.Fade(0.4f), 1.5f)
            .Fill(Circle(1800, 620, 620), Ink.Light(Lantern.Fade(0.4f)))
            .Fill(Oval(960, 540, 1400, 860), Ink.Outward(Night.Fade(0), Night.Fade(0), Night.Fade(0.25f), Night.Fade(0.9f)));
    }

    private static void Cover(Picture picture)
    {
        var cover = Spread(54, 32, 22);
        var leather = Material.Paint(Leather) with { Grain = Grain.Paper, Shine = 0.2f };
        picture.Fill(cover.Move(-6, 14), Black.Fade(0.75f), 18).Solid(cover, leather, 7)
            .Stroke(cover.Grow(-12), Edge.Fade(0.85f), 2)
            .Emboss(Box(SpineX - 44, cover.Bounds.Top - 3, 88, cover.Bounds.Height + 6, 12), leather, 12);

        // Three units outside the leather, so that the brass laps over its edge: the cover begins
        // at 266, 114 and the corner at 263, 111. The rivets are measured from this same point.
        var (left, top) = (cover.Bounds.Left - 3, cover.Bounds.Top - 3);
        var corner = Svg("M0 24 Q0 0 24 0 H132 Q112 12 108 28 H28 V108 Q12 112 0 132Z").Move(left, top).Mirrored(SpineX);
        picture.Solid(corner + corner.FlipY(SpineY), Material.Brass, 5);
        foreach (var (x, y) in ((float, float)[])[(17, 17), (92, 14), (14, 92)])
        {
            // The other three rivets are reflections about the spine and the middle height: one at
            // 280, 128 also gives x 1640 and y 1044.
            picture.Rivet(left + x, top + y, 5).Rivet(2 * SpineX - left - x, top + y, 5)
                .Rivet(left + x, 2 * SpineY - top - y, 5).Rivet(2 * SpineX - left - x, 2 * SpineY - top - y, 5);
        }

        picture.Shadow(Spread(24, 6, 4), 4);
        // From the widest leaf to the narrowest, since a wider one drawn later would hide those
        // inside it. Leaf 6 stands out 24 at each side and sinks by 9, leaf 1 by 4 and 1.5.
        for (int leaf = 6; leaf > 0; leaf--)
        {
            var sheet = Spread(leaf * 4, 0, 3).Move(0, leaf * 1.5f);
            picture.Fill(sheet, PaperShadow.Mix(Sepia, leaf * 0.05f)).Stroke(sheet, Sepia.Fade(0.7f), 1);
        }
    }

    /// <summary>Both pages, and so much more at their sides and ends.</summary>
    private static Shape Spread(float wider, float higher, float corner) => Box(
        SpineX - PageWidth - wider, SpineY - PageHeight / 2 - higher, 2 * (PageWidth + wider), PageHeight + 2 * higher, corner);

    /// <summary>The right page; the left one is its mirror image.</summary>
    private static Picture Page()
    {
        var picture = new Picture(PageWidth, PageHeight, 1.5f);
        // The margin is 40 at the spine and 18 at the outer side, so the frame's middle is at x
        // 331 and not 320. The star and rings are centred on that number by hand; change the
        // margins and it has to move too.
        var frame = Box(40, 18, PageWidth - 58, PageHeight - 36, 6);
        var curl = Line("M8 54 V20 Q8 8 20 8 H54 M18 40 Q18 18 40 18", 2) + Star(31, 31, 9, 3, 4);
        var corners = curl.Move(40, 18).Mirrored(frame.Bounds.MidX);
        return picture.Emboss(picture.Area(-8), Material.Parchment with { Face = Hex(0xEFDDB6) })
            .InnerGlow(picture.Area(), Sepia.Fade(0.5f), 26)
            .Fill(Star(331, 470, 250, 44, 4) + Star(331, 470, 160, 44, 4).Rotate(45, 331, 470), Sepia.Fade(0.07f))
            .Fill(Ring(331, 470, 190, 3) + Ring(331, 470, 206, 8), Sepia.Fade(0.08f))
            .Stroke(frame, Sepia.Fade(0.6f), 2)
            .Fill(corners + corners.FlipY(PageHeight / 2), Sepia.Fade(0.6f))
            .Fill(Box(0, 0, 90, PageHeight), Ink.Across(
                PaperInk.Fade(0.62f), Sepia.Fade(0.3f), Sepia.Fade(0.12f), White.Fade(0.08f), White.Fade(0)));
    }

    /// <summary>
    /// The shape begins at x -10, so its left rim falls outside the picture, and the shade over the
    /// first 22 units makes it seem to come out from under the book.
    /// </summary>
    private static Picture Bookmark(string glyph, bool isChosen) => new Picture(181, 127)
        .Plaque(Svg("M-10 4 H152 L177 62 L152 120 H-10Z"), isChosen ? Material.Gold : Material.Brass,
            isChosen ? Material.Enamel(Hex(0xA8382F)) : Material.Paint(Raised), 4)
        .Solid(Glyphs.Named(glyph).Fit(84, 44, 52), isChosen ? Material.Gold : Material.Ivory, 2)
        .Fill(Box(0, 3, 22, 119), Ink.Across(Black.Fade(0.6f), Black.Fade(0)));

    /// <summary>
    /// The bookmark's case turned round: the cloth runs to 262 on a picture 252 wide, and the shade
    /// deepens toward the right edge.
    /// </summary>
    private static Picture RaceTab(Material cloth, Material rim) => new Picture(252, 112)
        .Plaque(Svg("M262 4 H26 L4 54 L26 104 H262Z"), rim, cloth, 4)
        .Fill(Box(230, 3, 22, 103), Ink.Across(Black.Fade(0), Black.Fade(0.6f)));

    /// <summary>
    /// The emblem has to come already fitted about 40, 39, the middle of the disc, because it is
    /// not moved here.
    /// </summary>
    internal static Picture Seal(Shape emblem, SKColor color, Material rim) =>
        new Picture(80, 80).Plaque(Circle(40, 39, 36), rim, Material.Enamel(color), 4).Solid(emblem, Material.Ivory, 1.5f);

    private static Picture Shield(Heraldry people) => new Picture(136, 152)
        .Plaque(Svg("M68 5 Q98 20 128 18 Q134 112 68 145 Q2 112 8 18 Q38 20 68 5Z"), Material.Brass,
            Material.Enamel(people.Color.Deeper(0.5f)), 7)
        .Solid(people.Emblem(68, 69, 72), Material.Ivory, 2.5f);

    private static Picture Stack(SKColor color)
    {
        // The tilted card goes behind. The front one, moved to 28, 14, has its middle at 53, 49,
        // which is where the gem sits.
        var card = Box(24, 12, 50, 70, 6);
        var face = Material.Enamel(color.Deeper(0.6f));
        return new Picture(96, 96).Plaque(card.Rotate(-14, 40, 80), Material.Brass, face, 3)
            .Plaque(card.Move(4, 2), Material.Brass, face, 3).Gem(Regular(53, 49, 15, 4), color);
    }
}
