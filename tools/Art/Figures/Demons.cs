/*
 * Builds demon figures from painted shapes and holds what the whole partial class shares: the two
 * hide colours and the Tail helper. Each public method makes a fresh Biped, Beast or bare Figure,
 * dresses it through chained carving calls and returns it. Ready bodies supply frames such as
 * Head, Trunk and Right; a bare Figure offers its Rig, from which joints are attached where a part
 * must move by itself. Lengths are tuned by hand to one another, so moving one shape often means
 * moving those laid upon it.
 */
using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

/// <summary>Ember and basalt: spikes, horns, cracks that glow.</summary>
public static partial class Demons
{
    private static readonly Paint Hide = 0x8E4A3C, DarkHide = 0x5E2C30;

    public static Figure Imp()
    {
        // Its head is a live coal, so that a swarm can be counted.
        Paint coal = Paint.Glow(0xFF9A3C) * .85, ash = 0xD6C4BC;
        var imp = new Biped("imp", Strike.Thrust, .8, .8).Torso(Team, Soot).Skirt(Team, .12).Arms(ash, ash, .09, .085)
            .Legs(ash, Soot, .09);
        imp.Trunk.At(0, .58, 0).Ring(Soot, .2, .08, 6);
        // Soot goes in as the light, so sockets and eyes merge into one dark shape. On a glowing
        // head that reads better than the bright eyes of the other demons would.
        imp.Head.Size(1.15).Blank(coal).Glare(Soot, (.135, .34, .314), .1).Fangs().Horns(Team, .85);
        imp.Right.Staff(BlackIron, .9).Paired.Tube(Steel, 4, (0, 0, 0, .05), (.2, .08, 0, .05), (.2, .46, 0, 0));
        Tail(imp);
        return imp;
    }

    public static Figure Hound()
    {
        Paint ash = 0xB0A09C;
        var hound = new Beast("hound", ash, Soot, 1);
        hound.Muzzle(ash, Soot, Flame, .25);
        hound.Blanket(Team);
        // Horns is measured for a biped, whose horns root at .52 above the chin. Scaled by .7 and
        // lowered by .2, the root comes to .164 on the hound's head.
        hound.Head.At(0, -.2, -.05).Size(.7).Horns(Bone, .8);
        hound.Head.Ball(Lava, (0, -.19, .3), (.1, .05, .17), 5).At(0, .2, -.12).Turn(-25, 0, 0).Size(.85).Fire(Lava, Flame);
        hound.Body.At(0, .22, -.1).Row(3, (0, .03, .24)).Turn(-30, 0, 0).Spike(Flame, (0, 0, 0), (0, .62, 0), .15);
        // The spikes start at .36, inside a collar that reaches .32 + .08 = .40, so their bases
        // stay hidden. They share its frame and keep its tilt of 40 degrees.
        hound.Body.At(0, .18, .4).Turn(40, 0, 0).Ring(Team, .32, .08, 8).Around(6).Spike(Steel, (0, 0, .36), (0, 0, .53), .05, 3);
        hound.Tail.Tube(Basalt, 4, (0, 0, 0, .07), (0, .2, -.28, .04)).At(0, .18, -.28).Size(.42).Fire(Lava, Flame);
        return hound;
    }

    public static Figure Hurler()
    {
        Paint skin = 0x8A7690;
        var brute = new Biped("hurler", Strike.Throw, 1.05, 1.25, baseRadius: .66).Torso(skin, Basalt).Skirt(Team, .1)
            .Arms(skin, BlackIron).Legs(skin, Basalt);
        brute.Trunk.Ball(skin * 1.15, (0, .22, .1), (.28, .24, .24));
        // Single pieces on the middle line, such as the bone horn, have to come before Paired,
        // since what follows it is made on both sides. Glare mirrors its eyes too, but returns the
        // plain head.
        brute.Head.Blank(skin).Glare(Flame, (.135, .35, .314), .08).Loft(skin * .8, (-.02, .3, .26, .1), (.17, .37, .3, .08))
            .Lathe(Team, 8, (.4, .46), (.33, .64), (0, .72))
            .Tube(Bone, 5, (0, .62, .12, .12), (0, .88, .2, .07), (0, 1.08, .12, 0))
            .Paired.Spike(Ivory, (.19, .14, .35), (.24, .33, .39), .05).Blade(skin, (.32, .32, .09), (.6, .28, 0));
        brute.Right.At(0, .3, 0).Molten(.29);
        return brute;
    }

