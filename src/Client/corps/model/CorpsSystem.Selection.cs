using Arvenhold.Client.Cards;

namespace Arvenhold.Client.Corps;

// The player's decks, and which of them the server holds as selected for each rule.
public sealed partial class CorpsSystem
{
    /// <summary>What the names of all deck routes begin with.</summary>
    public const string Routes = "main.logic_corps.";

    public List<CorpsModel> corpsList = [];
    public List<CorpsRuleData> CorpsRuleDataList = [];

    /// <summary>The id of the selected deck, by the id of its rule.</summary>
    public readonly Dictionary<string, string> DicSelectCorps = [];

    public readonly Dictionary<string, CorpsRuleData> DicCropsRule = [];

    /// <summary>Reads "selectedCorps": pairs of a deck type and the id of the deck that is selected for it.</summary>
    public static IEnumerable<(string Type, string Id)> ReadSelections(object? rst) =>
        from item in rst as List<object?> ?? []
        let selection = new RecordReader(item)
        select (selection.Text("corpsType"), selection.Text("corpsId"));

    /// <summary>Fails for a player without decks too.</summary>
    /// <param name="corpsType">Empty for all types.</param>
    public void LoadCorps(string corpsType, ZrCallBackVoid? success, ZrCallBackVoid? error)
    {
        RpcClient.For(this).Rpc(Routes + "on_getInfo", new MessageMap { ["type"] = corpsType }, reply =>
        {
            var info = new RecordReader(reply);
            if (info["corpsInfo"] is not List<object?> { Count: > 0 } decks)
            {
                Fail("加载卡组数据有误001!");
                return;
            }

            corpsList = decks.ConvertAll(deck => new CorpsModel(deck));
            CorpsRuleDataList = CorpsRuleData.GetCorpsRuleDatas(info["corpsRules"]);
            CorpsRuleDataList.ForEach(rule => DicCropsRule[rule.Id] = rule);
            getSelectCorpDataRst(info["selectedCorps"]);
            success?.Invoke();
        }, Fail);

        void Fail(string reason)
        {
            Log.Error(reason);
            error?.Invoke();
        }
    }

    public void getSelectCorpDataRst(object? rst)
    {
        foreach (var (type, id) in ReadSelections(rst))
            DicSelectCorps[type] = id;
    }

    /// <param name="cbSuccess">Gets the <see cref="CorpsModel"/>, or null when there is none of that type.</param>
    public void GetSelectedCorpsByCorpType(string corpType, ZrCallBackobject? cbSuccess, ZrCallBackString? cbFailed) =>
        RpcClient.For(this).Rpc(Routes + "on_getSelectedCorpsByType", new MessageMap { ["corpsType"] = corpType }, reply =>
        {
            var info = new RecordReader(reply);
            cbSuccess?.Invoke(info.HasValue("raceInfo") && info["corpsList"] is List<object?> and [var deck, ..]
                ? WithPeople(deck, info["raceInfo"])
                : null);
        }, Announced(cbFailed));

    /// <param name="callback">Gets the deck's id.</param>
    public void SaveSelectedCorps(CorpsModel corps, ZrCallBackString? callback, ZrCallBackString? onError = null)
    {
        var request = new MessageMap { ["corpsType"] = corps.CorpsType, ["corpsId"] = corps.CorpsId };
        RpcClient.For(this).Rpc(Routes + "on_saveSelectedCorps", request,
            reply => callback?.Invoke(new RecordReader(reply).Text("corpsId")), onError ?? (reason => Log.Error(reason)));
    }

