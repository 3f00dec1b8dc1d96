/*
 * Keeps plain card models by id, lists of ids by race, and texts on how a card is got. Requests by
 * race or id are answered from these when possible. Otherwise they go through Fetch, which sends
 * the message, has TryStore put the reply into the dictionaries and only then calls back. The
 * callers' closures read the dictionaries after that, so they see the new data. A stored model
 * also keeps its record, from which GetOneCardById parses a separate copy.
 */
using Arvenhold.Client.Collection;

namespace Arvenhold.Client.Cards;

/// <summary>
/// The static data of every card asked about so far, as plain models. It fills from the server on demand until the logout.
/// When a request fails, or the logout comes before its reply, its callback is not called.
/// </summary>
public sealed class GlobalCardDataManager
{
    private readonly Dictionary<int, CardBaseModel> _allCards = [];
    private readonly Dictionary<CardRace, List<int>> _raceCardsIdDic = [];
    /// <summary>
    /// While this is empty, each request also asks for the methods.
    /// </summary>
    private readonly Dictionary<string, string> _methodDic = [];

    private GlobalCardDataManager() { }

    public static GlobalCardDataManager Inst => GameSession.Single<GlobalCardDataManager>();

    /// <summary>Calls back with the race's ids, a <c>List&lt;int&gt;</c>, once their cards are here.</summary>
    public void GetDataByRace(CardRace race, ZrCallBackobject? finishCallBack)
    {
        // A known race may still lack some of its cards, so this branch too can end in a request.
        if (_raceCardsIdDic.ContainsKey(race))
            GetCardByRace(race, finishCallBack);
        else
            GetCardByRaceFromServer(race, finishCallBack);
    }

    public void GetCardByRaceFromServer(CardRace race, ZrCallBackobject? finishCallBack) =>
        Fetch("main.logic_card.on_getStaticCardsSimpleInfoByRace", new() { ["cardRace"] = (int)race },
            reply =>
            {
                // The finishing callback looks the ids up only after both steps. A race that the
                // switch leaves closed gets an empty list.
                InitCardData(reply.List("cardDataList"));
                InitRaceCardId(reply.Record("idDic").Map);
            },
            () => finishCallBack?.Invoke(IdsOf(race)));

    public void GetCardByRace(CardRace race, ZrCallBackobject? finishCallBack)
    {
        var ids = IdsOf(race);
        // With ids 1, 2 and 3 and only 2 cached, the request names 1 and 3, but the callback still
        // gets all three.
        var missing = ids.FindAll(id => !CheckHadCard(id));
        // With nothing missing the callback runs before this method returns, otherwise after the
        // reply. Callers must cope with both.
        if (missing.Count == 0)
            finishCallBack?.Invoke(ids);
        else
            GetCardByCardId(missing, () => finishCallBack?.Invoke(ids));
    }

    public void GetCardByCardId(IEnumerable<int> idList, ZrCallBackVoid? finishCallBack) =>
        Fetch("main.logic_card.on_getStaticCardsSimpleInfo", new() { ["cardId"] = idList.Cast<object?>().ToList() },
            reply => InitCardData(reply.List("cardInfoList")), finishCallBack);

    public void InitCardData(IEnumerable<object?> rst)
    {
        foreach (object? info in rst)
        {
            // The bare record is wrapped under "cardInfo" to give it the shape of a detail record.
            // A card that is already cached is replaced.
            var card = Parse(new MessageMap { ["cardInfo"] = info });
            _allCards[card.CardId] = card;
        }
    }

    /// <summary>Keeps only the races that the switch "RaceId" opens.</summary>
    public void InitRaceCardId(MessageMap rst)
    {
        var lists = new RecordReader(rst);
        foreach (string race in (ConfigSystem.GetInstance().GetValueByKey("RaceId") ?? "").Split(';').Where(lists.Has))
            StoreCardId(lists.List(race), (CardRace)RecordReader.ParseInt(race, "RaceId"));
    }

