/*
 * Gets or adds a component, or removes one if it is found; the overloads on a component work on
 * the object that carries it.
 */
namespace Arvenhold.Client.Core;

public static class SceneObjectHelper
{
    public static T AcquireComponent<T>(this SceneObject go) where T : Component => go.GetOrAdd<T>();

    public static T AcquireComponent<T>(this Component component) where T : Component => component.SceneObject.GetOrAdd<T>();

    public static void DestroyComponent<T>(this SceneObject go) where T : Component => go.Get<T>()?.Remove();

    public static void DestroyComponent<T>(this Component component) where T : Component =>
        component.SceneObject.DestroyComponent<T>();
}
