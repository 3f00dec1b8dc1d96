using System.Security.Cryptography;

namespace Arvenhold.Client.Account;

/// <summary>Accounts of the game's own logon server, typed in or made up for a guest. The desktop build's adapter.</summary>
public class LogonOrigin : LogonBase
{
    private const int GuestNameLength = 15, GuestPasswordLength = 30;

    /// <summary>The stored guest cannot be opened, and the player has agreed to start anew.</summary>
    private bool _wantsNewGuest;

    public override bool HasEmailAddresses => false;

    public override void InitSDK(ZrCallBackCommon callback)
    {
        InitChannel("Origin", oneKeyRegister: true, switchButton: true);
        InitAccountService();
        callback(null, null);
    }

    public override void Register3rd(
        string username, string password, string email, ZrCallBackVoid fSuccess, ZrCallBackString fFailed) =>
        OwnAccounts.Register(username, password, fSuccess, fFailed);

    public override void Logon3rd(ZrLogInAccountChannel accountChannel, string inputUsername, string inputPassword,
        OnLogon3rdSuccess fSuccess, ZrCallBackString fFailed, ZrCallBackVoid fCancel)
    {
        GivePassword(IsOwnGuest(inputUsername, inputPassword) ? FindGuest : fFailed);

        void GivePassword(ZrCallBackString onRefused) => OwnAccounts.LogOn(inputUsername, inputPassword, fSuccess, onRefused);

        void FindGuest(string error)
        {
            if (RpcClient.IsLineFailure(error))
                fFailed(error);
            else if (OwnAccounts.IsRefusal(error))
                Reopen(inputUsername, LogOnAgain, () => RegisterAgain(error), fFailed);
            else
                RegisterAgain(error);
        }

        void LogOnAgain(string password) => OwnAccounts.LogOn(LogonCookieData.GuestName, password, fSuccess, fFailed);

        // The game's own saves may be a backup, older than the password or of another device. Elsewhere a guest, who cannot pick
        // another name, is registered again: a server that knows this one refuses that, and nothing is lost.
        void RegisterAgain(string error) =>
            Register(inputUsername, inputPassword, "", () => GivePassword(fFailed), _ => fFailed(error));
    }

    public override void GuestLogin3rd(
        ZrLogInAccountChannel accountChannel, OnLogonRequestSuccess fSuccess, ZrCallBackString fFailed)
    {
        var username = LogonCookieData.GuestName;
        bool wantsNewGuest = Interlocked.Exchange(ref _wantsNewGuest, false);
        if (!wantsNewGuest && (username != "" || Cookie.ExistPublic(LogonCookieData.GuestKey)))
        {
            Log.Info("有游客账号");

            // Earlier versions kept the name in the preferences alone.
            LogonCookieData.GuestName = username;
            if (username != "" && Cookie.GetPublic(CredentialKeys.GuestPassword) is { Length: > 0 } own)
                GuestLogon(username, own, fSuccess, fFailed);
            else
                GuestLogon(
                    username, BuildKeys.Current.GuestPassword, fSuccess, error => ReplacePassword(error, fSuccess, fFailed));
        }
        else if (wantsNewGuest)
        {
            RegisterGuest(fSuccess, fFailed);
        }
        else
        {
            Reopen("", password => GuestLogon(LogonCookieData.GuestName, password, fSuccess, fFailed),
                () => RegisterGuest(fSuccess, fFailed), fFailed);
        }
    }

    /// <summary>A maintenance notice is shown here, and ends the login as a failure.</summary>
    public void GuestLogon(string username, string password, OnLogonRequestSuccess onSuccess, ZrCallBackString onFailed)
    {
        Log.Info("请求游客登陆：" + username);
        Logon(ZrLogInAccountChannel.Origin, username, password, result =>
        {
            if (result.maintainTips == "")
            {
                onSuccess(result);
                return;
            }
            AlertManager.Show(result.maintainTips);
            Log.Error(result.maintainTips);
            onFailed("");
        }, onFailed);
    }

    public override void LogOut3rd() => LeaveAccount();

    public override void InitPaymentChannel() => _productSupportPaymentChannel.Add(PaymentChannel.zrpay);

    public override void OrderGoods(MessageMap? orderInfo, PaymentChannel paymentChannel) =>
        Payments.Order(orderInfo, paymentChannel);

    private static bool IsOwnGuest(string username, string password) => password != ""
        && username == LogonCookieData.GuestName && password == Cookie.GetPublic(CredentialKeys.GuestPassword);

    /// <summary>Gives the guest a new password if the saves are the game's own, and stores it.</summary>
    /// <param name="onReopened">Gets the password.</param>
    /// <param name="onUnknown">There is no such guest. A disk that takes no password is no reason to begin a new one.</param>
    private static void Reopen(
        string username, ZrCallBackString onReopened, ZrCallBackVoid onUnknown, ZrCallBackString onFailed)
    {
        string? found;
        string password = NewPassword();
        try
        {
            found = NetSettings.inst.ReopenGuest?.Invoke(username, password);
        }
        catch (StorageException failure)
        {
            Log.Warning("重新打开游客账号失败：" + failure.InnerException?.Message);
            onFailed(failure.Trouble == StorageTrouble.Damaged
                ? ZrNetDefine.ERROR_SAVES_DAMAGED : ZrNetDefine.ERROR_DISK_FULL);
            return;
        }

        if (found == null)
        {
            onUnknown();
            return;
        }
        Log.Info("重新打开游客账号：" + found);
        KeepGuest(found, password);
        onReopened(password);
    }

    private static string NewPassword() => RandomNumberGenerator.GetHexString(GuestPasswordLength);

    /// <summary>The password goes first: a guest's name without it would be an account that nobody can open.</summary>
    private static void KeepGuest(string username, string password)
    {
        Cookie.SetPublic(CredentialKeys.GuestPassword, password);
        LogonCookieData.GuestName = username;
    }

    private void ReplacePassword(string error, OnLogonRequestSuccess onSuccess, ZrCallBackString onFailed)
    {
        if (!OwnAccounts.IsRefusal(error))
        {
            onFailed(error);
            return;
        }
        Reopen(LogonCookieData.GuestName,
            password => GuestLogon(LogonCookieData.GuestName, password, onSuccess, onFailed), OfferNewGuest, onFailed);

        void OfferNewGuest()
        {
            onFailed("");
            if (LogonManagerCtrl.inst == null)
                return;
            AlertManager.ShowModal(ZrLanguageBuiltin.guestKeyLost.value, () =>
            {
                _wantsNewGuest = true;
                LogonManagerCtrl.inst?.logonQuickCtrl.OnClickOneKeyRegister();
            });
        }
    }

    private void RegisterGuest(OnLogonRequestSuccess onSuccess, ZrCallBackString onFailed)
    {
        Log.Info("没有游客账号，请求注册");
        string username = string.Concat(ValueText.Of(Clock.Now.Ticks).TakeLast(GuestNameLength)), password = NewPassword();
        Register(username, password, "", () =>
        {
            KeepGuest(username, password);
            ZrAnalytics.LogEvent("zr_event_register", username);
            GuestLogon(username, password, onSuccess, onFailed);
        }, onFailed);
    }
}
