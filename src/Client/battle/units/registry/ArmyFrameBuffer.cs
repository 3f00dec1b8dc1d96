namespace BattleLogic;

/// <summary>
/// Flat lists of the register's units, rebuilt at the first read after a change. They are refilled in place, even under
/// whoever walks them: never edit one, walk it by index, and copy it before changing the register.
/// </summary>
public static class ArmyFrameBuffer
{
    private static readonly List<ArmyBaseModel> _allAliveArmies = [];
    private static readonly List<ArmyBaseModel> _allDeadArmies = [];
    private static readonly List<ArmyBaseModel> _allArmies = [];
    private static readonly List<ArmyBaseModel> _allBoss = [];
    private static readonly List<ArmyBaseModel> _damageWatchers = [];
    private static readonly List<ArmyBaseModel> _empty = [];
    private static readonly List<ArmyBaseModel>[] _factionAliveArmies = [[], [], [], [], []];
    private static bool _bufferDirty = true;

    static ArmyFrameBuffer() => World.Ended += ClearBuffers;

    /// <summary>Counts the changes of the register.</summary>
    public static int Version { get; private set; }

    public static void MarkDirty()
    {
        _bufferDirty = true;
        Version++;
    }

    public static void ClearBuffers()
    {
        _bufferDirty = true;
        _allAliveArmies.Clear();
        _allDeadArmies.Clear();
        _allArmies.Clear();
        _allBoss.Clear();
        _damageWatchers.Clear();
        foreach (var list in _factionAliveArmies)
            list.Clear();
    }

    public static List<ArmyBaseModel> GetAllAliveArmies() => Fresh(_allAliveArmies);

    public static List<ArmyBaseModel> GetAllAliveArmies(CardFaction faction) => Fresh(ListOf(faction) ?? _empty);

    public static List<ArmyBaseModel> GetAllDeadArmies() => Fresh(_allDeadArmies);

    /// <summary>The living, then the dead.</summary>
    public static List<ArmyBaseModel> GetAllArmies() => Fresh(_allArmies);

    /// <summary>The living, then the dead.</summary>
    public static List<ArmyBaseModel> GetAllBoss() => Fresh(_allBoss);

    /// <summary>Those with a skill that answers the wounds of others; nobody else is told of every blow.</summary>
    public static List<ArmyBaseModel> GetDamageWatchers() => Fresh(_damageWatchers);

    private static List<ArmyBaseModel>? ListOf(CardFaction faction) =>
        faction is > CardFaction.Undefined and < CardFaction.End ? _factionAliveArmies[(int)faction] : null;

    private static List<ArmyBaseModel> Fresh(List<ArmyBaseModel> list)
    {
        if (_bufferDirty)
            UpdateBuffer();
        return list;
    }

    private static void UpdateBuffer()
    {
        ClearBuffers();
        ArmyManager.inst._dicAllAliveArmies.CopyTo(_allAliveArmies);
        ArmyManager.inst._dicAllDeadArmies.CopyTo(_allDeadArmies);
        _allArmies.AddRange(_allAliveArmies);
        _allArmies.AddRange(_allDeadArmies);
        foreach (var army in _allAliveArmies)
            ListOf(army.Faction)?.Add(army);
        foreach (var army in _allArmies)
        {
            if (army.SignType == ArmySignType.Boss)
                _allBoss.Add(army);
            if (army.skillHandler is { WatchesDamage: true })
                _damageWatchers.Add(army);
        }

        _bufferDirty = false;
    }
}
