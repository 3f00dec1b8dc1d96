using Arvenhold.Client.Shell;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Progress;

/// <summary>The pop-up that celebrates achievements as they are earned. What one deed has earned shares a panel.</summary>
public sealed class AchieveTipCtrl : ZrBaseDialog
{
    private const string Folder = "BuildOut/SceneTemplates/AchieveTip/";
    private const int MostRows = 5;
    private const double EntranceSeconds = 0.8;
    private const float RowsWidth = 1720, RowPitch = 144, RowsMargins = 264;

    private static readonly Vector2 SizeForOne = new(1200, 760);

    public RawImage BG = null!;
    public SceneObject Box = null!;

    /// <summary>The large view of a single one.</summary>
    public AchieveTipItemCtrl Single = null!;

    public SceneObject Rows = null!, ShareBtn = null!;

    /// <summary>The player's points, and the place among all players that they give.</summary>
    public Text AchievePoint = null!, WorldRank = null!;

    private readonly Queue<AchieveData> _dataList = [];
    private bool _isCanShowNext;
    private double _takesClicksFrom;
    private ZrCallBackVoid? _finishCallBack;

    public static AchieveTipCtrl GetAchieveShowDialog() =>
        LogicUtils.AddChild<AchieveTipCtrl>(ZrBaseApp.inst!.defaultPanel, Folder + "ShowAchieveInfo", isSetSizeZero: true)!;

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
        if (_dataList.Count > 0)
        {
            ShowRes();
            return;
        }

        _isCanShowNext = false;
        SceneObject.Destroy();
        _finishCallBack?.Invoke();
    }

    /// <summary>Beside the button. Whoever clicks on and on must not miss a panel that has only just come.</summary>
    public void ClickAnywhere()
    {
        if (Clock.RealTime >= _takesClicksFrom)
            ClickShow();
    }

    public void ClickShare()
    {
        Single.ClickShare();
        ClickShow();
    }

    public override void HandleInputOnEnterEvent(int inputDialogPageId) => ClickShow();

    private void ShowRes()
    {
        AudioManager.PlayClip(ShowResDialogCtrl.RevealSound);
        var last = _dataList.Last();
        AchievePoint.SetText(LangDicAchievement.uiAchievepoint.value + ZrLanguageHelper.Colon + last.AchievePoint);
        WorldRank.SetText(LangDicAchievement.uiWorldrank.value + ZrLanguageHelper.Colon + last.WorldRank);

        bool isSingle = _dataList.Count == 1;
        Single.SceneObject.Active = isSingle;
        ShareBtn.Active = isSingle;
        LogicUtils.ClearAllOldContents(Rows.Transform, clearImmedatia: true);
        int rows = Math.Min(MostRows, _dataList.Count);
        Box.Rect!.SizeDelta = isSingle ? SizeForOne : new(RowsWidth, RowsMargins + rows * RowPitch);
        if (isSingle)
            Single.Show(_dataList.Dequeue());
        else
            ShowRows(rows);

        // Each panel makes its own entrance.
        Box.Active = false;
        Box.Active = true;
        _takesClicksFrom = Clock.RealTime + EntranceSeconds;
    }

    private void ShowRows(int count)
    {
        for (int row = 0; row < count; row++)
            LogicUtils.AddChild<AchieveTipItemCtrl>(Rows, Folder + "ShowAchieveRow")!.Show(_dataList.Dequeue());
    }
}
