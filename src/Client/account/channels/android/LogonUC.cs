using static Arvenhold.Client.Account.SDKParamKey;

namespace Arvenhold.Client.Account;

/// <summary>
/// The UC channel's edition. Its kit logs the player in and gives a ticket, the sid, which UC's server confirms.
/// </summary>
public sealed class LogonUC : ChannelAdapter
{
    /// <summary>Chooses the kit's debug mode and the test server.</summary>
    public bool isDebugMode;

    private ZrCallBackCommon? _onInitResult;

    private static ChannelKeys Keys => ChannelSettings.Current;

    /// <summary>An empty hook: the channel's script replaces it, to call <see cref="SubmitRoleData"/>.</summary>
    public static void SubmitRoleDataByPlayerModel(bool needIncreaseLevel)
    {
    }

    public override void InitSDK(ZrCallBackCommon callback)
    {
        InitChannel("UC", use3rdUI: true);
        if (SceneObject.Child(UCCallbackReceiver.ObjectName) == null)
            SceneObject.Build(UCCallbackReceiver.ObjectName, Transform, home => home.Add<UCCallbackReceiver>().Adapter = this);

        _onInitResult = callback;
        var game = new GameParamInfo(Keys.UCGameId, EnablePayHistory: true, EnableUserChange: false, UCOrientation.LANDSCAPE);
        if (!UCGameSdk.initSDK(new() { [DEBUG_MODE] = isDebugMode, [GAME_PARAMS] = game }))
            OnInitResult(Unavailable);
    }

    public override void Logon3rd(ZrLogInAccountChannel accountChannel, string inputUsername, string inputPassword,
        OnLogon3rdSuccess fSuccess, ZrCallBackString fFailed, ZrCallBackVoid fCancel) =>
        AwaitLogin(new(fSuccess, fFailed, fCancel), UCGameSdk.login);

    public override void OnEnterGame() => SubmitRoleDataByPlayerModel(false);

    public override void LogOut3rd()
    {
        if (!UCGameSdk.logout())
            OnLogoutResult(Unavailable);
    }

    public override void Exit(ZrCallBackVoid? onProcessFinished)
    {
        if (UCGameSdk.exitSDK())
            onProcessFinished?.Invoke();
        else
            base.Exit(onProcessFinished);
    }

    public void SubmitRoleData(
        long roleLevel, string roleId, string roleName, int zoneId, string zoneName, long roleCTime, long roleLevelMTime) =>
        UCGameSdk.submitRoleData(new()
        {
            [ROLE_ID] = roleId, [ROLE_NAME] = roleName, [ROLE_LEVEL] = roleLevel, [ROLE_CTIME] = roleCTime,
            [ZONE_ID] = ValueText.Of(zoneId), [ZONE_NAME] = zoneName,
        });

    public void OnInitResult(string? error)
    {
        if (Interlocked.Exchange(ref _onInitResult, null) is { } callback)
            callback(error, null);
        else
            Log.Error("Error! _onInitResult == null");
    }

    public void OnLoginSuccess(string sid)
    {
        if (TakeLogin() is not { } login)
            return;
        string address = (isDebugMode ? Keys.UCTestServer : Keys.UCServer) + "/cp/account.verifySession";
        long id = (long)Math.Round((Clock.UtcNow - DateTime.UnixEpoch).TotalMilliseconds, MidpointRounding.AwayFromZero);
        var request = new MessageMap
        {
            ["id"] = id,
            ["game"] = new MessageMap { ["gameId"] = Keys.UCGameId },
            ["data"] = new MessageMap { ["sid"] = sid },
            ["sign"] = ZrUtils.GetMD5("sid=" + sid + Keys.UCApiKey),
        };
        if (ZrUtils.IsSecure(address))
            QvHttpClient.GetInstance().wwwPost(address, MessageJson.Write(request), OnChecked, OnUnchecked);
        else
            OnUnchecked("The sid check needs an https address.");

        void OnChecked(string text, int size)
        {
            var reply = ReplyFields.MapIn(text);
            var (state, account) = (reply.MapOf("state"), reply.MapOf("data"));
            if (reply.NumberOf("id", 0L) != id)
                OnUnchecked("The sid check answered another request.");
            else if (state.NumberOf("code", 0) == 1)
                login.Succeed(account.TextOf("accountId"), account.TextOf("nickName"), "", "");
            else
                login.Fail(LangDicChannels.ticketRefused.Format(state.TextOf("msg"), state.TextOf("code")));
        }

        void OnUnchecked(string error)
        {
            Log.Error(error);
            login.Fail(LangDicChannels.ticketUnchecked.value);
        }
    }

    public void OnLoginFail(string message) => TakeLogin()?.Fail(message);

    public void OnLoginCancel() => TakeLogin()?.Cancel();

    public void OnLogoutResult(string? error)
    {
        if (error != null)
            Log.Error(error);
        OnLogoutSuccess();
    }

    protected override void OnDestroyed() => UCGameSdk.exitSDK();
}
