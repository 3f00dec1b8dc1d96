namespace Arvenhold.Bench;

/// <summary>How much room those who fight have, summed over one battle's glances.</summary>
/// <param name="Pairs">Of units on the field.</param>
/// <param name="Near">Those of them who stand in one another.</param>
/// <param name="Faces">Of units on the field.</param>
/// <param name="Hidden">Those of them that are behind somebody else, as one sees the field from the side.</param>
internal sealed record Room(int Pairs, int Near, int Faces, int Hidden);

/// <summary>Looks twice a second at where everybody stands.</summary>
internal sealed class RoomWatch
{
    private const float Glance = 0.5f;

    /// <summary>Of both bodies' radii. Somewhat nearer, and two still look like two.</summary>
    private const float TooNear = 0.8f;

    /// <summary>Of a figure's height: where its face is.</summary>
    private const float Face = 0.65f;

    private readonly List<ArmyBaseModel> _units = [];
    private float _nextGlance;
    private int _pairs, _near, _faces, _hidden;

    public void Look()
    {
        if (Clock.Time < _nextGlance)
            return;
        _nextGlance = Clock.Time + Glance;
        _units.Clear();
        _units.AddRange(
            ArmyFrameBuffer.GetAllAliveArmies().Where(unit => unit is { IsDead: false, IsStructure: false, IsBorn: true }));
        for (int i = 0; i < _units.Count; i++)
        {
            _faces++;
            _hidden += _units.Exists(other => Hides(other, _units[i])) ? 1 : 0;
            for (int j = 0; j < i; j++)
            {
                _pairs++;
                float reach = Width(_units[i]) + Width(_units[j]);
                _near += Vector3.Distance(_units[i].Position, _units[j].Position) < TooNear * reach ? 1 : 0;
            }
        }
    }

    public Room Report() => new(_pairs, _near, _faces, _hidden);

    private static float Width(ArmyBaseModel unit) => unit.BodyRadius;

    private static float Height(ArmyBaseModel unit) => unit.ArmyCollider.Bounds.Size.Y;

    /// <summary>The camera looks down at 45 degrees, along x, so a figure hides as much ground as it is high.</summary>
    private static bool Hides(ArmyBaseModel near, ArmyBaseModel far)
    {
        float behind = far.Position.X - near.Position.X;
        return near != far && behind >= 0 && behind + Face * Height(far) < Height(near)
            && Math.Abs(far.Position.Z - near.Position.Z) < Width(near);
    }
}
