namespace Arvenhold.Client.Account;

/// <summary>Gives an account a phone number or an e-mail address. A guest gets a password with it.</summary>
public sealed class ZrSDKBindView : ZrSDKView
{
    public InputField inputUser = null!;
    public InputField inputAddress = null!;
    public InputField inputVerifyCode = null!;
    public InputField inputGuestNewPassword = null!;
    public Text textGuestNewPassword = null!;

    private string _username = "";
    private bool _isGuest;
    private ZrCallBackVoid? _callbackFinish;
    private ZrCallBackVoid? _onCancel;

    public static void Show(string username, bool isGuest, ZrCallBackVoid onFinish, ZrCallBackVoid? onCancel)
    {
        var view = Manager.Show(Manager.ContentBind);
        view._username = username;
        view._isGuest = isGuest;
        view._callbackFinish = onFinish;
        view._onCancel = onCancel;
        view.inputUser.Value = username;
        view.inputGuestNewPassword.SceneObject.Active = view.textGuestNewPassword.SceneObject.Active = isGuest;
        Manager.AlertTips(ZrSDKTextLanguage.GetLang("BIND_VIEW_TIPS"), isError: false);
    }

    public void OnClickNotBind()
    {
        if (_username == "")
            Manager.AlertTips("ERROR USERNAME", isError: true);
        else
            _onCancel?.Invoke();
    }

    public void OnClickGetVerifyCode() => AskForCode(Typed(inputAddress), _username, "VERIFY_TYPE_BIND");

    public void OnClickConfirm() => SendWithDevice("zrsdk.logic_bindContact.ajaxConfirmBind", new()
    {
        ["username"] = _username,
        ["destAddress"] = Typed(inputAddress),
        ["verifyCode"] = Typed(inputVerifyCode),
        ["isGuest"] = _isGuest ? 1 : 0,
        ["guestNewPassword"] = Typed(inputGuestNewPassword),
    }, data => OnBound(new RecordReader(data)));

    private void OnBound(RecordReader reply)
    {
        if (_isGuest)
            ZrSDKUIManager.SaveLoginCookie(false, reply.Text("newUsername"), reply.Text("newPassword"));
        if (ZrSDK.lastLoginRst is { } login)
        {
            login.bindedPhone = reply.Text("bindedPhone");
            login.bindedEmail = reply.Text("bindedEmail");
            login.needBind = false;
        }
        _callbackFinish?.Invoke();
    }
}
