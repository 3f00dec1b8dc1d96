/*
 * Checks the ranked league's list dialog and the general leaderboards, from parsing and marking of
 * rows up to the open screen. Tests of pure rules pass a demo reply through Rows and call the
 * controllers' static methods, or put one row on a bare panel. Screen tests prepare replies first,
 * then open the dialog through OpenRankings or by a scene change, because what is fetched on
 * opening must already be in place. Delayed replies and counts of requests show what the tabs
 * fetch, keep and discard.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class RankingTests : RankedTest
{
    private const string League = Lists + "on_GetPlayerBattleZoneData", Masters = Lists + "on_getMasterAndChallengerData";
    private const string ByType = "main.logic_player_rank.on_getRankPlayerByType";

    /// <summary>The masters have more trophies than the kings.</summary>
    [Theory]
    [InlineData(8, 5, 3, 2)]
    [InlineData(0, 15, 0, 10)]
    [InlineData(4, 3, 0, 3)]
    [InlineData(10, 3, 3, 0)]
    public void Thrones_that_change_hands_are_marked(int kingCount, int masterCount, int falling, int rising)
    {
        var rows = Rows(DemoLadder.League(kingCount + masterCount));
        var (masters, kings) = (rows[..masterCount], rows[masterCount..]);

        PVPRankingListCtrl.CheckChallenger(masters, kings, 10);
        PVPRankingListCtrl.CheckMaster(masters, kings, 10);

        // The filter runs over both groups, so a mark on a row of the wrong group fails the test
        // too.
        Assert.Equal(kings.TakeLast(falling), rows.Where(row => row.IsReplaceChallenger));
        Assert.Equal(masters.Take(rising), rows.Where(row => row.IsReplaceMaster));
    }

    [Fact]
    public void Rows_are_paired_by_player_and_equals_stand_by_their_update()
    {
        // One of the two lists is reversed below, so pairing them by position would give players
        // the wrong names.
        var reply = DemoLadder.League(5);
        var battles = ((List<object?>)reply["localBattleList"]!).Cast<MessageMap>().ToList();
        battles[0]["updateTime"] = 7;
        battles[1]["trophyCount"] = 900;
        ((List<object?>)reply["returnBattleZoneData"]!).Reverse();

        var rows = Rows(reply);
        PVPRankingListCtrl.CheckPlaceChange(rows, Json("['p0', 'p3', 'p2', 'p1']"));

        // UpCount is the new place minus the old one, so a climb is negative: Player 1 goes from 4
        // to 1 and gets -3. Player 4 is missing from the old order and counts as 101st, hence 5 -
        // 101 = -96.
        Assert.Equal(["Player 1 -3", "Player 0 1", "Player 2 0", "Player 3 2", "Player 4 -96"],
            rows.Select(row => $"{row.NickName} {row.UpCount}"));
    }

    /// <summary>
    /// The cases sit on both sides of each limit: the newcomer mark ends after 14 battles, the
    /// streak mark needs 4 wins, and the veteran mark starts at 51 battles. At 50 battles without a
    /// streak no mark is active.
    /// </summary>
    [Theory]
    [InlineData(14, 3, "Newcomer")]
    [InlineData(15, 4, "Streak")]
    [InlineData(50, 0, "")]
    [InlineData(51, 0, "Veteran")]
    public void Marks_begin_at_their_thresholds(int battles, int streak, string marks)
    {
        var row = PVPRankItemCtrl.GetRankItem(Panel.Transform);

        row.Init(Panel.Transform, Rows(DemoLadder.League(1))[0] with { BattleZoneBattleCount = battles, WinStreak = streak }, 3);

        Assert.Equal(marks,
            string.Concat(new[] { row.NewBee, row.OldBee, row.Winstreak }.Where(mark => mark.Active).Select(mark => mark.Name)));
    }

    [Theory]
    [InlineData(PlayerRankLevel.Diamond, 1500, "League")]
    [InlineData(PlayerRankLevel.Master, 2100, "Masters")]
    [InlineData(PlayerRankLevel.King, 2900, "Kings")]
    public void The_dialog_opens_on_the_list_that_holds_the_player(PlayerRankLevel rank, int trophies, string tab)
    {
        Ladder.Place(rank, trophies);

        var dialog = OpenRankings();

        // Single also fails when two tabs are lit at once.
        Assert.Equal(tab, dialog.BattleZoneBtnList.Single(each => each.SelectEff.Active).SceneObject.Name);
        Assert.Equal(tab == "League", Pilot.Sees("Tabs/League"));
        Assert.StartsWith("Place ", dialog.SelfRank.Value);
    }

    [Fact]
    public void Tabs_reuse_their_rows_and_a_late_reply_fills_the_tab_wanted_by_then()
    {
        Answer(League, DemoLadder.League(500));
        // The two clicks below take 1.2 seconds, so the reply comes when Kings is already chosen
        // and has to fill that tab, not Masters.
        Delay(Masters, 2);
        var dialog = OpenRankings();
        int made = RowObjects();

        Click("Tabs/Masters", "Tabs/Kings");
        Pilot.Wait(2);
        var firstKing = ((List<object?>)((MessageMap)Ask(Masters)!)["challengerPlayer"]!)[0];
        Pilot.Expect($"\"{new RecordReader(firstKing).Text("nickName")}\"");

        Click("Tabs/League", "Tabs/Masters", "Tabs/League");
        // Switching tabs may add one row object at most, even with 500 players in the league.
        Assert.InRange(RowObjects(), 1, made + 1);
        // The league was shown on opening and twice by clicks, yet it was requested once.
        Assert.Single(Received(League));

        int RowObjects() => dialog.SceneObject.GetAllInChildren<PVPRankItemCtrl>(includeInactive: true).Count;
    }

    [Fact]
    public void Last_season_is_the_month_before_and_the_way_back_leads_to_the_tab()
    {
        var kings = DemoLadder.League(3);
        Answer(Lists + "on_getLastSeasonChallenger", new MessageMap
        {
            ["lastSeasonChallenger"] = kings["localBattleList"], ["playerInfoList"] = kings["returnBattleZoneData"],
        });
        Delay(Lists + "on_getLastSeasonChallenger", 2);
        var dialog = OpenRankings();

        // Masters is chosen before the delayed reply arrives, and the late reply must not bring up
        // the head of last season.
        Click("Tabs/LastSeason", "Tabs/Masters");
        Pilot.Wait(2);
        Assert.False(dialog.LastSeasonHead.Active);

        Click("Tabs/League", "Tabs/LastSeason");
        // The dialog was opened with season 2019#1, so the month before also steps back a year.
        Pilot.Expect("\"Season 12/2018\"");
        Pilot.Expect("\"Player 2\"");

        Click("Past/Back");
        Pilot.Expect("\"Finish your placement battles to join a league.\"");
    }

    /// <summary>
    /// Server time is 1,000,000 seconds here. A time that passed 100 seconds ago moves on by one
    /// day to 86400 - 100 = 86300, and one that is three days older gives the same after four days.
    /// A time still to come is left as it is.
    /// </summary>
    [Theory]
    [InlineData(-100, 86300)]
    [InlineData(-86400 * 3 - 100, 86300)]
    [InlineData(5, 5)]
    public void An_update_time_that_has_passed_moves_on_by_days(int offset, int left)
    {
        RpcClient.inst.MainServerTimeMS = 1_000_000_000;

        Assert.Equal(left, DailyUpdate.SecondsUntil(1_000_000 + offset));
    }

    [Fact]
    public void The_stars_board_opens_once_and_each_board_is_fetched_once()
    {
        Preferences.SetInt(PlayerRankCtrl.StarPreference, 1);
        ZrSceneManager.inst.Forward(Scenes.PlayerRank);
        Pilot.WaitFor("Well/Empty");

        Click("\"Wins\"", "\"Story Stars\"", "\"Wins\"");

        // Opening the screen asks for type 6 and the first click for type 4; the two later clicks
        // are served without a request.
        Assert.Equal(["6", "4"], Received(ByType).Select(request => request.Text("rankType")));
        // The preference is used up by the opening, so it does not decide the next one.
        Assert.False(Preferences.Has(PlayerRankCtrl.StarPreference));
        Pilot.Expect("\"The Tireless\"");

        var clock = OnScreen<PlayerRankCtrl>()!.NextUpdateTime;
        // Emptying the text shows whether the countdown still writes to it after the screen is
        // covered.
        clock.SetText("");
        CoverScreen();
        Pilot.Until("the clock", () => clock.Value != "");
    }

    /// <summary>
    /// A player without a place shows neither value nor change, even with an old place of 4. Moving
    /// from 7 to 3 is up 4, and place 3 leaves the place text empty. Beyond the limit of 2000 the
    /// place reads 2000+, and an old place of 0 gives no change.
    /// </summary>
    [Theory]
    [InlineData(0, 4, "Unplaced||")]
    [InlineData(3, 7, "|77|up 4")]
    [InlineData(7, 3, "7|77|down 4")]
    [InlineData(2001, 0, "2000+|77|")]
    public void A_leaderboards_row_tells_place_and_change(int place, int lastPlace, string shown)
    {
        var row = PlayerRankItemCtrl.GetItem(Panel.Transform);

        row.Show(null, new(PlayerSimpleData.Of(Me.model), "77", place, lastPlace, "3", "181", ""), "0", null, 2000);

        string arrow = row.PosUp.Active ? "up " : row.PosDown.Active ? "down " : "";
        Assert.Equal(shown, $"{row.RankPos.Value}|{row.RankData.Value}|{arrow}{row.ChangePos.Value}");
    }

    private static List<RankItemData> Rows(MessageMap reply) =>
        PVPRankingListCtrl.GetItemData(reply["localBattleList"], reply["returnBattleZoneData"]);

    /// <summary>
    /// Opens the dialog with fixed arguments and runs a second, so tests that delay a reply by 2
    /// seconds get the dialog back before it arrives.
    /// </summary>
    private PVPRankingListCtrl OpenRankings()
    {
        var dialog = PVPRankingListCtrl.GetRankList();
        dialog.ShowRankList(6, 10, 0, "", "Gold", "600", isLastDay: false, "2019#1");
        Pilot.Wait(1);
        return dialog;
    }
}
