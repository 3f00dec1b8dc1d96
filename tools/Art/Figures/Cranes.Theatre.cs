/*
 * Composes the figures of a show. Each method creates a new figure, adds clothes, hats and props,
 * and returns it. The people go through Biped's chain first and then get further chains that start
 * at a part such as Head, Trunk or a hand, while Screen has no limbs and is carved straight on the
 * rig. At, Turn, Size, Row, Fan and Paired set the frame for the rest of their chain only, so a
 * frame kept in a variable can be used again. Small steps in z put flat details just in front of
 * the surface behind them.
 */
using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

// Those who put on a show, and whoever watches it too closely.
public static partial class Cranes
{
    /// <summary>On skates, in her grandmother's knitting, with her grandmother's needles.</summary>
    public static Figure Skater()
    {
        var girl = new Biped("skater", Strike.Thrust, .98, .84, Gait.Glide).Torso(Paper, Ink).Skirt(Team, .12)
            .Arms(Paper, Porcelain, .12).Legs(Ink, Paper);
        // The skates' blades are carved on the rig and belong to neither leg. Their x of .13 puts
        // them under the legs, which start at .15 * .84 = .126.
        girl.Rig.Paired.Box(Steel, (.13, .03, .07), (.05, .09, .52));
        girl.Head.Face(Porcelain, Soot).Drape(Ink, 235, .07, (.43, .02), (.41, .5)).Lathe(Paper, 10, (.43, .42), (.47, .5), (.43, .59))
            .Lathe(Team, 10, (.43, .57), (.38, .76), (.2, .94), (0, .98)).Ball(Paper, (0, 1.1, 0), .2, 7);
        // The loose end of the scarf: two stripes of .08 make .16, which is also the step of the
        // row, so its three copies join without a gap.
        girl.Trunk.At(0, .6, 0).Ring(Team, .27, .11, 8).At(.14, -.3, .27).Turn(0, 0, 8).Row(3, (0, .16, 0))
            .Box(Team, (0, 0, 0), (.17, .08, .05)).Box(Paper, (0, -.08, 0), (.17, .08, .05));
        // Opposite signs lean both needles outward: -34 tips the left one's top toward +x, 34 the
        // right one's toward -x.
        foreach (var (hand, lean) in new[] { (girl.Left, -34), (girl.Right, 34) })
        {
            hand.Turn(0, 0, lean).Rod(Steel, (0, -.4, 0), (0, .95, 0), .05).Spike(Frost, (0, .95, 0), (0, 1.35, 0), .06)
                .Ball(Lacquer, (0, -.46, 0), .13, 6);
        }
        return girl;
    }

    /// <summary>She holds up whomever she has painted last.</summary>
    public static Figure Sumi()
    {
        var painter = new Biped("sumi", Strike.Cast, 1.12, .92) { Framing = new(Height: 3) }
            .Torso(Ivory, Ink).Robe(Ivory, Ink).Tabard(Ink).Arms(Team, Porcelain, .17);
        painter.Head.Face(Porcelain, Soot, Mood.Serene).Hair(Ink, .02).At(.08, .58, -.12).Turn(-24, 0, -14)
            .Lathe(Team, 12, (.36, -.06), (.58, .07), (.53, .2), (.2, .28), (0, .29)).Rod(Ink, (0, .28, 0), (0, .42, 0), .035, 4);
        var frame = painter.Left.At(.36, .3, .16).Turn(0, -8, -5);
        // The canvas has its front at .04 + .025 = .065, ahead of the gold's .045, so the gold
        // shows only as a rim. Paired and a row of two put a ball on the four corners, at x = ±.49
        // and y = ±.64.
        frame.Box(Gold, (0, 0, 0), (1.02, 1.32, .09)).Box(Charm * .35, (0, 0, .04), (.8, 1.1, .05))
            .Paired.Row(2, (0, 1.28, 0)).Ball(Gold, (.49, 0, .02), .1, 5);
        // The portrait is a head made with the same calls as a living one, pressed to .14 of its
        // depth: a face that would stand .31 forward stands only .31 * .14 = .043.
        frame.At(0, -.4, .07).Size(.9, .95, .14).Face(Tan, Soot).Beard(Soot, .1).Crown(Gold, Frost)
            .Loft(Crimson, (-.16, .42, .2, 0), (.04, .22, .2, 0));
        painter.Right.Rod(Wood, (0, -.5, 0), (0, .62, 0), .045).Lathe(Gold, 6, (.06, .56), (.09, .7))
            .Tube(Ink, 6, (0, .7, 0, .09), (0, .85, 0, .13), (0, 1, 0, .09), (.05, 1.16, 0, 0));
        return painter;
    }

