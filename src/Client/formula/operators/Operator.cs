/*
 * Gives operators a token, a priority and an Evaluate that maps operands to one value. Binary and
 * unary operators pass their calculation to the base constructor as a delegate, and Evaluate
 * checks the operand count before calling it.
 */
using Value = Expression.Operand.Operand;

namespace Expression.Operator;

public abstract class Operator(string token, Operator.PriorityType prio) : Token
{
    /// <summary>Later ones bind tighter.</summary>
    public enum PriorityType { Logic, Compare, Bitwise, AddAndSub, MulAndDiv, Function, Unary, Parentheses }

    public override bool IsOperator => true;

    public string TokenName => token;

    public PriorityType Priority => prio;

    public abstract Value Evaluate(params ReadOnlySpan<Value> operands);

    /// <summary>
    /// Positive when this operator binds tighter: Mul (4) against Add (3) gives 1, Add against Mul
    /// gives -1, and Add against Sub gives 0.
    /// </summary>
    public int ComparePriority(Operator that) => Math.Sign(Priority - that.Priority);
}

public abstract class BinaryOperator(string token, Operator.PriorityType prio, Func<Value, Value, Value> compute)
    : Operator(token, prio)
{
    public override bool IsBinary => true;

    /// <summary>
    /// The pattern needs at least two operands and ignores further ones; with none or one, this
    /// throws.
    /// </summary>
    public override Value Evaluate(params ReadOnlySpan<Value> operands) => operands is [var first, var second, ..]
        ? compute(first, second)
        : throw new NotSupportedException($"Binary operator '{TokenName}' needs two operands.");
}

public abstract class UnaryOperator(string token, Func<Value, Value> compute) : Operator(token, PriorityType.Unary)
{
    public override bool IsUnary => true;

    public override Value Evaluate(params ReadOnlySpan<Value> operands) => operands is [var operand, ..]
        ? compute(operand)
        : throw new NotSupportedException($"Operator '{TokenName}' needs one operand.");
}

/// <summary>Marks a group, whose own tree hangs at the node's right.</summary>
public sealed class Parentheses() : Operator("(", PriorityType.Parentheses)
{
    public override bool IsParentheses => true;

    public override Value Evaluate(params ReadOnlySpan<Value> operands) =>
        throw new NotSupportedException("A group is evaluated through its tree.");
}
