namespace BattleLogic;

/// <summary>One of a camp's towers. Its fall turns a battle, so both sides see, hear and read it, and its ruin stays.</summary>
public sealed class TowerView : PropView
{
    public const string FallEffect = "BuildOut/Art/Effect/Building/TowerFall";
    private const float FallSeconds = 4, SinkTime = 0.35f;

    protected override void ShowRuin()
    {
        base.ShowRuin();
        LeaveRuin();
    }

    /// <summary>Towers that go down with their crystal take no attention from it.</summary>
    protected override IEnumerator ShowDeadEffect() =>
        ArmyHelper.GetBossByPid(_model.Pid) is { IsDead: false } ? Fall() : base.ShowDeadEffect();

    private IEnumerator Fall()
    {
        KillInfoQueueCtrl.inst?.TellFall(_model.Faction);
        if (_model.Pid == BattlePlayerManager.inst.ViewPlayer)
            BattleCameraEffectController.inst?.ShowWarning(1);
        ShowFallen();
        ShowFall();
        yield return Wait.Seconds(SinkTime);
        LeaveRuin();
        yield return Vanish(0.3f);
    }

    private void ShowFall()
    {
        if (!BattleSetting.NeedShowEffect || ZrResources.Load<Template>(FallEffect + ".prefab") is not { } template)
            return;
        var effect = ObjectPoolManager.CreatePooled(template);
        Hang(effect, Anchor, Vector3.Zero);
        effect.Transform.LocalScale = new Vector3(_model.ScaleFactor);
        effect.Get<FitsWearer>()?.Dye(_model.Faction);
        ObjectPoolManager.DestroyPooled(effect, FallSeconds);
    }
}
