namespace Expression;

/// <summary>
/// A node of a formula's tree. A binary operator has both children; a prefix operator and a group have their operand at the
/// right. A call's arguments hang at its right as a chain of nodes without a token, each with one argument at its left.
/// </summary>
public sealed class ExpressionNode(Token? token = null)
{
    public ExpressionNode? Left;
    public ExpressionNode? Right;
    public Token? Token = token;

    /// <summary>The copy shares the children.</summary>
    public ExpressionNode Copy() => new(Token) { Left = Left, Right = Right };
}
