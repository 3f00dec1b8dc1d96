/*
 * Builds more demon figures, each method carving a new body and returning it finished. Walkers
 * begin as Biped and bring hands, head and trunk to carve on; Boar and Drake begin as Beast, with
 * a head, body and tail of their own; Altar is a bare Figure with one joint attached. Much of the
 * work lies in the order of a chain, since a move, scale or repeat applies to what is carved after
 * it.
 */
using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

// The fighters of the pit, its beasts, and what is paid for them.
public static partial class Demons
{
    public static Figure KegImp()
    {
        Paint skin = 0xE08838;
        var imp = new Biped("kegimp", Strike.Throw, .82, .85).Torso(skin, Basalt).Skirt(Team, .12).Arms(skin, skin, .08, .075)
            .Legs(skin, Basalt, .08);
        imp.Head.Size(1.1).Blank(skin).Eyes(Soot, Mood.Calm).Fangs().Lathe(Team, 8, (.39, .5), (.37, .64), (.2, .76), (0, .8))
            .Horns(Basalt, .35)
            .Paired.Blade(skin, (.3, .28, .08), (.5, .28, .13), (.8, .12, 0));
        var keg = imp.Body.At(0, .62, -.55).Turn(-12, 0, 14).Size(1.15).Barrel().Lathe(Team, 8, (.4, .36), (.4, .54));
        // Fuse and flame are carved in the keg's own frame, so they share its tilt and scale. The
        // fire is rooted at 1.08, just below the fuse's end at 1.1, to leave no gap.
        keg.Tube(Straw, 3, (0, .9, 0, .025), (.05, 1.05, .1, .025), (.18, 1.1, .15, .02))
            .At(.18, 1.08, .15).Size(.26).Fire(Flame, Sunlight);
        imp.Right.Rod(PaleWood, (0, -.1, 0), (0, .5, 0), .035).At(0, .48, 0).Size(.35).Fire(Lava, Flame);
        Tail(imp);
        return imp;
    }

    public static Figure Boar()
    {
        var boar = new Beast("boar", DarkHide, Lava * .6, 1.25, .8);
        boar.Body.Ball(DarkHide, (0, .12, .05), (.44, .44, .62))
            .Loft(Team, (.1, .46, .2, -.15), (.45, .36, .2, -.15), (.58, .14, .2, -.15))
            .At(0, .48, .1).Row(3, (0, .03, .22)).Turn(-25, 0, 0).Size(.5).Fire(Lava, Flame);
        // Everything is layered forward by small steps: the eyes at .283 clear a skull .28 deep,
        // and the snout ends at .52, its disc lies at .53 and the nostrils at .555. Paired comes
        // last, because all that follows it is mirrored.
        boar.Head.At(0, -.14, .08)
            .Loft(DarkHide * 1.3, (-.26, .24, .22, 0), (-.08, .36, .28, 0), (.18, .32, .28, 0), (.32, .2, .18, 0))
            .Glare(Flame, (.16, .12, .283), .075).Rod(DarkHide * 1.3, (0, -.08, .2), (0, -.12, .52), .19, 7)
            .Spot(Hide, (0, -.12, .53), .17, .14, 8).Box(BlackIron, (0, .28, .2), (.3, .14, .22))
            .Paired.Spot(Lava, (.07, -.12, .555), .04, .055).Blade(Basalt, (.25, .22, .1), (.42, .4, .1), (.52, .58, 0))
            .Tube(Bone, 5, (.16, -.22, .38, .07), (.36, -.16, .52, .07), (.42, .1, .6, .045), (.34, .32, .58, 0));
        boar.Tail.Tube(DarkHide, 4, (0, 0, 0, .05), (.1, .15, -.15, .04), (-.05, .25, -.2, 0));
        return boar;
    }

    public static Figure Grull()
    {
        Paint skin = 0x9A6E82;
        var gaoler = new Biped("grull", Strike.Throw, 1.36, 1.4, baseRadius: .66).Torso(skin, BlackIron)
            .Skirt(Team, .12).Tabard(Leather)
            .Arms(skin, BlackIron, .12).Pauldrons(Team, 1.1).Legs(Basalt, Soot);
        // Eight bars stand 45 degrees apart, and the turn of 22 puts the middle of a gap, not a
        // bar, before the nose. They rise from the collar to .48, past the helm's lower edge at
        // .45.
        gaoler.Head.Size(.9).Blank(skin * .6).Glare(Flame, (.135, .36, .314), .08).Fangs().Horns(Basalt, .7).Helm(BlackIron, .75)
            .Lathe(BlackIron, 8, (.42, -.04), (.42, .03)).Turn(0, 22, 0).Around(8).Rod(Iron, (0, 0, .41), (0, .48, .41), .022, 3);
        // Stretching before Facing makes the links tall rather than deep: .06 * 1.4 = .084 each
        // way. Spaced .17 apart they just meet, and the top one ends near .45, where the hook
        // begins.
        gaoler.Right.At(0, .2, 0).Row(3, (0, .17, 0)).Size(1, 1.4, 1).Facing.Ring(Iron, .06, .022, 5);
        gaoler.Right.At(0, .45, 0)
            .Tube(Steel, 4, (0, 0, 0, .05), (0, .25, 0, .06), (.2, .45, 0, .07), (.42, .28, 0, .055), (.38, .02, 0, 0));
        var keys = gaoler.Left.At(0, -.16, .12);
        keys.Facing.Ring(Gold, .12, .02, 7);
        keys.Turn(0, 0, 180).Fan(3, 26).Rod(Gold, (0, .1, 0), (0, .42, 0), .022, 3).Box(Gold, (.04, .37, 0), (.08, .07, .02));
        return gaoler;
    }

