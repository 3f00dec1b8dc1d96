using Arvenhold.Client.Shell;

namespace Arvenhold.Client.UI;

/// <summary>
/// The one door through which every feature tells the player something. Texts are finished ones, not keys. Tags in a message
/// are shown as they stand, so it may carry players' words.
/// </summary>
public static class AlertManager
{
    private const string Folder = "BuildOut/UITemplates/UIAlerts/";

    /// <summary>The holds of remote calls.</summary>
    private static readonly HashSet<string> _calls = [];

    static AlertManager() => World.Ended += _calls.Clear;

    /// <summary>The wait box or the loading overlay blocks the screen.</summary>
    public static bool IsWaiting => AlertWaitBox.IsHeld || AlertLoading.IsHeld;

    /// <summary>A remote call blocks it. The account screens, which lie above, do so too for as long as they are open.</summary>
    public static bool AwaitsReply => _calls.Count > 0;

    /// <summary>The parent of most boxes; before the game scene exists, the loading scene's canvas.</summary>
    internal static SceneObject? Panel => ZrBaseApp.inst?.defaultPanel ?? SceneObject.Find("Canvas");

    /// <summary>The parent of the boxes that lie over all screens and dialogs.</summary>
    internal static SceneObject? TopCanvas => ZrBaseApp.inst?.defaultScreenSpaceCanvas ?? Panel;

    /// <summary>A tip that fades by itself.</summary>
    public static void ShowMini(string? msg)
    {
        Log.Info(msg ?? "");
        AlertBoxMini.GetInstanceInactive()?.Show(msg, Color.White, Color.White);
    }

    public static void ShowBattleTip(string? msg, Color bgColor, Color lbColor)
    {
        Log.Info(msg ?? "");
        AlertBoxMini.GetInstanceInactive(isBattletip: true)?.Show(msg, bgColor, lbColor);
    }

    /// <summary>A notice that stays until the player closes it or the next one comes.</summary>
    public static void ShowPush(string? msg)
    {
        Log.Info(msg ?? "");
        AlertPush.inst?.Show(true, msg);
    }

    /// <summary>A message without buttons; a click closes it.</summary>
    public static void Show(string? msg)
    {
        // Calls tend to fail together, and the complaint of one must not take away the "Try again" of another.
        if (AlertBox.GetInstance() is { WaitsForOk: true })
            ShowMini(msg);
        else
            AlertBox.GetInstance()?.Show(msg, "", showOk: false, showCancel: false, isModal: false, null, null);
    }

    /// <summary>Closes the message, if it is still the one that stands there.</summary>
    public static void TakeBack(string? msg) => AlertBox.GetInstance()?.TakeBack(msg);

    /// <summary>OK and Cancel; a click beside the box closes it too. An empty label is the usual word.</summary>
    public static void Show(string? msg, AlertBox.OnOk? fOnOk, AlertBox.OnCancel? fOnCancel,
        AlertBox.OnCancel? clickMaskCallBack = null, string btnOkLabel = "", string btnCancelLabel = "") =>
        AlertBox.GetInstance()?.Show(msg, "", showOk: true, showCancel: true, isModal: false, fOnOk, fOnCancel,
            btnOkLabel: btnOkLabel, btnCancelLabel: btnCancelLabel, ClickMaskCallBack: clickMaskCallBack);

    /// <summary>Asks with OK and Cancel; when <paramref name="IsShow"/> is false, takes the OK for granted.</summary>
    public static void ShowModal(string? msg, AlertBox.OnOk? fOnOk, bool IsShow = true)
    {
        if (IsShow)
            ShowModal(msg, fOnOk, fOnCancel: null);
        else
            fOnOk?.Invoke();
    }

    public static void ShowModal(string? msg, AlertBox.OnOk? fOnOk, AlertBox.OnCancel? fOnCancel, int type = 1,
        string btnOkLabel = "", string btnCancelLabel = "", AlertBox.OnCancel? fOnCancelType2 = null, bool isShowtop = true) =>
        AlertBox.GetInstance()?.Show(msg, "", showOk: true, showCancel: true, isModal: true, fOnOk, fOnCancel,
            type, btnOkLabel, btnCancelLabel, fOnCancelType2, isShowtop);

