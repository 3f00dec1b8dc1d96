using Arvenhold.Client.Shell;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Progress;

/// <summary>The pop-up that celebrates achievements as they are earned, one after another.</summary>
public sealed class AchieveTipCtrl : ZrBaseDialog
{
    private const string TemplatePath = "BuildOut/SceneTemplates/AchieveTip/ShowAchieveInfo";

    public RawImage BG = null!;
    public SceneObject Box = null!;
    public AchieveEmblem Emblem = null!;
    public Text AchieveTittle = null!;
    public Text AchieveDesc = null!;
    public Text AchievePoint = null!;
    public Text WorldRank = null!;
    public Text Progress = null!;

    private readonly Queue<AchieveData> _dataList = [];
    private bool _isCanShowNext;
    private AchieveData? _cuData;
    private ZrCallBackVoid? _finishCallBack;

    public static AchieveTipCtrl GetAchieveShowDialog() =>
        LogicUtils.AddChild<AchieveTipCtrl>(ZrBaseApp.inst!.defaultPanel, TemplatePath, isSetSizeZero: true)!;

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
        if (_dataList.TryDequeue(out _cuData))
        {
            ShowRes(_cuData);
            return;
        }

        _isCanShowNext = false;
        SceneObject.Destroy();
        _finishCallBack?.Invoke();
    }

    public void ClickShare()
    {
        if (_cuData == null)
            return;
        AchieveSharing.Share(_cuData);
        ClickShow();
    }

    public override void HandleInputOnEnterEvent(int inputDialogPageId) => ClickShow();

    public override void HandleInputOnReturnEvent(int inputDialogPageId) => ClickShow();

    private void ShowRes(AchieveData data)
    {
        AudioManager.PlayClip(ShowResDialogCtrl.RevealSound);
        Emblem.Show(data, wreath: data.Level);
        AchieveTittle.SetText(data.AchieveName);
        AchieveDesc.SetText(data.Desc);
        AchievePoint.SetText(data.AchievePoint);
        WorldRank.SetText(data.WorldRank);
        Progress.SetText($"({data.Progress}/{data.GoalOnPopUp})");
        Progress.SceneObject.Active = data.IsShowProgress;

        // Each achievement makes its own entrance.
        Box.Active = false;
        Box.Active = true;
    }
}
