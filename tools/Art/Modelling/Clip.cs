/*
 * Turns a figure's gait and strike into its named animations. AllOf first composes the key poses,
 * such as wind-up, blow, cheer and flinch, mostly by adding partial poses to a base pose, then
 * yields the clips one by one. One-off clips list their keys by hand, while Loop samples Idle,
 * Move or an inline function over one full turn. GlbWriter later writes the keys out as animation
 * channels.
 */
using static Arvenhold.Art.Modelling.Joint;
using static Arvenhold.Art.Modelling.Stances;

namespace Arvenhold.Art.Modelling;

/// <summary>Poses at times in seconds; the engine moves straight from each to the next.</summary>
public sealed record Clip(string Name, params (double Time, Pose Pose)[] Keys)
{
    /// <summary>When the blow of every attack lands; the cards' "atk_ready" says the same.</summary>
    private const double BlowTime = .45;

    private static readonly Pose Crouch = new() { Stretch = (1.12, .82, 1.12) };

    /// <summary>
    /// Decided by name alone, so a clip renamed in AllOf must be renamed here too. "win" does not
    /// come from Loop, but it starts and ends in the same crouch and so repeats without a jump.
    /// </summary>
    public bool IsLoop => Name is "build" or "idle" or "move" or "win";

    public static IEnumerable<Clip> AllOf(Figure figure)
    {
        bool isBuilding = figure.Gait == Gait.Stand;
        var (windUp, blow) = (WindUp(figure.Strike), Blow(figure.Strike));
        var cheer = isBuilding ? new Pose { Stretch = (.95, 1.1, .95) } : Cheer + new Pose { Shift = (0, .22, 0) };
        var flinch = isBuilding
            ? new Pose { [Rig] = (-3, 0, 2) }
            : Rest + new Pose { [Body] = (-16, 0, 5), [Head] = (-14, 0, 0), Shift = (0, 0, -.08) };
        var thrown = isBuilding ? flinch : Cheer + new Pose { [Rig] = (-28, 0, 0), Shift = (0, .25, -.15) };

        yield return Loop("build", .5, turn => Rest + new Pose { Stretch = (.9, .55 + .03 * Math.Sin(turn), .9) });
        yield return new("birth", (0, Arrival(isBuilding)), (.2, Rest + Crouch), (.35, Rest + Breath(.07)), (.5, Rest));
        // The wind-up is held from .24 to .35 with a slight swell, so the blow itself takes only
        // .1 s; it then stays until .62.
        yield return new("attack", (0, Rest), (.24, windUp), (.35, windUp + Breath(.02)), (BlowTime, blow), (.62, blow),
            (1, Rest));
        // A flier beats its wings three times in this loop, so 24 steps leave 8 keys a beat, where
        // 8 steps would leave fewer than 3.
        yield return Loop("idle", 2.4, turn => Idle(figure.Gait, turn), figure.Gait == Gait.Fly ? 24 : 8);
        yield return new("issue", (0, Rest), (.3, windUp + Crouch), (.5, cheer), (.72, cheer + Breath(.03)), (1, Rest));
        yield return new("repel", (0, Rest), (.12, thrown), (.35, flinch + Crouch), (.6, Rest));
        yield return Loop("move", .64, turn => Move(figure.Gait, turn));
        // The body lands at .5, bounces by .1 and settles at .75; the repeated last key holds it
        // down instead of returning to Rest.
        yield return new("dead", (0, Rest), (.15, thrown), (.5, Fallen(figure, 0)), (.62, Fallen(figure, .1)),
            (.75, Fallen(figure, 0)), (1, Fallen(figure, 0)));
        yield return new("win", (0, Rest + Crouch), (.2, cheer), (.35, cheer + Breath(.04)), (.6, Rest), (.8, Rest + Crouch));
        yield return new("suffer", (0, Rest), (.07, flinch), (.3, Rest));
    }

    /// <summary>
    /// Makes one key more than there are steps: the last is sampled at a full turn and matches the
    /// first, which closes the loop. A length of 2.4 in 8 steps gives a key each .3 s.
    /// </summary>
    private static Clip Loop(string name, double length, Func<double, Pose> poseAt, int steps = 8) =>
        new(name, [.. Enumerable.Range(0, steps + 1).Select(i => (length * i / steps, poseAt(Math.Tau * i / steps)))]);

    /// <summary>
    /// Narrows the width by half of what the height gains, so the volume hardly changes: a depth of
    /// .07 gives .965 × 1.07 × .965, about .996. A negative depth squashes.
    /// </summary>
    private static Pose Breath(double depth) => new() { Stretch = (1 - depth / 2, 1 + depth, 1 - depth / 2) };

