using System.Security.Cryptography;

namespace Arvenhold.LocalServer;

/// <summary>Every player has a code for friends, and may once enter that of whoever brought them here.</summary>
[Table("invitations", """
    CREATE TABLE invitation_codes (pid TEXT PRIMARY KEY, code TEXT NOT NULL UNIQUE);
    CREATE TABLE invitations (pid TEXT PRIMARY KEY, inviter TEXT NOT NULL);
    CREATE TABLE invitation_claims (pid TEXT, goal TEXT, PRIMARY KEY (pid, goal));
    """)]
[Module("main.logic_invite")]
public sealed class Invitations
{
    /// <summary>Without those that are easily mistaken for one another.</summary>
    private const string CodeSigns = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";

    private const int CodeLength = 8;

    private readonly Database _db;
    private readonly Players _players;
    private readonly Rewards _rewards;
    private readonly Achievements _achievements;
    private readonly Refusals _refusals;
    private readonly IReadOnlyList<Node> _goals = Content.Load("progress/activities.json")["invitations"].Items;

    public Invitations(
        Database db, Players players, Rewards rewards, Prizes prizes, Achievements achievements, Refusals refusals,
        RedPoints redPoints)
    {
        _db = db;
        _players = players;
        _rewards = rewards;
        _achievements = achievements;
        _refusals = refusals;
        foreach (var goal in _goals)
            prizes.Checked(goal["award"]);
        redPoints.Derive(RedPointinfoType.InviteTip, pid => _goals.Count(goal => IsReached(pid, goal) && !IsClaimed(pid, goal)));
    }

    private enum GoalKind { UseInviteCode = 1, PlayerLevel = 2, FinishMission = 3 }

    [Route("on_getInviteInfo")]
    public MessageMap Info(Call call)
    {
        string pid = _players.Of(call).Id;
        var inviter = InviterOf(pid) is { } id ? _players.Find(id) : null;
        return new()
        {
            ["myInviteCode"] = CodeOf(pid),
            ["inviteMeCode"] = inviter == null ? "" : CodeOf(inviter.Id),
            ["inviteMePlayerName"] = inviter?.NickName ?? "",
            ["alreadyInviteCount"] = InvitedBy(pid).Count,
            ["inviteEventDataForSend"] = _goals.Select((goal, place) => new MessageMap
            {
                ["inviteEventId"] = goal.Text("id"),
                ["sortId"] = place,
                ["inviteEventType"] = (int)goal["kind"].AsEnum<GoalKind>(),
                ["curAchieveCount"] = Math.Min(Progress(pid, goal), goal.Int("goal")),
                ["needAchieveCount"] = goal.Int("goal"),
                ["desc"] = goal.LocalText("desc")[call.Language],
                ["awardGetState"] = IsClaimed(pid, goal) ? 1 : 0,
                ["awardResList"] = _rewards.Describe(pid, Reward.ListOf(goal["award"]), call.Language),
            }).ToList<object?>(),
        };
    }

    /// <summary>Empty for an unknown code, one's own, that of someone whom the caller invited, and for a second one.</summary>
    [Route("on_confirmInviteMeCode")]
    public MessageMap? Enter(Call call)
    {
        string pid = _players.Of(call).Id, code = call.Data.Text("inviteMeCode").Trim().ToUpperInvariant();
        if (_db.Scalar<string>($"SELECT pid FROM invitation_codes WHERE code = {code}") is not { } inviter
            || inviter == pid || InviterOf(inviter) == pid
            || _db.Execute($"INSERT OR IGNORE INTO invitations VALUES ({pid}, {inviter})") == 0)
            return null;
        return new() { ["inviteMePlayerNickName"] = _players.Find(inviter)!.NickName };
    }

    [Route("on_getInviteEventAward")]
    public MessageMap Claim(Call call)
    {
        string pid = _players.Of(call).Id, id = call.Data.Text("inviteEventId");
        if (_goals.FirstOrDefault(each => each.Text("id") == id) is not { } goal || !IsReached(pid, goal))
            throw _refusals.Refuse(call, "notEarned");
        if (_db.Execute($"INSERT OR IGNORE INTO invitation_claims VALUES ({pid}, {id})") == 0)
            throw _refusals.Refuse(call, "alreadyClaimed");
        return new() { ["awardsGetForShow"] = _rewards.Grant(pid, Reward.ListOf(goal["award"]), call.Language) };
    }

    private string CodeOf(string pid) => _db.Scalar<string>($"SELECT code FROM invitation_codes WHERE pid = {pid}")
        ?? _db.Scalar<string>($"""
            INSERT INTO invitation_codes VALUES ({pid}, {RandomNumberGenerator.GetString(CodeSigns, CodeLength)}) RETURNING code
            """)!;

    private string? InviterOf(string pid) => _db.Scalar<string>($"SELECT inviter FROM invitations WHERE pid = {pid}");

    private List<string> InvitedBy(string pid) =>
        _db.Query($"SELECT pid FROM invitations WHERE inviter = {pid}", row => row.Text("pid"));

    private bool IsClaimed(string pid, Node goal) =>
        _db.Scalar<int>($"SELECT COUNT(*) FROM invitation_claims WHERE pid = {pid} AND goal = {goal.Text("id")}") > 0;

    private bool IsReached(string pid, Node goal) => Progress(pid, goal) >= goal.Int("goal");

    private int Progress(string pid, Node goal) => goal["kind"].AsEnum<GoalKind>() switch
    {
        GoalKind.UseInviteCode => InviterOf(pid) == null ? 0 : 1,
        GoalKind.PlayerLevel => InvitedBy(pid).Count(friend => _players.Find(friend)!.Level >= goal.Int("level")),
        _ => InvitedBy(pid).Sum(friend => _achievements.TimesDone(friend, Deed.Quest)),
    };
}
