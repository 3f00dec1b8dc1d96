/*
 * Builds demon figures, one to a method: each makes a new Biped or bare Figure, carves painted
 * shapes into its frames and returns it, so no method depends on another having run. In a chain of
 * calls, At, Turn and Size set the frame for whatever follows, while a carver kept in a variable
 * can be used again from its own origin. FireWheel and Mortar have no ready limbs and attach their
 * own joints. Faces, horns and skulls come from the extension methods in Features, which expect
 * the proportions of a biped's head.
 */
using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

// Those whom it is best to meet from far away, whichever side they are on.
public static partial class Demons
{
    public static Figure Gunner()
    {
        Paint skin = 0xB0563C;
        var gunner = new Biped("gunner", Strike.Shoot, .98, 1.15, baseRadius: .64) { Framing = new(Height: 3) }
            .Torso(DarkHide, Gold).Skirt(Team, .1).Arms(Team, skin, .11, .12).Legs(Basalt, Soot);
        // The hat is cut in one tilted frame: a lathe of three sides gives a triangular brim, and
        // one of eight the crown. It sits at .58, a little under the skull's top at .64, so no gap
        // shows.
        gunner.Head.Blank(skin).Glare(Flame, (.135, .32, .314), .085).Fangs().Horns(Bone, .7)
            .At(0, .58, 0).Turn(-6, 0, 0).Lathe(Team, 3, (.8, -.02), (.74, .12), (.4, .1))
            .Lathe(TeamDark, 8, (.38, .08), (.3, .34));
        gunner.Trunk.At(0, .32, 0).Turn(0, 0, 32).Ring(Leather, .36, .05, 8).Around(6).Ball(Lava, (0, 0, .4), .055, 4);
        var gun = gunner.Left.At(0, .1, .02).Facing.Lathe(Wood, 6, (.09, -.45), (.12, -.15), (.1, .12))
            .Lathe(BlackIron * 1.4, 8, (.11, .06), (.13, .3), (.22, .44), (.45, .68), (.38, .68), (.16, .46));
        // The lava disc lies .67 - .14 = .53 along the barrel, where the bell's inner wall is .23
        // from the axis. Its radius of .25 buries the edge in the wall, so reshape the two
        // together.
        gun.At(0, .67, 0).Ring(Gold, .42, .05, 8).Lathe(Lava, 8, (.25, -.14), (.25, -.13));
        return gunner;
    }

    /// <summary>An imp who got into a cartwheel and cannot get out.</summary>
    public static Figure FireWheel()
    {
        var wheel = new Figure("firewheel", Gait.Roll, Strike.Bite, 1.12, .72);
        // The quarter turn lays the wheel's axis along x. The outer ring reaches .98 + .085 =
        // 1.065 from a centre 1.06 high, just enough to touch the ground, so change radius and
        // height together.
        var rim = wheel.Rig.Attach(Joint.Spinner, (0, 1.06, 0)).Turn(0, 0, 90);
        rim.Size(1, 1.3, 1).Ring(Bark, .88, .13, 14);
        rim.Size(1, 2.4, 1).Ring(Team, .98, .085, 14);
        rim.Around(8).At(0, 0, .98).Turn(90, 0, 0)
            .Tube(Lava, 5, (0, 0, 0, .16), (0, .16, .04, .2), (0, .34, .14, .1), (0, .56, .3, 0))
            .Tube(Flame, 4, (0, 0, .02, .1), (0, .2, .08, .15), (0, .4, .22, 0));
        rim.Around(8).Row(2, (0, .32, 0)).Ball(Gold, (0, 0, .88), .06, 4);

        // The imp hangs from the rig and not from the rim, so turning the Spinner joint does not
        // carry him round with it.
        var body = wheel.Rig.Attach(Joint.Body, (0, .62, 0));
        body.Loft(Hide, (-.16, .2, .18, 0), (.12, .25, .21, 0), (.34, .16, .14, 0)).Lathe(Team, 7, (.3, -.24), (.25, .02));
        body.Paired.Tube(Hide, 5, (.2, .26, 0, .07), (.52, .3, .08, .065), (.72, .56, .14, .06))
            .Ball(Hide, (.74, .62, .14), .1, 5)
            .Tube(Hide, 5, (.12, -.12, 0, .09), (.42, -.26, .14, .075), (.62, -.12, .2, .06))
            .Ball(Basalt, (.66, -.1, .24), .1, 5);
        var head = body.Attach(Joint.Head, (0, .32, .04));
        head.Size(.92).Blank(Hide).Eyes(Soot, Mood.Calm).Fangs().Horns(Basalt, .5)
            .Paired.Blade(Hide, (.3, .28, .08), (.48, .36, .13), (.82, .5, 0));
        return wheel;
    }

