namespace Arvenhold.Engine;

// Components are looked up by class, base class or interface.
public sealed partial class SceneObject
{
    /// <summary>The first active object of that name or at the end of that path, anywhere; "/A/b" starts at a root.</summary>
    public static SceneObject? Find(string path) =>
        AllActive().FirstOrDefault(candidate => candidate.EndsPath(path));

    /// <summary>The components on all active objects of all scenes, in tree order.</summary>
    public static List<T> FindAll<T>() where T : class
    {
        var found = new List<T>();
        foreach (var root in SceneManager.Roots)
            root.SceneObject.GetAllInChildren(found);
        return found;
    }

    /// <summary>The first that <see cref="FindAll{T}"/> would give.</summary>
    public static T? FindFirst<T>() where T : class
    {
        foreach (var root in SceneManager.Roots)
        {
            if (root.SceneObject.GetInChildren<T>() is { } found)
                return found;
        }
        return null;
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
        {
            if (component is T match && !component.IsDestroyed)
                return match;
        }
        return null;
    }

    public List<T> GetAll<T>(List<T>? into = null) where T : class
    {
        into ??= [];
        foreach (var component in _components)
        {
            if (component is T match && !component.IsDestroyed)
                into.Add(match);
        }
        return into;
    }

    /// <summary>On this object, else on the nearest above it.</summary>
    public T? GetInParents<T>() where T : class => Get<T>() ?? Parent?.GetInParents<T>();

    /// <summary>On this object, else the first below it, depth first.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsActiveInTree)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in Transform.Children)
        {
            if (child.SceneObject.GetInChildren<T>(includeInactive) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>On this object and below it, depth first.</summary>
    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class => GetAllInChildren<T>([], includeInactive);

    /// <summary>Adds to the given list, for callers that must not allocate.</summary>
    public List<T> GetAllInChildren<T>(List<T> into, bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsActiveInTree)
            return into;
        GetAll(into);
        foreach (var child in Transform.Children)
            child.SceneObject.GetAllInChildren(into, includeInactive);
        return into;
    }

    /// <summary>The child of that name or the descendant at that path, inactive ones too.</summary>
    public SceneObject? Child(string path) => Transform.Find(path)?.SceneObject;

    /// <summary>Every active object of all scenes, in tree order.</summary>
    public static IEnumerable<SceneObject> AllActive()
    {
        var waiting = new Stack<Transform>(SceneManager.Roots.Reverse());
        while (waiting.TryPop(out var next))
        {
            if (!next.SceneObject.IsActiveInTree)
                continue;
            yield return next.SceneObject;
            for (int i = next.Children.Count - 1; i >= 0; i--)
                waiting.Push(next.Children[i]);
        }
    }

    /// <summary>Whether this object's name, and those of its parents, make up the end of the path.</summary>
    public bool EndsPath(ReadOnlySpan<char> path)
    {
        int slash = path.LastIndexOf('/');
        return path[(slash + 1)..].SequenceEqual(Name) &&
               (slash < 0 || (slash == 0 ? Parent is null : Parent is not null && Parent.EndsPath(path[..slash])));
    }
}
