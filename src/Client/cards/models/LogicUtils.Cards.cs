/*
 * Picks the model class by card type; the new model holds only defaults until InitWithData fills
 * it.
 */
using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Core;

public static partial class LogicUtils
{
    /// <summary>
    /// Null for a type not listed, so check before filling.
    /// </summary>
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
}
