/*
 * Pins down the formula language through its three entry points. GetResultOfExpression turns a
 * text into a result string, or into null with a logged reason. Formula itself reports to a
 * callback and can still give the value of what it had parsed. ParsingEventConfig and
 * ReplaceEventValue handle the E-number placeholders in a formula's text.
 */
using Expression;

namespace Arvenhold.Client.Tests.Formulas;

public sealed class FormulaTests : WorldTest
{
    /// <summary>
    /// Several rows differ from C#. In 1||0&amp;&amp;0 the operators run from left to right,
    /// (1||0)&amp;&amp;0, which is False; with &amp;&amp; binding tighter it would be True. A stray
    /// character ends its group but keeps the value so far: (1 $ 2)+1 is 1+1. Numbers print with
    /// seven significant digits. Function names ignore case, a trailing comma adds nothing and
    /// "abc" sums as 0, so SUM(1,2,)+sum("7","abc") is 3+7. The shift count wraps at 32:
    /// -8&gt;&gt;33 shifts by 1 and gives -4.
    /// </summary>
    [Theory]
    [InlineData("2*3+4", "10")]
    [InlineData("10-2-3", "5")]
    [InlineData("1+2*3-4/2", "5")]
    [InlineData("-2+3", "1")]
    [InlineData("2*-3", "-6")]
    [InlineData("--2", "2")]
    [InlineData("(1)+(2)*(3)", "7")]
    [InlineData("-(1+2)*((3))", "-9")]
    [InlineData(" =1+1 ", "2")]
    [InlineData("(1+2", "3")]
    [InlineData("(1 $ 2)+1", "2")]
    [InlineData("1+2 3", "3")]
    [InlineData("-7%4", "-3")]
    [InlineData("7>=3&&4<5", "True")]
    [InlineData("1||0&&0", "False")]
    [InlineData("3!=4", "True")]
    [InlineData("3==1+2", "True")]
    [InlineData("!TRUE||~1", "False")]
    [InlineData("true+false", "False")]
    [InlineData("1+true", "2")]
    [InlineData("10>true", "True")]
    [InlineData("\"2\">10", "True")]
    [InlineData("\"a\"<\"B\"", "True")]
    [InlineData("\"a\"+0.5+\"\\", "a0.5\\")]
    [InlineData("6^3", "5")]
    [InlineData("(5&3)+1", "1")]
    [InlineData("-8>>33", "-4")]
    [InlineData("1/3", "0.3333333")]
    [InlineData("12345678", "1.234568E+07")]
    [InlineData("0.00001", "1E-05")]
    [InlineData(".25", "0.25")]
    [InlineData("2e3", "2000")]
    [InlineData("2.5e+3", "2500")]
    [InlineData("1e5+3", "100003")]
    [InlineData("1.2E+07", "1.2E+07")]
    [InlineData("SUM(1,2,)+sum (\"7\",\"abc\")", "10")]
    [InlineData("Average(1,Sum(1,1))*2", "3")]
    [InlineData("1+Power(2,10,99)", "1025")]
    public void Formulas_have_their_own_rules(string formula, string expected) =>
        Assert.Equal(expected, LogicUtils.GetResultOfExpression(formula));

    /// <summary>
    /// Parsing stops at the fault and the part before it is still evaluated: 4+1 x gives 5. The
    /// last row shows that &amp;&amp; does not skip its right side, since 0&amp;&amp;1/0 still
    /// divides and has no result.
    /// </summary>
    [Theory]
    [InlineData("1 $ 2", "Char '$' not supported.", "1")]
    [InlineData("3=3", "Char '=' not supported.", "3")]
    [InlineData("1 2", "Number should not appear here", "1")]
    [InlineData("4+1 x", "Invalid char 'x' at pos 4", "5")]
    [InlineData("2(3)", "Invalid '(' at pos 1", "2")]
    [InlineData("2!3", "Invalid '!' operator at pos 1", "2")]
    [InlineData("sum(1)sum(2)", "Function should not appear here", "1")]
    [InlineData("0&&1/0", "Divide by zero", null)]
    public void An_invalid_operation_goes_to_the_callback_and_keeps_the_tree_so_far(string text, string message, string? result)
    {
        var messages = new List<string>();
        // Initializers run in written order, so the callback is in place before the statement is
        // set and hears faults from either step.
        var formula = new Formula { OnEvaluateFailed = messages.Add, Statement = text };
        Assert.Equal(result, formula.Evaluate()?.AsString);
        Assert.Equal([message], messages);
    }

