/*
 * Draws one award as a card face or as a resource icon, and explains it on a click. The Card
 * property decides both the picture and the kind of explanation, so the two cannot disagree. Show
 * creates an item with its count in white, while init can also fill an existing one in another
 * style.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Modes;

namespace Arvenhold.Client.Shop;

/// <summary>One award of the season pass. A click tells what it is.</summary>
public sealed class TokenAwardItemCtrl : Component
{
    private static readonly Color _bookColor = Color.FromBytes(58, 48, 38);

    public RawImage AwardRawImg = null!, CardIcon = null!;
    public SceneObject CardBg = null!;
    public Text AwardCount = null!;
    public UIRect TipTarget = null!;

    private ResData _curResData = null!;

    /// <summary>
    /// Also null for a card award that has no cardInfo, which is then drawn and explained like a
    /// plain resource.
    /// </summary>
    private CardBaseModel? Card => _curResData.boxResType == ResType.Card ? _curResData.cardInfo : null;

    public static TokenAwardItemCtrl Show(SceneObject parentObj, ResData resData)
    {
        var item = LogicUtils.AddChild<TokenAwardItemCtrl>(parentObj, "BuildOut/SceneTemplates/LordToken/TokenAwardItem.prefab")!;
        item.init(resData, isShowCount: true, isDefaultColor: true);
        return item;
    }

    public void init(ResData resData, bool isShowCount, bool isDefaultColor)
    {
        // Comes first, because Card reads this field in the lines below.
        _curResData = resData;
        AwardCount.SetText(ValueText.Of(resData.count));
        AwardCount.Color = isDefaultColor ? Color.White : _bookColor;
        AwardCount.SceneObject.Active = isShowCount;
        CardBg.Active = Card != null;
        AwardRawImg.SceneObject.Active = Card == null;
        if (Card != null)
            ZrResourcesHelper.LoadTextureToRawImage(CardIcon, $"CardFaces/cs{Card.FaceId}.jpg");
        else
            ZrResourcesHelper.LoadTextureToRawImage(AwardRawImg, resData.LargeIconPath);
    }

    public void OnClickAwardItem()
    {
        if (Card != null)
        {
            // A card gets the dialog, and the return keeps the tip box from opening as well.
            AwardDetailDialogCtrl.Show(_curResData);
            return;
        }

        AutoSizeTipBoxCtrl.GetAutoSizeTipBox()
            .Show(TipTarget, "", _curResData.resDesc, null, PosType.Top, new Vector2(0, 10), useSelectable: true);
    }
}
