namespace Arvenhold.Client.Shell;

/// <summary>The root of the game scene: there is one, it outlives every scene change, and it knows where screens go.</summary>
public abstract class ZrBaseApp : Component
{
    private static ZrBaseApp? _inst;

    public bool enableLog = true;
    public SceneObject defaultScreenSpaceCanvas = null!;

    /// <summary>The parent of every screen and of most dialogs.</summary>
    public SceneObject defaultPanel = null!;

    /// <summary>The interface camera.</summary>
    public Camera defaultCamera = null!;

    public Vector2 canvasSize;

    /// <summary>The window's resolution at the start.</summary>
    public Resolution OriginResolution;

    /// <summary>None before the game scene exists.</summary>
    public static ZrBaseApp? inst => _inst.OrNull();

    /// <summary>Empties the default panels, on the way into and out of a battle.</summary>
    public virtual void Clear() { }

    protected sealed override void OnAwake()
    {
        if (Startup.inst == null)
        {
            SceneObject.DestroyNow();
            SceneManager.Load(Startup.SceneName);
            return;
        }

        // The game scene is loaded again after every battle, and brings a second copy along.
        if (inst != null)
        {
            SceneObject.DestroyNow();
            return;
        }

        _inst = this;
        SceneObject.KeepAcrossScenes();
        enableLog &= AppBuildInfo.buildType != ZrBuildType.Release;
        Log.Enabled = enableLog;
        OriginResolution = Screen.Resolution;
        OnAppAwake();

        ReportIf(defaultScreenSpaceCanvas == null, "defaultScreenSpaceCanvas");
        ReportIf(defaultPanel == null, "dafaultPanel");
        ReportIf(defaultCamera == null, "defaultCamera");
        ReportIf(canvasSize == Vector2.Zero, "canvasSize");
    }

    protected virtual void OnAppAwake() { }

    private static void ReportIf(bool isMissing, string name)
    {
        if (isMissing)
            Log.Error($"{name} is not assign properly");
    }
}
