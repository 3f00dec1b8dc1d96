/*
 * Builds mourners, a gravedigger and monsters of bone, each method carving a fresh figure and
 * returning it, with nothing shared between calls. People start from a Biped whose chained calls
 * clothe it, after which props go on its head, trunk and hands; the dragon starts from a Beast;
 * the clock and the flying skull start from a bare Figure and attach their own joints. A piece
 * belongs to the part it is carved on, so the choice of part matters as much as the place.
 * DragonSkull and TornWing serve both Skarn and SkarnHead, and BoneHorse gives Hugh his mount.
 */
using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

// Those who will not stay in the ground, and the man who put them there.
public static partial class Ghosts
{
    public static Figure Patient()
    {
        Paint skin = 0xB9D08E, gown = 0xE9E6D4;
        var patient = new Biped("patient", Strike.Smash, 1, .8, baseRadius: .56).Torso(gown, Team).Robe(gown, gown * .75, .08)
            .Arms(gown, skin, .13).Collar(Team, .05);
        patient.Head.Face(skin, Shroud, Mood.Calm);

        // A cloth against the toothache, and a thermometer for the rest.
        patient.Head.At(0, .31, .13).Size(.98, 1, 1.7).Facing.Ring(Team, .375, .075, 10);
        patient.Head.At(0, .71, .13).Ball(Team, (0, .02, 0), .11, 5).Paired.Turn(0, 0, -52)
            .Blade(Team, (0, 0, .05), (0, .26, .12), (.05, .5, 0));
        patient.Head.At(.1, .13, .34).Turn(78, 48, 0)
            .Rod(Paper, (0, 0, 0), (0, .34, 0), .032, 4).Ball(Crimson, (0, .36, 0), .055, 5);
        foreach (var (x, y) in new[] { (-.2, .16), (.22, .14), (.05, .45) })
            patient.Head.Spot(Moss * .8, (x, y, .318), .035, .035, 5);
        // Staff goes on from the pole's end, and the disc's centre is .3 above that with a radius
        // of .36, so its rim overlaps the wood by .06.
        patient.Right.Staff(Wood, .75).At(0, .3, 0).Facing.Lathe(Brass, 10, (.3, -.07), (.36, 0), (.3, .07))
            .Ring(BlackIron, .2, .03, 8);
        patient.Left.Sheet(Paper, (-.12, .02, .1), (-.1, -.36, .12), (.06, -.3, .14), (.14, -.4, .1), (.12, .02, .1));
        return patient;
    }

    public static Figure Digby()
    {
        Paint coat = 0x55503F, skin = 0xA9BFA0;
        var digby = new Biped("digby", Strike.Smash, 1.2, 1.1, baseRadius: .62).Torso(coat, Leather).Skirt(coat, .06)
            .Arms(coat, skin, .12).Collar(Team, .08).Legs(Bark, BlackIron);
        digby.Head.Face(skin, Bone, Mood.Stern).Beard(Bone, .3)
            .Lathe(Team, 10, (.64, .44), (.4, .54), (.37, .68), (.24, .84), (0, .88))
            .Lathe(TeamDark, 10, (.41, .53), (.395, .62));
        digby.Right.Staff(Wood, .72).Rod(Wood, (-.16, -.52, 0), (.16, -.52, 0), .04, 4)
            .Plate(Steel, .05, .05, (-.28, 0), (-.3, .42), (0, .66), (.3, .42), (.28, 0)).Box(Iron, (0, 0, 0), (.6, .07, .09));

        // The stone is always ready, and has no name on it yet.
        var stone = digby.Body.At(0, .2, -.46).Turn(-8, 0, 5)
            .Plate(Slate * 1.35, .2, 0, (-.5, -.3), (.5, -.3), (.5, .72), (.32, 1.02), (0, 1.12), (-.32, 1.02), (-.5, .72));
        // An upright and a bar .4 wide make the cross. The half turn makes it face away from the
        // back that carries the stone.
        stone.At(0, .62, -.11).Turn(0, 180, 0).Box(Spirit * .8, (0, 0, 0), (.1, .6, .03))
            .Box(Spirit * .8, (0, .12, 0), (.4, .1, .03));
        stone.Paired.Rod(Leather, (.3, .28, .1), (.24, .02, .62), .04, 4);
        // The lantern is 1 high and stands on its origin, so at .42 of the size it reaches from
        // -.48 to -.06, just under the hand.
        digby.Left.At(0, -.48, .02).Size(.42).Lantern(BlackIron, Spirit);
        return digby;
    }

