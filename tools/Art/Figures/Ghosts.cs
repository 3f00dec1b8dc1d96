/*
 * Carves skeletons, spirits and two haunted buildings, each method building a new figure and
 * returning it. Rattlebones and Bowman begin with Skeleton, which gives a biped of bare bones to
 * be dressed; the other people chain straight from a Biped; Wisp, Crypt and Belfry are carved on a
 * bare Figure, with joints attached only where something has to move. Weapons, lanterns and
 * candles come from Gear, placed by the carver they are called on.
 */
using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

/// <summary>Pale green and bone: torn hems, candles, tall thin figures.</summary>
public static partial class Ghosts
{
    public static Figure Rattlebones()
    {
        var bones = Skeleton("rattlebones", Strike.Slash, .92).Skirt(Team, .14);
        bones.Head.Skull(Spirit).Lathe(Team, 8, (.39, .5), (.4, .65), (.26, .82), (0, .88))
            .At(0, 0, -.38).Paired.Blade(Team, (.03, .56, .06), (.2, .42, .1), (.34, .16, 0));
        bones.Trunk.At(0, .56, 0).Ring(Team, .24, .085, 6)
            .Tube(Team, 4, (.2, 0, -.1, .08), (.5, -.05, -.3, .1), (.8, .05, -.45, 0));
        bones.Right.Sword(Verdigris, Iron, .95, .11);
        bones.Left.At(0, 0, .1).Facing.Lathe(Bark, 7, (.27, 0), (.25, .05)).Lathe(Iron, 5, (.1, .04), (0, .14));
        return bones;
    }

    public static Figure Bowman()
    {
        var bones = Skeleton("bowman", Strike.Shoot, 1).Skirt(Team, .14).Cape(Team, .25);
        bones.Head.Skull(Spirit).At(0, .5, 0).Fan(3, 30).Blade(Bark, (0, .1, .09), (0, .34, .12), (0, .66, 0));
        bones.Trunk.At(0, .56, 0).Ring(Team, .3, .12, 7);
        // Bow returns nothing, so place and size are set before it; at 1.5 the string's middle
        // lies .63 behind this spot.
        bones.Left.At(0, .08, .14).Size(1.5).Bow(Spirit, Spirit);
        bones.Trunk.Quiver();
        return bones;
    }

    public static Figure Wisp()
    {
        var wisp = new Figure("wisp", Gait.Fly, Strike.Bite, 1, .5);
        var body = wisp.Rig.Attach(Joint.Body, (0, 1.4, 0));
        body.Drape(Team, 360, .2, (.4, -.62), (.22, -.08))
            .Tube(TeamDark, 6, (0, -.05, 0, .2), (0, -.6, -.05, .2), (.12, -.95, -.25, 0));
        var head = body.Attach(Joint.Head, (0, .26, 0));
        head.Loft(Pallor, (-.28, .3, .3, 0), (.12, .34, .31, 0), (.3, .26, .23, 0), (.4, .13, .12, 0))
            .Spot(Soot, (0, -.15, .31), .07, .09)
            .Paired.Spot(Soot, (.135, .03, .315), .1, .13, 8);
        head.At(0, .38, 0).Lathe(Brass, 8, (.1, 0), (.2, .05)).Size(2).Candle(Flame, .16);
        return wisp;
    }

    public static Figure Warden()
    {
        Paint flesh = 0xB4D0B8;
        var hulk = new Biped("warden", Strike.Smash, 1.4, 1.45, baseRadius: .65).Torso(Shroud, Bark).Skirt(Team, .12)
            .Arms(flesh, flesh, .12).Pauldrons(Team, 1.5).Legs(Shroud, BlackIron);
        hulk.Head.Size(.85).Loft(Bone, (0, .36, .33, 0), (.58, .34, .31, 0), (.72, .16, .15, 0))
            .Glare(Spirit, (.135, .4, .322), .085)
            .Row(4, (.095, 0, 0)).Box(Soot, (0, .15, .32), (.045, .2, .03));
        // The second At counts from the first and both are mirrored, so this makes four candles,
        // at .42 and .55 to either side.
        hulk.Body.Paired.At(.42, .6, -.12).Candle(Spirit, .3).At(.13, -.03, .08).Candle(Spirit, .17);
        hulk.Right.Staff(Bark, .7).Plate(Steel, .03, .04, (-.19, 0), (.19, 0), (.2, .3), (0, .5), (-.2, .3));
        hulk.Left.At(-.06, .1, .22).Size(1.4)
            .Plate(Bark, .08, 0, (-.17, -.58), (.17, -.58), (.32, .25), (.18, .52), (-.18, .52), (-.32, .25))
            .Box(Team, (0, -.02, .05), (.26, .94, .03)).Spot(Bone, (0, .22, .07), .15, .15)
            .Paired.Spot(Soot, (.055, .23, .095), .04, .045);
        return hulk;
    }

