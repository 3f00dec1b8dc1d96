/*
 * Checks player records, the purse, gift codes, achievements and the operator's console commands.
 * Two players are joined so that tests can compare what Ann sees of herself with what Bob sees, or
 * show that something done for one leaves the other alone. Type feeds a line to the console and
 * Win counts victories directly on the server; the results are mostly read back through client
 * calls. Sums are measured against the gold Ann had at the start.
 */
namespace Arvenhold.Server.Tests;

public class PlayerTests : ServerTest
{
    private const string Record = "main.logic_player_information.on_updatePlayerInfo";
    private const string Spend = "main.logic_res.on_doCastRes";
    private const string GiftCode = "main.logic_res_box.on_getCDKeyBox";

    private readonly TestClient _ann;
    private readonly TestClient _bob;
    private readonly string _annsId;
    private readonly string _bobsId;
    /// <summary>
    /// Read once after joining, so that the sums below hold whatever a new player is given.
    /// </summary>
    private readonly int _startingGold;

    public PlayerTests()
    {
        (_ann, _annsId) = Join("Ann");
        (_bob, _bobsId) = Join("Bob");
        _startingGold = Gold;
    }

    /// <summary>
    /// Must be asked by Ann herself, since others are shown 0.
    /// </summary>
    private int Gold => AnnsRecord.Int("playerCoin");

    /// <summary>
    /// Makes a new call at each use, so it shows the present state; keep it in a local to compare
    /// several fields of one reply.
    /// </summary>
    private Node AnnsRecord => _ann.Call(Record, new() { ["pid"] = _annsId });

    [Fact]
    public void A_player_and_the_purse_outlive_a_restart()
    {
        // The nickname is "Ann"; the console must find her by "ann" too.
        Type("grant ann Gold 70");
        Server.Run(() => Server.Get<Players>().Save(Server.Get<Players>().Find(_annsId)! with { Trophies = 520, TitleId = 3 }));
        Restart();

        var record = AnnsRecord;
        Assert.Equal(_startingGold + 70, record.Int("playerCoin"));
        // Only Trophies was saved, so the highest count has to follow the present one.
        Assert.Equal(520, record["playerInfo"].Int("trophyCountMax"));
        Assert.Equal(2, record["titleInfo"].Int("titleLevel"));
        Assert.Equal(-1, record["playerInfo"].Int("selectedCorpsId"));
        Assert.False(record["playerInfo"].Bool("isNewPlayer"));
    }

    [Fact]
    public void Others_see_a_record_without_account_and_purse()
    {
        var record = _bob.Call(Record, new() { ["pid"] = _annsId });

        // Bob gets the nickname but an empty uid, and the purse reads 0 although Ann has gold.
        Assert.Equal(("Ann", ""), (record["playerInfo"].Text("playerNickName"), record["playerInfo"].Text("uid")));
        Assert.Equal(0, record.Int("playerCoin"));
        Assert.Equal(Players.NoSuchPlayer, _bob.Refused(Record, new() { ["pid"] = "1" }));
    }

    [Fact]
    public void Gold_is_spent_whatever_id_comes_with_it()
    {
        // Two entries of the same type must be added up: 30 + 12 = 42.
        _ann.Call(Spend, Costs((ResType.Gold, 30), (ResType.Gold, 12)));

        Assert.Equal(_startingGold - 42, Gold);
    }

    [Theory]
    [InlineData(ResType.Diamond, 1_000_000, Rewards.NotEnough)]
    [InlineData(ResType.Ticket, 1, Rewards.NotEnough)]
    [InlineData(ResType.Gold, -5000, Refusal.BadRequest)]
    [InlineData(ResType.Gold, 0, Refusal.BadRequest)]
    public void A_cost_that_cannot_be_paid_takes_nothing_at_all(ResType type, int count, string error)
    {
        // The 30 gold in front could be paid alone; the unchanged purse shows that the list is
        // checked as a whole before anything is taken. A count of -5000 would otherwise add gold.
        Assert.StartsWith(InWords(error), _ann.Refused(Spend, Costs((ResType.Gold, 30), (type, count))));
        Assert.Equal(_startingGold, Gold);
    }

    [Fact]
    public void A_balance_stops_at_what_a_client_can_count()
    {
        // Added to the starting gold, this would overflow an int, so the balance has to stop at
        // int.MaxValue.
        Type($"grant Ann Gold {int.MaxValue}");
        Type($"grant Ann Box {int.MaxValue} 1");
        // The second kind of box is also filled to the limit, so the total in playerBox must be
        // capped as well, not just each balance.
        Type($"grant Ann Box {int.MaxValue} 2");

        Assert.Equal((int.MaxValue, int.MaxValue), (Gold, AnnsRecord.Int("playerBox")));
    }

    /// <summary>
    /// Level 1 is lifted to 10, while 12 is already higher and stays.
    /// </summary>
    [Theory]
    [InlineData(1, 10)]
    [InlineData(12, 12)]
    public void The_grand_tour_brings_a_deck_of_every_people_and_never_lowers_a_level(int level, int expected)
    {
        var players = Server.Get<Players>();
        Server.Run(() => players.Save(players.Find(_annsId)! with { Level = level, Experience = 5 }));

        _ann.Call(GiftCode, new() { ["CDKey"] = "GRANDTOUR" });

        Assert.Equal(expected, Server.Run(() => players.Find(_annsId)!.Level));
        // This 5 counts complete decks and has nothing to do with the Experience set above.
        Assert.Equal(5, Server.Run(() => Server.Get<Decks>().Of(_annsId)).Count(deck => deck.IsComplete));
    }