    public static Figure Boiler()
    {
        Paint copper = Paint.Metal(0xC8703C);
        var boiler = new Biped("boiler", Strike.Smash, 1.2, 1.2, hips: .42, baseRadius: .72).Arms(BlackIron, Iron, .13, .1);
        boiler.Legs(Iron, BlackIron, .13);
        boiler.Body.Lathe(copper, 10, (.34, -.16), (.62, .08), (.7, .42), (.6, .76), (.3, .96))
            .Lathe(Team, 10, (.715, .34), (.715, .52))
            .Lathe(Team, 10, (.58, .78), (.32, .98), (0, 1.02)).Around(10).Ball(Gold, (0, .43, .72), .045, 4);
        var door = boiler.Body.At(0, .14, .6).Turn(-14, 0, 0);
        // Facing turns only this lathe; the lava and the bars start again from the plain door
        // frame. Depths must keep climbing outward: plate .1, lava .12, bars .15.
        door.Facing.Lathe(BlackIron, 8, (.36, -.05), (.36, .08), (.27, .1));
        door.Spot(Lava, (0, 0, .12), .27, .25, 8).Row(4, (.12, 0, 0)).Rod(BlackIron, (0, -.24, .15), (0, .24, .15), .028, 3);
        // Glare returns the carver it was called on, so the next At is measured from the shifted
        // eye frame. It takes back .42 and .2, leaving the chimney at (0, 0, -.02).
        boiler.Head.At(0, .42, .18).Glare(Flame, (.17, -.16, .42), .1).At(0, -.42, -.2)
            .Lathe(BlackIron, 8, (.17, .3), (.14, .9), (.24, .96), (.24, 1.06), (.14, 1.06))
            .Lathe(Lava, 8, (.13, 1.04), (.13, 1.05))
            .At(0, 1.04, 0).Ball(Paper * .9, (.05, .16, -.04), .2, 6).Ball(Paper * .9, (.14, .42, -.14), .27, 6);
        boiler.Body.Paired.At(.52, .74, -.06).Turn(0, 0, -38).Lathe(Brass, 6, (.09, 0), (.07, .2), (.13, .22), (.13, .32));
        return boiler;
    }

    public static Figure Nick()
    {
        Paint skin = 0xC04A38;
        var gambler = new Biped("nick", Strike.Throw, 1.2, .8).Torso(Ivory, Crimson).Skirt(Ink, .1).Arms(Team, Ivory, .1)
            .Legs(Ink, Soot).Cape(Team, .34).Collar(Crimson, .05);
        gambler.Head.Face(skin, Soot, Mood.Serene).Horns(Soot, .8).Spike(Soot, (0, .03, .3), (0, -.2, .42), .07)
            .At(0, .58, 0).Turn(-8, 0, 9).Lathe(Ink, 10, (.58, 0), (.56, .05), (.34, .07), (.4, .72))
            .Lathe(Team, 10, (.36, .08), (.375, .24));
        var coin = gambler.Right.At(0, .5, 0);
        coin.Facing.Lathe(Gold, 14, (.44, -.05), (.46, 0), (.44, .05)).Lathe(Brass, 14, (.35, -.06), (.35, .06));
        // Skull grows upward from its origin, from -.04 to .66. At .62 scale and lowered by .22 it
        // runs from about -.24 to .19, within the coin's radius of .44.
        coin.At(0, -.22, .07).Size(.62).Skull(Lava);
        coin.At(0, .22, -.07).Turn(0, 180, 0).Fan(2, 90).Box(Gold, (0, 0, .01), (.1, .42, .03));
        Tail(gambler);
        return gambler;
    }

