/*
 * Shows players to one another on the map, and fills it with robots. A reported walk is checked,
 * completed from the player's record and pushed to the others whom Whereabouts has on the map; a
 * separate request draws random robots. CityPeopleModule lists, page by page, the players in one
 * location. Walks and pages both read a player through PublicLooks, which picks single values out
 * of the record that RoleData makes for others.
 */
using System.Text.RegularExpressions;

namespace Arvenhold.LocalServer;

/// <summary>Who is about on the map: the walks of players, and names and profiles for the client's robots.</summary>
[Module("main.logic_pve_mainscene")]
public sealed partial class WalkerModule(
    Whereabouts whereabouts, Players players, RoleData roles, Robots robots, Progression progression, Dice dice,
    TimeProvider time)
{
    private readonly Node _mottoes = Content.Load("story/map.json")["mottoes"];

    /// <summary>Only the way is taken from the client. Who walks it, and when, the server knows for itself.</summary>
    [Route("on_updatePlayerMove")]
    public void Walk(Call call)
    {
        var player = players.Of(call);
        var looks = new PublicLooks(roles.ForOthers(player, call.Language));
        // Both points are checked while this map is built, so a malformed one throws before
        // anybody is told of the walk.
        var walk = new MessageMap
        {
            ["pid"] = player.Id,
            ["startPos"] = PointAt(call.Data["startPos"]),
            ["endPos"] = PointAt(call.Data["endPos"]),
            ["targetStageId"] = ValueText.Of(call.Data.Int("targetStageId")),
            ["startTime"] = time.GetUtcNow().ToUnixTimeSeconds(),
            ["nickName"] = player.NickName,
            ["faceId"] = player.FaceId,
            ["faceFrameId"] = player.FaceFrameId,
            ["rankLevel"] = looks.RankLevel,
            ["topCount"] = looks.TopCount,
            ["blueVipInfo"] = "",
        };
        // Only the title depends on the reader's language. Each recipient gets a copy of the walk
        // with a title of its own, and the walker gets none.
        foreach (var other in whereabouts.OnTheMap.Where(session => session.Uid != call.Uid))
            other.Push("BROADCAST_PLAYER_MOVE",
                new MessageMap(walk) { ["title"] = new PublicLooks(roles.ForOthers(player, other.Language)).Title });
    }

    [Route("on_getMultiRandNameAndPlayerInfo")]
    public MessageMap Cast(Call call)
    {
        // Asking for more robots than there are gives just those there are. Their ids must be
        // unique, since ToDictionary below throws on a repeated key.
        var cast = dice.Shuffled(robots.All).Take(call.Data["count"].AsInt(min: 0)).ToList();
        return new()
        {
            ["nameList"] = cast.ConvertAll<object?>(robot => robot.Name[call.Language]),
            ["playerList"] =
                cast.ConvertAll<object?>(robot => new List<object?> { robot.Id, robot.Level, robot.Trophies, "0", 0 }),
            ["rankLevel"] = new MessageMap(
                cast.ToDictionary(robot => robot.Id, object? (robot) => (int)progression.RankOf(robot.Trophies).Level)),
            ["signatureList"] = _mottoes.ToMessage(call.Language),
            ["playerTitle"] = new List<object?>(),
        };
    }

    private static string PointAt(Node point) =>
        Point().IsMatch(point.AsText()) ? point.AsText() : throw point.Error("is no point on the map");

    /// <summary>
    /// Exactly one decimal is required, and the third coordinate must be zero: "(-12.5, 340.0,
    /// 0.0)" passes, "(12, 340.0, 0.0)" does not. The \z also refuses a trailing line break, which
    /// $ would let through.
    /// </summary>
    [GeneratedRegex(@"^\(-?[0-9]{1,4}\.[0-9], -?[0-9]{1,4}\.[0-9], -?0\.0\)\z")]
    private static partial Regex Point();
}

[Module("main.logic_pve_cityPeople")]
public sealed class CityPeopleModule(Whereabouts whereabouts, Players players, RoleData roles)
{
    private const int MostInAPage = 100;

    [Route("on_getCityPeople")]
    public MessageMap Page(Call call)
    {
        // With both numbers in range, page times size stays at or below 32767 * 100 = 3,276,700,
        // far from overflowing an int.
        int size = call.Data["limitCount"].AsInt(1, MostInAPage), page = call.Data["curReqPage"].AsInt(1, short.MaxValue);
        // OfType drops sessions whose user has no player record. The list is made anew for each
        // request, so it needs the fixed order by id: otherwise pages could repeat or skip people.
        var present = whereabouts.In(call.Data.Text("sageId"))
            .Select(session => players.FindByUser(session.Uid)).OfType<PlayerRecord>()
            .OrderBy(player => player.Id, StringComparer.Ordinal).ToList();
        var (people, ranks) = (new List<object?>(), new MessageMap());
        foreach (var player in present.Skip((page - 1) * size).Take(size))
        {
            var looks = new PublicLooks(roles.ForOthers(player, call.Language));
            ranks[player.Id] = looks.RankLevel is (int)PlayerRankLevel.None ? (int)PlayerRankLevel.Undefined : looks.RankLevel;
            people.Add(new MessageMap
            {
                ["playerId"] = player.Id,
                ["playerNickName"] = player.NickName,
                ["playerLv"] = player.Level,
                ["FaceId"] = player.FaceId,
                ["FaceFrameId"] = player.FaceFrameId,
                ["rankScore"] = player.Trophies,
                ["signature"] = looks.Signature,
                ["title"] = looks.Title,
                ["topCount"] = looks.TopCount,
            });
        }
        // True on the last page and beyond. With 250 people and a size of 100, page 2 gives 200 >=
        // 250, false, and page 3 gives true; an empty location is done at page 1.
        return new() { ["peopleData"] = people, ["rankLevel"] = ranks, ["isNoneData"] = page * size >= present.Count };
    }
}

/// <summary>What the map shows of a player, taken from the record that others get, so that the two never differ.</summary>
internal readonly record struct PublicLooks(MessageMap Role)
{
    public object? Title => Role["titleInfo"];

    public object? RankLevel => Part("rankInfo", "rankLevel");

    public object TopCount => Part("playerInfo", "topCount") ?? 0;

    public object Signature => Part("playerInfo", "signature") ?? "";

    /// <summary>
    /// The inner record has to be there; only the key within it may be missing, which gives null
    /// and lets the callers choose a default.
    /// </summary>
    private object? Part(string record, string key) => ((MessageMap)Role[record]!).GetValueOrDefault(key);
}
