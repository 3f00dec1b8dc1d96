/*
 * Translates between story missions and the client's one-step story lines. Queries take a Journey
 * from StoryProgress and turn its missions into messages through Lines and Line, while the other
 * routes move a mission on through StoryProgress and refuse moves that its state does not allow. A
 * mission goes from begun to achieved to handed in, though a plain talk may be achieved and handed
 * in by one call to Finish. StepOf decides which kind of step a mission becomes, both for display
 * and for matching what the client reports.
 */
namespace Arvenhold.LocalServer;

/// <summary>
/// The same missions as story lines of one step each, for scripts that take the client's older road through the story.
/// </summary>
[Module("main.logic_story_line")]
public sealed class StoryLineModule(
    Campaign campaign, StoryProgress progress, Dialogues dialogues, Players players, Rewards rewards, Refusals refusals)
{
    // Of the client's kinds of step.
    private const int OnlyTalk = 0, WinBattle = 4, ToCity = 8;

    /// <summary>
    /// An unknown location gives an empty list, not a refusal.
    /// </summary>
    [Route("on_get_storyLines")]
    public MessageMap AtLocation(Call call) => new()
    {
        ["storyLines"] =
            Lines(call, campaign.FindLocation(call.Data.Text("locationId")) is { } location ? JourneyOf(call).At(location) : []),
    };

    /// <summary>
    /// An unknown mission, or one not yet on offer, gives an empty list; a finished one is still
    /// described.
    /// </summary>
    [Route("on_get_StoryLineById")]
    public List<object?> ById(Call call) =>
        Lines(call, campaign.Missions.Where(mission => mission.Id == call.Data.Text("slid")).Where(JourneyOf(call).HasReached));

    [Route("on_playerAllActiveStorySimple")]
    public MessageMap Running(Call call)
    {
        var journey = JourneyOf(call);
        return new()
        {
            ["stateInfo"] = new MessageMap(journey.Running.ToDictionary(mission => mission.Id,
                mission => (object?)StateOf(journey, mission))),
            ["slInfo"] = Lines(call, journey.Running),
        };
    }

    /// <summary>Lines come on offer by themselves, so this only tells whether one is.</summary>
    [Route("on_activeStoryline")]
    public string Activate(Call call) =>
        JourneyOf(call).Running.Any(mission => mission.Id == call.Data.Text("storylineId")) ? "ok" : "no";

    /// <summary>
    /// Move writes whatever state it is given, so the check must come first: without it an achieved
    /// or finished mission would fall back to being in progress. Beginning twice is allowed and
    /// changes nothing.
    /// </summary>
    [Route("on_beginStoryLine")]
    public void Begin(Call call)
    {
        var mission = MissionOf(call);
        Require(call, JourneyOf(call).StateOf(mission) is MissionState.Triggered or MissionState.InProgress);
        progress.Move(PidOf(call), mission, MissionState.InProgress);
    }

    /// <summary>
    /// Talk is false for battles, for missions not on offer and for finished ones. Repeating it on
    /// an achieved mission succeeds.
    /// </summary>
    [Route("on_achieveStoryLine")]
    public void Achieve(Call call) => Require(call, progress.Talk(PidOf(call), MissionOf(call)));

    [Route("on_recordStoryLineStep")]
    public void Arrive(Call call)
    {
        var journey = JourneyOf(call);
        // The journey is a snapshot, so moves made inside the loop do not change which missions it
        // goes through.
        foreach (var mission in journey.Running.Where(mission => journey.StateOf(mission) == MissionState.InProgress))
        {
            // Type and parameter must both match: 8 with a location's id achieves each mission in
            // progress whose taker is there. A battle step may match too, but Talk leaves it
            // alone, since only a victory achieves it.
            if (StepOf(mission) == (call.Data.Int("eventType"), call.Data.Text("eventParam")))
                progress.Talk(PidOf(call), mission);
        }
    }

    [Route("on_checkSumbitAndFinishStoryLine")]
    public MessageMap Finish(Call call)
    {
        var (pid, mission) = (PidOf(call), MissionOf(call));
        // A plain talk needs no earlier report, so it is achieved here, just before the hand-in.
        // Other kinds must have been achieved already, or HandIn refuses them.
        if (StepOf(mission).Event == OnlyTalk)
            progress.Talk(pid, mission);
        // The reply is built only after the hand-in, so its lines are read from the new state and
        // include missions at the taker's place that this one has just opened.
        Require(call, progress.HandIn(pid, mission));
        return new()
        {
            ["StoryLines"] = Lines(call, JourneyOf(call).At(mission.Taker.Where)),
            ["Award"] = rewards.Describe(pid, mission.Rewards, call.Language),
        };
    }

    /// <summary>The story does not fork: whichever line is chosen, all that follow come on offer.</summary>
    [Route("on_finishMultiStoryLine")]
    public MessageMap FinishWithChoice(Call call) => Finish(call);

    /// <summary>
    /// The order matters: a mission with a battle is a battle step even if its taker differs from
    /// its giver. A different taker gives ToCity even when both are in the same place.
    /// </summary>
    private static (int Event, string Parameter) StepOf(Mission mission) =>
        mission.BattleId != null ? (WinBattle, mission.BattleId)
        : mission.Taker != mission.Giver ? (ToCity, mission.Taker.Where.Id)
        : (OnlyTalk, "");

    // A line has no state before its offer.
    private static int StateOf(Journey journey, Mission mission) => journey.StateOf(mission) - MissionState.Triggered;

    private List<object?> Lines(Call call, IEnumerable<Mission> missions) =>
        [.. missions.Select(mission => Line(call, JourneyOf(call), mission))];

    private MessageMap Line(Call call, Journey journey, Mission mission)
    {
        // The person is the one to meet in the mission's present state, so the icon and name below
        // can change as it moves on.
        var (who, (kind, parameter)) = (journey.NextFor(mission).Who, StepOf(mission));
        var step = new MessageMap
        {
            ["sl_id"] = mission.Id, ["step_id"] = 1, ["trigger_type"] = 0, ["trigger_param"] = "",
            ["event_type"] = kind, ["event_param"] = parameter,
        };
        // Missions outside the main line carry chapter "0". The following lines are those that
        // name this mission as a condition, even if they still wait for others.
        return new()
        {
            ["StoryLineId"] = mission.Id,
            ["state"] = StateOf(journey, mission),
            ["storyLineData"] = new List<object?>
            {
                new MessageMap { ["storyLine"] = step, ["isAchieve"] = journey.StateOf(mission) >= MissionState.Achieve ? 1 : 0 },
            },
            ["storyLineInfo"] = new MessageMap
            {
                ["info"] = new MessageMap
                {
                    ["get_location_id"] = mission.Giver.Where.Id,
                    ["submit_location_id"] = mission.Taker.Where.Id,
                    ["chapter_id"] = mission.Line == MissionType.MainLine ? mission.Chapter.Id : "0",
                    ["desc"] = mission.Summary[call.Language],
                    ["icon"] = who.Id,
                    ["npc_name"] = who.Name[call.Language],
                    ["final_award_show_index"] = -1,
                    ["to_map_after_finish"] = mission.EndsChapter ? 1 : 0,
                    ["next_storyLines"] = string.Join(';', campaign.Missions.Where(next => next.After.Contains(mission))
                        .Select(next => next.Id)),
                },
                ["talkStoryInBeginList"] = Talks(Cue.Offer),
                ["submitStoryList"] = Talks(Cue.HandIn),
                ["finishStoryList"] = Talks(Cue.Thanks),
                ["AwardList"] = rewards.Describe(PidOf(call), mission.Rewards, call.Language),
            },
        };

        // Null, not an empty list, when the mission has no dialogue for that cue.
        List<object?>? Talks(Cue cue) => dialogues.Of(mission, cue)?.ToMessage(call.Language);
    }

    private string PidOf(Call call) => players.Of(call).Id;

    private Journey JourneyOf(Call call) => progress.Of(PidOf(call));

    /// <summary>
    /// An unknown id gets the same refusal as a move that is not allowed.
    /// </summary>
    private Mission MissionOf(Call call) =>
        campaign.FindMission(call.Data.Text("storyLineId")) ?? throw refusals.Refuse(call, "missionClosed");

    private void Require(Call call, bool isAllowed)
    {
        if (!isAllowed)
            throw refusals.Refuse(call, "missionClosed");
    }
}
