/*
 * Answers a client's calls for a daily wish paid in gold and for the prizes that repeated wishing
 * earns. Enter sends all that the screen shows: prices, news, whether a wish is possible and how
 * far the milestones have come. Wish takes the gold, rolls an outcome and moves the player's row
 * in wishers on; Claim hands out one milestone per call, judged by the same row. WisherOf reads
 * that row and Save replaces it whole, so each change must start from what was just read. The
 * wishes table serves the news alone.
 */
namespace Arvenhold.LocalServer;

/// <summary>One wish a day, and a prize at each milestone of wishes made.</summary>
[Table("wishes", """
    CREATE TABLE wishers (pid TEXT PRIMARY KEY, wishes INTEGER NOT NULL, next_day INTEGER NOT NULL, claimed INTEGER NOT NULL);
    CREATE TABLE wishes (pid TEXT NOT NULL, outcome TEXT NOT NULL);
    """)]
[Module("main.logic_lucky_pool")]
public sealed class WishingPool
{
    private const int LinesOfNews = 5;

    private readonly Database _db;
    private readonly TimeProvider _time;
    private readonly Players _players;
    private readonly Rewards _rewards;
    private readonly WishOutcomes _outcomes;
    private readonly Robots _robots;
    private readonly Refusals _refusals;
    private readonly Node _content = Content.Load("shop/wishes.json");
    /// <summary>
    /// Claim takes the first entry above the last claimed one, so these must rise in the content
    /// file, and none may stand at 0, which Claim reads as nothing left.
    /// </summary>
    private readonly List<(int Wishes, Reward Prize)> _milestones;

    public WishingPool(
        Database db, TimeProvider time, Players players, Rewards rewards, Prizes prizes, WishOutcomes outcomes, Robots robots,
        Refusals refusals, RedPoints redPoints)
    {
        _db = db;
        _time = time;
        _players = players;
        _rewards = rewards;
        _outcomes = outcomes;
        _robots = robots;
        _refusals = refusals;
        // Prizes are checked here, when the module is made, and only the first reward of each is
        // kept.
        _milestones =
        [
            .. _content["milestones"].Items.Select(step => (step.Int("wishes"), Reward.ListOf(prizes.Checked(step["prize"]))[0])),
        ];
        redPoints.Derive(RedPointinfoType.LuckyPool, pid => CanWish(players.Find(pid)!) ? 1 : 0);
    }

    private int OpeningLevel => _content.Int("level");

    [Route("on_enter")]
    public MessageMap Enter(Call call)
    {
        var player = _players.Of(call);
        return new()
        {
            ["config"] = _content["prices"].AsInts()
                .Select((gold, place) => new MessageMap { ["level"] = place + 1, ["gold"] = gold }).ToList<object?>(),
            ["otherTips"] = News(call.Language),
            ["canWishing"] = CanWish(player),
            ["continuousAward"] = Milestones(player.Id, call.Language),
        };
    }

    [Route("on_wishing")]
    public object Wish(Call call)
    {
        var (player, prices) = (_players.Of(call), _content["prices"].AsInts());
        // Enter numbers the sizes from 1, so 3 becomes index 2 here. A number outside the price
        // list refuses the call before any gold is taken.
        int size = call.Data["level"].AsInt(1, prices.Count) - 1;
        if (player.Level < OpeningLevel)
            throw _refusals.Refuse(call, "wishesClosed", OpeningLevel);
        // The level has passed above, so only the day can fail here. The text goes out as the
        // reply's data, with an empty errmsg.
        if (!CanWish(player))
            return "alredy awishing";

        _rewards.Spend(player.Id, new Reward(ResType.Gold, prices[size]));
        var outcome = _outcomes.Roll();
        var wisher = WisherOf(player.Id);
        // An outcome marked "again" leaves NextDay at today, so CanWish stays true; otherwise a
        // wish on day 100 stores 101. Both count towards the milestones.
        Save(player.Id,
            wisher with { Wishes = wisher.Wishes + 1, NextDay = _time.Today() + (outcome.Bool("again", false) ? 0 : 1) });
        _db.Execute($"INSERT INTO wishes VALUES ({player.Id}, {outcome.Key})");
        // If the new rowid is 12, rows up to 7 go and 8 to 12 stay.
        _db.Execute($"DELETE FROM wishes WHERE rowid <= last_insert_rowid() - {LinesOfNews}");
        return new MessageMap
        {
            ["tip"] = outcome.LocalText("news")[call.Language],
            ["info"] = _outcomes.Fulfil(player.Id, outcome, size, call.Language),
        };
    }

