namespace Arvenhold.Client.Res;

/// <summary>
/// Runs a script in a table of its own, where "self" is this component, and calls its functions "Awake", "Start", "Update"
/// and "OnDestroy". A script of the same name in the downloaded package runs in its place.
/// </summary>
public sealed class ZrLuaBehaviour : Component
{
    private const float GCInterval = 1;

    public TextAsset luaScript = null!;
    public InjectionItem[] injections = [];

    private readonly ScriptFunctions<Action> _dicTriggers = new();
    private ScriptTable? _scriptEnv;

    /// <summary>Runs the script if that is still to come, so that the order of the components does not matter.</summary>
    public ScriptTable ScriptEnv => _scriptEnv ?? RunScript();

    private static Shared All => World.Single<Shared>();

    /// <summary>Calls the script's function of that name, if it had one when it was first asked for.</summary>
    public void DoTrigger(string functionName) => _dicTriggers.Find(ScriptEnv, functionName)?.Invoke();

    protected override void OnAwake() => DoTrigger("Awake");

    protected override void OnStart() => DoTrigger("Start");

    protected override void OnUpdate()
    {
        DoTrigger("Update");
        if (Clock.Time - All.lastGCTime <= GCInterval)
            return;
        All.luaEnv.Tick();
        All.lastGCTime = Clock.Time;
    }

    protected override void OnDestroyed()
    {
        using (_scriptEnv)
            DoTrigger("OnDestroy");
        _dicTriggers.Clear();
        injections = [];
    }

    private ScriptTable RunScript()
    {
        var luaEnv = All.luaEnv;
        _scriptEnv = luaEnv.NewTable(fallback: luaEnv.Globals);
        _scriptEnv.Set("self", this);
        foreach (var injection in injections)
            _scriptEnv.Set(injection.name, injection.value);

        string text = LoadingClientScene.dicLuas.GetValueOrDefault(luaScript.Name) ?? luaScript.Text;
        luaEnv.Run(text, "ZrLuaBehaviour_" + luaScript.Name, _scriptEnv);
        return _scriptEnv;
    }

    /// <summary>The environment of all scripted behaviours. That of the start-up script is another.</summary>
    private sealed class Shared : IDisposable
    {
        public readonly ScriptEnvironment luaEnv = ZrLuaLoader.NewEnvironment();
        public float lastGCTime;

        public void Dispose() => luaEnv.Dispose();
    }
}
