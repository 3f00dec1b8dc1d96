namespace Arvenhold.LocalServer;

/// <summary>The second step of a login, from an account to its user, and the binding of further accounts.</summary>
[Module("logon.logic_3rd_account")]
public sealed class ChannelAccountModule(
    Users users, LoginProofs proofs, ServiceAccounts service, SimulatedServices simulated, PublisherModule publisher,
    Refusals texts)
{
    [Route("on_logon", Open = true, Codes = new[] { Refusal.DiskFull, Refusal.SavesDamaged })]
    public MessageMap LogOn(Call call)
    {
        var account = ProvenAccount(call);
        return new() { ["uid"] = users.UidOf(account) ?? users.Create(account) };
    }

    /// <summary>The account goes to the caller, whatever user id the data names.</summary>
    [Route("on_bindUser")]
    public void Bind(Call call)
    {
        var account = ProvenAccount(call);
        if (users.UidOf(account) is not { } owner)
            users.Link(account, call.Uid);
        else if (owner != call.Uid)
            throw texts.Refuse(call, "boundToAnother");
        proofs.UseUp(call);
    }

    [Route("on_getbindUser")]
    public List<object?> Bound(Call call) =>
    [
        .. users.AccountsOf(call.Uid).Select(link => new MessageMap
        {
            ["accountName"] = publisher.NameOf(link.Account) ?? link.Account.Id,
            ["accountType"] = link.Account.Type,
            ["create_time"] = link.LinkedAt.ToString("O"),
        }),
    ];

    private Account ProvenAccount(Call call)
    {
        // A login at a web service went over another connection, so the call brings the device's key or a ticket along.
        var named = new Account(call.Data.Text("accountType"), call.Data.Text("accountId"));
        if (call.Data.Has("serviceKey") && service.IsLoggedIn(call.Data.Text("serviceKey"), named.Id))
            proofs.Give(call, named with { Type = Account.Origin });
        else if (simulated.LetsIn(named, call.Data.Text("ticket", "")))
            proofs.Give(call, named);
        return proofs.Of(call) is var account && account.IsNamedBy(call.Data) ? account : throw texts.Refuse(call, "notProven");
    }
}
