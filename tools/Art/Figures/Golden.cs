/*
 * Carves sun-themed figures, from a shield bearer and a lion to a fountain and an obelisk. Bodies
 * with stock parts start from a Biped or a Beast; the others rise from Rig, with each moving part
 * on a joint of its own. Much of the detail is one shape repeated: Paired mirrors it across x,
 * Around sets copies about the upright axis and Fan spreads them by a fixed angle, so an edit to
 * that shape changes all its copies.
 */
using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

/// <summary>Gold and ivory: circles, domes, sun rays.</summary>
public static partial class Golden
{
    public static Figure Hoplite()
    {
        var man = new Biped("hoplite", Strike.Thrust).Torso(Team, Gold).Skirt(Team).Arms(Tan, Tan).Legs(Tan, Gold).Cape(Team);
        man.Head.Face(Tan, Soot).Helm(Gold).Drape(Team, 270, 0, (.43, -.02), (.42, .47)).At(0, 0, .37)
            .Blade(Gold, (0, .55, .07), (0, .24, .02));
        // Two fans of seven feathers cross at right angles, so the crest shows its full spread of
        // 6 x 19 = 114 degrees from the front and from the side.
        foreach (int turn in new[] { 0, 90 })
            man.Head.At(0, .5, 0).Turn(0, turn, 0).Fan(7, 19).Blade(Team, (0, .25, .07), (0, .58, .12), (0, .68, .04));
        man.Right.Spear(Ivory, Gold, 1.1);
        var shield = man.Left.At(0, 0, .12);
        shield.Facing.Lathe(Team, 12, (.42, -.02), (.4, .04)).Ring(Gold, .42, .045);
        shield.At(0, 0, .05).Size(.34).Sun(Gold, Ivory, 8);
        return man;
    }

    public static Figure Acolyte()
    {
        var monk = new Biped("acolyte", Strike.Cast, girth: .9).Torso(Ivory, Team).Robe(Ivory, Gold).Tabard(Team).Collar(Team)
            .Arms(Ivory, Umber, .15);
        monk.Head.Face(Umber, Soot, Mood.Calm).Lathe(Team, 9, (.37, .45), (.5, .58), (.46, .76), (.2, .9))
            .Lathe(Gold, 6, (.2, .88), (.12, 1), (0, 1.14))
            .Spot(Gold, (0, .6, .48), .1, .12).Spot(Frost, (0, .6, .5), .05, .07).At(0, .62, 0).Turn(0, 0, 12)
            .Ring(Ivory, .46, .055, 9);
        // The glass swells to .06 on both faces and thins to an edge at .34, which lies within the
        // thickness of the ring around it, so no gap shows.
        monk.Right.Staff(Brass, .8).At(0, .36, 0).Facing.Ring(Gold, .38, .07)
            .Lathe(Paint.Glow(0x9CDCE8) * .8, 10, (0, -.06), (.34, 0), (0, .06));
        return monk;
    }

    public static Figure Scarab()
    {
        var beetle = new Figure("scarab", Gait.Trot, Strike.Bite) { Framing = new(Height: 1.9f, Elevation: 7) };
        var body = beetle.Rig.Attach(Joint.Body, (0, .38, 0));
        body.Ball(Ink, (0, -.04, -.08), (.33, .2, .45), 6).Ball(Gold, (0, .08, .2), (.33, .25, .2))
            .Paired.Ball(Gold, (.15, .1, -.2), (.25, .29, .4)).Ball(Team, (.2, .2, -.2), (.18, .21, .27), 6);
        var head = body.Attach(Joint.Head, (0, .04, .44));
        head.Ball(Ink * 2, (0, 0, 0), (.24, .19, .19)).Tube(Ivory, 5, (0, .08, .06, .09), (0, .28, .22, .07), (0, .55, .16, 0))
            .Paired.Ball(Frost, (.13, .04, .13), .065, 5)
            .Tube(Gold, 4, (.12, -.1, .1, .05), (.19, -.12, .28, .05), (.04, -.12, .42, 0));
        // The foot ends on the ground: the body is at .38, the hip .05 below it and the foot .33
        // lower still, which makes 0. Turning a leg about the upright axis does not alter that.
        void Leg(Carver leg) => leg.Tube(Ink * 2, 4, (0, 0, 0, .05), (.24, .06, .04, .05), (.32, -.33, .08, .015));
        body.AttachPair(Joint.LeftLeg, Joint.RightLeg, (.24, -.05, .22), leg => Leg(leg.Turn(0, -30, 0)));
        // Row puts two legs on each hind joint, which gives six legs on four joints. The two in a
        // row share a joint and so move as one.
        body.AttachPair(Joint.LeftHind, Joint.RightHind, (.26, -.05, -.16), leg => Leg(leg.Row(2, (0, 0, .26)).Turn(0, 20, 0)));
        return beetle;
    }

