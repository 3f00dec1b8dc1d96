namespace Arvenhold.Protocol;

/// <summary>The features of a situation by which card plays are counted: reported by name, and counted by number.</summary>
public static class PlayFactors
{
    /// <summary>Any situation: under it stand a card's plays in all.</summary>
    public const int Any = 0;

    /// <summary>The card that the same player played before.</summary>
    public const int OwnLastCard = 50;

    /// <summary>The card that is being answered.</summary>
    public const int OpponentLastCard = 51;

    public static IReadOnlyDictionary<string, int> Numbers { get; } = new OrderedDictionary<string, int>
    {
        ["0"] = Any,
        ["localUnitsCount"] = 1,
        ["opponentUnitsCount"] = 2,
        ["localUnitsStatus"] = 3,
        ["opponentUnitsStatus"] = 4,
        ["costCd"] = 5,
        ["remainCost"] = 6,
        ["totalCost"] = 7,
        ["localBaseStatus"] = 8,
        ["opponentBaseStatus"] = 9,
        ["localHandsCount"] = 10,
        ["opponentHandsCount"] = 11,
        ["single"] = OwnLastCard,
        ["solve"] = OpponentLastCard,
    };

    public static string NameOf(int number) => Numbers.First(factor => factor.Value == number).Key;
}
