namespace BattleLogic;

// A skill's targets: first the candidates, then the filters, then the order and the cap.
public static partial class ArmyHelper
{
    public static List<ArmyBaseModel> GetSkillTargets(
        ArmyBaseModel armyModel, Vector3 selfPosition, SkillBase baseOfSkill, List<ArmyBaseModel>? buffer = null) =>
        GetSkillTargets(
            armyModel, selfPosition, armyModel.Faction, armyModel.KillerData, armyModel.AttackTargets, baseOfSkill, buffer);

    /// <summary>
    /// A new list, or the empty <paramref name="buffer"/> filled. A spell has no <paramref name="armyModel"/>; at
    /// <see cref="DataDef.IllegalPos"/> the range does not count.
    /// </summary>
    public static List<ArmyBaseModel> GetSkillTargets(
        ArmyBaseModel? armyModel, Vector3 selfPosition, CardFaction selfFaction, NetCasterData? killerData,
        List<ArmyBaseModel>? atkTargets, SkillBase baseOfSkill, List<ArmyBaseModel>? buffer = null) =>
        new SkillTargeting(baseOfSkill, armyModel.OrNull(), selfPosition, selfFaction, killerData, atkTargets).Select(
            buffer ?? []);

    /// <summary>Whom a spell could hit anywhere, by side and rank alone.</summary>
    public static List<ArmyBaseModel> GetSkillTargetsForSkillCard(CardFaction selfFaction, SkillBase baseOfSkill) =>
        new SkillTargeting(baseOfSkill, null, DataDef.IllegalPos, selfFaction, null, null).SelectBySide();

    /// <param name="factionNum">0 friends, 1 enemies and neutrals, 2 all players' units, 3 the side of the killer.</param>
    public static int GetSkillTargetFactionMask(
        NetCasterData? killerData, SkillBase baseOfSkill, CardFaction selfFaction, int factionNum)
    {
        switch (factionNum)
        {
            case 0: return GetTeammateFactionMask(selfFaction);
            case 1: return GetOpponentFactionMask(selfFaction, includeNeutral: true);
            case 2: return OwnSide | OtherSide;
            case 3:
                return killerData?.Commander is { } killer ? GetTeammateFactionMask(killer.Faction) : 0;
            default:
                Log.Error("enemies_or_friends 配置错误 技能ID：" + baseOfSkill.ID);
                return 0;
        }
    }
}
