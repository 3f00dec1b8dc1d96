namespace BattleLogic;

/// <summary>
/// The edges of the battle's picture: always a little dark, and red for a second when the own crystal is hit hard.
/// </summary>
public sealed class BattleCameraEffectController : Component
{
    private const float WidestRange = 0.35f, StrongestTint = 0.8f, HalfFlashSeconds = 0.5f;

    private static BattleCameraEffectController? _instance;

    public Vignette? tintEffect, ambientEffect;

    private bool _enableEffects, _isTintInProgress;

    public static BattleCameraEffectController? inst => _instance.OrNull();

    /// <summary>Warnings that come while one shows are dropped.</summary>
    public void ShowWarning(float intensity)
    {
        if (!_enableEffects || _isTintInProgress || tintEffect is not { } tint)
            return;

        tint.Intensity = Math.Min(StrongestTint, intensity + 0.05f);
        tint.Color = Color.Red;
        tint.Enabled = _isTintInProgress = true;
        SetRange(0);
        Tween.Chain()
            .Append(Tween.Between(0, WidestRange, HalfFlashSeconds, SetRange))
            .Append(Tween.Between(WidestRange, 0, HalfFlashSeconds, SetRange))
            .WithTarget(this)
            .OnComplete(() => tint.Enabled = _isTintInProgress = false);

        void SetRange(float range) => tint.Range = range;
    }

    protected override void OnStart()
    {
        _instance = this;
        _enableEffects = BattleSetting.EnableCameraEffect;
        tintEffect?.Enabled = false;
        ambientEffect?.Enabled = _enableEffects;
    }
}
