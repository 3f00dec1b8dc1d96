/*
 * Shows one award above the progress bar and lets the player collect it. Show stores the point and
 * its mark on the bar, then draws the award and its state. A click either asks the server for the
 * award, if it is waiting, or opens the dialog with its contents. When the server grants it,
 * OnCollected marks the shared point as collected, redraws the state, tells the owner through the
 * callback and takes in the goods.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

/// <summary>An award above a chapter's progress bar: grey until it is reached, then bobbing until it is collected.</summary>
public sealed class ParagraphPointItemCtrl : Component
{
    private const string Awards = "awardsGetForShow";
    private const string WaitingEffectPath = "BuildOut/Art/Effect_Q38/ef_ui_lingqu.prefab";

    public RawImage BoxIcon = null!, CardIcon = null!;
    public Text Name = null!, Count = null!;
    public SceneObject EffectContainer = null!;
    public SuspendAnimCtrl AwardIconAni = null!;

    private ParagraphPointInfo curPointInfo = null!;
    private ParagraphProgressPointCtrl progressPointCtrl = null!;
    private ZrCallBackVoid collectedCallBack = null!;
    private bool isAchievePoint;

    /// <summary>
    /// True while the point is reached, has an award and that award is not collected. It is
    /// computed on each read, so it turns false as soon as IsGetAward is set.
    /// </summary>
    private bool IsWaiting => isAchievePoint && curPointInfo is { IsGetAward: false, PointAwardInfo: not null };

    public static ParagraphPointItemCtrl Show(
        SceneObject parentObj, ParagraphPointInfo pointInfo, float pointAchieveProgressLength, bool isAchievePoint,
        ParagraphProgressPointCtrl progressPointCtrl, ZrCallBackVoid collectedCallBack)
    {
        var item = LogicUtils.AddChild<ParagraphPointItemCtrl>(
            parentObj, PVEMap.DialogTemplates + "ParagraphPointItem",
            goName: "Award" + ValueText.Of(parentObj.Transform.Children.Count))!;
        // The fields come before ShowAward and ShowState, which read the reached flag, the point
        // and the mark.
        item.curPointInfo = pointInfo;
        item.isAchievePoint = isAchievePoint;
        item.progressPointCtrl = progressPointCtrl;
        item.collectedCallBack = collectedCallBack;
        item.Transform.LocalPosition = item.Transform.LocalPosition.WithX(pointAchieveProgressLength);

        // A point without an award is only a mark on the bar.
        item.SceneObject.Active = pointInfo.PointAwardInfo != null;
        if (pointInfo.PointAwardInfo is { } award)
        {
            item.ShowAward(award);
            item.ShowState();
        }
        return item;
    }

    public void OnClickChapterPointItem()
    {
        var point = curPointInfo;
        if (IsWaiting)
        {
            RpcClient.For(Player.LocalPlayer).Once().Rpc(
                ParagraphInfoDialogCtrl.Module + "on_getParagraphPointAward",
                new MessageMap { ["paragraphId"] = point.ParagraphId, ["pointAwardId"] = point.PointAwardInfo!.AwardId },
                OnCollected, error => AlertManager.Show(error));
            return;
        }

        // PointAwardInfo is present here because an item without an award is inactive and cannot
        // be clicked.
        ParagraphPointAwardDetailDialogCtrl.Show(
            point.PointAwardInfo!, LangDicPveMainScene.mainchapterpointawarddesc.Format(
                $"{point.MainTitle} {point.SubOrderTitle} {point.MissionTitle}"));
    }

    private void ShowAward(ParagarphPointAwardInfo award)
    {
        var single = award.GetSingleShowBoxResData();
        Name.SetText(single?.resName);
        Count.SetText(single == null ? "" : ValueText.Of(single.count));

        // Chooses the widget and the picture together: several things use the award's own icon, a
        // card uses its face, and the rest use a picture named by type and id. A card type without
        // card data falls through to the last case.
        var (icon, path) = single switch
        {
            null => (BoxIcon, $"AwardIcons/{award.ShowIcon}.png"),
            { boxResType: ResType.Card, cardInfo: { } card } => (CardIcon, $"CardFaces/cs{card.FaceId}.jpg"),
            _ => (BoxIcon, $"ResIcon/Res_256/{single.boxResType}_{single.Id}.png"),
        };
        BoxIcon.SceneObject.Active = icon == BoxIcon;
        CardIcon.SceneObject.Active = icon == CardIcon;
        ZrResourcesHelper.LoadTextureToRawImage(icon, path);
        icon.IsGrey = !isAchievePoint;
    }

    private void ShowState()
    {
        // The text belongs to the mark on the bar, not to this item. It is hidden until the point
        // is reached, so the "already collected" wording is not seen on an unreached one.
        var tip = progressPointCtrl.AwardGetStateTip;
        tip.SceneObject.Active = isAchievePoint;
        tip.SetText(IsWaiting ? LangDicPveMainScene.cangetpointaward : LangDicPveMainScene.alreadygetpointaward);
        tip.Color = Theme.Color(IsWaiting ? "good" : "text-second");
        AwardIconAni.Enabled = EffectContainer.Active = IsWaiting;
        if (IsWaiting)
            LogicUtils.AddSceneObjectChild(EffectContainer, WaitingEffectPath);
    }

    private void OnCollected(object? reply)
    {
        // A reply without the list of awards counts as a refusal: a short message is shown and the
        // point stays collectable.
        if (new RecordReader(reply)[Awards] is not List<object?>)
        {
            AlertManager.ShowMini(LangDicCommon.getAwardFail.value);
            return;
        }

        curPointInfo.IsGetAward = true;
        // The item may be destroyed before the reply comes. Only the redraw depends on it; the
        // point, the callback and the goods are still dealt with.
        if (this != null)
            ShowState();
        collectedCallBack();
        ResBoxSystem.GetInstance().TakeIn(reply, Awards);
    }
}
