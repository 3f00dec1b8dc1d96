/*
 * Shows activity pages inside one shared dialog, with a toggle for each and buttons to step left
 * and right. Show stores the wanted id, and Init fetches the list, builds the toggles and selects
 * the match. Each selection goes through a toggle, whose listener OnToggleClick updates the
 * buttons and lets ShowActivityInfo swap the page.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Progress;

/// <summary>The dialog that shows the activities' own pages, one at a time.</summary>
public sealed class ZrActivityPannel : ZrBaseDialog
{
    private static ZrActivityPannel? _inst;

    public RawImage BG = null!;
    public SceneObject Content = null!, BtnLeft = null!, BtnRight = null!;
    public ToggleGroup ToggleGroup = null!;

    private List<ZrActivityItem> ActivityItemsLst = [];
    private List<Toggle> Toggles = [];
    private string _showId = "";
    private int _curIndex;

    /// <summary>
    /// Reuses the panel while OrNull still yields it, and makes a new one otherwise.
    /// </summary>
    public static ZrActivityPannel Inst => _inst = _inst.OrNull() ?? LogicUtils.AddChild<ZrActivityPannel>(
        ZrBaseApp.inst!.defaultPanel, ZrActivityItem.Templates + "ActivityPanel.prefab", isSetSizeZero: true)!;

    /// <param name="showId">The activity to begin with. An unknown one leaves the panel empty.</param>
    public void Show(string showId)
    {
        _showId = showId;
        EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();
        Init();
    }

    public void Init() => ZrActivityItem.Fetch(this, activities =>
    {
        LogicUtils.ClearAllOldContents(ToggleGroup.Transform, clearImmedatia: true);
        ActivityItemsLst = activities;
        Toggles = ZrActivityItem.MakeToggles(ToggleGroup, "ToggleActivity.prefab", activities.Count, OnToggleClick);
        // FindIndex gives -1 for an unknown id, and Select then finds no toggle.
        Select(activities.FindIndex(activity => activity.id == _showId));
    });

    public void OnClickLeft() => Select(_curIndex - 1);

    public void OnCLickRight() => Select(_curIndex + 1);

    /// <summary>
    /// ElementAtOrDefault gives null outside the list, so a step past either end changes nothing.
    /// </summary>
    private void Select(int index) => Toggles.ElementAtOrDefault(index)?.IsOn = true;

    private void OnToggleClick(int index, bool isOn)
    {
        // The listener also hears a toggle being switched off; only the one switched on may change
        // the page.
        if (!isOn)
            return;
        _curIndex = index;
        BtnLeft.Active = index > 0;
        BtnRight.Active = index == 0 || index < Toggles.Count - 1;
        ShowActivityInfo(ActivityItemsLst[index]);
    }

    private void ShowActivityInfo(ZrActivityItem activity)
    {
        LogicUtils.ClearAllOldContents(Content.Transform, clearImmedatia: true);
        if (activity.address.StartsWith("BuildOut", StringComparison.Ordinal))
            LogicUtils.AddSceneObjectChild(Content, activity.address, isSetSizeZero: true);
        activity.MarkSeen();
    }
}
