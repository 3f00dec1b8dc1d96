namespace Arvenhold.LocalServer;

/// <summary>The answer to a call, written out while the server's state stood still.</summary>
public sealed record Reply(string SendId, string Error, string DataJson)
{
    public static Reply Refused(Call call, string error) => new(call.SendId, error, "null");

    public string ToJson() =>
        $$"""{"sendId":{{MessageJson.Write(SendId)}},"errmsg":{{MessageJson.Write(Error)}},"data":{{DataJson}}}""";
}
