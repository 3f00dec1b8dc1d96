namespace BattleLogic;

// The other half: what the leading client notes of the battle.
internal sealed partial class RunningBattle
{
    public static FieldNote NoteField() => new()
    {
        lastPlay = BattleNet.inst.LastPlay, lastStatusId = ArmyStatusManager.LastGlobalId,
        madeCards = BattleCardManager.inst.MadeCards,
        units = [.. ArmyFrameBuffer.GetAllAliveArmies().FindAll(unit => !unit.IsDead).Select(NoteOf)],
        casts = [.. SummonSkillController.Running.Select(skill => skill.Note()).OfType<CastNote>()
            .DistinctBy(cast => (cast.caster, cast.skill))], // One cast may have made several effects.
    };

    /// <summary>By pid, what the server needs to know of a player, and what only clients read.</summary>
    public static string WritePlayers()
    {
        var players = Players.GetAllBattlePlayerCtrls().Values.Where(player => player.Team != BattleTeam.Neutral).ToList();
        players.ForEach(player => player.AddOverdueCost());
        return MessageJson.Write(new MessageMap(players.Select(player => KeyValuePair.Create(
            player.Pid, (object?)new MessageMap(player.Means()) { ["note"] = player.Note().Serialize() }))));
    }

    public static string WriteUnits(FieldNote field) => MessageJson.Write(new MessageMap
    {
        ["status"] = ByOwner(unit => !unit.IsDead), ["rising"] = ByOwner(unit => unit.IsDead && unit.ctrl.IsReviving),
        ["field"] = field.Serialize(),
    });

    private static MessageMap ByOwner(Predicate<ArmyBaseModel> isMeant) => new(
        ArmyFrameBuffer.GetAllAliveArmies().FindAll(isMeant).GroupBy(unit => unit.Pid, ReEnterArmieStatu.Write)
            .Select(army => KeyValuePair.Create(army.Key, (object?)army.ToList())));

    private static UnitNote NoteOf(ArmyBaseModel unit) => new()
    {
        bid = unit.Bid, commander = unit.CommanderPid, statuses = unit.StatusManager.Note(),
        cooldowns = unit.skillHandler.Cooldowns(), spentSkills = unit.skillHandler.IssuedSkills, past = unit.Past,
        hits = unit.BearsGrudges ? BattleStatistics.inst.HitsOn(unit) : null, secondsToLive = unit.ctrl.SecondsLeft,
    };
}
