namespace BattleLogic;

/// <summary>What a player who comes back into a battle holds. Cards are prIds.</summary>
/// <param name="BossSkillSeconds">Since the race skill was last used; 0 when it never was.</param>
public sealed record Holdings(float Cost, int BossSkillSeconds, List<string> Hand, List<string> Pile)
{
    /// <summary>Every timed draw has brought the pile's next card.</summary>
    public static Holdings Of(ReEnterCards cards, long serverTime, TimerReading timers, int maxHandCards)
    {
        var hand = cards.handCards.Except(cards.playedCards).ToList();
        hand.AddRange(cards.cardsOrder.Take(timers.Draws).Except(cards.playedCards).Take(maxHandCards - hand.Count));
        return new Holdings(timers.Cost,
            cards.beginBossSkillTime == 0 ? 0 : (int)MathF.Ceiling((serverTime - cards.beginBossSkillTime) / 1000f),
            hand, [.. cards.cardsOrder.Skip(timers.Draws).Except(cards.playedCards)]);
    }
}
