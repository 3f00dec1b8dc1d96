namespace BattleLogic;

/// <summary>What a player who comes back into a battle holds. Cards are prIds.</summary>
/// <param name="BossSkillSeconds">Since the race skill was last used; 0 when it never was.</param>
public sealed record Holdings(int Cost, int BossSkillSeconds, List<string> Hand, List<string> Pile)
{
    /// <summary>As if every refill since the fight began had brought one cost and one card.</summary>
    public static Holdings Of(ReEnterInfo state, long serverTime, float refillSeconds, int maxCost, int maxHandCards)
    {
        int cycles = Math.Max(0, SecondsSince(state.beginFightTime)) / Math.Max(1, (int)refillSeconds);
        var hand = state.handCards.Except(state.playedCards).ToList();
        hand.AddRange(state.cardsOrder.Take(cycles).Except(state.playedCards).Take(maxHandCards - hand.Count));
        return new Holdings(Math.Min(cycles + 1, maxCost),
            state.beginBossSkillTime == 0 ? 0 : SecondsSince(state.beginBossSkillTime),
            hand, [.. state.cardsOrder.Skip(cycles).Except(state.playedCards)]);

        int SecondsSince(long time) => (int)MathF.Ceiling((serverTime - time) / 1000f);
    }
}