    public static Figure Widow()
    {
        var widow = new Biped("widow", Strike.Cast, 1.2, .75, Gait.Glide, .62).Torso(Ink, Team).Robe(Ink, Spirit * .3, .16)
            .Tabard(Team)
            .Arms(Ink, Pallor, .17).Cape(Team, .25);
        // The pale spot at .328 has to stay before the dark one at .314, or the eye's light
        // vanishes in its socket.
        widow.Head.Blank(Pallor).Hair(Paper, .45).Spot(Ink, (0, .12, .315), .04, .055)
            .Paired.Spot(Ink, (.135, .3, .314), .085, .08).Spot(Spirit, (.13, .3, .328), .04, .04)
            .Spike(Ink, (.14, .26, .31), (.15, .1, .31), .022, 3);
        // The veil covers 220 degrees and so leaves 140 open for the face. Its top radius of .62
        // tucks under the brim's .66.
        widow.Head.At(0, .6, 0).Turn(-10, 0, 8).Drape(Ink, 220, .2, (.66, -.6), (.62, 0))
            .Lathe(Ink, 10, (.66, -.02), (.33, .08), (.28, .26))
            .Row(3, (.17, 0, 0)).Ball(Team, (0, .12, .33), .095, 5);
        // The carver kept here is at the rod's end, so the side arms begin .25 below the middle
        // candle and their own candles start at -.06.
        var stand = widow.Right.Rod(Verdigris, (0, -.15, 0), (0, .5, 0), .035).At(0, .5, 0).Candle(Spirit, .26);
        stand.Paired.Tube(Verdigris, 4, (0, -.25, 0, .03), (.2, -.22, 0, .03), (.23, -.06, 0, .05)).At(.23, -.06, 0)
            .Candle(Spirit, .18);
        return widow;
    }

    public static Figure Morrow()
    {
        var reaper = new Biped("morrow", Strike.Slash, 1.22, .9, Gait.Glide, .62) { Framing = new(Height: 3) }
            .Torso(Ink, Straw).Robe(Ink, Spirit * .3, .2).Collar(Team, .16).Arms(Ink, Bone, .18).Cape(Team, .3);
        reaper.Head.Blank(Soot * .3).Hood(TeamDark, .45).Glare(Spirit, (.13, .3, .314), .095);
        // The glow follows the steel's curve a little lower and much narrower and nearly meets it
        // at the tip; reshaping one needs the same change in the other.
        reaper.Right.Staff(Bark, 1.3).Ball(Bone, (0, 0, 0), .1, 5)
            .Blade(Steel, (-.14, -.02, .03), (.1, .04, .15), (.55, .1, .14), (.95, -.03, .08), (1.25, -.3, 0))
            .Blade(Spirit, (.1, -.11, .01), (.55, -.04, .035), (.92, -.11, .03), (1.25, -.32, 0));
        reaper.Left.At(0, -.5, .02).Size(.42).Lantern(BlackIron, Spirit);
        return reaper;
    }

    public static Figure Ossian()
    {
        var king = new Biped("ossian", Strike.Cast, 1.28, 1, Gait.Glide, .55).Torso(Shroud, Gold).Robe(TeamDark, Ink, .15)
            .Tabard(Bone)
            .Arms(TeamDark, Bone, .16).Pauldrons(Verdigris, 1.3, Bone).Cape(Team, .25);
        king.Head.Skull(Spirit).Lathe(Gold, 8, (.39, .52), (.43, .66)).Spot(Spirit, (0, .59, .39), .05, .06, 4)
            .Around(5).At(0, .64, .33).Candle(Spirit, .2);
        king.Body.At(0, .5, -.26).Fan(6, 25).Turn(-12, 0, 0).Blade(Ink, (0, .1, .1), (0, .55, .16), (0, .85, 0));
        king.Right.Staff(BlackIron, .9).Ball(Spirit, (0, .2, 0), .14).Around(3)
            .Tube(Bone, 3, (0, -.05, 0, .05), (0, .12, .2, .04), (0, .44, .1, 0));
        return king;
    }

