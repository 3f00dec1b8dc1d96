using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>
/// One location seen from within: its picture, its people, and a wheel of pages about it. It lies over the local map.
/// </summary>
public sealed partial class PVEStageCtrl : Component
{
    private const string DetailRoute = "main.logic_pve_mainscene.on_pveStageEnter";
    private const string ComingsAndGoings = "BROADCAST_PLAYER_STATE_IN_STAGE";
    private const string LastGuidedMission = "10103001", GuidedLocation = "0";
    private const int MapGuide = 16, MysteryShop = 40;
    private const float FadeSeconds = 1;

    public RawImage CityPic = null!;
    public PVEMainScene MainSceneCtrl = null!;
    public NPCPanelCtrl NPCPanelCtrl = null!;

    /// <summary>Lets the picture drift.</summary>
    public Animator ShowAnimator = null!;

    public ZrCallBackVoid? HideStageCallBack, ShowStageCallBack;

    /// <summary>Gets the location that is closing.</summary>
    public Action<StageData>? HidePlayerPosTipCallBack;

    /// <summary>The story lines' marks, when a script has put them here.</summary>
    public StoryMissionCtrl? StoryMissionCtrl;

    private Detail _detail = Detail.Unknown;
    private MissionItemCtrl? _blackmatketereer;
    private TaskHandle? _peopleCount;

    /// <summary>The picture is fading in; the panel neither opens nor closes meanwhile.</summary>
    private bool _isInShow;

    /// <summary>Null while the panel is closed.</summary>
    public StageData? CurrentStageData { get; private set; }

    private PVELocalMapCtrl? LocalMap => MainSceneCtrl.MapCtrl.CurrentLocalMap.OrNull();

    /// <inheritdoc cref="HideStage"/>
    public static void CloseIfOpen(string extra) => PVEMainScene.GetInstance()?.StageCtrl.OrNull()?.HideStage(extra);

    public void ShowStage(StageData stageData)
    {
        if (_isInShow)
            return;
        if (CurrentStageData is { } open && open.StageId != stageData.StageId)
            HideStage("");
        _isInShow = true;
        CurrentStageData = stageData;
        _detail = Detail.Unknown;
        _nearCount = 0;
        _blackmatketereer = null;
        Cookie.SetPrivate(PVEMap.PositionKey, LogicUtils.Vector3ToString(new Vector3(stageData.StagePos, 0)));
        Cookie.SetPrivate(PVEMap.LastStageKey, stageData.StageId);
        string picture = LogicUtils.IsOpenIOSVerifying() ? "bg_b_forest" : stageData.CityPicture;
        ZrResourcesHelper.LoadTextureToRawImage(CityPic, $"StoryLineBG/{picture}.jpg");
        SceneObject.Active = true;
        ShowStageAnimation(() => Arrive(stageData));
    }

    /// <param name="extra">The mission whose end closes the panel, or "".</param>
    public void HideStage(string extra)
    {
        if (_isInShow || CurrentStageData is not { } stage)
            return;
        LocalMap?.ShowUnnecessaryMapRes();
        RpcClient.For(this).RemoveOn(ComingsAndGoings);
        RpcClient.For(this).Forget(DetailRoute);
        HidePlayerPosTipCallBack?.Invoke(stage);
        SceneObject.Active = false;
        ShowInfoCtrl.HideInfo();
        LeftCircleRollCtrl.HideAllItem();
        if (StoryMissionCtrl != null)
        {
            StoryMissionCtrl.HideMission();
            StoryMissionCtrl = StoryLineSystem.GetInstance().StoryMissonCtrl = null;
        }
        NPCPanelCtrl.ClosePanel();
        NPCItemCtrl.ForgetGuide();
        Report(LangDicStage.lordLeave, stage, nowAt: StageData.None);
        ShowAnimator.Enabled = false;
        CurrentStageData = null;
        _blackmatketereer = null;
        Cookie.SetPrivate(PVEMap.LastStageKey, StageData.None);
        MissionManager.GetInstance().GetStageMissionInfoInMap(() => MainSceneCtrl.OrNull()?.MapCtrl.UpdateShowIcon());
        HideStageCallBack?.Invoke();
        CheckStageItemGuie(extra);
        HeadBannerCtrl.GetInstance()?.ShowTitle(LangDicCommon.worldName.value);
    }

    public void ClickBgHideStage()
    {
        if (CurrentStageData?.Type != StageType.Main)
            HideStage("");
    }

    public void RefreshStoryMission()
    {
        if (CurrentStageData is { } stage)
            StoryLineSystem.GetInstance().GetStoryLines(stage.StageId, () => StoryMissionCtrl.OrNull()?.ShowMissionList(), null);
    }

