/*
 * Takes a call from its envelope to its reply. CreateModules must run first: it makes each module
 * and fills the route table with its marked methods. Dispatch then does a route's slow preparation
 * outside the server's lock and the rest inside it, where Answer turns the result or the failure
 * into a reply and Invoke checks the caller and picks the handler. Refusals and faults of a route
 * end in Answer, while storage trouble passes through it to Dispatch, which answers once the
 * server's run has been given up.
 */
using System.Reflection;

namespace Arvenhold.LocalServer;

/// <summary>Finds the route of each call, checks who is calling, and turns the outcome into a reply.</summary>
public sealed class Router(GameServer server, Sessions sessions, Shards shards, Refusals refusals)
{
    private sealed record Handler(bool IsOpen, Func<Call, object?> Invoke, Func<Call, object?>? Prepare = null)
    {
        public string[] Codes { get; init; } = [];
    }

    /// <summary>
    /// Sorted by name, so that modules are made, and their listeners subscribed, in the same order
    /// at each start.
    /// </summary>
    private static readonly Type[] Modules =
    [
        .. typeof(Router).Assembly.GetTypes().Where(type => type.IsDefined(typeof(ModuleAttribute))).OrderBy(type => type.Name),
    ];

    private readonly Dictionary<string, Handler> _routes = [];
    /// <summary>
    /// Invoke looks here before _routes, so an entry hides the module's own handler without
    /// removing it.
    /// </summary>
    private readonly Dictionary<string, Handler> _overrides = [];

    /// <summary>Raised for every call before it is checked, on the server's thread.</summary>
    public event Action<Call>? Received;

    /// <summary>Answers a route in place of its module, for anyone; null gives it back. For tests.</summary>
    public void Override(string route, Func<Call, object?>? answer) => server.Run(() =>
    {
        if (answer == null)
            _overrides.Remove(route);
        else
            _overrides[route] = new Handler(IsOpen: true, answer);
    });

    /// <summary>
    /// Whether the call prepares something slow, such as a password's hash, before it needs the server for itself.
    /// </summary>
    internal bool IsSlow(MessageMap envelope) =>
        _routes.GetValueOrDefault(ValueText.Of(envelope.GetValueOrDefault("rpcCmd")))?.Prepare != null;

    /// <summary>Runs the call in an envelope. The reply is handed over before the pushes that the call caused go out.</summary>
    /// <param name="peer">The connection it came over, if it can take pushes.</param>
    public void Dispatch(MessageMap envelope, IPeer? peer, Action<Call, Reply> deliver)
    {
        var call = new Call(envelope, peer);
        try
        {
            if (server.IsDamaged)
                throw new Refusal(Refusal.SavesDamaged);
            call.Prepared = _routes.GetValueOrDefault(call.Route)?.Prepare?.Invoke(call);
            server.Run(() =>
            {
                // Refusals of the route are already replies by now, so this outer run goes on and
                // still delivers them.
                var reply = Answer(call);
                server.FirstAfterCommit(() => deliver(call, reply));
            });
        }
        catch (Refusal refusal)
        {
            // Reached by a refusal from the damage check or from Prepare, both of which happen
            // outside Answer.
            deliver(call, Refuse(call, refusal.Message));
        }
        catch (Exception failure) when (Database.TroubleOf(failure) == StorageTrouble.Damaged)
        {
            server.NoteDamage();
            deliver(call, Refuse(call, Refusal.SavesDamaged));
        }
        catch (Exception failure) when (Database.TroubleOf(failure) != null)
        {
            server.Options.Log($"The disk did not take the work of {call.Route}: {failure.Message}");
            deliver(call, Refuse(call, Refusal.DiskFull));
        }
    }

    internal void CreateModules()
    {
        foreach (var type in Modules)
        {
            var module = server.Get(type);
            foreach (var method in type.GetMethods())
            foreach (var route in method.GetCustomAttributes<RouteAttribute>())
            {
                // The module "main.logic_lucky_pool" and the route "on_wishing" give
                // "main.logic_lucky_pool.on_wishing", which must equal the client's rpcCmd
                // exactly.
                var name = $"{type.GetCustomAttribute<ModuleAttribute>()!.Name}.{route.Name}";
                var prepare = route.Prepare == null ? null : Bind(module, type.GetMethod(route.Prepare)!);
                if (!_routes.TryAdd(name, new Handler(route.Open, Bind(module, method), prepare) { Codes = route.Codes }))
                    throw new InvalidOperationException($"The route {name} is declared twice, once in {type.Name}.");
            }
        }
    }

    private static Func<Call, object?> Bind(object module, MethodInfo method)
    {
        var takesCall = method.GetParameters().Length > 0;
        return call =>
        {
            // Without DoNotWrapExceptions a Refusal would arrive inside a
            // TargetInvocationException, and the catch clauses above would take it for a server
            // fault.
            var result = method.Invoke(module, BindingFlags.DoNotWrapExceptions, null, takesCall ? [call] : null, null);
            return method.ReturnType == typeof(void) ? new MessageMap() : result;
        };
    }

    private Reply Answer(Call call)
    {
        try
        {
            // The result is turned into JSON inside the run, so a failure in writing it is handled
            // like one in the route. Exceptions leave this inner run before they are caught, which
            // lets the route's work be undone while the reply survives.
            return new Reply(call.SendId, "", server.Run(() => MessageJson.Write(Invoke(call))));
        }
        catch (Refusal refusal)
        {
            return Refuse(call, refusal.Message);
        }
        catch (Exception fault) when (Database.TroubleOf(fault) == null)
        {
            server.Options.LogError($"The route {call.Route} failed: {fault}");
            return Refuse(call, $"{Refusal.ServerFault}: {call.Route}");
        }
    }

    /// <summary>
    /// A code that the route lists in Codes goes out as it is, for the client to compare. Others
    /// become a sentence if Refusals has one, and stay unchanged if not.
    /// </summary>
    private Reply Refuse(Call call, string errmsg) => Reply.Refused(
        call, _routes.GetValueOrDefault(call.Route)?.Codes.Contains(errmsg) == true
        ? errmsg : refusals.InWords(errmsg, call.Language));

    private object? Invoke(Call call)
    {
        Received?.Invoke(call);
        // Uses up the sign, so it runs once per arriving call. A joined call carries its last
        // piece's sign and would be refused as a repetition if it came through here again.
        sessions.RefuseRepeated(call);
        if (call.Route.EndsWith(Shards.RouteEnding, StringComparison.Ordinal))
        {
            // Pieces are kept by user id, which only a verified session gives.
            sessions.Authenticate(call, isRequired: true);
            if (shards.Add(call) is not { } joined)
                return new MessageMap();
            call = joined;
            Received?.Invoke(call);
        }

        if (!_overrides.TryGetValue(call.Route, out var handler) && !_routes.TryGetValue(call.Route, out handler))
        {
            server.Options.Log($"A client called {MessageJson.Write(call.Route)}, which no module answers.");
            throw new Refusal($"{Refusal.UnknownRoute}: {call.Route}");
        }
        // A joined call is a new Call without a session, so it is verified here even though its
        // piece was. Open routes still get a session when the sign is good.
        sessions.Authenticate(call, isRequired: !handler.IsOpen);
        return handler.Invoke(call);
    }
}
