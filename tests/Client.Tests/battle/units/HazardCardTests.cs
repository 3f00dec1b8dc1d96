/*
 * Plays the demon cards one by one and checks their numbers against living targets. Play starts
 * the battle and leaves a single unit of the card, Dummy puts up enemies with much life and no
 * defences, and the tests wait for an effect before they measure lost life, speed or cards in
 * hand. The constructor records every ArmyDamaged event, which tells who struck whom and with what
 * kind of damage.
 */
namespace Arvenhold.Client.Tests;

/// <summary>The demons whom it is unwise to meet up close, and the prices that come with them.</summary>
public sealed class HazardCardTests : UnitTest
{
    private const int Imps = 401, Gunners = 421, Wheel = 422, Boiler = 423, Nick = 424, Wrath = 425, Mortar = 426;
    private const int FinalReminder = 427, CleanSlate = 428;
    /// <summary>
    /// Without armour or resistance the life lost equals the damage dealt, and 9000 is enough to
    /// outlive a long test.
    /// </summary>
    private const string Tough = "Hp=9000 MaxHp=9000 Armor=0 MagicResist=0";

    private readonly List<(ArmyBaseModel Victim, int Striker, DamageType Type)> _hits = [];

    public HazardCardTests() =>
        ArmyBaseController.ArmyDamaged += (victim, caster, _, type) => _hits.Add((victim, caster.bid, type));

    [Theory]
    [InlineData(-8, true)]
    [InlineData(-24, false)]
    public void Gunners_shoot_twice_at_whoever_is_close(float enemyZ, bool isTwice)
    {
        // The gunner stands at z=5, so the two cases put the enemy 13 and 29 away. In the ten
        // seconds after the first blow, the near one should take about twice as many.
        var gunner = Play(Gunners, z: 5);
        var enemy = Dummy(0, enemyZ);
        RunUntil(() => Blows(enemy) > 0);
        World.RunSeconds(10);

        Assert.InRange(Blows(enemy), isTwice ? 19 : 10, isTwice ? 22 : 12);
        Assert.True(gunner.Hp > 0);
    }

    [Fact]
    public void The_wheel_sets_nobody_alight_until_it_is_fast_and_then_the_fire_runs_through_a_crowd()
    {
        // With no strength of its own the wheel harms by fire alone, so life lost further on can
        // be read as burning.
        var wheel = Set(Play(Wheel, z: 0), Tough + " Strength=0");
        ArmyBaseModel[] row = [.. Enumerable.Range(0, 4).Select(i => Dummy(i * 8, -12))];
        var apart = Dummy(70, -12);

        World.RunSeconds(4);
        // It starts at 16 and gains 2 a second, which makes 24 after four seconds, still too slow
        // to set anyone alight.
        Assert.Equal(16 + 2 * 4, wheel.MoveSpeed, 3);
        Assert.All(row, enemy => Assert.False(enemy.IsInBurn));

        RunUntil(() => Array.TrueForAll(row, enemy => enemy.Hp < enemy.MaxHp), 12);
        Assert.Equal(apart.MaxHp, apart.Hp);
        // The fire takes 14 at a time and at most five times, so 14 to 70 in all. Spread from
        // neighbour to neighbour, it still counts as the wheel's own hit.
        Assert.All(row, enemy => Assert.InRange(enemy.MaxHp - enemy.Hp, 14, 5 * 14));
        Assert.All(_hits.Where(hit => row.Contains(hit.Victim)), hit => Assert.Equal(wheel.Bid, hit.Striker));
    }

    [Fact]
    public void A_wheel_that_is_slowed_down_sets_nobody_alight()
    {
        var wheel = Set(Play(Wheel, z: 0), Tough + " MoveSpeed=6");
        var enemy = Dummy(0, -10);

        World.RunSeconds(12);

        Assert.False(enemy.IsInBurn);
        // Speed alone is changed here, which rules out any other reason for the missing fire.
        Set(wheel, "MoveSpeed=30");
        RunUntil(() => enemy.IsInBurn, 2);
    }

