/*
 * Checks time arithmetic and frame timing: duration and wall-clock texts, zone conversion,
 * rate-limited ticks, update callbacks and move detection. The conversions are called directly
 * with fixed Unix seconds, so their results can be worked out by hand. The others advance a
 * simulated world with RunFrame or RunFrames and then look at what has changed. Tests that depend
 * on the machine's zone go through In, which switches the process to a named zone and puts the
 * former one back.
 */
namespace Arvenhold.Client.Tests.Core;

public sealed class TimeTests : WorldTest
{
    /// <summary>
    /// Negative input counts as zero. 363661 seconds are 4 days (345600) plus 18061, which is
    /// 5:01:01. The clock forms carry days over into hours (101), while the unit form drops the
    /// last second. A zero unit in the middle is skipped, as in 3605, but 60 keeps its 0秒.
    /// </summary>
    [Theory]
    [InlineData(-3, "00", "00:00:00", "0秒")]
    [InlineData(59, "59", "00:00:59", "59秒")]
    [InlineData(60, "01:00", "00:01:00", "1分0秒")]
    [InlineData(3605, "01:00:05", "01:00:05", "1时5秒")]
    [InlineData(86400, "24:00:00", "24:00:00", "1天")]
    [InlineData(363661, "101:01:01", "101:01:01", "4天5时1分")]
    public void Durations_have_three_forms(int seconds, string brief, string full, string withUnits) =>
        Assert.Equal((brief, full, withUnits),
            (ZrUtilTime.ConvertToCountTime(seconds), ZrUtilTime.ConvertToTime(seconds), ZrUtilTime.CovertToTimeUnit(seconds)));

    [Fact]
    public void Wall_times_convert_in_zones_on_both_sides_of_utc()
    {
        // 3600 is 01:00 UTC, so five hours less falls on the evening before.
        Assert.Equal("20:00", ZrUtilTime.TimeMan(-5, 3600, "HH:mm"));
        Assert.Equal("2020-01-01 08:00:00", ZrUtilTime.TimeMan(8, 1577836800));
        // The reverse direction: 19:00 at UTC-5 is midnight UTC, the same instant as in the call
        // above.
        Assert.Equal(1577836800, ZrUtilTime.TimeUnix(-5, "2019-12-31 19:00:00"));
        Assert.Equal(3723, ZrUtilTime.TimeTotimestamp("1:02:03"));
    }

    /// <summary>
    /// Singapore stood at UTC+7:30 in 1970 and stands at UTC+8 now. An offset taken from the epoch
    /// instead of from today would put the result 1800 seconds off.
    /// </summary>
    [Fact]
    public void Unix_time_is_right_in_a_zone_that_has_moved_since_1970() => In("Asia/Singapore", () =>
        Assert.Equal(new DateTimeOffset(Clock.UtcNow).ToUnixTimeSeconds(), ZrUtilTime.TimeUnix(ZrUtilTime.GetTimeZone())));

    /// <summary>Noon of a winter's and of a summer's day in Greenwich.</summary>
    [Theory]
    [InlineData("Asia/Tehran", "2021-01-15 15:30:00", "2021-07-15 16:30:00")]
    [InlineData("Australia/Adelaide", "2021-01-15 22:30:00", "2021-07-15 21:30:00")]
    [InlineData("America/St_Johns", "2021-01-15 08:30:00", "2021-07-15 09:30:00")]
    public void Players_read_the_time_of_their_own_clocks(string zone, string winter, string summer) => In(zone, () =>
    {
        // Both stamps are 12:00 UTC. The zones have half-hour offsets, and Adelaide has its summer
        // time in January, so neither whole-hour offsets nor one fixed offset per zone could pass.
        Assert.Equal((winter, summer), (ZrUtilTime.LocalTimeMan(1610712000), ZrUtilTime.LocalTimeMan(1626350400)));
        var letter = new MessageMap
        {
            ["mailId"] = "1", ["mailTitle"] = "", ["sendTime"] = 1626350400, ["isAward"] = 0, ["isRead"] = 0, ["isGet"] = 0,
        };
        Assert.Equal(summer, new MailItemData(new RecordReader(letter)).MailSendTime);
    });

    [Theory]
    [InlineData("2020-01-01T00:00:00", "必须用空格分隔为2个字符串")]
    [InlineData("2020/01/01 00:00:00", "必须被-号分隔为3个字符串")]
    [InlineData("2020-01-01 00:00", "必须被:号分隔成3个字符串")]
    [InlineData("2020-1-01 00:00:00", "有项目长度不正确")]
    public void A_misshapen_wall_time_is_named(string text, string logged)
    {
        Assert.False(ZrUtilTime.TimeManVerify(text));
        AssertLogged(logged);
    }

