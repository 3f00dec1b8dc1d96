namespace Arvenhold.Client.Corps;

/// <summary>One of a people's skills, of which a deck takes one into battle.</summary>
public readonly record struct RaceTalentSkillInfo(
    string SkillId, string SkillLv, string SkillName, string IconName, string SkillDesc, string UnlockTip, bool IsUnlock)
{
    /// <summary>As decks store it: "2_1".</summary>
    public string SkillIDAndLevel => $"{SkillId}_{SkillLv}";

    public string IconPath => "SkillIcons/" + IconName;

    public static string IdOf(string skillIdAndLv) => skillIdAndLv.Split('_')[0];
}

/// <summary>A people as the deck screens show it.</summary>
public readonly record struct RaceSimpleInfo(
    CardRace Race, string RaceName, string RaceDesc, string UnlockTip, bool IsUnlock, List<RaceTalentSkillInfo> TalentSkill)
{
    private const string NoOwnTip = "0";

    /// <summary>Only a draft's peoples come with one.</summary>
    public string? RaceStory { get; init; }

    /// <summary>The skill that a deck names, or else the people's first. Null for a people without skills.</summary>
    public RaceTalentSkillInfo? SkillOrFirst(string skillIdAndLv) => TalentSkill is { Count: > 0 } skills
        ? skills[Math.Max(0, skills.FindIndex(skill => skill.SkillId == RaceTalentSkillInfo.IdOf(skillIdAndLv)))]
        : null;

    /// <summary>A people as a draft lends it: all unlocked, with its story in place of the skills' unlock tips.</summary>
    /// <exception cref="FormatException">The item is malformed.</exception>
    internal static RaceSimpleInfo ReadLent(object? data)
    {
        if (data is not List<object?> { Count: >= 9 } values)
            throw new FormatException("a people must be a list of nine values");
        string noTips = new(';', ValueText.Of(values[1]).Count(';'));
        var unlocked = new Dictionary<string, bool> { [ValueText.Of(values[5])] = true };
        var people = Read((List<object?>)[.. values[..7], noTips, values[8]], unlocked);
        return people with { RaceStory = ValueText.Of(values[7]) };
    }

    /// <param name="unlocked">By the number of a people, and by "id_level" of a skill. A skill that it omits is unlocked.</param>
    /// <exception cref="FormatException">The item is malformed, or its people is not in the map.</exception>
    internal static RaceSimpleInfo Read(object? data, IReadOnlyDictionary<string, bool> unlocked)
    {
        if ((data as List<object?>)?.ConvertAll(value => ValueText.Of(value)) is not
            [var description, var ids, var names, var icons, var descriptions, var race, var tip, var tips, var name, ..])
            throw new FormatException("a people must be a list of nine values");
        if (!unlocked.TryGetValue(race, out bool isUnlocked))
            throw new FormatException($"\"raceUnlockInfo\" does not name the people {race}");

        var skills = ids.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(Skill);
        return new((CardRace)RecordReader.ParseInt(race, "race"), name, description, tip, isUnlocked, [.. skills]);

        RaceTalentSkillInfo Skill(string idAndLevel, int place)
        {
            if (idAndLevel.Split('_') is not [var id, var level, ..])
                throw new FormatException($"the skill \"{idAndLevel}\" has no level");
            string howToUnlock = !isUnlocked && Own(tips) == NoOwnTip ? tip : Own(tips);
            return new(id, level, Own(names), Own(icons), Own(descriptions), howToUnlock,
                isUnlocked && unlocked.GetValueOrDefault(idAndLevel, true));

            string Own(string list) => list.Split(';').ElementAtOrDefault(place)
                ?? throw new FormatException($"the skill \"{idAndLevel}\" lacks one of its texts");
        }
    }
}

/// <summary>What rooms and match screens know of another player's deck.</summary>
public sealed class SimpleCorpData
{
    public string Pid = "", Name = "", CorpId = "";
    public CardRace Race;
    public string SkllAndLevel = "";
    public RaceSimpleInfo RaceInfo;

    public string Skll => RaceTalentSkillInfo.IdOf(SkllAndLevel);
}