    [Fact]
    public void The_boiler_waits_for_company_and_gives_it_what_life_it_has()
    {
        var boiler = Set(Play(Boiler, z: 0), "Strength=0 MoveSpeed=0");
        ArmyBaseModel[] company = [Dummy(0, -10), Dummy(8, 2)];
        World.RunSeconds(4);
        Assert.False(boiler.IsDead);

        // The wound makes the remaining life differ from the printed one, so the blast can be
        // traced to what is left. It is read before the third enemy completes the company.
        Hit(boiler, TheirCrystal.ConvertToCasterData(), 150);
        int left = boiler.Hp;
        company = [.. company, Dummy(-8, 2)];
        RunUntil(() => boiler.IsDead, 4);

        Assert.All(company, enemy => Assert.Equal(left, enemy.MaxHp - enemy.Hp));
    }

    [Fact]
    public void Nick_pays_his_friends_either_in_luck_or_in_edge_and_both_players_in_imps()
    {
        Truce(Nick, Imps);
        var (ours, theirs) = (Count(Us), Count(Them));
        var friend = Stand(Us, Footmen, 12, 30);
        Set(Put(Us, Nick, 0, 30)[0], "MoveSpeed=0");

        // Either gift may come, so the test accepts a critical rate of 50 or 12 extra damage, and
        // later expects both to be gone.
        RunUntil(() => friend.CritRate == 50 || friend.ExtraRealDamage == 12, 14);
        RunUntil(() => (Count(Us), Count(Them)) == (ours + 1, theirs + 1), 3);
        RunUntil(() => friend.CritRate == 0 && friend.ExtraRealDamage == 0, 7);

        static int Count(BattlePlayerCtrl player) => player.HandCards.Count(card => card.CardId == Imps);
    }

    [Fact]
    public void Little_wrath_counts_his_enemies_once_and_answers_towers()
    {
        var wrath = Set(Play(Wrath, z: 40), Tough + " MoveSpeed=0");
        for (int i = 0; i < 4; i++)
            Dummy(i * 10, 5);
        float printed = wrath.CardModel.Attack;

        RunUntil(() => wrath.Strength > printed);
        // This fifth enemy comes after the count, so the bonus stays at four times 8, or 32.
        Dummy(-10, 5);
        World.RunSeconds(3);
        Assert.Equal(printed + 4 * 8, wrath.Strength);

        var tower = Stand(Them, Watchtower, 20, 20, Tough);
        AwaitBirths();
        Hit(wrath, tower.ConvertToCasterData(), 10, DamageType.AttackDamage);
        World.RunSeconds(0.3);
        // Being hit by a tower costs that tower 25, whatever the strength gained before.
        Assert.Equal(25, tower.MaxHp - tower.Hp);
    }

    [Fact]
    public void The_mortar_turns_on_the_crystal_for_as_long_as_an_imp_lives()
    {
        var mortar = Play(Mortar, z: 60, others: Imps);
        var (near, beside) = (Dummy(0, 20), Dummy(8, 20));
        RunUntil(() => near.Hp < near.MaxHp && beside.Hp < beside.MaxHp, 12);
        // The shot takes exactly the printed attack and also reaches the dummy beside the target,
        // while the crystal stays whole as long as no imp is about.
        Assert.Equal(mortar.CardModel.Attack, near.MaxHp - near.Hp);
        Assert.Equal(TheirCrystal.MaxHp, TheirCrystal.Hp);

        var imp = Stand(Us, Imps, 60, 130);
        AwaitBirths();
        RunUntil(() => TheirCrystal.Hp < TheirCrystal.MaxHp, 14);

        Kill(imp, near);
        // Shots already fired at the crystal get three seconds to land before its life is noted.
        World.RunSeconds(3);
        var (crystal, life) = (TheirCrystal.Hp, near.Hp);
        RunUntil(() => near.Hp < life || beside.Hp < life, 14);
        Assert.Equal(crystal, TheirCrystal.Hp);
    }

