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
        CallEvery(nameof(AutoPlay), BattlePlayerManager.inst.CurBattleMode == BattleMode.ExhibitionMatch ? 0 : FirstTurnAfter, 1);
    }

    public void Clear() => CancelCalls();

    /// <summary>One turn: a card, and then the race skill.</summary>
    public void AutoPlay()
    {
        if (!CanOperationCard() || !RobotHelper.JudgeIsCanPlayCard(this, _bpCtrl))
            return;
        PlayCards();
        PlayRaceSkill();
    }

    public RobotPlayData? GetACardToPlay()
    {
        _bs = RobotHelper.GetCurBattleSituation(_bpCtrl, _bs);
        return AnalysisBattleSitulation(_bs);
    }

    /// <summary>The card to play now, with its place; null for none.</summary>
    public RobotPlayData? AnalysisBattleSitulation(BattleSituation bs)
    {
        bs.CurMeetCards = RobotHelper.GetMeetCards(_bpCtrl, bs, ignoreCost: false);
        var pools = BattleCardManager.inst;
        List<RobotPlayData>? cards;
        if (pools.battleMode != BattleMode.Stage && pools.isInitedCardDataForAI)
        {
            if (RobotHelper.GetBestSolutionCard(bs) is not { } favourite)
                return null;
            if (RobotHelper.GetBestSolutionPos(bs, favourite, _bpCtrl) is { } place)
            {
                favourite.BornPos = place;
                return favourite;
            }
            cards = [favourite];
        }
        else
        {
            cards = Enum.GetValues<BsCardTypes>().Select(type => RobotHelper.GetMeetCardsByBsType(bs, type))
                .FirstOrDefault(cards => cards.Count > 0);
        }

        var play = RobotHelper.GetDataByBiggestUtilizationOfCost(_bpCtrl, bs, cards ?? []);
        play?.BornPos = RobotHelper.GetBornPosition(bs, play, _bpCtrl);
        return play;
    }

    private void PlayCards()
    {
        if (GetACardToPlay() is { } play && play.BornPos != DataDef.IllegalPos)
            DoPlayCard(play);
    }

    private void DoPlayCard(RobotPlayData data)
    {
        if (BattleTestOptions.instance.IsInTestMode)
            CountTestedCard();
        if (data.Model.Type is CardType.Hero or CardType.Pawn)
            data.BornPos = RobotHelper.OutOfBuildings(data.BornPos);
        _bpCtrl.ProcessHandCardsAfterPlayCard(data.Model, 1);
        BattleNet.RequestPlayCard(_bpCtrl.Pid, data.Model, true, data.BornPos, null, false);
    }

    private void CountTestedCard()
    {
        if (++_playedCardCount > _bpCtrl.HandCards.Count + _bpCtrl.StackCards.Count)
        {
            _playedCardCount = 1;
            _testCardRound++;
        }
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
