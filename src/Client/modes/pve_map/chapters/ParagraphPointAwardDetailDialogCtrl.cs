/*
 * Opens a dialog over the default panel with the contents of a chapter's award and a text the
 * caller has already formatted. Show asks the award whether it is a single thing and then takes
 * one of two paths: ShowSingle for one card or resource, ShowSeveral for a list with a possible
 * extra chest. The container of the other path is switched off, so its widgets are left unfilled.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Corps;
using Arvenhold.Client.Shell;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

/// <summary>What a chapter's award holds, and what must be done for it.</summary>
public sealed class ParagraphPointAwardDetailDialogCtrl : ZrBaseDialog
{
    public RawImage Bg = null!, RawImgIcon = null!;
    public Text Description = null!, SkillTip = null!, ResCount = null!;
    public SceneObject SingleAwardContainer = null!, AwardIconContainer = null!, CardIconContainer = null!,
        SkillTipContainer = null!;
    public Transform CardIconForBg = null!, CardIconForFoint = null!;
    public SceneObject MultiAwardContainer = null!, FixedAwardContainer = null!, ExtraBoxCardInfoContainer = null!;
    public SceneObject[] ExtraCardList = [];
    public Text[] ExtraCardTxtInfoList = [];

    public static ParagraphPointAwardDetailDialogCtrl Show(ParagarphPointAwardInfo data, string descContent)
    {
        var dialog = LogicUtils.AddChild<ParagraphPointAwardDetailDialogCtrl>(
            ZrBaseApp.inst!.defaultPanel, PVEMap.DialogTemplates + "ParagraphPointAwardDetailDialog", isSetSizeZero: true)!;
        dialog.Description.SetText(descContent);
        var single = data.GetSingleShowBoxResData();
        dialog.SingleAwardContainer.Active = single != null;
        dialog.MultiAwardContainer.Active = single == null;
        if (single != null)
            dialog.ShowSingle(single);
        else
            dialog.ShowSeveral(data);
        EffectUtils.ShowBlurEffect(dialog.SceneObject, dialog.Bg);
        return dialog;
    }

    public void OnClickCloseDialog() => SceneObject.Destroy();

    private void ShowSingle(ResData award)
    {
        // Null for anything but a card, and also for a card without card data; both are then shown
        // as a plain picture with a count.
        var card = award.boxResType == ResType.Card ? award.cardInfo : null;
        ResCount.SetText(ValueText.Of(award.count));
        AwardIconContainer.Active = card == null;
        CardIconContainer.Active = SkillTipContainer.Active = card != null;
        if (card == null)
        {
            ZrResourcesHelper.LoadTextureToRawImage(RawImgIcon, award.LargeIconPath);
            return;
        }

        // The same card is drawn under two anchors, and neither copy reacts to clicks.
        foreach (var anchor in (Transform[])[CardIconForBg, CardIconForFoint])
            CardIconForUICtrl.ShowCard(card, anchor, isCanBeClick: false, corpsType: CorpsType.Default);
        SkillTip.SetText(card.SimpleSkillDesc);
    }

    private void ShowSeveral(ParagarphPointAwardInfo award)
    {
        award.FixedAwardList.ForEach(each => ShowAwardItemCtrl.Show(FixedAwardContainer, each));
        ExtraBoxCardInfoContainer.Active = award.ExtraBoxInfoDescStr != "";
        // Texts and slots are paired by position, and Take drops texts beyond the last slot. With
        // three slots, "5;0;2" shows the first and third and hides the second. Both arrays are
        // indexed by the same slot, so ExtraCardTxtInfoList must be at least as long as the texts
        // shown.
        foreach (var (slot, text) in award.ExtraBoxInfoDescStr.Split(';').Take(ExtraCardList.Length).Index())
        {
            ExtraCardList[slot].Active = text != "0";
            ExtraCardTxtInfoList[slot].SetText(text);
        }
    }
}
