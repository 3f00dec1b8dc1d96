namespace BattleLogic;

/// <summary>What all copies of one card did in a battle.</summary>
/// <param name="FacePos">Where the card's picture lies in its frame.</param>
/// <param name="GetRecover">What its units were healed.</param>
public sealed record StatisticsData(string CardName, string FaceId, Vector2 FacePos, int KillNum, int Damage, int GetDamage, int GetRecover)
{
    public bool IsMVP { get; init; }

    /// <summary>The best first: by kills, then damage dealt, damage taken and healing. A winner's first card is its MVP.</summary>
    public static List<StatisticsData> Ranked(IEnumerable<StatisticsData> rows, bool hasWon) =>
    [
        .. rows.OrderByDescending(row => (row.KillNum, row.Damage, row.GetDamage, row.GetRecover))
            .Select((row, place) => row with { IsMVP = hasWon && place == 0 }),
    ];
}