    public static Figure Hugh()
    {
        // There is no call to Legs: the LeftLeg and RightLeg joints go to the horse's forelegs in
        // BoneHorse, which also carves the rider's own legs as fixed tubes.
        var hugh = new Biped("hugh", Strike.Slash, 1.08, 1, Gait.Trot, 1.22, .9).Torso(TeamDark, Gold).Arms(TeamDark, Bone, .13)
            .Pauldrons(Verdigris, 1.15).Cape(Team, .28);
        hugh.Trunk.Size(1, 1, .9).Drape(Team, 300, .07, (.24, .5), (.46, .86));
        hugh.Head.Lathe(Soot, 8, (.17, -.04), (.17, .04)).At(0, .02, 0).Size(.42, .62, .42).Fire(Spirit, Paper);
        hugh.Right.Sabre(Steel, 1.3);

        // He holds it up to see where they are going.
        var head = hugh.Left.At(-.14, .36, 0).Turn(0, 0, -4).Size(.88).Skull(Spirit);
        head.Lathe(Ink * 1.5, 3, (.72, .5), (.42, .72)).Lathe(Ink * 1.5, 8, (.36, .5), (.34, .74), (0, .8))
            .At(.2, .66, 0).Tube(Team, 4, (0, 0, 0, .05), (.14, .34, -.06, .13), (.46, .42, -.2, .09), (.66, .16, -.26, 0));
        BoneHorse(hugh.Rig);
        return hugh;
    }

    public static Figure Vault()
    {
        Paint wall = Stone * .8;
        // The height given as hips matches the .86 at which the legs are attached below, and the
        // feet end at -.86 from there, on the ground. Change the three together.
        var vault = new Biped("vault", Strike.Smash, 1.38, 1.35, hips: .86, baseRadius: .7).Arms(Bone, Bone, .13, .1);
        vault.Rig.AttachPair(Joint.LeftLeg, Joint.RightLeg, (.27, .86, 0), leg => leg
            .Tube(Bone, 5, (0, .04, 0, .13), (.03, -.36, .08, .07), (.02, -.42, .08, .12), (0, -.76, 0, .07))
            .Loft(Slate, (-.86, .2, .25, .06), (-.72, .16, .2, .04)));
        // The upper teeth come down from .2 and the lower ones up from -.24 until both end at
        // -.02. They stand at .39, before the wall's face at .37 and the glowing plate at .375.
        vault.Body.Box(Slate, (0, -.02, 0), (1.16, .14, .9)).Box(wall, (0, .32, 0), (1, .6, .74))
            .At(0, .3, .39).Row(4, (.12, 0, 0)).Spike(Bone, (0, .2, 0), (0, -.02, .02), .05, 4)
            .Spike(Bone, (0, -.24, 0), (0, -.02, .02), .05, 4);
        vault.Body.At(0, 0, .375).Plate(Spirit * .7, .03, 0, (-.26, .05), (.26, .05), (.26, .4), (0, .58), (-.26, .4));
        vault.Body.Paired.At(.42, .05, .4).Lathe(Bone, 5, (.1, 0), (.07, .1), (.1, .56));
        var house = vault.Head.At(0, .03, -.4).Box(wall, (0, .14, 0), (1, .3, .86)).Glare(Spirit, (.24, .16, .44), .13);

        // A gable to every side: the battle mostly sees it from there.
        foreach (int turn in new[] { 0, 90 })
        {
            // Two crossed gables. Each rises .46 over a half width of .52, which is a slope of
            // 41.5 degrees, so the roof slabs are turned by that; a new rise needs a new angle.
            var roof = house.At(0, .3, 0).Turn(0, turn, 0).Plate(wall, 1.06, 0, (-.52, 0), (.52, 0), (0, .46));
            roof.Paired.At(.27, .27, 0).Turn(0, 0, -41.5).Box(Team, (0, .01, 0), (.78, .09, 1.02));
        }
        foreach (int side in new[] { -1, 1 })
        {
            house.Turn(0, side * 90, 0).At(0, .36, .56).Size(.36).Skull(Spirit);
            house.Turn(0, side * 90, 0).At(0, -.32, .5)
                .Plate(Spirit * .7, .03, 0, (-.13, 0), (.13, 0), (.13, .3), (0, .42), (-.13, .3));
        }
        vault.Head.At(0, .39, .17).Size(.42).Skull(Spirit);
        house.At(0, .74, 0).Spike(Verdigris, (0, 0, 0), (0, .5, 0), .09).Ball(Verdigris, (0, .14, 0), .1, 5);
        foreach (var fist in new[] { vault.Left, vault.Right })
            fist.At(0, -.1, .02).Size(.62).Skull(Spirit);
        return vault;
    }

