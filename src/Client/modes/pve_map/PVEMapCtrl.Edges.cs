using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

// The icons at the screen's edge, for missions and for the player's tag while they are out of sight.
// All is reckoned from the middle of the screen, in canvas units.
public sealed partial class PVEMapCtrl
{
    /// <summary>Kept free for the top bar, and for the progress line.</summary>
    private const float HeadBannerHeight = 90, BottomUIHeight = 104;

    /// <summary>
    /// The icons keep this far from the sides, where the chat and the top bar's buttons would take their clicks.
    /// </summary>
    private const float SideUIWidth = 140;

    public SceneObject IconAtBoundaryParent = null!;
    public IconAtMapBoundaryCtrl OriginMissionIconAtBoundary = null!, PlayerHeadIconAtBoundary = null!;

    private readonly Dictionary<string, IconAtMapBoundaryCtrl> _missionIconShowDic = [];
    private readonly Queue<IconAtMapBoundaryCtrl> _missionIconHideQueue = [];
    private readonly List<string> _stagesOutOfScreen = [];

    /// <summary>An icon on the edge of the inner one is whole; one on the edge of the outer one is just out of sight.</summary>
    private Rect _innerScreen, _outerScreen;

    /// <summary>The middle of the screen on the scaled map.</summary>
    public Vector3 ScreenCenterPosInLocal => -CurrentLocalMap!.Transform.LocalPosition;

    /// <summary>Where the line from the middle of the screen to a point outside the bounds leaves them.</summary>
    public static Vector2 GetIntersectionOnBoundary(Rect bounds, Vector2 point) =>
        point * Math.Min(Share(point.X, bounds.Min.X, bounds.Max.X), Share(point.Y, bounds.Min.Y, bounds.Max.Y));

    /// <summary>Redraws marks and edge icons. It runs at every move of the map.</summary>
    public void UpdateShowIcon()
    {
        if (this == null || CurrentLocalMap?.LocalPlayer == null)
            return;
        RefreshStageShowIcon();
        UpdateScreenBoundary();
        var away = GetStageOutOfScreen();
        foreach (var (id, item) in StageItemDic)
        {
            if (item.HasMissionIcon && away.Contains(id))
                ShowMissionIcon(id, item);
            else
                HideMissionIcon(id);
        }
        UpdatePlayerHeadIconAtBoundary();
    }

    /// <summary>The locations whose marks are out of sight. The list holds until the next call.</summary>
    public List<string> GetStageOutOfScreen()
    {
        _stagesOutOfScreen.Clear();
        foreach (var (id, item) in StageItemDic)
        {
            if (CheckIsOutOfMinScreen(item.GetMissionIconPosAtLocalMap()))
                _stagesOutOfScreen.Add(id);
        }
        return _stagesOutOfScreen;
    }

    /// <summary>Whether an icon at that point of the map would not be seen whole.</summary>
    public bool CheckIsOutOfMinScreen(Vector3 pos) => IsOutside(_innerScreen, OnScreen(pos));

    /// <summary>Whether nothing would be seen of an icon at that point of the map.</summary>
    public bool CheckIsOutOfScreen(Vector3 pos) => IsOutside(_outerScreen, OnScreen(pos));

    public void UpdatePlayerHeadIconAtBoundary() =>
        PlayerHeadIconAtBoundary.SceneObject.Active = CheckIsOutOfScreen(PlayerPosition);

    public void PlayerHeadIconAtBoundaryClickCallBack(object? data) =>
        CurrentLocalMap!.LocateToTargetPos(PlayerPosition, null);

    /// <summary>
    /// The map goes to the player's tag, which then walks to the location; the map follows if that is out of sight.
    /// </summary>
    public void AutoMoveToTarget(string stageId)
    {
        var item = StageItemDic[stageId];
        CurrentLocalMap!.LocateToTargetPos(PlayerPosition, () =>
        {
            bool isFar = CheckIsOutOfMinScreen(item.GetMissionIconPosAtLocalMap());
            item.ItemClick();

            // Only now: the new walk has cut the old one off, which ends all following.
            IsLocalMapFollowPlayerTag = isFar && !item.IsPlayerInside;
        });
    }

    private static float Share(float distance, float min, float max) =>
        distance > max ? max / distance : distance < min ? min / distance : 1;

    private static bool IsOutside(Rect bounds, Vector2 point) => Vector2.Clamp(point, bounds.Min, bounds.Max) != point;

    private void InitPlayerHeadIcon()
    {
        var player = Player.ForceGetLocalPlayer();
        PlayerHeadIconAtBoundary.Init(
            "ResIcon/Res_128/Face_" + ValueText.Of(player.FaceID), "", null,
            PlayerHeadIconAtBoundaryClickCallBack,
            "ResIcon/Res_128/FaceFrame_" + ValueText.Of(player.FaceFrameID));
    }

    private void UpdateScreenBoundary()
    {
        Vector2 corner = CurrentScreenSize / 2, halfIcon = OriginMissionIconAtBoundary.IconRectTransform.Size / 2;
        _innerScreen = Rect.FromMinMax(
            halfIcon - corner + new Vector2(0, BottomUIHeight), corner - halfIcon - new Vector2(0, HeadBannerHeight));
        _outerScreen = Rect.FromMinMax(-corner - halfIcon, corner + halfIcon);
    }

    private Vector2 OnScreen(Vector3 mapPoint) => (mapPoint * CurrentLocalMap!.Scale - ScreenCenterPosInLocal).XY;

    private void ShowMissionIcon(string id, PVEStageItemCtrl item)
    {
        if (_missionIconShowDic.TryGetValue(id, out var icon))
            icon.RefreshIcon(item.GetMissionIconName(), item.GetMissionIconBgName(), null);
        else
            icon = _missionIconShowDic[id] = GetMissionIcon(id, item);

        var bounds = _innerScreen with { X = _innerScreen.X + SideUIWidth, Width = _innerScreen.Width - 2 * SideUIWidth };
        var place = GetIntersectionOnBoundary(bounds, OnScreen(item.GetMissionIconPosAtLocalMap())).WithZ(0);
        icon.Transform.LocalPosition = place;
        icon.SetBGArrowAngle(Vector3.Zero, place);
    }

    private IconAtMapBoundaryCtrl GetMissionIcon(string id, PVEStageItemCtrl item)
    {
        if (!_missionIconHideQueue.TryDequeue(out var icon))
            icon = OriginMissionIconAtBoundary.SceneObject.Copy(IconAtBoundaryParent.Transform).Get<IconAtMapBoundaryCtrl>()!;
        icon.Init(item.GetMissionIconName(), item.GetMissionIconBgName(), id, MissionIconAtBoundaryClickCallBack, null);
        icon.SceneObject.Name = "Toward" + id;
        icon.SceneObject.Active = true;
        return icon;
    }

    private void HideMissionIcon(string id)
    {
        if (!_missionIconShowDic.Remove(id, out var icon))
            return;
        icon.SceneObject.Active = false;
        _missionIconHideQueue.Enqueue(icon);
    }

    private void MissionIconAtBoundaryClickCallBack(object? data)
    {
        if (CheckIsOutOfMinScreen(StageItemDic[(string)data!].GetMissionIconPosAtLocalMap()))
            AutoMoveToTarget((string)data!);
    }
}
