namespace BattleLogic;

/// <summary>What the battle's statistics count under: a card, and one of its units (0 for none).</summary>
public sealed record BattleCardInfo(int Bid, string Prid, int CardId);
