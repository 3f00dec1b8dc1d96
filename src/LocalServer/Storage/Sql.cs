using System.Runtime.CompilerServices;
using System.Text;

namespace Arvenhold.LocalServer;

/// <summary>
/// A statement written as <c>$"... WHERE uid = {uid}"</c>. Every hole becomes a parameter, never a piece of the statement.
/// Enumerations are stored as numbers, times as Unix milliseconds, maps and lists as JSON.
/// </summary>
[InterpolatedStringHandler]
public readonly struct Sql(int literalLength, int formattedCount)
{
    private readonly StringBuilder _text = new(literalLength + 4 * formattedCount);
    private readonly List<object> _values = new(formattedCount);

    internal string Text => _text.ToString();

    internal IReadOnlyList<object> Values => _values;

    public void AppendLiteral(string text) => _text.Append(text);

    public void AppendFormatted(object? value)
    {
        _text.Append(ParameterName(_values.Count));
        _values.Add(value switch
        {
            null => DBNull.Value,
            Enum => Convert.ToInt64(value),
            DateTimeOffset time => time.ToUnixTimeMilliseconds(),
            IEnumerable and not (string or byte[]) => MessageJson.Write(value),
            _ => value,
        });
    }

    internal static string ParameterName(int index) => $"@p{index}";
}
