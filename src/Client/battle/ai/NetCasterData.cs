namespace BattleLogic;

/// <summary>The extra values of a caster record. The numbers travel.</summary>
public enum CasterExtParamType
{
    None, ForRuleSkill, ForNoFirstCycle, ForCasterPosition, ForSummonPos, ForTriggeredDeadOtherArmy, ForSenderTeam,
    ForAffectEventTypeDamageAndGetCardIfKill, ThrowInTheTowel, IgnoreStatics, Custom, ForLeap,
    ForSecondsAgo,
}

/// <summary>Who caused a skill, status, damage or death, with the details that every client needs to repeat it.</summary>
public sealed class NetCasterData : ZrStringBasedSerialize
{
    public string pid = "";

    /// <summary>The card instance; empty when a player acts without a card.</summary>
    public string prid = "";

    /// <summary>The unit; 0 when the caster is a player.</summary>
    public int bid;

    private Dictionary<int, string>? _customData;

    /// <summary>
    /// Whom the caster serves now. A unit may have changed sides since it was played; a spell serves whoever has cast it.
    /// </summary>
    public BattlePlayerCtrl? Commander => ArmyManager.inst.SideOf(bid) is { } side
        ? BattlePlayerManager.inst.CommanderOf(pid, side)
        : BattlePlayerManager.inst.GetAllBattlePlayerCtrls().GetValueOrDefault(pid);

    /// <summary>The same by id. Whoever has no player in the battle, such as a monster, serves himself.</summary>
    public string CommanderPid => Commander?.Pid ?? pid;

    /// <summary>
    /// Whether what befell the unit is to the caster's credit. What a side does to itself is not: a building that crumbles with
    /// age, say, is its own caster.
    /// </summary>
    public bool IsFoeOf(ArmyBaseModel victim) =>
        Commander is not { } caster || !ArmyHelper.AreAllies(caster.Faction, victim.Faction);

    public NetCasterData() { }

    public NetCasterData(string pid, string prid, int bid)
    {
        this.pid = pid;
        this.prid = prid;
        this.bid = bid;
    }

    /// <summary>The same caster without the extra values.</summary>
    public NetCasterData Copy() => new(pid, prid, bid);

    public void SetCustomData(CasterExtParamType key, string value) => (_customData ??= [])[(int)key] = value;

    public string? GetCustomData(CasterExtParamType key) => _customData?.GetValueOrDefault((int)key);

    protected override void OnStreaming()
    {
        StreamText(ref pid);
        StreamText(ref prid);
        Stream(ref bid);
        Stream(ref _customData);
    }
}
