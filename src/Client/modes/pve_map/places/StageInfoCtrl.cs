using static Arvenhold.Client.Modes.StageInfoBtnCtrl;

namespace Arvenhold.Client.Modes;

/// <summary>Where a location shows the page of one of its wheel's buttons.</summary>
public sealed class StageInfoCtrl : Component
{
    public PVEStageCtrl StageCtrl = null!;
    public RawImage BG = null!;
    public SceneObject StationCtrl = null!, History = null!, NearPeople = null!, PassedBattlePage = null!;
    public ScrollRectCtrl HistoryScroll = null!;

    /// <summary>The frame around the pages, with the button that closes them.</summary>
    public SceneObject BtnReturn = null!;

    private SceneObject? _currentShow;
    private StageData _cuStageData = null!;
    private ZrCallBackVoid? _hideCallBack;

    /// <summary>Null while no page is open.</summary>
    public BtnType? OpenPage { get; private set; }

    /// <summary>Opens the page, or closes it if it is the open one.</summary>
    public void ShowInfo(BtnType btnType, StageData data, ZrCallBackVoid? hideCallBack)
    {
        _hideCallBack = hideCallBack;
        if (btnType == OpenPage)
        {
            HideInfo();
            return;
        }

        _cuStageData = data;
        if (_currentShow != null)
            ClearBeforeChangeInfo();
        else
            EffectUtils.ShowBlurEffect(BtnReturn, BG);
        OpenPage = btnType;
        StageBtnListClickCallBack(btnType);
    }

    /// <summary>Hides the open page before another one opens.</summary>
    public void ClearBeforeChangeInfo()
    {
        _currentShow?.Active = false;
        _currentShow = null;
        HideInfoCallBack();
    }

    /// <summary>Shows and fills the page of that kind.</summary>
    public void StageBtnListClickCallBack(BtnType idx)
    {
        _currentShow = idx switch
        {
            BtnType.Near => NearPeople,
            BtnType.History => History,
            BtnType.PassedStageBattle => PassedBattlePage,
            _ => StationCtrl,
        };
        _currentShow.Active = true;
        StageCtrl.FillPage(idx, _cuStageData);
    }

    public void HideInfo()
    {
        if (_currentShow == null)
            return;
        EffectUtils.CancelBlurEffect(BtnReturn);
        BG.SceneObject.Active = BtnReturn.Active = false;
        ClearBeforeChangeInfo();
        OpenPage = null;
        _hideCallBack?.Invoke();
    }

    /// <summary>A hook for scripts, whenever a page is hidden.</summary>
    public void HideInfoCallBack()
    {
    }
}
