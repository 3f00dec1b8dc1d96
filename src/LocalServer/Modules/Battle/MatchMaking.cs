namespace Arvenhold.LocalServer;

/// <summary>How a mode takes part in match making. It may refuse the call when it seats the caller.</summary>
/// <param name="SeatOf">The caller's seat, with the deck that this mode is played with.</param>
/// <param name="RobotFor">The opponent for a seat that nobody else has come for.</param>
public sealed record MatchMode(Func<Call, StageBattle, Seat> SeatOf, Func<Seat, Seat> RobotFor)
{
    /// <summary>False for a mode that is always played against a robot, who then comes at once.</summary>
    public bool MeetsPeople { get; init; } = true;
}

/// <summary>Finds an opponent for whoever asks: a person who is waiting for the same battle, or else a robot.</summary>
[Module("main.logic_match")]
public sealed class MatchMaking(
    GameServer server, Battles battles, StageBattles stageBattles, Arenas arenas, BattleContent content, Players players,
    Sessions sessions, Timers timers, Refusals refusals, Dice dice)
{
    private sealed record Waiting(StageBattle Battle, Seat Seat)
    {
        public required IDisposable RobotComes { get; set; }
    }

    private static readonly TimeSpan LookAgain = TimeSpan.FromSeconds(1);

    /// <summary>
    /// How often another robot is asked for when one comes who was the last to be met or has the player's own face.
    /// </summary>
    private const int SecondThoughts = 5;

    private readonly Dictionary<BattleMode, MatchMode> _modes = [];
    private readonly Dictionary<BattleMode, Func<Call, BattlePlan>> _stages = [];
    private readonly List<Waiting> _waiting = [];
    private readonly Dictionary<string, string> _lastMet = [];
    private readonly Node _robotAfter = content.File["robotAfter"];

    /// <summary>For a mode's constructor.</summary>
    public void Offer(BattleMode mode, MatchMode how) => _modes.Add(mode, how);

    /// <summary>For the constructor of a mode whose battles are laid out beforehand, such as the story's.</summary>
    public void OfferStages(BattleMode mode, Func<Call, BattlePlan> plan) => _stages.Add(mode, plan);

    [Route("on_beginMatch")]
    public MessageMap Begin(Call call)
    {
        var mode = call.Data["mode"].AsEnum<BattleMode>();
        if (stageBattles.Find(call.Data.Text("stageBattleId")) is not { } battle || battle.Enemy != (int)mode
            || !battle.IsOpenTo(players.Of(call)) || !_modes.TryGetValue(mode, out var how))
            throw refusals.Refuse(call, "battleClosed");

        var seat = how.SeatOf(call, battle);
        var arena = arenas.All.ElementAtOrDefault(call.Data.Int("mapId", -1)) ?? arenas.Find(battle.Map)
            ?? dice.OneOf(arenas.All);
        StopWaiting(call.Uid);
        int seconds = how.MeetsPeople ? _robotAfter.Int(sessions.Online.Count() > 1 ? "amongOthers" : "alone") : 0;
        if (!how.MeetsPeople)
            MeetRobot();
        else if (Companion() is { } other)
            Open(battle, arena, other, seat);
        else
            _waiting.Add(new(battle, seat) { RobotComes = timers.After(TimeSpan.FromSeconds(seconds), MeetRobot) });
        return new() { ["predictTime"] = seconds };

        // A robot has time: it does not begin without somebody who is away for a moment.
        void MeetRobot()
        {
            if (how.MeetsPeople && IsAway(seat))
                _waiting.Find(each => each.Seat == seat)!.RobotComes = timers.After(LookAgain, MeetRobot);
            else
                Open(battle, arena, seat, Companion() ?? NewFace(seat, how));
        }

        // Whoever has closed the game still waits here for a moment. One who comes back is met when the robot would come.
        Seat? Companion() =>
            _waiting.Find(other => other.Battle == battle && other.Seat != seat && !IsAway(other.Seat))?.Seat;
    }

    [Route("on_beginStageMode")]
    public void BeginStage(Call call)
    {
        var plan = _stages.GetValueOrDefault(call.Data["mode"].AsEnum<BattleMode>())
            ?? throw refusals.Refuse(call, "battleClosed");
        StopWaiting(call.Uid);
        battles.Open(plan(call));
    }

    [Route("on_exitMatch")]
    public void Exit(Call call) => StopWaiting(call.Uid);

    private bool IsAway(Seat seat) => sessions.Find(seat.Uid!) is { IsAway: true };

    private Seat NewFace(Seat seat, MatchMode how)
    {
        var robot = how.RobotFor(seat);
        for (int i = 0; i < SecondThoughts && IsTooFamiliar(); i++)
            robot = how.RobotFor(seat);
        _lastMet[seat.Pid] = robot.Pid;
        return robot;

        bool IsTooFamiliar() => robot.Pid == _lastMet.GetValueOrDefault(seat.Pid) || robot.FaceId == seat.FaceId;
    }

    private void Open(StageBattle battle, Arena arena, Seat one, Seat two)
    {
        battles.Open(BattlePlan.Duel((BattleMode)battle.Enemy, battle.Id, arena, one, two));

        // Whom a full disk keeps from the battle is searching still, and may call that off.
        server.AfterCommit(() =>
        {
            StopWaiting(one.Uid);
            StopWaiting(two.Uid);
        });
    }

    public void StopWaiting(string? uid)
    {
        if (_waiting.Find(waiting => waiting.Seat.Uid == uid) is not { } found)
            return;
        found.RobotComes.Dispose();
        _waiting.Remove(found);
    }

    [On]
    private void Hear(UserLeft left) => StopWaiting(left.Uid);
}
