/*
 * Models neutral creatures, a wall of stakes and a tree with a hive out of simple painted solids.
 * Every method builds a new figure and returns it, so the Amber paint is the one thing they share.
 * At, Turn and Size work from the frame reached so far in a chain, which makes the order of calls
 * matter; a new statement starts again from the limb it names. Solids that meet are made to
 * overlap slightly, or to differ in depth, so that seams and hidden faces do not show.
 */
using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

/// <summary>The neutrals, in moss and bark: round, furred, wooden.</summary>
public static partial class Wildfolk
{
    /// <summary>
    /// Shared by the eyes of several creatures and by the hive. As a member of the class it takes
    /// precedence over any paint of the same name that the static import brings in.
    /// </summary>
    private static readonly Paint Amber = Paint.Glow(0xFFC83C);

    public static Figure Capling()
    {
        // The initialiser sets Framing on the new Biped before the chained calls run, and the
        // variable holds what the last of them returns.
        var sprout = new Biped("capling", Strike.Slash, .74, 1, baseRadius: .66) { Framing = new(Height: 3) }
            .Torso(Cream, Bark).Collar(Team, .1).Skirt(Leaf, .12).Arms(Cream, Cream).Legs(Cream, Bark);
        sprout.Head.Face(Cream, Wood, Mood.Calm).Paired.Spot(Blossom, (.19, .18, .313), .05, .03);
        sprout.Head.At(0, .52, -.02).Turn(-14, 0, 6).Size(.78).Toadstool(Team);
        sprout.Right.Tube(Bark, 4, (0, -.2, 0, .04), (0, .4, 0, .045), (-.1, .8, 0, .03))
            .Blade(Leaf, (-.08, .72, .01), (-.2, .9, .11), (-.24, 1.15, 0));
        return sprout;
    }

    public static Figure Wolf()
    {
        Paint coat = 0x7F8898;
        var wolf = new Beast("wolf", coat, Cream, 1);
        // The pale 0xDDDAD2 is written again for the ruff below. Change both together, or the
        // muzzle and chest no longer match.
        wolf.Muzzle(coat, 0xDDDAD2, Amber, .34);
        wolf.Body.At(0, .16, .4).Turn(40, 0, 0).Ring(Team, .31, .07, 8);
        wolf.Body.At(0, .1, .6).Turn(-10, 0, 180).Fan(3, 28).Blade(0xDDDAD2, (0, 0, .12), (0, .2, .12), (0, .42, 0));
        wolf.Blanket(Team);
        // The cream tip starts at the tube's last point and with the same radius, .12, so the tail
        // runs on without a step.
        wolf.Tail.Tube(coat, 5, (0, 0, 0, .06), (0, .12, -.25, .15), (0, .3, -.42, .12))
            .Spike(Cream, (0, .3, -.42), (0, .52, -.52), .12, 5);
        return wolf;
    }

    public static Figure Owl()
    {
        var owl = new Figure("owl", Gait.Fly, Strike.Bite);
        var body = owl.Rig.Attach(Joint.Body, (0, 1.5, 0));
        // The drape and ring come after At, so their heights count from .24 above the body's
        // centre: the hem at -.56 lies at -.32.
        body.Ball(Wood, (0, 0, 0), (.38, .45, .35)).Ball(Cream, (0, -.04, .13), (.29, .34, .26), 6).At(0, .24, 0)
            .Drape(Team, 230, 0, (.5, -.56), (.46, -.2), (.3, .05)).Ring(Team, .33, .075, 8);
        body.Paired.Spike(Straw, (.14, -.36, .08), (.16, -.6, .2), .08);
        body.At(0, -.25, -.22).Turn(35, 0, 180).Fan(3, 24).Blade(Bark, (0, 0, .05), (0, .35, .1), (0, .5, 0));
        // The function is run for both wing joints, so a change to it keeps the wings alike.
        body.AttachPair(Joint.LeftWing, Joint.RightWing, (.28, .08, -.05), wing => wing.Size(.75).FeatherWing(Team, Cream));

        // It looks up to the viewer. As some owls do, it has a second, false face at the back of its head.
        var head = body.Attach(Joint.Head, (0, .55, .02)).Turn(-16, 0, 0).Size(1.12);
        // The half turn about y makes the spots face backwards; without it they would look into
        // the head. The dark spot lies .03 further out than the cream one and is smaller, which
        // leaves a pale rim.
        head.Paired.At(.17, .2, -.35).Turn(0, 180, 0).Turn(-30, 0, 0).Spot(Cream, (0, 0, .01), .16, .16, 8)
            .Spot(Soot, (0, 0, .04), .09, .09, 8);
        // Everything here inherits the head's tilt and size. The eyes are three discs that shrink
        // from .2 to .125 to .07 while they step forward from z .01 to .04 to .06. In any other
        // order of depth the widest would hide the rest.
        head.Drape(Team, 200, 0, (.46, -.24), (.44, -.06))
            .Loft(Wood, (-.28, .3, .25, 0), (-.1, .43, .32, 0), (.18, .42, .32, 0), (.32, .26, .2, 0))
            .Tube(Straw, 4, (0, .02, .32, .05), (0, -.06, .42, .06), (0, -.22, .4, 0))
            .Paired.Tube(Bark, 4, (0, .08, .35, .03), (.26, .25, .31, .07), (.5, .52, .15, 0)).At(.18, .01, .325).Turn(0, 10, 0)
            .Spot(Cream, (0, 0, .01), .2, .2, 8).Spot(Amber * .6, (0, 0, .04), .125, .125, 8)
            .Spot(Soot, (0, 0, .06), .07, .07, 8);
        return owl;
    }

