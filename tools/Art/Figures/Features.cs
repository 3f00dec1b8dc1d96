/*
 * Carves faces, hair and headgear as extension methods on Carver, so they chain with plain shapes.
 * The pieces rely on one set of proportions: chin near y 0, skull top at about .65 and front of
 * the face near z .31. Blank or Skull lays the solid, and the rest is set on or around it. Pieces
 * that mirror their work through Paired return the head they were given, so a caller's chain goes
 * on unmirrored.
 */
using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

public enum Mood { Calm, Stern, Serene }

/// <summary>Faces, hair and hats, all carved in the frame of a biped's head.</summary>
public static class Features
{
    private static readonly Paint Glint = Paint.Glow(0xC8C8C8), Lips = 0x8E3B34;

    /// <summary>
    /// Sections read as height, half width, half depth and forward shift. Between .14 and .48 the
    /// front stays at .3 + .01 = .31, which is why eyes set at .314 lie just clear of the skin.
    /// </summary>
    public static Carver Blank(this Carver head, Paint skin) =>
        head.Loft(skin, (0, .2, .2, .05), (.14, .33, .3, .01), (.48, .34, .31, 0), (.64, .22, .2, 0));

    public static Carver Face(this Carver head, Paint skin, Paint brows, Mood mood = Mood.Stern)
    {
        // A stern mouth is the same blade with its height scaled by -.6: the corners go from .016
        // to about -.01 and the middle from -.01 to .006, turning the smile into a frown.
        head.Blank(skin).Tube(skin * .88, 3, (0, .3, .3, 0), (0, .2, .325, .05), (0, .17, .3, 0))
            .At(0, .125, .308).Size(1, mood == Mood.Stern ? -.6 : 1, 1)
            .Blade(Lips, (-.075, .016, 0), (0, -.01, .019), (.075, .016, 0));
        return head.Eyes(brows, mood);
    }

    public static Carver Eyes(this Carver head, Paint brows, Mood mood)
    {
        var eye = head.Paired.At(.135, .295, .314);
        // Only Serene closes the eyes. Any other mood, one newly added included, gets open eyes,
        // and the brows below slant only for Stern.
        if (mood == Mood.Serene)
            eye.Blade(Soot, (-.07, .01, 0), (-.02, -.022, .015), (.03, -.02, .015), (.08, .02, 0));
        else
        {
            eye.Spot(Paper, (.004, 0, 0), .072, .072, 8).Spot(Soot, (-.008, 0, .012), .046, .062, 8);
            // Pupils sit at .135 - .008 = .127 on either side, .254 apart. Row repeats the glint
            // at that spacing without mirroring, so both shift .016 the same way, as if lit from
            // one side.
            head.At(-.016, .318, .337).Row(2, (.254, 0, 0)).Spot(Glint, (0, 0, 0), .017, .019, 4);
        }
        eye.At(0, mood == Mood.Stern ? .074 : .11, .016).Turn(0, 0, mood == Mood.Stern ? 17 : -2)
            .Box(brows, (0, 0, 0), (.16, mood == Mood.Stern ? .048 : .028, .04));
        return head;
    }

    /// <summary>A pair of slanted, shining eyes in dark sockets.</summary>
    public static Carver Glare(this Carver head, Paint light, Xyz at, double size)
    {
        // Corners are given in units of size, so scaling comes before the sheets. At size .1 the
        // light lies .015 forward and the socket .005, and the wider socket leaves a dark rim.
        head.Paired.At(at.X, at.Y, at.Z).Size(size)
            .Sheet(Soot, (-1.15, -.5, .05), (.2, -.85, .05), (1.1, -.25, .05), (1.3, .95, .05), (-1.1, .2, .05))
            .Sheet(light, (-.75, -.35, .15), (.15, -.58, .15), (.78, -.12, .15), (.9, .52, .15), (-.72, .02, .15));
        return head;
    }

