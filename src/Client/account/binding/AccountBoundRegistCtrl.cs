namespace Arvenhold.Client.Account;

/// <summary>The binding dialog's form: registers an account of the game's own and binds that very account.</summary>
public sealed class AccountBoundRegistCtrl : Component
{
    public RegistCtrl regist = null!;

    /// <summary>After a binding has failed its account exists all the same, and would be refused as taken.</summary>
    private string? _registered;

    public void Show() => regist.Show(190, OnClickRegist, null);

    public void OnClickRegist(MessageMap registData)
    {
        var (username, password) = (registData.TextOf("username"), registData.TextOf("password"));
        var overlay = AlertManager.ShowLoading(true);
        if (username == _registered)
            Bind();
        else
            LogonBase.inst.Register(username, password, "", OnRegistered, OnRefused);

        void OnRegistered()
        {
            _registered = username;
            ZrAnalytics.LogEvent("zr_event_register", username);
            Bind();
        }

        void OnRefused(string error)
        {
            AlertManager.HideLoading(overlay);
            if (!string.IsNullOrEmpty(error))
                AlertManager.ShowMini(error);
        }

        void Bind() => LogonBase.inst.AccountBound(ZrLogInAccountChannel.Origin, username, password, isBound =>
        {
            AlertManager.HideLoading(overlay);
            AccountBoundCtrl.HideIfBound(isBound);
        });
    }

    protected override void OnEnabled() => Show();
}
