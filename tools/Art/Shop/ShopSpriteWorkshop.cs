/*
 * Draws the shop's flat pictures: digits and currency signs, buttons, tabs, seals, the peoples'
 * chests, a niche, tags and the pass's table. Make goes through them group by group and adds each
 * under a name to an Atlas for its folder, except the table, which is written as a JPEG. The
 * private methods each return one Picture built in layers, where later calls paint over earlier
 * ones. Shapes are set in a picture's own units, and a density, where given, sets how many pixels
 * a unit gets.
 */
using Arvenhold.Art.Painting;
using Arvenhold.Art.Regalia;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Shop;

public sealed class ShopSpriteWorkshop : Workshop
{
    private const string Sprites = "BuildOut/Sprite/", Textures = "BuildOut/Textures/";
    /// <summary>
    /// The peoples' chests are numbered from here by race, so a people of race 4 gets Box_14.
    /// Changing it renames those pictures.
    /// </summary>
    private const int FirstPeoplesChest = 10;

    private static readonly Material Wax = Material.Enamel(Hex(0xB5352E));

    private static readonly (string Name, string Glyph)[] Tabs =
    [
        ("chests", "chest"), ("peoples", "flag"), ("mystery", "eye"), ("bundles", "gift"), ("pass", "crown"), ("gold", "coin"),
        ("diamonds", "gem"),
    ];

    public override string Name => "shop-sprites";

    public override string Summary => "the shop's shelves, prices, buttons and seals, the peoples' chests, and the pass's table";

    public override void Make(AssetFolder assets)
    {
        // Each call makes a new Atlas, even for a path used before, so pictures of one folder are
        // tied together by the path and not by a shared object.
        Atlas Folder(string path) => new(assets, path, compact: true);

        MakePrices(Folder(Sprites + "Number"), Folder(Sprites + "ResIcon"));
        foreach (var (atlas, width) in ((string, float)[])[("Button", 380), ("LuckyPool", 232)])
        {
            Folder(Sprites + atlas).Add("CommonBtn_G", Button(width, Material.Gold, Material.Enamel(Brass)));
            Folder(Sprites + atlas).Add("CommonBtn_U", Button(width, Material.Iron, Material.Paint(Sunk)));
        }
        foreach (var (name, glyph) in Tabs)
            Folder(Sprites + "RankList")
                .Add($"shop_{name}", new Picture(64, 64).Solid(Glyphs.Named(glyph).Fit(32, 31, 54), Material.Ivory, 1.8f));
        // The neutral heraldry is left out, so it gets no chest.
        foreach (var people in Heraldry.All.Where(people => people != Heraldry.Neutral))
        {
            foreach (int pixels in (int[])[128, 256])
                Folder($"{Textures}ResIcon/Res_{pixels}").Add($"Box_{FirstPeoplesChest + people.Race}", PeoplesChest(people, pixels));
        }

        var mall = Folder(Sprites + "Mall");
        mall.Add("niche", Niche());
        mall.Add("goods_slot", new Picture(136, 176).Plaque(Box(2, 2, 132, 170, 12), Material.Brass, Material.Paint(Sunk), 3));
        mall.Add("goods_light", new Picture(128, 128, 1).Fill(Circle(64, 64, 64), Ink.Light(White)));
        Folder(Sprites + "UI").Add("Double", Seal(104, Text("×2", 52, 51, 50)));
        Folder(Sprites + "Activity").Add("Sign", Seal(136, Glyphs.Named("check").Fit(68, 67, 70)));
        Folder(Textures + "Mall").Add("Bargain", Seal(160, Text("%", 80, 79, 96), density: 1));
        // The same seven is drawn in three scripts: the European digit, U+06F7 from the extended
        // Arabic-Indic digits used in Persian, and U+0667 from the Arabic-Indic ones.
        foreach (var (name, seven) in ((string, string)[])[("1", "7"), ("fa1", "\u06F7"), ("ar1", "\u0667")])
        {
            Folder(Textures + "Activity").Add($"title_{name}", new Picture(160, 160).Rays(80, 80, 80, 14, Lantern)
                .Plaque(Regular(80, 79, 62, 7), Material.Gold, Wax, 7).Solid(Text(seven, 80, 82, 92), Material.Gold, 4));
        }
        Folder(Sprites + "SageBook").Add("storybook_tip_om2", Tag(Material.Gold, Material.Enamel(Hex(0xA8382F))));
        Folder(Sprites + "SageBook").Add("storybook_tip_un2", Tag(Material.Brass, Material.Paint(Raised)));
        assets.Write(Textures + "Mall/PassTable.jpg", () => PassTable().ToJpeg(86));
    }

