namespace Arvenhold.Client.Account;

/// <summary>The game itself gets its pushes over its one connection. For scripts only.</summary>
public static class PushManager
{
    public static void RestartService(string pushHost, int pushPort, string rpcCmdLogon)
    {
        Log.Info("call RestartService");
        string start = $"ip:{pushHost},port:{pushPort},deviceId:{ZrUtils.DeviceInfo.deviceId},rpcCmdLogon:{rpcCmdLogon}";
        Listeners.Raise(() => ZrUtils.AndroidCall("RestartService", start));
    }
}
