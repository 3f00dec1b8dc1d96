using Arvenhold.Client.Account;
using Arvenhold.Client.Progress;
using BattleLogic;

namespace Arvenhold.Client.Shell;

/// <summary>The application object: the canvases and panels that screens and battles share, and the session's upkeep.</summary>
public sealed partial class App : ZrBaseApp
{
    public SceneObject defaultWorldSpaceCanvas = null!;
    public SceneObject defaultDamageTipsPanel = null!;
    public SceneObject defaultHeroBloodBarsPanel = null!;
    public SceneObject defaultPawnBloodBarsPanel = null!;
    public SceneObject defaultAreaIndicatorsPanel = null!;
    public SceneObject defaultShortAudiosPanel = null!;
    public SceneObject defaultNeutralCDPanel = null!;
    public SceneObject defaultUIEffectPanel = null!;
    public SceneObject defaultBattleGridPanel = null!;

    /// <summary>Swallows all clicks while the lobby and the tutorial decide what to show.</summary>
    public SceneObject defaultGuideIngoreBgPanel = null!;

    public SceneObject defaultWorldCardPanel = null!;
    public SceneObject defaultPlayerBattleTitlePanel = null!;
    public SceneObject rollNoticeParent = null!;
    public ZrShareSDK zrShareSDK = null!;

    private float _lastTestDelay;

    /// <summary>For code that runs in the game scene or later; earlier code tests <see cref="ZrBaseApp.inst"/>.</summary>
    public static new App inst => (App)ZrBaseApp.inst!;

    /// <summary>False on the two login screens.</summary>
    public static bool IsInGame => CurrentCommand is not (Scenes.LogonQuick or Scenes.AutoLogonScene);

    /// <summary>For scripts only.</summary>
    public SceneObject defaultRoot => SceneObject;

    private static string? CurrentCommand => ZrSceneManager.inst.CurSceneData?.cmd;

    public override void Clear()
    {
        SceneObject[] panels =
        [
            defaultPanel, defaultUIEffectPanel, defaultDamageTipsPanel, defaultAreaIndicatorsPanel, defaultHeroBloodBarsPanel,
            defaultPawnBloodBarsPanel, defaultShortAudiosPanel, defaultNeutralCDPanel, defaultBattleGridPanel,
            defaultWorldCardPanel,
        ];
        foreach (var panel in panels)
            LogicUtils.ClearAllOldContents(panel.Transform);
    }

    protected override void OnAppAwake()
    {
        canvasSize = Screen.Size;

        // The switches arrive once, before the game scene is loaded.
        _isInReview = LogicUtils.IsOpenIOSVerifying();
        RewardAds.Init();
        ZrShareRECHandler.Init();
        LogonBase.inst.Init();
        InputManager.GetInstance();
        WatchSession();
    }

    protected override void OnEnabled()
    {
        ZrSceneManager.onEventSceneForworded += ZrSceneManager_onEventSceneForwarded;
        InputManager.UnclaimedEscape += AskToExit;
    }

    protected override void OnUpdate()
    {
        AdvanceServerTime();
        if (LogicOptions.instance.testNetDelay != _lastTestDelay)
            RpcClient.inst.TestDelay = _lastTestDelay = LogicOptions.instance.testNetDelay;
        if (_isInReview)
            changeIosVerifyColor();
    }

    protected override void OnDisabled()
    {
        ZrSceneManager.onEventSceneForworded -= ZrSceneManager_onEventSceneForwarded;
        InputManager.UnclaimedEscape -= AskToExit;
    }

    // The question is itself an open dialog, so no second Escape comes here while it stands.
    private void AskToExit() => LogonBase.inst.Exit(null);

    private void ZrSceneManager_onEventSceneForwarded(ZrBaseScene? lastScene, ZrBaseScene currentScene)
    {
        if (IsInGame && ReEnterBattleHelper.needCheckReEnter && GameSession.inst.State != SessionState.None)
        {
            ReEnterBattleHelper.needCheckReEnter = false;
            ReEnterBattleHelper.RequestIsInBattle((error, _) =>
            {
                if (!string.IsNullOrEmpty(error))
                    AlertManager.Show(error);
            });
        }
        RedPointManager.Inst.UpdatePointDataWithScene(currentScene.sceneData.cmd);
    }
}
