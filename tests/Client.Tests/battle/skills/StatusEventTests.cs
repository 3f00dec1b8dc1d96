/*
 * Tries the events that a status can carry, one at a time, against the units, hands, cost and
 * crystals of a small battle. Happen puts an event on one unit directly, while Rule has the hero
 * cast it as a rule for our side, and both let 0.1 seconds pass. Each test then runs the world as
 * long as the event needs and compares life, attributes, cards or sides. Skills named in a
 * parameter are made first with Make and passed by their ID. Those made with Self and Hurt harm
 * whoever casts them, so the loss shows who did.
 */
using Arvenhold.Game.Gallery;
using static Arvenhold.Game.Gallery.TrialSkills;
using static BattleLogic.AffectEventType;

namespace Arvenhold.Client.Tests;

public sealed class StatusEventTests : SkillTest
{
    /// <summary>The hero gives the event to the enemy; both have 1000 life and 40 strength.</summary>
    [Theory]
    [InlineData(DamageIfFreeze, "70", "", "Hp=1000", "")]
    [InlineData(DamageIfFly, "30,60", "", "Hp=970", "")]
    [InlineData(AFewTimesDamage, "2.5", "", "Hp=900", "")]
    [InlineData(CriticalDamage, "3", "", "Hp=880", "")]
    [InlineData(SufferDamageBySoulFlagCount, "15", "Flag=3", "Hp=955", "")]
    [InlineData(DemageByAttackedTimes, "7.5", "", "Hp=993", "")]
    [InlineData(ExplodeSelf, "0", "Hp=1500 MaxHp=1500", "Hp=500", "")]
    [InlineData(HateRacesAddDemage, "3,500;0,50", "", "Hp=980", "")]
    [InlineData(HateRacesAddDemage, "3,500", "", "Hp=1000", "")]
    [InlineData(AttackByRatioOrTimes, "5,100", "", "Hp=0", "")]
    [InlineData(AttackByRatioOrTimes, "1,0", "", "Hp=1000", "")]
    [InlineData(KillWithAtk, "40", "", "Hp=0", "")]
    [InlineData(KillWithAtk, "39", "", "Hp=1000", "")]
    [InlineData(ShenPan, "5", "", "Hp=0", "")]
    [InlineData(AfterTimeDestroySelf, "0.3", "", "Hp=0", "")]
    [InlineData(AfterTimeDestroySelf, "5", "", "Hp=1000", "")]
    [InlineData(RecoverByFlag, "20", "Hp=500 Flag=2", "Hp=540", "")]
    [InlineData(AddHpByCasterExtParamCustomer, "50", "Hp=500", "Hp=504", "")]
    [InlineData(AddHpByEnemyCount, "25", "", "Hp=1050 MaxHp=1050", "")]
    [InlineData(AddAtkByEnemyCount, "3", "", "Strength=46", "")]
    [InlineData(AddMyAtkAndHp2Caster, "0", "Hp=300 Strength=7", "Hp=300", "Hp=1300 MaxHp=1300 Strength=47")]
    [InlineData(GetArmyCostAndReduceAtkAndHp, "0", "Hp=301 Strength=41", "Hp=150 Strength=20", "")]
    [InlineData(SetRidiculeRange, "12.5", "", "RidiculeRange=12.5", "")]
    [InlineData(DeployAtAnyWhere, "0", "", "Hp=1000", "")]
    public void An_event_changes_a_unit_and_its_caster(
        AffectEventType type, string parameter, string before, string after, string caster)
    {
        Scene();
        var record = Hero.ConvertToCasterData();
        // The event AddHpByCasterExtParamCustomer reads this number: 50 percent of 7 is 3.5, and
        // the enemy goes from 500 to 504 life.
        record.SetCustomData(CasterExtParamType.Custom, "7");

        // Many rows follow from the hero's strength of 40: 2.5 times makes 100 damage, 3 times
        // makes 120, and 50 percent for a hated race makes 20. Others count: three flags at 15
        // take 45 life, and two flags at 20 give 40.
        Give(Set(Enemy, before), record, Event(type, parameter));
        // Half a second lies between the two rows of AfterTimeDestroySelf, so the one with 0.3 has
        // died and the one with 5 still lives.
        World.RunSeconds(0.5);

        // The enemy has two foes, the hero and the friend, so 25 life for each makes 1050 and 3
        // strength for each makes 46. Halves are cut down: 301 life becomes 150 and 41 strength
        // becomes 20.
        Assert.All(Attributes(after), wanted => Assert.Equal(wanted.Value, Enemy.GetDynamic(wanted.Type)));
        Assert.All(Attributes(caster), wanted => Assert.Equal(wanted.Value, Hero.GetDynamic(wanted.Type)));
    }

