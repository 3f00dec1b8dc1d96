/*
 * Answers the friend screens from ties that run one way: Asked from the asker to the one asked,
 * Blocked from the one who blocks, and a friendship as two Friend ties, one in each direction. Ask
 * records a request, or makes friends at once when the other is a robot or has already asked;
 * Answer settles a recorded one. The lists collect ids and let Rows turn them into messages. Most
 * outcomes are short texts that the client reads, so their wording is part of the protocol.
 */
namespace Arvenhold.LocalServer;

/// <summary>Friends, requests and the black list. A robot accepts a request at once.</summary>
[Module("main.logic_friend")]
public sealed class FriendModule
{
    public const int MostFriends = 300;

    /// <summary>
    /// Wave is the number of rows in one answer. With 23 ids there are waves of 10, 10 and 3, and
    /// index 3 gives the first again, as 3 % 3 is 0. RequestSeconds goes to the client as the end
    /// of a pushed request.
    /// </summary>
    private const int Wave = 10, RequestSeconds = 24 * 3600;
    private const string Ok = "ok";

    private readonly Players _players;
    private readonly Robots _robots;
    private readonly Ties _ties;
    private readonly Commanders _commanders;
    private readonly Acquaintances _acquaintances;
    private readonly Presence _presence;
    private readonly Standings _standings;
    private readonly Reports _reports;
    private readonly MailModule _mail;
    private readonly Refusals _refusals;
    private readonly TimeProvider _time;

    public FriendModule(Players players, Robots robots, Ties ties, Commanders commanders, Acquaintances acquaintances,
        Presence presence, Standings standings, Reports reports, MailModule mail, RedPoints redPoints, Refusals refusals,
        TimeProvider time)
    {
        _players = players;
        _robots = robots;
        _ties = ties;
        _commanders = commanders;
        _acquaintances = acquaintances;
        _presence = presence;
        _standings = standings;
        _reports = reports;
        _mail = mail;
        _refusals = refusals;
        _time = time;
        // The badge is worked out from the ties themselves, so the methods below have no counter
        // to keep in step.
        redPoints.Derive(RedPointinfoType.Friend, pid => ties.Towards(pid, Tie.Asked).Count);
    }

    [Route("on_getList")]
    public object List(Call call)
    {
        // Requests are read towards the caller, friends and blocked players from the caller. An
        // empty list is answered with its text instead of an empty list.
        string me = Me(call);
        return call.Data.Text("type") switch
        {
            "friend" => Rows(call, _ties.From(me, Tie.Friend), "no friends"),
            "accept" => Rows(call, _ties.Towards(me, Tie.Asked), "no accept"),
            "black" => Rows(call, _ties.From(me, Tie.Blocked), "no black"),
            _ => throw call.Data["type"].Error("names no list"),
        };
    }

    /// <summary>People before robots, recent opponents before others, and then the nearest on the ladder.</summary>
    [Route("on_recommendFriendList")]
    public object Recommend(Call call)
    {
        var me = _players.Of(call);
        // Leaves out the caller, friends, and blocks in either direction. Players whom the caller
        // has merely asked stay in, and Rows marks them with "isApply".
        var (met, known) = (RecentOpponents(me.Id), _ties.From(me.Id, Tie.Friend).Concat(_ties.From(me.Id, Tie.Blocked))
            .Concat(_ties.Towards(me.Id, Tie.Blocked)).Append(me.Id).ToHashSet());
        // False sorts before true, so people precede robots and recent opponents precede the rest.
        // Within a group the gap in trophies decides: for a caller with 1000, a player with 1100
        // comes before one with 850.
        var strangers = _standings.All().Where(each => !known.Contains(each.Id))
            .OrderBy(each => (_presence.IsRobot(each.Id), !met.Contains(each.Id), Math.Abs(each.Trophies - me.Trophies)));
        return Rows(call, WaveOf(call, strangers.Select(each => each.Id)), new List<object?>());
    }

    [Route("on_searchFriend")]
    public object Search(Call call)
    {
        var (me, name) = (Me(call), call.Data.Text("name").Trim());
        // Finds the text anywhere in a name, whatever its case. A match of the same length is the
        // whole name, so a search for "anna" puts "Anna" before "Annabel"; the others keep their
        // order. An empty text matches every name.
        var found = _players.Names().Concat(_robots.All.Select(robot => (robot.Id, NickName: robot.Name[call.Language])))
            .Where(each => each.Id != me && each.NickName.Contains(name, StringComparison.OrdinalIgnoreCase))
            .OrderBy(each => each.NickName.Length != name.Length).Select(each => each.Id);
        return Rows(call, WaveOf(call, found), "no name");
    }

    [Route("on_checkRedPointState")]
    public string AnyRequest(Call call) => _ties.Towards(Me(call), Tie.Asked).Count > 0 ? Ok : "no accept";

    [Route("on_CheckPlayerHeadBox")]
    public MessageMap Standing(Call call)
    {
        // Ties run one way, so whether the other has blocked the caller needs a question of its
        // own with the two swapped.
        var (me, other) = (Me(call), call.Data.Text("friendId"));
        return new()
        {
            ["friendState"] = _ties.Between(me, other) == Tie.Friend,
            ["blackState"] = _ties.Between(me, other) == Tie.Blocked,
            ["hisBlackState"] = _ties.Between(other, me) == Tie.Blocked,
        };
    }

