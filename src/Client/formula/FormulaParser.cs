/*
 * Walks the text once and feeds a TreeBuilder: the current character chooses a reader, which moves
 * the position past its part and hands an operand, operator, group or call to the tree. Bracketed
 * text is cut out whole and parsed by a new Formula with its own parser and tree, so priorities
 * inside never mix with those outside. Tokens must be added in reading order, because the tree's
 * last token decides what a sign means. The first error ends the reading, and the tree keeps what
 * came before it.
 */
using System.Globalization;
using Expression.Operator;
using Operation = Expression.Operator.Operator;
using Value = Expression.Operand.Operand;

namespace Expression;

/// <summary>Reads a formula in one pass from left to right. Groups and arguments are formulas of their own.</summary>
internal sealed class FormulaParser(string text, TreeBuilder tree)
{
    private const int MaxNesting = 100;

    private int _position;

    /// <summary>
    /// Past the end this gives a zero character, which matches no digit, letter or bracket, so the
    /// scanning loops stop without a check of their own.
    /// </summary>
    private char Current => _position < text.Length ? text[_position] : '\0';

    public void Parse()
    {
        while (_position < text.Length)
        {
            switch (Current)
            {
                case ' ' or '\t':
                    _position++;
                    break;
                case '"':
                    ReadText();
                    break;
                case '(':
                    ReadGroup();
                    break;
                case (>= 'a' and <= 'z') or (>= 'A' and <= 'Z'):
                    ReadName();
                    break;
                case (>= '0' and <= '9') or '.':
                    ReadNumber();
                    break;
                default:
                    ReadOperator();
                    break;
            }
        }
    }

    /// <summary>There are no escapes, and an unclosed text takes the rest of the formula.</summary>
    private void ReadText()
    {
        var start = _position + 1;
        var end = text.IndexOf('"', start) is >= 0 and var quote ? quote : text.Length;
        // For an unclosed text this lands one past the end, which still ends the loop in Parse.
        _position = end + 1;
        tree.AddOperand(new Value(text[start..end]));
    }

    private void ReadNumber()
    {
        var start = _position;
        SkipDigits(start);
        if (Current is 'e' or 'E')
        {
            _position++;
            if (Current is '+' or '-')
                _position++;
            // The same start is passed again so that a point before the exponent still counts:
            // 1.5e2.0 is refused here, while 1e2.5 passes and fails in TryParse.
            SkipDigits(start);
        }

        var run = text.AsSpan(start.._position);
        if (!float.TryParse(run, NumberStyles.Float, CultureInfo.InvariantCulture, out var number))
            throw new InvalidOperationException($"'{run}' is invalid number.");
        tree.AddOperand(new Value(number));
    }

    private void SkipDigits(int numberStart)
    {
        for (; char.IsAsciiDigit(Current) || Current == '.'; _position++)
        {
            if (Current == '.' && text.AsSpan(numberStart.._position).Contains('.'))
                throw new InvalidOperationException($"Invalid number format at pos {_position}");
        }
    }

    private void ReadName()
    {
        if (tree.LastIsOperand)
            throw new InvalidOperationException($"Invalid char '{Current}' at pos {_position}");

        var start = _position;
        while (char.IsAsciiLetter(Current) || Current is ',' or '$')
            _position++;
        // Digits may only end a name: Log2 is read whole, but in Log2x the name stops before the
        // x, and ReadCall then misses its bracket.
        while (char.IsAsciiDigit(Current))
            _position++;

        var name = text[start.._position];
        // Letter case does not matter here, so TRUE is a truth value as well.
        if (bool.TryParse(name, out var truth))
            tree.AddOperand(new Value(truth));
        else
            ReadCall(name);
    }

    private void ReadCall(string name)
    {
        while (Current is ' ' or '\t')
            _position++;
        if (Current != '(')
            throw new InvalidOperationException($"Unmatched '(' at pos {_position}");

        var arguments = ReadBracketed();
        // A closing bracket at the very end leaves the position equal to the length; only a
        // missing one moves it beyond.
        if (_position > text.Length)
            throw new InvalidOperationException($"Unmatched '(' at pos {text.Length}");
        // The arguments are parsed lazily, while AddCall links them, and so after CreateFunction
        // has dealt with the name.
        tree.AddCall(Function.CreateFunction(name), SplitArguments(arguments).Select(ParseNested));
    }

