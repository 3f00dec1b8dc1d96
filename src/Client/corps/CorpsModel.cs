namespace Arvenhold.Client.Corps;

/// <summary>One of a player's decks.</summary>
public sealed class CorpsModel(MessageMap record)
{
    /// <summary>Its place among the player's decks; -1 when the server names none.</summary>
    public int CorpsSlotId { get; } = LogicUtils.TryGetValue<int>(record, "slotNum", -1);
}
