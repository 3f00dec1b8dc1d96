/*
 * Looks for a living neutral unit under the pointer and keeps at most one tip box open for it.
 * OnUpdate compares each find with _beast and acts only on a change: TakeAway removes the old box,
 * then Show opens the next. Disabling the component removes the box too.
 */
using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>Tells what a wild beast pays while the pointer rests on it.</summary>
public sealed class BountyHint : Component
{
    private const float SecondsBetweenLooks = 0.2f;

    private static readonly Vector3 AboveHat = new(0, 100, 0);

    private ArmyBaseModel? _beast;
    private AutoSizeTipBoxCtrl? _tip;
    private double _lastLook;

    protected override void OnUpdate()
    {
        // This allows about five raycasts a second, so a tip may trail the pointer by some 0.2
        // seconds.
        if (Clock.RealTime - _lastLook < SecondsBetweenLooks)
            return;
        _lastLook = Clock.RealTime;
        var beast = FindBeast();
        if (beast == _beast)
            return;
        // Must come before the assignment, because TakeAway also clears _beast. The new beast is
        // remembered even if Show finds no description, so later looks do not try again.
        TakeAway();
        _beast = beast;
        if (beast != null)
            Show(beast);
    }

    protected override void OnDisabled() => TakeAway();

    private static ArmyBaseModel? FindBeast()
    {
        // The raycast stays last, as it needs the camera that the test before it has found.
        if (BattleFieldController.inst is not { IsFighting: true, ManualCardPlayCtrl: not { IsHoldingCard: true } } || ZrBaseDialog.IsAnyOpen
            || BattleSpace.FieldCamera is not { } camera || !Physics.Raycast(camera.ScreenPointToRay(Mouse.Position), out var hit))
            return null;
        return hit.SceneObject.Get<ArmyBaseModel>() is { Faction: CardFaction.Neutral, IsDead: false, view.IsHidden: false } beast
            && BattleSpace.IsClearOfControls(beast.Transform.SeenPosition) ? beast : null;
    }

    private void Show(ArmyBaseModel beast)
    {
        var card = beast.CardModel;
        if (string.IsNullOrEmpty(card.SimpleSkillDesc))
            return;
        _tip = AutoSizeTipBoxCtrl.GetAutoSizeTipBox();
        _tip.IsHint = true;
        var place = _tip.Transform.Parent!.PointToLocal(BattleSpace.Covering(beast.view.HatTop));
        _tip.ShowByInputPosition(place.WithZ(0) + AboveHat, card.Name, card.SimpleSkillDesc, canClick: false);
    }

    private void TakeAway()
    {
        _tip.OrNull()?.SceneObject.Destroy();
        (_tip, _beast) = (null, null);
    }
}
