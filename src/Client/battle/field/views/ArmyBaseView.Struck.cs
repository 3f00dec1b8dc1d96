namespace BattleLogic;

// How a struck unit looks: it lights up (UnitLook says how much), the blow bursts where it has landed, and the loss rises as a
// number (DamageTips). Heroes and buildings add to OnAttacked; what remains of the fallen is in ArmyBaseView.Fallen.cs.
public partial class ArmyBaseView
{
    private const int FlashSteps = 4;
    private const float ThrongHitSeconds = 1.2f;

    private int _flashSteps;
    private float _nextHitShown;

    /// <param name="attacker">May have fallen and gone while its shot was under way.</param>
    public virtual void OnAttacked(SceneObject? attacker, Vector3 hitPoint)
    {
        Flash();
        if (attacker == null)
            return;
        if (attacker.Get<ArmyBaseModel>() is { } model)
            ShowAttackedEffect(model.HitEffectPath, hitPoint);
        else
            Log.Error("Error: not a army issue attack!");
    }

    /// <summary>In a throng, where each would cover others, they are few.</summary>
    public void ShowAttackedEffect(string effectPath, Vector3 point)
    {
        if (IsInThrong && Clock.Time < _nextHitShown)
            return;
        _nextHitShown = Clock.Time + ThrongHitSeconds;
        ShowForAWhile(effectPath, Anchor, Anchor.PointToLocal(Transform.Seen(point)), EffectSeconds);
    }

    /// <summary>Shows the number. A heavy blow on the player's own boss also reddens and shakes the picture.</summary>
    public void OnArmyDamaged(NetCasterData? casterData, float damage, DamageType type)
    {
        CreateDamageTips((int)damage, type);
        if (damage > 0 && type == DamageType.SkillDamage)
            Flash();
        if (_model.SignType != ArmySignType.Boss || _model.Pid != BattlePlayerManager.inst.ViewPlayer
            || FieldSwitches.Number("DamageWarningValue") is not { } heavy || damage < heavy)
            return;
        BattleCameraEffectController.inst?.ShowWarning(damage / 10);
        ShakeCamera(strength: 1, vibrato: 10);
    }

    /// <summary>Before a pause, in which a blow's light would stay on the figure.</summary>
    internal void EndFlash()
    {
        if (_flashSteps > 0)
            SetStruck(false);
        _flashSteps = 0;
    }

    protected void PlayRepelSound(Vector3 position) => _sounds.PlayRepel(position);

    private void Flash()
    {
        if (_model.IsDead)
            return;
        if (_flashSteps == 0)
            SetStruck(true);
        _flashSteps = FlashSteps;
    }

    private void UpdateFlash()
    {
        if (_flashSteps > 0 && --_flashSteps == 0)
            SetStruck(false);
    }

    private void SetStruck(bool isStruck)
    {
        _look.IsStruck = isStruck;
        Brighten();
    }
}