    /// <summary>
    /// Replaces the race's earlier list. The new one is built in full first, so a malformed id
    /// throws with the old list still in place.
    /// </summary>
    public void StoreCardId(IEnumerable<object?> rst, CardRace type) =>
        _raceCardsIdDic[type] = [.. rst.Select(id => RecordReader.ParseInt(id, "idDic"))];

    public void InitCardGetMethods(MessageMap rstDic)
    {
        var reply = new RecordReader(rstDic);
        // A reply may come without methods, and those already stored then stay.
        if (!reply.HasValue("methods"))
            return;
        foreach (var method in reply.Records("methods"))
            _methodDic[method.Text("id")] = method.Text("method");
    }

    /// <summary>A new model each time, which the caller may change.</summary>
    public CardBaseModel? GetOneCardById(int id)
    {
        if (_allCards.TryGetValue(id, out var cached))
            return Parse(cached.DicData!);
        Log.Error("本地没有卡牌数据,id:" + id);
        return null;
    }

    /// <summary>
    /// The callback gets null if the reply did not bring the card.
    /// </summary>
    public void GetOneCardById(int id, ZrCallBackobject callBack)
    {
        if (CheckHadCard(id))
            callBack(GetOneCardById(id));
        else
            GetCardByCardId([id], () => callBack(GetOneCardById(id)));
    }

    public bool CheckHadCard(int cardId) => _allCards.ContainsKey(cardId);

    /// <summary>Every id must be cached.</summary>
    public List<int> SortCard(IEnumerable<int> idList) =>
        [.. idList.OrderBy(id => _allCards[id], new CollectionCardDataCompare())];

    /// <summary>-1 unless that edition is cached.</summary>
    public int GetFlashCardByNormalCard(int nomalCardId) =>
        IfCached(LogicUtils.ConvertNormalCardIdToFlashCardId(ValueText.Of(nomalCardId)));

    /// <inheritdoc cref="GetFlashCardByNormalCard"/>
    public int GetNormalCardByFlashCard(int flashCardId) =>
        IfCached(LogicUtils.ConvertFlashCardIdToNormalCardId(ValueText.Of(flashCardId)));

    /// <summary>
    /// Null for an id that has no stored text.
    /// </summary>
    public string? GetCardGetMethod(string id) => _methodDic.GetValueOrDefault(id);

    private static CardBaseModel Parse(MessageMap record)
    {
        var card = new CardBaseModel();
        card.InitByDicData("", record);
        return card;
    }

    private int IfCached(int id) => CheckHadCard(id) ? id : -1;

    /// <summary>
    /// Hands out the stored list itself, so a receiver that changes it changes the cache.
    /// </summary>
    private List<int> IdsOf(CardRace race) => _raceCardsIdDic.GetValueOrDefault(race) ?? [];

    private void Fetch(string route, MessageMap data, Action<RecordReader> store, ZrCallBackVoid? finished)
    {
        data["needCardGetMethods"] = _methodDic.Count == 0;
        // Remembered at sending and compared at the reply: a request sent at 2 is dropped if the
        // number is 3 by then, which keeps one session's data out of the next.
        int logouts = RpcClient.inst.Logouts;
        RpcClient.inst.Fetch(route, data, reply =>
        {
            // The callback runs outside the try in TryStore, so its own exceptions are not taken
            // for a malformed reply.
            if (reply != null && logouts == RpcClient.inst.Logouts && TryStore(reply, store))
                finished?.Invoke();
        }, AlertManager.ShowMini);
    }

    private bool TryStore(object reply, Action<RecordReader> store)
    {
        try
        {
            var record = new RecordReader(reply);
            store(record);
            // Comes after the store step. A FormatException in either step returns false and holds
            // back the callback, though entries stored before it stay.
            InitCardGetMethods(record.Map);
            return true;
        }
        catch (FormatException error)
        {
            Log.Error("卡牌解析出错！" + error.Message, error);
            return false;
        }
    }
}
