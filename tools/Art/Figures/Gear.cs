/*
 * Carves weapons, shields, lights, wings and props as extension methods on a carver, at the place,
 * turn and size the caller has set. Nothing is kept between calls. A returned carver lets a chain
 * go on, but not always from the same spot: Staff returns one at the pole's end, Sun and Fire
 * return the one they were given, and the void methods end a chain. Many sizes are fixed numbers,
 * so callers scale with Size first.
 */
using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

/// <summary>What figures carry and wear. The grip is at the origin and the business end points up.</summary>
public static class Gear
{
    /// <summary>
    /// The third number of a blade point is its width, 0 at the tip. Length has to stay above .33,
    /// or the shoulder at length - .18 drops below the root at .15.
    /// </summary>
    public static Carver Sword(this Carver hand, Paint blade, Paint hilt, double length, double width = .085) => hand
        .Rod(Leather, (0, -.18, 0), (0, .14, 0), .035, 4).Ball(hilt, (0, -.19, 0), .06, 4)
        .Tube(hilt, 4, (-.22, .19, 0, .03), (0, .13, 0, .06), (.22, .19, 0, .03))
        .Blade(blade, (0, .15, width * .85), (0, length - .18, width), (0, length, 0));

    public static Carver Sabre(this Carver hand, Paint blade, double length) => hand
        .Rod(Ink, (0, -.22, 0), (0, .13, 0), .035, 4).Lathe(Gold, 6, (.11, .11), (.11, .15))
        .Blade(blade, (0, .14, .05), (-.015, length * .5, .06), (-.08, length * .88, .06), (-.16, length, 0));

    /// <summary>Carves a pole and gives a carver at its upper end.</summary>
    public static Carver Staff(this Carver hand, Paint wood, double length) =>
        hand.Rod(wood, (0, -.6, 0), (0, length, 0), .036).At(0, length, 0);

    public static Carver Spear(this Carver hand, Paint wood, Paint tip, double length) =>
        hand.Staff(wood, length).Blade(tip, (0, -.02, .035), (0, .14, .115), (0, .5, 0)).Lathe(Gold, 5, (.055, -.08), (.055, 0));

    public static void Bow(this Carver hand, Paint wood, Paint tip)
    {
        // The limb is carved along x and stood upright by the quarter turn, and Paired mirrors it
        // with its half of the string. Both halves meet at z -.42, where the arrow's nock has to
        // start.
        hand.Turn(0, 0, 90).Paired
            .Tube(wood, 4, (0, 0, .03, .05), (.3, 0, -.01, .055), (.62, 0, -.22, .035), (.78, 0, -.17, .015))
            .Rod(Ivory, (.64, 0, -.23), (0, 0, -.42), .009, 3);
        hand.At(0, .08, -.42).Facing.Turn(0, 90, 0).Arrow(tip);
    }

    public static Carver Arrow(this Carver nock, Paint tip) => nock.Rod(PaleWood, (0, 0, 0), (0, .7, 0), .016, 4)
        .Blade(tip, (0, .66, .01), (0, .7, .06), (0, .88, 0)).Blade(Paper, (0, 0, .055), (0, .12, .05), (0, .2, 0));

    public static void Quiver(this Carver trunk) => trunk.At(-.1, .35, -.3).Turn(0, 0, 32)
        .Lathe(Leather, 5, (.08, -.3), (.11, .35)).Fan(3, 11).Blade(Paper, (0, .35, .01), (0, .55, .05), (0, .7, 0));

    public static void KiteShield(this Carver hand, Paint field, Paint rim)
    {
        (double, double)[] outline = [(-.3, .3), (-.29, -.08), (0, -.46), (.29, -.08), (.3, .3), (0, .37)];
        // Both plates use one outline. The field is .82 of the size and .04 further forward, so
        // about .054 of the rim shows at the upper sides: .3 less .246.
        var shield = hand.At(0, 0, .12).Plate(rim, .06, .02, outline);
        shield.At(0, 0, .04).Size(.82).Plate(field, .02, .05, outline);
        shield.At(0, .02, .1).Box(Ivory, (0, -.03, 0), (.14, .26, .02)).Box(Ivory, (0, .1, 0), (.24, .06, .02))
            .Row(3, (.09, 0, 0)).Box(Ivory, (0, .15, 0), (.055, .06, .02));
    }

    /// <summary>A disc with rays, facing forward; its rays reach to 1.</summary>
    public static Carver Sun(this Carver at, Paint disc, Paint rays, int count = 12)
    {
        at.Facing.Lathe(disc, 10, (.52, -.04), (.48, .06), (0, .16));
        at.Fan(count, 360.0 / count).Blade(rays, (0, .48, .15), (0, 1, 0));
        return at;
    }

    /// <summary>A flame 1 high, with tongues beside it.</summary>
    public static Carver Fire(this Carver at, Paint outer, Paint core)
    {
        at.Tube(outer, 5, (0, 0, 0, .12), (0, .22, 0, .29), (.06, .55, 0, .17), (-.06, 1, 0, 0))
            .Tube(core, 4, (0, .04, .16, .05), (0, .22, .2, .15), (.02, .58, .14, 0))
            .Paired.Tube(outer, 3, (.12, .12, 0, .12), (.3, .36, 0, .09), (.3, .66, 0, 0));
        // Hands back the carver as it came, since the one at the end of the chain is paired and
        // would double what the caller adds next.
        return at;
    }

    /// <summary>
    /// The flame adds .23 whatever the height, so a candle of .3 reaches .53; only Size makes the
    /// flame larger.
    /// </summary>
    public static Carver Candle(this Carver at, Paint flame, double height) => at.Lathe(Ivory, 5, (.06, 0), (.052, height))
        .Tube(flame, 4, (0, height, 0, .01), (0, height + .07, 0, .052), (.012, height + .23, 0, 0));

