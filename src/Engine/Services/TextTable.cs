using System.Text;

namespace Arvenhold.Engine;

/// <summary>
/// Texts by key in the form they are stored in: a line an entry, a tab between key and value. Each line is encoded when
/// its value is set, so writing a large table after a small change only copies bytes.
/// </summary>
internal sealed class TextTable
{
    private readonly Dictionary<string, (string Value, byte[] Line)> _entries = [];

    public string? this[string key] => _entries.TryGetValue(key, out var entry) ? entry.Value : null;

    /// <summary>Adds the entries of a stored table. A damaged line costs only itself.</summary>
    public void Read(byte[] bytes)
    {
        foreach (ReadOnlySpan<char> line in Lines(Encoding.UTF8.GetString(bytes)))
        {
            int tab = line.IndexOf('\t');
            if (tab >= 0)
                Set(TextEscapes.Unescape(line[..tab]), TextEscapes.Unescape(line[(tab + 1)..]));
        }
    }

    public void Write(Stream stream)
    {
        foreach (var entry in _entries.Values)
            stream.Write(entry.Line);
    }

    /// <returns>Whether that was a change.</returns>
    public bool Set(string key, string value)
    {
        if (this[key] == value)
            return false;

        var line = new StringBuilder(key.Length + value.Length + 2);
        line.AppendEscaped(key).Append('\t').AppendEscaped(value).Append('\n');
        _entries[key] = (value, Encoding.UTF8.GetBytes(line.ToString()));
        return true;
    }

    public bool Remove(string key) => _entries.Remove(key);

    public void Clear() => _entries.Clear();

    private static string[] Lines(string text) => text.Split(['\n', '\r'], StringSplitOptions.RemoveEmptyEntries);
}
