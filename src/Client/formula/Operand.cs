/*
 * Wraps one value whose runtime type decides how it is read, calculated and compared. The As
 * properties convert on reading and leave the value alone, and the operators put their results
 * into new operands, so the literals in a formula's tree survive repeated evaluation. Text that
 * cannot be read as a number or truth value counts as 0 or false, whereas a zero divisor throws.
 */
using System.Globalization;

namespace Expression.Operand;

/// <summary>
/// A value of a formula: a float, a truth value or a text. The bitwise operators give integers, which have no type: they print
/// their digits but count as 0 and false.
/// </summary>
public sealed class Operand(object? value) : Token
{
    /// <summary>
    /// Unwrapping one level is enough, since the inner operand was unwrapped when it was built.
    /// </summary>
    private object? _value = value is Operand other ? other._value : value;

    public Operand() : this(0f)
    {
    }

    public Operand(OperandType type) : this(EmptyValueOf(type))
    {
    }

    public enum OperandType { OperandUnknown, OperandBoolean, OperandNumber, OperandString }

    public override bool IsOperand => true;

    public OperandType Type => _value switch
    {
        float => OperandType.OperandNumber,
        bool => OperandType.OperandBoolean,
        string => OperandType.OperandString,
        _ => OperandType.OperandUnknown,
    };

    public float AsFloat
    {
        // A text is read with a point as decimal sign on every device, so "1.5" gives 1.5.
        get => _value switch
        {
            float number => number,
            true => 1,
            string text when float.TryParse(text, CultureInfo.InvariantCulture, out var number) => number,
            _ => 0,
        };
        // Setting any of the As properties also replaces the type: a number given a text becomes a
        // text.
        set => _value = value;
    }

    public bool AsBoolean
    {
        // A text counts only if it spells a truth value, so "1" is false here although AsFloat
        // reads it as 1.
        get => _value switch
        {
            float number => number != 0,
            string text => bool.TryParse(text, out var truth) && truth,
            _ => _value is true,
        };
        set => _value = value;
    }

    /// <summary>"True", "0.3333333", "1E-05".</summary>
    public string AsString
    {
        get => ValueText.Of(_value);
        set => _value = value;
    }

    /// <summary>
    /// The order of the cases matters. A text on either side joins, so "2"+3 is "23"; otherwise a
    /// number on either side adds, so 2+true is 3; two truth values are true only if both are.
    /// </summary>
    public static Operand operator +(Operand left, Operand right) => (left._value, right._value) switch
    {
        (string, _) or (_, string) => new(left.AsString + right.AsString),
        (float, _) or (_, float) => new(left.AsFloat + right.AsFloat),
        _ => new(left.AsBoolean && right.AsBoolean),
    };

    public static Operand operator -(Operand left, Operand right) => new(left.AsFloat - right.AsFloat);

    public static Operand operator *(Operand left, Operand right) => new(left.AsFloat * right.AsFloat);

    public static Operand operator /(Operand left, Operand right) => new(left.AsFloat / Divisor(right));

    public static Operand operator %(Operand left, Operand right) => new(left.AsFloat % Divisor(right));

    /// <summary>
    /// The fraction is cut off before shifting, so 5.9 &lt;&lt; 1 is 10. C# uses only the low five
    /// bits of the count, so a shift by 33 moves by 1.
    /// </summary>
    public static Operand operator <<(Operand left, int count) => new((int)left.AsFloat << count);

    public static Operand operator >>(Operand left, int count) => new((int)left.AsFloat >> count);

    public static Operand operator &(Operand left, Operand right) => new((int)left.AsFloat & (int)right.AsFloat);

    public static Operand operator |(Operand left, Operand right) => new((int)left.AsFloat | (int)right.AsFloat);

    public static Operand operator ^(Operand left, Operand right) => new((int)left.AsFloat ^ (int)right.AsFloat);

    public static Operand operator >(Operand left, Operand right) => new(left.CompareTo(right) > 0);

    public static Operand operator >=(Operand left, Operand right) => new(left.CompareTo(right) >= 0);

    public static Operand operator <(Operand left, Operand right) => new(left.CompareTo(right) < 0);

    public static Operand operator <=(Operand left, Operand right) => new(left.CompareTo(right) <= 0);

    public static Operand operator !(Operand operand) => new(!operand.AsBoolean);

    /// <summary>Numbers and truth values compare as numbers, everything else as words.</summary>
    public int CompareTo(Operand that)
    {
        // This matters for NaN, which would otherwise come out greater than itself.
        if (ReferenceEquals(this, that))
            return 0;
        // True equals 1, but a text beside a number makes both words: "10" is less than 9, because
        // the character 1 sorts before 9.
        var asNumbers = Type == that.Type ? _value is not string : (_value, that._value) is (float or bool, float or bool);
        if (!asNumbers)
            return CompareWords(AsString, that.AsString);
        return AsFloat == that.AsFloat ? 0 : AsFloat < that.AsFloat ? -1 : 1;
    }

    public override string ToString() => AsString;

    /// <summary>Dictionary order, the same on every device: letter case only breaks ties, small letters first.</summary>
    private static int CompareWords(string a, string b) =>
        Math.Sign(string.Compare(a, b, StringComparison.OrdinalIgnoreCase) is not 0 and var order
            ? order
            : string.CompareOrdinal(b, a));

    /// <summary>
    /// A text that is no number counts as 0 and throws too. Formula does not catch this exception,
    /// so it reaches the caller of Evaluate.
    /// </summary>
    private static float Divisor(Operand operand) => operand.AsFloat != 0 ? operand.AsFloat : throw new DivideByZeroException();

    /// <summary>
    /// OperandUnknown has no empty value and throws.
    /// </summary>
    private static object EmptyValueOf(OperandType type) => type switch
    {
        OperandType.OperandString => "",
        OperandType.OperandNumber => 0f,
        OperandType.OperandBoolean => false,
        _ => throw new NotSupportedException(),
    };
}