    /// <param name="finishCallBack">Gets a map of "corp", with its cards, and "rule". Not called after a failure.</param>
    public void GetPlayerSelectedCorp(string pid, ZrCallBackobject? finishCallBack) =>
        RpcClient.For(this).Rpc(Routes + "on_getPlayerSelectedCorps", new MessageMap { ["pid"] = pid }, reply =>
        {
            var info = new RecordReader(reply);
            if (!info.HasValue("raceInfo"))
            {
                Log.Error("SERVER_ERROR");
                return;
            }

            var (deck, rule) = (WithPeople(info["corpsList"], info["raceInfo"]), CorpsRuleData.GetDataFromRst(info["ruleData"]));
            deck.Cards = ReadCards(info["cardsData"])
                .ConvertAll(card => new CorpsCardModel { CM = card, Count = card.Count, CorpsType = CorpsType.CorpSceneInCorp });
            finishCallBack?.Invoke(new MessageMap { ["corp"] = deck, ["rule"] = rule });
        }, Announced(null));

    /// <param name="callback">Gets a map with "cardsData" and "typeData", each only when the battle has any.</param>
    public void GetStageBattleCardByStageBattleId(string battleId, ZrCallBackobject? callback, ZrCallBackString? cbFaild)
    {
        var request = new MessageMap { ["stageBattleId"] = battleId };
        RpcClient.For(this).Rpc("main.logic_stage_battle.on_getCardsByStageBattleId", request, reply =>
        {
            var (info, result) = (new RecordReader(reply), new MessageMap());
            if (ReadCards(info["cardList"]) is { Count: > 0 } cards)
                result["cardsData"] = cards;
            if (info["cardStageInfo"] is List<object?> { Count: > 0 } roles)
                result["typeData"] = ReadRoles(roles);
            callback?.Invoke(result);
        }, Announced(cbFaild));
    }

    /// <summary>Reads the "raceInfo" of any reply.</summary>
    /// <exception cref="FormatException">It is malformed.</exception>
    public List<RaceSimpleInfo> GetRaceSimpleInfo(object? data)
    {
        var info = RecordReader.Of(data, "raceInfo");
        var unlocked = new Dictionary<string, bool>();
        foreach (object? item in info.List("raceUnlockInfo"))
        {
            if (item is not List<object?> { Count: >= 2 } pair || !bool.TryParse(ValueText.Of(pair[1]), out bool isUnlocked)
                || !unlocked.TryAdd(ValueText.Of(pair[0]), isUnlocked || LogicOptions.instance.ignoreLock))
                throw new FormatException("\"raceUnlockInfo\" must pair each key, once, with true or false");
        }
        return info.List("returnList").ConvertAll(item => GetRaceSimpleInfo(item, unlocked));
    }

    public RaceSimpleInfo GetRaceSimpleInfo(object? data, Dictionary<string, bool> raceUnlockDic) =>
        RaceSimpleInfo.Read(data, raceUnlockDic);

    /// <summary>The simple models of a list of card records; none for what is not a list.</summary>
    internal static List<CardBaseModel> ReadCards(object? records) => (records as List<object?> ?? []).ConvertAll(item =>
    {
        var (record, card) = (RecordReader.Of(item, "card"), new CardBaseModel());
        card.InitWithData(record.Text("prId", ""), record.Map);
        return card;
    });

    private static Dictionary<string, MonsterCardType> ReadRoles(List<object?> texts)
    {
        var roles = new Dictionary<string, MonsterCardType>();
        foreach (object? text in texts)
        {
            if (ValueText.Of(text).Split('_') is not [_, _, var card, var role, ..])
                throw new FormatException("an item of \"cardStageInfo\" must have four pieces");
            roles[card] = (MonsterCardType)RecordReader.ParseInt(role, "cardStageInfo");
        }
        return roles;
    }

    private static ZrCallBackString Announced(ZrCallBackString? onError) => reason =>
    {
        Failures.TellAndLog(reason);
        onError?.Invoke(reason);
    };

    // The server puts the deck's own people first.
    private CorpsModel WithPeople(object? deck, object? raceInfo) =>
        new(deck) { CurrentRaceSimpleInfo = GetRaceSimpleInfo(raceInfo).FirstOrDefault() };
}