    [Theory]
    [InlineData("1.2.3", "Evaluation Failed:Invalid number format at pos 3")]
    [InlineData(".", "Evaluation Failed:'.' is invalid number.")]
    [InlineData("abc", "Evaluation Failed:Unmatched '(' at pos 3")]
    [InlineData("sum(1,2", "Evaluation Failed:Unmatched '(' at pos 7")]
    [InlineData("1/0", "Evaluation failed, expression:1/0")]
    [InlineData("Max(1,2)", "Error:Function 'Max' not implemented.")]
    [InlineData("Power(2)", "Error:Too many or few arguments for function 'power'.")]
    [InlineData("1%0", "Error:Attempted to divide by zero.")]
    [InlineData("1+2(3)", "Error:A group cannot follow an operand.")]
    [InlineData("sum(1,,2)", "Error:An operand is missing.")]
    [InlineData("1+", "Error:An operand is missing.")]
    [InlineData("", "Error:An operand is missing.")]
    public void A_formula_without_a_result_gives_null_and_says_why(string formula, string logged)
    {
        Assert.Null(LogicUtils.GetResultOfExpression(formula));
        AssertLogged(logged);
        // Tolerated for all rows, because a row may log one of these besides the message it
        // asserts.
        AllowError("Error:An operand is missing.");
        AllowError("Evaluation Failed:Divide by zero");
    }

    /// <summary>
    /// Half a million repeats would overflow the stack of an unguarded recursive parser, and .NET
    /// cannot catch that. Open brackets meet a nesting limit; the chain of 1+ has no brackets and
    /// is stopped by the check for remaining stack.
    /// </summary>
    [Theory]
    [InlineData("(", "Error:Brackets are nested deeper")]
    [InlineData("sum(", "Error:Brackets are nested deeper")]
    [InlineData("1+", "Error:Insufficient stack")]
    public void A_monstrous_formula_fails_without_ending_the_game(string piece, string logged)
    {
        Assert.Null(LogicUtils.GetResultOfExpression(string.Concat(Enumerable.Repeat(piece, 500_000)) + "1"));
        AssertLogged(logged);
    }

    [Fact]
    public void Placeholders_are_listed_in_order()
    {
        // Repeats are kept, so E1 is listed twice. A final E without digits adds nothing, while E
        // before a letter makes the whole result null.
        Assert.Equal([1, 12, 1], LogicUtils.ParsingEventConfig("E1+E12>E1"));
        Assert.Equal([], LogicUtils.ParsingEventConfig("x>E"));
        Assert.Null(LogicUtils.ParsingEventConfig("Ea"));
        AssertLogged("配置错误:Ea");
    }

    [Fact]
    public void Only_whole_placeholders_are_replaced()
    {
        // Plain text replacement of E1 would also hit the start of E12 and give 5+52>5. A number
        // without a value leaves its placeholder in the text and is logged.
        Assert.Equal("5+7>5", LogicUtils.ReplaceEventValue("E1+E12>E1", new Dictionary<int, string> { [1] = "5", [12] = "7" }));
        Assert.Equal("E12", LogicUtils.ReplaceEventValue("E12", new Dictionary<int, string> { [1] = "5" }));
        AssertLogged("""解析错误,E12,{"1":"5"}""");
    }
}
