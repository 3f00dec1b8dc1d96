namespace Arvenhold.Client.Account;

/// <summary>Name and password, the guest login, and the ways to the other forms.</summary>
public sealed class ZrSDKLoginView : ZrSDKView
{
    public InputField inputUser = null!;
    public InputField inputPass = null!;

    private List<string> _lstUsernameRecords = [];
    private ZrSDKLoginLastUserDialog? _lastUserDialog;

    /// <summary>It can be closed: somebody who only came to look at the other accounts must get back.</summary>
    public static void Show() => Manager.Show(Manager.ContentLogin, needCloseBtn: true).Init();

    public void OnClickLogin() => Login(isGuest: false, Typed(inputUser), Typed(inputPass));

    public void OnClickLoginGuest() => Login(isGuest: true, "", "");

    public void OnClickRegister() => ZrSDKRegisterView.Show(isVerifyRegister: true, isRegisterWithoutLoginBind: false);

    public void OnClickModify() => ZrSDKModifyView.Show(Show);

    public void OnClickForget() => ZrSDKForgetView.Show(Show);

    public void OnClickLastUsers()
    {
        _lastUserDialog = _lastUserDialog.OrNull() ?? ZrSDKLoginLastUserDialog.Create(Transform);
        _lastUserDialog.Init(_lstUsernameRecords, name =>
        {
            if (name != Typed(inputUser))
                fillByServerUsername(name);
            _lastUserDialog.Close();
        });
    }

    public void fillByServerUsername(string name)
    {
        var (accounts, guests) = (ZrSDKUIManager.GetLoginCookie(false), ZrSDKUIManager.GetLoginCookie(true));
        List<string> names = [.. accounts["usernames"], .. guests["usernames"]];
        inputUser.Value = name;
        inputPass.Value = accounts["passwords"].Concat(guests["passwords"]).ElementAtOrDefault(names.IndexOf(name));
    }

    private static void Login(bool isGuest, string username, string password) => SendWithDevice(
        isGuest ? "zrsdk.logic_login.ajaxLoginGuest" : "zrsdk.logic_login.ajaxLogin",
        new() { ["username"] = username, ["password"] = password }, data =>
        {
            string name = new RecordReader(data).Text("username");
            ZrSDKUIManager.SaveLoginCookie(isGuest, name, password);
            Manager.DoLoginComplete(name, isAutoLogin: false, isWithoutBind: false);
        });

    private void Init()
    {
        var accounts = ZrSDKUIManager.GetLoginCookie(false);
        if (accounts["usernames"].Count > 0)
        {
            inputUser.Value = accounts["usernames"][^1];
            inputPass.Value = accounts["passwords"][^1];
        }
        Manager.RequestLastUsersByDevice((error, data) =>
        {
            if (error != null)
            {
                Log.Error(error);
                return;
            }

            var reply = new RecordReader(data);
            _lstUsernameRecords = [.. reply.List("usernameRecords").Select(ValueText.Of)];
            if (Typed(inputUser) == "" && reply.HasText("usernameAutoLogin"))
                fillByServerUsername(reply.Text("usernameAutoLogin"));
        });
    }
}
