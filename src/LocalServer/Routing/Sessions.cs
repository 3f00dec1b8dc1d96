using System.Security.Cryptography;
using System.Text;

namespace Arvenhold.LocalServer;

/// <summary>
/// Who is logged in. Tokens live in memory only: after a restart clients hear "SESSION_EXPIRED" and log in again silently.
/// </summary>
public sealed class Sessions(GameServer server)
{
    private readonly Dictionary<string, Session> _byUid = [];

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

    internal void Authenticate(Call call, bool isRequired)
    {
        var session = Find(call.ClaimedUid);
        if (session != null && IsSignedWith(call, session.Token))
            Attach(session, call);
        else if (isRequired)
            throw new Refusal(session == null ? Refusal.SessionExpired : Refusal.SignError);
    }

    private void Attach(Session session, Call call)
    {
        call.VerifiedSession = session;
        session.Language = call.Language;
        if (call.Peer == null || call.Peer == session.Peer)
            return;

        // After a change of account, the earlier user's pushes must not reach this client.
        foreach (var earlier in _byUid.Values.Where(other => other.Peer == call.Peer))
            earlier.Peer = null;
        session.Peer = call.Peer;
    }

    private static bool IsSignedWith(Call call, string token) => CryptographicOperations.FixedTimeEquals(
        Encoding.UTF8.GetBytes(call.Sign), Encoding.UTF8.GetBytes(RequestSign.Of(call.SendId, call.ClaimedUid, token)));
}
