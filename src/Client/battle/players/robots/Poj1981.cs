namespace BattleLogic;

/// <summary>Finds where a circle covers the most points: a best one passes through two of them, so all pairs are tried.</summary>
public static class Poj1981
{
    /// <summary>The two points that define a circle lie on it, and must count despite rounding.</summary>
    private const float Allowance = 0.001f;

    /// <summary>The centres of the two circles through both points; not numbers when those lie too far apart.</summary>
    public static Vector3[] GetCenter(Vector3 p1, Vector3 p2, float r)
    {
        var middle = (p1 + p2) / 2;
        middle.Y = 0;
        var (sin, cos) = MathF.SinCos(MathF.Atan2(p1.X - p2.X, p2.Z - p1.Z));
        var across = new Vector3(cos, 0, sin);
        return [middle + across * Reach(p1), middle - across * Reach(p2)];

        float Reach(Vector3 point) => MathF.Sqrt(r * r - Vector3.DistanceSquared(point, middle));
    }

    /// <param name="lst">At least one point. When no two lie close enough, a random one is the centre.</param>
    public static void GetTarget(List<Vector3> lst, float r, out Vector3 bestCenter)
    {
        bestCenter = lst[Chance.Range(0, lst.Count)];
        int most = 1;
        for (int i = 0; i < lst.Count; i++)
        {
            for (int j = i + 1; j < lst.Count; j++)
            {
                if (Vector3.Distance(lst[i], lst[j]) > 2 * r)
                    continue;
                foreach (var centre in GetCenter(lst[i], lst[j], r))
                {
                    int covered = lst.Count(point => Vector3.Distance(point, centre) <= r + Allowance);
                    if (covered > most)
                    {
                        bestCenter = centre;
                        most = covered;
                    }
                }
            }
        }
    }
}
