namespace Arvenhold.LocalServer;

/// <summary>The skills of the peoples, from "content/cards/race-skills.json". A deck takes one into battle.</summary>
public sealed class RaceSkills
{
    private const string File = "cards/race-skills.json";

    private static readonly Lazy<ILookup<CardRace, SkillDefinition>> BuiltIn = new(() => (
        from people in Content.Load(File)["peoples"].Entries
        from skill in people.Items
        select (Race: Enum.Parse<CardRace>(people.Key), Skill: Read(skill))
        ).ToLookup(each => each.Race, each => each.Skill));

    private static readonly Lazy<SkillDefinition[]> BuiltInParts = new(() => [.. Content.Load(File)["parts"].Items.Select(Read)]);

    private readonly ILookup<CardRace, SkillDefinition> _skills = BuiltIn.Value;

    /// <summary>The skills that race skills cast in turn, and that a battle must therefore know.</summary>
    public IReadOnlyList<SkillDefinition> Parts => BuiltInParts.Value;

    /// <summary>The form in which a deck's skill travels: "2_1".</summary>
    public static string IdAndLevel(int skillId) => $"{skillId}_{SkillDefinition.Level}";

    public IReadOnlyList<SkillDefinition> Of(CardRace race) => [.. _skills[race]];

    public SkillDefinition? Find(int id) => _skills.SelectMany(skills => skills).FirstOrDefault(skill => skill.Id == id);

    private static SkillDefinition Read(Node skill) => new(skill.Int("id"), skill, LocalText.Of(_ => ""));
}
