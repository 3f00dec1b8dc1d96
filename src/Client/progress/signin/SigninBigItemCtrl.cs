/*
 * Shows the gift with the larger icons and, for a card, puts a full card icon in place of the
 * picture and forwards that icon's clicks to the item.
 */
using Arvenhold.Client.Cards;
using Arvenhold.Client.Corps;

namespace Arvenhold.Client.Progress;

/// <summary>The last day's gift. It shares its record with the dialog.</summary>
public sealed class SigninBigItemCtrl : SigninBaseItemCtrl
{
    public override void Show(SigninItemData itemData, ZrCallBackInt? itemClickCallBack) =>
        Fill(itemData, itemClickCallBack, "Res_256");

    protected override void ShowCard(CardBaseModel card)
    {
        ResIcon.Enabled = false;
        CardIconForUICtrl.ShowCard(card, ResIcon.Transform, corpsType: CorpsType.Default)
            .Get<CardIconForUICtrl>()!.TakesClick = () =>
        {
            // The card icon receives the click, so the item's own handler has to be called from
            // here.
            OnClick();
            return _currentData.ItemState == SigninItemState.NotSignin;
        };
    }
}
