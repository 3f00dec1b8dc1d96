using Arvenhold.Client.Modes;
using Arvenhold.Client.Progress;

namespace BattleLogic;

// From the set-up field to the first blow: entered, ping, units, camera, hands, confirmed, fight. The replies to the two
// confirmations mean nothing; a timer record says when everybody has sent theirs.
public sealed partial class BattleFieldController
{
    private const string OpeningEffect = "BuildOut/Art/Effect_Q38/ef_ui_kaizhan.prefab";
    private const float LongestCatchUp = 3;
    private const string TakeoverRequest = "BROADCAST_CHANGE_TO_PLAYER";

    /// <summary>Only on the roads that join a running battle, once the server has told its state.</summary>
    private RunningBattle? _joined;

    /// <summary>The camera's opening move is over.</summary>
    public bool cameraReached { get; private set; }

    /// <summary>
    /// Whoever is back gets all commands of the meantime at once, and then hears who has the authority. Until then each order is
    /// an old one, and its unit is where it has led by now. Some servers do not say.
    /// </summary>
    public bool IsCatchingUp { get; private set; }

    public void CameraReached() => cameraReached = true;

    public void OnAllEnterBattle()
    {
        if (haveAllEnter)
        {
            Log.Error("ERROR! 已经全部进入战场！");
            return;
        }

        Phase = BattlePhase.Entered;
        BattleNet.inst!.StartPing((error, _) =>
        {
            if (!string.IsNullOrEmpty(error))
            {
                ReturnWithError("Ping初始化失败！", $"{LangDicBattlefield.battleNetErrorTip.value} (PINT ERROR)");
                return;
            }
            ShowField();
            if (IsReEnter)
                StartTask(ConfirmDuringFight());
            StartTask(Uncover());
        });
    }

    public void OnAllBeginFight(long serverTime)
    {
        if (haveAllBeginFight)
        {
            Log.Error("ERROR! 已经全部开战！");
            return;
        }

        Phase = BattlePhase.Fighting;
        BattleClock.inst.StoodStill = 0;
        BattleNet.inst!.InitServerTime(serverTime);
        if (Players.CurBattleMode is BattleMode.Stage or BattleMode.GuideTrain)
            InitPVEVideo();
        OnNetStartBattle();
    }

    private void startListen()
    {
        var client = RpcClient.For(this);
        client.On("BROADCAST_CHANGE_TO_ROBOT", data => Players.OnChangeToRobot(data));
        client.On("BROADCAST_CHANGE_MAIN_PLAYER", data =>
        {
            IsCatchingUp = false;
            Players.OnChangeMainPlayer(data);
        });
        client.On("BROADCAST_TIMER", OnBattleTimer);
        client.OnServerRequest(TakeoverRequest, (data, answer) =>
        {
            if (Players.OnChangeToPlayer(data) is not { Length: > 0 } problem)
            {
                answer(null, null);
                return;
            }
            Log.Error(problem);
            answer("客户端OnChangeToPlayer处理失败：" + problem, null);
        });
    }

    private void TakeRoad()
    {
        switch (_road)
        {
            case BattleRoad.Live:
                LiveCtrl!.AudienceEnterBattle(_battleId, state => JoinRunningBattle((ReEnterInfo)state!), OnStateRefused);
                break;
            case BattleRoad.Back:
                ReEnterBattleHelper.ReEnterBattle(_battleId, JoinRunningBattle, OnStateRefused);
                break;
            default:
                RequestConfirmEnter();
                break;
        }

        void OnStateRefused(string error) => ReturnWithError("获取战斗状态出错！错误消息：" + error, error);
    }

    private void JoinRunningBattle(ReEnterInfo state)
    {
        _joined = new RunningBattle(state);
        if (state.isEnding)
        {
            ReturnWithError("获取状态时，发现战斗正在结算", LangDicBattlefield.battleIsOver.value);
            return;
        }

        if (!IsLive)
            Players.OnChangeAgentedRobotsByReEnter(state.mainPid, state.robotIds);

        // A spectator who comes before the fight is led in by the timer records that the players get.
        if (IsLive && !_joined.HasBegun)
            LiveCtrl!.Init(state.beginFightTime);
        else
            RequestConfirmEnter();
    }

    private void RequestConfirmEnter()
    {
        Phase = BattlePhase.ConfirmedEnter;
        if (IsWatched)
            OnAllEnterBattle();
        else
            Confirm("battle.logic_before_battle.on_confirmEnter", error => ":" + error);
    }

