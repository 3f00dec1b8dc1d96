namespace BattleLogic;

/// <summary>A skill in the making: kept while its caster plays the issue action.</summary>
public sealed record CurrentIssueData(SkillInfo skillInfo, NetCasterData casterData, List<ArmyBaseModel> targets);
