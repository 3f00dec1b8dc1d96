namespace Arvenhold.Client.Account;

/// <summary>Asks for the account's deletion, proven by its password and a code sent to its address.</summary>
public sealed class ZrSDKDeleteUserView : ZrSDKView
{
    public InputField inputUser = null!;
    public InputField inputAddress = null!;
    public InputField inputVerifyCode = null!;
    public InputField inputPassword = null!;

    private string _username = "";
    private string _bindedAddress = "";
    private ZrCallBackVoid? _onSucess;
    private ZrCallBackVoid? _onCancel;

    public static void Show(string username, string bindedAddress, ZrCallBackVoid onSuccess, ZrCallBackVoid? onCancel)
    {
        var view = Manager.Show(Manager.ContentDeleteUser);
        view._username = username;
        view._bindedAddress = bindedAddress;
        view._onSucess = onSuccess;
        view._onCancel = onCancel;
        view.inputUser.Value = username;
        view.inputAddress.Value = bindedAddress.Contains('@') ? bindedAddress : ZrSDKUIManager.GetHidedPhone(bindedAddress);
        view.checkAdress();
    }

    public void OnClickGetVerifyCode()
    {
        if (checkAdress())
            AskForCode(_bindedAddress, _username, "VERIFY_TYPE_DELETE");
    }

    public void OnClickConfirmDelete()
    {
        if (!checkAdress())
            return;
        Send("zrsdk.logic_deleteUser.ajaxConfirmDelete", new()
        {
            ["username"] = _username,
            ["password"] = Typed(inputPassword),
            ["destAddress"] = _bindedAddress,
            ["verifyCode"] = Typed(inputVerifyCode),
        }, _ => _onSucess?.Invoke());
    }

    public void OnClickClose() => _onCancel?.Invoke();

    private bool checkAdress()
    {
        if (_bindedAddress == "")
            Manager.AlertTips(ZrSDKTextLanguage.GetLang("DELETE_USER_FAIL_NOTBIND"), isError: true);
        return _bindedAddress != "";
    }
}
