/*
 * Carves the spell pictures that are told through objects, animals and small scenes, each in a
 * private method that All lists as an Emblem's Carve delegate. A method gets a carver at the
 * picture's middle and chains calls on it: At, Turn and Size give a moved, turned or scaled frame,
 * and the shapes after them are measured in it. A local such as sheet or cup keeps a frame so that
 * later details tilt with their object, while at still means the picture's own middle. Row, Fan,
 * Around and Paired repeat what follows them, so nested repeats multiply.
 */
using Arvenhold.Art.Figures;
using Arvenhold.Art.Modelling;
using Arvenhold.Art.Scenery;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Pictures;

// The spells that are shown by the thing that casts them.
public static partial class Emblems
{
    private static void Decree(Carver at)
    {
        var sheet = at.Turn(0, -14, -7).Box(Ivory, (0, 0, 0), (1.3, 1.7, .03));
        // The two rollers lie 1.76 apart on a sheet 1.7 high, so at .88 above and below its middle
        // they sit just past its edges at .85. Paired stands inside the Row, so the one knob at x
        // .88 comes out four times.
        sheet.Row(2, (0, 1.76, 0)).Rod(Ivory * .85, (-.68, 0, .08), (.68, 0, .08), .14, 8)
            .Rod(Wood, (-.85, 0, .08), (.85, 0, .08), .05)
            .Paired.Ball(Gold, (.88, 0, .08), .09);
        sheet.At(0, .06, 0).Size(.62, .62, .12).Crown(Gold, Frost);
        sheet.At(0, .02, .02).Row(4, (0, .15, 0)).Box(Ink, (0, 0, 0), (.92, .035, .01));
        var seal = sheet.At(.28, -.55, .2);
        // Blades are drawn upwards, so the half turn makes the ribbon tails hang. Two of them 30
        // degrees apart lean 15 to either side, and the wax set .05 further forward covers their
        // upper ends.
        seal.Turn(0, 0, 180).Fan(2, 30).Blade(Banner, (0, 0, .1), (0, .6, .12), (0, .72, 0));
        // Facing points the lathe's axis at the viewer, which turns the second number of each
        // profile pair from height into depth: the wax narrows from radius .27 to .24 while it
        // stands out by .06.
        seal.At(0, 0, .05).Facing.Lathe(Crimson, 10, (.27, 0), (.24, .06)).Ring(Gold, .15, .075, 8);
    }

    private static void WhiteFlag(Carver at)
    {
        var pole = at.At(-.72, -.1, 0).Turn(0, 0, -10).Rod(Wood, (0, -1.25, 0), (0, 1.1, 0), .05, 6).Ball(Gold, (0, 1.16, 0), .1);
        pole.At(0, 1, 0).Size(1.6, 1.9, 2).Pennant(Paper * 1.2);
        var sprig = at.At(-.7, -.85, .3).Turn(0, 0, -72).Rod(Bark, (0, 0, 0), (0, 1.3, 0), .025);
        // Row comes before Fan, so each of the four places along the twig gets its own pair of
        // leaves, spread 40 degrees to either side.
        sprig.At(0, .8, 0).Row(4, (0, .27, 0)).Fan(2, 80).Blade(Leaf * 1.5, (0, 0, .02), (0, .18, .09), (0, .4, 0));
    }

