using Arvenhold.Client.Shell;

namespace Arvenhold.Client.UI;

/// <summary>For a box that outlives a change of screen: moves it over the new screen.</summary>
public sealed class StaysInFront : Component
{
    protected override void OnEnabled() => ZrSceneManager.onEventSceneCreated += MoveToFront;

    protected override void OnDisabled() => ZrSceneManager.onEventSceneCreated -= MoveToFront;

    private void MoveToFront(ZrBaseScene? lastScene, ZrBaseScene currentScene) => Transform.SetAsLastSibling();
}
