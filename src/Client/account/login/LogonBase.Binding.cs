using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Account;

// Giving the player who is logged in a second, lasting account.
public abstract partial class LogonBase
{
    /// <summary>
    /// Binds the account with these credentials or, without any, one that the player registers at the account service.
    /// The player is told the outcome; the device goes on remembering the account that it logged in with.
    /// </summary>
    public void AccountBound(
        ZrLogInAccountChannel accountChannel, string inputUsername, string inputPassword, ZrCallBackBool? callBackBool)
    {
        var isAnswered = false;
        if (inputUsername == "")
            bindUser(Bind, _ => GiveUp(), GiveUp);
        else
            Logon3rd(accountChannel, inputUsername, inputPassword, Bind, _ => GiveUp(), GiveUp);

        void Bind(string uid3rd, string nickName3rd, string backPassword, string ext)
        {
            if (!Interlocked.Exchange(ref isAnswered, true))
                SendBinding(uid3rd, accountChannel, nickName3rd, OnBound, OnRefused);
        }

        void OnBound() => Finish(true, LangDicSettingBox.accountBoundSuccess.value);

        void OnRefused(string error)
        {
            Log.Error(error);
            Finish(false, $"{LangDicSettingBox.accountBoundFailed.value}:{error}");
        }

        void GiveUp()
        {
            if (!Interlocked.Exchange(ref isAnswered, true))
                Finish(false, LangDicSettingBox.accountBoundFailed.value);
        }

        void Finish(bool isBound, string tip)
        {
            AlertManager.ShowMini(tip);
            callBackBool?.Invoke(isBound);
        }
    }

    /// <summary>Lets the player register at the account service without logging in there.</summary>
    public void bindUser(OnLogon3rdSuccess fSuccess, ZrCallBackString fFailed, ZrCallBackVoid fCancel)
    {
        InitAccountService();
        ZrSDK.RegisterWithoutLogon((errcode, errmsg, uid) =>
        {
            if (errcode == ZrSDK.Success)
                fSuccess(uid, uid, "", "");
            else if (errcode == ZrSDK.Cancelled)
                fCancel();
            else
                fFailed("ERROR CODE: " + errmsg);
        });
    }

    /// <summary>An empty account name stands for the player's nickname.</summary>
    internal static void SendBinding(
        string accountId, ZrLogInAccountChannel channel, string accountName, ZrCallBackVoid onBound, ZrCallBackString onFailed)
    {
        var player = Player.ForceGetLocalPlayer();
        var data = new MessageMap
        {
            ["uid"] = player.UserID,
            ["accountId"] = accountId,
            ["accountType"] = channel.ToString(),
            ["accountName"] = accountName != "" ? accountName : player.PlayerNickname,
        };
        RpcClient.inst.Rpc("logon.logic_3rd_account.on_bindUser", inst.WithProofOf(accountId, data), _ => onBound(), onFailed);
    }

    protected static void InitAccountService()
    {
        if (AppBuildInfo.accountService == "")
            ZrSDK.Init(AppBuildInfo.accountAppId, "cn");
        else
            ZrSDK.Init(AppBuildInfo.accountService, AppBuildInfo.accountAppId, "cn");
    }
}
