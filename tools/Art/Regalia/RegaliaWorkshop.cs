/*
 * Paints resources, ranks, achievements, title frames, digits and the top bar's buttons, and adds
 * them to atlases under names that carry their kind and number. Most pictures start as an
 * Action<Picture> that draws in a field of 128 units, which Texture or Sprite then runs at the
 * wanted size, so that one painter serves several sizes. Make opens the atlases and passes them to
 * the methods that fill them. Numbers in the names come from positions in tables and lists, so
 * their order is part of the result.
 */
using Arvenhold.Art.Painting;
using SkiaSharp;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Regalia;

/// <summary>Rewards, ranks, achievements and the top bar's pictures.</summary>
public sealed class RegaliaWorkshop : Workshop
{
    private const string Textures = "BuildOut/Textures/", Sprites = "BuildOut/Sprite/";
    /// <summary>
    /// Flags count on from here in the order of Heraldry.All, so reordering that list would hand
    /// peoples each other's flags.
    /// </summary>
    private const int FirstFlag = 80001;

    /// <summary>
    /// This and GoldenChest must stand above Chests: static fields are set in the order they are
    /// written, and Chests would otherwise copy nulls.
    /// </summary>
    private static readonly Action<Picture> WoodenChest = Goods.Chest(Hex(0x8A5630), Material.Iron);
    private static readonly Action<Picture> GoldenChest = Goods.Chest(Hex(0xA8322C), Material.Gold, Good);

    /// <summary>The kinds of resource that have one picture, whatever their id.</summary>
    private static readonly Dictionary<string, Action<Picture>> Kinds = new()
    {
        ["Gold"] = Riches.Coins,
        ["Diamond"] = Riches.Diamonds,
        ["CrystalEssence"] = Riches.Essence,
        ["Money"] = Riches.Purse,
        ["Ticket"] = Goods.Ticket(Hex(0xB5402F), "swords"),
        ["StoryTicket"] = Goods.Ticket(Hex(0x2F7F5B), "map"),
        ["RaceTicket"] = Goods.Ticket(Hex(0x6347A8), "flag"),
        ["AchievePoint"] = Goods.Medal,
        ["Exp"] = Goods.Experience,
        ["Supplies"] = Goods.Supplies,
        ["Certificate"] = Goods.Scroll,
        ["PVPBoxAccelerator"] = Goods.Hourglass,
        ["LordToken"] = Goods.Token,
        ["RefreshCard"] = Goods.Card("refresh"),
        ["Card"] = Goods.Card("helmet"),
        ["CardGroup"] = Goods.Cards,
        ["CardPiece"] = Goods.Piece,
    };

    private static readonly Action<Picture>[] Chests =
    [
        WoodenChest, Goods.Chest(Hex(0x35619F), Material.Silver), GoldenChest,
        Goods.Chest(Hex(0x5E3AA0), Material.Gold, Hex(0x55C3F2)), Goods.Chest(Hex(0xE9DDC0), Material.Gold, Bad),
    ];

    /// <summary>
    /// The position, counted from 1, is the number in the icon's name: swords is achieveIcon_1 and
    /// star is achieveIcon_12. Add new glyphs at the end, since one put in earlier renumbers those
    /// after it.
    /// </summary>
    private static readonly string[] Feats =
        ["swords", "crown", "cards", "coin", "trophy", "friends", "map", "tower", "flame", "skull", "book", "star"];

    public override string Name => "regalia";

    public override string Summary => "resources, chests, ranks, face frames, banners, achievements, the top bar";

    public override void Make(AssetFolder assets)
    {
        Atlas Folder(string path) => new(assets, path, compact: true);

        MakeResources(Folder(Textures + "ResIcon/Res_128"), Folder(Textures + "ResIcon/Res_256"), Folder(Sprites + "ResIcon"));
        MakeRanks(Folder(Textures + "RankIcons"));
        MakeAchievements(Folder(Textures + "AchieveIcon"), Folder(Sprites + "Achievement"));
        MakeTopBar(Folder(Sprites + "HeadBanner"));
        for (int level = 0; level < Honours.TitleLevels; level++)
            Folder(Sprites + "Title").Add($"TitleFrame_{level}", Honours.TitleWing(level));
        foreach (var (name, sign) in Digits.All)
        {
            Folder(Sprites + "KnockoutGame")
                .Add($"number_{name}", new Picture(32, 44).Solid(Text(sign, 16, 21, 50), Material.Gold, 2.5f));
        }
    }