    public static Figure Herald()
    {
        var herald = new Biped("herald", Strike.Throw, 1.1, .88, Gait.Fly, 1.3).Torso(Gold, Team).Skirt(Team).Tabard(Ivory)
            .Arms(Fair, Fair).Legs(Ivory, Gold).Wings(wing => wing.Size(1.05).FeatherWing(Paper, Team));
        herald.Head.Face(Fair, Brass).Hair(0xF5D478, -.1).At(0, .92, -.05).Turn(-22, 0, 0).Ring(Sunlight, .32, .03, 10);
        herald.Right.Spear(Gold, Sunlight, .7);
        return herald;
    }

    public static Figure Ilune()
    {
        var oracle = new Biped("ilune", Strike.Cast, 1.15, .85, Gait.Glide).Torso(Ivory, Gold).Robe(Ivory, Gold).Tabard(Team)
            .Collar(Gold).Arms(Umber, Umber).Cape(Team);
        oracle.Head.Face(Umber, Soot, Mood.Serene).Hair(Ink, .12).Lathe(Gold, 8, (.44, .52), (.42, .6))
            .Spot(Frost, (0, .56, .42), .06, .08)
            .At(0, .5, -.36).Size(.88).Sun(Gold, Gold, 14);
        oracle.Head.Paired.At(.38, .05, .2).Spot(Gold, (0, 0, 0), .07, .1);
        oracle.Right.At(0, .36, .04).Ball(Sunlight, (0, 0, 0), .16, 8).Turn(25, 0, 25).Ring(Gold, .27, .02, 10);
        return oracle;
    }

    public static Figure Aurex()
    {
        Paint coat = 0xE8BC74;
        var lion = new Beast("aurex", coat, Ivory, 1.35, .74);
        lion.Head.Loft(coat, (-.28, .18, .2, .04), (-.1, .31, .28, 0), (.2, .31, .28, 0), (.32, .2, .18, 0))
            .Glare(Frost, (.14, .1, .283), .075).Box(coat, (0, .02, .3), (.13, .16, .14))
            .Ball(Bark, (0, -.04, .4), (.085, .05, .05), 5)
            .Ball(Ivory, (0, -.27, .27), (.12, .08, .1), 5).Spot(Soot, (0, -.19, .33), .11, .05)
            .Paired.Ball(Ivory, (.085, -.11, .32), .105).Ball(coat, (.28, .3, .05), .1, 5)
            .Spike(Paper, (.09, -.17, .36), (.09, -.27, .37), .025, 3);
        // The step is written with 11.0 to keep the fraction. As whole numbers 360 / 11 gives 32,
        // and eleven steps of 32 make 352, which would leave the ring of the mane 8 degrees short.
        lion.Head.At(0, 0, -.06).Fan(11, 360 / 11.0).Turn(-8, 0, 0).Blade(Gold, (0, .2, .13), (0, .42, .18), (0, .7, 0));
        // A turn of 16 degrees is about half of the 32.7 between blades, so this longer, darker
        // ring shows through the gaps of the one in front.
        lion.Head.At(0, 0, -.16).Turn(0, 0, 16).Fan(11, 360 / 11.0).Turn(-18, 0, 0)
            .Blade(0xC8702A, (0, .1, .16), (0, .5, .22), (0, .85, 0));
        lion.Body.Loft(Team, (-.16, .33, .22, -.15), (.18, .3, .22, -.15), (.32, .14, .22, -.15));
        lion.Tail.Tube(coat, 4, (0, 0, 0, .05), (0, .05, -.25, .045), (0, .42, -.32, .035))
            .Ball(Gold, (0, .5, -.32), (.1, .15, .1), 5);
        return lion;
    }

