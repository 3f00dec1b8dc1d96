/*
 * Sends the typed name and number together with the account's username, and on success passes on
 * the age that the service returns before telling the caller. Show picks the panel and Init fills
 * it, so the buttons depend on both having run. Passing and closing each have their own callback,
 * and neither handler hides the panel itself.
 */
namespace Arvenhold.Client.Account;

/// <summary>Takes a legal name and an identity number, from which the service tells the player's age.</summary>
public sealed class ZrSDKRealnameView : ZrSDKView
{
    public InputField inputName = null!;
    public InputField inputId = null!;
    public SceneObject btnClose = null!;

    private string _username = "";
    private ZrCallBackVoid? _callbackFinish;
    private ZrCallBackVoid? _onCancel;

    public static void Show(
        string username, string tips, bool showClose, ZrCallBackVoid callback, ZrCallBackVoid? onCancel) =>
        Manager.Show(Manager.ContentRealname).Init(username, tips, showClose, callback, onCancel);

    /// <summary>Without its close button, the only way out is to pass.</summary>
    public void Init(string username, string tips, bool showClose, ZrCallBackVoid onFinish, ZrCallBackVoid? onCancel)
    {
        _username = username;
        _callbackFinish = onFinish;
        _onCancel = onCancel;
        btnClose.Active = showClose;
        Manager.AlertTips(tips == "" ? ZrSDKTextLanguage.GetLang("REALNAME_VIEW_TIPS") : tips, isError: false);
    }

    /// <summary>Says what the verified age means for playing.</summary>
    public static void ShowExistedTips() => AlertManager.ShowModalWithOnlyOk(
        (ZrSDK.lastLoginRst?.realNameAge >= LoginResultData.AdultAge
            ? LangDicAccount.verifiedAdult : LangDicAccount.verifiedMinor)
        .value, null);

    public void OnClickClose() => _onCancel?.Invoke();

    /// <summary>
    /// A refusal is shown as a tip by Send and skips the handler below, so the login data stays as
    /// it was.
    /// </summary>
    public void OnClickConfirm() => SendWithDevice("zrsdk.logic_realname.submitRealname",
        new() { ["username"] = _username, ["realname"] = Typed(inputName), ["idnumber"] = Typed(inputId) }, data =>
        {
            int age = new RecordReader(data).Int("realNameAge");
            // Without a login result there is nothing to update, but the age still reaches the pay
            // limit below.
            if (ZrSDK.lastLoginRst is { } login)
            {
                login.realNameAge = age;
                login.needCheckRealname = false;
            }
            ZrSDKUIManager.InitNonageMaxPayPrice(false, age);
            ZrSDKLoginOnlineChecker.inst.StopCheckGuest();
            // Comes last, so the caller finds the age and pay limit set and the guest check
            // stopped.
            _callbackFinish?.Invoke();
        });
}
