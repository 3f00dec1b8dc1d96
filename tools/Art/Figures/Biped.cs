/*
 * Builds a two-armed figure in steps: the constructor sets up body, head, arms and hands, and the
 * chained methods then clothe them and return the same figure. Trunk, arms and legs widen with
 * _girth, but Body does not, so what is attached to Body must be multiplied by the girth on its
 * own. Legs hang from the rig instead of the body, and Robe takes their place. Callers add their
 * own details on the exposed parts.
 */
using Arvenhold.Art.Modelling;
using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Figures;

/// <summary>
/// Anything with two arms. The body's frame starts at the hips and reaches the neck at 0.6; the head's starts at the chin,
/// is 0.64 high and has its face at z = 0.31; a hand's has the grip along its up axis.
/// </summary>
public sealed class Biped : Figure
{
    private readonly double _girth;
    /// <summary>
    /// Left first, then right: ForEachArm relies on this order to mirror the second one.
    /// </summary>
    private readonly Part[] _arms;

    /// <param name="girth">Width of trunk and limbs against a soldier's.</param>
    public Biped(string name, Strike strike, double scale = 1, double girth = 1, Gait gait = Gait.Walk, double hips = .5,
        double baseRadius = .6) : base(name, gait, strike, scale, baseRadius)
    {
        _girth = girth;
        Body = Rig.Attach(Joint.Body, (0, hips, 0));
        // Only a girth above 1 moves the head, down and forward, to keep it ahead of the deeper
        // chest: 1.25 gives y = .58 - .04 = .54 and z = .02 + .075 = .095.
        Head = Body.Attach(Joint.Head, (0, .58 - Math.Max(0, girth - 1) * .16, .02 + Math.Max(0, girth - 1) * .3));
        _arms = [Body.Attach(Joint.LeftArm, (.33 * girth, .46, 0)), Body.Attach(Joint.RightArm, (-.33 * girth, .46, 0))];
        Left = _arms[0].Attach(Joint.LeftHand, (.17, -.3, .28));
        Right = _arms[1].Attach(Joint.RightHand, (-.17, -.3, .28));
        Trunk = Body.Size(girth, 1, girth);
    }

    public Part Body { get; }

    /// <summary>The body's frame, widened by the girth.</summary>
    public Carver Trunk { get; }

    public Part Head { get; }

    public Part Left { get; }

    public Part Right { get; }

    public Biped Torso(Paint cloth, Paint belt)
    {
        // The belt is slightly wider than the cloth beneath it, and the buckle at z = .225 clears
        // the belt's depth of .22. With equal sizes they would sink into each other.
        Trunk.Loft(cloth, (.05, .24, .19, 0), (.4, .31, .23, .01), (.6, .22, .15, 0))
            .Loft(belt, (.04, .265, .215, 0), (.14, .275, .22, 0)).Spot(Gold, (0, .09, .225), .075, .07);
        return this;
    }

    public Biped Skirt(Paint cloth, double torn = 0)
    {
        Trunk.Size(1, 1, .85).Drape(cloth, 360, torn, (.39, -.22), (.26, .07));
        return this;
    }

    /// <summary>A gown down to the ground, in place of legs.</summary>
    public Biped Robe(Paint cloth, Paint hem, double torn = 0)
    {
        // The cloth ends at -.42 and the hem below it at -.5, which is the ground when the hips
        // are at their default of .5.
        Trunk.Size(1, 1, .88).Drape(cloth, 360, torn, (.47, -.42), (.26, .07)).Lathe(hem, 8, (.45, -.5), (.33, -.25));
        return this;
    }

    public Biped Tabard(Paint cloth)
    {
        // The turn swings the lower end forward: its tip comes to z = .25 + .43 * sin 20° = .40,
        // just ahead of a robe, which is about .39 deep at that height.
        Trunk.At(0, .05, .25).Turn(-20, 0, 0).Plate(cloth, .03, .02, (-.12, 0), (-.14, -.33), (0, -.43), (.14, -.33), (.12, 0));
        return this;
    }

    public Biped Arms(Paint sleeve, Paint hand, double cuff = .1, double thickness = .095)
    {
        ForEachArm(arm => arm.Tube(sleeve, 5, (0, .04, 0, thickness * _girth), (.13, -.22, 0, thickness * _girth),
            (.16, -.29, .2, cuff * _girth)));
        foreach (var fist in new[] { Left, Right })
            fist.Ball(hand, (0, 0, 0), .11 * _girth, 5);
        return this;
    }

    public Biped Pauldrons(Paint plate, double size = 1, Paint? spike = null)
    {
        ForEachArm(arm =>
        {
            var shoulder = arm.At(.05, -.02, 0).Turn(0, 0, -32).Size(size).Lathe(plate, 6, (.2, -.05), (.17, .08), (0, .16));
            if (spike is { } paint)
                shoulder.Spike(paint, (0, .1, 0), (0, .38, 0), .07);
        });
        return this;
    }

    public Biped Legs(Paint hose, Paint boot, double thickness = .105)
    {
        foreach (var (joint, side) in new[] { (Joint.LeftLeg, 1), (Joint.RightLeg, -1) })
        {
            // The boots end .5 below the hips, so hips of .5 stand on the ground and hips of 1.45
            // leave the feet .95 above it. Changing the sign of x is enough for the right leg,
            // because a leg's own shape is symmetric.
            Rig.Attach(joint, (.15 * _girth * side, Body.Pivot.Y, 0)).Size(_girth, 1, _girth)
                .Tube(hose, 5, (0, .06, 0, thickness * 1.15), (0, -.32, 0, thickness * .9))
                .Loft(boot, (-.5, .115, .18, .05), (-.4, .11, .16, .04), (-.28, .1, .1, 0));
        }
        return this;
    }

    public Biped Cape(Paint cloth, double torn = 0)
    {
        // With default hips the cape ends at .5 + .56 - .98 = .08, just clear of the ground.
        Body.Attach(Joint.Cape, (0, .56, -.05)).Size(_girth, 1, .75 * _girth)
            .Drape(cloth, 170, torn, (.64, -.98), (.44, -.25), (.25, 0));
        return this;
    }

    public Biped Collar(Paint cloth, double torn = 0)
    {
        Trunk.Size(1, 1, .82).Drape(cloth, 360, torn, (.44, .38), (.22, .63));
        return this;
    }

    /// <summary>Carves the left wing, reaching out along +x, and its mirror image.</summary>
    public Biped Wings(Action<Carver> carve)
    {
        // The turn sweeps the wing back by 18 degrees before the caller carves, so carve can treat
        // +x as straight out.
        Body.AttachPair(Joint.LeftWing, Joint.RightWing, (.14, .45, -.22), wing => carve(wing.Turn(0, 18, 0)));
        return this;
    }

    public void ForEachArm(Action<Carver> carve)
    {
        // Runs carve twice. The right arm's frame is flipped in x, so +x points away from the body
        // for both, and carve need not know the side.
        carve(_arms[0]);
        carve(_arms[1].Size(-1, 1, 1));
    }
}
