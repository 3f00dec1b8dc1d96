namespace Arvenhold.LocalServer;

/// <summary>The skills of the peoples, from "content/cards/race-skills.json". A deck takes one into battle.</summary>
public sealed class RaceSkills
{
    private static readonly Lazy<ILookup<CardRace, SkillDefinition>> BuiltIn = new(() => (
        from people in Content.Load("cards/race-skills.json").Entries
        from skill in people.Items
        select (Race: Enum.Parse<CardRace>(people.Key), Skill: new SkillDefinition(skill.Int("id"), skill, skill.LocalText("name")))
        ).ToLookup(each => each.Race, each => each.Skill));

    private readonly ILookup<CardRace, SkillDefinition> _skills = BuiltIn.Value;

    /// <summary>The form in which a deck's skill travels: "2_1".</summary>
    public static string IdAndLevel(int skillId) => $"{skillId}_{SkillDefinition.Level}";

    public IReadOnlyList<SkillDefinition> Of(CardRace race) => [.. _skills[race]];

    public SkillDefinition? Find(int id) => _skills.SelectMany(skills => skills).FirstOrDefault(skill => skill.Id == id);
}
