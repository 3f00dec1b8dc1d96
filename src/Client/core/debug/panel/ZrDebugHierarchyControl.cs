namespace Arvenhold.Client.Core;

/// <summary>Fills the debug panel's tree with a row for each root.</summary>
public sealed class ZrDebugHierarchyControl : Component
{
    private ZrDebugPanel _panel = null!;

    /// <summary>The active ones of all scenes, then the inactive ones of the active scene.</summary>
    public static List<SceneObject> GetRootSceneObjects() =>
    [
        .. SceneManager.Roots.Select(root => root.SceneObject).Where(root => root.Active),
        .. SceneManager.ActiveScene.Roots.Where(root => !root.Active),
    ];

    public void Initialize(ZrDebugPanel panel) => _panel = panel;

    public void UpdatePanel(Transform page)
    {
        foreach (var root in GetRootSceneObjects())
            _panel.hierarchyTemplate.Instantiate(page).Get<ZrDebugHierarchyItem>()!.InitWithObject(root, null);
    }
}
