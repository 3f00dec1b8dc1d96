/*
 * Logs the player in through Steam or the account service, and lets that choice decide how the
 * player can pay. Logon3rd leaves a single way to pay in _productSupportPaymentChannel, and
 * LogOut3rd empties the list again. OrderGoods then goes by the payment channel it is given: Steam
 * purchases only wait for an answer, while the others are ordered through Payments. SteamManager
 * holds the Steam state, including whether it has started.
 */
namespace Arvenhold.Client.Account;

/// <summary>The maker's Steam edition. The player logs in, and then pays, either with Steam or at the account service.</summary>
public sealed class LogonSteam : ChannelAdapter
{
    private const string ErrorPrefix = "ERROR CODE: ";

    public override ZrLogInAccountChannel[] AccountChannels => [ZrLogInAccountChannel.Steam, ZrLogInAccountChannel.Origin];

    private static SteamManager Steam => SteamManager.inst;

    public override void Init() => Steam.TryStart();

    public override void InitSDK(ZrCallBackCommon callback)
    {
        InitChannel("Steam");
        // Init has its own try at starting Steam. A success is remembered and costs nothing here,
        // while a failure gets a second chance.
        bool hasStarted = Steam.TryStart();
        if (hasStarted)
            InitAccountService();
        callback(hasStarted ? null : "INIT ERROR", null);
    }

    public override void OnEnterGame() => Steam.AskUserInfo();

    public override void Logon3rd(ZrLogInAccountChannel accountChannel, string inputUsername, string inputPassword,
        OnLogon3rdSuccess fSuccess, ZrCallBackString fFailed, ZrCallBackVoid fCancel)
    {
        // The service gives only a uid, which therefore serves as both account and name.
        if (accountChannel == ZrLogInAccountChannel.Origin)
            AskService(isSwitch: false, uid => Succeed(uid, uid, PaymentChannel.zrpay), fFailed, ErrorPrefix);
        else if (accountChannel != ZrLogInAccountChannel.Steam)
        {
            Log.Error("登陆渠道选择错误");
            fFailed(LangDicChannels.wrongLoginChannel.value);
        }
        else if (Steam.IsRunning)
            Succeed(Steam.SteamId, Steam.PersonaName, PaymentChannel.steam);
        else
            fFailed(LangDicChannels.steamNotStarted.value);

        void Succeed(string account, string name, PaymentChannel wayToPay)
        {
            // Cleared first, because a login by the other way may have left its entry. It is done
            // before fSuccess, so the callback already finds the right list.
            _productSupportPaymentChannel.Clear();
            _productSupportPaymentChannel.Add(wayToPay);
            fSuccess(account, name, "", "");
        }
    }

    public override void LogOut3rd()
    {
        Cookie.SetPublic(CredentialKeys.Password, "");
        _productSupportPaymentChannel.Clear();
        // The logout is reported from here only if the SDK did not take the call.
        if (!ZrSDK.Logout())
            OnLogoutSuccess();
    }

    public override void ChangeUser(ZrCallBackInt fSuccess, ZrCallBackString fFailed) => AskService(isSwitch: true, uid =>
    {
        // Stored before the quick logon screen is shown, with an empty password, since the service
        // hands over none.
        LogonCookieData.Store(uid, uid, "");
        LogonManagerCtrl.inst?.logonChannelSelector.Show(false);
        LogonManagerCtrl.inst?.ShowLogonQuick();
    }, fFailed, ErrorPrefix);

    public override void NameBuyer(MessageMap request, PaymentChannel paymentChannel) => Steam.NameBuyer(request, paymentChannel);

    public override void OrderGoods(MessageMap? orderInfo, PaymentChannel paymentChannel)
    {
        if (paymentChannel == PaymentChannel.steam)
            Steam.AwaitPurchase();
        else if (paymentChannel is PaymentChannel.zrpay or PaymentChannel.none)
            Payments.Order(orderInfo, paymentChannel);
    }
}
