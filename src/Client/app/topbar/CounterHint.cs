namespace Arvenhold.Client.Shell;

/// <summary>Says what a counter counts, for as long as the pointer is on it.</summary>
public sealed class CounterHint : UIComponent, IPointerEnterHandler, IPointerExitHandler
{
    private static readonly Vector2 BelowTheBar = new(0, -28), AboveTheRow = new(0, 40);

    /// <summary>Its name in <see cref="LangDicCommonSysBtn"/>; with "_HINT" after it, its explanation.</summary>
    public string Key = "";

    /// <summary>The counter stands at the foot of the screen, and not in the top bar.</summary>
    public bool IsAtFoot;

    private AutoSizeTipBoxCtrl? _box;

    public void OnPointerEnter(PointerEventData eventData)
    {
        Close();
        _box = AutoSizeTipBoxCtrl.GetAutoSizeTipBox();
        _box.Show(Rect, LangDicCommonSysBtn.GetLoadedString(Key), LangDicCommonSysBtn.GetLoadedString(Key + "_HINT"),
            posAnchor: IsAtFoot ? PosType.Top : PosType.Down, posSpace: IsAtFoot ? AboveTheRow : BelowTheBar);
    }

    public void OnPointerExit(PointerEventData eventData) => Close();

    private void Close() => _box.OrNull()?.SceneObject.Destroy();
}
