/*
 * Feeds hand-written texts of replays, shared reports and battle states to their parsers and
 * checks what survives. Each format has its own answer to damage: a replay stops at the damaged
 * record, a report loses its players, and a state drops the one unit or refuses to be read at all.
 * Complaints that a parser writes to the log are asserted as well.
 */
namespace Arvenhold.Client.Tests;

/// <summary>The texts in which battles are kept and passed on.</summary>
public sealed class RecordTests : WorldTest
{
    /// <summary>
    /// The records name their type by the decimal number of the enum value, which format D gives.
    /// </summary>
    private static readonly string Bridge = BattleVideoRecordType.BRIDGE.ToString("D"),
        Timer = BattleVideoRecordType.TIMER.ToString("D");

    [Fact]
    public void A_replay_keeps_marks_inside_parameters_skips_unknown_records_and_ends_at_a_damaged_one()
    {
        // Backticks part the records and exclamation marks the fields, but the last field of a
        // bridge record runs to its end, marks included. The record at 900 is whole and yet must
        // be missing from the result, because it follows the one whose time reads "soon".
        string[] records =
            [$"{Bridge}!250!3!7!2!7*0*Well met! Really!", "99!1", $"{Timer}!6000!1!1!1!7,8", $"{Bridge}!soon",
                $"{Bridge}!900!3!7!2!x"];

        var video = BattleVideoData.Parse(ZlibCompress.CompressString(MessageJson.Write(new MessageMap
        {
            ["version"] = 3, ["initTime"] = 5000, ["initData"] = new MessageMap(), ["netCmds"] = string.Join('`', records),
        }))!, new ReportItemData());

        // The bridge time counts from initTime, 5000 + 250 = 5250, while the 6000 of the timer is
        // taken as it stands.
        Assert.Equal([5250, 6000], video.cmds.Select(record => record.serverTime));
        Assert.Equal("7*0*Well met! Really!", ((BattleBridgeData)video.cmds[0]).sParams);
        Assert.Equal(["7", "8"], ((BattleTimerData)video.cmds[1]).inActivePids);
        AssertLogged("没有定义此类型");
        AssertLogged("index:2");
    }

    [Fact]
    public void A_shared_report_survives_every_separator_in_a_nickname()
    {
        // The nickname holds the comma, exclamation mark, caret and backtick that the format uses
        // itself; they come back as full-width look-alikes, and the caret in the address as %5E.
        // The second player has no nickname, which is read as an empty one.
        var report = new ReportItemData
        {
            battleId = "12", httpUrl = "http://host/a^b", expendTime = 95, praiseCount = 4,
            playerDatas =
                [new() { pid = "1", nickname = "a,b!c^d`e", starCount = 7 }, new() { pid = "2", result = BattleResult.Victory }],
        };
        var message = new Social.ChatReportData();

        // A chat message puts the view count in front of the report, parted by a caret.
        message.ReadParam("31^" + report.Serialize());

        var read = message.reportData;
        Assert.Equal((31, "http://host/a%5Eb", 95, 4), (message.viewCount, read.httpUrl, read.expendTime, read.praiseCount));
        Assert.Equal([("a，b！c＾d｀e", 7, BattleResult.None), ("", 0, BattleResult.Victory)],
            read.playerDatas.Select(player => (player.nickname, player.starCount, player.result)));
    }

    [Theory]
    [InlineData("", "")]
    [InlineData("1`2`3", "")]
    [InlineData("1`12`url`1`1,1,0,a,b,1,r,0,0!2,2,1,c,1,r,0,0`x`date`0`0", "12")]
    public void A_broken_line_is_a_report_without_players(string line, string battleId)
    {
        // With three fields not even the battle's id is taken; the longest line yields its id 12,
        // but loses both players, the well-formed first one too.
        var report = ReportItemData.DeSerialize(line);

        Assert.Equal((battleId, 0), (report.battleId, report.playerDatas.Count));
    }

    [Fact]
    public void A_state_counts_times_back_from_its_own_and_loses_only_the_unit_that_cannot_be_read()
    {
        // Unit 5 was noted at curTime 9000 with the offsets 500 and -1500, which are subtracted:
        // it set out at 9000 - 500 = 8500 and arrives at 9000 + 1500 = 10500.
        var state = (MessageMap)PlayerTest.Json("""
            {'isEnding':'0','mainPid':'1','robotIds':[],'battleStatus':3,'beginFightTime':100,'beginBossSkillTime':0,
             'armyStatus':{'curTime':9000,'status':{'1':['5##1x1#0##2,1;0;2,500,3;0;4,-1500#1,70','6#broken']}}}
            """)!;

        var unit = Assert.Single(ReEnterInfo.Parse(state).dicArmieStatus["1"]);

        Assert.Equal((8500, 10500, new Vector3(3, 0, 4), true, 70),
            (unit.beginTime, unit.destTime, unit.destPos, unit.isRevived, unit.hp));
        AssertLogged("6#broken");
        // A state without its main player is refused as a whole, unlike one with a single
        // unreadable unit.
        state.Remove("mainPid");
        Assert.ThrowsAny<FormatException>(() => ReEnterInfo.Parse(state));
    }
}
