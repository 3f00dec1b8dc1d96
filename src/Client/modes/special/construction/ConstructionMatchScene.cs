/*
 * Runs the draft's main screen from the state that the server reports. EnterMainPage clears the
 * screen and asks for the run; OnEntered stores it, binds the start button to the step and starts
 * YieldShow, which waits for the screen change and then fills the page through initShow. The start
 * button continues the choices, opens a battle or claims the prize. A successful claim goes
 * through EnterMainPage again, while a failed one leaves for the main screen.
 */
using Arvenhold.Client.Corps;
using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;
using Arvenhold.Client.Shell;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

/// <summary>
/// The draft's hub. It reads the run anew at every entry, and the run's step decides all that it shows and does.
/// </summary>
public sealed partial class ConstructionMatchScene : ZrBaseScene
{
    public const string StageBattleId = "4";

    internal const string Routes = "main.logic_constructionMatch.", Templates = "BuildOut/SceneTemplates/ConstructionMatch/";

    private const string DraftGuide = "18";

    public Button StartBtn = null!;
    public Text StartBtnText = null!, Tickets = null!, WinCount = null!, WinCountMax = null!, FinalTips = null!;
    public Text OpenTime = null!, CountDown = null!;
    public RawImage Flag = null!, RaceMast = null!;
    public SceneObject ModeBtns = null!, FlagLight = null!, FlagDark = null!, AwardInfo = null!, VictoryInfo = null!;
    public SceneObject ResultInfo = null!, GetAwardAnyTimeBtn = null!;

    /// <summary>
    /// Set by setStartGameBtnText for the run's step; null makes a click do nothing.
    /// </summary>
    private ZrCallBackVoid? _clickStartBtnCallBack;
    /// <summary>
    /// True from the opening of the prize box until it reports success or failure. It blocks a
    /// second claim and the start of a battle.
    /// </summary>
    private bool _isInGetAward;

    public enum Step { None, ChooseCard, RaceFlag, Flag, InGame, NeedGetAward }

    public enum ConsMatchModel { NoChoose, General, Professional }

    /// <summary>Null until the server has answered.</summary>
    public ConstructionRun? Run { get; private set; }

    private static bool IsGuided => Player.ForceGetLocalPlayer().PlayerSpecialGuideId == DraftGuide;

    public override void OnSceneWillReturn(ZrCallBackBool allow)
    {
        // The normal return is refused, since the screen before may be a finished step of the
        // draft; the main screen is opened instead.
        allow(false);
        Scenes.Open(Scenes.MainScene);
    }

    public void OnClickBtnStart()
    {
        var action = _clickStartBtnCallBack;
        // The action is taken out before it runs, so a second click cannot repeat it. During the
        // battles it stays, because StartMatch may refuse and the player must be able to try
        // again.
        if (Run?.CurrentStep != Step.InGame)
            _clickStartBtnCallBack = null;
        if (MatchScene.inst == null)
            action?.Invoke();
    }

    public void OnClickBtnRule()
    {
        if (Run is not { } run)
            return;
        // Closing the rules fills the page through initShow. A guided player's first entry relies
        // on this, since YieldShow then opens the rules instead of filling the page.
        LogicUtils.AddChild<StoryBoxCtrl>(App.inst.defaultPanel, Templates + "RuleBox", isSetSizeZero: true)!.ShowContent(
            run.Rule, LangDicConsMatch.gameRule.value, OnClickBtnStory, null, LangDicConsMatch.btnStory.value, null,
            () => this.OrNull()?.initShow());

        void OnClickBtnStory() => DialogManager.ShowStoryBox(run.Story, LangDicConsMatch.btnStory.value);
    }

    public void GetAward()
    {
        // While battles can still be played the player must confirm the claim first.
        if (Run?.CurrentStep == Step.InGame)
            AlertManager.Show(LangDicConsMatch.getAwardAndQuitTip.value, OpenConstructionBox, null);
        else
            OpenConstructionBox();
    }

