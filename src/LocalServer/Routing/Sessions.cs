using System.Security.Cryptography;
using System.Text;

namespace Arvenhold.LocalServer;

/// <summary>
/// Who is logged in. Tokens live in memory only: after a restart clients hear "SESSION_EXPIRED" and log in again silently.
/// </summary>
public sealed class Sessions(GameServer server, Events events, Timers timers)
{
    private readonly Dictionary<string, Session> _byUid = [];

    public IEnumerable<Session> Online => _byUid.Values.Where(session => session.IsOnline);

    public Session? Find(string uid) => _byUid.GetValueOrDefault(uid);

    /// <summary>
    /// Logs in a user whose identity the caller has checked. The user's earlier token gives "SIGN_ERROR" from now on, and
    /// whatever an earlier client was about has ended, unless it is the same one on the same connection.
    /// </summary>
    /// <param name="login">The login call, whose connection takes the user's pushes.</param>
    public Session Open(string uid, Call? login = null)
    {
        var earlier = Find(uid);
        bool isSameClient = earlier?.Peer != null && earlier.Peer == login?.Peer;
        if (earlier is { IsOnline: true } && !isSameClient)
            End(earlier);
        var session = _byUid[uid] = new Session(server, uid) { HasEnteredLobby = isSameClient && earlier!.HasEnteredLobby };
        if (login != null)
            Attach(session, login);
        return session;
    }

    /// <summary>The user's calls give "SESSION_EXPIRED" from now on.</summary>
    public void Close(string uid) => _byUid.Remove(uid);

    /// <summary>The connection is gone. Its user may be back in a moment.</summary>
    internal void Detach(IPeer peer)
    {
        if (UserOf(peer) is not { } session)
            return;
        session.LoseLine(timers.After(TimeToReturn.ToTheGame, () =>
        {
            // A full disk may have delayed this until the user was back.
            if (session.Peer == null)
                End(session);
        }));
        events.Raise(new LineLost(session.Uid));
    }

    /// <summary>A sign covers only its send id, so whoever saw a signed call could otherwise use it again.</summary>
    internal void RefuseRepeated(Call call)
    {
        if (Find(call.ClaimedUid) is { } session && IsSignedWith(call, session.Token) && !session.UseUp(call.Sign))
            throw new Refusal(Refusal.Repeated);
    }

    internal void Authenticate(Call call, bool isRequired)
    {
        var session = Find(call.ClaimedUid);
        if (session != null && IsSignedWith(call, session.Token))
        {
            Attach(session, call);
            if (call.Peer != null && !session.HasCalled)
                Welcome(session);
        }
        else if (isRequired)
        {
            throw new Refusal(session == null ? Refusal.SessionExpired : Refusal.SignError);
        }
    }

    // Apart from the call's own transaction: the user is back, even if that call is refused.
    private void Welcome(Session session)
    {
        session.HasCalled = true;
        timers.Soon(() => events.Raise(new UserCame(session.Uid)));
    }

    private void Attach(Session session, Call call)
    {
        call.VerifiedSession = session;
        session.Language = call.Language;
        if (call.Peer == null || call.Peer == session.Peer)
            return;

        // After a change of account, the earlier user's pushes must not reach this client.
        if (UserOf(call.Peer) is { } earlier)
            End(earlier);

        // The client may see the end of its old connection before the server does.
        if (session.Peer != null)
            events.Raise(new LineLost(session.Uid));
        session.MoveTo(call.Peer);
    }

    /// <summary>The user has left, though the token goes on being good.</summary>
    internal void End(Session session)
    {
        if (session.Peer != null)
            events.Raise(new LineLost(session.Uid));
        session.Leave();
        events.Raise(new UserLeft(session.Uid));
    }

    private Session? UserOf(IPeer peer) => _byUid.Values.FirstOrDefault(session => session.Peer == peer);

    private static bool IsSignedWith(Call call, string token) => CryptographicOperations.FixedTimeEquals(
        Encoding.UTF8.GetBytes(call.Sign), Encoding.UTF8.GetBytes(RequestSign.Of(call.SendId, call.ClaimedUid, token)));
}
