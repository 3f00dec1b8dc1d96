/*
 * Carves a small scene for each location and wraps it as a Piece for the workshop to render. Of
 * looks up the carving by the site's name and chooses the frame; the carving itself runs later,
 * when the piece is rendered. Each method starts with a plinth and then works from the carver it
 * was given, so a move or turn counts only for the rest of its own chain. House and the carvers
 * borrowed from Pieces do the repeated work.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Scenery;
using static Arvenhold.Art.Map.Pieces;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Map;

/// <summary>Each location as a carving on a plinth, by the name of its picture. The front stays low: the tags stand there.</summary>
public static class Towns
{
    private static readonly Paint Turf = 0x6A9E48, Water = Paint.Metal(0x58B0E0), Earth = 0xA07A4E,
        Gloom = 0x44605A, Cinders = 0x44363A;

    /// <summary>
    /// The keys must match the site names from the locations data. Inside this class the name hides
    /// Pieces.ByName, which the static import would otherwise bring in.
    /// </summary>
    private static readonly Dictionary<string, Action<Carver>> ByName = new()
    {
        ["millford"] = Millford, ["diggings"] = Diggings, ["arvenhold"] = Capital, ["camp"] = Camp, ["temple"] = Temple,
        ["ferry"] = Ferry, ["garden"] = Garden, ["bellgrave"] = Bellgrave, ["barrow"] = Barrow, ["field"] = Field,
        ["pass"] = Pass, ["gate"] = Gate, ["court"] = Court, ["postern"] = Postern, ["crag"] = Crag,
    };

    /// <summary>
    /// The taller frame adds its 1.1 at the top only, since the foot stays at 2.7 and the plinth
    /// therefore keeps its place. The crag needs it, as its roof ends 6.5 above the origin. An
    /// unknown name throws here, before any piece is rendered.
    /// </summary>
    public static Piece Of(Site site) => new(
        "BuildOut/Textures/Map/Towns/" + site.Name, 7.2f,
        site.Name is "crag" or "arvenhold" or "bellgrave" or "court" ? 8.8f : 7.7f, 2.7f,
        ByName.GetValueOrDefault(site.Name) ?? throw new WorkshopException($"Nobody has carved a town for \"{site.Name}\"."));

    /// <summary>
    /// The door and window lie on the front, at positive z, so callers turn the whole house to show
    /// them. The gable outline is drawn in a frame turned by 90 degrees, which makes the ridge run
    /// along the longer wall. The carver is returned without that turn.
    /// </summary>
    private static Carver House(Carver at, Paint wall, Paint roof, Paint window)
    {
        at.Box(wall, (0, .5, 0), (1.5, 1, 1.1)).Box(Bark, (-.3, .32, .55), (.32, .64, .04)).Spot(window, (.35, .56, .57), .17, .17, 4)
            .Box(Stone * .8, (.45, 1.6, -.1), (.22, .6, .22)).Turn(0, 90, 0).Plate(roof, 1.75, 0, (-.78, .92), (.78, .92), (0, 1.8));
        return at;
    }

    private static void Millford(Carver at)
    {
        // The stream is centred on x = 1.75, the same as the wheel below, so the two must move
        // together.
        at.Plinth(Turf).Strewn(0x8CBC50, 1).Turn(0, -12, 0).Box(Water, (1.75, 0, 0), (.85, .05, 4.5));
        House(at.At(.1, 0, -1).Turn(0, -12, 0).Size(1.5, 1.9, 1.5), Cream, Straw, Flame);
        // A hub at height 1 and a ring of radius 1 bring the wheel down to the stream at ground
        // level.
        var wheel = at.At(1.75, 1, -.1).Turn(0, 25, 0).Facing.Ring(Wood, 1, .1).Ring(Wood, .55, .06);
        // Ten times round the hub this sets a paddle at distance 1 and a spoke leading out to it.
        wheel.Around(10).Box(PaleWood, (0, 0, 1), (.08, .5, .4)).Rod(Bark, (0, 0, 0), (0, 0, 1), .05);
        House(at.At(-1.9, 0, -.2).Turn(0, 35, 0).Size(.9), Ivory, Straw * .8, Flame);
        House(at.At(-1.1, 0, 1.5).Turn(0, 15, 0).Size(.72), Cream, Ember * .8, Flame);
        at.At(-1.6, 0, -1.9).Size(.75).Tree(Leaf, 2);
    }

    private static void Diggings(Carver at)
    {
        at.Plinth(Earth).Rock(0x8A6A48, (-.5, .6, -1.1), (2.1, 2, 1.5), 3, 8).Rock(Moss, (-.7, 2, -1.3), (1.4, .7, 1), 5, 7)
            .Rock(Slate, (1.9, .2, .2), (.6, .5, .5), 1);
        // The dark box stands behind the lintel and posts, so the entrance reads as a hole in the
        // hill. Paired repeats the rest of the chain on the other side, which gives both posts and
        // both rails from one call each.
        at.At(-.4, 0, .5).Box(Soot, (0, .6, -.2), (1.1, 1.2, .6)).Box(PaleWood, (0, 1.3, .1), (1.6, .22, .26))
            .Paired.Box(PaleWood, (.62, .6, .1), (.2, 1.3, .22)).Box(Iron, (.25, .03, 1.1), (.07, .06, 2.2));
        // The sleepers are .04 high and the rails .06, so the rails stay visible on top.
        at.At(-.4, 0, 1.6).Row(5, (0, 0, .4)).Box(Bark, (0, .02, 0), (.8, .04, .14));
        // The hoop's radius of .33 is just wider than the barrel's .32, or it would vanish inside.
        foreach (var (x, z) in new[] { (1.1, 1.3), (1.7, 1.5), (-1.9, 1.2) })
            at.At(x, 0, z).Lathe(Crimson, 8, (.25, 0), (.32, .32), (.25, .64)).Lathe(BlackIron, 8, (.33, .26), (.33, .38));
        at.At(1.9, 0, -1.4).Size(.85).Pine(Needles);
        // The fire is placed in the cloud's frame, already shrunk to .65, so -.9 lowers it by only
        // .585.
        at.At(.6, 3, -1).Size(.65).Cloud(0xD8D0C8, 2).At(-.2, -.9, .7).Fire(Lava, Flame);
    }

    private static void Capital(Carver at)
    {
        at.Plinth(Turf).Box(Sandstone, (0, 0, 1.8), (1, .04, 2.3)).At(0, 0, .5).Size(.6).Castle(Stone * 1.2, Banner);
        at.Paired.At(1.9, 0, -.5).Turn(0, 70, 0).Size(.6).Wall(Stone * 1.1, 5);
        at.Paired.At(1.7, 0, -1.9).Size(.55).Tower(Stone * 1.2, Banner, 3.8);
        at.Paired.At(1, 0, 2).Size(.45).Standard(Banner);
    }

    private static void Camp(Carver at)
    {
        at.Plinth(Turf).Strewn(0x8CBC50, 4).At(0, 0, .6).Lathe(Earth, 11, (1.6, 0), (1.5, .02));
        at.At(0, 0, -1.3).Size(1.2).Tent(Banner);
        at.At(-1.9, 0, .2).Turn(0, 35, 0).Size(.72).Tent(Crimson);
        at.At(1.95, 0, .3).Turn(0, -35, 0).Size(.72).Tent(Banner);
        at.Paired.At(1.9, 0, -1.5).Standard(Banner);
        at.At(0, 0, 1.1).Size(.7).Campfire();
    }

    private static void Temple(Carver at)
    {
        at.Plinth(0xD8B060).Strewn(Straw, 2).At(0, 0, -.5).Size(.56, .64, .56).Temple();
        at.Paired.At(1.5, 0, 1.8).Size(.6).Brazier(Sunlight);
    }

    private static void Ferry(Carver at)
    {
        // The plinth's colour serves as the water, and a low disc on it is the bank. The house
        // starts at .14, the height of that disc.
        at.Plinth(0x3E8CA8).At(-1.2, 0, -1.1).Lathe(0x74965C, 9, (1.5, 0), (1.35, .14));
        House(at.At(-1.2, .14, -1.3).Turn(0, 18, 0).Size(1.3), Wood, Moss, Flame);
        at.At(-.9, 0, 1).Row(7, (0, 0, .3)).Box(PaleWood, (0, .2, 0), (1, .08, .26));
        at.At(-.9, 0, 1.9).Paired.Rod(Bark, (.5, 0, 0), (.5, .6, 0), .08);
        Ship(at.At(1.2, 0, -.1).Turn(0, -35, 0).Size(.95, 1.1, .95));
        foreach (var (x, z) in new[] { (-2.5, .7), (-2.1, 1.4), (2, 1.8), (.7, -2.5) })
            Reeds(at.At(x, 0, z).Size(.7));
    }

    private static void Garden(Carver at)
    {
        // The pond is a round disc squeezed to .7 in depth, so it reaches 1.1 sideways but only
        // .77 to the front.
        at.Plinth(0x7E74A8).Strewn(Blossom, 5).At(1, 0, 1.4).Size(1, 1, .7).Lathe(Water, 9, (1.1, 0), (1.05, .03));
        at.At(0, 0, -.8).Size(1.45).Place(Landmarks.Pagoda);
        at.At(-2, 0, -.2).Size(.75).Tree(Petals, 1);
        at.At(2.05, 0, -.7).Size(.7).Tree(0xF6C4DA, 4);
        at.At(-1.1, 0, 1.6).Size(.7).Box(Lacquer, (0, 1.5, 0), (1.8, .16, .2)).Box(Ink, (0, 1.8, 0), (2.2, .14, .3))
            .Paired.Rod(Lacquer, (.65, 0, 0), (.6, 1.8, 0), .09);
    }

    private static void Bellgrave(Carver at)
    {
        at.Plinth(Gloom).At(0, 0, -.9).Size(1.4).Place(Landmarks.Belfry);
        House(at.At(-1.9, 0, -.5).Turn(0, 30, 0).Size(.85, 1.3, .85), Pallor * .5, Ink * 2, Spirit);
        House(at.At(1.9, 0, -.4).Turn(0, -30, 0).Size(.85, 1.15, .85), Pallor * .4, Ink * 2, Spirit);
        at.At(0, 0, 1.5).Row(4, (1.1, 0, 0)).Size(.75).Grave();
    }

    private static void Barrow(Carver at)
    {
        at.Plinth(Gloom).Ball(0x5A7C66, (0, 0, -1.1), (2.3, 1.9, 1.6), 10);
        at.At(0, 0, .4).Box(Spirit * .35, (0, .6, -.1), (.9, 1.2, .3)).Box(Stone, (0, 1.36, 0), (1.9, .36, .7))
            .Paired.Box(Stone * .8, (.62, .6, 0), (.4, 1.2, .6));
        // Four rounds, each on both sides, give eight graves. They stand at 29, 48, 67 and 86
        // degrees, which leaves the front open before the doorway. The second turn takes back all
        // but 10 degrees, so the stones face nearly forward and not outward.
        for (int i = 1; i <= 4; i++)
            at.Paired.Turn(0, i * 19 + 10, 0).At(0, 0, 2.55).Turn(0, -i * 19, 0).Size(.8).Grave();
        at.At(.5, 1.6, -1.3).Size(.7).DeadTree(Deadwood);
    }

    private static void Field(Carver at)
    {
        at.Plinth(0x8A9478);
        House(at.At(.3, 0, -1.4).Turn(0, -10, 0).Size(1.7), Bone * .55, Shroud * 1.4, Flame * 1.4);
        // Rows get shorter towards the front. With whole-number division the counts are 13, 12, 9
        // and 6, so the width falls from about 5 to 2.1.
        for (int row = 0; row < 4; row++)
            at.At(0, 0, .3 + row * .6).Row(13 - row * row / 2 - row, (.42, 0, 0)).Fan(3, 12)
                .Blade(Bone, (0, 0, .03), (0, .55, .08), (0, .85, 0));
        at.At(-2, 0, -1).Size(.9).DeadTree(Deadwood);
        // The lean of 8 degrees comes before both shaft and blade, so they tilt as one.
        at.At(2.3, 0, -.3).Turn(0, 0, 8).Rod(Bark, (0, 0, 0), (0, 2.6, 0), .05).At(0, 2.5, 0)
            .Blade(Steel, (0, 0, .14), (-.6, .1, .13), (-1.2, -.25, 0));
    }

    private static void Pass(Carver at)
    {
        // The path runs down the middle, between the two mountains set to the left and right of
        // it.
        at.Plinth(Snow).Box(0xB4C2D4, (0, 0, .2), (.7, .04, 5.4));
        at.At(-1.5, 0, -.9).Size(1.4, 4.6, 1.5).Mountain(0x8496B4, Snow, 2);
        at.At(1.6, 0, -.7).Size(1.3, 3.8, 1.4).Mountain(0x94A4BE, Snow, 5);
        SnowyPine(at.At(-1.9, 0, 1.4).Size(.5));
        at.At(1.5, 0, 1.6).Fan(3, 28).Spike(Frost * .45, (0, 0, 0), (0, 1.2, 0), .2);
        at.At(.65, 0, .9).Size(.5).Standard(Banner);
    }

    private static void Gate(Carver at)
    {
        // The moves add up, so each layer lies before the last: the slab, the glowing panel just
        // on its face, then the door leaves. The leaves start at .04 from the middle, which leaves
        // a slit of .08 where the glow shows. Their outline is also a little smaller than the
        // panel's, so light rims the doors.
        at.Plinth(Cinders).At(0, 0, -.6).Plate(Basalt * 2, .8, 0, (-1.35, 0), (1.35, 0), (1.35, 2.9), (0, 4), (-1.35, 2.9))
            .At(0, 0, .42).Plate(Lava * .6, .04, 0, (-1, 0), (1, 0), (1, 2.6), (0, 3.4), (-1, 2.6))
            .Paired.At(0, 0, .06).Plate(Brass, .1, .08, (.04, 0), (.92, 0), (.92, 2.55), (.04, 3.26)).Ball(Gold, (.25, 1.4, .15), .13);
        at.Paired.Tube(Bone, 5, (1.1, 2.9, -.6, .28), (1.8, 3.4, -.6, .2), (1.7, 4.4, -.6, 0));
        at.At(-2.15, 0, -.6).Size(.8).Wall(Basalt * 2, 3);
        // Half the size as height sets each rock on the ground. The last argument comes from x and
        // gives 18, 25, 19 and 24, a different number for each.
        foreach (var (x, z, size) in new[] { (1.8, -.6, .55), (2.5, 0, .4), (1.9, .7, .3), (2.4, -1, .35) })
            at.Rock(Basalt * 2, (x, size / 2, z), (size, size, size), (int)(x * 10));
        at.At(-1.6, 0, 1.3).Size(.7).Brazier(Lava);
    }

    private static void Court(Carver at)
    {
        at.Plinth(Cinders).Ring(Lava * .5, 2.2, .05, 16).At(0, 0, -.6).Size(.52, .56, .52).Castle(Basalt * 2.4, Ember);
        // The outline climbs the outside, crosses the rim and goes down again to .2, which makes a
        // hollow bowl for the lava.
        at.At(0, 0, 1.1).Lathe(Basalt * 2, 8, (.8, 0), (.7, .35), (.5, .35), (.5, .2)).Rock(Lava * .25, (0, .3, 0), (.35, .2, .35), 1);
        Spire(at.Paired.At(2.2, 0, .9).Size(.45), true);
    }

    private static void Postern(Carver at)
    {
        // The snow caps are a row of their own, laid over the wall. Their count repeats the wall's
        // 7, so change both together.
        at.Plinth(Snow).At(0, 0, -.5).Size(1, 1.15, 1).Wall(Stone, 7).Row(7, (.7, 0, 0)).Box(Snow, (0, 2.36, .2), (.44, .08, .34));
        at.At(-1.6, 0, -.7).Size(.85).Tower(Stone, Snow, 3.2);
        at.At(.6, 0, -.12).Plate(Wood, .08, 0, (-.42, 0), (.42, 0), (.42, 1), (0, 1.35), (-.42, 1))
            .Box(Slate, (0, .06, .35), (1.1, .12, .6))
            .Ball(Flame, (.75, 1.3, .2), .14);
        SnowyPine(at.At(2.2, 0, .8).Size(.55));
        SnowyPine(at.At(1.2, 0, -2).Size(.95));
    }

    private static void Crag(Carver at)
    {
        at.Plinth(Snow).Tube(Rock, 7, (0, 0, -.5, 2.2), (.15, 1.3, -.5, 1.45), (-.05, 2.6, -.5, 1.1))
            .Rock(Rock * .8, (-1.8, .3, .2), (.8, .9, .7), 2);
        // The stair winds round the rock from 62 to -48.5 degrees. It climbs from .1 to about 2.5,
        // just under the top at 2.6, and closes in from 2.15 to 1.11 as the rock narrows. A change
        // to the rock's rings means fitting these numbers again.
        for (int step = 0; step < 14; step++)
            at.At(0, 0, -.5).Turn(0, 62 - step * 8.5, 0).Box(Ivory, (0, .1 + step * .185, 2.15 - step * .08), (.36, .14, .55));
        // This frame starts at the middle of the rock's uppermost ring, so the tower moves with
        // neither the rock nor the stair unless its numbers are changed too.
        var top = at.At(-.05, 2.6, -.5).Lathe(Snow, 7, (1.14, -.08), (1, .08)).Lathe(Stone * 1.2, 8, (.7, 0), (.58, 1.2), (.9, 1.45))
            .Lathe(Frost * .3, 8, (.66, 1.45), (.76, 2.6)).Lathe(Gold, 8, (.98, 2.6), (.3, 3.2), (0, 3.9));
        // Each bar is set about 22.5 degrees off its direction, half of the 45 between neighbours.
        // It lies .70 from the axis below and .80 above, just outside the glass at .66 and .76,
        // and so follows its slant.
        top.Around(8).Rod(Gold, (.27, 1.45, .65), (.3, 2.6, .74), .05);
        SnowyPine(at.At(2.3, 0, .6).Size(.5));
    }
}
