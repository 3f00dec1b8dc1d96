using Arvenhold.Client.Cards;
using BattleLogic;

namespace Arvenhold.Client.Core;

public static partial class LogicUtils
{
    public static CardBaseModel? CreateEmptyCardByType(CardType type) => type switch
    {
        CardType.Hero => new HeroCardModel(),
        CardType.Pawn => new PawnCardModel(),
        CardType.Prop => new PropCardModel(),
        CardType.Skill => new SkillCardModel(),
        CardType.Command => new CommandCardModel(),
        CardType.Crystal => new CrystalCardModel(),
        CardType.Tower => new TowerCardModel(),
        _ => null,
    };

    /// <summary>The card's skills in their order, from the battle's pool. One that the pool lacks is a null entry.</summary>
    public static List<SkillInfo?> GetSkills(CardBaseModel info, bool needClone) =>
    [
        .. (info.Skills ?? [])
            .Select(skill => BattleCardManager.inst.GetSkillInfo(skill.Key, skill.Value))
            .Select(skill => needClone ? skill?.Clone() : skill),
    ];
}
