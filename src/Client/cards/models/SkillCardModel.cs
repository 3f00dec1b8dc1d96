using BattleLogic;

namespace Arvenhold.Client.Cards;

/// <summary>A spell.</summary>
public sealed class SkillCardModel : CardBaseModel
{
    /// <summary>The last of its skills, from the battle's pool.</summary>
    public SkillInfo? Skill => LogicUtils.GetSkills(this, needClone: false).LastOrDefault();
}
