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

    [Theory]
    [InlineData(2, false)]
    [InlineData(5, true)]
    public void One_who_plays_in_order_keeps_his_first_card_as_its_rule_says_until_his_hand_is_full(int cards, bool isPlayed)
    {
        Meet(RobotGrade.Careless, [Watchtower, .. Enumerable.Repeat(Footmen, cards - 1)]);
        Them.SetCurrentCost(7);
        Them.CostRecoverPerSecond = 0;

        World.RunSeconds(4);

        Assert.Equal(isPlayed ? [Watchtower] : [], _plays.Take(1).Select(play => play.Card));
    }

    [Fact]
    public void No_robot_plays_what_it_cannot_pay_or_without_the_authority()
    {
        Meet(RobotGrade.Careless, Lancers, Footmen);
        Them.SetCurrentCost(3);
        Them.CostRecoverPerSecond = 0;
        World.RunSeconds(6);
        Assert.Empty(_plays);

        Push("BROADCAST_CHANGE_MAIN_PLAYER", new MessageMap { ["battleId"] = Field.battleId, ["newMainPid"] = Them.Pid });
        Them.SetCurrentCost(10);
        World.RunSeconds(3);
        Assert.Empty(_plays);
    }

    [Fact]
    public void A_robot_sends_its_troops_where_a_tower_has_fallen_and_defends_its_camp_in_the_middle()
    {
        Fight(new Sparring { Theirs = [Archers] });
        var card = new RobotPlayData(Sparring.CardOf(Them, Archers));
        var tower = ArmyManager.inst.GetAliveArmies(Them.Faction, CardType.Tower).First();
        Sparring.Set(tower, AttributeType.Hp, 0);
        World.RunSeconds(1);
        Assert.All(Places(), place => Assert.InRange(place.X * Math.Sign(tower.Position.X), 30, 48));
        Assert.All(Places(), place => Assert.InRange(place.Z, -66, -48));

        Sparring.Stand(Us, Footmen, new Vector3(60, 0, -70));

        Assert.All(Places(), place => Assert.InRange(place.X, -30, 24));
        Assert.All(Places(), place => Assert.Equal(-66, place.Z));

        List<Vector3> Places() =>
            [.. Enumerable.Range(0, 20).Select(_ => RobotHelper.GetBornPosition(Them.GetBattleSituation(), card, Them))];
    }

    [Theory]
    [InlineData(Footmen, -59.5, -67.5)]
    [InlineData(Watchtower, null, null)]
    public void By_statistics_a_robot_plays_what_winners_played_where_they_put_it_but_builds_by_the_rules(
        int favourite, double? x, double? z)
    {
        Fight(new Sparring { Theirs = [Footmen, Watchtower] });
        var pools = BattleCardManager.inst;
        pools.UpdatePlayCardFactorWeight((List<object?>)PlayerTest.Json("[{'factor': 'localHandsCount', 'weight': 3}]")!);
        pools.BuildCardDataForAI([$"{favourite},0,0,10", $"{favourite},10,2,10"]);
        pools.BuildCardPosForAI([$"{favourite},10,2,3;4,10"]);
        pools.isInitedCardDataForAI = true;

        var play = Them.SceneObject.Get<RobotCardsPlayCtrl>()!.AnalysisBattleSitulation(Them.GetBattleSituation())!;

        Assert.Equal(favourite, play.Model.CardId);
        if (x == null)
            Assert.InRange(play.BornPos.Z, -70, -40);
        else
            Assert.Equal(new Vector3((float)x, 0, (float)z!), play.BornPos);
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
