namespace Arvenhold.Client.Account;

/// <summary>Logs in the account that the device used last, if it is a guest or its password is remembered.</summary>
public sealed class ZrSDKAutoLogin : ZrSDKView
{
    /// <summary>The backdrop of the other panels, which would only flash here.</summary>
    public SceneObject commonBg = null!;

    public static void Show()
    {
        Manager.Show(Manager.ContentAutoLogin);
        Manager.RequestLastUsersByDevice((error, data) =>
        {
            if (error != null)
            {
                ZrSDKUIManager.FailLogin(error);
                return;
            }

            var reply = new RecordReader(data);
            string name = reply.Text("usernameAutoLogin");
            var accounts = ZrSDKUIManager.GetLoginCookie(false);
            string? password = accounts["passwords"].ElementAtOrDefault(accounts["usernames"].IndexOf(name));
            if (name != "" && (reply.Bool("isGuest") || !string.IsNullOrEmpty(password)))
                Manager.DoLoginComplete(name, isAutoLogin: true, isWithoutBind: false);
            else
                ZrSDKLoginView.Show();
        });
    }

    protected override void OnEnabled() => commonBg.Active = false;

    protected override void OnDisabled() => commonBg.OrNull()?.Active = true;
}
