namespace Arvenhold.Art.Modelling;

public enum Joint
{
    /// <summary>Everything that stands on the base.</summary>
    Rig,
    Body,
    Head,
    LeftArm,
    RightArm,
    LeftHand,
    RightHand,
    LeftLeg,
    RightLeg,
    LeftHind,
    RightHind,
    LeftWing,
    RightWing,
    Cape,
    Tail,

    /// <summary>Something that turns slowly by itself, such as a floating stone.</summary>
    Spinner,

    /// <summary>What a building swings when it strikes: a throwing arm, a bell.</summary>
    Lever,
}

/// <summary>
/// How far each joint is turned from rest, in degrees. Hands are given against the body and not against their arm, so a
/// pose says directly where a weapon points.
/// </summary>
public sealed class Pose
{
    private readonly Dictionary<Joint, Xyz> _turns = [];

    public Xyz Shift { get; init; }

    public Xyz Stretch { get; init; } = (1, 1, 1);

    public Xyz this[Joint joint]
    {
        get => _turns.GetValueOrDefault(joint);
        init => _turns[joint] = value;
    }

    public static Pose operator +(Pose a, Pose b)
    {
        var sum = new Pose
        {
            Shift = Sum(a.Shift, b.Shift),
            Stretch = (a.Stretch.X * b.Stretch.X, a.Stretch.Y * b.Stretch.Y, a.Stretch.Z * b.Stretch.Z),
        };
        foreach (var joint in a._turns.Keys.Union(b._turns.Keys))
            sum._turns[joint] = Sum(a[joint], b[joint]);
        return sum;
    }

    /// <summary>The pose that lies a share of the way from this one to the other.</summary>
    public Pose Toward(Pose other, double share)
    {
        Xyz Mix(Xyz a, Xyz b) => (double.Lerp(a.X, b.X, share), double.Lerp(a.Y, b.Y, share), double.Lerp(a.Z, b.Z, share));
        var mixed = new Pose { Shift = Mix(Shift, other.Shift), Stretch = Mix(Stretch, other.Stretch) };
        foreach (var joint in _turns.Keys.Union(other._turns.Keys))
            mixed._turns[joint] = Mix(this[joint], other[joint]);
        return mixed;
    }

    public Quaternion LocalRotation(Joint joint) => joint switch
    {
        Joint.LeftHand => Quaternion.Inverse(LocalRotation(Joint.LeftArm)) * Space.Rotation(this[joint]),
        Joint.RightHand => Quaternion.Inverse(LocalRotation(Joint.RightArm)) * Space.Rotation(this[joint]),
        _ => Space.Rotation(this[joint]),
    };

    private static Xyz Sum(Xyz a, Xyz b) => (a.X + b.X, a.Y + b.Y, a.Z + b.Z);
}