    /// <summary>
    /// The two cases lie on either side of the limit: 320 life is just taken and earns a card,
    /// while at 321 the victim survives and no card comes. The stronger neighbour loses nothing.
    /// </summary>
    [Theory]
    [InlineData(320, 1)]
    [InlineData(321, 0)]
    public void The_final_reminder_takes_the_weakest_and_draws_a_card_only_if_he_falls(int life, int cards)
    {
        Truce(FinalReminder);
        var (weak, strong) = (Dummy(0, 0, $"Hp={life}"), Dummy(6, 0));
        AwaitBirths();
        int hand = Us.HandCards.Count;

        Put(Us, FinalReminder, 0, 0);
        World.RunSeconds(4);

        Assert.Equal((cards == 1, strong.MaxHp, hand + cards), (weak.IsDead, strong.Hp, Us.HandCards.Count));
    }

    [Fact]
    public void A_clean_slate_costs_the_hand_and_leaves_only_the_camps()
    {
        Truce(CleanSlate);
        ArmyBaseModel[] doomed = [Stand(Us, Aldith, 0, 60), Dummy(0, -60), Stand(Them, Watchtower, 30, -40)];
        AwaitBirths();
        // Whatever lives besides the three doomed units is counted beforehand, since exactly that
        // number must remain.
        int camps = ArmyHelper.GetAliveArmies().Count() - doomed.Length, theirHand = Them.HandCards.Count;

        Put(Us, CleanSlate, 0, 0);
        World.RunSeconds(3);

        Assert.All(doomed, unit => Assert.True(unit.IsDead));
        Assert.Equal((camps, 0, theirHand), (ArmyHelper.GetAliveArmies().Count(), Us.HandCards.Count, Them.HandCards.Count));
    }

    [Fact]
    public void A_robot_wipes_the_field_only_when_it_is_losing_it()
    {
        Truce(CleanSlate);
        var (robot, slate) = (Them.SceneObject.Get<RobotCardsPlayCtrl>()!, CardOf(Them, CleanSlate));
        // With every other card gone, the robot can choose the slate or nothing, so its answer
        // shows how it judges the field.
        Them.Discards(Them.HandCards.FindAll(card => card != slate));
        Stand(Us, Footmen, 0, 0);
        Stand(Them, Footmen, 0, -60);
        AwaitBirths();
        Assert.Null(robot.AnalysisBattleSitulation(Them.GetBattleSituation()));

        // Even forces gave no move; nine of our units against one of its own should tip the
        // decision.
        for (int i = 0; i < 8; i++)
            Stand(Us, Footmen, i * 8, 0);
        AwaitBirths();

        Assert.Same(slate, robot.AnalysisBattleSitulation(Them.GetBattleSituation())?.Model);
    }

    private int Blows(ArmyBaseModel victim) => _hits.Count(hit => hit.Victim == victim && hit.Type == DamageType.AttackDamage);

    /// <summary>Starts the battle and plays the card. Of a troop, only one stays.</summary>
    private ArmyBaseModel Play(int cardId, float z, params int[] others)
    {
        Truce([cardId, .. others]);
        var units = Put(Us, cardId, 0, z);
        // The surplus units are sent away rather than killed, which keeps their deaths out of the
        // test.
        units.Skip(1).ToList().ForEach(unit => unit.ctrl.OnSyncForceDestroyArmy());
        return units[0];
    }

    /// <summary>
    /// The extra attributes come last so that they override Tough, as Hp=320 has to.
    /// </summary>
    private ArmyBaseModel Dummy(float x, float z, string attributes = "") => Stand(Them, Footmen, x, z, $"{Tough} {attributes}");
}
