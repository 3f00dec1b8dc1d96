/*
 * Loads the ranked screen and starts ranked matches. OnSceneForwarded stores the battle's id and
 * calls InitShow, which sends separate requests for the season's record, two award boxes and the
 * chests. InitItemData turns the record into _overview; until it comes, ShowStanding and the rank
 * list button do nothing. The player's own data changes apart from the record, and its event
 * redraws the standing. The start button claims an ended season's chest, or else fetches the deck,
 * checks it and opens the match.
 */
using Arvenhold.Client.Corps;
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;
using Arvenhold.Client.Shop;
using BattleLogic;

namespace Arvenhold.Client.Modes;

/// <summary>
/// The ranked screen: the season, the player's standing and deck, the chests, and the way into a ranked battle.
/// </summary>
public sealed partial class PVPScene : ZrBaseScene
{
    public const string AwardRoutes = "main.logic_pvpmain_award.";

    private const int ChallengerCount = 10;

    private static PVPScene? _instance;

    public PVPRankInfoCtrl RankInfo = null!;
    public PVPPlacementInfoCtrl PlacementInfo = null!;
    public AchieveAwardBoxCtrl SteakWinBoxCtrl = null!, RankBoxCtrl = null!;
    public SceneObject CorpInfoParent = null!;
    public Text SeasonBox = null!, StartBtnText = null!, GoRankBtnTxt = null!;
    public VerticalBtnCtrl RuleBtn = null!;

    /// <summary>
    /// A key of DicStageBattleInfo, set in OnSceneForwarded; Stage must not be read before.
    /// </summary>
    private string stageBattleId = "";

    /// <summary>Null until the server has answered.</summary>
    private RankedOverview? _overview;

    /// <summary>
    /// Kept from an earlier record when a new one brings no rule.
    /// </summary>
    private string _rule = "";
    /// <summary>
    /// True from the request for the deck to its answer or refusal, so that a second click
    /// meanwhile does not ask again.
    /// </summary>
    private bool _isAskingForDeck;

    private static Player Me => Player.LocalPlayer;

    /// <summary>
    /// Read from the player's live data, while _overview.State stays as the last record gave it.
    /// </summary>
    private static bool HasSeasonEnded => Me.PlayerRankState == PlayerBattleZoneState.NeedGetAward;

    private StageBattleData Stage => StageBattleSystem.GetInstance().DicStageBattleInfo[stageBattleId];

    public static PVPScene? GetInstance() => _instance.OrNull();

    public override void OnSceneForwarded()
    {
        stageBattleId =
            (sceneData.objParam as IReadOnlyDictionary<string, object?>).TryGetValue<string>("stagebattleid");
        InitShow();
    }

    /// <summary>Loads everything, and may be called again.</summary>
    public void InitShow()
    {
        ShowSeasonPictures(Clock.Now);
        RpcClient.For(this).Newest().Rpc("main.logic_rank_list.on_getRankListData", null, InitItemData, OfferNewTry);
        showStaticLabelText();
        LoadSteakWinBox();
        LoadRankLevelBox();
        LoadPvpBattleBox();
    }

    public void LoadSteakWinBox() => LoadAwardBox("on_getSteakWinAward", SteakWinBoxCtrl);

    public void LoadRankLevelBox() => LoadAwardBox("on_getRankLevelAward", RankBoxCtrl);

    public void OnBtnBeginMatchClick()
    {
        if (_isAskingForDeck || AlertManager.IsWaiting || MatchScene.inst != null)
            return;
        if (HasSeasonEnded)
        {
            GetSeasonBox();
            return;
        }

        string deckType = Stage.CorpRule!.Id;
        _isAskingForDeck = true;
        CorpsSystem.GetInstance().GetSelectedCorpsByCorpType(deckType, deck =>
        {
            _isAskingForDeck = false;
            // The answer may come after the player has left; a match must not open over another
            // scene.
            if (!IsDestroyed && ZrSceneManager.inst.CurSceneData == sceneData)
                BeginWith(deck as CorpsModel);
        }, _ => _isAskingForDeck = false);
    }