    public static Figure Bat()
    {
        var bat = new Figure("bat", Gait.Fly, Strike.Bite);
        var body = bat.Rig.Attach(Joint.Body, (0, 1.7, 0));
        body.AttachPair(Joint.LeftWing, Joint.RightWing, (.26, 0, -.08), wing => wing.Size(.8).BatWing(Team, Cream * .8));
        body.Tube(DarkHide, 4, (0, -.2, -.1, .12), (0, -.55, -.2, .05), (.15, -.75, -.1, 0))
            .Paired.Spike(Bone, (.15, -.28, .05), (.17, -.52, .14), .06);
        // The head shares the body's origin, so the bat is one ball with wings and a tail. It
        // still has a joint to itself and can turn without them.
        var head = body.Attach(Joint.Head, (0, 0, 0));
        // The single eye bulges to .25 + .12 = .37, and the pupil lies at .372, a hair in front.
        // Move or swell the eye and the pupil must follow, or it sinks from sight.
        head.Ball(0xE0A08C, (0, 0, 0), (.38, .37, .34)).Ball(Flame * .7, (0, .08, .25), (.19, .16, .12))
            .Spot(Soot, (0, .08, .372), .035, .11)
            .Spot(Soot, (0, -.17, .3), .17, .06).Paired.Spike(Ivory, (.09, -.13, .32), (.08, -.3, .32), .04, 3)
            .Rod(Basalt, (0, .19, .35), (.23, .27, .24), .045, 4).Blade(Basalt, (.18, .22, .11), (.28, .45, .13), (.34, .78, 0));
        return bat;
    }

    public static Figure Vessa()
    {
        Paint skin = 0xB98C90;
        var witch = new Biped("vessa", Strike.Slash, 1.15, .8).Torso(BlackIron, Gold).Skirt(Team, .12).Arms(skin, BlackIron)
            .Legs(Ink, BlackIron)
            .Wings(wing => wing.Size(.95).BatWing(Team, Basalt));
        witch.Head.Blank(skin).Glare(Flame, (.135, .3, .314), .08).Spot(Soot, (0, .13, .314), .06, .02).Hair(Ink, .25)
            .Paired.Tube(Bone, 5, (.18, .62, .12, .1), (.38, .82, .05, .11), (.6, .68, .02, .09), (.58, .42, .12, .06),
                (.48, .36, .3, 0));
        // The lash begins at (0, .25, 0), exactly where the golden grip ends, and its last radius
        // of 0 draws it to a point.
        witch.Right.Rod(Gold, (0, -.15, 0), (0, .25, 0), .045)
            .Tube(Lava, 4, (0, .25, 0, .04), (-.1, .65, 0, .04), (.05, 1.05, -.1, .04),
            (.45, 1.3, -.2, .035), (.9, 1.28, -.3, .03), (1.2, 1.05, -.3, .025), (1.5, 1.15, -.3, 0));
        witch.Left.At(0, .12, 0).Size(.36).Fire(Lava, Flame);
        Tail(witch);
        return witch;
    }

