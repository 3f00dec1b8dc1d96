/*
 * Loads the debug window from its prefab and routes its buttons to three controls: hierarchy, time
 * and options. OnStart registers the window in the static _instance, keeps it across scenes and
 * adds the controls, so the View and OnClick methods work only after it has run. The two pages
 * share ShowEmpty, which hands an emptied page to a control to fill. ShowInspector and the scene
 * option are static and reach the window through _instance.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Core;

/// <summary>The live scene as a tree, an inspector, the registered options and the time control, over the game.</summary>
public sealed partial class ZrDebugPanel : DebugWindow
{
    private const string _resPath = "Prefabs/Common/ZrDebugPanel";

    private static SceneObject? _instance;

    public UIRect hierarchyPanel = null!;
    public UIRect optionPanel = null!;
    public ZrDebugInspectorPanel inspectorPanel = null!;
    public Button pauseButton = null!;
    public Button stepButton = null!;
    public Button speedButton = null!;
    public Template hierarchyTemplate = null!;

    private ZrDebugHierarchyControl _hierarchyControl = null!;
    private ZrDebugTimeControl _timeControl = null!;
    private ZrDebugOptionControl _optionControl = null!;

    public static void Create()
    {
        if (_instance == null)
            Instantiate(_resPath);
    }

    public static void Destroy()
    {
        _instance.OrNull()?.Destroy();
        _instance = null;
    }

    /// <param name="obj">One that is gone leaves the inspector with what it showed.</param>
    /// <param name="onModified">Hears of each edit.</param>
    /// <param name="onWillChangeTarget">Gets the next object that the inspector shows.</param>
    public static void ShowInspector(SceneObject? obj, Action<SceneObject>? onModified, Action<SceneObject>? onWillChangeTarget)
    {
        // Does nothing when no window is registered, so callers need not check for one.
        if (_instance.OrNull()?.Get<ZrDebugPanel>()?.inspectorPanel is not { } inspector)
            return;

        inspector.SceneObject.Active = true;
        inspector.Initialize();
        if (obj == null)
            return;
        inspector.RefreshWithObject(obj);
        // Assigned after the refresh, so anything RefreshWithObject raises reaches the callbacks
        // set earlier, not these.
        inspector.onModified = onModified;
        inspector.onWillChangeTarget = onWillChangeTarget;
    }

    public override void OpenPanel()
    {
        base.OpenPanel();
        ViewHierarchy();
    }

    public void ViewHierarchy() => _hierarchyControl.UpdatePanel(ShowEmpty(hierarchyPanel));

    public void ViewOption() => _optionControl.UpdatePanel(ShowEmpty(optionPanel));

    public void OnClickResume() => _timeControl.Resume();

    public void OnClickPause() => _timeControl.Pause();

    public void OnClickStep() => _timeControl.Step();

    public void OnClickSpeed() => _timeControl.Speed();

    protected override void OnStart()
    {
        // _instance is set here and not in Create, so a second copy can be made before the first
        // has started. The later one to start removes itself and adds no controls.
        if (_instance != null)
        {
            SceneObject.Destroy();
            return;
        }

        _instance = SceneObject;
        SceneObject.KeepAcrossScenes();
        InitPanel();
        (_hierarchyControl = SceneObject.Add<ZrDebugHierarchyControl>()).Initialize(this);
        (_timeControl = SceneObject.Add<ZrDebugTimeControl>()).Initialize(this);
        (_optionControl = SceneObject.Add<ZrDebugOptionControl>()).Initialize(this);
        LoadDefaultOptions();
    }

    private static void LoadDefaultOptions()
    {
        // The lambda keeps this array, so an option index still maps to the name that was listed
        // for it.
        string[] scenes = [.. SceneManager.Names];
        AddEnumOption("Change Scene", scenes, Array.IndexOf(scenes, SceneManager.ActiveScene.Name), i => ChangeScene(scenes[i]));
    }

    // Static, since the option stays registered when the panel that added it has gone.
    private static void ChangeScene(string name)
    {
        // Copied to a list first, because destroying roots changes the collection being walked.
        foreach (var root in SceneManager.Roots.Select(root => root.SceneObject).ToList())
        {
            // The window itself and inactive roots are spared.
            if (root != null && root != _instance && root.Active)
                root.DestroyNow();
        }
        var panel = _instance.OrNull()?.Get<ZrDebugPanel>();
        Init.isFirstLoad = true;
        var change = SceneManager.Load(name);
        // The task runs on the window, which outlives the change; without a window the scene still
        // loads.
        panel?.StartTask(panel.InitPanelAfter(change));
    }

    private IEnumerator InitPanelAfter(SceneChange change)
    {
        yield return change;
        InitPanel();
    }

    private Transform ShowEmpty(UIRect page)
    {
        inspectorPanel.SceneObject.Active = false;
        // Cleared at once, since the caller adds new rows under the same parent straight away.
        LogicUtils.ClearAllOldContents(page.Transform, clearImmedatia: true);
        SwitchContent(page);
        return page.Transform;
    }
}
