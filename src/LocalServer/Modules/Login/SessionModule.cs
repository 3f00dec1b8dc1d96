namespace Arvenhold.LocalServer;

/// <summary>The third step of a login, the token for a user whose account the caller has proven; and the logout.</summary>
[Module("logon.logic_logon")]
public sealed class SessionModule(Users users, LoginProofs proofs, Sessions sessions, Switches switches, Refusals texts)
{
    private const int SecondsBetweenSweeps = 1, SecondsUntilTimeOut = 8;

    [Route("on_logon", Open = true, Codes = new[] { Refusal.DiskFull, Refusal.SavesDamaged })]
    public MessageMap LogOn(Call call)
    {
        var uid = call.Data.Text("uid");
        if (users.UidOf(proofs.Of(call)) != uid)
            throw texts.Refuse(call, "notProven");

        proofs.UseUp(call);
        if (sessions.Find(uid) is { } earlier && earlier.Peer != call.Peer)
            earlier.Push("BROADCAST_OFF_LINE", texts["loggedInElsewhere"][earlier.Language]);
        return new()
        {
            ["uid"] = uid,
            ["token"] = sessions.Open(uid, call).Token,
            ["checkInterval"] = SecondsBetweenSweeps,
            ["checkTimeout"] = SecondsUntilTimeOut,
            ["timeZoneOffset"] = 0,
            ["maintainTips"] = switches.MaintenanceNotice ?? "",
        };
    }

    /// <summary>The connection stays for whoever logs in next.</summary>
    [Route("on_logout")]
    public void LogOut(Call call) => sessions.End(call.Session);
}
