/*
 * Carves vermin, a doctor, the risen dead and a haunted door, one fresh figure per method,
 * returned finished. Those built as people come from a Biped and the rat from a Beast, whose parts
 * then take the details; Watcher and LastDoor start from a bare Figure, and of these only Watcher
 * attaches joints. Many flat details are separate shapes set a few hundredths before the surface
 * behind them, so changing a depth can hide one.
 */
using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

// What follows a funeral: vermin, a doctor, the guests who came to eat.
public static partial class Ghosts
{
    public static Figure Rat()
    {
        Paint coat = 0xA4AEB8, skin = 0xD8A4A8;
        var rat = new Beast("rat", coat, skin, .68, .8) { Framing = new(Height: 1.9f) };
        // Each ear is a ball squashed to .06, whose front is at .03; the skin spot at .035 lies
        // just before it. Paired still holds for the whiskers, two a side.
        rat.Head.Loft(coat, (-.22, .2, .2, 0), (-.06, .3, .27, 0), (.16, .27, .26, 0), (.27, .15, .15, 0))
            .Glare(Spirit, (.14, .08, .27), .08).Spike(coat * 1.3, (0, -.08, .2), (0, -.12, .7), .2, 6)
            .Ball(skin, (0, -.11, .68), .06, 4)
            .Box(Straw, (0, -.25, .5), (.1, .16, .03))
            .Paired.Ball(coat, (.3, .33, -.03), (.2, .2, .06), 7).Spot(skin, (.3, .33, .035), .13, .13)
            .At(.08, -.1, .55).Turn(0, 0, -90).Fan(2, 24).Spike(Paper, (0, 0, 0), (0, .42, 0), .012, 3);
        rat.Body.At(0, .16, .4).Turn(40, 0, 0).Ring(Team, .31, .07, 7);
        rat.Blanket(Team);
        rat.Tail.Tube(skin, 4, (0, 0, 0, .06), (.2, .1, -.35, .045), (.45, .5, -.4, .03), (.3, .85, -.3, 0));
        return rat;
    }

    public static Figure Crowe()
    {
        var doctor = new Biped("crowe", Strike.Thrust, 1.16, .9).Torso(Ink * 1.4, Leather)
            .Robe(Ink * 1.4, TeamDark, .1).Collar(Team, .1)
            .Arms(Ink * 1.4, Leather, .13).Cape(Team, .2);
        doctor.Head.Blank(Ink).Tube(Bone, 6, (0, .2, .2, .2), (0, .16, .55, .13), (0, -.08, .9, 0))
            .Lathe(Ink * 1.6, 10, (.72, .52), (.36, .58), (.4, 1)).Lathe(Team, 10, (.375, .6), (.39, .72))
            .Paired.At(.17, .38, .32).Spot(Spirit, (0, 0, .02), .08, .08, 8).Facing.Ring(Brass, .1, .028, 7);
        // Stacked along the grip so that each piece begins where the last ends: glass from .12 to
        // .55 between two brass ends, then the needle from inside the upper one to 1.1.
        doctor.Right.Lathe(Brass, 6, (.1, -.2), (.03, -.17), (.03, .1), (.12, .12)).Lathe(Spirit * .7, 6, (.1, .12), (.1, .55))
            .Lathe(Brass, 6, (.12, .55), (.04, .65)).Spike(Steel, (0, .6, 0), (0, 1.1, 0), .025);
        doctor.Left.Loft(Leather, (-.42, .22, .12, 0), (-.16, .2, .11, 0), (-.08, .16, .03, 0))
            .Spot(Bone, (0, -.27, .125), .06, .06, 4);
        return doctor;
    }

