namespace Arvenhold.LocalServer;

/// <summary>Anybody may look at anybody's cards, as at an opponent's deck. Only the owner changes their tags.</summary>
[Module("main.logic_card")]
public sealed class CardModule(
    CardCatalogue catalogue, CardCollection collection, CardRecords records, CardSources sources, Players players)
{
    // Clients ask in batches of 18.
    private const int MostDetails = 500;

    [Route("on_getDetails")]
    public List<object?> GetDetails(Call call) => [.. Details(call)];

    /// <summary>A draft lends one copy of each card, whatever the player owns.</summary>
    [Route("on_getCardDetailsForConstrucation")]
    public List<object?> GetDraftDetails(Call call) =>
        [.. Details(call).Select(record => new MessageMap(record) { ["count"] = 1, ["isNew"] = false })];

    [Route("on_getCardsInfoWithoutPlayerId")]
    public MessageMap GetOne(Call call) => records.Of(catalogue.Get(call.Data.Int("cardId")), "", CardDetail.Full, call.Language);

    [Route("on_setCardNewTag")]
    public void SetNewTag(Call call)
    {
        string pid = players.Of(call).Id;
        foreach (var card in catalogue.Named(call.Data["cardIds"]))
            collection.SetNew(pid, card.Id, call.Data.Bool("isNew"));
    }

    [Route("on_getStaticCardsSimpleInfoByRace")]
    public MessageMap GetRace(Call call)
    {
        var race = call.Data["cardRace"].AsEnum<CardRace>();
        var cards = catalogue.All.Where(card => card.Race == race && card.IsCollectible).ToList();
        return WithMethods(call, new()
        {
            ["cardDataList"] = SimpleInfos(cards, call),
            ["idDic"] = new MessageMap { [ValueText.Of((int)race)] = cards.ConvertAll<object?>(card => card.Id) },
        });
    }

    /// <summary>Leaves out the ids that name no card.</summary>
    [Route("on_getStaticCardsSimpleInfo")]
    public MessageMap GetSimple(Call call) => WithMethods(call, new()
    {
        ["cardInfoList"] = SimpleInfos(catalogue.Named(call.Data["cardId"]), call),
    });

    private static List<object?> SimpleInfos(IEnumerable<CardDefinition> cards, Call call) =>
        [.. cards.Select(card => card.Info(call.Language, isSimple: true, hasStory: false))];

    private IEnumerable<MessageMap> Details(Call call)
    {
        var data = call.Data;
        var detail = new CardDetail(data.Bool("isSimple", false), data.Bool("hasStory", false), data.Bool("hasSkill", false));
        var ids = data["Ids"].Items;
        if (ids.Count > MostDetails)
            throw data["Ids"].Error($"must name at most {MostDetails} cards");
        foreach (var id in ids)
        {
            var (pid, cardId) = data.Bool("isCardId", false)
                ? (data.Text("pId", ""), id.AsInt())
                : CardRecords.ReadInstanceId(id.AsText());
            yield return records.Of(catalogue.Get(cardId), pid, detail, call.Language);
        }
    }

    /// <summary>Clients ask once, so they get the texts of all cards.</summary>
    private MessageMap WithMethods(Call call, MessageMap reply)
    {
        if (call.Data.Bool("needCardGetMethods", false))
        {
            reply["methods"] = sources.In(call.Language)
                .Select(object? (method) => new MessageMap { ["id"] = method.Key, ["method"] = method.Text })
                .ToList();
        }

        return reply;
    }
}
