using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Res;

/// <summary>A message with one button that needs no downloaded asset, so it can be shown from the first frame on.</summary>
public sealed class LoadingAlert : UIComponent
{
    private const string TemplatePath = "Startup/Prefabs/LoadingAlert";

    private static LoadingAlert? _inst;

    public Text TipInfo = null!;
    public Text ConfirmBtnLabel = null!;
    public SceneObject QuitBtn = null!;

    private ZrCallBackVoid? _onClickOk;

    public static void ShowModalWithOnlyOk(string info, ZrCallBackVoid? onClickOk) => GetInstance().ShowAlert(info, onClickOk);

    /// <summary>For a trouble that only the player can mend.</summary>
    /// <param name="wayOn">What the button does that does not quit.</param>
    public static void ShowOrQuit(string info, ZrLanguageKey<ZrLanguageBuiltin> wayOn, ZrCallBackVoid onClickOk)
    {
        var alert = GetInstance();
        alert.ShowAlert(info, onClickOk);
        alert.ConfirmBtnLabel.SetText(wayOn);
        alert.QuitBtn.Active = true;
    }

    public static LoadingAlert GetInstance() =>
        _inst = _inst.OrNull() ?? Startup.Show(TemplatePath, ZrBaseApp.inst?.defaultPanel).Get<LoadingAlert>()!;

    /// <summary>Replaces the message and the callback of one that is still shown.</summary>
    public void ShowAlert(string info, ZrCallBackVoid? onClickOk)
    {
        SceneObject.Active = true;
        QuitBtn.Active = false;
        showStaticLabelText();
        TipInfo.SetText(info);
        _onClickOk = onClickOk;
    }

    public void showStaticLabelText() => ConfirmBtnLabel.SetText(ZrLanguageBuiltin.confirm);

    public void OnClickOk()
    {
        SceneObject.Active = false;
        _onClickOk?.Invoke();
    }

    public void OnClickQuit() => Application.Quit();

    protected override void OnEnabled() => Transform.SiblingIndex = int.MaxValue;
}
