namespace Arvenhold.Client.Collection;

/// <summary>A card whose spare copies the server offers to split.</summary>
public sealed record OneKeySplitCardInfo(int CardId, CardRarity Rarity, bool IsFlash)
{
    public int CardCount { get; set; }

    public static OneKeySplitCardInfo Parse(RecordReader record)
    {
        record.Required("isFlash");
        return new(record.Int("cardId", 0), (CardRarity)record.Int("rarity", 0), record.Bool("isFlash"))
        {
            CardCount = record.Int("count", 0),
        };
    }
}