    /// <summary>Takes the run on to a later step. For scripts only.</summary>
    public void UpdateStep(Step step, ZrCallBackVoid? fnished, ZrCallBackVoid? failed) =>
        RpcClient.For(this).Rpc(
            Routes + "on_updateStep", new MessageMap { ["step"] = (int)step }, _ => fnished?.Invoke(), error =>
            {
                Failures.TellAndLog(error);
                failed?.Invoke();
            });

    /// <summary>Opens the match screen for the run's deck.</summary>
    internal static void OpenMatch(string stageBattleId, bool isFromRaceScene)
    {
        var player = Player.ForceGetLocalPlayer();
        MatchScene.CreateMatchScene(new MatchSceneData(stageBattleId, BattleMode.ConstructionOneToOne, player.PlayerID,
            selectedCorpsId: player.SelectedCorpsId, IsFromRaceScene: isFromRaceScene), isCancelReEnter: false);
    }

    /// <summary>The parameter of the choice of people and flag.</summary>
    internal static MessageMap RaceAndFlagParam(bool opensAtFlag)
    {
        var param = new MessageMap { ["mode"] = (int)BattleMode.ConstructionOneToOne, ["stagebattleid"] = StageBattleId };
        if (opensAtFlag)
            param["currentStep"] = "1";
        return param;
    }

    protected override void OnStart() => EnterMainPage();

    private void EnterMainPage()
    {
        // Ends the countdown and any waiting YieldShow of the entry before, which would otherwise
        // run beside the new ones.
        StopTasks();
        // Also marks the deck as closed; without that initShow would return at once and the page
        // would stay empty.
        ForgetCorp();
        AwardInfo.Active = ResultInfo.Active = StartBtn.SceneObject.Active = FlagLight.Active = GetAwardAnyTimeBtn.Active = false;
        RpcClient.For(this).Newest().Rpc(Routes + "on_enterConstructionMatch", null, reply => OnEntered(new(reply)),
            Failures.TellAndLog);
    }

    private void OnEntered(ConstructionRun run)
    {
        Run = run;
        OpenTime.SetText($"{LangDicConsMatch.openTime.value}:{run.Hours ?? LangDicConsMatch.wholeDay.value}");
        CountDown.SceneObject.Active = !run.IsOpen;
        // OnEnabled starts the countdown again after the screen was hidden, so both places must
        // keep the same condition.
        if (CountDown.SceneObject.Active)
            StartTask(TimeCountDown(run.StartTime));
        setStartGameBtnText(run.CurrentStep);
        // Before a flag is chosen there is no picture to load for it or for the people's mast.
        if (run.FlagId != ConstructionRun.NoFlag)
        {
            Flag.Load(DeckPictures.Flag(run.FlagId));
            RaceMast.Load($"OtherTextures/RaceMast_{run.RaceId}.png");
        }
        StartTask(YieldShow(run));
    }

    /// <summary>
    /// Without a run there is no start button, only the two league buttons. The three steps of
    /// choosing share one action, and ContinueBuildCorp tells them apart.
    /// </summary>
    private void setStartGameBtnText(Step step)
    {
        (_clickStartBtnCallBack, string label) = step switch
        {
            Step.None => (null, ""),
            Step.InGame => (StartMatch, LangDicConsMatch.startMatch.value),
            Step.NeedGetAward => (GetAward, LangDicConsMatch.getAward.value),
            _ => ((ZrCallBackVoid?)ContinueBuildCorp, LangDicConsMatch.continueBuildCorp.value),
        };
        StartBtnText.SetText(label);
        StartBtn.SceneObject.Active = step != Step.None;
        ModeBtns.Active = step == Step.None;
    }

    private IEnumerator YieldShow(ConstructionRun run)
    {
        // While the screens change, the top bar is still another's.
        do
            yield return null;
        while (ZrSceneManager.inst.isLoading);

        // Only a guided player with a new run sees the rules first.
        if (IsGuided && run.IsNew)
            OnClickBtnRule();
        else
            initShow();
        LoadEffects();
    }

