namespace Arvenhold.Client.Shell;

public delegate void OnEventSceneCreated(ZrBaseScene? lastScene, ZrBaseScene currentScene);

/// <summary>The stack of screens and battle maps that the player went through. It always leaves a usable one on top.</summary>
public sealed partial class ZrSceneManager : Component
{
    private readonly List<SceneData> _stackScenes = [];
    private ZrBaseScene? _curScene;

    /// <summary>A new screen's object exists; its own hooks have not run yet.</summary>
    public static event OnEventSceneCreated? onEventSceneCreated;

    /// <summary>A new screen is about to become current; <see cref="CurScene"/> is still the old one.</summary>
    public static event OnEventSceneCreated? onEventSceneForworded;

    public static ZrSceneManager inst => Resident.Of<ZrSceneManager>();

    /// <summary>None before the first screen and on a battle map.</summary>
    public ZrBaseScene? CurScene => _curScene.OrNull();

    /// <summary>The entry of the current screen, or of the one on its way.</summary>
    public SceneData? CurSceneData => _stackScenes.LastOrDefault();

    /// <summary>A change of screen is under way; further requests are refused meanwhile.</summary>
    public bool isLoading { get; private set; }

    /// <summary>The commands on the stack, bottom first. For scripts only.</summary>
    public IEnumerable<string> StackScenes => _stackScenes.Select(entry => entry.cmd);

    public bool IsOnBattleMap => CurSceneData != null && IsBattleScene(CurSceneData.cmd);

    public static bool IsBattleScene(string sceneCmd) => sceneCmd.Contains("Map_");

    public static void UnloadUnused() => Assets.UnloadUnused();

    /// <summary>Goes to a screen and keeps the way back. From a battle map there is none, so the map is replaced.</summary>
    public void Forward(string cmd, object? objParam = null, SceneAnimType animType = SceneAnimType.None)
    {
        if (IsOnBattleMap)
        {
            ReplaceScene(cmd, objParam);
            return;
        }

        Change(() =>
        {
            PopToLast(cmd);
            _stackScenes.Add(new SceneData(cmd, false, null, objParam));
        });
    }

    public void ReplaceScene(string cmd, object? objParam = null) => Change(() =>
    {
        _stackScenes.Remove(CurSceneData!);
        _stackScenes.Add(new SceneData(cmd, false, null, objParam));
    });

    /// <summary>Goes back, if the current screen allows it.</summary>
    /// <param name="objParam">When given, replaces the parameter of the screen below.</param>
    /// <param name="animType">See <see cref="SceneAnimType"/>.</param>
    public void ReturnScene(object? objParam = null, SceneAnimType animType = SceneAnimType.None)
    {
        if (RefusesRequests())
            return;
        if (_stackScenes.Count < 2)
        {
            Log.Error("ERR! 没有界面可以返回！");
            return;
        }

        if (CurScene is not { } asked)
        {
            GoBack(objParam);
            return;
        }

        // The answer may come after a confirmation, when the player has long moved on.
        bool isAnswered = false;
        asked.OnSceneWillReturn(allow =>
        {
            bool counts = !isAnswered && !isLoading && CurScene == asked && _stackScenes.Count >= 2;
            isAnswered = true;
            if (allow && counts)
                GoBack(objParam);
        });
    }

    /// <summary>The current screen will lead back to that one, whichever it was opened from.</summary>
    public void SetWayBack(string cmd, object? objParam)
    {
        var current = CurSceneData!;
        _stackScenes.Remove(current);
        PopToLast(cmd);
        _stackScenes.AddRange([new SceneData(cmd, false, null, objParam), current]);
    }

    /// <summary>Cuts the stack back to the entries below the first one with that command.</summary>
    public void PopToLast(string newCmd)
    {
        int first = _stackScenes.FindIndex(entry => entry.cmd == newCmd);
        if (first >= 0)
            _stackScenes.RemoveRange(first, _stackScenes.Count - first);
    }

    /// <summary>
    /// For dialogs with news that somebody may have walked away from. At once, or on the screen that is on its way, for the old
    /// one takes its dialogs along. Never after a logout.
    /// </summary>
    public void WhenLoaded(Action action)
    {
        if (isLoading)
            StartTask(RunWhenLoaded(action));
        else if (!GameSession.inst.HasEnded)
            action();
    }

    private IEnumerator RunWhenLoaded(Action action)
    {
        while (isLoading)
            yield return null;
        WhenLoaded(action);
    }

    private void GoBack(object? objParam)
    {
        var (top, below) = (_stackScenes[^1], _stackScenes[^2]);
        below.objParam = objParam ?? below.objParam;
        Change(() => _stackScenes.Remove(top), keptScene: top.isAppend ? top.sceneBeforeAppend : null);
    }

    private bool RefusesRequests()
    {
        if (isLoading)
            Log.Error($"上一个跳转还未处理完成，不允许跳转！:{CurSceneData?.cmd}");
        return isLoading;
    }
}
