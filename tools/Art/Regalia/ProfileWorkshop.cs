/*
 * Paints numbered flags, the parts of an overview page, and one mast for each people in Heraldry.
 * Make drives the work, and the private painters build a fresh Picture from their arguments
 * without keeping state. A flag's look follows from its index alone, through the tables of
 * charges, dyes and divisions, so changing the order or length of a table repaints flags that
 * already have ids.
 */
using Arvenhold.Art.Painting;
using SkiaSharp;

namespace Arvenhold.Art.Regalia;

/// <summary>The players' banners, the cards of a profile's overview, and the masts of the decks' flags.</summary>
public sealed class ProfileWorkshop : Workshop
{
    /// <summary>
    /// Must stay clear of the ids that Charges takes, now 1 to 23, or two flags would share a name.
    /// </summary>
    private const int DefaultFlag = 181;

    /// <summary>In the order of the flags' ids, from 1.</summary>
    private static readonly string[] Charges =
    [
        "tower", "sun", "skull", "horns", "crane", "leaf", "crown", "sword", "shield", "bow", "horse", "flame", "star", "wing", "key",
        "hammer", "heart", "bolt", "horn", "gem", "helmet", "bell", "book",
    ];

    /// <summary>
    /// Seven dyes and five divisions share no factor, so a pair of the two comes back only after 35
    /// flags, more than there are charges.
    /// </summary>
    private static readonly SKColor[] Dyes =
        [.. new uint[] { 0x2F62B8, 0xC9821E, 0x24323A, 0xB02A2A, 0x2B8F96, 0x3C8A3F, 0x6A3FA0 }.Select(Palette.Hex)];

    /// <summary>What of a field of 96 x 64 takes its second dye.</summary>
    private static readonly Shape[] Divisions =
    [
        Shape.Box(0, 0, 22, 64) + Shape.Box(74, 0, 22, 64),
        Shape.Box(0, 0, 96, 13) + Shape.Box(0, 51, 96, 13),
        Shape.Svg("M0 64 L96 0 L96 64 Z"),
        Shape.Box(0, 0, 48, 32) + Shape.Box(48, 32, 48, 32),
        Shape.Svg("M0 0 L26 32 L0 64 Z M96 0 L70 32 L96 64 Z"),
    ];

    public override string Name => "profile";

    public override string Summary => "players' banners, the cards of their overview and the masts of their decks";

    public override void Make(AssetFolder assets)
    {
        var flags = new Atlas(assets, "BuildOut/Sprite/NF", compact: true);
        flags.Add($"NF_{DefaultFlag}", Flag(Palette.Hex(0x1F3560), Divisions[1], Palette.Brass, "candle", Material.Gold));
        foreach (var (i, charge) in Charges.Index())
        {
            var dye = Dyes[i % Dyes.Length];
            // The step of 3 among seven dyes never lands on the flag's own dye; odd indices take a
            // darker shade of it instead. Index 4, the crane, becomes NF_5 with dye 4, second dye
            // 0, division 4 and an ivory charge.
            var second = i % 2 == 0 ? Dyes[(i + 3) % Dyes.Length] : dye.Darker(0.45f);
            flags.Add($"NF_{i + 1}",
                Flag(dye, Divisions[i % Divisions.Length], second, charge, i % 3 == 0 ? Material.Gold : Material.Ivory));
        }

        MakeOverview(new Atlas(assets, "BuildOut/Sprite/PlayerInfoConditionPage", compact: true));
        foreach (var people in Heraldry.All)
            assets.Write($"BuildOut/Textures/OtherTextures/RaceMast_{people.Race}.png", Mast(people).ToCompactPng());
    }

    private static void MakeOverview(Atlas atlas)
    {
        foreach (var (name, dye) in new[] { ("gold", 0x8A6424u), ("blue", 0x2F548Fu), ("green", 0x2C6B4Cu), ("violet", 0x57408Cu) })
            atlas.Add($"ground_{name}", Ground(Palette.Hex(dye)));
        foreach (string glyph in (string[])["trophy", "crown", "swords", "medal"])
        {
            atlas.Add(glyph, new Picture(128, 128)
                .Solid(Glyphs.Named(glyph).Fit(64, 62, 108), glyph == "swords" ? Material.Silver : Material.Gold, 4));
        }

        for (int rarity = 0; rarity < 4; rarity++)
        {
            atlas.Add($"res_card_l_{rarity}", SmallCard(rarity, Material.Silver));
            atlas.Add($"res_card_l_{rarity}_s", SmallCard(rarity, Material.Gold)
                .Solid(Shape.Star(44, 11, 10, 3, 4), Material.Ivory, 1));
        }
    }

    private static Picture Flag(SKColor dye, Shape division, SKColor second, string charge, Material metal)
    {
        var picture = new Picture(96, 64);
        var cloth = picture.Area(2, 5);
        // Divisions reach to the edges of the 96 by 64 field, so they are cut to the cloth less
        // one unit. That keeps the second dye off the cloth's outline and its corners.
        return picture.Solid(cloth, Material.Paint(dye), 1.5f).Fill(division & cloth.Grow(-1), second)
            .Solid(Glyphs.Named(charge).Fit(48, 32, 40), metal, 1.2f);
    }

    private static Picture Ground(SKColor dye)
    {
        var picture = new Picture(290, 380, density: 1);
        var plate = picture.Area(2, 16);
        // The dark band spans the whole width down to y 380, so both it and the glow are clipped
        // to the plate. The brass rim comes last to cover the edge where they stop.
        return picture.Solid(plate, Material.Paint(dye.Darker(0.4f)), 3)
            .Inside(plate, () => picture.Glow(Shape.Circle(145, 150, 84), dye.Lighter(0.15f).Fade(0.8f), 36)
                .Fill(Shape.Box(0, 322, 290, 58), Palette.Night.Fade(0.55f)))
            .Solid(plate.Rim(3), Material.Brass, 1);
    }

    /// <summary>
    /// The rarity is part of a colour's name in Palette, so a new one needs its colour there first;
    /// MakeOverview passes 0 to 3.
    /// </summary>
    private static Picture SmallCard(int rarity, Material edge) => new Picture(56, 56)
        .Solid(Shape.Box(10, 3, 36, 50, 5), edge, 1.5f)
        .Fill(Shape.Box(14, 7, 28, 42, 3), Palette.Night)
        .Solid(Shape.Regular(28, 28, 12, 4), Material.Gem(Palette.Named($"rarity-{rarity}")), 3);

    /// <summary>
    /// Painted so that later parts hide the pole's ends: it starts at y 60, behind the disc that
    /// reaches down to 82, and ends at 372, behind the foot that begins at 360.
    /// </summary>
    private static Picture Mast(Heraldry people) => new Picture(256, 384, density: 1)
        .Solid(Shape.Box(121, 60, 14, 312, 4), Material.Oak, 4)
        .Solid(Shape.Box(88, 360, 80, 18, 8), people.Metal, 4)
        .Solid(Shape.Circle(128, 44, 38), Material.Brass, 4)
        .Solid(Shape.Circle(128, 44, 31), Material.Enamel(people.Color), 2)
        .Solid(people.Emblem(128, 44, 42), people.Metal, 1.5f);
}