    /// <summary>
    /// Called after an entry, when the rules close and when the deck closes. It does nothing before
    /// the first answer, or while the deck is shown, whose layout it would overwrite.
    /// </summary>
    private void initShow()
    {
        if (Run is not { } run || _isShowingCorpCard)
            return;
        ShowUI(run.HasBattles, isShowAwardInfo: true, run.HasBattles, run.CurrentStep == Step.NeedGetAward,
            run.CurrentStep == Step.InGame);
        Tickets.SetText(ValueText.Of(run.Tickets));
        WinCount.SetText(ValueText.Of(run.WinCount));
        WinCountMax.SetText($"/{run.WinCountMax}");
        FinalTips.SetText(LangDicConsMatch.finalTips.Format(run.WinCount));
        HeadBannerCtrl.GetInstance()?.ShowTitle((run.MatchModel switch
        {
            ConsMatchModel.General => LangDicConsMatch.tittleGeneral,
            ConsMatchModel.Professional => LangDicConsMatch.tittleProfessional,
            _ => LangDicConsMatch.tittleConsmatch,
        }).value);
        ShowCrystalInfo(run);
        CheckGuide(run);
    }

    private void ShowUI(
        bool isShowFlagLight, bool isShowAwardInfo, bool isShowVictoryInfo, bool isShowResultInfo, bool isShowGetAwardAnyTimeBtn)
    {
        FlagLight.Active = isShowFlagLight;
        FlagDark.Active = !isShowFlagLight;
        AwardInfo.Active = isShowAwardInfo;
        VictoryInfo.Active = isShowVictoryInfo;
        ResultInfo.Active = isShowResultInfo;
        GetAwardAnyTimeBtn.Active = isShowGetAwardAnyTimeBtn;
    }

    private void CheckGuide(ConstructionRun run)
    {
        // Guide step 2 is for a run without a league, 4 for one with no win and no defeat yet, and
        // 5 for the rest. With 0 wins and 1 defeat it is 5.
        int step = run.MatchModel == ConsMatchModel.NoChoose ? 2 : run is { WinCount: 0, ShownFailedCount: 0 } ? 4 : 5;
        if (IsGuided)
            GuideSystem.GetInstance().CheckNeedShowSpecialGuide(UnlockSceneType.MainScene, step, isShowGuide: true, asker: this);
    }

    private IEnumerator TimeCountDown(long startTime)
    {
        while (true)
        {
            // Measured against the server's time at each tick and held at 0 once the start has
            // passed. The loop has no end of its own; it stops with the screen's tasks.
            long left = Math.Max(0, startTime - RpcClient.inst.MainServerTime);
            CountDown.SetText(LangDicConsMatch.countDown.value + ZrUtilTime.ConvertToTime((int)left));
            yield return TaskWaits.Seconds(1);
        }
    }

    private void ContinueBuildCorp()
    {
        // Cards are chosen on the deck screen, which needs the match id. The other steps go to the
        // choice of people and flag, opened at the flag if the people is already settled.
        if (Run!.CurrentStep == Step.ChooseCard)
            Scenes.Open(Scenes.GZCorpManage, Run.MatchId);
        else
            Scenes.Open(Scenes.ChooseRaceFlag, RaceAndFlagParam(opensAtFlag: Run.CurrentStep == Step.Flag));
    }

    private void StartMatch()
    {
        // The button keeps its action during a claim, so the claim must be checked here as well as
        // the opening hours.
        if (!Run!.IsOpen || _isInGetAward)
        {
            AlertManager.ShowMini((Run.IsOpen ? LangDicConsMatch.gettingAward : LangDicConsMatch.construcFieldNotOpen).value);
            return;
        }
        OpenMatch(StageBattleId, isFromRaceScene: false);
    }

    private void OpenConstructionBox()
    {
        // A confirmation may be answered after the screen is gone or a claim has begun.
        if (_isInGetAward || IsDestroyed)
            return;
        _isInGetAward = true;
        HideEffects();
        ResBoxSystem.GetInstance().OpenConstructionBox(Run!.MatchId, () =>
        {
            _isInGetAward = false;
            // Forgets the last battle's result, so the new entry neither puts out a flame nor
            // makes the icons jump.
            sceneData.objParam = null;
            this.OrNull()?.EnterMainPage();
        }, () =>
        {
            _isInGetAward = false;
            AlertManager.ShowMini(LangDicConsMatch.getAwardError.value);
            if (!IsDestroyed)
                Scenes.Open(Scenes.MainScene);
        });
    }
}
