/*
 * Builds one prize entry under a given parent and fills it from a ResData. Show is the way in: it
 * makes the entry from the template and hands the data to Fill, which sets the count and picks
 * between the card view and the icon view. The icon view goes through showAwardIcon, which other
 * code can also call to change the picture.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Corps;

namespace Arvenhold.Client.Shop;

/// <summary>A reward in a row of prizes: its card or its icon, and how many.</summary>
public sealed class ShowAwardItemCtrl : Component
{
    private const string TemplatePath = "BuildOut/SceneTemplates/PVEScene/ShowAwardItem";
    private const float CardScale = 0.65f;

    public SceneObject CardIconContainer = null!;
    public SceneObject AwardIconContainer = null!;
    public RawImage RawImgIcon = null!;
    public Image Icon = null!;
    public Text ResCount = null!;

    public static ShowAwardItemCtrl Show(SceneObject parentObj, ResData data)
    {
        var item = LogicUtils.AddChild<ShowAwardItemCtrl>(parentObj, TemplatePath)!;
        item.Fill(data);
        return item;
    }

    /// <param name="imgPath">A texture's path, or else the name of a sprite of the "UI" atlas.</param>
    public void showAwardIcon(bool isRawImg, string imgPath)
    {
        RawImgIcon.SceneObject.Active = false;
        Icon.SceneObject.Active = !isRawImg;
        if (isRawImg)
            ZrResourcesHelper.LoadTextureToRawImage(RawImgIcon, imgPath);
        else
            Icon.Sprite = ZrResourcesHelper.LoadSpriteFromContainer("UI", imgPath);
    }

    private void Fill(ResData data)
    {
        // A reward typed as a card but without cardInfo is null here too, so it falls back to its
        // icon. Both containers hang on this one test, so Fill leaves exactly one of them active.
        var card = data.boxResType == ResType.Card ? data.cardInfo : null;
        ResCount.SetText(ValueText.Of(data.count));
        CardIconContainer.Active = card != null;
        AwardIconContainer.Active = card == null;
        if (card != null)
            CardIconForUICtrl.ShowCard(card, CardIconContainer.Transform, CardScale, 0, isCanBeClick: false, CorpsType.Default);
        else
            showAwardIcon(isRawImg: true, data.LargeIconPath);
    }
}
