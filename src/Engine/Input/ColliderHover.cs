namespace Arvenhold.Engine;

/// <summary>Tells the object whose collider lies under the pointer, as the main camera sees it.</summary>
internal static class ColliderHover
{
    public static void Notify()
    {
        if (Camera.Main is not { } camera)
            return;
        if (!Physics.Raycast(camera.ScreenPointToRay(Mouse.Position), out var hit, camera.Far, camera.LayerMask))
            return;

        if (hit.SceneObject.Get<IMouseOverHandler>() is { } handler and Component { Enabled: true })
            Listeners.Raise(handler.OnMouseOver);
    }
}
