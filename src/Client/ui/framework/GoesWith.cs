namespace Arvenhold.Client.UI;

/// <summary>
/// On a tip or a picture that explains a control but hangs elsewhere in the tree. It goes as soon as the control is hidden or
/// destroyed, so nobody else needs to take it away.
/// </summary>
public sealed class GoesWith : Component
{
    private SceneObject _control = null!;

    public static void Bind(Component tip, SceneObject control) => tip.SceneObject.GetOrAdd<GoesWith>()._control = control;

    protected override void OnLateUpdate()
    {
        if (_control.OrNull() is not { IsActiveInTree: true })
            SceneObject.Destroy();
    }
}
