namespace Arvenhold.LocalServer;

/// <summary>A deck as it goes into battle, a player's or a robot's.</summary>
/// <param name="Name">A deck that was given has a name in every language, until its owner renames it.</param>
/// <param name="Cards">One item for each copy.</param>
public sealed record Deck(
    int Id, DeckRule Rule, LocalText Name, CardRace Race, int SkillId, int FlagId, IReadOnlyList<CardDefinition> Cards)
{
    public bool IsComplete => Cards.Count >= Rule.FewestCards;

    /// <summary>Only some foes of the story go without a race skill.</summary>
    public bool HasSkill => SkillId != 0;

    /// <summary>Each card once, in the deck's order.</summary>
    public IEnumerable<(CardDefinition Card, int Copies)> Entries => Cards.CountBy(card => card).Select(n => (n.Key, n.Value));

    /// <summary>The deck record of every reply.</summary>
    /// <param name="pid">Whose copies it lists.</param>
    public MessageMap ToMessage(string pid, Language language) => new()
    {
        ["corpsId"] = Id,
        ["name"] = Name[language],
        ["type"] = Rule.Id,
        ["baseRace"] = (int)Race,
        ["cardList"] = string.Join(',', Cards.Select(card => CardRecords.InstanceId(pid, card.Id))),
        ["totalCount"] = Cards.Count,
        ["heroCount"] = Count(CardType.Hero),
        ["pawnCount"] = Count(CardType.Pawn),
        ["propCount"] = Count(CardType.Prop),
        ["skillCount"] = Count(CardType.Skill),
        ["commandCount"] = Count(CardType.Command),
        ["averageCost"] = Cards.Count == 0 ? 0 : Math.Round(Cards.Average(card => card.Cost), 1),
        ["flagId"] = ValueText.Of(FlagId),
        ["raceSkill"] = RaceSkills.IdAndLevel(SkillId),
        ["isFinish"] = IsComplete ? 1 : 0,
    };

    private int Count(CardType type) => Cards.Count(card => card.Type == type);
}
