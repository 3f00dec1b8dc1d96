using System.Text.RegularExpressions;
using Expression;

namespace Arvenhold.Client.Core;

public static partial class LogicUtils
{
    [GeneratedRegex("E[0-9]+")]
    private static partial Regex Placeholder { get; }

    /// <summary>The numbers of a formula's placeholders in order ("E1+E12>E1" gives 1, 12, 1); null when one has none.</summary>
    public static List<int>? ParsingEventConfig(string str)
    {
        var numbers = new List<int>();
        foreach (var part in str.Split('E').Skip(1).Where(part => part != ""))
        {
            var end = part.AsSpan().IndexOfAnyExceptInRange('0', '9');
            if (!int.TryParse(end < 0 ? part : part.AsSpan(0, end), out var number))
                return Failed<List<int>?>("配置错误:" + str, null);
            numbers.Add(number);
        }

        return numbers;
    }

    /// <summary>Puts values in place of whole placeholders: E1 is not found inside E12, nor inside a value put in.</summary>
    public static string ReplaceEventValue(string str, IReadOnlyDictionary<int, string> dicValues)
    {
        var unused = dicValues.Keys.ToHashSet();
        var result = Placeholder.Replace(str, placeholder =>
        {
            if (!int.TryParse(placeholder.ValueSpan[1..], out var number) || !dicValues.TryGetValue(number, out var value))
                return placeholder.Value;
            unused.Remove(number);
            return value;
        });

        if (unused.Count > 0)
        {
            var values = dicValues.Select(entry => KeyValuePair.Create(entry.Key.ToString(), (object?)entry.Value));
            Log.Error($"解析错误,{str},{MessageJson.Write(new MessageMap(values))}");
        }

        return result;
    }

    /// <summary>The result of a formula without placeholders as text ("True", "2.5"); null when it fails.</summary>
    public static string? GetResultOfExpression(string expression)
    {
        try
        {
            var formula = new Formula { OnEvaluateFailed = message => Log.Error("Evaluation Failed:" + message) };
            formula.Statement = expression;
            return formula.Evaluate()?.AsString ?? Failed<string?>("Evaluation failed, expression:" + expression, null);
        }
        catch (Exception e)
        {
            return Failed<string?>("Error:" + e.Message, null);
        }
    }
}
