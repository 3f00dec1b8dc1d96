using Arvenhold.Client.Cards;
using Arvenhold.Client.Progress;
using Arvenhold.Client.Shell;

namespace BattleLogic;

public enum BFUIStatues { Anim, Prepare, Battling, Skilling, Finally }

/// <summary>
/// The controls and information that lie over the field: players' panels, clock, hands and the column of buttons.
/// </summary>
public partial class BattleFieldUIController : Component
{
    private const float SlideSeconds = 1;

    /// <summary>Where the hands are while they are not on the screen.</summary>
    private const float BelowScreen = -1280;

    private static BattleFieldUIController? _inst;

    public Text TextCountDown = null!;
    public SceneObject LocalPlayerInfoParent = null!, LocalFriendInfoParent = null!, OpponentParentInfoParent = null!;

    /// <summary>Where the hands are shown.</summary>
    public UIRect LocalOperatingArea = null!, OpponentOperatingArea = null!;

    public Text AudienceCount = null!;
    public SceneObject BulletScreenParent = null!;

    private BattleNeutralCDCtrl? _battleNeutralCtrl;

    /// <summary>None while there is no battle screen.</summary>
    public static BattleFieldUIController? inst => _inst.OrNull();

    public BattleFieldPlayerUICtrl LocalPlayer { get; private set; } = null!;

    /// <summary>Only when two fight against one.</summary>
    public BattleFieldPlayerUICtrl? LocalFriendPlayer { get; private set; }

    public BattleFieldPlayerUICtrl OpponentPlayer { get; private set; } = null!;

    private static BattleFieldController Field => BattleFieldController.inst!;

    private static BattlePlayerManager Players => BattlePlayerManager.inst;

    private static bool IsWatching => Field.IsWatched;

    private IEnumerable<BattleFieldPlayerUICtrl> Panels =>
        new[] { LocalPlayer, LocalFriendPlayer, OpponentPlayer }.OfType<BattleFieldPlayerUICtrl>();

    /// <summary>The plate that carries the clock.</summary>
    private Transform ClockPlate => TextCountDown.Transform.Parent!;

    /// <summary>Builds the panels and sets the buttons; all of it waits off the screen for <see cref="ShowBattleUI"/>.</summary>
    public void Init()
    {
        LocalPlayer = MakePanel(LocalPlayerInfoParent, Players.MainLocalPlayerId, CardFaction.Local);
        if (Players.CurBattleMode == BattleMode.FB2V1 && Players.FriendLocalPlayerId is { } friend)
            LocalFriendPlayer = MakePanel(LocalFriendInfoParent, friend, CardFaction.Teammate);
        OpponentPlayer = MakePanel(OpponentParentInfoParent, Players.MainOpponentPlayerId, CardFaction.Opponent);
        InitButtons();
        InitVoiceControls();
        LoadOpponentCardBack();
        InitTestRecord();

        // Whoever watches sees both hands, side by side.
        LocalOperatingArea.AnchorMax = new Vector2(IsWatching ? 0.5f : 1, 1);
        OpponentOperatingArea.AnchorMin = new Vector2(IsWatching ? 0.5f : 0, 0);
        foreach (var area in (UIRect[])[LocalOperatingArea, OpponentOperatingArea])
        {
            area.SetOffsets(Vector2.Zero, Vector2.Zero);
            area.Transform.LocalScale = new Vector3(IsWatching ? 0.75f : 1);
            area.Transform.LocalPosition = area.Transform.LocalPosition.WithY(BelowScreen);
        }
        if (IsWatching)
            MakeRoomForWatchers();
    }

    /// <param name="callback">Called at once for <see cref="BFUIStatues.Prepare"/>, and never for another stage.</param>
    public void ShowBattleUI(BFUIStatues bfStatus, ZrCallBackVoid? callback = null)
    {
        if (bfStatus == BFUIStatues.Finally)
            ClockPlate.LocalPosition = new Vector3(0, 90, 0);
        if (bfStatus != BFUIStatues.Prepare)
            return;

        foreach (var panel in Panels)
            panel.ShowUI();
        ClockPlate.TweenLocalPosition(Axis.Y, 0, SlideSeconds);
        AnimationBackgroundCardBack.TweenAlpha(1, SlideSeconds);
        SlideButtonsIn();
        callback?.Invoke();
        ShowOperatingUI();
    }

    public void ShowOperatingUI()
    {
        LocalOperatingArea.Transform.TweenLocalPosition(Axis.Y, IsWatching ? -135 : 0, SlideSeconds).WithEase(Ease.OutBounce)
            .OnComplete(IsWatching ? null : ShowStartGuide);
        if (IsWatching)
            OpponentOperatingArea.Transform.TweenLocalPosition(Axis.Y, -135, SlideSeconds).WithEase(Ease.OutBounce);
        else
            OpponentOperatingArea.Transform.LocalPosition = new Vector3(3000, 0, 0);
    }

    public void OnStartBattle()
    {
        if (!IsWatching && BattleChatCtrl.GetInstance() is { } chat)
        {
            chat.ShowChatButton(true);
            _pinStatistics = new BattlePingStatistics();
            _pinStatistics.Init();
        }
        ShowBattleUI(BFUIStatues.Battling);
    }

    /// <summary>The clock always shows its minutes.</summary>
    public void SetBattleTime(int value) =>
        TextCountDown.SetText((value < 60 ? "00:" : "") + ZrUtilTime.ConvertToCountTime(value));

