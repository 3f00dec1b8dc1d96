using System.Collections.Concurrent;
using Microsoft.AspNetCore.Connections;

namespace Arvenhold.LocalServer;

/// <summary>Every client's TCP connection, logged in or not.</summary>
public sealed class Connections(GameServer server, Sessions sessions, TimeProvider time)
{
    private readonly ConcurrentDictionary<int, Connection> _open = [];
    private DateTimeOffset _awayUntil;

    /// <summary>Sends a push to every client once the running call has succeeded, and says to how many.</summary>
    public int PushToAll(string name, object? data)
    {
        var frame = PeerMessages.Push(name, data);
        return ForAll(connection => server.AfterCommit(() => connection.Send(frame)));
    }

    /// <summary>Cuts every connection and says how many. Sessions stay valid.</summary>
    /// <param name="away">For so long, new ones are cut at once.</param>
    public int DropAll(TimeSpan away = default)
    {
        _awayUntil = time.GetUtcNow() + away;
        return ForAll(connection => connection.Drop());
    }

    /// <summary>The server's end of the open connection from that port of the client's.</summary>
    public Traffic? TrafficFrom(int port) => _open.TryGetValue(port, out var found) && found.IsOpen ? found.Traffic : null;

    /// <summary>Returns once every client has hung up and its calls have run, or when the time is over.</summary>
    internal void WaitUntilClosed(TimeSpan patience) => SpinWait.SpinUntil(() => _open.IsEmpty, patience);

    internal async Task Serve(ConnectionContext context, Func<Call, Task> whenReplyIsDue)
    {
        if (time.GetUtcNow() < _awayUntil)
        {
            context.Abort();
            return;
        }

        var connection = new Connection(context, server, whenReplyIsDue);
        _open[connection.Traffic.Port] = connection;
        try
        {
            await connection.Run();
        }
        finally
        {
            server.RunUnasked(() => sessions.Detach(connection));
            _open.TryRemove(KeyValuePair.Create(connection.Traffic.Port, connection));
        }
    }

    private int ForAll(Action<Connection> action)
    {
        var connections = _open.Values;
        foreach (var connection in connections)
            action(connection);
        return connections.Count;
    }
}
