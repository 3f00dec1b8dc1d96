/*
 * Works by events, not steps: Begin hangs the effect on the caster and never sets _isReady, so the
 * mark changes only when ArmyGetFlag calls SetScale, between OnEnabled and OnDisabled.
 */
namespace BattleLogic;

/// <summary>A mark over the caster's head that grows with its flags, which the bar shows as a cooldown.</summary>
public sealed class DuYanMoWangEffectController : SummonSkillController
{
    private const int FullCount = 10;
    private const float OriginScale = 0.07f;

    private Tween? _currentScale;

    protected override void Begin(NetCasterData issue)
    {
        if (_casterModel == null)
        {
            End(0);
            return;
        }

        Transform.SetParent(_casterModel.view.BuffHeadAnchor);
        Transform.LocalPosition = Vector3.Zero;
        Transform.LocalScale = new Vector3(OriginScale);
    }

    protected override void OnEnabled() => ArmyBaseController.ArmyGetFlag += SetScale;

    protected override void OnDisabled()
    {
        // Comes first because the base cancels pending calls, which would drop the GiveBack that
        // is scheduled below.
        base.OnDisabled();
        ArmyBaseController.ArmyGetFlag -= SetScale;
        _currentScale?.Kill();
        if (SceneObject.Active)
            CallAfter(nameof(GiveBack), Afterglow);
    }

    private void GiveBack() => End(0);

    private void SetScale(ArmyBaseModel unit, ArmyBaseView view, int flagCount, int bid)
    {
        if (bid != _casterData.bid)
            return;
        view.RefreshSkillCD(FullCount - flagCount, FullCount, true);
        _currentScale?.Kill();
        // The clamp keeps the mark between a tenth and the whole of OriginScale: 5 flags give
        // 0.035, and 0 flags give 0.007, the same as 1.
        _currentScale = Transform.TweenScale(OriginScale * Math.Clamp(flagCount, 1, FullCount) / FullCount, 0.5f);
    }
}
