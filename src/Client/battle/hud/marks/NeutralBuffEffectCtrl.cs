using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>
/// The light that brings a status to a player: it spirals up from the field and flies to that player's panel. One from a spell
/// starts on the screen and flies there directly.
/// </summary>
public sealed class NeutralBuffEffectCtrl : Component
{
    private const float Acceleration = 120, UsualDistance = 560;

    private Transform? TargetObj;
    private ZrCallBackVoid? _callback;
    private SpiralFlight? _flight;
    private bool _isOnScreen;

    public void ReStart(NetCasterData casterData, BattleTeam targetTeam, ZrCallBackVoid? callback)
    {
        _callback = callback;
        TargetObj = BattleFieldUIController.inst?.BuffAnchorOf(targetTeam);
        _isOnScreen = casterData.prid != "" && BattleCardManager.inst.GetModelByPrId(casterData.prid)?.Type == CardType.Skill;
        _flight = new SpiralFlight(Transform, Acceleration, rises: !_isOnScreen);
        SceneObject.SetLayerOfTree(_isOnScreen ? Layers.UI : Layers.Default);
    }

    protected override void OnFixedStep()
    {
        if (_flight == null)
            return;
        if (TargetObj == null || BattleSpace.FieldCamera is not { } fieldCamera)
            Finish(null);
        else if (_flight.Step(_isOnScreen ? TargetObj.Position : BattleSpace.PointOf(TargetObj)))
            Finish(_callback);
        else
            _flight.KeepSize(_isOnScreen ? App.inst.defaultCamera : fieldCamera, UsualDistance);
    }

    private void Finish(ZrCallBackVoid? callback)
    {
        _flight = null;
        callback?.Invoke();
        ObjectPoolManager.DestroyPooled(SceneObject);
    }
}
