using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public class RobotBattleTests : BattleTest
{
    private const int Footmen = 101, Archers = 102, Watchtower = 109, Arrows = 110, Lancers = 104;

    private readonly List<(int Card, Vector3 At)> _plays = [];

    public RobotBattleTests() => BattlePlayerCtrl.UsedCard += (player, card) =>
    {
        if (player.Model.IsRobot && card.Type is not (CardType.Crystal or CardType.Tower))
            _plays.Add((card.CardId, card.BornPos));
    };

    [Theory]
    [InlineData(RobotGrade.Careless)]
    [InlineData(RobotGrade.Fair)]
    [InlineData(RobotGrade.Sharp)]
    public void A_player_who_does_nothing_loses(RobotGrade grade)
    {
        Fight(new Sparring { Robot = grade });
        Assert.Equal(grade == RobotGrade.Sharp, BattleCardManager.inst.isInitedCardDataForAI);
        var ours = ArmyHelper.GetFriendBoss(Us.Faction)!;

        RunUntil(() => Field.IsBattleCompleted, 300);

        Assert.True(ours.IsDead);
        Assert.Equal(0, Us.BoomCount);
    }

    [Fact]
    public void A_robot_keeps_its_spell_and_its_turret_until_enemies_come_and_then_aims_at_the_crowd()
    {
        Meet(RobotGrade.Fair, Arrows, Watchtower);
        Them.SetCurrentCost(7);
        Them.CostRecoverPerSecond = 0;
        World.RunSeconds(6);
        Assert.Empty(_plays);

        List<ArmyBaseModel> crowd = [.. Put(Us, Footmen, 60, 100), .. Put(Us, Archers, 60, 110)];
        Them.SetCurrentCost(10);
        RunUntil(() => _plays.Count == 2, 6);

        Assert.Contains(crowd, unit => Vector3.Distance(unit.Position, _plays.Single(play => play.Card == Arrows).At) < 45);
        Assert.InRange(_plays.Single(play => play.Card == Watchtower).At.Z, -70, -40);
    }

    [Fact]
    public void One_who_plays_in_order_passes_over_a_spell_that_would_help_nobody()
    {
        const int draught = 610;
        Meet(RobotGrade.Careless, draught, Footmen);

        RunUntil(() => _plays.Count > 0, 15);

        Assert.Equal(Footmen, _plays[0].Card);
    }

    [Theory]
    [InlineData(RobotGrade.Careless, 7, 103)]
    [InlineData(RobotGrade.Fair, 10, Watchtower)]
    public void No_robot_sits_on_its_energy_because_its_first_card_or_its_turret_could_wait(RobotGrade grade, float energy, int played)
    {
        Meet(grade, grade == RobotGrade.Careless ? [Watchtower, 103] : [Arrows, Watchtower]);
        Them.SetCurrentCost(energy);

        RunUntil(() => _plays.Count > 0, 6);

        Assert.Equal(played, _plays[0].Card);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_robot_gathers_its_energy_until_a_tower_is_struck(bool isStruck)
    {
        Meet(RobotGrade.Fair, Footmen);
        Them.SetCurrentCost(3);
        Them.CostRecoverPerSecond = 0;
        var tower = ArmyManager.inst.GetAliveArmies(Them.Faction, CardType.Tower).First();
        if (isStruck)
            Put(Us, Archers, tower.Position.X, tower.Position.Z + 40);

        World.RunSeconds(8);

        Assert.Equal(isStruck, _plays.Count > 0);
    }

    [Fact]
    public void A_robot_heals_the_wounded_where_the_fight_is_and_nobody_who_stands_aside_while_its_camp_is_stormed()
    {
        const int draught = 610;
        Fight(new Sparring { Ours = [Footmen], Theirs = [draught, Footmen] });
        var robot = Them.SceneObject.Get<RobotCardsPlayCtrl>()!;
        Them.Discards(Them.HandCards.FindAll(card => card.CardId != draught));
        for (int i = 0; i < 3; i++)
            Wound(Stand(Them, 80 - 4 * i, -140));
        Stand(Us, -20, -130);
        var defender = Stand(Them, -30, -130);
        World.RunSeconds(0.5);
        Assert.Null(robot.AnalysisBattleSitulation(Them.GetBattleSituation()));

        Wound(defender);
        World.RunSeconds(0.5);
        var aim = robot.AnalysisBattleSitulation(Them.GetBattleSituation())!.BornPos;

        Assert.InRange(Vector3.Distance(aim, defender.Position), 0, 24);

        static ArmyBaseModel Stand(BattlePlayerCtrl side, float x, float z) => Sparring.Stand(side, Footmen, new Vector3(x, 0, z));

        static void Wound(ArmyBaseModel unit) => Sparring.Set(unit, AttributeType.Hp, unit.MaxHp / 2);
    }

    [Fact]
    public void A_robot_aims_at_where_its_targets_will_be()
    {
        Fight(new Sparring { Theirs = [Arrows] });
        var riders = Put(Us, Lancers, 0, 40);
        RunUntil(() => riders.TrueForAll(rider => rider.view.IsInNormalMove), 8);

        var aim = RobotHelper.GetBornPosition(Them.GetBattleSituation(), new RobotPlayData(Sparring.CardOf(Them, Arrows)), Them);
        World.RunSeconds(0.7);

        Assert.All(riders, rider => Assert.InRange(Vector3.Distance(rider.Position, aim), 0, 12));
    }

    [Theory]
    [InlineData(RobotGrade.Careless)]
    [InlineData(RobotGrade.Fair)]
    public void Whoever_is_besieged_waits_for_no_dear_card_and_builds_no_font_for_nobody(RobotGrade grade)
    {
        const int font = 208;
        Meet(grade, Lancers, font, Footmen);
        Them.SetCurrentCost(3);
        Them.CostRecoverPerSecond = 0;
        var crystal = ArmyHelper.GetFriendBoss(Them.Faction)!;
        Put(Us, Archers, crystal.Position.X, crystal.Position.Z + 40);

        RunUntil(() => _plays.Count > 0, 10);

        Assert.Equal(Footmen, _plays[0].Card);
    }

    [Theory]
    [InlineData(2, 6, false, true)]
    [InlineData(6, 2, false, false)]
    [InlineData(6, 2, true, false)]
    [InlineData(2, 6, true, true)]
    public void A_robot_exchanges_energy_only_with_one_who_has_more_however_much_it_is_in_danger(
        float own, float enemys, bool isInDanger, bool isPlayed)
    {
        const int shellGame = 528;
        Fight(new Sparring { Theirs = [shellGame] });
        if (isInDanger)
            Sparring.Stand(Us, Footmen, new Vector3(0, 0, -100));
        Them.SetCurrentCost(own);
        Us.SetCurrentCost(enemys);

        var play = Them.SceneObject.Get<RobotCardsPlayCtrl>()!.AnalysisBattleSitulation(Them.GetBattleSituation());

        Assert.Equal(isPlayed, play != null);
    }

    [Theory]
    [InlineData(0, -30, 30)]
    [InlineData(55, 30, 50)]
    [InlineData(-55, -50, -30)]
    public void A_robot_meets_intruders_on_the_road_by_which_they_come(float x, float from, float to)
    {
        Meet(RobotGrade.Fair, Archers);
        Put(Us, Footmen, x, -40);

        RunUntil(() => _plays.Count == 1, 6);

        Assert.InRange(_plays[0].At.X, from, to);
        Assert.Equal(-66, _plays[0].At.Z);
    }

    [Fact]
    public void A_sharp_robot_puts_its_archers_a_bowshot_from_an_intruder_and_its_fighters_on_the_enemys_archers()
    {
        Fight(new Sparring { Ours = [Footmen, Archers], Theirs = [Footmen, Archers] });
        Sparring.Stand(Us, Footmen, new Vector3(60, 0, -70));
        Sparring.Stand(Us, Archers, new Vector3(-40, 0, -45));

        Assert.InRange(Vector3.Distance(new Vector3(60, 0, -120), PlaceOf(Archers)), 0, 8);
        Assert.InRange(Vector3.Distance(new Vector3(-40, 0, -45), PlaceOf(Footmen)), 0, 8);

        Vector3 PlaceOf(int card) => RobotHelper.GetPlaceInFormation(new RobotPlayData(Sparring.CardOf(Them, card)), Them)!.Value;
    }

    [Fact]
    public void A_robot_puts_nothing_into_a_building_and_lights_no_cell_of_the_players()
    {
        Fight(new Sparring { Theirs = [Watchtower] });
        var (built, card) = (Put(Them, Watchtower, 0, -57)[0], new RobotPlayData(Sparring.CardOf(Them, Watchtower)));

        var places = Enumerable.Range(0, 40)
            .Select(_ => RobotHelper.GetBornPosition(Them.GetBattleSituation(), card, Them)).ToList();

        Assert.All(places, place => Assert.InRange(Vector3.Distance(place, built.Position), 2 * built.BodyRadius - 1, 60));
        Assert.All(Field.GridManager.Cells, cell => Assert.Equal(GridColorType.None, cell.CurColor));
        Assert.Equal(built.BodyRadius, Vector3.Distance(built.Position, RobotHelper.OutOfBuildings(built.Position)), 0.1);
    }

    [Fact]
    public void A_careless_robot_waits_for_its_first_card_and_no_robot_plays_without_the_authority()
    {
        Meet(RobotGrade.Careless, Footmen, 103);
        Them.SetCurrentCost(1);
        Them.CostRecoverPerSecond = 0;
        World.RunSeconds(6);
        Assert.Empty(_plays);

        Push("BROADCAST_CHANGE_MAIN_PLAYER", new MessageMap { ["battleId"] = Field.battleId, ["newMainPid"] = Them.Pid });
        Them.SetCurrentCost(10);
        World.RunSeconds(3);
        Assert.Empty(_plays);
    }

    [Fact]
    public void Nobody_spends_the_cards_of_a_person_who_may_be_back_in_a_moment()
    {
        Fight(new Sparring { Theirs = [Footmen], Rules = new MessageMap { ["initCostNum"] = 10 } });
        Leave();
        World.RunSeconds(7);
        Leave(); // The server's word that they are loading the battle again.
        World.RunSeconds(9);
        Assert.Empty(_plays);

        RunUntil(() => _plays.Count > 0, 4);

        void Leave() => Push("BROADCAST_CHANGE_TO_ROBOT",
            new MessageMap { ["battleId"] = Field.battleId, ["disconnectedPid"] = Them.Pid, ["mainPid"] = Us.Pid });
    }

    [Theory]
    [InlineData(CardRace.Terrans, 7, -40)]
    [InlineData(CardRace.Protoss, 18, -108)]
    public void A_robot_saves_its_race_skill_for_the_danger_that_it_answers(CardRace race, int skill, float intrudersAt)
    {
        Fight(new Sparring { Robot = RobotGrade.Fair, Theirs = [Arrows], TheirRace = race, TheirSkill = skill });
        Them.DisableCards(Them.HandCards, isLimit: true);
        Them.Model.GetRaceSkillInfos()!.RefreshCooldown(0);
        World.RunSeconds(5);
        Put(Us, Footmen, 0, 90);
        World.RunSeconds(2);
        Assert.Equal(0, Them.GetRaceSkillCD());

        Put(Us, Footmen, 0, intrudersAt);

        RunUntil(() => Them.GetRaceSkillCD() > 0, 8);
    }

    private void Meet(RobotGrade grade, params int[] cards) => Fight(new Sparring
    {
        Robot = grade,
        Theirs = cards,
        Rules = new MessageMap { ["initCostNum"] = 10, ["isGetBomb"] = "0", ["get_card_rule"] = "0" },
    });
}
