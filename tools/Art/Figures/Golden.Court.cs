/*
 * Builds stylised figures out of code, one for each public method: it makes a Biped or a bare
 * Figure, carves painted shapes onto its joints and returns it. A Biped comes with Head, Body,
 * Left and Right to carve on, while a bare Figure has its joints attached here, starting from Rig.
 * Positions are local to the frame they are carved in, with x to the side, y up and z to the
 * front. The methods share no state and do not call one another, so one can be changed alone.
 */
using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

// Those who bear it, count it and pay it back.
public static partial class Golden
{
    /// <summary>The face is on the belly, and the light stands up to the brim.</summary>
    public static Figure Urn()
    {
        var urn = new Biped("urn", Strike.Smash, .98, 1.25, hips: .42).Legs(Sandstone, Gold).Arms(Sandstone, Gold, .12);
        // Lathe points read as radius, then height. The team band has to stand outside the
        // sandstone to be seen: at height .3 the stone's radius is about .575 and the band's is
        // .615.
        urn.Body.Lathe(Sandstone, 10, (.2, -.2), (.5, .06), (.6, .38), (.5, .72), (.29, .9), (.27, 1), (.4, 1.12))
            .Lathe(Team, 10, (.615, .3), (.625, .4), (.585, .52)).Lathe(Gold, 10, (.42, 1.08), (.42, 1.16), (.36, 1.17))
            .Lathe(Sunlight, 8, (.36, 1.13), (.28, 1.22), (.12, 1.27));
        urn.Body.At(0, .1, .535).Turn(10, 0, 0).Glare(Flame, (.17, .09, .05), .12).Box(Soot, (0, -.08, .03), (.2, .045, .05));
        urn.Head.At(0, .62, 0).Around(3)
            .Tube(Sunlight, 4, (0, .02, .34, .07), (0, -.02, .46, .075), (0, -.3, .5, .04), (0, -.42, .5, 0));
        urn.Right.Rod(Wood, (0, -.25, 0), (0, .75, 0), .045).At(0, .85, .06).Lathe(Gold, 8, (.1, -.14), (.24, -.04), (.27, .12))
            .Lathe(Sunlight, 8, (.24, .08), (.24, .09));
        return urn;
    }

    public static Figure Scribe()
    {
        var ibis = new Biped("scribe", Strike.Thrust, 1.14, .88).Torso(Ivory, Gold).Skirt(Ivory).Tabard(Team).Collar(Team)
            .Arms(Umber, Gold).Legs(Umber, Gold);
        ibis.Head.Ball(Ink * 1.6, (0, .34, 0), (.28, .3, .31), 8).Ring(Gold, .27, .06, 8)
            .Tube(Ink * 1.6, 6, (0, .38, .2, .15), (0, .44, .65, .1), (0, .28, 1.08, .07), (0, -.06, 1.32, 0))
            .At(0, .56, -.1).Turn(-35, 0, 0).Fan(3, 26).Blade(Team, (0, 0, .06), (0, .3, .09), (0, .52, 0));
        var record = ibis.Body.Attach(Joint.Cape, (0, .56, -.05));
        record.Drape(Paper, 110, 0, (.86, -1), (.52, -.3), (.27, 0));
        // Each line of writing drops .11 and moves .047 further back, a slope of about 23 degrees,
        // and the Turn tilts the strokes by the same angle so that they lie along the flaring
        // sheet. If the drape's profile changes, these numbers must follow.
        record.At(0, -.32, -.488).Row(6, (0, -.11, -.047)).Turn(23, 0, 0).Box(Ink, (0, 0, 0), (.36, .045, .03));
        ibis.Head.Paired.At(.235, .42, .15).Turn(0, 57, 0).Spot(Gold, (0, 0, 0), .07, .07, 8)
            .Spot(Soot, (0, 0, .012), .035, .045);
        // A Blade grows upwards from its origin, so the turn of 165 degrees makes the feather run
        // down past the foot of the pen.
        ibis.Right.Rod(Straw, (0, -.75, 0), (0, .95, 0), .05).Blade(Ink, (0, .93, .06), (0, 1.12, .09), (0, 1.4, 0))
            .At(0, -.55, 0).Turn(0, 0, 165).Blade(Paper, (0, 0, .04), (.06, .35, .15), (.02, .75, 0));
        var scroll = ibis.Left.At(.02, .1, .12);
        scroll.Rod(Gold, (-.27, .1, 0), (.27, .1, 0), .06, 6).Box(Paper, (0, -.3, .02), (.42, .8, .03))
            .Tube(Paper, 6, (-.21, -.72, .07, .07), (.21, -.72, .07, .07));
        scroll.At(0, -.12, .04).Row(5, (0, -.11, 0)).Box(Ink, (0, 0, 0), (.3, .035, .01));
        return ibis;
    }

