/*
 * Models seven wild figures from painted solids. Those on two legs start from a Biped and those on
 * four from a Beast, which bring their limbs with them; the puffball and the bird start from a
 * bare Figure and attach their joints to its Rig themselves. Details are placed in the frame of
 * the limb that carries them. Every figure wears some Team paint, and every call builds a new one,
 * so callers share nothing but the paints.
 */
using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

// Those who live under the hedge, under the ground and deep in the wood.
public static partial class Wildfolk
{
    public static Figure Mole()
    {
        Paint fur = 0x4C4658, skin = 0xF0A0A0;
        var mole = new Biped("mole", Strike.Smash, .84, 1.2, baseRadius: .7).Torso(Team, Leather).Skirt(Leather).Arms(fur, skin, .11)
            .Legs(fur, skin);
        // The skin ball reaches z .58 + .085 = .665 and so closes over the tip of the snout at
        // .62. A shorter reach would let the fur spike poke through.
        mole.Head.Blank(fur).Spike(fur * 1.5, (0, .17, .22), (0, .17, .62), .18, 6).Ball(skin, (0, .18, .58), .085, 5)
            .Box(Paper, (0, .03, .42), (.1, .1, .03)).Helm(Brass, .78).Lathe(Team, 10, (.52, .44), (.4, .52))
            .Paired.At(.15, .34, .33).Spot(Frost * .5, (0, 0, 0), .08, .08, 8).Facing.Ring(Iron, .095, .022, 7);
        mole.Head.At(0, .62, .36).Size(1.2).Candle(Flame, .14);
        // One curved tube after Paired makes both arms of the pick, so its two points cannot
        // differ.
        mole.Right.Staff(Wood, .75).Paired.Tube(Steel, 4, (0, -.04, 0, .08), (.25, -.06, 0, .06), (.5, -.24, 0, 0));
        // The sticks stand .09 apart but are .1 thick, so they touch and read as one bundle.
        mole.Left.At(0, .1, .1).Row(3, (.09, 0, 0)).Rod(Ember, (0, -.15, 0), (0, .25, 0), .05);
        return mole;
    }

    public static Figure Hedgehog()
    {
        var hog = new Biped("hedgehog", Strike.Thrust, .76, 1.15, baseRadius: .74).Torso(Cream, Bark).Collar(Team).Skirt(Team)
            .Arms(PaleWood, PaleWood).Legs(PaleWood, Bark);
        hog.Head.Blank(Cream).Eyes(Bark, Mood.Stern).Spike(Cream, (0, .15, .24), (0, .18, .56), .15, 6)
            .Ball(Soot, (0, .18, .54), .06, 4)
            .Ball(Wood, (0, .36, -.14), (.44, .44, .36), 6);
        // The spines come in three fans: Team ones at the front of the head, longer cream ones
        // behind them, and a last set on the body that leans back. The rear rows are longer so
        // that they show over the front one.
        hog.Head.At(0, .3, .02).Fan(9, 26).Spike(Team, (0, .3, 0), (0, .8, -.05), .13, 3);
        hog.Head.At(0, .3, -.22).Fan(8, 28).Spike(Cream, (0, .2, 0), (0, .92, -.25), .14, 3);
        hog.Body.At(0, .25, -.15).Fan(6, 50).Spike(Cream, (0, .1, 0), (0, .5, -.4), .15, 3);
        hog.Right.Spear(Bark, Leaf * 1.4, 1);
        // Facing turns the lathe's axis to the front, so the profile's heights become depth: the
        // wide rim of .3 lies nearest the hand and the thin tip stands .26 before it.
        hog.Left.At(0, 0, .14).Facing.Lathe(Wood, 8, (.3, 0), (.24, .1), (.04, .16), (.03, .26));
        return hog;
    }

