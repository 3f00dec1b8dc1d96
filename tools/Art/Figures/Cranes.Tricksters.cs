/*
 * Composes the tricksters, one new figure for each call. Those in human shape are clothed by
 * Biped's chain, Tiger starts from Beast, and Nag and Frog attach their own joints to a plain
 * Figure. After that, separate chains starting at a part add face, headwear and what the hands
 * hold. What follows Paired in a chain is mirrored, so a detail for one side only has to come
 * before it or in a chain of its own.
 */
using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

// Those who are not where, or what, they seem to be.
public static partial class Cranes
{
    public static Figure Kiter()
    {
        // Hips at 1.45 put the archer in the air, and Legs follows the hips, so the boots end at
        // .95.
        var archer = new Biped("kiter", Strike.Shoot, .95, .85, Gait.Fly, 1.45) { Framing = new(Height: 3) }
            .Torso(Paper, Lacquer).Skirt(Team).Arms(Team, Porcelain, .13).Legs(Paper, Ink);
        archer.Head.Face(Porcelain, Soot).Hair(Ink, -.15).Loft(Team, (.45, .4, .4, 0), (.53, .4, .4, 0))
            .Ball(Ink, (0, .82, -.05), .13, 5);
        var kite = archer.Body.At(0, .65, -.45).Plate(Team, .02, 0, (0, 1.05), (-1, .25), (0, -1.05), (1, .25));
        // The same outline at .86 of the size and .02 further forward, which leaves the coloured
        // plate behind it showing as a border. Change both outlines together.
        kite.At(0, .02, .02).Size(.86).Plate(Paper, .02, 0, (0, 1.05), (-1, .25), (0, -1.05), (1, .25))
            .Paired.Spot(Team, (.58, .24, .02), .17, .17, 8);
        // The kite's lower tip is at .65 - 1.05 = -.4, and the ribbon starts at -.35, so the two
        // overlap. A joint of its own lets it move apart from the kite.
        archer.Body.Attach(Joint.Tail, (0, -.35, -.45)).Blade(Team, (0, 0, .04), (.2, -.3, .08), (.05, -.6, .07), (.3, -.9, 0));
        archer.Left.Bow(Lacquer, Steel);
        return archer;
    }

    public static Figure Lurker()
    {
        // A sheaf of reeds that walks.
        Paint reed = 0x9CB04A;
        var man = new Biped("lurker", Strike.Thrust, girth: 1.05).Torso(Straw * .7, Team).Skirt(reed, .2).Collar(reed, .16)
            .Arms(TeamDark, Porcelain).Legs(Ink, Straw).Cape(Team, .3);
        // The hat repeats the reed paint of skirt and collar, so that they look like one sheaf.
        man.Head.Face(Porcelain, Soot).Loft(Team, (-.02, .26, .26, .05), (.2, .36, .36, .01))
            .Drape(reed, 250, .14, (.55, -.05), (.42, .5)).Lathe(Team, 8, (.42, .46), (.4, .62), (.2, .72), (0, .74));
        // Five blades at 24 degrees spread 48 to either side. They start behind the head, at z =
        // -.2, to leave the face free.
        man.Head.At(0, .45, -.2).Fan(5, 24).Blade(reed, (0, 0, .1), (0, .6, .11), (0, 1.05, 0));
        man.Head.At(0, .45, -.1).Fan(2, 34).Rod(Bark, (0, .55, 0), (0, .95, 0), .085, 5);
        man.Right.Spear(Moss, Steel, 1.3);
        return man;
    }

    public static Figure Kage()
    {
        var nobody = new Biped("kage", Strike.Slash, 1.16, .85).Torso(Ink, Lacquer).Skirt(Ink, .16).Tabard(Team).Arms(Ink, Paper, .14)
            .Legs(Ink, Soot).Cape(Team, .35);
        // The face's surface is at z = .31, so its marks lie between .312 and .318; any further
        // back they would vanish in the head. The last step sets the ears, which are mirrored
        // along with the marks.
        nobody.Head.Blank(Paper).Hair(Ink, .3).Glare(Charm, (.135, .3, .314), .06).Spot(Lacquer, (0, .11, .312), .035, .025)
            .Paired.At(0, 0, .318).Blade(Lacquer, (.12, .23, .02), (.15, .14, .018), (.13, .05, 0))
            .At(.22, .66, -.15).Turn(0, 0, -18).Blade(Paper, (0, 0, .12), (0, .36, 0));
        // The scarf's loose end is not mirrored: it blows out to +x alone, from behind the neck.
        nobody.Trunk.At(0, .56, 0).Ring(Team, .28, .09, 7)
            .At(0, 0, -.25).Blade(Team, (0, 0, .08), (.5, .25, .12), (.85, .15, .1), (1.2, .5, 0));
        nobody.Right.Sabre(Charm * .8, .9);
        // Four blades at 90 degrees make a full throwing star.
        nobody.Left.At(0, .2, .05).Fan(4, 90).Blade(Steel, (0, 0, .08), (0, .26, 0));
        return nobody;
    }

