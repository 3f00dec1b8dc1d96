/*
 * Links the game to the publisher's Android kit, which answers in separate calls and not through
 * return values. Requests go out through ZrMoxiSdk, whose result only says whether the call was
 * taken; the outcome arrives later in OnInitSuccess, OnGetLocalCurrency, OnLoginSuccess or
 * OnLoginFailed. Logon3rd keeps its callbacks in _lastLogin, where the two login answers find
 * them. ChangeUser relies on those same callbacks, so an answer that comes before any Logon3rd is
 * dropped.
 */
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Account;

/// <summary>The publisher's Android edition, whose kit has its own screens for logging in and paying.</summary>
public sealed class LogonMoxi : ChannelAdapter
{
    /// <summary>
    /// Twenty minutes, counted from the component's awakening and not from the login.
    /// </summary>
    private const float SecondsOfALongStay = 1200;

    /// <summary>The optional entries that the kit allows, for the channel's script to show.</summary>
    public bool isFbShow, isMorePayShow, isFbEffectShow, isEvalShow, isShowLive;

    /// <summary>The player's currency is the New Taiwan dollar.</summary>
    public bool isTWD;

    /// <summary>Outlasts its answer: an account that is changed in the kit logs in the same way again.</summary>
    private PendingLogin? _lastLogin;

    public override ZrLogInAccountChannel[] AccountChannels => [ZrLogInAccountChannel.Moxi];

    protected override PaymentChannel[] WaysToPay => [PaymentChannel.moxi];

    private static Player Me => Player.ForceGetLocalPlayer();

    public override void InitSDK(ZrCallBackCommon callback)
    {
        InitChannel("MoxiAndroid", use3rdUI: true, switchButton: true);
        callback(null, null);
    }

    public override void Logon3rd(ZrLogInAccountChannel accountChannel, string inputUsername, string inputPassword,
        OnLogon3rdSuccess fSuccess, ZrCallBackString fFailed, ZrCallBackVoid fCancel)
    {
        // Must be set before the kit is called, since its answer looks here for the callbacks.
        _lastLogin = new(fSuccess, fFailed, fCancel);
        if (accountChannel != ZrLogInAccountChannel.Moxi)
            RefuseChannel(accountChannel, fFailed);
        else if (!ZrMoxiSdk.Login(true))
            fFailed(Unavailable);
    }

    public override void ChangeUser(ZrCallBackInt fSuccess, ZrCallBackString fFailed)
    {
        // The new account is reported through the callbacks of the last Logon3rd. The fFailed
        // given here only hears that the kit did not take the call.
        if (!ZrMoxiSdk.Login(false))
            fFailed(Unavailable);
    }

    public override void LogOut3rd()
    {
        // The kit's automatic login is turned off before the game's own logout, so that the kit
        // does not bring the same account straight back. The base logout runs on either branch.
        if (CurLogInAccountChannel == ZrLogInAccountChannel.Moxi)
            ZrMoxiSdk.setAutoLoginStauts();
        else
            RefuseChannel(CurLogInAccountChannel);
        base.LogOut3rd();
    }

    public override void OnEnterGame() => ZrMoxiSdk.initMoxiServiceInfo(Me.VsID, Me.PlayerID, Me.User3rdID);

    public override void OrderGoods(MessageMap? orderInfo, PaymentChannel paymentChannel)
    {
        string payInfo = Payments.PayInfoOf(orderInfo) ?? "";
        // Null stands for a channel that this edition does not sell through, false for a call that
        // the kit did not take. For moxi, the buyer goes in front of the pay info: server 3, role
        // 42 and user u7 give "3;42;u7;" and then the info.
        bool? isTaken = paymentChannel switch
        {
            PaymentChannel.moxi_ios => ZrMoxiSdk.moxiPay(payInfo),
            PaymentChannel.moxi_morepay => ZrMoxiSdk.morePay(Me.VsID, Me.PlayerID, Me.User3rdID),
            PaymentChannel.moxi => ZrMoxiSdk.moxiPay($"{Me.VsID};{Me.PlayerID};{Me.User3rdID};{payInfo}"),
            _ => null,
        };
        if (isTaken == null)
            RefusePayment(paymentChannel);
        else
            Payments.FailUnless(isTaken.Value);
    }

    public void SendStayInGameWith20MinWithUserName()
    {
        // A player who is not logged in when the time is up has no name to report, so the call is
        // skipped.
        if (IsLogined)
            ZrMoxiSdk.SendStayInGameWith20MinWithUserName(Me.UserNickName);
    }

    public void OnInitSuccess(string message)
    {
        Log.Info(message);
        var flags = ReplyFields.MapIn(message);
        isFbShow = IsSet("isFbShow");
        isMorePayShow = IsSet("isMorePayShow");
        isFbEffectShow = IsSet("isFbEffectShow");
        isEvalShow = IsSet("isEvalShow");
        isTWD = IsSet("isTWD");

        // Only "true", in any letter case, sets a flag; a missing key, "1" or any other text
        // counts as false.
        bool IsSet(string key) => bool.TryParse(flags.TextOf(key), out bool value) && value;
    }

    public void OnGetLocalCurrency(string message)
    {
        Log.Info(message);
        // Here the kit says "1" and not "true". OnInitSuccess writes the same field, so the later
        // of the two answers holds.
        isTWD = message == "1";
    }

    public void OnLoginSuccess(string message) => _lastLogin?.Succeed(ReplyFields.MapIn(message).TextOf("sdkUid"), "", "", "");

    public void OnLoginFailed(string message)
    {
        Log.Error("账号登录失败：" + message);
        _lastLogin?.Fail(message);
    }

    protected override void OnAwake() => CallAfter(nameof(SendStayInGameWith20MinWithUserName), SecondsOfALongStay);
}
