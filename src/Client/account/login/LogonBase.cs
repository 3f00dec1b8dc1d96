using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Account;

/// <summary>A channel has confirmed an account.</summary>
/// <param name="username">The account's id at the channel.</param>
/// <param name="nickName3rd">What the channel calls it.</param>
/// <param name="backPassword">The credential to remember for the next login; may be empty.</param>
/// <param name="ext">Goes to the server logon as "platform_channel".</param>
public delegate void OnLogon3rdSuccess(string username, string nickName3rd, string backPassword, string ext);

/// <summary>
/// The base of the channel adapters, of which one sits on the start-up object. An adapter overrides the members of this file;
/// the other files hold what all channels share. Every operation with callbacks ends in exactly one of them, and an empty
/// failure text means that there is nothing more to tell the player.
/// </summary>
public abstract partial class LogonBase : Component
{
    /// <summary>The id of the game server that was entered last.</summary>
    public static string logonGSID = "";

    private static bool _loadedLogonComponent;

    /// <summary>True from a completed server logon until a logout starts.</summary>
    public bool IsLogined;

    /// <summary>The channel of the running or the last login.</summary>
    public ZrLogInAccountChannel CurLogInAccountChannel;

    /// <summary>The game server to enter.</summary>
    public ServerInfoModel? _gs;

    protected readonly List<PaymentChannel> _productSupportPaymentChannel = [];

    static LogonBase() => World.Ended += () => (logonGSID, _loadedLogonComponent) = ("", false);

    /// <summary>The build's adapter, or the default one when it brings none. Null only without the start-up object.</summary>
    public static LogonBase inst => (Startup.inst == null ? null : AdapterOn(Startup.inst.SceneObject))!;

    public string Platform { get; private set; } = "";

    /// <summary>The channel has account screens of its own.</summary>
    public bool Use3rdUI { get; private set; }

    public bool showUserCenterInMenu { get; private set; }

    public bool showOneKeyRegister { get; private set; }

    public bool showSwitchButton { get; private set; }

    /// <summary>Where accounts have none, a player who has forgotten the password is not asked for one.</summary>
    public virtual bool HasEmailAddresses => true;

    /// <summary>The ways to log in that the screens offer, the usual one first. Empty where the adapter does not mind.</summary>
    public virtual ZrLogInAccountChannel[] AccountChannels => [];

    /// <summary>
    /// The channel of the accounts that are typed into the game's own screens, and of guests. None without any.
    /// </summary>
    public virtual ZrLogInAccountChannel OwnChannel => ZrLogInAccountChannel.Origin;

    public virtual bool HasGuests => true;

    /// <summary>The channel of a login for which the player names none: the last one, or else the usual one.</summary>
    public ZrLogInAccountChannel ChannelToUse =>
        AccountChannels is [var usual, ..]
        && !(LogonCookieData.HasLastChannel && AccountChannels.Contains(LogonCookieData.LastChannel))
            ? usual
            : LogonCookieData.LastChannel;

    /// <summary>Called once, when the application object wakes.</summary>
    public virtual void Init() { }

    /// <summary>Sets the platform and the flags and prepares the channel. Called before the first login.</summary>
    public virtual void InitSDK(ZrCallBackCommon callback) => callback(null, null);

    public virtual void Logon3rd(ZrLogInAccountChannel accountChannel, string inputUsername, string inputPassword,
        OnLogon3rdSuccess fSuccess, ZrCallBackString fFailed, ZrCallBackVoid fCancel) => Decline(fFailed);

    /// <summary>Logs out of the channel, and ends in <see cref="OnLogoutSuccess"/>.</summary>
    public virtual void LogOut3rd() => Decline(null);

    /// <summary>The role has entered the game server and the local player exists.</summary>
    public virtual void OnEnterGame() { }

    public virtual void Register3rd(
        string username, string password, string email, ZrCallBackVoid fSuccess, ZrCallBackString fFailed) => Decline(fFailed);

    public virtual void ChangeUser(ZrCallBackInt fSuccess, ZrCallBackString fFailed) => Decline(fFailed);

    public virtual void CreatRole(
        string roleId, string roleName, string roleLevel, string serverId, string serverName, string ext) =>
        Log.Error("CreatRole没有重写");

