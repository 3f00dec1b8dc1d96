namespace Arvenhold.Game;

/// <summary>The command line was not understood; the message says why.</summary>
public sealed class UsageException(string message) : Exception(message);

/// <summary>One line of the help: "--size 1280x720" and what it does.</summary>
public sealed record Switch(string Usage, string Summary)
{
    public string Name => Usage.Split(' ')[0];
}

/// <summary>The command line: switches that begin with "--", each with the words that follow it.</summary>
public sealed class Arguments
{
    private readonly OrderedDictionary<string, List<string>> _switches = [];

    public Arguments(params IEnumerable<string> words)
    {
        List<string>? values = null;
        foreach (string word in words)
        {
            if (word.StartsWith("--"))
                _switches[word] = values = [];
            else
                (values ?? throw new UsageException($"\"{word}\" belongs to no switch.")).Add(word);
        }
    }

    public IEnumerable<string> Names => _switches.Keys;

    public bool Has(string name) => _switches.ContainsKey(name);

    /// <summary>Empty when the switch is absent.</summary>
    public IReadOnlyList<string> Values(string name) => _switches.GetValueOrDefault(name) ?? [];

    /// <summary>The one word after the switch; null when the switch is absent.</summary>
    public string? Value(string name) =>
        !Has(name) ? null : Values(name) is [var value] ? value : throw new UsageException($"{name} takes one value.");

    public double? Number(string name) =>
        Value(name) is not { } text ? null
        : double.TryParse(text, out double number) && number >= 0 ? number
        : throw new UsageException($"{name} takes a number, not \"{text}\".");
}