    public static Figure Golem()
    {
        // Warm field stones and turf: grey ones would be taken for a fallen tower.
        Paint stone = 0xC09A68, turf = Leaf * 1.5;
        // Torso and Arms are not called: the rocks below make up the chest, shoulders and fists.
        var golem = new Biped("golem", Strike.Smash, 1.6, 1.5, baseRadius: .69) { Framing = new(Height: 2.35f) }
            .Legs(stone * .6, stone).Tabard(Team);
        golem.Body.Rock(stone, (0, .38, 0), (.55, .42, .42), 5, 7).Rock(stone * .6, (0, .03, 0), (.38, .22, .33), 2)
            .Rock(turf, (0, .64, -.14), (.56, .2, .38), 3).At(0, .26, .39).Facing.Ring(Frost, .1, .022, 4);
        // Carved through ForEachArm so that both shoulders get the same stones, while the fists
        // are set one by one on the hands below.
        golem.ForEachArm(arm => arm.Rock(stone, (.08, .04, 0), (.27, .24, .26), 7)
            .Rock(turf, (.09, .19, 0), (.3, .16, .28), 8, 5)
            .Rock(stone * .6, (.16, -.22, .06), (.15, .18, .17), 9, 5));
        golem.Left.Rock(stone, (0, -.03, 0), (.27, .28, .28), 11);
        golem.Right.Rock(stone, (0, -.03, 0), (.27, .28, .28), 12);
        // Size shrinks all that follows, the toadstool included. The last At moves to the top of
        // its stalk at 1.06; the rod runs .4 down from there to .66, which is inside the turf on
        // the head, so the stalk looks rooted.
        golem.Head.At(0, .04, .06).Size(.72).Blank(stone * 1.2).Glare(Frost, (.135, .3, .314), .1)
            .Box(stone * .6, (0, .45, .3), (.6, .11, .16))
            .Box(stone * .6, (0, .06, .28), (.46, .16, .16)).Rock(turf, (0, .62, 0), (.4, .16, .36), 4).At(.1, 1.06, 0)
            .Rod(Cream, (0, -.4, 0), (0, 0, 0), .08).Size(.5).Toadstool(Team);
        return golem;
    }

