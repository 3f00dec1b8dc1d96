namespace Arvenhold.Engine;

public sealed partial class SceneObject
{
    private bool _isHeld;
    private bool _hasEnded;

    /// <summary>This object's own switch. Switching it off also ends the tasks of its whole tree, for good.</summary>
    public bool Active
    {
        get;
        set
        {
            if (field == value || IsDestroyed)
                return;
            field = value;
            Transform.NoteTreeChanged();
            RefreshActivity();
        }
    } = true;

    /// <summary>This object and all above it are active.</summary>
    public bool IsActiveInTree { get; private set; }

    /// <summary>From the beginning of its destruction on, which nothing can stop.</summary>
    internal bool IsEnding { get; private set; }

    private bool ShouldBeActive => Active && !_isHeld && !IsEnding && (Parent?.IsActiveInTree ?? true);

    /// <summary>Destroys this after the frame's late updates. Until then it is alive, found and counted.</summary>
    public void Destroy() => DestroyAfter(0);

    /// <summary>Destroys this after that many scaled seconds.</summary>
    public void DestroyAfter(float seconds) => World.Current.Doomed.Add(this, seconds);

    /// <summary>The disabled and destroyed hooks of the whole tree have run when this returns.</summary>
    public void DestroyNow()
    {
        if (IsEnding)
            return;
        IsEnding = true;
        RefreshActivity();

        // The last hooks may hang further objects into the tree; those end with it.
        while (EndTree())
        {
        }
        Transform.Detach();
        DissolveTree();
    }

    /// <summary>For objects back from a pool: runs awake, then start, on each active object again, root first.</summary>
    public void Reawaken()
    {
        if (!IsActiveInTree)
            return;

        // Listed first: the children that these hooks make have just woken, and start by themselves.
        using var children = new Scratch<Transform>();
        Transform.Children.CopyTo(children.Items);
        using var components = new Scratch<Component>();
        foreach (var component in GetAll(components.Items))
            component.RunAgain(Hook.Awake);
        foreach (var component in components.Items)
            component.RunAgain(Hook.Start);
        foreach (var child in children.Items)
            child.SceneObject.Reawaken();
    }

    /// <summary>Wakes held trees as one: all awake hooks run before the first enabled hook.</summary>
    internal static void Release(params ReadOnlySpan<SceneObject> roots)
    {
        using var changed = new Scratch<Component>();
        foreach (var root in roots)
        {
            root._isHeld = false;
            root.Transform.NoteTreeChanged();
            root.PassActivityDown(changed.Items);
        }
        RunActivityHooks(changed.Items);
    }

    /// <summary>Turns the children of this held object into held roots and destroys it.</summary>
    internal SceneObject[] DissolveIntoRoots(Scene scene)
    {
        SceneObject[] roots = [.. Transform.Children.Select(child => child.SceneObject)];
        foreach (var root in roots)
        {
            root._isHeld = true;
            root.Transform.SetParent(null, keepWorldPlacement: false);
            root.OwnScene = scene;
        }
        DestroyNow();
        return roots;
    }

    internal void RefreshActivity()
    {
        if (IsActiveInTree == ShouldBeActive)
            return;
        using var changed = new Scratch<Component>();
        PassActivityDown(changed.Items);
        RunActivityHooks(changed.Items);
    }

    private static void RunActivityHooks(List<Component> components)
    {
        foreach (var component in components)
            component.Wake();
        foreach (var component in components)
            component.FollowActivity();
    }

    // No hook runs in here, so the tree cannot change under the walk.
    private void PassActivityDown(List<Component> changed)
    {
        if (IsActiveInTree == ShouldBeActive)
            return;
        IsActiveInTree = !IsActiveInTree;
        foreach (var component in _components)
        {
            changed.Add(component);
            if (!IsActiveInTree && component.HasHadTasks)
                component.StopTasks();
        }
        foreach (var child in Transform.Children)
            child.SceneObject.PassActivityDown(changed);
    }

    /// <returns>Whether any object of the tree had yet to end.</returns>
    private bool EndTree()
    {
        bool foundAny = !_hasEnded;
        IsEnding = _hasEnded = true;
        using var components = new Scratch<Component>();
        foreach (var component in GetAll(components.Items))
            component.EndLife();

        using var children = new Scratch<Transform>();
        Transform.Children.CopyTo(children.Items);
        foreach (var child in children.Items)
        {
            // A destroyed hook may have taken the child away to keep it.
            if (ReferenceEquals(child.Parent, Transform))
                foundAny |= child.SceneObject.EndTree();
        }
        return foundAny;
    }

    private void DissolveTree()
    {
        IsDestroyed = true;
        _tagFellows?.TakeOut(this);
        foreach (var component in _components)
        {
            component.IsDestroyed = true;
            component.LetGo();
        }
        foreach (var child in Transform.Children)
            child.SceneObject.DissolveTree();
        Transform.Dissolve();
    }
}
