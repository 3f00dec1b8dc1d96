namespace Arvenhold.LocalServer;

/// <summary>The numbers are the client's.</summary>
public enum UnlockKind { FinishChapter = 2, PlayerLevel = 3, PayCoin = 4 }

/// <param name="Value">A chapter's id, a level, or a price in gold.</param>
public sealed record UnlockCondition(UnlockKind Kind, int Value, LocalText Tip);

/// <summary>An award on a chapter's progress bar, due once its mission is finished.</summary>
/// <param name="Value">The mission's place among the chapter's main missions, from 1.</param>
/// <param name="Chest">Opened on the spot, beside the rewards.</param>
public sealed record ChapterAward(Mission Mission, int Value, IReadOnlyList<Reward> Rewards, ChestKind? Chest);

/// <param name="Position">Of its plate on the world map, as the client reads it.</param>
/// <param name="Middle">Of its country there.</param>
/// <param name="Steps">The main missions in their order.</param>
public sealed record ChapterGate(
    Chapter Chapter, string Position, string Middle, IReadOnlyList<UnlockCondition> Conditions,
    IReadOnlyList<Mission> Steps, IReadOnlyList<ChapterAward> Awards)
{
    /// <summary>Where two missions may be done in either order, only the unbroken row from the start counts.</summary>
    public int ProgressOf(Journey journey) => Steps.TakeWhile(journey.HasFinished).Count();
}

/// <summary>What unlocks each chapter and what it pays on the way, from "content/story/map.json".</summary>
public sealed class ChapterGates
{
    private readonly Campaign _campaign;
    private readonly Chests _chests;

    public ChapterGates(Campaign campaign, Chests chests)
    {
        _campaign = campaign;
        _chests = chests;
        var content = Content.Load("story/map.json")["chapters"];
        All = [.. campaign.Chapters.Select(chapter => Read(chapter, content[chapter.Id]))];
    }

    public IReadOnlyList<ChapterGate> All { get; }

    public ChapterGate At(Node id) =>
        All.FirstOrDefault(gate => gate.Chapter.Id == id.AsText()) ?? throw id.Error("names no chapter");

    private ChapterGate Read(Chapter chapter, Node entry)
    {
        var steps = _campaign.Missions.Where(mission => mission.Chapter == chapter && mission.Line == MissionType.MainLine)
            .ToList();
        return new(chapter, entry.Text("at"), entry.Text("middle"), [.. entry["needs"].Items.Select(ReadCondition)], steps,
            [.. entry["awards"].Items.Select(ReadAward)]);

        ChapterAward ReadAward(Node award) => steps.FindIndex(mission => mission.Id == award.Text("mission")) is >= 0 and var step
            ? new(steps[step], step + 1, Reward.ListOf(award["rewards"]), award.Has("chest")
                ? _chests.Get(award.Int("chest")) : null)
            : throw award["mission"].Error("names no main mission of the chapter");
    }

    private UnlockCondition ReadCondition(Node entry)
    {
        var condition =
            new UnlockCondition(entry["kind"].AsEnum<UnlockKind>(), entry["value"].AsInt(min: 1), entry.LocalText("tip"));
        return condition.Kind != UnlockKind.FinishChapter || _campaign.FindChapter(ValueText.Of(condition.Value)) != null
            ? condition
            : throw entry["value"].Error("names no chapter");
    }
}