    [Route("on_makeFriend")]
    public string Ask(Call call)
    {
        var (me, other) = (_players.Of(call), Other(call));
        // The first arm catches the caller's own id whatever the tie. Barriers and full lists are
        // looked at only when neither a friendship nor a request from the caller exists, and the
        // caller's list comes before the other's. Null means that nothing is in the way.
        string? obstacle = _ties.Between(me.Id, other) switch
        {
            _ when other == me.Id => "self",
            Tie.Friend => "exist",
            Tie.Asked => "had apply",
            _ => _ties.Barrier(me.Id, other) ?? (IsFull(me.Id) ? "self enough" : IsFull(other) ? "friend enough" : null),
        };
        if (obstacle != null)
            return obstacle;

        if (_presence.IsRobot(other))
            return Befriend(asker: me.Id, other);
        // Two who ask each other need no further answer. The other asked first, and so counts as
        // the asker and gets the letter.
        if (_ties.Between(other, me.Id) == Tie.Asked)
            return Befriend(asker: other, me.Id);
        _ties.Set(me.Id, other, Tie.Asked);
        // The request is already recorded, so a player in battle is not disturbed and finds it in
        // the "accept" list later.
        if (_presence.IsFighting(other))
            return Ok;
        _presence.SessionOf(other)?.Push("BROADCAST_MAKE_FRIEND", new MessageMap
        {
            ["friendId"] = me.Id, ["otherNickName"] = me.NickName,
            ["endTime"] = _time.GetUtcNow().ToUnixTimeSeconds() + RequestSeconds,
        });
        return Ok;
    }

    [Route("on_handleFriend")]
    public string Answer(Call call)
    {
        // The request is cut before "handle" is looked at, so it is gone after a refusal too; any
        // word but "accept" counts as one.
        var (me, other) = (Me(call), Other(call));
        // One that was settled elsewhere may still stand in a list, and goes from there at "ok".
        if (!_ties.Cut(other, me, Tie.Asked) || call.Data.Text("handle") != "accept")
            return Ok;
        // Checked again here, since either list may have filled up after the request was made.
        return IsFull(me) || IsFull(other) ? throw _refusals.Refuse(call, "friendListFull") : Befriend(asker: other, me);
    }

    /// <summary>
    /// Both directions have to go. The second is cut only if the first was there, and a missing one
    /// in either gives "isnot friend".
    /// </summary>
    [Route("on_deleteFriend")]
    public string Part(Call call) =>
        _ties.Cut(Me(call), Other(call), Tie.Friend) && _ties.Cut(Other(call), Me(call), Tie.Friend) ? Ok : "isnot friend";

    [Route("on_blackFriend")]
    public string Block(Call call)
    {
        var (me, other) = (Me(call), Other(call));
        if (me == other)
            return "self";
        _ties.Set(me, other, Tie.Blocked);
        // Takes away the other's friendship with the caller and any request to the caller. A block
        // that the other has set is left alone, as Cut is given only these two ties.
        _ties.Cut(other, me, Tie.Friend);
        _ties.Cut(other, me, Tie.Asked);
        return Ok;
    }

    /// <summary>
    /// Lifts the caller's own block and nothing else; a friendship from before does not come back.
    /// </summary>
    [Route("on_removeBlackFriend")]
    public string Unblock(Call call) => _ties.Cut(Me(call), Other(call), Tie.Blocked) ? Ok : "no black";

    /// <summary>After the last wave comes the first again.</summary>
    private static string[] WaveOf(Call call, IEnumerable<string> pids) =>
        pids.Chunk(Wave).ToList() is [_, ..] waves ? waves[call.Data["waveIndex"].AsInt(min: 0) % waves.Count] : [];

    private string Me(Call call) => _players.Of(call).Id;

    private string Other(Call call) => _commanders.Get(call.Data.Text("friendId"), call.Language).Id;

    /// <summary>
    /// At 299 friends there is room for one more, at 300 there is none. Robots never count as full,
    /// so any number of players can befriend one.
    /// </summary>
    private bool IsFull(string pid) => !_presence.IsRobot(pid) && _ties.From(pid, Tie.Friend).Count >= MostFriends;

    /// <summary>The asker may be away, and so learns of it by letter.</summary>
    private string Befriend(string asker, string friend)
    {
        // Set in both directions, because each player's list and checks read the ties from that
        // player's side.
        _ties.Set(asker, friend, Tie.Friend);
        _ties.Set(friend, asker, Tie.Friend);
        _mail.Send(asker, "befriended", LocalText.Of(language => _commanders.Get(friend, language).NickName));
        return Ok;
    }

    /// <summary>
    /// Gathers the sides whose team differs from the player's own in the reports on the player's
    /// shelf; a report without the player adds nobody. The two defaults differ on purpose of the
    /// comparison: where no side names a team, 0 against 1 makes them all count as opponents.
    /// </summary>
    private HashSet<string> RecentOpponents(string pid) =>
    [
        .. from report in _reports.On(Reports.OwnShelf(pid))
           let own = report.Sides.FirstOrDefault(side => side.Text("pid") == pid)
           from side in report.Sides
           where own != null && side.Int("team", 0) != own.Int("team", 1)
           select side.Text("pid"),
    ];

    private object Rows(Call call, IReadOnlyCollection<string> pids, object whenNone)
    {
        string me = Me(call);
        // Worked out once for the whole list, as it reads through the player's reports.
        var met = RecentOpponents(me);
        return pids.Count == 0 ? whenNone : pids.Select(pid => new MessageMap(_acquaintances.Row(pid, call.Language))
        {
            ["isGame"] = met.Contains(pid), ["isApply"] = _ties.Between(me, pid) is Tie.Asked or Tie.Friend,
        }).ToList();
    }
}
