/*
 * Builds card and skill records from the server's own catalogue, lets a test alter them with a
 * short JSON text, and parses them into client models. Record is the base of the others: Skill
 * picks the first skill out of a card's record, and Change applies the overrides in place.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

/// <summary>Records of the real cards, as they come off the wire, for tests to change.</summary>
internal static class CardSamples
{
    public static MessageMap Record(int id, string changes = "{}", Language language = Language.en)
    {
        var card = new CardCatalogue().Get(id);
        // Level 1 is set for each skill, keyed by its id as text.
        var levels = new MessageMap(card.Skills.Select(skill => KeyValuePair.Create($"{skill.Id}", (object?)1)));
        // Writing and reading the message back leaves the plain maps, lists and values a client
        // receives, and gives each caller a fresh record that it may change freely.
        var record = (MessageMap)MessageJson.Read(MessageJson.Write(new MessageMap
        {
            ["prId"] = $"c{id}",
            ["cardInfo"] = card.Info(language, isSimple: false, hasStory: true),
            ["skillInfo"] = new List<object?> { levels, card.Skills.Select(object? (skill) => skill.Record(language)).ToList() },
        }))!;
        Change((MessageMap)record["cardInfo"]!, changes);
        return record;
    }

    /// <summary>The skill of Queen Aldith, with changes to its base record.</summary>
    public static MessageMap Skill(string changes = "{}", int id = 1)
    {
        var skill = (MessageMap)SkillsOf(Record(107))[0]!;
        // The id lies on the skill itself while the overrides go to its nested base map, so an id
        // among the changes would not replace this one.
        skill["id"] = id;
        Change((MessageMap)skill["dicSkBase"]!, changes);
        return skill;
    }

    /// <summary>
    /// The skillInfo entry is a pair: the levels at index 0, the skill records at index 1.
    /// </summary>
    public static List<object?> SkillsOf(MessageMap record) => (List<object?>)((List<object?>)record["skillInfo"]!)[1]!;

    public static T Parse<T>(MessageMap record, string prid = "") where T : CardBaseModel, new()
    {
        var card = new T();
        card.InitWithData(prid, record);
        return card;
    }

    /// <summary>The value "absent" removes a key.</summary>
    public static MessageMap Change(MessageMap map, string changes)
    {
        foreach (var (key, value) in (MessageMap)PlayerTest.Json(changes)!)
        {
            if (value is "absent")
                map.Remove(key);
            else
                map[key] = value;
        }

        return map;
    }
}
