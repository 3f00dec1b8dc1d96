using System.Security.Cryptography;

namespace Arvenhold.LocalServer;

/// <summary>
/// This server reaches no channel. Started for one, it believes that channel's simulated services, which run in the client;
/// otherwise it believes nothing that claims to come from a channel.
/// </summary>
public sealed class SimulatedServices(ServerOptions options, TimeProvider time, Refusals texts)
{
    private const int TicketLength = 32;

    private static readonly TimeSpan TimeToLogOn = TimeSpan.FromMinutes(2);

    private readonly Dictionary<string, (string Ticket, DateTimeOffset Until)> _tickets = new(StringComparer.OrdinalIgnoreCase);

    public bool AreOn => Simulation.Serves(options.Channel);

    /// <summary>A simulated account needs no proof: it has no password, and its id cannot be that of any other account.</summary>
    public bool Believes(string accountId) => AreOn && accountId.StartsWith(Simulation.AccountPrefix, StringComparison.Ordinal);

    public bool Issued(string token, string accountId) => Believes(accountId) && token == Simulation.TokenOf(accountId);

    /// <summary>The web account service has checked this password. The ticket lets its bearer in, once and soon.</summary>
    public string TicketFor(string username)
    {
        string ticket = RandomNumberGenerator.GetHexString(TicketLength);
        _tickets[username] = (ticket, time.GetUtcNow() + TimeToLogOn);
        return ticket;
    }

    public bool LetsIn(Account account, string ticket) => Believes(account.Id)
        || account.Type == Account.Origin && _tickets.TryGetValue(account.Id, out var due)
        && due.Ticket == ticket && time.GetUtcNow() <= due.Until && _tickets.Remove(account.Id);

    public void Require(Call call)
    {
        if (!AreOn)
            throw texts.Refuse(call, "channelNotReached");
    }
}

/// <summary>The check of a token, which the 185 platform would be asked for.</summary>
[Module("logon.logic_3rd_account")]
public sealed class Platform185Module(SimulatedServices services)
{
    private const string Confirmed = "1", NoSuchUser = "6";

    [Route("on_185Logon", Open = true)]
    public string Check(Call call)
    {
        services.Require(call);
        string account = call.Data.Text("uid3rd");
        return MessageJson.Write(services.Issued(call.Data.Text("token"), account)
            ? new MessageMap { ["state"] = Confirmed, ["data"] = new MessageMap { ["userID"] = account } }
            : new MessageMap { ["state"] = NoSuchUser });
    }
}

[Module("order.steam")]
public sealed class SteamModule(SimulatedServices services)
{
    [Route("on_getUserInfo")]
    public void UserInfo(Call call) => call.Session.Push("BROADCAST_GET_STEAM_USERINFO", new MessageMap
    {
        ["result"] = services.Believes(call.Data.Text("steamId")) ? "OK" : "Failure",
        ["userInfo"] = new MessageMap { ["country"] = "CN", ["currency"] = "CNY" },
    });
}

[Module("main.logic_pc_4399")]
public sealed class Platform4399Module(SimulatedServices services)
{
    /// <summary>No reply means that it was taken. Nothing of it is kept.</summary>
    [Route("PC4399PlayerRegistFatigueInfo")]
    public string? RegisterRealName(Call call)
    {
        services.Require(call);
        return null;
    }
}
