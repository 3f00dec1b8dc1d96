using Arvenhold.Client.Shell;

namespace Arvenhold.Client.UI;

/// <summary>A character steps in to tell the player something, and may offer to lead the way.</summary>
public sealed class MysteryTipCtrl : ZrBaseDialog
{
    private const string TemplatePath = "BuildOut/SceneTemplates/MysteryTip/MysteryTipDialog";

    public RawImage BG = null!, Npc = null!;
    public Text TipInfo = null!;
    public SceneObject NowBtn = null!, LaterBtn = null!, CloseHint = null!;

    private ZrCallBackVoid? _confirmCallBack, _hideCallBack;

    /// <param name="tip">What the character says.</param>
    /// <param name="isBlack">The smuggler speaks instead of the sister.</param>
    /// <param name="showNowBtn">Offers "go now".</param>
    /// <param name="showLaterBtn">Offers "later". With neither button, a click anywhere closes the tip.</param>
    /// <param name="confirmCallBack">Runs for "go now", before the tip closes.</param>
    /// <param name="hideCallBack">Runs whichever way the tip is closed.</param>
    public static void Show(string tip, bool isBlack, bool showNowBtn, bool showLaterBtn,
        ZrCallBackVoid? confirmCallBack, ZrCallBackVoid? hideCallBack) =>
        LogicUtils.AddChild<MysteryTipCtrl>(App.inst.defaultPanel, TemplatePath, isSetSizeZero: true)!
            .Init(tip, isBlack, showNowBtn, showLaterBtn, confirmCallBack, hideCallBack);

    /// <inheritdoc cref="Show"/>
    public void Init(string tip, bool isBlack, bool showNowBtn, bool showLaterBtn,
        ZrCallBackVoid? confirmCallBack, ZrCallBackVoid? hideCallBack)
    {
        _confirmCallBack = confirmCallBack;
        _hideCallBack = hideCallBack;
        NowBtn.Active = showNowBtn;
        LaterBtn.Active = showLaterBtn;
        CloseHint.Active = !showNowBtn && !showLaterBtn;
        ShowUIText(tip);
        Npc.Texture = ZrResourcesHelper.LoadTextureFromContainer($"Persons/tutorial_npc{(isBlack ? 3 : 4)}.png");
        EffectUtils.ShowBlurEffect(null, BG);
    }

    public void ShowUIText(string tip) => TipInfo.SetText(tip);

    public void OnClickGoNow()
    {
        _confirmCallBack?.Invoke();
        OnClickLater();
    }

    public void OnClickLater()
    {
        var hidden = _hideCallBack;
        _confirmCallBack = _hideCallBack = null;
        HideDialog();
        hidden?.Invoke();
    }

    public void ClickBG()
    {
        if (CloseHint.Active)
            OnClickLater();
    }
}
