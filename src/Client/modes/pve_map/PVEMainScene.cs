using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;
using Arvenhold.Client.Shell;
using BattleLogic;

namespace Arvenhold.Client.Modes;

/// <summary>
/// The lobby's story page. It fetches the locations, opens the map where it was left, and leads from the map into a location.
/// </summary>
public sealed class PVEMainScene : MainSceneBasePage, IScrollHandler
{
    private const string StagePanelPath = "BuildOut/SceneTemplates/MainScene/StageUI.prefab";
    private const string OpenBoxGuide = "17";
    private const int AfterOpenBoxStep = 3;
    private const float OpeningScale = 1.8f, OpeningSeconds = 0.5f;

    private static PVEMainScene? _instance;

    public PVEMapCtrl MapCtrl = null!;
    public SceneObject InfoObj = null!;

    private List<StageData> _allStageDataList = [];
    private MessageMap? _starInfoDic;
    private string _needFindStageId = "";
    private IgnoreRaycast? _ignoreRaycast;
    private ZrCallBackobject? _setChangePageBtnCallBack;
    private PVEProcessInfoCtrl? _pVEProCtrl;

    /// <summary>The location panel; none until it is first needed.</summary>
    public PVEStageCtrl? StageCtrl { get; private set; }

    /// <summary>A location covers the map, or the map is zooming in on one.</summary>
    public bool IsInStage => _ignoreRaycast != null || StageCtrl is { SceneObject.Active: true };

    public override bool HasPicture => ReferenceEquals(_instance, this);

    /// <summary>None before the page has shown its map, and once its lobby is gone.</summary>
    public static PVEMainScene? GetInstance() => _instance.OrNull();

    public override void ShowPage(
        object data, ZrCallBackobject? itemClickCallBack, ZrCallBackobject? extraCallBack, object? extraData)
    {
        base.ShowPage(data, itemClickCallBack, extraCallBack, extraData);
        _setChangePageBtnCallBack = extraCallBack;
        StoryLineSystem.GetInstance().PVEMainScene = this;
        MissionManager.GetInstance().GetStageMissionInfoInMap(MapCtrl.RefreshStageShowIcon);
        MapCtrl.SetShowMapCallBack(ShowPageNearAndBtn, HidePageNearAndBtn);
        GetDataAndInit();
    }

    public override void PageHide()
    {
        base.PageHide();
        _setChangePageBtnCallBack?.Invoke(true);
    }

    public override float GetPageWidth() => ZrBaseApp.inst!.canvasSize.X;

    /// <summary>When a test battle has led back here. For scripts only.</summary>
    public void OnSceneForwarded()
    {
        Player.ForceGetLocalPlayer().UpdatePlayerData();
        if (!BattleTestOptions.instance.IsInTestMode)
            return;
        BattleTestOptions.instance.IsInTestMode = false;
        BattleOptions.instance.unlimitCostLocal = BattleOptions.instance.NoRandHandCard = false;
    }

    public override void OnReturnRequest()
    {
        if (IsInStage)
            StageCtrl?.HideStage("");
        else if (MapCtrl.IsInLocalMap)
            MapCtrl.GotoWhorldMap();
    }

    /// <summary>
    /// Here the wheel zooms. A notch too many, while the map changes, must not reach the lobby and turn the page.
    /// </summary>
    public void OnScroll(PointerEventData eventData) => eventData.Use();

    public void GetDataAndInit()
    {
        _needFindStageId = Cookie.GetPrivate(PVEMap.LastStageKey, StageData.None)!;
        if (_allStageDataList.Count > 0)
            Init();
        else
            RpcClient.For(this).Newest().Rpc("main.logic_pve_mainscene.on_pveEnter", null, OnEntered, Failures.TellAndLog);
    }

    public void Init()
    {
        _instance = this;
        Show();
        RedPointManager.Inst.UpdateRedPointCtrl();
        CheckHadAfterOpenBoxGuideGuide();

        _pVEProCtrl ??= PVEProcessInfoCtrl.GetInstance(InfoObj);
        _pVEProCtrl.HandleMissionTool(MapCtrl.IsInLocalMap);
        _pVEProCtrl.ShowInfo(
            Figure("passedNumber"), Figure("totalNumber"), Figure("totalGold"),
            _starInfoDic.TryGetValue<bool>("hasRobber"));
        PVESageBookCtrl.ReturnPage();

        string Figure(string key) => _starInfoDic.TryGetValue<string>(key, "0");
    }

    public void Show()
    {
        bool isWorld = Cookie.GetPrivate(PVEMap.LastStageKey, PVEMap.WorldMapId) == PVEMap.WorldMapId;
        var stage = isWorld ? null : FindStageData(_needFindStageId);
        if (stage == null)
            StageCtrl?.HideStage("");
        MapCtrl.InitShowMap(_allStageDataList, ClickStageCallBack, ShowStageTip, isWorld);
        if (stage != null)
            JumpInto(stage);
    }

