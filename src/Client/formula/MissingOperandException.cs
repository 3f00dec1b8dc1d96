namespace Expression;

/// <summary>Something to evaluate is absent: an empty formula, group or argument, or one side of an operator.</summary>
public sealed class MissingOperandException() : Exception("An operand is missing.");
