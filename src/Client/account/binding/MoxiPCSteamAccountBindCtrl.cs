namespace Arvenhold.Client.Account;

/// <summary>The binding dialog's form in the publisher's editions: gives a guest account a name and password.</summary>
public sealed class MoxiPCSteamAccountBindCtrl : Component
{
    public RegistCtrl regist = null!;

    public void Show() => regist.Show(290, OnClickBind, null);

    public void OnClickBind(MessageMap registData)
    {
        var (username, password) = (registData.TextOf("username"), registData.TextOf("password"));
        var data = new MessageMap
        {
            ["guide3rdUid"] = Cookie.GetPublic(LogonCookieData.GuestKey),
            ["guide3rdPassword"] = Cookie.GetPublic(CredentialKeys.GuestPassword),
            ["username"] = username,
            ["password"] = password,
            ["email"] = registData.TextOf("email"),
        };
        var overlay = AlertManager.ShowLoading(true);
        RpcClient.inst.RpcWait("logon.logic_3rd_account.on_moxiPCGuestBind", data, reply =>
        {
            var answer = new PublisherAnswer(reply);
            if (answer.HasSucceeded)
                MoxiPCBind(username, password, overlay);
            else
                Fail(answer.RegistrationProblem);
        }, Fail);

        void Fail(string error)
        {
            AlertManager.HideLoading(overlay);
            FaildTip(error);
        }
    }

    /// <summary>Logs in with the bound account, closes the dialog and releases the overlay with that id.</summary>
    public void MoxiPCBind(string uname, string pass, string uuid)
    {
        LogonBase.inst.Logon(ZrLogInAccountChannel.Moxi, uname, pass, _ =>
        {
            Log.Info("游客绑定账号登录成功");
            AlertManager.ShowMini(LangDicSettingBox.accountBoundSuccess.value);
            Close();
        }, _ =>
        {
            Log.Error("游客绑定账号登录失败,不影响绑定账号下次登录");
            Close();
        }, Close);

        void Close()
        {
            AlertManager.HideLoading(uuid);
            AccountBoundCtrl.instance?.HideDialog();
        }
    }

    /// <summary>
    /// Binds an outside account to the player, then goes on as <see cref="MoxiPCBind"/>. For scripts only.
    /// </summary>
    public void MoxiSteamBind(string uid3rd, string uname, string pass, string uuid) =>
        LogonBase.SendBinding(uid3rd, ZrLogInAccountChannel.Moxi, "", () => MoxiPCBind(uname, pass, uuid), error =>
        {
            AlertManager.HideLoading(uuid);
            FaildTip($"{LangDicSettingBox.accountBoundFailed.value}:{error}");
        });

    public void FaildTip(string errmsg) => Failures.TellAndLog(errmsg);

    protected override void OnEnabled() => Show();
}
