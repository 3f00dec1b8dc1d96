using Arvenhold.Client.Shell;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Account;

/// <summary>
/// A payment service with screens of its own on the Android side, which answers by name on the application object.
/// The game server hears of the payment from the service.
/// </summary>
public abstract class WalletFront : Component
{
    public void OnPaySuccessed(string msg)
    {
        Log.Info("支付成功：");
        PurchaseManager.inst.OnPaySuccessed();
    }

    public void OnPayFailed(string msg) => Payments.ReportFailure(msg, tellPlayer: false);
}

public sealed class ZrWeChat : WalletFront
{
    public static ZrWeChat inst => App.inst.SceneObject.GetOrAdd<ZrWeChat>();

    public void Pay(MessageMap? orderInfo) =>
        Payments.FailUnless(Payments.PayInfoOf(orderInfo) is { } info && ZrWeChatSdk.Pay(new() { [SDKParamKey.INFO] = info }));
}

public sealed class ZrAlipay : WalletFront
{
    public static ZrAlipay inst => App.inst.SceneObject.GetOrAdd<ZrAlipay>();

    public void Pay(MessageMap? orderInfo) => Payments.FailUnless(
        Payments.PayInfoOf(orderInfo) is { } info && orderInfo!.MapOf("detailInfo").TextOf("useSandBox") is not "" and var sandbox
        && ZrAlipaySdk.Pay(new() { [SDKParamKey.INFO] = info, [SDKParamKey.USE_SANDBOX] = sandbox }));
}

public static class ZrWeChatSdk
{
    public const string AndroidClass = "com.qelo.q38.origin.wxapi.MainActivity";

    /// <summary>Says whether the call was taken.</summary>
    public static bool Pay(SDKParams sdkParams) =>
        ZrUtils.AndroidCallStatic(AndroidClass, "Pay", ValueText.Of(sdkParams.GetValueOrDefault(SDKParamKey.INFO)));
}

public static class ZrAlipaySdk
{
    public const string AndroidClass = "com.qelo.zralipay.MainActivity";

    /// <summary>Says whether the call was made and taken.</summary>
    public static bool Pay(SDKParams sdkParams) =>
        int.TryParse(ValueText.Of(sdkParams.GetValueOrDefault(SDKParamKey.USE_SANDBOX, 0)), out int sandbox)
        && ZrUtils.AndroidCallStatic(AndroidClass, "payV2", ValueText.Of(sdkParams.GetValueOrDefault(SDKParamKey.INFO)), sandbox);
}
