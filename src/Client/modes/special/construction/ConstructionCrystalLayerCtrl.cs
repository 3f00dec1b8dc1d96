using static Arvenhold.Client.Modes.ConstructionMatchScene;

namespace Arvenhold.Client.Modes;

/// <summary>The crystal that fills with a run's wins, and a flame for each defeat that the run can still take.</summary>
public sealed class ConstructionCrystalLayerCtrl : Component
{
    /// <summary>
    /// The fill is a texture that slides up the crystal: its offset when full, and how much more it is when empty.
    /// </summary>
    internal const float _crystalHeightMax = 0.35f, _crystalHeightRange = 0.38f;

    private const float _crystalFillDuration = 1, EffectSeconds = 0.8f, ShrinkSeconds = 0.5f;

    public SceneObject crystalShowGen = null!, crystalShowPro = null!, failedInfo = null!;
    public MeshRenderer CrystalFillMesh = null!, CrystalFillMeshPro = null!;
    public SceneObject[] failedIconList = [];
    public RenderTextureCtrl RenderTargetCtrl = null!;

    private MeshRenderer _fill = null!;
    private Tween? _filling;
    private bool _isNeedShowCrystalEff = true;

    public float FillOffset
    {
        get => _fill.Material.TextureOffset.Y;
        private set => _fill.Material.TextureOffset = new Vector2(0, value);
    }

    /// <param name="renderTarget">The picture that is to show the crystal.</param>
    public static ConstructionCrystalLayerCtrl GetCrystalLayer(SceneObject parent, RawImage renderTarget)
    {
        var layer = LogicUtils.AddChild<ConstructionCrystalLayerCtrl>(parent, Templates + "CrystalLayer")!;
        layer.RenderTargetCtrl.TargetRenderTexture = renderTarget;
        foreach (var fill in new[] { layer.CrystalFillMesh, layer.CrystalFillMeshPro })
            fill.Material.TextureOffset = new Vector2(0, _crystalHeightMax + _crystalHeightRange);
        return layer;
    }

    /// <summary>Before the battles the crystal fills up; during them it rises from the win before the last.</summary>
    /// <param name="isNeedHideFire">A battle has just been lost: its flame goes out before the player's eyes.</param>
    public void CrystalFillAnimation(
        ConstructionRun run, bool isNeedHideFire, ZrCallBackVoid beforeFillEff, ZrCallBackVoid afterFillEff)
    {
        StopTasks();
        _filling?.Kill();
        bool isPro = run.MatchModel == ConsMatchModel.Professional;
        crystalShowGen.Active = !isPro;
        crystalShowPro.Active = isPro;
        _fill = isPro ? CrystalFillMeshPro : CrystalFillMesh;
        failedInfo.Active = run.CurrentStep != Step.None;
        int lost = isNeedHideFire ? run.ShownFailedCount - 1 : -1;
        SetFireShowCount(lost >= 0 ? lost : run.ShownFailedCount, run.FailedCountMax);

        int count = run.HasBattles ? run.WinCount : run.WinCountMax;
        if (run.HasBattles)
            FillOffset = HeightAt(Math.Max(count - 1, 0));
        StartTask(ShowCrystalEffect());

        float HeightAt(int wins) => _crystalHeightMax + _crystalHeightRange - _crystalHeightRange * wins / run.WinCountMax;

        IEnumerator ShowCrystalEffect()
        {
            if (_isNeedShowCrystalEff && ((count > 0 && run.WinStreak > 0) || run.CurrentStep == Step.None))
            {
                _isNeedShowCrystalEff = false;
                beforeFillEff();
                yield return Wait.Seconds(EffectSeconds);
                afterFillEff();
            }
            _filling = Tween.Between(FillOffset, HeightAt(count), _crystalFillDuration, offset => FillOffset = offset)
                .WithTarget(this).OnComplete(() => HideFailFire(lost));
        }
    }

    private void SetFireShowCount(int failed, int most)
    {
        foreach (var (index, flame) in failedIconList.Index())
        {
            flame.Transform.KillTweens();
            flame.Active = index >= failed && index < most;
            flame.Transform.LocalScale = Vector3.One;
        }
    }

    private void HideFailFire(int index)
    {
        if (failedIconList.ElementAtOrDefault(index) is { } flame)
            flame.Transform.TweenScale(0, ShrinkSeconds).OnComplete(() => flame.Active = false);
    }
}
