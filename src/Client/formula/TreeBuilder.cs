using Expression.Operator;
using Operation = Expression.Operator.Operator;

namespace Expression;

/// <summary>Hangs tokens into a tree as they are read. All growth happens along the chain of right children.</summary>
internal sealed class TreeBuilder
{
    private Token? _last;

    public ExpressionNode? Root { get; private set; }

    public bool RootIsOperand => Root?.Token is { IsOperand: true };

    public bool LastIsOperand => _last is { IsOperand: true };

    /// <summary>Whether a sign that comes now is a prefix operator.</summary>
    public bool ExpectsOperand => _last is null or { IsBinary: true } or { IsUnary: true };

    public void AddOperand(Token operand)
    {
        if (RootIsOperand)
            throw new InvalidOperationException("Number should not appear here");
        Append(new ExpressionNode(operand));
    }

    public void AddCall(Function function, IEnumerable<ExpressionNode?> arguments)
    {
        var call = new ExpressionNode(function);
        var link = call;
        foreach (var argument in arguments)
            link = link.Right = new ExpressionNode { Left = argument };
        if (Root?.Token is { IsOperand: true } or { IsFunction: true })
            throw new InvalidOperationException("Function should not appear here");
        Append(call);
    }

    public void AddGroup(ExpressionNode? inner)
    {
        var group = new ExpressionNode(new Parentheses()) { Right = inner };
        for (var node = Root; node != null; node = node.Right)
        {
            if (node.Token is not Operation)
                throw new FormatException("A group cannot follow an operand.");
            if (node is { Token.IsParentheses: true, Right: not null })
            {
                // Of two groups with nothing between them, the first stands for the whole formula so far.
                group.Right = node;
                Root = group;
                _last = group.Token;
                return;
            }
        }

        Append(group);
    }

    public void AddOperator(Operation operation)
    {
        var added = new ExpressionNode(operation);
        if (Root == null || operation.IsUnary)
        {
            Append(added);
            return;
        }

        // Sink past everything that binds more loosely; what is left becomes the first operand.
        ExpressionNode? parent = null;
        var node = Root;
        while (node?.Token is Operation above && operation.ComparePriority(above) > 0)
        {
            parent = node;
            node = node.Right;
        }

        added.Left = node;
        if (parent == null)
            Root = added;
        else
            parent.Right = added;
        _last = operation;
    }

    private void Append(ExpressionNode added)
    {
        _last = added.Token;
        if (Root == null)
        {
            Root = added;
            return;
        }

        var end = Root;
        while (end.Right != null)
            end = end.Right;
        end.Right = added;
    }
}
