/*
 * Shows the current stage with the buttons that fit the player's status, and keeps itself up to
 * date. GetData asks the server, Show fills the page and starts CountDown, and when that runs out
 * the page asks again, with Retry in between until a stage arrives. _data and the two statuses
 * hold the last known state, from which checkPlyerStatus derives the buttons, also after the
 * sign-up dialogs report back. CountDown and Retry share _countdown, so that only one of them
 * waits at a time.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>The tournament's first page: its timetable, the time left in this stage, and what the player can do now.</summary>
public sealed class KnockoutGameIndexCtrl : KnockoutGameBasePageCtrl
{
    private const string Routes = KnockoutGameSceneCtrl.Routes, Effect = "BuildOut/Art/Effect_Q38/ef_ui_bisai";

    /// <summary>The countdown runs this much longer than the stage, so that the server has moved on when it is asked.</summary>
    private const int GraceSeconds = 5;

    private const int RetrySeconds = 10;

    /// <summary>
    /// The stages that have a time label, in the order of PeriodTimeTexts and written as the keys
    /// of stagesTimeDic. The first one's start and the last one's end also give the span of the
    /// whole season.
    /// </summary>
    private static readonly string[] NamedStages = ["0", "2", "4", "6", "8", "10", "11"];

    public Button SignUpBtn = null!, PriceBtn = null!, EditBtn = null!, BattleCheckBtn = null!, BattleDetailBtn = null!;
    public Button ChampionBtn = null!;
    public SceneObject SelfBattleContent = null!, EffectParent = null!;
    public Text RoundNumberText = null!, RoundTimeText = null!, CountDownText = null!;

    /// <summary>For the sign-up, the five rounds and the rest.</summary>
    public Text[] PeriodTimeTexts = [];

    /// <summary>One for each stage.</summary>
    public Image[] PeriodIcons = [];

    private PlyerSignUpStatus _playerSignUpStatus = PlyerSignUpStatus.NoSignUp;
    private PlyerBattleStatus _playerBattleStatus = PlyerBattleStatus.NoSignUpOk;
    /// <summary>
    /// Null until the first usable answer; until then there is no clock to restart and no sign-up.
    /// </summary>
    private KnockoutGameStageData? _data;
    private TaskHandle? _countdown;

    // Between their own digits, Persian and Arabic readers take a point for a decimal one.
    private static string TimeFormat => ZrLanguage.isRightToLeft ? "MM/dd HH:mm" : "MM.dd HH:mm";

    /// <summary>
    /// ShowOnly goes through this list, so a button left out of it would never be shown or hidden.
    /// </summary>
    private Button[] Buttons => [SignUpBtn, PriceBtn, EditBtn, BattleCheckBtn, BattleDetailBtn, ChampionBtn];

    /// <exception cref="FormatException">The record is malformed.</exception>
    public static KnockoutGameStageData InitData(object? rst)
    {
        var stage = RecordReader.Of(rst, "stageData");
        return new(stage.Int("seasonId"), (SeasonStage)stage.Int("stageId"), stage.Int("switch_time"), stage.Int("next_time"),
            stage.Int("expire_time"));
    }

    /// <param name="clickWatchDetail">Opens the page of the bracket.</param>
    public override void GetData(ZrCallBackVoid? clickWatchDetail)
    {
        _callBackVoid = clickWatchDetail;
        // This first request reports an empty answer or an error and is not repeated; only those
        // that follow a countdown are.
        Ask(() => AlertManager.Show(LangDicKnockoutGame.noSeason.value), AlertManager.Show);
    }

    public void OnclickSignUp()
    {
        // Also returns while no data has arrived, since null differs from SignUp.
        if (_data?.SeasonStageID != SeasonStage.SignUp)
            return;
        // The button can outlast the sign-up until the page has loaded the next stage, so the time
        // is checked at the click.
        if (_data.ExpireTime < RpcClient.inst.MainServerTime)
            AlertManager.ShowMini(LangDicKnockoutGame.signupTimeEnd.value);
        else if ((_playerBattleStatus, _playerSignUpStatus) is (PlyerBattleStatus.NoSignUpOk, PlyerSignUpStatus.NoSignUp))
            KGChooseRaceAndFlagCtrl.GetChooseRaceFlagDialog().Show(teamEditFinishCallBack);
        else if ((_playerBattleStatus, _playerSignUpStatus) is (PlyerBattleStatus.NoSignUpOk, PlyerSignUpStatus.CreatingCorps))
            ContinueSignUp();
    }

    public void OnClickPayRankList() => KGPayListCtrl.GetKGPayRankList().ShowPayRankList(isFinishedCorp: false);

    public void OnClickEditCorpsScene() => Scenes.Open(Scenes.KnockoutGameCorpEditScene);

    public void OnClickCheckMyBattleRoomData() =>
        RpcClient.For(this).Once(BattleCheckBtn).Rpc(Routes + "on_selfBattleRooms", null,
        rooms => KGRoomListCtrl.GetKnockoutGamePlayerRooms(SelfBattleContent).Init(rooms), AlertManager.Show);

    public void OnClickWatchDetail() => _callBackVoid?.Invoke();

    public void OnClickWatchChampions() => Scenes.Open(Scenes.KGChampionScene);

    protected override void OnAwake() => ZrResources.Load<Template>(Effect)?.Instantiate(EffectParent.Transform);

    // A card's information screen hides the page for a while, which ends its countdown.
    protected override void OnEnabled()
    {
        // The end is a fixed server time, so the restarted countdown shows the right rest however
        // long the page was hidden.
        if (_data != null)
            RunClock(_data);
    }

    private void Ask(Action onEmpty, ZrCallBackString onError) =>
        RpcClient.For(this).Newest().Rpc(Routes + "on_getIndexData", null, reply =>
        {
            // An empty map, or a reply that is no map at all, counts as no season.
            if (reply is MessageMap { Count: > 0 })
                Show(new RecordReader(reply));
            else
                onEmpty();
        }, onError);

    private void Show(RecordReader reply)
    {
        var (data, times) = (InitData(reply["stageData"]), RecordReader.Of(reply["stagesTimeDic"], "stagesTimeDic"));
        string TimeOf(string stage, string key = "stTime") =>
            ZrUtilTime.LocalTimeMan(RecordReader.Of(times[stage], "stage").Int(key), TimeFormat);

        RoundTimeText.SetText($"{TimeOf(NamedStages[0])} - {TimeOf(NamedStages[^1], "ntTime")}");
        foreach (var (label, stage) in PeriodTimeTexts.Zip(NamedStages))
            label.SetText(TimeOf(stage));
        _data = data;
        _playerBattleStatus = (PlyerBattleStatus)reply.Int("playerStatus");
        // A reply without this field keeps the status known so far.
        _playerSignUpStatus = (PlyerSignUpStatus)reply.Int("signUpStatus", (int)_playerSignUpStatus);
        RoundNumberText.SetText(LangDicKnockoutGame.round.Format(data.SeasonID));
        // An icon's position is its stage's number: in stage 3, icons 0 to 2 are past, 3 is
        // current and the rest are to come.
        foreach (var (stage, icon) in PeriodIcons.Index())
        {
            icon.Sprite = ZrResourcesHelper.LoadSpriteFromContainer("KnockoutGame",
                stage < (int)data.SeasonStageID ? "notnowIcon" : stage == (int)data.SeasonStageID ? "currentIcon" : "comingIcon");
        }

        checkPlyerStatus();
        RunClock(data);
    }

    /// <summary>
    /// With the next stage at 1000, the countdown ends at 1005.
    /// </summary>
    private void RunClock(KnockoutGameStageData data) => Run(CountDown(data.NextTime + GraceSeconds));

    private void Run(IEnumerator task)
    {
        // The old task is stopped in any case, but a hidden page starts no new one. OnEnabled then
        // runs the clock again, and if its end has passed by that time, the page asks the server
        // after a second.
        StopTask(_countdown);
        if (SceneObject.IsActiveInTree)
            _countdown = StartTask(task);
    }

    // It takes a second at least, so that a server which is late is not asked in every frame.
    private IEnumerator CountDown(long end)
    {
        do
        {
            // The end may already have passed when the task starts, and the limit keeps the clock
            // from going below zero.
            CountDownText.SetText(ZrUtilTime.ConvertToTime((int)Math.Max(0, end - RpcClient.inst.MainServerTime)));
            yield return Wait.Seconds(1);
        }
        while (RpcClient.inst.MainServerTime < end);

        CountDownText.SetText(ZrUtilTime.ConvertToTime(0));
        // The buttons belong to the stage that has just ended. They stay hidden until an answer
        // brings the next one.
        ShowOnly([]);
        AskForNextStage(AlertManager.Show);
    }

    /// <param name="tell">Hears of the first failure only.</param>
    private void AskForNextStage(ZrCallBackString? tell) => Ask(() => Run(Retry()), error =>
    {
        tell?.Invoke(error);
        Run(Retry());
    });

    private IEnumerator Retry()
    {
        yield return Wait.Seconds(RetrySeconds);
        AskForNextStage(tell: null);
    }

    /// <summary>
    /// Needs _data, so Show sets it and both statuses before the call.
    /// </summary>
    private void checkPlyerStatus()
    {
        var stage = _data!.SeasonStageID;
        // The order of the cases counts. Sign-up and waiting are settled first, whatever the
        // battle status. In the other stages the status is compared by number, so one below
        // PeriodOne gets only the way to the bracket.
        ShowOnly(stage switch
        {
            SeasonStage.SignUp when _playerSignUpStatus == PlyerSignUpStatus.CreatedCorps => [EditBtn, PriceBtn],
            SeasonStage.SignUp => [SignUpBtn],
            SeasonStage.SeasonWaiting => [ChampionBtn],
            _ when _playerBattleStatus < PlyerBattleStatus.PeriodOne => [BattleDetailBtn],
            _ => [EditBtn, BattleCheckBtn],
        });
        // While decks are being created the label offers to continue, which matches what
        // OnclickSignUp then does.
        SignUpBtn.Label!.SetText(_playerSignUpStatus == PlyerSignUpStatus.NoSignUp
            ? LangDicKnockoutGame.signupText
            : LangDicKnockoutGame.signupDeskContinue);
        BattleCheckBtn.Label!.SetText(stage.IsFight() ? LangDicKnockoutGame.goBattle : LangDicKnockoutGame.myBattleBtnTxt);
    }

    private void ShowOnly(Button[] shown)
    {
        foreach (var button in Buttons)
            button.SceneObject.Active = shown.Contains(button);
    }

    private void ContinueSignUp() =>
        RpcClient.For(this).Once(SignUpBtn).Rpc(Routes + "on_createKnockoutgameCorpsContinue", null,
            reply => KGTeamEditCtrl.OpenForSignUp(reply, teamEditFinishCallBack), AlertManager.ShowMini);

    private void teamEditFinishCallBack(object? status)
    {
        // The dialogs hand back the new status, so the buttons change without another request.
        // Finished decks lead straight on to the pay list.
        _playerSignUpStatus = (PlyerSignUpStatus)RecordReader.ParseInt(status, "signUpStatus");
        checkPlyerStatus();
        if (_playerSignUpStatus == PlyerSignUpStatus.CreatedCorps)
            KGPayListCtrl.GetKGPayRankList().ShowPayRankList(isFinishedCorp: true);
    }
}
