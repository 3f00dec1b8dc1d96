/*
 * Leads the unit round a loop of places that are drawn once, as text, in OnRequesterInit. Prepare
 * reads them back from the status, so clients follow the same path without drawing their own, and
 * Step walks it until time is up.
 */
namespace BattleLogic;

/// <summary>The unit runs to and fro between ten points around the place where the fear took it.</summary>
public sealed class AffectMoveFear : AffectMoveBase
{
    private const int Points = 10;
    private const float Radius = 10;

    private Vector3[] _pathNodes = [];
    private int _curNode;

    public static string OnRequesterInit(ArmyBaseModel target) => string.Join(',', Enumerable.Range(0, Points).Select(_ =>
    {
        // The angle is a multiple of 36 degrees: a draw of 3 gives 108. Points may repeat.
        var (sin, cos) = MathF.SinCos(Chance.Range(0, Points) * MathF.Tau / Points);
        return PlaceText(target.Position + new Vector3(cos, 0, sin) * Radius);
    }));

    protected override bool Prepare() => (_pathNodes = ReadPlaces(StatusExtParamType.ForEffectMove)).Length > 0;

    protected override void Begin() => Play(ActionState.Move);

    protected override void Step()
    {
        if (IsTimeUp)
        {
            Finish();
            return;
        }

        Unit.view.RotateToPosition(Unit.Position, _pathNodes[_curNode]);
        if (Walk(_pathNodes[_curNode], Unit.MoveSpeed))
            _curNode = (_curNode + 1) % _pathNodes.Length;
    }
}
