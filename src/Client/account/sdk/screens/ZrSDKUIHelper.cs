using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Account;

/// <summary>Without an error and without a result, the player has closed the screens.</summary>
public delegate void CallbackZrSDKLoginCompleted(string errmsg, LoginResultData? loginRst);

public delegate void ZrSDKCallbackSelectPayType(string errmsg, ZrSDKPayType type);

public enum ZrSDKFinishType
{
    None, FinishCancel, FinishLogin, FinishBind, FinishDeleteUser, FinishCheckRealname, FinishPay, FinishModifyPassword,
    FinishForgetPassword, FinishReport,
}

/// <summary>
/// Runs the account screens, one flow at a time: loads their scene, shows the first view, and calls back when the scene is gone
/// again. A callback's text is an error, and empty when there was none.
/// </summary>
public static class ZrSDKUIHelper
{
    private delegate void FlowEnd(ZrSDKFinishType type, string errmsg, object? backRst);

    public const int SORT_ORDER_USER_CENTER = 100, SORT_ORDER_LOGIN_VIEW = 200;
    public const int SORT_ORDER_SERVICE = 800, SORT_ORDER_ALERTINFO = 999;
    public const string Busy = "BUSY";

    /// <summary>The flow that runs. None for screens that a script has opened by itself.</summary>
    private static FlowEnd? _onEnd;
    private static bool _isEnding;

    static ZrSDKUIHelper() => World.Ended += () =>
    {
        IsBusy = false;
        _isEnding = false;
        ClearCallback();
    };

    /// <summary>From the opening of the scene until it is gone.</summary>
    public static bool IsBusy { get; private set; }

    /// <summary>The running flow ends without telling anybody.</summary>
    public static void ClearCallback() => _onEnd = null;

    /// <param name="zrsdkServerUrl">The service that the screens talk to.</param>
    /// <param name="appId">What this game is called there.</param>
    /// <param name="callback">Gets the scene's <see cref="ZrSDKUIManager"/>, or an error.</param>
    public static void OpenScene(string zrsdkServerUrl, string appId, ZrCallBackCommon callback)
    {
        if (IsBusy)
        {
            Log.Error("不能重复打开SDK登陆界面");
            callback(Busy, null);
            return;
        }

        IsBusy = true;
        SceneManager.LoadBeside(ZrSDKUIManager.SCENE_NAME);
        WaitObj.inst.Wait(null, () =>
        {
            if (ZrSDKUIManager.inst is { } manager)
            {
                manager.Init(zrsdkServerUrl, appId);
                callback(null, manager);
                return;
            }
            FinishWithSafeCallback(ZrSDKFinishType.None, "", null);
            callback(ZrSDKHelper.Unreadable, null);
        });
    }

    public static void BeginWithLogin(
        ZrSDKFirstViewType firstView, string zrsdkServerUrl, string appId, CallbackZrSDKLoginCompleted callbackFinish) =>
        Begin(zrsdkServerUrl, appId, () =>
        {
            if (firstView == ZrSDKFirstViewType.AutoLogin)
                ZrSDKAutoLogin.Show();
            else if (firstView == ZrSDKFirstViewType.RegisterWithoutLogin)
                ZrSDKRegisterView.Show(isVerifyRegister: true, isRegisterWithoutLoginBind: true);
            else
                ZrSDKLoginView.Show();
        }, (_, error, login) => callbackFinish(error, login as LoginResultData));

    public static void BeginWithBind(
        string zrsdkServerUrl, string appId, string username, bool isGuest, ZrCallBackString onFinish,
        ZrCallBackVoid? onCancel) =>
        Begin(zrsdkServerUrl, appId, () => ZrSDKBindView.Show(
            username, isGuest, () => Finish(ZrSDKFinishType.FinishBind), () => Cancel(onCancel)), UnlessCancelled(onFinish));

    public static void BeginWithDeleteUser(
        string zrsdkServerUrl, string appId, string username, string address, ZrCallBackString onFinish,
        ZrCallBackVoid? onCancel) =>
        Begin(zrsdkServerUrl, appId, () => ZrSDKDeleteUserView.Show(username, address, () =>
        {
            ZrSDK.lastLoginRst?.isDeleting = true;
            Finish(ZrSDKFinishType.FinishDeleteUser);
        }, () => Cancel(onCancel)), UnlessCancelled(onFinish));

