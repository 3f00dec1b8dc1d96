/*
 * Asks the server for card details and hands the parsed cards and skills to callbacks. The shorter
 * batch methods fix some flags and lead into the long GetDetailsByBatch, which cuts the ids into
 * batches and calls GetDetails for each. GetDetails builds the message and passes the reply to
 * Report, which has it parsed. Each batch's outcome returns to Join, whose lists and counters
 * belong to that one load, and JudgeFinish decides when the load is over. Marking cards as new and
 * averaging costs stand apart from this path.
 */
using BattleLogic;

namespace Arvenhold.Client.Cards;

/// <summary>Asks the server for the details of cards. Every load calls exactly one of its two callbacks, once.</summary>
public sealed partial class CardDataManager
{
    private const string NoData = "ERROR_NULL_DATA";

    /// <summary>The ids that one call asks for.</summary>
    public int numInBatch = 18;

    private CardDataManager() { }

    public delegate void cbGetCardAndSkillSuccess(List<CardBaseModel> cards, List<SkillInfo> skills);

    public delegate void cbGetCardsDetailFailed(string error);

    public static CardDataManager GetInstence() => World.Single<CardDataManager>();

    public static void SetCardNewTag(int cardId, bool isNew, ZrCallBackVoid? callback) =>
        SetCardNewTag([cardId], isNew, callback);

    /// <summary>Calls back on success only, and never for an empty list.</summary>
    public static void SetCardNewTag(IReadOnlyList<int>? cardIds, bool isNew, ZrCallBackVoid? callback)
    {
        if (cardIds is not { Count: > 0 })
            return;
        // Repeated ids are sent once: 3, 5, 3 becomes "3,5".
        var data = new MessageMap { ["cardIds"] = string.Join(',', cardIds.Distinct()), ["isNew"] = isNew };
        RpcClient.inst.Rpc("main.logic_card.on_setCardNewTag", data, _ => callback?.Invoke(), error =>
        {
            Log.Info("set card new tag fail");
            AlertManager.ShowMini("new tag" + error);
        });
    }

    public void GetDetailsByBatch(IReadOnlyList<string> cardIds, string? playerId, bool hasStory, bool isSimple, bool isCardId,
        cbGetCardAndSkillSuccess? cbSuccess, cbGetCardsDetailFailed? cbFailed) =>
        GetDetailsByBatch(cardIds, playerId, cbSuccess, cbFailed, isCardId, false, hasSkill: false, hasStory, isSimple);

    public void GetCardAndSkillInfosByBatch(IReadOnlyList<string> cardIds, string? playerId, bool hasStory, bool isSimple,
        bool isCardId, cbGetCardAndSkillSuccess? cbSuccess, cbGetCardsDetailFailed? cbFailed) =>
        GetDetailsByBatch(cardIds, playerId, cbSuccess, cbFailed, isCardId, false, hasSkill: true, hasStory, isSimple);

    /// <summary>
    /// The ids are taken as card ids, and skills are asked for unless isSimple turns them off again
    /// in GetDetails.
    /// </summary>
    public void GetCardsDeatailByBatchForConstruction(IReadOnlyList<string> cardIds, string? playerId, bool hasStory,
        bool isSimple, cbGetCardAndSkillSuccess? cbSuccess, cbGetCardsDetailFailed? cbFailed) =>
        GetDetailsByBatch(cardIds, playerId, cbSuccess, cbFailed, true, isConstruction: true, true, hasStory, isSimple);

    /// <summary>Sends all batches at once and joins them in the order in which they answer.</summary>
    /// <param name="isCardId">The ids are those of cards, not of the player's instances.</param>
    /// <param name="isSimple">Plain <see cref="CardBaseModel"/>s, without skills and stories.</param>
    public void GetDetailsByBatch(IReadOnlyList<string> Ids, string? playerId, cbGetCardAndSkillSuccess? cbSuccess,
        cbGetCardsDetailFailed? cbFailed, bool isCardId, bool isConstruction, bool hasSkill, bool hasStory, bool isSimple)
    {
        // With no ids there would be no batch, Join would not run, and neither callback would
        // come.
        if (Ids.Count == 0)
        {
            cbFailed?.Invoke("ERROR_PARAM");
            return;
        }

        // With 18 to a batch, 40 ids give batches of 18, 18 and 4. The size must be at least 1, or
        // Chunk throws. The array is complete before the first request, so its length is a fixed
        // goal for the counters.
        string[][] batches = [.. Ids.Chunk(numInBatch)];
        List<CardBaseModel> allCards = [];
        List<SkillInfo> allSkills = [];
        int infoCount = 0, errCount = 0;
        // A failed batch joins with empty lists, so it is still counted and the load can end.
        foreach (string[] batch in batches)
            GetDetails(batch, playerId, Join, _ => Join([], []), isCardId, hasSkill, isConstruction, hasStory, isSimple);

        void Join(List<CardBaseModel> cards, List<SkillInfo> skills)
        {
            allCards.AddRange(cards);
            allSkills.AddRange(skills);
            // A batch that answers without a single card counts as an error, even if it came
            // through the success callback.
            if (cards.Count > 0)
                infoCount++;
            else
                errCount++;
            // If three batches bring 18, 0 and 4 cards, infoCount ends at 2 and errCount at 1, and
            // the load fails with a count of 1.
            JudgeFinish(batches.Length, infoCount, errCount,
                () => cbSuccess?.Invoke(allCards, allSkills), () => cbFailed?.Invoke("错误数量：" + errCount));
        }
    }

