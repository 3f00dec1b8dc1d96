/*
 * Follows Ghost cards through chains of events: a plague that spreads, cards that return to hand
 * or pile, marks that are paid out at death. Each test starts with Scene, which supplies the
 * Enemy, Hero and Friend used throughout, and adds its own units with Born, Stand or Put. Results
 * are compared as exact losses through Lost or as cards added to a hand or pile, so an effect that
 * ran twice would fail as well as one that never ran.
 */
namespace Arvenhold.Client.Tests;

/// <summary>The Ghosts' cards whose skills hang together over several deaths, hands and piles.</summary>
public sealed class GhostCardTests : SkillTest
{
    private const int Patient = 321, Digby = 322, Hugh = 323, Vault = 324, Skarn = 325, Clock = 326;
    private const int Wake = 327, DeathDuties = 328;
    private const int Rattlebones = 301, Warden = 304, SkarnsHead = 341;

    [Fact]
    public void The_plague_passes_from_the_killer_to_each_friend_nearby_once()
    {
        Scene(null, Patient);
        int[] rows = [-14, -10, -6];
        // Two columns at X 22 and 44 make a chain, in which the second is to catch the plague from
        // the first.
        var next = Array.ConvertAll(rows, z => Stand(Them, Archers, 22, z, Sturdy));
        var last = Array.ConvertAll(rows, z => Stand(Them, Archers, 44, z, Sturdy));
        // One archer stands too far off. The golem is close to the patient and must still stay
        // healthy, so nearness alone does not pass the plague on.
        var (far, golem) = (Stand(Them, Archers, -60, -10, Sturdy), Stand(Them, Golem, 10, -20, Sturdy));
        var patient = Born(Us, Patient, 5, 0);

        Kill(patient, Enemy);
        World.RunSeconds(2);
        Assert.All([Enemy, .. next, .. last], unit => Assert.True(Lost(unit) > 0));
        World.RunSeconds(30);

        // Each has lost 8 times 12, that is 96; a second infection would have raised the sum.
        Assert.All([Enemy, .. next, .. last], unit => Assert.Equal(8 * 12, Lost(unit)));
        Assert.All([far, golem, Hero, Friend], unit => Assert.Equal(0, Lost(unit)));
        Assert.All([Enemy, .. next, .. last], unit => Assert.Equal(1, unit.GetDynamic(AttributeType.IsImmunePhague)));
    }

    [Fact]
    public void Whom_the_sexton_has_struck_falls_without_a_last_skill_and_comes_into_his_players_pile()
    {
        Scene(null, Digby, Warden);
        var warden = Born(Them, Warden, 0, -14, "Hp=400 MaxHp=400 Armor=0");
        Put(Us, Digby, 0, 4);
        // Counted before the warden dies, so the card that comes in shows as one more.
        int pile = Us.StackCards.Count(card => card.CardId == Warden);

        RunUntil(() => warden == null || warden.IsDead, 30);
        RunUntil(() => Us.StackCards.Count(card => card.CardId == Warden) == pile + 1, 20);

        // Rattlebones on the field would mean that the warden's last skill had run after all.
        Assert.Empty(ArmyManager.inst.GetArmiesByCardId(Rattlebones, CardFaction.Opponent));
    }

    [Fact]
    public void The_headless_rider_leaves_a_lost_fight_for_his_players_hand()
    {
        Scene(null, Hugh);
        var hugh = Put(Us, Hugh, 0, 60)[0];
        AwaitBirths();
        // His card must be out of the hand first, so that the one found at the end is known to
        // have come back.
        Us.Discards(CardOf(Us, Hugh));
        var hand = Us.HandCards.ToList();

        Hit(hugh, Enemy.ConvertToCasterData(), hugh.MaxHp * 0.6f);
        World.RunSeconds(2);
        // A hit for 60 percent of his life is not yet a lost fight; the next one for 20 percent
        // more is.
        Assert.Equal(hand, Us.HandCards);
        Hit(hugh, Enemy.ConvertToCasterData(), hugh.MaxHp * 0.2f);
        World.RunSeconds(2);

        Assert.True(hugh == null);
        Assert.Equal(Hugh, Assert.Single(Us.HandCards.Except(hand)).CardId);
    }

