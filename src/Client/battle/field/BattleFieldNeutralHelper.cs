namespace BattleLogic;

/// <summary>
/// Brings a new wave of neutral monsters to a lane some time after one of its monsters has died. Every client keeps the
/// times; the authority alone plays the cards.
/// </summary>
public sealed class BattleFieldNeutralHelper
{
    private const int LastCenterWave = 4, TestWave = 5, AreaTestWave = 6;

    private static readonly Vector2 LeftBornCoor = new(10, 0), RightBornCoor = new(-10, 0);
    private static readonly (Color Back, Color Text) Red = (Rgb(255, 38, 0), Rgb(251, 218, 218));
    private static readonly (Color Back, Color Text) Blue = (Rgb(23, 120, 255), Rgb(218, 235, 251));

    // The second of the battle at which a lane's last monster died; none while no wave is due.
    private int? _centerDeadTime, _leftDeadTime, _rightDeadTime;

    public int NeutralWaveOrder { get; private set; } = 1;

    /// <summary>Who killed a centre monster last.</summary>
    public NetCasterData? NeutralKiller { get; private set; }

    public void RefreshNeutral(float timeElapsed, BattleFieldUIController uiCtrl)
    {
        int now = (int)timeElapsed;
        if (now - _centerDeadTime is >= 0 and int since && FieldSwitches.Whole("IntervalRefreshNeutral") is { } interval)
        {
            uiCtrl.SetNeutralRefreshTime(interval - since, interval);
            if (since >= interval)
                CreateNeutralHero();
        }
        else
        {
            uiCtrl.SetNeutralRefreshTime(-1, 0);
        }

        RefreshSide(ref _leftDeadTime, now, NeutralRoadType.Left, LeftBornCoor);
        RefreshSide(ref _rightDeadTime, now, NeutralRoadType.Right, RightBornCoor);
    }

    /// <summary>A monster's lane is told by where it was born.</summary>
    public void OnNeutralDead(ArmyBaseModel model, NetCasterData? casterData, float timeElapsed)
    {
        var home = BattleFieldModel.PostionToCoordinary(model.BornPosition, CardFaction.End);
        if (home == LeftBornCoor)
            _leftDeadTime = (int)timeElapsed;
        if (home == RightBornCoor)
            _rightDeadTime = (int)timeElapsed;
        if (home != Vector2.Zero)
            return;

        (_centerDeadTime, NeutralKiller) = ((int)timeElapsed, casterData);
        var players = BattlePlayerManager.inst;
        var (tip, colors) = casterData != null && players.GetModelByPid(casterData.pid)?.Team == players.SelfTeam
            ? (LangDicBattlefield.neutralKilledByBlue, Blue)
            : (LangDicBattlefield.neutralKilledByRed, Red);
        AlertManager.ShowBattleTip(tip.value, colors.Back, colors.Text);
    }

    private void CreateNeutralHero()
    {
        _centerDeadTime = null;
        NeutralWaveOrder = BattleTestOptions.instance switch
        {
            { IsInTestMode: false } => Math.Min(NeutralWaveOrder + 1, LastCenterWave),
            { IsAOETest: true } => AreaTestWave,
            _ => TestWave,
        };
        CreateNeutrals(NeutralWaveOrder, NeutralRoadType.Center, null);
    }

    private static void RefreshSide(ref int? deadTime, int now, NeutralRoadType road, Vector2 bornCoor)
    {
        if (deadTime == null || !(now - deadTime >= FieldSwitches.Whole("IntervalRefreshSideNeutral")))
            return;
        deadTime = null;
        if (BattleTestOptions.instance.IsInTestMode)
            return;

        int lowest = FieldSwitches.Whole("SideNeutralMinWaveOrder") ?? 1;
        int highest = FieldSwitches.Whole("SideNeutralMaxWaveOrder") ?? lowest;
        CreateNeutrals(Chance.Range(lowest, highest + 1), road, BattleFieldModel.CoordinaryToPosition(bornCoor, CardFaction.End));
    }

    /// <summary>Without a position, the whole wave is born where its first monster belongs.</summary>
    private static void CreateNeutrals(int waveOrder, NeutralRoadType road, Vector3? bornPos)
    {
        var players = BattlePlayerManager.inst;
        if (!players.IsMainPlayer || players.GetMainPlayerByTeam(BattleTeam.Neutral) is not { } owner)
            return;

        string place = new NetNeutralParam(waveOrder, road, false).Serialize();
        foreach (var monster in players.GetNeutralCardByWaveOrder(waveOrder) ?? [])
        {
            bornPos ??= monster.BornPosition;
            if (BattleCardManager.inst.GetModelByPrId(monster.Prid) is { } card)
                BattleNet.RequestPlayCard(owner.Pid, card, false, bornPos.Value,
                    new() { [SyncPlayExtParamType.ForNeutral] = place }, false);
        }
    }

    private static Color Rgb(int red, int green, int blue) => new(red / 255f, green / 255f, blue / 255f, 1);
}