    /// <summary>One failed batch fails the load: a deck that lacks some of its cards would be saved that way.</summary>
    public void JudgeFinish(int allCount, int infoCount, int errCount, ZrCallBackVoid cbSuccess, ZrCallBackVoid cbFailed)
    {
        // Runs after each answer and does nothing until the two counts together reach the number
        // of batches.
        if (infoCount + errCount >= allCount)
            (errCount == 0 ? cbSuccess : cbFailed)();
    }

    public void GetDetails(IEnumerable<string> Ids, string? playerId, cbGetCardAndSkillSuccess? cbSuccess,
        cbGetCardsDetailFailed? cbFailed, bool isCardId, bool hasSkill, bool isConstruction, bool hasStory, bool isSimple)
    {
        // Both flags are cleared before the message and the parser see them. If hasSkill stayed
        // set, the parser would demand skill records that were not asked for.
        hasSkill &= !isSimple;
        hasStory &= !isSimple;
        var data = new MessageMap { ["Ids"] = Ids.ToList<object?>() };
        // Null and empty ids are treated alike: the key is left out of the message.
        if (!string.IsNullOrEmpty(playerId))
            data["pId"] = playerId;
        data["isSimple"] = isSimple ? 1 : 0;
        data["hasStory"] = hasStory ? 1 : 0;
        data["hasSkill"] = hasSkill ? 1 : 0;
        data["isCardId"] = isCardId ? 1 : 0;

        string route = isConstruction ? "main.logic_card.on_getCardDetailsForConstrucation" : "main.logic_card.on_getDetails";
        // A reply that is not a list becomes null in the cast, and Report answers that with
        // NoData.
        RpcClient.inst.Fetch(route, data,
            reply => Report(reply as List<object?>, hasSkill, isSimple, cbSuccess, cbFailed), _ => cbFailed?.Invoke(NoData));
    }

    /// <summary>
    /// The reply is a single record, wrapped in a list of one so that it takes the same path as a
    /// batch. A null reply stays null and fails.
    /// </summary>
    public void GetDetailsWithoutPlayer(string cardId, cbGetCardAndSkillSuccess? cbSuccess, cbGetCardsDetailFailed? cbFailed) =>
        RpcClient.inst.Fetch("main.logic_card.on_getCardsInfoWithoutPlayerId", new MessageMap { ["cardId"] = cardId },
            reply => Report(reply == null ? null : [reply], hasSkill: true, isSimple: false, cbSuccess, cbFailed),
            _ => cbFailed?.Invoke(NoData));

    /// <summary>To one decimal, with halves going to the even neighbour.</summary>
    public float AverageCost(IReadOnlyCollection<CardBaseModel>? cmList)
    {
        // In decimals, because 2.45 is no half in binary.
        decimal sum = cmList?.Sum(card => (decimal)card.Cost) ?? 0;
        // A null or empty collection sums to 0 and returns before the division. A total cost of 49
        // over 20 cards is 2.45 and gives 2.4, and 47 over 20 is 2.35 and also gives 2.4.
        return sum > 0 ? (float)Math.Round(sum / cmList!.Count, 1, MidpointRounding.ToEven) : 0;
    }

    /// <summary>
    /// An empty list fails like a missing one. The relation cards are dropped here, as these
    /// callbacks take only cards and skills.
    /// </summary>
    private static void Report(List<object?>? records, bool hasSkill, bool isSimple, cbGetCardAndSkillSuccess? cbSuccess,
        cbGetCardsDetailFailed? cbFailed)
    {
        if (records is { Count: > 0 })
            ProcessCardListFromRst(records, hasSkill, isSimple, (cards, skills, _) => cbSuccess?.Invoke(cards, skills), cbFailed);
        else
            cbFailed?.Invoke(NoData);
    }
}
