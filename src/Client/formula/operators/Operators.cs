/*
 * Defines the concrete operators of formulas, each as a token, a priority level and a short
 * calculation. The inherited Evaluate checks the operand count and runs the lambda, in which a is
 * the first operand and b the second.
 */
namespace Expression.Operator;

// The operators from the loosest to the tightest. The levels are not those of C: "&&", "||", "==" and "!=" share the lowest,
// and "^" and the shifts stand with "*". The rules on the server are written for these levels.

public sealed class Or() : BinaryOperator("||", PriorityType.Logic, (a, b) => new(a.AsBoolean || b.AsBoolean));

/// <summary>
/// Both operands already have their values when the lambda runs, so a false a spares only the
/// reading of b as a boolean, not its calculation. ComparePriority between this and Or gives 0.
/// </summary>
public sealed class And() : BinaryOperator("&&", PriorityType.Logic, (a, b) => new(a.AsBoolean && b.AsBoolean));

public sealed class Equal() : BinaryOperator("==", PriorityType.Logic, (a, b) => new(a.CompareTo(b) == 0));

public sealed class NotEqual() : BinaryOperator("!=", PriorityType.Logic, (a, b) => new(a.CompareTo(b) != 0));

public sealed class Greater() : BinaryOperator(">", PriorityType.Compare, (a, b) => a > b);

public sealed class GreaterEqual() : BinaryOperator(">=", PriorityType.Compare, (a, b) => a >= b);

public sealed class Less() : BinaryOperator("<", PriorityType.Compare, (a, b) => a < b);

public sealed class LessEqual() : BinaryOperator("<=", PriorityType.Compare, (a, b) => a <= b);

public sealed class BitwiseAnd() : BinaryOperator("&", PriorityType.Bitwise, (a, b) => a & b);

public sealed class BitwiseOr() : BinaryOperator("|", PriorityType.Bitwise, (a, b) => a | b);

public sealed class Add() : BinaryOperator("+", PriorityType.AddAndSub, (a, b) => a + b);

public sealed class Sub() : BinaryOperator("-", PriorityType.AddAndSub, (a, b) => a - b);

public sealed class Mul() : BinaryOperator("*", PriorityType.MulAndDiv, (a, b) => a * b);

/// <summary>
/// The divisor is tested as a float, so a zero throws here before Value's own division is reached.
/// </summary>
public sealed class Div() : BinaryOperator("/", PriorityType.MulAndDiv,
    (a, b) => b.AsFloat != 0 ? a / b : throw new InvalidOperationException("Divide by zero"));

public sealed class Mod() : BinaryOperator("%", PriorityType.MulAndDiv, (a, b) => a % b);

/// <summary>
/// The cast drops the fraction of the shift count: 2.9 shifts by 2.
/// </summary>
public sealed class ShiftLeft() : BinaryOperator("<<", PriorityType.MulAndDiv, (a, b) => a << (int)b.AsFloat);

public sealed class ShiftRight() : BinaryOperator(">>", PriorityType.MulAndDiv, (a, b) => a >> (int)b.AsFloat);

public sealed class Xor() : BinaryOperator("^", PriorityType.MulAndDiv, (a, b) => a ^ b);

public sealed class Not() : UnaryOperator("!", a => !a);

/// <summary>Despite its name, a logical not.</summary>
public sealed class BitwiseNot() : UnaryOperator("~", a => !a);

/// <summary>
/// Reads the operand through AsFloat and builds a new value, whereas Plus hands its operand back
/// unchanged.
/// </summary>
public sealed class Minus() : UnaryOperator("-", a => new(-a.AsFloat));

public sealed class Plus() : UnaryOperator("+", a => a);
