namespace BattleLogic;

/// <summary>The features of a situation by which plays are counted, and by which the statistics robot chooses.</summary>
public readonly record struct BattleSituationWhenPlayCard(
    int localUnitsCount, int opponentUnitsCount, int localUnitsStatus, int opponentUnitsStatus, int costCd, int remainCost,
    int totalCost, int localBaseStatus, int opponentBaseStatus, int localHandsCount, int opponentHandsCount)
{
    /// <summary>The values by their factors' names, as they are reported.</summary>
    public MessageMap Serialize() =>
        new(GetEnumKeyAndValue().Select(factor => KeyValuePair.Create(PlayFactors.NameOf(factor.Key), (object?)factor.Value)));

    /// <summary>The values by their factors' numbers.</summary>
    public OrderedDictionary<int, int> GetEnumKeyAndValue()
    {
        int[] values =
        [
            localUnitsCount, opponentUnitsCount, localUnitsStatus, opponentUnitsStatus, costCd, remainCost, totalCost,
            localBaseStatus, opponentBaseStatus, localHandsCount, opponentHandsCount,
        ];
        return new(values.Select((value, index) => KeyValuePair.Create(index + 1, value)));
    }
}
