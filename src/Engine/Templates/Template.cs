namespace Arvenhold.Engine;

/// <summary>A tree of objects that can be made again and again: a template file, or a model.</summary>
public abstract class Template : Asset
{
    internal const string InstanceSuffix = "(Clone)";

    /// <summary>
    /// Makes an instance, named after the template with "(Clone)", that keeps the template's local placement.
    /// Its awake and enabled hooks run inside this call, already under the parent.
    /// </summary>
    public SceneObject Instantiate(Transform? parent = null)
    {
        var root = InstantiateHeld(parent);
        SceneObject.Release(root);
        return root;
    }

    /// <summary>Makes an instance at the top level that already stands in its place when it wakes.</summary>
    public SceneObject Instantiate(Vector3 position, Quaternion rotation)
    {
        var root = InstantiateHeld(null);
        root.Transform.LocalPosition = position;
        root.Transform.LocalRotation = rotation;
        SceneObject.Release(root);
        return root;
    }

    internal SceneObject InstantiateHeld(Transform? parent)
    {
        var root = new SceneObject(Name + InstanceSuffix, parent, isHeld: true);
        Fill(root);
        return root;
    }

    /// <summary>Adds components and children to the new root. No hook runs meanwhile.</summary>
    protected abstract void Fill(SceneObject root);
}
