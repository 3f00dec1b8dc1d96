/*
 * Hosts four loopback ports in Kestrel: one for HTTP and one for raw TCP on the main line, and the
 * same pair on the slow line. Posted bodies are made into envelopes and go through the same router
 * as the frames that Connections serves, while resource files, replays and account pages have
 * paths of their own. The constructor maps these paths and returns once the app has started,
 * because the lines read their port numbers from the bound endpoints. Dispose gives the last calls
 * time to run, raises ServerEnds and only then stops the app.
 */
using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.WebUtilities;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.FileProviders;
using Microsoft.Extensions.Hosting;

namespace Arvenhold.LocalServer;

/// <summary>The server's open ports: HTTP and TCP for each of its two lines.</summary>
internal sealed class Listener : IDisposable
{
    private static readonly TimeSpan SlowLineLag = TimeSpan.FromMilliseconds(250);
    private static readonly TimeSpan TimeForLastCalls = TimeSpan.FromSeconds(1);

    private readonly GameServer _server;
    private readonly Router _router;
    private readonly Switches _switches;
    private readonly Connections _connections;
    private readonly WebApplication _app;
    /// <summary>
    /// Filled by OpenPorts in the order that PortNumber's callers count on: main web, main TCP,
    /// slow web, slow TCP.
    /// </summary>
    private readonly List<ListenOptions> _ports = [];

