namespace Arvenhold.LocalServer;

/// <summary>How much of a card a record tells.</summary>
public readonly record struct CardDetail(bool IsSimple, bool HasStory, bool HasSkill)
{
    public static readonly CardDetail Full = new(IsSimple: false, HasStory: true, HasSkill: true);
    public static readonly CardDetail Simple = new(IsSimple: true, HasStory: false, HasSkill: false);
}

/// <summary>Writes the card records of every reply.</summary>
public sealed class CardRecords(CardCatalogue catalogue, CardCollection collection)
{
    private const char Separator = 'c';

    /// <summary>"100001c101" is card 101 of player 100001, and "c101" that of nobody. A battle tells cards apart by it.</summary>
    public static string InstanceId(string pid, int cardId) => $"{pid}{Separator}{cardId}";

    public static (string Pid, int CardId) ReadInstanceId(string prId) =>
        prId.Split(Separator) is [var pid, var number] && int.TryParse(number, out int cardId)
            ? (pid, cardId)
            : throw new Refusal(CardCatalogue.NoSuchCard);

    /// <param name="pid">Whose count and tag it carries; empty for nobody's.</param>
    public MessageMap Of(CardDefinition card, string pid, CardDetail detail, Language language)
    {
        var holding = collection.Of(pid, card.Id);
        var record = new MessageMap
        {
            ["prId"] = InstanceId(pid, card.Id),
            ["count"] = holding.Copies,
            ["isNew"] = holding.IsNew,
            ["cardInfo"] = card.Info(language, detail.IsSimple, detail.HasStory),
        };
        if (detail.IsSimple)
            return record;

        var levels = new MessageMap();
        foreach (var skill in card.Skills)
            levels[ValueText.Of(skill.Id)] = SkillDefinition.Level;
        List<object?> skills = detail.HasSkill ? [.. card.Skills.Select(skill => SkillRecord(skill, detail, language))] : [];
        record["skillInfo"] = new List<object?> { levels, skills };
        return record;
    }

    /// <summary>Nobody's card, with the part that it plays in a stage if it has one.</summary>
    public MessageMap Of(CardDefinition card, Monster? monster, CardDetail detail, Language language)
    {
        var record = Of(card, "", detail, language);
        if (monster != null)
        {
            record["monsterId"] = monster.Id;
            record["monsterType"] = (int)monster.Role;
        }
        return record;
    }

    /// <summary>The "raceSkillsInfo" of a deck with that skill.</summary>
    public List<object?> RaceSkillRecords(int skillId, Language language)
    {
        var skills = new RaceSkills();
        return [.. skills.Parts.Prepend(skills.Find(skillId)!).Select(skill => SkillRecord(skill, CardDetail.Full, language))];
    }

    private MessageMap SkillRecord(SkillDefinition skill, CardDetail detail, Language language)
    {
        var record = skill.Record(language);
        List<object?> summoned = [.. skill.Summons.Select(id => Of(catalogue.Get(id.AsInt()), "", detail, language))];
        if (summoned.Count > 0)
            record["exCards"] = summoned;
        return record;
    }
}
