/*
 * Sorts the words into values for events and formulas, then fills in, evaluates and prints each
 * formula. The exit code is 1 as soon as one formula has no result.
 */
namespace Arvenhold.Game;

public sealed class FormulaCommand : Command
{
    private static readonly string[] Examples =
    [
        "E12>E1", "E1+E12", "E1=5", "E12=7",
        "1+2*3", "1/3", "7>=3&&4<5", "1||0&&0", "3==1+2", "2.5e+3", "0.00001", "Average(1,2)", "power(2,10)", "\"a\"+0.5",
    ];

    public override string Usage => "--formula [TEXT... E1=5...]";

    public override string Summary => "Prints formulas with their results; without any, a table of examples.";

    public override int Run(Arguments arguments)
    {
        using var world = GameWorld.Start(arguments);
        var values = new Dictionary<int, string>();
        var formulas = new List<string>();
        // All words are sorted before any formula is evaluated, so "E1=5" may follow the formula
        // that uses it.
        foreach (var word in arguments.Values("--formula") is { Count: > 0 } given ? given : Examples)
        {
            // "E12=7" sets event 12. "3==1+2" splits into three parts and "E1>=5" leaves "1>" as
            // digits, so both count as formulas.
            if (word.Split('=') is [['E', .. var digits], var value] && int.TryParse(digits, out var number))
                values[number] = value;
            else
                formulas.Add(word);
        }

        var failures = 0;
        foreach (var formula in formulas)
        {
            // Distinct is needed because ToDictionary throws on a repeated number.
            var used = (LogicUtils.ParsingEventConfig(formula) ?? []).Distinct().Where(values.ContainsKey);
            var filled = LogicUtils.ReplaceEventValue(formula, used.ToDictionary(number => number, number => values[number]));
            var result = LogicUtils.GetResultOfExpression(filled);
            Console.WriteLine($"{formula,-24} {(filled == formula ? "" : filled),-16} {result ?? "(failed)"}");
            failures += result == null ? 1 : 0;
        }

        return failures == 0 ? 0 : 1;
    }
}
