namespace BattleLogic;

/// <summary>
/// Brings a new wave of neutral monsters to a lane some time after one of its monsters has died. Every client keeps the
/// times; the authority alone plays the cards. For the others a wave is due until it arrives, since they may have to lead by then.
/// </summary>
public sealed class BattleFieldNeutralHelper
{
    private const int LastCenterWave = 4, TestWave = 5, AreaTestWave = 6;

    /// <summary>The coordinates at which each lane's monsters are born.</summary>
    private static readonly Dictionary<NeutralRoadType, Vector2> Dens = new()
    {
        [NeutralRoadType.Center] = Vector2.Zero, [NeutralRoadType.Left] = new(10, 0), [NeutralRoadType.Right] = new(-10, 0),
    };

    private static readonly (Color Back, Color Text) Red = (Rgb(255, 38, 0), Rgb(251, 218, 218));
    private static readonly (Color Back, Color Text) Blue = (Rgb(23, 120, 255), Rgb(218, 235, 251));

    /// <summary>The second of the battle at which a lane's last monster died; none while no wave is due.</summary>
    private readonly Dictionary<NeutralRoadType, int> _deadTimes = [];

    public int NeutralWaveOrder { get; private set; } = 1;

    /// <summary>Who killed a monster last.</summary>
    public NetCasterData? NeutralKiller { get; private set; }

    public void RefreshNeutral(float timeElapsed, BattleFieldUIController uiCtrl)
    {
        int now = (int)timeElapsed;
        bool leads = BattlePlayerManager.inst.IsMainPlayer;
        if (SecondsSinceDeath(NeutralRoadType.Center, now) is { } since
            && FieldSwitches.Whole("IntervalRefreshNeutral") is { } interval)
        {
            uiCtrl.SetNeutralRefreshTime(Math.Max(interval - since, 0), interval);
            if (leads && since >= interval)
                CreateNeutralHero();
        }
        else
        {
            uiCtrl.SetNeutralRefreshTime(-1, 0);
        }

        foreach (var road in (ReadOnlySpan<NeutralRoadType>)[NeutralRoadType.Left, NeutralRoadType.Right])
        {
            if (leads && SecondsSinceDeath(road, now) >= FieldSwitches.Whole("IntervalRefreshSideNeutral"))
                CreateSideNeutral(road);
        }
    }

    /// <summary>A card of a wave has been played. Whoever leads has counted the wave on asking for it.</summary>
    public void OnWaveArrived(NetNeutralParam wave)
    {
        if (BattlePlayerManager.inst.IsMainPlayer)
            return;
        _deadTimes.Remove(wave.RoadType);
        if (wave.RoadType == NeutralRoadType.Center)
            NeutralWaveOrder = wave.WaveOrder;
    }

    /// <summary>A monster's lane is told by where it was born.</summary>
    public void OnNeutralDead(ArmyBaseModel model, NetCasterData? casterData, float timeElapsed)
    {
        var road = RoadFrom(model.BornPosition);
        if (road != NeutralRoadType.None)
            _deadTimes[road] = (int)timeElapsed;
        NeutralKiller = casterData;
        if (road != NeutralRoadType.Center)
            return;

        bool isOurs = casterData?.Commander?.Team == BattlePlayerManager.inst.SelfTeam;
        var (tip, colors) = isOurs
            ? (LangDicBattlefield.neutralKilledByBlue, Blue) : (LangDicBattlefield.neutralKilledByRed, Red);
        AlertManager.ShowBattleTip(tip.value, colors.Back, colors.Text);
    }

    internal void Note(FieldNote note, float timeElapsed)
    {
        note.emptyDens = _deadTimes.ToDictionary(road => (int)road.Key, road => (int)timeElapsed - road.Value);
        note.neutralWave = NeutralWaveOrder;
        note.neutralKiller = NeutralKiller;
    }

    /// <summary>Follows the lanes from here on, in a battle that this client joins late.</summary>
    internal void Restore(FieldNote note, float timeElapsed)
    {
        foreach (var (road, seconds) in note.emptyDens ?? [])
            _deadTimes[(NeutralRoadType)road] = (int)timeElapsed - seconds;
        NeutralWaveOrder = note.neutralWave;
        NeutralKiller = note.neutralKiller;
    }

    private static NeutralRoadType RoadFrom(Vector3 bornPosition)
    {
        var home = BattleFieldModel.PostionToCoordinary(bornPosition, CardFaction.End);
        return Dens.FirstOrDefault(den => den.Value == home).Key;
    }

    private int? SecondsSinceDeath(NeutralRoadType road, int now) =>
        _deadTimes.TryGetValue(road, out int died) && now >= died ? now - died : null;

    private void CreateNeutralHero()
    {
        _deadTimes.Remove(NeutralRoadType.Center);
        NeutralWaveOrder = BattleTestOptions.instance switch
        {
            { IsInTestMode: false } => Math.Min(NeutralWaveOrder + 1, LastCenterWave),
            { IsAOETest: true } => AreaTestWave,
            _ => TestWave,
        };
        CreateNeutrals(NeutralWaveOrder, NeutralRoadType.Center, null);
    }

    private void CreateSideNeutral(NeutralRoadType road)
    {
        _deadTimes.Remove(road);
        if (BattleTestOptions.instance.IsInTestMode)
            return;

        int lowest = FieldSwitches.Whole("SideNeutralMinWaveOrder") ?? 1;
        int highest = FieldSwitches.Whole("SideNeutralMaxWaveOrder") ?? lowest;
        CreateNeutrals(
            Chance.Range(lowest, highest + 1), road, BattleFieldModel.CoordinaryToPosition(Dens[road], CardFaction.End));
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
