namespace Arvenhold.Client.Account;

/// <summary>Makes an account and logs it in: one named by an address that a code proves, or one with a plain name.</summary>
public sealed class ZrSDKRegisterView : ZrSDKView
{
    public InputField inputUser = null!;
    public InputField inputPass = null!;

    /// <summary>Only the panel for an address has it.</summary>
    public InputField? inputVerifyCode;
    public SceneObject goBtnLogin = null!;
    public ZrSDKRegisterServiceContent serviceCtrl = null!;

    private bool _isVerifyRegister;
    private bool _isRegisterWithoutLoginBind;

    /// <param name="isVerifyRegister">With an address and a code.</param>
    /// <param name="isRegisterWithoutLoginBind">It is to be bound to a player, so there is no way to the login.</param>
    public static void Show(bool isVerifyRegister, bool isRegisterWithoutLoginBind)
    {
        var panel = isVerifyRegister ? Manager.ContentRegisterVerify : Manager.ContentRegister;
        Manager.Show(panel, needCloseBtn: isRegisterWithoutLoginBind);
        panel._isVerifyRegister = isVerifyRegister;
        panel._isRegisterWithoutLoginBind = isRegisterWithoutLoginBind;
        panel.goBtnLogin.Active = !isRegisterWithoutLoginBind;
        Log.Info("isVerifyRegister: " + isVerifyRegister);
    }

    public void OnClickReturn() => ZrSDKLoginView.Show();

    public void OnClickSwitchRegister() => Show(!_isVerifyRegister, _isRegisterWithoutLoginBind);

    public void OnClickGetVerifyCode() => AskForCode(Typed(inputUser), Typed(inputUser), "VERIFY_TYPE_REGISTER");

    public void OnClickConfirm()
    {
        if (!serviceCtrl.CheckSelected())
            return;
        string password = Typed(inputPass);
        SendWithDevice("zrsdk.logic_register.ajaxRegister", new()
        {
            ["username"] = Typed(inputUser),
            ["password"] = password,
            ["isVerifyRegister"] = _isVerifyRegister,
            ["verifyCode"] = inputVerifyCode?.Value ?? "",
        }, data =>
        {
            string name = new RecordReader(data).Text("username");
            ZrSDKUIManager.SaveLoginCookie(false, name, password);
            Manager.DoLoginComplete(name, isAutoLogin: false, _isRegisterWithoutLoginBind);
        });
    }
}

/// <summary>The two consents that a registration needs.</summary>
public sealed class ZrSDKRegisterServiceContent : Component
{
    public Toggle toggleService = null!;
    public Toggle togglePrivacy = null!;

    public void OnClickServiceInfo() => ZrSDKLoginAlertService.Show(ZrSDKLoginAlertServiceType.ServiceInfo);

    public void OnClickPrivicy() => ZrSDKLoginAlertService.Show(ZrSDKLoginAlertServiceType.Privacy);

    public bool CheckSelected()
    {
        bool isAgreed = toggleService.IsOn && togglePrivacy.IsOn;
        if (!isAgreed)
            ZrSDKLoginAlertInfo.Show(ZrSDKTextLanguage.GetLang("LOGIN_SERVICE_CHECK_TIPS"));
        return isAgreed;
    }
}
