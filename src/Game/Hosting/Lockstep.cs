using Arvenhold.LocalServer;

namespace Arvenhold.Game;

/// <summary>
/// Keeps a server in the game's own process in step with a world on virtual time. Before the client looks for messages, the
/// server has run all that was sent and all that fell due, and what it said has arrived. So no frame runs ahead of a push,
/// and a seed gives the same game twice.
/// </summary>
public static class Lockstep
{
    private const long PatienceMilliseconds = 60_000;

    public static void Join(GameServer server)
    {
        var connections = server.Get<Connections>();
        NetSettings.inst.BeforeReading = client =>
        {
            Await(client, connections, static (ours, theirs) => theirs.Received >= ours.Sent);
            server.RunDue();
            Await(client, connections, static (ours, theirs) => ours.Received >= theirs.Sent);
        };
    }

    private static void Await(QvTcpClient client, Connections connections, Func<Traffic, Traffic, bool> isDone)
    {
        var (end, spinner) = (Environment.TickCount64 + PatienceMilliseconds, new SpinWait());
        while (client.Traffic is { } ours && connections.TrafficFrom(ours.Port) is { } theirs && !isDone(ours, theirs)
            && Environment.TickCount64 < end)
        {
            spinner.SpinOnce(sleep1Threshold: 500);
        }
    }
}
