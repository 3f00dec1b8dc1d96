using Arvenhold.Client.Shell;
using BattleLogic;

namespace Arvenhold.Client.Modes;

/// <summary>
/// The way into every battle: it asks for a match, shows who was found, and loads the battle. It lies over the stack of screens
/// and outside it, so it covers the change to the battle's scene and stays until the field calls <see cref="FadeOut"/>.
/// </summary>
public sealed partial class MatchScene : Component, IOverlay
{
    private const string TemplatePath = "BuildOut/SceneTemplates/Match/matchingUI";
    private const string InBattle = "-3", Nowhere = "-1";

    private static MatchScene? _inst;

    private MatchSceneData _matchData = null!;
    private SceneObject? _hiddenBar;
    private bool _isFadingOut;
    private ZrCallBackVoid? _cbMatchSceneDestroyed;

    /// <summary>The open screen, or none.</summary>
    public static MatchScene? inst => _inst.OrNull();

    public bool IsOpen => IsActiveAndEnabled;

    /// <summary>For a fresh battle. A player who is still in a running one is led back into that instead.</summary>
    /// <param name="data">The battle.</param>
    /// <param name="isCancelReEnter">Skips the question whether there is a running one.</param>
    public static void CreateMatchScene(MatchSceneData data, bool isCancelReEnter)
    {
        if (data.isReEnter)
            Log.Error("此接口只能在非重连时调用");
        else if (isCancelReEnter)
            CreateMatchSceneWithoutVerify(data);
        else
            ReEnterBattleHelper.RequestIsInBattle(OnAnswered);

        void OnAnswered(string? error, object? isReEntering)
        {
            if (!string.IsNullOrEmpty(error))
                AlertManager.Show(error);
            else if (isReEntering is not true && inst == null)
                CreateMatchSceneWithoutVerify(data);
        }
    }

    /// <summary>For a battle that is running: the player's own, or one to be watched.</summary>
    public static void CreateReEnterMatchScene(MatchSceneData data)
    {
        if (data.isReEnter || data.IsLive)
            CreateMatchSceneWithoutVerify(data);
        else
            Log.Error("此接口只能在重连或观战时调用");
    }

    public static void CreateMatchSceneWithoutVerify(MatchSceneData data)
    {
        ReportStage(InBattle);

        // A replay that stands still below would hold this screen up as well.
        BattleTimeScaleManager.inst.Init();

        // The field uncovers itself from one screen only, so the way back into a battle ends a search that is still open.
        inst?.DestroySelf();
        LogicUtils.AddChild<MatchScene>(App.inst.defaultScreenSpaceCanvas, TemplatePath, isSetSizeZero: true)?._matchData = data;
    }

    /// <summary>Uncovers the battle. The callback runs as the screen goes, or at once when none is open.</summary>
    public static void FadeOut(ZrCallBackVoid? cbDestroyed)
    {
        if (inst is { } screen)
        {
            screen.DoFadeOut(cbDestroyed);
            return;
        }
        Log.Error("ERROR! 没有找到匹配界面！_inst==null");
        cbDestroyed?.Invoke();
    }

    /// <summary>
    /// For whatever leads the player elsewhere before the battle has uncovered itself, as the end of the session does.
    /// </summary>
    public void MakeWay()
    {
        ReportStage(Nowhere);
        StoryLineSystem.GetInstance().isStoryBattle = false;
        DestroySelf();
    }

    /// <summary>A search can be called off, a match that is found cannot.</summary>
    public void GoBack() => WayOut.PressIn(SceneObject);

    protected override void OnEnabled()
    {
        _inst = this;
        _hiddenBar = HeadBannerCtrl.Hide();
        ZrSceneManager.onEventSceneCreated += OnScreenCreated;
        MatchListener.handlerOnMatchSuccuss += HandlerOnMatchSuccuss;
        MatchAnimationController.AnimationEnd += HandleAnimationEnd;
        RpcClient.For(this).On("BROADCAST_UPDATE_PROGRESS", _ => _enemyLoadProgress = Complete);
    }

    protected override void OnStart()
    {
        if (_matchData == null)
        {
            Log.Error("场景参数不能为空！");
            return;
        }

        Log.Info($"匹配界面参数：{_matchData.mode}");
        MatchListener.inst.StartListen();
        GameSession.inst.WhenBack(this, _ => SearchAgain());
        ShowmatchUI();

        // After a cut line the news of the match may come with the screen.
        if (_receivedMatchSuccess)
            JudgeProcessMatched(isFromNetOrAnimEnd: true);
        else if (_matchData.objFinishMatch is { } result)
            StartTask(TakeResult(result));
        else if (_matchData.IsStageRequest)
            RequestStage();
        else
            RequestMatch();
    }

    // Not in the frame that makes the screen, which has enough to do.
    private IEnumerator TakeResult(object result)
    {
        yield return null;
        HandlerOnMatchSuccuss(result);
    }

    protected override void OnDisabled()
    {
        ZrSceneManager.onEventSceneCreated -= OnScreenCreated;
        MatchListener.handlerOnMatchSuccuss -= HandlerOnMatchSuccuss;
        MatchAnimationController.AnimationEnd -= HandleAnimationEnd;
        if (ReferenceEquals(_inst, this))
            _inst = null;
        _hiddenBar.OrNull()?.Active = true;
    }

    private static void ReportStage(string stageId) =>
        StateSaveManager.GetInstance().UpdatePlayerStageID("", stageId, Nowhere, false);

    // With the map has gone the field, which alone would have uncovered itself.
    private void OnScreenCreated(ZrBaseScene? last, ZrBaseScene current)
    {
        if (!_hasEnteredMap || _isFadingOut)
            return;

        // The battle may be going on without this player, who is then led back into it.
        ReEnterBattleHelper.needCheckReEnter = true;
        MakeWay();
    }

    private void DoFadeOut(ZrCallBackVoid? cbDestroyed)
    {
        _isFadingOut = true;
        StopTask(_enemyProgress);
        EnemyLoadProgress.SetText("100%");
        _cbMatchSceneDestroyed = cbDestroyed;
        if (_matchData.ShowsLoadingPicture)
            Close();
        else
            PlayAnim(MatchAnimationState.FadeOut);
    }

    private void Close()
    {
        DestroySelf();

        // The field's, which must not stay in memory with what may still know this screen.
        (var callback, _cbMatchSceneDestroyed) = (_cbMatchSceneDestroyed, null);
        callback?.Invoke();
    }

    /// <summary>Leaves without a battle.</summary>
    private void ExitMatch()
    {
        MakeWay();
        var screens = ZrSceneManager.inst;
        if (_matchData is { mode: BattleMode.ConstructionOneToOne, IsFromRaceScene: true } && !screens.isLoading)
            screens.Forward(Scenes.ConstructionMatchScene, new MessageMap { ["stagebattleid"] = "4" });

        // A battle's scene without a running battle has no controls.
        if (screens.IsOnBattleMap && BattleFieldController.inst?.didStart != true)
            BattleFieldController.ForwardToHomeOf(_matchData.mode);
    }

    private void DestroySelf()
    {
        if (!BattlePlayerManager.inst.IsCreatedAnyPlayer)
            BattlePlayerManager.inst.ClearPlayerModels();
        if (_matchData.ShowsLoadingPicture)
            ZrResources.Forget(LoadingTex.Texture);
        SceneObject.DestroyNow();

        // All goes that only this screen and those before the battle have shown.
        Assets.UnloadUnused();
    }
}
