namespace Arvenhold.LocalServer;

/// <summary>A commander's cards as they lay when the fight began, and what was played since. Clients work out the draws.</summary>
internal sealed class FollowedHand(Commander commander)
{
    private List<string> _hand = [.. commander.OpeningHand.Select(card => card.PrId)];
    private List<string> _pile = [.. commander.Pile.Except(commander.OpeningHand).Select(card => card.PrId)];
    private readonly List<MessageMap> _costChanges = [];
    private bool _isOrderFinal;

    public List<string> Played { get; } = [];

    /// <summary>Null for what is no card of the deck, such as a crystal or a summoned unit.</summary>
    public CardDefinition? CardOf(string prId) => commander.Pile.FirstOrDefault(card => card.PrId == prId)?.Card;

    public FairPlay FairPlay { get; } = new(commander);

    /// <summary>How long the fight had run when the race skill was last used.</summary>
    public long? RaceSkillUsed { get; set; }

    /// <summary>A client that comes back tells its order again, but the draws count from the first.</summary>
    public void Order(Node order)
    {
        if (!_isOrderFinal && Played.Count == 0)
            (_hand, _pile) = (PrIds("HandCards"), PrIds("StackOrder"));
        _isOrderFinal = true;

        List<string> PrIds(string key) => [.. order[key].Items.Select(card => card.AsText())];
    }

    /// <summary>From now on no order is the opening one.</summary>
    public void KeepOrder() => _isOrderFinal = true;

    /// <summary>Clients work out the energy too, from what it gained besides and what was spent.</summary>
    /// <param name="fought">The fight's milliseconds.</param>
    /// <param name="change">For a card, what is added to its own cost.</param>
    /// <param name="prId">The card that was paid; empty for a gain.</param>
    public void NoteCost(long fought, double change, string prId = "") =>
        _costChanges.Add(new() { ["time"] = fought, ["change"] = change, ["prId"] = prId });

    /// <summary>A unit has gone home: its card is in the hand again, like any that was drawn and not played.</summary>
    public void TakeBack(string prId) => Played.Remove(prId);

    public void Add(string prId, bool toHand) => (toHand ? _hand : _pile).Add(prId);

    /// <summary>The race skill is told as if the fight had never stood still, like the fight's own beginning.</summary>
    public MessageMap State(Moment moment) => new()
    {
        ["playerCardsOrderAndHandCard"] = MessageJson.Write(new MessageMap { ["StackOrder"] = _pile, ["HandCards"] = _hand }),
        ["playerPlayedCard"] = Played.ToList(),
        ["beginBossSkillTime"] = RaceSkillUsed is { } used ? moment.Now - moment.Fought + used : 0,
        ["costChanges"] = _costChanges.ToList<object?>(),
    };
}
