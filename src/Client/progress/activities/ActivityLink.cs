using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Progress;

/// <summary>Where the button on an activity's page can lead.</summary>
public sealed class ActivityLink : Component
{
    public void OpenShop(int shopId) => Scenes.Open(Scenes.MallScene, shopId);

    public void OpenPass() => Scenes.Open(Scenes.LordTokenScene);

    public void OpenGifts()
    {
        ZrActivityPannel.Inst.SceneObject.Destroy();
        Activity7DayCtrl.Open();
    }
}
