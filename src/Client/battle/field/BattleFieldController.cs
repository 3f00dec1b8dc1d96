using Arvenhold.Client.Modes;
using Arvenhold.Client.Progress;
using Arvenhold.Client.Shell;

namespace BattleLogic;

/// <summary>
/// The one way into a battle and out of it. The match screen calls <see cref="DoStart"/>; from there the server's timer
/// records move the battle from phase to phase, each of which runs once.
/// </summary>
public sealed partial class BattleFieldController : Component
{
    private const string AnchorPath = "BuildOut/BattlePrefabs/BattleFieldUIAnchor";

    private const double LongestFirstPicture = 1;

    private static BattleFieldController? _inst;

    /// <summary>Handed on to those who hear that the battle has stopped.</summary>
    public bool SiegeEnable = true;

    /// <summary>Whether the units of a player who is away fight on, or stand still.</summary>
    public bool NeedTakeOver;

    /// <summary>Set it to have the next frame log whether this client holds the authority.</summary>
    public bool DEBUG_ShowIsMain;

    public string StageBattleId = "";

    /// <summary>Sets itself; none while a robot plays the viewer's hand.</summary>
    public ManualCardsPlayCtrl? ManualCardPlayCtrl;

    private readonly BattleFieldRobotChatHelper _robotChatHelper = new();
    private BattleFieldUIController _uiCtrl = null!;
    private BattleEvaluateController? _battleEvaluateCtrl;
    private object? _initBattleData;
    private string _battleId = "";
    private BattleRoad _road;

    /// <summary>The battle has been left, in whatever phase.</summary>
    private bool _isCleared;

    /// <summary>None outside a battle.</summary>
    public static BattleFieldController? inst => _inst.OrNull();

    /// <summary>The parent of the interface that is drawn over the field.</summary>
    public UIRect BattleFieldUIAnchor { get; internal set; } = null!;

    public BattleFieldModel ModelOfBattleField { get; private set; } = null!;
    public FreeGameCamera CameraCtrl { get; private set; } = null!;
    public Camera MainCamera { get; private set; } = null!;

    /// <summary>Only in a live view.</summary>
    public BattleLiveCtrl? LiveCtrl { get; private set; }

    public bool didStart => Phase > BattlePhase.Waiting;
    public bool haveAllEnter => Phase >= BattlePhase.Entered;
    public bool haveAllBeginFight => IsBattleStarted;
    public bool IsBattleStarted => Phase >= BattlePhase.Fighting;
    public bool IsFighting => Phase == BattlePhase.Fighting;
    public bool IsBattleCompleted => Phase == BattlePhase.Completed;

    /// <summary>The battle has gone on while this client stood still, and will be taken up again from the server.</summary>
    internal bool IsOutdated { get; set; }

    public string battleId => KnownFromStart(_battleId, "battleId");
    public bool IsVideo => KnownFromStart(_road == BattleRoad.Replay, "isVideo");
    public bool IsLive => KnownFromStart(_road == BattleRoad.Live, "isLive");

    /// <summary>A replay, or somebody else's running battle.</summary>
    public bool IsWatched => IsVideo || IsLive;

    /// <summary>The player comes back into a battle that went on without this client.</summary>
    public bool IsReEnter => _road == BattleRoad.Back;

    /// <summary>A message that comes late takes nothing back.</summary>
    private BattlePhase Phase
    {
        get;
        set => field = value > field ? value : field;
    }

    private static BattlePlayerManager Players => BattlePlayerManager.inst;

    /// <summary>Leaves the battle's scene for the screen from which that mode's battles begin.</summary>
    public static void ForwardToHomeOf(BattleMode mode) => ZrSceneManager.inst.Forward(mode switch
    {
        BattleMode.ExhibitionMatch => Scenes.LogonQuick,
        BattleMode.GuideTrain => Scenes.GuideTrainScene,
        _ => Scenes.MainScene,
    });

    /// <summary>Sets up the field, the screen and the players, and takes the road that the flags name.</summary>
    public void DoStart(string battleId, bool isVideo, bool isLive, bool isReEnter, FinishMatchData matchData)
    {
        if (didStart)
        {
            Log.Error("ERROR！已经调用过DoStart，请不要重复调用！");
            return;
        }

        Phase = BattlePhase.Loading;
        _road = isVideo ? BattleRoad.Replay : isLive ? BattleRoad.Live : isReEnter ? BattleRoad.Back : BattleRoad.Fresh;
        _battleId = battleId;
        StageBattleId = matchData.stageBattleId ?? "";
        _initBattleData = matchData.initData;
        DicMapConfig = matchData.battleMapConfig ?? [];
        DicMapGridConfig = matchData.battleMapGridConfig ?? [];
        Log.Info($"DoStart:{matchData.battleMode}，战斗ID：{battleId}");

        StartTask(SetUp(matchData));
    }

    /// <summary>In two frames, as the match screen above still moves.</summary>
    private IEnumerator SetUp(FinishMatchData matchData)
    {
        if (!Succeeds(SetUpPlayers))
            yield break;
        yield return null;
        if (!Succeeds(SetUpField))
            yield break;

        BattleStatistics.inst.Init(_battleId, IsVideo, IsLive, IsReEnter, matchData);
        yield return TakeRoadWhenDrawn();
    }

    /// <summary>The match screen still hides the field, whose first picture takes several times as long as any other.</summary>
    private IEnumerator TakeRoadWhenDrawn()
    {
        double end = Clock.RealTime + LongestFirstPicture;
        while (Graphics.IsLoadingAhead && Clock.RealTime < end)
            yield return null;
        Graphics.Rehearse();
        while (Graphics.IsLoadingAhead && Clock.RealTime < end)
            yield return null;
        TakeRoad();
    }

