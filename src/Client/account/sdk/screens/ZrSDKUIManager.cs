namespace Arvenhold.Client.Account;

/// <summary>The root of the account screens. It shows one panel at a time, and makes one call to the service at a time.</summary>
public sealed partial class ZrSDKUIManager : Component
{
    public const string SCENE_NAME = "ZrSDKUICanvas";
    public const string Busy = "ERROR: BUSY";

    private const int HiddenDigits = 4;

    private static ZrSDKUIManager? _inst;

    public ZrSDKPayView ContentPay = null!;
    public ZrSDKLoginView ContentLogin = null!;
    public ZrSDKRegisterView ContentRegister = null!;
    public ZrSDKRegisterView ContentRegisterVerify = null!;
    public ZrSDKModifyView ContentModify = null!;
    public ZrSDKForgetView ContentForget = null!;
    public ZrSDKBindView ContentBind = null!;
    public ZrSDKDeleteUserView ContentDeleteUser = null!;
    public ZrSDKReportBugView ContentReportBug = null!;
    public ZrSDKAutoLogin ContentAutoLogin = null!;
    public ZrSDKRealnameView ContentRealname = null!;
    public SceneObject BtnClose = null!;
    public ZrSDKTabOperation tabOperation = null!;

    private string _zrsdkServerUrl = "";
    private bool _isRequesting;
    private string? uuid;

    /// <summary>None while the scene is not loaded.</summary>
    public static ZrSDKUIManager? inst => _inst.OrNull();

    public static string deviceId => ZrUtilDeviceId.Get();

    public string appId { get; private set; } = "";

    public ZrSDKView? curContent { get; private set; }

    public ZrSDKLoginAlertLoading alertLoading { get; private set; } = null!;

    public static string GetHidedPhone(string phone) => phone[..Math.Max(0, phone.Length - HiddenDigits)] + "****";

    /// <summary>To be called before anything else.</summary>
    public void Init(string zrsdkServerUrl, string appId)
    {
        _zrsdkServerUrl = zrsdkServerUrl;
        this.appId = appId;
        alertLoading = ZrSDKLoginAlertLoading.Create(Transform);
    }

    public void HideAll()
    {
        curContent?.SceneObject.Active = false;
        BtnClose.Active = false;
    }

    public T Show<T>(T panel, bool needCloseBtn = false) where T : ZrSDKView
    {
        HideAll();
        curContent = panel;
        panel.SceneObject.Active = true;
        AlertTips("", isError: false);
        tabOperation.ResetItems(panel.SceneObject);

        // The panels differ in size, and the button sits on the corner of whichever is shown.
        BtnClose.Transform.SetParent(panel.Transform, keepWorldPlacement: false);
        BtnClose.Active = needCloseBtn;
        return panel;
    }

    public void OnClickClose() => ZrSDKUIHelper.FinishWithSafeCallback(ZrSDKFinishType.FinishCancel, "", null);

    /// <summary>Without a colour the line is red, whether or not the message is an error.</summary>
    public void AlertTips(string message, bool isError, Color? colour = null)
    {
        if (curContent == null)
            return;
        if (curContent.SceneObject.Child("Tips")?.Get<Text>() is not { } tips)
        {
            Log.Error("此界面没有Tips对象，无法显示提示，提示：" + message);
            return;
        }
        tips.SetText(message);
        tips.Color = colour ?? Theme.Color("complaint");
    }

    /// <summary>Adds the app id. Once the screens are closed, the answer is dropped.</summary>
    public void Request(string route, MessageMap request, ZrCallBackCommon callback)
    {
        if (_isRequesting)
        {
            Log.Error("请求中，请稍后...");
            callback(Busy, null);
            return;
        }

        _isRequesting = true;
        string hold = alertLoading.ShowLoading();
        request["appId"] = appId;
        ZrSDKHelper.Request(_zrsdkServerUrl, route, request, (error, data) =>
        {
            if (this == null)
                return;
            _isRequesting = false;
            alertLoading.HideLoading(hold);
            callback(error, data);
        });
    }

    public void RequestGetVerifyCode(string destAddress, string username, string verifyType, ZrCallBackCommon callback) =>
        Request(
        "zrsdk.logic_verify_code.ajaxGetVerifyCode",
        new() { ["destAddress"] = destAddress, ["username"] = username, ["verifyType"] = verifyType }, callback);

    public void RequestLastUsersByDevice(ZrCallBackCommon callback) =>
        Request("zrsdk.logic_login.getLastLoginUser", new() { ["deviceId"] = deviceId }, callback);

    protected override void OnAwake()
    {
        _inst = this;

        // A guest's time can run out in a battle, whose end must not take the check away.
        SceneObject.KeepAcrossScenes();
        SceneObject.Get<Canvas>()!.Order = ZrSDKUIHelper.SORT_ORDER_LOGIN_VIEW;
    }

    protected override void OnEnabled() => uuid = AlertManager.ShowLoading();

    protected override void OnDisabled()
    {
        if (!World.Current.IsEnding)
            AlertManager.HideLoading(uuid);
    }
}
