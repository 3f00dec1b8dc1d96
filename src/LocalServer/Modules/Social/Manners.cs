namespace Arvenhold.LocalServer;

/// <summary>Limits the length and the rate of what players write to each other.</summary>
public sealed class Manners(Refusals refusals, TimeProvider time)
{
    public const int LongestMessage = 100, MostInARow = 5;

    private static readonly TimeSpan Row = TimeSpan.FromSeconds(10);

    private readonly List<(string Uid, DateTimeOffset At)> _recent = [];

    /// <summary>The call's words as one line that can be wrapped, or a refusal.</summary>
    public string Admit(Call call, bool mayBeEmpty, string key = "content")
    {
        string line = string.Concat(call.Data.Text(key, "")
            .Select(letter => char.IsControl(letter) || letter is >= '\u2028' and <= '\u202E' ? ' ' : letter)).Trim();
        if (line.Length > LongestMessage || (line == "" && !mayBeEmpty))
            throw refusals.Refuse(call, "messageLength", LongestMessage);

        _recent.RemoveAll(sent => sent.At <= time.GetUtcNow() - Row);
        if (_recent.Count(sent => sent.Uid == call.Uid) >= MostInARow)
            throw refusals.Refuse(call, "messagesTooFast");
        _recent.Add((call.Uid, time.GetUtcNow()));
        return line;
    }
}