    /// <param name="refreshTime">Seconds until the neutral monsters return; below 0 takes the countdown away.</param>
    public void SetNeutralRefreshTime(int refreshTime, int totalTime)
    {
        if (refreshTime >= 0)
        {
            (_battleNeutralCtrl = _battleNeutralCtrl.OrNull() ?? BattleNeutralCDCtrl.ShowNeutralCD())
                .SetRefreshTime(refreshTime, totalTime);
            return;
        }
        _battleNeutralCtrl.OrNull()?.DestoryThis();
        _battleNeutralCtrl = null;
    }

    /// <summary>For a spectator: the audience's comments, and a line to write one's own.</summary>
    public void ShowBulletScreen(ZrCallBackString sendCallBack)
    {
        const float AboveTheHand = 232;
        var comments = BulletScreenCtrl.GetBulletScreen(BulletScreenParent);
        comments.Init("BROADCAST_BATTLE_LIVE_BULLETSCREEN_DATA", sendCallBack);
        comments.Writing.AnchoredPosition = new Vector2(0, AboveTheHand);
        ShowAudienceCount("0");
    }

    public void ShowAudienceCount(string count)
    {
        AudienceCount.SceneObject.Active = true;
        AudienceCount.SetText(LangDicKnockoutGame.inRoomWatchCount.Format(count));
    }

    protected override void OnAwake() => _inst = this;

    protected override void OnEnabled()
    {
        ZrSceneManager.onEventSceneCreated += OnSceneCreated;
        ArmyBaseController.ArmyDead += OnArmyDead;
        ArmyBaseController.ArmyDamaged += MeasureDamage;
        BattlePlayerCtrl.UsedCard += OnUsedCard;
        BattleNet.OnPingChanged += BattleNet_OnPingChanged;
        InputManager.ClickInBattleSceneEvent += OnKey;
        EventTriggerListener.OnFingerClick += ShowUnitTip;
        LogicUtils.HighlightChanged += SetSliderCost;
        BattleNet_OnPingChanged(0);
        RefreshReplayButtons();
        RefreshVoiceButton();
    }

    protected override void OnStart()
    {
        ToggleCameraAngle.SceneObject.Active = false;
        OnChangeCameraAngle(true);
    }

    protected override void OnDisabled()
    {
        ZrSceneManager.onEventSceneCreated -= OnSceneCreated;
        ArmyBaseController.ArmyDead -= OnArmyDead;
        ArmyBaseController.ArmyDamaged -= MeasureDamage;
        BattlePlayerCtrl.UsedCard -= OnUsedCard;
        BattleNet.OnPingChanged -= BattleNet_OnPingChanged;
        InputManager.ClickInBattleSceneEvent -= OnKey;
        EventTriggerListener.OnFingerClick -= ShowUnitTip;
        LogicUtils.HighlightChanged -= SetSliderCost;
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(_inst, this))
            _inst = null;
        CloseFile();
        if (!World.Current.IsEnding)
            LeaveVoice();
    }

    private static BattleFieldPlayerUICtrl MakePanel(SceneObject parent, string? pid, CardFaction faction)
    {
        var panel = BattleFieldPlayerUICtrl.GetPlayerUI(parent);
        panel.Init(Players.CurBattleMode, Players.GetModelByPid(pid)!, faction);
        return panel;
    }

    /// <summary>
    /// Their column of buttons stays out, where the opponent's plays are turned up. The second hand fills the corner of the
    /// line's state, which moves to the place of the chat that they do not have.
    /// </summary>
    private void MakeRoomForWatchers()
    {
        var (plays, line) = (AreaOf(OpponentFlipCard), AreaOf(lbPing));
        plays.AnchoredPosition -= new Vector2(88, 0);
        line.AnchorMin = line.AnchorMax = new Vector2(0, 0.5f);
        line.AnchoredPosition = new Vector2(96, 110);

        static UIRect AreaOf(Component part) => part.Transform.Parent!.SceneObject.Get<UIRect>()!;
    }

    /// <summary>The last lesson explains the hand as soon as it is there, while the battle waits.</summary>
    private static void ShowStartGuide()
    {
        const string pauseTag = "PAUSE_BY_CardGuide";
        if (BattleFieldController.inst?.StageBattleId != Lessons.LastBattle)
            return;
        GuideSystem.GetInstance().InitGuideData(() =>
        {
            // The guide of the story with the same number has no such step.
            if (GuideSystem.GetInstance().DicGuideData?.GetValueOrDefault(Lessons.LastGuide)?.ContainsKey(2) != true)
                return;
            BattleTimeScaleManager.inst.PauseByTag(pauseTag, true);
            GuideSystem.GetInstance().ShowGuide(Lessons.LastGuide, 2, _ => Resume(), Resume);
        });

        static void Resume() => BattleTimeScaleManager.inst.PauseByTag(pauseTag, false);
    }

    private void OnSceneCreated(ZrBaseScene? lastScene, ZrBaseScene currentScene) => SceneObject.Destroy();

    private void OnArmyDead(ArmyBaseModel victim, NetCasterData? killer, DamageType damageType)
    {
        // Whoever falls with its crystal, or gives itself up, has killed nobody.
        if (killer != null && killer.IsFoeOf(victim)
            && ArmyManager.inst.GetArmyWithBid(killer.bid, false)?.SignType != ArmySignType.Boss)
            KillInfoQueueCtrl.inst?.ShowInfo(killer);
        MeasureDeath(victim);
    }

    private void OnUsedCard(BattlePlayerCtrl player, CardBaseModel card)
    {
        if (card.Type == CardType.Skill)
            PlayCardInfoQueueCtrl.inst?.ShowInfo(player, card);
    }
}