    private static void MakeResources(Atlas small, Atlas large, Atlas prices)
    {
        // Runs the painter once for each size, so the small picture is drawn at its own density
        // and not shrunk from the large one.
        void AddBoth(string name, Action<Picture> painter)
        {
            small.Add(name, Texture(painter, 128));
            large.Add(name, Texture(painter, 256));
        }

        foreach (var (kind, painter) in Kinds)
        {
            AddBoth($"{kind}_1", painter);
            // At this small size gold and diamonds show a single piece in place of the heap that
            // AddBoth paints; the other kinds keep their painter. The suffix _0 marks the price,
            // _1 the full picture.
            prices.Add($"{kind}_0", Sprite(kind switch { "Gold" => Riches.Coin, "Diamond" => Riches.Diamond, _ => painter }, 48));
        }
        // Boxes count from 1, so Chests[0] becomes Box_1, while the titles and face frames below
        // count from 0.
        for (int i = 0; i < Chests.Length; i++)
            AddBoth($"Box_{i + 1}", Chests[i]);
        for (int level = 0; level < Honours.TitleLevels; level++)
            AddBoth($"Title_{level}", Honours.Title(level));
        for (int id = 0; id < Honours.Ranks; id++)
        {
            // Frames are 192 pixels wide in both atlases, unlike the entries that go through
            // AddBoth.
            small.Add($"FaceFrame_{id}", Texture(Honours.FaceFrame(id), 192));
            large.Add($"FaceFrame_{id}", Texture(Honours.FaceFrame(id), 192));
        }
        foreach (var (index, people) in Heraldry.All.Index())
        {
            large.Add($"Flag_{FirstFlag + index}", Texture(Honours.Banner(people), 256));
            large.Add($"race_bgicon_{people.Race}", Texture(Honours.Crest(people), 256));
        }
    }

    private static void MakeRanks(Atlas ranks)
    {
        for (int rank = 0; rank < Honours.Ranks; rank++)
        {
            // The 0 is a fixed character and not padding: rank 3 gives RankIconS_03, and a rank 10
            // would give RankIconS_010.
            ranks.Add($"RankIconS_0{rank}", Texture(Honours.Rank(rank), 128));
            ranks.Add($"RankIconL_0{rank}", Texture(Honours.Rank(rank), 320));
        }
        // These two come in the large size alone. Their three digits keep them apart from the
        // loop's names, which would meet 077 only at rank 77.
        ranks.Add("RankIconL_077", Texture(Honours.Unplaced, 320));
        ranks.Add("RankIconL_000", Texture(Honours.Dented, 320));
    }

    private static void MakeAchievements(Atlas icons, Atlas marks)
    {
        for (int level = 1; level <= 4; level++)
            icons.Add($"achieve_{level}", Texture(Honours.Laurel(level), 256));
        foreach (var (index, glyph) in Feats.Index())
            icons.Add($"achieveIcon_{index + 1}", new Picture(96, 96, 1)
                .Solid(Glyphs.Named(glyph).Fit(48, 47, 76), Material.Ivory, 4, line: 1.5f));

        // One outline serves both marks, so the gold star and the sunken iron one keep the same
        // size and place.
        var star = Star(24, 25, 22, 11).Grow(0.5f);
        marks.Add("resulticon_star", new Picture(48, 48).Solid(star, Material.Gold, 12, Profile.Chisel));
        marks.Add("resulticon_star4", new Picture(48, 48).Plaque(star, Material.Iron, Material.Paint(Sunk), 2));
        marks.Add("share_btn", Sprite(Medallion("share", Second, Material.Brass), 64));
        marks.Add("share_btn_1", Sprite(Medallion("share", Disabled.Darker(0.4f), Material.Iron), 64));
    }

    private static void MakeTopBar(Atlas bar)
    {
        (string Name, Action<Picture> Painter)[] buttons =
        [
            ("lucky_pool", Gilded("dice")), ("missions", Goods.Scroll), ("boxes", GoldenChest), ("decks", Goods.Cards),
            ("reports", p => Honours.CrossedSwords(p, 64, 66, 0.95f, Material.Gold)), ("mail", Goods.Letter),
            ("friends", Gilded("friends")), ("ads", Gilded("gift")), ("shop", Riches.Purse), ("settings", Gilded("settings")),
            ("ranking", Gilded("trophy")), ("chat", Gilded("chat")), ("book", Gilded("book")), ("activity", Gilded("calendar")),
        ];
        foreach (var (name, painter) in buttons)
            bar.Add(name, Sprite(painter, 72));
    }

    /// <summary>
    /// Returns a painter and draws nothing yet. The glyph is looked up when the painter runs, not
    /// when the table of buttons is built.
    /// </summary>
    private static Action<Picture> Gilded(string glyph) => p =>
        p.Solid(Glyphs.Named(glyph).Fit(64, 62, 102), Material.Gold, 6, line: 1.8f);

    private static Action<Picture> Medallion(string glyph, SKColor field, Material rim) => p => p
        .Plaque(Circle(64, 62, 58), rim, Material.Enamel(field), 8).Solid(Glyphs.Named(glyph).Fit(62, 62, 60), Material.Ivory, 3);

    /// <summary>
    /// The field stays 128 by 128 units and only the density changes: 192 pixels give 1.5 to the
    /// unit and 320 give 2.5. The divisor must be a float, as whole division would cut these to 1
    /// and 2.
    /// </summary>
    private static Picture Texture(Action<Picture> painter, int pixels) => new Picture(128, 128, pixels / 128f).With(painter);

    /// <summary>
    /// Two pixels to each unit of the finished sprite: 48 units ask for 96 pixels, a density of
    /// 0.75 in the painter's own field of 128.
    /// </summary>
    private static Picture Sprite(Action<Picture> painter, int units) => Texture(painter, units * 2);
}
