namespace Arvenhold.LocalServer;

/// <summary>How often winners have played a card while a factor of the situation had a value.</summary>
public readonly record struct PlayCount(int Card, int Factor, int Value, int Count);

/// <summary>
/// What the statistics robot imitates: the plays that clients have reported, on top of those of "content/robots/plays.json",
/// which battles between robots have made. Both editions of a card count as the plain one.
/// </summary>
[Table("play_statistics",
    """
    CREATE TABLE play_counts (card INTEGER NOT NULL, factor INTEGER NOT NULL, value INTEGER NOT NULL,
        count INTEGER NOT NULL, PRIMARY KEY (card, factor, value))
    """)]
public sealed class PlayStatistics(Database db)
{
    private static readonly Lazy<ILookup<int, PlayCount>> BuiltIn = new(() => (
        from card in Content.Load("robots/plays.json").Entries
        from factor in card.Entries
        from pair in factor.AsInts().Chunk(2)
        select new PlayCount(int.Parse(card.Key), int.Parse(factor.Key), pair[0], pair[1])).ToLookup(count => count.Card));

    /// <summary>The text of a content file that holds these counts.</summary>
    public static string ToContent(IEnumerable<PlayCount> counts)
    {
        var cards = Summed(counts).GroupBy(count => count.Card, (card, ofCard) => $"  \"{card}\": {{\n{Factors(ofCard)}  }},\n");
        const string head =
            "// Made by the benchmark \"balance\" with --plays. By card and factor: a value, then the plays under it.";
        return $"{head}\n{{\n{string.Concat(cards)}}}\n";

        static string Factors(IEnumerable<PlayCount> ofCard) => string.Concat(
            from ofFactor in ofCard.GroupBy(count => count.Factor)
            select $"    \"{ofFactor.Key}\": \"{string.Join(';', ofFactor.Select(count => $"{count.Value},{count.Count}"))}\",\n");
    }

    public IEnumerable<PlayCount> Of(int card) =>
        Summed(BuiltIn.Value[card].Concat(db.Query($"SELECT * FROM play_counts WHERE card = {card}", Read)));

    /// <summary>Without those of the content.</summary>
    public List<PlayCount> Reported() => db.Query($"SELECT * FROM play_counts", Read);

    /// <summary>Counts one play under each of its factors.</summary>
    public void Add(int card, IEnumerable<(int Factor, int Value)> situation)
    {
        foreach (var (factor, value) in situation.Append((PlayFactors.Any, 0)))
            db.Execute(
                $"INSERT INTO play_counts VALUES ({card}, {factor}, {value}, 1) ON CONFLICT DO UPDATE SET count = count + 1");
    }

    private static PlayCount Read(Row row) => new(row.Int("card"), row.Int("factor"), row.Int("value"), row.Int("count"));

    private static IEnumerable<PlayCount> Summed(IEnumerable<PlayCount> counts) => counts
        .GroupBy(count => count with { Count = 0 }, (key, alike) => key with { Count = alike.Sum(count => count.Count) })
        .OrderBy(count => (count.Card, count.Factor, count.Value));
}
