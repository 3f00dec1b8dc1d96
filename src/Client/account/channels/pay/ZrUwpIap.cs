using Arvenhold.Client.Shell;
using static Arvenhold.Client.Account.UWPCNInputManager.InterOpCommand;

namespace Arvenhold.Client.Account;

/// <summary>Purchases in the Microsoft Store, through the Windows host.</summary>
public sealed class ZrUwpIap : Component
{
    /// <summary>The host's answer to a purchase that did not happen.</summary>
    internal const string Failure = "0";

    private World _world = null!;
    private MessageMap _orderInfo = [];

    public static ZrUwpIap inst => App.inst.SceneObject.GetOrAdd<ZrUwpIap>();

    public void Init()
    {
        _world = World.Current;
        InterOp.Init(Fun_OnReceiveNativeMessage);
    }

    public void Pay(MessageMap? orderInfo)
    {
        _orderInfo = orderInfo ?? [];
        Payments.FailUnless(Payments.PayInfoOf(orderInfo) is { } product && InterOp.Request(BuyAndFulfillProduct, product));
    }

    /// <summary>On any thread.</summary>
    public string? Fun_OnReceiveNativeMessage(int messageID, string? message)
    {
        if ((byte)messageID == (byte)BuyAndFulfillProduct)
            _world.Post(message == Failure ? () => OnPayFailed(Failure) : () => OnPaySuccessed(message ?? ""));
        return null;
    }

    public void OnPaySuccessed(string message) => ReportPaid(_orderInfo, message);

    public void OnPayFailed(string msg) => Payments.ReportFailure(msg, tellPlayer: true);

    internal static void ReportPaid(MessageMap orderInfo, string receipt) =>
        Payments.ReportPaid(PaymentChannel.uwp_iap, new() { ["msg"] = receipt, ["orderId"] = orderInfo.TextOf("orderId") });

    protected override void OnAwake() => Init();
}