    private static void SealedLetter(Carver at)
    {
        at.At(.95, .95, -.5).Turn(0, 0, 142).Size(1.45).Sword(Steel, Gold, 1.5, .1);
        var letter = at.At(0, -.12, .1).Turn(0, -10, 8).Box(Ivory, (0, 0, 0), (1.65, 1.12, .06));
        // The flap's upper corners are those of the envelope, which is 1.65 by 1.12 and so reaches
        // .825 and .56 from its middle. The rod traces one slanting edge and Paired the other, so
        // a changed corner or tip has to be changed in both calls.
        letter.At(0, 0, .035).Sheet(Paper, (-.82, .56, 0), (0, -.12, .06), (.82, .56, 0))
            .Paired.Rod(Ivory * .65, (.82, .56, .01), (0, -.12, .07), .014, 3);
        letter.At(0, -.1, .1).Turn(0, 0, 180).Fan(2, 34).Blade(Banner, (0, 0, .09), (0, .5, .11), (0, .66, 0));
        letter.At(0, -.1, .12).Facing.Lathe(Crimson, 11, (.33, 0), (.3, .08)).Ring(Crimson * .7, .24, .035, 11);
        letter.At(0, -.16, .22).Size(.38, .38, .1).Crown(Gold, Frost);
    }

    private static void Boots(Carver at)
    {
        // The last At is part of what map keeps, so its zero lies .04 above the middle of the
        // sheet. The sheet's top is at .025 and a patch .02 thick spans .03 to .05, which keeps
        // the coloured patches clear of the paper.
        var map = at.At(0, -.95, 0).Turn(6, -12, 0).Box(Ivory, (0, 0, 0), (2.5, .05, 1.7)).At(0, .04, 0);
        map.Box(Leaf, (-.75, 0, -.3), (.7, .02, .6)).Box(Lapis, (.8, 0, .1), (.5, .02, 1.3)).At(.1, .01, .45).Row(5, (.32, 0, -.12))
            .Box(Crimson, (0, 0, 0), (.18, .02, .07));
        // One boot stands level on the map and the other is .4 higher with its tilt at 24, which
        // gives a step in mid-air.
        foreach (var (x, y, z, turn, tilt) in new[] { (-.42, -.82, .25, 62, 0), (.42, -.42, -.15, 62, 24) })
        {
            // The tilt is a second Turn so that it acts in the frame already turned by 62 degrees:
            // the boot tips along its own length and not along the picture's axis.
            var boot = at.At(x, y, z).Turn(0, turn, 0).Turn(tilt, 0, 0);
            boot.Loft(Leather, (0, .2, .42, .2), (.18, .2, .4, .17), (.36, .19, .24, 0), (.95, .24, .26, -.02))
                .Loft(Bark, (-.07, .22, .45, .2), (.02, .22, .45, .2)).Loft(Banner, (.88, .28, .3, -.02), (1.14, .3, .32, -.02))
                .Box(Gold, (0, .4, .2), (.16, .14, .05));
            boot.Paired.At(.22, .55, -.12).Turn(0, -70, 24).Fan(3, 26).Blade(Paper * 1.1, (0, 0, .04), (0, .35, .1), (0, .62, 0));
        }
    }

    private static void Rooster(Carver at)
    {
        at.At(0, .15, -.9).Size(1.35).Sun(Flame * .8, Gold, 14);
        var bird = at.At(.05, -.3, .2).Ball(Ivory, (0, -.1, 0), (.5, .42, .3)).Tube(Ivory, 6, (.2, 0, 0, .3), (.4, .62, 0, .17))
            .Ball(Ivory, (.42, .7, 0), .2).Spot(Soot, (.46, .74, .19), .04, .04).Ball(Ember, (.58, .48, .03), (.07, .13, .06), 5)
            .Spike(Gold, (.55, .74, 0), (.88, .9, 0), .07).Spike(Gold, (.55, .66, 0), (.85, .62, 0), .055)
            .Ball(Gold, (-.05, -.1, .25), (.3, .2, .1), 6);
        bird.At(.38, .78, 0).Fan(3, 36).Ball(Ember, (0, .2, 0), (.08, .15, .06), 5);
        // Four blades 24 degrees apart span 72 degrees, and the turn of 38 before the Fan swings
        // the whole tail backwards, away from the head on the positive x side.
        bird.At(-.35, 0, 0).Turn(0, 0, 38).Fan(4, 24).Blade(People.Golden.Cloth, (0, 0, .06), (0, .5, .15), (-.25, .9, 0));
        bird.Row(2, (.22, 0, 0)).Rod(Gold, (0, -.4, 0), (0, -.85, 0), .035).Spike(Gold, (-.05, -.85, 0), (.2, -.88, .05), .045);
    }