    public static Figure Hart()
    {
        Paint coat = 0xF2EEE2;
        var hart = new Beast("hart", coat, Gold, 1.5, .68);
        hart.Body.Tube(coat, 6, (0, .15, .4, .24), (0, .6, .55, .16)).At(0, .2, .45).Turn(30, 0, 0).Ring(Team, .26, .06, 7);
        // The half turn about z makes blades that are drawn upwards hang down as a ruff on the
        // chest.
        hart.Body.At(0, .15, .68).Turn(-10, 0, 180).Fan(3, 24).Blade(Paper, (0, 0, .1), (0, .2, .1), (0, .42, 0));
        // This frame is kept because the ears, antlers and crown are all measured from it. Moving
        // it moves the whole head without pulling them apart.
        var head = hart.Head.At(0, .25, .04).Loft(coat, (-.17, .14, .15, 0), (-.04, .22, .2, 0), (.13, .21, .2, 0), (.22, .12, .12, 0))
            .Glare(Amber, (.11, .06, .203), .055).Tube(coat, 6, (0, -.05, .12, .14), (0, -.13, .44, .08))
            .Ball(Soot, (0, -.11, .45), .055, 4);
        // The tines have to start on the antler's tube. Between (.26, .42) and (.52, .6) the tube
        // passes x .36 at about y .49, and the second tine is rooted there at .5. Whoever bends
        // the tube must move the tines and the leaf too.
        head.Paired.Blade(coat, (.18, .1, .04), (.33, .15, .08), (.5, .17, 0))
            .Tube(Gold, 4, (.09, .18, 0, .045), (.26, .42, -.03, .04), (.52, .6, -.06, .035), (.6, .95, -.06, 0))
            .Spike(Gold, (.2, .34, 0), (.12, .66, .1), .032).Spike(Gold, (.36, .5, -.04), (.32, .88, 0), .032)
            .Spike(Gold, (.5, .58, -.06), (.82, .72, 0), .032).Blade(Leaf * 1.4, (.44, .55, .01), (.48, .42, .06), (.46, .28, 0));
        // Placed without Paired, so the small crown hangs on one antler, tilted.
        head.At(.33, .58, -.02).Turn(0, 0, -20).Size(.24).Crown(Brass, Frost);
        hart.Blanket(Team);
        hart.Tail.Spike(Paper, (0, 0, 0), (0, .25, -.18), .1);
        return hart;
    }

    /// <summary>
    /// The body, face and small toadstools sit straight on the Rig, while the great cap has a joint
    /// of its own, Lever, and so can move apart from the face under it.
    /// </summary>
    public static Figure Puffball()
    {
        var mother = new Figure("puffball", Gait.Stand, Strike.Pulse, 1, 1.1);
        mother.Rig.Lathe(Cream, 9, (.72, 0), (.62, .35), (.46, .75)).At(0, .3, 0).Drape(Team, 360, .14, (.74, 0), (.5, .45));
        mother.Rig.At(0, .72, 0).Size(1.45).Face(Cream, Wood, Mood.Serene).Paired.Spot(Blossom, (.2, .18, .313), .055, .035);
        mother.Rig.Attach(Joint.Lever, (0, 1.55, 0)).Turn(-10, 0, 0).Size(1.1, 1.25, 1.1).Toadstool(Team);
        mother.Rig.Paired.At(.78, 0, .5).Rod(Cream, (0, 0, 0), (0, .35, 0), .09).At(0, .33, 0).Size(.26).Toadstool(Team);
        return mother;
    }

    public static Figure Troll()
    {
        Paint skin = 0x7FA0A8;
        var troll = new Biped("troll", Strike.Smash, 1.5, 1.45, baseRadius: .68).Torso(skin, Straw).Skirt(Leather, .14)
            .Arms(skin, skin, .13, .11).Legs(skin, skin * .7);
        troll.Trunk.Ball(skin * 1.2, (0, .22, .1), (.28, .24, .22));
        // The cap is a tube that thins from .38 to .03 as it rises and then droops to (.66, .65).
        // The paper ball around (.67, .58) hides its open tip.
        troll.Head.Size(.9).Blank(skin).Eyes(Moss, Mood.Serene).Ball(skin * .85, (0, .2, .38), (.12, .14, .14))
            .Loft(skin * .8, (-.04, .3, .26, .1), (.1, .36, .3, .08)).Lathe(Paper, 8, (.4, .48), (.4, .58))
            .Tube(Team, 6, (0, .55, 0, .38), (.1, .85, 0, .24), (.45, .95, 0, .12), (.66, .65, .05, .03))
            .Ball(Paper, (.67, .58, .05), .1, 5)
            .Paired.Spike(Ivory, (.22, .08, .36), (.27, .3, .4), .05).Blade(skin, (.32, .3, .08), (.52, .22, .12), (.7, .02, 0));
        // The board's front lies at z .06 + .05 / 2 = .085. The bars are centred at .09 and .01
        // deep, so their backs rest on it and their fronts stand clear.
        troll.Right.Rod(Wood, (0, -.3, 0), (0, .9, 0), .07).Box(PaleWood, (0, .72, .06), (.6, .32, .05))
            .At(0, .72, .09).Row(2, (0, .1, 0)).Box(Bark, (0, 0, 0), (.42, .035, .01));
        return troll;
    }