    // A card's screen hides the lobby for a while, which ends the count.
    protected override void OnEnabled()
    {
        if (CurrentStageData != null && !_isInShow)
            CountPeople();
    }

    protected override void OnDestroyed() => NPCItemCtrl.ForgetGuide();

    private void Leave() => HideStage("");

    private void ShowStageAnimation(Action onShown)
    {
        CityPic.Color = Color.White;
        CityPic.Alpha = 0;
        CityPic.TweenAlpha(1, FadeSeconds).WithEase(Ease.OutCubic).OnComplete(onShown);
    }

    private void Arrive(StageData stage)
    {
        _isInShow = false;
        ShowAnimator.Enabled = true;
        LocalMap?.RevertMapScaleAndPos();
        GetStageDetail(stage);
        CountPeople();
        ShowStageCallBack?.Invoke();
        LocalMap?.HideUnnecessaryMapRes();
        RpcClient.For(this).On(ComingsAndGoings, OnGetOtherPlayerStateInStage);
        Report(LangDicStage.lordCome, stage, nowAt: stage.StageId);
        if (SceneObject.IsActiveInTree)
            HeadBannerCtrl.GetInstance()?.ShowTitle(stage.StageName);
    }

    private static void Report(ZrLanguageKey<LangDicStage> news, StageData stage, string nowAt) => StateSaveManager.GetInstance()
        .UpdatePlayerStageID(
            news.Format(Player.ForceGetLocalPlayer().PlayerNickname, stage.StageName), nowAt, stage.StageId, true);

    private void GetStageDetail(StageData stage) =>
        RpcClient.For(this).Newest().Rpc(DetailRoute, new MessageMap { ["stageId"] = stage.StageId }, reply =>
        {
            var detail = new RecordReader(reply);
            _detail = new(detail.Text("history", ""), detail.Bool("hadBlack"), detail.Text("hasRobbert", "0") == "1",
                detail.Int("starNumber", 0));
            _nearCount = detail.Int("playerInThisStage", 0);
            BuildWheel(stage);
            ShowStoryMission(stage);
        }, Log.Error);

    private void ShowStoryMission(StageData stage)
    {
        MissionManager.GetInstance().ResetMissionData();
        NPCPanelCtrl.Show(stage.StageId, ShowBlackmarketeer);
    }

    private void ShowBlackmarketeer()
    {
        if (!_detail.HadBlack || _blackmatketereer != null)
            return;
        var smuggler = new NPCSimpleInfo("-1", LangDicStage.blackmarketeer.value, "story_heimer", StoryLineState.None, "-1",
            NPCType.Station, "-1");
        _blackmatketereer = MissionItemCtrl.Show(NPCPanelCtrl.NPCItemContainer, smuggler, -1);
        _blackmatketereer.SetClickCallBack(ClickBlackmarketeerCallBack);
        NPCPanelCtrl.NPCItemScroll.SetConnectSizeDelta();
    }

    private void ClickBlackmarketeerCallBack(object? _)
    {
        _detail = _detail with { HadBlack = false };
        _blackmatketereer?.SceneObject.Destroy();
        var request = new MessageMap { ["playerStageId"] = int.TryParse(CurrentStageData?.StageId, out int id) ? id : 0 };
        RpcClient.For(Player.LocalPlayer).Once().Rpc("main.logic_mystery_shop.on_clickBlackmarketeer", request, reply =>
        {
            var (answer, isOpen) = ValueText.Of(reply) switch
            {
                "hadBlack" => (LangDicMysteryTip.hadBlack, false),
                "failed" => (LangDicMysteryTip.failed, false),
                "success" => (LangDicMysteryTip.success, true),
                _ => default,
            };
            if (answer == null)
                return;
            ZrSceneManager.inst.WhenLoaded(() => MysteryTipCtrl.Show(
                answer.value, isBlack: true, isOpen, isOpen, () => Scenes.Open(Scenes.MallScene, MysteryShop), null));
        }, Log.Error);
    }

    private void CheckStageItemGuie(string extra)
    {
        if (extra != LastGuidedMission || !MainSceneCtrl.MapCtrl.StageItemDic.TryGetValue(GuidedLocation, out var item))
            return;
        PVEMap.MarkForGuide(item.SceneObject, "GuideStageItem");
        NpcMissionGuideData.StartOver();
        if (GuideSystem.GetInstance().JudgeIsNeedGuide(MapGuide, 0))
            LocalMap?.LocateToTargetPos(item.Transform.LocalPosition, null);
        new NpcMissionGuideData(MapGuide, 0, 0, 0).Show(MainSceneCtrl.MapCtrl);
    }

    private sealed record Detail(string History, bool HadBlack, bool HasRobber, int StarNumber)
    {
        public static readonly Detail Unknown = new("", HadBlack: false, HasRobber: false, 0);
    }
}
