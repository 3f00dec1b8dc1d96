/*
 * Turns finished bouts into a Markdown page: measured figures beside their aims, then the decks,
 * the cards and a line for each fault. Write calls the parts in that order, and they share nothing
 * but the bouts and _pairings, the battles between recommended decks. The tables of decks and
 * cards count only _pairings, while the aims also draw on the whole run and on the bouts of a
 * single question, picked by Of. Averages and minima throw on an empty list, so the page needs
 * bouts of each question it asks about.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Bench;

/// <summary>The battles summed up as a page.</summary>
internal sealed class BalanceTable(List<Bout> bouts)
{
    private const int CardsInARow = 3;

    /// <summary>In seconds, as "campsHave" says.</summary>
    private const float FireAfter = 240;

    private readonly List<Bout> _pairings = bouts.FindAll(bout => bout.Fixture.Question == Question.Decks);

    public void Write(TextWriter page)
    {
        page.WriteLine("# The last balance run");
        page.WriteLine();
        WriteAims(page);
        WriteDecks(page);
        WriteCards(page);
        foreach (var bout in bouts)
            bout.Faults.ForEach(fault => page.WriteLine($"Seed {bout.Fixture.Seed}: {fault}"));
    }

    /// <summary>
    /// The share is rounded to a whole per cent, so 7 of 12 gives 58 %. An empty collection gives
    /// NaN and no exception, because the division is one of doubles.
    /// </summary>
    private static string Share<T>(IReadOnlyCollection<T> all, Func<T, bool> counts) =>
        $"{100.0 * all.Count(counts) / all.Count:0} %";

    /// <summary>
    /// At sorts the values and takes the one at count times share, cut to a whole number. Four
    /// values give index 2, the third, so the two in the middle are not averaged. It needs at least
    /// one value, as an empty list has no index 0.
    /// </summary>
    private static float Median(IEnumerable<float> values) => At(0.5f, values);

    /// <summary>The value that this share of all lies below.</summary>
    private static float At(float share, IEnumerable<float> values) =>
        values.Order().ToList() is var sorted ? sorted[(int)(sorted.Count * share)] : 0;

    /// <summary>
    /// Fractions of a second are cut, not rounded: 119.9 gives 1:59.
    /// </summary>
    private static string Minutes(float seconds) => TimeSpan.FromSeconds(seconds).ToString(@"m\:ss");

    /// <summary>
    /// IsWon speaks for the deck in Ours. If this deck stood in Theirs and IsWon is false, both
    /// sides of the comparison are false and the win is its own. The bout must be one in which the
    /// deck fought, or a lost one would count for it; WriteDecks filters for that first.
    /// </summary>
    private static bool IsWonBy(int deck, Bout bout) => bout.IsWon == (bout.Fixture.Ours == deck);

    private IEnumerable<float> Lengths => _pairings.Select(bout => bout.Seconds);

    /// <summary>The fire that ends a long battle is no siege.</summary>
    private IEnumerable<float> Sieges => _pairings.FindAll(bout => bout.Seconds < FireAfter).Select(bout => bout.Siege);

    /// <summary>
    /// Sharp against fair counts the bouts that were not won, because there the sharp robot is the
    /// opponent and the fair one plays our side. Bouts without a leader after a minute are left out
    /// of that share altogether. The empty last line of the text closes the table, so that the next
    /// one is not read as more of its rows.
    /// </summary>
    private void WriteAims(TextWriter page) => page.WriteLine($"""
        | {bouts.Count} battles | measured | aim |
        |---|---|---|
        | the first side wins | {Share(_pairings, bout => bout.IsWon)} | 45 to 55 % |
        | length: 10 %, median, 90 % | {string.Join(", ", new[] { 0.1f, 0.5f, 0.9f }.Select(share => Minutes(At(share, Lengths))))} | 2 to 6 minutes |
        | shortest, longest | {Minutes(bouts.Min(bout => bout.Seconds))}, {Minutes(bouts.Max(bout => bout.Seconds))} | at most 10 |
        | median first blow | {Minutes(Median(_pairings.Select(bout => bout.FirstClash)))} | within 25 s |
        | mean wait with a hand too dear, in the first 90 s | {_pairings.Average(bout => bout.Pace.Wait):0.0} s | under 5 s |
        | the longest such wait of a battle, on average | {_pairings.Average(bout => bout.Pace.LongestWait):0.0} s | under 8 s |
        | cards played in a minute | {_pairings.Average(bout => bout.Pace.Cards):0.0} | |
        | energy lost in a minute | {_pairings.Average(bout => bout.Pace.Lost):0.0} | under 1 |
        | who plays at once whatever he can holds no card | {Of(Question.EagerAgainstCareless).Average(bout => bout.Pace.Empty):0.0} s a minute | |
        | the longest that a careless robot holds cards and plays none, on average | {Of(Question.FairAgainstCareless).Average(bout => bout.Pace.Pause):0} s | |
        | from a crystal's first lost quarter to its fall: 10 %, median | {string.Join(", ", new[] { 0.1f, 0.5f }.Select(share => $"{At(share, Sieges):0} s"))} | 20 s |
        | who is ahead after a minute wins | {Share(_pairings.FindAll(bout => bout.Pace.LeaderWon != null), bout => bout.Pace.LeaderWon == true)} | at most 67 % |
        | decided before the fire at both crystals | {Share(_pairings, bout => bout.Seconds < FireAfter)} | two of three |
        | sharp beats fair | {Share(Of(Question.SharpAgainstFair), bout => !bout.IsWon)} | 67 % |
        | fair beats careless | {Share(Of(Question.FairAgainstCareless), bout => bout.IsWon)} | 67 % |
        | the new player's deck beats careless | {Share(Of(Question.StarterAgainstCareless), bout => bout.IsWon)} | 75 % |
        | the soonest defeat of one who only watches the careless | {Minutes(Of(Question.WatcherAgainstCareless).Min(bout => bout.Seconds))} | over 1:20 |
        | spells that are aimed and reach nobody | {Share([.. bouts.SelectMany(bout => bout.Spells)], cast => cast.Reached == 0)} | at most 2 % |
        | errors, and units that stood about | {bouts.Sum(bout => bout.Faults.Count)} | 0 |

        """);

    private List<Bout> Of(Question question) => bouts.FindAll(bout => bout.Fixture.Question == question);

    private void WriteDecks(TextWriter page)
    {
        page.WriteLine("| deck | battles | wins | median length |\n|---|---|---|---|");
        foreach (var deck in Fixture.Decks)
        {
            int id = deck.Int("id");
            // A deck meets each other one from both sides. With five decks it would fight 4 rounds
            // x 4 others x 2 sides = 32 battles.
            var own = _pairings.FindAll(bout => bout.Fixture.Ours == id || bout.Fixture.Theirs == id);
            page.WriteLine(
                $"| {id} {deck.LocalText("name")[Language.en]} | {own.Count} | {Share(own, bout => IsWonBy(id, bout))} | " +
                $"{Minutes(Median(own.Select(bout => bout.Seconds)))} |");
        }

        page.WriteLine();
    }

    /// <summary>
    /// Only battles between equals tell of a card: against the careless, every card of the winner's would look good.
    /// </summary>
    private void WriteCards(TextWriter page)
    {
        page.WriteLine(string.Concat(Enumerable.Repeat("| card | plays | its side won ", CardsInARow)) + "|");
        // A card takes three columns, so a row of three cards needs nine separators and one
        // closing bar.
        page.WriteLine(string.Concat(Enumerable.Repeat("|---", 3 * CardsInARow)) + "|");
        var cards = new CardCatalogue().All.Where(card => card is { IsCollectible: true, IsFoil: false })
            .OrderBy(card => card.Id);
        // The last row may hold fewer cards: of 100, one stands alone there.
        foreach (var row in cards.Chunk(CardsInARow))
            page.WriteLine(string.Concat(row.Select(Cells)) + "|");
    }

    private string Cells(CardDefinition card)
    {
        // Plays are counted, not battles, so a card that the winner played three times adds three.
        int won = _pairings.Sum(bout => bout.WinnersCards.Count(id => id == card.Id));
        int plays = won + _pairings.Sum(bout => bout.LosersCards.Count(id => id == card.Id));
        // The division is one of integers and cuts: 2 of 3 gives 66 %. A card that nobody played
        // keeps an empty cell, which also avoids dividing by zero.
        return $"| {card.Id} {card.Name[Language.en]} | {plays} | {(plays == 0 ? "" : $"{100 * won / plays} %")} ";
    }
}
