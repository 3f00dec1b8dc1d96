/*
 * Shows a piece of advice beside a character's picture and reports the answer through callbacks.
 * Show or a derived class's own factory creates the dialog, then Init fills it and opens it. Both
 * answers hide the dialog and reach OnClose, where a derived class can use ExParam.
 */
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Modes;

/// <summary>Somebody gives the player a piece of advice, with up to two answers.</summary>
public class TipDialogWithNPCCtrl : ZrBaseDialog
{
    private const string TemplatePath = "BuildOut/SceneTemplates/UIPrefabs/Dialog/TipDialogWithNPC.prefab";

    public RawImage BG = null!, Npc = null!;
    public Text TipInfo = null!, ConfirmBtnText = null!, CancelBtnText = null!;
    public SceneObject ConfirmBtn = null!, CancelBtn = null!, CloseBtn = null!;

    private ZrCallBackVoid? _hideCallBack, _confirmCallBack;

    /// <summary>What the caller hands through to <see cref="OnClose"/>.</summary>
    protected object? ExParam { get; private set; }

    public static TipDialogWithNPCCtrl Show() =>
        LogicUtils.AddChild<TipDialogWithNPCCtrl>(App.inst.defaultPanel, TemplatePath, isSetSizeZero: true)!;

    /// <param name="hideCallBack">Of the cancel button. The close button calls nothing.</param>
    public void Init(string tip, string npcTextureName, string confirmBtnText, string cancelBtnText, bool showConfirmBtn,
        bool showCancelBtn, bool showCloseBtn, ZrCallBackVoid? confirmCallBack, ZrCallBackVoid? hideCallBack, object? exParam)
    {
        EffectUtils.ShowBlurEffect(null, BG);
        TipInfo.SetText(tip);
        ConfirmBtnText.SetText(confirmBtnText);
        CancelBtnText.SetText(cancelBtnText);
        ConfirmBtn.Active = showConfirmBtn;
        CancelBtn.Active = showCancelBtn;
        CloseBtn.Active = showCloseBtn;
        _confirmCallBack = confirmCallBack;
        _hideCallBack = hideCallBack;
        ExParam = exParam;
        ZrResourcesHelper.LoadTextureToRawImage(Npc, "Persons/" + npcTextureName);
        // Comes last, so that the dialog opens with its texts, buttons and callbacks in place.
        ShowDialog();
    }

    public void OnClickConfirm()
    {
        HideDialog();
        // Before the callback, which may leave for another scene; what OnClose stores is written
        // by then. Cancel does it the other way round.
        OnClose();
        _confirmCallBack?.Invoke();
    }

    public void OnClickCancel()
    {
        HideDialog();
        _hideCallBack?.Invoke();
        OnClose();
    }

    public void ClickBG()
    {
        // A click beside the dialog counts as cancel only if neither answer is offered. With even
        // one of the buttons showing it does nothing, so the player has to choose.
        if (!ConfirmBtn.Active && !CancelBtn.Active)
            OnClickCancel();
    }

    /// <summary>The player has answered, either way.</summary>
    protected virtual void OnClose() { }
}
