using Arvenhold.Client.Shell;

namespace Arvenhold.Client.UI;

/// <summary>The standard message box. A second alert replaces the first one's text, buttons and callbacks.</summary>
public sealed class AlertBox : ZrBaseDialog
{
    private const string TemplatePath = "BuildIn/AlertBox/AlertBox.template";

    private static AlertBox? _instance;

    public SceneObject BtnOk = null!;
    public SceneObject BtnCancel = null!;
    public Text OKBtnText = null!;
    public Text CancelBtnText = null!;
    public Text labelContent = null!;
    public RawImage BGImage = null!;

    /// <summary>Keeps clicks on the box from the mask; off when there is no button to aim at.</summary>
    public HitArea Body = null!;

    /// <summary>Stands in place of the buttons when there are none.</summary>
    public SceneObject CloseHint = null!;

    public OnOk? onOk;
    public OnCancel? onCancel;
    public OnCancel? onOkCancelType2;

    private OnCancel? _clickMaskCallBack;
    private string? _message;
    private bool _isModal = true;
    private Vector2 _originOkPos;

    public delegate void OnOk();

    public delegate void OnCancel();

    /// <summary>Its one button is the way on, as in "Try again".</summary>
    public bool WaitsForOk { get; private set; }

    public static AlertBox? GetInstance()
    {
        if (_instance == null)
        {
            _instance = LogicUtils.AddChild<AlertBox>(AlertManager.TopCanvas, TemplatePath, isSetSizeZero: true);
            _instance?._originOkPos = _instance.BtnOk.Rect!.AnchoredPosition;
            _instance?.SceneObject.Active = false;
        }
        return _instance;
    }

    /// <summary>The box has one title and is always on top; those two arguments are there for scripts.</summary>
    public void Show(string? msg, string? title, bool showOk, bool showCancel, bool isModal, OnOk? fOnOk, OnCancel? fOnCancel,
        int type = 1, string btnOkLabel = "", string btnCancelLabel = "", OnCancel? fOnCancelType2 = null,
        bool isShowTop = true, OnCancel? ClickMaskCallBack = null)
    {
        if (!SceneObject.Active)
            EffectUtils.ShowBlurEffect(SceneObject, BGImage);

        onOk = fOnOk;
        onCancel = fOnCancel;
        _clickMaskCallBack = ClickMaskCallBack;
        _isModal = isModal;
        WaitsForOk = isModal && !showCancel && fOnOk != null;
        if (type == 2)
            onOkCancelType2 = fOnCancelType2;

        _message = msg;
        labelContent.SetText(msg);
        OKBtnText.SetText(string.IsNullOrEmpty(btnOkLabel) ? ZrLanguageBuiltin.confirm.value : btnOkLabel);
        CancelBtnText.SetText(string.IsNullOrEmpty(btnCancelLabel) ? ZrLanguageBuiltin.cancel.value : btnCancelLabel);
        ShowButtons(showOk, showCancel);
        Transform.SetAsLastSibling();
    }

    /// <summary>Closes the box as a click on the mask does.</summary>
    public void Hide()
    {
        var clicked = _clickMaskCallBack;
        Close();
        clicked?.Invoke();
    }

    /// <summary>Closes the box if that is what it says.</summary>
    public void TakeBack(string? msg)
    {
        if (_message != null && _message == msg)
            Hide();
    }

    /// <summary>Takes back a question that may be left open, as when its screen has given way to a battle.</summary>
    public void DropQuestion()
    {
        if (SceneObject.Active && BtnCancel.Active && !_isModal)
            Hide();
    }

    public void OnBtnClickOk()
    {
        var chosen = onOk;
        Close();
        chosen?.Invoke();
    }

    public void OnBtnClickNo()
    {
        var chosen = onCancel;
        Close();
        chosen?.Invoke();
    }

    /// <summary>Runs the mask's callback, then Cancel's. For scripts only.</summary>
    public void OnBtnClickCancel()
    {
        // The mask's callback may show the next alert, which replaces the callbacks.
        var cancelled = onCancel;
        Hide();
        cancelled?.Invoke();
    }

    public void OnBtnClickMask()
    {
        if (!_isModal)
            Hide();
    }

    /// <summary>No key answers a question, and none reaches what lies beneath it.</summary>
    public override void GoBack() { }

    private void ShowButtons(bool showOk, bool showCancel)
    {
        BtnOk.Active = showOk;
        BtnCancel.Active = showCancel;
        BtnOk.Rect!.AnchoredPosition = showCancel ? _originOkPos : _originOkPos with { X = 0 };
        Body.CatchesPointer = showOk || showCancel;
        CloseHint.Active = !Body.CatchesPointer && !_isModal;
    }

    private void Close()
    {
        EffectUtils.CancelBlurEffect(SceneObject);
        SceneObject.Active = WaitsForOk = false;

        // The box stays for the next alert, and would keep the screens that have asked in memory.
        (onOk, onCancel, onOkCancelType2, _clickMaskCallBack, _message) = (null, null, null, null, null);
    }
}
