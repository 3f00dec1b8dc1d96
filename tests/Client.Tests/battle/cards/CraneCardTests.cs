/*
 * Plays single Crane cards on a field set up by hand and checks what each does to units, hands and
 * energy. A test calls Truce first, places bystanders with Stand, waits for AwaitBirths, and only
 * then uses Put for the card in question, so that its targets are already there. Outcomes are read
 * from the units themselves, from the players' hands or from the static ArmyDamaged event.
 */
namespace Arvenhold.Client.Tests;

/// <summary>The tricks on which the Cranes' third deck is built, as a battle has them.</summary>
public sealed class CraneCardTests : UnitTest
{
    private const int Nobody = 514, Skaters = 522, Sumi = 523, Starch = 524, Sundry = 525, Mimes = 526, Screen = 527,
        ShellGame = 528, News = 529;
    private const int Flock = 502, StarchedCrane = 540;
    /// <summary>
    /// Without armour or resistance a hit costs its full amount, and 9000 life outlasts the test,
    /// so losses can be read as 9000 minus Hp.
    /// </summary>
    private const string Tough = "Hp=9000 MaxHp=9000 Armor=0 MagicResist=0";

    /// <summary>
    /// Asks the frame buffer again at each call, so the dead have dropped out of the result.
    /// </summary>
    private static List<ArmyBaseModel> Ours(int cardId) =>
        ArmyFrameBuffer.GetAllAliveArmies(Us.Faction).FindAll(unit => unit.CardID == cardId);

    [Fact]
    public void A_needle_hurts_the_frozen_more()
    {
        Truce(Skaters);
        var hits = new List<(DamageType Type, int Amount, bool IsFrozen)>();
        // Whether the victim is frozen must be noted inside the handler, since the frost may have
        // ended by the time of the assertions.
        ArmyBaseController.ArmyDamaged += (victim, _, damage, type) =>
            hits.Add((type, (int)damage, victim.StatusManager.IsInAffectMove(AffectMoveType.AffectMoveFreeze)));
        Stand(Them, Golem, 0, 0, Tough);
        AwaitBirths();
        Put(Us, Skaters, 0, 20);

        RunUntil(() => hits.Exists(hit => hit.Type == DamageType.SkillDamage), 30);

        Assert.All(
            hits.FindAll(hit => hit.Type == DamageType.SkillDamage), hit => Assert.Equal((50, true), (hit.Amount, hit.IsFrozen)));
        // An ordinary blow on an unfrozen victim shows that the golem was not frozen all along.
        Assert.Contains(hits, hit => hit is { Type: DamageType.AttackDamage, IsFrozen: false });
    }

    [Fact]
    public void The_assassin_stays_beside_the_shooter_at_whom_he_has_leapt()
    {
        Truce(Nobody);
        Stand(Them, Footmen, -75, -20, Tough); // Towards whom he steals along the edge.
        var archer = Stand(Them, Archers, -20, -15, Tough);
        AwaitBirths();
        var nobody = Put(Us, Nobody, 0, 90)[0];
        RunUntil(() => archer.Hp < archer.MaxHp, 30);

        // Half a second more would let him move off again if the leap did not hold him there.
        World.RunSeconds(0.5);

        Assert.InRange(Vector3.Distance(nobody.Position, archer.Position), 0, 15);
    }

    [Fact]
    public void The_portraitist_copies_the_costliest_enemy_nearby_to_her_players_hand()
    {
        Truce(Sumi);
        Stand(Them, Footmen, 10, 20);
        Stand(Them, Aldith, -10, 0);
        AwaitBirths();
        // A copy is needed because the hand itself changes; Except then leaves just the card that
        // was added.
        var hand = Us.HandCards.ToList();
        Put(Us, Sumi, 0, 40);

        RunUntil(() => Us.HandCards.Count > hand.Count, 15);

        Assert.Equal(Aldith, Assert.Single(Us.HandCards.Except(hand)).CardId);
    }

    [Fact]
    public void The_laundress_folds_the_weakest_soldier_and_no_giant()
    {
        Truce(Starch);
        // With 60 life the golem is weaker than the footman with 90, so picking by life alone
        // would take the wrong one.
        var golem = Stand(Them, Golem, 8, 12, "Hp=60");
        var (weak, strong) = (Stand(Them, Footmen, 0, 12, "Hp=90"), Stand(Them, Footmen, -8, 12, Tough));
        AwaitBirths();
        // Without strength her own blows kill nobody, and a death can come only from her skill.
        Set(Put(Us, Starch, 0, 30)[0], "Strength=0");

        RunUntil(() => Ours(StarchedCrane).Count == 1, 15);

        // The local is never reassigned, so it equals null once the unit has been taken off the
        // field; the check accepts that as well as a corpse still lying there.
        Assert.True(weak == null || weak.IsDead);
        Assert.True(golem != null && strong != null);
    }

