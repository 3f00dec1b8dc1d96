namespace Arvenhold.Client.Account;

/// <summary>What the two forms that set a new password share.</summary>
public abstract class ZrSDKPasswordView : ZrSDKView
{
    public InputField inputUser = null!;
    public InputField inputPass = null!;

    private ZrCallBackVoid? _onFinish;

    public void OnClickReturn() => _onFinish?.Invoke();

    /// <param name="onFinish">Leads back to where the player came from, after a change or without one.</param>
    protected void Open(ZrCallBackVoid onFinish)
    {
        Manager.Show(this);
        _onFinish = onFinish;
        if (inputUser.Value == "")
            inputUser.Value = ZrSDK.lastLoginRst?.username;
    }

    protected void OnChanged(string username, object? confirmation)
    {
        ZrSDKUIManager.SaveLoginCookie(false, username, "");
        foreach (var field in SceneObject.GetAllInChildren<InputField>().Where(field => field != inputUser))
            field.Value = "";
        ZrSDKLoginAlertInfo.Show(ValueText.Of(confirmation));
        OnClickReturn();
    }
}

/// <summary>A new password for the old one.</summary>
public sealed class ZrSDKModifyView : ZrSDKPasswordView
{
    public InputField inputPassNew1 = null!;
    public InputField inputPassNew2 = null!;

    public static void Show(ZrCallBackVoid onFinish) => Manager.ContentModify.Open(onFinish);

    public void OnClickConfirm()
    {
        string username = Typed(inputUser);
        SendWithDevice("zrsdk.logic_modify.ajaxModify", new()
        {
            ["username"] = username,
            ["password"] = Typed(inputPass),
            ["password_repeat1"] = Typed(inputPassNew1),
            ["password_repeat2"] = Typed(inputPassNew2),
        }, confirmation => OnChanged(username, confirmation));
    }
}

/// <summary>A new password for a code that was sent to the account's address.</summary>
public sealed class ZrSDKForgetView : ZrSDKPasswordView
{
    private const string VerifyType = "VERIFY_TYPE_FORGET";

    public InputField inputVerifyCode = null!;

    public static void Show(ZrCallBackVoid onFinish) => Manager.ContentForget.Open(onFinish);

    public void OnClickGetVerifyCode() => FindAddress((username, address) => AskForCode(address, username, VerifyType));

    public void OnClickConfirm() => FindAddress((username, address) => SendWithDevice("zrsdk.logic_forget.ajaxModify", new()
    {
        ["username"] = username,
        ["destAddress"] = address,
        ["verifyType"] = VerifyType,
        ["verifyCode"] = Typed(inputVerifyCode),
        ["password_new"] = Typed(inputPass),
    }, confirmation => OnChanged(username, confirmation)));

    private void FindAddress(Action<string, string> onFound)
    {
        string username = Typed(inputUser);
        Send("zrsdk.logic_forget.getBindInfo", new() { ["username"] = username },
            data => onFound(username, new RecordReader(data).Text("destAddress")));
    }
}