    public static Figure Wrath()
    {
        Paint skin = 0xD8442C;
        var imp = new Biped("wrath", Strike.Slash, .84, 1.05, baseRadius: .7).Torso(skin, Basalt).Skirt(Team, .12)
            .Arms(skin, BlackIron, .12, .1).Pauldrons(Team, 1.3).Legs(skin, Soot, .1);
        imp.Head.Size(1.35, 1.2, 1.3).Blank(skin).Glare(Sunlight, (.14, .28, .314), .1).Fangs().Horns(Bone, .6)
            .Paired.At(.15, .44, .32).Turn(0, 0, 24).Box(Soot, (0, 0, 0), (.24, .09, .06));
        // This starts from the unscaled Head. The skull above was stretched to .64 * 1.2 = .768,
        // so a fire rooted at .74 begins just inside it.
        imp.Head.At(0, .74, 0).Size(.55, .8, .55).Fire(Lava, Flame);
        imp.Right.Staff(Bark, 1.25).Spike(BlackIron, (0, 0, 0), (0, .25, 0), .07).At(0, -.22, 0).Paired
            .Plate(Iron, .06, .05, (0, -.14), (.42, -.5), (.68, -.22), (.7, .22), (.42, .5), (0, .14))
            .Blade(Lava, (.5, -.44, 0), (.7, -.16, .05), (.7, .16, .05), (.5, .44, 0));
        return imp;
    }

    public static Figure Mortar()
    {
        var mortar = new Figure("mortar", Gait.Stand, Strike.Pulse, 1, 1.1);
        mortar.Rig.Loft(Basalt * 1.5, (0, .8, .86, 0), (.2, .72, .78, 0)).Loft(Team, (.2, .6, .62, -.12), (.36, .54, .5, -.12))
            .Paired.At(.62, .42, -.1).Turn(0, 0, 90).Lathe(Wood, 10, (.42, -.06), (.42, .08))
            .Lathe(BlackIron, 10, (.46, -.02), (.46, .04))
            .Lathe(Gold, 6, (.12, -.16), (.12, -.06));
        mortar.Rig.At(0, 0, .88).Row(2, (1.05, 0, 0)).Ball(BlackIron, (0, .2, 0), .2, 6);
        // What is carved from this frame belongs to the Lever joint, so face, horns and muzzle
        // tilt with the barrel while the carriage and wheels stay on the rig.
        var barrel = mortar.Rig.Attach(Joint.Lever, (0, .7, -.12)).Turn(10, 0, 0);
        barrel.Lathe(Brass, 10, (.2, -.45), (.5, -.24), (.54, .3), (.47, .78), (.55, 1.06), (.56, 1.2),
                (.38, 1.2), (.35, .95))
            .Lathe(Team, 10, (.57, -.1), (.58, .1)).Lathe(Lava, 10, (.37, 1.06), (.37, 1.07)).At(0, 1.12, 0)
            .Ring(Team, .56, .1, 10);
        var face = barrel.At(0, .36, .24).Size(1.1);
        face.Glare(Flame, (.2, .22, .3), .14).Paired.At(.2, .42, .32).Turn(0, 0, 20).Box(Bone, (0, 0, 0), (.36, .1, .1));
        face.At(0, 0, .29).Tube(Soot, 4, (-.2, -.07, 0, .03), (0, .03, .02, .05), (.2, -.07, 0, .03));
        // Horns roots each horn at x .24, y .52. Scaled by 1.85 and lowered by .2, that becomes x
        // .444, y .762, just inside a barrel wall of about .47.
        barrel.At(0, -.2, 0).Size(1.85).Horns(Bone, .75);
        return mortar;
    }
}
