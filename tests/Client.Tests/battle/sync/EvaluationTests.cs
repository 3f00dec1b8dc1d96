/*
 * Checks the score a finished battle gets from configured rules: each case goes through Score,
 * which installs the rules, lets the controller read them and asks for the result of a victory.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class EvaluationTests : UnitTest
{
    [Fact]
    public void A_duel_is_scored_by_the_servers_rules_and_any_broken_rule_spoils_the_score()
    {
        Truce(new Sparring { Mode = BattleMode.MatchOneVsOne });
        // The rules call this value E1 and the next one E13, so "E13>E1#E13+E1" holds as 70 > 5
        // and adds 75 to the 100 at the start.
        BattleStatistics.inst.UpdateAttribute(BattleStatisticsType.VictorPlayerHp, 5);
        BattleStatistics.inst.UpdateAttribute(BattleStatisticsType.OpponentBossReducedHp, 70);
        AllowError("config表中没有此key");
        AllowError("calculateTotalEvaluateScore");
        (string? Start, string? Rules, int Score)[] cases =
        [
            ("100", "E1>4#20;;E1>5#300;", 120),
            ("100", "E13>E1#E13+E1#ignored", 175),
            (null, null, 10),
            ("many", "E1==5#-3", 7),
            ("100", "E1#20", -1),
            ("100", "E1>4#2.5", -1),
            ("100", "E1>4", -1),
            ("100", "E8>100#5", -1),
        ];

        // A missing or unreadable start counts as 10, hence 10 - 3 = 7, while one malformed rule
        // makes the whole score -1.
        Assert.All(cases, c => Assert.Equal(c.Score, Score(c.Start, c.Rules)));
    }

    [Fact]
    public void Training_is_not_scored()
    {
        Truce();

        Assert.Equal(-3, Score("100", "1>0#5"));
    }

    private static int Score(string? start, string? rules)
    {
        ConfigSystem.GetInstance().InitConfig(
            start == null ? [] : new() { ["PVPEvaluateInitScore"] = start, ["PVPEvaluateExpression"] = rules });
        var judge = Field.SceneObject.Get<BattleEvaluateController>()!;
        judge.InitBattleEvaluate();
        return judge.GetEvaluateScoreOnBattleComplete(BattleResult.Victory);
    }
}
