/*
 * Keeps the quests on each player's board, with their progress. There is no timer: Of deals what
 * is due when somebody asks, and WaitingFor and Advance go through it, so a badge request or a
 * finished deed can also start the new day. Quest texts and goals come from the content, while the
 * tables hold only ids and state. Take, Swap and Remove work on a DealtQuest that the caller got
 * from Of.
 */
namespace Arvenhold.LocalServer;

/// <summary>
/// Each player's quests. The empty places are filled once a day; a quest stays until it is claimed or swapped. A newcomer, who
/// cannot know of the board yet, has taken the first ones already.
/// </summary>
[Table("quests", """
    CREATE TABLE quest_days (pid TEXT PRIMARY KEY, day INTEGER NOT NULL, swaps INTEGER NOT NULL);
    CREATE TABLE quests (
        slot INTEGER PRIMARY KEY AUTOINCREMENT, pid TEXT NOT NULL, quest INTEGER NOT NULL,
        is_taken INTEGER NOT NULL DEFAULT 0, progress INTEGER NOT NULL DEFAULT 0);
    CREATE INDEX quests_by_player ON quests (pid);
    """)]
public sealed class QuestBoard
{
    private readonly Database _db;
    private readonly TimeProvider _time;
    private readonly Dice _dice;
    private readonly Players _players;
    private readonly Node _content = Content.Load("progress/quests.json");
    private readonly Dictionary<int, Quest> _quests = [];

    public QuestBoard(Database db, TimeProvider time, Dice dice, Players players, RedPoints redPoints)
    {
        _db = db;
        _time = time;
        _dice = dice;
        _players = players;
        // The filter does the filling: TryAdd stores each quest as the loop asks for the next
        // entry, and only an id that is already there reaches the throw.
        foreach (var entry in _content["quests"].Items.Where(entry => !_quests.TryAdd(entry.Int("id"), Quest.Read(entry))))
            throw entry["id"].Error("is the id of another quest");
        // Checked at the start, because Deal looks these ids up without a test. It must come after
        // the loop that fills the dictionary.
        foreach (var id in _content["firstQuests"].Items.Where(id => !_quests.ContainsKey(id.AsInt())))
            throw id.Error("names no quest");
        // The count changes when a new day deals quests, so it is worked out on request and not
        // stored.
        redPoints.Derive(RedPointinfoType.DailyMission, WaitingFor);
    }

    public int Places => _content.Int("places");

    /// <summary>How many quests want a click: to be taken, or to be claimed.</summary>
    public int WaitingFor(string pid) => Of(pid).Count(dealt => !dealt.IsTaken || dealt.IsFinished);

    public List<DealtQuest> Of(string pid)
    {
        // A player without a row counts as day 0, which marks the newcomer. The row that Deal
        // writes ends that state.
        int lastDay = _db.Scalar<int>($"SELECT day FROM quest_days WHERE pid = {pid}");
        if (_time.DueDay(lastDay + 1) <= _time.Today())
            Deal(pid, isFirstDay: lastDay == 0);
        return Stored(pid);
    }

    /// <summary>
    /// A row from an earlier day does not match, so the swaps start again at 0 without a reset.
    /// </summary>
    public int SwapsToday(string pid) =>
        _db.Scalar<int>($"SELECT swaps FROM quest_days WHERE pid = {pid} AND day = {_time.Today()}");

    public void Take(DealtQuest dealt) => _db.Execute($"UPDATE quests SET is_taken = 1 WHERE slot = {dealt.Slot}");

    /// <summary>
    /// The new quest keeps the slot and so its place on the board, but must be taken again and
    /// starts at 0. Its deed differs from all on the board, the replaced one included. At least one
    /// such quest must exist, or First throws before anything is written.
    /// </summary>
    public Quest Swap(string pid, DealtQuest dealt)
    {
        var fresh = Unused(pid).First();
        _db.Execute($"""
            UPDATE quests SET quest = {fresh.Id}, is_taken = 0, progress = 0 WHERE slot = {dealt.Slot};
            UPDATE quest_days SET swaps = swaps + 1 WHERE pid = {pid}
            """);
        return fresh;
    }

    /// <summary>
    /// The place stays empty until the next day's deal.
    /// </summary>
    public void Remove(DealtQuest dealt) => _db.Execute($"DELETE FROM quests WHERE slot = {dealt.Slot}");

    /// <summary>
    /// Rows whose quest is no longer in the content are skipped, so they neither show nor take up a
    /// place.
    /// </summary>
    private List<DealtQuest> Stored(string pid) =>
    [
        .. _db.Query($"SELECT * FROM quests WHERE pid = {pid} ORDER BY slot", row =>
            _quests.GetValueOrDefault(row.Int("quest")) is { } quest
                ? new DealtQuest(row.Long("slot"), quest, row.Bool("is_taken"), row.Int("progress"))
                : null).OfType<DealtQuest>(),
    ];

    private void Deal(string pid, bool isFirstDay)
    {
        _db.Execute($"REPLACE INTO quest_days VALUES ({pid}, {_time.Today()}, 0)");
        var offered = isFirstDay ? _content["firstQuests"].AsInts().Select(id => _quests[id]) : Unused(pid);
        // Only the gaps are filled: with 3 places and 2 quests stored, one is added, and with a
        // full board none.
        foreach (var quest in offered.Take(Places - Stored(pid).Count))
            _db.Execute($"INSERT INTO quests (pid, quest, is_taken) VALUES ({pid}, {quest.Id}, {isFirstDay})");
    }

    /// <summary>
    /// In random order, the quests that the player is ready for and that ask for something else than those on the board.
    /// </summary>
    private IEnumerable<Quest> Unused(string pid)
    {
        var (level, asked) = (_players.Find(pid)!.Level, Stored(pid).ConvertAll(dealt => dealt.Quest.Deed));
        // Shuffling before DistinctBy leaves one quest for each deed, and chance decides which.
        // Two quests dealt together therefore never ask for the same deed.
        return _dice.Shuffled(_quests.Values.Where(quest => quest.Level <= level && !asked.Contains(quest.Deed)))
            .DistinctBy(quest => quest.Deed);
    }

    /// <summary>
    /// Progress stops at the goal: at 4 of 5, a deed done 3 times gives 5, not 7. Quests that are
    /// not taken are passed over.
    /// </summary>
    [On]
    private void Advance(DeedDone done)
    {
        foreach (var dealt in Of(done.Pid).Where(dealt => dealt.IsTaken && dealt.Quest.Deed == done.Deed))
            _db.Execute(
                $"UPDATE quests SET progress = MIN(progress + {done.Times}, {dealt.Quest.Goal}) WHERE slot = {dealt.Slot}");
    }
}