    public static Figure Drake()
    {
        Paint scales = 0xE8803A;
        var whelp = new Beast("drake", scales, Basalt, 1, .8, Gait.Fly, .9);
        // The variable keeps the moved and scaled frame, so the nostrils, cap and flame below are
        // measured in it and follow any change to At or Size here.
        var head = whelp.Head.At(0, -.22, .05).Size(1.05).Blank(scales).Eyes(DarkHide, Mood.Calm).Horns(Bone, .45)
            .Loft(Straw, (-.04, .17, .13, .34), (.08, .23, .18, .35), (.19, .17, .13, .33));
        // The straw muzzle's front slopes back from .53 at height .08 to .46 at .19. At .12 it is
        // about .505, so nostrils at .52 stand just clear of it.
        head.Paired.Spot(Soot, (.08, .12, .52), .028, .025).Blade(DarkHide, (.3, .25, .09), (.56, .34, 0));
        head.At(0, .58, .1).Turn(-10, 0, 14).Drape(Cream, 360, .09, (.26, 0), (.22, .14)).Lathe(Cream, 8, (.22, .14), (0, .26));
        head.At(.16, .02, .52).Turn(40, 0, -50).Size(.34).Fire(Lava, Flame);
        whelp.Body.Ball(Straw, (0, -.06, .4), (.24, .28, .23), 6)
            .At(0, .22, -.15).Row(3, (0, .03, .2)).Spike(DarkHide, (0, 0, 0), (0, .2, -.08), .08);
        whelp.Body.AttachPair(Joint.LeftWing, Joint.RightWing, (.2, .22, .1), wing =>
            wing.Turn(-20, 10, 0).Size(.85).BatWing(Team, scales));
        whelp.Tail.Tube(scales, 5, (0, -.08, .05, .14), (0, -.2, -.3, .09), (.2, 0, -.55, 0));
        return whelp;
    }

    public static Figure Scald()
    {
        Paint skin = 0x5A4450;
        var bride = new Biped("scald", Strike.Slash, 1.16, .8, Gait.Glide).Torso(Ivory, Team).Robe(Ivory, Lava, .2).Tabard(Team)
            .Arms(Ivory, skin, .13).Cape(Team, .3);
        bride.Head.Blank(skin).Glare(Flame, (.135, .3, .314), .08).Spot(Ember, (0, .13, .314), .06, .028)
            .Drape(Paper, 230, .16, (.6, -.3), (.4, .55)).Crown(Gold, Lava).At(0, .6, -.03).Size(1.1, .9, 1).Fire(Lava, Flame);
        // Around must come before At: the five copies are then carried out to a radius of .44. The
        // other way round they would circle a single spot in front.
        bride.Trunk.At(0, -.48, 0).Around(5).At(0, 0, .44).Size(.42).Fire(Lava, Flame);
        bride.Right.Lathe(Basalt, 5, (.03, -.15), (.04, .1), (.18, .3)).At(0, .34, 0).Ball(Flame, (0, .08, 0), .1, 4)
            .Around(4).Ball(Lava, (0, 0, .14), .1, 4);
        return bride;
    }

    public static Figure Malgrim()
    {
        var champion = new Biped("malgrim", Strike.Slash, 1.4, 1.2, baseRadius: .64).Torso(DarkHide * 1.4, Gold).Skirt(Team, .1)
            .Tabard(Gold).Arms(DarkHide * 1.4, Gold, .12).Pauldrons(Gold, 1.3, Basalt).Legs(DarkHide, Gold).Cape(Team, .2);
        champion.Head.Size(.92).Blank(DarkHide * 1.4).Glare(Flame, (.135, .33, .314), .085).Fangs().Helm(Gold).Horns(Basalt, .95)
            .Drape(Gold, 260, 0, (.44, -.02), (.42, .47)).At(0, .66, 0).Size(.5, .8, 1.2).Fire(Lava, Flame);
        champion.Right.Sword(BlackIron, Gold, 1.3, .15).At(0, 0, .04).Blade(Lava, (0, .22, .05), (0, .9, .04), (0, 1.15, 0));
        // After the turn, At moves along the sword's own axis: -.7 puts the grip about .59 above
        // and .37 beside the pivot, with the blade pointing down through it. Paired mirrors this,
        // so the two swords cross on the back.
        champion.Body.At(0, .5, -.36).Paired.Turn(0, 0, 148).At(0, -.7, 0).Sword(Iron, Gold, 1.1);
        return champion;
    }

    public static Figure Altar()
    {
        var blood = Paint.Glow(0xFF9A2E);
        var altar = new Figure("altar", Gait.Stand, Strike.Pulse, 1, 1.1) { Framing = new(Elevation: 7) };
        altar.Rig.Lathe(Basalt * 1.5, 6, (1, 0), (.92, .2)).Lathe(Team, 6, (.62, .2), (.5, .7), (.85, .95), (.85, 1.05))
            .Lathe(blood * .5, 6, (.6, 1.04), (.6, 1.07))
            .Paired.Tube(Bone, 5, (.7, .85, 0, .17), (1.05, 1.2, 0, .14), (1, 1.75, 0, .09), (.62, 2.2, 0, 0))
            .At(.7, .2, .5).Size(1.2).Candle(Lava, .25);
        altar.Rig.At(0, .34, .46).Size(.7).Skull(Lava);
        // The crystal's lowest point is 1.6 - .3 = 1.3, which leaves it floating .23 above the
        // glowing pool at 1.07. The ring belongs to the same joint and turns with it.
        altar.Rig.Attach(Joint.Spinner, (0, 1.6, 0)).Lathe(blood, 8, (0, -.3), (.22, -.2), (.28, -.02), (.15, .24), (0, .55))
            .Turn(18, 0, 0).Ring(Gold, .46, .025);
        return altar;
    }
}
