/*
 * Takes a mission through its life as the client plays it: described, accepted, its step reported,
 * then handed in. Nearly every request about one mission passes through Reached, which refuses
 * those that the player has not come to; StoryProgress then makes the change and says whether it
 * was allowed. Other routes tell where missions continue, and a few more, with a console command,
 * move a player's progress directly. No state is kept here.
 */
namespace Arvenhold.LocalServer;

/// <summary>Offers the story's missions, takes them back, and says where they go on.</summary>
[Module("main.logic_mission")]
public sealed class MissionModule(
    Campaign campaign, StoryProgress progress, Dialogues dialogues, Players players, Rewards rewards, Achievements achievements,
    Encounters encounters, Peoples peoples, Guides guides, Refusals refusals)
{
    private const int AtTheLastTalk = -1, NewPeopleGuide = 6;

    [Route("on_getMissionInfo")]
    public MessageMap Describe(Call call)
    {
        var (pid, journey, mission) = Reached(call);
        // The state picks only the numbers below. The dialogues of all cues are sent together, so
        // the client can play the right one without asking again.
        var state = journey.StateOf(mission);
        return new()
        {
            ["missionData"] = new MessageMap
            {
                ["missionId"] = mission.Id,
                ["missionType"] = (int)mission.Line,
                ["missionState"] = (int)state,
                ["getNPCId"] = mission.Giver.Who.NpcId,
                ["submitNPCId"] = mission.Taker.Who.NpcId,
                ["alertTipAfterFinish"] = mission.Farewell?[call.Language] ?? "0",
                ["finalAwardShowIndex"] = AtTheLastTalk,
                ["canBeginDo"] = true,
                ["toMapAfterFinish"] = LeadsElsewhere(journey, mission) ? 1 : 0,
                ["dialogueIdBeginMission"] = Played(Cue.Offer),
                ["dialogueIdNotFinishMission"] =
                    Played(mission.BattleId is { } battle && progress.HasLost(pid, battle) ? Cue.Again : Cue.Offer),
                ["dialogueIdSubmitMission"] = Played(Cue.HandIn),
                ["dialogueIdFinishMission"] = Played(Cue.Thanks),
                ["missionEventDatas"] = new List<object?> { StepOf(mission, state) },
                ["awardList"] = rewards.Describe(pid, mission.Rewards, call.Language),
                ["battleOutPutResDataForShow"] =
                    rewards.Describe(pid, encounters.Find(mission.BattleId ?? "")?.Spoils ?? [], call.Language),
            },
        };

        // Gives "0" when the story has no such dialogue. After a lost battle, a mission without an
        // Again dialogue therefore gets "0", not its offer.
        string Played(Cue cue) => dialogues.Of(mission, cue)?.Id ?? Dialogues.None;
    }

    [Route("on_changeMissionToProgressState")]
    public string Accept(Call call) =>
        Reached(call) is var (pid, _, mission) && progress.Accept(pid, mission)
            ? "ok" : throw refusals.Refuse(call, "missionClosed");

    [Route("on_updateMissionEventInClient")]
    public MessageMap Report(Call call)
    {
        var (pid, _, mission) = Reached(call);
        // The type is compared first, so a report of another kind of step is refused before Talk
        // is tried.
        if (call.Data.Int("missionEventType") != (int)mission.Step || !progress.Talk(pid, mission))
            throw refusals.Refuse(call, "missionClosed");
        // The state is given as Achieve because Talk has just succeeded, and the journey from
        // Reached was read before that. Taker and giver are compared by person and place, so the
        // same person elsewhere does not count; a mission with no "to" has its giver as taker.
        var step =
            new MessageMap(StepOf(mission, MissionState.Achieve)) { ["canDirectionFinish"] = mission.Taker == mission.Giver };
        return new() { ["eventUpdateInfos"] = new List<object?> { step } };
    }

    [Route("on_finishMission")]
    public MessageMap HandIn(Call call)
    {
        var (pid, _, mission) = Reached(call);
        // Asked before the hand-in and again after it: the difference is the people that this
        // mission brought. Asked later, it would already include them and nobody would be
        // announced.
        var led = peoples.UnlockedBy(pid);
        // A failed hand-in is not refused but answered with finishMissionSuccess false.
        bool isDone = progress.HandIn(pid, mission);
        var joining = peoples.UnlockedBy(pid).Except(led).Select(Announce).LastOrDefault();
        return new()
        {
            ["submitResResult"] = new MessageMap { ["isEnoughRes"] = true },
            ["finishMissionSuccess"] = isDone,
            ["specialGuide"] = joining,

            // Whoever goes to see the new people at once would hear of no achievement. They wait for the next review.
            ["achieveInfo"] = joining == null ? achievements.Review(pid, call.Language) : [],
        };

        // Nor does that player read the story's farewell.
        MessageMap Announce(People joined)
        {
            var news = guides.Announce(
                pid, NewPeopleGuide, joined.Name[call.Language], $"ResIcon/Res_256/Flag_{joined.FlagId}",
                ValueText.Of((int)joined.Race), call.Language);
            // Only a mission that closes its chapter adds where the story goes on, as a new line
            // under the tip.
            if (mission.EndsChapter)
                news["tip"] = $"{news["tip"]}\n{mission.Chapter.Onward[call.Language]}";
            return news;
        }
    }

    [Route("on_getMissionMoveInfo")]
    public MessageMap WhereNext(Call call)
    {
        // The place comes from the journey and not from the mission's giver, since the next person
        // to see may be the taker.
        var (_, journey, mission) = Reached(call);
        return new() { ["targetStageId"] = journey.NextFor(mission).Where.Id };
    }

    [Route("on_getStageLocationMissionInfo")]
    public MessageMap Marks(Call call)
    {
        var journey = progress.Of(players.Of(call).Id);
        // Higher states come first, so a mission ready to hand in stands before one that is only
        // offered. The sort is stable: missions in the same state keep their order.
        return new()
        {
            ["stageInfos"] = journey.Running.OrderByDescending(journey.StateOf).Select(mission => new MessageMap
            {
                ["locationId"] = journey.NextFor(mission).Where.Id,
                ["missionId"] = mission.Id,
                ["missionType"] = (int)mission.Line,
                ["missionState"] = (int)journey.StateOf(mission),
                ["missionExtraTriggerTipIcon"] = mission.Mark ?? "0",
            }).ToList<object?>(),
        };
    }

    [Route("on_getMissionChapterInfo")]
    public MessageMap Heading(Call call)
    {
        // The number counts the chapter's missions of every line, so the fourth mission of chapter
        // "2" reads " 2-4 " even if some before it are side missions.
        var (_, _, mission) = Reached(call);
        return new()
        {
            ["mainOrderTitle"] = mission.Chapter.Order[call.Language],
            ["mainTitle"] = mission.Chapter.Title[call.Language],
            ["subOrderTitle"] = $" {mission.Chapter.Id}-{campaign.NumberInChapter(mission)} ",
            ["missionTitle"] = mission.Title[call.Language],
        };
    }

    // The developers' tool is open to every client, so it reaches only what the player has reached, and pays nothing twice.

    [Route("on_getMissionDataForTestTool")]
    public List<object?> ListForTool(Call call) =>
    [
        .. campaign.Missions.Where(mission => (int)mission.Line == call.Data.Int("missionType"))
            .Where(progress.Of(players.Of(call).Id).HasReached).Select(mission => new MessageMap
            {
                ["missionId"] = mission.Id, ["title"] = mission.Title[call.Language], ["desc"] = mission.Summary[call.Language],
            }),
    ];

    [Route("on_reActiveMission")]
    public string OfferAgain(Call call)
    {
        // Reached keeps this from opening a mission ahead of the story: one that the player has
        // not come to is refused before Move.
        var (pid, _, mission) = Reached(call);
        progress.Move(pid, mission, MissionState.Triggered);
        return "ok";
    }

    [Route("on_cleanAllMission")]
    public string Wipe(Call call)
    {
        progress.Wipe(players.Of(call).Id);
        return "ok";
    }

    /// <summary>
    /// With the main missions a and c and the side mission b between them, going to c finishes a,
    /// leaves b alone and stops with c unfinished.
    /// </summary>
    [ConsoleCommand("story PLAYER MISSION", "finishes the main story for a player up to that mission, or to its \"end\"")]
    public string SkipTo(string arguments)
    {
        // Checked before anything is written, so a mistyped mission changes no progress. Since
        // exactly two words are taken, a player whose name has a space must be given by id.
        if (arguments.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var who, var id]
            || (id != "end" && campaign.FindMission(id) == null))
            throw new Refusal("Say who goes on to which mission of missions.json.");
        // An id wins over a nickname of the same text.
        var player = players.Find(who) ?? players.FindByName(who) ?? throw new Refusal($"There is no player {who}.");
        // The campaign lists each mission after those that it waits for, so going down the list
        // finishes them in a possible order.
        foreach (var mission in campaign.Missions)
        {
            // Opened before the target is compared, so that the target's own chapter is open too
            // when the walk stops there.
            progress.Open(player.Id, mission.Chapter);
            if (mission.Id == id)
                return $"{player.NickName} is at \"{mission.Title[Language.en]}\".";
            if (mission.Line == MissionType.MainLine)
                progress.Finish(player.Id, mission);
        }
        // Reached with "end", which is looked up nowhere and so stops at no mission.
        return $"{player.NickName} has seen the story to its end.";
    }

    /// <summary>
    /// The target is the battle to win or, for a step without one, the number of the person who
    /// takes the mission back. States beyond Achieve still show the step as achieved.
    /// </summary>
    private static MessageMap StepOf(Mission mission, MissionState state) => new()
    {
        ["missionId"] = mission.Id,
        ["eventType"] = (int)mission.Step,
        ["eventTargetParam"] = mission.BattleId ?? mission.Taker.Who.NpcId,
        ["eventState"] = (int)(state >= MissionState.Achieve ? MissionEventState.Achieve
            : state == MissionState.InProgress ? MissionEventState.InProgress
            : MissionEventState.NotBegin),
    };

    /// <summary>After this, the main story has nothing more for the player where they stand.</summary>
    private bool LeadsElsewhere(Journey journey, Mission mission)
    {
        var here = journey.NextFor(mission).Where;
        // A side mission never leads away. A main one does unless another main mission is at this
        // place, or one that waits for it is given here. The second list is needed because such a
        // mission may not be in the journey yet.
        return mission.Line == MissionType.MainLine && !journey.At(here).Where(other => other != mission)
            .Concat(campaign.Missions.Where(next => next.After.Contains(mission) && next.Giver.Where == here))
            .Any(other => other.Line == MissionType.MainLine);
    }

    /// <summary>
    /// The common gate: gives the player, their journey and the mission, or refuses. An unknown id
    /// and a mission not yet reached are refused alike. The journey is read before the caller
    /// changes anything, so callers that change progress do not rely on it afterwards.
    /// </summary>
    private (string Pid, Journey Journey, Mission Mission) Reached(Call call)
    {
        string pid = players.Of(call).Id;
        var journey = progress.Of(pid);
        return campaign.FindMission(call.Data.Text("missionId")) is { } mission && journey.HasReached(mission)
            ? (pid, journey, mission)
            : throw refusals.Refuse(call, "missionClosed");
    }
}

/// <summary>
/// Lists the player's running missions of the one line that the client asks for. The picture is of
/// whoever the journey names as next to see, who need not be the giver.
/// </summary>
[Module("main.logic_missionTrack")]
public sealed class MissionTrackerModule(StoryProgress progress, Players players, Rewards rewards)
{
    [Route("on_getRunningMissionInfo")]
    public MessageMap Running(Call call)
    {
        string pid = players.Of(call).Id;
        var journey = progress.Of(pid);
        var running = journey.Running.Where(mission => (int)mission.Line == call.Data.Int("missionType"));
        return new()
        {
            ["runningMissions"] = running.Select(mission => new MessageMap
            {
                ["missionParam"] = mission.Id,
                ["missionTitle"] = mission.Title[call.Language],
                ["missionDesc"] = mission.Summary[call.Language],
                ["missionIcon"] = journey.NextFor(mission).Who.Id,
                ["missAwardList"] = rewards.Describe(pid, mission.Rewards, call.Language),
            }).ToList<object?>(),
        };
    }
}
