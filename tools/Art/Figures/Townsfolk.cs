/*
 * Builds two characters as figures, a steward and a robber, each in a static method that makes a
 * new Biped and dresses it in one chain of calls. Smaller details are then carved onto the head,
 * trunk and hands, with positions measured from the limb that carries them, so they follow it when
 * it moves. The methods share no state and can be called in any order.
 */
using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

/// <summary>The people of the story who are on no player's card.</summary>
public static class Townsfolk
{
    /// <summary>The steward: wax-pale, with the household's keys, the iron lamp and a tuft of hair like a wick.</summary>
    public static Figure Wick()
    {
        Paint wax = 0xEBCDB4, hair = 0xDAD8D4, coat = 0x4A3A52;
        var steward = new Biped("wick", Strike.Cast, 1.15, .85).Torso(coat, Leather).Robe(coat, Brass).Tabard(Ivory).Collar(Team)
            .Arms(coat, wax, .13);
        steward.Head.Face(wax, hair, Mood.Calm).Drape(hair, 220, .09, (.43, .02), (.39, .42))
            .Tube(hair, 4, (0, .6, 0, .09), (.02, .76, .02, .05), (.12, .88, .03, .03), (.2, .86, .03, 0));
        // Kept after Paired, so that the lock of hair, the brass ring and the darker fold of skin
        // below it are carved once and appear on both sides.
        var side = steward.Head.Paired.Tube(hair, 4, (.3, .4, .16, .06), (.36, .2, .18, .09), (.3, .02, .2, 0));
        side.At(.135, .295, .345).Facing.Ring(Brass, .105, .013, 8);
        side.At(.135, .175, .313).Blade(wax * .62, (-.05, .006, 0), (0, -.008, .008), (.07, .012, 0));
        steward.Head.At(0, .505, .3).Row(2, (0, .04, -.02)).Box(wax * .68, (0, 0, 0), (.3, .012, .03));
        steward.Trunk.At(.2, -.02, .3).Facing.Ring(Gold, .07, .014, 6);
        steward.Trunk.At(.2, -.06, .33).Turn(0, 0, 180).Fan(3, 24).Box(Gold, (0, .1, 0), (.025, .2, .02));
        steward.Right.At(0, .06, .04).Size(.62).Lantern(BlackIron, Flame);
        steward.Left.Rod(Bark, (0, -.1, 0), (0, .3, 0), .022, 4).At(0, .28, 0).Fan(4, 17)
            .Blade(Stone, (0, 0, .02), (0, .2, .06), (0, .38, 0));
        return steward;
    }

    /// <summary>The robber, in a magpie's black and white and in other people's jewellery.</summary>
    public static Figure Magpie()
    {
        Paint plumage = 0x1E2A48;
        var robber = new Biped("magpie", Strike.Slash, 1.1, .9).Torso(Paper, Leather).Skirt(plumage, .1).Collar(Lapis, .12)
            .Arms(plumage, Tan).Legs(Ink, Leather).Cape(plumage, .2);
        robber.Head.Face(Tan, Soot).Hair(Soot, .1).Box(Ink, (0, .3, .15), (.7, .17, .322));
        // The tilt stays in hat, so the feather leans with it. The gold band is cut wider than the
        // crown: at height .05 it measures .41 against about .39, and a narrower band would vanish
        // inside.
        var hat = robber.Head.At(0, .56, 0).Turn(-8, 0, 10).Lathe(plumage, 7, (.68, .06), (.4, 0), (.36, .24), (0, .32))
            .Lathe(Gold, 7, (.41, .05), (.39, .13));
        hat.At(.3, .15, .12).Turn(0, 0, -38).Fan(2, 22).Blade(Paper, (0, 0, .02), (.02, .35, .1), (.1, .75, 0));
        robber.Head.Paired.At(.38, .1, .16).Facing.Ring(Gold, .07, .018, 6);
        // The Frost spot is half as wide as the gold one and .015 further forward, so a gold rim
        // stays visible around it.
        robber.Trunk.Spot(Gold, (0, .32, .26), .09, .1).Spot(Frost, (0, .32, .275), .045, .05);
        robber.Right.Sabre(Steel, .85);
        robber.Left.Ball(Straw, (0, -.2, .05), .22).Ball(Gold, (0, .1, .05), .1);
        return robber;
    }
}
