namespace Arvenhold.Client.Net;

/// <summary>What the parts of the remote-call layer share. The general callback types are in Callbacks.cs.</summary>
public static partial class RpcCommon
{
    /// <summary>Listens to a server request. It must call <paramref name="callback"/> once, now or later.</summary>
    public delegate void CallbackObjectAndCallBackCommon(object? obj, ZrCallBackCommon callback);

    public delegate void CallBackSpecialError(string code, string defaultMsg);

    /// <summary>
    /// Gets the start-up script, or "", with the signature that was published with it and that nobody has verified yet. Start-up
    /// waits for <paramref name="startHttpPing"/>.
    /// </summary>
    public delegate void callBackLua(string luaString, string signature, ZrCallBackVoid startHttpPing);

    public delegate void callBackSetNetProgress(float progress, string text);

    public delegate void CallBackConnect(string ConHost, int ConTcpPort, int ConHttp, int ConHttps);

    /// <summary>For scripts only.</summary>
    public delegate void CallBackGate(ConnData data);

    /// <summary>For scripts only.</summary>
    public delegate void callBackVersionConnector(OrderedDictionary<string, ConnectorAddress> dicVersion);

    /// <summary>One connector line as the version server lists it. A port of 0 means none.</summary>
    public record struct ConnectorAddress(string host, int tcpPort, int webPort, int sslPort)
    {
        public void init() => this = new ConnectorAddress("0.0.0.0", 0, 0, 0);
    }

    /// <summary>For scripts only.</summary>
    public const string COMPRESS_NONE = "none";

    public const string RPC_REQUEST_CLIENT_RESPONSE = "connector.logic_responseServer.on_response";
    public const string RPC_GET_BUNDLE_INFO = "logon.logic_logon.on_getBundleInfo";
    public const string RPC_GET_DIC_CONNECTORS = "version.logic_version.on_getDicConnectors";
    public const string RPC_PING_HTTP = "connector.logic_responseServer.on_PingByHttp";

    public static byte[] Keys => ZrUtilEncrypt.Keys;

    public static byte[] QvEncrypt(byte[] rscBytes) => ZrUtilEncrypt.DESEncrypt(rscBytes);

    /// <summary>For scripts only.</summary>
    public static byte[] QvDecrypt(byte[] encryptBytes) => ZrUtilEncrypt.DESDecrypt(encryptBytes);

    /// <summary>Replaces the file. Returns "" on success, otherwise the reason.</summary>
    public static string WriteToFile(string fullLocalPath, byte[] bytes)
    {
        try
        {
            File.WriteAllBytes(fullLocalPath, bytes);
            return "";
        }
        catch (Exception error)
        {
            Log.Error("WriteToFile Exception : " + error.Message);
            return error.Message;
        }
    }

    /// <summary>A text of the built-in dictionary, or the key where it has none.</summary>
    internal static string BuiltinText(string key) => ZrLanguageBuiltin.GetLoadedString(key) ?? key;
}
