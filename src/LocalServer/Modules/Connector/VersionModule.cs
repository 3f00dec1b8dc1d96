/*
 * Builds one reply from the switches and the server's lines, anew on each call. The main line is
 * present in it at all times, while the slow line and the script's signature appear only when the
 * switches call for them.
 */
using System.Text;

namespace Arvenhold.LocalServer;

/// <summary>The first thing a starting client asks: where to connect.</summary>
[Module("version.logic_version")]
public sealed class VersionModule(GameServer server, Switches switches, SigningKey key)
{
    [Route("on_getDicConnectors", Open = true)]
    public MessageMap GetConnectors()
    {
        var script = Encoding.UTF8.GetBytes(switches.StartupScript);
        var reply = new MessageMap
        {
            ["status"] = switches.MaintenanceNotice == null ? "ok" : "fixing",
            ["fixedNotice"] = switches.MaintenanceNotice ?? "",
            ["returnPingConfig"] = new MessageMap(),
            ["DicConnectorInfo"] = Lines(),
            ["hotfixLua"] = Convert.ToBase64String(script),
        };
        // The signature covers the script's UTF-8 bytes, not the Base64 text beside it. Without a
        // script "hotfixLua" is still sent, but empty, and the signature's key is left out.
        if (script.Length > 0)
            reply["hotfixLuaSign"] = key.Sign(script);
        return reply;
    }

    private MessageMap Lines()
    {
        // Clients show these names as they are, in every language.
        var lines = new MessageMap { ["1"] = Describe(server.MainLine) };
        if (switches.OfferSlowLine)
            lines["2"] = Describe(server.SlowLine);
        return lines;
    }

    private static MessageMap Describe(Line line) => new()
    {
        ["connector_Host"] = Line.Host,
        ["connector_TcpPort"] = line.TcpPort,
        ["connector_WebPort"] = line.WebPort,
        ["connector_SslPort"] = 0,
    };
}
