using System.Globalization;
using System.Runtime.InteropServices;

namespace Arvenhold.LocalServer;

/// <summary>
/// Keeps a client from cheating, by the leading client's last snapshot: one that does not lead plays a card only if the player
/// holds it, can pay for it and may put it there.
/// </summary>
internal sealed class FairPlay(Commander commander)
{
    /// <summary>How old a note may be when the next one comes; the race skill may also have been told of a little late.</summary>
    private const double SecondsBetweenNotes = 1, SecondsOfGrace = 3;

    /// <summary>Whoever plays a card may not have heard yet that it was taken, costs more, or must stay in the camp.</summary>
    private const long MillisecondsToHear = 2000;

    /// <summary>A figure that is put beside a building, and not into it, steps that far forward.</summary>
    private const double Step = 15;

    private readonly Dictionary<string, BattleCard> _cards = commander.Pile.ToDictionary(card => card.PrId);

    /// <summary>The cards that were played, by whoever held the hand.</summary>
    private readonly List<string> _plays = [];

    /// <summary>The plays of which the note does not know, by their newest units.</summary>
    private readonly List<(int Newest, string PrId, double Cost)> _since = [];

    /// <summary>
    /// The cards as each of the last notes has had them in the hand, and until when they may be played so. Once played, they are
    /// there no more.
    /// </summary>
    private readonly List<(string PrId, Node Card, long Until)> _held = [];

    /// <summary>Null before the first note, within the fight's first second.</summary>
    private Node? _means;
    private bool _hasToldOrder, _hasPlayedItself, _hasAskedForSkill;

    public int SkillUses { get; private set; }

    /// <summary>
    /// How many cards of that type were played, by whoever held the hand. One that was made in the battle is of any type.
    /// </summary>
    public int Plays(CardType type) => _plays.Select(prId => _cards.GetValueOrDefault(prId)?.Card.Type ?? CardType.Undefined)
        .Count(played => type == CardType.Undefined || played == type || played == CardType.Undefined);

    /// <param name="fought">How long the fight has run, in milliseconds. So too below.</param>
    public void Take(long lastPlay, Node means, long fought)
    {
        var cards = means["cards"].Entries;
        _held.RemoveAll(card =>
            card.Until < fought || _since.Exists(play => play.PrId == card.PrId && play.Newest <= lastPlay));
        foreach (ref var card in CollectionsMarshal.AsSpan(_held))
            card.Until = Math.Min(card.Until, fought + MillisecondsToHear);
        _held.AddRange(cards.Select(card => (card.Key, card, long.MaxValue)));
        _since.RemoveAll(play => play.Newest <= lastPlay);
        _means = means;
        _hasAskedForSkill = false;
    }

    public void NotePlay(PlayOrder play)
    {
        _plays.Add(play.PrId);
        _since.Add((play.Newest, play.PrId, play.IsFromHand ? CostOf(play.PrId) : 0));
    }

    public void NoteSkill()
    {
        SkillUses++;
        _hasAskedForSkill = true;
    }

    /// <summary>
    /// Takes the order in which the player's own client holds the cards, once, when its fight begins, and gives it as it goes on
    /// to the others. Whoever was away until then may not know yet what a robot has played for them: that lies under the pile.
    /// </summary>
    /// <returns>Null for an order that cannot be, or that comes too late.</returns>
    public string? TakeOrder(string told)
    {
        if (_hasToldOrder || _hasPlayedItself || !MessageJson.TryRead(told, out object? cards))
            return null;
        var order = Node.OfRequest(cards);
        var (hand, pile) = (PrIds("HandCards"), PrIds("StackOrder"));
        var kept = commander.OpeningHand.Select(card => card.PrId).Except(commander.Swapped ?? []).Except(_plays);
        _hasToldOrder = hand.Count <= commander.OpeningHand.Count() && !kept.Except(hand).Any()
            && hand.Concat(pile).Distinct().Count() == hand.Count + pile.Count && hand.Concat(pile).All(_cards.ContainsKey);
        if (!_hasToldOrder)
            return null;
        return _plays.Count == 0 ? told : MessageJson.Write(new MessageMap
        {
            ["StackOrder"] = pile.Except(_plays).Concat(_plays.Distinct()).ToList(), ["HandCards"] = hand.Except(_plays).ToList(),
        });

        List<string> PrIds(string key) => [.. order[key].Items.Select(card => card.AsText())];
    }

    /// <summary>The cooldown begins when the authority casts the skill: one that finds no target may be tried again.</summary>
    public bool MayUseSkill(string skill) => !_hasAskedForSkill && (_means == null
        ? skill == ValueText.Of(commander.Seat.Deck.SkillId)
        : skill == _means.Text("raceSkill", "") && _means.Number("raceSkillSeconds", 0) <= SecondsOfGrace);

    /// <summary>Whether the last note has the card in the hand, or will soon.</summary>
    public bool Holds(string prId) => _held.Exists(card => card.PrId == prId && card.Until == long.MaxValue);

    public bool Allows(PlayOrder play, long fought)
    {
        if (!play.IsFromHand || play.IsFromPile || _since.Exists(earlier => earlier.PrId == play.PrId))
            return false;
        double energy = (_means?.Number("energy", 0) ?? Rule("initCostNum")) + Rule("costAddedAtPerCycle") * SecondsBetweenNotes;
        energy = Math.Min(energy, Rule("maxCostNum")) - _since.Sum(earlier => earlier.Cost);
        if (_means == null)
            return _cards.ContainsKey(play.PrId) && CostOf(play.PrId) <= energy;
        return play.Place.Split(';') is [_, _, var z] && double.TryParse(z, CultureInfo.InvariantCulture, out double depth)
            && _held.Exists(held => held.PrId == play.PrId && held.Until >= fought
                && held.Card.Number("cost", 0) <= energy && held.Card.Number("front", 0) - Step <= depth);
    }

    /// <summary>Takes a play of the player's own client, and gives it with the numbers that are printed on the card.</summary>
    public PlayOrder TakePlay(PlayOrder play)
    {
        _hasPlayedItself = true;
        var plain = play with { Tower = "", Sign = ValueText.Of((int)ArmySignType.Nomal), Extras = "" };
        return _cards.TryGetValue(play.PrId, out var card)
            ? plain with { Amount = card.Card.Amount, Life = ValueText.Of(card.Scaled(card.Card.Life)) }
            : plain;
    }

    private double CostOf(string prId) => _held.FindLast(card => card.PrId == prId).Card?.Number("cost", 0)
        ?? _cards.GetValueOrDefault(prId)?.Card.Cost ?? 0;

    private double Rule(string key) => Convert.ToDouble(commander.Seat.Rules[key], CultureInfo.InvariantCulture);
}
