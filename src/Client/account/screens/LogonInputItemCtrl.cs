/*
 * Wraps a text field and its tip line as a form row that reports its events by index. GetItem
 * creates the row and Init gives it the index, texts, content type and callbacks. Since each
 * callback receives the index, one handler can serve several rows.
 */
namespace Arvenhold.Client.Account;

/// <summary>One row of a form: a text field, and a line below it for a hint or an error.</summary>
public sealed class LogonInputItemCtrl : UIComponent
{
    private const string TemplatePath = "BuildOut/SceneTemplates/logon/LogonInputItem.template";

    public InputField InputBox = null!;
    public Text Tip = null!;

    /// <summary>
    /// Holds -1 until Init, but the callbacks are null until then too, so this starting value
    /// reaches no handler.
    /// </summary>
    private int _index = -1;
    private ZrCallBackInt? _onValueChangeCallBack;
    private ZrCallBackInt? _endEditCallBack;
    private ZrCallBackInt? _onClickCallBack;

    public string InputText => InputBox.Value;

    public static LogonInputItemCtrl GetItem(SceneObject parent) =>
        LogicUtils.AddChild<LogonInputItemCtrl>(parent, TemplatePath, goName: "LogonInputItem")!;

    /// <summary>The callbacks get the row's index.</summary>
    public void Init(int idx, string? tip, string? placeHolder, InputContent type,
        ZrCallBackInt? onValueChangeCallBack = null, ZrCallBackInt? endEditCallBack = null, ZrCallBackInt? onClickCallBack = null)
    {
        _index = idx;
        Tip.SetText(tip);
        InputBox.Placeholder?.SetText(placeHolder);
        InputBox.Content = type;
        _onValueChangeCallBack = onValueChangeCallBack;
        _endEditCallBack = endEditCallBack;
        _onClickCallBack = onClickCallBack;
    }

    /// <summary>An empty text keeps the present one.</summary>
    public void ShowTip(bool isShow, Color textColor, string? tipStr = "")
    {
        // Keeping the text lets the owner show or recolour the hint given to Init without passing
        // it again. The colour is set in either case, even when the line is being hidden.
        if (!string.IsNullOrEmpty(tipStr))
            Tip.SetText(tipStr);
        Tip.Color = textColor;
        Tip.SceneObject.Active = isShow;
    }

    public void ClearInputStr()
    {
        InputBox.SetSilently("");
        // Only hides the line; its text stays, and ShowTip without a text brings it back.
        Tip.SceneObject.Active = false;
    }

    /// <summary>
    /// Callbacks left out in Init are null, and their events are then ignored.
    /// </summary>
    public void OnClick() => _onClickCallBack?.Invoke(_index);

    public void OnEndEdit() => _endEditCallBack?.Invoke(_index);

    public void OnValueChange() => _onValueChangeCallBack?.Invoke(_index);
}
