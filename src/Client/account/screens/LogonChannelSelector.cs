namespace Arvenhold.Client.Account;

/// <summary>The choice between the ways to log in.</summary>
public sealed class LogonChannelSelector : Component
{
    /// <summary>The guest and the own account come first; the others are for a channel's script to show.</summary>
    private const int OfferedButtons = 2;

    public LogonQuickCtrl LogonQuickCtrl = null!;
    public List<SceneObject> LogInBtns = [];

    public void Show(bool isShow) => SceneObject.Active = isShow;

    /// <param name="param">A <see cref="ZrLogInAccountChannel"/>.</param>
    public void OnClickLoginQuick(int param)
    {
        if ((ZrLogInAccountChannel)param != ZrLogInAccountChannel.Origin)
        {
            LogonQuickCtrl.OnClickLoginQuick(param);
            return;
        }
        Show(false);
        LogonQuickCtrl.manager.logonAccountCtrl.Show();
    }

    public void OnClickOneKeyRegister() => LogonQuickCtrl.OnClickOneKeyRegister();

    protected override void OnAwake()
    {
        foreach (var (index, button) in LogInBtns.Index())
            button.Active = index < OfferedButtons;
    }
}
