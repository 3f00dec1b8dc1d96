/*
 * Follows a ranked player through placement, rank series, falls, season end, leaderboards and
 * streak prizes. Tests set a standing with Place, play battles written as strings of W, L and D,
 * and compare Own with the replies and pushes the client got. Time moves only when a test moves
 * it, and the season's end, midnight and board renewals hang on it. Robots share the standings, so
 * expected places are counted from these, not written down.
 */
using static Arvenhold.Protocol.PlayerBattleZoneState;
using static Arvenhold.Protocol.PlayerRankLevel;

namespace Arvenhold.Server.Tests;

public sealed class LadderTests : RankedTest
{
    private const string SeasonBox = "main.logic_res_box.on_getSeasonBox";

    /// <summary>
    /// Draws do not count towards the three: WLDW takes four battles. The trophies come to 80 a
    /// win, so two wins make 160 and three 240.
    /// </summary>
    [Theory]
    [InlineData("LLL", Bronze, 0)]
    [InlineData("WLDW", Bronze, 160)]
    [InlineData("WWW", Silver, 240)]
    public void Three_decided_battles_place_a_player(string results, PlayerRankLevel rank, int trophies)
    {
        // All but the last battle must leave the player in placement; the last one decides.
        Assert.False(Fight(results[..^1])["returnPlacementInfo"].Has("arenaInfo"));
        Assert.Equal(InPlacement, Own.State);

        var placement = Fight(results[^1..])["returnPlacementInfo"];

        Assert.Equal((Normal, rank, trophies), (Own.State, Own.Rank, Own.Trophies));
        Assert.Equal($"RankIconL_0{(int)rank}", placement["arenaInfo"].Text("win_icon"));
    }

    [Fact]
    public void What_a_battle_has_reached_is_told_with_its_result()
    {
        Place(Gold, 495);

        var news = Fight("W")["achieveInfo"].Items.Select(achievement => achievement.Text("name"));

        Assert.Contains("Rising Star", news);
    }

    [Fact]
    public void A_win_pays_what_the_match_screen_promised_and_the_third_in_a_row_a_bonus()
    {
        Place(Gold, 600);
        Assert.Equal(0, Fight("WW").Int("winStreakTrophy"));

        var third = Fight("W");

        // The match push was sent before the third battle, so seats[0] holds Ann's trophies from
        // before it. Own.Trophies must be that number plus the promised gain and the streak bonus
        // of 5.
        var seats = LastPush("BROADCAST_MATCH_SUCCESS")["battleInitData"]["battlePlayers"].Items;
        var (own, other) = (seats[0].Int("trophyCount"), seats[1].Int("trophyCount"));
        int promised = TrophyOdds.Gain(own, other, seats[0].Int("settlementScore"));
        Assert.InRange(other - own, -300, 300);
        Assert.Equal((promised, 5, own + promised + 5), (third.Int("addTrophy"), third.Int("winStreakTrophy"), Own.Trophies));
    }

    [Fact]
    public void A_player_fails_a_series_wins_the_next_falls_back_and_ends_the_season()
    {
        Place(Silver, 499);
        // This win starts a series instead of simply raising the rank. Two wins pass it and two
        // losses fail it: isSuccess is 0 while it runs, then 1 or -1, and riseInfo lists the
        // battles so far.
        Assert.True(Fight("W")["riseRankInfo"].Bool("riseRankStart"));
        Assert.Equal((0, "0;1"), Series(Fight("LW")));
        Assert.Equal((-1, "0;1;0"), Series(Fight("L")));
        Assert.Equal((Normal, Silver, 470), (Own.State, Own.Rank, Own.Trophies));

        // A series changes the state, so the loop stops as the next one begins, with the rank
        // still Silver.
        while (Own.State == Normal)
            Fight("W");
        Assert.Equal(Silver, (PlayerRankLevel)Arena().Int("arena_level"));
        Assert.Equal((1, "1;1"), Series(Fight("WW")));
        Assert.Equal(Gold, Own.Rank);

        // Gold is kept down to 450 trophies, below the 499 from which the first series began, so
        // one loss after rising does not undo it.
        while (Own.Trophies >= 450)
        {
            Assert.Equal(Gold, (PlayerRankLevel)Arena().Int("arena_level"));
            Fight("L");
        }

        Assert.Equal(Silver, Own.Rank);

        // Noted before the season ends, since the claim below changes both.
        var (trophies, gold) = (Own.Trophies, Owned(ResType.Gold));
        Assert.Empty(Ann.Call(SeasonBox)["resInfo"].Items);
        Time.Now += TimeSpan.FromDays(100);
        Restart();
        Assert.Equal(NeedGetAward, (PlayerBattleZoneState)Ann.Call(Lists + "on_getRankListData").Int("rankState"));
        // New matches stay closed until the season's chest has been claimed.
        Assert.Contains("season is over", Ann.Refused(BeginMatch, Ranked));
        Assert.Equal(10, Ann.Call(Lists + "on_getLastSeasonChallenger")["lastSeasonChallenger"].Items.Count);

        var chest = Ann.Call(SeasonBox)["resInfo"].Items;
        Assert.Equal(4, chest.Count(reward => reward.Int("resType") == (int)ResType.Card));
        Assert.InRange(Owned(ResType.Gold) - gold, 300, 449);
        // Claiming starts the new season: placement again, no battles, and half the trophies
        // rounded down, so 449 would become 224.
        Assert.Equal((InPlacement, trophies / 2, 0), (Own.State, Own.Trophies, Own.Battles));
        Assert.Empty(Ann.Call(SeasonBox)["resInfo"].Items);

        Node Arena() => Ann.Call("main.logic_player_information.on_getRankInfo", new() { ["trophy"] = Own.Trophies });

        static (int, string) Series(Node entry) =>
            (entry["riseRankInfo"]["riseRankInfo"].Int("isSuccess"), entry["riseRankInfo"]["riseRankInfo"].Text("riseInfo"));
    }

