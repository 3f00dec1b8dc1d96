/*
 * Composes the flock's fighters, beasts and buildings, one new figure for each call. People are
 * clothed by Biped's chain, Fox is a Beast, and Crane, Shrine and Pagoda are carved on a plain
 * Figure. Further chains then start at a part and add what sets the figure apart. Which joint a
 * piece is attached to decides what it moves with, so cloth, tails, wings and hanging things get
 * joints of their own where they should move alone. Porcelain is the skin colour that the class's
 * people share.
 */
using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

/// <summary>The Thousand Cranes, in violet and ink: folded paper, feathers, ribbons.</summary>
public static partial class Cranes
{
    private static readonly Paint Porcelain = 0xF8D8BE;

    public static Figure PaperBlade()
    {
        var man = new Biped("paperblade", Strike.Slash, girth: .92).Torso(Paper, Lacquer).Robe(TeamDark, Ink)
            .Arms(Paper, Porcelain, .15);
        // The second sheet starts from the edge where the first ends, (.62, .66, .08) to (.14, .6,
        // .2), and runs to the back, so the shoulder is one closed fold. Move these points in
        // both.
        man.Trunk.Paired.Sheet(Team, (.04, .14, .23), (.2, .14, .22), (.62, .66, .08), (.14, .6, .2))
            .Sheet(Team, (.62, .66, .08), (.14, .6, .2), (.2, .2, -.24));
        // The hat's coloured band follows the straw cone just outside it: at .16 the straw is
        // about .49 wide and the band .52. The tilt is set before both, so they lean together.
        man.Head.Face(Porcelain, Soot).Drape(Ink, 230, .08, (.4, .1), (.39, .52)).At(0, .52, 0).Turn(-10, 0, 0)
            .Lathe(Straw, 8, (.7, -.06), (0, .66)).Lathe(Team, 8, (.52, .16), (.3, .37));
        man.Right.Sabre(Steel, 1.5);
        return man;
    }

    public static Figure Crane()
    {
        // White in the middle and the side's colour on steep wings: a flock is as many white necks.
        var crane = new Figure("crane", Gait.Fly, Strike.Bite) { Framing = new(Turn: 58, Elevation: 7, Focus: .25f) };
        var body = crane.Rig.Attach(Joint.Body, (0, 1.3, 0));
        // Four sides make a folded diamond. The turn of 45 puts its corners on the axes, and the
        // stretch of 1.5 then draws it out from beak to tail.
        body.Size(1, 1, 1.5).Turn(0, 45, 0).Lathe(Paper, 4, (.08, -.34), (.38, -.03), (0, .34));
        body.Size(.6, 1, 1).Spike(Paper, (0, -.1, -.2), (0, .7, -.95), .26).Tube(Paper, 4, (0, -.15, .15, .36), (0, .95, .55, .17));
        // The neck ends at (0, .95, .55) in the body's frame, and the head's joint sits right
        // there, so the seam stays hidden when the head moves.
        body.Attach(Joint.Head, (0, .98, .54)).Tube(Paper, 4, (0, .1, -.12, .08), (0, .03, .06, .2), (0, -.12, .34, .1))
            .Tube(Gold, 4, (0, -.11, .32, .11), (0, -.26, .62, 0)).Paired.Ball(Ink, (.13, .05, .08), .055, 4);
        body.Attach(Joint.Tail, (0, .6, -.9)).Paired.Sheet(Team, (0, 0, 0), (.14, -.2, -.1), (.26, -.6, -.2), (.2, -.2, 0));
        body.AttachPair(Joint.LeftWing, Joint.RightWing, (.16, .02, -.05), wing =>
        {
            var fold = wing.Turn(0, 0, 8);
            // The front and the darker back sheet share the ridge from (0, .1, -.05) to (.6, 1.2,
            // -.1), which makes the wing look creased. The white pieces lie up to .02 ahead of the
            // front sheet.
            fold.Sheet(Team, (0, -.05, .5), (.44, .56, .34), (.6, 1.2, -.1), (0, .1, -.05))
                .Sheet(TeamDark, (0, -.05, -.55), (0, .1, -.05), (.6, 1.2, -.1), (.34, .4, -.4))
                .Sheet(Paper, (0, -.05, .52), (.24, .1, .5), (.44, .56, .36)).Sheet(Paper, (.44, .56, .36), (.6, 1.2, -.08), (.58, .74, .2));
        });
        return crane;
    }

