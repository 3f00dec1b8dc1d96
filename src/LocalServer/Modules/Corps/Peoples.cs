namespace Arvenhold.LocalServer;

/// <param name="Level">The player level at which it joins by itself; null when the story brings it.</param>
public sealed record People(
    CardRace Race, LocalText Name, LocalText Description, LocalText UnlockTip, int? Level, int FlagId,
    IReadOnlyList<SkillDefinition> Skills);

/// <summary>
/// The peoples that decks are built of, and what of theirs a player may use. <see cref="Decks.Unlock"/> adds one.
/// </summary>
[Table("peoples", "CREATE TABLE peoples (pid TEXT, race INTEGER, PRIMARY KEY (pid, race))")]
public sealed class Peoples
{
    private const string NoOwnTip = "0";

    private readonly Database _db;
    private readonly IReadOnlyList<int> _skillLevels;
    private readonly LocalText _levelTip;

    public Peoples(Database db, RaceSkills skills)
    {
        _db = db;

        var content = Content.Load("decks/peoples.json");
        CommonFlag = content.Int("commonFlag");
        _skillLevels = content["skillLevels"].AsInts();
        _levelTip = content.LocalText("levelTip");
        All = [.. content["peoples"].Items.Select(entry => Read(entry, skills))];
    }

    public IReadOnlyList<People> All { get; }

    public int CommonFlag { get; }

    public IEnumerable<int> AllFlags => All.Select(people => people.FlagId).Append(CommonFlag);

    public People? Find(CardRace race) => All.FirstOrDefault(people => people.Race == race);

    public List<People> UnlockedBy(string pid)
    {
        var races = _db.Query($"SELECT race FROM peoples WHERE pid = {pid}", row => (CardRace)row.Int("race"));
        return [.. All.Where(people => races.Contains(people.Race))];
    }

    public List<int> FlagsOf(string pid) => [.. UnlockedBy(pid).Select(people => people.FlagId), CommonFlag];

    /// <summary>The people's skills that a player of this level may take.</summary>
    public IEnumerable<SkillDefinition> SkillsFor(PlayerRecord player, People people) =>
        people.Skills.Where((_, place) => player.Level >= _skillLevels[place]);

    /// <summary>The one of those that a request names.</summary>
    public SkillDefinition? FindSkill(PlayerRecord player, People people, string idAndLevel) =>
        SkillsFor(player, people).FirstOrDefault(skill => RaceSkills.IdAndLevel(skill.Id) == idAndLevel);

    /// <summary>The "raceInfo" of every reply.</summary>
    /// <param name="first">Clients that ask about one deck read the first people only.</param>
    public MessageMap ToMessage(PlayerRecord player, Language language, CardRace first = CardRace.Undefined)
    {
        var unlocked = UnlockedBy(player.Id);
        List<object?> locks = [];
        foreach (var people in All)
        {
            locks.Add(Pair(ValueText.Of((int)people.Race), unlocked.Contains(people)));
            locks.AddRange(people.Skills.Select(skill =>
                Pair(RaceSkills.IdAndLevel(skill.Id), SkillsFor(player, people).Contains(skill))));
        }

        return new()
        {
            ["raceUnlockInfo"] = locks,
            ["returnList"] = All.OrderBy(people => people.Race != first).Select(object? (people) => Item(people, language))
            .ToList(),
        };

        static List<object?> Pair(string key, bool isUnlocked) => [key, isUnlocked ? "true" : "false"];
    }

    /// <summary>False when the player had it already.</summary>
    internal bool Add(string pid, CardRace race) => _db.Execute($"INSERT OR IGNORE INTO peoples VALUES ({pid}, {race})") == 1;

    private People Read(Node entry, RaceSkills skills)
    {
        var race = entry["race"].AsEnum<CardRace>();
        if (skills.Of(race).Count != _skillLevels.Count)
            throw entry.Error($"needs {_skillLevels.Count} skills in race-skills.json");
        int? level = entry.Has("level") ? entry.Int("level") : null;
        return new(race, entry.LocalText("name"), entry.LocalText("description"),
            level is { } needed ? LevelTip(needed) : entry.LocalText("unlockTip"), level, entry.Int("flag"), skills.Of(race));
    }

    private LocalText LevelTip(int level) => LocalText.Of(language => _levelTip[language].Replace("{0}", ValueText.Of(level)));

    internal List<object?> Item(People people, Language language) => new()
    {
        people.Description[language],
        Joined(people.Skills.Select(skill => RaceSkills.IdAndLevel(skill.Id))),
        Joined(people.Skills.Select(skill => skill.Name[language])),
        Joined(people.Skills.Select(skill => skill.Icon)),
        Joined(people.Skills.Select(skill => skill.Description[language])),
        (int)people.Race,
        people.UnlockTip[language],
        Joined(_skillLevels.Select(level => level > 1 ? LevelTip(level)[language] : NoOwnTip)),
        people.Name[language],
    };

    // The list has no way to escape its separator.
    private static string Joined(IEnumerable<string> texts) => string.Join(';', texts.Select(text => text.Replace(';', ',')));
}
