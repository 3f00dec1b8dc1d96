/*
 * Holds the target poses of a figure, in degrees for each joint: fixed ones for resting, cheering
 * and striding, and three chosen by Strike. WindUp and Blow give the two ends of one strike, so
 * their angles for the same Strike have to be tuned together. Some blows and every Flourish are
 * laid over Stride with Pose's +, which adds angles and shifts and multiplies stretches. A joint
 * that a pose leaves out stands at zero.
 */
using static Arvenhold.Art.Modelling.Joint;

namespace Arvenhold.Art.Modelling;

/// <summary>The key poses that clips pass through and pictures are taken in.</summary>
public static class Stances
{
    /// <summary>
    /// Other poses do not build on these angles: one that leaves out a hand puts it at (0, 0, 0),
    /// not back at (12, 0, 12).
    /// </summary>
    public static readonly Pose Rest = new() { [RightHand] = (12, 0, 12), [LeftHand] = (0, 15, -6) };

    /// <summary>
    /// The right arm pitches by -95, yet its hand keeps a pitch of 0, because LocalRotation takes
    /// the arm's turn out of the hand again. The wings get opposite signs, 25 and -25, to move as
    /// mirror images.
    /// </summary>
    public static readonly Pose Cheer = new()
    {
        [Body] = (-8, 0, 0), [Head] = (-12, 0, 0), [RightArm] = (-95, -45, 0), [RightHand] = (0, 0, 14),
        [LeftArm] = (-60, 55, 0), [LeftHand] = (0, 30, -16), [LeftWing] = (0, 0, 25), [RightWing] = (0, 0, -25),
        [Cape] = (18, 0, 0), [Tail] = (20, 0, 0),
    };

    /// <summary>
    /// The legs of a pair pitch in opposite directions, -20 against 16 and 22 against -8. Since +
    /// adds angles, a pose laid over this one should leave the legs alone: the -45 that Bite's blow
    /// gives LeftLeg would become -65 here.
    /// </summary>
    public static readonly Pose Stride = new()
    {
        [LeftLeg] = (-20, 0, 9), [RightLeg] = (16, 0, -11), [LeftHind] = (22, 0, 0), [RightHind] = (-8, 0, 0),
        [Cape] = (20, 0, 8),
    };

    /// <summary>
    /// Where Stretch is set, height and width change in opposite senses, which nearly keeps the
    /// bulk: for Smash, .97 * 1.06 * .97 is about 1. Shoot names no RightHand, so that hand stays
    /// at zero against the body although its arm is turned.
    /// </summary>
    public static Pose WindUp(Strike strike) => strike switch
    {
        Strike.Slash => new()
        {
            [Body] = (-8, -30, 0), [RightArm] = (-115, -35, 0), [RightHand] = (-55, 0, 20), [Head] = (0, 22, 0),
        },
        Strike.Thrust => new()
        {
            [Body] = (-4, -35, 0), [RightArm] = (30, 0, -15), [RightHand] = (85, 35, 0), [Head] = (0, 30, 0),
        },
        Strike.Smash => new()
        {
            [Body] = (-16, 0, 0), [RightArm] = (-130, -20, 0), [RightHand] = (-60, 0, 8), [LeftArm] = (-120, 20, 0),
            [LeftHand] = (-40, 0, 0), Stretch = (.97, 1.06, .97),
        },
        Strike.Shoot => new()
        {
            [Body] = (-4, -45, 0), [Head] = (0, 40, 0), [LeftArm] = (-55, 25, 0), [LeftHand] = (0, 45, 0),
            [RightArm] = (-50, 30, 0),
        },
        Strike.Cast => new()
        {
            [Body] = (-10, -15, 0), [RightArm] = (-85, -30, 0), [RightHand] = (-20, 0, 10), [LeftArm] = (-25, 40, 0),
        },
        Strike.Throw => new()
        {
            [Body] = (-14, -40, 0), [RightArm] = (-130, -60, 0), [RightHand] = (-50, 0, 0), [LeftArm] = (-50, 0, 0),
        },
        Strike.Bite => new()
        {
            [Body] = (-12, 0, 0), [Head] = (-22, 0, 0), [LeftWing] = (0, 0, 35), [RightWing] = (0, 0, -35),
            Shift = (0, .04, -.18),
        },
        _ => new() { [Lever] = (-18, 0, 0), Stretch = (1.05, .93, 1.05) },
    };