    private void ReadGroup()
    {
        // This catches an operand at the root, as in 2(3). In 1+2(3) the root is the plus, and
        // AddGroup refuses the group with a FormatException.
        if (tree.RootIsOperand)
            throw new InvalidOperationException($"Invalid '(' at pos {_position}");
        tree.AddGroup(ParseNested(ReadBracketed()));
    }

    /// <summary>The text up to the matching ')'. Without one it takes the rest and leaves the position past the end.</summary>
    private string ReadBracketed()
    {
        var start = ++_position;
        for (var depth = 0; _position < text.Length && (Current != ')' || depth > 0); _position++)
        {
            // Each level is read by a parser of its own, further down the stack.
            depth += DepthChange(Current);
            // The outermost bracket is not in the depth, so 100 levels pass and the 101st throws.
            // Formula does not catch a FormatException, so it reaches the caller.
            if (depth >= MaxNesting)
                throw new FormatException($"Brackets are nested deeper than {MaxNesting} levels.");
        }
        return text[start.._position++];
    }

    private void ReadOperator()
    {
        var operation = ChooseOperator(Current, _position + 1 < text.Length ? text[_position + 1] : '\0');
        tree.AddOperator(operation);
        // The position moves by the length of the operator's name, which must therefore equal the
        // number of characters matched in ChooseOperator.
        _position += operation.TokenName.Length;
    }

    /// <summary>
    /// Pairs come before single characters, or &lt;= would be read as &lt; and a stray =. A plus or
    /// minus is a prefix where an operand is due: in 3--2 the first minus subtracts and the second
    /// negates.
    /// </summary>
    private Operation ChooseOperator(char first, char second) => (first, second) switch
    {
        ('=', '=') => new Equal(),
        ('!', '=') => new NotEqual(),
        ('&', '&') => new And(),
        ('|', '|') => new Or(),
        ('<', '<') => new ShiftLeft(),
        ('<', '=') => new LessEqual(),
        ('>', '>') => new ShiftRight(),
        ('>', '=') => new GreaterEqual(),
        ('!' or '~', _) when !tree.ExpectsOperand =>
            throw new InvalidOperationException($"Invalid '{first}' operator at pos {_position}"),
        ('!', _) => new Not(),
        ('~', _) => new BitwiseNot(),
        ('+', _) => tree.ExpectsOperand ? new Plus() : new Add(),
        ('-', _) => tree.ExpectsOperand ? new Minus() : new Sub(),
        ('&', _) => new BitwiseAnd(),
        ('|', _) => new BitwiseOr(),
        ('<', _) => new Less(),
        ('>', _) => new Greater(),
        ('*', _) => new Mul(),
        ('/', _) => new Div(),
        ('%', _) => new Mod(),
        ('^', _) => new Xor(),
        _ => throw new InvalidOperationException($"Char '{first}' not supported."),
    };

    /// <summary>
    /// A blank part gives a null tree, which fails only when evaluated, with a
    /// MissingOperandException.
    /// </summary>
    private static ExpressionNode? ParseNested(string statement) => new Formula(statement).ExpressionTree;

    private static IEnumerable<string> SplitArguments(string arguments)
    {
        var (start, depth) = (0, 0);
        for (var i = 0; i < arguments.Length; i++)
        {
            depth += DepthChange(arguments[i]);
            // Commas inside inner brackets belong to inner calls: 1,Max(2,3) splits into 1 and
            // Max(2,3).
            if (arguments[i] != ',' || depth > 0)
                continue;
            yield return arguments[start..i];
            start = i + 1;
        }

        // Empty brackets give no argument, and a trailing comma adds none, but 1,,2 has an empty
        // one in the middle.
        if (start < arguments.Length)
            yield return arguments[start..];
    }

    private static int DepthChange(char c) => c switch { '(' => 1, ')' => -1, _ => 0 };
}