    /// <summary>Unlike <see cref="Logon3rd"/>, this goes through the whole server logon.</summary>
    public virtual void GuestLogin3rd(
        ZrLogInAccountChannel accountChannel, OnLogonRequestSuccess fSuccess, ZrCallBackString fFailed)
    {
        Log.Error("GuestLogin3rd没有重写");
        fFailed(ZrLanguageBuiltin.notInheritInterfaceTip.value);
    }

    /// <summary>The adapter tells the player the outcome itself.</summary>
    public virtual void RetrievePassword3rd(string username, string email, ZrCallBackVoid? fSuccess, ZrCallBackString? fFailed)
    {
        Log.Error("RetrievePassword3rd没有重写");
        Decline(fFailed);
    }

    public virtual List<PaymentChannel> GetPaymentChannel() => _productSupportPaymentChannel;

    /// <summary>Adds to an order's request what that channel's store wants to know of the buyer.</summary>
    public virtual void NameBuyer(MessageMap request, PaymentChannel paymentChannel)
    {
    }

    /// <summary>Adds to a call that names an account what shows that this device has logged it in elsewhere.</summary>
    public virtual MessageMap WithProofOf(string accountId, MessageMap data) => ZrSDK.WithProofOf(accountId, data);

    public virtual void InitPaymentChannel() => Log.Error("必须重写此方法添加支付类型");

    public virtual void ShowUserCenter3rd() { }

    public virtual void OrderGoods(MessageMap? orderInfo, PaymentChannel paymentChannel) => AlertManager.ShowMini("UNOPPENED");

    /// <param name="onProcessFinished">Called when the player stays.</param>
    public virtual void Exit(ZrCallBackVoid? onProcessFinished) =>
        AlertManager.ShowModal(ZrLanguageBuiltin.exitGameTip.value, () => Application.Quit(), () => onProcessFinished?.Invoke());

    protected override void OnStart() => InitPaymentChannel();

    protected void InitPlatform(string platform) => Platform = platform;

    protected void InitUse3rdUI(bool isUsed) => Use3rdUI = isUsed;

    protected void InitShowUserCenterInMenu(bool isShown) => showUserCenterInMenu = isShown;

    protected void InitShowOneKeyRegister(bool isShown) => showOneKeyRegister = isShown;

    protected void InitShowSwitchButton(bool isShown) => showSwitchButton = isShown;

    protected void InitChannel(string platform, bool use3rdUI = false, bool oneKeyRegister = false, bool switchButton = false)
    {
        InitPlatform(platform);
        InitUse3rdUI(use3rdUI);
        InitShowUserCenterInMenu(false);
        InitShowOneKeyRegister(oneKeyRegister);
        InitShowSwitchButton(switchButton);
    }

    /// <summary>Forgets the account's password, and ends the logout.</summary>
    protected void LeaveAccount()
    {
        Cookie.SetPublic(LogonCookieData.NicknameKey, "");
        Cookie.SetPublic(CredentialKeys.Password, "");
        OnLogoutSuccess();
    }

    /// <summary>Logs in at the maker's account service. A player who gives up is told nothing.</summary>
    protected void AskService(bool isSwitch, ZrCallBackString onAccount, ZrCallBackString onFailed, string errorPrefix = "") =>
        ZrSDK.Logon(isSwitch, (errcode, errmsg, uid) =>
        {
            if (errcode == ZrSDK.Success)
                onAccount(uid);
            else
                onFailed(errcode == ZrSDK.Cancelled ? "" : errorPrefix + errmsg);
        }, OnLogoutSuccess);

    private static void Decline(ZrCallBackString? fFailed)
    {
        AlertManager.ShowMini(ZrLanguageBuiltin.notInheritInterfaceTip.value);
        fFailed?.Invoke("");
    }

    private static LogonBase? AdapterOn(SceneObject startup)
    {
        if (startup.Get<LogonBase>() is { } adapter)
            return adapter;
        if (_loadedLogonComponent)
        {
            Log.Error("err! 第三方登陆组件已加载！");
            return null;
        }

        _loadedLogonComponent = true;
        Log.Info("添加第三方组件！");
        return LogicUtils.IsOpenIOSVerifying() ? startup.Add<LogonOrigin>() : startup.Add<LogonZrSDK>();
    }
}
