namespace Arvenhold.Engine;

public sealed partial class SceneObject
{
    private bool _isHeld;
    private bool _isEnding;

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

    private bool ShouldBeActive => Active && !_isHeld && !_isEnding && (Parent?.IsActiveInTree ?? true);

    /// <summary>Destroys this after the frame's late updates. Until then it is alive, found and counted.</summary>
    public void Destroy() => DestroyAfter(0);

    /// <summary>Destroys this after that many scaled seconds.</summary>
    public void DestroyAfter(float seconds) => World.Current.Doomed.Add(this, seconds);

    /// <summary>The disabled and destroyed hooks of the whole tree have run when this returns.</summary>
    public void DestroyNow()
    {
        if (_isEnding)
            return;
        _isEnding = true;
        RefreshActivity();

        using var ended = new Scratch<SceneObject>();
        EndTree(ended.Items);
        Transform.Detach();
        foreach (var item in ended.Items)
        {
            item.IsDestroyed = true;
            item.Transform.Dissolve();
            foreach (var component in item._components)
                component.IsDestroyed = true;
        }
    }

    /// <summary>For objects back from a pool: runs awake, then start, on each active object of the tree again, root first.</summary>
    public void Reawaken()
    {
        if (!IsActiveInTree)
            return;

        using var components = new Scratch<Component>();
        foreach (var component in GetAll(components.Items))
            component.RunAgain(Hook.Awake);
        foreach (var component in components.Items)
            component.RunAgain(Hook.Start);
        for (int i = 0; i < Transform.Children.Count; i++)
            Transform.Children[i].SceneObject.Reawaken();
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

    private void EndTree(List<SceneObject> ended)
    {
        _isEnding = true;
        ended.Add(this);
        foreach (var component in _components.ToArray())
            component.EndLife();
        foreach (var child in Transform.Children.ToArray())
        {
            // A destroyed hook may have taken the child away to keep it.
            if (ReferenceEquals(child.Parent, Transform))
                child.SceneObject.EndTree(ended);
        }
    }
}
