/*
 * Opens a dialog that shows one offered card with its simple skill text. Show creates it on the
 * default panel and hands the reward to ShowDialogContent, which blurs the background, opens the
 * dialog and fills in the card. Closing destroys the object.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Corps;
using Arvenhold.Client.Shell;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

/// <summary>A card that is on offer, large and with its skills.</summary>
public sealed class AwardDetailDialogCtrl : ZrBaseDialog
{
    private const string TemplatePath = "BuildOut/SceneTemplates/PVEScene/AwardDetailDialog";

    public RawImage Bg = null!;
    public SceneObject CardIconContainer = null!;
    public Text SkillTip = null!;

    public static AwardDetailDialogCtrl Show(ResData data)
    {
        var dialog = LogicUtils.AddChild<AwardDetailDialogCtrl>(App.inst.defaultPanel, TemplatePath, isSetSizeZero: true)!;
        dialog.ShowDialogContent(data);
        return dialog;
    }

    public void ShowDialogContent(ResData data)
    {
        EffectUtils.ShowBlurEffect(null, Bg);
        ShowDialog();
        CardIconContainer.Active = isCardType(data.boxResType);
        // Other rewards stop here, and so does a card without its cardInfo; SkillTip then keeps
        // the text the template gave it.
        if (!CardIconContainer.Active || data.cardInfo is not { } card)
            return;
        CardIconForUICtrl.ShowCard(card, CardIconContainer.Transform, isCanBeClick: false, corpsType: CorpsType.Default);
        SkillTip.SetText(card.SimpleSkillDesc);
    }

    public static bool isCardType(ResType bType) => bType == ResType.Card;

    public void OnClickCloseDialog() => SceneObject.Destroy();
}
