using Arvenhold.Client.Cards;
using Arvenhold.Client.Corps;

namespace Arvenhold.Client.Shop;

/// <summary>One granted reward in the shape of a card: the card itself, or a resource with its picture and name.</summary>
public sealed class AwardResCardItemCtrl : Component
{
    private const string TemplatePath = "BuildOut/SceneTemplates/Award/AwardResCardItem";

    /// <summary>What a resource is shown on.</summary>
    public SceneObject UIContent = null!;

    public SceneObject CardIconContainer = null!;
    public RawImage AwardRawImg = null!;
    public Text AwardCount = null!, ResName = null!;

    /// <summary>The name of a sound of the interface.</summary>
    public string AudioPath = "";

    public static AwardResCardItemCtrl Show(SceneObject parentObj, ResData resData, bool isPlayAudio)
    {
        var item = LogicUtils.AddChild<AwardResCardItemCtrl>(parentObj, TemplatePath)!;
        item.initResDataUIPage(resData);
        item.PlayAudio(isPlayAudio);
        return item;
    }

    public void initResDataUIPage(ResData resData)
    {
        AwardCount.SetText(ValueText.Of(resData.count));
        CardIconContainer.Transform.DestroyAllChildren();
        var card = isCardType(resData.boxResType) ? resData.cardInfo : null;
        UIContent.Active = card == null;
        if (card != null)
        {
            CardIconForUICtrl.ShowCard(card, CardIconContainer.Transform, isCanBeClick: false, corpsType: CorpsType.Default);
            return;
        }

        ResName.SetText(resData.resName);
        ZrResourcesHelper.LoadTextureToRawImage(AwardRawImg, resData.LargeIconPath);
    }

    public static bool isCardType(ResType bType) => bType == ResType.Card;

    public void PlayAudio(bool isPlayAudio)
    {
        if (isPlayAudio)
            AudioManager.PlayClip($"BuildOut/Sounds/UI/{AudioPath}.asset");
    }
}