    [Fact]
    public void The_pedlar_finds_each_of_his_three_things_sooner_or_later()
    {
        Truce(Sundry, Flock);
        var enemy = Stand(Them, Golem, 0, 20, Tough);
        AwaitBirths();
        // He has to live through up to 150 seconds without walking off or wearing down the golem.
        Set(Put(Us, Sundry, 0, 40)[0], Tough + " Strength=0 MoveSpeed=0");
        var found = new HashSet<string>();

        RunUntil(() =>
        {
            if (enemy.StatusManager.IsInAffectMove(AffectMoveType.AffectMoveFreeze))
                found.Add("frost");
            if (enemy.StatusManager.IsInAffectMove(AffectMoveType.AffectMoveKnocked))
                found.Add("gust");
            if (Ours(Flock).Count > 0)
                found.Add("cranes");
            // A gust pushes the golem away, so it is set back at each check to stay within his
            // reach.
            enemy.Position = enemy.Position.WithZ(20);
            return found.Count == 3;
        }, 150);
    }

    [Fact]
    public void While_the_mimes_keep_them_guessing_the_others_play_anything_but_spells()
    {
        Truce(Mimes, ArrowStorm);
        var (spell, unit) = (CardOf(Them, ArrowStorm), CardOf(Them, Footmen));
        Put(Us, Mimes, 0, 60);
        RunUntil(() => !Them.CheckIsCanPlay(spell), 5);
        // The ban touches neither units nor the side that played the mimes.
        Assert.True(Them.CheckIsCanPlay(unit) && Us.CheckIsCanPlay(spell));

        World.RunSeconds(6);
        Assert.False(Them.CheckIsCanPlay(spell));
        // Together with the six seconds before, this puts the end of the ban between six and nine
        // seconds after it was first seen.
        RunUntil(() => Them.CheckIsCanPlay(spell), 3);
    }

    [Fact]
    public void The_others_next_card_stays_in_sight_when_the_screens_fall_before_it_is_drawn()
    {
        Truce(Screen);
        Put(Us, Screen, -30, 90);
        Put(Us, Screen, 30, 90);
        RunUntil(() => Ours(Screen).Count == 2 && IsSeen());

        Kill(Ours(Screen)[0], TheirCrystal);
        // Ours lists the living afresh, so index 0 is now the second screen.
        Kill(Ours(Screen)[0], TheirCrystal);
        World.RunSeconds(3);
        Assert.True(IsSeen());

        static bool IsSeen() => BattleFieldUIController.inst!.OpponentPlayer.OppentNextCardAnchor
            .GetInChildren<CardIconForBattleCtrl>()?.SceneObject.Get<AlphaGroup>() is { Alpha: > 0.9f };
    }

    [Fact]
    public void The_shell_game_swaps_what_energy_both_have_left()
    {
        Truce(ShellGame);
        Us.SetCurrentCost(1);
        Them.SetCurrentCost(7);

        Put(Us, ShellGame, 0, 60);
        World.RunSeconds(2);

        // Exact equality after two seconds also requires that no energy has flowed in meanwhile.
        Assert.Equal((7f, 1f), (Us.CurrentCostNum, Them.CurrentCostNum));
    }

    [Fact]
    public void The_newspaper_is_for_whatever_flies()
    {
        Truce(News);
        var (footman, owl, friend) =
            (Stand(Them, Footmen, 5, 0, Tough), Stand(Them, Owl, -5, 0, Tough), Stand(Us, Owl, 0, 8, Tough));
        AwaitBirths();
        var hits = new List<(ArmyBaseModel, int)>();
        ArmyBaseController.ArmyDamaged += (victim, _, damage, _) => hits.Add((victim, (int)damage));

        Put(Us, News, 0, 0);
        World.RunSeconds(2);

        // The owl loses 270 where the footman loses 110, and an owl of one's own side loses
        // nothing.
        Assert.Equal((110, 270, 0), (9000 - footman.Hp, 9000 - owl.Hp, 9000 - friend.Hp));
        Assert.DoesNotContain((footman, 0), hits); // It would be shown as a miss.
    }
}
