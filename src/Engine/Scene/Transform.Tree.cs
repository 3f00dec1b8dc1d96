namespace Arvenhold.Engine;

public sealed partial class Transform
{
    private readonly List<Transform> _children = [];

    public Transform? Parent { get; private set; }

    public Transform Root => Parent?.Root ?? this;

    /// <summary>The live list, in sibling order. Copy it before destroying or moving children in a loop.</summary>
    public ListView<Transform> Children => new(_children);

    /// <summary>Differs from its last reading when a child was added, removed, switched, moved in order or resized.</summary>
    public int ChildrenVersion { get; private set; }

    /// <summary>Later siblings are drawn on top. An index past the end means last.</summary>
    public int SiblingIndex
    {
        get => Siblings.PlaceOf(this);
        set
        {
            var siblings = Siblings;
            int from = siblings.PlaceOf(this), to = Math.Max(0, Math.Min(value, siblings.Count - 1));
            if (from < 0 || from == to)
                return;
            siblings.RemoveAt(from);
            siblings.Insert(to, this);
            NoteTreeChanged();
        }
    }

    /// <summary>Differs from its last reading when any object was added, removed, switched or moved in the tree.</summary>
    public static int TreeVersion { get; private set; }

    private List<Transform> Siblings => Parent?._children ?? World.Current.Roots;

    public void SetAsFirstSibling() => SiblingIndex = 0;

    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    /// <summary>Makes this the last child of the parent, or a root. An object whose end has begun stays where it is.</summary>
    /// <param name="parent">None, or a destroyed one, means the top level.</param>
    /// <param name="keepWorldPlacement">False keeps the local values, so that the object moves with the change.</param>
    public void SetParent(Transform? parent, bool keepWorldPlacement = true)
    {
        parent = parent.OrNull();
        if (SceneObject.IsEnding || ReferenceEquals(parent, Parent))
            return;
        if (parent is not null && parent.IsWithin(this))
            throw new InvalidOperationException($"{this} cannot become a child of {parent}, which is part of it.");

        var (position, rotation, scale) = (Position, Rotation, WorldScale);
        SceneObject.RememberScene();
        Detach();
        Attach(parent);
        if (keepWorldPlacement)
        {
            var inherited = parent?.WorldScale ?? Vector3.One;
            if (inherited.X * inherited.Y * inherited.Z != 0)
                LocalScale = scale / inherited;
            Position = position;
            Rotation = rotation;
        }
        SceneObject.RefreshActivity();
    }

    /// <summary>True for the other transform itself and for everything below it.</summary>
    public bool IsWithin(Transform other) => ReferenceEquals(this, other) || (Parent?.IsWithin(other) ?? false);

    /// <summary>The child of that name, or the descendant at a path such as "Panel/Title"; inactive ones too.</summary>
    public Transform? Find(ReadOnlySpan<char> path)
    {
        int slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        foreach (var child in _children)
        {
            if (name.SequenceEqual(child.SceneObject.Name) && (slash < 0 ? child : child.Find(path[(slash + 1)..])) is { } found)
                return found;
        }
        return null;
    }

    internal void Attach(Transform? parent)
    {
        Parent = parent;
        Siblings.Add(this);
        Invalidate();
        NoteTreeChanged();
    }

    internal void Detach()
    {
        Siblings.TakeOut(this);
        NoteTreeChanged();
        Parent = null;
    }

    /// <summary>Keeps a stale reference to one destroyed object from holding its whole tree in memory.</summary>
    internal void Dissolve()
    {
        IsDestroyed = true;
        Parent = null;
        _children.Clear();
    }

    internal void NoteChildChanged() => ChildrenVersion++;

    internal void NoteTreeChanged()
    {
        Parent?.NoteChildChanged();
        TreeVersion++;
    }
}