    /// <summary>A laundress with a flat-iron that is full of coals.</summary>
    public static Figure Starch()
    {
        var madam = new Biped("starch", Strike.Smash, 1.18, 1.28, baseRadius: .64) { Framing = new(Height: 3) }
            .Torso(TeamDark, Paper).Robe(TeamDark, Ink).Tabard(Paper).Arms(Porcelain, Porcelain, .12, .12);
        // Narrower than the dress but deeper in front, so it shows as a bib on the chest.
        madam.Trunk.Loft(Paper, (.1, .2, .25, .01), (.5, .2, .22, .02));
        madam.Head.Face(Porcelain, Soot).Drape(Ink, 230, .07, (.43, .1), (.41, .5)).Lathe(Team, 10, (.45, .4), (.44, .58), (.3, .74), (0, .8))
            .At(0, .66, .32).Ball(Team, (0, 0, 0), .11, 5).Paired.Turn(0, 0, -24).Blade(Team, (0, 0, .07), (0, .28, .15), (0, .48, 0));
        var iron = madam.Right.At(-.05, .02, .1).Turn(0, -62, 0).Size(1.35);
        // The iron is stacked by height: sole up to -.42, coals up to -.36, brass above. The coals
        // are .22 wide against .25 for their neighbours, so they glow from a groove.
        iron.Loft(BlackIron * 1.5, (-.5, .25, .4, 0), (-.42, .26, .42, 0)).Loft(Lava, (-.42, .22, .36, 0), (-.36, .22, .36, 0))
            .Loft(Brass, (-.36, .25, .4, 0), (-.16, .2, .34, -.02))
            .Tube(BlackIron * 1.5, 4, (0, -.46, .3, .2), (0, -.46, .72, 0)).Tube(Brass, 4, (0, -.27, .28, .15), (0, -.3, .62, 0))
            .Tube(Wood, 5, (0, -.16, -.24, .05), (0, .02, -.2, .06), (0, .02, .2, .06), (0, -.16, .24, .05));
        iron.Row(2, (0, 0, .3)).Ball(Paper, (.2, -.08, .05), .09, 5);
        var laundry = madam.Left.At(.14, .04, .16);
        // Each folded piece is .1 high and they start .12 apart, which leaves a gap of .02 to tell
        // them apart.
        foreach (var (y, paint) in new[] { (-.02, Paper), (.1, Blossom), (.22, Team), (.34, Paper) })
            laundry.Loft(paint, (y, .27, .2, 0), (y + .1, .26, .19, 0));
        return madam;
    }

    /// <summary>A pedlar below a cabinet that is larger than he is.</summary>
    public static Figure Sundry()
    {
        Paint coat = 0x7C5C9C;
        var pedlar = new Biped("sundry", Strike.Cast, 1.1, .95) { Framing = new(Height: 3) }
            .Torso(Straw, Ink).Skirt(Straw, .1).Arms(Straw, Porcelain, .15).Legs(coat, Ink);
        pedlar.Head.Face(Porcelain, Ink).Lathe(Team, 10, (.43, .42), (.4, .62), (.24, .74), (0, .77)).Ball(Gold, (0, .8, 0), .07, 5)
            .Paired.Tube(Ink, 3, (.05, .17, .34, .03), (.24, .15, .34, .035), (.38, .28, .3, 0));
        // It hangs on Body and not on Trunk, so the girth of .95 does not narrow it. Being 1.7
        // high with its middle at .85, it starts level with the hips.
        var cabinet = pedlar.Body.At(0, .85, -.42);
        cabinet.Box(Bark, (0, 0, 0), (1.5, 1.7, .4)).At(0, .82, 0).Loft(Team, (0, .95, .36, 0), (.1, .92, .33, 0), (.34, .5, .16, 0))
            .Paired.Spike(Gold, (.9, .06, 0), (1.12, .26, 0), .08);
        // Two rows, one inside the other, give a grid of 4 by 4 drawers around the middle of the
        // front: columns at ±.18 and ±.54, heights at ±.2 and ±.6 from -.02.
        cabinet.At(0, -.02, .2).Row(4, (0, .4, 0)).Row(4, (.36, 0, 0)).Box(PaleWood, (0, 0, 0), (.31, .34, .03))
            .Spot(Gold, (0, 0, .02), .05, .05, 5);
        // One drawer pulled open: it matches the grid's place at about x = .54 and y = .18, and
        // runs from z = .19, at the cabinet's front, out to .49. The cloth hangs from it, so move
        // them together.
        cabinet.At(.56, .18, .34).Box(PaleWood, (0, 0, 0), (.31, .34, .3)).Tube(Blossom, 4, (0, .12, .1, .08), (.12, -.2, .2, .1), (.05, -.5, .16, 0));
        cabinet.At(-.45, 1.1, 0).Turn(0, 0, 16).Size(.9).FoldingFan(Paper, Lacquer);
        cabinet.At(.5, 1.05, 0).Rod(Wood, (0, 0, 0), (0, .75, 0), .03, 4).At(0, .72, 0).Size(.6).Pennant(Team);
        cabinet.At(.84, -.2, .1).PaperLantern(Charm * .7, .55);
        var drum = pedlar.Right.Staff(Lacquer, .5).At(0, .2, 0);
        // Facing lays the drum so that its skins look forward and back. They reach .1 against the
        // shell's .09, or the lacquer would cover them.
        drum.Facing.Lathe(Lacquer, 10, (.25, -.09), (.25, .09)).Lathe(Paper, 10, (.2, -.1), (.2, .1));
        drum.Paired.Rod(Ink, (.24, 0, 0), (.4, -.14, .04), .015, 3).Ball(Gold, (.42, -.16, .04), .07, 5);
        return pedlar;
    }

