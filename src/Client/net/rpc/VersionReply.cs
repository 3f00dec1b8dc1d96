using System.Globalization;

namespace Arvenhold.Client.Net;

/// <summary>The data of the version server's reply. Anything may be missing, and numbers may come as texts.</summary>
internal sealed class VersionReply(MessageMap data)
{
    public string Status => Text(data, "status");

    public string ScriptSignature => Text(data, "hotfixLuaSign");

    public string Notice => Text(data, "fixedNotice");

    /// <summary>Settings that the reply does not name keep their values.</summary>
    public void ApplyPingSettings(RpcHttpPing ping)
    {
        var config = data.GetValueOrDefault("returnPingConfig");
        if (Number<int>(config, "tailDeleteCount") is { } tail)
            ping._tailDeleteCount = tail;
        if (Number<int>(config, "frontDeleteCount") is { } front)
            ping._frontDeleteCount = front;
        if (Number<float>(config, "IntervalTimes") is { } interval)
            ping._IntervalTimes = interval;
        if (Number<int>(config, "TotalPingTimes") is { } total)
            ping._TotalPingTimes = total;
        if (Number<int>(config, "TimeOut") is { } timeOut)
            ping._TimeOut = timeOut;
    }

    public OrderedDictionary<string, RpcCommon.ConnectorAddress> ReadLines()
    {
        var lines = new OrderedDictionary<string, RpcCommon.ConnectorAddress>();
        foreach (var (name, entry) in data.GetValueOrDefault("DicConnectorInfo") as MessageMap ?? [])
        {
            var line = new RpcCommon.ConnectorAddress();
            line.init();
            if (Text(entry, "connector_Host") is { Length: > 0 } host)
                line.host = host;
            line.tcpPort = Number<int>(entry, "connector_TcpPort") ?? 0;
            line.webPort = Number<int>(entry, "connector_WebPort") ?? 0;
            line.sslPort = Number<int>(entry, "connector_SslPort") ?? 0;
            lines[name] = line;
        }
        return lines;
    }

    /// <summary>Empty when there is no script.</summary>
    public byte[] ReadScript()
    {
        var base64 = Text(data, "hotfixLua");
        if (base64 == "")
            return [];

        Log.Info("luabase64 解析");
        var script = new byte[base64.Length];
        if (Convert.TryFromBase64String(base64, script, out var length))
            return script[..length];
        Log.Error("The start-up script is not Base64 and was dropped.");
        return [];
    }

    private static string Text(object? map, string key) => ValueText.Of((map as MessageMap)?.GetValueOrDefault(key));

    private static T? Number<T>(object? map, string key) where T : struct, IParsable<T>
    {
        var text = Text(map, key);
        if (T.TryParse(text, CultureInfo.InvariantCulture, out var number))
            return number;
        if (text != "")
            Log.Error($"The version server's \"{key}\" is no fitting number: {text}");
        return null;
    }
}