    [Fact]
    public void A_gift_code_pays_each_player_once()
    {
        _ann.Language = Language.cn;
        // The code is sent in lower case with a leading blank and must still match; the name comes
        // back in the language set on the client.
        var gold = _ann.Call(GiftCode, new() { ["CDKey"] = " welcome" })["resInfo"].Items[0];

        Assert.Equal(("金币", 9, 300), (gold.Text("name"), gold.Int("resType"), gold.Int("resNum")));
        // A code already used gets the same answer as one that does not exist.
        Assert.Equal("wrong cdkey", _ann.Refused(GiftCode, new() { ["CDKey"] = "WELCOME" }));
        Assert.Equal("wrong cdkey", _ann.Refused(GiftCode, new() { ["CDKey"] = "GUESS" }));
        Assert.Equal(_startingGold + 300, Gold);
        Assert.NotEmpty(_bob.Call(GiftCode, new() { ["CDKey"] = "WELCOME" })["resInfo"].Items);
    }

    [Fact]
    public void Every_level_is_earned_once()
    {
        // Thirty wins counted in one step pass two levels, and both are reported; one more win
        // then reports nothing, as neither is earned twice.
        Assert.Equal([101, 102], Win(_annsId, times: 30));
        Assert.Empty(Win(_annsId, times: 1));
        Assert.Equal([101], Win(_bobsId, times: 1));

        // Ann asks about Bob, who has a single win: 101 is finished, while 102 is still open with
        // a progress of 1.
        var (earned, ahead) = (Ask(101), Ask(102));
        Assert.Equal(("2030-03-04", 10), (earned.Text("finishTime"), earned.Int("currentAchievePoint")));
        Assert.Equal(("0", 1), (ahead.Text("finishTime"), ahead.Int("progress")));

        Node Ask(int id) => _ann.Call(
            "main.logic_player_achievement.on_getPlayerOneAchieveInfo",
            new() { ["findPlayerId"] = _bobsId, ["achieveUniqueId"] = id });
    }

    [Fact]
    public void Every_reward_in_the_content_can_be_granted()
    {
        var achievements = Content.Load("players/achievements.json").Items.SelectMany(Achievement.LevelsOf);
        var lists = Content.Load("rewards/gift-codes.json").Entries.Select(code => code["rewards"])
            .Concat(Content.Load("ranked/season.json")["byRank"].Entries.Select(rank => rank["extras"]))
            .Concat(Content.Load("ranked/milestones.json").Entries.Take(2).SelectMany(row => row.Items)
                .Select(each => each["prize"]))
            .Select(Reward.ListOf)
            .Concat(achievements.Select(level => level.Awards));

        // Grant must return one result for each reward in the list, so a reward left out on the
        // way shows up as a lower count.
        foreach (var list in lists)
            Assert.Equal(list.Count, Server.Run(() => Server.Get<Rewards>().Grant(_annsId, list, Language.fa)).Count);
    }

    [Fact]
    public void The_console_puts_a_number_on_one_players_mail_badge()
    {
        Type($"mail {_annsId} 4");

        // The key "4" is a badge type, and the 4 beside it is the number typed above; type 17 is
        // asked for along with it and stays 0.
        Assert.Equal((4, 0), (Badges(_ann).Int("4"), Badges(_ann).Int("17")));
        Assert.Equal(0, Badges(_bob).Int("4"));
        Assert.Equal(4, AnnsRecord.Int("noReadMailCount"));

        static Node Badges(TestClient client) =>
            client.Call("main.logic_redPoint.on_updateRedPointDataWithType", new() { ["redPointTypesStr"] = "4,17" });
    }

    /// <summary>
    /// The lines fail for an unknown player, an unknown resource, a negative amount, an unknown box
    /// and a missing number, in that order.
    /// </summary>
    [Theory]
    [InlineData("grant Nobody Gold 5")]
    [InlineData("grant Ann Pebbles 5")]
    [InlineData("grant Ann Gold -5")]
    [InlineData("grant Ann Box 1 99")]
    [InlineData("mail Ann")]
    public void A_command_that_makes_no_sense_is_explained(string line) => Assert.Contains("Usage:", Type(line));

    /// <summary>
    /// The id is "0" whatever the type. The lambda states object? as its result so that ToList
    /// builds a List&lt;object?&gt;, not a list of MessageMap.
    /// </summary>
    private static MessageMap Costs(params (ResType Type, int Count)[] costs) => new()
    {
        ["costList"] = costs
            .Select(object? (cost) => new MessageMap { ["type"] = (int)cost.Type, ["id"] = "0", ["num"] = cost.Count })
            .ToList(),
    };

    /// <summary>
    /// The account is "uid-Ann" and the nickname "Ann"; keeping them different shows which of the
    /// two a command or reply uses.
    /// </summary>
    private (TestClient Client, string Id) Join(string name) =>
        (LogIn($"uid-{name}"), Server.Run(() => Server.Get<Players>().Create($"uid-{name}", name, name, faceId: 1).Id));

    private string Type(string line) => Server.Get<ServerConsole>().Execute(line);

    /// <summary>
    /// Returns the ids of the achievements newly earned by this count, or an empty array if there
    /// are none.
    /// </summary>
    private int[] Win(string pid, int times) =>
    [
        .. Server.Run(() => Server.Get<Achievements>().Count(pid, Deed.Win, Language.en, times))
            .Select(news => (int)((MessageMap)news!)["id"]!),
    ];
}
