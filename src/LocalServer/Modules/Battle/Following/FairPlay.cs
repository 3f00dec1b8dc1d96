using BattleLogic;

namespace Arvenhold.LocalServer;

/// <summary>
/// What a player can have done so far. A client without the authority plays a card only if it is the player's own, drawn since it was
/// last played, and paid for. Whatever skills change is reckoned in the player's favour: a play refused wrongly costs a card.
/// </summary>
internal sealed class FairPlay
{
    /// <summary>The race skill's cooldown ends a little earlier where the battle began or was taken up later.</summary>
    private const double SecondsOfGrace = 3;

    private const double CostOfGrace = 1;

    private readonly Commander _commander;
    private readonly Dictionary<string, BattleCard> _cards;
    private readonly HashSet<string> _madeCards = [], _away = [];
    private readonly List<CardType> _plays = [];
    private readonly double _firstCost, _costPerSecond, _secondsPerDraw;
    private readonly int _handSize;

    /// <summary>A played card goes to the bottom of the pile, and may be played again once it is drawn.</summary>
    private readonly bool _comesBack;
    private List<string>? _pile;
    private bool _isCostKnown;
    private double _gained, _paid, _discount;
    private double _skillReady;

    public FairPlay(Commander commander)
    {
        _commander = commander;
        var rules = commander.Seat.Rules;
        _cards = commander.Pile.ToDictionary(card => card.PrId);
        _handSize = (int)Number("openingCards");
        _firstCost = Number("initCostNum");
        _costPerSecond = Number("costAddedAtPerCycle");
        _secondsPerDraw = Math.Max(Math.Min(Number("draw_card_cycle"), Number("draw_card_cycle_m")), 0.1);
        _isCostKnown = Number("cost_recover_rule") == 0 && Number("isKillObtainCost") == 0;
        _comesBack = Number("card_group_rule") == 0;
        SkillId = commander.Seat.Deck.SkillId;

        double Number(string key) => double.Parse(ValueText.Of(rules[key]), System.Globalization.CultureInfo.InvariantCulture);
    }

    /// <summary>The race skill that the player has now.</summary>
    public int SkillId { get; private set; }

    public int SkillUses { get; private set; }

    /// <summary>How many cards of that type were played, by whoever held the hand. One that was made in the battle is of any type.</summary>
    public int Plays(CardType type) => _plays.Count(played => type == CardType.Undefined || played == type || played == CardType.Undefined);

    /// <summary>Takes the order in which the player's own client holds the cards, once, when the fight begins.</summary>
    public bool TakesOrder(Node order)
    {
        if (_pile != null || _plays.Count > 0 || order.Entries.Any(entry => entry.Key is not ("HandCards" or "StackOrder")))
            return false;
        var (hand, pile) = (PrIds("HandCards"), PrIds("StackOrder"));
        var kept = _commander.OpeningHand.Select(card => card.PrId).Except(_commander.Swapped ?? []);
        if (hand.Count > _handSize || kept.Except(hand).Any() || hand.Concat(pile).Distinct().Count() != hand.Count + pile.Count
            || !hand.Concat(pile).All(_cards.ContainsKey))
            return false;
        _pile = pile;
        return true;

        List<string> PrIds(string key) => [.. order[key].Items.Select(card => card.AsText())];
    }

    /// <summary>Draws no longer follow the order.</summary>
    public void ForgetOrder() => _pile = [];

    /// <summary>Energy comes from elsewhere than the clock.</summary>
    public void ForgetCost() => _isCostKnown = false;

    public void Gain(double cost) => _gained += Math.Max(cost, 0);

    public void MakeCheaper(double by) => _discount += Math.Max(by, 0);

    public void Make(string prId) => _madeCards.Add(prId);

    public void TakeBack(string prId) => _away.Remove(prId);

    public void Note(string prId, bool isPaid)
    {
        if (!_comesBack || _pile == null)
            _away.Add(prId);
        else if (_pile.Count > 0)
            _pile.Add(prId);
        _plays.Add(_cards.GetValueOrDefault(prId)?.Card.Type ?? CardType.Undefined);
        if (isPaid)
            _paid += LeastCostOf(prId);
    }

    public void NoteSkill() => SkillUses++;

    /// <summary>Each still waits for as long as before.</summary>
    public static void ExchangeSkills(FairPlay one, FairPlay other) => (one.SkillId, other.SkillId) = (other.SkillId, one.SkillId);

    /// <summary>The cooldown begins when the authority casts the skill: one that finds no target may be tried again.</summary>
    public void NoteCast(string caster, string skill, long fought)
    {
        if (skill == ValueText.Of(SkillId) && caster.Contains($"^{_commander.Pid}^"))
            _skillReady = fought / 1000.0 + RaceSkills.CooldownOf(SkillId) - SecondsOfGrace;
    }

    public bool MayUseSkill(long fought) => fought / 1000.0 >= _skillReady;

    /// <summary>Judges the play of a hand card, and gives it the numbers that are printed on the card.</summary>
    public bool Allows(string[] play, long fought)
    {
        if (play is not [_, _, _, "1", _, var prId, _, _, _, _, "0"] || _away.Contains(prId))
            return false;
        if (_isCostKnown && _firstCost + CostOfGrace + _gained + _costPerSecond * fought / 1000 < _paid + LeastCostOf(prId))
            return false;
        play[2] = "";
        play[7] = ValueText.Of((int)ArmySignType.Nomal);
        play[8] = "";
        if (!_cards.TryGetValue(prId, out var card))
            return _madeCards.Contains(prId);
        play[1] = ValueText.Of(card.Card.Amount);
        play[9] = ValueText.Of(card.Scaled(card.Card.Life));
        return _pile == null || _pile.LastIndexOf(prId) < fought / 1000.0 / _secondsPerDraw;
    }

    private double LeastCostOf(string prId) =>
        _cards.TryGetValue(prId, out var card) && card.Card.CostPerUnit >= 0 ? Math.Max(card.Card.Cost - _discount, 0) : 0;
}
