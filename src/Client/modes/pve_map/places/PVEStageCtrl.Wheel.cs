using static Arvenhold.Client.Modes.StageInfoBtnCtrl;

namespace Arvenhold.Client.Modes;

// The wheel of buttons, their pages, and the news of other people in the location.
public sealed partial class PVEStageCtrl
{
    private const float CountSeconds = 0.1f;

    public CircleRollCtrl LeftCircleRollCtrl = null!;
    public SceneObject CircleRollHideParent = null!;
    public StageInfoCtrl ShowInfoCtrl = null!;
    public Text HistoryInfo = null!, CityNameAtHistoryPage = null!;
    public RawImage HistoryPicture = null!;
    public CityPeopleWindowCtrl CityPeopleWindowCtrl = null!;
    public PassedStageBattlePageCtrl PassedBattlePageCtrl = null!;

    /// <summary>Tells of other players where the wheel has no button for them.</summary>
    public StageTipCtrl OtherPlayerInfoTip = null!;

    private readonly Queue<StageInfoBtnCtrl> _leftCircleRollItemHideList = [];
    private readonly Dictionary<BtnType, StageInfoBtnCtrl> _infoBtnShowDic = [];

    /// <summary>The people here as the server counts them, without the map's robots.</summary>
    private int _nearCount;

    private StageInfoBtnCtrl? NearPeopleBtn => _infoBtnShowDic.GetValueOrDefault(BtnType.Near);

    private int RobotsHere => MainSceneCtrl.MapCtrl.RobotInStage.GetValueOrDefault(CurrentStageData?.StageId ?? "")?.Count ?? 0;

    public void ShowTips(string info, string stageId)
    {
        if (stageId == CurrentStageData?.StageId)
            Tell(info);
    }

    internal void FillPage(BtnType kind, StageData stage)
    {
        switch (kind)
        {
            case BtnType.Near:
                ShowNear(stage);
                break;
            case BtnType.History:
                ShowStageHistory(stage);
                break;
            case BtnType.PassedStageBattle:
                PassedBattlePageCtrl.Show(stage.StageId);
                break;
        }
    }

    private void BuildWheel(StageData stage)
    {
        LeftCircleRollCtrl.HideAllItem();
        var kinds = stage.StageShowInfoBtn.Split(';')
            .Select(piece => int.TryParse(piece, out int kind) ? (BtnType)kind : (BtnType)(-1));
        LeftCircleRollCtrl.Init(kinds.Where(Enum.IsDefined).Distinct().ToList(), CreateStageInfoBtn, HideStageInfoBtn);
    }

    private SceneObject CreateStageInfoBtn(object item)
    {
        var kind = (BtnType)item;
        var button = _infoBtnShowDic[kind] =
            _leftCircleRollItemHideList.TryDequeue(out var spare) ? spare : GetItem(CircleRollHideParent);
        button.Init(kind, StageBtnListClickCallBack,
            kind == BtnType.PassedStageBattle ? (_detail.StarNumber, _detail.HasRobber) : null);
        button.SetSelectEff(kind == ShowInfoCtrl.OpenPage);
        button.SceneObject.Name = $"{kind}";
        if (kind == BtnType.Near)
            button.ShowTip(ValueText.Of(RobotsHere + _nearCount));
        return button.SceneObject;
    }

    private void HideStageInfoBtn(object? obj)
    {
        if ((obj as SceneObject)?.Get<StageInfoBtnCtrl>() is not { } button)
        {
            Log.Error("传入的对象错误，没有StageInfoBtnCtrl脚本");
            return;
        }
        button.Transform.SetParent(CircleRollHideParent.Transform, keepWorldPlacement: false);
        _leftCircleRollItemHideList.Enqueue(button);
        _infoBtnShowDic.Remove(button.CurrentType);
    }

    private void StageBtnListClickCallBack(BtnType kind)
    {
        if (kind is BtnType.Guard or BtnType.State)
            AlertManager.ShowMini(LangDicStage.noOpen.value);
        else
            ShowInfoCtrl.ShowInfo(kind, CurrentStageData!, MarkOpenPage);
        MarkOpenPage();
    }

    private void MarkOpenPage()
    {
        foreach (var (kind, button) in _infoBtnShowDic)
            button.SetSelectEff(kind == ShowInfoCtrl.OpenPage);
    }

    private void ShowStageHistory(StageData stage)
    {
        CityNameAtHistoryPage.SetText(stage.StageName);
        HistoryPicture.Texture = CityPic.Texture;
        HistoryInfo.SetText(_detail.History);
        var grid = ShowInfoCtrl.HistoryScroll.gridlayoutGroup!;
        grid.CellSize = grid.CellSize.WithY(HistoryInfo.PreferredHeight + 1);
        ShowInfoCtrl.HistoryScroll.SetConnectSizeDelta();
    }

    private void ShowNear(StageData stage) => CityPeopleWindowCtrl.ShowCityPeopleInfos(stage.StageId, () =>
    {
        _nearCount = CityPeopleWindowCtrl.PeopleCount;
        UpdateNearPeopleCount();
    });

    private void CountPeople()
    {
        StopTask(_peopleCount);
        if (SceneObject.IsActiveInTree)
            _peopleCount = StartTask(YieldUpdateNearPepoleCount());
    }

    private IEnumerator YieldUpdateNearPepoleCount()
    {
        while (true)
        {
            UpdateNearPeopleCount();
            yield return TaskWaits.Seconds(CountSeconds);
        }
    }

    private void UpdateNearPeopleCount() => NearPeopleBtn?.UpdateTipShow(ValueText.Of(RobotsHere + _nearCount));

    private void OnGetOtherPlayerStateInStage(object? rst)
    {
        var news = new RecordReader(rst);
        _nearCount = news.Int("playerCount");
        Tell(news.Text("info"));
    }

    private void Tell(string info)
    {
        if (NearPeopleBtn == null)
        {
            OtherPlayerInfoTip.ShowInfo(info);
            return;
        }
        OtherPlayerInfoTip.HideImmediate();
        NearPeopleBtn.ShowPlayerTip(info);
    }
}
