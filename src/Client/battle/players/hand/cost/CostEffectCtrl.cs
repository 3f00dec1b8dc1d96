/*
 * Carries the energy of one kill to the emblem on the screen. BattleCostCtrl starts it with
 * ReStart, the fixed steps move it, and Arrive hands the amount to Receive and gives the object
 * back to the pool.
 */
namespace BattleLogic;

/// <summary>The spark of a kill's energy: it spirals up from the fallen unit, then flies to the energy's emblem.</summary>
public sealed class CostEffectCtrl : Component
{
    private const float Acceleration = 50, UsualDistance = 580;

    private BattleCostCtrl? _costCtrl;
    private SpiralFlight? _flight;
    private float _costNum;

    public void ReStart(BattleCostCtrl costCtrl, float costNum)
    {
        _costCtrl = costCtrl;
        _costNum = costNum;
        _flight = new SpiralFlight(Transform, Acceleration);
        // A pooled object may still have the size of its last flight.
        Transform.LocalScale = Vector3.One;
    }

    protected override void OnFixedStep()
    {
        if (_flight == null)
            return;
        // Without an emblem or a camera the flight ends at once, so the energy is still handed
        // over.
        if (BattleFieldUIController.inst?.CostLogo.OrNull() is { } logo && BattleSpace.FieldCamera is { } camera
            && !_flight.Step(BattleSpace.PointOf(logo.Transform)))
            _flight.KeepSize(camera, UsualDistance);
        else
            Arrive();
    }

    private void Arrive()
    {
        _flight = null;
        _costCtrl.OrNull()?.Receive(_costNum);
        if (BattleFieldUIController.inst is { } screen)
        {
            screen.ShowCostTip(_costNum);
            HandSounds.Gain();
        }
        ObjectPoolManager.DestroyPooled(SceneObject);
    }
}
