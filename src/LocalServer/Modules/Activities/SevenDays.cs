namespace Arvenhold.LocalServer;

/// <summary>A gift for each day of a player's week, which begins on the weekday of their arrival. A missed day is gone.</summary>
[Module("main.logic_activity_7days")]
public sealed class SevenDays
{
    private const int Missed = 0, Taken = 1, Waiting = 2;

    private readonly Database _db;
    private readonly TimeProvider _time;
    private readonly Players _players;
    private readonly Prizes _prizes;
    private readonly Rewards _rewards;
    private readonly Achievements _achievements;
    private readonly Refusals _refusals;
    private readonly Node _gifts;

    public SevenDays(
        Database db, TimeProvider time, Players players, Prizes prizes, Rewards rewards, Achievements achievements, Refusals refusals)
    {
        (_db, _time, _players, _prizes, _rewards, _achievements, _refusals) =
            (db, time, players, prizes, rewards, achievements, refusals);
        db.Migrate("sign_ins", "CREATE TABLE sign_ins (pid TEXT, day INTEGER, PRIMARY KEY (pid, day))");
        _gifts = prizes.Checked(Content.Load("progress/activities.json")["sevenDays"]);
    }

    public bool HasSignedIn(string pid, int day) =>
        _db.Scalar<int>($"SELECT COUNT(*) FROM sign_ins WHERE pid = {pid} AND day = {day}") > 0;

    /// <summary>For the lobby's button: "1" while today's gift is waiting, "2" once it is taken.</summary>
    public string StateFor(string pid) => HasSignedIn(pid, _time.Today()) ? "2" : "1";

    [Route("on_getActivities"), Route("PC4399GetActivities")]
    public MessageMap Week(Call call)
    {
        var player = _players.Of(call);
        var gifts = GiftsOf(player);
        return new(States(player))
        {
            ["idArr"] = gifts.Select(object? (_, day) => day).ToList(),
            ["returnResDic"] = new MessageMap(gifts.Select((gift, day) =>
                KeyValuePair.Create(ValueText.Of(day), (object?)new List<object?> { (int)gift.Type, gift.Id, gift.Count }))),
            ["resInfo"] = _rewards.Describe(player.Id, gifts.DistinctBy(gift => (gift.Type, gift.Id)), call.Language),
        };
    }

    [Route("on_playerSignin"), Route("PC4399PlayerSignin")]
    public MessageMap SignIn(Call call)
    {
        var player = _players.Of(call);
        if (_db.Execute($"INSERT OR IGNORE INTO sign_ins VALUES ({player.Id}, {_time.Today()})") == 0)
            throw _refusals.Refuse(call, "alreadyClaimed");
        return new()
        {
            ["stateInfo"] = States(player),
            ["resInfo"] = _rewards.Grant(player.Id, [GiftsOf(player)[DayOfWeek(player)]], call.Language),
            ["achieveInfo"] = _achievements.Count(player.Id, Deed.SignIn, call.Language),
        };
    }

    private int DayOfWeek(PlayerRecord player) => Math.Max(0, _time.Today() - Days.Of(player.CreatedAt)) % _gifts.Items.Count;

    private int FirstDay(PlayerRecord player) => _time.Today() - DayOfWeek(player);

    private List<Reward> GiftsOf(PlayerRecord player) => _prizes.Draw(_gifts, new Random(FirstDay(player)));

    private MessageMap States(PlayerRecord player) => new()
    {
        ["today"] = DayOfWeek(player),
        ["stateArr"] = Enumerable.Range(FirstDay(player), _gifts.Items.Count)
            .Select(object? (day) => HasSignedIn(player.Id, day) ? Taken : day < _time.Today() ? Missed : Waiting).ToList(),
    };
}

[Module("main.logic_activity")]
public sealed class ActivityList
{
    private readonly Node _activities = Content.Load("progress/activities.json")["activities"];

    [Route("on_getActivities")]
    public object? Current(Call call) => _activities.ToMessage(call.Language);
}
