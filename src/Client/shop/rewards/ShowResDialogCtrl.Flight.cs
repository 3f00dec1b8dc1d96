/*
 * Hides the reward on show and sends an effect to the place where its kind belongs. Advance calls
 * ShowHideAniamation before it sets up the next reward, so the current fields still describe the
 * dismissed one. Gold and crystal essence go to the head banner, kinds with a target given to Show
 * fly there, and the rest fly to the dialog's DefaultTarget.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Shop;

// A dismissed reward flies to where that kind of resource is kept.
public sealed partial class ShowResDialogCtrl
{
    private const string EffectFolder = "BuildOut/Art/Effect_Q38/";
    private const string SparkPath = "BuildOut/SceneTemplates/BoxPackage/ef_ui_boxtuow.prefab";
    private const float ShowerSeconds = 1;
    private const float FadeSeconds = 1.2f;

    private Dictionary<ResType, Vector3> _animationTarget = [];
    private Dictionary<ResType, ZrCallBackVoid> _animationEndCallBack = [];
    private Transform? _animationParent;

    private void ShowHideAniamation()
    {
        // The first Advance has no earlier reward to dismiss.
        if (_currentRes == null)
            return;
        Eff.Active = _currentRes.Active = ResCount.SceneObject.Active = false;
        ShowLock(false);

        if (_currentShowResType is ResType.Gold or ResType.CrystalEssence)
            FlyToTopBar(_currentShowResType == ResType.Gold);
        else if (_animationParent != null && _animationTarget.TryGetValue(_currentShowResType, out var target))
            Fly(_animationParent, scale: 5, target, seconds: 1, _animationEndCallBack.GetValueOrDefault(_currentShowResType));
        else
            FlyToDefaultTarget();
    }

    private static void FlyToTopBar(bool isGold)
    {
        // Without a visible banner there is nothing to aim at, so the reward disappears without an
        // effect.
        if (HeadBannerCtrl.GetInstance() is not { IsActiveAndEnabled: true } bar)
            return;
        // Crystal essence falls back to the coin icon while its own icon is not shown.
        var counter = !isGold && bar.crystalEssenceIcon.IsActiveAndEnabled ? bar.crystalEssenceIcon : bar.coinIcon;
        var effect = EffectFolder + (isGold ? "ef_ui_jiangli_jinbi.prefab" : "ef_ui_jiangli_zuanshi.prefab");
        // The effect hangs below the default panel and not below this dialog, which is destroyed
        // right after its last reward is dismissed.
        LogicUtils.AddChild<ShowResDialogResEffCtrl>(ZrBaseApp.inst!.defaultPanel, effect)
            ?.Init(ShowerSeconds, counter.Transform);
    }

    private void FlyToDefaultTarget()
    {
        DefaultTarget.Active = true;
        Fly(Transform, scale: 3, DefaultTarget.Transform.LocalPosition, seconds: 0.5f, () => DefaultTarget.Active = false);
    }

    /// <summary>
    /// The target is local to the parent, because the spark moves by its local position. The
    /// arrival callback runs when the fade begins, not when it ends: on the way to the default
    /// target that is after 0.5 s, while the spark is gone after 0.5 + 1.2 = 1.7 s.
    /// </summary>
    private static void Fly(Transform parent, float scale, Vector3 target, float seconds, ZrCallBackVoid? onArrival)
    {
        var spark = LogicUtils.AddChild<AlphaGroup>(parent.SceneObject, SparkPath)!;
        spark.Transform.LocalScale = new Vector3(scale, scale, 1);
        spark.Transform.TweenLocalPosition(target, seconds).OnComplete(() =>
        {
            spark.TweenAlpha(0, FadeSeconds).OnComplete(spark.SceneObject.Destroy);
            onArrival?.Invoke();
        });
    }
}