    /// <summary>Leaves the battle from any phase. Either text may be empty.</summary>
    public void ReturnWithError(string? errDebug, string? errShow)
    {
        if (!string.IsNullOrEmpty(errDebug))
            Log.Error(errDebug);
        if (_isCleared)
            return;

        var mode = Players.CurBattleMode;
        OnClearBattle();
        ForwardToHomeOf(mode);
        if (!string.IsNullOrEmpty(errShow))
            AlertManager.Show(errShow);
        if (MatchScene.inst != null)
            MatchScene.FadeOut(null);
    }

    /// <summary>The teardown of every exit. Only the arena is left, until its scene goes.</summary>
    public void OnClearBattle()
    {
        if (_isCleared)
            return;

        _isCleared = true;
        DamageTips.DestroyAllTips();
        SummonSkillController.Running.ToList().ForEach(skill => ObjectPoolManager.DestroyPooled(skill.SceneObject));
        ArmyManager.inst.Clear();
        ClearGrids();
        Players.ClearBattlePlayer();
        BattleFieldEventController.inst?.Clear();

        // Those who listen to a server's request are only gone through when the next one joins them: in the next battle.
        RpcClient.For(this).RemoveOnServerRequest(TakeoverRequest);

        // At once: with the field's object go its players, its tasks and everybody's listeners to the battle's pushes.
        BattleFieldUIAnchor.OrNull()?.SceneObject.DestroyNow();
        SceneObject.OrNull()?.DestroyNow();
        BattleCardManager.inst.ClearBattleCardManager();
        _inst = null;
    }

    protected override void OnAwake()
    {
        _inst = this;
        DurationTime = 0;
        ModelOfBattleField = SceneObject.GetOrAdd<BattleFieldModel>();

        var eye = ZrObjectFinder.FindBaseObject("Camera3D")!;
        MainCamera = eye.Get<Camera>()!;
        App.inst.defaultWorldSpaceCanvas.Get<Canvas>()!.Camera = MainCamera;
        CameraCtrl = eye.Add<FreeGameCamera>();
        CameraCtrl.InitAnimation();
        BattleTimeScaleManager.inst.Init();
    }

    protected override void OnEnabled()
    {
        ArmyBaseController.ArmyDead += OnArmyDead;
        BattlePlayerCtrl.UsedCard += OnCardUsed;
    }

    protected override void OnUpdate()
    {
        ArmyFrameBuffer.MarkDirty();
        if (!DEBUG_ShowIsMain)
            return;
        DEBUG_ShowIsMain = false;
        Log.Error($"是否是主选手：{Players.IsMainPlayer}，主选手PID：{Players.MainPid}");
    }

    protected override void OnDisabled()
    {
        ArmyBaseController.ArmyDead -= OnArmyDead;
        BattlePlayerCtrl.UsedCard -= OnCardUsed;
    }

    protected override void OnDestroyed()
    {
        if (!World.Current.IsEnding)
            OnClearBattle();
    }

    /// <returns>False when the battle had to be left, as the start record or the server's switches do not describe one.</returns>
    private bool Succeeds(Action part)
    {
        try
        {
            part();
        }
        catch (FormatException problem)
        {
            ReturnWithError($"The battle cannot be set up: {problem.Message}", LangDicBattlefield.fieldLoadFail.value);
        }
        return !_isCleared;
    }

    private void SetUpPlayers()
    {
        SetRenderQuality(isRecover: false);
        LiveCtrl = IsLive ? BattleLiveCtrl.GetLive(SceneObject) : null;
        BattleNet.inst!.Init();
        _battleEvaluateCtrl = SceneObject.Get<BattleEvaluateController>();
        _battleEvaluateCtrl?.InitBattleEvaluate();
        InitBattleFieldUI();
        SceneObject.Add<BattleStoryController>().InitBattleEvent();
        GuideSystem.GetInstance().InitGuideData();
        ArmyManager.inst.StartBattle();
        if (Players.CreatePlayers() is { Length: > 0 } error)
            ReturnWithError("创建角色出错！错误消息：" + error, LangDicBattlefield.playerLoadFail.value);
    }

    private void SetUpField()
    {
        _initialUnits = InitialUnit.ReadAll(BattleCardManager.inst.objInitArmyData);
        InitBattleField();
        SceneObject.Add<BattleSound>().HearFrom(MainCamera.Transform);
        SceneObject.Add<SkillsConditionFilter>();
        startListen();
    }

    private void InitBattleFieldUI()
    {
        var anchor = LogicUtils.AddSceneObjectChild(
            App.inst.defaultPanel, AnchorPath, siblingIndex: 0, "BattleFieldUIAnchor", isSetSizeZero: true)!;
        BattleFieldUIAnchor = anchor.Rect!;
        _uiCtrl =
            LogicUtils.AddChild<BattleFieldUIController>(anchor, "BuildOut/BattleTemplates/BattleFieldUI", isSetSizeZero: true)!;
        var chat = LogicUtils.AddChild<BattleChatCtrl>(anchor, "BuildOut/BattlePrefabs/BattleChatUI", isSetSizeZero: true)!;
        chat.transDanmuParent = _uiCtrl.PhraseLane;
        _robotChatHelper.RobotRandomSendMsg += chat.RobotRandomSendMsg;
        _uiCtrl.Init();
        if (IsLive)
            _uiCtrl.ShowBulletScreen(comment => BattleNet.inst.SendBattleBulletScreen(comment));
    }

    private T KnownFromStart<T>(T value, string name)
    {
        if (!didStart)
            Log.Error($"【严重错误，进入战场之前{name}还未初始化，请检查代码！】");
        return value;
    }
}
