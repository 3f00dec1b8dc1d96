namespace Arvenhold.LocalServer;

/// <summary>A draft lends every people, skill and flag, whatever the player has unlocked.</summary>
[Module("main.logic_gouzhu_raceflag")]
public sealed class DraftPeoplesModule(DraftRuns runs, DraftRules rules, Players players, Peoples peoples, Refusals refusals)
{
    /// <summary>Where a deck's list of peoples has the skills' unlock tips, a draft's has the people's story.</summary>
    private const int StoryPlace = 7;

    [Route("on_enterConsRaceFlag")]
    public MessageMap Enter(Call call)
    {
        if (runs.Current(players.Of(call).Id) is not { Step: >= DraftStep.RaceFlag } run)
            throw refusals.Refuse(call, "draftMovedOn");

        var reply = new MessageMap
        {
            ["flagIdList"] = peoples.AllFlags.Select(object? (flag) => ValueText.Of(flag)).ToList(),
            ["raceDataList"] = peoples.All.Select(object? (people) => WithStory(people, call.Language)).ToList(),
            ["currentFlag"] = ValueText.Of(run.FlagId),
        };
        if (run.Step > DraftStep.RaceFlag)
        {
            reply["currentRace"] = (int)run.Race;
            reply["currentSkill"] = RaceSkills.IdAndLevel(run.SkillId);
        }
        return reply;
    }

    private List<object?> WithStory(People people, Language language)
    {
        var item = peoples.Item(people, language);
        item[StoryPlace] = rules.File["peoples"].LocalText(people.Race.ToString())[language];
        return item;
    }
}
