namespace Arvenhold.Client.Modes;

/// <param name="isCanClickShowStage">The player's tag stands in the location.</param>
public delegate void StageClickHandler(StageData stageData, bool isCanClickShowStage);

/// <summary>Hears that somebody came to a location or left it.</summary>
public delegate void StageTipHandler(string stageId, string info);

public sealed partial class PVEMapCtrl
{
    private const string LocalMapPath = "BuildOut/Art/WorldMaps/map.prefab";
    private const string PlayerMovePush = "BROADCAST_PLAYER_MOVE";

    public SceneObject LocalMapParent = null!, PathPointHideContainer = null!, OtherPlayerTagHideContainer = null!;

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

    /// <summary>One step of the map after the walking tag.</summary>
    public void LocalMapFollowPlayerTagMove() => CurrentLocalMap!.UpdateMap(
        (ScreenCenterPosInLocal - PlayerPosition * CurrentLocalMap.Scale).XY * Clock.Delta);

    public void StopLocalMapFollowPlayerTagMove() => IsLocalMapFollowPlayerTag = false;

    /// <summary>Puts the player's tag on that location, and the location into the middle of the screen.</summary>
    public void PlayerFlashToTarget(string stageId)
    {
        var place = StageItemDic[stageId].Transform.LocalPosition;
        CurrentLocalMap!.PlayerFlashToTarget(place);
        CurrentLocalMap.CentreOn(place);
    }

    private PVELocalMapCtrl ShowLocalMap()
    {
        _showLocalMapCallBack?.Invoke();
        ShowHeadBanner(false);
        var map = CurrentLocalMap ??= LoadLocalMap();
        map.InitMap(this, _stages, _showStageTipCallBack);
        CreateAllStage(map);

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

    private void CreateAllStage(PVELocalMapCtrl map)
    {
        foreach (var stage in _stages)
        {
            if (!StageItemDic.TryGetValue(stage.StageId, out var item))
            {
                item = StageItemDic[stage.StageId] = PVEStageItemCtrl.GetStageItem(map.StageNameParent);
                item.Init(stage, _stageItemClickCallBack);
            }

            // The tag may be put down somewhere else now, and tells again where it stands.
            item.SetIsCanClick(false);
        }
    }
}
