/*
 * Paints the chat bubbles, the icons and two larger still lifes, and packs them into four atlases.
 * Make lists what goes where: Icon scales a painter that works in a field of 128 to the size asked
 * for, and Gilded, Person, Parcel and OpenLetter are such painters. Allies and Post start from the
 * lit ground of StillLife. Layers are painted from back to front, so the order of calls within a
 * picture decides what covers what.
 */
using Arvenhold.Art.Painting;
using Arvenhold.Art.Regalia;
using SkiaSharp;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Social;

public sealed class SocialWorkshop : Workshop
{
    private const string Sprites = "BuildOut/Sprite/";
    private const float BubbleWidth = 96, BubbleHeight = 60;

    private static readonly Material Envelope = Material.Parchment with { Face = PaperShadow };
    private static readonly Material Ribbon = Material.Enamel(Hex(0xB5352E));

    public override string Name => "social";

    public override string Summary => "the chat's bubbles, letters, the marks of invitations and of the head box, two still lifes";

    /// <summary>With its tail on the left, and as much room on the right, so that it can be mirrored.</summary>
    private static Shape Bubble => Box(12, 1, BubbleWidth - 24, BubbleHeight - 2, 12) + Svg("M16 13 L1 15 Q5 27 16 31Z");

    public override void Make(AssetFolder assets)
    {
        var chat = new Atlas(assets, Sprites + "Chat");
        AddBubble("chat_bg_normal", new Picture(BubbleWidth, BubbleHeight)
            .Fill(Bubble, Ink.Down(White, Hex(0xD2D2D2))).Fill(Bubble.Rim(1.5f), Black.Fade(0.35f)));
        AddBubble("chat_bg_vip_0", GildedBubble(Bubble, Hex(0x3C2A66)));
        // Flipping about the middle at 48 moves the tail's tip from 1 to 95 and maps the body, 12
        // to 84, onto itself, so both gilded bubbles can use the same borders.
        AddBubble("chat_bg_vip_1", GildedBubble(Bubble.FlipX(BubbleWidth / 2), Hex(0x6A2434)));
        chat.Add("chat_notice", Icon(48, p => Gilded(p, "horn")));
        chat.Add("chat_medal", Icon(48, Goods.Medal));
        chat.WriteBorders();

        var marks = new Atlas(assets, Sprites + "HeadBanner", compact: true);
        marks.Add("chat_detail_vs", Icon(56, p => Gilded(p, "swords")));
        marks.Add("chat_detail_friend", Icon(56, p => Gilded(p, "friends")));
        marks.Add("friend_icon_info", Icon(48, p => Gilded(p, "user")));
        marks.Add("friend_icon_talk", Icon(48, p => Gilded(p, "chat")));
        marks.Add("friend_icon_add", Icon(48, p => Person(p, Line("M94 76 V112 M76 94 H112", 11), Good)));
        marks.Add("friend_icon_delete", Icon(48, p => Person(p, Line("M76 94 H112", 11), Bad)));
        marks.Add("friend_icon_black", Icon(48, p => Person(p, Ring(92, 92, 21, 9) + Line("M78 78 L106 106", 9), Bad)));

        var mail = new Atlas(assets, Sprites + "MailScene", compact: true);
        mail.Add("mail_common", Icon(80, Goods.Letter));
        mail.Add("mail_giftbox", Icon(80, Parcel));
        mail.Add("mail_read", Icon(80, OpenLetter));

        var scenes = new Atlas(assets, "BuildOut/Textures/Social", compact: true);
        scenes.Add("friends", Allies());
        scenes.Add("mail", Post());

        // Borders of 32 and 32 leave 32 of the width of 96 between them, and 36 and 18 leave 6 of
        // the height of 60. The tail, which ends at 31, and the stars around 50 lie outside that
        // middle strip.
        void AddBubble(string name, Picture picture) => chat.Add(name, picture, 32, 36, 32, 18);
    }

    /// <param name="painter">Paints in a field of 128.</param>
    private static Picture Icon(float size, Action<Picture> painter) =>
        new Picture(size, size).With(p => p.At(0, 0, size / 128, () => painter(p)));

    /// <summary>
    /// The star at 23 is mirrored to 73, so the pair suits a tail on either side.
    /// </summary>
    private static Picture GildedBubble(Shape outline, SKColor field) => new Picture(BubbleWidth, BubbleHeight)
        .Fill(outline, Ink.Down(field.Lighter(0.08f), field.Darker(0.3f))).Emboss(outline.Rim(3), Material.Gold, 1.5f)
        .Fill(Star(23, 50, 4.5f, 1.4f, 4).Mirrored(BubbleWidth / 2), Material.Gold.Light);

