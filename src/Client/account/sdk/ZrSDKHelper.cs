using System.Security.Cryptography;

namespace Arvenhold.Client.Account;

/// <summary>The calls to the account service: JSON posted to its address, "/rpc/" and the route.</summary>
public static class ZrSDKHelper
{
    public const string NoLanguage = "_language == null", NoReply = "NET ERROR", Unreadable = "Analysis Error";

    private const string DeviceKeyName = "zrsdk_deviceKey";
    private const int DeviceKeyLength = 64;

    public static bool IsPC => !OperatingSystem.IsAndroid() && !OperatingSystem.IsIOS();

    /// <summary>
    /// A secret of this device, sent with every call. Most calls only name an account, and the device's id is no secret, so
    /// this is what the service knows its logins by.
    /// </summary>
    internal static string DeviceKey
    {
        get
        {
            if (!ProtectedValues.Has(DeviceKeyName))
                ProtectedValues.Set(DeviceKeyName, RandomNumberGenerator.GetHexString(DeviceKeyLength));
            return ProtectedValues.Get(DeviceKeyName);
        }
    }

    /// <summary>
    /// Answers with an error or with the data. If the callback then finds the data unfit, it gets an error too.
    /// </summary>
    public static void Request(string zrsdkServerUrl, string route, MessageMap request, ZrCallBackCommon callback)
    {
        if (ZrSDK.language == null)
        {
            callback(NoLanguage, null);
            return;
        }
        if (!ZrUtils.IsSecure(zrsdkServerUrl))
        {
            Log.Error($"Passwords go to the account service, so its address must be HTTPS: \"{zrsdkServerUrl}\"");
            callback(NoReply, null);
            return;
        }

        request["__forceLanguage"] = $"{ZrLanguage.language}";
        request["__deviceKey"] = DeviceKey;
        QvHttpClient.GetInstance().wwwPostJson(
            $"{zrsdkServerUrl}/rpc/{route}", MessageJson.Write(request), (text, _) => Answer(route, text, callback), failure =>
            {
                Log.Error(failure);
                callback(failure, null);
            });
    }

    public static string GetPayCmd(ZrSDKPayType payType) => payType switch
    {
        ZrSDKPayType.Wechat => IsPC ? "zrsdk.logic_pay_wechat_qrcode.do" : "zrsdk.logic_pay_wechat_h5.do",
        ZrSDKPayType.Alipay => IsPC ? "zrsdk.logic_pay_alipay_qrcode.do" : "zrsdk.logic_pay_alipay_h5.do",
        _ => "",
    };

    /// <summary>The end of a flow that nobody else waits for.</summary>
    internal static void AlertIfFailed(string error)
    {
        if (error == "")
            return;
        Log.Error(error);
        AlertManager.Show(error);
    }

    private static void Answer(string route, string text, ZrCallBackCommon callback)
    {
        if (text == "" || !MessageJson.TryRead(text, out var value) || value is not MessageMap reply)
        {
            callback(text == "" ? NoReply : Unreadable, null);
            return;
        }
        if (reply.TextOf("errmsg") is not "" and var error)
        {
            callback(error, null);
            return;
        }

        try
        {
            callback(null, reply.GetValueOrDefault("data"));
        }
        catch (FormatException unfit)
        {
            Log.Error($"The reply to {route} cannot be used: {unfit.Message}");
            callback(Unreadable, null);
        }
    }
}
