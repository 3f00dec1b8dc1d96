using Korvane;

namespace Arvenhold.Client.Shell;

/// <summary>
/// The first object of the process, which stays to its end: it sets the engine up, puts the loading screen on, and hosts
/// the components that are needed before the application object exists.
/// </summary>
public sealed class Startup : Component
{
    public const string SceneName = "Startup";

    private const string LoadingScreen = "Startup/Prefabs/LoadingClientScene";
    private const int FrameRate = 60;

    private static Startup? _inst;

    private ScriptEnvironment? _luaenv;
    private bool _isBare;

    /// <summary>None until the start-up scene has run.</summary>
    public static Startup? inst => _inst.OrNull();

    /// <summary>Where the start-up script runs. Scripted behaviours have an environment of their own.</summary>
    public ScriptEnvironment Luaenv => _luaenv ??= ZrLuaLoader.NewEnvironment();

    /// <summary>
    /// The short way into the game scene, for the gallery and for tests: a start-up object that reads no build file,
    /// chooses no language and connects to nothing.
    /// </summary>
    public static void Skip()
    {
        if (inst == null)
            SceneObject.Build(nameof(Startup), null, home => home.Add<Startup>()._isBare = true);
    }

    /// <summary>Shows a template of the start-up over the whole of its parent; without one, of the scene's "Canvas".</summary>
    internal static SceneObject Show(string template, SceneObject? parent = null)
    {
        var shown = Assets.Load<Template>(template)!.Instantiate((parent ?? SceneObject.Find("Canvas"))?.Transform);
        shown.Transform.LocalPosition = Vector3.Zero;
        shown.Transform.LocalScale = Vector3.One;
        shown.Rect!.SizeDelta = Vector2.Zero;
        return shown;
    }

    /// <summary>An empty hook: a script replaces it to tidy up before its environment ends.</summary>
    public void OnLuaClear()
    {
    }

    protected override void OnAwake()
    {
        if (inst != null)
        {
            SceneObject.DestroyNow();
            return;
        }

        _inst = this;
        SceneObject.KeepAcrossScenes();
        ClickSounds.Listen();
        KorvaneResourcesLoader.SetDelegator(new ZrResourcesDefaultDelegator());
        if (_isBare)
            return;

        AppBuildInfo.inst.Init();
        Log.Enabled = AppBuildInfo.buildType != ZrBuildType.Release;
        Cookie.InitCookiesPublic();
        Clock.TargetFrameRate = FrameRate;

        // Before the screen, whose labels fill themselves when they are enabled.
        LanguageManager.Initialize();
        Show(LoadingScreen);
    }

    protected override void OnUpdate()
    {
        _luaenv?.Tick();
        DebugKeys.Poll();
    }

    protected override void OnDestroyed()
    {
        if (_luaenv == null)
            return;
        using (_luaenv)
            OnLuaClear();
    }
}
