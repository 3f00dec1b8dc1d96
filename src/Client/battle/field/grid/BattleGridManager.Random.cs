namespace BattleLogic;

// Random free cells. Each side's cells are shuffled once and then taken in turn, so that none comes twice running.
public sealed partial class BattleGridManager
{
    private static readonly (AreaName Area, CardFaction Side)[] Homes =
    [
        (AreaName.LocalCampArea, CardFaction.Local),
        (AreaName.LocalFriendCampArea, CardFaction.Local),
        (AreaName.LocalAndFriendCampArea, CardFaction.Local),
        (AreaName.OpponentCampArea, CardFaction.Opponent),
        (AreaName.NeutralArea, CardFaction.Neutral),
    ];

    private readonly Dictionary<CardFaction, Queue<int>> _randomGridDic = [];

    /// <summary>A free cell of the side's camp or of the neutral ground; negative infinity when there is none.</summary>
    public Vector3 GetOneGridWorldPos(CardFaction faction)
    {
        RandomGrid();
        var camp =
            _randomGridDic[faction is CardFaction.Local or CardFaction.Teammate ? CardFaction.Local : CardFaction.Opponent];
        var neutral = _randomGridDic[CardFaction.Neutral];
        var queue = Chance.Range(0, camp.Count + neutral.Count - 1) > camp.Count ? neutral : camp;
        for (int i = 0; i < queue.Count; i++)
        {
            var cell = _cells[queue.Dequeue()];
            queue.Enqueue(cell.Id);
            if (!JudgeIsGridOccupied(cell, isSetRed: false))
                return cell.Position;
        }
        return new Vector3(float.NegativeInfinity);
    }

    private void RandomGrid()
    {
        if (_randomGridDic.Count > 0)
            return;
        foreach (var (area, side) in Homes)
        {
            _randomGridDic.TryAdd(side, []);
            List<int> left = [.. _areaGrids.GetValueOrDefault(area) ?? []];
            while (left.Count > 0)
            {
                int pick = Chance.Range(0, left.Count - 1);
                _randomGridDic[side].Enqueue(left[pick]);
                left.RemoveAt(pick);
            }
        }
    }
}
