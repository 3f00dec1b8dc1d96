/*
 * Makes the server calls that turn a channel account into a player in the game. GetUserIdBy3rd
 * trades the account for a user id, ProcessOurLogon trades that id for a session token, and
 * EnterGame uses the session to fetch the role. The order matters: TakeSession hands the token to
 * RpcClient before a role is asked for, and UpdateLocalPlayerInfo must build the local player
 * before CompleteEntry uses it.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;
using Arvenhold.Client.Shell;
using Arvenhold.Client.Social;

namespace Arvenhold.Client.Account;

// The three calls into the game: user id, session, role.
public abstract partial class LogonBase
{
    private const string UnreadableReply = "Analysis Error";
    /// <summary>
    /// In seconds. The first two apply when the server gives no usable value, the third is the
    /// highest value accepted from it.
    /// </summary>
    private const int DefaultCheckInterval = 1, DefaultCheckTimeout = 8, LongestCheck = 600;

    /// <param name="accountId">The account's id at the channel.</param>
    /// <param name="accountName">What the channel calls it.</param>
    /// <param name="accountChannel">The channel.</param>
    /// <param name="fSuccess">Gets the game's user id.</param>
    /// <param name="fFailed">Gets the error text.</param>
    public void GetUserIdBy3rd(string accountId, string accountName, ZrLogInAccountChannel accountChannel,
        ZrCallBackString fSuccess, ZrCallBackString fFailed)
    {
        var data = new MessageMap
        {
            ["accountId"] = accountId,
            ["accountType"] = accountChannel.ToString(),
            ["accountName"] = accountName,
        };
        RpcClient.inst.Rpc("logon.logic_3rd_account.on_logon", WithProofOf(accountId, data), reply =>
        {
            // A map with an empty uid still counts as success here; Logon3rdSuccess turns it into
            // an error.
            if (reply is MessageMap user)
                fSuccess(user.TextOf("uid"));
            else
                fFailed("get uid failed");
        }, fFailed);
    }

    /// <summary>
    /// Opens the session and answers with a <see cref="LogonSuccussData"/>. An outdated client gets no answer: the notice of the
    /// new version takes the screen for good, in place of any wait box. The credential is never sent.
    /// </summary>
    public void ProcessOurLogon(
        string uid, string nickName3rd, string backPassword, string platform_channel, ZrCallBackCommon callback)
    {
        LogicUtils.SetCustEvent(1);
        var data = WithDevice(new MessageMap
        {
            ["clientType"] = "GAME",
            ["uid"] = uid,
            ["platform"] = Platform,
            ["platform_channel"] = platform_channel,
            ["product_id"] = AppBuildInfo.productId,
            ["product_version"] = AppBuildInfo.version,
        });
        RpcClient.inst.Rpc("logon.logic_logon.on_logon", data, OnReply, OnError);

        void OnReply(object? reply)
        {
            // Both values are needed to set up the session, so a reply that lacks either is
            // treated like one that is no map at all.
            if (reply is MessageMap session && session.TextOf("uid") != "" && session.TextOf("token") != "")
                callback(null, TakeSession(session, nickName3rd));
            else
                callback(UnreadableReply, null);
        }

        void OnError(string error)
        {
            // The limit of 3 keeps any further # inside the notice: with X for the version code,
            // X#a#b#c gives address a and notice b#c. With fewer than two # the pattern fails, and
            // the error goes to the caller unchanged.
            if (!error.StartsWith(ZrNetDefine.ERROR_VERSION, StringComparison.Ordinal)
                || error.Split('#', 3) is not [_, var address, var notice])
            {
                callback(error, null);
                return;
            }
            AlertManager.EndAllWaits();
            ZrUtils.ShowVersionNotMatch(address, notice);
        }
    }

    /// <param name="gs">None means the default server.</param>
    /// <param name="onSuccuss">True when the role has entered, false when the player has none there.</param>
    /// <param name="onFaield">Gets the error text.</param>
    public void EnterGame(ServerInfoModel? gs, ZrCallBackBool onSuccuss, ZrCallBackString? onFaield)
    {
        // Only the default is stored in _gs; a server that the caller passes in leaves the field
        // as it was.
        var server = gs ?? (_gs = ServerInfoModel.Default);
        var data = WithDevice(new MessageMap { ["vsid"] = server.serverId });
        try
        {
            RpcClient.inst.RpcWait(GameSession.EnterRoute, data, OnReply, OnError);
        }
        catch (Exception error)
        {
            onFaield?.Invoke(error.Message);
        }

        void OnReply(object? reply)
        {
            // Set as soon as the server answers, even if the role's data then proves unreadable.
            logonGSID = server.serverId;
            var entry = reply as MessageMap ?? [];
            // A reply that is no map becomes an empty one, so roleData is null and the result is
            // "Analysis Error". The pattern binds error only when the text is not empty.
            if (UpdateLocalPlayerInfo(entry.GetValueOrDefault("roleData")) is not "" and var error)
            {
                onFaield?.Invoke(error);
                return;
            }
            CompleteEntry(entry.GetValueOrDefault("pushData") as MessageMap ?? []);
            onSuccuss(true);
        }

        void OnError(string error)
        {
            // Having no role is a normal outcome, not a failure: the false lets GameEntry.Proceed
            // send the player on to make one.
            if (error == "ERROR_NOT_EXISTED")
                onSuccuss(false);
            else
                onFaield?.Invoke(error);
        }
    }

    /// <summary>Builds the local player from a role's data. Returns an error text, empty on success.</summary>
    public string UpdateLocalPlayerInfo(object? rst)
    {
        // Every exception becomes an error text, since EnterGame calls this from a reply, outside
        // the reach of its own catch once RpcWait has returned.
        try
        {
            var record = rst as MessageMap ?? throw new FormatException("The role's data is missing.");
            Player.InitLocalPlayer(new PlayerModel(record));
            ZrVoiceManager.Init(Player.ForceGetLocalPlayer().PlayerID);
            return "";
        }
        catch (Exception error)
        {
            Log.Error(error.ToString());
            return UnreadableReply;
        }
    }

    /// <summary>
    /// Adds to the map it is given and returns that same map, so the calls can be nested.
    /// </summary>
    private static MessageMap WithDevice(MessageMap data)
    {
        data["device_model"] = ZrUtils.DeviceInfo.deviceModel;
        data["device_unique_id"] = ZrUtils.DeviceInfo.deviceId;
        data["device_os"] = ZrUtils.DeviceInfo.deviceSystem;
        return data;
    }

    private static LogonSuccussData TakeSession(MessageMap session, string nickName3rd)
    {
        var uid = session.TextOf("uid");
        RpcClient.inst.SetupUid(uid, session.TextOf("token"), Seconds("checkInterval", DefaultCheckInterval),
            Seconds("checkTimeout", DefaultCheckTimeout), session.NumberOf("timeZoneOffset", 0));

        var player = Player.ForceGetLocalPlayer();
        player.UserID = uid;
        player.UserNickName = nickName3rd;
        LogonManagerCtrl.inst?.logonQuickCtrl.RefreshUserByCookie();

        var guides = GuideSystem.GetInstance();
        // Guide state from an earlier session must not carry over to this user.
        guides.DicGuideData = null;
        guides.IsInGuideProcess = false;
        return new() { uid = uid, uid3rd = uid, nickname3rd = nickName3rd, maintainTips = session.TextOf("maintainTips") };

        // Accepts 1 to 600 and otherwise falls back to the usual value. For checkTimeout, 600 is
        // kept, while 0, 601 or a text such as "2.5" gives 8.
        int Seconds(string key, int usual) =>
            session.NumberOf(key, usual) is > 0 and <= LongestCheck and var given ? given : usual;
    }

    private void CompleteEntry(MessageMap pushData)
    {
        var player = Player.ForceGetLocalPlayer();
        // The private cookies are opened for this player before OnEnterGame runs, so that an
        // adapter can already use them there.
        Cookie.InitCookiesPrivate(player.PlayerID);
        // Logs only whether host and port both came, not the address itself.
        Log.Info($"Push address given: {pushData.TextOf("pushHost") != "" && pushData.TextOf("pushPort") != ""}");
        Listeners.Raise(OnEnterGame);
        ZrAnalytics.LogEvent("zr_event_enter_game", player.UserID);
    }
}
