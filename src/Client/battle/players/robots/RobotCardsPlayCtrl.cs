namespace BattleLogic;

/// <summary>
/// Plays a side that no person plays on this client: once a second, at most one card and then the race skill. It plays as a
/// person does, by paying and sending the command, and only on the client that holds the authority.
/// </summary>
public sealed partial class RobotCardsPlayCtrl : BaseCardsPlayCtrl
{
    private const float FirstTurnAfter = 3;

    private BattleSituation? _bs;
    private int _playedCardCount;
    private int _testCardRound;

    public bool PausePlay { get; set; }

    /// <summary>It plays the viewer's own hand, for a test, and so needs no authority.</summary>
    public bool StandsInForViewer { get; set; }

    public override void Init(BattlePlayerCtrl bpCtrl)
    {
        base.Init(bpCtrl);
        RobotHelper.noSolutionCount = 0;
        CallEvery(nameof(AutoPlay), BattlePlayerManager.inst.CurBattleMode == BattleMode.ExhibitionMatch ? 0 : FirstTurnAfter, 1);
    }

    public void Clear() => CancelCalls();

    /// <summary>The card to play now, with its place; null for none.</summary>
    public RobotPlayData? AnalysisBattleSitulation(BattleSituation bs)
    {
        bs.CurMeetCards = RobotHelper.GetMeetCards(_bpCtrl, bs, ignoreCost: false);
        var awaited = RobotHelper.GetAwaitedCard(_bpCtrl, bs);
        if (RobotHelper.LetsEnergyGather(_bpCtrl, bs, awaited))
            return ChooseAndPlace(bs.CurMeetCards.FindAll(card => card.HasNoPlace && card.IsMeetMustPlayConditions));

        if (bs.CurMeetCards.Find(card => card.Model == awaited) is { } payable)
            return ChooseAndPlace([payable]);

        var pools = BattleCardManager.inst;

        // The viewer's stand-in is the same yardstick against every grade, unless the statistics are what is being tested.
        bool isYardstick = StandsInForViewer && !BattleTestOptions.instance.IsAutoTestAI;
        if (pools.battleMode == BattleMode.Stage || !pools.isInitedCardDataForAI || isYardstick)
            return ChooseAndPlace(RobotHelper.GetCardsByRules(bs));

        bs.CurMeetCards = RobotHelper.WithoutWaste(bs);
        if (RobotHelper.GetBestSolutionCard(bs) is not { } favourite)
            return null;
        var best = RobotHelper.GetBestSolutionPos(bs, favourite, _bpCtrl) ?? RobotHelper.GetPlaceInFormation(favourite, _bpCtrl);
        if (best is not { } place)
            return ChooseAndPlace([favourite]);
        favourite.BornPos = place;
        return favourite;

        RobotPlayData? ChooseAndPlace(List<RobotPlayData> candidates)
        {
            var play = RobotHelper.GetDataByBiggestUtilizationOfCost(_bpCtrl, bs, candidates);
            play?.BornPos = RobotHelper.GetBornPosition(bs, play, _bpCtrl);
            return play;
        }
    }

    private void AutoPlay()
    {
        if (!CanOperationCard())
            return;
        if (WhyNotPlay() is { } reason)
        {
            Log.Debug(reason);
            return;
        }

        PlayCards();
        PlayRaceSkill();
    }

    private void PlayCards()
    {
        if (AnalysisBattleSitulation(Measure()) is { } play && play.BornPos != DataDef.IllegalPos)
            DoPlayCard(play);
    }

    private BattleSituation Measure() => _bs = RobotHelper.GetCurBattleSituation(_bpCtrl, _bs);

    /// <summary>Null when the robot may play.</summary>
    private string? WhyNotPlay()
    {
        var (players, model, test) = (BattlePlayerManager.inst, _bpCtrl.Model, BattleTestOptions.instance);
        bool needsMandate = !StandsInForViewer && !test.IsAutoRobot;
        if (needsMandate && !players.IsMainPlayer)
            return "只有主角色能够为机器人出牌";
        if (needsMandate && !model.IsRobot && players.CurBattleMode != BattleMode.ExhibitionMatch)
            return "只有机器人才能用机器人控制器出牌";
        if (!model.IsRobot && model.Pid != players.ViewPlayer)
            return "对手为玩家，不能帮他出牌";
        if (model.IsDisconnectedRealPlayer && !BattleFieldController.inst!.NeedTakeOver)
            return "不需要接管掉线玩家，不出牌";
        if (model.IsRobot && Clock.SceneTime < model.AwaitedUntil)
            return "The player may be back in a moment.";
        if (BattleOptions.instance.ForbidRobotPlayCard)
            return "禁止机器人出牌";
        if (PausePlay)
            return "暂停出牌";
        return test.IsInTestMode && model.Pid != players.MainLocalPlayerId ? "测试模式下只允许己方出牌" : null;
    }

    private void DoPlayCard(RobotPlayData data)
    {
        if (BattleTestOptions.instance.IsInTestMode)
            CountTestedCard();
        if (_bpCtrl.SharesItsCamp && data.Model.Type != CardType.Skill)
            KeepOffAllysFlank(data);
        if (data.Model.Type is CardType.Hero or CardType.Pawn)
            data.BornPos = RobotHelper.OutOfBuildings(data.BornPos);
        _bpCtrl.ProcessHandCardsAfterPlayCard(data.Model, 1);
        BattleNet.RequestPlayCard(_bpCtrl.Pid, data.Model, true, data.BornPos, null, false);
    }

    // A robot chooses places as if the whole camp were its own.
    private void KeepOffAllysFlank(RobotPlayData data)
    {
        var grid = BattleFieldController.inst!.GridManager;
        var cells = grid.GetOpertingGrids(_bpCtrl, data.Skills);
        if (!cells.Contains(grid.PositionToBattleGridCtrl(data.BornPos)!.Id))
            data.BornPos = grid.GetNearestGrid(cells, data.BornPos, isFilterOutOccupied: false)!.Position;
    }

    private void CountTestedCard()
    {
        if (++_playedCardCount > _bpCtrl.HandCards.Count + _bpCtrl.StackCards.Count)
            (_playedCardCount, _testCardRound) = (1, _testCardRound + 1);
        if (_testCardRound < BattleTestOptions.instance.TestRound)
            return;

        PausePlay = true;
        AlertManager.ShowModal("所有卡牌已测试完！请点击“确认”继续测试，或“取消”返回测试模式主界面",
            TestOn, () => BattleFieldUIController.inst?.OnClickReturn(), 1, "继续", "返回");

        void TestOn()
        {
            PausePlay = false;
            _playedCardCount = 0;
            _testCardRound = 0;
        }
    }
}
