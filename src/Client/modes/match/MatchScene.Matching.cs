/*
 * Sends the request for a match, turns its result into players and cards, and leaves the screen on
 * a failure or a cancellation. HandlerOnMatchSuccuss is the centre: it reads the record, runs
 * CreatePlayers and then LoadCards, starts the preload, and lets JudgeProcessMatched move the
 * screen on. Two fields keep late events in order: _receivedMatchSuccess admits one result per
 * screen, and _finishMactchData, once set, makes a failed request or a cancel reply that arrives
 * afterwards count for nothing.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;
using Arvenhold.Client.Shell;
using BattleLogic;

namespace Arvenhold.Client.Modes;

// The request, its result and its cancellation. The reply only says how long it may take; the result is a push.
public sealed partial class MatchScene
{
    /// <summary>
    /// Shown to the player to tell which step failed: a result that carries an error,
    /// CreatePlayers, or LoadCards.
    /// </summary>
    private const int RefusedCode = 1002, PlayersCode = 1003, CardsCode = 1004;

    /// <summary>
    /// Set by the first result, even a refused one, whereas _finishMactchData is set only by one
    /// without an error message.
    /// </summary>
    private bool _receivedMatchSuccess;

    /// <summary>The result that was taken; none while the search goes on.</summary>
    private FinishMatchData? _finishMactchData;

    /// <summary>
    /// Null until CreatePlayers has run, so the preload and the clips that show faces may only
    /// start after it has succeeded.
    /// </summary>
    private MatchPlayerInfo _localMatchPlayerInfo = null!, _opponentMatchPlayerInfo = null!;

    /// <summary>A result that cannot be read is an error record like the server's own.</summary>
    internal static FinishMatchData Read(object? rst)
    {
        try
        {
            return FinishMatchData.Parse(rst);
        }
        catch (FormatException problem)
        {
            return new FinishMatchData { errmsg = problem.Message };
        }
    }

    public void HandlerOnMatchSuccuss(object? rst)
    {
        if (_receivedMatchSuccess)
        {
            Log.Error("HandlerOnMatchSuccuss： 已经调用过，忽略此次调用！");
            return;
        }

        _receivedMatchSuccess = true;
        var match = Read(rst);
        if (!string.IsNullOrEmpty(match.errmsg))
        {
            ProcessMatchError(match.errmsg, RefusedCode, needInformServer: false);
            return;
        }

        // The pools are one for all battles, so an earlier one that is still on screen has to give them up first.
        BattleFieldController.inst?.OnClearBattle();
        // Set before the steps below, so that a cancel reply arriving from here on no longer
        // closes the screen. It also ends the clock in WaitMatch.
        _finishMactchData = match;
        if (Succeeds(CreatePlayers, PlayersCode) && Succeeds(LoadCards, CardsCode))
        {
            // Needs the races that CreatePlayers has read, and comes before JudgeProcessMatched,
            // which may enter the battle at once and there counts the loads still pending.
            BeginPreload(match);
            JudgeProcessMatched(isFromNetOrAnimEnd: true);

            // A legend has just taken its fee, and the result counts from what is left.
            if (match.battleMode is BattleMode.Stage or BattleMode.FB2V1 && !_matchData.IsUnderWay)
                Player.ForceGetLocalPlayer().UpdatePlayerData();
        }

        // Turns an exception into a closed screen and false. As the caller joins the steps with
        // &&, a failure in CreatePlayers reports 1003 and LoadCards is not tried.
        bool Succeeds(Action<FinishMatchData> step, int code)
        {
            try
            {
                step(match);
                return true;
            }
            catch (Exception problem)
            {
                ProcessMatchError(problem.Message, code, needInformServer: true);
                return false;
            }
        }
    }

    private static string Flag(bool isOn) => isOn ? "1" : "0";

    private void RequestStage() => RpcClient.For(this).Rpc("main.logic_match.on_beginStageMode", new MessageMap
    {
        ["mode"] = (int)_matchData.mode,
        ["corpsid"] = _matchData.selectedCorpsId,
        ["isTestNoRandHandCard"] = Flag(_matchData.mode == BattleMode.ExhibitionMatch || BattleOptions.instance.NoRandHandCard),
        ["stagebattleId"] = _matchData.stageBattleId,
        ["battleEntrance"] = _matchData.battleEntrance,
        ["robberStageBattleId"] = _matchData.robberStageBattleId,
    }, null, error => OnRequestFailed(error, goesHome: true));

    /// <summary>
    /// The reply fills in only the predicted time. Of the errors, one text alone also sends the
    /// player home; after the others ExitMatch decides where the player ends up.
    /// </summary>
    private void RequestMatch() => RpcClient.For(this).Rpc("main.logic_match.on_beginMatch", new MessageMap
    {
        ["mode"] = (int)_matchData.mode,
        ["corpsid"] = _matchData.selectedCorpsId,
        ["isTestRobot"] = Flag(BattleOptions.instance.IsTestRobot),
        ["isTestNoRandHandCard"] = Flag(BattleOptions.instance.NoRandHandCard),
        ["isGuide"] = Flag(GuideSystem.GetInstance().IsInGuideProcess),
        ["stageBattleId"] = _matchData.stageBattleId,
        ["mapId"] = (int)BattleOptions.instance.BattleMapSet,
        ["deviceEvaluate"] = ZrSystemInfo.performanceScore,
    },
    reply => txtPredictTime.SetText(ValueText.Of((reply as MessageMap).TryGetValue<int>("predictTime"))),
    error => OnRequestFailed(error, goesHome: error == "Wrong Construction Step"));

    // The server may have ended the search, or found a match whose news was lost, which the question before a search brings out.
    private void SearchAgain()
    {
        if (_receivedMatchSuccess)
            return;
        var data = _matchData;
        // Must go before the new request: CreateMatchScene opens a screen only if none is open
        // when the answer comes.
        DestroySelf();
        CreateMatchScene(data, isCancelReEnter: false);
    }

    private void OnRequestFailed(string error, bool goesHome)
    {
        if (_finishMactchData != null)
            return;
        AlertManager.ShowMini(error + ":001");
        ExitMatch();
        // ExitMatch may have started a change of scene itself, so home is asked for only while
        // nothing is loading.
        if (goesHome && !ZrSceneManager.inst.isLoading)
            BattleFieldController.ForwardToHomeOf(_matchData.mode);
    }

    private void CreatePlayers(FinishMatchData match)
    {
        var players = BattlePlayerManager.inst;
        BattleCardManager.inst.Init(match.battleMode);
        players.CreatePlayerModels(match.battleMode, _matchData.viewPlayerId, _matchData.isVideo, _matchData.IsLive,
            match.mainPid, match.lstPlayerDatas, match.isMatchedRobot);
        _localMatchPlayerInfo = InfoOf(players.MainLocalPlayerId);
        _opponentMatchPlayerInfo = InfoOf(players.MainOpponentPlayerId);

        // A missing model throws here, inside Succeeds, and so ends as error 1003 instead of a
        // null player in the later clips.
        MatchPlayerInfo InfoOf(string? pid) =>
            MatchPlayerInfo.Of(players.GetModelByPid(pid) ?? throw new FormatException("A side has no player."));
    }

    private static void LoadCards(FinishMatchData match)
    {
        // Checked before any card is loaded, so that a bad scene name ends the match here and not
        // in loadLevelAsync, after the players have been shown.
        if (SceneOf(match) is var scene && !(ZrSceneManager.IsBattleScene(scene) && Scenes.Exists(scene)))
            throw new FormatException($"There is no battle scene \"{scene}\".");

        var cards = BattleCardManager.inst;
        cards.LoadBattleCommonData(match);
        cards.InitBattleCards(match.dicBattleCards);
        cards.isInitedCardDataForAI = false;
        if (match is { isMatchedRobot: true, isLoadPlayCardAI: true })
        {
            Log.Info("使用出牌AI！");
            cards.InitCardDataForAI(match.dicBattleCards);
        }
        cards.InitExtraSkillInfo(match.extraSkills);
        cards.InitArmyData(match.objInitArmyData);
    }

    /// <summary>
    /// Names listed in BattleFields share one base scene; any other name is used as it stands.
    /// LoadCards and loadLevelAsync both ask here, so the scene that is checked is the one that is
    /// opened.
    /// </summary>
    private static string SceneOf(FinishMatchData match)
    {
        string name = match.battleMapConfig.TryGetValue<string>("base_scene");
        return Scenes.BattleFields.Contains(name) ? Scenes.BattleFieldBase : name;
    }

    private void ProcessMatchError(string err, int code, bool needInformServer)
    {
        // The server is told only of failures on this side, in CreatePlayers or LoadCards, and not
        // when the battle is already under way. The log gets the full text, the player just the
        // code.
        if (needInformServer && !_matchData.IsUnderWay)
        {
            RpcClient.inst.RpcWithoutBack(
                "battle.logic_before_battle.on_beginError", new MessageMap { ["pid"] = Player.ForceGetLocalPlayer().PlayerID });
        }
        Log.Error(err);
        AlertManager.ShowMini($"{LangDicMatch.matchFailed.value} (MATCH ERROR CODE:{code})");
        ExitMatch();
    }

    private void OnClickCancel()
    {
        if (_finishMactchData == null)
            CancelMatch();
    }

    // Whatever the server answers, a result that has come meanwhile stands.
    private void CancelMatch()
    {
        // Success and failure both end in Leave, with null standing for success, so the player
        // gets out even when the server refuses the cancellation.
        RpcClient.For(this).Once().Rpc("main.logic_match.on_exitMatch", null, _ => Leave(null), Leave);

        void Leave(string? error)
        {
            if (_finishMactchData != null)
                return;
            ExitMatch();
            if (error == null)
                return;
            Log.Error(error);
            AlertManager.ShowMini(error + ":005");
        }
    }
}
