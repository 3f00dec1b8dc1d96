/*
 * Registers the HTTP addresses at which the client has a session checked, creates an account or
 * trades a password for a ticket. Each handler builds a MessageMap, which Write sends as JSON.
 * Register and CheckAccount do their hashing outside server.Run and keep their checks and writes
 * inside it. A ticket from CheckAccount is remembered by SimulatedServices, whose LetsIn accepts
 * it later.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Arvenhold.LocalServer;

/// <summary>
/// Plays the two web services that the client asks itself: UC's check of a ticket, and the second publisher's accounts.
/// </summary>
public sealed class ChannelWebServices(
    GameServer server, SimulatedServices services, Passwords passwords, FailedLogins failures, Refusals texts)
{
    private static ChannelKeys Keys => BuildKeys.Current.Channels;

    internal void Map(IEndpointRouteBuilder web)
    {
        if (!services.AreOn)
            return;
        web.MapPost("/cp/account.verifySession", async context =>
        {
            using var body = new StreamReader(context.Request.Body);
            // A body that is no JSON object ends up as an empty map, whose missing sign fails the
            // check, so the reply carries code 11.
            MessageJson.TryRead(await body.ReadToEndAsync(), out var request);
            await Write(context, VerifySession(request as MessageMap ?? []));
        });

        // These two requests have no field for a language, so the service has an address for each.
        foreach (var language in Enum.GetValues<Language>())
        {
            var accounts = web.MapGroup($"/{language}");
            accounts.MapGet("/QuickReg", context => Write(context, Register(context.Request.Query, language)));
            accounts.MapGet("/Login/check_account", context => Write(context, CheckAccount(context.Request.Query, language)));
        }
    }

    private static Task Write(HttpContext context, MessageMap reply) => context.Response.WriteAsync(MessageJson.Write(reply));

    // The client logs these accounts in as the game's own, so the two share one list of names.
    private static string NameOf(string account) => account.Replace('#', '@');

    /// <summary>
    /// The sid reads account/token, and the sign must be the MD5 of "sid=", the sid and the key, in
    /// that order. A sid such as a/b/c splits into three parts and is turned down even if its sign
    /// is right.
    /// </summary>
    private MessageMap VerifySession(MessageMap request)
    {
        string sid = ValueText.Of((request.GetValueOrDefault("data") as MessageMap)?.GetValueOrDefault("sid"));
        bool isGood = Simulation.Md5("sid=" + sid + Keys.UCApiKey).Equals(request.GetValueOrDefault("sign"))
            && sid.Split('/') is [var account, var token] && services.Issued(token, account);
        return new()
        {
            ["id"] = request.GetValueOrDefault("id"),
            ["state"] = new MessageMap { ["code"] = isGood ? 1 : 11, ["msg"] = isGood ? "ok" : "unknown session" },
            ["data"] = isGood ? new MessageMap { ["accountId"] = sid.Split('/')[0], ["nickName"] = "Wanderer" } : [],
        };
    }

    private MessageMap Register(IQueryCollection query, Language language)
    {
        var (name, password) = (NameOf($"{query["account"]}"), $"{query["password"]}");
        // A login sends a digest in place of the password, so the hash is taken of the MD5 here
        // too; one of the plain password would never match in CheckAccount.
        var hash = Passwords.Hash(Simulation.Md5(password));
        // The look for a taken name and the write share one Run call; between two calls another
        // registration could take the name.
        return server.Run(() =>
        {
            string? problem = !OwnAccountModule.IsUsername(name) ? "badAccountName"
                : !OwnAccountModule.IsPassword(password) ? "badPassword"
                : passwords.Exists(name) ? "accountNameTaken"
                : null;
            if (problem != null)
                return new MessageMap { ["result"] = "fail", ["msg"] = texts[problem][language] };
            passwords.Set(name, hash);
            return new() { ["result"] = "ok" };
        });
    }

    private MessageMap CheckAccount(IQueryCollection query, Language language)
    {
        var (user, digest) = ($"{query["user"]}", $"{query["pwd"]}");
        // The flag covers the name as it was sent, the lookup uses the mapped one: for ann#mail
        // the flag is made with ann#mail, but the password is sought under ann@mail.
        string name = NameOf(user);
        var given = Passwords.Hash(digest, like: server.Run(() => passwords.Of(name)));
        return server.Run(() =>
        {
            // The wait is checked before the password, so even the right password is turned away
            // until it is over.
            if (failures.SecondsToWait(null, name) is > 0 and var seconds)
                return No(CountedWords.Format(texts["tooManyTries"][language], seconds));
            if (query["flag"] != Simulation.Md5(Keys.KovalenSalt + user + digest) || !passwords.Match(name, given))
            {
                failures.Add(null, name);
                return No(texts["wrongPassword"][language]);
            }
            // The ticket is filed under the mapped name, and the next one for the same name
            // replaces it.
            return new() { ["ret"] = 1, ["ticket"] = services.TicketFor(name) };
        });

        static MessageMap No(string reason) => new() { ["ret"] = 0, ["msg"] = reason };
    }
}
