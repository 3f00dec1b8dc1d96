using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>
/// While the pointer rests on a unit, tells what a wild beast pays and what has changed a unit's life or attack, and shows how far a
/// building shoots.
/// </summary>
public sealed class UnitHint : Component
{
    private const float SecondsBetweenLooks = 0.2f;

    private static readonly Vector3 AboveHat = new(0, 100, 0);

    private ArmyBaseModel? _seen, _unit;
    private AutoSizeTipBoxCtrl? _tip;
    private SceneObject? _reach;
    private double _lastLook;

    protected override void OnUpdate()
    {
        // A click on the unit opens a tip that stays, and says more.
        if (Mouse.IsHeld(PointerButton.Left))
            HideTip();
        if (Clock.RealTime - _lastLook < SecondsBetweenLooks)
            return;
        _lastLook = Clock.RealTime;

        // A pointer on its way to somewhere else passes many.
        var before = _seen;
        _seen = FindUnit();
        if (_seen == _unit || (_seen != null && _seen != before))
            return;
        TakeAway();
        _unit = _seen;
        if (_unit != null)
            Show(_unit);
    }

    protected override void OnDisabled() => TakeAway();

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
        _tip = AutoSizeTipBoxCtrl.GetAutoSizeTipBox();
        _tip.IsHint = true;
        var place = _tip.Transform.Parent!.PointToLocal(BattleSpace.Covering(unit.view.HatTop));
        _tip.ShowByInputPosition(place.WithZ(0) + AboveHat, unit.CardModel.Name, words, canClick: false);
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
