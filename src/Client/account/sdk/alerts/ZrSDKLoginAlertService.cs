namespace Arvenhold.Client.Account;

public enum ZrSDKLoginAlertServiceType
{
    /// <summary>Both pages in turn, for the device's first consent.</summary>
    All,
    ServiceInfo,
    Privacy,
}

/// <summary>The terms and the privacy policy. They come before any call to the service, so the texts are ours.</summary>
public sealed class ZrSDKLoginAlertService : Component
{
    public const string ConsentKey = "__ZrSDK_SERVICE_OK";

    public SceneObject content1 = null!;
    public SceneObject content2 = null!;
    public Text textOk = null!;

    private ZrSDKLoginAlertServiceType _type;
    private ZrCallBackBool? _callback;

    /// <param name="type">Which pages.</param>
    /// <param name="callback">True after the last OK, or at once when the consent was given earlier.</param>
    public static void Show(ZrSDKLoginAlertServiceType type, ZrCallBackBool? callback = null)
    {
        bool asksConsent = type == ZrSDKLoginAlertServiceType.All;
        if (asksConsent && Preferences.GetInt(ConsentKey) == 1)
        {
            callback?.Invoke(true);
            return;
        }

        var alert = ZrSDKUIHelper.Make<ZrSDKLoginAlertService>(sortOrder: ZrSDKUIHelper.SORT_ORDER_SERVICE);
        alert._type = type;
        alert._callback = callback;
        alert.textOk.SetText(asksConsent ? LangDicAccount.agree.value : ZrLanguageBuiltin.confirm.value);
        alert.ShowPage(isPrivacy: type == ZrSDKLoginAlertServiceType.Privacy);
    }

    public void OnClickOK()
    {
        if (_type == ZrSDKLoginAlertServiceType.All)
        {
            if (content1.Active)
            {
                ShowPage(isPrivacy: true);
                return;
            }
            Preferences.SetInt(ConsentKey, 1);
            Preferences.Save();
        }
        Close(true);
    }

    public void OnClickClose() => Close(false);

    // A change of scene takes the alert along, and whoever waits for it must not be left waiting.
    protected override void OnDestroyed()
    {
        if (!World.Current.IsEnding)
            _callback?.Invoke(false);
    }

    private void ShowPage(bool isPrivacy)
    {
        content1.Active = !isPrivacy;
        content2.Active = isPrivacy;
    }

    private void Close(bool isAccepted)
    {
        Interlocked.Exchange(ref _callback, null)?.Invoke(isAccepted);
        SceneObject.Destroy();
    }
}
