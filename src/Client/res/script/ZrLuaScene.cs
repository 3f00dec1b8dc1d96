/*
 * Forwards four scene hooks to functions that OnAwake looks up once, in the table of the
 * ZrLuaBehaviour on the same object. A function that the script lacks leaves its field null, and
 * its hook then does nothing; only OnSceneWillReturn falls back to the base class.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Res;

/// <summary>A screen whose hooks are the functions of the same names in the script on its object.</summary>
public sealed class ZrLuaScene : ZrBaseScene
{
    public delegate void ActionOnSceneWillReturn(ZrCallBackBool allow);

    private Action? _OnSceneCreated;
    private Action? _OnSceneForwarded;
    private Action? _OnSceneWillDestroy;
    private ActionOnSceneWillReturn? _OnSceneWillReturn;

    public override void OnSceneCreated() => _OnSceneCreated?.Invoke();

    public override void OnSceneForwarded() => _OnSceneForwarded?.Invoke();

    public override void OnSceneWillDestroy() => _OnSceneWillDestroy?.Invoke();

    public override void OnSceneWillReturn(ZrCallBackBool allow) => (_OnSceneWillReturn ?? base.OnSceneWillReturn)(allow);

    protected override void OnAwake()
    {
        // Reading ScriptEnv runs the script if it has not run yet, so its functions exist before
        // the lookups below.
        var script = SceneObject.Get<ZrLuaBehaviour>()!.ScriptEnv;
        _OnSceneCreated = script.Get<Action>(nameof(OnSceneCreated));
        _OnSceneForwarded = script.Get<Action>(nameof(OnSceneForwarded));
        _OnSceneWillDestroy = script.Get<Action>(nameof(OnSceneWillDestroy));
        _OnSceneWillReturn = script.Get<ActionOnSceneWillReturn>(nameof(OnSceneWillReturn));
    }
}
