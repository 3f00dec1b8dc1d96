/*
 * Carves camp figures and two structures, each method returning a finished Figure and keeping
 * nothing between calls. Colour is laid on in layers: a painted piece sits slightly outside or in
 * front of the one beneath it, or it would be hidden. What Staff and Spear return is used as a
 * frame at the weapon's head, so blades and bars are measured from there. Arm, an extension on
 * Carver, carves a single signal arm for Semaphore, which calls it twice.
 */
using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

// Those who make a line of a crowd: drill, shields, signals, a good dog and a bad joke.
public static partial class Humans
{
    public static Figure Pavisier()
    {
        var man = new Biped("pavisier", Strike.Thrust, girth: 1.08).Torso(Iron, Leather).Skirt(Team).Arms(Team, Leather, .1, .115)
            .Legs(Ink, Bark);
        man.Head.Face(Tan, Soot).Lathe(Team, 8, (.42, .42), (.39, .62), (.2, .74), (0, .76)).Drape(Iron, 240, 0, (.42, 0), (.4, .46));
        man.Right.Sword(Steel, Brass, .85, .1);
        (double, double)[] outline = [(-.6, -.62), (.6, -.62), (.6, .4), (.34, .6), (-.34, .6), (-.6, .4)];
        // One outline serves both plates, so they keep the same shape. The team plate is shrunk to
        // .86 across, from .6 to about .52, which leaves a steel border of about .08 on either
        // side.
        var pavise = man.Left.At(-.2, -.04, .24).Turn(0, 6, 0).Plate(Steel, .08, .05, outline);
        pavise.At(0, .02, .06).Size(.86, .88, 1).Plate(Team, .04, .07, outline);
        pavise.At(0, .02, .13).Box(Ivory, (0, -.02, 0), (.18, .98, .05)).Box(Ivory, (0, .1, 0), (.86, .18, .05));
        pavise.At(.4, -.1, .1).Turn(76, 22, 0).Size(.8).Arrow(Steel);
        return man;
    }

    public static Figure SiegeTower()
    {
        var tower = new Figure("siege_tower", Gait.Stand, Strike.Pulse, 1.15, 1.15) { Framing = new(Turn: -62) };
        // One wheel is carved and becomes four: Paired gives both sides, and Row gives two wheels
        // 1.12 apart along the tower. The quarter turn lays the axle sideways. With the centre at
        // .46 and a radius of .48, the rim just reaches the ground.
        tower.Rig.Paired.At(.78, .46, -.05).Row(2, (0, 0, 1.12)).Turn(0, 0, -90).Lathe(Team, 10, (.48, -.07), (.48, .07))
            .Lathe(PaleWood, 8, (.36, 0), (.35, .1), (.1, .12));
        tower.Rig.Loft(Wood, (.3, .68, .95, -.1), (1.3, .6, .78, 0), (1.75, .58, .55, .2)).Loft(Straw, (.85, .66, .9, -.04), (1.15, .64, .86, -.02))
            .Loft(PaleWood, (1.72, .74, .72, .12), (1.84, .74, .72, .12));
        tower.Rig.Paired.Box(Team, (.7, 2, .12), (.08, .34, 1.3));
        // The crew start at 1.84, the top of the deck, with a chest and no legs, so this height
        // must follow the deck's.
        tower.Rig.At(0, 1.84, -.05).Row(2, (.62, 0, 0)).Ball(Fair, (0, .38, .05), .2, 6).Lathe(Steel, 8, (.24, .42), (.2, .55), (0, .74))
            .Loft(Leather, (0, .17, .13, 0), (.28, .22, .15, 0));
        tower.Rig.At(0, 0, -1.02).Turn(20, 0, 0).Row(4, (0, .36, 0)).Box(PaleWood, (0, .95, 0), (.6, .07, .08));
        tower.Rig.At(-.5, 1.8, -.45).Rod(Bark, (0, 0, 0), (0, 1.1, 0), .04).At(0, 1.1, 0).Turn(0, 20, 0).Size(1.1).Pennant(Team);
        // The joint is the ramp's hinge. The board is 1.3 long around .62, so it runs from -.03 to
        // 1.27 and swings about its lower edge. Its faces are at .045 either way, and the iron
        // bands, from .04 to .07, sink in a little and stand proud of both.
        tower.Rig.Attach(Joint.Lever, (0, 1.5, .82)).Turn(32, 0, 0).Box(PaleWood, (0, .62, 0), (1.1, 1.3, .09))
            .Row(3, (0, .42, 0)).Box(Iron, (0, .62, .055), (1.1, .07, .03)).Box(Iron, (0, .62, -.055), (1.1, .07, .03));
        return tower;
    }

