namespace Arvenhold.LocalServer;

/// <param name="Id">Also the name of the person's pictures.</param>
/// <param name="NpcId">The number that the client knows the person by.</param>
public sealed record Character(string Id, string NpcId, LocalText Name);

/// <summary>A heading of the Chronicle, with a few missions under it.</summary>
public sealed record ChapterPart(int Id, string Picture, LocalText Title, LocalText Summary);

/// <param name="Start">The id of the location where it begins.</param>
/// <param name="Brings">The people that joins the player at its end.</param>
/// <param name="Onward">Where the story goes on after it.</param>
public sealed record Chapter(
    string Id, string Start, CardRace Brings, LocalText Order, LocalText Title, LocalText Summary,
    LocalText Onward, IReadOnlyList<ChapterPart> Parts);

public sealed record Location(
    string Id, Chapter Chapter, string Picture, int X, int Y, LocalText Name, LocalText History,
    IReadOnlyList<Character> Residents);

/// <summary>Someone at some place.</summary>
public readonly record struct Meeting(Character Who, Location Where);

/// <param name="BattleId">The stage battle to win, when that is its step.</param>
public sealed record Mission(
    string Id, MissionType Line, ChapterPart Part, IReadOnlyList<Mission> After, Meeting Giver, Meeting Taker,
    MissionEventType Step, string? BattleId, IReadOnlyList<Reward> Rewards, LocalText Title, LocalText Summary)
{
    /// <summary>What a player says to come to it, when the giver has more than one thing to offer.</summary>
    public LocalText? Ask { get; init; }

    /// <summary>A parting word after it is handed in: a portrait, a title and a text, joined by '$'.</summary>
    public LocalText? Farewell { get; init; }

    /// <summary>A sprite of the map that replaces the usual sign of an offer.</summary>
    public string? Mark { get; init; }

    public Chapter Chapter => Giver.Where.Chapter;

    public bool EndsChapter => Step == MissionEventType.GoToNextParagraph;

    /// <summary>
    /// The story's beginning and a chapter's end do not wait to be asked for, and nobody has to ask to be thanked.
    /// </summary>
    public bool OpensByItselfIn(MissionState state) =>
        state == MissionState.Achieve || (state == MissionState.Triggered && (After.Count == 0 || EndsChapter));

    /// <summary>Whom the player has to see next.</summary>
    public Meeting MeetingIn(MissionState state) => state >= MissionState.Achieve ? Taker : Giver;
}

/// <summary>
/// The story as it is written: who, where and what. What a player has done of it is in <see cref="StoryProgress"/>.
/// </summary>
public sealed class Campaign
{
    private static readonly MissionEventType[] Steps =
        [MissionEventType.Talk, MissionEventType.WinBattle, MissionEventType.GoToTalk, MissionEventType.GoToNextParagraph];

    private readonly List<Mission> _missions = [];

    public Campaign()
    {
        Cast = [.. Content.Load("story/cast.json").Items
            .Select(each => new Character(each.Text("id"), each.Text("npc"), each.LocalText("name")))];
        Chapters = [.. Content.Load("story/chapters.json").Items.Select(ReadChapter)];
        Locations = [.. Content.Load("story/locations.json").Items.Select(ReadLocation)];
        foreach (var entry in Content.Load("story/missions.json").Items)
            _missions.Add(FindMission(entry.Text("id")) == null ? ReadMission(entry) : throw entry.Error("is listed twice"));
    }

    public IReadOnlyList<Character> Cast { get; }

    public IReadOnlyList<Chapter> Chapters { get; }

    public IReadOnlyList<Location> Locations { get; }

    /// <summary>Each stands after those that it waits for.</summary>
    public IReadOnlyList<Mission> Missions => _missions;

    /// <summary>The missions that are won by a fight.</summary>
    public IEnumerable<Mission> Battles => _missions.Where(mission => mission.BattleId != null);

    public IEnumerable<Mission> BattlesAt(string locationId) => Battles.Where(mission => mission.Giver.Where.Id == locationId);

    public Chapter? FindChapter(string id) => Chapters.FirstOrDefault(chapter => chapter.Id == id);

    public Location? FindLocation(string id) => Locations.FirstOrDefault(location => location.Id == id);

    public Mission? FindMission(string id) => _missions.Find(mission => mission.Id == id);

    /// <summary>From 1, in the order of the story.</summary>
    public int NumberInChapter(Mission mission) =>
        _missions.Where(each => each.Chapter == mission.Chapter).TakeWhile(each => each != mission).Count() + 1;

    public Mission? MissionOfBattle(string stageBattleId) => _missions.Find(mission => mission.BattleId == stageBattleId);

    public Character CharacterAt(Node id) =>
        Cast.FirstOrDefault(who => who.Id == id.AsText()) ?? throw id.Error("names nobody of the cast");

    private static Chapter ReadChapter(Node entry) => new(
        entry.Text("id"), entry.Text("start"), entry["brings"].AsEnum<CardRace>(), entry.LocalText("order"),
        entry.LocalText("title"), entry.LocalText("summary"), entry.LocalText("onward"),
        [.. entry["parts"].Items.Select(part => new ChapterPart(part.Int("id"), part.Text("picture"), part.LocalText("title"),
            part.LocalText("summary")))]);

    private Location ReadLocation(Node entry) => entry["at"].AsInts() is [var x, var y]
        ? new(entry.Text("id"), FindChapter(entry.Text("chapter")) ?? throw entry["chapter"].Error("names no chapter"),
            entry.Text("picture"), x, y, entry.LocalText("name"), entry.LocalText("history"),
            [.. entry["residents"].Items.Select(CharacterAt)])
        : throw entry["at"].Error("must be x and y");

    private Mission ReadMission(Node entry)
    {
        var giver = MeetingAt(entry["from"], entry["at"]);
        var step = entry["step"].AsEnum<MissionEventType>();
        if (!Steps.Contains(step))
            throw entry["step"].Error($"must be one of {string.Join(", ", Steps)}");
        return new(
            entry.Text("id"), entry["line"].AsEnum<MissionType>(),
            giver.Where.Chapter.Parts.FirstOrDefault(part => part.Id == entry.Int("part"))
                ?? throw entry["part"].Error("names no part of its chapter"),
            [.. entry["after"].Items.Select(id => FindMission(id.AsText()) ?? throw id.Error("names no mission above"))],
            giver, entry.Has("to") ? MeetingAt(entry["to"], entry["toAt"]) : giver, step,
            step == MissionEventType.WinBattle ? entry.Text("battle") : null, Reward.ListOf(entry["rewards"]),
            entry.LocalText("title"), entry.LocalText("summary"))
        {
            Ask = entry.Has("ask") ? entry.LocalText("ask") : null,
            Mark = entry.Has("mark") ? entry.Text("mark") : null,
            Farewell = entry["farewell"] is { Exists: true } tip
                ? LocalText.Of(language =>
                    $"{CharacterAt(tip["who"]).Id}${tip.LocalText("title")[language]}${tip.LocalText("text")[language]}")
                : null,
        };
    }

    private Meeting MeetingAt(Node who, Node where) =>
        new(CharacterAt(who), FindLocation(where.AsText()) ?? throw where.Error("names no location"));
}
