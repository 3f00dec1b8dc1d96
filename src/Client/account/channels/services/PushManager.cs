namespace Arvenhold.Client.Account;

/// <summary>For an Android edition's script. The game itself gets its pushes over its one connection.</summary>
public static class PushManager
{
    public static void RestartService(string pushHost, int pushPort, string rpcCmdLogon)
    {
        Log.Info("call RestartService");
        string start = $"ip:{pushHost},port:{pushPort},deviceId:{ZrUtils.DeviceInfo.deviceId},rpcCmdLogon:{rpcCmdLogon}";
        Listeners.Raise(() => ZrUtils.AndroidCall("RestartService", start));
    }
}
