/*
 * Builds the tile of one reward and answers a click on it. Show adds the tile and calls
 * initResDataUIPage, which keeps the reward and picks between two images, one for cards and one
 * for everything else. The kept reward decides later what a click opens: the card dialog, or a
 * text tip above the tile.
 */
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

/// <summary>The small tile of one reward in a list. A click tells what it is.</summary>
public sealed class PVEAwardItemCtrl : Component
{
    private const string TemplatePath = "BuildOut/SceneTemplates/PVEScene/PVEAwardItem";

    private static readonly Color BookColor = new(58 / 255f, 48 / 255f, 38 / 255f, 1);

    public RawImage AwardRawImg = null!, CardIcon = null!;
    public Text AwardCount = null!;
    public UIRect TipTarget = null!;

    private ResData _curResData = null!;

    /// <summary>
    /// The type alone is not enough, because the picture's path needs the FaceId from cardInfo; a
    /// card without it is drawn with its ordinary icon.
    /// </summary>
    private bool IsCard => isCardType(_curResData.boxResType) && _curResData.cardInfo != null;

    /// <param name="isDefaultColor">False on paper, where the count is written in ink.</param>
    public static PVEAwardItemCtrl Show(SceneObject parentObj, ResData resData, bool isShowCount, bool isDefaultColor)
    {
        var tile = LogicUtils.AddChild<PVEAwardItemCtrl>(parentObj, TemplatePath)!;
        tile.initResDataUIPage(resData, isShowCount, isDefaultColor);
        return tile;
    }

    public static bool isCardType(ResType bType) => bType == ResType.Card;

    public void initResDataUIPage(ResData resData, bool isShowCount, bool isDefaultColor)
    {
        // Has to come first, since IsCard reads this field and would fail on null.
        _curResData = resData;
        AwardCount.Color = isDefaultColor ? Color.White : BookColor;
        AwardCount.SetText(ValueText.Of(resData.count));
        AwardCount.SceneObject.Active = isShowCount;

        CardIcon.SceneObject.Active = IsCard;
        AwardRawImg.SceneObject.Active = !IsCard;
        if (IsCard)
            ZrResourcesHelper.LoadTextureToRawImage(CardIcon, $"CardFaces/cs{resData.cardInfo!.FaceId}.jpg");
        else
            ZrResourcesHelper.LoadTextureToRawImage(AwardRawImg, resData.LargeIconPath);
    }

    public void OnClickAwardItem()
    {
        if (IsCard)
        {
            AwardDetailDialogCtrl.Show(_curResData);
            return;
        }
        // Rewards without a description show their name instead.
        string description = _curResData.resDesc != "" ? _curResData.resDesc : _curResData.resName;
        AutoSizeTipBoxCtrl.GetAutoSizeTipBox()
            .Show(TipTarget, "", description, null, PosType.Top, new Vector2(0, 10), useSelectable: true);
    }
}
