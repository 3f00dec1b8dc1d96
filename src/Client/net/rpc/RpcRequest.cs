namespace Arvenhold.Client.Net;

/// <summary>What a lost line means for a call.</summary>
internal enum LineLoss
{
    /// <summary>It fails at once, and in flight after its time-out.</summary>
    Fails,

    /// <summary>It waits for the line, and in flight its time-out stands still.</summary>
    Delays,

    /// <summary>It also goes out again if its reply was lost, since it changes nothing at the server.</summary>
    Repeats,
}

/// <summary>One remote call. The token only goes into <see cref="sign"/>: it is not kept and never travels.</summary>
public sealed class RpcRequest
{
    public readonly string language;
    public readonly string sendId = ZrUtils.UUID();
    public readonly string uid;
    public readonly string sign;
    public readonly bool needBack;
    public readonly string rpcCmd;
    public readonly object? data;
    public readonly MessageMap? options;

    /// <summary>The id of the wait box shown for this call.</summary>
    public readonly string? __waitUUID;

    public readonly int __sendTime = ZrUtils.Tick;

    /// <summary>The tick at which the reply came in; set before the callbacks run.</summary>
    public int __recvTime;

    public readonly ZrCallBackobject? cbSuccuss;
    public readonly ZrCallBackString? cbError;

    public RpcRequest(string language, string uid, string token, bool needBack, string rpcCmd, object? data,
        string? waitUUID = null, MessageMap? options = null, ZrCallBackobject? cbSuccuss = null, ZrCallBackString? cbError = null)
    {
        this.language = language;
        this.uid = uid;
        this.needBack = needBack;
        this.rpcCmd = rpcCmd;
        this.data = data;
        this.options = options;
        __waitUUID = waitUUID;
        this.cbSuccuss = cbSuccuss;
        this.cbError = cbError;
        sign = RequestSign.Of(sendId, uid, token);
    }

    internal LineLoss LineLoss { get; init; }

    /// <summary>Makes the same call anew, behind the same wait box.</summary>
    internal Action? Repeat { get; init; }

    internal int AwaitedSince { get; set; } = ZrUtils.Tick;

    /// <summary>Keeps virtual time from running ahead of the server while the reply can still come.</summary>
    internal IDisposable? Hold { get; set; }

    /// <summary>The envelope.</summary>
    public MessageMap serialize() => new()
    {
        ["language"] = language,
        ["sendId"] = sendId,
        ["uid"] = uid,
        ["sign"] = sign,
        ["needBack"] = needBack ? "1" : "0",
        ["rpcCmd"] = rpcCmd,
        ["data"] = data,
        ["options"] = options,
    };
}
