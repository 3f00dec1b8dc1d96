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

    /// <summary>A drawn card takes longer to the hand, on any client.</summary>
    private const double SecondsToHand = 1;

    private readonly Commander _commander;
    private readonly Dictionary<string, BattleCard> _cards;
    private readonly HashSet<string> _madeCards = [];

    /// <summary>The cards that were played and have not been taken back since, and after how many seconds of the fight.</summary>
    private readonly Dictionary<string, double> _played = [];
    private readonly List<CardType> _plays = [];
    private readonly double _firstCost, _costPerSecond, _secondsPerDraw;
    private readonly int _openingHand, _largestHand;

    /// <summary>A played card goes to the bottom of the pile, and may be played again once it is drawn.</summary>
    private readonly bool _comesBack;

    /// <summary>Timed draws come only into a hand with room.</summary>
    private readonly bool _waitsForRoom;

    /// <summary>All that the player draws, in its order, with the cards that have been drawn. Null while nobody can know it.</summary>
    private List<string>? _draws;
    private bool _hasTold;
    private int _room;
    private bool _isCostKnown;
    private double _gained, _paid, _discount;
    private double _skillReady;

    public FairPlay(Commander commander)
    {
        _commander = commander;
        var rules = commander.Seat.Rules;
        _cards = commander.Pile.ToDictionary(card => card.PrId);
        _openingHand = (int)Number("openingCards");
        _largestHand = (int)Number("maxHandCardsCount");
        _firstCost = Number("initCostNum");
        _costPerSecond = Number("costAddedAtPerCycle");
        _secondsPerDraw = Math.Max(Math.Min(Number("draw_card_cycle"), Number("draw_card_cycle_m")), 0.1);
        _isCostKnown = Number("cost_recover_rule") == 0 && Number("isKillObtainCost") == 0;
        _comesBack = Number("card_group_rule") == 0;
        _waitsForRoom = Number("get_card_rule") == 0;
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
        if (_hasTold || _plays.Count > 0 || order.Entries.Any(entry => entry.Key is not ("HandCards" or "StackOrder")))
            return false;
        var (hand, pile) = (PrIds("HandCards"), PrIds("StackOrder"));
        var kept = _commander.OpeningHand.Select(card => card.PrId).Except(_commander.Swapped ?? []);
        if (hand.Count > _openingHand || kept.Except(hand).Any() || hand.Concat(pile).Distinct().Count() != hand.Count + pile.Count
            || !hand.Concat(pile).All(_cards.ContainsKey))
            return false;
        (_hasTold, _draws, _room) = (true, pile, _largestHand - hand.Count);
        return true;

        List<string> PrIds(string key) => [.. order[key].Items.Select(card => card.AsText())];
    }

    /// <summary>Whether the player can have so much left.</summary>
    public bool MayHave(double energy, long fought) => energy >= 0 && (!_isCostKnown || energy <= MostCost(fought));

    /// <summary>Draws no longer follow the order.</summary>
    public void ForgetOrder() => (_hasTold, _draws) = (true, null);

    /// <summary>Energy comes from elsewhere than the clock.</summary>
    public void ForgetCost() => _isCostKnown = false;

    public void Gain(double cost) => _gained += Math.Max(cost, 0);

    public void MakeCheaper(double by) => _discount += Math.Max(by, 0);

    public void Make(string prId) => _madeCards.Add(prId);

    /// <summary>The card is in the hand again without having been drawn.</summary>
    public void TakeBack(string prId)
    {
        if (_played.Remove(prId) && _comesBack)
            _draws?.RemoveAt(_draws.LastIndexOf(prId));
    }

    /// <param name="isPaid">It was played from the hand, and not by a skill from the pile.</param>
    /// <param name="fought">The fight's milliseconds.</param>
    public void Note(string prId, bool isPaid, long fought)
    {
        _played[prId] = fought / 1000.0;
        if (_comesBack)
            _draws?.Add(prId);
        _room += isPaid ? 1 : 0;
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
        if (play is not [_, _, _, "1", _, var prId, _, _, _, _, "0"] || !MayHold(prId, fought / 1000.0))
            return false;
        if (_isCostKnown && MostCost(fought) < LeastCostOf(prId))
            return false;
        play[2] = "";
        play[7] = ValueText.Of((int)ArmySignType.Nomal);
        play[8] = "";
        if (!_cards.TryGetValue(prId, out var card))
            return _madeCards.Contains(prId);
        play[1] = ValueText.Of(card.Card.Amount);
        play[9] = ValueText.Of(card.Scaled(card.Card.Life));
        return true;
    }

    private bool MayHold(string prId, double seconds)
    {
        if (_played.TryGetValue(prId, out double since) && (!_comesBack || seconds - since < SecondsToHand))
            return false;
        double most = seconds / _secondsPerDraw;
        return _draws == null || _draws.LastIndexOf(prId) < (_waitsForRoom ? Math.Min(most, _room) : most);
    }

    private double MostCost(long fought) => _firstCost + CostOfGrace + _gained + _costPerSecond * fought / 1000 - _paid;

    private double LeastCostOf(string prId) =>
        _cards.TryGetValue(prId, out var card) && card.Card.CostPerUnit >= 0 ? Math.Max(card.Card.Cost - _discount, 0) : 0;
}
