namespace Arvenhold.Client.Core;

/// <summary>Lets a panel's button or window be dragged off whatever it hides.</summary>
public sealed class ZrDebugDraggable : Component, IDragHandler
{
    public void OnDrag(PointerEventData eventData)
    {
        Transform.Position += eventData.delta.WithZ(0);
        eventData.eligibleForClick = false;
        eventData.Use();
    }
}
