namespace BattleLogic;

/// <summary>The places of a formation, in body lengths from its centre.</summary>
public static class PhalanxMatrix
{
    private static readonly int[] Row = [0, 1, -1, 2, -2];

    public static IEnumerable<Vector3> Of(PhalanxType type, int pawnCount) => (type switch
    {
        PhalanxType.Surround => Rings(),
        PhalanxType.Front => Rows(row => row),
        PhalanxType.Rear => Rows(row => -row),
        PhalanxType.Center => Rows(row => row % 2 == 0 ? row / 2 : -(row / 2)),
        _ => [],
    }).Take(pawnCount);

    private static IEnumerable<Vector3> Rows(Func<int, int> depthOf) =>
        Enumerable.InfiniteSequence(1, 1).SelectMany(row => Row.Select(x => new Vector3(x, 0, depthOf(row))));

    /// <summary>Rings of 8, 16, 32 ..., filled by crosses of four, each turned a little less than the one before.</summary>
    private static IEnumerable<Vector3> Rings()
    {
        float turn = 0;
        for (int ring = 1; ; ring++)
        {
            for (int cross = 1; cross <= 1 << ring; cross++)
            {
                for (int arm = 0; arm < 4; arm++)
                    yield return Quaternion.Euler(0, turn + arm * 90, 0).Rotate(new Vector3(-ring, 0, -ring));
                turn += 45f / cross;
            }
        }
    }
}
