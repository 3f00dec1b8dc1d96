using System.Globalization;
using BattleLogic;

namespace Arvenhold.LocalServer;

/// <summary>
/// Keeps a client from cheating, by the leading client's last snapshot: one that does not lead plays a card only if the player
/// holds it, can pay for it and may put it there.
/// </summary>
internal sealed class FairPlay(Commander commander)
{
    /// <summary>How old a note may be when the next one comes; the race skill may also have been told of a little late.</summary>
    private const double SecondsBetweenNotes = 1, SecondsOfGrace = 3;

    /// <summary>A figure that is put beside a building, and not into it, steps that far forward.</summary>
    private const double Step = 15;

    private readonly Dictionary<string, BattleCard> _cards = commander.Pile.ToDictionary(card => card.PrId);

    /// <summary>The cards that were played, by whoever held the hand.</summary>
    private readonly List<string> _plays = [];

    /// <summary>The plays of which the note does not know, by their newest units.</summary>
    private readonly List<(long Newest, string PrId, double Cost)> _since = [];

    /// <summary>Null before the first note, within the fight's first second.</summary>
    private Node? _means;
    private bool _hasToldOrder, _hasPlayedItself, _hasAskedForSkill;

    public int SkillUses { get; private set; }

    /// <summary>
    /// How many cards of that type were played, by whoever held the hand. One that was made in the battle is of any type.
    /// </summary>
    public int Plays(CardType type) => _plays.Select(prId => _cards.GetValueOrDefault(prId)?.Card.Type ?? CardType.Undefined)
        .Count(played => type == CardType.Undefined || played == type || played == CardType.Undefined);

    public void Take(long lastPlay, Node means)
    {
        _since.RemoveAll(play => play.Newest <= lastPlay);
        _means = means;
        _hasAskedForSkill = false;
    }

    public void NotePlay(long newest, string prId, bool isPaid)
    {
        _plays.Add(prId);
        _since.Add((newest, prId, isPaid ? CostOf(prId) : 0));
    }

    public void NoteSkill()
    {
        SkillUses++;
        _hasAskedForSkill = true;
    }

    /// <summary>
    /// Takes the order in which the player's own client holds the cards, once, when its fight begins. Whoever was away until then
    /// may not know yet what a robot has played for them: in the order that goes on to the others, that lies under the pile.
    /// </summary>
    public bool TakesOrder(string[] command)
    {
        if (_hasToldOrder || _hasPlayedItself || !MessageJson.TryRead(command[1], out object? cards))
            return false;
        var order = Node.OfRequest(cards);
        var (hand, pile) = (PrIds("HandCards"), PrIds("StackOrder"));
        var kept = commander.OpeningHand.Select(card => card.PrId).Except(commander.Swapped ?? []).Except(_plays);
        _hasToldOrder = hand.Count <= commander.OpeningHand.Count() && !kept.Except(hand).Any()
            && hand.Concat(pile).Distinct().Count() == hand.Count + pile.Count && hand.Concat(pile).All(_cards.ContainsKey);
        if (_hasToldOrder && _plays.Count > 0)
        {
            command[1] = MessageJson.Write(new MessageMap
            {
                ["StackOrder"] = pile.Except(_plays).Concat(_plays.Distinct()).ToList(), ["HandCards"] = hand.Except(_plays).ToList(),
            });
        }
        return _hasToldOrder;

        List<string> PrIds(string key) => [.. order[key].Items.Select(card => card.AsText())];
    }

    /// <summary>The cooldown begins when the authority casts the skill: one that finds no target may be tried again.</summary>
    public bool MayUseSkill(string skill) => !_hasAskedForSkill && (_means == null
        ? skill == ValueText.Of(commander.Seat.Deck.SkillId)
        : skill == _means.Text("raceSkill", "") && _means.Number("raceSkillSeconds", 0) <= SecondsOfGrace);

    /// <summary>Judges the play of a hand card, and gives it the numbers that are printed on the card.</summary>
    public bool Allows(string[] play)
    {
        if (play is not [_, _, _, "1", _, var prId, var place, _, _, _, "0"] || !MayPlay(prId, place))
            return false;
        _hasPlayedItself = true;
        play[2] = "";
        play[7] = ValueText.Of((int)ArmySignType.Nomal);
        play[8] = "";
        if (_cards.TryGetValue(prId, out var card))
        {
            play[1] = ValueText.Of(card.Card.Amount);
            play[9] = ValueText.Of(card.Scaled(card.Card.Life));
        }
        return true;
    }

    private bool MayPlay(string prId, string place)
    {
        if (_since.Exists(play => play.PrId == prId))
            return false;
        double energy = (_means?.Number("energy", 0) ?? Rule("initCostNum")) + Rule("costAddedAtPerCycle") * SecondsBetweenNotes;
        if (CostOf(prId) > Math.Min(energy, Rule("maxCostNum")) - _since.Sum(play => play.Cost))
            return false;
        if (_means is not { } means)
            return _cards.ContainsKey(prId);
        return means["cards"].Has(prId) && place.Split(';') is [_, _, var z]
            && double.TryParse(z, CultureInfo.InvariantCulture, out double depth)
            && depth >= means["cards"][prId].Number("front", 0) - Step;
    }

    private double CostOf(string prId) => _means is { } means && means["cards"].Has(prId) ? means["cards"][prId].Number("cost", 0)
        : _cards.GetValueOrDefault(prId)?.Card.Cost ?? 0;

    private double Rule(string key) => Convert.ToDouble(commander.Seat.Rules[key], CultureInfo.InvariantCulture);
}
