using System.Security.Cryptography;
using System.Text;

namespace Arvenhold.LocalServer;

/// <summary>
/// Who is logged in. Tokens live in memory only: after a restart clients hear "SESSION_EXPIRED" and log in again silently.
/// </summary>
public sealed class Sessions(GameServer server, Events events, Timers timers, TimeProvider time)
{
    private static readonly TimeSpan KeptFor = TimeSpan.FromMinutes(2);

    private readonly Dictionary<string, Session> _byUid = [];
    private readonly List<(string Uid, DateTimeOffset Until, Frame Push)> _kept = [];

    public IEnumerable<Session> Online => _byUid.Values.Where(session => session.IsOnline);

    public Session? Find(string uid) => _byUid.GetValueOrDefault(uid);

    /// <summary>
    /// Logs in a user whose identity the caller has checked. The user's earlier token gives "SIGN_ERROR" from now on.
    /// </summary>
    /// <param name="login">The login call, whose connection takes the user's pushes.</param>
    public Session Open(string uid, Call? login = null)
    {
        var session = _byUid[uid] = new Session(server, uid);
        if (login != null)
            Attach(session, login);
        return session;
    }

    /// <summary>The user's calls give "SESSION_EXPIRED" from now on.</summary>
    public void Close(string uid) => _byUid.Remove(uid);

    /// <summary>A push that must arrive, such as a match or a settlement: it waits for a user who is away a moment.</summary>
    public void Deliver(string uid, string name, object? data)
    {
        var push = PeerMessages.Push(name, data);
        server.AfterCommit(() =>
        {
            _kept.RemoveAll(kept => kept.Until < time.GetUtcNow());
            if (Find(uid) is { IsOnline: true, HasCalled: true } session)
                session.Peer!.Send(push);
            else
                _kept.Add((uid, time.GetUtcNow() + KeptFor, push));
        });
    }

    internal void Detach(IPeer peer)
    {
        foreach (var session in _byUid.Values.Where(session => session.Peer == peer).ToList())
        {
            (session.Peer, session.HasCalled) = (null, false);
            events.Raise(new UserLeft(session.Uid));
        }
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
                Welcome(session, call.Peer);
        }
        else if (isRequired)
        {
            throw new Refusal(session == null ? Refusal.SessionExpired : Refusal.SignError);
        }
    }

    // Apart from the call's own transaction: the user is back, even if that call is refused.
    private void Welcome(Session session, IPeer peer)
    {
        session.HasCalled = true;
        foreach (var kept in _kept.Where(kept => kept.Uid == session.Uid && kept.Until >= time.GetUtcNow()))
            peer.Send(kept.Push);
        _kept.RemoveAll(kept => kept.Uid == session.Uid);
        timers.Soon(() => events.Raise(new UserCame(session.Uid)));
    }

    private void Attach(Session session, Call call)
    {
        call.VerifiedSession = session;
        session.Language = call.Language;
        if (call.Peer == null || call.Peer == session.Peer)
            return;

        // After a change of account, the earlier user's pushes must not reach this client.
        Detach(call.Peer);
        (session.Peer, session.HasCalled) = (call.Peer, false);
    }

    private static bool IsSignedWith(Call call, string token) => CryptographicOperations.FixedTimeEquals(
        Encoding.UTF8.GetBytes(call.Sign), Encoding.UTF8.GetBytes(RequestSign.Of(call.SendId, call.ClaimedUid, token)));
}