    public static Figure Pip()
    {
        var badger = new Biped("pip", Strike.Throw, 1, 1.1, baseRadius: .7).Torso(Leather, Bark).Collar(Team).Skirt(Team)
            .Arms(Slate, Ink).Legs(Slate, Ink);
        badger.Head.Blank(Paper).Paired.Box(Ink * 2, (.16, .34, .162), (.2, .4, .3)).Ball(Ink, (.3, .6, -.02), .11, 5)
            .Spike(Paper, (.25, .18, .08), (.5, .1, .02), .14);
        // For the goggles, the glass reaches .1 and the brass rim .09, so the lens stands just
        // proud of its mount.
        badger.Head.Eyes(Paper, Mood.Calm).Tube(Paper, 6, (0, .17, .25, .15), (0, .15, .5, .07)).Ball(Soot, (0, .17, .52), .06, 5)
            .Loft(Leather, (.5, .35, .32, 0), (.57, .3, .28, 0)).Paired.At(.14, .58, .27).Turn(60, 0, 0)
            .Lathe(Brass, 7, (.125, 0), (.115, .09)).Lathe(Frost * .5, 7, (.08, .05), (.08, .1));
        // The bomb's top is at .27 + .24 = .51. The brass neck starts below that, at .48, and the
        // last At puts the flame at its upper end, .57.
        badger.Right.Ball(BlackIron, (0, .27, 0), .24, 8).Rod(Brass, (0, .48, 0), (0, .57, 0), .06).At(0, .57, 0).Size(.3)
            .Fire(Flame, Sunlight);
        badger.Body.At(0, .05, -.42).Size(.62).Barrel();
        return badger;
    }

    public static Figure Bramble()
    {
        Paint fur = 0x83522F;
        var bear = new Biped("bramble", Strike.Smash, 1.42, 1.4, baseRadius: .64).Torso(fur, Bark).Skirt(Team)
            .Arms(fur, fur * .7, .12, .11).Legs(fur, fur * .6);
        bear.Trunk.Ball(PaleWood, (0, .28, .12), (.22, .21, .17), 6).At(0, .52, .03).Ring(Team, .25, .07, 7);
        bear.Head.Blank(fur).Eyes(Bark * .5, Mood.Stern).Ball(PaleWood, (0, .14, .33), (.17, .125, .16))
            .Ball(Soot, (0, .2, .47), (.075, .05, .05), 5)
            .Paired.Ball(fur, (.29, .62, 0), (.14, .14, .08), 6).Spot(PaleWood, (.29, .62, .075), .07, .07)
            .Spike(fur, (.25, .2, .05), (.48, .1, 0), .16);
        // The iron band must be wider than the swelling club. At height .68 the tube has grown to
        // about .15 and the band measures .19; a thicker club needs a wider band.
        bear.Right.Tube(Bark, 6, (0, -.25, 0, .06), (0, .25, 0, .08), (0, .95, 0, .2)).Lathe(PaleWood, 6, (.17, .94), (.16, .97))
            .Lathe(Iron, 6, (.19, .68), (.21, .77)).Blade(Leaf, (-.1, .5, .01), (-.27, .58, .07), (-.4, .72, 0));
        // The boss starts at .04, just inside the board's face at .05, so it seems fixed to the
        // wood.
        bear.Left.At(0, 0, .17).Facing.Lathe(Wood, 10, (.33, 0), (.33, .05)).Ring(Iron, .33, .04, 10)
            .Lathe(Team, 6, (.13, .04), (0, .13));
        return bear;
    }

    public static Figure Mossbeard()
    {
        // The local bark and the imported Bark are two paints that differ by a capital, and the
        // legs below use both.
        Paint bark = 0x7A5638;
        var oak = new Biped("mossbeard", Strike.Smash, 1.65, 1.3, baseRadius: .72) { Framing = new(Height: 3) }
            .Torso(bark, Team).Tabard(Team).Arms(bark, bark, .13).Pauldrons(Team, 1.3).Legs(bark, Bark, .13);
        // The leaf clumps are centred close to the ends of the branches at (.5, 1) and hide them.
        // Moving a branch means moving its clump and the ember fruit as well.
        oak.Head.Blank(bark).Glare(Amber, (.135, .33, .314), .075).Beard(Moss, .5)
            .Tube(bark * 1.2, 4, (0, .36, .3, .04), (0, .2, .42, .06))
            .Rock(Leaf, (0, 1.08, -.12), (.46, .32, .4), 2, 7).Paired.Rod(Moss, (.04, .41, .33), (.28, .48, .31), .045, 4)
            .Tube(bark, 4, (.15, .5, 0, .14), (.36, .76, 0, .08), (.5, 1, 0, .04))
            .Rock(Leaf * 1.35, (.52, .95, .02), (.32, .24, .3), 5)
            .Ball(Ember, (.42, .88, .3), .05, 4);
        // Both hands get the same three twigs as fingers.
        foreach (var hand in new[] { oak.Left, oak.Right })
            hand.Fan(3, 35).Tube(bark, 3, (0, 0, 0, .07), (0, .2, .08, .05), (0, .34, .2, 0));
        return oak;
    }