    public static Figure Gorrak()
    {
        var brute = new Biped("gorrak", Strike.Smash, 1.5, 1.5, baseRadius: .67).Torso(Hide, BlackIron).Skirt(Team, .12)
            .Arms(Hide, BlackIron, .12).Pauldrons(Team, 1.5, Bone).Legs(Basalt, Soot);
        brute.Head.Size(.88).Blank(DarkHide).Glare(Flame, (.14, .4, .314), .08).Horns(Bone, 1.25)
            .Loft(Hide, (0, .2, .14, .28), (.16, .24, .17, .29), (.29, .15, .1, .27)).At(0, .04, .46)
            .Facing.Ring(Gold, .09, .022, 7);
        // These start from the unscaled Head, while the snout was carved at .88. Its front, .17 +
        // .29 = .46, therefore lies at .46 * .88 = .405 here, which is the depth given to the
        // nostrils.
        brute.Head.Paired.Spot(Soot, (.07, .15, .405), .035, .028);
        brute.Trunk.Paired.At(0, 0, .24).Blade(Lava, (.02, .16, .005), (.08, .25, .02), (.05, .32, .02), (.17, .42, 0));
        brute.Right.Staff(Bark, .95).Spike(BlackIron, (0, 0, 0), (0, .25, 0), .06).At(0, -.2, 0).Paired
            .Plate(Iron, .04, .04, (0, -.09), (.3, -.3), (.41, -.1), (.41, .1), (.3, .3), (0, .09))
            .Blade(Lava, (.28, -.35, 0), (.42, -.12, .04), (.42, .12, .04), (.28, .35, 0));
        return brute;
    }

    public static Figure Pyrrhax()
    {
        var dragon = new Beast("pyrrhax", Hide, Basalt, 1.5, .8, Gait.Fly, .75);
        dragon.Head.Loft(Hide, (-.18, .22, .2, 0), (0, .3, .27, 0), (.2, .27, .26, 0), (.3, .16, .16, -.04))
            .Glare(Flame, (.14, .13, .27), .08)
            .Ball(Flame, (0, -.17, .33), (.13, .08, .24), 5).Facing.Loft(Hide, (.2, .21, .1, .04), (.66, .14, .07, .04));
        // The lower jaw is lofted upward and then tipped forward. A turn of 90 would point it
        // straight ahead; 116 drops it 26 degrees further, so the mouth hangs open around the
        // flame.
        dragon.Head.Spike(Bone, (0, 0, .55), (0, .2, .6), .055).At(0, -.17, .1).Turn(116, 0, 0)
            .Loft(DarkHide, (0, .2, .06, 0), (.52, .11, .04, 0));
        dragon.Head.Paired.Tube(Bone, 5, (.16, .2, -.02, .1), (.3, .45, -.2, .075), (.3, .8, -.26, 0))
            .Spike(Basalt, (.24, 0, 0), (.55, .12, -.2), .11)
            .Spike(Basalt, (.2, -.12, 0), (.45, -.2, -.15), .08).At(.12, -.1, .47).Row(3, (-.015, 0, .12))
            .Spike(Ivory, (0, 0, 0), (0, -.11, 0), .028, 3);
        dragon.Body.Ball(Straw, (0, -.04, .42), (.24, .3, .23), 6).At(0, .22, -.15).Row(3, (0, .03, .24))
            .Spike(Basalt, (0, 0, 0), (0, .28, -.1), .09);
        // One lambda shapes both wings, so a change made in it reaches left and right alike.
        dragon.Body.AttachPair(Joint.LeftWing, Joint.RightWing, (.2, .22, .1), wing => wing.Turn(-25, 10, 0).Size(1.25)
            .BatWing(Team, DarkHide));
        dragon.Tail.Tube(Hide, 5, (0, -.08, .05, .16), (0, -.25, -.35, .11), (.2, -.15, -.7, .06), (.3, .1, -.8, .03))
            .At(.3, .06, -.8).Size(.4).Fire(Lava, Flame);
        return dragon;
    }

