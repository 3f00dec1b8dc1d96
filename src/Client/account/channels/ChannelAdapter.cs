namespace Arvenhold.Client.Account;

/// <summary>The callbacks of a login whose answer comes later.</summary>
public sealed record PendingLogin(OnLogon3rdSuccess Succeed, ZrCallBackString Fail, ZrCallBackVoid Cancel);

public static class ChannelSettings
{
    static ChannelSettings() => World.Ended += () => Current = BuildKeys.Current.Channels;

    public static ChannelKeys Current { get; set; } = BuildKeys.Current.Channels;
}

/// <summary>What the adapters of the outside channels share.</summary>
public abstract class ChannelAdapter : LogonBase
{
    private PendingLogin? _login;

    public override ZrLogInAccountChannel OwnChannel => ZrLogInAccountChannel.None;

    public override bool HasGuests => false;

    /// <summary>For a call that the native bridge did not take.</summary>
    protected static string Unavailable => ZrLanguageBuiltin.notInheritThirdInterfaceTip.value;

    /// <summary>What the shop offers in this edition.</summary>
    protected virtual PaymentChannel[] WaysToPay => [];

    public override void InitPaymentChannel() => _productSupportPaymentChannel.AddRange(WaysToPay);

    public override void LogOut3rd() => LeaveAccount();

    /// <summary>For an account channel that the adapter does not serve. The player is told nothing.</summary>
    protected static void RefuseChannel(ZrLogInAccountChannel channel, ZrCallBackString? fFailed = null)
    {
        Log.Error("登录渠道设置错误。。。" + channel);
        fFailed?.Invoke("");
    }

    protected static void RefusePayment(PaymentChannel channel) => Log.Error("支付方式错误：" + channel);

    protected static void RefusePaymentOnPC(MessageMap? orderInfo, PaymentChannel channel)
    {
        if (channel == PaymentChannel.none)
            Payments.ReportUnsetChannel(orderInfo);
        else
            Log.Error("PC 版未开通支付方式");
    }

    /// <summary>Keeps the login for the native side's answer, or fails it at once when that side cannot be asked.</summary>
    protected void AwaitLogin(PendingLogin login, Func<bool> ask)
    {
        _login = login;
        if (!ask())
            TakeLogin()?.Fail(Unavailable);
    }

    /// <summary>Null when the login has had its answer.</summary>
    protected PendingLogin? TakeLogin() => Interlocked.Exchange(ref _login, null);
}