    private static void Scales(Carver at)
    {
        at.Lathe(Gold, 10, (.5, -1.15), (.42, -1.05), (.1, -.9), (.06, .7)).At(0, .88, .05).Size(.3).Sun(Flame * .7, Gold, 10);
        at.Rod(Gold, (-.8, .45, .1), (.8, .75, .1), .05);
        // The pans hang from the slanting beam, so their y has to follow it: the beam climbs .3
        // over 1.6, which at x .78 gives about .746, close to the .75 used here. Tilting the beam
        // means moving both pans and what lies in them.
        foreach (var (x, y) in new[] { (-.78, .45), (.78, .75) })
            at.At(x, y, .1)
                .Lathe(People.Golden.Cloth, 10, (.1, -1.05), (.36, -.9)).Paired.Rod(Gold, (0, 0, 0), (.33, -.9, 0), .014, 3);
        at.At(-.78, -.36, .15).Turn(0, 0, -14).Blade(Paper * 1.2, (0, -.1, .02), (0, .25, .16), (.08, .7, 0));
        // The outline is half a heart with both ends on x 0, so the mirrored copy from Paired
        // closes it without a gap.
        at.At(.78, .1, .2).Paired.Plate(Paint.Glow(0xE0283C), .08, .08, (0, .12), (.12, .24), (.26, .15), (.25, -.02), (0, -.27));
    }

    /// <summary>A crown turned over, to collect in.</summary>
    private static void CrownTax(Carver at)
    {
        at.At(0, -1.1, 0).Lathe(People.Golden.Cloth, 10, (.95, 0), (1.05, .14), (.85, .3)).Ring(Gold, 1, .06, 12);
        var crown = at.At(0, -.25, 0).Turn(4, 0, 3);
        crown.Lathe(Gold, 10, (0, -.02), (.64, -.02), (.76, .34), (.7, .35), (.62, .1)).Ring(Brass, .66, .05, 10)
            .At(0, .34, 0).Ring(Brass, .74, .05, 10);
        // Ten points stand 36 degrees apart, and the turn of 18 shifts them by half a step. The
        // blades run to y -.5 because the crown is upside down. The jewels below repeat the same
        // turn and count, which keeps one above each point.
        crown.Turn(0, 18, 0).Around(10).At(0, 0, .62).Turn(8, 0, 0).Blade(Gold, (0, .02, .19), (0, -.5, 0))
            .Ball(Ivory, (0, -.5, 0), .05, 5);
        crown.Turn(0, 18, 0).Around(10).At(0, .17, .71).Turn(18, 0, 0).Spot(Paint.Glow(0xE83A30), (0, 0, 0), .06, .08);
        (double, double, double, double)[] heap =
            [(-.3, .12, .3, 10), (.28, .14, .32, -14), (0, .2, .1, 6), (-.4, .1, -.1, 20), (.42, .12, -.05, -24), (.05, .3, .28, 18)];
        // Each coin is two lathes. The bright inner disc starts at .08, above the .075 the outer
        // one reaches in its middle, so it isn't buried. The falling coins below keep the same
        // relation with smaller numbers.
        foreach (var (x, y, z, lean) in heap)
            at.At(x, y - .02, z).Turn(lean, 0, lean).Lathe(Gold, 10, (.27, 0), (.27, .07), (0, .075))
                .Lathe(Flame * .6, 8, (.16, .08), (0, .085));
        foreach (var (x, y, turn) in new[] { (-.25, .85, 60), (.3, 1.12, -50), (-.02, 1.5, 80) })
            at.At(x, y - .12, .2).Turn(turn, 0, 20).Lathe(Gold, 10, (.2, 0), (.2, .06), (0, .065))
                .Lathe(Flame * .6, 8, (.12, .07), (0, .075));
    }

