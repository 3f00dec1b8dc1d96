/*
 * Turns what clients do in a room into calls on Bouts and Picking, which hold the state and tell
 * the seats what changed. A room is named by roomId: PairingOf finds its pairing, while FindSeat
 * and SeatOf find the caller's own seat, which counts only while that player is in the room.
 * SeatOf refuses a caller without one; FindSeat gives null, so that a request that comes too late
 * is dropped quietly. Entering comes first, as it creates the bout and takes the seat that getting
 * ready, picking and chatting need.
 */
namespace Arvenhold.LocalServer;

/// <summary>What players and spectators do in a room. Who the caller is comes from the session, never from the request.</summary>
[Module("main.logic_knockoutGame")]
public sealed class TournamentRoomModule(
    Pairings pairings, Entrants entrants, Bouts bouts, Picking picking, TournamentDecks decks, Players players, Peoples peoples,
    Presence presence, Ties ties, Manners manners, StartData startData, Refusals refusals)
{
    [Route("on_checkBeforeEnterRoom")]
    public string Check(Call call)
    {
        var pairing = PairingOf(call);
        // One complete deck is enough. A decided match answers "over" even to a player who has
        // none.
        bool hasDeck = entrants.DecksOf(pairing.Season, players.Of(call).Id).Exists(deck => deck.IsComplete);
        return pairing.IsDecided ? "over" : hasDeck ? "ok" : "no cards";
    }

    [Route("on_enterRoom")]
    public MessageMap Enter(Call call)
    {
        var (pairing, player) = (PairingOf(call), players.Of(call));
        // Bouts.Of wants an undecided pairing. Without this return, entering a finished match
        // would set up its room again.
        if (pairing.IsDecided)
            return new() { ["over"] = 1, ["winPid"] = pairing.Winner };

        var bout = bouts.Of(pairing);
        // The caller sits down before the answer is built, so their own seat already shows as
        // taken in it.
        bouts.Enter(bout, call.Uid);
        // Seats follow the order of the pairing's Pids, so the first is the main player and the
        // second the friend. Players leave the room to fight, hence both count as present while a
        // battle is on. Decks are sorted with false before true: if deck 1 is incomplete and the
        // seat's DeckId is 3, the order is 3, 2, 1.
        return new()
        {
            ["over"] = 0, ["isInBattle"] = bout.Battle != null,
            ["mainReady"] = bout.Seats[0].IsReady ? 1 : 0, ["friendReady"] = bout.Seats[1].IsReady ? 1 : 0,
            ["raceRst"] = peoples.ToMessage(player, call.Language),
            ["corpsRst"] = bout.Seats.SelectMany(DecksShownFirst).ToList(),
            ["playerInfo"] = bout.Seats.Select(seat => new MessageMap
            {
                ["pid"] = seat.Pid, ["winCount"] = pairing.WinsOf(seat.Pid),
                ["inRoom"] = seat.IsIn || bout.Battle != null ? "1" : "0",
            }).ToList(),
        };

        // The first is shown, so it must be the one that fights unless another is picked.
        IEnumerable<MessageMap> DecksShownFirst(BoutSeat seat) => entrants.DecksOf(pairing.Season, seat.Pid)
            .OrderBy(deck => (!deck.IsComplete, deck.Id != seat.DeckId)).Select(deck => new MessageMap
            {
                ["playerId"] = seat.Pid, ["name"] = deck.Name[call.Language], ["corpsId"] = ValueText.Of(deck.Id),
                ["baseRace"] = (int)deck.Race, ["raceSkill"] = RaceSkills.IdAndLevel(deck.SkillId),
            });
    }

    [Route("on_leaveRoom")]
    public void Leave(Call call)
    {
        if (bouts.Find(call.Data.Int("roomId")) is { } bout)
            bouts.Leave(bout, call.Uid);
    }

    /// <summary>
    /// A client may send both this and on_leaveRoom: for a player whose seat is already empty,
    /// Bouts.Leave does nothing.
    /// </summary>
    [Route("on_exitRoomChannel")]
    public void StopListening(Call call) => Leave(call);

    [Route("on_readyStartBanSelect")]
    public void GetReady(Call call)
    {
        var (bout, seat) = SeatOf(call);
        // Any status but 1 takes the readiness back. Once the picking has begun, SetReady ignores
        // both.
        bouts.SetReady(bout, seat, call.Data.Int("status") == 1);
    }

    [Route("on_selectedCorp")]
    public void Choose(Call call)
    {
        var (bout, seat) = SeatOf(call);
        var deck = decks.DeckOf(decks.EntrantOf(call), call.Data.Int("selectCorpId"));
        // Until the seat is confirmed or its time is up, a player may choose again, and the last
        // choice stands.
        if (!picking.IsTurnOf(bout, seat))
            throw refusals.Refuse(call, "notYourTurn");
        if (!deck.IsComplete)
            throw refusals.Refuse(call, "deckUnfit", deck.Rule.FewestCards);
        picking.Choose(bout, seat, deck.Id);
    }

    [Route("on_comfirmSelectedCorp")]
    public void Confirm(Call call)
    {
        // The step must match the caller's present one, so a confirmation meant for another step
        // cannot end this turn. A mismatch is ignored, not refused.
        if (FindSeat(call) is var (bout, seat) && picking.IsTurnOf(bout, seat)
            && bout.Turns!.StepOf(seat.Pid) == call.Data.Int("step"))
            picking.Confirm(bout, seat);
    }

    /// <summary>
    /// The battle takes the deck that was picked in turn, or the first to pick could answer the second's choice here.
    /// </summary>
    [Route("on_readyBattle")]
    public void WantBattle(Call call)
    {
        // The wish counts only while the picking lasts; Picking.Begin clears it for the next
        // battle.
        if (FindSeat(call) is not ({ Turns: not null } bout, var seat))
            return;
        seat.WantsBattle = true;
        // When everyone present wants the battle, it is due 3 seconds before BattleBegins instead
        // of 3 after: for 1065, at 1062 and not 1068. Looking now spares the wait for the next
        // tick.
        bouts.Look(bout);
    }

    [Route("on_editCorpInKGRoom")]
    public MessageMap Edit(Call call) => decks.ForEditor(call, call.Data.Int("corpId"));

    [Route("on_sendMsg")]
    public void Say(Call call)
    {
        var (bout, seat) = SeatOf(call);
        var (line, other) = (manners.Admit(call, mayBeEmpty: false, key: "msg"), bout.Opposite(seat));
        // A line between blocked players is dropped without an error, so the sender is not told.
        if (ties.Between(other.Pid, seat.Pid) != Tie.Blocked)
            bout.Tell(other, KGChatMsgType.Text, seat.Pid, line);
    }

    [Route("on_InviteOther")]
    public string? Invite(Call call)
    {
        var (bout, seat) = SeatOf(call);
        string other = bout.Opposite(seat).Pid;
        // Errors are returned as text here, not thrown; null means that the invitation was passed
        // on to Bouts.
        if (presence.SessionOf(other) is not { } session)
            return "ERROR_PLAYER_OFFLINE";
        if (presence.IsFighting(other))
            return "ERROR_PLAYER_FIGHTING";
        bouts.Invite(session, bout, seat);
        return null;
    }

    [Route("on_enterLiveBattle")]
    public MessageMap? Watch(Call call)
    {
        var pairing = PairingOf(call);
        if (pairing.IsDecided)
            throw new Refusal("ROOM_FINISH:0");
        // Null tells that there is nothing to watch at present, whether the room is empty or
        // between battles. The loading case must stand before the last one, which would match it
        // too.
        return bouts.Find(pairing.Id)?.Battle switch
        {
            null => null,
            { Phase: BattlePhase.Loading } => throw new Refusal("BATTLE_NOT_READY"),
            var battle => new MessageMap
            {
                ["isEnd"] = "0", ["isEnding"] = "0", ["battleId"] = battle.Id,
                ["battleInitData"] = startData.Whole(battle, call.Language), ["banCardInfo"] = battle.Swaps(),
            },
        };
    }

    private Pairing PairingOf(Call call) => pairings.Find(call.Data.Int("roomId")) ?? throw refusals.Refuse(call, "noSuchMatch");

    /// <summary>
    /// Null for an unknown room, for a spectator, and for a player who has left their seat.
    /// </summary>
    private (Bout, BoutSeat)? FindSeat(Call call) =>
        bouts.Find(call.Data.Int("roomId")) is { } bout && bout.SeatOfUser(call.Uid) is { IsIn: true } seat ? (bout, seat) : null;

    private (Bout, BoutSeat) SeatOf(Call call) => FindSeat(call) ?? throw refusals.Refuse(call, "notInMatchRoom");
}
