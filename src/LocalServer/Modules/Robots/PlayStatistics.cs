namespace Arvenhold.LocalServer;

/// <summary>How often winners have played a card while a factor of the situation had a value.</summary>
public readonly record struct PlayCount(int Card, int Factor, int Value, int Count);

/// <summary>
/// What the statistics robot imitates: the plays that clients have reported, on top of those of "content/robots/plays.json",
/// which battles between robots have made. Both editions of a card count as the plain one.
/// </summary>
public sealed class PlayStatistics
{
    private static readonly Lazy<ILookup<int, PlayCount>> BuiltIn = new(() => (
        from card in Content.Load("robots/plays.json").Entries
        from factor in card.Entries
        from pair in factor.AsInts().Chunk(2)
        select new PlayCount(int.Parse(card.Key), int.Parse(factor.Key), pair[0], pair[1])).ToLookup(count => count.Card));

    private readonly Database _db;

    public PlayStatistics(Database db)
    {
        _db = db;
        db.Migrate("play_statistics",
            """
            CREATE TABLE play_counts (card INTEGER NOT NULL, factor INTEGER NOT NULL, value INTEGER NOT NULL,
                count INTEGER NOT NULL, PRIMARY KEY (card, factor, value))
            """);
    }

    public IEnumerable<PlayCount> Of(int card) => BuiltIn.Value[card].Concat(Reported(card))
        .GroupBy(count => count with { Count = 0 }, (key, counts) => key with { Count = counts.Sum(count => count.Count) });

    /// <summary>Counts one play under each of its factors.</summary>
    public void Add(int card, IEnumerable<(int Factor, int Value)> situation)
    {
        foreach (var (factor, value) in situation.Append((PlayFactors.Any, 0)))
            _db.Execute($"INSERT INTO play_counts VALUES ({card}, {factor}, {value}, 1) ON CONFLICT DO UPDATE SET count = count + 1");
    }

    [ConsoleCommand("plays", "prints the reported plays in the form of content/robots/plays.json")]
    public string Print(string arguments)
    {
        var cards = _db.Query($"SELECT DISTINCT card FROM play_counts ORDER BY card", row => row.Int("card"));
        return $"{{\n{string.Concat(cards.Select(card => $"  \"{card}\": {{\n{Factors(card)}  }},\n"))}}}\n";

        string Factors(int card) => string.Concat(Reported(card).GroupBy(count => count.Factor, (factor, counts) =>
            $"    \"{factor}\": \"{string.Join(';', counts.Select(count => $"{count.Value},{count.Count}"))}\",\n"));
    }

    private List<PlayCount> Reported(int card) => _db.Query($"SELECT * FROM play_counts WHERE card = {card} ORDER BY factor, value",
        row => new PlayCount(card, row.Int("factor"), row.Int("value"), row.Int("count")));
}
