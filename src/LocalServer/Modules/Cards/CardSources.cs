namespace Arvenhold.LocalServer;

/// <summary>How cards are got, in words, by the keys in their "get_methods".</summary>
public sealed class CardSources(Campaign campaign, ChapterGates gates)
{
    /// <summary>A third key is the id of the card itself, for the missions that hand it out. Those ids are greater.</summary>
    internal const int ByChance = 1, ByMaking = 2;

    private readonly Node _texts = Content.Load("cards/crafting.json")["methods"];

    /// <summary>For every card at once, since clients ask but once.</summary>
    public IEnumerable<(int Key, string Text)> In(Language language)
    {
        string mission = _texts.LocalText("mission")[language];
        var handedOut = campaign.Missions.Select(mission => (mission, mission.Rewards))
            .Concat(gates.All.SelectMany(gate => gate.Awards).Select(award => (award.Mission, award.Rewards)))
            .SelectMany(source => source.Item2.Where(reward => reward.Type == ResType.Card).Select(card => (card.Id, source.Item1)));
        return
        [
            (ByChance, _texts.LocalText("chance")[language]),
            (ByMaking, _texts.LocalText("making")[language]),
            .. handedOut.GroupBy(card => card.Id, card => mission.Replace("{0}", card.Item2.Title[language]))
                .Select(card => (card.Key, string.Join('\n', card.Distinct()))),
        ];
    }
}
