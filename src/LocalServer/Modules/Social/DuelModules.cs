/*
 * Turns the clients' requests about friendly duels into calls on the duels, which hold the
 * challenges and open the battles; the modules here keep no state of their own. An invitation is
 * held there, pushed to the other player, and ends when it is accepted, refused or withdrawn by a
 * timer. Accepting checks that the challenge still stands for the caller and that both sides are
 * free, and only then takes the caller's seat. Meeting a robot needs no challenge and opens the
 * battle directly.
 */
namespace Arvenhold.LocalServer;

/// <summary>Challenges to one player, from the box behind a head or from the friend list.</summary>
[Module("main.logic_player_pk")]
public sealed class DuelInvitationModule(
    Players players, Robots robots, Duels duels, Presence presence, Bouts bouts, Ties ties, Refusals refusals, Timers timers,
    Dice dice)
{
    /// <summary>
    /// Carries both the invitation and its refusal; the client tells them apart by the fields,
    /// "otherNickName" or "isRefuse".
    /// </summary>
    private const string Push = "BROADCAST_PLAYER_PK";

    [Route("on_sendPKInvitation")]
    public object Invite(Call call)
    {
        var (me, other) = (players.Of(call), call.Data.Text("otherPid"));
        if (other == me.Id || ties.Barrier(me.Id, other) != null)
            throw refusals.Refuse(call, "cannotChallenge");
        if (!presence.IsOnline(other))
            return "ERROR_PLAYER_OFFLINE";
        if (presence.IsFighting(other) || bouts.IsSeated(other))
            return "ERROR_PLAYER_FIGHTING";
        // One challenge at a time to the same player: a second has to wait until the first is
        // answered or its 30 seconds are over.
        if (duels.IsWaiting(me.Id, other))
            return "ERROR_NOT_TIME";

        // Of two who accept each other's challenges at the same moment, one would be left out of the battle.
        if (duels.IsWaiting(other, me.Id))
            throw refusals.Refuse(call, "challengedAlready");

        // Takes the caller's seat, which refuses an unfit deck, so nothing has been held or pushed
        // by then.
        var challenge = duels.ChallengeOne(call, other);
        var reply = new MessageMap { ["pkId"] = challenge.Id, ["endTime"] = ValueText.Of(challenge.EndsAt.ToUnixTimeSeconds()) };
        presence.SessionOf(other)?.Push(Push, new MessageMap(reply) { ["otherNickName"] = me.NickName });
        // The robot's few seconds lie well within the 30 that the challenge stands. AcceptAs looks
        // again whether it still does, so a withdrawal in between is respected.
        if (robots.Find(other) is { } robot)
            timers.After(TimeSpan.FromSeconds(dice.Next(2, 5)), () => duels.AcceptAs(robot, challenge));
        // Harmless after an answer: the id is no longer waiting, and Withdraw then just gives
        // false.
        timers.After(Duels.OpenToOne, () => duels.Withdraw(me.Id, challenge.Id));
        return reply;
    }

    /// <summary>Clients refuse a duel that they have just accepted too, which changes nothing.</summary>
    [Route("on_refusePKInvitation")]
    public void Refuse(Call call)
    {
        if (duels.Find(call.Data.Text("pkId")) is not { } challenge || challenge.To != players.Of(call).Id)
            return;
        // Withdraw obeys only the challenger, hence the challenger's id and not the caller's.
        duels.Withdraw(challenge.From.Pid, challenge.Id);
        TellChallenger(challenge, "isRefuse");
    }

    private void TellChallenger(Challenge challenge, string outcome) =>
        presence.SessionOf(challenge.From.Pid)?.Push(Push, new MessageMap { ["pkId"] = challenge.Id, [outcome] = true });
}

/// <summary>The three ways to begin a duel.</summary>
[Module("main.logic_match")]
public sealed class DuelMatchModule(Players players, Robots robots, Duels duels, Presence presence, Ties ties)
{
    /// <summary>
    /// An error leaves the challenge waiting, so the player may try again until it lapses. The same
    /// holds for an unfit deck, since the seat is taken before Accept runs.
    /// </summary>
    [Route("on_beginPKMatch")]
    public string AcceptInvitation(Call call)
    {
        string me = players.Of(call).Id;
        if (duels.Find(call.Data.Text("pkId")) is not { } challenge || challenge.To != me)
            return "ERROR_OUT_OF_DATE";
        if (presence.IsFighting(me))
            return "ERROR_SELF_CANT_PK";
        if (!CanFight(challenge, me))
            return "ERROR_CANT_PK";
        duels.Accept(challenge, duels.SeatOf(call));
        return "ok";
    }

    [Route("on_beginVsMatch")]
    public MessageMap AcceptInChat(Call call)
    {
        string me = players.Of(call).Id;
        // An open challenge has no "To", which then counts as the caller's own id and passes. One
        // that is meant for somebody else looks like one that is over.
        if (duels.Find(call.Data.Text("msgId")) is not { } challenge || (challenge.To ?? me) != me)
            return new() { ["isOver"] = "1" };
        // The challenger's own open challenge passes the check above, so it has to be stopped
        // here.
        if (challenge.From.Pid == me || presence.IsFighting(me) || !CanFight(challenge, me))
            throw new Refusal("ERROR_CANT_BEGIN_VS");
        duels.Accept(challenge, duels.SeatOf(call));
        return new() { ["isOver"] = "0" };
    }

    /// <summary>Comes some seconds after the click, and is dropped if another battle has begun meanwhile.</summary>
    [Route("on_beginPKMatchWithRobot")]
    public void MeetRobot(Call call)
    {
        var (seat, robot) =
            (duels.SeatOf(call), robots.Find(call.Data.Text("robotPid")) ?? throw new Refusal(Players.NoSuchPlayer));
        // Opened without a challenge, so the duels have no chat line to amend and no result to
        // report when it ends.
        if (!presence.IsFighting(seat.Pid))
            duels.Open(seat, Seat.Of(robot, seat.Rules));
    }

    /// <summary>
    /// Looks at the challenger and at the ties between the two; whether the caller is fighting is
    /// checked by the callers.
    /// </summary>
    private bool CanFight(Challenge challenge, string me) =>
        presence.IsOnline(challenge.From.Pid) && !presence.IsFighting(challenge.From.Pid)
            && ties.Barrier(me, challenge.From.Pid) == null;
}

[Module("main.logic_corps")]
public sealed class DuelDeckModule(Players players, Decks decks, DeckRules rules)
{
    /// <summary>
    /// Counts the deck selected under the standard rules; 0 when none is selected.
    /// </summary>
    [Route("on_getSelectCorpCardCount")]
    public int CardsInSelectedDeck(Call call) => decks.Selected(players.Of(call).Id, rules.Standard.Id)?.Cards.Count ?? 0;
}
