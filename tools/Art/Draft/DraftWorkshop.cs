/*
 * Draws the draft's textures into one atlas: Make adds two fills, the pedestal and the flame by
 * name, and each picture is a chain of shapes in which later ones cover earlier ones.
 */
using Arvenhold.Art.Painting;
using SkiaSharp;
using static Arvenhold.Art.Painting.Palette;
using static Arvenhold.Art.Painting.Shape;

namespace Arvenhold.Art.Draft;

public sealed class DraftWorkshop : Workshop
{
    public override string Name => "draft";

    public override string Summary => "the fills of the draft's crystals, their pedestal, and the flame of a life";

    public override void Make(AssetFolder assets)
    {
        var own = new Atlas(assets, "BuildOut/Textures/ConstructionMatch");
        own.Add("Fill", Fill(Hex(0x55688F), Hex(0x2FA8FF)));
        own.Add("FillPro", Fill(Hex(0x7A5468), Hex(0xFF4A2E)));
        own.Add("Pedestal", Pedestal());
        // The glow comes first so that the flame lies on top of it.
        own.Add("Flame", new Picture(96, 96).Glow(Circle(48, 52, 24), Warning.Fade(0.6f), 9)
            .Solid(Glyphs.Named("flame").Fit(48, 47, 72), Material.Gem(Warning), 5));
    }

    /// <summary>Empty above the middle and full below it, with a bright surface between.</summary>
    private static Picture Fill(SKColor empty, SKColor full) => new Picture(8, 1024, 1)
        .Fill(Box(0, 0, 8, 512), empty).Fill(Box(0, 512, 8, 512), Ink.Down(full.Lighter(0.55f), full, full.Darker(0.15f)))
        .Fill(Box(0, 512, 8, 4), White);

    private static Picture Pedestal()
    {
        var stone = Material.Paint(Hex(0x44506B));
        // Only the left claw is drawn. Mirrored at x = 260, the middle of the 520 wide picture,
        // its foot at 150 to 190 returns at 330 to 370.
        var claws = Svg("M150 74 Q112 50 122 4 Q146 44 190 56Z").Mirrored(260);
        // The order is the depth: shadow, base, bowl, claws, and then the dish, whose oval (x from
        // 94 to 426) covers the claws' feet and the bowl's rim (96 to 424).
        return new Picture(520, 200, 1.5f).Shadow(Oval(260, 160, 240, 26), 4)
            .Solid(Svg("M24 128 V152 A236 38 0 0 0 496 152 V128Z"), stone, 5).Solid(Oval(260, 128, 236, 38), stone, 4)
            .Solid(Svg("M96 72 L112 120 A148 26 0 0 0 408 120 L424 72Z"), Material.Brass, 8)
            .Solid(claws, Material.Brass, 8, Profile.Chisel)
            .Plaque(Oval(260, 72, 166, 28), Material.Brass, Material.Enamel(Night), 5)
            .Gem(Regular(260, 122, 15, 4), Hex(0x2FA8FF));
    }
}
