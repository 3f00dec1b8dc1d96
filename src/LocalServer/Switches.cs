namespace Arvenhold.LocalServer;

/// <summary>Ways to make the server misbehave on purpose, for its console and for tests.</summary>
public sealed class Switches
{
    /// <summary>How long every reply is kept back. The route itself runs at once.</summary>
    public TimeSpan ReplyDelay { get; set; }

    /// <summary>While set, version discovery and the logon announce maintenance with this text.</summary>
    public string? MaintenanceNotice { get; set; }

    public bool OfferSlowLine { get; set; }

    /// <summary>The Lua text that version discovery hands out, signed.</summary>
    public string StartupScript { get; set; } = "";

    /// <summary>Rewrites the JSON of every reply and push on its way out.</summary>
    public Func<string, string>? Tamper { get; set; }

    /// <summary>Asked after each call has run; its reply goes out when the task completes.</summary>
    public Func<Call, Task>? ReplyGate { get; set; }
}
