/*
 * Puts other walkers on the local map and recycles their tags and dots. Walks from the server
 * enter through OnGetOtherPlayerMove, those of robots through the timed loop, and both end in
 * CreateOtherPlayerTag. A shown tag is kept in _otherPlayerShowDic under its walker's id; when it
 * hides, its callback moves it to a queue for the next walker. Dots go round in the same way
 * through a queue of their own. Server walks are taken only between StartShow and StopShow.
 */
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

/// <summary>
/// Peoples the local map: shows the walks of other players, sends robots about, and keeps the dots that all tags drop.
/// </summary>
public sealed partial class PVEMapRobotManager(
    PVELocalMapCtrl map, PVEMapCtrl mapCtrl, IReadOnlyList<StageData> stages, StageTipHandler? showStageTipCallBack)
{
    /// <summary>In map units a second, for every tag.</summary>
    public const int PlayerMoveSpeed = 100;

    /// <summary>
    /// Counts robots too, but limits only the walks from the server.
    /// </summary>
    private const int MostTags = 20;

    private readonly Dictionary<string, PlayerTagMoveCtrl> _otherPlayerShowDic = [];
    private readonly Queue<PlayerTagMoveCtrl> _otherPlayerHideQueue = [];
    private readonly Queue<PathPointCtrl> _pathPointHideQueue = [];
    private bool _isInShow;

    /// <summary>The shown tags, without the player's own.</summary>
    public int TagCount => _otherPlayerShowDic.Count;

    /// <summary>Where somebody who set out at that second of the server's clock is by now.</summary>
    public static Vector3 CalculateRelStartPosWithDeltaTime(Vector3 startPos, Vector3 endPos, long startTime) =>
        startPos.MovedTowards(endPos, Math.Max(0f, RpcClient.inst.MainServerTime - startTime) * PlayerMoveSpeed);

    public void StartShow() => _isInShow = true;

    /// <summary>Hides every tag and forgets the robots.</summary>
    public void StopShow()
    {
        _isInShow = false;
        // Hide calls back into HideOtherPlayerTag, which removes the tag from this dictionary, so
        // the loop runs over a copy.
        foreach (var tag in _otherPlayerShowDic.Values.ToArray())
            tag.OrNull()?.Hide();
        // The lists of names and player records stay, so new robots can still be made without
        // another request.
        RobotDataDic.Clear();
        RobotInMap.Clear();
    }

    public void OnGetOtherPlayerMove(object? rst)
    {
        if (rst == null || !_isInShow || TagCount >= MostTags)
            return;
        var walk = new RecordReader(rst);
        var (start, end) =
            (LogicUtils.Vector3FromOriginString(walk.Text("startPos")), LogicUtils.Vector3FromOriginString(walk.Text("endPos")));
        // The player's own walk is not shown a second time. Others are skipped only if both ends
        // are far: with a screen 1000 wide, a walk from 1200 away to 800 away is shown.
        if (walk.Text("pid") == Player.ForceGetLocalPlayer().PlayerID || (IsFar(start) && IsFar(end)))
            return;

        var walker = new PlayerSimpleData(
            walk.Text("pid"), walk.Text("nickName"), false, PlayerTitleData.GetPlayerTitleData(walk["title"]),
            ValueText.Of(walk.Int("faceId")), ValueText.Of(walk.Int("faceFrameId")), (PlayerRankLevel)walk.Int("rankLevel", 0),
            walk.HasText("topCount") ? walk.Int("topCount") : 0, 0, "", "", walk.Text("blueVipInfo", ""));
        // The tag starts where the walker should be by now: 3 seconds after setting out, it is 300
        // units along the way.
        CreateOtherPlayerTag(
            walker, CalculateRelStartPosWithDeltaTime(start, end, walk.Long("startTime")), end, StageData.None,
            walk.Text("targetStageId"));
    }

    public void CreatePathPoint(SceneObject obj)
    {
        // The callback is given only at creation and stays with the dot when it is reused.
        if (!_pathPointHideQueue.TryDequeue(out var point))
            point = PathPointCtrl.GetPathPoint(mapCtrl.PathPointHideContainer, HidePathPoint);
        // The parent is set first because the position is local to it. The tag's local position is
        // copied as it is, so the dots' parent and the tags' parent must share one coordinate
        // space.
        LogicUtils.SetParent(point.SceneObject, map.PathPiontShow);
        point.Transform.LocalPosition = obj.Transform.LocalPosition;
        point.Init();
    }

    /// <summary>
    /// Measures from the player's own tag, which must therefore exist before walks come in. The
    /// radius is one screen width in all directions.
    /// </summary>
    private bool IsFar(Vector3 point) =>
        Vector3.Distance(map.LocalPlayer!.Transform.LocalPosition, point) > mapCtrl.CurrentScreenSize.X;

    private void CreateOtherPlayerTag(
        PlayerSimpleData walker, Vector3 initPos, Vector3 endPos, string startStageId, string endStageId)
    {
        if (_otherPlayerShowDic.TryGetValue(walker.Pid, out var tag))
        {
            // A walker already on the map turns from where its tag stands, and initPos is not
            // used. Without a target location or a finish callback, this walk ends with no tip; a
            // player's tag then hides after its idle time.
            tag.MoveToTarget(endPos, null, null, StageData.None);
            return;
        }

        if (!_otherPlayerHideQueue.TryDequeue(out tag))
            tag = PlayerTagMoveCtrl.CreateOnePlayerTag(mapCtrl.OtherPlayerTagHideContainer);
        _otherPlayerShowDic[walker.Pid] = tag;
        LogicUtils.SetParent(tag.SceneObject, map.PlayerParent);
        tag.Transform.SiblingIndex = 1;
        tag.SceneObject.Active = true;
        // Init must come before MoveToTarget, which needs the speed, the starting place and the
        // dot callback.
        tag.Init(PlayerMoveSpeed, initPos, CreatePathPoint, walker, false, HideOtherPlayerTag);
        // Runs only if the tag has touched its location, and after it has been hidden, so the id
        // is free again when the robot is put to rest.
        tag.MoveToTarget(endPos, () => CheckNeedShowTips(walker, endStageId, isStart: false), null, endStageId);
        CheckNeedShowTips(walker, startStageId, isStart: true);
    }

    private void CheckNeedShowTips(PlayerSimpleData walker, string stageId, bool isStart)
    {
        // An id that is not among the stages gives no tip and puts no robot to rest.
        if (stages.FirstOrDefault(stage => stage.StageId == stageId) is not { } place)
            return;
        showStageTipCallBack?.Invoke(
            stageId, (isStart ? LangDicStage.lordLeave : LangDicStage.lordCome).Format(walker.NickName, place.StageName));
        if (!isStart)
            AddRobotToStage(walker.Pid, stageId);
    }

    private void HideOtherPlayerTag(string id)
    {
        // A tag that is no longer listed is ignored, so it cannot enter the queue twice and be
        // handed to two walkers.
        if (!_otherPlayerShowDic.Remove(id, out var tag))
            return;
        LogicUtils.SetParent(tag.SceneObject, mapCtrl.OtherPlayerTagHideContainer);
        _otherPlayerHideQueue.Enqueue(tag);
    }

    /// <summary>
    /// Called by the dot itself once it has faded and switched itself off, so queued dots are
    /// inactive until Init.
    /// </summary>
    private void HidePathPoint(PathPointCtrl point)
    {
        LogicUtils.SetParent(point.SceneObject, mapCtrl.PathPointHideContainer);
        _pathPointHideQueue.Enqueue(point);
    }
}
