namespace Arvenhold.Client.Core;

/// <summary>What the developers' panels share: a button that opens a window, whose pages take turns in one scroll view.</summary>
public abstract class DebugWindow : Component
{
    public SceneObject infoPanel = null!;
    public ScrollView scrollView = null!;
    public SceneObject dialog = null!;

    /// <summary>Serves only while the scenes have none of their own.</summary>
    public InputDispatcher dispatcher = null!;

    public virtual void OpenPanel() => infoPanel.Active = true;

    public void ClosePanel() => infoPanel.Active = false;

    // Not through the resource front: these templates are in no bundle, and are wanted before any is loaded.
    protected static SceneObject? Instantiate(string path) => Assets.Load<Template>(path + ".prefab")?.Instantiate();

    protected void InitPanel()
    {
        dispatcher.SceneObject.Active = SceneObject.FindAll<InputDispatcher>().All(found => found == dispatcher);
        infoPanel.Active = dialog.Active = false;
    }

    protected void SwitchContent(UIRect page)
    {
        scrollView.Content.SceneObject.Active = false;
        scrollView.Content = page;
        page.AnchoredPosition = Vector2.Zero;
        page.SceneObject.Active = true;
    }
}