    private static void Polish(Carver at)
    {
        var plate = at.At(0, -.1, 0).Turn(0, -18, 0);
        plate.Loft(Gold, (-.95, .46, .3, 0), (-.5, .46, .33, .02), (.1, .68, .42, .06), (.55, .74, .36, .02), (.82, .4, .22, 0))
            .Loft(People.Golden.Cloth, (-1.1, .5, .34, 0), (-.88, .48, .32, 0)).At(0, .8, 0).Ring(Gold, .34, .07, 10);
        plate.Paired.At(.74, .52, 0).Turn(0, 0, -28).Lathe(Gold, 8, (.34, -.14), (.28, .1), (0, .22)).Ring(Ivory, .33, .04, 8);
        plate.At(0, .12, .5).Size(.34).Sun(Flame * .7, Ivory, 10);
        var rag = at.At(.5, -.42, .55).Rock(Paper, (0, 0, 0), (.3, .2, .2), 4, 7);
        rag.Sheet(Paper, (-.28, .02, .12), (.28, .05, .1), (.4, -.5, .16), (.14, -.36, .26), (-.06, -.62, .2), (-.2, -.34, .22));
        // The glints start from at and not from plate, so they don't share the armour's turn of
        // -18. Four blades at 90 degrees make a full cross, and as each blade is 1 long, size is
        // also its reach.
        foreach (var (x, y, size) in new[] { (-.42, .62, .62), (.5, .98, .32), (-.75, -.55, .3) })
            at.At(x, y, .75).Size(size).Fan(4, 90).Blade(Paint.Glow(0xFFF6DC), (0, 0, .1), (0, .3, .05), (0, 1, 0));
    }

    private static void Dance(Carver at)
    {
        // The x values are drawn in by .8, so the outer dancers stand at .656 to either side. The
        // same lean also turns them, with its sign reversed, and the two outer ones mirror each
        // other.
        foreach (var (x, z, lean) in new[] { (-.82, -.6, 16), (.82, -.6, -16), (0, .2, 6) })
            at.At(x * .8, -1.05, z).Turn(0, -lean, lean).Place("rattlebones", Stances.Cheer + Stances.Stride);
        foreach (var (x, y) in new[] { (-.75, .85), (.7, .95) })
        {
            at.At(x, y, .2).Ball(Spirit, (0, 0, 0), (.11, .08, .05), 6).Rod(Spirit, (.09, 0, 0), (.09, .36, 0), .018, 3)
                .Blade(Spirit, (.09, .36, .04), (.24, .2, 0));
        }
    }

    private static void Coffin(Carver at)
    {
        (double, double)[] outline = [(-.36, -1.1), (.36, -1.1), (.62, .5), (.36, 1.05), (-.36, 1.05), (-.62, .5)];
        var box = at.Turn(0, -10, -8).Plate(Bark, .4, 0, outline);
        // The box is .4 deep with its front at .2, so the glowing inside at .21 lies just in front
        // of the wood and stays visible.
        box.At(0, 0, .21).Size(.86, .92, 1).Plate(Spirit * .35, .01, 0, outline);
        box.At(-.08, .2, .15).Turn(0, 0, 10).Size(.85).Skull(Spirit).Lathe(Ink * 1.5, 10, (.55, .58), (.3, .63), (.34, 1.05))
            .Lathe(Crimson, 10, (.315, .65), (.325, .76));
        var lid = box.At(.42, -.3, .55).Turn(0, 12, -20).Size(.9, .85, 1).Plate(Wood, .1, .04, outline);
        lid.Box(Bone, (0, .1, .09), (.1, 1, .03)).Box(Bone, (0, .32, .09), (.5, .1, .03))
            .At(-.5, .2, .1).Row(4, (.02, .12, 0)).Rod(Bone, (-.1, 0, -.05), (.16, 0, .02), .045, 4);
    }

