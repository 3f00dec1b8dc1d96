namespace Arvenhold.LocalServer;

/// <summary>
/// The chest that ends a season, by the rank then held. It waits however long it takes; taking it begins the next season.
/// </summary>
[Module("main.logic_res_box")]
public sealed class SeasonChests
{
    private sealed record Prize(Rank Rank, int Gold, IReadOnlyList<int> CardsByRarity, IReadOnlyList<Reward> Extras);

    private readonly Node _content = Content.Load("ranked/season.json");
    private readonly Prize[] _prizes;
    private readonly Players _players;
    private readonly Standings _standings;
    private readonly Seasons _seasons;
    private readonly LadderRules _rules;
    private readonly Milestones _milestones;
    private readonly Rewards _rewards;
    private readonly Achievements _achievements;
    private readonly CardCatalogue _cards;
    private readonly Dice _dice;

    public SeasonChests(Players players, Standings standings, Seasons seasons, LadderRules rules, Milestones milestones,
        Progression progression, Rewards rewards, Achievements achievements, CardCatalogue cards, Dice dice)
    {
        _players = players;
        _standings = standings;
        _seasons = seasons;
        _rules = rules;
        _milestones = milestones;
        _rewards = rewards;
        _achievements = achievements;
        _cards = cards;
        _dice = dice;
        _prizes =
        [
            .. from rank in progression.Ranks
               let prize = _content["byRank"][rank.Level.ToString()]
               select new Prize(rank, prize.Int("gold"), prize["cards"].AsInts(), Reward.ListOf(prize["extras"])),
        ];
    }

    /// <summary>Empty unless a season has ended for the caller.</summary>
    [Route("on_getSeasonBox")]
    public MessageMap Take(Call call)
    {
        _seasons.CatchUp();
        var last = _standings.Of(_players.Of(call).Id);
        if (last.State != PlayerBattleZoneState.NeedGetAward)
            return new() { ["resInfo"] = new List<object?>() };

        var prize = _prizes.Single(each => each.Rank.Level == last.Rank);
        var cards = prize.CardsByRarity.SelectMany((count, rarity) => Draw((CardRarity)rarity, count));
        var unclaimed = _milestones.CloseSeason(last);
        _standings.Save(_rules.StartOver(last));
        return new()
        {
            ["resInfo"] =
                _rewards.Grant(last.Id, [new(ResType.Gold, prize.Gold), .. cards, .. prize.Extras, .. unclaimed], call.Language),
            ["achieveInfo"] = _achievements.Count(last.Id, Deed.SeasonBox, call.Language),
        };
    }

    /// <summary>
    /// The description, the ranks with the grades of their chests, their names and their extras; the best first.
    /// </summary>
    public string AwardInfo(Language language)
    {
        return string.Join(
            '#', _content.LocalText("description")[language], Each(prize => $"{(int)prize.Rank.Level}_{Grade(prize)}"),
            Each(prize => prize.Rank.Name[language]), Each(Extras));

        string Each(Func<Prize, string> text) => string.Join(';', _prizes.Reverse().Select(text));

        string Extras(Prize prize) => string.Join(" + ", prize.Extras.Select(extra => _rewards.Caption(extra, language)));
    }

    public MessageMap Details() => new(_prizes.Select(prize =>
        KeyValuePair.Create(ValueText.Of((int)prize.Rank.Level), (object?)new MessageMap
        {
            ["coin"] = ValueText.Of(prize.Gold),
            ["card"] = ValueText.Of(prize.CardsByRarity.Sum()),
            ["cardRes"] = prize.CardsByRarity.Select(object? (count) => ValueText.Of(count)).ToList(),
            ["boxId"] = ValueText.Of(Grade(prize) + 1),
        })));

    /// <summary>That of its rarest card.</summary>
    private static int Grade(Prize prize) => prize.CardsByRarity.ToList().FindLastIndex(count => count > 0);

    private IEnumerable<Reward> Draw(CardRarity rarity, int count) =>
        _dice.Shuffled(_cards.All.Where(card => card.IsCollectible && !card.IsFoil && card.Rarity == rarity)).Take(count)
            .Select(card => new Reward(ResType.Card, 1, card.Id));
}