    public static Figure Dancer()
    {
        var dancer = new Biped("dancer", Strike.Throw, girth: .82).Torso(Team, Gold).Robe(Team, Blossom)
            .Arms(Blossom, Porcelain, .2);
        // The flower comes before Paired and stays on one side. The pins come after it and start
        // at x = -.1, beyond the middle, so the two cross inside the bun.
        dancer.Head.Face(Porcelain, Soot, Mood.Serene).Hair(Ink, -.08).Ball(Ink, (0, .82, -.08), .2)
            .Ball(Blossom, (.3, .62, .24), .11, 5)
            .Paired.Rod(Gold, (-.1, .74, -.02), (.48, 1.02, -.02), .018, 3).Ball(Lacquer, (.48, 1.02, -.02), .05, 4)
            .Spot(Blossom, (.18, .19, .313), .045, .028);
        // Opposite turns spread the fans outward, away from the head.
        dancer.Right.Turn(0, 0, 38).Size(1.5).FoldingFan(Paper, Team);
        dancer.Left.Turn(0, 0, -38).Size(1.5).FoldingFan(Paper, Team);
        return dancer;
    }

    public static Figure Shadow()
    {
        var thief = new Biped("shadow", Strike.Slash, girth: .85).Torso(Team, Ink).Skirt(Ink * 1.6).Arms(Team, Paper, .11)
            .Legs(Paper, Ink);
        // The strip of skin reaches z = .27 + .042 = .312, just through the hood's face at .31.
        // The eyes are laid over it, and the steel plate stands further out, on the headband.
        thief.Head.Blank(Team).Box(Porcelain, (0, .31, .27), (.46, .19, .084)).Eyes(Soot, Mood.Stern)
            .Loft(Paper, (.42, .38, .35, 0), (.55, .36, .33, 0)).Box(Steel, (0, .48, .35), (.24, .09, .03))
            .Tube(Ink, 4, (0, .6, -.05, .07), (.05, .9, -.12, .13), (.3, 1.05, -.3, 0));
        thief.Trunk.At(0, .58, 0).Ring(Team, .3, .11, 7);
        // The scarf's ends take the cape's joint, since this figure has no cape, and so move apart
        // from the body. They are not mirrored and blow to +x alone.
        thief.Body.Attach(Joint.Cape, (0, .6, -.25)).Turn(0, 30, 0)
            .Blade(Team, (0, 0, .1), (.45, .2, .16), (.8, .1, .16), (1.25, .45, 0))
            .Blade(TeamDark, (0, 0, .08), (.4, -.1, .1), (.7, -.25, .1), (1.05, -.15, 0));
        thief.Right.Sabre(Steel, .95);
        // Flipped in x so that the left sword is the mirror image of the right one, then tilted.
        thief.Left.Size(-1, 1, 1).Turn(0, 0, 25).Sabre(Steel, .9);
        return thief;
    }

