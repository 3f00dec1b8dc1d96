/*
 * Reads the draft's settings and answers what follows from them: fees, prizes, battle rules, robot
 * grades and the effect of a result. The constructor resolves the deck rule and checks the prizes
 * once; the other figures are looked up in File when asked for. Runs are immutable records, so
 * After returns a changed copy that the caller has to save.
 */
namespace Arvenhold.LocalServer;

/// <param name="Cards">How many cards of each of <see cref="DraftRules.PrizeRarities"/>.</param>
public sealed record DraftPrize(int Gold, int Essence, int ChestId, IReadOnlyList<int> Cards);

/// <summary>The figures of "content/draft/draft.json".</summary>
public sealed class DraftRules
{
    /// <summary>
    /// Their order gives the counts in DraftPrize.Cards their meaning, and DraftPrizeModule pairs
    /// the two by position.
    /// </summary>
    public static readonly CardRarity[] PrizeRarities = [CardRarity.Green, CardRarity.Purple, CardRarity.Orange];

    /// <summary>The opening screen has room for no more.</summary>
    private const int MostItems = 17;

    /// <summary>
    /// The index is the number of wins, starting with the prize for none.
    /// </summary>
    private readonly List<DraftPrize> _prizes;

    /// <summary>
    /// File is set by its initializer, which runs before this body, so it can be read here.
    /// </summary>
    public DraftRules(DeckRules deckRules, Chests chests)
    {
        DeckRule = deckRules.Find(File.Text("deckRule")) ?? throw File["deckRule"].Error("names no deck rule");
        _prizes =
        [
            .. File["prizes"].Items.Select(prize => ReadPrize(prize, chests.Get(prize.Int("chest")))),
        ];
    }

    public Node File { get; } = Content.Load("draft/draft.json");

    public DeckRule DeckRule { get; }

    /// <summary>
    /// The length of the prize list sets the limit: 13 prizes, for 0 to 12 wins, end a run at 12.
    /// </summary>
    public int MostWins => _prizes.Count - 1;

    public int MostLosses => File.Int("losses");

    /// <summary>The battle's rules, with those that only drafts have.</summary>
    public MessageMap Over(MessageMap rules) => new(rules.Concat(File["rules"].AsMap())
        .GroupBy(rule => rule.Key, (key, values) => KeyValuePair.Create(key, values.Last().Value)));

    /// <summary>The entry fee in that currency; null for one that is not taken.</summary>
    public Reward? Fee(ResType type) =>
        File["fee"][type.ToString()] is { Exists: true } amount ? new Reward(type, amount.AsInt()) : null;

    /// <summary>
    /// Wins above the limit earn the last prize. An expert's factor multiplies gold and essence,
    /// but not the cards or the chest.
    /// </summary>
    public DraftPrize Prize(DraftLeague league, int wins)
    {
        var prize = _prizes[Math.Min(wins, MostWins)];
        int factor = league == DraftLeague.Expert ? File.Int("expertFactor") : 1;
        return prize with { Gold = prize.Gold * factor, Essence = prize.Essence * factor };
    }

    /// <summary>An expert's one defeat counts as all of them.</summary>
    public DraftRun After(DraftRun run, BattleResult result)
    {
        // A defeat ends the streak but keeps the wins; a result that is neither victory nor defeat
        // changes nothing.
        var after = result switch
        {
            BattleResult.Victory => run with { Wins = run.Wins + 1, Streak = run.Streak + 1 },
            BattleResult.Fail => run with { Losses = run.League == DraftLeague.Expert ? MostLosses : run.Losses + 1, Streak = 0 },
            _ => run,
        };
        // Reaching either limit ends the battles, and only the prize is left to claim.
        return after.Wins >= MostWins || after.Losses >= MostLosses ? after with { Step = DraftStep.NeedGetAward } : after;
    }

    private static DraftPrize ReadPrize(Node entry, ChestKind chest)
    {
        var prize = new DraftPrize(
            entry["gold"].AsInt(min: 1), entry["essence"].AsInt(min: 1), chest.Id, entry["cards"].AsInts());
        // Gold and essence take one place each, which is why both must be at least 1. A chest of 5
        // items and 4 cards make 2 + 5 + 4 = 11 of the 17 places.
        const int Riches = 2;
        return Riches + chest.Items + prize.Cards.Sum() <= MostItems
            ? prize
            : throw entry.Error($"holds more than the {MostItems} items that can be shown");
    }

    /// <summary>
    /// Each grade is listed with the wins from which it applies, and the last one reached is taken,
    /// so the entries must rise. With grades from 0, 4 and 8 wins, 5 wins give the second. The
    /// first must start at 0, or Last finds none for a new run and throws.
    /// </summary>
    public RobotGrade GradeAt(int wins) =>
        Enum.Parse<RobotGrade>(File["grades"].Entries.Last(grade => grade.AsInt() <= wins).Key);
}
