namespace Arvenhold.Client.Account;

/// <summary>
/// The 4399 platform's edition. Its launcher has logged the player in, and hands the account over at the start.
/// </summary>
public sealed class Logon4399 : ChannelAdapter
{
    private const string ServerId = "1000";

    private string _userId = "", _userName = "", _token = "";

    public override ZrLogInAccountChannel[] AccountChannels => [ZrLogInAccountChannel.PC4399];

    protected override PaymentChannel[] WaysToPay => [PaymentChannel.pc4399];

    private static ChannelKeys Keys => ChannelSettings.Current;

    public override void InitSDK(ZrCallBackCommon callback)
    {
        InitChannel("PC4399", use3rdUI: true);
        if (!PC4399SDK.GameInitSDK(Keys.AppKey4399, Keys.UnionId4399, OnStarted))
            OnStarted("");
        callback(null, null);
    }

    public override void Logon3rd(ZrLogInAccountChannel accountChannel, string inputUsername, string inputPassword,
        OnLogon3rdSuccess fSuccess, ZrCallBackString fFailed, ZrCallBackVoid fCancel)
    {
        if (_userId == "")
            fFailed(LangDicChannels.logInAgain.value);
        else if (accountChannel != ZrLogInAccountChannel.PC4399)
            RefuseChannel(accountChannel, fFailed);
        else
            fSuccess(_userId, _userName, "", "");
    }

    public override void OrderGoods(MessageMap? orderInfo, PaymentChannel paymentChannel)
    {
        if (paymentChannel != PaymentChannel.pc4399 || orderInfo is not { } order)
        {
            RefusePaymentOnPC(orderInfo, paymentChannel);
            return;
        }
        var payment = new MGPayInfo(order.TextOf("goodsName"), order.NumberOf("price", 0), ServerId, order.TextOf("orderId"));
        Log.Info("mark:" + payment.mark);
        Payments.FailUnless(payment.money > 0 && PC4399SDK.GameDoPay(payment, OnPayResult));
        Log.Info("mark end:" + payment.mark);
    }

    public string Get4399UserId() => _userId;

    /// <summary>For the real-name form that the channel's script shows.</summary>
    public void FatigueRegist(string realName, string idNumber)
    {
        var data = new MessageMap
        {
            ["idNumber"] = idNumber, ["name"] = realName, ["userId"] = _userId, ["userName"] = _userName, ["token"] = _token,
        };
        RpcClient.inst.RpcWait("main.logic_pc_4399.PC4399PlayerRegistFatigueInfo", data,
            reply => AlertManager.ShowMini(reply == null ? LangDicChannels.realNameSent.value : ValueText.Of(reply)), Log.Error);
    }

    // The purchase flow is not told: the game server hears of the payment from the platform.
    private static void OnPayResult(int code)
    {
        if (code == 90002)
            Log.Info("支付成功");
        else
            Log.Error(code switch { 90003 => "unionId不存在或者已关闭", 90004 => "用户未登录,或已过期", _ => "支付失败" });
    }

    private static void QuitWith(ZrLanguageKey<LangDicChannels> reason) =>
        AlertManager.ShowModalWithOnlyOk(reason.value, Application.Quit);

    private void OnStarted(string userInfo)
    {
        Log.Info("The 4399 platform has started.");
        if (!PC4399SDK.GameIsStartFromFunnyCore())
            QuitWith(LangDicChannels.startFromLauncher);
        else if (string.IsNullOrEmpty(userInfo))
            QuitWith(LangDicChannels.logInAgain);
        else if (!TryAccept([.. userInfo.Split('&').Select(field => field[(field.IndexOf('=') + 1)..])]))
            QuitWith(LangDicChannels.loginCheckFailed);
    }

    private bool TryAccept(string[] userInfo)
    {
        string key = Keys.TokenKey4399;
        if (userInfo is not [var name, var check, _, var id, var token, ..]
            || token != ZrUtils.GetMD5(ZrUtils.GetMD5(id + name + key + check) + key))
        {
            return false;
        }
        _userId = id;
        _userName = name;
        _token = token;
        PC4399SDK.GameSetMGLogin(id, name);
        return true;
    }
}
