namespace Arvenhold.LocalServer;

public sealed record ServerOptions
{
    /// <summary>The port of a server that was started alone, unless another is asked for.</summary>
    public const int DefaultPort = 7310;

    /// <summary>Holds the database, the development key pair and the resource server's files. Made when missing.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The HTTP port, with TCP and the second line on the next three. 0 takes whatever is free.</summary>
    public int Port { get; init; }

    public TimeSpan HeartbeatInterval { get; init; } = TimeSpan.FromMilliseconds(TcpDefine.TCP_HEART_INTERVAL);

    /// <summary>What the <see cref="ServerClock"/> follows.</summary>
    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>The clock is virtual, and whoever moves it calls <see cref="GameServer.RunDue"/>.</summary>
    public bool IsDriven { get; init; }

    /// <summary>Makes the <see cref="Dice"/> repeat themselves.</summary>
    public int? Seed { get; init; }

    /// <summary>The channel whose simulated services this server believes. Without one it refuses all their tokens.</summary>
    public string? Channel { get; init; }

    /// <summary>Whether the routes behind a debug build's test buttons answer. Called on any thread.</summary>
    public Func<bool> IsDebugBuild { get; init; } = () => false;

    /// <summary>Lines for the operator. Called on any thread.</summary>
    public Action<string> Log { get; init; } = _ => { };

    /// <summary>Faults of the server itself, such as a route that threw. Called on any thread.</summary>
    public Action<string> LogError { get; init; } = Console.Error.WriteLine;
}
