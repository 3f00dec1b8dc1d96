/*
 * Makes a tournament's table background, a rendered scene of its lists, and three round marks.
 * Make writes the two JPEGs straight to the texture folder and packs the marks into an atlas under
 * Sprite. The scene is built by Lists as a Stage, which Make then exposes through a lens and a
 * light adapted from WarTable. Seal draws the two marks that carry a glyph.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Painting;
using Arvenhold.Art.Pictures;
using Arvenhold.Art.Regalia;
using Arvenhold.Art.Rendering;
using Arvenhold.Art.Scenery;
using Arvenhold.Art.Shop;
using static Arvenhold.Art.Painting.Shape;
using Material = Arvenhold.Art.Painting.Material;

namespace Arvenhold.Art.Tournament;

public sealed class TournamentSeasonWorkshop : Workshop
{
    /// <summary>
    /// Ends in a slash because file names are appended to it directly.
    /// </summary>
    private const string Folder = "BuildOut/Textures/KnockoutGame/";

    public override string Name => "tournament-season";

    public override string Summary => "the tournament's table, the picture of its lists, and the marks on its road";

    public override void Make(AssetFolder assets)
    {
        assets.Write(Folder + "Table.jpg", () => DeckWorkshop.Lit(
            DeckWorkshop.Cloth(SageBookWorkshop.Planks(), Box(360, 120, 1540, 940, 14), 0x1E2E4C), 190, 860).ToJpeg(84));

        // The left third stays dark and empty, for the season's number and the clock.
        var night = WarTable.Light with { Pool = 10, Haze = 30, Halo = (Paint)0xC07840 * .3, HaloAt = (.15, .12, .4) };
        // The lens aims at x -3.6 while the cup stands at x 0, which moves the cup off centre and
        // leaves room on the left.
        assets.Write(Folder + "Lists.jpg", () =>
            Exposure.Take(Lists(), Lens.Toward((-3.6, 2.7, 0), 0, 9, 24, 7.6) with { Blur = .012f }, night, 1846, 690).ToJpeg(170));

        var marks = new Atlas(assets, "BuildOut/Sprite/KnockoutGame", compact: true);
        // All three marks share a 72 by 72 canvas and the centre (36, 35); only the radius grows,
        // from 24 to 28 to 33.
        marks.Add("comingIcon", new Picture(72, 72).Plaque(Circle(36, 35, 24), Material.Iron, Material.Paint(Palette.Sunk), 4));
        marks.Add("notnowIcon", Seal(28, Material.Enamel(Palette.Good.Darker(0.35f)), "check"));
        marks.Add("currentIcon", Seal(33, Material.Enamel(Palette.Bad.Darker(0.1f)), "swords"));
    }

    /// <summary>
    /// The glyph scales with the disc: radius 28 gives it a size of 32.2.
    /// </summary>
    private static Picture Seal(float radius, Material field, string glyph) => new Picture(72, 72)
        .Plaque(Circle(36, 35, radius), Material.Gold, field, 4)
        .Solid(Glyphs.Named(glyph).Fit(36, 35, radius * 1.15f), Material.Ivory, 1.6f);

    /// <summary>The cup between two riders, before the tents of the peoples.</summary>
    private static Stage Lists()
    {
        var stage = new Stage();
        stage.Ground(0x3E6A3C, 0x345C38, 40, 2.4, 5);
        stage.At(0, 0, 1).Box((Paint)0xB0925C, (0, .02, 0), (13, .06, 4));
        // The profile steps inwards from radius 1.7 to .85 and ends at height 1.7, which is where
        // the cup is set down. Change both together.
        stage.Lathe(Paints.Ivory * .8, 8, (1.7, 0), (1.7, .35), (1.25, .35), (1.25, .8), (.85, .8), (.85, 1.7))
            .At(0, 1.7, 0).Size(1.15).Cup();
        stage.At(.9, 0, 2).Size(.8).Heap(isGold: true, .9, 3).At(-2.2, 0, .2).Heap(isGold: true, .7, 5);
        // x is -1 or 1 and multiplies each sideways place and the turn, so the two sides mirror
        // each other and differ only in cloth.
        foreach (var (x, cloth) in new[] { (-1, WarTable.Own), (1, WarTable.Other) })
        {
            stage.At(x * 3.5, 0, 1.4).Turn(0, -x * 56, 0).Size(1.45).Place("lancer", side: cloth);
            stage.At(x * 2.3, 0, -2.6).Size(1.5).Standard(cloth);
            stage.At(x * 5.6, 0, -1.2).Size(1.3).Brazier(Paints.Flame);
        }

        Paint[] cloths = [0x8A6BD1, 0x3D78C2, 0xE3B64A, 0xD2452F, 0x8FD0A6];
        // Subtracting 2 centres five tents before the shift of .6, giving x from -7.6 to 8.8;
        // another number of cloths needs another middle. Odd ones stand 1.2 further back.
        foreach (var (index, cloth) in cloths.Index())
            stage.At((index - 2) * 4.1 + .6, 0, -7 - index % 2 * 1.2).Size(1.45).Tent(cloth);
        // The row runs from x -24.3 to 13.5, further left than right, as the lens looks left of
        // centre. Abs and the square keep the remainders from going negative, so depth varies over
        // three steps and size is 1.7 or 1.95.
        for (int i = -9; i <= 5; i++)
            stage.At(i * 2.7, 0, -14 - Math.Abs(i) % 3 * 1.6).Size(1.7 + i * i % 3 * .25).Pine(0x24504A);
        stage.At(0, 4, 0).Motes(Paints.Sunlight, 50, (5, 2.2, 2), .04, 3);
        return stage;
    }
}