    public static Figure Quill()
    {
        var sage = new Biped("quill", Strike.Cast, 1.12).Torso(Paper, Ink).Robe(Paper, Ink).Tabard(Team)
            .Arms(Team, Porcelain, .2).Cape(Team);
        // The hat's three heights shift back by 0, .02 and .1, so it leans backward as it rises.
        sage.Head.Face(Porcelain, Paper, Mood.Serene).Beard(Paper, .38)
            .Loft(Ink, (.52, .33, .3, 0), (.7, .27, .25, -.02), (1, .17, .14, -.1))
            .Spot(Gold, (0, .62, .285), .06, .06, 4).Paired.Blade(Ink, (.2, .68, .03), (.5, .72, .08), (.68, .68, .03))
            .Tube(Paper, 3, (.14, .41, .34, .035), (.32, .42, .32, .04), (.44, .2, .3, 0));
        sage.Right.Rod(Lacquer, (0, -.6, 0), (0, .7, 0), .055).At(0, .68, 0).Lathe(Gold, 6, (.07, -.04), (.11, .1))
            .Lathe(Paper, 7, (.1, .1), (.2, .32)).Tube(Ink, 7, (0, .32, 0, .2), (0, .5, 0, .15), (-.08, .68, 0, .06),
                (-.2, .78, 0, 0)).Ball(Charm, (-.24, .62, 0), .045, 4);
        // The sheet hangs from its rod, from -.01 down to -.51. The lines of writing and the seal
        // lie .01 in front of it, or the ivory would hide them.
        sage.Left.At(0, .02, .12).Rod(Wood, (-.2, 0, 0), (.2, 0, 0), .04, 4).Box(Ivory, (0, -.26, 0), (.3, .5, .015))
            .Spot(Lacquer, (0, -.42, .01), .045, .045).At(0, -.2, .01).Row(3, (0, .075, 0)).Box(Ink, (0, 0, 0), (.18, .025, .01));
        return sage;
    }

    public static Figure Fox()
    {
        Paint coat = 0xF08A3C;
        var fox = new Beast("fox", coat, Ink, 1.2, .75);
        fox.Muzzle(coat, Paper, Charm, .48);
        fox.Head.Spot(Paper, (0, .19, .275), .04, .08, 4);
        fox.Body.Ball(Paper, (0, -.02, .48), (.22, .26, .2), 6);
        // The collar is tipped to fit the sloping neck, and the bell at z = .38 hangs at its outer
        // edge: .3 + .06 = .36.
        fox.Body.At(0, .18, .42).Turn(40, 0, 0).Ring(Team, .3, .06, 7).Ball(Gold, (0, -.04, .38), .09, 5);
        // Nine tails at 21 degrees fan out 84 to either side, after a turn that leans them back.
        // The coloured tip starts at the point where the white tube ends.
        fox.Tail.Turn(-18, 0, 0).Fan(9, 21).Tube(Paper, 4, (0, 0, 0, .04), (0, .6, -.1, .16), (0, .9, -.06, .17))
            .Spike(Team, (0, .9, -.06), (0, 1.35, .08), .17);
        return fox;
    }

    public static Figure Tsuru()
    {
        var lady = new Biped("tsuru", Strike.Slash, 1.28, .9).Torso(Team, Gold).Skirt(Team).Tabard(Paper).Arms(Paper, Ink)
            .Legs(Paper, Ink)
            .Wings(wing => wing.Size(1.05).FeatherWing(Paper, Ink));
        // ForEachArm does not return the figure, so it stands outside the chain. It carves one
        // armour plate, sloping down and out, and mirrors it for the other arm.
        lady.ForEachArm(arm => arm.At(.14, -.02, 0).Turn(0, 0, -50).Box(Team, (0, 0, 0), (.34, .05, .32))
            .Box(Gold, (.17, 0, 0), (.04, .06, .33)));
        lady.Head.Face(Porcelain, Soot).Helm(BlackIron, .8).Drape(Team, 240, 0, (.58, .1), (.42, .5))
            .Drape(Ink, 220, .1, (.4, -.2), (.38, .4))
            .At(0, .56, .43).Spot(Lacquer, (0, 0, .03), .09, .09, 8)
            .Paired.Blade(Gold, (0, 0, .07), (.25, .12, .07), (.4, .36, .045), (.38, .62, 0));
        // The weapon is a sword's blade on top of a staff, shortened to .8 of its length.
        lady.Right.Staff(Lacquer, .75).Size(1, .8, 1).Sabre(Steel, .95)
            .Blade(Paper, (0, .05, .02), (-.2, -.1, .05), (-.28, -.4, 0));
        return lady;
    }

