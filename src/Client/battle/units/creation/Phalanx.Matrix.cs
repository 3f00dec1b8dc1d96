using Arvenhold.Client.Cards;

namespace BattleLogic;

// The places of a formation, in body lengths from its centre.
public sealed partial class Phalanx
{
    private static readonly int[] Columns = [0, 1, -1, 2, -2];

    internal readonly List<Vector3> _posMatrix = [];

    /// <summary>There, or as near as leaves none of the card's pawns in a building or off the field.</summary>
    public static Vector3 RoomFor(PawnCardModel card, int pawnCount, Vector3 place)
    {
        float bodyLength = 2 * card.ColliderRadius * card.Scale;
        return Shifted(Shifted(place, WayOutOfBuildings), static at => BattleFieldModel.Clamp(at) - at);

        Vector3 Shifted(Vector3 centre, Func<Vector3, Vector3> wayFrom)
        {
            var shift = Vector3.Zero;
            for (int i = 0; i < pawnCount; i++)
            {
                var way = wayFrom(centre + PlaceInRows(Vector3.Zero, i) * bodyLength);
                shift = new(Further(shift.X, way.X), 0, Further(shift.Z, way.Z));
            }
            return centre + shift;
        }

        static float Further(float one, float other) => Math.Abs(other) > Math.Abs(one) ? other : one;
    }

    private static Vector3 WayOutOfBuildings(Vector3 at)
    {
        var armies = ArmyFrameBuffer.GetAllAliveArmies();
        for (int i = 0; i < armies.Count; i++)
        {
            var away = (at - armies[i].Position).WithY(0);
            if (armies[i].IsStructure && away.Length() < armies[i].BodyRadius)
                return away.Normalized * (armies[i].BodyRadius - away.Length());
        }
        return Vector3.Zero;
    }

    /// <summary>Rows of five, one behind the other away from the centre, or without an origin before and behind it.</summary>
    private static Vector3 PlaceInRows(Vector3 origin, int index)
    {
        int row = index / Columns.Length + 1;
        var middle = origin != Vector3.Zero ? origin * row : new Vector3(0, 0, row % 2 == 0 ? row / 2 : -(row / 2));
        return middle + Vector3.UnitX * Columns[index % Columns.Length];
    }

    /// <param name="pawnCount">How many places it has.</param>
    /// <param name="type">Always <see cref="PhalanxType.Center"/>, unless a script wants another.</param>
    public void InitMatrix(int pawnCount, PhalanxType type)
    {
        _posMatrix.Clear();
        switch (type)
        {
            case PhalanxType.Surround: InitSurroundMatrix(pawnCount); break;
            case PhalanxType.Front: InitSquareMatrix(Vector3.UnitZ, pawnCount); break;
            case PhalanxType.Rear: InitSquareMatrix(-Vector3.UnitZ, pawnCount); break;
            case PhalanxType.Center: InitSquareMatrix(Vector3.Zero, pawnCount); break;
        }
    }

    private void InitSquareMatrix(Vector3 origin, int pawnCount)
    {
        for (int i = 0; i < pawnCount; i++)
            _posMatrix.Add(PlaceInRows(origin, i));
    }

    /// <summary>Rings of 8, 16, 32 ..., filled by crosses of four, each turned a little less than the one before.</summary>
    private void InitSurroundMatrix(int pawnCount)
    {
        float turn = 0;
        for (int ring = 1; _posMatrix.Count < pawnCount; ring++)
        {
            for (int cross = 1; cross <= 1 << ring; cross++)
            {
                for (int arm = 0; arm < 4 && _posMatrix.Count < pawnCount; arm++)
                    _posMatrix.Add(Quaternion.Euler(0, turn + arm * 90, 0).Rotate(new Vector3(-ring, 0, -ring)));
                turn += 45f / cross;
            }
        }
    }

    private void TransformMatrixByTeam(BattleTeam senderTeam)
    {
        for (int i = 0; i < _posMatrix.Count; i++)
            _posMatrix[i] = LogicUtils.TransformVector3ByTeam(_posMatrix[i], senderTeam);
    }
}