    private static void Sandwich(Carver at)
    {
        (double, double)[] slice = [(-.95, -.5), (.95, -.5), (0, .75)];
        var plate = at.At(0, -.95, 0).Lathe(Paper, 14, (.5, -.12), (1.15, .02), (1.12, .06))
            .Lathe(People.Ghosts.Cloth, 14, (.98, .05), (.98, .075));
        var bread = plate.At(0, .66, 0).Turn(0, 48, 0).Size(1.1, 1.1, 1.25);
        // Each slice is a crust with a paler crumb over it. The crumb is .88 as wide but 1.06
        // times as deep, .212 against .2, so it shows on the flat faces and leaves the crust as a
        // border.
        foreach (int side in new[] { -1, 1 })
            bread.At(0, 0, side * .27).Plate(PaleWood, .2, 0, slice)
                .At(0, .01, 0).Size(.88, .88, 1.06).Plate(Cream, .2, 0, slice);
        // The filling is .24 deep and scaled up by 1.04, so it fits between slices that begin .17
        // from the middle and shows a little past their edges.
        bread.Size(1.04, 1.04, 1).Plate(Spirit * .55, .24, 0, slice).At(0, 0, .02).Turn(0, 0, 33)
            .Row(3, (.5, 0, 0)).Ball(Leaf, (0, .4, 0), (.2, .1, .26), 6);
        bread.At(-.62, .2, 0).Turn(0, 0, 32).Rod(Bone, (0, -.2, 0), (0, .5, 0), .07).Paired.Ball(Bone, (.075, .55, 0), .1);
        bread.At(0, .72, 0).Rod(Brass, (0, -.2, 0), (0, .5, 0), .025, 4).At(0, .45, 0).Size(.62).Skull(Spirit);
        plate.Paired.At(.92, .02, .45).Size(1.6).Candle(Spirit, .26);
    }

    private static void Urn(Carver at)
    {
        var urn = at.At(0, -.2, 0).Turn(6, 0, -7);
        urn.Lathe(People.Ghosts.Cloth * .7, 10, (.4, -.95), (.34, -.86), (.14, -.74), (.3, -.6), (.68, -.15), (.7, .12),
                (.42, .42), (.36, .52))
            .Lathe(Verdigris, 10, (.36, .5), (.54, .62), (.54, .68)).Lathe(Verdigris, 10, (.7, -.08), (.72, .04))
            .Paired.Tube(Verdigris, 5, (.62, .1, 0, .06), (.98, .28, 0, .06), (.86, .58, 0, .05), (.48, .56, 0, .05));
        urn.At(0, -.38, .5).Size(.72).Skull(Spirit);
        urn.At(0, .66, 0).Size(.75).Ball(Gold, (0, -.02, 0), (.62, .26, .62), 8);
        (double, double, double, int)[] heap =
            [(-.2, .86, .2, 30), (.24, .84, .25, 65), (0, .98, 0, 10), (.5, .7, .3, 80), (-.48, .7, .25, 100)];
        // These coins are placed in the urn's frame and lean with it, while those on the ground
        // below start from at. The sideways turn grows with x: at .5 it is 30 degrees, at -.2 it
        // is -12.
        foreach (var (x, y, z, turn) in heap)
            urn.At(x, y, z).Turn(turn, x * 60, 0).Size(.5).Coins(1);
        foreach (var (x, y, turn) in new[] { (.85, -1.05, 70), (-.8, -1, 60), (.5, -1.1, 85), (1.05, -.75, 40) })
            at.At(x, y, .6).Turn(turn, x * 30, 0).Size(.5).Coins(1);
    }

