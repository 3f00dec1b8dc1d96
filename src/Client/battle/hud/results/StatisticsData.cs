namespace BattleLogic;

/// <summary>What all copies of one card did in a battle.</summary>
/// <param name="FacePos">Where the card's picture lies in its frame.</param>
/// <param name="GetRecover">What its units were healed.</param>
public sealed record StatisticsData(
    string CardName, string FaceId, Vector2 FacePos, int KillNum, int Damage, int GetDamage, int GetRecover)
{
    public bool IsMVP { get; set; }
}

/// <summary>The best first: by kills, then damage dealt, damage taken and healing.</summary>
public sealed class StatisticsDataCompare : IComparer<StatisticsData>
{
    public int Compare(StatisticsData? a, StatisticsData? b) =>
        Comparer<(int, int, int, int)?>.Default.Compare(Merits(b), Merits(a));

    private static (int, int, int, int)? Merits(StatisticsData? row) =>
        row == null ? null : (row.KillNum, row.Damage, row.GetDamage, row.GetRecover);
}