    /// <summary>A check that the player closes ends without an error, too.</summary>
    public static void BeginWithCheckRealname(
        string zrsdkServerUrl, string appId, string username, string tips, bool showClose, ZrCallBackString callback) =>
        Begin(zrsdkServerUrl, appId, () => ZrSDKRealnameView.Show(username, tips, showClose, () =>
        {
            ZrSDKRealnameView.ShowExistedTips();
            Finish(ZrSDKFinishType.FinishCheckRealname);
        }, () => Finish(ZrSDKFinishType.FinishCheckRealname)), UnlessCancelled(callback));

    public static void BeginWithPay(
        string zrsdkServerUrl, string appId, string goodsTitle, float goodsPrice,
        ZrSDKCallbackSelectPayType callbackSelectPayType, ZrCallBackVoid? callbackCancel) =>
        Begin(zrsdkServerUrl, appId, () => ZrSDKPayView.Show(
            goodsTitle, goodsPrice, type => FinishWithSafeCallback(ZrSDKFinishType.FinishPay, "", type)), (end, error, chosen) =>
        {
            if (end == ZrSDKFinishType.FinishCancel)
                callbackCancel?.Invoke();
            else
                callbackSelectPayType(error, chosen as ZrSDKPayType? ?? ZrSDKPayType.None);
        });

    public static void BeginWithModifyPassword(string zrsdkServerUrl, string appId, ZrCallBackString callbackFinish) =>
        Begin(zrsdkServerUrl, appId, () => ZrSDKModifyView.Show(() => Finish(ZrSDKFinishType.FinishModifyPassword)),
            UnlessCancelled(callbackFinish));

    public static void BeginWithForgetPassword(string zrsdkServerUrl, string appId, ZrCallBackString callbackFinish) =>
        Begin(zrsdkServerUrl, appId, () => ZrSDKForgetView.Show(() => Finish(ZrSDKFinishType.FinishForgetPassword)),
            UnlessCancelled(callbackFinish));

    public static void BeginWithReportBug(
        string zrsdkServerUrl, string appId, string username, ZrCallBackString callbackFinish) =>
        Begin(zrsdkServerUrl, appId, () => ZrSDKReportBugView.Show(username, () => Finish(ZrSDKFinishType.FinishReport)),
            UnlessCancelled(callbackFinish));

    /// <summary>Closes the screens, and ends the running flow. One that is ending already keeps its first outcome.</summary>
    public static void FinishWithSafeCallback(ZrSDKFinishType finishType, string errmsg, object? backRst)
    {
        if (!IsBusy || _isEnding)
            return;
        _isEnding = true;
        ZrSDKUIManager.inst?.SceneObject.Destroy();
        SceneManager.Unload(ZrSDKUIManager.SCENE_NAME);
        WaitObj.inst.Wait(null, () =>
        {
            var onEnd = _onEnd;
            ClearCallback();
            IsBusy = false;
            _isEnding = false;
            onEnd?.Invoke(finishType, errmsg, backRst);
        });
    }

    /// <summary>Makes one of the service's overlays or rows, from the template of its class's name.</summary>
    internal static T Make<T>(Transform? parent = null, int? sortOrder = null) where T : Component
    {
        var made = Assets.Load<Template>("ZrSDKLoginPrefabs/" + typeof(T).Name)!.Instantiate(parent);
        if (sortOrder is { } order)
            made.Get<Canvas>()!.Order = order;
        return made.Get<T>()!;
    }

    private static void Begin(string zrsdkServerUrl, string appId, Action showFirstView, FlowEnd onEnd) =>
        OpenScene(zrsdkServerUrl, appId, (error, _) =>
        {
            if (error != null)
            {
                onEnd(ZrSDKFinishType.None, error, null);
                return;
            }
            _onEnd = onEnd;
            showFirstView();
        });

    private static FlowEnd UnlessCancelled(ZrCallBackString onFinish) => (end, error, _) =>
    {
        if (end != ZrSDKFinishType.FinishCancel)
            onFinish(error);
    };

    private static void Finish(ZrSDKFinishType type) => FinishWithSafeCallback(type, "", null);

    private static void Cancel(ZrCallBackVoid? onCancel)
    {
        Finish(ZrSDKFinishType.FinishCancel);
        onCancel?.Invoke();
    }
}