    public static Figure Skarn()
    {
        var dragon = new Beast("skarn", Shroud, Bone, 1.42, .8, Gait.Fly, .78);
        // Facing turns the rings to circle the line of the spine, and their radius grows from .27
        // at the rear to .38 at the chest. Their step of .18 is also that of the spines below, so
        // change both together.
        foreach (var (z, radius) in new[] { (-.44, .27), (-.26, .3), (-.08, .31), (.1, .34), (.28, .38) })
            dragon.Body.At(0, 0, z).Facing.Ring(Bone, radius, .048, 8);
        dragon.Body.At(0, .3, -.08).Row(5, (0, .02, .18)).Spike(Bone, (0, -.04, 0), (0, .26, -.1), .08)
            .Ball(Bone, (0, -.02, 0), .085, 5);
        dragon.Body.Ball(Spirit, (0, -.1, .3), (.17, .2, .17), 6);
        DragonSkull(dragon.Head);
        dragon.Body.AttachPair(Joint.LeftWing, Joint.RightWing, (.2, .22, .1), wing => wing.Turn(-25, 10, 0).Size(1.3)
            .TornWing(Team, Bone));
        dragon.Tail.Tube(Bone, 4, (0, -.08, .05, .08), (0, -.25, -.35, .06), (.2, -.15, -.7, .045), (.3, .12, -.9, 0));
        (double, double, double, double)[] joints =
            [(0, -.15, -.12, .12), (0, -.25, -.35, .105), (.1, -.21, -.54, .09), (.2, -.14, -.7, .075)];
        // The balls follow the tail's tube, at its bends and between them, so a change to the
        // tube's points has to be repeated in this list.
        foreach (var (x, y, z, size) in joints)
            dragon.Tail.Ball(Bone, (x, y, z), size, 5);
        return dragon;
    }

    public static Figure SkarnHead()
    {
        var skull = new Figure("skarnhead", Gait.Fly, Strike.Bite, 1.2, .6);
        // FigureWorkshop.HoldUp reads the height of this joint to fit a rod under whatever flies,
        // so a flying figure cannot do without it. Wings and head are attached to it and go where
        // it goes.
        var body = skull.Rig.Attach(Joint.Body, (0, 1.35, 0));
        body.Tube(Spirit * .7, 5, (0, -.1, -.15, .24), (0, -.4, -.3, .17), (.08, -.75, -.34, .09), (-.04, -1, -.3, 0))
            .At(0, -.16, -.12).Ring(Team, .3, .075, 8);
        body.AttachPair(Joint.LeftWing, Joint.RightWing, (.22, .1, -.2), wing => wing.Size(.85).TornWing(Team, Bone));
        DragonSkull(body.Attach(Joint.Head, (0, .1, .02)));
        return skull;
    }

