using Arvenhold.Client.Cards;
using Arvenhold.Client.Players;
using BattleLogic;

namespace Arvenhold.Client.Corps;

/// <summary>
/// The cards that the player owns, and the deck that is being edited. The lists are shared, not copied, and a load replaces
/// them.
/// </summary>
public sealed partial class CorpsSystem : IDisposable
{
    private const int CardsInBatch = 50;

    /// <summary>One model for each prId, with all its copies.</summary>
    public List<CardBaseModel> ownedCardList = [];

    /// <summary>What has been made since the owned cards were loaded.</summary>
    public List<CardBaseModel> subCardList = [];

    /// <summary>A screen that edits a deck puts it here before it asks what may be added.</summary>
    public DeckInWork Deck = new();

    public bool IsStackShowOtherRaceCards;

    /// <summary>By the player, the route that stores the deck, and its id.</summary>
    public Dictionary<(string PlayerId, string Route, string DeckId), KeptDeck> KeptChanges { get; } = [];

    /// <summary>Who waits for the owned cards. All of them get the newest load's result.</summary>
    private List<(ZrCallBackVoid? Success, ZrCallBackString? Error)> _awaitingOwned = [];

    // Details come in batches, so a load is more than the one call that the remote-call client could drop.
    private int _ownedLoads;

    private CorpsSystem() { }

    // The names by which scripts know the parts of the deck.
    public CorpsModel SelectedCorps { get => Deck.Model; set => Deck.Model = value; }
    public List<CorpsCardModel> cardInCurCorps { get => Deck.Model.Cards; set => Deck.Model.Cards = value; }
    public List<CorpsCardModel> StackCards { get => Deck.Stack; set => Deck.Stack = value; }

    // For scripts only.
    public CorpsRuleData? SelecetCorpsRuleData { get => Deck.Rule; set => Deck.Rule = value; }
    public List<CardRace>? SelectedRaceList { get => Deck.Races; set => Deck.Races = value; }

    public static CorpsSystem GetInstance() => GameSession.Single<CorpsSystem>();

    /// <summary>Whoever waits for cards waits in vain.</summary>
    public void Dispose()
    {
        _awaitingOwned = [];
        _ownedLoads++;
        Deck = new();
    }

    /// <summary>Fills <see cref="ownedCardList"/> with the cards that can go into decks.</summary>
    public void LoadOwnedCards(ZrCallBackVoid? success, ZrCallBackString? error)
    {
        int load = ++_ownedLoads;
        _awaitingOwned.Add((success, error));
        var request = new MessageMap { ["pid"] = Player.LocalPlayer.PlayerID };
        RpcClient.For(this).Newest().Rpc("main.logic_player.on_getOwnedCards", request, reply =>
        {
            var ids = (reply as List<object?> ?? throw new FormatException("the owned cards must be a list"))
                .Select(entry => new RecordReader(entry))
                .Where(entry => (CardType)entry.Int("cardType") is not (CardType.Command or CardType.Crystal or CardType.Tower))
                .Select(entry => entry.Text("cardId")).ToList();
            if (ids.Count == 0)
                Keep([]);
            else
                LoadDetails(ids, isCardId: true, Keep, Fail);
        }, Fail);

        void Keep(List<CardBaseModel> cards)
        {
            if (load != _ownedLoads)
                return;
            ownedCardList = [];
            subCardList = [];
            cards.ForEach(addToOwnedCardList);
            TakeAwaiting().ForEach(waiting => waiting.Success?.Invoke());
        }

        void Fail(string reason)
        {
            if (load == _ownedLoads)
                TakeAwaiting().ForEach(waiting => waiting.Error?.Invoke(reason));
        }
    }

    /// <summary>Loads the cards of <see cref="Deck"/>, and falls silent when another takes its place.</summary>
    public void LoadCard(ZrCallBackVoid? onSuccess, ZrCallBackString? onError)
    {
        var deck = Deck;
        if (deck.Model.CardPrIds.Count == 0)
        {
            LangDicCorps.noneCorpsOrNoneCards.Value(onError);
            return;
        }

        LoadDetails([.. deck.Model.CardPrIds.Keys], isCardId: false, cards =>
        {
            if (deck != Deck)
                return;
            cardInCurCorps = [];
            foreach (var card in deck.Model.cardPridList.SelectMany(prId => cards.FindAll(each => each.PrId == prId)))
            {
                card.Count = 1;
                addToCorpsList(card);
            }
            if (!BattleOptions.instance.NoRandHandCard)
                SortByCardCost(cardInCurCorps);
            onSuccess?.Invoke();
        }, reason =>
        {
            if (deck == Deck)
                onError?.Invoke(reason);
        });
    }

    public void addToOwnedAndSub(CardBaseModel card)
    {
        subCardList.Add(card);
        if (GetSameCardIdCard(ownedCardList, card.CardId) is { } known)
            known.Count++;
        else
            ownedCardList.Add(card);
    }

    public void addToOwnedCardList(CardBaseModel model)
    {
        if (model.Count == 0)
            return;
        if (ownedCardList.Find(owned => owned.PrId == model.PrId) is { } known)
            known.Count += model.Count;
        else
            ownedCardList.Add(model);
    }

    private static void LoadDetails(
        List<string> ids, bool isCardId, Action<List<CardBaseModel>> onLoaded, CardDataManager.cbGetCardsDetailFailed onFailed)
    {
        var loader = CardDataManager.GetInstence();
        loader.numInBatch = CardsInBatch;
        loader.GetDetailsByBatch(
            ids, Player.LocalPlayer.PlayerID, hasStory: false, isSimple: true, isCardId, (cards, _) => onLoaded(cards), onFailed);
    }

    private List<(ZrCallBackVoid? Success, ZrCallBackString? Error)> TakeAwaiting()
    {
        (var waiting, _awaitingOwned) = (_awaitingOwned, []);
        return waiting;
    }
}
