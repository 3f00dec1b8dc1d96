using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Collection;

/// <summary>
/// How many the player has of each card, as copies or as pieces. A race is fetched once; after that the page keeps the counts
/// up to date itself.
/// </summary>
public abstract class CollectionDataManager(bool isPiece)
{
    protected readonly Dictionary<int, int> _countDic = [];
    protected readonly Dictionary<int, bool> _isNewCardDic = [];
    protected List<int> _curShowCardList = [];

    private int _lastLoad;

    protected static GlobalCardDataManager Cards => GlobalCardDataManager.Inst;

    /// <summary>Calls back once the race is the one shown; never after an error, or when a later load has overtaken it.</summary>
    public void GetDataByRace(CardRace race, ZrCallBackVoid? finishCallBack)
    {
        int load = ++_lastLoad;
        Cards.GetDataByRace(race, ids => OnGetData((List<int>)ids!, () => Finish((List<int>)ids!)));

        void Finish(List<int> ids)
        {
            // A logout in the meantime has taken the cards away.
            if (load != _lastLoad || !ids.TrueForAll(Cards.CheckHadCard))
                return;
            _curShowCardList = HandleCardData(ids);
            finishCallBack?.Invoke();
        }
    }

    public CardHandBookData GetCardHandBookData(int id)
    {
        if (id == -1)
            Log.Error("尝试获取卡牌id为-1的卡，检查获取卡牌id的地方是否有问题");
        else if (GetCardBaseModel(id) is { } card)
            return CardHandBookData.Parse(card, _isNewCardDic.GetValueOrDefault(id), isPiece);
        return default;
    }

    public CardBaseModel? GetCardBaseModel(int id)
    {
        var card = Cards.GetOneCardById(id);
        card?.Count = _countDic.GetValueOrDefault(id);
        return card;
    }

    public bool HasCount(int cardId) => _countDic.ContainsKey(cardId);

    public int GetCurrentShowCardCount() => _curShowCardList.Count;

    public int GetShowCardIdByIdx(int idx) => _curShowCardList[idx];

    /// <summary>The order of display: by cost, each flash card right behind its normal card.</summary>
    public List<int> HandleCardData(List<int> idList) => SortFlashCard(Cards.SortCard(idList));

    public List<int> SortFlashCard(List<int> idList) =>
    [
        .. idList.Where(id => !IsFlash(id)).SelectMany(id => ShowsFlashCard(FlashIdOf(id)) ? new[] { id, FlashIdOf(id) } : [id]),
    ];

    protected static bool IsFlash(int id) => Cards.GetOneCardById(id) is { IsFlashCard: true };

    protected static int FlashIdOf(int id) => LogicUtils.ConvertNormalCardIdToFlashCardId(ValueText.Of(id));

    protected virtual bool ShowsFlashCard(int flashCardId) => HasCount(flashCardId);

    /// <summary>Makes a record of 0 for a card that has none.</summary>
    protected int CountOf(int cardId) => _countDic.TryAdd(cardId, 0) ? 0 : _countDic[cardId];

    /// <param name="onReply">Reads the counts.</param>
    protected abstract void GetDataFromServer(Action<MessageMap> onReply);

    private void OnGetData(List<int> ids, Action finished)
    {
        if (ids.TrueForAll(HasCount))
        {
            finished();
            return;
        }

        GetDataFromServer(reply =>
        {
            AnalysisCardData(ids, reply.GetValueOrDefault("cardDatas") as MessageMap);
            finished();
        });
    }

    private void AnalysisCardData(List<int> ids, MessageMap? entries)
    {
        foreach (int id in ids)
        {
            var entry = entries?.GetValueOrDefault(ValueText.Of(id)) as MessageMap;
            _countDic[id] = entry.TryGetValue<int>("count");
            _isNewCardDic[id] = entry.TryGetValue<bool>("isNew");
        }
    }
}