    private static void MakePrices(Atlas numbers, Atlas currencies)
    {
        foreach (var (name, sign) in Digits.All)
            numbers.Add($"Num_{name}", Sign(sign));
        numbers.Add("Num_point", new Picture(20, 72).Solid(Circle(10, 57, 6), Material.Gold, 3));
        numbers.Add("CS_CNY", Sign("¥", width: 56));
        numbers.Add("CS_USD", Sign("$", width: 56));
        // These drawings are laid out on a square of 128, so they are scaled by .5625 to fill 72.
        // The f matters: dividing the whole numbers would give 0.
        currencies.Add("Gold_1", new Picture(72, 72).With(p => p.At(0, 0, 72 / 128f, () => Riches.Coin(p))));
        currencies.Add("Diamond_1", new Picture(72, 72).With(p => p.At(0, 0, 72 / 128f, () => Riches.Diamond(p))));
        currencies.Add("CrystalEssence_1", new Picture(72, 72).With(p => p.At(0, 0, 72 / 128f, () => Riches.Essence(p))));

        // The sign is centred on half the width, so a wider currency sign needs only the other
        // width: 46 puts it at 23, 56 at 28.
        static Picture Sign(string sign, float width = 46) =>
            new Picture(width, 72).Solid(Text(sign, width / 2, 35, 76), Material.Gold, 3, line: 1.6f);
    }

    /// <summary>
    /// Only the width varies. The plaque keeps 3 free on either side and 6 below, so a button of
    /// 232 has a face 226 wide.
    /// </summary>
    private static Picture Button(float width, Material rim, Material face) =>
        new Picture(width, 92).Plaque(Box(3, 2, width - 6, 84, 16), rim, face, 4);

    /// <summary>
    /// Wax and ring scale with the size, but the mark comes in finished coordinates. The caller
    /// must centre it on half the size, 1 higher: for 136 that is 68, 67.
    /// </summary>
    private static Picture Seal(float size, Shape mark, float density = 2) => new Picture(size, size, density)
        .Solid(Star(size / 2, size / 2 - 1, size * 0.43f, size * 0.38f, 13).Grow(size * 0.03f), Wax, size * 0.06f)
        .Emboss(Ring(size / 2, size / 2 - 1, size * 0.34f, size * 0.02f), Material.Gold, 1).Solid(mark, Material.Gold, 2.5f);

    /// <summary>
    /// The drawing is laid out in 128 units at both sizes and only the density changes: 1 for 128
    /// pixels, 2 for 256. The emblem comes last because it lies on the medal, which covers part of
    /// the chest.
    /// </summary>
    private static Picture PeoplesChest(Heraldry people, int pixels) => new Picture(128, 128, pixels / 128f)
        .With(Goods.Chest(people.Color.Deeper(0.35f), people.Metal))
        .Plaque(Circle(64, 68, 22), Material.Brass, Material.Enamel(people.Color.Deeper(0.7f)), 3)
        .Solid(people.Emblem(64, 68, 27), Material.Ivory, 1.5f);

    /// <summary>An arched recess with a ledge, in which one goods stands.</summary>
    private static Picture Niche()
    {
        // One shape serves both the hollow and its edge line, so they can't drift apart. It runs
        // from 20 to 256, centred in the width of 276, and its foot at 400 is hidden by the ledge,
        // which covers 392 to 410.
        var arch = Svg("M20 400 V150 Q20 76 138 72 Q256 76 256 150 V400Z");
        return new Picture(276, 500, 1.5f).Plaque(Box(3, 2, 270, 492, 14), Material.Brass, Material.DarkWood, 4)
            .Well(arch, Ink.Down(Sunk.Darker(0.4f), Hex(0x3A2C30)), 6).Stroke(arch, Edge.Fade(0.7f), 2)
            .Fill(Oval(138, 270, 120, 130), Ink.Light(Lantern.Fade(0.4f)))
            .Solid(Box(10, 392, 256, 18, 4), Material.Oak, 4).Rivet(20, 20, 4).Rivet(256, 20, 4);
    }

    /// <summary>
    /// The outline runs to 262 while the picture ends at 252, so the right rim is cut off and the
    /// tag seems to go on. The dark strip deepens towards that edge.
    /// </summary>
    private static Picture Tag(Material rim, Material cloth) => new Picture(252, 112)
        .Plaque(Svg("M262 4 H26 L4 54 L26 104 H262Z"), rim, cloth, 4)
            .Fill(Box(230, 3, 22, 103), Ink.Across(Black.Fade(0), Black.Fade(0.6f)));

    private static Picture PassTable()
    {
        // The cloth starts 40 left of the picture, so its left hem stays out of sight. The oval is
        // painted last and darkens planks and cloth together towards the rim.
        var cloth = Box(-40, 300, 2000, 744);
        return SageBookWorkshop.Planks().Shadow(cloth, 5).Fill(cloth, Hex(0x35245C)).Stroke(cloth.Grow(-12), Edge.Fade(0.7f), 3)
            .Fill(Oval(960, 540, 1400, 860), Ink.Outward(Night.Fade(0.1f), Night.Fade(0.2f), Night.Fade(0.45f), Night.Fade(0.9f)));
    }
}