    public static Figure Revenant()
    {
        var knight = new Biped("revenant", Strike.Slash, 1.08).Torso(Verdigris, Bark).Skirt(Team, .16).Tabard(Team)
            .Arms(BlackIron, Bone).Pauldrons(Team, 1.2, Bone).Legs(Bone, BlackIron, .07).Cape(Team, .3);
        knight.Head.Skull(Spirit).Helm(Team, .95).Drape(Verdigris, 250, .1, (.45, -.02), (.42, .47))
            .Paired.At(.38, .55, 0).Turn(0, 0, -28).Fan(3, 22).Blade(Bone, (0, 0, .04), (0, .25, .08), (0, .52, 0));
        // Moves .6 out along a tilted line, then turns round so the arrow points back. At .8 of
        // its size it is .704 long, which sinks the tip about .1 past the starting point.
        knight.Trunk.At(.12, .36, .2).Turn(70, 25, 0).At(0, .6, 0).Turn(180, 0, 0).Size(.8).Arrow(Iron);
        knight.Right.Sword(Iron, Verdigris, 1.35, .12).At(0, 0, .03).Blade(Spirit, (0, .25, .03), (0, 1.1, 0));
        return knight;
    }

    public static Figure Mummy()
    {
        Paint linen = 0xD4CBA4;
        var mummy = new Biped("mummy", Strike.Smash, 1.22, 1.15, baseRadius: .64).Torso(linen * .7, Team).Tabard(Team)
            .Arms(linen, linen * .8, .11, .11).Legs(linen, linen * .7);
        // The eyes are carved one by one, not with Paired, as they differ in size and height.
        mummy.Head.Blank(Soot).Spot(Spirit, (-.135, .33, .318), .075, .065).Spot(Spirit, (.14, .34, .318), .035, .03);
        // Tilt also sets the shade: -8 gives .88 of the linen and 10 gives 1.15. The second band
        // ends near .245 and the third begins near .415, which leaves the eyes at about .33 free.
        foreach (var (y, tilt) in new[] { (.06, -8), (.18, 7), (.48, -9), (.58, 10) })
            mummy.Head.At(0, y, 0).Turn(0, 0, tilt).Loft(linen * (1 + tilt * .015), (-.065, .36, .335, 0), (.065, .355, .33, 0));
        mummy.Head.Loft(Team, (.53, .37, .34, 0), (.63, .3, .28, 0), (.73, .16, .15, 0))
            .Blade(linen, (.33, .55, .05), (.55, .4, .06), (.52, .1, .05), (.66, -.1, 0));
        foreach (var (y, tilt) in new[] { (.24, 10), (.38, -12), (.5, 8) })
            mummy.Trunk.At(0, y, 0).Turn(0, 0, tilt).Loft(linen, (-.05, .31, .24, 0), (.05, .31, .24, 0));
        mummy.Trunk.Ball(Gold, (0, .38, .26), (.09, .11, .04), 6);
        foreach (var hand in new[] { mummy.Left, mummy.Right })
            hand.Blade(linen, (0, 0, .05), (.06, -.25, .055), (-.04, -.5, 0));
        return mummy;
    }

    public static Figure Glutton()
    {
        Paint flesh = 0xA4C4A0;
        var baron = new Biped("glutton", Strike.Smash, 1.45, 1.5, baseRadius: .74).Torso(TeamDark, Gold).Arms(Team, flesh, .13, .11)
            .Legs(Paper * .7, Ink).Cape(Team, .2);
        baron.Trunk.Ball(flesh, (0, .18, .08), (.38, .32, .32)).Sheet(Paper, (-.16, .55, .3), (0, .3, .4), (.16, .55, .3));
        // The mouth is on the body and not the head; teeth at .61 hang just before the dark spot
        // at .6.
        baron.Body.Spot(Soot, (0, .13, .6), .3, .11, 8).At(0, .21, .61).Row(5, (.105, 0, 0))
            .Spike(Ivory, (0, 0, 0), (0, -.12, .02), .045, 3);
        baron.Head.Size(.85).Blank(flesh).Glare(Spirit, (.135, .38, .314), .07).Fangs().Ball(flesh, (0, 0, .15), (.36, .14, .24))
            .Lathe(Paper, 8, (.4, .52), (.3, .72), (0, .76))
            .Paired.At(.42, .32, 0).Row(3, (0, .17, 0)).Rod(Paper, (0, 0, -.2), (0, 0, .2), .1, 5);
        baron.Right.Staff(Steel, .55).Box(Steel, (0, 0, 0), (.32, .08, .05)).Row(3, (.13, 0, 0))
            .Spike(Steel, (0, 0, 0), (0, .45, 0), .04);
        return baron;
    }

