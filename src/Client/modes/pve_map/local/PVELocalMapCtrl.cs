/*
 * Turns drags, clicks, pinches and scrolls into moves of the map or walks of the player's tag, and
 * runs the other walkers while the map is enabled. InitMap comes first: it sets _mapCtrl, which
 * gestures and placing use, and creates RobotManager, whose path finder CreateLocalPlayerTag
 * passes to the tag. PlayerMove in turn needs that tag. Drags and glides end in PlaceAt, in the
 * view half of the class, which clamps the position to the map's bounds; both halves share _glide,
 * _travel, _zoom and _saved.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>
/// The land of locations, over which the player's tag walks. Points on it are in map units, whatever its scale.
/// </summary>
public sealed partial class PVELocalMapCtrl : UIComponent, IScrollHandler
{
    private const int RobotNameCount = 100;
    private const float GlideSeconds = 0.5f;

    public Zr2DMap Map2D = null!;
    public SceneObject PlayerParent = null!, PathPiontShow = null!, StageNameParent = null!, EndPointIcon = null!;

    private PVEMapCtrl _mapCtrl = null!;
    private IgnoreRaycast? _ignoreRaycast;
    /// <summary>
    /// The glide after a drag. It places the map relative to where it began, so it is stopped
    /// before a click, a new drag, a zoom or a travel takes over.
    /// </summary>
    private TaskHandle? _glide;
    private long _lastUpdateTime;

    public PVEMapRobotManager? RobotManager { get; private set; }

    public PlayerTagMoveCtrl? LocalPlayer { get; private set; }

    public void InitMap(PVEMapCtrl mapCtrl, IReadOnlyList<StageData> stages, StageTipHandler? showStageTipCallBack)
    {
        _mapCtrl = mapCtrl;
        InitRobotData(stages, showStageTipCallBack);
    }

    /// <summary>Once, for all who walk on the map.</summary>
    public void InitRobotData(IReadOnlyList<StageData> stages, StageTipHandler? showStageTipCallBack)
    {
        // A later InitMap replaces _mapCtrl but keeps the first manager, with the stages and the
        // callback it was given.
        if (RobotManager != null)
            return;
        RobotManager = new PVEMapRobotManager(this, _mapCtrl, stages, showStageTipCallBack);
        RobotManager.GetMultiRandomNameAndPlayerInfoToRobot(RobotNameCount);
        // OnEnabled skips the walkers while there is no manager, so a map that was enabled before
        // this call starts them here; otherwise OnEnabled does it later.
        if (IsActiveAndEnabled)
            StartWalkers();
    }

    public void CreateLocalPlayerTag(Vector3 initPos)
    {
        var player = Player.ForceGetLocalPlayer();
        var data = new PlayerSimpleData(
            player.PlayerID, player.PlayerNickname, false, player.PlayerTitleInfo, ValueText.Of(player.FaceID),
            ValueText.Of(player.FaceFrameID), (PlayerRankLevel)player.RankLevel, player.TopCount, 0, "", "",
            player.GetLocalPlayerBlueVipInfo());
        // A second call keeps the tag and only runs Init on it again, with the new position and
        // the player's present data.
        LocalPlayer ??= PlayerTagMoveCtrl.CreateOnePlayerTag(PlayerParent);
        LocalPlayer.SceneObject.Name = "OwnTag";
        LocalPlayer.Init(PVEMapRobotManager.PlayerMoveSpeed, initPos, RobotManager!.CreatePathPoint, data, true, null);
    }

    /// <summary>For scripts only.</summary>
    public void HidePlayerTag() => LocalPlayer?.SceneObject.Active = false;

    /// <param name="targetStageId">The location that is walked to, or <see cref="StageData.None"/>.</param>
    public void PlayerMove(
        Vector3 targetPos, string targetStageId, ZrCallBackVoid? finishCallBack, ZrCallBackVoid? onUpdateCallBack,
        ZrCallBackVoid? moveKillCallBack)
    {
        // Comes before the walk begins, because the report takes its start from where the tag
        // stands now.
        ReportWalk(targetPos, targetStageId);
        EndPointIcon.Transform.LocalPosition = targetPos;
        EndPointIcon.Active = true;
        LocalPlayer!.MoveToTarget(
            targetPos, finishCallBack, onUpdateCallBack, targetStageId, moveKillCallBack, () => EndPointIcon.Active = false);
    }

    public void PlayerFlashToTarget(Vector3 posOnMapCtrl)
    {
        LocalPlayer!.FlashToTarget(posOnMapCtrl);
        EndPointIcon.Active = false;
    }

    /// <summary>Ends the player's walk, unless it leads to that location.</summary>
    public void FinishCurrentAnimation(string stageId) => LocalPlayer!.FinishCurrentAnimation(stageId);

    /// <summary>Spares the drawing of what a location's panel covers anyway.</summary>
    public void HideUnnecessaryMapRes() => ShowUpperLayers(false);

    public void ShowUnnecessaryMapRes() => ShowUpperLayers(true);

    public void HideLocalMap()
    {
        SceneObject.Active = false;
        // Only the position goes back to the middle; the scale stays as it was.
        Transform.LocalPosition = Vector3.Zero;
    }

    public void OnScroll(PointerEventData eventData) => _mapCtrl.OnScroll(eventData);

    /// <summary>
    /// The events belong to the listener's type, not to this map, so each call must be matched by
    /// UnRegisterBattleGesture. Registering twice would handle every gesture twice, and a
    /// subscription left behind would keep calling a map that is gone.
    /// </summary>
    public void RegisterBattleGesture()
    {
        EventTriggerListener.OnFingerDragBegin += OnBeginDrag;
        EventTriggerListener.OnFingerDrag += OnDrag;
        EventTriggerListener.OnFingerDragEnd += OnEndDrag;
        EventTriggerListener.OnFingerClick += OnClick;
    }

    public void UnRegisterBattleGesture()
    {
        EventTriggerListener.OnFingerDragBegin -= OnBeginDrag;
        EventTriggerListener.OnFingerDrag -= OnDrag;
        EventTriggerListener.OnFingerDragEnd -= OnEndDrag;
        EventTriggerListener.OnFingerClick -= OnClick;
    }

    protected override void OnEnabled()
    {
        EventTriggerListener.OnPintchMove += HandleOnPintchMove;
        RegisterBattleGesture();
        if (RobotManager != null)
            StartWalkers();
    }

    protected override void OnDisabled()
    {
        EventTriggerListener.OnPintchMove -= HandleOnPintchMove;
        UnRegisterBattleGesture();
        // OnEndDrag is no longer subscribed, so a drag cut short here would otherwise leave the
        // map ignoring the pointer.
        HeedPointer();
        _travel?.Kill();
        _zoom?.Kill();
        // Without a saved view, a later RevertMapScaleAndPos does nothing, and the next dive into
        // a location saves the view afresh.
        _saved = null;
        LocalPlayer.OrNull()?.FinishCurrentAnimation();
        EndPointIcon.Active = false;
        RobotManager?.StopShow();
    }

    private void StartWalkers()
    {
        RobotManager!.StartShow();
        StartTask(RobotManager.UpdateOtherPlayerTagCreate());
    }

    /// <summary>
    /// Ground and Artifact stay visible. A map that lacks one of the two layers yields null, which
    /// is passed over.
    /// </summary>
    private void ShowUpperLayers(bool isShown)
    {
        Map2D.GetLayer(Zr2DMapLayerLevel.Surface)?.SceneObject.Active = isShown;
        Map2D.GetLayer(Zr2DMapLayerLevel.Sky)?.SceneObject.Active = isShown;
    }

    /// <summary>Lets the others on the map see the walk; one in each second of the server's clock.</summary>
    private void ReportWalk(Vector3 targetPos, string targetStageId)
    {
        long now = RpcClient.inst.MainServerTime;
        // After a report at second 100, another walk within 100 is not reported, and one at 101
        // is. The unreported walk still takes place here, but is not sent later.
        if (now - _lastUpdateTime < 1)
            return;
        _lastUpdateTime = now;
        var player = Player.ForceGetLocalPlayer();
        RpcClient.inst.RpcWithoutBack("main.logic_pve_mainscene.on_updatePlayerMove", new MessageMap
        {
            ["startPos"] = ValueText.Of(LocalPlayer!.Transform.LocalPosition),
            ["endPos"] = ValueText.Of(targetPos),
            ["nickName"] = player.PlayerNickname,
            ["startTime"] = ValueText.Of(now),
            ["faceId"] = player.FaceID,
            ["targetStageId"] = targetStageId,
            ["title"] = PlayerTitleData.PlayerTitleDataConvertToDic(player.PlayerTitleInfo ?? new()),
            ["faceFrameId"] = player.FaceFrameID,
            ["rankLevel"] = player.RankLevel,
            ["topCount"] = player.TopCount,
            ["blueVipInfo"] = player.GetLocalPlayerBlueVipInfo(),
        });
    }

    /// <summary>
    /// The result is local to the map, so its scale and position are already taken out, and it can
    /// serve directly as a walk's target or a zoom's fixed point.
    /// </summary>
    private Vector3 PointUnder(Vector2 screenPoint)
    {
        Rect.ScreenToLocal(screenPoint, ZrBaseApp.inst!.defaultCamera, out var point);
        return point.WithZ(0);
    }

    private void HandleOnPintchMove(float delta, Vector3 pos1, Vector3 pos2) => _mapCtrl.HandleOnPintchMove(delta, pos1, pos2);

    private void OnClick(PointerEventData data)
    {
        StopTask(_glide);
        // The map may lie still while the tag walks, and PlaceAt refreshes icons only when the map
        // moves, so the walk itself updates the head at the screen's edge.
        PlayerMove(PointUnder(data.position), StageData.None, null, _mapCtrl.UpdatePlayerHeadIconAtBoundary, null);
    }

    private void OnBeginDrag(PointerEventData data)
    {
        _mapCtrl.StopLocalMapFollowPlayerTagMove();
        StopTask(_glide);
        // Exists only during a drag. Reusing it keeps a second begin from adding one that
        // HeedPointer could no longer remove.
        _ignoreRaycast ??= SceneObject.Add<IgnoreRaycast>();
    }

    private void OnDrag(PointerEventData data) => UpdateMap(data.delta);

    private void OnEndDrag(PointerEventData data)
    {
        // The last step divided by the frame's time is the speed: 10 units in 0.02 s give 500 a
        // second. A frame of no length would divide by zero, so it starts no glide.
        if (Clock.Delta > 0)
            _glide = StartTask(EndDragInertiaMove(data.delta.WithZ(0) / Clock.Delta));
        HeedPointer();
    }

    private void HeedPointer()
    {
        _ignoreRaycast?.Remove();
        _ignoreRaycast = null;
    }

    /// <summary>Glides on, slowing evenly, until it rests or meets a bound.</summary>
    private IEnumerator EndDragInertiaMove(Vector3 velocity)
    {
        var start = Transform.LocalPosition;
        for (float time = 0; time < GlideSeconds;)
        {
            yield return null;
            // Capped, because beyond GlideSeconds the formula below would turn round and carry the
            // map back.
            time = Math.Min(time + Clock.Delta, GlideSeconds);
            // Distance under a speed that falls evenly to zero at 0.5 s. At 500 units a second the
            // map has gone 93.75 after 0.25 s and rests at 125 after 0.5 s.
            var target = start + velocity * (time - time * time / (2 * GlideSeconds));
            LocalMapMove(target - Transform.LocalPosition);
            // Tests the wished position, not the clamped one. The map has already been set on the
            // bound by the move above.
            if (IsOutOfMapMoveBoundary(target))
                yield break;
        }
    }
}