    public static Figure Clock()
    {
        (double, double)[] coffin = [(-.36, 0), (.36, 0), (.62, 1.5), (.44, 2.35), (-.44, 2.35), (-.62, 1.5)];
        var clock = new Figure("clock", Gait.Stand, Strike.Pulse, 1.05, 1);
        // The wooden panel repeats the outline at .84 by .9, raised .1 and brought forward, so a
        // border of the bark case stays visible round it.
        clock.Rig.Lathe(Slate, 6, (.85, 0), (.7, .14)).Box(Bark, (0, .2, 0), (.95, .14, .7))
            .At(0, .26, 0).Plate(Bark, .5, 0, coffin).At(0, .1, .26).Size(.84, .9, 1).Plate(Wood, .04, 0, coffin);
        clock.Rig.At(0, 1.9, .3).Facing.Lathe(Brass, 12, (.5, 0), (.47, .09), (.4, .1)).Lathe(Ivory, 12, (.4, .05), (.4, .11));
        // Twelve marks at 30 degrees close the circle. Depths are layered so nothing is buried:
        // dial to .41, marks at .43, hands at .44.
        clock.Rig.At(0, 1.9, .43).Fan(12, 30).Box(Ink, (0, .32, 0), (.035, .08, .01));
        clock.Rig.At(0, 1.9, .44).Blade(Crimson, (0, -.05, .025), (0, .34, 0))
            .Turn(0, 0, -28).Blade(Ink, (0, -.05, .035), (0, .25, 0));
        clock.Rig.At(0, .42, .29).Plate(Soot, .03, 0, (-.2, 0), (.2, 0), (.27, .82), (-.27, .82));
        // Hung from the Lever joint so that it can swing: turning the joint at 1.3 carries the rod
        // and the skull .84 below it.
        clock.Rig.Attach(Joint.Lever, (0, 1.3, .34)).Rod(Brass, (0, 0, 0), (0, -.62, 0), .025, 4)
            .At(0, -.84, .02).Size(.36).Skull(Spirit);
        clock.Rig.At(0, 2.58, 0).Plate(Team, .72, 0, (-.72, 0), (.72, 0), (0, .62)).At(0, .2, .4).Size(.34).Skull(Spirit);
        // Each At starts from the one before, so the candles land at (.7, .18, .42), down by the
        // plinth, and Paired puts one on either side.
        clock.Rig.Paired.At(.58, 2.6, 0).Lathe(Team, 5, (.12, 0), (.09, .2)).Spike(Verdigris, (0, .2, 0), (0, .5, 0), .08)
            .At(.12, -2.42, .42).Size(1.3).Candle(Spirit, .28);
        return clock;
    }

    private static void DragonSkull(Carver head)
    {
        head.Loft(Bone, (-.16, .2, .2, 0), (0, .29, .27, 0), (.2, .26, .25, 0), (.3, .15, .15, -.04))
            .Facing.Loft(Bone, (.2, .2, .1, .04), (.5, .15, .08, .04), (.8, .1, .05, .05));
        // At 90 degrees the jaw would point straight forward; 112 drops it 22 degrees further,
        // which holds the mouth open.
        head.At(0, -.15, .1).Turn(112, 0, 0).Loft(Bone * .85, (0, .18, .05, 0), (.62, .09, .03, 0));
        // Everything after Paired is mirrored, so the row makes four teeth a side. Its step of
        // -.012 brings the two rows closer together as the snout narrows.
        head.Ball(Spirit, (0, -.12, .25), (.12, .07, .2), 5).Glare(Spirit, (.15, .11, .268), .105)
            .Paired.Spot(Soot, (.05, .045, .8), .03, .03, 5)
            .Tube(Bone, 5, (.17, .2, -.04, .1), (.36, .42, -.26, .075), (.34, .74, -.44, 0))
            .Spike(Bone, (.24, -.04, -.02), (.58, -.04, -.28), .08).At(.11, -.06, .56).Row(4, (-.012, 0, .12))
            .Spike(Ivory, (0, 0, 0), (0, -.13, 0), .03, 3);
    }

