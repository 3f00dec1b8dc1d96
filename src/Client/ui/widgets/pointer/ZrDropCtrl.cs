namespace Arvenhold.Client.UI;

/// <summary>A target for a <see cref="ZrDragCtrl"/>. For scripts only.</summary>
public sealed class ZrDropCtrl : Component, IDropHandler
{
    /// <summary>The caller's own tag.</summary>
    public int flag { get; private set; }

    public static void Init(SceneObject go, int flag) => go.GetOrAdd<ZrDropCtrl>().flag = flag;

    public void OnDrop(PointerEventData eventData) => eventData.pointerDrag.OrNull()?.Get<ZrDragCtrl>()?.OnDropTo(SceneObject);
}
