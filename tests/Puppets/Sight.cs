namespace Arvenhold.Puppets;

/// <param name="Place">As team One sees the field.</param>
public sealed record SeenUnit(int Bid, int Card, int Life, Vector2 Place);

/// <summary>What one client saw when its battle ended, or sees now.</summary>
/// <param name="Hands">By player, the hands and piles of the last moments; the present ones are the last.</param>
/// <param name="Energy">By player and hand, what he had when he last held it.</param>
public sealed record Sight(
    BattleTeam Winner, float Seconds, IReadOnlyList<SeenUnit> Units, ILookup<string, string> Hands,
    IReadOnlyDictionary<(string Pid, string Hand), float> Energy)
{
    /// <summary>What a fast unit covers while a command is on its way; a side that is not mirrored is off by far more.</summary>
    private const float Reach = 25;

    internal static Sight Of(RecordReader account) => new((BattleTeam)account.Int("winner"), account.Float("seconds"),
        [
            .. account.List("units").Select(entry => new RecordReader(entry))
                .Select(unit =>
                    new SeenUnit(unit.Int("bid"), unit.Int("card"), unit.Int("life"), new(unit.Float("x"), unit.Float("z")))),
        ],
        account.List("hands").Select(entry => new RecordReader(entry))
            .ToLookup(hand => hand.Text("pid"), hand => hand.Text("cards")),
        account.List("hands").Select(entry => new RecordReader(entry))
            .ToDictionary(hand => (hand.Text("pid"), hand.Text("cards")), hand => hand.Float("energy")));

    /// <summary>The first thing that another client sees otherwise than this one, the authority; null when there is none.</summary>
    /// <param name="withHands">False where only the field counts.</param>
    public string? FirstDifference(Sight other, bool withHands = true)
    {
        if (Winner != other.Winner)
            return $"The winner is {Winner} here and {other.Winner} there.";
        foreach (var unit in Units)
        {
            var twin = other.Units.FirstOrDefault(each => each.Bid == unit.Bid);
            if (twin == null || (twin.Card, twin.Life) != (unit.Card, unit.Life) || Vector2.Distance(twin.Place, unit.Place) > Reach)
                return $"{unit} is {twin?.ToString() ?? "missing"} there.";
        }

        // A card that was played at the very end comes back to the authority too late, and is newer than all that it has.
        if (other.Units.FirstOrDefault(unit => Units.All(each => each.Bid != unit.Bid)
            && Units.Any(each => each.Bid > unit.Bid)) is { } ghost)
            return $"{ghost} is missing here.";
        return Hands.FirstOrDefault(hands => withHands && !hands.Intersect(other.Hands[hands.Key]).Any()) is { } odd
            ? $"The hand of {odd.Key} is \"{odd.Last()}\" here and \"{other.Hands[odd.Key].LastOrDefault()}\" there."
            : null;
    }
}
