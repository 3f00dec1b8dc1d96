using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Arvenhold.Engine;

/// <summary>One ICMP echo. Where the system forbids them it is never answered, like one that was lost.</summary>
public sealed class Echo
{
    private const float LookUpSeconds = 3;

    private readonly Task<int?> _answer;

    static Echo() => World.Ended += () => Transport = SendOverNetwork;

    /// <param name="seconds">How long the answer may take.</param>
    public Echo(string address, float seconds) => _answer = Holding(Transport(address, seconds), seconds);

    /// <summary>Gives the milliseconds there and back, or null. Tests put a network of their own here.</summary>
    public static Func<string, float, Task<int?>> Transport { get; set; } = SendOverNetwork;

    /// <summary>There and back; null while there is no answer.</summary>
    public int? Milliseconds => _answer.IsCompletedSuccessfully ? _answer.Result : null;

    /// <summary>The first address of a host, or null.</summary>
    public static Task<string?> Resolve(string host) => Holding(LookUp(host), LookUpSeconds);

    private static async Task<string?> LookUp(string host)
    {
        try
        {
            return (await Dns.GetHostAddressesAsync(host).ConfigureAwait(false)).FirstOrDefault()?.ToString();
        }
        catch (Exception error) when (error is SocketException or ArgumentException)
        {
            return null;
        }
    }

    private static async Task<int?> SendOverNetwork(string address, float seconds)
    {
        try
        {
            using var ping = new Ping();
            var reply = await ping.SendPingAsync(address, (int)(seconds * 1000)).ConfigureAwait(false);
            return reply.Status == IPStatus.Success ? (int)reply.RoundtripTime : null;
        }
        catch (Exception error) when (error is PingException or PlatformNotSupportedException)
        {
            return null;
        }
    }

    private static Task<T> Holding<T>(Task<T> work, float seconds)
    {
        var hold = World.Current.Hold(seconds);
        work.ContinueWith(_ => hold.Dispose(), TaskContinuationOptions.ExecuteSynchronously);
        return work;
    }
}