    private static void CinderRain(Carver at)
    {
        at.At(0, .8, 0).Size(.7, .75, .7).Cloud(Basalt * 2.5, 5);
        // The fire is placed from each cinder's own frame and with one set of numbers, so a cinder
        // can be added or moved by its entry alone.
        foreach (var (x, y, size) in new[] { (-.8, -.2, .15), (-.35, -.85, .22), (.15, -.25, .18), (.62, -.9, .17), (.85, -.1, .13) })
            at.At(x, y, .4).Turn(0, 0, -14).Molten(size).At(0, -.4, -.5).Size(3.4, 4.8, 1).Fire(Lava, Flame);
    }

    private static void Purse(Carver at)
    {
        var purse = at.At(-.1, -.1, 0).Turn(0, 0, 8).Lathe(Crimson, 9, (.3, -.8), (.72, -.55), (.76, -.1), (.25, .45));
        // The drape starts at (.25, .45), the point where the purse's profile ends, and the ring
        // of radius .27 hides the seam. The two moves add up, so the fire burns at .7, in the open
        // neck.
        purse.Drape(Crimson, 360, 0, (.25, .45), (.5, .8)).At(0, .45, 0).Ring(Gold, .27, .06, 8)
            .At(0, .25, 0).Size(.7).Fire(Lava, Flame);
        purse.Glare(Flame, (.22, -.12, .72), .15).At(0, -.75, .12).Size(1.9, 1.9, 1.95).Fangs();
        purse.At(0, -.55, 0).Size(1.5).Horns(Bone, .9);
        foreach (var (x, y, turn) in new[] { (.8, -.8, 60), (.45, -1, 75), (-.85, -.9, 50), (.95, -.3, 100) })
            at.At(x, y, .7).Turn(turn, x * 30, 0).Size(.45).Coins(1);
    }

    private static void Letter(Carver at)
    {
        var sheet = at.Turn(0, -16, -9).Box(Cream, (0, .12, 0), (1.5, 1.9, .03));
        sheet.At(-.08, .78, .025).Row(2, (0, .17, 0)).Box(Ink, (0, 0, 0), (.95, .05, .01));
        // The paper is .03 thick, so its front is at .015. Lines .01 thick around .025 span .02 to
        // .03 and stay just clear of it.
        sheet.At(0, .28, .025).Row(4, (0, .13, 0)).Box(Ink * 2, (0, 0, 0), (1.15, .03, .01));
        sheet.At(0, -.76, .03).Paired.Blade(Crimson, (.1, 0, .08), (.2, -.3, .12), (.42, -.62, .1));
        var seal = sheet.At(0, -.42, .08);
        seal.Facing.Lathe(Crimson, 11, (.5, -.05), (.47, .07), (.36, .09), (.34, .05))
            .Lathe(Lava * .6, 11, (.33, .05), (.33, .06));
        seal.At(0, -.22, -.08).Size(.66).Skull(Flame).Horns(Crimson, .8);
        // The second flame is placed inside the first one's frame, so its scale is .5 * .6 = .3
        // and its shift of -.55 comes to .275.
        at.At(.72, .82, .25).Turn(0, 0, -10).Size(.5).Fire(Lava, Flame).At(-.55, -.1, 0).Size(.6).Fire(Lava, Flame);
    }

