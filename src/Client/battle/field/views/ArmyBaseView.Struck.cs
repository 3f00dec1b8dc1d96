namespace BattleLogic;

// The blow bursts where it has landed, and the loss rises as a number (DamageTips). Heroes and buildings add to OnAttacked.
public partial class ArmyBaseView
{
    /// <param name="attacker">May have fallen and gone while its shot was under way.</param>
    public virtual void OnAttacked(SceneObject? attacker, Vector3 hitPoint)
    {
        if (attacker == null)
            return;
        if (attacker.Get<ArmyBaseModel>() is { } model)
            ShowAttackedEffect(model.HitEffectPath, hitPoint);
        else
            Log.Error("Error: not a army issue attack!");
    }

    public void ShowAttackedEffect(string effectPath, Vector3 point) =>
        ShowForAWhile(effectPath, Anchor, Anchor.PointToLocal(point), EffectSeconds);

    /// <summary>Shows the number. A heavy blow on the player's own boss also reddens and shakes the picture.</summary>
    public void OnArmyDamaged(NetCasterData? casterData, float damage, DamageType type)
    {
        CreateDamageTips((int)damage, type);
        if (_model.SignType != ArmySignType.Boss || _model.Pid != BattlePlayerManager.inst.ViewPlayer
            || FieldSwitches.Number("DamageWarningValue") is not { } heavy || damage < heavy)
            return;
        BattleCameraEffectController.inst?.ShowWarning(damage / 10);
        ShakeCamera(strength: 1, vibrato: 10);
    }

    protected void PlayRepelSound(Vector3 position) => _sounds.PlayRepel(position);
}
