namespace Arvenhold.Client.Account;

// What follows a login that the service has accepted: the checks, the limits and the notices.
public sealed partial class ZrSDKUIManager
{
    private static ZrSDKLoginOnlineChecker Checker => ZrSDKLoginOnlineChecker.inst;

    /// <param name="username">The account.</param>
    /// <param name="isAutoLogin">The player typed and pressed nothing.</param>
    /// <param name="isWithoutBind">The account was only made to be bound to a player, so no check and no notice follows.</param>
    public void DoLoginComplete(string username, bool isAutoLogin, bool isWithoutBind) =>
        Request("zrsdk.logic_realname.checkNeed", new() { ["username"] = username }, (error, data) =>
        {
            if (error != null)
            {
                FailLogin(error);
                return;
            }

            var login = ZrSDK.lastLoginRst = new LoginResultData(username, isAutoLogin, new RecordReader(data));
            Log.Info("年龄：" + login.realNameAge);
            if (isWithoutBind)
            {
                EndLogin(login);
                return;
            }

            InitNonageMaxPayPrice(login.needCheckRealname, login.realNameAge);
            Checker.StopCheckGuest();
            if (login.needCheckRealname)
                AdmitUnverified(login);
            else
                AdmitVerified(login);
        });

    internal static void FailLogin(string error) =>
        ZrSDKUIHelper.FinishWithSafeCallback(ZrSDKFinishType.FinishLogin, error, null);

    private static void EndLogin(LoginResultData login) =>
        ZrSDKUIHelper.FinishWithSafeCallback(ZrSDKFinishType.FinishLogin, "", login);

    private void AdmitUnverified(LoginResultData login)
    {
        Checker.StopCheckNonage();
        if (login.isGuest && Checker.GuestRemainTime > 0)
        {
            Checker.StartCheckGuest(_zrsdkServerUrl, appId, login.username);
            ZrSDKLoginAlertGuestMode.Show(_zrsdkServerUrl, appId, login.username, login.isGuest, login.needBind);
            EndLogin(login);
            return;
        }

        // A minor who passes here has the time kept from the next login on.
        ZrSDKRealnameView.Show(login.username, "", showClose: true, () =>
        {
            InviteToBind(login);
            ZrSDKRealnameView.ShowExistedTips();
            EndLogin(login);
        }, ZrSDKLoginView.Show);
    }

    private void AdmitVerified(LoginResultData login)
    {
        if (login.isRealnamePattern && !login.isAutoLogin)
            ZrSDKRealnameView.ShowExistedTips();

        bool isMinor = login.isRealnamePattern && login.realNameAge < LoginResultData.AdultAge;
        if (isMinor && !ZrSDKLoginOnlineChecker.IsNonageInTime)
        {
            FailLogin(LangDicAccount.minorForbiddenHours.value);
            return;
        }

        if (isMinor)
            Checker.StartCheckNonage(login.username);
        else
            Checker.StopCheckNonage();
        InviteToBind(login);
        EndLogin(login);
    }

    private void InviteToBind(LoginResultData login)
    {
        if (login.needBind)
            ZrSDKLoginAlertInfo.ShowAlertBind(_zrsdkServerUrl, appId, login.username, login.isGuest);
    }
}