    public static Figure Monk()
    {
        Paint saffron = 0xE8A030;
        // A girth of 1.25 also lowers the head and brings it forward, so what is carved on Head
        // follows, while places on Body must be chosen to suit.
        var abbot = new Biped("monk", Strike.Slash, 1.26, 1.25, baseRadius: .64).Torso(saffron, Ink).Robe(saffron, Team).Tabard(Team)
            .Arms(Team, Porcelain, .17);
        abbot.Head.Face(Porcelain, Paper, Mood.Serene).Spot(Lacquer, (0, .48, .312), .03, .03)
            .Paired.Ball(Porcelain, (.36, .2, .03), (.06, .17, .08), 5).Ball(Porcelain, (.22, .14, .27), .1, 5)
            .Tube(Paper, 3, (.1, .41, .34, .035), (.3, .44, .33, .045), (.5, .3, .3, 0));
        // Nine beads, 40 degrees apart. The turn dips the front of the string onto the chest, and
        // Trunk widens its radius of .27 to about .34.
        abbot.Trunk.At(0, .48, .08).Turn(28, 0, 0).Around(9).Ball(Bark, (0, 0, .27), .06, 4);
        // One swollen tube that arches behind the head from one shoulder to the other, thickest at
        // the top. The red ball closes only the end at +x.
        abbot.Body.Tube(Paper, 7, (.62, .45, -.2, .06), (.6, .95, -.4, .24), (.1, 1.3, -.5, .32),
            (-.45, 1.1, -.45, .24), (-.62, .7, -.3, .06))
            .Ball(Lacquer, (.62, .5, -.2), .1, 5);
        var staff = abbot.Right.Staff(Lacquer, .95).At(0, .2, 0);
        staff.Facing.Ring(Gold, .2, .03, 8);
        // At comes before Facing, because Facing turns the axes: the -.14 has to mean down while
        // the ring is being placed.
        staff.Paired.At(.2, -.14, 0).Facing.Ring(Gold, .08, .018, 5);
        return abbot;
    }

    public static Figure Nag()
    {
        var lantern = new Figure("nag", Gait.Fly, Strike.Bite, 1, .55);
        // The lantern floats with its middle at 1.6, and its tassel ends 1.1 lower, at .5, well
        // off the ground.
        var body = lantern.Rig.Attach(Joint.Body, (0, 1.6, 0));
        body.Spike(Team, (0, -1.1, 0), (0, -.55, 0), .12, 5).Ball(Gold, (0, -.6, 0), .08, 5);
        body.AttachPair(Joint.LeftWing, Joint.RightWing, (.45, -.1, 0), arm =>
            arm.Tube(Team, 4, (0, 0, 0, .06), (.25, -.08, .1, .1), (.36, .12, .18, .06))
                .Spike(Paper, (.36, .12, .18), (.38, .42, .2), .05));
        // The head joint sits at the body's own origin, because the lantern is the head: the whole
        // of it moves with the head, while arms and tassel stay on the body.
        var head = body.Attach(Joint.Head, (0, 0, 0));
        // The two rims are centred at ±.49 and reach from .41 to .57, which covers the open ends
        // of the paper at ±.45.
        head.Loft(Paint.Glow(0xF0D8A0) * .6, (-.45, .28, .25, 0), (-.25, .48, .4, 0), (.25, .48, .4, 0), (.45, .28, .25, 0))
            .Row(2, (0, .98, 0)).Lathe(Team, 8, (.34, -.08), (.34, .08));
        head.At(0, .62, 0).Facing.Ring(Gold, .12, .025, 6);
        // Eyes are laid out for a head with its face at z = .31. Enlarged by 1.3 and moved back by
        // .01 that becomes .393, close to the lantern's front at .4.
        head.At(0, -.3, -.01).Size(1.3).Eyes(Ink, Mood.Stern);
        head.Spot(Soot, (0, -.15, .405), .17, .09, 8).At(0, 0, .44).Blade(Lacquer, (0, -.16, .07), (.04, -.36, .09), (.12, -.52, 0));
        return lantern;
    }

