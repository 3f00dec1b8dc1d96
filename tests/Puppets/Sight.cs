namespace Arvenhold.Puppets;

/// <param name="Place">As team One sees the field.</param>
/// <param name="Traits">Its side, and every attribute that is not 0.</param>
public sealed record SeenUnit(int Bid, int Card, int Life, Vector2 Place, IReadOnlyDictionary<string, string> Traits);

/// <summary>What one client saw when its battle ended, or sees now.</summary>
/// <param name="Hands">By player, the hands and piles of the last moments; the present ones are the last.</param>
/// <param name="Energy">By player and hand, what he had when he last held it, after what he had before each leap.</param>
public sealed record Sight(
    BattleTeam Winner, float Seconds, IReadOnlyList<SeenUnit> Units, ILookup<string, string> Hands,
    ILookup<(string Pid, string Hand), float> Energy)
{
    /// <summary>
    /// What a fast unit, or one that a storm whirls round, covers while a command is on its way. A side that is not mirrored is
    /// off by far more.
    /// </summary>
    private const float Reach = 30;

    /// <summary>A duel's crystals. What fells one may strike the other too, as the battle has already ended elsewhere.</summary>
    private static readonly string[] StruckLast = ["life 1", "life 4"];

    internal static Sight Of(RecordReader account) => new((BattleTeam)account.Int("winner"), account.Float("seconds"),
        [
            .. account.Records("units")
                .Select(unit =>
                    new SeenUnit(unit.Int("bid"), unit.Int("card"), unit.Int("life"), new(unit.Float("x"), unit.Float("z")),
                        unit.Record("traits").Map.ToDictionary(trait => trait.Key, trait => ValueText.Of(trait.Value)))),
        ],
        account.Records("hands")
            .ToLookup(hand => hand.Text("pid"), hand => hand.Text("cards")),
        account.Records("hands")
            .ToLookup(hand => (hand.Text("pid"), hand.Text("cards")), hand => hand.Float("energy")));

    /// <summary>
    /// The first thing that another client sees otherwise than this one, the authority; null when there is none.
    /// </summary>
    /// <param name="withHands">False where only the field counts.</param>
    public string? FirstDifference(Sight other, bool withHands = true) =>
        FieldDifferences(other).Concat(withHands ? HandDifferences(other) : [])
            .FirstOrDefault(difference => Winner == BattleTeam.None || !StruckLast.Contains(difference.Subject)).What;

    /// <summary>
    /// All that another client sees otherwise, down to each attribute and the energy. While a fight is on, some of it always is
    /// on its way there, so look for a subject that comes up again and again.
    /// </summary>
    public IEnumerable<(string Subject, string What)> Differences(Sight other) =>
        FieldDifferences(other).Concat(TraitDifferences(other)).Concat(HandDifferences(other)).Concat(EnergyDifferences(other));

    private IEnumerable<(string Subject, string What)> FieldDifferences(Sight other)
    {
        if (Winner != other.Winner)
            yield return ("winner", $"The winner is {Winner} here and {other.Winner} there.");
        foreach (var unit in Units)
        {
            var twin = other.Units.FirstOrDefault(each => each.Bid == unit.Bid);
            if (twin == null || twin.Card != unit.Card)
                yield return ($"unit {unit.Bid}",
                    $"Unit {unit.Bid} of card {unit.Card} is {(twin == null ? "missing" : twin.Card)} there.");
            else if (twin.Life != unit.Life)
                yield return ($"life {unit.Bid}",
                    $"Unit {unit.Bid} of card {unit.Card} has {unit.Life} life here and {twin.Life} there.");
            else if (Vector2.Distance(twin.Place, unit.Place) > Reach)
                yield return ($"place {unit.Bid}",
                    $"Unit {unit.Bid} of card {unit.Card} is at {unit.Place} here and at {twin.Place} there.");
        }

        // A card that was played at the very end comes back to the authority too late, and is newer than all that it has.
        foreach (var ghost in other.Units.Where(
            unit => Units.All(each => each.Bid != unit.Bid) && Units.Any(each => each.Bid > unit.Bid)))
            yield return ($"unit {ghost.Bid}", $"Unit {ghost.Bid} of card {ghost.Card} with {ghost.Life} life is missing here.");
    }

    private IEnumerable<(string Subject, string What)> TraitDifferences(Sight other) =>
        from unit in Units
        join twin in other.Units on unit.Bid equals twin.Bid
        from trait in unit.Traits.Keys.Union(twin.Traits.Keys)
        let pair = (Here: unit.Traits.GetValueOrDefault(trait, "0"), There: twin.Traits.GetValueOrDefault(trait, "0"))
        where pair.Here != pair.There
        select ($"{trait} {unit.Bid}",
            $"Unit {unit.Bid} of card {unit.Card} has {trait} {pair.Here} here and {pair.There} there.");

    private IEnumerable<(string Subject, string What)> HandDifferences(Sight other) =>
        from hands in Hands
        let others = other.Hands[hands.Key]
        where !hands.Intersect(others).Any()
            && !hands.Any(hand => others.Any(twin => HasKeptOutADraw(hand, twin) || HasKeptOutADraw(twin, hand)))
        select ($"hand {hands.Key}",
            $"The hand of {hands.Key} is \"{hands.Last()}\" here and \"{other.Hands[hands.Key].LastOrDefault()}\" there.");

    /// <summary>
    /// A card from a skill fills the hand, and a drawn one that would have landed a moment later waits. On another client it has
    /// landed.
    /// </summary>
    private static bool HasKeptOutADraw(string full, string fuller)
    {
        const int mostByDraws = 5;
        string[] cards = CardsOf(full), more = CardsOf(fuller);
        return cards.Length == mostByDraws && more.Length == mostByDraws + 1 && more.Except(cards).ToArray() is [var landed]
            && full.Replace($" {landed.Split('(')[0]} ", " ") == fuller.Replace($" {landed} ", " ").Replace($"{landed} ", "");

        static string[] CardsOf(string hand) => hand.Split(" of ")[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
    }

    private IEnumerable<(string Subject, string What)> EnergyDifferences(Sight other) =>
        from hands in Hands
        let same = hands.Intersect(other.Hands[hands.Key]).LastOrDefault()
        where same != null
        let pair = (Here: Energy[(hands.Key, same)], There: other.Energy[(hands.Key, same)])
        where !pair.Here.Any(here => pair.There.Any(there => Math.Abs(here - there) <= 1))
        select ($"energy {hands.Key}", $"{hands.Key} has {pair.Here.Last()} energy here and {pair.There.Last()} there.");
}