    [Theory]
    [InlineData(DamageSputter, "50,20,15", 50, 20)]
    [InlineData(DamageSputter, "50,20,5", 50, 0)]
    [InlineData(TargetAOEAndTimesDamage, "30,2", 80, 80)]
    [InlineData(UseHandCardsToClearBattle, "0", 0, 1000)]
    public void An_event_reaches_the_neighbours(AffectEventType type, string parameter, int toTarget, int toItsFriend)
    {
        Scene();
        // The enemy is the caster here, so the hero is struck and the friend, 12 away from him, is
        // the neighbour. A splash of 15 reaches the friend and one of 5 does not.
        Happen(Hero, type, parameter, by: Enemy);

        Assert.Equal((toTarget, toItsFriend, 0), (Lost(Hero), Lost(Friend), Lost(OurCrystal)));
        // UseHandCardsToClearBattle spares the unit that bears it but kills the others, its own
        // caster included, and empties our hand.
        Assert.Equal(type == UseHandCardsToClearBattle ? (1000, true) : (0, false), (Lost(Enemy), Us.HandCards.Count == 0));
    }

    [Theory]
    [InlineData(KillAndRecoverBoss, "15", 1000, 150)]
    [InlineData(DamageArmyAndRecoverBoss, "60", 60, 60)]
    public void An_event_feeds_the_casters_crystal(AffectEventType type, string parameter, int taken, int given)
    {
        Scene();
        // Sets a known life for the crystal, from which the gain is counted. KillAndRecoverBoss
        // gives 15 percent of the 1000 life taken, which is 150, and the other event gives back
        // the 60 it took.
        Set(OurCrystal, "Hp=1000");
        Happen(Enemy, type, parameter);

        Assert.Equal((taken, 1000 + given), (Lost(Enemy), OurCrystal.Hp));
    }

    [Theory]
    [InlineData(ClearAllStatus, "0", "Strength Hp Flag")]
    [InlineData(ClearNegtiveAffect, "0", "Armor Hp Flag")]
    [InlineData(ClearBleedingAffect, "0", "Armor Strength Flag")]
    [InlineData(ClearFlag, "0", "Armor Strength Hp")]
    [InlineData(ClearStatusAndHealth, "1,{0}", "")]
    public void A_cleansing_takes_its_kind_of_status_only(AffectEventType type, string parameter, string left)
    {
        Scene();
        // Four statuses are given, each with a mark that one cleansing looks for: isDispelled on
        // the armour, isNegative on the weakness, repeated damage for the wound, and the Flag
        // attribute for the last.
        var (armour, weakness, wound) = (Add(AttributeType.Armor, 5, 9), Add(AttributeType.Strength, 5, 9), Hurt(1));
        armour.isDispelled = true;
        weakness.isNegative = true;
        wound.duration = 9;
        wound.everyInterval = 1;
        foreach (var affect in (SkillAffect[])[armour, weakness, wound, Add(AttributeType.Flag, 1, -7)])
            Give(Enemy, Hero.ConvertToCasterData(), affect);

        // Only ClearStatusAndHealth has a place for the ID; in the other rows Format leaves the
        // parameter as it is.
        Happen(Enemy, type, string.Format(parameter, Make(Self, Hurt()).ID));

        // The names come in the order in which the statuses were given, so an expected text must
        // keep the order Armor, Strength, Hp, Flag.
        Assert.Equal(left, string.Join(' ', Enemy.StatusManager.LstStatusItems.Select(item => item.status.attriType)));
        // ClearStatusAndHealth has the hero cast the hurting skill once for each status removed,
        // so four statuses cost him four times Damage.
        Assert.Equal(type == ClearStatusAndHealth ? 4 * Damage : 0, Lost(Hero));
    }

