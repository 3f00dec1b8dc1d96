using static Arvenhold.Art.Modelling.Paints;

namespace Arvenhold.Art.Modelling;

/// <summary>What rolls turns its <see cref="Joint.Spinner"/> as a wheel.</summary>
public enum Gait { Walk, Trot, Glide, Fly, Roll, Stand }

public enum Strike { Slash, Thrust, Smash, Shoot, Cast, Throw, Bite, Pulse }

/// <summary>A carving on its base. It faces +z, so its right hand is at -x; a foot soldier is 2 high.</summary>
public class Figure
{
    /// <param name="scale">Enlarges the whole carving with its base, so that giants share the soldiers' parts.</param>
    /// <param name="baseRadius">Before scaling; 0 for no base.</param>
    public Figure(string name, Gait gait, Strike strike, double scale = 1, double baseRadius = .6)
    {
        (Name, Gait, Strike, Scale) = (name, gait, strike, (float)scale);
        Root = new Part(name, Vector3.Zero);
        Base = Root.Attach("Base", (0, 0, 0));
        Rig = Root.Attach(Joint.Rig, (0, .07, 0));
        if (baseRadius > 0)
        {
            Base.Lathe(Team, 14, (baseRadius, 0), (baseRadius - .04, .07))
                .Turn(-90, 0, 0).Spot(Team * .5, (0, 0, .074), baseRadius - .15, baseRadius - .15, 14);
        }
    }

    public string Name { get; }

    public Gait Gait { get; }

    public Strike Strike { get; }

    public float Scale { get; }

    public Framing Framing { get; init; } = new();

    public Part Root { get; }

    public Part Base { get; }

    public Part Rig { get; }

    /// <summary>The facets in a pose, at full scale, with the side's colour painted in.</summary>
    public IEnumerable<Facet> Posed(Pose pose, Paint side, bool onBase = true) =>
        from placed in Place(Root, pose, Matrix4x4.CreateScale(Scale))
        where onBase || placed.Part != Base
        from facet in placed.Part.Facets
        let paint = facet.Paint.Finish == Finish.Team ? side with { Color = side.Color * facet.Paint.Color } : facet.Paint
        select facet.Moved(placed.Frame) with { Paint = paint };

    /// <summary>Where a joint's pivot is in a pose, if the figure has that joint.</summary>
    public Vector3? Locate(Joint joint, Pose pose) => Place(Root, pose, Matrix4x4.CreateScale(Scale))
        .Where(placed => placed.Part.Joint == joint).Select(placed => (Vector3?)placed.Frame.Translation).FirstOrDefault();

    private static IEnumerable<(Part Part, Matrix4x4 Frame)> Place(Part part, Pose pose, Matrix4x4 parent)
    {
        var local = part.Joint is { } joint ? Matrix4x4.CreateFromQuaternion(pose.LocalRotation(joint)) : Matrix4x4.Identity;
        if (part.Joint == Joint.Rig)
        {
            local = Matrix4x4.CreateScale(Space.Vector(pose.Stretch)) * local;
            local.Translation = Space.Vector(pose.Shift);
        }
        var frame = local * Matrix4x4.CreateTranslation(part.Pivot) * parent;
        return part.Children.SelectMany(child => Place(child, pose, frame)).Prepend((part, frame));
    }
}
