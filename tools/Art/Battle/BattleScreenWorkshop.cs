/*
 * Paints the small sprites of a battle and adds them to three atlases: one for bars and numbers,
 * one for the battle screen, one for rings on the ground. Make opens the atlases and hands them to
 * the Add methods; the screen atlas is shared by AddPlates, AddIntentions and the frame. Signs go
 * through Edged, which strokes the outline at twice the edge's width because the white fill then
 * covers the inner half. Sprites in plain white leave their colour to whoever draws them, while
 * plates, side bars and target marks have their side's or meaning's colour painted in.
 */
using Arvenhold.Art.Painting;
using SkiaSharp;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Battle;

/// <summary>The bars, numbers and rings that go with units, and the plates of the battle screen.</summary>
public sealed class BattleScreenWorkshop : Workshop
{
    private static readonly SKColor Other = Named("other");

    public override string Name => "battle-screen";

    public override string Summary => "units' bars, numbers, rings and shadow; the battle screen's plates";

    public override void Make(AssetFolder assets)
    {
        AddBars(new Atlas(assets, "BuildOut/Sprite/UIBattleBloodBar", compact: true));
        var screen = new Atlas(assets, "BuildOut/Sprite/UIBattleAtlas", compact: true);
        AddPlates(screen);
        AddIntentions(screen);
        var frame = new Picture(80, 80);
        // The frame's corners end about 21 from the edge (9 inset and 12 of rounding), inside the
        // border of 30. Of the 80 across, 20 remain between the two borders.
        screen.Add("frame_bg_05", frame.Glow(frame.Area(9, 12).Rim(5), White, 4), border: 30);
        // Comes after the frame, which is added with a border; add any further bordered sprite
        // above this call.
        screen.WriteBorders();
        AddRings(new Atlas(assets, "BuildOut/Textures/Indicator", compact: true));
    }

    /// <summary>All that a bar or a rising number shows is in one atlas, so that they are drawn together.</summary>
    private static void AddBars(Atlas atlas)
    {
        // Every sign is centred in the same 10 by 14 cell, so characters of different widths take
        // equal room.
        foreach (var (name, sign) in Digits.All)
            atlas.Add($"Num_{name}", Edged(10, 14, PlainText(sign, 5, 7, 14).Grow(0.1f), 1.3f));
        foreach (char digit in "0123456789")
            atlas.Add($"Tip_{digit}", Edged(19, 28, PlainText($"{digit}", 9.5f, 14, 28).Grow(0.2f), 1.8f));
        // The plus is centred on 8.5 and 14, half of its cell of 17 by 28. The Tip sprites share
        // the height of 28, so signs and digits stand on one line.
        atlas.Add("Tip_plus", Edged(17, 28, Line("M4 14 H13 M8.5 9.5 V18.5", 3.4f), 1.8f));
        atlas.Add("Tip_minus", Edged(13, 28, Line("M4 15 H9", 3.4f), 1.8f));
        atlas.Add("Tip_critical", Edged(28, 28, Star(14, 14, 12, 6, 8), 1.6f));
        atlas.Add("Tip_miss", Edged(36, 28,
            Line("M4 9 H21 A3.5 3.5 0 1 0 18 4 M8 14.5 H29 A3.5 3.5 0 1 0 26 9 M4 20 H20 A2.8 2.8 0 1 1 18 24.5", 2.4f), 1.6f));
        // The two bar frames have the same trough, 49 by 7 within 52 by 10, which leaves an edge
        // of 1.5 all round. They differ in the edge alone, so one fill suits both.
        atlas.Add("heroblood_1", new Picture(52, 10).Fill(Box(0, 0, 52, 10, 3), Outline).Fill(Box(1.5f, 1.5f, 49, 7, 1.5f), Sunk));
        atlas.Add("heroblood_2", new Picture(52, 10).Emboss(Box(0, 0, 52, 10, 3), Material.Gold, 1)
            .Fill(Box(1.5f, 1.5f, 49, 7, 1.5f), Sunk));
        // The shade changes downwards only, so the sprite can be stretched along a bar without
        // distortion. White and grey keep the shading under a tint.
        atlas.Add("fill", new Picture(4, 8).Fill(Box(0, 0, 4, 8), Ink.Down(White, White, Hex(0xB4B4B4))));
        atlas.Add("attack", Edged(12, 12, Glyphs.Named("sword").Fit(6, 6, 9.5f), 1.1f));
        atlas.Add("warning", Edged(22, 22, Line("M11 4 V12.5", 4.4f) + Circle(11, 18, 2.4f), 1.4f));
    }

    private static void AddPlates(Atlas atlas)
    {
        (string Name, SKColor Color)[] fills =
        [
            ("battle_blood1", Own), ("battle_blood2", Other), ("battle_blood5", Own.Mix(Good, 0.4f)),
            ("hpbar_bar", Own), ("hpbar_bar2", Other), ("fight_tb_b", Own), ("fight_tb_r", Other),
        ];
        // The base colour stands twice among the four stops, which keeps a flat band between the
        // light top and the dark foot. Nothing changes across the 8 units, so the strip can be
        // widened freely.
        foreach (var (name, color) in fills)
            atlas.Add(name, new Picture(8, 28)
                .Fill(Box(0, 0, 8, 28), Ink.Down(color.Lighter(0.45f), color, color, color.Darker(0.4f))));

        // The numbers run the other way here: bg2 is the own side and bg1 the other, whereas
        // battle_blood1 is the own side and battle_blood2 the other.
        atlas.Add("battle_SpellCard_bg2", Pennant(Own));
        atlas.Add("battle_SpellCard_bg1", Pennant(Other));
        atlas.Add("player_plate", PlayerPlate());
        atlas.Add("clock_plate", new Picture(220, 84)
            .Shadow(ClockOutline(), 3).Plaque(ClockOutline(), Material.Brass, Material.DarkWood, 3.5f)
            .Rivet(30, 32, 4).Rivet(190, 32, 4));
        var crystal = Svg("M18 2 L31 17 L28 38 L18 50 L8 38 L5 17 Z");
        atlas.Add("crystal", new Picture(36, 52).Solid(crystal, Material.Gem(Hex(0xE6E6E6)), 11, Profile.Chisel, 1.4f));
        atlas.Add("neutral_dial", new Picture(96, 96).Fill(Ring(48, 48, 41, 10), White));
    }