    public static void ShowModalWithOnlyOk(string? msg, AlertBox.OnOk? fOnOk, int type = 1,
        string btnOkLabel = "", string btnCancelLabel = "", AlertBox.OnCancel? fOnCancelType2 = null, bool isShowtop = true) =>
        AlertBox.GetInstance()?.Show(msg, "", showOk: true, showCancel: false, isModal: true, fOnOk, null,
            type, btnOkLabel, btnCancelLabel, fOnCancelType2, isShowtop);

    /// <summary>Blocks the screen with a text until the returned id is given to <see cref="HideWaitBox"/>.</summary>
    public static string ShowWaitBox(string? msg) => AlertWaitBox.GetInstance()?.ShowWaitBoxWithText(msg) ?? "";

    public static void HideWaitBox(string? uuid) => AlertWaitBox.GetInstance()?.HideWaitBox(uuid);

    /// <summary>Blocks the screen until the returned id is given to <see cref="HideLoading"/>.</summary>
    /// <param name="needUI">Whether the spinner shows; the last call decides for all holders.</param>
    public static string ShowLoading(bool needUI = true) => AlertLoading.GetInstance()?.ShowLoading(needUI) ?? "";

    public static void HideLoading(string? uuid) => AlertLoading.GetInstance()?.HideLoading(uuid);

    /// <summary>Releases every hold of both, for when their holders will never be answered.</summary>
    public static void EndAllWaits()
    {
        AlertWaitBox.GetInstance()?.HideLoadingForce();
        AlertLoading.GetInstance()?.HideLoadingForce();
        _calls.Clear();
    }

    /// <summary>From now on a remote call that waits holds the wait box or, having no text, the loading overlay.</summary>
    public static void CoverRemoteCalls() => RpcClient.inst.SetupWaitUI(
        info =>
        {
            string uuid = string.IsNullOrEmpty(info) ? ShowLoading() : ShowWaitBox(info);
            _calls.Add(uuid);
            return uuid;
        },
        uuid =>
        {
            _calls.Remove(uuid ?? "");
            HideWaitBox(uuid);
            HideLoading(uuid);
        });

    /// <summary>Announces a rank; <paramref name="ranklv"/> is the texture path of its icon. For scripts only.</summary>
    public static void ShowRankTipBox(string? tittle, string? content, string ranklv) =>
        AlertRankTipBox.GetInstance()?.Show(tittle, content, ranklv);

    public static void ShowUnlockTipBoxWithBtn(string? content, string? leftTittle, string? rightTittle, string? iconPath,
        bool isLeftTittleMain, ZrCallBackVoid? okCallBack = null, ZrCallBackVoid? cancelCallBack = null,
        string okBtnText = "", string cancelBtnText = "", bool isShowEff = true) =>
        AlertUnlockTipBox.GetInstance()?.ShowUnlockBox(content, leftTittle, rightTittle, iconPath, isLeftTittleMain,
            okCallBack, cancelCallBack, okBtnText, cancelBtnText, isShowEff);

    public static void ShowUnlockTipBoxWithoutBtn(
        string? content, string? leftTittle, string? rightTittle, string? iconPath, bool isLeftTittleMain) =>
        AlertUnlockTipBox.GetInstance()?.ShowTipBox(content, leftTittle, rightTittle, iconPath, isLeftTittleMain);

    /// <summary>Makes an alert from its template's short name; null, and an error log, when there is none.</summary>
    public static SceneObject? JudgeInstantiate(string alertName, SceneObject? parent = null)
    {
        // The loading scene shows alerts before any bundle is there, so they are shipped with the game too.
        string path = $"{Folder}{alertName}.template";
        var template = (ZrResources.hasHandler ? ZrResources.Load<Template>(path) : null) ?? Assets.Load<Template>(path);
        if (template == null)
            Log.Error("没有找到此预置：" + path);
        return template?.Instantiate(parent.OrNull()?.Transform);
    }

    /// <summary>A new alert that stays hidden until it is filled.</summary>
    internal static T? MakeHidden<T>(string alertName) where T : Component
    {
        var box = JudgeInstantiate(alertName, Panel);
        box?.Active = false;
        return box?.Get<T>();
    }
}
