/*
 * Turns the statistics of a finished battle into one score. InitBattleEvaluate reads the start
 * score and the rules from the config and has to run first; until then there are no rules and the
 * score is the default 10. GetEvaluateScoreOnBattleComplete adds up what ScoreOf gives for each
 * rule, and Evaluate puts the current BattleStatistics figures into a formula before working it
 * out.
 */
namespace BattleLogic;

/// <summary>
/// Scores a battle between players by the server's rules, each written as "condition#value" over the statistics.
/// </summary>
public sealed class BattleEvaluateController : Component
{
    private const int DefaultScore = 10;
    private const int Failed = -1;
    private const int NotEvaluated = -3;

    private int _initScore = DefaultScore;
    private string[] _expressionList = [];

    public void InitBattleEvaluate()
    {
        var config = ConfigSystem.GetInstance();
        _initScore = int.TryParse(config.GetValueByKey("PVPEvaluateInitScore"), out int score) ? score : DefaultScore;
        _expressionList = LogicUtils.Explode(config.GetValueByKey("PVPEvaluateExpression"), ";");
    }

    /// <summary>-3 in a mode that is not scored, and -1 when any rule fails.</summary>
    public int GetEvaluateScoreOnBattleComplete(BattleResult result)
    {
        if (BattlePlayerManager.inst.CurBattleMode
            is not (BattleMode.OneVsOne or BattleMode.ConstructionOneToOne or BattleMode.MatchOneVsOne))
            return NotEvaluated;

        int score;
        try
        {
            // With a start of 10, a rule worth 5 that holds and one worth 3 that does not give 15.
            // One rule that throws makes the whole score -1.
            score = _initScore + _expressionList.Sum(ScoreOf);
        }
        catch (Exception error)
        {
            Log.Error("calculateTotalEvaluateScore Exception = " + error);
            score = Failed;
        }

        Log.Info("the evaluate score = " + score);
        return score;
    }

    /// <summary>
    /// The value is worked out only when the condition holds; otherwise the rule adds 0. Parts
    /// after a second '#' are ignored.
    /// </summary>
    private static int ScoreOf(string rule) => rule.Split('#') is [var condition, var value, ..]
        ? bool.Parse(Evaluate(condition)) ? int.Parse(Evaluate(value)) : 0
        : throw new FormatException($"the rule \"{rule}\" has no '#'");

    private static string Evaluate(string formula)
    {
        var numbers = LogicUtils.ParsingEventConfig(formula) ?? throw new FormatException($"\"{formula}\" names no statistic");
        // ToDictionary throws on a repeated key, so a statistic named twice in a formula must be
        // taken once. The figures are asked for as text, which a number can become but a map
        // cannot.
        var values = numbers.Distinct().ToDictionary(
            number => number, number => BattleStatistics.inst.GetDynamic<string>((BattleStatisticsType)number) ?? "");
        return LogicUtils.GetResultOfExpression(LogicUtils.ReplaceEventValue(formula, values))
            ?? throw new FormatException($"\"{formula}\" has no result");
    }
}