    public static Figure Colossus()
    {
        var giant = new Biped("colossus", Strike.Smash, 1.85, 1.45, baseRadius: .65) { Framing = new(Height: 2.35f) }
            .Torso(Ivory, Gold).Tabard(Team).Arms(Ivory, Gold, .135).Pauldrons(Gold, 1.6).Legs(Ivory, Gold);
        giant.Head.At(0, .05, 0).Size(.72).Blank(Ivory).Glare(Frost, (.135, .3, .314), .09).Box(Gold, (0, .02, .3), (.16, .3, .1))
            .Lathe(Gold, 10, (.41, .44), (.47, .6), (.34, .8), (.07, .95), (0, 1.2)).Drape(Team, 220, 0, (.55, -.05), (.41, .46));
        giant.Body.At(0, .32, .35).Size(.22).Sun(Flame * .6, Brass, 10);
        giant.Body.At(0, .85, -.25).Facing.Ring(Gold, .56, .035, 14);
        // The rays start at .57, just outside the ring's radius of .56, and share its centre, so
        // move the two together.
        giant.Body.At(0, .85, -.25).Fan(7, 28).Blade(Gold, (0, .57, .07), (0, .82, 0));
        return giant;
    }

    public static Figure Font()
    {
        var font = new Figure("font", Gait.Stand, Strike.Pulse, 1, 1.1) { Framing = new(Elevation: 7) };
        // The heights add up along the chain: the first ring lies at .47 on the lower pool, and
        // the second at .47 + .76 = 1.23, on the rim of the upper bowl.
        font.Rig.Lathe(Team, 12, (.85, 0), (.8, .15), (.95, .45)).Lathe(Flame * .7, 12, (.85, .4), (.85, .47))
            .Lathe(Ivory, 8, (.3, .4), (.15, .75), (.2, 1), (.55, 1.22)).Lathe(Flame * .7, 8, (.48, 1.2), (.48, 1.25))
            .At(0, .47, 0).Ring(Gold, .92, .07).At(0, .76, 0).Ring(Gold, .54, .05, 8);
        font.Rig.Around(6).Spot(Gold, (0, .27, .88), .17, .13);
        // Four streams leave the upper bowl and land at .74 from the axis, inside the lower pool's
        // radius of .85.
        font.Rig.Turn(0, 45, 0).Around(4).Tube(Flame * .8, 4, (0, 1.24, .5, .03), (0, 1.08, .68, .04), (0, .45, .74, .025));
        font.Rig.Attach(Joint.Spinner, (0, 1.8, 0)).Lathe(Flame, 6, (0, -.36), (.24, -.08), (0, .45)).Turn(20, 0, 0)
            .Ring(Gold, .44, .03);
        return font;
    }

    public static Figure Obelisk()
    {
        var tower = new Figure("obelisk", Gait.Stand, Strike.Pulse, 1, 1.1);
        tower.Rig.Lathe(Sandstone, 4, (1.1, 0), (1.04, .2)).Lathe(Team, 4, (.9, .18), (.82, .46)).Lathe(Gold, 4, (.7, .46), (.68, .58))
            .Lathe(Ivory, 4, (.58, .5), (.42, 1.5)).Lathe(Gold, 4, (.52, 1.48), (.52, 1.6), (.2, 1.68));
        // One banner for each of the four sides. At height 1 the ivory has a radius of .5, which
        // is .5 cos 45 = .354 at the middle of a side, so z .37 lies just outside it. The sides
        // lean in by about 6.5 degrees, and the Turn of -7 follows them.
        tower.Rig.Around(4).At(0, 1, .37).Turn(-7, 0, 0).Box(Team, (0, -.05, 0), (.3, .7, .03)).Size(.25).Sun(Brass, Gold, 8);
        var prism = tower.Rig.Attach(Joint.Lever, (0, 1.75, 0));
        prism.Plate(0xE4F0F2, .44, 0, (-.62, 0), (.62, 0), (0, 1)).Paired.At(.62, 0, 0).Ball(Gold, (0, 0, 0), .1, 5);
        // The rays leave the prism 16 degrees apart, the last one dipping 4 degrees below level.
        // At height .45 the slanted edge is at x .34, so starting at .3 hides their roots inside
        // the glass.
        foreach (var (turn, paint) in new[] { (-62, Sunlight), (-78, Spirit), (-94, Charm) })
            prism.At(.3, .45, 0).Turn(0, 0, turn).Blade(paint, (0, 0, .02), (0, .75, .09), (0, .95, 0));
        return tower;
    }
}
