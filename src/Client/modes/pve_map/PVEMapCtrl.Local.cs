namespace Arvenhold.Client.Modes;

/// <param name="isCanClickShowStage">The player's tag stands in the location.</param>
public delegate void StageClickHandler(StageData stageData, bool isCanClickShowStage);

/// <summary>Hears that somebody came to a location or left it.</summary>
public delegate void StageTipHandler(string stageId, string info);

public sealed partial class PVEMapCtrl
{
    private const string LocalMapPath = "BuildOut/Art/WorldMaps/map.prefab";
    private const string PlayerMovePush = "BROADCAST_PLAYER_MOVE";

    public SceneObject LocalMapParent = null!;
    public SceneObject StageItemHideContainer = null!, PathPointHideContainer = null!, OtherPlayerTagHideContainer = null!;

    private readonly Queue<PVEStageItemCtrl> _stageItemHideQueue = [];
    private List<StageData> _stages = [];
    private StageClickHandler _stageItemClickCallBack = null!;
    private StageTipHandler _showStageTipCallBack = null!;

    /// <summary>Empty until the local map has been shown.</summary>
    public Dictionary<string, PVEStageItemCtrl> StageItemDic { get; } = [];

    /// <summary>None until it has been shown.</summary>
    public PVELocalMapCtrl? CurrentLocalMap { get; private set; }

    public bool IsLocalMapFollowPlayerTag { get; private set; }

    /// <summary>The robots that rest in each location.</summary>
    public Dictionary<string, List<RobotPlayerData>> RobotInStage => CurrentLocalMap?.RobotManager?.RobotDataDic ?? [];

    private Vector3 PlayerPosition => CurrentLocalMap!.LocalPlayer!.Transform.LocalPosition;

    public void RefreshStageShowIcon()
    {
        foreach (var item in StageItemDic.Values)
            item.ShowIcon();
    }

    public void HidePlayerPosTip(StageData data) => StageItemDic.GetValueOrDefault(data.StageId)?.HidePlayerTip();

    /// <summary>One step of the map after the walking tag.</summary>
    public void LocalMapFollowPlayerTagMove() => CurrentLocalMap!.UpdateMap(
        (ScreenCenterPosInLocal - PlayerPosition * CurrentLocalMap.Scale).XY * Clock.Delta);

    public void StopLocalMapFollowPlayerTagMove() => IsLocalMapFollowPlayerTag = false;

    /// <summary>For scripts only.</summary>
    public void PlayerMoveToStage(string targetStageId, ZrCallBackVoid? finishCallBack, ZrCallBackVoid? moveKillCallBack) =>
        CurrentLocalMap!.PlayerMove(StageItemDic[targetStageId].Transform.LocalPosition, targetStageId, finishCallBack,
            UpdatePlayerHeadIconAtBoundary, moveKillCallBack);

    /// <summary>Puts the player's tag on that location, and the location into the middle of the screen.</summary>
    public void PlayerFlashToTarget(string stageId)
    {
        var place = StageItemDic[stageId].Transform.LocalPosition;
        CurrentLocalMap!.PlayerFlashToTarget(place);
        CurrentLocalMap.CentreOn(place);
    }

    public void CreateAllStage() => _stages.ForEach(stage => CreateStageCallBack(stage.StageId));

    /// <summary>Puts a location on the map, unless it is there.</summary>
    public void CreateStageCallBack(string stageId)
    {
        if (!StageItemDic.TryGetValue(stageId, out var item))
        {
            if (!_stageItemHideQueue.TryDequeue(out item))
                item = PVEStageItemCtrl.GetStageItem(StageItemHideContainer);
            LogicUtils.SetParent(item.SceneObject, CurrentLocalMap!.StageNameParent);
            item.Init(_stages.Find(stage => stage.StageId == stageId)!, _stageItemClickCallBack);
            StageItemDic[stageId] = item;
        }

        // The tag may be put down somewhere else now, and tells again where it stands.
        item.SetIsCanClick(false);
    }

    /// <summary>For scripts only. The next showing of the local map brings all back.</summary>
    public void HideAllStage() => _stages.ForEach(stage => StageHideCallBack(stage.StageId));

    /// <summary>For scripts only.</summary>
    public void StageHideCallBack(string stageId)
    {
        if (!StageItemDic.Remove(stageId, out var item))
            return;
        item.HidePlayerTip();
        item.HideMissionIconImmediately();
        LogicUtils.SetParent(item.SceneObject, StageItemHideContainer);
        _stageItemHideQueue.Enqueue(item);
    }

    private PVELocalMapCtrl ShowLocalMap()
    {
        _showLocalMapCallBack?.Invoke();
        ShowHeadBanner(false);
        var map = CurrentLocalMap ??= LoadLocalMap();
        map.InitMap(this, _stages, _showStageTipCallBack);
        CreateAllStage();

        var start = StageItemDic.GetValueOrDefault(StageData.First)?.Transform.LocalPosition ?? Vector3.Zero;
        map.CreateLocalPlayerTag(
            LogicUtils.StringToVector3(Cookie.GetPrivate(PVEMap.PositionKey, LogicUtils.Vector3ToString(start))));
        map.SceneObject.Active = IconAtBoundaryParent.Active = true;
        MissionManager.GetInstance().GetStageMissionInfoInMap(UpdateShowIcon);
        ListenToWalks(map);
        ReportPlace(StageData.None);
        UpdateShowIcon();
        return map;
    }

    private void ListenToWalks(PVELocalMapCtrl map) =>
        RpcClient.For(this).On(PlayerMovePush, map.RobotManager!.OnGetOtherPlayerMove);

    private PVELocalMapCtrl LoadLocalMap()
    {
        var root = Zr2DMapLoader.LoadBakedMap(LocalMapPath) ?? throw new InvalidOperationException($"{LocalMapPath} is missing.");
        LogicUtils.SetParent(root, LocalMapParent);
        return root.GetOrAdd<PVELocalMapCtrl>();
    }
}