    private static Pose Flap(double degrees) => new() { [LeftWing] = (0, 0, degrees), [RightWing] = (0, 0, -degrees) };

    private static Pose Arrival(bool isBuilding) =>
        isBuilding ? new Pose { Stretch = (.9, .55, .9) } : Cheer + new Pose { Shift = (0, 1.4, 0), Stretch = (.8, 1.2, .8) };

    private static Pose Idle(Gait gait, double turn)
    {
        var (sin, cos) = Math.SinCos(turn);
        var sway = Rest + new Pose
        {
            // The spinner goes from 0 to 360 degrees in a loop, 45 a key at 8 steps, so the
            // shortest way between two keys is also the right one.
            [Head] = (2 * cos, 5 * sin, 0), [LeftArm] = (3 * sin, 0, 0), [RightArm] = (-3 * sin, 0, 0),
            [Cape] = (4 + 3 * cos, 0, 0), [Tail] = (0, 12 * sin, 0), [Spinner] = (0, turn / Space.Degree, 0),
        };
        // Roll starts from Rest, not from sway, because its spinner is a wheel that rocks about x
        // and must not turn about y.
        return gait switch
        {
            Gait.Stand => sway,
            Gait.Roll => Rest + new Pose { [Spinner] = (5 * sin, 0, 0), [Body] = (0, 0, 4 * cos), [Head] = (0, 8 * sin, 0) },
            Gait.Fly => sway + Flap(26 * Math.Sin(3 * turn)) + new Pose { Shift = (0, .06 * Math.Cos(3 * turn), 0) },
            Gait.Glide => sway + new Pose { Shift = (0, .05 + .05 * sin, 0) },
            _ => sway + Breath(.022 * sin) + Flap(5 * sin),
        };
    }

    private static Pose Move(Gait gait, double turn)
    {
        var (sin, cos) = Math.SinCos(turn);
        // Diagonal legs swing together, left fore with right hind. The lift follows |cos|, so the
        // body is highest when the legs pass each other and lowest at full stride, twice a loop.
        var steps = Rest + new Pose
        {
            [LeftLeg] = (38 * sin, 0, 0), [RightLeg] = (-38 * sin, 0, 0),
            [LeftHind] = (-34 * sin, 0, 0), [RightHind] = (34 * sin, 0, 0),
            [Cape] = (22 + 6 * cos, 0, 0), [Tail] = (0, 16 * cos, 0), Shift = (0, .07 * Math.Abs(cos), 0),
        };
        return gait switch
        {
            Gait.Walk => steps + new Pose
            {
                [Body] = (10, 7 * sin, 3 * cos), [Head] = (-6, -5 * sin, 0), [LeftArm] = (-20 * sin, 0, 0),
                [RightArm] = (20 * sin, 0, 0),
            },
            Gait.Trot => steps + new Pose { [Body] = (3 * cos, 0, 2 * sin), [Head] = (4 - 4 * cos, 0, 0) },
            Gait.Glide => Rest + new Pose
            {
                [Rig] = (10, 0, 3 * sin), [Cape] = (18 + 5 * cos, 0, 0), Shift = (0, .1 + .04 * cos, 0),
            },
            Gait.Roll => Rest + new Pose
            {
                [Spinner] = (turn / Space.Degree, 0, 0), [Body] = (0, 0, 7 * sin), [Head] = (0, 0, -12 * sin),
                Shift = (0, .04 * Math.Abs(cos), 0),
            },
            Gait.Fly => Rest + Flap(36 * sin) + new Pose { [Body] = (16, 0, 0), [Head] = (-12, 0, 0), Shift = (0, .08 * cos, 0) },
            _ => Rest,
        };
    }

    /// <summary>
    /// The bounce adds to the height of a flattened building, .25 to .35, but lifts any other body
    /// off the ground.
    /// </summary>
    private static Pose Fallen(Figure figure, double bounce) => figure.Gait switch
    {
        Gait.Stand => new Pose { [Rig] = (7, 12, -9), Stretch = (1.1, .25 + bounce, 1.1) },
        Gait.Trot or Gait.Roll => Stride + new Pose { [Rig] = (0, 0, 86), Shift = (.5, .3 + bounce, 0) },
        Gait.Fly => Flap(-30) + new Pose { [Rig] = (0, 0, 86), Shift = (1.6, .3 + bounce, 0) },
        _ => Cheer + new Pose { [Rig] = (-84, 0, 8), Shift = (0, .22 + bounce, .4) },
    };
}
