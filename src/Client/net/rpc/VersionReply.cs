namespace Arvenhold.Client.Net;

/// <summary>
/// The data of the version server's reply. Anything may be missing or empty; a number that does not fit throws a
/// <see cref="FormatException"/>.
/// </summary>
internal sealed class VersionReply(MessageMap data)
{
    public string Status => data.TryGetValue<string>("status");

    public string ScriptSignature => data.TryGetValue<string>("hotfixLuaSign");

    public string Notice => data.TryGetValue<string>("fixedNotice");

    /// <summary>Settings that the reply does not name keep their values.</summary>
    public void ApplyPingSettings(RpcHttpPing ping)
    {
        var config = new RecordReader(data.GetValueOrDefault("returnPingConfig"), "returnPingConfig");
        if (config.HasText("tailDeleteCount"))
            ping._tailDeleteCount = config.Int("tailDeleteCount");
        if (config.HasText("frontDeleteCount"))
            ping._frontDeleteCount = config.Int("frontDeleteCount");
        if (config.HasText("IntervalTimes"))
            ping._IntervalTimes = config.Float("IntervalTimes");
        if (config.HasText("TotalPingTimes"))
            ping._TotalPingTimes = config.Int("TotalPingTimes");
        if (config.HasText("TimeOut"))
            ping._TimeOut = config.Int("TimeOut");
    }

    public OrderedDictionary<string, RpcCommon.ConnectorAddress> ReadLines()
    {
        var lines = new OrderedDictionary<string, RpcCommon.ConnectorAddress>();
        foreach (var (name, entry) in data.GetValueOrDefault("DicConnectorInfo") as MessageMap ?? [])
        {
            var record = new RecordReader(entry, name);
            var line = new RpcCommon.ConnectorAddress();
            line.init();
            if (record.HasText("connector_Host"))
                line.host = record.Text("connector_Host");
            line.tcpPort = Port("connector_TcpPort");
            line.webPort = Port("connector_WebPort");
            line.sslPort = Port("connector_SslPort");
            lines[name] = line;

            int Port(string key) => record.HasText(key) ? record.Int(key) : 0;
        }
        return lines;
    }

    /// <summary>Empty when there is no script.</summary>
    public byte[] ReadScript()
    {
        string base64 = data.TryGetValue<string>("hotfixLua");
        if (base64 == "")
            return [];

        Log.Info("luabase64 解析");
        var script = new byte[base64.Length];
        if (Convert.TryFromBase64String(base64, script, out var length))
            return script[..length];
        Log.Error("The start-up script is not Base64 and was dropped.");
        return [];
    }
}
