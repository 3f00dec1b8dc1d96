namespace BattleLogic;

/// <summary>The spark of a kill's energy: it spirals up from the fallen unit, then flies to the energy's emblem.</summary>
public sealed class CostEffectCtrl : Component
{
    private const float Height = 50, Radius = 10, LastAngle = 720;
    private const float Acceleration = 50, AngularAcceleration = 300;

    /// <summary>The distance from the camera at which it has its template's size. It keeps that size on screen.</summary>
    private const float UsualDistance = 580;

    private BattleCostCtrl? _costCtrl;
    private Vector3 _center, _risePosition;
    private float _costNum, _velocity, _angularVelocity, _angle;
    private bool _isReady, _isReachedHighSpot;

    public void ReStart(BattleCostCtrl costCtrl, float costNum)
    {
        (_costCtrl, _costNum, _isReady, _isReachedHighSpot) = (costCtrl, costNum, true, false);
        (_velocity, _angularVelocity, _angle) = (0, 100, 0);
        _risePosition = _center = Transform.Position;
        Transform.LocalScale = Vector3.One;
    }

    protected override void OnFixedStep()
    {
        if (!_isReady)
            return;
        if (BattleFieldUIController.inst?.CostLogo.OrNull() is not { } logo || BattleSpace.FieldCamera is not { } camera)
        {
            Arrive();
            return;
        }

        _velocity += (_isReachedHighSpot ? 3 * Acceleration : Acceleration) * Clock.Step;
        if (!_isReachedHighSpot)
            _isReachedHighSpot = Approach(Rise()) && _risePosition.Y >= Height;
        else if (Approach(BattleSpace.PointOf(logo.Transform)))
            Arrive();
        Transform.LocalScale = new Vector3(Vector3.Distance(camera.Transform.Position, Transform.Position) / UsualDistance);
    }

    private Vector3 Rise()
    {
        _angularVelocity += AngularAcceleration * Clock.Step;
        _angle = Math.Min(_angle + _angularVelocity * Clock.Step, LastAngle);
        var around = _center + Quaternion.Euler(0, _angle, 0).Rotate(new Vector3(0, 0, -Radius));
        return _risePosition = around.WithY(Math.Min(_risePosition.Y + _velocity * Clock.Step, Height));
    }

    /// <summary>One step toward the target. True when it is there.</summary>
    private bool Approach(Vector3 target)
    {
        if (BattleFieldModel.IsReachedPosition(Transform.Position, target, isIgnoreHeight: false, _velocity))
            return true;
        Transform.Position += (target - Transform.Position).Normalized * _velocity * Clock.Step;
        return false;
    }

    private void Arrive()
    {
        _isReady = false;
        _costCtrl.OrNull()?.AddCost(_costNum);
        if (BattleFieldUIController.inst is { } screen)
        {
            screen.ShowCostTip(_costNum);
            HandSounds.Gain();
        }
        ObjectPoolManager.DestroyPooled(SceneObject);
    }
}