    public static Carver Skull(this Carver head, Paint light)
    {
        head.Loft(Bone, (.15, .26, .26, .04), (.26, .35, .31, 0), (.5, .35, .31, 0), (.66, .22, .2, 0))
            .Loft(Bone * .85, (-.04, .15, .15, .12), (.05, .21, .19, .09)).Box(Soot, (0, .1, .1), (.34, .12, .3))
            .Spot(Soot, (0, .215, .315), .05, .055, 3).Row(4, (.075, 0, 0)).Box(Bone, (0, .12, .275), (.058, .09, .05));
        head.Paired.At(.135, .36, .314).Turn(0, 0, 22).Spot(Soot, (0, 0, 0), .112, .098)
            .Spot(light, (-.01, -.005, .016), .042, .042);
        return head;
    }

    /// <param name="reach">How far below the chin the hair hangs; negative for short hair.</param>
    public static Carver Hair(this Carver head, Paint hair, double reach)
    {
        // The drape covers 250 degrees and leaves 110 open for the face. Its lower edge is at
        // -reach: .25 hangs to -.25, while -.2 stops at .2, above the chin.
        head.At(0, 0, -.02).Drape(hair, 250, .07, (.43, -reach), (.425, .5)).Lathe(hair, 8, (.425, .48), (.35, .66), (0, .75));
        head.Paired.At(0, 0, .33).Blade(hair, (0, .62, .06), (.19, .53, .1), (.33, .3, 0));
        return head;
    }

    public static Carver Beard(this Carver head, Paint hair, double length)
    {
        // The two lowest sections scale with length and the upper two stay on the jaw. A positive
        // length keeps the heights rising: .4 gives -.4, -.14, .1, .17.
        head.Loft(hair, (-length, .02, .02, .34), (-length * .35, .2, .11, .27), (.1, .33, .17, .17), (.17, .345, .12, .12))
            .Paired.Tube(hair * 1.1, 4, (0, .16, .35, .035), (.12, .13, .37, .055), (.27, .06, .35, 0));
        return head;
    }

    public static Carver Hood(this Carver head, Paint cloth, double peak = .3)
    {
        head.At(0, .32, 0).Facing.Lathe(cloth, 7, (0, -.5), (.42, -.3), (.53, .08), (.46, .37), (.4, .33), (.38, 0));
        return head.Tube(cloth, 5, (0, .6, .05, .3), (0, .8 + peak * .3, -.14, .17), (0, .8 + peak, -.42, 0));
    }

    /// <summary>
    /// Only the top point follows peak; the shoulder stays at .76. A peak of .75, as Grull has,
    /// therefore gives an almost flat top.
    /// </summary>
    public static Carver Helm(this Carver head, Paint metal, double peak = .84) =>
        head.Lathe(metal, 10, (.42, .45), (.41, .6), (.27, .76), (0, peak));

    public static Carver Crown(this Carver head, Paint metal, Paint jewel)
    {
        head.Lathe(metal, 8, (.39, .58), (.41, .69)).Spot(jewel, (0, .65, .39), .06, .075)
            .Around(8).At(0, .67, .365).Turn(12, 0, 0).Spike(metal, (0, 0, 0), (0, .27, 0), .085, 3);
        return head;
    }

    public static Carver Horns(this Carver head, Paint horn, double size)
    {
        // Moving before scaling keeps the root at (.24, .52, .05) whatever the size. Only the horn
        // grows: its tip is at height 1.12 for size 1 and .82 for size .5.
        head.Paired.At(.24, .52, .05).Size(size)
            .Tube(horn, 5, (0, 0, 0, .12), (.24, .1, .02, .105), (.36, .32, .05, .07), (.3, .6, .08, 0));
        return head;
    }

    public static Carver Fangs(this Carver head)
    {
        // The mouth is laid first at z .318, and the fangs at .325 and beyond stand in front of
        // it.
        head.Grin(Soot).Paired.Spike(Ivory, (.09, .185, .325), (.085, .09, .33), .03, 3);
        return head;
    }

    private static Carver Grin(this Carver head, Paint mouth) =>
        head.Sheet(mouth, (-.18, .2, .318), (-.09, .09, .318), (.09, .09, .318), (.18, .2, .318), (0, .17, .318));
}