    /// <summary>A wing whose skin hangs in strips between the bones.</summary>
    private static void TornWing(this Carver wing, Paint skin, Paint bone) => wing
        .Tube(bone, 4, (0, 0, 0, .06), (.42, .52, 0, .055), (1.2, .5, .05, 0)).Spike(bone, (.42, .52, 0), (.38, .78, 0), .05, 3)
        .Spike(bone, (.42, .52, 0), (1.02, -.12, .05), .035, 3).Spike(bone, (.42, .52, 0), (.56, -.4, .05), .035, 3)
        .Sheet(skin, (.42, .52, 0), (1.2, .5, .05), (.96, .36, -.05), (1, .16, -.03), (.8, .22, -.05), (.78, .14, 0))
        .Sheet(skin, (.42, .52, 0), (.86, .05, .02), (.78, -.22, 0), (.7, .02, -.05), (.6, -.2, -.02), (.54, -.24, .03))
        .Sheet(skin, (.42, .52, 0), (.52, -.12, .02), (.38, -.36, -.03), (.3, -.06, -.04), (.16, -.28, -.02),
            (0, -.1, 0), (0, 0, 0));

    private static void BoneHorse(Part rig)
    {
        rig.Tube(Bone, 5, (0, 1, -.75, .07), (0, 1.02, -.3, .075), (0, 1, .35, .085), (0, 1.28, .66, .09), (0, 1.52, .8, .08))
            .Ball(Spirit * .7, (0, .84, .2), (.17, .16, .24), 6).Ball(Bone, (0, .94, -.62), (.22, .16, .16), 6)
            .Loft(Team, (.72, .42, .4, -.08), (1.02, .36, .38, -.08), (1.2, .2, .3, -.1))
            .Tube(Bone, 6, (0, 1.6, .68, .13), (0, 1.52, .94, .17), (0, 1.24, 1.34, .09))
            .Tube(Verdigris, 4, (0, 1.02, -.74, .05), (0, .9, -1, .1), (.06, .42, -1.02, 0))
            .Paired.Spike(Bone, (.08, 1.64, .74), (.13, 1.88, .68), .05, 3).Spot(Spirit, (.13, 1.53, 1.08), .05, .05)
            .Ball(Spirit, (.15, 1.52, .98), .055, 4).Tube(Shroud, 4, (.2, 1.25, 0, .12), (.4, 1.05, .2, .1), (.43, .7, .14, .1));
        // The height rises half as fast as z, so the ribs sit at .85, .92 and .99 and follow the
        // chest upward.
        foreach (var (z, radius) in new[] { (.32, .3), (.46, .28), (.6, .23) })
            rig.At(0, .84 + (z - .3) * .5, z).Facing.Ring(Bone, radius, .038, 6);
        for (int i = 0; i < 3; i++)
            rig.At(0, 1.62 - i * .16, .66 - i * .11).Blade(Verdigris, (0, 0, .04), (.2, .1, .07), (.42, -.1, 0));
        void Leg(Carver leg) => leg.Tube(Bone, 4, (0, .1, 0, .085), (0, -.24, .03, .05), (0, -.5, 0, .05))
            .Ball(Bone, (0, -.24, .03), .08, 4).Lathe(BlackIron, 5, (.12, -.62), (.08, -.48));
        // Hooves reach .62 below joints placed at .62, so they stand on the ground; front and hind
        // pairs share Leg and must keep that height.
        rig.AttachPair(Joint.LeftLeg, Joint.RightLeg, (.22, .62, .5), Leg);
        rig.AttachPair(Joint.LeftHind, Joint.RightHind, (.2, .62, -.56), Leg);
    }
}