    private static void WipedSlate(Carver at)
    {
        var board = at.Turn(0, 14, 7).Box(Wood, (0, 0, 0), (2.05, 1.75, .1)).Box(Basalt * .7, (0, 0, .04), (1.8, 1.5, .06));
        board.Paired.Row(2, (0, 1.6, 0)).Ball(Gold, (.92, 0, .06), .07, 5);
        // Each entry is one tally of five: four upright strokes .09 apart, and a slanting one .01
        // nearer the viewer so that it crosses over them.
        foreach (var (x, y) in new[] { (-.62, .42), (-.62, -.1), (-.12, -.34) })
        {
            board.At(x, y, .08).Row(4, (.09, 0, 0)).Rod(Paper, (0, -.15, 0), (0, .15, 0), .02, 3);
            board.At(x, y, .09).Rod(Paper, (-.2, -.12, 0), (.2, .12, 0), .02, 3);
        }
        // Smear and sponge have the same turn of 24 degrees, so the pale streak reads as the
        // sponge's track. Change both together.
        board.At(.18, .3, .08).Turn(0, 0, 24).Box(Basalt * 2.2, (0, 0, 0), (.9, .34, .01));
        var sponge = board.At(.55, .42, .2).Turn(0, 0, 24).Box(Straw, (0, 0, 0), (.5, .36, .2));
        sponge.At(0, .1, .05).Size(1.1).Fire(Lava, Flame).Paired.At(.24, -.05, 0).Size(.6).Fire(Lava, Flame);
    }

    private static void Teacup(Carver at)
    {
        var cup = at.At(0, -.95, .1).Turn(14, 0, 0).Lathe(Paper, 12, (.3, -.14), (.85, -.02), (.85, .01))
            .Lathe(Paper, 12, (.24, 0), (.5, .2), (.6, .55)).Lathe(Lapis, 12, (.535, .28), (.575, .42));
        cup.At(0, .55, 0).Ring(Gold, .6, .03).Lathe(Charm * .5, 12, (.56, 0), (.56, .01));
        cup.At(.68, .3, 0).Facing.Ring(Gold, .17, .04, 8);
        // Six bands of steam rise by .25 each and widen from .14 to .89. Only x and z are scaled,
        // so each band keeps its height. A drape of 310 degrees leaves a gap of 50, and the 125
        // degree turn per step keeps the gaps from lining up.
        for (int i = 0; i < 6; i++)
        {
            at.At(Math.Sin(i * 1.2) * .16, -.25 + i * .25, 0).Turn(16, i * 125, 5).Size(.14 + i * .15, 1, .14 + i * .15)
                .Drape(i % 2 == 0 ? Charm * .8 : Paper * 1.3, 310, 0, (.85, -.07), (1, .07));
        }
    }

    private static void FoldedKing(Carver at)
    {
        // Turned by 45 degrees, the square stands on a corner that lies about 1.24 from the
        // middle. The crease bars run through the middle, so four of them at 45 degrees give eight
        // rays.
        at.At(0, 0, -.9).Turn(0, 0, 45).Box(Paper, (0, 0, 0), (1.75, 1.75, .02)).Fan(4, 45).Box(Violet, (0, 0, .02), (.02, 1.75, .01));
        at.At(0, -.75, .2).Turn(14, 24, 0).Size(1.6).Place("frog");
    }

    private static void ShellGame(Carver at)
    {
        at.At(0, -1.1, 0).Turn(8, 0, 0).Lathe(Ink * 1.6, 16, (1.45, -.12), (1.45, 0)).Ring(Gold, 1.44, .05, 16);
        // Two cups stand at y -1.05 and the third is lifted and tipped to show the ball. The
        // ball's middle at -.78 less its radius of .27 is also -1.05, so it rests level with the
        // cups' rims.
        foreach (var (x, y, z, lean) in new[] { (-.85, -1.05, -.1, 0), (.85, -1.05, -.1, 0), (.05, .1, .3, -18) })
        {
            var cup = at.At(x, y, z).Turn(6, 0, lean);
            cup.Lathe(People.Cranes.Cloth, 12, (.52, 0), (.5, .1), (.36, .8), (.28, .9), (0, .91)).Ring(Gold, .51, .055, 12);
            cup.At(0, .62, 0).Ring(Gold, .395, .035, 12);
        }
        // Seven rays at 51 degrees make 357, near enough to a full ring, and they start at .38,
        // outside the ball.
        at.At(.02, -.78, .38).Ball(Charm, (0, 0, 0), .27, 8).Fan(7, 51).Blade(Charm * 1.3, (0, .38, .05), (0, .62, 0));
    }

