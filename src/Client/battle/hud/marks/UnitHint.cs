using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>
/// While a pointer that was moved there rests on a unit, tells what a wild beast pays, what has changed a unit's life or attack and what
/// the signs on it mean, and shows how far a building shoots. Whoever comes to a pointer that was left lying does not ask for that.
/// </summary>
public sealed class UnitHint : Component
{
    private const float SecondsBetweenLooks = 0.2f;

    /// <summary>How far the pointer moves, of the screen's height, when it is no more than a hand that lies on the mouse.</summary>
    private const float Trembling = 0.006f;

    /// <summary>The same for one that has put a card down, until it has left the place.</summary>
    private const float Leaving = 0.05f;

    private ArmyBaseModel? _seen, _unit;
    private Vector2 _pointer;

    /// <summary>Where the player has last put something down.</summary>
    private Vector2? _lastPlay;

    private bool _isMeant;
    private AutoSizeTipBoxCtrl? _tip;
    private SceneObject? _reach;
    private double _lastLook;

    protected override void OnUpdate()
    {
        // A click on the unit opens a tip that stays, and says more.
        if (Mouse.IsHeld(PointerButton.Left))
            HideTip();
        if (BattleFieldController.inst?.ManualCardPlayCtrl is { IsHoldingCard: true })
            _lastPlay = Mouse.Position;
        if (Clock.RealTime - _lastLook < SecondsBetweenLooks)
            return;
        _lastLook = Clock.RealTime;

        // A pointer on its way to somewhere else passes many.
        var before = _seen;
        _seen = FindUnit();
        _isMeant = HasMoved() || (_isMeant && _seen == before);
        if (_seen == _unit)
            return;
        TakeAway();
        if (_seen == null || _seen != before || !_isMeant)
            return;
        _unit = _seen;
        Show(_unit);
    }

    protected override void OnDisabled() => TakeAway();

    private bool HasMoved()
    {
        var (before, now) = (_pointer, _pointer = Mouse.Position);
        if (_lastPlay is { } place && Vector2.Distance(place, now) < Leaving * Screen.Height)
            return false;
        _lastPlay = null;
        return Vector2.Distance(before, now) > Trembling * Screen.Height;
    }

    private static ArmyBaseModel? FindUnit()
    {
        if (BattleFieldController.inst is not { IsFighting: true, ManualCardPlayCtrl: not { IsHoldingCard: true } } || ZrBaseDialog.IsAnyOpen
            || BattleSpace.FieldCamera is not { } camera || !Physics.Raycast(camera.ScreenPointToRay(Mouse.Position), out var hit))
            return null;
        return hit.SceneObject.Get<ArmyBaseModel>() is { IsDead: false, view.IsHidden: false } unit
            && BattleSpace.IsClearOfControls(unit.Transform.SeenPosition) ? unit : null;
    }

    private void Show(ArmyBaseModel unit)
    {
        if (unit.IsStructure && unit.CanShoot)
            _reach = ReachRing.Lay(unit.Position, unit.AttackRange);
        string words = unit.Faction == CardFaction.Neutral ? unit.CardModel.SimpleSkillDesc : UnitWords.OnChanges(unit);
        if (string.IsNullOrEmpty(words))
            return;
        _tip = UnitTip.Show(unit, words, BattleFieldUIController.inst!.TipTarget, isHint: true);
    }

    private void TakeAway()
    {
        HideTip();
        ObjectPoolManager.DestroyPooled(_reach);
        (_reach, _unit) = (null, null);
    }

    private void HideTip()
    {
        _tip.OrNull()?.SceneObject.Destroy();
        _tip = null;
    }
}
