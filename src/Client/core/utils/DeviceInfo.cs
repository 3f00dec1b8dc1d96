namespace Arvenhold.Client.Core;

/// <summary>The device as the login reports it.</summary>
public sealed class DeviceInfo
{
    private const int MaxLength = 127;

    public string deviceId = Clean(Device.Id);
    public string deviceModel = Clean(Device.Model);
    public string deviceSystem = Clean(Device.SystemText);

    internal static string Clean(string text) => StringHelper.Trunc(StringHelper.ReplaceJsonSpecialChars(text), MaxLength);
}

public static class ZrUtilDeviceId
{
    public static string Get() => DeviceInfo.Clean(Device.Id);
}