    public PVEStageCtrl LoadStageUI()
    {
        if (StageCtrl != null)
            return StageCtrl;
        StageCtrl = LogicUtils.AddChild<PVEStageCtrl>(SceneObject, StagePanelPath, isSetSizeZero: true)!;
        StageCtrl.MainSceneCtrl = this;
        StageCtrl.HidePlayerPosTipCallBack = MapCtrl.HidePlayerPosTip;
        return StageCtrl;
    }

    /// <param name="isCanClickShowStage">The player's tag stands in the location, which then opens; else the tag walks there.</param>
    public void ClickStageCallBack(StageData stageData, bool isCanClickShowStage)
    {
        var map = MapCtrl.CurrentLocalMap!;
        var place = stageData.StagePos.WithZ(0);
        if (!isCanClickShowStage)
        {
            map.PlayerMove(place, stageData.StageId, null, OnWalkStep, MapCtrl.StopLocalMapFollowPlayerTagMove);
            return;
        }

        map.EndPointIcon.Active = false;
        MapCtrl.StopLocalMapFollowPlayerTagMove();
        map.FinishCurrentAnimation(stageData.StageId);
        AddIgnoreRayCast();
        map.UpdateLocalMapScaleUseToShowStage(OpeningScale, OpeningSeconds, place, () =>
        {
            DestroyIgnoreRayCast();
            LoadStageUI().ShowStage(stageData);
        });
    }

    /// <summary>Tells of somebody who comes or goes, if that location is open.</summary>
    public void ShowStageTip(string stageId, string info)
    {
        if (StageCtrl is { SceneObject.Active: true })
            StageCtrl.ShowTips(info, stageId);
    }

    /// <summary>After a journey in the story: the open location closes, and the marks are asked for again.</summary>
    public void ChangeToStage(string stageId, ZrCallBackVoid? fnishCallBack)
    {
        MissionManager.GetInstance().GetStageMissionInfoInMap(MapCtrl.RefreshStageShowIcon);
        StageCtrl?.HideStage("");
        fnishCallBack?.Invoke();
    }

    /// <summary>
    /// Brings the player to a location, from either map: at once if none was open on this page yet, else on foot.
    /// </summary>
    public void ChangeToStageWithAutoMove(string stageId)
    {
        if (FindStageData(stageId) is not { } stage)
        {
            Log.Error($"The map has no location {stageId}.");
            return;
        }

        MapCtrl.EnterLocalMap(stageId, () =>
        {
            if (StageCtrl == null)
            {
                JumpInto(stage);
            }
            else if (StageCtrl.CurrentStageData?.StageId != stageId)
            {
                StageCtrl.HideStage("");
                MapCtrl.AutoMoveToTarget(stageId);
            }
        });
    }

    public void AddIgnoreRayCast() => _ignoreRaycast ??= SceneObject.Add<IgnoreRaycast>();

    public void DestroyIgnoreRayCast()
    {
        _ignoreRaycast?.Remove();
        _ignoreRaycast = null;
    }

    protected override void OnDisabled() => DestroyIgnoreRayCast();

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(_instance, this))
            _instance = null;
    }

    private static void CheckHadAfterOpenBoxGuideGuide()
    {
        var guides = GuideSystem.GetInstance();
        if (Player.ForceGetLocalPlayer().PlayerSpecialGuideId == OpenBoxGuide && guides.CurrentGuideStep == AfterOpenBoxStep)
            guides.ShowCurrentSpecialGuideByStep(AfterOpenBoxStep);
    }

    private void OnEntered(object? data)
    {
        var reply = new RecordReader(data);
        _allStageDataList =
            [.. RecordList.Read(reply["simpleStageInfo"], "location", StageData.Read).DistinctBy(stage => stage.StageId)];
        _starInfoDic = reply["paragraphStarsDic"] as MessageMap;

        // The map changes the top bar, which belongs to another page or screen if the player has moved on.
        if (SceneObject.IsActiveInTree && ReferenceEquals(ZrSceneManager.inst.CurScene, SceneObject.GetInParents<MainScene>()))
            Init();
    }

    private StageData? FindStageData(string stageId) => _allStageDataList.Find(stage => stage.StageId == stageId);

    private void JumpInto(StageData stage)
    {
        MapCtrl.PlayerFlashToTarget(stage.StageId);
        LoadStageUI().ShowStage(stage);
    }

    private void OnWalkStep()
    {
        if (MapCtrl.IsLocalMapFollowPlayerTag)
            MapCtrl.LocalMapFollowPlayerTagMove();
        else
            MapCtrl.UpdatePlayerHeadIconAtBoundary();
    }

    private void ShowPageNearAndBtn() => ShowLobbyParts(true);

    private void HidePageNearAndBtn() => ShowLobbyParts(false);

    private void ShowLobbyParts(bool isShown)
    {
        _setChangePageBtnCallBack?.Invoke(isShown);
        BGCtrl.BG_Near!.SceneObject.Active = isShown;
        _pVEProCtrl?.HandleMissionTool(!isShown);
    }
}