    public static Figure Tortoise()
    {
        Paint hide = 0xB89A62;
        var beast = new Figure("tortoise", Gait.Trot, Strike.Bite, 1.3, .95);
        // The legs start .02 below this joint and reach .42 down, so they end at .42 - .02 - .42 =
        // -.02, about ground level. If the body is raised, the legs must grow with it.
        var body = beast.Rig.Attach(Joint.Body, (0, .42, 0));
        body.Size(1, 1, 1.12).Lathe(Gold, 12, (.7, -.14), (.9, -.04), (.9, .06))
            .Lathe(Ivory, 12, (.86, .05), (.76, .32), (.58, .52))
            .Lathe(Team, 12, (.62, .5), (.62, .6), (.5, .61)).Lathe(Gold, 12, (.5, .61), (.47, .64), (0, .65));
        // A 12-sided shell has a side every 30 degrees, so starting at 15 centres the six plates
        // on every other side. At height .19 the ivory has a radius of about .81, which is .78 at
        // the middle of a side, so z .785 lies just outside it. The wall leans in by .1 over .27,
        // about 20 degrees, as the last Turn does. Size is repeated because the shell is stretched
        // too.
        body.Size(1, 1, 1.12).Turn(0, 15, 0).Around(6).At(0, .19, .785).Turn(-20, 0, 0)
            .Spot(Sandstone * .8, (0, 0, 0), .17, .12, 6);
        body.Size(1, 1, 1.12).At(0, .655, 0).Around(12).Box(Ink, (0, 0, .4), (.045, .02, .13));
        body.At(0, .64, 0).Turn(0, 90, 0).Plate(Gold, .07, 0, (-.42, 0), (.34, 0), (-.42, .78));
        var head = body.Attach(Joint.Head, (0, .06, .95));
        head.Tube(hide, 6, (0, -.08, -.25, .15), (0, .02, .05, .15), (0, .14, .2, .13))
            .Ball(hide, (0, .2, .3), (.21, .2, .27), 7)
            .Spot(Soot, (0, .12, .57), .11, .018).Paired.Ball(Ivory, (.15, .27, .42), .07, 6)
            .Spot(Soot, (.165, .27, .495), .03, .04);
        head.Paired.At(.15, .35, .44).Turn(0, 0, -14).Box(hide * .7, (0, 0, 0), (.17, .05, .13));
        void Leg(Carver leg) => leg.Tube(hide, 6, (0, .08, 0, .19), (.07, -.2, .03, .17), (.08, -.42, .04, .18));
        body.AttachPair(Joint.LeftLeg, Joint.RightLeg, (.56, -.02, .55), Leg);
        body.AttachPair(Joint.LeftHind, Joint.RightHind, (.56, -.02, -.55), Leg);
        body.Attach(Joint.Tail, (0, -.05, -.95)).Tube(hide, 5, (0, 0, .05, .1), (0, -.1, -.22, 0));
        return beast;
    }

