namespace Arvenhold.LocalServer;

/// <summary>A mission was handed in and paid.</summary>
public sealed record MissionFinished(string Pid, Mission Mission);

/// <summary>One player's way through the story, as it stood when it was read.</summary>
public sealed class Journey(
    Campaign campaign, IReadOnlyDictionary<string, MissionState> begun, IReadOnlySet<string> openedChapters)
{
    /// <summary>The missions that are offered, under way or waiting to be handed in.</summary>
    public IEnumerable<Mission> Running =>
        campaign.Missions.Where(mission => StateOf(mission) is not (MissionState.None or MissionState.Finish));

    public MissionState StateOf(Mission mission) =>
        begun.TryGetValue(mission.Id, out var state) ? state
        : IsOpen(mission.Chapter) && mission.After.All(HasFinished) ? MissionState.Triggered
        : MissionState.None;

    public bool HasFinished(Mission mission) => begun.GetValueOrDefault(mission.Id) == MissionState.Finish;

    public bool HasFinished(Chapter chapter) =>
        campaign.Missions.Any(mission => mission.Chapter == chapter && mission.EndsChapter && HasFinished(mission));

    /// <summary>Nothing is left to do there.</summary>
    public bool HasFinished(Location location) =>
        campaign.Missions.Where(mission => mission.Giver.Where == location || mission.Taker.Where == location).All(HasFinished);

    public bool HasReached(Mission mission) => StateOf(mission) != MissionState.None;

    /// <summary>The running missions that go on there.</summary>
    public IEnumerable<Mission> At(Location location) => Running.Where(mission => NextFor(mission).Where == location);

    public Meeting NextFor(Mission mission) => mission.MeetingIn(StateOf(mission));

    public bool IsOpen(Chapter chapter) => chapter == campaign.Chapters[0] || openedChapters.Contains(chapter.Id);

    /// <summary>A story battle may be fought from the moment that its mission is accepted, and again ever after.</summary>
    public bool MayFight(string stageBattleId) =>
        campaign.MissionOfBattle(stageBattleId) is { } mission && StateOf(mission) >= MissionState.InProgress;
}

/// <summary>Keeps what each player has done of the story, and moves missions on.</summary>
[Table("story",
    "CREATE TABLE story_missions (pid TEXT, mission TEXT, state INTEGER NOT NULL, PRIMARY KEY (pid, mission))",
    "CREATE TABLE story_chapters (pid TEXT, chapter TEXT, PRIMARY KEY (pid, chapter))",
    "CREATE TABLE story_paid (pid TEXT, mission TEXT, PRIMARY KEY (pid, mission))",
    "CREATE TABLE story_defeats (pid TEXT, battle TEXT, PRIMARY KEY (pid, battle))")]
[Module]
public sealed class StoryProgress
{
    private readonly Database _db;
    private readonly Campaign _campaign;
    private readonly Rewards _rewards;
    private readonly Decks _decks;
    private readonly Events _events;

    public StoryProgress(
        Database db, Campaign campaign, Rewards rewards, Decks decks, Events events, RedPoints redPoints)
    {
        _db = db;
        _campaign = campaign;
        _rewards = rewards;
        _decks = decks;
        _events = events;
        redPoints.Derive(RedPointinfoType.RunningMissionTip, pid => Of(pid).Running.Count());
    }

    public Journey Of(string pid) => new(
        _campaign,
        _db.Query($"SELECT * FROM story_missions WHERE pid = {pid}", row => (row.Text("mission"), (MissionState)row.Int("state")))
            .ToDictionary(),
        _db.Query($"SELECT chapter FROM story_chapters WHERE pid = {pid}", row => row.Text("chapter")).ToHashSet());

    /// <summary>Its conditions are the caller's to check.</summary>
    public void Open(string pid, Chapter chapter) =>
        _db.Execute($"INSERT OR IGNORE INTO story_chapters VALUES ({pid}, {chapter.Id})");

    /// <summary>Whether the mission may go there is the caller's to check.</summary>
    public void Move(string pid, Mission mission, MissionState state) =>
        _db.Execute($"REPLACE INTO story_missions VALUES ({pid}, {mission.Id}, {state})");

    public void NoteDefeat(string pid, string stageBattleId) =>
        _db.Execute($"INSERT OR IGNORE INTO story_defeats VALUES ({pid}, {stageBattleId})");

    /// <summary>Whether the player has ever lost that battle.</summary>
    public bool HasLost(string pid, string stageBattleId) =>
        _db.Query($"SELECT * FROM story_defeats WHERE pid = {pid} AND battle = {stageBattleId}", row => row.Text("battle")).Any();

    /// <summary>Whether the player has ever won or lost that battle.</summary>
    public bool HasFought(string pid, string stageBattleId) => HasLost(pid, stageBattleId)
        || _campaign.MissionOfBattle(stageBattleId) is { } mission && Of(pid).StateOf(mission) > MissionState.InProgress;

    /// <summary>The story begins again. Chapters stay open, and what was paid is not paid again.</summary>
    public void Wipe(string pid) => _db.Execute($"DELETE FROM story_missions WHERE pid = {pid}");

    /// <summary>Closes a mission and, the first time, pays for it.</summary>
    public void Finish(string pid, Mission mission)
    {
        Move(pid, mission, MissionState.Finish);
        if (_db.Execute($"INSERT OR IGNORE INTO story_paid VALUES ({pid}, {mission.Id})") == 0)
            return;
        _rewards.Grant(pid, mission.Rewards, Language.en);
        if (mission.EndsChapter)
            _decks.Unlock(pid, mission.Chapter.Brings);
        _events.Raise(new MissionFinished(pid, mission));
    }

    /// <summary>Takes on a battle. False for any other mission, and for one that is not on offer or under way.</summary>
    public bool Accept(string pid, Mission mission) => mission.BattleId != null && Advance(pid, mission, MissionState.InProgress);

    /// <summary>Notes that the talk was had. False for a battle, which only winning achieves.</summary>
    public bool Talk(string pid, Mission mission) => mission.BattleId == null && Advance(pid, mission, MissionState.Achieve);

    /// <summary>False, with nothing paid, unless the mission is achieved.</summary>
    public bool HandIn(string pid, Mission mission)
    {
        if (Of(pid).StateOf(mission) != MissionState.Achieve)
            return false;
        Finish(pid, mission);
        return true;
    }

    private bool Advance(string pid, Mission mission, MissionState next)
    {
        if (Of(pid).StateOf(mission) is var state && (state == MissionState.None || state > next))
            return false;
        Move(pid, mission, next);
        return true;
    }

    [On]
    private void NoteResult(BattleSettled battle)
    {
        string battleId = battle.Room.Plan.StageBattleId;
        if (_campaign.MissionOfBattle(battleId) is not { } mission)
            return;
        foreach (var outcome in battle.Outcomes)
        {
            if (outcome.Result != BattleResult.Victory)
                NoteDefeat(outcome.Seat.Pid, battleId);
            else if (Of(outcome.Seat.Pid).StateOf(mission) == MissionState.InProgress)
                Move(outcome.Seat.Pid, mission, MissionState.Achieve);
        }
    }
}
