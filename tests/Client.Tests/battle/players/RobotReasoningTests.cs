using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

/// <summary>What robots work out without a field.</summary>
public class RobotReasoningTests : WorldTest
{
    [Theory]
    [InlineData("2 3 4", 7, "3 4")]
    [InlineData("1 1 4", 4, "1 1")]
    [InlineData("1 1 5", 5, "5")]
    [InlineData("5 6", 4, "")]
    [InlineData("0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0", 0, "0")]
    public void The_card_comes_from_the_set_that_uses_the_cost_best(string costs, float available, string expected)
    {
        var player = new SceneObject().Add<BattlePlayerCtrl>();
        var situation = Situation((BattleSituationType.CurrentCost, available));
        var hand = costs.Split(' ').Select(cost => new RobotPlayData(new CardBaseModel { Cost = int.Parse(cost) })).ToList();

        var played = Enumerable.Range(0, 20).Select(_ => RobotHelper.GetDataByBiggestUtilizationOfCost(player, situation, hand));

        Assert.Equal(expected.Split(' ').Distinct(), played.Select(play => $"{play?.Model.Cost}").Distinct().Order());
    }

    [Theory]
    [InlineData("(E1>2.4)&&E12", true)]
    [InlineData("!E12", false)]
    [InlineData("E1+1", false)]
    [InlineData("", false)]
    [InlineData("E85==0", false)]
    public void A_rule_holds_only_when_it_works_out_as_true(string rule, bool expected)
    {
        AllowError("属性值获取失败：Card_Effective_CurativeDose");
        var situation = Situation((BattleSituationType.CurrentCost, 2.5f), (BattleSituationType.LocalBossBeingThreaten, true));

        Assert.Equal(expected, RobotHelper.CalculateConfig(situation, rule));
    }

    [Fact]
    public void Every_card_has_a_rule_for_robots_and_none_is_kept_or_urged_whatever_happens()
    {
        var situations = Enumerable.Range(0, 200).Select(_ => Situation(
            [.. Enum.GetValues<BattleSituationType>()
                .Select(type => (type, (object)(Chance.Range(0, 2) * Chance.Range(0, 9) * Scale(type))))]))
            .ToList();
        var cards = new CardCatalogue().All.Where(card => card.IsCollectible)
            .Select(card => CardSamples.Parse<CardBaseModel>(CardSamples.Record(card.Id))).ToList();

        Assert.All(cards, card => Assert.NotEqual("", card.MustPlayCondition + card.NotPlayCondition));
        Assert.All(cards.SelectMany(card => new[] { card.MustPlayCondition, card.NotPlayCondition }).Except([""]), rule =>
            Assert.InRange(situations.Count(situation => RobotHelper.CalculateConfig(situation, rule)), 1, situations.Count - 1));

        static int Scale(BattleSituationType type) => type switch
        {
            BattleSituationType.LocalBossHp => 300,
            BattleSituationType.LocalMaxAttackExcludeBoss or BattleSituationType.OpponentMaxAttackExcludeBoss => 30,
            _ => 1,
        };
    }

    [Fact]
    public void Statistics_weigh_a_card_and_a_cell_by_their_share_and_keep_the_last_cards_apart()
    {
        var pools = BattleCardManager.inst;
        pools.UpdatePlayCardFactorWeight((List<object?>)PlayerTest.Json("[{'factor': 'localUnitsCount', 'weight': 2}]")!);
        pools.BuildCardDataForAI(["101,0,0,40", "101,1,3,10", "101,2,1,9", "6,2,1,4", "101,50,101,3", "101,51,1,8"]);
        pools.BuildCardPosForAI(["101,1,3,4;7,5"]);

        Assert.Equal(5000, pools.GetWeightOfPlayCard(101, 1, 3));
        Assert.Equal(0, pools.GetWeightOfPlayCard(101, 2, 1));
        Assert.Equal(13, pools.GetPlayCardCount(0, 2, 1));
        Assert.Equal(3, pools.GetPlayCardCount(101, 50, 101));
        Assert.Equal(5000, pools.GetWeightOfPlayCardPos(101, 1, 3, 4, 7));
    }

    [Fact]
    public void Without_a_clear_favourite_the_statistics_robot_waits_but_not_for_ever()
    {
        var situation = Situation([.. Enum.GetValues<BattleSituationType>().Select(type => (type, (object)0))]);
        situation.CurMeetCards = [new RobotPlayData(new CardBaseModel { CardId = 101 })];
        RobotHelper.noSolutionCount = 0;

        int turns = Enumerable.Range(0, 60).First(_ => RobotHelper.GetBestSolutionCard(situation) != null);

        Assert.InRange(turns, 10, 40);
        Assert.Equal(0, RobotHelper.noSolutionCount);
    }

    [Fact]
    public void A_spell_is_aimed_where_it_covers_the_most()
    {
        Poj1981.GetTarget([new(50, 0, 50), new(0, 0, 0), new(0, 0, 3)], 2, out var centre);
        Assert.True(Vector3.Distance(new Vector3(MathF.Sqrt(1.75f), 0, 1.5f), centre) < 0.001f);

        List<Vector3> apart = [new(0, 0, 0), new(5, 0, 0)];
        Poj1981.GetTarget(apart, 2, out centre);
        Assert.Contains(centre, apart);
    }

    [Theory]
    [InlineData(BattleMode.MatchOneVsOne, true, 100, "0 7 14")]
    [InlineData(BattleMode.MatchOneVsOne, true, 0, "7 14 21")]
    [InlineData(BattleMode.MatchOneVsOne, false, 100, "")]
    [InlineData(BattleMode.Train, true, 100, "")]
    public void Only_a_matched_robot_chats_and_only_so_often(
        BattleMode mode, bool isMatchedRobot, int greetingChance, string expected)
    {
        ConfigSystem.GetInstance().InitConfig((MessageMap)PlayerTest.Json($$"""
            {'OpenRobotSendMsg': 1, 'RobotSendFirstCheckValue': {{greetingChance}}, 'RobotMsgMixCount': 3, 'RobotMsgMaxCount': 3,
             'RobotMsgIntervalMinTime': 7, 'RobotMsgIntervalMaxTime': 7}
            """)!);
        BattlePlayerManager.inst.CreatePlayerModels(mode, "A", false, false, "A", [], isMatchedRobot);
        var (chat, said, second) = (new BattleFieldRobotChatHelper(), new List<int>(), 0);
        chat.RobotRandomSendMsg += () => said.Add(second);
        chat.initRobotSendMsgTimeValue();

        for (; second < 60; second++)
            chat.checkRobotRandomSendMsg(true, second);

        Assert.Equal(expected, string.Join(' ', said));
    }

    private static BattleSituation Situation(params (BattleSituationType Type, object Value)[] attributes)
    {
        var situation = new BattleSituation();
        foreach (var (type, value) in attributes)
            situation.InitAttribute(type, value);
        return situation;
    }
}
