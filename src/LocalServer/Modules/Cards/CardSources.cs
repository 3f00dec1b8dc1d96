namespace Arvenhold.LocalServer;

/// <summary>How cards are got, in words, by the keys in their "get_methods".</summary>
public sealed class CardSources(Campaign campaign, ChapterGates gates, Encounters encounters)
{
    /// <summary>
    /// A further key is the id of the card itself, for the missions and legends that hand it out. Those ids are greater.
    /// </summary>
    internal const int ByChance = 1, ByMaking = 2, Nowhere = 3;

    private readonly Node _texts = Content.Load("cards/crafting.json")["methods"];

    /// <summary>For every card at once, since clients ask but once.</summary>
    public IEnumerable<(int Key, string Text)> In(Language language)
    {
        var handedOut = campaign.Missions.SelectMany(mission => Given(mission.Rewards, "mission", mission.Title))
            .Concat(gates.All.SelectMany(gate => gate.Awards)
                .SelectMany(award => Given(award.Rewards, "mission", award.Mission.Title)))
            .Concat(encounters.OfHall.SelectMany(legend => Given(legend.Spoils, "legend", legend.Name)));
        return
        [
            (ByChance, _texts.LocalText("chance")[language]),
            (ByMaking, _texts.LocalText("making")[language]),
            (Nowhere, _texts.LocalText("nowhere")[language]),
            .. handedOut.GroupBy(card => card.Id, card => card.Text)
            .Select(card => (card.Key, string.Join('\n', card.Distinct()))),
        ];

        IEnumerable<(int Id, string Text)> Given(IEnumerable<Reward> rewards, string way, LocalText giver) => rewards
            .Where(reward => reward.Type == ResType.Card)
            .Select(reward => (reward.Id, _texts.LocalText(way)[language].Replace("{0}", giver[language])));
    }
}