    public static Figure Shrine()
    {
        var gate = new Figure("shrine", Gait.Stand, Strike.Pulse, 1, 1.1);
        // Pillars, beams and ribbons are given for one side and mirrored. The beams start at x =
        // 0, so their halves meet in the middle, and the pillars lean in from .66 to .58.
        gate.Rig.Box(Stone, (0, .07, 0), (1.7, .14, .9)).Box(Ink, (0, 1.75, 0), (1.8, .14, .12))
            .Box(Gold, (0, 1.97, .04), (.24, .34, .12))
            .Paired.Rod(Team, (.66, 0, 0), (.58, 2.15, 0), .11, 7).Rod(Ink, (.66, 0, 0), (.65, .4, 0), .14, 7)
            .Tube(Ink, 4, (0, 2.14, 0, .12), (.6, 2.17, 0, .12), (1, 2.28, 0, .1))
            .Tube(Team, 4, (0, 2.3, 0, .17), (.65, 2.34, 0, .17), (1.18, 2.54, 0, .09))
            .At(.38, 1.68, .08).Blade(Paper, (0, 0, .03), (.05, -.15, .06), (-.03, -.25, .05), (.05, -.42, .06), (0, -.55, 0))
            .At(.45, 0, 0).Blade(Team, (0, 0, .05), (.1, -.4, .07), (.04, -.7, .06), (.2, -1, 0));
        // The joint sits at the crossbeam, and the lantern is carved .75 below it, so turning the
        // joint swings the lantern as if on a cord.
        gate.Rig.Attach(Joint.Lever, (0, 1.7, 0)).At(0, -.75, 0).PaperLantern(Charm * .8, .66);
        return gate;
    }

    public static Figure Pagoda()
    {
        var stand = new Figure("pagoda", Gait.Stand, Strike.Pulse, 1, 1.1);
        // A wall with four sides and a radius of .86 has its corners near (.61, .61), where the
        // posts stand at .62, and its flat sides .61 from the middle, where the lit windows lie.
        // Change the radius and both must follow.
        stand.Rig.Lathe(Paper, 4, (.86, .08), (.86, .85)).Lathe(Team, 4, (1.5, .78), (.9, 1), (.3, 1.45)).Lathe(Gold, 5, (.12, 1.4), (.16, 1.55), (0, 1.8))
            .Around(4).Rod(Lacquer, (.62, .05, .62), (.62, .82, .62), .07, 4).Box(Flame * .7, (0, .46, .61), (.42, .5, .02))
            .Tube(Gold, 3, (.84, .87, .84, .05), (1.08, .83, 1.08, .05), (1.2, 1.06, 1.2, 0));
        var kites = stand.Rig.Attach(Joint.Spinner, (0, 1.7, 0));
        foreach (var (turn, x, y) in new[] { (0, .82, .95), (130, .7, .55), (240, .75, .75) })
        {
            // Each string leaves the shared joint in its own direction. The second turn takes the
            // first one back, so that at rest the three kites face forward, leaning by 25 degrees.
            var kite = kites.Turn(0, turn, 0).Rod(Paper, (0, 0, 0), (x, y, 0), .014, 3).At(x, y, 0).Turn(0, -turn, -25);
            kite.Plate(Team, .02, .04, (0, .48), (-.4, .1), (0, -.55), (.4, .1)).Size(.5).Plate(Paper, .06, .06, (0, .48), (-.4, .1), (0, -.55), (.4, .1));
            kite.Blade(Team, (0, -.5, .03), (.14, -.72, .06), (.06, -1, 0));
        }
        return stand;
    }
}