    public static Figure Palisade()
    {
        var wall = new Figure("palisade", Gait.Stand, Strike.Pulse, 1, 1.1);
        // Runs from -2 to 2, so that the middle stake has i = 0 and the others fall evenly on both
        // sides.
        for (int i = -2; i <= 2; i++)
        {
            // Gives 1.4 in the middle, then 1.26, then 1.12 at the ends.
            double height = 1.4 - Math.Abs(i) * .14;
            // The square bends the wall back equally on both sides: z is 0, -.04 and -.16. The
            // paint tests for a remainder of 0 since -1 % 2 is -1 in C#, and a test for 1 would
            // miss the stake on the left.
            wall.Rig.At(i * .36, 0, -i * i * .04).Turn(0, i * 25, -i * 2)
                .Lathe(Wood * (i % 2 == 0 ? 1 : .75), 6, (.2, 0), (.19, height))
                .Lathe(PaleWood, 6, (.19, height), (0, height + .42)).Row(2, (0, .55, 0))
                .Lathe(Straw, 6, (.215, .62), (.215, .7));
        }
        // The sharpened point begins where the rod ends and has its radius, .08.
        wall.Rig.Row(4, (.42, 0, 0)).Rod(Bark, (0, 0, .15), (0, .36, .62), .08)
            .Spike(PaleWood, (0, .36, .62), (0, .56, .9), .08, 5);
        wall.Rig.At(0, .95, .2).Facing.Lathe(Team, 9, (.34, 0), (.32, .06)).Ring(Iron, .34, .035, 9)
            .Lathe(Iron, 6, (.1, .05), (0, .16));
        wall.Rig.Paired.Rock(Moss, (.72, .08, .2), (.24, .17, .22), 3);
        return wall;
    }

    public static Figure Hive()
    {
        var tree = new Figure("hive", Gait.Stand, Strike.Pulse, 1, 1.1);
        // The two moves near the end add up: (-.55, 1, -.2) for the ring on the trunk, then (.15,
        // -1, 0), which comes to (-.4, 0, -.2), beside the foot of the trunk, where the roots
        // spread.
        tree.Rig.Tube(Bark, 6, (-.35, 0, -.2, .42), (-.5, .6, -.2, .25), (-.62, 1.7, -.2, .21), (-.3, 2.6, -.1, .16),
            (.5, 2.8, .15, .07))
            .Rock(Leaf, (-.4, 3.05, -.15), (.75, .5, .65), 1, 7).Rock(Leaf * 1.4, (.42, 3.1, 0), (.55, .38, .5), 2, 7)
            .At(-.55, 1, -.2).Ring(Team, .25, .08, 6).At(.15, -1, 0).Around(4).Spike(Bark, (0, .25, .1), (0, 0, .68), .2);
        // The joint sits inside the branch, which passes x .25 at about y 2.74. The profile runs
        // from -1.3 up to 0, so the hive hangs from the joint and swings about its top.
        var hive = tree.Rig.Attach(Joint.Lever, (.25, 2.7, .15));
        hive.Lathe(Straw, 8, (.12, -1.3), (.42, -1.12), (.38, -1.04), (.54, -.9), (.46, -.78), (.52, -.64), (.38, -.52),
            (.38, -.4), (.05, -.2), (.03, 0))
            .Spot(Soot, (0, -.8, .5), .15, .15, 8).Spot(Amber, (0, -.82, .525), .08, .08);
        // The bees circle at .85, outside the hive's widest ring of .54. Their heads point along x
        // and their stings the other way, so they fly along the circle and not towards its centre.
        tree.Rig.Attach(Joint.Spinner, (.2, 1.7, .1)).Turn(12, 35, 10).Around(3).At(0, 0, .85)
            .Ball(0xF2C030, (0, 0, 0), (.14, .085, .085), 5)
            .Spike(Soot, (-.08, 0, 0), (-.26, -.03, 0), .07).Ball(Soot, (.15, 0, 0), .06, 4).Fan(2, 45)
            .Blade(Paper, (0, .05, .01), (0, .18, .05), (0, .26, 0));
        return tree;
    }
}
