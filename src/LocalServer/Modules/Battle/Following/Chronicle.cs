namespace Arvenhold.LocalServer;

/// <summary>
/// Writes a battle down twice: for its spectators as it happens, and for its replay without the times when it stood still.
/// </summary>
internal sealed class Chronicle
{
    private const char FieldSeparator = '!', RecordSeparator = '`';

    /// <summary>
    /// In milliseconds. An order to walk arrives after its time has begun, and whoever only watches need not see that made up for
    /// by haste: he sees each stretch walked whole, a little later. A shorter stretch is given as long, since what is left of the
    /// one before has to be walked with it.
    /// </summary>
    private const int WalkDelay = 250;

    private readonly List<string> _replay = [];
    private List<string> _news = [];
    private bool _hasEnded;

    /// <summary>The "netCmds" of a replay file.</summary>
    public string Replay => string.Join(RecordSeparator, _replay);

    /// <summary>A command as spectators get it.</summary>
    public static string RecordOf(long time, SyncCommand cmd, Commander sender, string parameters) =>
        string.Join(FieldSeparator, ValueText.Of((int)BattleVideoRecordType.BRIDGE), ValueText.Of(time), ValueText.Of((int)cmd),
            sender.Pid, ValueText.Of((int)sender.Seat.Team), parameters);

    public void Command(Moment moment, SyncCommand cmd, Commander sender, string parameters)
    {
        bool isWalk = cmd == SyncCommand.MoveToPosition;
        _news.Add(RecordOf(moment.Now, cmd, sender, isWalk ? MoveOrder.Earlier(parameters, -WalkDelay, WalkDelay) : parameters));
        if (isWalk)
            parameters = MoveOrder.Earlier(parameters, moment.StoodStill - WalkDelay, WalkDelay);
        if (!parameters.Contains(RecordSeparator))
            _replay.Add(RecordOf(moment.Fought, cmd, sender, parameters));
    }

    /// <param name="beat">The timer's values after its time.</param>
    /// <param name="isFought">False before the fight and while it stands still.</param>
    public void Beat(Moment moment, IEnumerable<object?> beat, bool isFought)
    {
        _news.Add(Record(BattleVideoRecordType.TIMER, [moment.Now, .. beat]));
        if (isFought)
            _replay.Add(Record(BattleVideoRecordType.TIMER, [moment.Now - moment.StoodStill, .. beat]));
    }

    public void End(Moment moment, bool hasResult)
    {
        if (_hasEnded)
            return;
        _hasEnded = true;
        _news.Add(Record(BattleVideoRecordType.END_FLAG, moment.Now, hasResult ? 0 : 1));
        _replay.Add(Record(BattleVideoRecordType.END_FLAG, moment.Now - moment.StoodStill, hasResult ? 0 : 1));
    }

    /// <summary>The records since the last call.</summary>
    public List<string> TakeNews()
    {
        (var news, _news) = (_news, []);
        return news;
    }

    private static string Record(BattleVideoRecordType type, params IEnumerable<object?> fields) =>
        string.Join(FieldSeparator, fields.Prepend((int)type).Select(ValueText.Of));
}

/// <summary>A battle's clocks, in milliseconds.</summary>
/// <param name="Now">The server's time.</param>
/// <param name="Fought">How long the fight has run.</param>
/// <param name="StoodStill">How long it has waited for somebody to come back.</param>
internal readonly record struct Moment(long Now, long Fought, long StoodStill)
{
    /// <summary>
    /// The server's time as if the fight had never stood still. Walks are timed by it: nobody goes on meanwhile.
    /// </summary>
    public long Running => Now - StoodStill;
}