    /// <summary>Not in the frame that makes the units, which has enough to do.</summary>
    private IEnumerator Uncover()
    {
        yield return null;
        MatchScene.FadeOut(() =>
        {
            if (!_isCleared)
                StartTask(WaitCameraMoving(() => _uiCtrl.ShowBattleUI(BFUIStatues.Prepare, IsReEnter ? null : PrepareHandCards)));
        });
    }

    /// <summary>Before the field is uncovered: what is to be restored grows old.</summary>
    private IEnumerator ConfirmDuringFight()
    {
        while (_timerData?.isAllBeginFight != true)
            yield return null;
        RequestConfirmBeginFight();
    }

    private void ShowField()
    {
        if (IsReEnter)
            CreateReEnterInitCards(BattleNet.inst!.ServerTime);
        else if (!IsLive || _joined is { HasBegun: false })
            CreateInitCards();

        if (_road is BattleRoad.Back or BattleRoad.Live)
        {
            CameraCtrl.StopAndInitCameraPosAtCenter();
            return;
        }
        SetBossAndCrystalRotation();
        CameraCtrl.StartMoveCameraByAnim();
    }

    private IEnumerator WaitCameraMoving(Action callback)
    {
        while (!cameraReached)
            yield return null;
        callback();
    }

    private void PrepareHandCards()
    {
        Players.GetCtrlByPid(Players.MainOpponentPlayerId!)?.InitHandCards(IsReEnter, IsLive, null);
        Players.GetLocalPlayerCtrl()!.InitHandCards(IsReEnter, IsLive, () =>
        {
            if (StageBattleId == Lessons.FirstBattle && GuideSystem.GetInstance().JudgeIsNeedGuide(Lessons.FirstGuide, 6))
                CameraCtrl.LookAtCrystalForGuide(Lessons.FirstGuide, RequestConfirmBeginFight);
            else if (StageBattleId == Lessons.SecondBattle)
                CameraCtrl.LookAtCrystalForGuide(Lessons.SecondGuide, RequestConfirmBeginFight);
            else
                RequestConfirmBeginFight();
        });
    }

    private void RequestConfirmBeginFight()
    {
        if (_isCleared)
            return;
        Phase = BattlePhase.ConfirmedFight;
        if (IsVideo)
            OnAllBeginFight(BattleVideoManager.inst.CurrentVideoData!.initTime);
        else if (!IsLive)
            Confirm("battle.logic_before_battle.on_confirmOk", _ => "（CODE: BF01）");
        else if (_joined is { HasBegun: true })
            OnAllBeginFight(_joined.State.currentLiveTime);
    }

    private void Confirm(string route, Func<string, string> reasonOf) =>
        RpcClient.For(this).Rpc(route, new MessageMap { ["pid"] = Players.ViewPlayer }, null, error =>
        {
            Log.Error(error);
            AlertManager.ShowModalWithOnlyOk(LangDicBattlefield.battleNetErrorTip.value + reasonOf(error), () =>
            {
                // The battle may be going on without this player, who is then led back into it.
                ReEnterBattleHelper.needCheckReEnter = true;
                ReturnWithError(null, null);
            });
        });

    private void OnNetStartBattle()
    {
        BattleFieldGestureBehaviour.StartService();
        CameraCtrl.OnBattleStart();
        ShowOpeningEffect();
        _uiCtrl.OnStartBattle();
        BattleFieldEventController.inst!.RaiseOnBattleStart();
        switch (_road)
        {
            case BattleRoad.Fresh:
                Players.OnSyncLocalPlayerStackCardsOrder();
                break;
            case BattleRoad.Back:
                _joined!.Restore();
                StartTask(FollowAsCaughtUp());
                _joined.CatchUp();
                if (!_joined.IsNoted)
                    Players.OnSyncLocalPlayerStackCardsOrder();
                break;
            case BattleRoad.Live:
                LiveCtrl!.Init(_joined!.State.currentFightTime);
                break;
            case BattleRoad.Replay:
                BattleVideoCtrl.Init(SceneObject);
                break;
        }
        GradientEnvironmentLighting();
        if (BattleOptions.instance.ForceBattleResult is not BattleResult.None and var forced)
            OnBattleCompleted(forced);
        _uiCtrl.InitVoice();
        StartTask(RunPVEVideoTimer());
    }

    private IEnumerator FollowAsCaughtUp()
    {
        IsCatchingUp = true;
        yield return Wait.Seconds(LongestCatchUp);
        IsCatchingUp = false;
    }

    private void ShowOpeningEffect()
    {
        if (ZrResources.Load<Template>(OpeningEffect)?.Instantiate(CameraCtrl.Transform) is not { } effect)
            return;
        effect.Transform.LocalRotation = Quaternion.Identity;
        effect.Transform.LocalPosition = new Vector3(0, 0, 140);
        effect.DestroyAfter(5);
    }
}
