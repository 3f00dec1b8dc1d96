/*
 * Shows the login buttons that the adapter supports and routes their clicks. OnAwake switches the
 * buttons on or off once; OnClickLoginQuick opens the account panel for the adapter's own channel
 * and leaves the others to LogonQuickCtrl.
 */
using static Arvenhold.Client.Account.ZrLogInAccountChannel;

namespace Arvenhold.Client.Account;

/// <summary>The choice between the ways to log in that the edition has.</summary>
public sealed class LogonChannelSelector : Component
{
    /// <summary>The channels of the buttons that follow the guest's.</summary>
    private static readonly ZrLogInAccountChannel[] Channels = [Origin, Google, Facebook, Steam, Moxi];

    public LogonQuickCtrl LogonQuickCtrl = null!;
    public List<SceneObject> LogInBtns = [];

    public void Show(bool isShow) => SceneObject.Active = isShow;

    /// <param name="param">A <see cref="ZrLogInAccountChannel"/>.</param>
    public void OnClickLoginQuick(int param)
    {
        var channel = (ZrLogInAccountChannel)param;
        // Tested before Origin, so where Origin is the adapter's own channel its button opens the
        // account panel and not the SDK login.
        if (channel == LogonBase.inst.OwnChannel)
        {
            Show(false);
            LogonQuickCtrl.manager.logonAccountCtrl.Show();
        }
        else if (channel == Origin)
            LogonQuickCtrl.OnSteamClickZrSDKLogin();
        else
            LogonQuickCtrl.OnClickLoginQuick(param);
    }

    public void OnClickOneKeyRegister() => LogonQuickCtrl.OnClickOneKeyRegister();

    protected override void OnAwake()
    {
        var adapter = LogonBase.inst;
        LogInBtns[0].Active = adapter.HasGuests;
        // Buttons and channels are matched by position: LogInBtns[1] is Origin's, LogInBtns[2]
        // Google's, and so on. Buttons beyond the end of Channels keep the state they had.
        foreach (var (button, channel) in LogInBtns.Skip(1).Zip(Channels))
            button.Active = channel == adapter.OwnChannel || adapter.AccountChannels.Contains(channel);
    }
}