    /// <summary>
    /// With milestones at 3 and 7, 3 claimed and 5 wishes made, the search stops at 7, which is
    /// more than 5, so the answer is "not match".
    /// </summary>
    [Route("on_getContinuousAwards")]
    public object Claim(Call call)
    {
        string pid = _players.Of(call).Id;
        var wisher = WisherOf(pid);
        var (wishes, prize) = _milestones.Find(milestone => milestone.Wishes > wisher.Claimed);
        // Find gives a default tuple, with 0 wishes, once every milestone is claimed.
        if (wishes == 0)
            return "finish";
        if (wishes > wisher.Wishes)
            return "not match";
        Save(pid, wisher with { Claimed = wishes });
        return new MessageMap { ["resInfo"] = _rewards.Grant(pid, [prize], call.Language) };
    }

    private bool CanWish(PlayerRecord player) => player.Level >= OpeningLevel && WisherOf(player.Id).NextDay <= _time.Today();

    private Wisher WisherOf(string pid) => _db.First(
        $"SELECT * FROM wishers WHERE pid = {pid}",
        row => new Wisher(row.Int("wishes"), _time.DueDay(row.Int("next_day")), row.Int("claimed")));

    private void Save(string pid, Wisher wisher) =>
        _db.Execute($"REPLACE INTO wishers VALUES ({pid}, {wisher.Wishes}, {wisher.NextDay}, {wisher.Claimed})");

    /// <summary>
    /// The latest wishes, oldest first. Where people have made too few, the robots' of the day come before them.
    /// </summary>
    private List<object?> News(Language language)
    {
        // Seeded with the day, the draws repeat from call to call, so the robots' lines do not
        // change each time the screen opens.
        var chance = new Random(_time.Today());
        var ofRobots = Enumerable.Range(0, LinesOfNews)
            .Select(_ =>
                (Name: _robots.All[chance.Next(_robots.All.Count)].Name[language], Outcome: (Node?)_outcomes.Roll(chance)));
        var ofPeople = _db.Query(
            $"SELECT nick_name, outcome FROM wishes JOIN players USING (pid) ORDER BY wishes.rowid",
            row => (Name: row.Text("nick_name"), Outcome: _outcomes.Find(row.Text("outcome"))));
        // Five lines of robots and two of people make seven, and the last five are three and two.
        // Wishes whose outcome is not found drop out before the count, so robots fill their
        // places.
        return
        [
            .. ofRobots.Concat(ofPeople).Where(wish => wish.Outcome != null).TakeLast(LinesOfNews)
                .Select(wish =>
                    new MessageMap { ["playerNickName"] = wish.Name, ["tip"] = wish.Outcome!.LocalText("news")[language] }),
        ];
    }

    private MessageMap Milestones(string pid, Language language)
    {
        var wisher = WisherOf(pid);
        // Zip below pairs by position, so the descriptions must come in the order of the
        // milestones.
        var prizes = _rewards.Describe(pid, _milestones.Select(milestone => milestone.Prize), language).Cast<MessageMap>();
        return new()
        {
            ["currentTotalTimes"] = wisher.Wishes,
            ["lastTotalTimes"] = wisher.Claimed,
            ["continuousDaysList"] = _milestones.ConvertAll<object?>(milestone => milestone.Wishes),
            ["awardDetails"] = _milestones.Zip(prizes, object? (milestone, prize) => new MessageMap
            {
                ["id"] = milestone.Wishes,
                ["res_info"] = $"{prize["resType"]}_{prize["id"]}_{prize["resNum"]}",
                ["desc"] = _rewards.Caption(milestone.Prize, language),
            }).ToList(),
            ["continuousAwardDic"] = new MessageMap(
                _milestones.Select(milestone => KeyValuePair.Create(ValueText.Of(milestone.Wishes), (object?)milestone.Wishes))),
        };
    }

    /// <param name="Claimed">The milestone whose prize was taken last.</param>
    private readonly record struct Wisher(int Wishes, int NextDay, int Claimed);
}
