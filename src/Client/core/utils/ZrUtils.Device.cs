using System.Net.NetworkInformation;

namespace Arvenhold.Client.Core;

public static partial class ZrUtils
{
    public static DeviceInfo DeviceInfo => World.Single<DeviceInfo>();

    /// <summary>An edition that has native services puts its own here before the first scene.</summary>
    public static INativeBridge Native { get; set; } = new MissingBridge();

    /// <summary><see cref="int.MaxValue"/> when it cannot be read, so that "at least level n" holds off Android.</summary>
    public static int AndroidApiLevel => Native.Call("android.os.Build$VERSION", "SDK_INT") as int? ?? int.MaxValue;

    /// <summary>Calls a method of the current activity. False when there is none, and no answer will come.</summary>
    public static bool AndroidCall(string methodName, params object?[] args) =>
        AndroidCallStatic(NativeService.Activity, methodName, args);

    public static bool AndroidCallStatic(string className, string methodName, params object?[] args)
    {
        Log.Info(methodName);
        return Native.Call(className, methodName, args) != null;
    }

    /// <summary>Shows an http or https address in the edition's own browser if that takes it, else in the system's.</summary>
    public static bool OpenPage(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme is "http" or "https"
        && Native.Call(NativeService.Browser, "open", address) != null
        || Application.OpenAddress(address);

    /// <summary>Whether secrets may be sent there: over HTTPS, or without leaving this machine.</summary>
    public static bool IsSecure(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri)
            && uri is { Scheme: "https" } or { Scheme: "http", IsLoopback: true };

    /// <summary>For scripts only.</summary>
    public static string GetMacAddress() =>
        NetworkInterface.GetAllNetworkInterfaces()
            .Select(adapter => adapter.GetPhysicalAddress().ToString())
            .FirstOrDefault(address => address.Length > 0, "");
}
