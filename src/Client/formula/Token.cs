namespace Expression;

/// <summary>Whatever can stand in a node of a formula's tree.</summary>
public abstract class Token
{
    public virtual bool IsOperator => false;

    public virtual bool IsOperand => false;

    public virtual bool IsBinary => false;

    public virtual bool IsUnary => false;

    public virtual bool IsFunction => false;

    public virtual bool IsParentheses => false;
}
