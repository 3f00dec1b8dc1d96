using Arvenhold.Client.Shell;

namespace Arvenhold.Client.UI;

/// <summary>Asks for one text, which may not be empty. There is one box at a time.</summary>
public sealed class InputBoxCtrl : ZrBaseDialog
{
    private const string TemplatePath = "BuildOut/UITemplates/Dialog/InputBox";

    private static InputBoxCtrl? _instance;

    public InputField Input = null!;
    public Text InputFieldTip = null!;
    public Text TipsText = null!;
    public RawImage BG = null!;

    private ZrCallBackString? _confirmCallBack;
    private ZrCallBackVoid? _cancelCallBack;

    public static InputBoxCtrl GetInstance() => _instance =
        _instance.OrNull() ?? LogicUtils.AddChild<InputBoxCtrl>(AlertManager.Panel, TemplatePath, isSetSizeZero: true)!;

    public void Init(string? inputFieldTip, string? tipInfo, ZrCallBackString? confirmCallBack, ZrCallBackVoid? cancelCallBack)
    {
        Input.Value = "";
        Transform.SetAsLastSibling();
        InputFieldTip.SetText(inputFieldTip);
        TipsText.SetText(tipInfo);
        _confirmCallBack = confirmCallBack;
        _cancelCallBack = cancelCallBack;
        EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();
        Input.Focus();
    }

    public void ClickConfirmCallBack()
    {
        if (Input.Value.Length == 0)
        {
            AlertManager.ShowMini(LangDicCommon.nullContentTip.value);
            return;
        }

        Retire();
        _confirmCallBack?.Invoke(Input.Value);
        HideDialog();
    }

    public void ClickCancelCallBack()
    {
        Retire();
        _cancelCallBack?.Invoke();
        HideDialog();
    }

    // A callback that asks the next question must get a new box, not this one on its way out.
    private void Retire()
    {
        _instance = null;
        Input.Unfocus();
    }
}
