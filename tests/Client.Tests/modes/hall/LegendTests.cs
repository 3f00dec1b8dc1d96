using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

/// <summary>The legends' tricks and the shared camp, in battles in which no robot plays unless it is asked to.</summary>
public sealed class LegendTests : UnitTest
{
    private const int TombWarden = 304;

    private static List<ArmyBaseModel> Towers => [.. ArmyManager.inst.GetAliveArmies(CardFaction.Opponent, CardType.Tower)];

    private static BattlePlayerCtrl Ally => BattlePlayerManager.inst.GetCtrlByPid(BattlePlayerManager.inst.FriendLocalPlayerId)!;

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void The_bells_wear_down_only_when_both_are_struck(int struck, bool wearsDown)
    {
        Meet(DemoHall.Vesper);
        var bells = Towers;

        Keep(seconds: 12, every: 0.5f, () => bells.Take(struck).ToList().ForEach(bell => Strike(bell, 50)));

        Assert.Equal(wearsDown, bells[0].Hp < bells[0].MaxHp - 500);
    }

    [Fact]
    public void A_bell_in_peace_takes_the_strongest_unit_and_gives_its_life_to_its_mistress()
    {
        Meet(DemoHall.Vesper);
        var (strong, weak) = (Stand(Us, Footmen, 20, 60, "MaxHp=900 Hp=900"), Stand(Us, Footmen, -20, 60, "MaxHp=300 Hp=300"));
        AwaitBirths();
        TheirCrystal.InitAttribute(AttributeType.Hp, 5000);

        RunUntil(() => strong.IsDead, 60);

        Assert.False(weak.IsDead);
        RunUntil(() => TheirCrystal.Hp == 5900, 2);
    }

    [Fact]
    public void Before_Kiri_nothing_dear_can_be_played()
    {
        var deck = Server.Get<RecommendedDecks>().All.First(idea => idea.Deck.Cards.Any(card => card.Cost > 5)).Deck;
        Meet(DemoHall.Kiri, deck);

        var hand = Us.GetAllCard();

        Assert.Contains(hand, card => card.Cost > 5);
        Assert.All(hand, card => Assert.Equal(card.Cost <= 5, Us.CheckIsCanPlay(card)));
    }

    [Fact]
    public void Orichal_mends_whenever_anybody_is_healed()
    {
        Meet(DemoHall.Orichal);
        Towers.ForEach(tower => Kill(tower, OurCrystal));
        TheirCrystal.InitAttribute(AttributeType.Hp, 3000);
        World.RunSeconds(5);
        Assert.Equal(3000, TheirCrystal.Hp);
        var patient = Stand(Us, Footmen, 20, 60, "MaxHp=900 Hp=100");
        AwaitBirths();

        var cure = TrialSkills.Add(AttributeType.Hp, 50);
        cure.damageType = DamageType.Recover;
        cure.affectType = AffectType.Cure;
        TrialSkills.Cast(patient, TrialSkills.Make("Self=0", cure));

        RunUntil(() => TheirCrystal.Hp > 3000, 3);
        World.RunSeconds(5);
        Assert.Equal(3060, TheirCrystal.Hp);
    }

    [Fact]
    public void Orichals_plate_gives_way_to_many_blows_and_closes_again()
    {
        Meet(DemoHall.Orichal);
        float whole = TheirCrystal.Armor;

        Keep(seconds: 6, every: 1, () => Strike(TheirCrystal, 1));
        Assert.InRange(TheirCrystal.Armor, whole * 0.7f, whole - 1);
        Keep(seconds: 6, every: 0.1f, () => Strike(TheirCrystal, 1));
        Assert.InRange(TheirCrystal.Armor, 0, whole * 0.4f);
        World.RunSeconds(5);
        Assert.Equal(whole, TheirCrystal.Armor, 0.1f);
    }

    [Fact]
    public void The_king_keeps_what_his_forges_give_him_only_while_they_stand_but_their_fall_fills_his_energy()
    {
        Meet(DemoHall.Cinder);
        float bare = TheirCrystal.Strength;

        World.RunSeconds(25);
        Assert.True(TheirCrystal.Strength > bare * 1.2f);
        Them.SetCurrentCost(0);
        Towers.ForEach(forge => Kill(forge, OurCrystal));
        World.RunSeconds(2);
        Assert.Equal(Them.CurrentMaxCostNum, Them.CurrentCostNum);
        Assert.Equal(bare, TheirCrystal.Strength, 0.1f);
    }

    [Fact]
    public void A_robot_ally_keeps_off_the_players_flank_and_gives_up_with_the_player()
    {
        new DemoHall(Server, Pilot).Fight(DemoHall.Vesper);
        HashSet<(int Card, int Unit, float X)> born = [];
        Keep(seconds: 45, every: 1, () => born.UnionWith(
            ArmyManager.inst.GetArmiesByPid(Ally.Pid, onlyAlive: true).Where(unit => !unit.IsSummonUnit)
                .Select(unit => (unit.CardModel.CardId, unit.Bid, unit.BornPosition.X))));

        // A swarm that is put down in the shared middle is wider than that.
        var troops = born.GroupBy(unit => unit.Card, unit => unit.X).ToList();
        Assert.True(troops.Count > 3);
        Assert.All(
            troops, troop => Assert.True(troop.Average() < OurCrystal.Position.X, $"Card {troop.Key} is on the player's flank."));

        Field.ThrowInTheTowel();
        RunUntil(() => Field.IsBattleCompleted, 5);
    }

