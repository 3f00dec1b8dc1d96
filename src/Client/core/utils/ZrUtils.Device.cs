using System.Net.NetworkInformation;

namespace Arvenhold.Client.Core;

public static partial class ZrUtils
{
    public static DeviceInfo DeviceInfo => World.Single<DeviceInfo>();

    /// <summary>The host's way to its Android activity; null everywhere else.</summary>
    public static IAndroidBridge? Android { get; set; }

    /// <summary><see cref="int.MaxValue"/> when it cannot be read, so that "at least level n" holds off Android.</summary>
    public static int AndroidApiLevel
    {
        get
        {
            try
            {
                var bridge = Android ?? throw new PlatformNotSupportedException("This is no Android device.");
                return bridge.GetStaticInt("android.os.Build$VERSION", "SDK_INT");
            }
            catch (Exception e)
            {
                Log.Info(e.Message);
                return int.MaxValue;
            }
        }
    }

    public static void AndroidCall(string methodName, params object?[] args)
    {
        Log.Info(methodName);
        Android?.CallActivity(methodName, args);
    }

    public static void AndroidCallStatic(string className, string methodName, params object?[] args)
    {
        Log.Info(methodName);
        Android?.CallStatic(className, methodName, args);
    }

    public static string GetMacAddress() =>
        NetworkInterface.GetAllNetworkInterfaces()
            .Select(adapter => adapter.GetPhysicalAddress().ToString())
            .FirstOrDefault(address => address.Length > 0, "");
}
