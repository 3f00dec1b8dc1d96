/*
 * Searches, resets, empties and fills transform hierarchies. The searches and the iteration
 * recurse through children and never test the starting transform itself. Both ways of adding a
 * child end in Place, which sets the local position and scale and, where asked, the order and
 * name.
 */
namespace Arvenhold.Client.Core;

public static class TransformHelper
{
    /// <summary>A direct child (or path from here) wins over a deeper one.</summary>
    public static Transform? FindChildRecursive(this Transform transform, string name)
    {
        if (transform.Find(name) is { } direct)
            return direct;
        foreach (var child in transform.Children)
        {
            // Each child's whole subtree is searched before its next sibling: with x at both A/C/x
            // and B/x, and A before B, the deeper A/C/x is returned.
            if (child.FindChildRecursive(name) is { } found)
                return found;
        }

        return null;
    }

    /// <summary>Depth first.</summary>
    public static Transform? FindChildContainsNameRecursive(this Transform transform, string name)
    {
        foreach (var child in transform.Children)
        {
            // A child's own name is tested before its descendants. The match is case-sensitive,
            // and an empty name matches the first child.
            if ((child.SceneObject.Name.Contains(name) ? child : child.FindChildContainsNameRecursive(name)) is { } found)
                return found;
        }

        return null;
    }

    public static void IterateChildRecursive(this Transform transform, Action<Transform> callback)
    {
        // The copy lets the callback remove or move children while the loop runs. A child's own
        // children are read after its callback, so those added to it there are visited too.
        foreach (var child in transform.Children.ToArray())
        {
            callback(child);
            child.IterateChildRecursive(callback);
        }
    }

    public static void NormalizeLocal(this Transform transform)
    {
        transform.LocalPosition = Vector3.Zero;
        transform.LocalScale = Vector3.One;
        transform.LocalRotation = Quaternion.Identity;
    }

    public static void Normalize(this Transform transform, bool identifyLocalScale = true)
    {
        // Position and rotation are set in world space, unlike in NormalizeLocal, but the scale is
        // still relative to the parent.
        transform.Position = Vector3.Zero;
        transform.Rotation = Quaternion.Identity;
        if (identifyLocalScale)
            transform.LocalScale = Vector3.One;
    }

    public static void DestroyAllChildren(this Transform transform, bool immediate = false)
    {
        foreach (var child in transform.Children.ToArray())
            Destroy(child.SceneObject, immediate);
    }

    /// <summary>Places a copy as <see cref="AddChildWithSceneObject{T}"/> does. For scripts only.</summary>
    public static T? AddChildWithTemplate<T>(this Transform parent, Template? template, int siblingIndex = -1, string goName = "")
        where T : Component
    {
        if (template != null)
            return parent.AddChildWithSceneObject<T>(template.Instantiate(parent), siblingIndex, goName);
        Log.Error("预置不能为null！");
        return null;
    }

    /// <summary>How boxes and dialogs are placed: centred, upright, and with a size delta of zero.</summary>
    public static T AddChildWithSceneObject<T>(
        this Transform parent, SceneObject child, int siblingIndex = -1, string goName = "") where T : Component
    {
        child.Transform.SetParent(parent);
        // World rotation, set after the parent, keeps the child upright even under a rotated
        // parent; Place leaves rotation alone.
        child.Transform.Rotation = Quaternion.Identity;
        Place(child, siblingIndex, goName, isSetSizeZero: true);
        return child.GetOrAdd<T>();
    }

    internal static void Place(SceneObject child, int siblingIndex, string? goName, bool isSetSizeZero)
    {
        child.Transform.LocalPosition = Vector3.Zero;
        child.Transform.LocalScale = Vector3.One;
        if (isSetSizeZero)
            child.Rect?.SizeDelta = Vector2.Zero;
        // An index of -1 keeps the current order, as an empty name keeps the current name.
        if (siblingIndex != -1)
            child.Transform.SiblingIndex = siblingIndex;
        if (!string.IsNullOrEmpty(goName))
            child.Name = goName;
    }

    internal static void Destroy(SceneObject go, bool immediate)
    {
        if (immediate)
            go.DestroyNow();
        else
            go.Destroy();
    }
}
