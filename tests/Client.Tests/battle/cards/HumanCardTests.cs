/*
 * Checks the Human cards whose effects depend on who else stands on the field, who falls and who
 * comes later. Tests call Truce or Fight first, then place units with Stand or play them with
 * Deploy, which returns only when they are ready to act. Where a number must come from a skill or
 * a chosen hit alone, DestroyAI stops the unit from acting by itself. Hits and deaths are then
 * dealt directly with Hit and Kill.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

/// <summary>The rules on which the Humans' third deck is built, as a battle has them.</summary>
public sealed class HumanCardTests : UnitTest
{
    private const int Pavises = 121, SiegeTower = 122, Hob = 123, Maud = 124, Motley = 125, SignalMast = 126, LastOrders = 127;
    private const int ForcedMarch = 128, Biscuit = 140;
    /// <summary>
    /// A skill's id, looked up with GetSkill; that it equals Maud's card id has no bearing on the
    /// tests.
    /// </summary>
    private const int Drill = 124;
    private const int Pikemen = 103, FoilPikemen = 8000103;

    /// <summary>
    /// Evaluated anew at each use, so it reflects births and deaths since the last one.
    /// </summary>
    private static List<ArmyBaseModel> Ours => ArmyFrameBuffer.GetAllAliveArmies(Us.Faction);

    /// <summary>Plays the card and waits until its units have arrived and would act.</summary>
    private List<ArmyBaseModel> Deploy(BattlePlayerCtrl side, int cardId, float x, float z)
    {
        var units = Put(side, cardId, x, z);
        // Being born is not enough: the deployment wait and any forced movement must be over too,
        // or the unit could not yet act.
        RunUntil(() => units.TrueForAll(unit => unit is { IsFinishBorn: true, IsFinishWait: true, view.IsInEffectMove: false }));
        return units;
    }

    [Fact]
    public void Pavises_harden_under_shots_alone_and_come_shielded_where_there_are_shooters_to_cover()
    {
        Truce(Pavises);
        var (archer, footman) = (Stand(Them, Archers, 0, -60), Stand(Them, Footmen, 20, -60));
        var pavise = Deploy(Us, Pavises, 0, 80)[0];
        pavise.ctrl.DestroyAI();
        Assert.Equal(0, pavise.ShieldValue);

        Hit(pavise, footman.ConvertToCasterData(), 20, DamageType.AttackDamage);
        World.RunSeconds(0.2);
        // The same 20 damage from a footman earns no shield, while from an archer it earns 15.
        Assert.Equal(0, pavise.ShieldValue);
        Hit(pavise, archer.ConvertToCasterData(), 20, DamageType.AttackDamage);
        RunUntil(() => pavise.ShieldValue == 15);

        Stand(Us, Archers, 0, 90);
        Stand(Us, Archers, 10, 90);
        AwaitBirths();
        var covering = Put(Us, Pavises, 30, 80);
        // With two archers standing by, every pavise of the second card arrives with a shield of
        // 110.
        RunUntil(() => covering.TrueForAll(unit => unit.ShieldValue == 110), 3);
    }

    [Theory]
    [InlineData(Hob, Biscuit)]
    [InlineData(Biscuit, Hob)]
    public void Whichever_of_the_two_friends_falls_the_other_fights_on_in_anger(int fallen, int left)
    {
        Truce(Hob);
        var enemy = Stand(Them, Footmen, 0, -80);
        Deploy(Us, Hob, 0, 80);
        // Biscuit has no card played here; he comes along with Hob and may be born later.
        RunUntil(() => Ours.Exists(unit => unit is { CardID: Biscuit, IsFinishBorn: true }));
        var survivor = Ours.Find(unit => unit.CardID == left)!;
        float calm = survivor.Strength;

        Kill(Ours.Find(unit => unit.CardID == fallen)!, enemy);

        // The bounds lie just under 1.7 so that rounding cannot spoil the comparison. Strength is
        // measured against its calm value, Agile as it stands.
        RunUntil(() => survivor.Strength > calm * 1.69f && survivor.Agile > 1.69f);
    }

    [Fact]
    public void Hobs_prey_feeds_him_and_those_who_stand_near()
    {
        Truce(Hob);
        // A maximum far above his life leaves room for the whole meal.
        var hob = Stand(Us, Hob, 0, 10, "Hp=100 MaxHp=2000");
        var (near, far) = (Stand(Us, Aldith, 10, 10, "Hp=100"), Stand(Us, Aldith, 70, 10, "Hp=100"));
        var prey = Stand(Them, Golem, 0, 0);
        AwaitBirths();

        Kill(prey, hob);
        World.RunSeconds(0.5);

        // A fifth of the prey's original maximum, rounded up: 1001 would give 201.
        int meal = (int)MathF.Ceiling(prey.OriginMaxHp * 0.2f);
        Assert.Equal((100 + meal, 100 + meal, 100), (hob.Hp, near.Hp, far.Hp));
    }

    [Fact]
    public void Maud_calls_soldiers_of_the_foil_edition_too()
    {
        // The foil pikemen are the only soldiers in this deck and lie too far back for the opening
        // hand, which the next assertion makes sure of.
        Fight(new Sparring { Ours = [Owl, Owl, Owl, Owl, Golem, FoilPikemen, Golem, Maud] });
        var pikemen = CardOf(Us, FoilPikemen);
        Assert.DoesNotContain(pikemen, Us.HandCards);

        Put(Us, Maud, 0, 80);

        RunUntil(() => Us.HandCards.Contains(pikemen));
    }

    /// <summary>Pikemen have skills of their own that count their blows along.</summary>
    [Theory]
    [InlineData(Footmen)]
    [InlineData(Pikemen)]
    public void Maud_calls_one_of_her_soldiers_and_trains_the_humans_who_come_after_her(int recruits)
    {
        Truce(Maud, Pikemen);
        // He is on the field before Maud and must stay untrained, even when the recruits are
        // footmen like him.
        var veteran = Stand(Us, Footmen, -20, 60);
        AwaitBirths();
        var called = Us.StackCards.Find(card => card.CardId is Footmen or Archers or Pikemen);
        Deploy(Us, Maud, 0, 80);
        // If no soldier is left in the pile there is nobody to call, and the wait ends at once.
        RunUntil(() => called == null || Us.HandCards.Contains(called));

        var recruit = Deploy(Us, recruits, 0, 60)[0];
        Deploy(Us, Owl, 20, 60);
        Deploy(Them, Footmen, 0, -60);
        // Only our recruits who came after Maud carry the drill; the veteran, the owl, Maud
        // herself and the enemy's footmen do not.
        Assert.All(Ours.Concat(ArmyFrameBuffer.GetAllAliveArmies(Them.Faction)), unit => Assert.Equal(
            unit.CardID == recruits && unit.Pid == Us.Pid && unit != veteran, unit.skillHandler.GetSkill(Drill) != null));

        // From here on the blows dealt below must be the only ones, or the count of three would
        // slip.
        ArmyFrameBuffer.GetAllAliveArmies().ForEach(unit => unit.ctrl.DestroyAI());
        var target = Stand(Them, Footmen, 0, 50, "Hp=5000 MaxHp=5000 Armor=0 MagicResist=0");
        AwaitBirths();
        recruit.AttackTargets = [target];
        for (int blow = 1; blow <= 6; blow++)
        {
            int life = target.Hp;
            Hit(target, recruit.ConvertToCasterData(), recruit.Strength, DamageType.AttackDamage);
            World.RunSeconds(0.5);
            // Every third blow counts double: with a strength of 50 the losses would run 50, 50,
            // 100, 50, 50, 100.
            Assert.Equal(recruit.Strength * (blow % 3 == 0 ? 2 : 1), life - target.Hp);
        }
    }

    [Fact]
    public void Nobody_aims_well_near_the_fool_and_his_jokes_kill_or_hurt_by_whole_blows()
    {
        Truce(Motley);
        var (near, far) = (Stand(Them, Golem, 0, 40, "Hp=5000 MaxHp=5000"), Stand(Them, Golem, 0, -60));
        AwaitBirths();
        var fool = Deploy(Us, Motley, 0, 60)[0];
        // He no longer strikes by himself, so what the golem loses comes from his jokes.
        fool.ctrl.DestroyAI();
        RunUntil(() => near.HitRate == 65);
        Assert.Equal(100, far.HitRate);

        var losses = new HashSet<int>();
        int life = near.Hp;
        World.RunUntil(() =>
        {
            // A killing blow takes only the life that was left, which may be any number, so it is
            // noted as 0 instead.
            if (near.Hp != life)
                losses.Add(near.IsDead ? 0 : life - near.Hp);
            life = near.Hp;
            return near.IsDead;
        }, 60);
        Assert.NotEmpty(losses);
        Assert.All(
            losses, loss => Assert.Contains(loss, new[] { 0, fool.Strength, 2 * fool.Strength }.Select(blow => (int)blow)));
    }

    [Fact]
    public void The_next_card_is_seen_and_the_hand_is_larger_until_the_last_mast_falls()
    {
        Truce(SignalMast);
        int room = Us.MaxHandCardsCount;
        Put(Us, SignalMast, -30, 90);
        Put(Us, SignalMast, 30, 90);
        var masts = Ours.FindAll(unit => unit.CardID == SignalMast);
        Expect(2);

        Kill(masts[0], TheirCrystal);
        Expect(1);
        Kill(masts[1], TheirCrystal);
        Expect(0);

        void Expect(int standing)
        {
            // Each standing mast adds one place to the hand, so the room shrinks step by step as
            // they fall.
            RunUntil(() => Us.MaxHandCardsCount == room + standing);
            World.RunSeconds(1);
            // The icon is shown as long as one mast stands; a missing icon fails the pattern and
            // counts as not shown.
            Assert.Equal(standing > 0, Us.View!.nextAnchor.GetInChildren<CardIconForBattleCtrl>() is { CatchesPointer: true });
        }
    }

    [Fact]
    public void Three_footmen_take_the_place_of_the_hero_who_carried_orders()
    {
        Truce(LastOrders);
        var (queen, sister) = (Stand(Us, Aldith, 0, 40), Stand(Us, Maren, 10, 40));
        AwaitBirths();
        Put(Us, LastOrders, 0, 40);
        World.RunSeconds(2);

        Kill(sister, TheirCrystal);
        World.RunSeconds(2);
        // Her sister stood only ten away and carried no orders, so her death brings nobody.
        Assert.DoesNotContain(Ours, unit => unit.IsSummonUnit);

        Kill(queen, TheirCrystal);
        RunUntil(() => Ours.Count(unit => unit.CardID == Footmen && unit.IsSummonUnit) == 3);
        Assert.All(Ours.FindAll(unit => unit.IsSummonUnit), unit => Assert.InRange(unit.BornPosition.Z, 35, 45));
    }

    [Fact]
    public void For_a_while_after_the_forced_march_the_whole_field_is_open_and_nobody_needs_time_to_deploy()
    {
        Truce(ForcedMarch);
        // The number of cells open to us serves as the measure, both for the opening and for its
        // end.
        var cells = Field.GridManager.GetOpertingGrids(Us, []).Count;
        Put(Us, ForcedMarch, 0, 60);
        RunUntil(() => Field.GridManager.GetOpertingGrids(Us, []).Count > cells);

        var footman = Put(Us, Footmen, 0, -60)[0];
        RunUntil(() => footman.IsFinishWait, 1);
        var (situation, next) = (Us.GetBattleSituation(), CardOf(Us, Archers));
        var place = RobotHelper.GetBornPosition(situation, RobotHelper.CreateRobotPlayData(situation, next), Us);
        // The robot's choice of place has to follow the opened field as well, and so lands far on
        // the enemy's side.
        Assert.InRange(place.Z, -75, -50);

        World.RunSeconds(6);
        Assert.Equal(cells, Field.GridManager.GetOpertingGrids(Us, []).Count);
    }

    [Fact]
    public void The_tower_shoots_six_arrows_more_from_its_windows()
    {
        Truce(SiegeTower);
        var enemy = Stand(Them, Golem, 0, 40, "Hp=5000 MaxHp=5000 Armor=0 MagicResist=0");
        AwaitBirths();
        // With its AI gone the tower fires no shots of its own, and the six arrows of 20 each make
        // up the whole loss of 120.
        Deploy(Us, SiegeTower, 0, 60)[0].ctrl.DestroyAI();

        World.RunSeconds(4);

        Assert.Equal(6 * 20, 5000 - enemy.Hp);
    }
}