    [Fact]
    public void Two_people_meet_and_each_is_booked_by_their_own_state()
    {
        Place(Gold, 600);
        var bo = LogIn("bo");
        Server.Run(() => Server.Get<Players>().Create("bo", "2", "Bo", faceId: 1));
        // Both send each request before either sends the next, which keeps the two in step through
        // matching and confirming.
        foreach (string route in (string[])[BeginMatch, "battle.logic_before_battle.on_confirmEnter",
            "battle.logic_before_battle.on_confirmOk"])
            Array.ForEach([Ann, bo], client => client.Call(route, Ranked));

        End('L');

        var bosEntry = bo.Pushes.Last(push => push.Name == "BROADCAST_SETTLEMENT").Data.Items[0];
        // One result is booked twice: Ann, in Gold, loses 29 trophies, while Bo, still in
        // placement, gets a first win marked "1".
        Assert.Equal((571, "1"), (Own.Trophies, bosEntry["returnPlacementInfo"].Text("riseInfo")));
    }

    [Fact]
    public void A_battle_that_outlasts_the_season_does_not_move_its_final_standing()
    {
        Place(Gold, 460);
        Begin();
        // The leap passes the season's end while the battle is open, so the loss arrives too late
        // to cost trophies.
        Leap(TimeSpan.FromDays(28));
        End('L');

        Assert.Equal((NeedGetAward, Gold, 460), (Own.State, Own.Rank, Own.Trophies));
    }

    [Fact]
    public void At_midnight_the_robots_move_and_the_best_master_gets_a_throne_and_a_title()
    {
        Place(Master, 4000);
        var before = Ann.Call(Lists + "on_getMasterAndChallengerData");

        Leap(TimeSpan.FromHours(12));

        var after = Ann.Call(Lists + "on_getMasterAndChallengerData");
        Assert.Equal((Pid, 10), (Ids(after, "challengerBattle")[0], Ids(after, "challengerBattle").Count));
        Assert.Equal(Ids(before, "masterBattle"), after["oldMasterPid"].Items.Select(id => id.AsText()));
        // Ann heads the old masters and leaves them for a throne, which alone would change the
        // list. Skipping her makes the difference prove that robots moved.
        Assert.NotEqual(Ids(before, "masterBattle").Skip(1), Ids(after, "masterBattle"));
        Assert.Contains(101, Server.Run(() => Server.Get<Wallet>().Holdings(Pid, ResType.Title)).Keys);

        static List<string> Ids(Node reply, string list) => [.. reply[list].Items.Select(entry => entry.Text("playerId"))];
    }

    [Fact]
    public void A_month_of_robots_play_leaves_every_league_peopled_and_the_sharp_on_top()
    {
        Place(Bronze, 0);
        Leap(TimeSpan.FromDays(27));

        // A lookup gives an empty group for a missing rank, so a deserted league fails the count
        // instead of throwing.
        var robots = Server.Run(() => Server.Get<Standings>().All()).Where(each => each.Id != Pid).ToLookup(each => each.Rank);
        Assert.All(Enumerable.Range(1, 7), rank => Assert.InRange(robots[(PlayerRankLevel)rank].Count(), 5, 70));
        Assert.All(robots[King], king => Assert.Equal(RobotGrade.Sharp, Server.Get<Robots>().Find(king.Id)!.Grade));
    }

    [Fact]
    public void A_leaderboard_is_renewed_when_it_says_and_tells_a_place_beyond_its_rows()
    {
        Place(Gold, 601);
        // Counted before the leaps, so it holds only while nobody's trophies move until the
        // renewal.
        int ahead = Server.Run(() => Server.Get<Standings>().All()).Count(each => each.Trophies > 601);
        var renewal = DateTimeOffset.FromUnixTimeSeconds(Ann.Call("main.logic_player_rank.on_enterRank").Int("updateTime"));
        Leap(renewal - Time.Now - TimeSpan.FromSeconds(1));
        // One second early the board is still the old one, without Ann, and her place is 0. On the
        // second itself she has a place, even beyond the five rows.
        Assert.Equal(0, OwnPlace());

        Leap(TimeSpan.FromSeconds(1));
        Assert.Equal(ahead + 1, OwnPlace());

        int OwnPlace()
        {
            var board = Ann.Call("main.logic_player_rank.on_getRankPlayerByType", new() { ["rankType"] = "0", ["maxCount"] = 5 });
            Assert.Equal(5, board["playerIdList"].Items.Count);
            return board["localPlayer"].Int("rankPos");
        }
    }

    [Fact]
    public void A_streaks_prize_is_claimed_once_even_after_the_streak_has_ended()
    {
        var claim = new MessageMap { ["awardType"] = 2, ["awardId"] = "3" };
        Fight("WW");
        Ann.Refused(Awards + "on_getWinAward", claim);
        Fight("WL");
        // Counted after the battles, so that only the claimed chest can make the difference.
        int boxes = Owned(ResType.Box);

        Ann.Call(Awards + "on_getWinAward", claim);
        Ann.Refused(Awards + "on_getWinAward", claim);

        var next = Ann.Call(Awards + "on_getSteakWinAward");
        // After the prize for three wins, the next one offered is for five and not yet earned.
        Assert.Equal((boxes + 1, 0, 5), (Owned(ResType.Box), next.Int("AwardState"), next.Int("boxSteakWinCount")));
    }
}
