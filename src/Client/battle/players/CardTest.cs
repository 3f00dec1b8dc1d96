using Arvenhold.Client.Cards;

namespace BattleLogic;

/// <summary>
/// What the card test changes in a battle, to compare one card with the next: units come without some of what they have, and
/// always on the same place. Outside the test it changes nothing.
/// </summary>
public static class CardTest
{
    private static BattleTestOptions Test => BattleTestOptions.instance;

    public static void StripHero(CardBaseModel hero)
    {
        StripTroop(hero);
        if (Test.IsInTestMode && hero.Faction != CardFaction.Neutral)
            hero.TypeOfAI = AiType.BaseAI;
    }

    public static void StripTroop(CardBaseModel troop)
    {
        if (!Test.IsInTestMode)
            return;
        var card = (ArmyCardModel)troop;
        if (Test.IsSkipSkill)
            card.Skills = [];
        if (!Test.IsAOETest)
        {
            card.ModeOfAttack = AttackMode.Single;
            card.Ballistic = AttackBallistic.Trace;
            card.BallisticParameter = "50;30";
        }
        BattleFieldUIController.inst.OrNull()?.ResetTestData(card);
    }

    public static void StripBuilding(CardBaseModel building)
    {
        if (!Test.IsInTestMode)
            return;
        var card = (ArmyCardModel)building;
        if (Test.IsSkipAttack)
            card.Attack = 0;
        if (!Test.IsAOETest)
            card.ModeOfAttack = AttackMode.Single;
        BattleFieldUIController.inst.OrNull()?.ResetTestData(card);
    }

    /// <summary>Where a robot puts a card in the test; null for wherever it likes.</summary>
    public static Vector3? PlaceFor(CardType card, BattlePlayerCtrl robot) => !Test.IsInTestMode ? null : card switch
    {
        CardType.Hero or CardType.Pawn => RobotHelper.PlaceOf(robot, 0, 15),
        CardType.Prop => new Vector3(0, 0, 50),
        CardType.Skill => Vector3.Zero,
        _ => null,
    };
}