    /// <summary>A jackal who carries the scales across his shoulders.</summary>
    public static Figure Khenmu()
    {
        Paint coat = Ink * 1.5;
        var judge = new Biped("khenmu", Strike.Cast, 1.34, .95).Torso(coat, Gold).Robe(Ivory, Gold).Tabard(Team).Collar(Gold)
            .Arms(coat, Gold);
        judge.Head.Loft(coat, (0, .2, .2, .03), (.18, .3, .28, .02), (.42, .29, .27, 0), (.58, .17, .17, 0))
            .Glare(Sunlight, (.13, .33, .285), .08).At(0, .17, .2).Turn(18, 0, 0)
            .Facing.Loft(coat * 2, (0, .18, .14, 0), (.42, .1, .08, 0), (.5, .06, .05, 0));
        // The muzzle is .5 long, starts at z .2 and dips 18 degrees, so its tip is near .2 + .5
        // cos 18 = .68. The gold nose is placed there and must move with it.
        judge.Head.Ball(Gold, (0, .06, .68), (.07, .06, .05), 5).Drape(Team, 215, 0, (.5, -.12), (.36, .5))
            .Lathe(Team, 8, (.36, .46), (.25, .6), (0, .63))
            .Paired.At(.17, .5, .02).Turn(0, 0, -10).Blade(coat, (0, 0, .12), (0, .34, .14), (.02, .78, 0))
            .At(0, 0, .035).Blade(Gold, (0, .06, .06), (.01, .6, 0));
        var beam = judge.Body.At(0, .62, -.3);
        beam.Rod(Gold, (-1.05, .06, 0), (1.05, .06, 0), .055, 6).Paired.Ball(Gold, (1.08, .06, 0), .09);
        // A loop and not Paired, because the two pans differ: a feather stands in the one at x = 1
        // and a glowing ball lies in the one at x = -1. Both hang just inside the beam's ends at
        // 1.05.
        foreach (int side in new[] { -1, 1 })
        {
            var pan = beam.At(side * 1, .04, .02);
            pan.Lathe(Gold, 8, (.12, -.8), (.32, -.68), (.34, -.64)).Around(3).Rod(Gold, (0, 0, 0), (0, -.65, .32), .016, 3);
            if (side > 0)
                pan.At(0, -.66, 0).Turn(0, 0, -20).Blade(Paper, (0, 0, .03), (0, .25, .13), (.04, .55, 0));
            else
                pan.Ball(Paint.Glow(0xE8402C), (0, -.56, 0), .14);
        }
        judge.Right.Staff(Gold, .55).At(0, .2, 0).Facing.Ring(Gold, .17, .05, 8).Ball(Sunlight, (0, 0, 0), .09);
        return judge;
    }

