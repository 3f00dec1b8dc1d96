/*
 * Walks the player through a queue of achievements in one dialog. Show fills the queue and calls
 * ClickShow, which takes the next record and hands it to ShowRes; a click, the Enter key and
 * sharing all come back to ClickShow. When the queue is empty, the dialog destroys itself and
 * calls the finish callback.
 */
using Arvenhold.Client.Shell;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Progress;

/// <summary>The pop-up that celebrates achievements as they are earned, one after another.</summary>
public sealed class AchieveTipCtrl : ZrBaseDialog
{
    public RawImage BG = null!;
    public SceneObject Box = null!;
    public AchieveEmblem Emblem = null!;
    public Text AchieveTittle = null!, AchieveDesc = null!, Progress = null!;

    /// <summary>The player's points, and the place among all players that they give.</summary>
    public Text AchievePoint = null!, WorldRank = null!;

    private readonly Queue<AchieveData> _dataList = [];
    private AchieveData _cuData = null!;
    /// <summary>
    /// True from Show until the queue runs out; it keeps a late click or key press from finishing a
    /// second time.
    /// </summary>
    private bool _isCanShowNext;
    private ZrCallBackVoid? _finishCallBack;

    public static AchieveTipCtrl GetAchieveShowDialog() => LogicUtils.AddChild<AchieveTipCtrl>(
        ZrBaseApp.inst!.defaultPanel, "BuildOut/SceneTemplates/AchieveTip/ShowAchieveInfo", isSetSizeZero: true)!;

    /// <summary>
    /// Called on a dialog that is already open, it adds to the queue, replaces the callback and
    /// moves on to the next record. An empty sequence on a new dialog closes it at once.
    /// </summary>
    public void Show(IEnumerable<AchieveData> data, ZrCallBackVoid? finishCallBack)
    {
        EffectUtils.ShowBlurEffect(SceneObject, BG);
        _finishCallBack = finishCallBack;
        foreach (var achievement in data)
            _dataList.Enqueue(achievement);
        _isCanShowNext = true;
        ClickShow();
    }

    public void ClickShow()
    {
        if (!_isCanShowNext)
            return;
        if (_dataList.TryDequeue(out var next))
        {
            ShowRes(next);
            return;
        }

        _isCanShowNext = false;
        SceneObject.Destroy();
        _finishCallBack?.Invoke();
    }

    public void ClickShare()
    {
        // Comes before ClickShow, which replaces _cuData with the next record.
        AchieveSharing.Share(_cuData);
        ClickShow();
    }

    public override void HandleInputOnEnterEvent(int inputDialogPageId) => ClickShow();

    private void ShowRes(AchieveData data)
    {
        _cuData = data;
        AudioManager.PlayClip(ShowResDialogCtrl.RevealSound);
        Emblem.Show(data, wreath: data.Level);
        AchieveTittle.SetText(data.AchieveName);
        AchieveDesc.SetText(data.Desc);
        Progress.SetText(data.IsShowProgress ? $"({data.Progress}/{data.GoalOnPopUp})" : "");
        AchievePoint.SetText(LangDicAchievement.uiAchievepoint.value + ZrLanguageHelper.Colon + data.AchievePoint);
        WorldRank.SetText(LangDicAchievement.uiWorldrank.value + ZrLanguageHelper.Colon + data.WorldRank);

        // Each makes its own entrance.
        Box.Active = false;
        Box.Active = true;
    }
}
