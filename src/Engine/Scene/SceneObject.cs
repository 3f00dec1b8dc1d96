using System.Runtime.InteropServices;

namespace Arvenhold.Engine;

/// <summary>A node of the scene: a name, a place and a list of components that give it looks and behaviour.</summary>
public sealed partial class SceneObject : EngineObject
{
    private readonly List<Component> _components = [];

    /// <summary>Makes an active, empty object on its parent's layer.</summary>
    public SceneObject(string name = "Object", Transform? parent = null) : this(name, parent, isHeld: false)
    {
    }

    /// <summary>A held object and its tree sleep until <see cref="Release"/>.</summary>
    internal SceneObject(string name, Transform? parent, bool isHeld)
    {
        parent = parent.OrNull();
        Name = name;
        Layer = parent?.SceneObject.Layer ?? Layers.Default;
        OwnScene = SceneManager.ActiveScene;
        _isHeld = isHeld;
        Transform = new Transform(this);
        Transform.Attach(parent);
        IsActiveInTree = ShouldBeActive;
    }

    public string Name { get; set; }

    /// <summary>0 to 31; see <see cref="Layers"/>.</summary>
    public int Layer { get; set; }

    public Transform Transform { get; }

    /// <summary>Null for an object that is no part of an interface.</summary>
    public UIRect? Rect => Transform.Rect;

    public SceneObject? Parent => Transform.Parent?.SceneObject;

    /// <summary>The live list, in the order in which they were added.</summary>
    public ListView<Component> Components => new(_components);

    /// <summary>The names from the root down, joined by "/".</summary>
    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>The scene with which this object ends; null when it survives scene changes.</summary>
    public Scene? Scene => Transform.Root.SceneObject.OwnScene;

    internal ReadOnlySpan<Component> ComponentSpan => CollectionsMarshal.AsSpan(_components);

    /// <summary>Whether a template or a copy is still filling in this object's tree.</summary>
    internal bool IsBeingBuilt => _isHeld || Parent is { IsBeingBuilt: true };

    /// <summary>Counts only while this object is a root; null once it is marked to survive.</summary>
    internal Scene? OwnScene { get; set; }

    /// <summary>
    /// Makes an object whose components sleep while <paramref name="fill"/> adds them and sets their fields.
    /// The whole tree then wakes as that of a template does.
    /// </summary>
    public static SceneObject Build(string name, Transform? parent, Action<SceneObject> fill)
    {
        var root = new SceneObject(name, parent, isHeld: true);
        fill(root);
        Release(root);
        return root;
    }

    /// <summary>On an active object the component's awake and enabled hooks run inside this call.</summary>
    public T Add<T>() where T : Component => (T)Add(typeof(T));

    /// <inheritdoc cref="Add{T}"/>
    public Component Add(Type type)
    {
        if (Rect is not null && type == typeof(UIRect))
            return Rect;
        if (Rect is null && type.IsSubclassOf(typeof(UIComponent)))
            Add<UIRect>();

        var component = (Component)Activator.CreateInstance(type, nonPublic: true)!;
        component.SceneObject = this;
        component.IsDestroyed = IsDestroyed;
        _components.Add(component);
        if (component is UIRect rect)
            SetRect(rect);
        Transform.NoteTreeChanged();

        component.Wake();
        component.FollowActivity();
        return component;
    }

    public T GetOrAdd<T>() where T : Component => Get<T>() ?? Add<T>();

    /// <summary>Calls the method of that name on every component that has one; nothing happens when none has.</summary>
    /// <returns>Whether any had.</returns>
    public bool Call(string method, object? argument = null)
    {
        bool wasCalled = false;
        using var components = new Scratch<Component>();
        components.Items.AddRange(_components);
        foreach (var component in components.Items)
        {
            if (component.IsDestroyed || Methods.Find(component.GetType(), method, argument?.GetType()) is not { } found)
                continue;
            Methods.CallGuarded(component, found, argument);
            wasCalled = true;
        }
        return wasCalled;
    }

    public void SetLayerOfTree(int layer)
    {
        Layer = layer;
        foreach (var child in Transform.Children)
            child.SceneObject.SetLayerOfTree(layer);
    }

    /// <summary>Lets this root and its tree live on when another scene is loaded.</summary>
    public void KeepAcrossScenes()
    {
        if (Parent is null)
            OwnScene = null;
        else
            Log.Warning($"{this} is no root, so it lives as long as its root does.");
    }

    /// <summary>
    /// Copies the tree with its components, control values, public fields and what its template set; links into the tree
    /// point into the copy. Tasks, tweens, listeners added by code and other private state start anew.
    /// </summary>
    public SceneObject Copy(Transform? parent = null) => new ObjectCopier().Copy(this, parent);

    public override string ToString() => Path;

    internal void Remove(Component component)
    {
        component.EndLife();
        component.IsDestroyed = true;
        component.LetGo();
        _components.Remove(component);
        if (ReferenceEquals(component, Rect))
            SetRect(null);
        Transform.NoteTreeChanged();
    }

    /// <summary>Survival is not handed down: an object that leaves a survivor's tree belongs to the active scene.</summary>
    internal void RememberScene()
    {
        if (OwnScene != null)
            OwnScene = Scene ?? SceneManager.ActiveScene;
    }

    private void SetRect(UIRect? rect)
    {
        var position = Transform.LocalPosition;
        Transform.Rect = rect;
        Transform.Invalidate();
        Transform.LocalPosition = position;
    }
}