    /// <summary>A lantern 1 high that stands on the origin.</summary>
    public static Carver Lantern(this Carver at, Paint frame, Paint light)
    {
        at.Lathe(frame, 6, (.3, 0), (.24, .12)).Lathe(light, 6, (.2, .12), (.27, .64))
            .Lathe(frame, 6, (.37, .64), (.1, .86), (.05, 1))
            .Turn(0, 30, 0).Around(6).Rod(frame, (0, .1, .22), (0, .66, .29), .028, 3);
        return at;
    }

    public static void FeatherWing(this Carver wing, Paint feathers, Paint edge)
    {
        wing.Blade(edge, (0, 0, .08), (.35, .35, .13), (.85, .62, 0));
        for (int i = 0; i < 6; i++)
        {
            // Feathers turn 20 degrees, shorten and slip back .004 each, so overlapping ones lie
            // in different planes. The first is .9 long at -52 degrees, the sixth .525 at -152.
            wing.At(.5 - i * .08, .4 - i * .08, -.02 - i * .004).Turn(0, 0, -52 - i * 20)
                .Blade(feathers, (0, 0, .06), (0, .55 - i * .04, .125), (0, .9 - i * .075, 0));
        }
    }

    public static void BatWing(this Carver wing, Paint skin, Paint bone)
    {
        // The joint at (.42, .52, 0) and the bone tips are repeated in the sheet's points; move
        // them together or the skin leaves the bones. The points between the tips are pulled in
        // and back, which gives the scalloped edge.
        wing.Tube(bone, 4, (0, 0, 0, .06), (.42, .52, 0, .055), (1.15, .5, .05, 0))
            .Spike(Bone, (.42, .52, 0), (.4, .74, 0), .045, 3)
            .Spike(bone, (.42, .52, 0), (.98, -.08, .05), .035, 3).Spike(bone, (.42, .52, 0), (.52, -.32, .05), .035, 3)
            .Sheet(skin, (.42, .52, 0), (1.15, .5, .05), (.88, .27, -.07), (.98, -.08, .05), (.64, .02, -.07), (.52, -.32, .05),
                (.28, -.1, -.06), (0, -.15, 0), (0, 0, 0));
    }

    public static void FoldingFan(this Carver hand, Paint paper, Paint rim)
    {
        // A panel is .08 wide to each side at .43, close to 21 degrees in all, so panels set 21
        // degrees apart meet edge to edge.
        var rib = hand.At(0, 0, .08).Fan(6, 21);
        rib.Sheet(paper, (0, 0, 0), (-.08, .43, 0), (0, .44, .045), (.08, .43, 0))
            .Sheet(rim, (0, .44, .045), (-.08, .43, 0), (-.1, .54, 0), (0, .55, .055), (.1, .54, 0), (.08, .43, 0));
    }

    /// <summary>A swallow-tailed flag that flies along +x from the origin, 1 long.</summary>
    public static Carver Pennant(this Carver at, Paint cloth) => at
        .Sheet(cloth, (0, 0, 0), (0, -.5, 0), (.35, -.52, .1), (.35, -.04, .08))
        .Sheet(cloth, (.7, -.27, -.04), (1, .02, -.02), (.35, -.04, .08), (.35, -.52, .1), (1, -.52, -.08));

    /// <summary>A spotted cap of radius 1 whose rim lies on the origin.</summary>
    public static Carver Toadstool(this Carver at, Paint cap)
    {
        at.Lathe(Cream * .8, 9, (.3, -.05), (.95, .02)).Lathe(cap, 9, (1, .02), (.85, .36), (.48, .64), (0, .74));
        // The tilts follow the cap's slope, which leans in .15 over a rise of .34 here and .37
        // over .28 in the band above. At .875 the spot lies just outside the flat of the
        // nine-sided cap and is not buried.
        at.Around(3).At(0, .2, .875).Turn(-23, 0, 0).Spot(Paper, (0, 0, 0), .16, .13);
        at.Turn(0, 40, 0).Around(9).At(0, .51, .63).Turn(-51, 0, 0).Spot(Paper, (0, 0, 0), .11, .12, 5);
        return at;
    }

    public static Carver Barrel(this Carver at) => at.Lathe(Wood, 8, (.3, 0), (.39, .3), (.39, .6), (.3, .9))
        .Lathe(Iron, 8, (.37, .16), (.39, .24)).Lathe(Iron, 8, (.39, .66), (.37, .74));

    /// <summary>
    /// Height scales the whole lantern, rod included, which runs from -.25 to 1.15 of it.
    /// </summary>
    public static Carver PaperLantern(this Carver at, Paint light, double height) => at.Size(height)
        .Lathe(light, 8, (.2, .1), (.38, .32), (.38, .62), (.2, .84)).Lathe(Ink, 6, (.18, .02), (.22, .1))
        .Lathe(Ink, 6, (.22, .84), (.16, .94))
        .Rod(Lacquer, (0, -.25, 0), (0, 1.15, 0), .03, 3);

    /// <summary>A burning stone whose crust has broken open.</summary>
    public static Carver Molten(this Carver at, double radius) => at.Size(radius).Ball(Lava, (0, 0, 0), .92, 7)
        .Rock(Basalt, (.3, .3, .25), (.7, .68, .72), 1, 5).Rock(Basalt, (-.38, -.08, .3), (.62, .7, .66), 2, 5)
        .Rock(Basalt, (.18, -.42, 0), (.72, .6, .8), 3, 5).Rock(Basalt, (-.1, .2, -.35), (.75, .75, .66), 4, 5);
}
