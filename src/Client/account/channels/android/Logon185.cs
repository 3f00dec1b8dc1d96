/*
 * Connects the game to the 185 platform's login, payment, exit and role reports through Zr185SDK.
 * A login starts in Logon3rd, which parks its callbacks in the base class; OnLoginSuccess or
 * OnLoginFailed later takes them out, and a success is first checked by the game server before
 * Conclude answers the caller. Orders and role reports travel as single strings of values joined
 * by semicolons, so the position of each value matters.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Account;

/// <summary>The 185 platform's edition. The platform has its own login screens, and the game server checks its token.</summary>
public sealed class Logon185 : ChannelAdapter
{
    public const string RoleCreated = "2", GameEntered = "3", LevelUp = "4", GameLeft = "5";

    /// <summary>
    /// NoTime fills a time position in a report when there is no time to give, so that the later
    /// values keep their places.
    /// </summary>
    private const string ServerId = "1000", ServerName = "全球同服", NoTime = "aaa";

    public override ZrLogInAccountChannel[] AccountChannels => [ZrLogInAccountChannel.SY185];

    protected override PaymentChannel[] WaysToPay => [PaymentChannel.sy185];

    private static Player Me => Player.ForceGetLocalPlayer();

    public override void InitSDK(ZrCallBackCommon callback)
    {
        InitChannel("SY185Android", use3rdUI: true, switchButton: true);
        callback(null, null);
    }

    public override void Logon3rd(ZrLogInAccountChannel accountChannel, string inputUsername, string inputPassword,
        OnLogon3rdSuccess fSuccess, ZrCallBackString fFailed, ZrCallBackVoid fCancel)
    {
        // The callbacks are stored before Zr185SDK.Login is called, so even an immediate answer
        // finds them. If that call returns false, the login fails at once. The typed name and
        // password are not used.
        if (accountChannel == ZrLogInAccountChannel.SY185)
            AwaitLogin(new(fSuccess, fFailed, fCancel), Zr185SDK.Login);
        else
            RefuseChannel(accountChannel, fFailed);
    }

    public override void LogOut3rd()
    {
        // A channel mismatch is merely logged; the base logout below runs in either case.
        if (CurLogInAccountChannel == ZrLogInAccountChannel.SY185)
            Zr185SDK.Logout();
        else
            RefuseChannel(CurLogInAccountChannel);
        base.LogOut3rd();
    }

    public override void OrderGoods(MessageMap? orderInfo, PaymentChannel paymentChannel)
    {
        if (paymentChannel != PaymentChannel.sy185 || orderInfo is not { } order)
        {
            RefusePayment(paymentChannel);
            return;
        }
        // Thirteen values in fixed order, the order's id last. When Pay returns false, FailUnless
        // reports the failure to the player and the purchase flow.
        Payments.FailUnless(Zr185SDK.Pay(Fields(
            order.TextOf("count"), Me.UserDiamond, order.TextOf("price"), order.TextOf("goodsId"), order.TextOf("goodsName"),
            order.TextOf("desc"), Me.PlayerID, Me.Level, Me.PlayerNickname, ServerId, ServerName, "0", order.TextOf("orderId"))));
    }

    /// <summary>The platform's dialog never tells of a player who stays, so the key is given back at once.</summary>
    public override void Exit(ZrCallBackVoid? onProcessFinished)
    {
        if (Zr185SDK.Exit())
            onProcessFinished?.Invoke();
        else
            base.Exit(onProcessFinished);
    }

    /// <summary>
    /// Ten values in the order that SubmitExtraDataCreateRole also keeps: the eighth is the
    /// creation time, the ninth the level-up time. A null level means the player's present one.
    /// </summary>
    public void SubmitExtraData(string dataType, string? levelUpTime, string? level) => Zr185SDK.SubmitExtraData(Fields(
        dataType, ServerId, ServerName, Me.PlayerID, Me.PlayerNickname, level ?? ValueText.Of(Me.Level), Me.UserDiamond,
        NoTime, levelUpTime ?? NoTime, "0"));

    /// <summary>
    /// The id and name come from the caller instead of the local player, and the new role is
    /// reported at level 1 with 0 diamonds.
    /// </summary>
    public void SubmitExtraDataCreateRole(string pid, string nickName, string createTime) =>
        Zr185SDK.SubmitExtraData(Fields(RoleCreated, ServerId, ServerName, pid, nickName, "1", "0", createTime, NoTime, "0"));

    public void OnLoginSuccess(string message)
    {
        // Taking the login also clears it, so a repeated answer from the platform stops here and
        // cannot complete the same login twice.
        if (TakeLogin() is not { } login)
            return;
        var ticket = ReplyFields.MapIn(message);
        var data = new MessageMap { ["uid3rd"] = ticket.TextOf("sdkUid"), ["token"] = ticket.TextOf("token") };
        RpcClient.inst.RpcWait("logon.logic_3rd_account.on_185Logon", data, reply => Conclude(login, reply), error =>
        {
            Log.Error("The token could not be checked: " + error);
            login.Fail("SERVER_ERROR");
        });
    }

    public void OnLoginFailed(string message)
    {
        Log.Error("账号登录失败：" + message);
        TakeLogin()?.Fail(message);
    }

    /// <summary>The player has logged out on the platform's own screens.</summary>
    public void On185LogOut(string message)
    {
        // Calls the base logout, not this class's override, which would ask the platform to log
        // out again.
        Cookie.SetPublic(ModeSelectController.SelectionKey, "");
        base.LogOut3rd();
    }

    public void SDKExitCallBack(string message) => AlertManager.ShowModal(ZrLanguageBuiltin.exitGameTip.value, () =>
    {
        // Reported before quitting, while the local player can still be read for the id, name and
        // level.
        SubmitExtraData(GameLeft, null, null);
        Application.Quit();
    });

    // The platform knows no escaping, so a separator in a nickname would shift the order's id.
    private static string Fields(params object[] values) =>
        string.Join(';', values.Select(value => ValueText.Of(value).Replace(';', ',')));

    /// <summary>
    /// State "1" succeeds with the user id found under "data". An unlisted state ends up in the
    /// error text: "3" gives "SERVER_ERROR Code:3".
    /// </summary>
    private static void Conclude(PendingLogin login, object? reply)
    {
        var check = ReplyFields.MapIn(reply as string);
        switch (check.TextOf("state"))
        {
            case "1":
                login.Succeed(check.MapOf("data").TextOf("userID"), "", "", "");
                break;
            case "6":
                login.Fail("SERVER_ERROR:" + LangDicChannels.noSuchUser.value);
                break;
            case "":
                Log.Error("The token's check came back empty.");
                login.Fail("SERVER_ERROR");
                break;
            case var state:
                login.Fail("SERVER_ERROR Code:" + state);
                break;
        }
    }
}