    private static void Newspaper(Carver at)
    {
        // The end of the roll is built from nested lathes: the smaller the radius, the further it
        // stands out, 1.15, then 1.16, then 1.18. That order is what shows the layers as rings; at
        // equal heights the inner ones would vanish in the outer.
        var roll = at.At(.22, .24, 0).Turn(0, 0, -42).Lathe(Paper, 12, (.4, -1.1), (.4, 1.15)).Lathe(Ink * 1.5, 12, (.3, 1.1), (.3, 1.16))
            .Lathe(Paper, 12, (.22, 1.1), (.22, 1.18)).Lathe(People.Cranes.Cloth, 12, (.42, .1), (.42, .4));
        roll.At(0, -.1, .4).Box(Ink, (0, 0, 0), (.34, .12, .02)).At(0, -.32, 0).Row(4, (0, .12, 0)).Box(Ink * 2, (0, 0, 0), (.4, .04, .02));
        roll.At(0, .78, .4).Row(5, (0, .11, 0)).Box(Ink * 2, (0, 0, 0), (.4, .04, .02));
        var bat = at.At(-.6, -.74, .45);
        bat.Fan(9, 40).Blade(Sunlight, (0, .42, .09), (0, .85, 0));
        bat.Ball(Ink * 1.6, (0, 0, .1), .24, 6).Glare(Flame, (.09, .04, .34), .07).Paired.At(.14, .06, .05).Size(.65).BatWing(Violet * .7, Ink);
    }

    private static void Poppy(Carver at)
    {
        at.Tube(Leaf, 5, (.25, -1.3, -.2, .05), (.3, -.6, -.2, .05), (-.05, .1, -.1, .05))
            .Blade(Leaf * 1.4, (.28, -.9, .02), (.65, -.7, .16), (1, -.75, 0));
        var bloom = at.At(-.15, .12, 0).Turn(-14, 16, 0);
        // The tilt of 18 comes after the Fan, so each of the five petals tips about its own base
        // and the flower becomes a cup. Before the Fan it would only tip the flower as a whole.
        bloom.Fan(5, 72).Turn(18, 0, 0).Ball(Ember * 1.2, (0, .42, 0), (.4, .42, .07));
        bloom.Ball(Ink, (0, 0, .12), .18).Fan(10, 36).Ball(Sunlight, (0, .27, .2), .035, 4);
        foreach (var (x, y, size) in new[] { (.72, .62, .13), (.95, 1.02, .18) })
        {
            // A diagonal and two bars at 1 and -1 form a Z. They are drawn in a unit square and
            // shrunk by Size, bar thickness included, so size alone sets how large the letter is.
            var letter = at.At(x, y, .3).Size(size).Rod(Frost, (1, 1, 0), (-1, -1, 0), .2, 4);
            letter.Row(2, (0, 2, 0)).Rod(Frost, (-1, 0, 0), (1, 0, 0), .2, 4);
        }
    }

    private static void Acorn(Carver at)
    {
        var acorn = at.At(0, -.1, 0).Turn(12, 0, -16).Lathe(Gold, 10, (0, -1), (.12, -.86), (.46, -.6), (.62, -.15), (.6, .2))
            .Lathe(Wood, 10, (.7, .1), (.72, .3), (.5, .58), (.1, .7)).Tube(Bark, 5, (0, .65, 0, .09), (.1, 1, 0, .06));
        // The ten knobs sit at radius .68, partly sunk into the cap, which is between .7 and .72
        // wide at their height.
        acorn.Around(10).Ball(Bark, (0, .26, .68), (.14, .11, .06), 4);
        acorn.At(.05, .8, -.1).Fan(2, 130).Blade(Leaf * 1.5, (0, 0, .03), (0, .3, .2), (0, .45, .13), (0, .62, .22), (0, .95, 0));
    }
}