    public static Figure Hob()
    {
        Paint hair = 0xE4DCCB, coat = 0x6B6A34;
        var man = new Biped("hob", Strike.Thrust, 1.12, 1.28).Torso(coat, Leather).Skirt(coat * .8).Arms(coat, Tan, .12, .115)
            .Legs(PaleWood, Bark).Collar(Team, .04);
        man.Head.Face(Fair, hair, Mood.Calm).Ball(0xE08A6E, (0, .2, .36), (.07, .065, .06), 5)
            .Paired.Tube(hair, 5, (0, .15, .36, .05), (.17, .11, .36, .08), (.36, .2, .26, 0));
        man.Head.At(0, .53, 0).Turn(-10, 0, 6).Lathe(Leather, 11, (.82, -.04), (.78, .02), (.4, .07), (.34, .3), (.2, .37))
            .Lathe(Team, 11, (.42, .06), (.37, .31), (.2, .39)).At(-.36, .12, .1).Turn(0, 0, 32).Blade(Ember, (0, 0, .03), (0, .35, .09), (-.05, .62, 0));
        var spear = man.Right.Spear(Wood, Steel, 1.35);
        spear.Rod(Iron, (-.2, -.06, 0), (.2, -.06, 0), .03, 4);
        // The horn widens from .025 to .115. Its brass bell is wider still and starts at x .19,
        // before the ivory ends at .22, so the joint is covered.
        man.Trunk.At(.1, .06, .27).Turn(0, 0, 8).Tube(Ivory, 7, (-.24, .16, 0, .025), (-.13, 0, .03, .05), (.06, -.05, .04, .075), (.22, .05, .03, .115))
            .Tube(Brass, 7, (.19, .03, .03, .125), (.27, .09, .03, .14)).Ball(Brass, (-.24, .17, 0), .045, 5);
        return man;
    }

    public static Figure Biscuit()
    {
        Paint coat = 0xE0A050, patch = 0xFAF2E2;
        var dog = new Beast("biscuit", coat, patch, .82, .78);
        dog.Body.Ball(patch, (0, .02, .36), (.27, .3, .2)).At(0, .2, .42).Turn(38, 0, 0).Ring(Team, .3, .075, 9)
            .Ball(Gold, (0, -.06, .32), .08, 5);
        dog.Blanket(Team);
        dog.Head.Loft(coat, (-.22, .2, .2, 0), (-.06, .3, .27, 0), (.2, .28, .26, 0), (.3, .17, .17, -.02))
            .Facing.Loft(patch, (.18, .17, .12, .09), (.5, .13, .09, .1));
        // Blades point up, so the turn of 158 degrees makes the ears hang, 22 degrees off straight
        // down.
        dog.Head.Ball(Soot, (0, -.04, .53), (.085, .065, .06), 6).Ball(Blossom, (.05, -.24, .42), (.07, .035, .14), 5)
            .Paired.At(.27, .18, 0).Turn(0, 0, 158).Blade(0xA8652C, (0, 0, .08), (.03, .26, .14), (0, .5, .04));
        dog.Head.At(0, -.19, -.04).Eyes(Bark, Mood.Calm);
        // The pale tip starts at the very point where the tail's tube ends, so move both together.
        dog.Tail.Tube(coat, 5, (0, 0, 0, .07), (0, .2, -.14, .07), (0, .44, -.1, .05)).Spike(patch, (0, .44, -.1), (0, .62, .02), .055, 5);
        return dog;
    }

    public static Figure Maud()
    {
        Paint hair = 0x5A2E1E;
        var woman = new Biped("maud", Strike.Slash, 1.2, 1.15).Torso(Steel, Leather).Skirt(Team).Arms(Crimson, Leather, .11, .12)
            .Pauldrons(Steel, 1.35).Legs(Crimson, Ink);
        woman.Head.Face(Fair, hair).Hair(hair, -.1).Ball(hair, (0, .3, -.42), .17, 6).Spot(Blossom, (-.2, .17, .315), .05, .03);
        woman.Head.At(.06, .56, -.04).Turn(-10, 0, -16).Lathe(Ink, 10, (.4, -.04), (.4, .05)).Lathe(Team, 10, (.42, .04), (.66, .12), (.62, .22), (.3, .3), (0, .31))
            .Spot(Gold, (-.12, .07, .41), .09, .1).At(-.3, .14, .18).Turn(0, 0, 30).Blade(Ember, (0, 0, .03), (0, .34, .1), (.06, .62, 0));
        woman.Trunk.At(0, .33, .245).Turn(0, 0, -38).Box(Team, (0, 0, 0), (.72, .13, .03));
        var halberd = woman.Right.Staff(Wood, 1.25);
        // The axe blade lies on the positive x side and the back spike on the negative, both
        // reaching .36, with the long spike rising .52 between them.
        halberd.Spike(Steel, (0, 0, 0), (0, .52, 0), .06).Plate(Steel, .05, 0, (.03, -.1), (.26, -.3), (.36, -.02), (.28, .3), (.03, .12))
            .Spike(Steel, (0, .02, 0), (-.36, -.04, 0), .07).Lathe(Gold, 6, (.055, -.34), (.055, -.24));
        woman.Left.Rod(Leather, (0, -.1, -.2), (0, .14, .5), .035).Ball(Gold, (0, .14, .5), .06, 5);
        return woman;
    }