    [Fact]
    public void The_second_ally_plays_by_hand_and_gets_no_further_than_the_shared_middle()
    {
        new DemoHall(Server, Pilot).Fight(DemoHall.Vesper, plan => plan with
        {
            Seats =
            [
                plan.Seats[1] with { IsTeamMain = true, CampPlaces = plan.Seats[0].CampPlaces, Robot = null },
                plan.Seats[0] with { IsTeamMain = false, CampPlaces = plan.Seats[1].CampPlaces, IsUnshuffled = true },
                plan.Seats[2] with { Robot = null },
            ],
        });
        World.RunSeconds(3);
        int cardId = Us.HandCards[0].CardId;

        Pilot.Play(cardId, HandPilot.Ground(55, 55));
        World.RunSeconds(1);

        var units = ArmyManager.inst.GetArmiesByPid(Us.Pid, onlyAlive: true).FindAll(unit => unit.CardID == cardId);
        Assert.Equal(CardFaction.Teammate, units[0].Faction);
        Assert.InRange(units.Average(unit => unit.BornPosition.X), 10, 34);
    }

    [Fact]
    public void An_ally_who_exchanges_energy_with_the_legend_leaves_the_leaders_alone()
    {
        Meet(DemoHall.Vesper);
        Us.SetCurrentCost(3);
        Ally.SetCurrentCost(1);
        Them.SetCurrentCost(7);

        var allysCrystal = ArmyHelper.GetBossByPid(Ally.Pid)!;
        var swap = ArmyStatus.CreateEventStatus(allysCrystal.ConvertToCasterData(), AffectEventType.ExchangeBothCost, "0");
        allysCrystal.StatusManager.RequestAddStatus(swap, true);

        Assert.Equal((3f, 7f, 1f), (Us.CurrentCostNum, Ally.CurrentCostNum, Them.CurrentCostNum));
    }

    [Fact]
    public void The_legends_army_goes_on_to_the_second_crystal_however_far_from_the_first_it_stands()
    {
        Meet(DemoHall.Vesper);
        var allysCrystal = ArmyHelper.GetBossByPid(Ally.Pid)!;
        Kill(ArmyManager.inst.GetAliveArmies(CardFaction.Teammate, CardType.Tower).Single(), TheirCrystal);
        Kill(OurCrystal, TheirCrystal);
        Pilot.WaitFor("\"A crystal has fallen! It is up to an ally now.\"");

        Put(Them, TombWarden, x: 75, z: 100);

        RunUntil(() => allysCrystal.Hp < allysCrystal.MaxHp, 40);
    }

    [Fact]
    public void The_legend_for_one_is_a_stage_without_stars_whose_result_counts_its_fee_and_its_prize()
    {
        var hall = new DemoHall(Server, Pilot);
        hall.Promote();
        var legends = Server.Get<Legends>();
        Server.Run(() =>
        {
            while (legends.FreeBattlesOf(Me.PlayerID) > 0)
                legends.Charge(Me.PlayerID, legends.Find(DemoHall.Kiri)!);
        });
        hall.Open();
        hall.Brief(DemoHall.Kiri);
        Pilot.Click("StartBattleBtn");
        new StoryFight(Server, Pilot).AwaitFight();

        World.RunSeconds(16); // The server believes no quicker win.
        Field.ForceBattleVictory();
        Pilot.WaitFor("CommonFinishDialog_Win");

        var entry = new RecordReader(((List<object?>)BattleNet.inst.originalData!).Single());
        Assert.Equal((4, false), (entry.List("output").Count, entry.Has("starInfo")));
        Pilot.WaitFor($"\"{Server.Run(() => Server.Get<Wallet>().Total(Me.PlayerID, ResType.Gold))}\"");
    }

    [Fact]
    public void The_result_has_a_row_for_an_ally_of_whom_the_settlement_says_nothing()
    {
        Meet(DemoHall.Vesper);
        var page = LogicUtils.AddChild<LegendHallFinishDialogCtrl>(Panel,
            "BuildOut/SceneTemplates/FinallyDialog/LegendHallFinishDialog_Win")!;

        page.ShowDialog(BattleResult.Victory, Json($"[null, {{'pid': '{Us.Pid}', 'otherRes': []}}]"));

        Assert.Equal(["Ann", Ally.Model.Nickname],
            page.SceneObject.GetAllInChildren<LegendHallFinishDialogItemCtrl>().Select(row => row.PlayerName.Value));
    }

    private static void Strike(ArmyBaseModel victim, float damage) =>
        Hit(victim, OurCrystal.ConvertToCasterData(), damage, DamageType.AttackDamage);

    private void Meet(string legendId, Deck? deck = null)
    {
        var hall = new DemoHall(Server, Pilot);
        hall.Promote();
        hall.Fight(legendId, plan => plan with
        {
            Seats = [.. plan.Seats.Select(
                (seat, index) => seat with { Robot = null, Deck = index == 0 && deck != null ? deck : seat.Deck })],
        });
        World.RunSeconds(2);
    }

    private void Keep(float seconds, float every, Action doing)
    {
        for (float passed = 0; passed < seconds; passed += every)
        {
            doing();
            World.RunSeconds(every);
        }
    }
}

public sealed class HallEveningTests : GameTest
{
    [Fact]
    public void A_new_player_opens_a_room_is_joined_by_a_robot_and_fights_a_legend_to_the_end()
    {
        StartGame();
        PlaySteps("legends");
    }
}