    public static Figure Gate()
    {
        var gate = new Figure("gate", Gait.Stand, Strike.Pulse, 1, 1.1);
        // The glowing ball is only .08 deep against .6 and .9, which flattens it into a curtain
        // between the posts. No joint is attached in this method; all is carved on the rig.
        gate.Rig.Loft(Basalt, (0, .95, .6, 0), (.22, .85, .45, 0)).Ball(Paint.Glow(0x8A1410), (0, 1.1, 0), (.6, .9, .08), 10)
            .Paired.Tube(Team, 5, (.65, .1, 0, .3), (.78, .9, 0, .22), (.6, 1.7, 0, .22), (.1, 2.1, 0, .2))
            .Spike(Bone, (.85, .8, 0), (1.25, 1.1, 0), .12).Spike(Bone, (.72, 1.45, 0), (1.12, 1.9, 0), .12)
            .At(.74, 1.25, .25).Plate(Straw, .02, .02, (-.14, 0), (-.14, -.7), (0, -.9), (.14, -.7), (.14, 0));
        gate.Rig.At(0, .22, .08).Size(1.25, 1.5, .4).Fire(Lava, Flame);
        // Blank, Glare, Fangs and Horns take any carver, so a moved and scaled rig frame serves as
        // the head. Chained together they share that frame and stay in line.
        gate.Rig.At(0, 1.8, .12).Size(.85).Blank(Basalt * 2).Glare(Flame, (.135, .34, .314), .095).Fangs().Horns(Bone, 1.1);
        return gate;
    }

    public static Figure Spire()
    {
        // A serpent's neck: nothing in a camp stands like it.
        Paint scales = Basalt * 2.4;
        var spire = new Figure("spire", Gait.Stand, Strike.Pulse, 1, 1.1);
        spire.Rig.Lathe(Basalt * 1.5, 6, (.95, 0), (.66, .34)).Around(5).Spike(Basalt * 1.5, (0, .1, .62), (0, .85, 1), .2);
        // The straw belly is a second tube set forward in the first. At height 1.35 it reaches z
        // -.2 + .18 = -.02 against the neck's -.42 + .32 = -.10, so it shows in front.
        spire.Rig.Tube(Team, 7, (0, .1, .1, .56), (-.08, .75, -.36, .42), (0, 1.35, -.42, .32), (0, 1.85, -.12, .28))
            .Tube(Straw, 5, (0, .25, .46, .22), (-.06, .8, -.08, .24), (0, 1.35, -.2, .18), (0, 1.7, .04, .12));
        spire.Rig.At(0, 1.15, -.7).Row(3, (0, .42, .04)).Spike(Bone, (0, 0, .1), (0, .16, -.34), .1);
        var head = spire.Rig.Attach(Joint.Head, (0, 1.95, .05));
        head.Loft(scales, (-.24, .28, .3, 0), (0, .4, .36, 0), (.24, .34, .32, -.02), (.36, .18, .18, -.04)).Glare(Flame, (.19, .1, .36), .12)
            .Facing.Loft(scales * 1.25, (.26, .28, .14, .06), (.78, .2, .09, .04));
        head.At(0, -.26, .1).Turn(112, 0, 0).Loft(scales * .8, (0, .24, .08, 0), (.58, .14, .05, 0));
        // Jaw and flame point out of the same mouth: the jaw's 112 degrees dips 22 below level,
        // and the flame's 84 rises 6 above it, which keeps the fire clear of the jaw.
        head.At(0, -.2, .5).Turn(84, 0, 0).Size(.75, 1.15, .6).Fire(Lava, Flame);
        head.At(0, -.38, -.08).Size(1.15).Horns(Bone, .8);
        return spire;
    }

    /// <summary>
    /// Gives a biped a tail on a joint of its own, set .15 behind the Body frame. The barb is
    /// rooted at (.68, .28, -.3), just under the tube's end at .3, so the two overlap; move the
    /// last point and the barb together.
    /// </summary>
    private static void Tail(Biped demon) => demon.Body.Attach(Joint.Tail, (0, 0, -.15))
        .Tube(DarkHide, 4, (0, 0, 0, .05), (.3, -.15, -.3, .04), (.62, .05, -.35, .035), (.68, .3, -.3, .025))
        .At(.68, .28, -.3).Blade(DarkHide, (0, 0, .12), (0, .26, 0));
}
