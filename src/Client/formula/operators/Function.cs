/*
 * Turns a function name met in a formula into an object that can compute it. CreateFunction looks
 * the name up in a static table and builds a fresh object, whose constructor sets the argument
 * limits. Evaluate then checks the operand count, turns the operands into doubles and hands them
 * to the subclass's Compute.
 */
using Value = Expression.Operand.Operand;

namespace Expression.Operator;

/// <summary>A function that formulas call by its name, in any letter case. Making one object of a class registers it.</summary>
public abstract class Function : Operator
{
    /// <summary>
    /// The built-in functions are listed here because a class otherwise enters the table only once
    /// an object of it is made.
    /// </summary>
    private static readonly Dictionary<string, Type> GlobalFunctionDictionary = new(StringComparer.OrdinalIgnoreCase)
    {
        [nameof(Sum)] = typeof(Sum),
        [nameof(Average)] = typeof(Average),
        [nameof(Power)] = typeof(Power),
    };

    protected Function(string funcName, PriorityType prio = PriorityType.Function) : base(funcName.ToLowerInvariant(), prio) =>
        RegisterFunction(this);

    public override bool IsFunction => true;

    public uint MinArgumentNum { get; set; }

    public uint MaxArgumentNum { get; set; } = ushort.MaxValue;

    /// <summary>The first class registered under a name keeps it.</summary>
    public static void RegisterFunction(Function func) => GlobalFunctionDictionary.TryAdd(func.TokenName, func.GetType());

    public static bool IsSupportedFunction(string funcName) => GlobalFunctionDictionary.ContainsKey(funcName);

    /// <summary>
    /// The class needs a public constructor without parameters. That constructor registers the
    /// class again, which TryAdd ignores.
    /// </summary>
    public static Function CreateFunction(string funcName) => GlobalFunctionDictionary.TryGetValue(funcName, out var type)
        ? (Function)Activator.CreateInstance(type)!
        : throw new NotImplementedException($"Function '{funcName}' not implemented.");

    public sealed override Value Evaluate(params ReadOnlySpan<Value> operands)
    {
        // Runs before Compute, so Power can read arguments[0] and arguments[1] without a check of
        // its own.
        if (operands.Length < MinArgumentNum || operands.Length > MaxArgumentNum)
            throw new NotSupportedException($"Too many or few arguments for function '{TokenName}'.");

        var numbers = new double[operands.Length];
        for (var i = 0; i < numbers.Length; i++)
            numbers[i] = operands[i].AsFloat;
        // Compute works in double; the result is narrowed to float only here.
        return new Value((float)Compute(numbers));
    }

    protected abstract double Compute(double[] arguments);
}

public sealed class Sum : Function
{
    public Sum() : base("Sum") => MinArgumentNum = 1;

    protected override double Compute(double[] arguments) => arguments.Sum();
}

public sealed class Average : Function
{
    /// <summary>
    /// Without this minimum, LINQ's Average would throw InvalidOperationException on an empty
    /// array.
    /// </summary>
    public Average() : base("Average") => MinArgumentNum = 1;

    protected override double Compute(double[] arguments) => arguments.Average();
}

public sealed class Power : Function
{
    public Power() : base("Power") => MinArgumentNum = 2;

    protected override double Compute(double[] arguments) => Math.Pow(arguments[0], arguments[1]);
}
