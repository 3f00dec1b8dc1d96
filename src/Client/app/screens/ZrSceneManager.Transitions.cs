namespace Arvenhold.Client.Shell;

public sealed partial class ZrSceneManager
{
    public const string GameScene = "Game";

    private const double LongestLoad = 5;

    private SceneData[] _stackBeforeChange = [];

    /// <summary>Edits the stack and brings in whatever is then on top.</summary>
    /// <param name="edit">The change to the stack.</param>
    /// <param name="keptScene">A screen that stayed alive under an appended one, and comes back as it is.</param>
    private void Change(Action edit, ZrBaseScene? keptScene = null)
    {
        if (RefusesRequests())
            return;

        bool leavesBattleMap = IsOnBattleMap;
        _stackBeforeChange = [.. _stackScenes];
        edit();
        Log.Info($"界面管理器：跳转到界面：{CurSceneData!.cmd}");

        isLoading = true;
        if (keptScene != null)
            BringBack(keptScene);
        else if (IsOnBattleMap)
            EnterBattleMap();
        else if (leavesBattleMap)
            StartTask(LeaveBattleMap());
        else
            LoadScreen();
    }

    private void BringBack(ZrBaseScene keptScene)
    {
        Log.Info("返回时，如果当前界面是追加的，则不新建新的界面，直接使用以前未销毁的!");
        keptScene.sceneData = CurSceneData!;
        MakeCurrent(keptScene);
    }

    private void EnterBattleMap()
    {
        if (!Scenes.Exists(CurSceneData!.cmd))
        {
            GiveUp(isOldPlaceIntact: true);
            return;
        }

        DestroyScreen(CurScene);
        ZrBaseApp.inst!.Clear();
        AlertBox.GetInstance()?.DropQuestion();
        _curScene = null;
        SceneManager.Load(CurSceneData.cmd);
        isLoading = false;
    }

    private IEnumerator LeaveBattleMap()
    {
        ZrBaseApp.inst!.Clear();
        yield return SceneManager.Load(GameScene);

        Log.Info("退出战场时卸载资源");
        ZrResources.ClearCache(true);
        AlertLoadingFullWithProgressBar.GetDialog().Show(null, null, LoadScreen);
    }

    private void LoadScreen() =>
        ZrResources.LoadAsync<Template>(CurSceneData!.cmd + ".prefab", asset => StartTask(ShowWhenLoaded(asset)));

    /// <summary>The old screen stays alive until the new one's pictures are there.</summary>
    private IEnumerator ShowWhenLoaded(Asset? template)
    {
        template?.LoadAhead();
        for (double end = Clock.RealTime + LongestLoad; Graphics.IsLoadingAhead && Clock.RealTime < end;)
            yield return null;

        if (template != null && Create() is { } screen)
            MakeCurrent(screen);
        else
            GiveUp(isOldPlaceIntact: CurScene != null);
    }

    /// <summary>Null when the screen fails while it wakes or is told of its creation.</summary>
    private ZrBaseScene? Create()
    {
        SceneObject? root = null;
        bool isSound = Log.RunsWithoutException(() =>
            root = LogicUtils.AddSceneObjectChild(ZrBaseApp.inst!.defaultPanel, CurSceneData!.cmd, isSetSizeZero: true));
        if (isSound && root.OrNull()?.Get<ZrBaseScene>() is { } screen)
        {
            screen.sceneData = CurSceneData!;
            DestroyOldDialogs(screen);
            Raise(onEventSceneCreated, screen);
            if (Log.RunsWithoutException(screen.OnSceneCreated))
                return screen;
        }
        root?.DestroyNow();
        return null;
    }

    private void MakeCurrent(ZrBaseScene screen)
    {
        var animations = ZrUIAnimationUtil.GetInstance();
        animations.PlaySceneShowAnimation(screen.SceneObject);
        Raise(onEventSceneForworded, screen);
        LiftOpenDialogs();
        if (!screen.sceneData.isAppend && CurScene is { } old)
            animations.PlaySceneHideAnimation(old.SceneObject, () => DestroyScreen(old));

        _curScene = screen;
        Listeners.Raise(screen.OnSceneForwarded);
        Log.Info($"上一个跳转已经处理完成：{screen.sceneData.cmd}");
        isLoading = false;
    }

    /// <summary>Says which screen failed, and goes back to the last good one, which after a battle is built again.</summary>
    private void GiveUp(bool isOldPlaceIntact)
    {
        string failed = CurSceneData!.cmd;
        Log.Error($"failed load scene:{failed}");
        string title = Scenes.TitleOf(failed) ?? Path.GetFileName(failed);
        AlertManager.ShowModalWithOnlyOk(ZrLanguageBuiltin.screenFailed.Format(title), null);

        _stackScenes.Clear();
        _stackScenes.AddRange(_stackBeforeChange);
        if (!isOldPlaceIntact)
            _stackScenes.RemoveAll(entry => entry.cmd == failed || IsBattleScene(entry.cmd));
        _stackBeforeChange = [.. _stackScenes];
        isLoading = !isOldPlaceIntact && _stackScenes.Count > 0;
        if (isLoading)
            LoadScreen();
    }

    private void Raise(OnEventSceneCreated? listeners, ZrBaseScene screen) =>
        Listeners.Each(listeners, (last: CurScene, screen), static (listener, scenes) => listener(scenes.last, scenes.screen));

    // The dialogs that the new screen brings along are not old.
    private static void DestroyOldDialogs(ZrBaseScene screen)
    {
        foreach (var dialog in ZrBaseDialog.GetAllDialogs().Values.ToList())
        {
            if (dialog.AutoDestoryWhenChange && !dialog.Transform.IsWithin(screen.Transform))
                dialog.SceneObject.DestroyNow();
        }
    }

    // One that outlives the change would lie under the new screen, unseen, and still take the keys.
    private static void LiftOpenDialogs()
    {
        foreach (var child in ZrBaseApp.inst!.defaultPanel.Transform.Children.ToList())
        {
            if (child.SceneObject.Get<ZrBaseDialog>() is { IsOpen: true })
                child.SetAsLastSibling();
        }
    }

    private static void DestroyScreen(ZrBaseScene? screen)
    {
        if (screen == null)
            return;
        Listeners.Raise(screen.OnSceneWillDestroy);
        screen.SceneObject.DestroyNow();
    }
}
