namespace Arvenhold.LocalServer;

/// <summary>A gift for each day of a player's week, which begins on the weekday of their arrival. A missed day is gone.</summary>
[Table("sign_ins", "CREATE TABLE sign_ins (pid TEXT, day INTEGER, PRIMARY KEY (pid, day))")]
[Module("main.logic_activity_7days")]
public sealed class SevenDays(
    Database db, TimeProvider time, Players players, Prizes prizes, Rewards rewards, Achievements achievements,
    Refusals refusals)
{
    private const int Missed = 0, Taken = 1, Waiting = 2;

    private readonly Node _gifts = prizes.Checked(Content.Load("progress/activities.json")["sevenDays"]);

    public bool HasSignedIn(string pid, int day) =>
        db.Scalar<int>($"SELECT COUNT(*) FROM sign_ins WHERE pid = {pid} AND day = {day}") > 0;

    /// <summary>For the lobby's button: "1" while today's gift is waiting, "2" once it is taken.</summary>
    public string StateFor(string pid) => HasSignedIn(pid, time.Today()) ? "2" : "1";

    [Route("on_getActivities"), Route("PC4399GetActivities")]
    public MessageMap Week(Call call)
    {
        var player = players.Of(call);
        var gifts = GiftsOf(player);
        return new(States(player))
        {
            ["idArr"] = gifts.Select(object? (_, day) => day).ToList(),
            ["returnResDic"] = new MessageMap(gifts.Select((gift, day) =>
                KeyValuePair.Create(ValueText.Of(day), (object?)new List<object?> { (int)gift.Type, gift.Id, gift.Count }))),
            ["resInfo"] = rewards.Describe(player.Id, gifts.DistinctBy(gift => (gift.Type, gift.Id)), call.Language),
        };
    }

    [Route("on_playerSignin"), Route("PC4399PlayerSignin")]
    public MessageMap SignIn(Call call)
    {
        var player = players.Of(call);
        if (db.Execute($"INSERT OR IGNORE INTO sign_ins VALUES ({player.Id}, {time.Today()})") == 0)
            throw refusals.Refuse(call, "alreadyClaimed");
        return new()
        {
            ["stateInfo"] = States(player),
            ["resInfo"] = rewards.Grant(player.Id, [GiftsOf(player)[DayOfWeek(player)]], call.Language),
            ["achieveInfo"] = achievements.Count(player.Id, Deed.SignIn, call.Language),
        };
    }

    /// <summary>Also of somebody who arrived while the computer's clock was ahead.</summary>
    private int DayOfWeek(PlayerRecord player)
    {
        int week = _gifts.Items.Count;
        return ((time.Today() - Days.Of(player.CreatedAt)) % week + week) % week;
    }

    private int FirstDay(PlayerRecord player) => time.Today() - DayOfWeek(player);

    private List<Reward> GiftsOf(PlayerRecord player) => prizes.Draw(_gifts, new Random(FirstDay(player)));

    private MessageMap States(PlayerRecord player) => new()
    {
        ["today"] = DayOfWeek(player),
        ["stateArr"] = Enumerable.Range(FirstDay(player), _gifts.Items.Count)
            .Select(object? (day) => HasSignedIn(player.Id, day) ? Taken : day < time.Today() ? Missed : Waiting).ToList(),
    };
}

[Module("main.logic_activity")]
public sealed class ActivityList
{
    private readonly Node _activities = Content.Load("progress/activities.json")["activities"];

    [Route("on_getActivities")]
    public object? Current(Call call) => _activities.ToMessage(call.Language);
}