    /// <summary>
    /// Shift moves the whole figure along z, by up to .42 for Bite, while Shoot recoils by -.07. A
    /// Strike without a case of its own swings the Lever from WindUp's -18 to 58, which makes 76
    /// degrees.
    /// </summary>
    public static Pose Blow(Strike strike) => strike switch
    {
        Strike.Slash => Stride + new Pose
        {
            // The hand's pitch goes from -55 in WindUp to 92, a sweep of 147 degrees. The arm's
            // own 85 degrees do not add to it, as hands are given against the body.
            [Body] = (16, 28, 0), [RightArm] = (-30, 0, 0), [RightHand] = (92, -10, 0), [Head] = (-8, -20, 0),
            Shift = (0, 0, .22),
        },
        Strike.Thrust => Stride + new Pose
        {
            // The weapon keeps its aim while the body turns: body and hand yaw are -35 and 35 in
            // WindUp, 25 and -22 here, so they nearly cancel. The hand's pitch hardly changes
            // either, from 85 to 80; the thrust comes from the arm and the shift.
            [Body] = (12, 25, 0), [RightArm] = (-55, -10, 0), [RightHand] = (80, -22, 0), [Head] = (-8, -22, 0),
            Shift = (0, 0, .3),
        },
        Strike.Smash => new()
        {
            [Body] = (28, 0, 0), [RightArm] = (-50, 15, 0), [RightHand] = (75, 10, 0), [LeftArm] = (-50, -15, 0),
            [Head] = (-15, 0, 0), Stretch = (1.05, .92, 1.05), Shift = (0, 0, .18),
        },
        Strike.Shoot => new()
        {
            [Body] = (-9, -45, 0), [Head] = (0, 40, 0), [LeftArm] = (-62, 25, 0), [LeftHand] = (-8, 45, 0),
            [RightArm] = (-55, -45, 0), Shift = (0, 0, -.07),
        },
        Strike.Cast => new()
        {
            [Body] = (12, 18, 0), [RightArm] = (-55, 0, 0), [RightHand] = (42, -15, 0), [LeftArm] = (15, 20, 0),
            [Cape] = (22, 0, 0),
        },
        Strike.Throw => Stride + new Pose
        {
            // Neither this pose nor Stride sets a Shift, so the figure throws from where it
            // stands.
            [Body] = (18, 30, 0), [RightArm] = (-50, 0, 0), [RightHand] = (70, -25, 0), [LeftArm] = (25, 0, 0),
        },
        Strike.Bite => new()
        {
            [Body] = (12, 0, 0), [Head] = (10, 0, 0), [LeftLeg] = (-45, 0, 0), [RightLeg] = (-35, 0, 0), [LeftHind] = (25, 0, 0),
            [RightHind] = (25, 0, 0), [LeftWing] = (0, 0, -30), [RightWing] = (0, 0, 30), Shift = (0, .05, .42),
        },
        _ => new() { [Lever] = (58, 0, 0), Stretch = (.96, 1.07, .96) },
    };

    /// <summary>Ready for the fight with the face in full view, as on a card.</summary>
    public static Pose Flourish(Strike strike) => Stride + strike switch
    {
        Strike.Slash => new Pose
        {
            [Body] = (4, -8, -4), [Head] = (0, -4, 5), [RightArm] = (-28, -12, 0), [RightHand] = (0, 0, 12),
            [LeftArm] = (-10, -8, 0), [LeftHand] = (0, -5, -10),
        },
        Strike.Thrust => new Pose
        {
            [Body] = (4, -6, 3), [Head] = (0, -6, -4), [RightArm] = (-8, -14, 0), [RightHand] = (2, 0, 1),
            [LeftArm] = (-12, -8, 0), [LeftHand] = (0, -5, -8),
        },
        Strike.Smash => new Pose
        {
            [Body] = (5, -6, -4), [Head] = (0, -6, 5), [RightArm] = (-40, -18, 0), [RightHand] = (-6, 0, 6),
            [LeftArm] = (-14, 0, 0),
        },
        Strike.Shoot => new Pose
        {
            [Body] = (0, -10, 3), [Head] = (0, 4, -5), [LeftArm] = (-30, 2, 0), [LeftHand] = (-14, 72, -6),
            [RightArm] = (-30, 22, 0),
        },
        Strike.Cast => new Pose
        {
            [Body] = (-2, -6, 3), [Head] = (2, -6, -5), [RightArm] = (-14, -16, 0), [RightHand] = (0, 0, 0),
            [LeftArm] = (-32, 14, 0),
        },
        Strike.Throw => new Pose
        {
            [Body] = (0, -10, -6), [Head] = (0, 0, 7), [RightArm] = (-72, -42, 0), [RightHand] = (0, 0, 8),
            [LeftArm] = (-20, 8, 0), [LeftHand] = (0, 0, -22),
        },
        Strike.Bite => new Pose { [Head] = (2, -10, 5), [LeftWing] = (0, 0, 14), [RightWing] = (0, 0, -14), [Tail] = (5, 0, 0) },
        _ => new Pose(),
    };
}
