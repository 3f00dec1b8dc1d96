namespace Arvenhold.LocalServer;

/// <summary>
/// The three steps of a person's sign-up: the fee, the peoples, the cards. The callers have checked the choices.
/// </summary>
public sealed class SignUps(
    TournamentSeasons seasons, TournamentSchedule schedule, TournamentRules rules, Entrants entrants, Decks decks,
    Rewards rewards)
{
    public bool IsOpen => seasons.Current.Stage == SeasonStage.SignUp;

    /// <summary>Takes the fee, unless that was done before.</summary>
    public Entrant Pay(string pid)
    {
        if (entrants.Find(seasons.Current.Id, pid) is { } paid)
            return paid;
        rewards.Spend(pid, new Reward(ResType.Gold, rules.Fee));
        var entrant = new Entrant(seasons.Current.Id, pid, rules.Fee);
        entrants.Save(entrant);
        schedule.NoteSignUp();
        return entrant;
    }

    public void Choose(Entrant entrant, IEnumerable<(People People, int SkillId)> choices)
    {
        foreach (var (index, (people, skillId)) in choices.Index())
            entrants.Save(entrant, new Deck(index + 1, rules.DeckRule, people.Name, people.Race, skillId, people.FlagId, []));
    }

    /// <summary>Also builds a full deck for each people, so that nobody comes to a room empty-handed.</summary>
    public void Register(Entrant entrant, IReadOnlyList<CardDefinition> cards)
    {
        entrants.Save(entrant with { Cards = cards, SignedAt = seasons.Now });
        foreach (var deck in entrants.DecksOf(entrant.Season, entrant.Pid))
            entrants.Save(entrant, deck with { Cards = [.. FirstDeck(entrant.Pid, deck.Race, cards)] });
        schedule.NoteSignUp();
    }

    public static List<CardDefinition> UsableBy(CardRace race, IEnumerable<CardDefinition> cards) =>
        [.. cards.Where(card => card.Race == race || card.Race == CardRace.Neutral)];

    /// <summary>As close to the player's everyday deck of that people as the registered cards allow.</summary>
    private IEnumerable<CardDefinition> FirstDeck(string pid, CardRace race, IReadOnlyList<CardDefinition> registered)
    {
        var spare = UsableBy(race, registered);
        var everyday = decks.Of(pid).Prepend(decks.Selected(pid, rules.DeckRule.Id)).FirstOrDefault(deck => deck?.Race == race);
        var kept = (everyday?.Cards ?? []).Where(spare.Remove).ToList();
        return kept.Concat(spare.OrderBy(card => card.Race != race)).Take(rules.DeckRule.MostCards).OrderBy(card => card.Cost);
    }
}
