/*
 * Shows an input box for a name and hands the result back through callbacks. A caller gets the box
 * from GetInstance and then calls ShowChangeNameBox, which stores the three callbacks and resets
 * the field. Each of the confirm, cancel and quit handlers ends in Close, which hides the box and
 * then runs the callback that belongs to it. The random button only fills the field and leaves the
 * box open.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Players;

/// <summary>Asks for a new name, the player's own or a deck's. Checking and sending it is the caller's business.</summary>
public sealed class ChangeNameBox : ZrBaseDialog
{
    private const string TemplatePath = "BuildOut/UITemplates/Dialog/ChangeNameBoxUI";
    private const string RandomNameRoute = "main.logic_player_information.on_randomName";

    private static ChangeNameBox? _instance;

    public InputField inputName = null!;
    public Text tipsText = null!, InputTip = null!;
    public RawImage BG = null!;
    public SceneObject RandBtn = null!;

    private ZrCallBackString? _clickConfirmBtnCallBack;
    private ZrCallBackVoid? _clickCancelBtnCallBack, _clickQuiteBtnCallBack;

    /// <summary>
    /// A box that is still open is used again; otherwise a new one is made and remembered.
    /// </summary>
    public static ChangeNameBox GetInstance() => _instance = _instance.OrNull() is { IsOpen: true } open
        ? open
        : LogicUtils.AddChild<ChangeNameBox>(AlertManager.Panel, TemplatePath, isSetSizeZero: true)!;

    /// <param name="isShowTip">Says what a new nickname costs.</param>
    public void ShowChangeNameBox(string? inputTip, ZrCallBackString? confirmCallback, ZrCallBackVoid? cancelCallback,
        ZrCallBackVoid? quiteCallback, bool isShowRandBtn, bool isShowTip)
    {
        // On a box that is already open this replaces the earlier caller's callbacks, which are
        // then not called any more.
        _clickConfirmBtnCallBack = confirmCallback;
        _clickCancelBtnCallBack = cancelCallback;
        _clickQuiteBtnCallBack = quiteCallback;
        Transform.SetAsLastSibling();
        tipsText.SceneObject.Active = isShowTip;
        RandBtn.Active = isShowRandBtn;
        inputName.Value = "";
        tipsText.SetText(Player.LocalPlayer.ChangeNameTime < 1
            ? LangDicPlayerInfo.freeChangeNameForFirst
            : LangDicPlayerInfo.changeNameCostTip);
        InputTip.SetText(inputTip);
        EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();
        inputName.Focus();
    }

    /// <summary>
    /// The callback gets the text just as it was typed, even when it is empty.
    /// </summary>
    public void OnClickConfirmBtn() => Close(() => _clickConfirmBtnCallBack?.Invoke(inputName.Value));

    public void OnClickCancelBtn() => Close(_clickCancelBtnCallBack);

    public void OnClickQuiteBtn() => Close(_clickQuiteBtnCallBack);

    public void OnClickRandomBtn() => RpcClient.For(this).Newest().Rpc(RandomNameRoute, null, reply =>
    {
        // A reply that is not a string leaves the player's own text in place.
        if (reply is string name)
            inputName.Value = name;
        else
            Log.Info("没有获取到数据");
    }, AlertManager.ShowMini);

    private void Close(ZrCallBackVoid? callback)
    {
        inputName.Unfocus();
        // Hidden before the callback runs: a callback that asks for a name again would otherwise
        // be given this box, still open, and then see it hidden.
        HideDialog();
        callback?.Invoke();
    }
}
