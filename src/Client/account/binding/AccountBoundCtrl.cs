using System.Globalization;
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Account;

/// <summary>Names the lasting account that is bound to the player, or offers to bind one.</summary>
public sealed class AccountBoundCtrl : ZrBaseDialog
{
    private static AccountBoundCtrl? _instance;

    public RawImage BG = null!;
    public SceneObject BoundedTip = null!;
    public Text TxtBoundedTip = null!;
    public SceneObject BoundIngObj = null!;

    /// <summary>The game's own form, the publisher's, the account service, and ways for a script to show.</summary>
    public List<SceneObject> AccountChannels = [];

    /// <summary>The dialog, while there is one.</summary>
    public static AccountBoundCtrl? instance => _instance.OrNull();

    public static AccountBoundCtrl GetInstance() => _instance = instance ?? LogicUtils.AddChild<AccountBoundCtrl>(
        App.inst.defaultPanel, "BuildOut/UITemplates/Dialog/AccountBound", isSetSizeZero: true)!;

    /// <summary>The dialog shows once the server has said what is bound.</summary>
    public void Init()
    {
        var data = new MessageMap { ["uid"] = Player.ForceGetLocalPlayer().UserID };
        RpcClient.For(this).RpcWait("logon.logic_3rd_account.on_getbindUser", data,
            reply => Show([.. (reply as List<object?> ?? []).OfType<MessageMap>()]), Log.Error);
    }

    /// <param name="account">A <see cref="ZrLogInAccountChannel"/>.</param>
    public void OnClickAccount(int account)
    {
        var channel = (ZrLogInAccountChannel)account;
        Log.Info("account bound for :" + channel);
        LogonBase.inst.AccountBound(channel, "", "", HideIfBound);
    }

    public void Destroy() => SceneObject.DestroyNow();

    internal static void HideIfBound(bool isBound)
    {
        if (isBound)
            instance?.HideDialog();
    }

    private static DateTime CreationOf(MessageMap account) =>
        DateTime.TryParse(account.TextOf("create_time"), CultureInfo.InvariantCulture, out var time) ? time : DateTime.MinValue;

    // An adapter that registers no guests cannot register the form's account either.
    private static int WayOf(LogonBase adapter) =>
        adapter.OwnChannel == ZrLogInAccountChannel.Moxi ? 1 : adapter.showOneKeyRegister ? 0 : 2;

    // One of the accounts is always the one that the player began with.
    private void Show(List<MessageMap> accounts)
    {
        var isBound = accounts.Count >= 2;
        BoundedTip.Active = isBound;
        BoundIngObj.Active = !isBound;
        int offered = WayOf(LogonBase.inst);
        foreach (var (index, choice) in AccountChannels.Index())
            choice.Active = index == offered;
        if (isBound && accounts.MaxBy(CreationOf) is { } latest)
            TxtBoundedTip.SetText($"{LangDicSettingBox.boundedAccount.value}:{latest.TextOf("accountName")}");

        Transform.SetAsLastSibling();
        SceneObject.Active = true;
        EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();
    }
}
