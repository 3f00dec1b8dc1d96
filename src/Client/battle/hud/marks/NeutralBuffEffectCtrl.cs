using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>
/// The light that brings a status to a player: it spirals up from the field and flies to that player's panel. One from a spell
/// starts on the screen and flies there directly.
/// </summary>
public sealed class NeutralBuffEffectCtrl : Component
{
    private const float _height = 50, _radius = 10, _angularAcceleration = 300, LastAngle = 720;

    /// <summary>At this distance from the camera the light has the size that its template gives it.</summary>
    private const float NaturalDistance = 560;

    private Transform? TargetObj;
    private ZrCallBackVoid? _callback;
    private Vector3 _center, _risePosition;
    private float _velocity, _acceleration, _angularVelocity, _angle;
    private bool _isReady, _isOnScreen, _isReachedHighSpot;

    public void ReStart(NetCasterData casterData, BattleTeam targetTeam, ZrCallBackVoid? callback)
    {
        (_callback, TargetObj) = (callback, BattleFieldUIController.inst?.BuffAnchorOf(targetTeam));
        _isOnScreen = casterData.prid != "" && BattleCardManager.inst.GetModelByPrId(casterData.prid)?.Type == CardType.Skill;
        _isReachedHighSpot = _isOnScreen;
        _center = _risePosition = Transform.Position;
        (_angle, _velocity, _acceleration, _angularVelocity, _isReady) = (0, 0, 120, 100, true);
        SceneObject.SetLayerOfTree(_isOnScreen ? Layers.UI : Layers.Default);
    }

    protected override void OnFixedStep()
    {
        if (!_isReady)
            return;
        if (TargetObj == null || BattleSpace.FieldCamera is not { } fieldCamera)
        {
            Finish(null);
            return;
        }

        _velocity += _acceleration * Clock.Step;
        if (!_isReachedHighSpot)
            Rise();
        else if (FlyTowards(_isOnScreen ? TargetObj.Position : BattleSpace.PointOf(TargetObj)))
            Finish(_callback);

        var eye = (_isOnScreen ? App.inst.defaultCamera : fieldCamera).Transform.Position;
        Transform.LocalScale = new Vector3(Vector3.Distance(eye, Transform.Position) / NaturalDistance);
    }

    private void Rise()
    {
        _angularVelocity += _angularAcceleration * Clock.Step;
        _angle = Math.Min(_angle + _angularVelocity * Clock.Step, LastAngle);
        var onSpiral = _center + Quaternion.Euler(0, _angle, 0).Rotate(new Vector3(0, 0, -_radius));
        _risePosition = onSpiral.WithY(Math.Min(_risePosition.Y + _velocity * Clock.Step, _height));
        _isReachedHighSpot = FlyTowards(_risePosition) && _risePosition.Y >= _height;
        if (_isReachedHighSpot)
            _acceleration *= 3;
    }

    /// <returns>Whether it has arrived.</returns>
    private bool FlyTowards(Vector3 target)
    {
        var way = target - Transform.Position;
        float step = _velocity * Clock.Step;
        Transform.Position += way.Normalized * Math.Min(step, way.Length());
        return way.Length() <= step;
    }

    private void Finish(ZrCallBackVoid? callback)
    {
        _isReady = false;
        callback?.Invoke();
        ObjectPoolManager.DestroyPooled(SceneObject);
    }
}
