/*
 * Checks how PlayerModel reads a player's record: which keys it needs, which have defaults and
 * which faults it refuses. The tests begin with the text in Least, and Read replaces a piece of it
 * to make each variant.
 */
namespace Arvenhold.Client.Tests;

public class PlayerRecordTests : Arvenhold.Tests.WorldTest
{
    /// <summary>
    /// Numbers stand both bare and in quotes, to show that either form is read. Read replaces every
    /// match, so a piece that a test swaps, such as 'maxLv' or 120, must occur only once here.
    /// </summary>
    private const string Least = """
        {'playerInfo': {'_id': 'p1', 'uid': 8, 'vsid': 9, 'faceId': '3', 'faceFrameId': 1, 'playerNickName': 'Ann', 'level': 5,
                        'experience': 30, 'nextNeedExp': 120, 'trophyCount': 40, 'trophyCountMax': 41, 'winCount': 6},
         'maxLv': 30, 'titleInfo': {'titleId': 2, 'titleName': 'Guest', 'titleLevel': '1'},
         'playerCoin': '500', 'playerCrystalEssence': 7, 'playerDiamond': 8, 'playerBox': 2}
        """;

    [Fact]
    public void The_least_record_reads_numbers_and_texts_alike_and_has_its_defaults()
    {
        var model = new PlayerModel(PlayerTest.Json(Least));

        Assert.Equal(("p1", "8", 3, 5, 500), (model.PlayerID, model.UserID, model.FaceId, model.Level, model.GoldCoin));
        Assert.Equal(("2", 1), (model.TitleId, model.TitleData!.Level));
        Assert.Equal(("181", "-1"), (model.NationalFlagId, model.PlayerSpecialGideId));
        Assert.Equal((0, null), (model.DefaultCorpsID, model.RankLVName));
    }

    [Fact]
    public void Optional_keys_are_read_when_they_come()
    {
        // New keys are put in front of 'maxLv', so the replacement has to end with that key again.
        var model = Read("'maxLv'", """
            'hadToken': 'true', 'isSignIn': true, 'createTime': 1900000000000,
            'rankInfo': {'playerRankSate': 2, 'rankLv': 'Gold', 'rankLevel': '3'}, 'maxLv'
            """);

        Assert.True(model.HadToken && model.IsSignInToday);
        Assert.Equal(1900000000000, model.RoleCreateTime);
        Assert.Equal((PlayerBattleZoneState.InRiseRank, "Gold", 3), (model.PlayerRankState, model.RankLVName, model.RankLevel));
        // The record now has both ids, and playerId wins over _id.
        Assert.Equal("p2", Read("'uid'", "'playerId': 'p2', 'uid'").PlayerID);
    }

    /// <summary>
    /// The parts are level, super and yearly. Only "1" sets a flag, so "true" reads as false.
    /// </summary>
    [Theory]
    [InlineData("5_1_0", 5, true, false)]
    [InlineData("5_0_1", 5, false, true)]
    [InlineData("2_true_true", 2, false, false)]
    public void A_membership_is_a_level_and_two_flags(string text, int level, bool isSuper, bool isYearly)
    {
        var model = Read("'maxLv'", $"'blueVipInfo': '{text}', 'maxLv'");

        Assert.Equal((level, isSuper, isYearly), (model.BlueVipLevel, model.SuperBlueVip, model.BlueVipYear));
    }

    /// <summary>
    /// The faults are a fraction, a word, a number beyond the int range, a needed key under another
    /// name, a null object and a membership with two parts instead of three.
    /// </summary>
    [Theory]
    [InlineData("'level': 5", "'level': 12.0")]
    [InlineData("'level': 5", "'level': 'high'")]
    [InlineData("'level': 5", "'level': 3000000000")]
    [InlineData("'_id'", "'other'")]
    [InlineData("'playerCoin'", "'other'")]
    [InlineData("'titleInfo'", "'titleInfo': null, 'other'")]
    [InlineData("'maxLv'", "'blueVipInfo': '5_1', 'maxLv'")]
    public void A_record_with_a_fault_is_refused(string good, string bad) =>
        Assert.Throws<FormatException>(() => Read(good, bad));

    [Fact]
    public void A_bad_value_of_a_lenient_key_is_logged_and_reads_as_zero()
    {
        Assert.Equal(0, Read("'uid'", "'topCount': 'first', 'uid'").TopCount);
        AssertLogged("topCount");
    }

    /// <summary>
    /// Least has 30 points of experience: 30 / 120 is 0.25, 30 / 10 is cut from 3 to 1, and a need
    /// of 0 gives 0 instead of a division by zero.
    /// </summary>
    [Theory]
    [InlineData(120, 0.25f)]
    [InlineData(10, 1)]
    [InlineData(0, 0)]
    public void The_experience_bar_stays_between_empty_and_full(int needed, float ratio) =>
        Assert.Equal(ratio, Read("120", $"{needed}").ExperienceRatio);

    private static PlayerModel Read(string old, string replacement) => new(PlayerTest.Json(Least.Replace(old, replacement)));
}
