/*
 * Carves winged, masked and lens-bearing figures, some on a Biped, some on a Beast and some on a
 * bare Figure, each returned by its own method. Wings are made by handing AttachPair a function
 * that carves one wing and serves for both sides. Chained calls work in order: an At, Turn or Size
 * sets the frame for the calls after it, so moving one along the chain changes the result.
 */
using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

// The temple's guardians, and what it has kept from the oldest days.
public static partial class Golden
{
    public static Figure Mote()
    {
        var mote = new Figure("mote", Gait.Fly, Strike.Bite, 1, .5);
        var body = mote.Rig.Attach(Joint.Body, (0, 1.6, 0));
        body.AttachPair(Joint.LeftWing, Joint.RightWing, (.3, -.15, -.2), wing => wing.Size(.6).FeatherWing(Paper, Team));
        body.Tube(Team, 4, (0, -.3, 0, .14), (.08, -.6, -.1, .1), (-.1, -.9, -.2, 0));
        // The head shares the body's origin but has a joint of its own, so it can move apart from
        // it. A face's features lie above its origin, the cheeks at .18 for one, so it is lowered
        // by .34 to centre it on the sun disc behind.
        var head = body.Attach(Joint.Head, (0, 0, 0));
        head.At(0, -.34, 0).Face(0xFFD060, Brass, Mood.Calm).Paired.Spot(Ember, (.2, .18, .313), .05, .03);
        head.At(0, 0, -.08).Size(.78).Sun(Gold, Flame * .8);
        return mote;
    }

    public static Figure MirrorGuard()
    {
        var guard = new Biped("mirrorguard", Strike.Slash, 1.1, 1.1).Torso(Ivory, Gold).Skirt(Team).Collar(Gold).Arms(Umber, Gold)
            .Legs(Umber, Gold);
        guard.Head.Face(Umber, Soot).Lathe(Team, 8, (.41, .46), (.36, .64), (0, .72)).Drape(Team, 230, 0, (.52, -.05), (.4, .48));
        guard.Head.Lathe(Ivory, 8, (.37, .6), (.36, .8), (.18, 1.16), (.16, 1.26), (.2, 1.36), (0, 1.48));
        guard.Right.Rod(Ink, (0, -.15, 0), (0, .4, 0), .04)
            .Blade(Gold, (0, .35, .04), (-.2, .55, .1), (-.22, .85, .11), (0, 1.1, 0));
        // The size makes the round glass an upright oval: a radius of .42 becomes about .36 across
        // and .53 up. The ring and the glints are carved in the same frame and stretch with it.
        var mirror = guard.Left.At(0, 0, .14).Size(.85, 1.25, 1);
        mirror.Facing.Lathe(Paint.Glow(0x8CC8E0) * .7, 9, (.42, 0), (.42, .04)).Ring(Gold, .44, .06, 9);
        // Turn comes before Row, so the two glints are spaced along the slanted direction and not
        // straight across.
        mirror.At(0, 0, .05).Turn(0, 0, -35).Row(2, (.17, 0, 0)).Blade(Paint.Glow(0xFFFFFF), (0, -.28, 0), (0, 0, .04), (0, .28, 0));
        return guard;
    }

    public static Figure Sphinx()
    {
        var sphinx = new Beast("sphinx", Sandstone, Gold, 1.35, .74);
        var head = sphinx.Head.At(0, -.22, .05).Size(.92).Face(Tan, Soot, Mood.Serene).Lathe(Gold, 8, (.42, .47), (.42, .56))
            .Lathe(Team, 8, (.42, .56), (.34, .74), (0, .8)).Spike(Gold, (0, .5, .38), (0, .85, .44), .07);
        // Builds the striped headcloth from the top down. Each band is .14 high and .14 below the
        // last, so the bands touch. Min stops the widening at the fourth: the widths run .2, .25,
        // .3, .35, .35 and the centres .4, .435, .47, .505, .505, which keeps the inner edge near
        // .3 to .33, beside the face.
        for (int i = 0; i < 5; i++)
            head.Paired.Box(i % 2 == 0 ? Team : Gold, (.4 + Math.Min(i, 3) * .035, .48 - i * .14, 0),
                (.2 + Math.Min(i, 3) * .05, .14, .36));
        sphinx.Body.At(0, .12, .48).Turn(55, 0, 0).Ring(Gold, .28, .07, 8);
        sphinx.Body.AttachPair(Joint.LeftWing, Joint.RightWing, (.22, .22, 0), wing => wing.Turn(0, 30, 10).FeatherWing(Ivory, Lapis));
        sphinx.Tail.Tube(Sandstone, 4, (0, 0, 0, .05), (0, .05, -.25, .045), (0, .42, -.32, .035)).Ball(Team, (0, .5, -.32), .1, 5);
        return sphinx;
    }

