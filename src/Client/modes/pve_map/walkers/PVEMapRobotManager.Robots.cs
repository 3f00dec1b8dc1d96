/*
 * Supplies the robots that walk between locations when few tags are on the map. A reply from the
 * server fills the lists of names, signatures and player records, from which CreateOneRobot puts
 * robots together. A robot is held either in RobotDataDic, while it rests, or in RobotInMap, while
 * it walks. GetRobot moves it from the first to the second, and AddRobotToStage moves it back once
 * its tag has arrived, so that it can set out again from there.
 */
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

public sealed partial class PVEMapRobotManager
{
    /// <summary>
    /// Robots stop coming at 10 shown tags, while walks from the server are taken up to MostTags,
    /// which leaves room for other players.
    /// </summary>
    private const int MostTagsForRobots = 10, PlayerHeadIconCount = 10;

    /// <summary>Each name is given once; when they have run out, only the robots that rest somewhere are left.</summary>
    private readonly Stack<string> _randNameList = [];

    private readonly List<string> _signatureList = [];

    /// <summary>Robots without name and face.</summary>
    private readonly List<RobotPlayerData> _pidList = [];

    /// <summary>The robots that rest in each location.</summary>
    public Dictionary<string, List<RobotPlayerData>> RobotDataDic { get; } = [];

    /// <summary>The robots that are on their way, by their ids.</summary>
    public Dictionary<string, RobotPlayerData> RobotInMap { get; } = [];

    public void GetMultiRandomNameAndPlayerInfoToRobot(int count) => RpcClient.For(map).Rpc(
        "main.logic_pve_mainscene.on_getMultiRandNameAndPlayerInfo", new MessageMap { ["count"] = count }, ReadCast,
        Failures.TellAndLog);

    /// <summary>Each second, while the map is not crowded, sends a robot from one location to another.</summary>
    public IEnumerator UpdateOtherPlayerTagCreate()
    {
        // The loop has no end of its own and runs until the task is stopped.
        while (true)
        {
            yield return Wait.Seconds(1);
            if (TagCount >= MostTagsForRobots || stages.Count < 2)
                continue;
            int from = Chance.Range(0, stages.Count);
            // The offset runs from 1 to Count - 1, so the end is never the start. With 4 stages, a
            // start at 3 and an offset of 2 give 5 % 4 = 1. This needs at least two stages, hence
            // the check above.
            var (start, end) = (stages[from], stages[(from + Chance.Range(1, stages.Count)) % stages.Count]);
            if (GetRobot(start.StageId) is { } robot)
                CreateOtherPlayerTag(
                    robot.ToSimpleData(), start.StagePos.WithZ(0), end.StagePos.WithZ(0), start.StageId, end.StageId);
        }
    }

    /// <summary>For scripts only. No new robot comes until there is a new cast.</summary>
    public void Clear()
    {
        // Robots that already rest or walk are kept, so those at rest can still be sent out.
        _randNameList.Clear();
        _signatureList.Clear();
        _pidList.Clear();
    }

    /// <summary>
    /// The list must not be empty; callers check that first.
    /// </summary>
    private static T OneOf<T>(List<T> choices) => choices[Chance.Range(0, choices.Count)];

    private static IEnumerable<string> Texts(object? list) => (list as List<object?> ?? []).Select(ValueText.Of);

    /// <summary>
    /// Entries are added to what the lists already hold, so a second reply enlarges the cast rather
    /// than replacing it.
    /// </summary>
    private void ReadCast(object? data)
    {
        if (data is not MessageMap reply)
        {
            Log.Error("没有获取到数据");
            return;
        }

        var ranks = reply.GetValueOrDefault("rankLevel") as MessageMap;
        var titles = reply.GetValueOrDefault("playerTitle") is { } listed ? PlayerTitleCtrl.GetPlayerTitleDataList(listed) : [];
        foreach (object? entry in reply.GetValueOrDefault("playerList") as List<object?> ?? [])
        {
            // Fields are read by position. An entry with fewer than five is skipped, and further
            // ones are ignored.
            if (Texts(entry).ToArray() is not [var pid, var level, var score, var titleId, var topCount, ..])
                continue;
            int rank = ranks.TryGetValue<int>(pid);
            _pidList.Add(new RobotPlayerData
            {
                dataPid = pid, Level = level, RankLevel = rank,
                RankScore = rank == (int)PlayerRankLevel.Undefined ? LangDicCommon.noPvpLv.value : score,
                Title = titles.Find(title => title.Id == titleId), TopCount = int.TryParse(topCount, out int place) ? place : 0,
            });
        }

        _signatureList.AddRange(Texts(reply.GetValueOrDefault("signatureList")));
        int limit = LogicUtils.GetNameMaxWeight(InputStringType.NickName);
        // Names above the nickname limit are dropped. The rest go on a stack, so the last one
        // listed is used first.
        foreach (string name in Texts(reply.GetValueOrDefault("nameList"))
            .Where(name => LogicUtils.GetStringWeight(name) <= limit))
            _randNameList.Push(name);
    }

    /// <summary>
    /// The records are checked before a name is popped, so no name is lost when there are none. The
    /// record is copied and stays in _pidList, so several robots may share a dataPid; the new
    /// robotPid tells them apart.
    /// </summary>
    private RobotPlayerData? CreateOneRobot() =>
        _pidList.Count == 0 || !_randNameList.TryPop(out string? name) ? null : OneOf(_pidList) with
        {
            robotPid = Guid.NewGuid().ToString(),
            NickName = name,
            FaceId = Chance.Range(1, PlayerHeadIconCount + 1),
            Signature = _signatureList.Count > 0 ? OneOf(_signatureList) : "",
        };

    /// <summary>One of those who rest in the location, or else a new one.</summary>
    private RobotPlayerData? GetRobot(string stageId)
    {
        // A name is spent only when nobody rests here, whether the list is missing or empty.
        var resting = RobotDataDic.GetValueOrDefault(stageId);
        if ((resting is [_, ..] ? OneOf(resting) : CreateOneRobot()) is not { } robot)
            return null;
        resting?.Remove(robot);
        return RobotInMap[robot.robotPid] = robot;
    }

    /// <summary>
    /// Ids that are not in RobotInMap are ignored, which is how arriving players pass through here
    /// without becoming robots.
    /// </summary>
    private void AddRobotToStage(string pid, string stageId)
    {
        if (!RobotInMap.Remove(pid, out var robot))
            return;
        RobotDataDic.TryAdd(stageId, []);
        RobotDataDic[stageId].Add(robot);
    }
}
