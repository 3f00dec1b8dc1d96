namespace Arvenhold.LocalServer;

[Module("battle.logic_statistic")]
public sealed class PlayStatisticsModule(PlayStatistics statistics, CardCatalogue catalogue)
{
    private readonly IReadOnlyList<Node> _weights = Content.Load("robots/statistics.json")["weights"].Entries;

    /// <summary>No client asks where cards were played, so places are not kept, and robots place by their rules.</summary>
    [Route("on_getPlayCardCountForAI")]
    public MessageMap GetCounts(Call call) => new()
    {
        ["factorWeights"] = _weights
            .Select(object? (weight) => new MessageMap { ["factor"] = weight.Key, ["weight"] = weight.AsNumber() }).ToList(),
        ["compCountDatas"] = catalogue.Named(call.Data["cardIds"]).SelectMany(Rows).ToList(),
        ["compPlayPosDatas"] = new List<object?>(),
    };

    private IEnumerable<object?> Rows(CardDefinition card) =>
        statistics.Of(card.PlainId).Select(plays => $"{card.Id},{plays.Factor},{plays.Value},{plays.Count}");
}
