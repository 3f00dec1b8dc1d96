namespace Arvenhold.LocalServer;

/// <summary>One copy of a card in one battle.</summary>
/// <param name="Strength">The share of the card's life and attack that this copy has.</param>
public sealed record BattleCard(string PrId, CardDefinition Card, double Strength = 1, Monster? Monster = null)
{
    public int Scaled(int number) => (int)Math.Round(number * Strength);
}

/// <summary>A unit that stands on the field before the fight.</summary>
/// <param name="Position">As its owner sees the field.</param>
/// <param name="Ext">For a tower, whether it is the left one.</param>
public sealed record CampUnit(int Bid, BattleCard Card, string Position, string Ext, bool IsBoss);

public enum BattlePhase { Loading, Entered, Fighting }

/// <summary>A seat in a running battle: the cards that it was dealt, and how far its client has come.</summary>
public sealed class Commander(
    Seat seat, IReadOnlyList<BattleCard> pile, IReadOnlyList<CampUnit> camp, IReadOnlyList<BattleCard> reserve)
{
    public Seat Seat => seat;

    public string Pid => seat.Pid;

    /// <summary>The whole deck as it was shuffled; the opening hand is its top.</summary>
    public IReadOnlyList<BattleCard> Pile => pile;

    public IEnumerable<BattleCard> OpeningHand => pile.Take(Convert.ToInt32(seat.Rules["openingCards"]));

    public IReadOnlyList<CampUnit> Camp => camp;

    /// <summary>The cards that lie in no pile: those of the camp, and those that only a script brings.</summary>
    public IEnumerable<BattleCard> Beside => camp.Select(unit => unit.Card).Concat(reserve).Distinct();

    public BattlePhase Phase { get; set; }

    /// <summary>How many of the three steps before the fight the client has taken: entering, swapping, being ready.</summary>
    public int OpeningSteps => Phase == BattlePhase.Fighting ? 3 : Swapped != null ? 2 : (int)Phase;

    /// <summary>A person whose client is gone. The battle does not wait for them.</summary>
    public bool IsAway { get; set; }

    /// <summary>
    /// Is away only because the client has stopped telling of the fight that it led. Its line holds, and the battle may be on its
    /// screen still.
    /// </summary>
    internal bool HasFallenSilent { get; set; }

    /// <summary>A person whose client is in this battle.</summary>
    public bool IsPresent => seat.Uid != null && !IsAway;

    /// <summary>Away still, but loading the battle again.</summary>
    public bool IsReturning => Missed != null;

    /// <summary>Has gone into another battle, or could not build this one.</summary>
    public bool HasLeftForGood { get; set; }

    /// <summary>
    /// Plays that no note of the battle bears out yet, and when they came. The next may: a gift of energy, say, is news.
    /// </summary>
    internal List<(Node Play, long Since)> DoubtfulPlays { get; set; } = [];

    /// <summary>What has happened since a returning client was given the battle's state, by the messages' names.</summary>
    internal List<(string Name, Action<Session> Send)>? Missed { get; set; }

    /// <summary>Null until the client has told what it did in the battle.</summary>
    internal MessageMap? AnswerToDeeds { get; set; }

    /// <summary>What the battle brought; null until it is settled.</summary>
    internal Outcome? Outcome { get; set; }

    /// <summary>The connection broke about the battle's end, perhaps before the result was through.</summary>
    internal bool MayHaveMissedResult { get; set; }

    /// <summary>The opening cards to be swapped; null until the client has said.</summary>
    public List<string>? Swapped { get; set; }
}
