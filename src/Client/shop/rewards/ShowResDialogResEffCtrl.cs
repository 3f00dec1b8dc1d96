using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Shop;

/// <summary>Keeps a reward's effect in the middle of the screen for a while, also when its dialog has closed.</summary>
public sealed class ShowResDialogResEffCtrl : Component
{
    /// <summary>The object itself stays where it is: only the effect's own animation aims at the target.</summary>
    public void Init(float duration, Transform target)
    {
        LogicUtils.SetParent(SceneObject, ZrBaseApp.inst!.defaultPanel);
        SceneObject.Get<CoinShower>()?.Play(target, duration);
        SceneObject.DestroyAfter(duration);
    }
}