    private static void Gilded(Picture p, string glyph) =>
        p.Solid(Glyphs.Named(glyph).Fit(64, 62, 108), Material.Gold, 6, line: 2.2f);

    /// <summary>
    /// The figure stands 12 left of the field's middle to make room, and the sign is painted after
    /// it so as to lie on top.
    /// </summary>
    private static void Person(Picture p, Shape sign, SKColor color) => p
        .Solid(Glyphs.Named("user").Fit(52, 60, 104), Material.Gold, 6, line: 2.2f)
        .Solid(sign, Material.Enamel(color), 4, line: 3);

    private static void Parcel(Picture p) => p
        .Solid(Box(22, 56, 84, 60, 4), Material.Paint(Second), 3, line: 1.5f)
        .Solid(Box(14, 40, 100, 24, 4), Material.Paint(Second.Lighter(0.15f)), 4, line: 1.5f)
        .Solid(Box(54, 40, 20, 76), Material.Gold, 3)
        .Solid(Line("M64 38 C48 2 16 26 46 38Z", 8).Mirrored(64), Material.Gold, 4, line: 1.5f)
        .Gem(Circle(64, 39, 10), Ribbon.Face).Sparkle(104, 26, 13);

    /// <summary>
    /// First the back with its open flap, then the sheet and its writing, then the front, whose
    /// notch dips only to 90 and so hides the foot of the sheet at 100.
    /// </summary>
    private static void OpenLetter(Picture p) => p
        .Solid(Svg("M12 54 L64 12 L116 54 V112 H12Z"), Envelope with { Face = PaperShadow.Darker(0.25f) }, 2, line: 1.5f)
        .Solid(Box(28, 26, 72, 74, 2), Material.Parchment, 1.5f)
        .Fill(Line("M40 42 H88 M40 54 H88 M40 66 H72", 3), PaperInk.Fade(0.55f))
        .Solid(Svg("M12 55 L64 90 L116 55 V114 H12Z"), Envelope, 3, line: 1.2f)
        .Engrave(Line("M15 111 L52 84 M113 111 L76 84", 1.4f), Material.Parchment);

    /// <summary>The shields of three peoples, side by side before crossed swords.</summary>
    private static Picture Allies()
    {
        var picture = StillLife();
        Honours.CrossedSwords(picture, 160, 150, 1.9f, Material.Gold, spread: 36);
        // The upright shield comes last and so overlaps the two leaning ones. The indexes need at
        // least four entries in Heraldry.All.
        foreach (var (people, x, y, lean) in new[] { (2, 86, 186, -14), (3, 234, 186, 14), (0, 160, 200, 0) })
            picture.At(x, y, 1, () => Shield(Heraldry.All[people]), lean);
        return picture.Sparkle(124, 150, 16);

        void Shield(Heraldry people) => picture
            .Plaque(Svg("M0 -72 Q24 -56 56 -56 Q60 28 0 72 Q-60 28 -56 -56 Q-24 -56 0 -72Z"), Material.Brass,
                Material.Enamel(people.Color.Darker(0.15f)), 7)
            .Solid(people.Emblem(0, -4, 62), Material.Ivory, 2.5f);
    }

    /// <summary>A pile of letters, and the quill that wrote them.</summary>
    private static Picture Post()
    {
        var picture = StillLife();
        // Goods.Letter paints in a field of 128, so the inner shift by -64 puts the letter's
        // middle on the origin, and lean and size then work about that middle.
        foreach (var (x, y, lean) in new[] { (122, 140, -18), (150, 176, 8), (124, 214, -5) })
            picture.At(x, y, 1.45f, () => picture.At(-64, -64, 1, () => Goods.Letter(picture)), lean);
        // The shaft's lower end, at 232, is hidden by the inkwell, which starts at 226 and is
        // painted later.
        var shaft = Line("M250 232 Q252 130 294 46", 3.4f);
        return picture
            .Solid(Svg("M252 184 Q222 104 296 36 Q306 92 284 122 L272 126 L280 134 Q272 166 252 184Z"), Material.Ivory, 5)
            .Solid(shaft, Envelope, 1.5f, line: 0.6f)
            .Solid(Svg("M234 226 H266 V236 Q286 244 284 278 H216 Q214 244 234 236Z"), Material.Gem(Hex(0x27407A)), 9, line: 1.5f)
            .Solid(Box(230, 218, 40, 12, 4), Material.Brass, 4).Sparkle(232, 252, 10);
    }

    private static Picture StillLife() =>
        new Picture(320, 320, 1.25f).Fill(Circle(160, 165, 155), Ink.Light(Lantern.Fade(0.3f)));
}
