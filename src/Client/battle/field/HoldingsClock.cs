namespace BattleLogic;

/// <summary>A card that was played from the hand, or by a skill from the pile.</summary>
/// <param name="Units">The id of the play's last unit. Ids grow from play to play.</param>
/// <param name="Time">In the server's milliseconds.</param>
/// <param name="ForUnits">What the units on the field added to its cost; mostly 0.</param>
public readonly record struct PlayedCard(long Units, string PrId, bool IsFromHand, long Time, float ForUnits = 0);

/// <summary>Runs what a player holds on, tick by tick, as the clients that were there have done.</summary>
/// <param name="costOf">A card's printed cost.</param>
internal sealed class HoldingsClock(Holdings held, BattleRules rules, Func<string, float> costOf)
{
    private const long LongestFight = 6 * 3600 * 1000;

    private sealed class Arrival(string prId, float seconds)
    {
        public string PrId => prId;
        public float Seconds { get; set; } = seconds;
        public bool HasWaited { get; set; }
        public bool IsFlying { get; set; }
    }

    private readonly int _room = held.Timers == null ? rules.MaxHandCardsCount : held.Room;
    private readonly List<string> _hand = [.. held.Hand], _pile = [.. held.Pile], _freeCards = [.. held.FreeCards], _sent = [.. held.Sent];
    private readonly List<Arrival> _arriving = held.Arriving.ConvertAll(card => new Arrival(card.PrId, card.Seconds));
    private readonly Dictionary<string, float> _prices = held.Prices.ToDictionary();
    private TimerReading _timers = held.Timers ?? TimerReading.AtStart(rules);
    private int _freeDraws = held.FreeDraws, _bombs = held.Bombs;

    /// <param name="played">Since the holdings were told, in their order.</param>
    public Holdings Run(long from, long to, IEnumerable<PlayedCard> played)
    {
        float seconds = Math.Clamp(to - from, 0, LongestFight) / 1000f;
        int ticks = (int)(seconds * BattlePlayerCtrl.TicksPerSecond);
        var plays = new Queue<PlayedCard>(played);
        for (int tick = 1; tick <= ticks; tick++)
        {
            while (plays.TryPeek(out var next) && next.Time - from <= tick * BattlePlayerCtrl.Tick * 1000)
                Play(plays.Dequeue());
            _timers = _timers.AfterTick(rules);
            BringIn();
            if (_timers.IsDrawDue && !IsHeldBack)
                Draw();
        }
        foreach (var last in plays)
            Play(last);

        float rest = seconds - ticks * BattlePlayerCtrl.Tick;
        return held with
        {
            Hand = _hand, Pile = _pile, Arriving = _arriving.ConvertAll(card => (card.PrId, card.Seconds + rest)),
            Timers = _timers.After(rest), Prices = _prices, FreeCards = _freeCards, FreeDraws = _freeDraws, Bombs = _bombs,
            Room = _room, Sent = _sent,
        };
    }

    private bool IsHeldBack => rules.GetCardRule == "0" && (_hand.Count >= _room || _pile.Count == 0);

    private void Play(PlayedCard play)
    {
        string card = play.PrId;
        bool isPaid = _sent.Remove(card);
        if (play.IsFromHand && !isPaid)
        {
            // Whoever played it had drawn it, if only a moment earlier.
            if (_pile.Contains(card) && !_arriving.Exists(drawn => drawn.PrId == card))
                _timers = _timers.AfterDraw(rules);
            float price = Math.Max(0, costOf(card) + _prices.GetValueOrDefault(card) + play.ForUnits);
            _timers = _timers with { Cost = Math.Max(0, _timers.Cost - price) };
            if (_freeCards.Remove(card))
                _prices[card] = _prices.GetValueOrDefault(card) + costOf(card);
        }

        _arriving.RemoveAll(drawn => drawn.PrId == card);
        bool isHere = _hand.Remove(card) | _pile.Remove(card);
        if (isHere && rules.CardGroupRule == "0")
            _pile.Add(card);
    }

    private void Draw()
    {
        _timers = _timers.AfterDraw(rules);
        if (!DrawOne(out _) && rules.IsGetBomb)
            _bombs++;
        for (; _freeDraws > 0; _freeDraws--)
        {
            if (!DrawOne(out string gift))
                continue;
            _prices[gift] = _prices.GetValueOrDefault(gift) - costOf(gift);
            _freeCards.Add(gift);
        }
    }

    private bool DrawOne(out string card)
    {
        card = _pile.Find(card => !_arriving.Exists(drawn => drawn.PrId == card)) ?? "";
        if (card != "")
            _arriving.Add(new Arrival(card, 0));
        return card != "";
    }

    // One after the other they fly to the hand when it has room, as in the HandFlow, or burn in the end.
    private void BringIn()
    {
        bool isFirst = true;
        foreach (var card in _arriving.ToArray())
        {
            card.Seconds += BattlePlayerCtrl.Tick;
            if (!card.IsFlying && Has(HandFlow.ArrivalSeconds))
            {
                card.IsFlying = isFirst && _hand.Count + _arriving.Count(other => other.IsFlying) < _room;
                if (card.IsFlying && card.HasWaited)
                    card.Seconds = HandFlow.ArrivalSeconds;
                card.HasWaited = true;
            }

            bool hasLanded = card.IsFlying && Has(HandFlow.ArrivalSeconds + HandFlow.FlightSeconds);
            if (hasLanded || (!card.IsFlying && Has(HandFlow.ArrivalSeconds + rules.WaitTime)))
            {
                _arriving.Remove(card);
                _pile.Remove(card.PrId);
                if (hasLanded)
                    _hand.Add(card.PrId);
                continue;
            }
            isFirst &= card.IsFlying;

            bool Has(float seconds) => BattlePlayerCtrl.HasRunOut(card.Seconds, seconds);
        }
    }
}
