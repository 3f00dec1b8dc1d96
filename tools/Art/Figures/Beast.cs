/*
 * Carves a four-legged figure on a tree of joints: the constructor hangs head, tail and legs on
 * the body and covers body and legs, but leaves Head and Tail bare. The caller fills them, either
 * with Muzzle for a dog's head or by carving on Head and Tail directly. Positions are relative to
 * the joint above, so whatever moves the body carries the rest along.
 */
using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

/// <summary>Anything on four legs. The head's frame has its middle at the origin and looks along +z.</summary>
public sealed class Beast : Figure
{
    public Beast(string name, Paint coat, Paint paws, double scale, double baseRadius = .8, Gait gait = Gait.Trot,
        double lift = 0)
        : base(name, gait, Strike.Bite, scale, baseRadius)
    {
        // Since the legs hang from the body, lift raises the whole beast. A leg starts at .66 -
        // .02 = .64 and its paw reaches .57 + .085 = .655 below that, so it touches the ground
        // when lift is 0.
        Body = Rig.Attach(Joint.Body, (0, .66 + lift, 0));
        Body.Tube(coat, 7, (0, 0, -.62, .14), (0, 0, -.42, .27), (0, 0, -.08, .26), (0, .04, .28, .36), (0, .3, .48, .24));
        Head = Body.Attach(Joint.Head, (0, .42, .56));
        Tail = Body.Attach(Joint.Tail, (0, .1, -.58));
        Body.AttachPair(Joint.LeftLeg, Joint.RightLeg, (.21, -.02, .32), leg => Paw(leg, paws)
            .Tube(coat, 5, (0, .1, 0, .16), (.02, -.3, -.03, .1), (.02, -.58, .02, .085)));
        Body.AttachPair(Joint.LeftHind, Joint.RightHind, (.19, -.02, -.42), leg => Paw(leg, paws)
            .Tube(coat, 5, (0, .12, 0, .17), (.03, -.2, .06, .15), (.02, -.38, -.08, .085), (.02, -.58, 0, .08)));
    }

    public Part Body { get; }

    public Part Head { get; }

    public Part Tail { get; }

    /// <summary>A dog's head: long muzzle, bared fangs, pointed ears.</summary>
    public void Muzzle(Paint coat, Paint cheeks, Paint eyes, double ears)
    {
        Head.Loft(coat, (-.24, .2, .2, 0), (-.08, .31, .27, 0), (.18, .29, .27, 0), (.3, .18, .18, -.02))
            .Facing.Loft(cheeks, (.2, .17, .11, .09), (.56, .095, .065, .1));
        // Turned by 108 degrees, the loft's up axis points forward and a little down, which makes
        // the jaw hang open.
        Head.Ball(Soot, (0, -.05, .57), (.07, .05, .05), 5)
            .At(0, -.2, .15).Turn(108, 0, 0).Loft(cheeks * .8, (0, .14, .05, 0), (.36, .075, .03, 0));
        // With ears of .48 the tip is at .48 and the dark inside ends at .48 * .75 = .36. It lies
        // .03 further forward, or the coat would hide it.
        Head.Glare(eyes, (.135, .09, .275), .075).Paired
            .Spike(Ivory, (.07, -.15, .47), (.07, -.26, .48), .028, 3).Spike(cheeks, (.2, -.08, .05), (.46, -.17, -.05), .17)
            .At(.18, .22, -.02).Turn(0, 0, -16).Blade(coat, (0, 0, .13), (0, ears * .4, .13), (0, ears, 0))
            .At(0, 0, .03).Blade(Ink, (0, .05, .07), (0, ears * .75, 0));
    }

    /// <summary>A cloth over the back.</summary>
    public void Blanket(Paint cloth) =>
        Body.Loft(cloth, (-.16, .33, .22, -.15), (.18, .3, .22, -.15), (.32, .14, .22, -.15));

    private static Carver Paw(Carver leg, Paint paint) => leg.Ball(paint, (.02, -.57, .06), (.12, .085, .16), 5);
}
