/*
 * Supplies the base class with the counts of whole cards and keeps the prices and the progress
 * that come in the same reply. GetDataByRace in the base calls GetDataFromServer only when a card
 * of the race has no count yet; the reply then goes back to the base, which stores the counts and
 * builds the list to show. After that, UpdateCardCount and UpdateNewCard change the stored values
 * without asking the server.
 */
namespace Arvenhold.Client.Collection;

/// <summary>The copies that the player owns, the prices of splitting and making, and how complete the collection is.</summary>
public sealed class CollectionCardDataManager() : CollectionDataManager(isPiece: false)
{
    /// <summary>
    /// The first list takes part in ShowsFlashCard and so shapes later loads; the second only
    /// answers IsIn_HadFlashCardNotHadNormal.
    /// </summary>
    private readonly List<int> _notHadFlashCardId = [], _hadFlashCardNotHadNormal = [];
    private readonly Dictionary<CardRarity, CardSplitMakeData> _cardRaritySplitMakeDic = [];
    private string _collectionProgress = "0";

    public CardSplitMakeData? GetCardSplitMakeData(CardRarity rarity)
    {
        if (!_cardRaritySplitMakeDic.TryGetValue(rarity, out var prices))
            Log.Error("本地没有卡牌分解信息，CardRarity：" + rarity);
        // Null when the rarity has no prices, which is also the case before the first reply that
        // brings them.
        return prices;
    }

    /// <summary>
    /// Asking about an unknown card records a 0 for it, and HasCount then reports that card as
    /// loaded.
    /// </summary>
    public int GetCardCount(int cardId) => CountOf(cardId);

    public void UpdateCardCount(int cardId, int updateCount)
    {
        // TryAdd is true only for a card without a record. Such a card with -1 is logged and stays
        // at 0, with +2 it ends at 2; a recorded 3 with -1 becomes 2.
        if (_countDic.TryAdd(cardId, 0) && updateCount < 0)
            Log.Error($"_cardCountDic中没有{cardId}的数据，不能继续减少数量");
        else
            _countDic[cardId] += updateCount;
    }

    public bool IsNewCard(int cardId) => _isNewCardDic.GetValueOrDefault(cardId);

    public void UpdateNewCard(int cardId, bool isNew) => _isNewCardDic[cardId] = isNew;

    /// <summary>A number of percent.</summary>
    public string GetCollectionProgress() => _collectionProgress;

    public void UpdateCollectionProgress(ZrCallBackString? finishCallBack) =>
        RpcClient.For(this).Rpc("main.logic_collection.on_SageBookHandBookCardCollectionInfo", null, reply =>
        {
            // An empty reply keeps the last known progress and does not call back.
            if (reply == null)
                return;
            _collectionProgress = ValueText.Of(reply);
            finishCallBack?.Invoke(_collectionProgress);
        }, AlertManager.ShowMini);

    // For scripts only, from here to RemoveNormalCardThatHadFlashCardNotHadNormal.
    public int GetIdxFrom_CurShowCardList(int id) => _curShowCardList.IndexOf(id);

    public void InsertIdTo_CurShowCardList(int idx, int id) => _curShowCardList.Insert(idx, id);

    public void RemoveFrom_CurShowCardList(int id) => _curShowCardList.Remove(id);

    /// <summary>
    /// True for any id that was never put on the list, so it does not prove ownership by itself.
    /// </summary>
    public bool HadFlashCard(int flashCardId) => !_notHadFlashCardId.Contains(flashCardId);

    public void AddTo_NotHadFlashCardId(int flashCardId) => _notHadFlashCardId.Add(flashCardId);

    public void RemoveFrom_NotHadFlashCardId(int flashCardId) => _notHadFlashCardId.Remove(flashCardId);

    public bool IsIn_HadFlashCardNotHadNormal(int cardId) => _hadFlashCardNotHadNormal.Contains(cardId);

    public void AddTo_HadFlashCardNotHadNormal(int cardId) => _hadFlashCardNotHadNormal.Add(cardId);

    public void RemoveFrom_HadFlashCardNotHadNormal(int cardId) => _hadFlashCardNotHadNormal.Remove(cardId);

    /// <summary>A new list without the unowned flash cards, which later loads leave out too.</summary>
    public List<int> RemoveNotHadFlashCard(List<int> idList)
    {
        // IsFlash is tested first, so normal cards are not looked up and get no record of 0 here.
        var unowned = idList.FindAll(id => IsFlash(id) && GetCardCount(id) < 1);
        unowned.ForEach(AddTo_NotHadFlashCardId);
        return idList.FindAll(id => !unowned.Contains(id));
    }

    /// <summary>Drops, in place, the cards that are owned as flash cards only.</summary>
    public List<int> RemoveNormalCardThatHadFlashCardNotHadNormal(List<int> idList)
    {
        var replaced = idList.FindAll(id =>
            !IsFlash(id) && GetCardCount(id) < 1 && _countDic.GetValueOrDefault(FlashIdOf(id)) > 0);
        replaced.ForEach(AddTo_HadFlashCardNotHadNormal);
        idList.RemoveAll(replaced.Contains);
        return idList;
    }

    /// <summary>
    /// A record of 0 is enough for the base, so the list of unowned flash cards is what hides one
    /// that is known but not owned.
    /// </summary>
    protected override bool ShowsFlashCard(int flashCardId) => HadFlashCard(flashCardId) && base.ShowsFlashCard(flashCardId);

    protected override void GetDataFromServer(Action<MessageMap> onReply) => RpcClient.For(this).Rpc(
        "main.logic_collection.on_getSageHandBookCardInfo",
        new MessageMap { ["isNeedSplitAndMakeData"] = _cardRaritySplitMakeDic.Count == 0 },
        data =>
        {
            // Without a map the base is not called back, so the counts stay unloaded and the next
            // request for the race asks again.
            if (data is not MessageMap reply)
                return;
            // Prices and progress are stored before onReply, because that runs the page's
            // callback, which may read them.
            AnalysisSplitMakeInfo(reply);
            AnalysisCollectionProgress(reply);
            onReply(reply);
        }, AlertManager.ShowMini);

    private void AnalysisSplitMakeInfo(MessageMap reply)
    {
        // The server is asked for prices only while none are known, so a reply without them must
        // leave the stored ones alone.
        if (reply.GetValueOrDefault("splitAndMakeData") is not List<object?> { Count: > 0 } rows)
            return;
        _cardRaritySplitMakeDic.Clear();
        foreach (var prices in rows.Select(CardSplitMakeData.Parse))
            _cardRaritySplitMakeDic[prices.CardRarity] = prices;
    }

    private void AnalysisCollectionProgress(MessageMap reply) =>
        _collectionProgress = new RecordReader(reply).Text("totalProgress", "0");
}