    /// <summary>Its hands lie on a wall that nobody else can see.</summary>
    public static Figure Mime()
    {
        var mime = new Biped("mime", Strike.Smash, 1, .9).Torso(Paper, Ink).Arms(Paper, Paper, .12).Legs(Ink, Soot);
        // Stripes at .23, .37 and .51, flattened in depth to follow the chest.
        mime.Trunk.Size(1, 1, .8).At(0, .37, 0).Row(3, (0, .14, 0)).Ring(Ink, .3, .045, 8);
        mime.Trunk.Paired.Box(Team, (.15, .33, .25), (.09, .5, .04)).Box(Team, (.15, .33, -.22), (.09, .5, .04));
        mime.Head.Blank(Paper * 1.1).Eyes(Soot, Mood.Calm).Spot(Lacquer, (0, .13, .31), .06, .045)
            .Paired.Spot(Soot, (.135, .17, .318), .03, .08, 3);
        var hat = mime.Head.At(0, .5, 0).Turn(-8, 0, 8).Lathe(Team, 12, (.6, .04), (.62, .09), (.42, .1), (.43, .34), (.28, .5), (0, .54))
            .Lathe(Ink, 12, (.435, .1), (.44, .19));
        // Six petals at 60 degrees close the full circle. The sunny middle is set in the same
        // frame as the petals, so it needs no place of its own.
        hat.At(.16, .45, .1).Rod(Leaf, (0, 0, 0), (.08, .36, 0), .022, 3).At(.08, .42, .03).Fan(6, 60).Blade(Blossom, (0, .03, .05), (0, .14, .07), (0, .2, 0))
            .Ball(Sunlight, (0, 0, .03), .05, 5);
        foreach (var hand in new[] { mime.Left, mime.Right })
        {
            // The palm is .17 across but only .08 deep, as if pressed flat, and four fingers
            // spread from its upper part at 24 degrees from one to the next.
            hand.At(0, .16, .04).Ball(Paper * 1.1, (0, 0, 0), (.17, .17, .08), 6).At(0, .06, .02).Fan(4, 24)
                .Blade(Paper * 1.1, (0, .05, .05), (0, .3, .055), (0, .38, 0));
        }
        return mime;
    }

    public static Figure Screen()
    {
        var screen = new Figure("screen", Gait.Stand, Strike.Pulse, 1, 1.1);
        foreach (int side in new[] { -1, 0, 1 })
        {
            // The panels stand .84 apart and are .9 wide, so no gap opens between them. Their
            // angles come to -20, 4 and 28 degrees, and the middle one stands .1 forward.
            var panel = screen.Rig.At(side * .84, 0, side == 0 ? .1 : 0).Turn(0, side * 24 + 4, 0);
            panel.Box(Ink, (0, 1.25, 0), (.9, 2.3, .1)).Box(Paper, (0, 1.42, .03), (.74, 1.7, .08)).Box(Team, (0, .36, .03), (.74, .36, .08))
                .Box(Team, (0, 2.44, 0), (.96, .14, .16)).Paired.Ball(Gold, (.36, .08, 0), .09, 5).Ball(Gold, (.42, 2.54, 0), .07, 5);
            // The middle panel stays free for the eye. On the outer ones, -side moves the plant
            // .05 toward the middle.
            if (side != 0)
                panel.At(-side * .05, .66, .085).Tube(Leaf, 3, (0, 0, 0, .025), (.08, .5, 0, .025), (-.04, 1.05, 0, .015)).At(.04, .62, .01)
                    .Fan(3, 55).Blade(Leaf, (0, .02, .02), (0, .2, .055), (0, .4, 0));
        }
        // The middle panel's paper has its front at .1 + .03 + .04 = .17, so .18 puts the eye just
        // before it. The turn of 4 is that panel's own; change both together.
        var eye = screen.Rig.At(0, 1.55, .18).Turn(0, 4, 0);
        eye.Spot(Soot, (0, 0, 0), .3, .25, 10).Spot(Paper * 1.2, (0, 0, .02), .23, .15, 8).Spot(Charm, (.03, 0, .045), .12, .13, 8)
            .Spot(Soot, (.03, 0, .07), .055, .07, 6);
        // Five lashes at 30 degrees fan over 120. They begin .34 - .06 = .28 from the eye's
        // middle, just outside its height of .25.
        eye.Turn(0, 0, 8).Fan(5, 30).Box(Soot, (0, .34, 0), (.035, .12, .02));
        return screen;
    }
}