    public static Figure Watcher()
    {
        var eye = new Figure("watcher", Gait.Fly, Strike.Bite, 1.25, .62);
        var body = eye.Rig.Attach(Joint.Body, (0, 1.55, 0));
        body.AttachPair(Joint.LeftWing, Joint.RightWing, (.4, .05, -.15), wing => wing.Size(.7).BatWing(Team, Bone));
        body.Around(5).Tube(Shroud * 1.6, 4, (0, -.3, .22, .11), (.08, -.65, .3, .08), (-.06, -.9, .22, .05), (.05, -1.1, .3, 0));
        var head = body.Attach(Joint.Head, (0, 0, 0));
        // The lid is a bowl of radius .54 over a ball of .48. Tipping it back 28 degrees lifts its
        // front edge to about .25, above the pupil's half height of .19, so the eye looks out from
        // under it.
        head.Ball(Pallor, (0, 0, 0), .48, 10).Spot(Spirit * .7, (0, 0, .47), .25, .25, 10).Spot(Soot, (0, 0, .51), .07, .19, 8)
            .Turn(-28, 0, 0).Lathe(Shroud * 1.6, 10, (.54, 0), (.46, .3), (.2, .52), (0, .55)).Ring(TeamDark, .53, .045, 10);
        head.At(0, .42, 0).Fan(3, 38).Size(1.3).Candle(Spirit, .22);
        return eye;
    }

    public static Figure LastDoor()
    {
        var door = new Figure("lastdoor", Gait.Stand, Strike.Pulse, 1, 1.1);
        door.Rig.Box(Slate, (0, .08, .1), (1.7, .16, 1.2)).Box(Slate * 1.3, (0, .22, -.05), (1.45, .14, .8))
            .Box(Soot * .3, (0, 1.3, -.1), (1.05, 2.05, .1)).Plate(Team, .42, 0, (-.85, 2.3), (.85, 2.3), (0, 2.85))
            .Paired.Box(Stone * .7, (.62, 1.3, 0), (.22, 2.05, .36)).Box(Team, (.62, 1.75, .19), (.16, .8, .02))
            .At(.75, .16, .55).Size(1.3).Candle(Spirit, .25);
        door.Rig.At(0, 2.3, .16).Size(.5).Skull(Spirit);
        // Four open rings, .1 to .14 in radius at first and .4 to .44 at last, fade from full to
        // .4 of the colour. Each is turned 130 degrees on, so the gaps do not line up and a whirl
        // appears.
        for (int i = 0; i < 4; i++)
            door.Rig.At(.05, 1.3, 0).Turn(0, 0, i * 130).Size(1, 1.3, 1)
                .Facing.Drape(Spirit * (1 - i * .2), 250, 0, (.1 + i * .1, 0), (.14 + i * .1, .01));
        // The hinge is at x -.52. The leaf is carved from 0 to .9, beside the hinge and not
        // centred on it, so the turn swings it open about its edge.
        door.Rig.At(-.52, 1.3, .15).Turn(0, -115, 0).Box(Bark, (.45, 0, 0), (.9, 1.95, .08)).Ball(Brass, (.78, 0, -.08), .07)
            .Row(2, (0, 1.1, 0)).Box(Verdigris, (.4, 0, 0), (.8, .1, .11));
        return door;
    }
}
