namespace Arvenhold.Art.Modelling;

/// <summary>A rigid piece of a figure. It is carved about its own pivot, which lies in its parent's frame.</summary>
public sealed class Part(string name, Vector3 pivot, Joint? joint = null) : Carver
{
    private readonly List<Part> _children = [];

    public string Name => name;

    public Vector3 Pivot => pivot;

    /// <summary>What poses call this part; none if they leave it alone.</summary>
    public Joint? Joint => joint;

    public IReadOnlyList<Part> Children => _children;

    public IEnumerable<Part> Tree => _children.SelectMany(child => child.Tree).Prepend(this);

    public Part Attach(string childName, Xyz at) => Attach(new Part(childName, Space.Vector(at)));

    public Part Attach(Joint childJoint, Xyz at) => Attach(new Part(NameOf(childJoint), Space.Vector(at), childJoint));

    /// <summary>Attaches a left limb and its mirror image, and carves both as the left.</summary>
    public void AttachPair(Joint left, Joint right, Xyz at, Action<Carver> carve)
    {
        carve(Attach(left, at));
        carve(Attach(right, (-at.X, at.Y, at.Z)).Size(-1, 1, 1));
    }

    private Part Attach(Part child)
    {
        _children.Add(child);
        return child;
    }

    /// <summary>The game looks for hands as "L_Hand" and "R_Hand"; the other limbs follow suit.</summary>
    private static string NameOf(Joint joint) => joint.ToString().Replace("Left", "L_").Replace("Right", "R_");
}
