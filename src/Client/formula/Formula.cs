using System.Runtime.CompilerServices;
using Expression.Operator;
using Operation = Expression.Operator.Operator;
using Value = Expression.Operand.Operand;

namespace Expression;

/// <summary>
/// A formula of the robots' rules or the battle's score, such as "7>=3&amp;&amp;Sum(1,2)&lt;5". Invalid operations, in parsing
/// and in evaluating, go to <see cref="OnEvaluateFailed"/>; every other error is thrown to the caller.
/// </summary>
public sealed class Formula
{
    private string _statement = "";

    public Formula()
    {
    }

    public Formula(string statement) => Statement = statement;

    public delegate void EvaluateFailedDelegate(string msg);

    public EvaluateFailedDelegate? OnEvaluateFailed { get; set; }

    /// <summary>Setting it parses the text. A failed parse keeps the tree built so far.</summary>
    public string Statement
    {
        get => _statement;
        set
        {
            if (value == _statement)
                return;
            _statement = value.Trim();
            if (_statement.StartsWith('='))
                _statement = _statement[1..];
            Parse();
        }
    }

    public ExpressionNode? ExpressionTree { get; private set; }

    /// <summary>The value of the last evaluation that succeeded; null after a parse.</summary>
    public Value? Result { get; private set; }

    public Value? Evaluate()
    {
        try
        {
            Result = Evaluate(ExpressionTree);
        }
        catch (InvalidOperationException e)
        {
            OnEvaluateFailed?.Invoke(e.Message);
        }

        return Result;
    }

    private void Parse()
    {
        ExpressionTree = null;
        Result = null;
        var tree = new TreeBuilder();
        try
        {
            new FormulaParser(_statement, tree).Parse();
        }
        catch (InvalidOperationException e)
        {
            OnEvaluateFailed?.Invoke(e.Message);
        }

        ExpressionTree = tree.Root;
    }

    private static Value Evaluate(ExpressionNode? node)
    {
        // The tree is as deep as the formula is long, and a stack that overflows cannot be caught.
        RuntimeHelpers.EnsureSufficientExecutionStack();
        return (node ?? throw new MissingOperandException()).Token switch
        {
            Value operand => operand,
            Operation { IsBinary: true } binary => binary.Evaluate(Evaluate(node.Left), Evaluate(node.Right)),
            Operation { IsUnary: true } unary => unary.Evaluate(Evaluate(node.Right)),
            Parentheses => Evaluate(node.Right),
            Function function => function.Evaluate(EvaluateArguments(node)),
            _ => throw new InvalidOperationException("Unknown operation"),
        };
    }

    private static Value[] EvaluateArguments(ExpressionNode call)
    {
        var values = new List<Value>();
        for (var link = call.Right; link != null; link = link.Right)
            values.Add(Evaluate(link.Left));
        return [.. values];
    }
}