    /// <summary>The marks with which a unit's intention is drawn on the field.</summary>
    private static void AddIntentions(Atlas atlas)
    {
        (string Name, SKColor Color, string? Glyph)[] rings =
        [
            ("jn_-target_green", Good, null), ("jn_-target_red", Other, null), ("jn_-target_blue", Own, null),
            ("jn_-jsbc", Own, "shield"), ("jn_-sjyb", Warning, "eye"),
        ];
        // A null glyph leaves the bare ring with its pointers; the named ones get a sign in the
        // middle.
        foreach (var (name, color, glyph) in rings)
        {
            // The ring covers y 4 to 8 at the top and the pointer y 1 to 12, so they overlap and
            // join. Ring, pointers and glyph are united into one shape and filled once, so no
            // seams show.
            var ring = Ring(32, 32, 26, 4) + Svg("M27 1 H37 L32 12 Z").Wheel(4, 32, 32);
            atlas.Add(name, new Picture(64, 64).Fill(glyph == null ? ring : ring + Glyphs.Named(glyph).Fit(32, 32, 28), color));
        }

        (string Name, string Glyph)[] flags =
        [
            ("jn_icon_01", "heart"), ("jn_icon_02", "boot"), ("jn_icon_03", "back"), ("jn_icon_04", "sword"), ("jn_icon_05", "bow"),
            ("date_logo_ca", "swords"), ("date_logo_cb", "shield"),
        ];
        // A glyph of 26 in a cell of 32 leaves 3 on each side, enough for the edge of 1.5.
        foreach (var (name, glyph) in flags)
            atlas.Add(name, Edged(32, 32, Glyphs.Named(glyph).Fit(16, 16, 26), 1.5f));
        atlas.Add("arrow_head", new Picture(24, 24).Fill(Svg("M12 1 L23 22 L12 16 L1 22 Z"), White));
    }

    private static void AddRings(Atlas atlas)
    {
        // The same construction as the target marks with the pointers turned outwards: the tip is
        // at y 1, and the base at y 8 sinks into the ring, whose outer edge is at 6.8.
        var hero = Ring(32, 32, 24, 2.4f) + Svg("M28 8 L32 1 L36 8 Z").Wheel(4, 32, 32);
        atlas.Add("hero", new Picture(64, 64).Glow(hero, White.Fade(0.7f), 1.5f).Fill(hero, White));
        // The star's valleys lie at 25 and the hole reaches 22.5, so the band is 2.5 wide at its
        // thinnest and stays closed.
        atlas.Add("boss", new Picture(64, 64).Fill(Star(32, 32, 31, 25, 12) - Circle(32, 32, 22.5f), White));
        // The bar runs right through the centre, so its four turns cover each other in pairs and
        // cut four gaps a quarter turn apart.
        atlas.Add("select", new Picture(64, 64).Fill(Ring(32, 32, 27, 4) - Box(28, 0, 8, 64).Wheel(4, 32, 32), White));
        // The disc ends 5 short of the picture's edge, which leaves room for its blur of 2.
        atlas.Add("shadow", new Picture(32, 32).Fill(Circle(16, 16, 11), Black.Fade(0.5f), 2));
    }

    /// <summary>A white sign with a dark edge, readable on any ground and in any tint.</summary>
    private static Picture Edged(float width, float height, Shape sign, float edge) =>
        new Picture(width, height).Stroke(sign, Outline, edge * 2).Fill(sign, White);

    /// <summary>
    /// The outline begins at y -8, above the picture, so its upper rim is cut off and the plate
    /// seems to hang from the screen's edge.
    /// </summary>
    private static Shape ClockOutline() => Svg("M2 -8 H218 V40 L186 76 H34 L2 40 Z");

    /// <summary>
    /// A plate with its point to the right. The sunken well ends at x 470; at the well's foot, y
    /// 82, the slanting edge is still at about 493, so the two do not meet.
    /// </summary>
    private static Picture PlayerPlate()
    {
        var outline = Svg("M4 4 H486 L516 48 L486 92 H4 Z");
        return new Picture(522, 100).Shadow(outline, 3).Plaque(outline, Material.Brass, Material.DarkWood, 3)
            .Well(Box(66, 50, 404, 32, 5), Sunk);
    }

    /// <summary>
    /// A pennant with a notch of 18 in its right end. The side's colour is darkened so that what
    /// lies on it stands out.
    /// </summary>
    private static Picture Pennant(SKColor color)
    {
        var outline = Svg("M2 3 H296 L278 32 L296 61 H2 Z");
        return new Picture(300, 68).Shadow(outline, 2).Plaque(outline, Material.Brass, Material.Paint(color.Darker(0.42f)), 2.5f);
    }
}