    /// <summary>
    /// A null key means that the first label is a plain clock time. The two labels change at
    /// different ages: 86399 seconds is still a clock time for the first and already 1天前 for the
    /// second.
    /// </summary>
    [Theory]
    [InlineData(86399, null, "1天前")]
    [InlineData(86400, "A_DAY_AGO", "1天前")]
    [InlineData(604800, "A_WEEK_AGO", "3天前")]
    [InlineData(2592000, "A_MONTH_AGO", "3天前")]
    [InlineData(60, null, "19:59:00")]
    public void Chat_times_go_by_the_main_servers_clock(int age, string? key, string olderLabel)
    {
        const int Noon = 1577880000;
        RpcClient.inst.MainServerTimeMS = Noon * 1000L;
        var clockTime = ZrUtilTime.LocalTimeMan(Noon - age, "HH:mm");
        var expected = key == null ? clockTime : ZrLanguageBuiltin.GetLoadedString(key);
        Assert.Equal(expected, ZrUtilTime.CovertToTimeSpanUnitString(Noon - age));
        Assert.Equal(olderLabel, ZrUtilTime.getChatStyleTime(Noon - age));
    }

    /// <summary>
    /// 25 days are 2,160,000,000 ms, more than the 2,147,483,647 a signed 32-bit number can hold,
    /// so both readings are taken beyond that limit.
    /// </summary>
    [Fact]
    public void The_millisecond_tick_goes_on_after_25_days()
    {
        Assert.Equal(0, ZrUtils.Tick);
        World.RunFrame(25 * 86400);
        var before = ZrUtils.Tick;
        World.RunFrame(2);
        Assert.Equal(2000, ZrUtils.Tick - before);
    }

    /// <summary>
    /// One character stands for one call of 0.0165 s. Two calls make 0.033 s, slightly less than
    /// 1/30 s, and still fire. Rate -1 fires on each call, rate 0 on none.
    /// </summary>
    [Theory]
    [InlineData(30, true, "-x-x")]
    [InlineData(60, true, "xxxx")]
    [InlineData(-1, true, "xxxx")]
    [InlineData(0, true, "----")]
    [InlineData(20, false, "--x-")]
    public void A_tick_fires_at_its_rate(float rate, bool checksTarget, string expected)
    {
        var tick = new ZrTick(rate) { checkAppTargetFrameRate = checksTarget };
        Assert.Equal(expected, string.Concat(expected.Select(_ => tick.TickCustom(0.0165f) && tick.PopDelta() > 0 ? 'x' : '-')));
    }

    [Fact]
    public void A_tick_hands_over_all_gathered_time_and_keeps_no_remainder()
    {
        var tick = new ZrTick(60) { checkAppTargetFrameRate = false };
        Assert.False(tick.TickCustom(0.01f));
        // The gathered 0.5 s spans thirty intervals of 1/60 s but gives a single tick. Had any of
        // it been kept after PopDelta, the last call would fire too.
        Assert.True(tick.TickCustom(0.49f));
        Assert.Equal(0.5f, tick.PopDelta(), 5);
        Assert.False(tick.TickCustom(0.01f));
    }

    [Fact]
    public void Registrations_made_during_a_run_wait_for_its_end()
    {
        var calls = new List<string>();
        ZrUpdateManager<TimeTests>.RegisterUpdate(First);
        World.RunFrames(1);
        Assert.Equal(["first"], calls);
        World.RunFrames(2);
        Assert.Equal(["first", "second", "second"], calls);
        AssertLogged("broken callback");

        // Changes the registrations from inside the run and then throws. The exception is logged,
        // and both changes made before it still hold from the next frame on.
        void First(float seconds)
        {
            calls.Add("first");
            ZrUpdateManager<TimeTests>.UnregisterUpdate(First);
            ZrUpdateManager<TimeTests>.RegisterUpdate(_ => calls.Add("second"));
            throw new InvalidOperationException("broken callback");
        }
    }

    [Fact]
    public void Each_reader_learns_of_a_move_once()
    {
        var checker = new SceneObject().Add<ZrTransformChangeChecker>();
        float first = 0, second = 0;
        World.RunFrames(5);
        // These first calls bring both readers up to date; their results don't matter. Each reader
        // keeps its own float, so one reading cannot use up the news for the other.
        checker.CheckChanged(ref first);
        checker.CheckChanged(ref second);
        World.RunFrames(5);
        Assert.False(checker.CheckChanged(ref first));

        checker.Transform.Position = Vector3.One;
        World.RunFrames(5);
        Assert.True(checker.CheckChanged(ref first) && checker.CheckChanged(ref second));
        Assert.False(checker.CheckChanged(ref first));
    }

    private static void In(string zone, Action check)
    {
        var own = Environment.GetEnvironmentVariable("TZ");
        try
        {
            UseZone(zone);
            check();
        }
        finally
        {
            UseZone(own);
        }

        static void UseZone(string? name)
        {
            // A null name removes the variable. TimeZoneInfo caches the local zone, so without
            // clearing it the new value would go unnoticed.
            Environment.SetEnvironmentVariable("TZ", name);
            TimeZoneInfo.ClearCachedData();
        }
    }
}
