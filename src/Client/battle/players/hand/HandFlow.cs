using Arvenhold.Client.Cards;

namespace BattleLogic;

/// <summary>A card on its way from the pile to the hand, or the bomb that an empty pile gives instead.</summary>
public sealed class DrawnCard(CardBaseModel? card)
{
    /// <summary>None for a bomb.</summary>
    public CardBaseModel? Card => card;

    /// <summary>What stands for it on screen, if the player's hand is shown.</summary>
    public SceneObject? Shown { get; set; }

    public CardIconForBattleCtrl? Icon => Shown.OrNull()?.Get<CardIconForBattleCtrl>();
}

/// <summary>
/// The way of one player's cards into the hand. It keeps the times and moves the cards between the player's lists, on every
/// client alike; the player's view, if there is one, only follows.
/// </summary>
public sealed class HandFlow : Component
{
    public const float FlipSeconds = 0.6f, FlightSeconds = 0.5f, BurnSeconds = 1, ReturnSeconds = 1, FuseSeconds = 3.5f;

    /// <summary>Until a drawn card leaves for the hand, or waits for room there.</summary>
    public const float ArrivalSeconds = FlipSeconds + FlightSeconds + RestSeconds;

    private const float RestSeconds = 0.5f, SecondsOfOneFire = 1;

    private static readonly Wait NextCheck = Wait.Seconds(BattlePlayerCtrl.Tick);

    private readonly List<DrawnCard> _waitingCards = [];

    /// <summary>Every card that was drawn and is not in the hand yet, and when that was.</summary>
    private readonly List<(DrawnCard Drawn, CardBaseModel Card, float Time)> _arriving = [];

    /// <summary>Cards in flight to the hand: they already count against its limit.</summary>
    private readonly List<DrawnCard> _flying = [];

    private float _burntAt;

    /// <summary>
    /// The drawn cards that are not in the hand yet, and for how long they have been on their way. From its take-off on, one that
    /// had to wait counts as if it had not.
    /// </summary>
    public IEnumerable<(string PrId, float Seconds)> Arriving =>
        _arriving.Where(arrival => arrival.Card.IsWaitToHandCards)
            .Select(arrival => (arrival.Card.PrId, BattleClock.Seconds - arrival.Time));

    /// <summary>How many of the burnt cards have burnt with the last one.</summary>
    internal int BurntTogether { get; private set; } = 1;

    /// <summary>The cards that fly home from the field.</summary>
    internal List<CardBaseModel> Returning { get; } = [];

    private BattlePlayerCtrl Player => field ??= SceneObject.Get<BattlePlayerCtrl>()!;

    /// <summary>None for a spectator either, who sees the numbers of the cards and not the hands.</summary>
    private BattlePlayerView? View => BattleFieldController.inst is { IsLive: true } ? null : Player.View.OrNull();

    /// <summary>The card stays in the pile until it has arrived or burnt. No card means a bomb.</summary>
    /// <param name="seconds">For how long the card has been on its way already.</param>
    public void Draw(CardBaseModel? card, float seconds = 0)
    {
        var drawn = new DrawnCard(card);
        if (card != null)
        {
            card.IsWaitToHandCards = true;
            _arriving.Add((drawn, card, BattleClock.Seconds - seconds));
        }
        _waitingCards.Add(drawn);
        View?.ProcessNextCard(Player, drawn, _waitingCards.Count - 1);
        StartTask(card == null ? BaoZha(drawn) : ProcessNextCardToHandCard(drawn, card, seconds));
    }

    /// <summary>A unit's card flies home from that place of the field, and joins even a full hand.</summary>
    public void BringHome(CardBaseModel card, Vector3 position) => StartTask(Return(card, position));

    /// <summary>The card lies in the pile after all, and must not arrive.</summary>
    internal void Recall(CardBaseModel card)
    {
        _arriving.RemoveAll(arrival => arrival.Card == card);
        card.IsWaitToHandCards = false;
    }

