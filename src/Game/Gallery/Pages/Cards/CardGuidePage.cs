/*
 * Shows the guide tip on a card's icon, and turns that same icon and tip to another card in each
 * step.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>The panel with which a battle introduces a card.</summary>
public sealed class CardGuidePage : CardPage
{
    protected override void Build()
    {
        LogIn();
        var icon = CardIconForUICtrl.ShowCard(Card(103), Stage).Get<CardIconForUICtrl>()!;
        icon.CartRectTransform.AnchoredPosition = new Vector2(0, -280);
        var tip = BattleCardGuideTipCtrl.GetTip(icon.SceneObject.Child("content/CardTopTipContainer")!)!;
        tip.Show(icon.Model!);

        Step("an epic hero", () => Introduce(606));
        Step("a spell", () => Introduce(111));

        void Introduce(int id)
        {
            // The icon is refreshed first, because the tip takes its model from the icon.
            icon.RefreshData(Card(id));
            tip.Show(icon.Model!);
        }
    }
}