    public static Figure Motley()
    {
        Paint yellow = 0xF0C030, green = 0x2F9A62;
        var fool = new Biped("motley", Strike.Smash, 1.08, .88).Torso(yellow, Leather).Arms(yellow, Paper, .13).Legs(green, yellow, .1)
            .Skirt(green, .14).Collar(Team, .12);
        fool.Trunk.Loft(green, (.15, .14, .12, .13), (.4, .17, .13, .13), (.56, .12, .08, .1));
        fool.Head.Face(Paper, Ink, Mood.Calm).Paired.Spot(Ember, (.2, .17, .313), .06, .055).Spot(Ink, (.135, .17, .312), .014, .07, 4);
        fool.Head.Ball(Ember, (0, .22, .35), .07, 5).Lathe(Team, 9, (.43, .42), (.44, .54), (.3, .66));
        // The added 60 sets the three points of the cap at 60, 180 and 300 degrees. Angle 0 is the
        // front, so none hangs over the face and one falls straight back. Each tube thins from .26
        // to .05 as it arcs over, and the bell sits at its end.
        foreach (var (turn, paint) in new[] { (0, Team), (120, yellow), (240, green) })
        {
            fool.Head.At(0, .5, 0).Turn(0, turn + 60, 0).Tube(paint, 6, (0, .02, .1, .26), (0, .34, .3, .21), (0, .42, .66, .13), (0, .16, .86, .05))
                .Ball(Gold, (0, .08, .89), .105, 6);
        }
        // The stick carries a small copy of a fool's head: the frame is moved to the rod's end at
        // .5 and shrunk to .55, so the face, cap and bells are written at full size.
        var stick = fool.Right.Rod(Crimson, (0, -.35, 0), (0, .5, 0), .04).At(0, .5, 0).Size(.55);
        stick.Face(Fair, Ink, Mood.Calm).Lathe(Team, 7, (.42, .45), (.3, .66), (0, .95)).Paired.Tube(Team, 5, (.1, .6, 0, .2), (.5, .8, 0, .12), (.7, .5, 0, 0))
            .Ball(Gold, (.7, .48, 0), .1, 5);
        return fool;
    }

    public static Figure Semaphore()
    {
        var mast = new Figure("semaphore", Gait.Stand, Strike.Pulse, 1, 1.1);
        mast.Rig.Lathe(Wood, 4, (.95, 0), (.9, .2)).Lathe(PaleWood, 4, (.66, .2), (.42, 1), (.66, 1.05), (.66, 1.15))
            .Lathe(Team, 8, (.6, 1.14), (.6, 1.17)).Rod(Wood, (0, 1.1, 0), (0, 3.75, 0), .09, 6).Lathe(Gold, 6, (.14, 3.7), (.14, 3.8), (0, 4.05));
        // The stays rise from the platform's corners and end .06 from the axis, inside the mast's
        // radius of .09, so that they join it.
        mast.Rig.Around(4).Turn(0, 45, 0).Rod(Bark, (0, 1.15, .52), (0, 2.1, .06), .035, 4);
        mast.Rig.At(0, 0, .62).Plate(Bark, .14, 0, (-.17, 0), (.17, 0), (.17, .45), (0, .6), (-.17, .45));
        mast.Rig.At(0, 2.35, .12).Size(.62).Lantern(Brass, Flame);
        var beam = mast.Rig.Attach(Joint.Lever, (0, 3.35, .12)).Turn(0, 0, 24);
        beam.Box(PaleWood, (0, 0, 0), (2.1, .15, .1)).Spot(Gold, (0, 0, .06), .13, .13);
        // The arms hang near the ends of the beam, which reach 1.05, and tilt with it. All the
        // turns are about z, so they add: 24 + 78 = 102 degrees for this arm and 24 + 118 = 142
        // for the other. The two differ so that the pair makes a sign.
        beam.At(1.02, 0, .03).Turn(0, 0, 78).Arm();
        beam.At(-1.02, 0, .03).Turn(0, 0, 118).Arm();
        return mast;
    }

    /// <summary>A signal arm: a board that tells its letter by how it hangs.</summary>
    private static void Arm(this Carver joint) => joint.Box(PaleWood, (.3, 0, 0), (.75, .09, .07)).Box(Team, (.62, 0, .02), (.85, .4, .06))
        .Box(Ivory, (.62, 0, .055), (.85, .1, .02)).Spot(Gold, (0, 0, .06), .08, .08);
}