    /// <summary>{0} is a skill that hurts whoever casts it.</summary>
    [Theory]
    [InlineData(LetArmyIssueSkill, "{0}", 1, 0)]
    [InlineData(LetCasterIssueSkill, "{0}", 0, 1)]
    [InlineData(LetCasterRandomIssueSkill, "{0},{0}", 0, 1)]
    [InlineData(WanXiangSkill, "{0},{0}", 1, 0)]
    [InlineData(LetArmyIssueSkillByConfigs, "{0},3,0.1", 3, 0)]
    [InlineData(LetArmyIssueSkillTimes, "{0},0.05", 10, 0)]
    [InlineData(GetFlagByStatus, "{0},1", 1, 0)]
    [InlineData(GetFlagByStatus, "{0},0", 0, 0)]
    [InlineData(AfterDeadIssueSkillByKill, "0,{0}", 1, 0)]
    [InlineData(AfterDeadIssueSkillByKill, "1,{0}", 0, 0)]
    public void An_event_has_a_unit_cast(AffectEventType type, string parameter, int byTheUnit, int byTheCaster)
    {
        Scene();
        Happen(Friend, type, string.Format(parameter, Make(Self, Hurt()).ID));
        // Gives repeated casts time to finish: three that are 0.1 seconds apart, or ten that are
        // 0.05 apart.
        World.RunSeconds(1);

        Assert.Equal((byTheUnit * Damage, byTheCaster * Damage), (Lost(Friend), Lost(Hero)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_last_wish_is_carried_out_at_the_units_death_or_when_that_is_feigned(bool dies)
    {
        Scene();
        var wish = With(Make(Enemies, Hurt()), b => b.SkillTrigger = SkillTrigger.OnDead);
        // The wish waits as a status for 9 seconds, longer than the test runs, so it cannot lapse
        // before it is called on.
        Happen(Hero, IssueSkillOnDead, $"{wish.ID}", seconds: 9);
        Assert.Equal(0, Lost(Enemy));

        if (dies)
            Kill(Hero, Enemy);
        else
            Happen(Hero, IssueDeadSkill);
        // Both ways must strike the enemy exactly once. IssueDeadSkill calls on the wish while the
        // hero is still alive.
        World.RunSeconds(0.1);

        Assert.Equal(Damage, Lost(Enemy));
    }

    [Fact]
    public void A_lent_skill_and_a_confusion_end_with_their_statuses()
    {
        Scene();
        int id = Make(Self).ID;
        Happen(Enemy, AddASkill, $"{id}", seconds: 1);
        Happen(Enemy, ChaoSAmry, seconds: 1);
        Assert.Equal((true, true), (Enemy.skillHandler.GetSkill(id) != null, Enemy.baseAI is ExAIChaos));

        // Each status lasts 1 second and each Happen has used 0.1 already, so both are over by
        // now.
        World.RunSeconds(1.1);

        Assert.Equal((false, false), (Enemy.skillHandler.GetSkill(id) != null, Enemy.baseAI is ExAIChaos));
    }

    [Theory]
    [InlineData(false, 50)]
    [InlineData(true, 40)]
    public void What_lasts_only_while_its_caster_lives_is_not_given_by_the_fallen(bool falls, float strength)
    {
        Scene();
        // Cast of TrialSkills is called directly, because the inherited Cast would let time pass
        // and the strength would arrive before the hero falls.
        TrialSkills.Cast(
            Hero, Make("FriendsOrEnmies=0", Add(AttributeType.Strength, 10, (int)SkillDurationType.UntilCasterDead)), Friend);
        if (falls)
            Kill(Hero, Enemy);
        World.RunSeconds(0.5);

        // With the hero alive the friend has 40 + 10 strength. If the hero has fallen before the
        // status takes hold, the 40 stay as they were.
        Assert.Equal(strength, Friend.Strength);
    }

    [Fact]
    public void Whose_raised_attack_is_halved_has_no_less_than_none_when_the_raise_ends()
    {
        Scene();
        Give(Enemy, Hero.ConvertToCasterData(), Add(AttributeType.Strength, 100, 1));
        Happen(Enemy, GetArmyCostAndReduceAtkAndHp);
        // 40 + 100 is 140, and half of it is 70.
        Assert.Equal(70, Enemy.Strength);

        World.RunSeconds(1.2);

        // Taking the raise of 100 back from 70 would leave -30, so the strength has to stop at
        // zero.
        Assert.Equal(0, Enemy.Strength);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(9)]
    public void Whoever_is_frozen_in_a_blow_against_a_friend_lands_it_only_if_he_is_still_confused(int seconds)
    {
        Scene();
        Happen(Hero, ChaoSAmry, seconds: seconds);
        Hero.ctrl.OnSyncAttack(Hero.Position, [$"{Friend.Bid}"]);
        // Lets the blow begin before the freeze arrives; without it there would be no attack to
        // interrupt.
        World.RunFrames();
        Give(Hero, Enemy.ConvertToCasterData(), Move(AffectMoveType.AffectMoveFreeze, 2));
        // The freeze ends after about 2 seconds. A confusion of 1 second is over by then and the
        // friend must be spared, while one of 9 seconds still holds and the blow lands.
        World.RunSeconds(3);

        Assert.Equal(seconds > 2, Lost(Friend) > 0);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_unit_changes_sides_unless_it_is_a_wolf_of_a_loyal_pack(bool isLoyal)
    {
        Scene(null, 602);
        var wolf = Born(Them, 602, 30, -30);
        // Loyalty is an attribute of the player's model and not of the wolf, so it is set on their
        // side as a whole.
        Them.Model.SetDynamic(AttributeType.WolfNoBeBetray, isLoyal ? 1 : 0);

        // The hero is the caster, so a wolf that gives in comes over to our side.
        Happen(wolf, Betray);

        Assert.Equal(isLoyal ? CardFaction.Opponent : CardFaction.Local, wolf.Faction);
    }

    [Theory]
    [InlineData(Transfiguration, CardFaction.Opponent)]
    [InlineData(TransfigurationToCasterFaction, CardFaction.Local)]
    public void A_transfigured_unit_makes_way_for_another(AffectEventType type, CardFaction side)
    {
        Scene();
        Happen(Enemy, type, $"{Golem}");
        World.RunSeconds(0.6);

        // The property still refers to the removed unit, so this relies on the unit's own ==
        // operator, which treats a removed one as null. Assert.Null would look at the reference
        // and fail.
        Assert.True(Enemy == null);
        // The golem must be born on the very spot where the enemy stood.
        Assert.Equal(new Vector3(0, 0, -10), Assert.Single(ArmyManager.inst.GetArmiesByCardId(Golem, side)).BornPosition);
    }

    [Fact]
    public void A_summoned_unit_that_becomes_another_for_the_other_side_leaves_its_summoners_group()
    {
        Scene();
        Enemy.IsSummonUnit = true;
        Enemy.SummonSign = "its summoner";
        Happen(Enemy, TransfigurationToCasterFaction, $"{Golem}");
        World.RunSeconds(0.6);

        var golem = Assert.Single(ArmyManager.inst.GetArmiesByCardId(Golem, CardFaction.Local));
        // The new unit still counts as summoned, but a kept sign would tie it to a summoner on the
        // side it has left.
        Assert.True(golem.IsSummonUnit && golem.SummonSign != "its summoner");
    }

    [Theory]
    [InlineData(100, 1)]
    [InlineData(0, 0)]
    public void A_banished_unit_goes_and_its_card_comes_back_by_luck(int chance, int cards)
    {
        Scene();
        var golem = Put(Us, Golem, 40, 60)[0];
        // Counted after the golem was played, so that the later difference is only the card that
        // comes back.
        int before = Us.HandCards.Count;

        Happen(golem, ForceDestoryArmy2HandCards, $"{chance},0");
        World.RunSeconds(4);

        Assert.Equal((true, before + cards), (golem == null, Us.HandCards.Count));
    }

    [Fact]
    public void What_the_authority_has_drawn_holds_for_a_client_that_would_draw_otherwise()
    {
        Scene();
        var (stolen, dropped, coming) = (Them.StackCards[3], Us.HandCards[2], Us.StackCards[0]);

        // Each call names a card by its PrId, and the client has to take just that one instead of
        // drawing for itself.
        Receive(Hero, RandomGetEnemyStackCard, stolen.PrId);
        Receive(Us.Model, RandomClearOneHandCard, dropped.PrId);

        Assert.DoesNotContain(stolen, Them.StackCards);
        Assert.DoesNotContain(dropped, Us.HandCards);
        // The stolen card is compared by CardId, since the card in our hand need not be the same
        // object as the one from their pile.
        Assert.Equal(stolen.CardId, Us.HandCards[^1].CardId);

        // There it was in the hand already.
        Us.GetNextCardsFromStackCards(TypeForGet.RandomForRule, 1);
        // No time runs between the draw and this loss, so the card must vanish even if it is still
        // on its way to the hand.
        Receive(Us.Model, RandomClearOneHandCard, coming.PrId);
        World.RunSeconds(4);
        Assert.DoesNotContain(coming, Us.HandCards.Concat(Us.StackCards));

        void Receive(ArmyStatusBaseModel owner, AffectEventType type, string drawn)
        {
            // Builds the status as it comes from the authority: the outcome of the draw is
            // attached as ForDraw, and OnSyncAddStatus takes it in place of a local request.
            var status = ArmyStatus.CreateSkillAffectStatus(Hero.ConvertToCasterData(), Event(type));
            status.SetCustomData(StatusExtParamType.ForDraw, drawn);
            owner.StatusManager.OnSyncAddStatus(status);
        }
    }

    /// <summary>Both sides begin with four cards in hand; we have 4 cost and they 10.</summary>
    [Theory]
    [InlineData(false, ExchangeBothCost, "0", "4 4 10 4")]
    [InlineData(false, RandomGetEnemyStackCard, "0", "5 4 4 10")]
    [InlineData(false, ForceBothPlayersGetSomeCards, "2,101,1,0", "5 5 4 10")]
    [InlineData(false, ChangeCostCDToZero, "0", "4 4 10 10")]
    [InlineData(true, ChangeCostCDToZero, "0", "4 4 10 10")]
    [InlineData(true, ChangeCost, "3", "4 4 7 10")]
    [InlineData(true, ChangeCost, "-2", "4 4 2 10")]
    [InlineData(true, GetNextCard, "2,-1,0,0", "6 4 4 10")]
    [InlineData(true, GetNextCard, "2,3,0,0", "5 4 4 10")]
    [InlineData(true, ForceGetSomeCardsById, "1,604_1#608_9", "5 4 4 10")]
    [InlineData(true, ForceGetSomeCards, "101,102,104", "7 4 4 10")]
    [InlineData(true, ForceGetSomeCards, "101,102,104#2", "6 4 4 10")]
    [InlineData(true, RandomClearOneHandCard, "0", "3 4 4 10")]
    [InlineData(true, GetMaxCostOpponentCardInRange, "30", "5 4 4 10")]
    [InlineData(true, OblationOpponentCard, "0,100", "3 4 4 10")]
    [InlineData(true, ShowNextCard, "0", "4 4 4 10")]
    [InlineData(true, ShowOppentNextCard, "0", "4 4 4 10")]
    public void An_event_changes_hands_and_cost(bool isOnPlayer, AffectEventType type, string parameter, string handsAndCost)
    {
        // With a recovery cycle of 999 no cost comes back by itself during the test, and a hand
        // limit of 9 leaves room for the cards that are drawn.
        Scene(new Sparring { Rules = new(
            ) { ["cost_recover_rule"] = "1", ["cost_recovery_cycle"] = 999, ["maxHandCardsCount"] = 9 } });
        Us.SetCurrentCost(4);

        if (isOnPlayer)
            Rule(type, parameter);
        else
            Happen(Hero, type, parameter);
        // Drawn and stolen cards take time to arrive, so the hands are counted only after 5
        // seconds.
        World.RunSeconds(5);

        // The order is our hand, their hand, our cost, their cost. For ExchangeBothCost, "4 4 10
        // 4" means that the hands stay and the 4 and 10 have changed places.
        Assert.Equal(handsAndCost, $"{Us.HandCards.Count} {Them.HandCards.Count} {Us.CurrentCostNum} {Them.CurrentCostNum}");
    }

    /// <summary>We have 9 energy and they 3 on the authority, where a card that we have paid 4 for has not arrived.</summary>
    [Fact]
    public void Energy_is_exchanged_as_the_authority_has_it_and_a_card_on_its_way_stays_paid()
    {
        Scene(new Sparring { Rules = new() { ["cost_recover_rule"] = "1", ["cost_recovery_cycle"] = 999 } });
        // The client has already taken off the 4 for the card on its way, so it shows 5 where the
        // authority has 9.
        Us.SetCurrentCost(9 - 4);
        Them.SetCurrentCost(3);
        var status = ArmyStatus.CreateSkillAffectStatus(Hero.ConvertToCasterData(), Event(ExchangeBothCost, "0"));
        // The number is the change for team one, so its sign depends on which team we are. Here we
        // go from 9 to 3, which is -6.
        status.SetCustomData(StatusExtParamType.ForDraw, Us.Team == BattleTeam.One ? "-6" : "6");

        Hero.StatusManager.OnSyncAddStatus(status);

        // 5 - 6 would be -1 and is held at zero, while they get 3 + 6 = 9. Merely swapping the
        // client's own numbers would give them 5.
        Assert.Equal((0, 9), (Us.CurrentCostNum, Them.CurrentCostNum));
    }

    [Theory]
    [InlineData(999, 0)]
    [InlineData(1000, 1)]
    public void A_strike_for_a_card_draws_one_only_when_it_kills(int damage, int drawn)
    {
        Scene();
        Happen(Enemy, DamageAndGetCardIfKill, $"{damage}");
        World.RunSeconds(2);

        // 999 damage leaves the enemy 1 life and our hand at four cards; 1000 kills him and brings
        // a fifth.
        Assert.Equal((damage, 4 + drawn), (Lost(Enemy), Us.HandCards.Count));
    }

    [Theory]
    [InlineData(OblationSelfOnDead, "100", 1)]
    [InlineData(OblationSelfOnDead, "0", 0)]
    [InlineData(OblationHeroCardOnDead, "0", 0)]
    public void A_footman_who_was_offered_up_can_be_put_back_into_the_pile(AffectEventType type, string chance, int returned)
    {
        Scene();
        // Counted before the offering, because only what the later rule puts back should make a
        // difference.
        int pile = Us.StackCards.Count;
        Happen(Friend, type, chance);
        World.RunSeconds(3);

        // The offered card returns only through this rule, and only if the chance let it be
        // offered. A footman is not taken by OblationHeroCardOnDead.
        Rule(PutOblationCardIntoStack, "0");
        World.RunSeconds(3);

        Assert.Equal(pile + returned, Us.StackCards.Count);
    }

    [Fact]
    public void A_rule_hurts_its_own_crystal_through_all_armour_and_an_event_can_take_a_unit_off_unkilled()
    {
        Scene();
        Set(OurCrystal, "Armor=2800");
        Rule(DamageSelfBoss, "150");
        Happen(Enemy, ForceDestroy);

        // The full 150 get through an armour of 2800. The hero caused the enemy's removal, but it
        // must not count as a kill of his.
        Assert.Equal((150, 0, 0), (Lost(OurCrystal), Lost(TheirCrystal), Hero.KillNumber));
        Assert.Null(ArmyManager.inst.GetArmyWithBid(Enemy.Bid, onlyAlive: true));
    }

    [Fact]
    public void A_price_change_takes_in_later_cards_and_is_undone_for_exactly_those_it_changed()
    {
        Scene();
        Rule(ChangeCardCost, $"0,{(int)CardType.Pawn},-1", seconds: 2);
        // The archers come into the hand while the price change is running, so they must be
        // cheaper too.
        Rule(ForceGetSomeCards, $"{Archers}");
        // Goes through every card that GetAllCard gives: pawns cost 1 less and all others their
        // printed cost.
        Assert.All(
            Us.GetAllCard(), card => Assert.Equal(card.Cost - (card.Type == CardType.Pawn ? 1 : 0), Us.GetCardRealCost(card)));

        World.RunSeconds(2.1);

        // About 2.3 seconds have passed since the rule of 2 seconds began, and every card must be
        // back at its own cost, with nothing added to those that were never changed.
        Assert.All(Us.GetAllCard(), card => Assert.Equal(card.Cost, Us.GetCardRealCost(card)));
    }

    [Theory]
    [InlineData(BanPlayerUseCard, "4,1", false, true)]
    [InlineData(BanPlayerUseCardBySubType, "30,4,1", true, false)]
    [InlineData(BanPlayerUseCardBySubType, "10,4,1", true, true)]
    public void A_ban_lasts_as_long_as_its_status(AffectEventType type, string parameter, bool weMay, bool theyMay)
    {
        Scene();
        Born(Us, Golem, 40, 40);

        Rule(type, parameter, seconds: 1);
        // Read about 0.1 seconds into a ban of 1 second, and again after 1.1 more, when both sides
        // must be free to play.
        Assert.Equal((weMay, theyMay), MayPlayTroops());
        World.RunSeconds(1.1);
        Assert.Equal((true, true), MayPlayTroops());

        static (bool, bool) MayPlayTroops() =>
            (Us.CheckIsCanPlay(CardOf(Us, Footmen)), Them.CheckIsCanPlay(CardOf(Them, Footmen)));
    }

    [Fact]
    public void A_card_of_the_pile_is_played_for_nothing_where_the_caster_stands()
    {
        Scene();
        Rule(RandomStackCard, $"-1,-1,{(int)CardSubType.Golem}");
        World.RunSeconds(1.2);

        Assert.Equal(Hero.Position, Assert.Single(ArmyManager.inst.GetArmiesByCardId(Golem, CardFaction.Local)).BornPosition);
        // Once played, the card goes to the end of the pile and does not leave it.
        Assert.Equal(Golem, Us.StackCards[^1].CardId);
    }

    [Fact]
    public void A_fallen_crystal_loses_the_battle_only_when_its_last_protector_has_fallen()
    {
        Scene();
        foreach (var protector in (ArmyBaseModel[])[Hero, Friend])
        {
            // Each protector casts the rule himself, so there are two protections, and the fall of
            // one caster must leave the other's in force.
            TrialSkills.Cast(protector, With(
                Make("Self=0 FriendsOrEnmies=0", Add(AttributeType.IsCannotBeDefeatedForCrystal, 1, -1)), b =>
                    b.type = SkillBaseType.Rule));
        }

        Kill(OurCrystal, Enemy);
        Kill(Hero, Enemy);
        World.RunSeconds(1);
        // The crystal and one protector are gone, yet the friend alone must keep the battle open.
        Assert.False(Field.IsBattleCompleted);

        Kill(Friend, Enemy);
        RunUntil(() => Field.IsBattleCompleted);
    }

    /// <param name="isLedByHero">The story sends some players into battle with a hero in place of their crystal.</param>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(false, true)]
    public void One_whose_protector_goes_over_to_the_enemy_or_who_gives_up_has_lost(bool givesUp, bool isLedByHero)
    {
        Scene();
        if (isLedByHero)
        {
            // Takes the crystal off the field and marks the friend as Boss in its place, so the
            // battle has to be decided by a unit that is not a crystal.
            OurCrystal.ctrl.OnSyncForceDestroyArmy();
            Friend.SetSignType(ArmySignType.Boss);
            ArmyFrameBuffer.MarkDirty();
        }
        TrialSkills.Cast(Hero, With(
            Make("Self=0 FriendsOrEnmies=0", Add(AttributeType.IsCannotBeDefeatedForCrystal, 1, -1)), b =>
                b.type = SkillBaseType.Rule));
        Kill(OurCrystal, Enemy);
        // Seven seconds without an end show that the hero's protection really holds, so that the
        // end awaited below comes from what is done next.
        World.RunSeconds(7);
        Assert.False(Field.IsBattleCompleted);

        if (givesUp)
            Field.ThrowInTheTowel();
        else
            Happen(Hero, Betray, by: Enemy);

        RunUntil(() => Field.IsBattleCompleted);
    }

    [Fact]
    public void The_race_skills_change_sides_with_their_buttons_and_each_side_keeps_its_wait()
    {
        Scene(new Sparring { OurSkill = 4, TheirRace = CardRace.Undeads, TheirSkill = 5 });
        // Gives our side a wait of 20 seconds and leaves theirs at none, so that one can tell
        // whether the waits moved along with the skills.
        Us.Model.GetRaceSkillInfos()!.RefreshCooldown(20);

        Happen(Hero, ExchangeCrystalSkill);

        // Skills 5 and 4 have changed places, and skill 12 stays with both crystals.
        Assert.Equal([5, 12], OurCrystal.skillHandler.SkillInfos.Select(skill => skill.ID));
        Assert.Equal([12, 4], TheirCrystal.skillHandler.SkillInfos.Select(skill => skill.ID));
        // About 0.1 seconds of the 20 have gone by, hence the rounding. The wait belongs to the
        // side and not to the skill.
        Assert.Equal((20, 0), (MathF.Round(Us.GetRaceSkillCD()), Them.GetRaceSkillCD()));
        // The button must hold the very skill object of the crystal, not one that merely has the
        // same ID.
        Assert.Same(OurCrystal.skillHandler.GetSkill(5), Us.View!.SceneObject.GetInChildren<BattleSkillItemCtrl>()!.SkillInfo);
    }

    [Theory]
    [InlineData(GetNextCard, "1,-1,0,0", "未定义此类型：GetNextCard")]
    [InlineData(AfterDeadIssueSkillByKill, "3", "参数个数配置错误")]
    [InlineData(CriticalDamage, "twice", "twice")]
    [InlineData(DamageSputter, "50", "no field 2")]
    public void A_wrong_event_is_reported_and_does_nothing(AffectEventType type, string parameter, string report)
    {
        Scene();
        Happen(Enemy, type, parameter);

        // The rows are wrong in different ways: GetNextCard is put on a unit and not on a player,
        // one parameter has too few values, one is no number, and one lacks its second field. The
        // report must be logged, and the test goes on without an exception.
        AssertLogged(report);
        Assert.Equal(0, Lost(Enemy));
    }

    /// <summary>
    /// The hero is the caster unless another is named. The 0.1 seconds run here count towards the
    /// length of any status given.
    /// </summary>
    private void Happen(
        ArmyBaseModel unit, AffectEventType type, string parameter = "0", float seconds = 0, ArmyBaseModel? by = null)
    {
        Give(unit, (by ?? Hero).ConvertToCasterData(), Event(type, parameter, seconds));
        World.RunSeconds(0.1);
    }

    /// <summary>
    /// Goes through a real cast by the hero. The type Rule makes the event work on our side as a
    /// whole, its hand, cost and crystal, where Happen would put it on a unit.
    /// </summary>
    private void Rule(AffectEventType type, string parameter, float seconds = 0) =>
        Cast(With(Make("Self=0 FriendsOrEnmies=0", Event(type, parameter, seconds)), b => b.type = SkillBaseType.Rule));
}
