/*
 * Pairs each spell's number with its people, its light and the method that carves its picture, and
 * holds the twelve carvings at the head of that list. Reading All carves nothing: a caller picks
 * an Emblem and invokes its Carve with a carver, which the method then fills with shapes around
 * the origin. The carvings keep no state and don't call each other, so they can run in any order.
 * A new picture needs both a method and an entry in All, since the methods are private.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Scenery;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Pictures;

/// <summary>
/// Carve holds a method and not a finished shape, so the carving is done afresh on whatever carver
/// is passed to it.
/// </summary>
public sealed record Emblem(int Id, People People, Paint Light, Action<Carver> Carve);

/// <summary>What the spell cards show: one bold thing each, about 2 high, around the origin.</summary>
public static partial class Emblems
{
    /// <summary>
    /// The hundreds of an Id go with the people, from 1 for Humans to 6 for Neutral, and no Id
    /// occurs twice. The entries aren't sorted by Id, so look one up by its value and not by its
    /// position.
    /// </summary>
    public static IReadOnlyList<Emblem> All { get; } =
    [
        new(110, People.Humans, Frost, ArrowStorm), new(111, People.Humans, Frost, RallyHorn),
        new(210, People.Golden, Flame, Sunlance), new(211, People.Golden, Flame, Aegis),
        new(310, People.Ghosts, Spirit, GraspingGraves), new(311, People.Ghosts, Spirit, LastCandle),
        new(410, People.Demons, Lava * .7, FallingStar), new(411, People.Demons, Lava, BloodPact),
        new(510, People.Cranes, Charm, PaperGale), new(511, People.Cranes, Charm, Seal),
        new(610, People.Neutral, Paint.Glow(0xB4F060), Draught), new(611, People.Neutral, Paint.Glow(0x90D8E0), Thunderclap),
        new(119, People.Humans, Frost, Decree), new(120, People.Humans, Frost, WhiteFlag),
        new(127, People.Humans, Frost, SealedLetter), new(128, People.Humans, Frost, Boots),
        new(219, People.Golden, Flame, Rooster), new(220, People.Golden, Flame, Scales),
        new(227, People.Golden, Flame, CrownTax), new(228, People.Golden, Flame, Polish),
        new(319, People.Ghosts, Spirit, Dance), new(320, People.Ghosts, Spirit, Coffin),
        new(327, People.Ghosts, Spirit, Sandwich), new(328, People.Ghosts, Spirit, Urn),
        new(419, People.Demons, Lava * .7, CinderRain), new(420, People.Demons, Lava, Purse),
        new(427, People.Demons, Lava, Letter), new(428, People.Demons, Lava * .7, WipedSlate),
        new(519, People.Cranes, Charm, Teacup), new(520, People.Cranes, Charm, FoldedKing),
        new(528, People.Cranes, Charm, ShellGame), new(529, People.Cranes, Charm, Newspaper),
        new(619, People.Neutral, Paint.Glow(0x9CB8F0), Poppy), new(620, People.Neutral, Paint.Glow(0xB4F060), Acorn),
    ];

    private static void ArrowStorm(Carver at)
    {
        // These places are measured after the turn of 208 degrees below, which is why most y
        // values are negative: -1.05 ends up about .93 above the middle.
        Xyz[] nocks = [(0, -1.05, .6), (-.55, -1.2, 0), (.58, -.85, 0), (-1.05, -.7, -1), (1.1, -1.3, -1.2), (.3, -1.9, -1.8),
            (-.4, .1, -2), (.9, .2, -2.2)];
        foreach (var (x, y, z) in nocks)
        {
            // Turn stands before At so that all arrows fly in parallel and their places turn with
            // them. Only the first one, at z .6, passes the test and gets the larger size as the
            // nearest arrow.
            var arrow = at.Turn(0, 0, 208).At(x, y, z).Size(z > .3 ? 2.35 : 1.9).Arrow(Frost * .8);
            arrow.Paired.Sheet(Paper, (0, .2, .01), (.085, .1, .03), (.085, -.05, .03), (0, .02, .01));
            arrow.At(0, 0, -.04).Blade(Frost * .7, (0, -.9, 0), (0, -.05, .016), (0, .05, 0));
        }
    }

    private static void RallyHorn(Carver at)
    {
        var horn = at.At(-.08, .1, 0).Turn(0, -32, 12);
        // Each tube point is a place and then a radius, which grows here from .05 to .33. The gold
        // bands are short tubes a little thicker than the horn at the same spot, and the bell
        // starts at (.4, -.03), close to where the tube ends; bend the horn and these have to
        // follow.
        horn.Tube(Ivory, 9, (-.85, .42, 0, .05), (-.78, 0, 0, .11), (-.45, -.3, 0, .18), (0, -.3, 0, .25), (.42, -.02, 0, .33))
            .Tube(Gold, 9, (-.87, .56, 0, .09), (-.84, .34, 0, .075)).Tube(Gold, 9, (-.5, -.29, 0, .2), (-.38, -.32, 0, .22))
            .At(.4, -.03, 0).Turn(0, 0, -55).Lathe(Gold, 9, (.35, -.06), (.38, .15), (.56, .36), (.5, .37), (.3, .16))
            .Lathe(Soot, 9, (.34, .2), (.34, .21));
        horn.At(-.15, -.5, .05).Plate(Crimson, .03, .06, (-.36, 0), (-.36, -.6), (0, -.85), (.36, -.6), (.36, 0))
            .At(0, -.36, .07).Size(.22).Sun(Gold, Gold, 8);
        horn.At(.55, .1, 0).Turn(0, 0, -48).Fan(4, 24).Blade(Sunlight, (0, .6, 0), (0, .85, .05), (0, 1.1, 0));
    }

    private static void Sunlance(Carver at)
    {
        at.At(.3, .62, -.8).Size(.95).Sun(Flame * .7, Gold, 14);
        // The lance is drawn upright with its tip at y 1.3, and the turn of 158 points it down,
        // which puts the tip about 1.26 below the middle.
        var lance = at.At(0, -.05, .3).Turn(0, 20, 158).Rod(Ivory, (0, -1.15, 0), (0, .2, 0), .06, 6)
            .Ball(Gold, (0, -1.15, 0), .11)
            .Blade(Gold, (0, .1, .06), (0, .38, .27), (0, 1.3, 0)).Ball(Frost, (0, .08, .06), .11);
        lance.At(0, 0, .06).Blade(Sunlight, (0, .2, .02), (0, .42, .11), (0, 1.1, 0));
        lance.Paired.At(.05, .05, 0).Turn(0, 0, -120).Fan(3, 22).Blade(Ivory, (0, 0, .04), (0, .32, .09), (0, .58, 0));
    }

    private static void Aegis(Carver at)
    {
        at.Paired.At(.2, -.05, -.3).Turn(0, 0, 20).Size(.95).FeatherWing(Paper, Gold);
        var shield = at.Turn(0, -16, 0);
        shield.Facing.Lathe(People.Golden.Cloth, 14, (.76, 0), (.5, .13), (0, .18)).Ring(Gold, .76, .09, 14);
        // The divisor is 14.0 because whole numbers would give 25 degrees, and 14 beads would then
        // cover just 350. In the frame scaled by .62 a bead at 1.2 comes to .744, which puts it on
        // the gold rim of radius .76.
        shield.At(0, 0, .19).Size(.62).Sun(Flame * .7, Gold).Fan(14, 360 / 14.0).Ball(Ivory, (0, 1.2, -.18), .06, 4);
    }

    private static void GraspingGraves(Carver at)
    {
        at.Rock(Shroud, (0, -1.45, 0), (1.5, .5, .9), 3, 10).At(-.95, -1.1, -.7).Grave();
        // The negative x scale mirrors the second grave, so the two don't look alike.
        at.At(1, -1.15, -.9).Size(-1.1, 1.1, 1).Grave();
        at.At(0, -1, 0).Ring(Spirit, .36, .06, 7);
        var hand = at.Turn(0, 14, -6).Size(1.1);
        hand.Paired.Tube(Bone, 5, (.1, -1.1, 0, .09), (.07, -.65, 0, .06), (.1, -.3, 0, .1));
        hand.Rock(Bone, (0, -.2, 0), (.24, .15, .13), 2);
        // Each finger is the same three-part tube, turned about the palm and scaled; the entry at
        // 68 degrees is the short thumb. The last tube point has radius 0 and comes forward to z
        // .42, so the fingers end in points that curl towards the viewer.
        foreach (var (turn, size) in new[] { (-30, .85), (-10, 1), (9, 1.05), (28, .95), (68, .68) })
        {
            hand.At(0, -.2, 0).Turn(0, 0, turn).Size(size)
                .Tube(Bone, 5, (0, 0, 0, .07), (0, .48, -.06, .055), (0, .85, .08, .055), (0, 1.04, .42, 0))
                .Ball(Bone, (0, .48, -.05), .085).Ball(Bone, (0, .85, .08), .072);
        }
    }

    private static void LastCandle(Carver at)
    {
        // The scale of 1.9 stays in skull, so candle and flame are measured in it: .62 up means
        // about 1.18 in the picture.
        var skull = at.At(0, -.98, 0).Turn(4, 16, 0).Size(1.9).Skull(Spirit);
        skull.At(0, .62, 0).Lathe(Paper, 7, (.2, .02), (.11, .08), (.1, .3)).Around(4)
            .Tube(Paper, 4, (0, .06, .14, .04), (0, .02, .24, .035), (0, -.1, .31, .02));
        skull.At(0, .92, 0).Size(.36).Fire(Flame, Sunlight);
    }

    private static void FallingStar(Carver at)
    {
        var star = at.At(-.25, -.42, 0).Turn(0, 0, -32).Molten(.62);
        // The outer fire lies behind the star, and the inner one is set .35 forward from it so
        // that the paler flame shows in front. Its scale builds on the outer one: 3.3 * .8 = 2.64
        // across.
        star.At(0, -.85, -.9).Size(3.3, 3.3, 1).Fire(Lava, Lava).At(0, .05, .35).Size(.8, .85, .5).Fire(Flame, Flame);
        star.At(.85, .1, 0).Molten(.14).At(0, 0, -.4).Size(3, 6, 1).Fire(Lava, Flame);
        star.At(-.85, .6, 0).Molten(.18).At(0, 0, -.4).Size(3, 6, 1).Fire(Lava, Flame);
    }

    private static void BloodPact(Carver at)
    {
        var cup = at.At(0, -.15, 0).Turn(10, 0, -6);
        // The cup's bowl ends at radius .6 and height .3. The ring sits exactly there, and the
        // blood at .55 stays inside it.
        cup.Lathe(Gold, 10, (.48, -.95), (.42, -.86), (.1, -.7), (.17, -.52), (.09, -.4))
            .Lathe(BlackIron, 10, (.12, -.42), (.5, -.15), (.6, .3))
            .At(0, .3, 0).Ring(Gold, .6, .06, 10).Lathe(Paint.Glow(0xE0182C), 10, (.55, 0), (.55, .02)).Size(1.1)
            .Fire(Paint.Glow(0xFF3028), Flame);
        cup.Glare(Flame, (.16, .03, .54), .11)
            .Paired.Tube(Bone, 5, (.45, -.1, 0, .12), (.82, .05, 0, .11), (.95, .45, 0, .07), (.8, .85, 0, 0));
    }

    private static void PaperGale(Carver at)
    {
        // Six bands climb from y -1.05 to .75 and widen from .16 to .91. Each turns 125 degrees
        // further, so the 60 degrees left open by a drape of 300 keep changing sides.
        for (int i = 0; i < 6; i++)
        {
            var gust = at.At(Math.Sin(i * 1.1) * .13, -1.05 + i * .36, 0).Turn(14, i * 125, 6)
                .Size(.16 + i * .15, 1, .16 + i * .15);
            gust.Drape(i % 2 == 0 ? Paper * 1.3 : Blossom * 1.3, 300, 0, (.9, -.08), (1, .08)).At(0, -.16, 0)
                .Ring(Charm, .8, .014, 14);
        }
        foreach (var (x, y, turn) in new[] { (-.8, -.55, 50), (.8, -.4, -60), (.1, 1.02, 40) })
            at.At(x, y, .5).Turn(15, turn, 0).Size(.36).At(0, -1.5, 0).Place("crane");
    }

    private static void Seal(Carver at)
    {
        at.At(0, 0, -.4).Facing.Ring(Charm, 1.02, .022, 20).Ring(Charm, .82, .012, 20);
        at.At(0, 0, -.4).Fan(12, 30).Spot(Charm, (0, .92, 0), .035, .065, 4);
        // The layers must keep their order in depth: the ivory reaches .03, and the last At lifts
        // everything drawn on slip to .035, so the ink isn't hidden.
        var slip = at.Turn(0, -18, -8).Box(Crimson, (0, 0, 0), (.86, 1.9, .03)).Box(Ivory, (0, 0, .02), (.72, 1.76, .02))
            .At(0, 0, .035);
        slip.Facing.Ring(Ink, .25, .03, 12);
        // The second Row sits inside the first, so both upright strokes get three crossbars, six
        // in all.
        slip.Spot(Charm, (0, 0, 0), .11, .17, 4).Row(2, (0, 1.14, 0)).Box(Ink, (0, 0, 0), (.05, .44, .01)).Row(3, (0, .13, 0))
            .Blade(Ink, (-.24, -.02, .01), (-.1, .01, .035), (.24, .02, 0));
        at.Paired.At(.45, .7, -.1).Blade(Violet, (0, 0, .05), (.3, -.3, .09), (.22, -.8, .08), (.5, -1.3, .09), (.4, -1.8, 0));
    }

    private static void Draught(Carver at)
    {
        var flask = at.At(0, -.25, 0).Turn(0, 0, -12);
        // The glowing liquid ends at (.7, .15), where the glass begins, so the two read as one
        // flask. Move that point in both profiles.
        flask.Lathe(Paint.Glow(0x4CB838) * .55, 10, (.3, -.7), (.62, -.45), (.74, -.05), (.7, .15))
            .Lathe(Paint.Metal(0xB8E4DC), 10, (.7, .15), (.5, .48), (.2, .66), (.19, .98), (.28, 1.02), (.28, 1.1))
            .Lathe(PaleWood, 7, (.17, 1.1), (.21, 1.36))
            .At(0, .8, 0).Ring(Leather, .21, .055, 8).Blade(Leaf * 1.4, (.2, 0, .02), (.5, .18, .15), (.88, .16, 0));
        flask.At(0, -.16, .72).Paired.Plate(Paper, .03, .03, (0, .1), (.11, .2), (.23, .13), (.22, -.02), (0, -.25));
    }

    private static void Thunderclap(Carver at)
    {
        at.At(0, .68, 0).Size(.66, .8, .7).Cloud(Slate * 1.4, 3);
        var bolt = at.At(0, -.05, .35);
        // The zigzag is put together from three plates that overlap. The corners (-.42, -.28) and
        // (.44, .1) each occur in two of them, so moving one in a single plate opens the bolt.
        bolt.Plate(Sunlight, .06, .04, (-.08, .55), (.36, .55), (.08, -.05), (-.42, -.28));
        bolt.Plate(Sunlight, .06, .04, (-.42, -.28), (-.1, .04), (.44, .1), (.05, -.25));
        bolt.Plate(Sunlight, .06, .04, (.05, -.1), (.44, .1), (-.25, -1.25));
        at.Paired.At(.68, .4, -.2).Blade(Frost, (0, 0, .03), (.12, -.3, .04), (0, -.42, .03), (.16, -.85, 0));
    }
}
