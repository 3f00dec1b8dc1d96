/*
 * Tests switches and tables read from the shared configuration. A test installs a configuration
 * through InitConfig, directly or by way of Install, and then calls the helper that interprets a
 * key. The switches do not share one rule for absent keys or for listed versions, so the expected
 * values are set out per key.
 */
namespace Arvenhold.Client.Tests.Core;

public sealed class SwitchTests : WorldTest
{
    private static ConfigSystem Config => ConfigSystem.GetInstance();

    [Fact]
    public void Values_read_as_texts_and_absent_ones_as_null()
    {
        // Has to come before Install, because it checks the answer when no configuration has been
        // loaded.
        Assert.Null(Config.GetValueByKey("a"));
        AssertLogged("错误：配置表不存在！");

        Install("""{"a":1,"b":"1","c":true,"d":0.5}""");
        Assert.Equal(["1", "1", "True", "0.5", null], "abcde".Select(key => Config.GetValueByKey($"{key}")));
        AssertLogged("config表中没有此key:e");
    }

    /// <summary>
    /// The app runs as version 1.3.0. A version list is split at semicolons and needs an exact
    /// match, so 1.3 does not count. An absent key leaves sharing open but recharge closed, and the
    /// UWP switch is on when absent and off for true.
    /// </summary>
    [Theory]
    [InlineData("IOSVerifying", "1.2.0;;1.3.0", true)]
    [InlineData("IOSVerifying", "1.3", false)]
    [InlineData("CloseShare", null, false)]
    [InlineData("CloseShare", "1.3.0", true)]
    [InlineData("CloseRecharge", null, false)]
    [InlineData("CloseRecharge", "", true)]
    [InlineData("CloseRecharge", "1.3.0", false)]
    [InlineData("CN_IsOpenUWPIap", null, true)]
    [InlineData("CN_IsOpenUWPIap", "true", false)]
    [InlineData("IsOpenFatigueSys", "0", false)]
    [InlineData("IsOpenFatigueSys", "4;0", true)]
    public void Each_switch_has_its_own_reading(string key, string? value, bool expected)
    {
        AppBuildInfo.version = "1.3.0";
        AppBuildInfo.productId = "0";
        Config.InitConfig(value == null ? [] : new MessageMap { [key] = value });
        // Rows with a null value install an empty configuration, where the lookup logs the missing
        // key; that entry must not fail the test.
        AllowError("config表中没有此key");

        Assert.Equal(expected, key switch
        {
            "IOSVerifying" => LogicUtils.IsOpenIOSVerifying(),
            "CloseShare" => LogicUtils.IsCloseShareBtn(),
            "CloseRecharge" => LogicUtils.IsOpenRecharge(),
            "CN_IsOpenUWPIap" => LogicUtils.CN_IsOpenUWPIap(),
            _ => LogicUtils.IsOpenFatigue(),
        });
    }

    [Fact]
    public void Summon_effects_are_read_once_and_bad_entries_skipped()
    {
        // The empty entry and the one with x for a number are skipped. Race 0 appears twice, and
        // its first path, a, wins over d.
        Install("""{"SummonSkillEffectForRace":"0,a;;x,b;99,c;0,d"}""");
        Assert.Equal("a", LogicUtils.GetSummonSkillEffectPath(CardRace.Terrans));
        Install("{}");
        // The new configuration has no such key, yet c is still found: the table was built by the
        // first call and is kept. A race without an entry gets kNullEffect.
        Assert.Equal("c", LogicUtils.GetSummonSkillEffectPath(CardRace.Neutral));
        Assert.Equal(DataDef.kNullEffect, LogicUtils.GetSummonSkillEffectPath(CardRace.Demons));
    }

    [Fact]
    public void Buffs_that_a_reply_lacks_are_left_out()
    {
        var buffs = LogicUtils.GetLuckyPoolBuffImproveDataByType(MessageJson.Read("""{"10":25,"6":1}"""),
            [LuckyPoolAwardsType.ArenaGoldImprovePersent, LuckyPoolAwardsType.DailyMissionAwardImprovePersent]);
        // The result follows the types asked for. One of them is not in the reply and is left out,
        // not listed as 0, and the reply's key 6 was not asked for.
        Assert.Equal([new(LuckyPoolAwardsType.DailyMissionAwardImprovePersent, 25)], buffs.ToList());
    }

    private static void Install(string json) => Config.InitConfig((MessageMap?)MessageJson.Read(json));
}
