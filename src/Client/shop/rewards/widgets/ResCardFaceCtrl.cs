using Arvenhold.Client.Cards;
using Arvenhold.Client.Corps;

namespace Arvenhold.Client.Shop;

/// <summary>The face of a revealed card: the card itself, whether it is new, and how many were added.</summary>
public sealed class ResCardFaceCtrl : Component
{
    public Text AddCardCount = null!;

    private SceneObject? _card;

    public void Init(ResData cardData, int count)
    {
        _card?.DestroyNow();
        _card = CardIconForUICtrl.ShowCard(cardData.cardInfo!, Transform, corpsType: CorpsType.Default);
        _card.Get<CardIconForUICtrl>()!.ShowNewCardTag(cardData.IsNewCard);
        AddCardCount.SetText($"+{count}");
    }
}
