/*
 * Holds friendly challenges in memory, opens a battle for each that is accepted, and follows that
 * battle to its end. Hold puts a challenge into _waiting, and it leaves by Accept or Withdraw;
 * lapsed ones are withdrawn whenever a new one is held. Accept moves it to _fought under its room,
 * where Finish finds it once the battle is settled or called off. A challenge to anybody is also a
 * line in the chat log, which Tell amends with each new state.
 */
namespace Arvenhold.LocalServer;

/// <summary>A challenge that waits for its answer.</summary>
/// <param name="To">Null when anybody may answer. Its id is then that of its line in the chat.</param>
public sealed record Challenge(string Id, Seat From, string? To, DateTimeOffset EndsAt)
{
    /// <summary>
    /// Decides whether the private chat is told who won.
    /// </summary>
    public bool IsInPrivateChat { get; init; }
}

/// <summary>Friendly battles with nothing at stake, and the challenges that lead to them.</summary>
public sealed class Duels(
    GameServer server, Battles battles, MatchMaking matches, StageBattles stages, Arenas arenas, OwnDecks decks, ChatLog log,
    PrivateChatModule privateChat, Presence presence, Robots robots, Timers timers, Dice dice, TimeProvider time)
{
    public const string BattleId = "7";

    public static readonly TimeSpan OpenToOne = TimeSpan.FromSeconds(30);

    private static readonly TimeSpan OpenToAll = TimeSpan.FromSeconds(60);
    /// <summary>
    /// Has to stay shorter than OpenToAll, or the robot would find the challenge lapsed and not
    /// answer.
    /// </summary>
    private static readonly TimeSpan LoneWait = TimeSpan.FromSeconds(15);

    /// <summary>
    /// May still contain lapsed challenges until the next one is held, so ask Find whether one
    /// stands.
    /// </summary>
    private readonly Dictionary<string, Challenge> _waiting = [];
    /// <summary>
    /// Has only battles that began with a challenge; those opened directly through Open are
    /// missing.
    /// </summary>
    private readonly Dictionary<BattleRoom, Challenge> _fought = [];
    private readonly StageBattle _stage = stages.Find(BattleId)!;

    /// <summary>The caller with the selected deck; one that is unfit refuses the call.</summary>
    public Seat SeatOf(Call call) => decks.SeatOf(call, _stage);

    /// <summary>Null once it has been answered, withdrawn or has lapsed.</summary>
    public Challenge? Find(string id) =>
        _waiting.GetValueOrDefault(id) is { } found && found.EndsAt > time.GetUtcNow() ? found : null;

    public bool IsWaiting(string from, string to) =>
        _waiting.Values.Any(each => each.From.Pid == from && each.To == to && Find(each.Id) != null);

    public Challenge ChallengeOne(Call call, string to, bool isInPrivateChat = false) =>
        Hold(new(Guid.NewGuid().ToString("N"), SeatOf(call), to, time.GetUtcNow() + OpenToOne)
        {
            IsInPrivateChat = isInPrivateChat,
        });

    public void ChallengeInPrivate(Call call, string words)
    {
        // Held before the message goes out, so its "pkId" can be answered as soon as it arrives.
        var challenge = ChallengeOne(call, privateChat.PartnerOf(call), isInPrivateChat: true);
        privateChat.Deliver(
            challenge.From.Pid, challenge.To!, PrivateMsgType.VSMsg, new() { ["content"] = words, ["pkId"] = challenge.Id });
    }

    /// <summary>A robot answers somebody who is alone in the chat.</summary>
    public void ChallengeAll(Call call, ChatLine line)
    {
        // The id is that of the chat line, which exists only after posting, while the line's
        // parameter needs the challenge. So it is made with an empty id, which ParamOf does not
        // read, and gets the real one from Post.
        var challenge = new Challenge("", SeatOf(call), null, time.GetUtcNow() + OpenToAll);
        challenge = Hold(challenge with { Id = log.Post(line with { Param = ParamOf(challenge, VsState.Waiting) }).Id });
        // Whether the player is alone is asked after the 15 seconds, so somebody who enters the
        // chat meanwhile keeps the robot away.
        timers.After(LoneWait, () =>
        {
            if (log.IsAlone(line.Pid))
                AcceptAs(robots.Pick(RobotGrade.Fair), challenge);
        });
    }

    /// <returns>False for a challenge that is somebody else's, or has been answered.</returns>
    public bool Withdraw(string pid, string id)
    {
        // Reads the dictionary and not Find, which hides lapsed challenges: Hold relies on this
        // method to remove those too and to mark their lines as over.
        if (_waiting.GetValueOrDefault(id) is not { } challenge || challenge.From.Pid != pid)
            return false;
        _waiting.Remove(id);
        Tell(challenge, VsState.Over);
        return true;
    }

    public void Accept(Challenge challenge, Seat seat)
    {
        // Has to come before Open, which withdraws whatever the two players still have waiting and
        // would mark this challenge as over. The caller has already made sure that it stands.
        _waiting.Remove(challenge.Id);
        Tell(challenge, VsState.InBattle);
        _fought[Open(challenge.From, seat)] = challenge;
    }

    /// <summary>Does nothing unless the challenge still stands.</summary>
    public void AcceptAs(Robot robot, Challenge challenge)
    {
        if (Find(challenge.Id) != null && !presence.IsFighting(challenge.From.Pid))
            Accept(challenge, Seat.Of(robot, challenge.From.Rules));
    }

    public BattleRoom Open(Seat one, Seat two)
    {
        // Clears both players' other challenges and their places in the match queue, so that
        // neither is drawn into a second battle. A seat with a null Uid is skipped.
        foreach (string uid in new[] { one.Uid, two.Uid }.OfType<string>())
        {
            WithdrawAllOf(uid);
            matches.StopWaiting(uid);
        }
        // The stage's own map where there is such an arena, otherwise a random one.
        return battles.Open(
            BattlePlan.Duel(BattleMode.Vs, BattleId, arenas.Find(_stage.Map) ?? dice.OneOf(arenas.All), one, two));
    }

    /// <summary>
    /// Three numbers joined by commas: the challenger's trophies, the state, and the end in Unix
    /// seconds.
    /// </summary>
    private static string ParamOf(Challenge challenge, VsState state) =>
        $"{challenge.From.Trophies},{(int)state},{challenge.EndsAt.ToUnixTimeSeconds()}";

    private Challenge Hold(Challenge challenge)
    {
        // Copied to a list first, because Withdraw removes entries from the dictionary that is
        // being read.
        foreach (var lapsed in _waiting.Values.Where(each => Find(each.Id) == null).ToList())
            Withdraw(lapsed.From.Pid, lapsed.Id);
        return _waiting[challenge.Id] = challenge;
    }

    private void WithdrawAllOf(string uid)
    {
        foreach (var challenge in _waiting.Values.Where(each => each.From.Uid == uid).ToList())
            Withdraw(challenge.From.Pid, challenge.Id);
    }

    private void Tell(Challenge challenge, VsState state)
    {
        // Only a challenge to anybody has a chat line under its id. The line may be gone already,
        // since the log drops its oldest ones.
        if (challenge.To == null && log.Find(challenge.Id) is { } line)
            log.Amend(line with { Param = ParamOf(challenge, state) });
    }

    private void Finish(BattleRoom room, BattleTeam? winner)
    {
        // Hears of other battles as well, and passes over those that no challenge led to.
        if (!_fought.TryGetValue(room, out var challenge))
            return;
        // Removed only after the commit, so the entry is still there if the surrounding work does
        // not go through.
        server.AfterCommit(() => _fought.Remove(room));
        Tell(challenge, VsState.Over);
        // A battle that was called off has a null winner, and neither that nor None is reported.
        if (challenge.IsInPrivateChat && winner is { } team and not BattleTeam.None)
            privateChat.TellOfDuel(room, team);
    }

    [On]
    private void Hear(BattleSettled settled) => Finish(settled.Room, settled.Winner);

    [On]
    private void Hear(BattleCalledOff calledOff) => Finish(calledOff.Room, null);

    [On]
    private void Hear(UserLeft left) => WithdrawAllOf(left.Uid);
}
