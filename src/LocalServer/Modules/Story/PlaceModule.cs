/*
 * Answers what a client asks on entering a location: how the player stands there, and which
 * characters to show. Both routes find the location through LocationOf, which refuses unknown
 * ones. The second combines the campaign's cast with the player's journey, so that a character
 * appears through a running mission or as a resident.
 */
namespace Arvenhold.LocalServer;

/// <summary>What a player finds on entering a location, and whom.</summary>
[Module("main.logic_pve_mainscene")]
public sealed class PlaceModule(
    Campaign campaign, StoryProgress progress, Dialogues dialogues, Smuggler smuggler, Whereabouts whereabouts, StageStars stars,
    Robbers robbers, Players players, Refusals refusals)
{
    [Route("on_pveStageEnter")]
    public MessageMap Enter(Call call)
    {
        var (pid, location) = (players.Of(call).Id, LocationOf(call));
        var (passes, robbed) = (stars.Of(pid), robbers.At(pid));
        var battles = campaign.BattlesAt(location.Id).ToList();
        // The caller is the leading 1 and is left out of the count, so with two others present the
        // answer is 3 whether or not the caller is already recorded there.
        return new()
        {
            ["playerInThisStage"] = 1 + whereabouts.In(location.Id).Count(session => session.Uid != call.Uid),
            ["starNumber"] = StageStars.OfPlace(battles, passes),
            ["hasRobbert"] = battles.Exists(mission => robbed.Contains(mission.BattleId!)) ? "1" : "0",
            ["history"] = location.History[call.Language],
            ["hadBlack"] = smuggler.WaitsAt(pid) == location,
        };
    }

    /// <summary>Whoever the client still shows but who has left is sent as inactive.</summary>
    [Route("on_getNPCInfos")]
    public List<object?> People(Call call)
    {
        var (journey, location) = (progress.Of(players.Of(call).Id), LocationOf(call));
        string[] shown = call.Data.Text("existedNPCIdListStr", "").Split(',');
        // A character is sent if present or if the client still shows it; the rest are left out.
        // Running missions whose next meeting is with this character here make it a story
        // character, even if it is not a resident.
        return
        [
            .. from who in campaign.Cast
               let meeting = new Meeting(who, location)
               let missions = journey.At(location).Where(mission => journey.NextFor(mission).Who == who).ToList()
               let isHere = missions.Count > 0 || LivesThere(journey, meeting)
               where isHere || shown.Contains(who.NpcId)
               select new MessageMap
               {
                   ["npcId"] = who.NpcId,
                   ["name"] = who.Name[call.Language],
                   ["iconName"] = who.Id,
                   ["npcType"] = (int)(missions.Count > 0 ? NPCType.Story : NPCType.Normal),
                   ["npcState"] = (int)(isHere ? NPCStateType.Active : NPCStateType.Inactive),
                   ["npcDefaultDialogId"] = dialogues.Of(meeting)?.Id ?? Dialogues.None,
                   ["npcMissionInfos"] =
                       missions.ConvertAll<object?>(mission => Offer(mission, journey.StateOf(mission), call.Language)),
               },
        ];
    }

    /// <summary>
    /// Being a resident is not enough: the player must also have reached some mission that this
    /// character gives here. Finished missions count as reached, so the character stays afterwards.
    /// The comparison with a newly built Meeting needs Meeting to compare by value.
    /// </summary>
    private bool LivesThere(Journey journey, Meeting meeting) =>
        meeting.Where.Residents.Contains(meeting.Who)
            && campaign.Missions.Any(mission => mission.Giver == meeting && journey.HasReached(mission));

    /// <summary>
    /// Before acceptance the option shows the mission's question, or its title if it has none;
    /// later states show the title.
    /// </summary>
    private static MessageMap Offer(Mission mission, MissionState state, Language language) => new()
    {
        ["missionId"] = mission.Id,
        ["missionType"] = (int)mission.Line,
        ["missionState"] = (int)state,
        ["autoBeginStateInTrigger"] = mission.OpensByItselfIn(MissionState.Triggered) ? 1 : 0,
        ["autoBeginStateInAchieve"] = mission.OpensByItselfIn(MissionState.Achieve) ? 1 : 0,
        ["trggerOptionContent"] = (mission.Ask ?? mission.Title)[language],
        ["processOptionContent"] = mission.Title[language],
        ["achieveOptionContent"] = mission.Title[language],
    };

    private Location LocationOf(Call call) =>
        campaign.FindLocation(call.Data.Text("stageId")) ?? throw refusals.Refuse(call, "noSuchPlace");
}