    public static Figure Yarrow()
    {
        Paint hair = 0xD8D8E4;
        var granny = new Biped("yarrow", Strike.Throw, 1.02, 1.1).Torso(TeamDark, Gold).Robe(TeamDark, Lacquer).Collar(Lacquer, .1)
            .Arms(Team, Porcelain, .18);
        // The spectacles stand at z = .345, clear of the face at .31. Each ring reaches in to x =
        // .135 - .11 = .025, so the two almost meet over the nose.
        granny.Head.Face(Porcelain, hair, Mood.Serene).Hair(hair, -.2).Ball(hair, (0, .86, -.05), .22)
            .Paired.Rod(Gold, (-.1, .8, 0), (.5, 1.05, 0), .018, 3).Spot(Blossom, (.2, .16, .313), .05, .03)
            .At(.135, .295, .345).Facing.Ring(Gold, .11, .016, 8);
        var coin = granny.Right.At(0, .32, .04);
        coin.Facing.Lathe(Gold, 10, (.24, -.025), (.24, .025)).Ring(Flame * .7, .24, .022, 10);
        // The coin's square hole is a dark box: .07 deep against the coin's .05, so it stands out
        // by .01 on both faces.
        coin.Box(Ink, (0, 0, 0), (.12, .12, .07));
        granny.Left.At(0, 0, .08).Lathe(Wood, 6, (.11, -.08), (.12, .25)).Fan(5, 11).Rod(Straw, (0, .1, 0), (0, .6, 0), .014, 3);
        return granny;
    }

    public static Figure Tiger()
    {
        // Muzzle is not called, since it would carve a dog's head; the cat's broad one follows on
        // the bare Head.
        var tiger = new Beast("tiger", Paper, Lacquer, 1.22, .75);
        tiger.Head.Loft(Paper, (-.28, .2, .2, .04), (-.1, .37, .28, 0), (.2, .33, .28, 0), (.32, .2, .18, 0))
            .Glare(Flame, (.15, .08, .283), .08).Box(Paper, (0, -.1, .33), (.3, .14, .16)).Spot(Lacquer, (0, -.05, .415), .07, .045, 3)
            .Spot(Lacquer, (0, -.23, .31), .17, .07).Box(Ink, (0, .21, .275), (.025, .16, .03))
            .At(0, .21, .275).Row(3, (0, .06, 0)).Box(Ink, (0, 0, 0), (.15, .02, .03));
        // Taken after Paired, so the fangs and ears here and the fans below, which start again
        // from this variable, appear on both cheeks.
        var side = tiger.Head.Paired.Spike(Paper, (.11, -.15, .38), (.11, -.34, .38), .035, 3)
            .Blade(Team, (.24, .24, .12), (.36, .52, 0));
        // The turn of -95 lays the fan on its side, pointing away from the cheek and slightly
        // down.
        side.At(.3, -.06, .16).Turn(0, 0, -95).Fan(3, 28).Blade(Team, (0, 0, .08), (0, .32, 0));
        // A ring lies flat around the up axis. The turn of 80 stands it up around the trunk, and
        // the row repeats it four times along the back, .17 apart.
        tiger.Body.At(0, .01, -.14).Row(4, (0, .01, .17)).Turn(80, 0, 0).Ring(Team, .28, .04, 7);
        tiger.Tail.Tube(Paper, 4, (0, 0, 0, .06), (0, .25, -.3, .06), (.15, .5, -.1, .06))
            .Spike(Ink, (.15, .5, -.1), (.2, .85, -.3), .07);
        return tiger;
    }

    public static Figure Frog()
    {
        Paint leaf = 0x8CC870;
        // A low figure, so it is framed at a height of 1.9.
        var frog = new Figure("frog", Gait.Trot, Strike.Bite) { Framing = new(Height: 1.9f, Elevation: 7) };
        var body = frog.Rig.Attach(Joint.Body, (0, .4, 0));
        body.Turn(-20, 0, 0).Size(1, 1, 1.2).Lathe(leaf, 6, (.2, -.25), (.42, 0), (0, .28)).Lathe(Team, 6, (.25, .12), (0, .3));
        var head = body.Attach(Joint.Head, (0, .2, .3));
        head.Lathe(Paper, 6, (.1, -.16), (.34, -.01)).Lathe(leaf, 6, (.36, .01), (.1, .18))
            .Paired.Ball(leaf, (.18, .2, .06), .12).Spot(Paper, (.18, .21, .17), .08, .08).Spot(Soot, (.18, .21, .185), .045, .05);
        // The crown is made for a head of full size, so it is shrunk to .36.
        head.At(0, .12, -.08).Size(.36).Crown(Gold, Charm);
        // The front feet reach .4 - .05 - .36 = -.01 and the hind ones .4 - .1 - .3 = 0, so both
        // pairs meet the ground. Change the body's height and they no longer do.
        body.AttachPair(Joint.LeftLeg, Joint.RightLeg, (.25, -.05, .25), leg => leg.Spike(leaf, (0, 0, 0), (.12, -.36, .14), .09));
        body.AttachPair(Joint.LeftHind, Joint.RightHind, (.3, -.1, -.2), leg =>
            leg.Tube(leaf, 4, (0, 0, 0, .1), (.26, .14, .12, .1), (.18, -.26, -.1, .06), (.36, -.3, .2, 0)));
        return frog;
    }
}