    public static Figure Heliostat()
    {
        var glass = new Figure("heliostat", Gait.Stand, Strike.Pulse, 1, 1.1);
        glass.Rig.Lathe(Sandstone, 8, (.95, 0), (.88, .22)).Lathe(Team, 8, (.68, .2), (.6, .45)).Lathe(Ivory, 8, (.45, .45), (.2, .95))
            .Paired.Tube(Gold, 5, (0, .9, 0, .12), (.62, 1.1, 0, .09), (.95, 1.6, 0, .08), (.95, 2.05, 0, .07))
            .Ball(Team, (.95, 2.05, 0), .15);
        // The lens hangs at 2.05, the height at which the two gold arms end, so change both
        // together. Its ring reaches no further than .75 + .08 = .83 and clears the arms, whose
        // inner side is at .95 - .07 = .88.
        var lens = glass.Rig.Attach(Joint.Lever, (0, 2.05, 0));
        lens.Facing.Lathe(Frost * .45, 14, (0, -.16), (.72, 0), (.4, .12), (0, .16)).Ring(Gold, .75, .08, 14);
        lens.Fan(7, 24).Blade(Gold, (0, .8, .11), (0, 1.12, 0));
        lens.At(0, 0, .17).Size(.26).Sun(Sunlight, Flame, 8);
        return glass;
    }

    public static Figure Phoenix()
    {
        Paint plume = 0xF08A28;
        var bird = new Figure("phoenix", Gait.Fly, Strike.Bite, 1.3, .65);
        var body = bird.Rig.Attach(Joint.Body, (0, 1.4, 0));
        body.Tube(plume, 7, (0, -.35, -.25, .08), (0, -.1, 0, .3), (0, .2, .12, .22), (0, .55, .18, .11)).Ball(Gold, (0, 0, .18), .2)
            .At(0, .34, .15).Ring(Team, .2, .06, 7);
        body.Paired.Spike(Gold, (.12, -.3, .05), (.14, -.62, .16), .06);
        body.AttachPair(Joint.LeftWing, Joint.RightWing, (.2, .08, -.05), wing => wing.Size(1.1).FeatherWing(Flame * .7, Team));
        // Blades point up, so the half turn about z makes the tail feathers hang. Five of them, 22
        // degrees apart, span 88 degrees.
        body.Attach(Joint.Tail, (0, -.3, -.25)).Turn(30, 0, 180).Fan(5, 22).Blade(Team, (0, 0, .04), (0, .6, .1), (0, .8, .02))
            .Ball(Gold, (0, .8, 0), (.1, .14, .04), 5);
        var head = body.Attach(Joint.Head, (0, .66, .2));
        head.Loft(plume, (-.16, .15, .15, 0), (-.04, .23, .2, 0), (.14, .22, .2, 0), (.24, .12, .12, 0))
            .Glare(Frost, (.11, .06, .203), .06).Tube(Gold, 4, (0, -.04, .16, .09), (0, -.05, .36, .06), (0, -.18, .46, 0));
        head.At(0, .18, 0).Fan(5, 24).Blade(Sunlight, (0, 0, .03), (0, .28, .06), (0, .45, 0));
        return bird;
    }

    public static Figure Sethe()
    {
        var judge = new Biped("sethe", Strike.Cast, 1.14, .95).Torso(Ink * 1.5, Gold).Robe(Ink * 1.5, Gold).Tabard(Team).Collar(Gold)
            .Arms(Ivory, Tan, .17).Cape(Team);
        judge.Head.Face(Tan, Soot).Loft(Soot, (-.28, .07, .05, .3), (.06, .1, .07, .27)).Lathe(Ivory, 8, (.38, .48), (.5, 1.05))
            .Lathe(Gold, 8, (.4, .46), (.42, .58)).Lathe(Team, 8, (.5, 1), (.52, 1.08)).At(0, .8, .43).Size(.18).Sun(Gold, Gold, 8);
        // Without Paired, the ring frames one eye only, like a monocle.
        judge.Head.At(-.135, .295, .35).Facing.Ring(Gold, .105, .02, 8);
        judge.Right.Staff(Gold, .75).Size(.6).Lantern(Gold, Sunlight);
        judge.Left.At(0, .14, .08).Plate(Sandstone, .07, 0, (-.16, -.2), (.16, -.2), (.16, .14), (0, .24), (-.16, .14))
            .Row(3, (0, .09, 0)).Box(Ink, (0, 0, .04), (.2, .025, .01));
        return judge;
    }

    public static Figure Amarun()
    {
        var king = new Biped("amarun", Strike.Smash, 1.62, 1.25, baseRadius: .66).Torso(Lapis, Gold).Skirt(Ivory).Tabard(Team)
            .Collar(Gold).Arms(Lapis, Gold, .12).Legs(Lapis, Gold).Cape(Team);
        var mask = king.Head.Size(.86).Blank(Gold).Glare(Sunlight, (.135, .32, .314), .085).Box(Gold, (0, .22, .33), (.07, .16, .07))
            .Lathe(Ivory, 8, (.4, .48), (.36, .8), (.16, 1.05), (.13, 1.18), (0, 1.25)).Lathe(Team, 8, (.42, .46), (.47, .68));
        // The slabs are .08 high and repeat every .1, which leaves a groove of .02 between the
        // bands of the beard.
        mask.At(0, -.08, .3).Row(4, (0, .1, 0)).Box(Lapis * .6, (0, 0, 0), (.24, .08, .12));
        mask.Paired.Tube(Gold, 4, (.35, .55, 0, .08), (.65, .75, 0, .07), (.62, 1.1, 0, .05), (.42, 1.3, 0, 0));
        king.Right.Staff(Gold, .8).At(0, .28, 0).Size(.42).Sun(Flame * .7, Gold, 10);
        return king;
    }
}
