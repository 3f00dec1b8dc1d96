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

    private static FlowEnd? _onEnd;

    static ZrSDKUIHelper() => World.Ended += () => (IsBusy, _onEnd) = (false, null);

    /// <summary>From the opening of the scene until it is gone.</summary>
    public static bool IsBusy { get; private set; }

    public static void BeginWithLogin(ZrSDKFirstViewType firstView, CallbackZrSDKLoginCompleted callbackFinish) => OpenScene(() =>
    {
        if (firstView == ZrSDKFirstViewType.AutoLogin)
            ZrSDKAutoLogin.Show();
        else if (firstView == ZrSDKFirstViewType.RegisterWithoutLogin)
            ZrSDKRegisterView.Show(isVerifyRegister: true, isRegisterWithoutLoginBind: true);
        else
            ZrSDKLoginView.Show();
    }, (_, error, login) => callbackFinish(error, login as LoginResultData));

    public static void BeginWithBind(string username, bool isGuest, ZrCallBackString onFinish, ZrCallBackVoid? onCancel) => Begin(
        () => ZrSDKBindView.Show(username, isGuest, () => Finish(ZrSDKFinishType.FinishBind), () => Cancel(onCancel)), onFinish);

    public static void BeginWithDeleteUser(
        string username, string address, ZrCallBackString onFinish, ZrCallBackVoid? onCancel) =>
        Begin(() => ZrSDKDeleteUserView.Show(username, address, () =>
        {
            ZrSDK.lastLoginRst?.isDeleting = true;
            Finish(ZrSDKFinishType.FinishDeleteUser);
        }, () => Cancel(onCancel)), onFinish);

    /// <summary>A check that the player closes ends without an error, too.</summary>
    public static void BeginWithCheckRealname(string username, string tips, bool showClose, ZrCallBackString callback) =>
        Begin(() => ZrSDKRealnameView.Show(username, tips, showClose, () =>
        {
            ZrSDKRealnameView.ShowExistedTips();
            Finish(ZrSDKFinishType.FinishCheckRealname);
        }, () => Finish(ZrSDKFinishType.FinishCheckRealname)), callback);

    public static void BeginWithPay(
        string goodsTitle, float goodsPrice, ZrSDKCallbackSelectPayType callbackSelectPayType, ZrCallBackVoid? callbackCancel) =>
        OpenScene(
            () => ZrSDKPayView.Show(goodsTitle, goodsPrice, type => FinishWithSafeCallback(ZrSDKFinishType.FinishPay, "", type)),
            (end, error, chosen) =>
            {
                if (end == ZrSDKFinishType.FinishCancel)
                    callbackCancel?.Invoke();
                else
                    callbackSelectPayType(error, chosen as ZrSDKPayType? ?? ZrSDKPayType.None);
            });

    public static void BeginWithModifyPassword(ZrCallBackString callbackFinish) =>
        Begin(() => ZrSDKModifyView.Show(() => Finish(ZrSDKFinishType.FinishModifyPassword)), callbackFinish);

    public static void BeginWithForgetPassword(ZrCallBackString callbackFinish) =>
        Begin(() => ZrSDKForgetView.Show(() => Finish(ZrSDKFinishType.FinishForgetPassword)), callbackFinish);

    public static void BeginWithReportBug(string username, ZrCallBackString callbackFinish) =>
        Begin(() => ZrSDKReportBugView.Show(username, () => Finish(ZrSDKFinishType.FinishReport)), callbackFinish);

    /// <summary>Ends the running flow. One that is ending already keeps its first outcome.</summary>
    public static void FinishWithSafeCallback(ZrSDKFinishType finishType, string errmsg, object? backRst)
    {
        if (Interlocked.Exchange(ref _onEnd, null) is not { } onEnd)
            return;
        ZrSDKUIManager.inst?.SceneObject.Destroy();
        SceneManager.Unload(ZrSDKUIManager.SCENE_NAME);
        WaitObj.inst.Wait(null, () =>
        {
            IsBusy = false;
            onEnd(finishType, errmsg, backRst);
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

    private static void Finish(ZrSDKFinishType type) => FinishWithSafeCallback(type, "", null);

    private static void Cancel(ZrCallBackVoid? onCancel)
    {
        Finish(ZrSDKFinishType.FinishCancel);
        onCancel?.Invoke();
    }

    private static void Begin(Action showFirstView, ZrCallBackString onFinish) => OpenScene(showFirstView, (end, error, _) =>
    {
        if (end != ZrSDKFinishType.FinishCancel)
            onFinish(error);
    });

    private static void OpenScene(Action showFirstView, FlowEnd onEnd)
    {
        if (IsBusy)
        {
            Log.Error("不能重复打开SDK登陆界面");
            onEnd(ZrSDKFinishType.None, Busy, null);
            return;
        }

        IsBusy = true;
        _onEnd = onEnd;
        SceneManager.LoadBeside(ZrSDKUIManager.SCENE_NAME);
        WaitObj.inst.Wait(null, () =>
        {
            if (ZrSDKUIManager.inst == null)
                FinishWithSafeCallback(ZrSDKFinishType.None, ZrSDKHelper.Unreadable, null);
            else
                showFirstView();
        });
    }
}
