using Arvenhold.Client.Account;
using Arvenhold.Client.Modes;
using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;
using Arvenhold.Client.Shop;
using Arvenhold.Client.Social;
using BattleLogic;

namespace Arvenhold.Client.Shell;

/// <summary>
/// The lobby: the screen that login leads to, and that the player comes back to between activities. Its pages, their items and
/// the top bar's buttons all come from the server.
/// </summary>
public sealed partial class MainScene : ZrBaseScene
{
    /// <summary>The scene parameter with which login opens the lobby.</summary>
    public const string FromLogOn = "FromLogOn";

    private static MainScene? _instance;

    public SceneObject MiniChatParent = null!;
    public SceneObject KGTestBtns = null!;

    private readonly MainSceneCheckManager _checkManager = new();
    private int _oldPlayerGetCardCount;
    private MessageMap? _starDic;
    private string _show7DayState = "0";
    private bool _isLit;

    /// <summary>None while another screen is current.</summary>
    public static MainScene? GetInstance() => _instance.OrNull() is { HasLeft: false } lobby ? lobby : null;

    public override bool HasPicture => _isLit && CurrentPage is not { HasPicture: false };

    public override void OnSceneForwarded()
    {
        // Whoever left the deck's screen without its battle has put that off.
        StoryLineSystem.GetInstance().isStoryBattle = false;
        if (sceneData.objParam is null or "")
            Player.ForceGetLocalPlayer().UpdatePlayerData();
        RequestEntry();
        InputManager.GetInstance().Init();
        MainSceneMiniChatDialog.GetMiniChat(MiniChatParent).InitChatSystem();
        MatchListener.inst.StartListen();
        BattleModeOpenManager.GetInstance().InitBattleModeOpendata();
        if (Cookie.JudgeModified())
            RpcClient.inst.RpcShardWithoutBack("main.logic_cookie.on_logCookies", Cookie.GetAll());
        if (BattleTestOptions.instance.IsAutoTestAI)
            BeginTestMatch();
        PurchaseManager.inst.ProcessSendFailedOrder();
        ReportStageState();
        _instance = this;
        if (LogicUtils.IsOpenFatigue())
            FatigueSystem.StartFatigueSystem();
        MiniChatParent.Active = !LogicUtils.IsOpenIOSVerifying();
        KGTestBtns.Active = AppBuildInfo.buildType == ZrBuildType.Debug;
    }

    public override void OnSceneWillDestroy()
    {
        _checkManager.Close();
        _achieveBook.Clear();
        ReportStageState();
        InputBlocker.Release(this);

        // A newer lobby may have taken over while this one was fading out.
        if (ReferenceEquals(_instance, this))
            _instance = null;
    }

    /// <summary>There is no way back from the lobby, so the request is never answered; the page may step back instead.</summary>
    public override void OnSceneWillReturn(ZrCallBackBool allow) => CurrentPage?.OnReturnRequest();

    // In every frame, since a lobby that is on its way out says the opposite after this one has come.
    protected override void OnUpdate() => Screen.MayRest = true;

    protected override void OnDisabled() => Screen.MayRest = false;

    // The result leads straight back here, so the robots are tried battle after battle.
    private static void BeginTestMatch()
    {
        const int TestDeckId = 130;
        Log.Info("开始匹配！");
        var match = new MatchSceneData("6", BattleMode.MatchOneVsOne, Player.LocalPlayer.PlayerID, selectedCorpsId: TestDeckId);
        MatchScene.CreateMatchScene(match, isCancelReEnter: false);
    }

    /// <param name="state">"0" no seven-day gift, "1" one is waiting, "2" today's has been taken.</param>
    public void Update7DayState(string state)
    {
        _show7DayState = state;
        if (state != "0" && CurrentPage is MainSceneChallengePage challenge)
            challenge.Show7DayActivity(state);
    }

    private static void ReportStageState() => StateSaveManager.GetInstance().UpdatePlayerStageID("", "-1", "-1", false);

    private void RequestEntry()
    {
        if (HasLeft)
            return;

        // Until the lobby knows whether the tutorial has something to say.
        InputBlocker.Hold(this);
        RpcClient.For(this).Rpc("main.logic_main_scene.on_enter", null, OnEntered, OnEntryFailed);
    }

    private void OnEntered(object? data)
    {
        if (HasLeft)
            return;
        var reply = new RecordReader(data);
        var lobby = new RecordReader(reply["mainSceneInfo"]);
        _pages = MainScenePageData.ReadAll(reply["pageInfo"], MainSceneItemData.ReadAll(lobby));
        if (_pages.Count == 0)
            throw new FormatException("The server's lobby has no page.");

        FetchMissingBattles();
        _oldPlayerGetCardCount = reply.Map.TryGetValue<int>("awardCardCount");
        HeadBannerCtrl.GetInstance()?.UpdateItemData(lobby["headBanneritemInfo"]);
        _starDic = reply["starDic"] as MessageMap;
        _show7DayState = reply.Text("isShow7Day", "0");
        StartPageChange(int.TryParse(Cookie.GetPrivate(MainSceneBasePage.LastPageKey, "0"), out int last) ? last : 0, Backward);
        RedPointManager.Inst.UpdateRedPointCtrl();
    }

    private void OnEntryFailed(string error)
    {
        Log.Error(error);
        if (HasLeft)
            return;
        InputBlocker.Release(this);
        ChangePageMask.SceneObject.Active = false;
        _isLit = true;
        AlertManager.ShowModalWithOnlyOk(error, RequestEntry, btnOkLabel: ZrLanguageBuiltin.tryAgainBtn.value);
    }

    private void FetchMissingBattles()
    {
        var battles = StageBattleSystem.GetInstance();
        var missing = _pages.SelectMany(page => page.ItemDataList).Select(item => item.BattleId)
            .Where(id => id != MainSceneItemData.NoBattle && !battles.DicStageBattleInfo.ContainsKey(id)).ToList();
        if (missing.Count > 0)
            battles.GetMainSceneBattleData(missing);
    }

    private void PageChangeComplete()
    {
        if (HasLeft)
            return;
        InputBlocker.Release(this);
        if (_oldPlayerGetCardCount >= 1)
            WelcomeBack();
        else
            CheckGuide();

        if (_currentPage == (int)MainScenePage.PVE || HeadBannerCtrl.GetInstance() is not { } bar)
            return;
        if (bar.isHeadFrameMain)
            bar.ShowLeftBtnGroup();
        else
            bar.ShowMainHeadBanner();
    }

    private void WelcomeBack()
    {
        int count = _oldPlayerGetCardCount;
        _oldPlayerGetCardCount = 0;
        MysteryTipCtrl.Show(LangDicGuideTrain.oldPlayerGetCard.value, isBlack: false, showNowBtn: false, showLaterBtn: false,
            null, () => LessonAward.Show(count, CheckGuide));
    }
}
