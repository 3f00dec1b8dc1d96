namespace Arvenhold.Client.Collection;

/// <summary>The essence that splitting a card of one rarity gives, and that making one costs.</summary>
public sealed record CardSplitMakeData(
    CardRarity CardRarity, int SplitResCount, int MakeResCount, int SplitFlashCount, int MakeFlashCount)
{
    public static CardSplitMakeData Parse(object? record)
    {
        return new((CardRarity)Read("cardRarity"), Read("splitResCount"), Read("makeResCount"), Read("splitFlashCount"),
            Read("makeFlashCount"));

        int Read(string key) => (record as MessageMap).TryGetValue<int>(key);
    }

    public int Gain(bool isFlash) => isFlash ? SplitFlashCount : SplitResCount;

    public int Cost(bool isFlash) => isFlash ? MakeFlashCount : MakeResCount;
}
