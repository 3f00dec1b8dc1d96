namespace Arvenhold.Client.Account;

/// <summary>The binding dialog's form: registers an account of the game's own and binds that very account.</summary>
public sealed class AccountBoundRegistCtrl : Component
{
    public RegistCtrl regist = null!;

    public void Show() => regist.Show(190, OnClickRegist, null);

    public void OnClickRegist(MessageMap registData)
    {
        var (username, password) = (registData.TextOf("username"), registData.TextOf("password"));
        var overlay = AlertManager.ShowLoading(true);
        LogonBase.inst.Register(username, password, "", () =>
        {
            ZrAnalytics.LogEvent("zr_event_register", username);
            LogonBase.inst.AccountBound(ZrLogInAccountChannel.Origin, username, password, isBound =>
            {
                AlertManager.HideLoading(overlay);
                AccountBoundCtrl.HideIfBound(isBound);
            });
        }, error =>
        {
            AlertManager.HideLoading(overlay);
            if (!string.IsNullOrEmpty(error))
                AlertManager.ShowMini(error);
        });
    }

    protected override void OnEnabled() => Show();
}
