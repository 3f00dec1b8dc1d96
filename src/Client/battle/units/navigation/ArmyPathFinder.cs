namespace BattleLogic;

/// <summary>
/// The AI's way to move its unit. For scripts that call <see cref="UpdateBlockCheck"/>, it also steps aside from what
/// stands in the way and then goes on.
/// </summary>
public sealed class ArmyPathFinder : Component
{
    private const int ChecksPerSearch = 5;
    private const float LeastStep = 1;

    private ArmyBaseModel _model = null!;
    private int _checks;
    private Vector3 _lastMoveDestination;
    private Vector3 _lastBlockDestination;
    private Vector3? _lastBlockBeginPos;

    /// <summary>A side step is under way.</summary>
    public bool IsBlocked { get; private set; }

    public void Init(ArmyBaseModel model) => _model = model;

    public void RequestMoveByAI(Vector3 destPos)
    {
        InterruptBlockMove();
        _lastMoveDestination = destPos;
        _model.ctrl.RequesMovePosition(destPos, ignoreLittle: true);
    }

    public void UpdateBlockCheck(ArmyBaseModel? moveTarget)
    {
        if (_model.GetAction() != ActionState.Move || !_model.IsAbleToMove())
        {
            InterruptBlockMove();
        }
        else if (IsBlocked)
        {
            if (!_model.view.IsInNormalMove && !CheckBlockMove(moveTarget))
                FinishBlockMove();
        }
        else if (++_checks >= ChecksPerSearch)
        {
            _checks = 0;
            CheckBlockMove(moveTarget);
        }
    }

    /// <summary>Whether the unit has to step aside; if so, it begins to.</summary>
    private bool CheckBlockMove(ArmyBaseModel? moveTarget)
    {
        var spots = ArmyNavigator.FindPathOut(_model, _lastMoveDestination, moveTarget);
        if (spots[0] == ArmyNavigator.NoWayOut)
            return false;

        // Not back to where the last step began, while there is a choice.
        if (_lastBlockBeginPos is { } begin && spots.Count > 1
            && spots.FindIndex(spot => ArmyNavigator.SquareAround(spot, _model).Contains(begin.XZ)) is >= 0 and var back)
            spots.RemoveAt(back);

        BeginBlockMove(spots.MinBy(spot => Vector3.DistanceSquared(spot, _lastMoveDestination)));
        return true;
    }

    private void BeginBlockMove(Vector3 newDestPos)
    {
        IsBlocked = true;
        if (Vector3.Distance(newDestPos, _lastBlockDestination) >= LeastStep)
            RequestMoveByBlock(newDestPos);
    }

    private void RequestMoveByBlock(Vector3 destPos)
    {
        _lastBlockDestination = destPos;
        _lastBlockBeginPos = _model.Position;
        _model.ctrl.RequesMovePosition(destPos, ignoreLittle: true);
    }

    private void FinishBlockMove()
    {
        IsBlocked = false;
        _checks = ChecksPerSearch;
        RequestMoveByFinishBlock();
    }

    /// <summary>Goes on to where the AI wants to be.</summary>
    private void RequestMoveByFinishBlock()
    {
        _lastBlockBeginPos = null;
        _model.ctrl.RequesMovePosition(_lastMoveDestination, ignoreLittle: true);
    }

    private void InterruptBlockMove()
    {
        IsBlocked = false;
        _lastBlockBeginPos = null;
    }
}
