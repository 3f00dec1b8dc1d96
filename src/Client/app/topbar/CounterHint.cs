namespace Arvenhold.Client.Shell;

/// <summary>Says what a counter of the top bar counts, for as long as the pointer is on it.</summary>
public sealed class CounterHint : UIComponent, IPointerEnterHandler, IPointerExitHandler
{
    private static readonly Vector2 BelowTheBar = new(0, -28);

    /// <summary>Its name in <see cref="LangDicCommonSysBtn"/>; with "_HINT" after it, its explanation.</summary>
    public string Key = "";

    private AutoSizeTipBoxCtrl? _box;

    public void OnPointerEnter(PointerEventData eventData)
    {
        Close();
        _box = AutoSizeTipBoxCtrl.GetAutoSizeTipBox();
        _box.Show(Rect, LangDicCommonSysBtn.GetLoadedString(Key), LangDicCommonSysBtn.GetLoadedString(Key + "_HINT"),
            posAnchor: PosType.Down, posSpace: BelowTheBar);
    }

    public void OnPointerExit(PointerEventData eventData) => Close();

    private void Close() => _box.OrNull()?.SceneObject.Destroy();
}