    public Listener(GameServer server)
    {
        _server = server;
        _router = server.Get<Router>();
        _switches = server.Get<Switches>();
        _connections = server.Get<Connections>();

        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions { ContentRootPath = AppContext.BaseDirectory });
        builder.Services.AddRoutingCore().AddSingleton<IHostLifetime, GuestLifetime>();
        // OpenPorts runs only when Kestrel's options are built during the start, so no port number
        // can be read before that.
        builder.WebHost.UseKestrelCore().ConfigureKestrel(OpenPorts);
        _app = builder.Build();
        _app.UseStaticFiles(new StaticFileOptions
        {
            RequestPath = ResourceFiles.UrlPath,
            FileProvider = new PhysicalFileProvider(server.Get<ResourceFiles>().Folder),
            ServeUnknownFileTypes = true,
            OnPrepareResponse = response => server.Get<ResourceFiles>().Count(response.File.Length),
        });
        _app.MapPost("/", context => AnswerPost(context, envelope => envelope));
        _app.MapMethods("/rpc/zrsdk.{route}", [HttpMethods.Get, HttpMethods.Post], PlayAccountService);
        _app.MapGet(Replays.UrlPath + "/{battle}/{language}", SendReplay);
        _app.MapPost(Replays.UrlPath, TakeReplay);
        server.Get<ChannelWebServices>().Map(_app);
        // Blocks until the ports are bound, so a failed start leaves the constructor as an
        // exception.
        RunToEnd(() => _app.StartAsync());
    }

    public Line MainLine => new(PortNumber(0), PortNumber(1), TimeSpan.Zero);

    public Line SlowLine => new(PortNumber(2), PortNumber(3), SlowLineLag);

    public void Dispose()
    {
        // A game that ends stops its own server right behind its last calls, which must still run.
        _connections.WaitUntilClosed(TimeForLastCalls);
        // Comes before the app stops and before GameServer marks itself stopped, after which
        // RunUnasked would skip the work. A fault in it is logged and does not keep the app from
        // being stopped.
        _server.RunUnasked(() => _server.Get<Events>().Raise(new ServerEnds()));
        RunToEnd(async () =>
        {
            // A token that is cancelled already: connections are cut, not waited for.
            await _app.StopAsync(new CancellationToken(canceled: true));
            await _app.DisposeAsync();
        });
    }

    // On the pool, so that nothing waits for the caller's synchronisation context.
    private static void RunToEnd(Func<Task> work) => Task.Run(work).GetAwaiter().GetResult();

    private int PortNumber(int index) => _ports[index].IPEndPoint!.Port;

    private void OpenPorts(KestrelServerOptions kestrel)
    {
        kestrel.Limits.MaxRequestBodySize = Frame.MaxSize;
        var first = _server.Options.Port;
        for (var index = 0; index < 4; index++)
        {
            // Listen calls _ports.Add at once, so _ports[index] exists below. A first port of 5000
            // gives 5000 to 5003; 0 stays 0 for all four, so that the system picks each, where 0 +
            // 1 would ask for port 1.
            kestrel.Listen(IPAddress.Parse(Line.Host), first == 0 ? 0 : first + index, _ports.Add);
            var lag = index < 2 ? TimeSpan.Zero : SlowLineLag;
            // Odd indexes hand the raw connection to Connections; even ones keep Kestrel's HTTP.
            // The lag is declared inside the loop, so each handler keeps its own.
            if (index % 2 == 1)
                _ports[index].Run(context => _connections.Serve(context, call => WhenReplyIsDue(call, lag)));
        }
    }

    private Task PlayAccountService(HttpContext context)
    {
        var (request, route) = (context.Request, $"zrsdk.{context.Request.RouteValues["route"]}");
        if (!ServicePayModule.IsPage(route))
        {
            return AnswerPost(context, body =>
                new() { ["rpcCmd"] = route, ["language"] = body.GetValueOrDefault("__forceLanguage"), ["data"] = body });
        }

        context.Response.ContentType = "text/html; charset=utf-8";
        return context.Response.WriteAsync(_server.Run(() => _server.Get<ServicePayModule>()
            .Page($"{request.Query["userId"]}", $"{request.Query["customInfo"]}", HttpMethods.IsPost(request.Method))));
    }

    private async Task AnswerPost(HttpContext context, Func<MessageMap, MessageMap> envelopeOf)
    {
        using var body = new StreamReader(context.Request.Body);
        if (!MessageJson.TryRead(await body.ReadToEndAsync(), out var value) || value is not MessageMap posted)
        {
            // No status is set here, so the refusal goes out as a 200 and shows only in the body.
            await Write(context, new Reply("", $"{Refusal.BadRequest}: the body is no envelope", "null"));
            return;
        }

        var (due, answer) = (Task.CompletedTask, (Reply?)null);
        var lag = context.Connection.LocalPort == SlowLine.WebPort ? SlowLineLag : TimeSpan.Zero;
        var envelope = envelopeOf(posted);
        // The turn is given back before the wait for the due time, so a delayed reply holds up no
        // other call. Dispatch has to call back before it returns, as the answer is read right
        // after that wait.
        using (await _server.Get<CallTurns>().Take(_router.IsSlow(envelope)))
            _router.Dispatch(envelope, peer: null, (call, reply) => (due, answer) = (WhenReplyIsDue(call, lag), reply));
        await due.WaitAsync(context.RequestAborted);
        await Write(context, answer!);
    }

    private Task SendReplay(HttpContext context)
    {
        var (battle, language) = ($"{context.Request.RouteValues["battle"]}", $"{context.Request.RouteValues["language"]}");
        string? file = _server.Run(() => _server.Get<Replays>().Read(battle, language));
        context.Response.StatusCode = file == null ? StatusCodes.Status404NotFound : StatusCodes.Status200OK;
        return context.Response.WriteAsync(file ?? "");
    }

    private async Task TakeReplay(HttpContext context)
    {
        // Replaces the limit from OpenPorts for this request, and has to come before the first
        // read of the body.
        context.Features.GetRequiredFeature<IHttpMaxRequestBodySizeFeature>().MaxRequestBodySize = Frame.MaxTextBytes;

        // Strangers are refused by the beginning, and the rest of what they send is never held.
        using var body = new StreamReader(context.Request.Body);
        var beginning = new char[Replays.LongestBeginning];
        string form = new(beginning, 0, await body.ReadBlockAsync(beginning));
        // Awaits judges by a form whose fileContent may be cut off. The rest is read only if it
        // agrees, and Upload then gets both parts joined.
        if (!Hand(_server.Get<Replays>().Awaits, form)
            || !Hand(_server.Get<Replays>().Upload, form + await body.ReadToEndAsync()))
            context.Response.StatusCode = StatusCodes.Status403Forbidden;

        static bool Hand(Func<string, string, bool> replays, string form)
        {
            // A missing field is handed on as an empty text, not as null.
            var fields = new FormCollection(QueryHelpers.ParseQuery(form));
            return replays($"{fields["filePath"]}", $"{fields["fileContent"]}");
        }
    }

    private Task Write(HttpContext context, Reply reply)
    {
        context.Response.ContentType = "application/json; charset=utf-8";
        return context.Response.WriteAsync(_switches.Tamper?.Invoke(reply.ToJson()) ?? reply.ToJson());
    }

    /// <summary>
    /// The delay and the gate run side by side and both must finish: on the slow line with a
    /// ReplyDelay of 100 ms a reply waits 350 ms, or longer if the gate does.
    /// </summary>
    private Task WhenReplyIsDue(Call call, TimeSpan lag) =>
        Task.WhenAll(Task.Delay(lag + _switches.ReplyDelay), _switches.ReplyGate?.Invoke(call) ?? Task.CompletedTask);

    /// <summary>Leaves Ctrl+C and the like to the program that the server is a guest in.</summary>
    private sealed class GuestLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