    [Fact]
    public void The_vault_takes_in_its_third_relative_with_the_others()
    {
        Scene(null, Vault);
        var vault = Born(Us, Vault, 0, 80, "");
        var (attack, life) = (vault.Strength, vault.Hp);

        RunUntil(() => vault.Strength > attack, 20);
        // The wait ends at the first gain in strength, so all three relatives have to be taken in
        // within this short time.
        World.RunSeconds(0.2);

        Assert.Equal((attack + 3 * 40, life + 3 * 233), (vault.Strength, vault.Hp));
        Assert.Empty(Summoned(Us));
    }

    /// <summary>
    /// Two victims are one too few, and the third earns the head.
    /// </summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(3, 1)]
    public void Of_a_dragon_who_has_breathed_on_enough_his_head_comes_back(int victims, int heads)
    {
        Scene(null, Skarn);
        // Without strength his blows do no harm, so the victims fall to his breath and count as
        // skill kills.
        var skarn = Born(Us, Skarn, 0, 60, "Strength=0");
        for (int i = 0; i < victims; i++)
            Stand(Them, Footmen, i * 10, 30, "Hp=20");
        AwaitBirths();
        RunUntil(() => skarn.SkillDamageKillNumber == victims, 20);

        Kill(skarn, Enemy);
        World.RunSeconds(3);

        Assert.Equal(heads, Us.HandCards.Count(card => card.CardId == SkarnsHead));
    }

    [Fact]
    public void The_clock_is_paid_for_every_mark_when_it_falls()
    {
        Scene(null, Clock);
        var clock = Born(Us, Clock, 0, 10, "");
        RunUntil(() => Enemy.Flag == 3, 12);

        Kill(clock, Enemy);
        World.RunSeconds(0.5);

        // Three marks cost the enemy 108, or 36 each, and are used up; the hero, who bore none,
        // loses nothing.
        Assert.Equal((108, 0, 0, 0), (Lost(Enemy), Enemy.Flag, Lost(Hero), Hero.Flag));
    }

    [Fact]
    public void Guests_of_the_wake_eat_while_an_enemy_near_them_is_hurt()
    {
        Scene(null, Wake);
        Set(Hero, "Hp=500");
        Put(Us, Wake, 0, 10);
        World.RunSeconds(2);
        Assert.Equal(500, Hero.Hp);

        // Thirty hits a tenth of a second apart keep the enemy hurt for about three seconds.
        for (int i = 0; i < 30; i++)
        {
            Hit(Enemy, Friend.ConvertToCasterData(), 1);
            World.RunSeconds(0.1);
        }

        // Each meal is worth 24, so three or four of them bring the hero from 500 to between 572
        // and 596.
        Assert.InRange(Hero.Hp, 500 + 3 * 24, 500 + 4 * 24);
        World.RunSeconds(8);
        int full = Hero.Hp;
        // After eight more seconds the wake is over, and the same hit no longer feeds anyone.
        Hit(Enemy, Friend.ConvertToCasterData(), 1);
        World.RunSeconds(1);
        Assert.Equal(full, Hero.Hp);
    }

    [Fact]
    public void A_dying_hero_pays_back_his_cost()
    {
        Scene(null, DeathDuties);
        var (dying, healthy) = (Born(Us, Aldith, -5, 10, "Hp=100 Strength=40"), Born(Us, Maren, 5, 20, Sturdy));
        Us.SetCurrentCost(1);

        Put(Us, DeathDuties, 0, 10);
        World.RunSeconds(1.5);

        // The dying hero falls from 100 life to 50 and from 40 strength to 20, and his cost is
        // added to the one energy left.
        Assert.Equal((1 + dying.Cost, 50, 20), (Us.CurrentCostNum, dying.Hp, dying.Strength));
        Assert.Equal((0, 0), (Lost(healthy), Lost(Hero)));
    }
}
