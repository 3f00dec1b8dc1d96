/*
 * Shows the deck and card widgets outside their usual screens, on the default panel and with the
 * demo player's real deck and cards. Build waits for both to arrive, lays out the plates, and then
 * each new scene of widgets begins with Clear, which empties the panel. Add puts a template in
 * place, and Fill turns plain cards into a row; the plates and the picker share it. The steps
 * depend on their order, since some work on widgets that the step before has left there.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>The parts that other screens take to show decks and cards: plates, rows, wheels and the picker.</summary>
public sealed class DeckWidgetsPage : GalleryPage
{
    private static CorpsSystem Corps => CorpsSystem.GetInstance();

    private static SceneObject Panel => App.inst.defaultPanel;

    protected override void Build()
    {
        OpenGame();
        var player = DemoPlayer.LogIn(Pilot);
        CorpsModel? deck = null;
        // The result comes through a callback, so deck may still be null after this call; the wait
        // below covers it and the loading of the cards.
        Corps.GetPlayerSelectedCorp(player.PlayerID, result => deck = (CorpsModel?)((MessageMap)result!)["corp"]);
        Corps.LoadOwnedCards(null, null);
        Pilot.Until("the deck and the cards", () => deck != null && Corps.ownedCardList.Count > 0);
        // Set before ShowPlates, which hands this same model to the property page.
        player.model.DefaultCorpsID = deck!.CorpsId;
        ShowPlates(deck, player);

        Step("the picker: troops", () =>
        {
            var row = Clear<CardsInheadListCtrl>(CardsInheadListCtrl.TemplatePath, 0, 160);
            // The picker hands its cards over as a plain object, hence the cast; each time it
            // calls back, the row above it is filled anew.
            Add<PickCardCtrl>(PickCardCtrl.TemplatePath)
                .Show(Corps.ownedCardList, cards => Fill(row, (List<CardBaseModel>)cards!), null, null);
            var wheel = Pilot.Reach("Wheels/Type");
            // Moves the type wheel by 64 pixels from wherever it was found, so the step does not
            // depend on its place on the screen.
            Pilot.Drag(wheel, wheel + new Vector2(0, 64));
            Pilot.Wait(1);
        });
        Step("the carousel and the wheel", () =>
        {
            var stage = Clear<UIRect>("Gallery/Decks/Wheels").SceneObject;
            stage.GetInChildren<CardCircleList>()!.ShowCard(deck.Cards, 0.9f, isCardInhead: false, null);
            // ConvertAll creates an icon for each deck entry on the stage first, and the wheel
            // then takes the finished list.
            stage.GetInChildren<CardsInfoSkillItemScrollCtrl>()!.Init(
                deck.Cards.ConvertAll(entry => CardIconForUICtrl.ShowCard(entry.CM, stage.Transform, isCanBeClick: false)));
            // Only the first hit area of the carousel stays on. Inactive ones are included, and at
            // least one must exist, or the range from 1 would throw.
            stage.Child("Carousel")!.GetAllInChildren<HitArea>(includeInactive: true)[1..].ForEach(icon => icon.Enabled = false);
            Pilot.Wait(1);
        });
        Step("turn both", () =>
        {
            // The two drags differ in height, 810 and 330, so that each turns its own widget.
            Pilot.Drag(new Vector2(1200, 810), new Vector2(700, 810));
            Pilot.Drag(new Vector2(1400, 330), new Vector2(400, 330));
            Pilot.Wait(1);
        });
        Step("suggestions, large", () =>
        {
            // Takes the first three entries as suggestions, so the deck needs at least three. The
            // panel is not cleared, and they appear over the carousel and the wheel.
            Add<cardAssistantCtrl>(cardAssistantCtrl.TemplatePath).ShowCards(deck.Cards[..3], null);
            Pilot.Wait(1);
        });
    }

    /// <summary>
    /// The row takes deck entries, so each card is wrapped in one that carries over its count.
    /// </summary>
    private static void Fill(CardsInheadListCtrl row, List<CardBaseModel> cards) => row.ShowCard(
        cards.ConvertAll(card => new CorpsCardModel { CM = card, Count = card.Count }), itemSize: 0.75f, contentHight: 310,
        isCardInhead: false, cardCanBeClick: true, null, CorpsType.StageBattleCorp);

    /// <summary>
    /// The component is added if the template does not bring it along, so T need not be part of the
    /// template.
    /// </summary>
    private static T Add<T>(string template, float x = 0, float y = 0) where T : Component
    {
        var part = Assets.Load<Template>(template)!.Instantiate(Panel.Transform);
        part.Rect!.AnchoredPosition = new Vector2(x, y);
        return part.GetOrAdd<T>();
    }

    private static T Clear<T>(string template, float x = 0, float y = 0) where T : Component
    {
        // The old parts must go at once: otherwise a search by path could still find one of them
        // beside the new.
        LogicUtils.ClearAllOldContents(Panel.Transform, clearImmedatia: true);
        return Add<T>(template, x, y);
    }

    private void ShowPlates(CorpsModel deck, Player player)
    {
        Add<CardSceneHeadBanner>(CardSceneHeadBanner.TemplatePath).ShowPlayerInfo(null);
        var plate = Add<TeamStageBattleEditItemCtrl>(TeamStageBattleEditItemCtrl.TemplatePath, -720, 150);
        plate.Refresh(deck);
        plate.ShowCardCount(deck.CardCount, 30);
        Add<TeamStageBattleEditItemCtrl>(TeamStageBattleEditItemCtrl.TemplatePath, -350, 150).ShowEmpty();
        Add<CorpsItemBtnCtrl>(CorpsItemBtnCtrl.TemplatePath, -720, -200) .ShowCorps(deck, null);
        Add<PropertyPageCtrl>(PropertyPageCtrl.TemplatePath, 390, 200).InitProperty(player.model);
        Fill(Add<CardsInheadListCtrl>(CardsInheadListCtrl.TemplatePath, 200, -280), Corps.ownedCardList);
        Pilot.Wait(1);
    }
}