    /// <summary>Claims the season's chest when it is due, and otherwise shows what each rank would get.</summary>
    public void GetSeasonBox()
    {
        // Reloads after the claim, if the screen still exists, to show the new state and button
        // text.
        if (HasSeasonEnded)
            ResBoxSystem.GetInstance().GetSeasonBox(() => this.OrNull()?.InitShow());
        else if (_overview != null)
            DialogManager.ShowPVPAwardBox(_overview.AwardInfo, LangDicPvpScene.pvpSeasonAward.value, _overview.BoxDetail);
    }

    public void OnOpenRuleBtnClick()
    {
        if (_overview is { State: PlayerBattleZoneState.NeedGetAward })
            PVPRuleCtrl.GetPVPRuleDialog(LangDicPvpScene.pvpEndRuleTitle, _overview.AwardInfo.Split('#')[0]);
        else if (_overview != null)
            PVPRuleCtrl.GetPVPRuleDialog(LangDicPvpScene.pvpRunningRuleTitle, _rule);
    }

    public void OnOpenRankListBtnClick()
    {
        if (_overview is not { } season)
            return;
        // While the placement battles run, a text stands in for the trophies.
        string trophies = season.IsPlacing ? LangDicPvpScene.pvpNoRanklevel.value : ValueText.Of(Me.UserTrophy);
        PVPRankingListCtrl.GetRankList().ShowRankList(
            season.MasterLevel, ChallengerCount, season.ChallengerUpdateTime, season.LeagueName,
            Me.RankLevelName ?? "", trophies, season.IsLastDay, season.YearMonth);
    }

    protected override void OnAwake() => _instance = this;

    protected override void OnDestroyed()
    {
        // A newer screen may have taken the field before this one is destroyed, and must not lose
        // it.
        if (ReferenceEquals(_instance, this))
            _instance = null;
    }

    protected override void OnEnabled()
    {
        // Paired with OnDisabled, so the handler is held once, and not while the screen is hidden.
        Player.UpdatePlayDataEvent += ShowStanding;

        // A card's information screen hides this one for a while, which ends its tasks.
        if (_overview != null)
        {
            // The new handles replace the ended ones, so that a later StopTask reaches the running
            // task.
            _seasonCountDown = StartTask(ShowSeasonUpdateCountDown(_overview.SeasonUpdateTime));
            _speedCountDown = StartTask(SpeedCountDown());
        }
    }

    protected override void OnDisabled() => Player.UpdatePlayDataEvent -= ShowStanding;

    /// <summary>
    /// Wraps a refusal handler so that the error is logged before the caller's own handling.
    /// </summary>
    private static ZrCallBackString Logged(ZrCallBackString onRefused) => error =>
    {
        Log.Error(error);
        onRefused(error);
    };

    /// <summary>Without the season's record the screen has nothing to show, and its buttons nothing to open.</summary>
    private void OfferNewTry(string error)
    {
        Log.Error(error);
        AlertManager.ShowModal(
            error, InitShow, () => ZrSceneManager.inst.ReturnScene(), btnOkLabel: ZrLanguageBuiltin.tryAgainBtn.value);
    }

    private void showStaticLabelText()
    {
        GoRankBtnTxt.SetText(LangDicPvpScene.pvpRank);
        SeasonBox.SetText(LangDicPvpScene.pvpSeasonAward);
        RuleBtn.Show(LangDicPvpScene.pvpRuleBtn.value);
    }

    private void InitItemData(object? rst)
    {
        // The record is parsed and the deck shown before _overview is set, so a record that fails
        // to parse leaves the old one in use.
        var season = RankedOverview.Read(new RecordReader(rst));
        GetCorpsInfo(new RecordReader(rst)["corpsSimple"]);
        _overview = season;
        _rule = season.Rule ?? _rule;
        ShowStanding();
        StartBtnText.SetText(
            season.State == PlayerBattleZoneState.NeedGetAward ? LangDicPvpScene.pvpGetAward : LangDicPvpScene.pvpToChallenge);
        // A reload comes through here again, and the former countdown must not write beside the
        // new one.
        StopTask(_seasonCountDown);
        _seasonCountDown = StartTask(ShowSeasonUpdateCountDown(season.SeasonUpdateTime));
        // BattleCount is text. The rule opens by itself for a player in placement without a
        // battle; OnOpenRuleBtnClick needs _overview and _rule, set above.
        if (season is { IsPlacing: true, BattleCount: "0" })
            OnOpenRuleBtnClick();

        // A night may have passed since the record came, and with it a throne or the season.
        Me.UpdatePlayerData();
    }

