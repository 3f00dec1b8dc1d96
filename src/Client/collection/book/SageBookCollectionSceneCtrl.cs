using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Collection;

/// <summary>The screen that holds the hand book of all cards.</summary>
public sealed class SageBookCollectionSceneCtrl : ZrBaseScene
{
    public SceneObject HandBookContainer = null!;

    public override void OnSceneForwarded() => StartTask(YieldLoad());

    private IEnumerator YieldLoad()
    {
        yield return TaskWaits.EndOfFrame;
        SageBookHandBookCtrl.Show(HandBookContainer);
    }
}