    /// <summary>
    /// A bare Figure has no limbs, so the body joint comes first, 1.5 above the ground, and the
    /// tail, wings and head are attached to it. They follow the body in flight because of that.
    /// </summary>
    public static Figure Magpie()
    {
        Paint black = 0x2A2E48;
        var bird = new Figure("magpie", Gait.Fly, Strike.Bite);
        var body = bird.Rig.Attach(Joint.Body, (0, 1.5, 0));
        body.Ball(black, (0, 0, -.05), (.3, .34, .4)).Ball(Paper, (0, -.08, .12), (.25, .26, .26), 6)
            .At(0, .24, .08).Ring(Team, .25, .07, 7);
        body.Paired.Spike(Straw, (.1, -.28, .05), (.12, -.55, .16), .05);
        // Turning by -115 degrees about x lays the upright blades backwards and a little below
        // level, as a tail.
        body.Attach(Joint.Tail, (0, -.1, -.35)).Turn(-115, 0, 0).Fan(3, 14).Blade(Team, (0, 0, .05), (0, .7, .09), (0, .95, 0));
        body.AttachPair(Joint.LeftWing, Joint.RightWing, (.24, .08, -.05), wing => wing.Size(.85).FeatherWing(Paper, Team));
        var head = body.Attach(Joint.Head, (0, .5, .14));
        head.At(0, -.22, 0).Size(.76).Blank(black).Eyes(Paper, Mood.Stern);
        head.Spike(Slate, (0, -.1, .2), (0, -.14, .62), .1).At(0, .24, 0).Fan(3, 25).Blade(black, (0, 0, .06), (0, .22, 0));
        // The ring hangs from the beak: its centre at y -.28 plus its radius of .12 puts its top
        // at -.16, just under the beak, which passes z .5 at about -.13.
        head.At(0, -.28, .5).Ball(Paint.Glow(0xFF4060), (0, -.15, 0), .075, 4).Facing.Ring(Gold, .12, .028, 8);
        return bird;
    }

    public static Figure Lynx()
    {
        Paint coat = 0xDCD8CC;
        var lynx = new Beast("lynx", coat, Paper, 1.08, .75);
        lynx.Head.Loft(coat, (-.24, .2, .2, .03), (-.08, .33, .27, 0), (.18, .3, .27, 0), (.3, .18, .18, 0))
            .Glare(Frost, (.14, .07, .275), .08).Spot(Blossom, (0, -.05, .37), .055, .04, 3);
        var side = lynx.Head.Paired.Ball(Paper, (.07, -.12, .29), .095, 5).Spike(Paper, (.24, -.04, .1), (.44, -.34, .1), .16)
            .Spot(Slate, (.08, .2, .268), .025, .04).Spot(Slate, (.25, -.04, .245), .03, .03);
        // The ink tuft starts at .3, inside the ear that ends at .34, so no gap shows. The slate
        // blade is moved .03 forward, or the ear's own coat would cover it.
        side.At(.2, .22, 0).Turn(0, 0, -12).Blade(coat, (0, 0, .13), (0, .14, .11), (0, .34, .01))
            .Spike(Ink, (0, .3, 0), (0, .55, 0), .03, 3)
            .At(0, 0, .03).Blade(Slate, (0, .04, .07), (0, .26, 0));
        lynx.Body.At(0, .16, .4).Turn(40, 0, 0).Ring(Team, .31, .06, 8);
        lynx.Blanket(Team);
        lynx.Tail.Tube(coat, 5, (0, 0, 0, .07), (0, .14, -.14, .08)).Ball(Ink, (0, .18, -.18), .085, 5);
        return lynx;
    }
}