    private void ShowStanding()
    {
        // UpdatePlayDataEvent can call this before the record has come.
        if (_overview is not { } season)
            return;
        PlacementInfo.SceneObject.Active = season.IsPlacing;
        RankInfo.SceneObject.Active = !season.IsPlacing;
        if (season.IsPlacing)
        {
            string progress =
                LangDicPvpScene.pvpBattleInplacementCountLabel.Format(season.PlacementBattles, Me.PlacementNeedCount);
            PlacementInfo.ShowPlacementInfo(progress, season.WinCount, season.BattleCount);
        }
        else
        {
            RankInfo.ShowRankInfo(season.LeagueName, season.WinCount, season.BattleCount);
        }
    }

    private void GetCorpsInfo(object? data)
    {
        var decks = new DeckChoices(data);
        // A reload would otherwise add a second deck panel.
        LogicUtils.ClearAllOldContents(CorpInfoParent.Transform);
        LegendHall2V1RoomPlayerCorpCtrl.GetLegendHall2V1RoomPlayerCorp(CorpInfoParent).Init(
            PlayerSimpleData.Of(Me.model), stageBattleId,
            decks.SelectedBy(Me.PlayerID), decks.IdsOf(Me.PlayerID), decks.ById, UpdateCorp, UpdateSkill);
    }

    /// <summary>
    /// Saves the chosen deck under the stage's corps type. Nothing follows on success; a refusal
    /// goes to the log and then to the caller.
    /// </summary>
    private void UpdateCorp(string corpId, ZrCallBackString onRefused) => RpcClient.For(this).RpcWait(
        CorpsSystem.Routes + "on_saveSelectedCorps",
        new MessageMap { ["corpsType"] = Stage.CorpRule!.Id, ["corpsId"] = corpId }, null, Logged(onRefused));

    private void UpdateSkill(MessageMap choice, ZrCallBackString onRefused) => RpcClient.For(this).Rpc(
        CorpsSystem.Routes + "on_UpdateCorpRaceSkill",
        new MessageMap { ["skillIdLv"] = choice["skillIdLv"], ["corpsId"] = choice["corpsId"] }, null, Logged(onRefused));

    /// <summary>
    /// The deck is null when none came or the answer was no CorpsModel. One with fewer cards than
    /// Stage.NeedCardCount is turned down, exactly that many passes, and ignoreCheckTeamFinish
    /// skips the test. The match scene is made when CheckIsOpen calls back.
    /// </summary>
    private void BeginWith(CorpsModel? deck)
    {
        if (deck == null)
        {
            AlertManager.ShowMini(LangDicPvpScene.pvpBattleNoCorpsTip.value);
        }
        else if (deck.CardCount < Stage.NeedCardCount && !BattleOptions.instance.ignoreCheckTeamFinish)
        {
            AlertManager.ShowMini(LangDicPvpScene.pvpBattleCorpsCardCountTip.Format(Stage.NeedCardCount));
        }
        else
        {
            BattleModeOpenManager.GetInstance().CheckIsOpen(BattleMode.OneVsOne, () =>
            {
                Log.Info("开始匹配！");
                MatchScene.CreateMatchScene(
                    new MatchSceneData(stageBattleId, BattleMode.OneVsOne, Me.PlayerID, selectedCorpsId: deck.CorpsId), false);
            });
        }
    }

    /// <summary>
    /// An answer that is empty or not a map hides the box; a refusal leaves it as it was and shows
    /// the error.
    /// </summary>
    private void LoadAwardBox(string route, AchieveAwardBoxCtrl box) =>
        RpcClient.For(this).Newest().RpcWait(AwardRoutes + route, null, reply =>
        {
            if (reply is MessageMap { Count: > 0 })
                box.ShowBox(AchieveAwardBoxCtrl.GetRankAchieveAwardData(reply));
            else
                box.SceneObject.Active = false;
        }, AlertManager.ShowMini);
}
