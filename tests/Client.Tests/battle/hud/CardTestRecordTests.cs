/*
 * Covers the mode for testing single cards: drawing from the deck at will, the record written for
 * each tested card, and units that come without their skills. The mode is switched on through the
 * shared BattleTestOptions.instance, before the fight or, in the last test, between two plays so
 * that a usual and a tested unit can be compared.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class CardTestRecordTests : BattleTest
{
    [Fact]
    public void The_tester_draws_a_card_that_the_hand_lacks()
    {
        BattleTestOptions.instance.IsInTestMode = true;
        Fight(new Sparring { Ours = [101, 102, 103, 104, 105] });

        Pilot.Click("StatisticPanel/Draw");
        RunUntil(() => Us.HandCards.Count == 5);

        Assert.Equal(105, Us.HandCards[^1].CardId);
    }

    [Fact]
    public void Each_tested_card_is_one_line_and_one_that_never_struck_has_no_time_of_the_card_before()
    {
        BattleTestOptions.instance.IsInTestMode = true;
        Fight(new Sparring { Ours = [101, 102], Theirs = [401] });
        var target = Sparring.Stand(Them, 401, Vector3.Zero);
        BattlePlayerCtrl.TestObjectBids.Add(target.Bid);

        // Card 102 starts close to the target and has 6 seconds to strike it; 101 starts far off
        // and has only 2. Columns 4 and 7 must therefore be filled for the first and back at 0 for
        // the second.
        foreach (var (cardId, z, seconds) in ((int, int, int)[])[(102, 15, 6), (101, 110, 2)])
        {
            var units = Put(Us, cardId, x: 0, z);
            Pilot.Wait(seconds);
            // Taking the units' life ends the test of this card, and the next may begin only when
            // that is finished.
            units.ForEach(unit => Sparring.Set(unit, AttributeType.Hp, 0, DamageType.SkillDamage));
            RunUntil(() => BattleFieldUIController.inst!.IsFinishTest);
        }

        var lines = File.ReadLines(Path.Combine(DataPath, "测试记录.csv")).Skip(1).Select(line => line.Split(','));
        Assert.Equal(
            [("102", true, true), ("101", false, false)], lines.Select(line => (line[0], line[4] != "0", line[7] != "0")));
    }

    [Theory]
    [InlineData(106, true)]
    [InlineData(109, false)]
    public void A_tested_unit_comes_without_what_the_test_leaves_out(int cardId, bool isTroop)
    {
        (BattleTestOptions.instance.IsSkipSkill, BattleTestOptions.instance.IsSkipAttack) = (true, true);
        Fight(new Sparring { Ours = [cardId] });
        // Placed while the mode is still off, so the skip options must not touch this unit.
        var usual = Put(Us, cardId, x: 0, z: 60)[0];
        BattleTestOptions.instance.IsInTestMode = true;

        var tested = Put(Us, cardId, x: 0, z: 60)[0];

        Assert.NotEmpty(usual.Skills);
        Assert.Equal(isTroop, tested.Skills.Count == 0);
        Assert.Equal(isTroop, tested.Strength > 0);
    }
}