    /// <summary>She sits, and the throne walks.</summary>
    public static Figure Ankhara()
    {
        // No Legs are given to the queen: the four gold legs further down are the throne's and
        // take the leg joints. They reach .27 + .72 + .09 = 1.08 below the body, close to the hips
        // value of 1.05, so alter these together.
        var queen = new Biped("ankhara", Strike.Cast, 1.36, .92, Gait.Trot, hips: 1.05, baseRadius: .85).Torso(Ivory, Gold)
            .Collar(Team)
            .Arms(Umber, Gold);
        queen.Head.Face(Umber, Soot, Mood.Serene).Hair(Ink, .16).Lathe(Gold, 8, (.43, .5), (.44, .62))
            .Lathe(Ivory, 8, (.4, .6), (.3, .9), (.17, 1.08), (0, 1.18));
        queen.Body.Loft(Ivory, (-.1, .3, .34, .14), (.12, .3, .3, .1)).Loft(Ivory, (-.55, .28, .12, .42), (-.05, .3, .14, .38))
            .Box(Team, (0, -.26, .53), (.2, .6, .04)).Box(Gold, (0, -.58, .42), (.62, .07, .3));
        var throne = queen.Body;
        throne.Box(Gold, (0, -.2, .02), (1.05, .2, .86)).Box(Lapis, (0, -.085, .05), (.9, .07, .8))
            .Plate(Gold, .1, 0, (-.5, -.2), (.5, -.2), (.56, .95), (.3, 1.2), (-.3, 1.2), (-.56, .95));
        throne.At(0, 0, -.42).Plate(Gold, .12, 0, (-.52, -.25), (.52, -.25), (.6, .95), (.34, 1.25), (-.34, 1.25), (-.6, .95));
        throne.At(0, .0, -.5).Plate(Team, .06, 0, (-.45, -.2), (.45, -.2), (.5, .9), (-.5, .9));
        throne.At(0, 1.5, -.42).Size(.72).Sun(Flame * .8, Gold, 12);
        throne.Paired.Box(Gold, (.52, .12, .08), (.12, .09, .74)).Box(Team, (.52, -.02, .08), (.08, .22, .6))
            .Ball(Gold, (.52, .15, .48), .13);
        void Leg(Carver leg) => leg.Tube(Gold, 6, (0, .06, 0, .13), (.04, -.32, -.04, .1), (.04, -.7, .03, .09))
            .Ball(Ivory, (.04, -.72, .09), (.14, .09, .18), 5);
        throne.AttachPair(Joint.LeftLeg, Joint.RightLeg, (.4, -.27, .32), Leg);
        throne.AttachPair(Joint.LeftHind, Joint.RightHind, (.4, -.27, -.32), Leg);
        queen.Right.Staff(Gold, .42).At(0, .2, 0).Size(.24).Sun(Sunlight, Gold, 8);
        return queen;
    }

    public static Figure Parasol()
    {
        var shade = new Figure("parasol", Gait.Stand, Strike.Pulse, 1, 1.1);
        shade.Rig.Lathe(Sandstone, 8, (.95, 0), (.9, .16)).Lathe(Ivory, 8, (.34, .15), (.26, .4), (.12, .5))
            .Rod(Gold, (0, .4, 0), (0, 3.1, 0), .075, 6);
        // The second At counts from the first, so the gold jar stands at x .5 - 1 = -.5 and z .35
        // + .1 = .45, still on the base's top at .16.
        shade.Rig.At(.5, .16, .35).Lathe(Team, 8, (.3, 0), (.34, .1), (.28, .2)).At(-1, 0, .1)
            .Lathe(Gold, 7, (.12, 0), (.2, .16), (.13, .34), (.16, .42));
        var roof = shade.Rig.Attach(Joint.Spinner, (0, 2.35, 0));
        // The count must stay even for the colours to alternate all the way round: panel 11 is
        // ivory and meets panel 0 in the team colour.
        for (int i = 0; i < 12; i++)
        {
            double from = Math.Tau * i / 12, to = Math.Tau * (i + 1) / 12;
            // Angle 0 points along z, and a quarter turn gives (radius, y, 0). Neighbouring panels
            // work out their shared edge from the same angle, so they meet without a gap.
            Xyz Rim(double angle, double radius, double y) => (Math.Sin(angle) * radius, y, Math.Cos(angle) * radius);
            var cloth = i % 2 == 0 ? Team : Ivory;
            roof.Sheet(cloth, Rim(from, 1.55, 0), Rim(to, 1.55, 0), Rim(to, .95, .42), Rim(from, .95, .42))
                .Sheet(cloth, Rim(from, .95, .42), Rim(to, .95, .42), (0, .72, 0))
                .Sheet(i % 2 == 0 ? Gold : Team, Rim(from, 1.55, 0), Rim((from + to) / 2, 1.57, -.3), Rim(to, 1.55, 0));
        }
        roof.At(0, .7, 0).Lathe(Gold, 6, (.14, 0), (.1, .12), (.2, .26), (0, .5));
        return shade;
    }
}
