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

    /// <summary>Whether the card may be played now and the player can pay for it. Bans are asked of the player.</summary>
    public static bool IsCardMeetConditions(BattlePlayerCtrl player, CardBaseModel cm, float costRatio, bool ignoreCost)
    {
        if (cm.IsLimitUsed || BattleFieldController.inst is not { IsFighting: true })
            return false;
        if (BattleTestOptions.instance.IsInTestMode)
            return BattleFieldUIController.inst?.IsFinishTest != false;

        bool isFree = ignoreCost
            || (BattleOptions.instance.unlimitCostLocal && player.Faction == CardFaction.Local)
            || (BattleOptions.instance.unlimitCostOpponent && player.Faction == CardFaction.Opponent);
        return isFree || player.CurrentCostNum >= player.GetCardRealCost(cm, costRatio);
    }
}
