using Arvenhold.Client.Shell;
using BattleLogic;

namespace Arvenhold.Client.Modes;

// Loads the battle behind the screen, and hands it to the field.
public sealed partial class MatchScene
{
    private const float Complete = 100, Half = 50, EnemyStep = 2, BarSeconds = 0.05f;

    /// <summary>Pictures that the graphics card has not taken by then may as well come during the opening.</summary>
    private const float LongestUpload = 1.5f;

    private const int WarmBloodBars = 40, WarmCardIcons = 30, WarmCopiesPerFrame = 10;

    public Text LoadProgress = null!, EnemyLoadProgress = null!, LoadingSceneProgressValue = null!;
    public Slider LoadingSceneProgressBar = null!;

    /// <summary>How far the opponent's number may climb until word comes that the opponent has passed the half.</summary>
    private float _enemyLoadProgress = 60;

    private TaskHandle? _enemyProgress;
    private bool _hasEnteredMap;

    /// <summary>As soon as the match is found: the two faces and cards that are shown meanwhile take seconds.</summary>
    private void BeginPreload(FinishMatchData match)
    {
        ZrResources.ClearCache(true);
        BattlePreload.Start(match, _localMatchPlayerInfo.Race, _opponentMatchPlayerInfo.Race);
    }

    private void EnterBattle() => StartTask(loadLevelAsync(_finishMactchData!));

    private IEnumerator loadLevelAsync(FinishMatchData match)
    {
        yield return Wait.Until(() => !ZrSceneManager.inst.isLoading);
        ZrSceneManager.inst.Forward(SceneOf(match));
        _hasEnteredMap = true;
        yield return null;

        ReportStage(InBattle);
        yield return FollowPreload();
        yield return PreInstantiate();
        yield return Wait.Until(() => BattleFieldController.inst != null);
        for (double end = Clock.RealTime + LongestUpload; Graphics.IsLoadingAhead && Clock.RealTime < end;)
            yield return null;

        if (!ZrSceneManager.inst.IsOnBattleMap || BattleFieldController.inst is not { } field)
            yield break;
        Transform.SetAsLastSibling();
        field.DoStart(match.battleId, _matchData.isVideo, _matchData.IsLive, _matchData.isReEnter, match);
    }

    private IEnumerator FollowPreload()
    {
        int max = ZrResources.loadingResourcesCount, pending;
        if (_matchData.IsUnderWay)
            EnemyLoadProgress.SetText("100%");
        else
            _enemyProgress = StartTask(ShowEnemyProgress());

        bool needCheck = true;
        do
        {
            yield return null;

            // Whatever leads the player off the map meanwhile takes the players along.
            if (!ZrSceneManager.inst.IsOnBattleMap)
                yield break;
            pending = ZrResources.loadingResourcesCount;

            // The scene's own loads may make more pending than there were at first.
            float progress = pending == 0 ? Complete : Math.Max(0, Complete * (max - pending) / Math.Max(max, 1));
            if (needCheck && progress > Half)
            {
                needCheck = false;
                RequestUodateProgresss();
            }
            SetLoadingProgress(progress);
        }
        while (pending > 0);
    }

    private void SetLoadingProgress(float percent)
    {
        if (!_matchData.ShowsLoadingPicture)
        {
            LoadProgress.SetText($"{percent:0}%");
            return;
        }
        Tween.KillAll(LoadingSceneProgressBar);
        Tween.Between(LoadingSceneProgressBar.Value, percent / Complete, BarSeconds, share =>
        {
            LoadingSceneProgressBar.Value = share;
            LoadingSceneProgressValue.SetText($"{share * Complete:0}%");
        }).WithTarget(LoadingSceneProgressBar);
    }

    private void RequestUodateProgresss()
    {
        var enemy = BattlePlayerManager.inst.GetOpponentPlayerModel()!;
        if (enemy.IsRobot || _matchData.IsUnderWay)
        {
            _enemyLoadProgress = Complete;
            return;
        }
        RpcClient.For(this).Rpc("battle.logic_before_battle.on_update_progress",
            new MessageMap { ["pid"] = _matchData.viewPlayerId, ["enemyPid"] = enemy.Pid },
            _ => Log.Info("更新进度成功"),
            _ => AlertManager.ShowModalWithOnlyOk(LangDicMatch.matchNetError.value + "（CODE: BF01）",
                () => this.OrNull()?.ExitMatch()));
    }

    private IEnumerator ShowEnemyProgress()
    {
        for (float shown = 0; shown < Complete; shown += EnemyStep)
        {
            EnemyLoadProgress.SetText(shown == 0 ? "0%" : $"{shown:0.0}%");
            do
                yield return null;
            while (shown >= _enemyLoadProgress);
        }
        EnemyLoadProgress.SetText("100%");
    }

    private static IEnumerator PreInstantiate()
    {
        yield return WarmPool(BattlePreload.BloodBar, App.inst.defaultHeroBloodBarsPanel, WarmBloodBars);
        yield return WarmPool(BattlePreload.CardIcon, App.inst.defaultWorldCardPanel, WarmCardIcons);
    }

    // A few in each frame, or the screen would stand still.
    private static IEnumerator WarmPool(string path, SceneObject panel, int count)
    {
        if (ZrResources.Load<Template>(path + ".prefab") is not { } template)
            yield break;
        for (int made = 0; made < count; made += WarmCopiesPerFrame)
        {
            ObjectPoolManager.Stock(template, panel, WarmCopiesPerFrame);
            yield return null;
        }
    }
}