    private IEnumerator ProcessNextCardToHandCard(DrawnCard drawn, CardBaseModel card, float seconds)
    {
        float arrivesAt = BattleClock.Seconds - seconds + ArrivalSeconds, patience = Player.Rules.WaitTime;
        if (seconds < ArrivalSeconds)
            yield return Wait.Until(() => BattlePlayerCtrl.HasRunOut(BattleClock.Seconds, arrivesAt));

        float over = Math.Max(0, seconds - ArrivalSeconds);
        while (Player.HandCards.Count + _flying.Count >= Player.MaxHandCardsCount || _waitingCards[0] != drawn)
        {
            yield return NextCheck;
            over = 0;
            float waited = BattleClock.Seconds - arrivesAt;
            drawn.Icon?.ShowCDMask(patience - waited, patience, isShowText: true);
            if (BattlePlayerCtrl.HasRunOut(waited, patience))
            {
                StartTask(Burn(drawn, card));
                yield break;
            }
        }

        _flying.Add(drawn);
        LeaveQueue(drawn);
        if (_arriving.FindIndex(arrival => arrival.Drawn == drawn) is >= 0 and var place)
            _arriving[place] = (drawn, card, BattleClock.Seconds - ArrivalSeconds - over);
        View?.MoveToHandCardArea(Player, drawn.Icon);
        yield return Wait.RealSeconds(Math.Max(0, FlightSeconds - over));

        _flying.Remove(drawn);
        if (TakeFromPile(drawn, card))
            Player.HandCards.Add(card);
        View?.ReceiveCard(Player, drawn.Icon, isDrawn: true);
        ShowCounts();
    }

    private IEnumerator Burn(DrawnCard drawn, CardBaseModel card)
    {
        if (TakeFromPile(drawn, card))
        {
            BurntTogether = BattleClock.Seconds - _burntAt < SecondsOfOneFire ? BurntTogether + 1 : 1;
            _burntAt = BattleClock.Seconds;
            Player.WasteCards.Add(card);
        }
        View?.Burn(drawn.Icon);
        drawn.Shown = null;
        yield return Wait.RealSeconds(BurnSeconds);

        LeaveQueue(drawn);
        ShowCounts();
    }

    private IEnumerator BaoZha(DrawnCard bomb)
    {
        yield return Wait.Seconds(FlightSeconds + RestSeconds);

        LeaveQueue(bomb);
        var boss = ArmyHelper.GetFriendBoss(Player.Faction);
        View?.ProcessNoNextCard(bomb.Shown, boss);
        if (boss == null)
            yield break;
        yield return Wait.Seconds(FuseSeconds);
        Player.BossDropBlood();
    }

    private IEnumerator Return(CardBaseModel card, Vector3 position)
    {
        if (!Returning.Contains(card))
            Returning.Add(card);
        var icon = View?.ProcessCardFromBattleToHandCard(card, position);
        yield return Wait.RealSeconds(ReturnSeconds);

        // Its player, who had it a moment earlier, may have played it again.
        if (Returning.Remove(card))
            Player.TakeBackIntoHand(card);
        View?.ReceiveCard(Player, icon.OrNull(), isDrawn: false);
        ShowCounts();
    }

    /// <summary>
    /// Ends a drawn card's way. False when a play, a shuffle or a skill has taken it meanwhile, even if it was drawn again.
    /// </summary>
    private bool TakeFromPile(DrawnCard drawn, CardBaseModel card)
    {
        if (!_arriving.Exists(arrival => arrival.Drawn == drawn))
            return false;
        Recall(card);
        return Player.StackCards.Remove(card);
    }

    private void LeaveQueue(DrawnCard drawn)
    {
        _waitingCards.Remove(drawn);
        View?.RefreshWaiteCardsPos(_waitingCards);
    }

    private void ShowCounts() => BattleFieldUIController.inst?.SetPlayerCardsCount(Player);
}