    public static Figure Crypt()
    {
        var crypt = new Figure("crypt", Gait.Stand, Strike.Pulse, 1, 1.1);
        // The roof rises .6 over .75, a slope of about 38.6 degrees, which is the turn of the
        // slabs. The windows on the roof repeat the same place and angle, so a new pitch has to be
        // entered twice.
        crypt.Rig.Box(Slate, (0, .1, 0), (1.6, .2, 1.5)).Box(Stone * .75, (0, .8, -.1), (1.2, 1.3, 1.1))
            .At(0, 1.42, -.02).Plate(Stone, 1.35, 0, (-.75, 0), (.75, 0), (0, .6))
            .Paired.At(.42, .34, 0).Turn(0, 0, -38.6).Box(Team, (0, .03, 0), (1.12, .1, 1.5))
            .Row(3, (.34, 0, 0)).Box(TeamDark, (.1, .09, 0), (.06, .05, 1.54));

        // From above, the roof is all that is seen of it: a window like a coffin on each side of a ridge of bone.
        var coffin = new[] { (-.17, -.42), (.17, -.42), (.27, .16), (.16, .42), (-.16, .42), (-.27, .16) };
        // After the slope's turn, .11 lifts the coffin's middle above the slab's top at .08, and
        // -90 lays the upright plate flat on the roof.
        crypt.Rig.At(0, 1.42, -.02).Rod(Bone, (0, .72, -.8), (0, .72, .8), .08)
            .Paired.At(.42, .34, 0).Turn(0, 0, -38.6).At(0, .11, 0).Turn(-90, 0, 0)
            .Plate(Bone, .08, 0, coffin).At(0, 0, .05).Size(.72, .8, 1).Plate(Spirit * .8, .03, 0, coffin);
        // The front wall ends at .45, so .46 shows the light just before it, and the bars stand
        // .04 further out.
        crypt.Rig.At(0, .2, .46).Plate(Spirit * .7, .02, 0, (-.28, 0), (.28, 0), (.28, .75), (0, 1.02), (-.28, .75))
            .Row(3, (.16, 0, 0)).Rod(Soot, (0, 0, .04), (0, .9, .04), .022, 4);
        crypt.Rig.Paired.At(.54, .2, .55).Lathe(Bone, 6, (.15, 0), (.1, .14), (.09, 1.08), (.15, 1.22)).At(.2, 0, .14).Size(1.2)
            .Candle(Spirit, .25);
        crypt.Rig.At(0, 1.46, .6).Size(.55).Skull(Spirit);
        crypt.Rig.Spike(Verdigris, (0, 2, .55), (0, 2.5, .55), .09);
        return crypt;
    }

    public static Figure Belfry()
    {
        var frame = new Figure("belfry", Gait.Stand, Strike.Pulse, 1, 1.1);
        // Each side has two legs, .84 apart on the ground, that lean in and meet inside the beam
        // at 2.1.
        frame.Rig.Paired.Rod(Bark, (.98, 0, .42), (.8, 2.1, 0), .1, 5).Rod(Bark, (.98, 0, -.42), (.8, 2.1, 0), .1, 5)
            .At(.78, .1, .75).Size(1.3).Candle(Spirit, .3);
        frame.Rig.Box(Bark, (0, 2.08, 0), (2.1, .2, .24)).At(0, 2.2, 0).Plate(Team, .95, 0, (-1.25, -.04), (1.25, -.04), (.85, .42), (-.85, .42))
            .Paired.Spike(Bone, (.95, .3, 0), (1.3, .68, 0), .09);
        frame.Rig.At(0, 2.1, .5).Size(.5).Skull(Spirit);
        // The bell hangs from the Lever joint, so it swings about the beam and not about its own
        // middle. Its rim is .55 above the ground and the clapper's lowest point .31; a longer
        // bell has less room.
        frame.Rig.Attach(Joint.Lever, (0, 2, 0)).Lathe(Brass, 12, (.72, -1.45), (.62, -1.3), (.46, -.9), (.4, -.4), (.2, -.14), (0, -.1))
            .Lathe(Team, 12, (.53, -1.02), (.47, -.82)).Ball(Spirit, (0, -1.5, 0), .19);
        return frame;
    }

    private static Biped Skeleton(string name, Strike strike, double scale)
    {
        // There is no Torso, so that spine, ribs and the glow between them can be seen; callers
        // add clothes through the returned biped.
        var bones = new Biped(name, strike, scale, .85, baseRadius: .56).Arms(Bone, Bone, .06, .055).Legs(Bone, Bone, .06);
        bones.Trunk.Rod(Bone, (0, 0, -.05), (0, .6, -.05), .06, 4).Ball(Spirit * .6, (0, .33, 0), .11, 4);
        // Ribs widen from .19 to .28 going up, and Size flattens them front to back to .8.
        foreach (var (y, radius) in new[] { (.2, .19), (.32, .25), (.44, .28) })
            bones.Trunk.At(0, y, 0).Size(1, 1, .8).Ring(Bone, radius, .042, 6);
        return bones;
    }
}
