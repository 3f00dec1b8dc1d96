/*
 * Serves the Chronicle's table of contents, its chapter pages, its missions and the dialogues to
 * replay. Each request reads the player's journey afresh and filters the campaign by it, changing
 * nothing. Chapters show once they are open, parts once one of their missions has left the state
 * None, and replays once the mission is finished.
 */
namespace Arvenhold.LocalServer;

/// <summary>The story as a book. It tells only as much as the player has come to.</summary>
[Module("main.logic_sageBook")]
public sealed class ChronicleModule(
    Campaign campaign, StoryProgress progress, Dialogues dialogues, Players players, Rewards rewards)
{
    private const int ChapterRow = 0, PartRow = 2;

    [Route("on_getBookCatalogInfo")]
    public MessageMap Contents(Call call)
    {
        // The rows are flat: each open chapter's own row comes first, then those of its visible
        // parts, in the campaign's order.
        var (journey, language) = (JourneyOf(call), call.Language);
        var chapters = campaign.Chapters.Where(journey.IsOpen).ToList();
        return new()
        {
            ["allParagraphIdList"] = chapters.ConvertAll<object?>(chapter => chapter.Id),
            ["catalogDatas"] = chapters.SelectMany(RowsOf).ToList<object?>(),
        };

        IEnumerable<MessageMap> RowsOf(Chapter chapter) =>
        [
            Row(chapter, 0, chapter.Order[language], $"{chapter.Order[language]} · {chapter.Title[language]}",
                !journey.HasFinished(chapter)),
            .. PartsOf(chapter, journey).Select(part =>
                Row(chapter, part.Id, OrderOf(part, chapter), OrderOf(part, chapter) + part.Title[language],
                    !IsOver(part, journey))),
        ];

        // Part id 0 stands for the chapter itself and decides the row's type, so no real part may
        // have the id 0.
        static MessageMap Row(Chapter chapter, int partId, string order, string title, bool isRunning) => new()
        {
            ["paragraphId"] = chapter.Id, ["subChapterId"] = partId, ["orderTitle"] = order, ["title"] = title,
            ["chapterType"] = partId == 0 ? ChapterRow : PartRow, ["isAlreadyInProcess"] = isRunning,
        };
    }

    [Route("on_getPageChapterInfo")]
    public MessageMap ChapterPages(Call call)
    {
        var (journey, language) = (JourneyOf(call), call.Language);
        // An unknown chapter and one not yet open get the same error, so the answer does not tell
        // them apart.
        if (campaign.FindChapter(call.Data.Text("paragraphId")) is not { } chapter || !journey.IsOpen(chapter))
            throw call.Data["paragraphId"].Error("names no open chapter");
        return new()
        {
            ["paragraphInfo"] = new MessageMap
            {
                ["id"] = chapter.Id, ["title"] = chapter.Title[language], ["content"] = chapter.Summary[language],
            },
            ["subChapterDatas"] = PartsOf(chapter, journey).Select(object? (part) => new MessageMap
            {
                ["id"] = part.Id, ["orderTitle"] = OrderOf(part, chapter), ["chapterTitle"] = part.Title[language],
                ["desc"] = part.Summary[language], ["img"] = part.Picture, ["isFiish"] = IsOver(part, journey),
            }).ToList(),
        };
    }

    [Route("on_getBookMissionInfo")]
    public List<object?> Missions(Call call)
    {
        var (pid, language) = (players.Of(call).Id, call.Language);
        var journey = progress.Of(pid);
        // The request names no chapter, and the id is compared across the whole campaign. Part ids
        // must therefore differ between chapters, or their missions would be listed together.
        var partId = call.Data.Int("subChapterId");
        var line = call.Data["missionType"].AsEnum<MissionType>();
        return
        [
            .. Met(journey).Where(mission => mission.Part.Id == partId && mission.Line == line).Select(mission => new MessageMap
            {
                ["missionId"] = mission.Id, ["type"] = (int)mission.Line, ["title"] = mission.Title[language],
                ["content"] = mission.Summary[language], ["image"] = mission.Giver.Who.Id,
                ["isFinsh"] = journey.HasFinished(mission),
                ["awardResList"] = rewards.Describe(pid, mission.Rewards, language),
            }),
        ];
    }

    /// <summary>
    /// Only ids are sent, in the order offer, hand-in, thanks; a cue without a dialogue is left
    /// out.
    /// </summary>
    [Route("on_getMissionRecallInfo")]
    public MessageMap Recall(Call call) =>
        campaign.FindMission(call.Data.Text("missionId")) is { } mission && JourneyOf(call).HasFinished(mission)
            ? new() { ["recallDialogueIdList"] = dialogues.RecallOf(mission).ToList<object?>() }
            : throw call.Data["missionId"].Error("names no finished mission");

    /// <summary>
    /// Counts all parts of the chapter, not just the visible ones, so the third part is "3. " even
    /// while the second is hidden.
    /// </summary>
    private static string OrderOf(ChapterPart part, Chapter chapter) =>
        $"{chapter.Parts.TakeWhile(each => each != part).Count() + 1}. ";

    private Journey JourneyOf(Call call) => progress.Of(players.Of(call).Id);

    private IEnumerable<Mission> Met(Journey journey) =>
        campaign.Missions.Where(mission => journey.StateOf(mission) != MissionState.None);

    /// <summary>
    /// A part appears with its first met mission, of whichever line.
    /// </summary>
    private IEnumerable<ChapterPart> PartsOf(Chapter chapter, Journey journey) =>
        chapter.Parts.Where(part => Met(journey).Any(mission => mission.Part == part));

    /// <summary>
    /// Looks at all main missions of the part, met or not, so a part is not called over while a
    /// later one is still unknown to the player. Side missions do not hold it open, and a part
    /// without main missions is over from the start.
    /// </summary>
    private bool IsOver(ChapterPart part, Journey journey) =>
        campaign.Missions.Where(mission => mission.Part == part && mission.Line == MissionType.MainLine).All(journey.HasFinished);
}
