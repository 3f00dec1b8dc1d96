/*
 * Plays cards for both sides and checks that the card data stays as printed. PrintedCards is
 * created before the plays, and its FirstChange stays null as long as no card differs from then.
 */
namespace Arvenhold.Client.Tests;

/// <summary>Many plays of one card, by both sides and by skills, and the card itself.</summary>
public sealed class CardPlayTests : UnitTest
{
    private const int Pikes = 103, Hale = 115, PaperFrog = 521, OneMoreFold = 520;

    private static List<ArmyBaseModel> SummonedByThem =>
        ArmyManager.inst.GetArmiesByPid(Them.Pid, onlyAlive: true).FindAll(unit => unit.IsSummonUnit);

    [Fact]
    public void Units_that_the_enemy_summons_leave_the_players_own_copy_of_the_card_as_it_is()
    {
        Truce(Pikes, Hale);
        var printed = new PrintedCards();

        Put(Them, Hale, 0, -40);
        RunUntil(() => SummonedByThem.Count == 2);

        Assert.Null(printed.FirstChange);
        // The player's own plays still bring two pikes and three footmen after the enemy's
        // summons.
        Assert.Equal((2, 3), (Put(Us, Pikes, 0, 60).Count, Put(Us, Footmen, 30, 60).Count));
        Assert.All(SummonedByThem, unit => Assert.StartsWith("c", unit.PrId));
        Assert.Null(printed.FirstChange);
    }

    [Fact]
    public void A_unit_that_is_folded_into_a_frog_keeps_its_life_and_nobody_has_played_a_card()
    {
        Truce(OneMoreFold);
        var (printed, played) = (new PrintedCards(), new List<int>());
        var victim = Stand(Them, Aldith, 0, 0, "Hp=123 MaxHp=900");
        AwaitBirths();
        BattlePlayerCtrl.UsedCard += (_, card) => played.Add(card.CardId);

        Put(Us, OneMoreFold, 0, 0);
        World.RunSeconds(2);

        var frog = Assert.Single(ArmyManager.inst.GetArmiesByCardId(PaperFrog, Them.Faction));
        // The variable was never cleared, so its comparing equal to null means that the unit has
        // been destroyed. The frog stands on the victim's side with its 123 life.
        Assert.Equal((true, 123, false, false), (victim == null, frog.Hp, frog.IsSummonUnit, frog.NeedDeployByPlay));
        // The frog's arrival must not be reported as a played card.
        Assert.Equal([OneMoreFold], played);
        Assert.Null(printed.FirstChange);
    }
}
