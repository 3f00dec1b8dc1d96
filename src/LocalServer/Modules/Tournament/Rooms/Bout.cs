namespace Arvenhold.LocalServer;

/// <summary>The times of one picking of decks: two turns, and the countdown after them.</summary>
public sealed record Turns(string First, long FirstEnds, long SecondEnds, long BattleBegins)
{
    public long BeganAt { get; init; }

    public int StepOf(string pid) => pid == First ? 1 : 2;

    public long BeginningOf(string pid) => pid == First ? BeganAt : FirstEnds;

    public long EndOf(string pid) => pid == First ? FirstEnds : SecondEnds;
}

/// <summary>One of a room's two seats. A robot never leaves his.</summary>
public sealed class BoutSeat(string pid, string? uid)
{
    public string Pid => pid;

    /// <summary>Null for a robot.</summary>
    public string? Uid => uid;

    public bool IsRobot => uid == null;

    public bool IsIn { get; set; } = uid == null;

    /// <summary>When the opponent has last called the player to this battle.</summary>
    public long? CalledAt { get; set; }

    /// <summary>When the latest invitation to this seat runs out.</summary>
    public long InvitedUntil { get; set; }

    public bool IsReady { get; set; }

    public int DeckId { get; set; } = 1;

    public bool HasChosen { get; set; }

    public bool HasConfirmed { get; set; }

    /// <summary>The client's countdown is over.</summary>
    public bool WantsBattle { get; set; }
}

/// <summary>
/// What goes on in the room of an undecided pairing. It lives in memory: after a restart the picking begins anew.
/// </summary>
public sealed class Bout(int id, IReadOnlyList<BoutSeat> seats, Sessions sessions, Audiences audiences)
{
    private const string Push = "KG_ROOM_CHAT_MSG";

    /// <summary>That of its pairing.</summary>
    public int Id => id;

    /// <summary>The main player's first.</summary>
    public IReadOnlyList<BoutSeat> Seats => seats;

    public Stand Stand => Stand.OfRoom(ValueText.Of(id));

    public Turns? Turns { get; set; }

    /// <summary>Until when one who has come waits for the other.</summary>
    public long? WaitEnds { get; set; }

    public BattleRoom? Battle { get; set; }

    /// <summary>Since when it has stood empty while a person of another room waits for the next round.</summary>
    public long? HoldsUpSince { get; set; }

    public IDisposable? NextLook { get; set; }

    public IEnumerable<BoutSeat> PeopleIn => seats.Where(seat => seat is { IsRobot: false, IsIn: true });

    public bool IsDeserted => Battle == null && !PeopleIn.Any();

    public BoutSeat? SeatOfUser(string uid) => seats.FirstOrDefault(seat => seat.Uid == uid);

    public BoutSeat Opposite(BoutSeat seat) => seats[seat == seats[0] ? 1 : 0];

    public void Tell(BoutSeat seat, KGChatMsgType type, params List<object?> payload)
    {
        if (seat is { IsIn: true, Uid: { } uid })
            Send(uid, type, payload);
    }

    public void TellPlayers(KGChatMsgType type, params List<object?> payload)
    {
        foreach (var seat in seats)
            Tell(seat, type, payload);
    }

    public void TellAudience(KGChatMsgType type, params List<object?> payload) =>
        audiences.On(Stand).ForEach(uid => Send(uid, type, payload));

    /// <summary>Tells the opponent and the audience.</summary>
    public void TellOf(BoutSeat seat, KGChatMsgType type, params List<object?> payload)
    {
        Tell(Opposite(seat), type, payload);
        TellAudience(type, payload);
    }

    public void CountAudience()
    {
        var audience = audiences.On(Stand);
        audience.ForEach(uid => Send(uid, KGChatMsgType.AudienceCount, audience.Count));
    }

    private void Send(string uid, KGChatMsgType type, object payload) =>
        sessions.Find(uid)?.Push(Push, new MessageMap { ["type"] = (int)type, ["msg"] = payload });
}
