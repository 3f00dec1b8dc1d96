/*
 * Checks what minors and guests may pay and how long they may play. Time already used is written
 * to the preferences beforehand, so that a few seconds of game time reach a limit: 3600 seconds
 * for a guest's trial, 5400 for a minor's day. The payment tests call ZrSDK or its screens
 * directly and collect what the callback reports.
 */
namespace Arvenhold.Client.Tests;

public sealed class AccountLimitsTests : AccountServiceTest
{
    private const string MinorSeconds = ZrSDKLoginOnlineChecker.NonageSecondsKey + "ann";

    /// <summary>
    /// A price is checked alone and together with what is already paid. At 15, 50 + 150 = 200
    /// passes and 40 + 170 = 210 does not, while 60 is too much at once. At 7 even 1 is refused,
    /// and at 18 neither limit applies.
    /// </summary>
    [Theory]
    [InlineData(15, 50, 150, "")]
    [InlineData(15, 60, 0, "at once.")]
    [InlineData(15, 40, 170, "this month's limit")]
    [InlineData(16, 100, 300, "")]
    [InlineData(17, 100.5f, 0, "at once.")]
    [InlineData(7, 1, 0, "at once.")]
    [InlineData(18, 648, 9000, "")]
    public void A_minor_reads_the_rule_and_may_pay_up_to_the_limits(int age, float price, float paid, string refusal)
    {
        ZrSDK.lastLoginRst = new LoginResultData("ann", true, new RecordReader(StateOf(age)));
        ZrSDKUIManager.InitNonageMaxPayPrice(false, age);
        var answers = new List<bool>();

        ZrSDKUIManager.CheckPayMaxPrice(ZrSDK.zrsdkUrl, ZrSDK.appId, price, paid, answers.Add);
        if (age < 18)
            Click("AlertBox/Box/Ok");
        if (refusal != "")
        {
            AssertShown(refusal);
            Click("AlertBox/Box/Ok");
        }

        // Exactly one answer may come, also after two alerts.
        Assert.Equal([refusal == ""], answers);
    }

    [Fact]
    public void A_pay_page_that_leads_to_a_missing_wallet_says_so_and_closes()
    {
        ZrSDK.PayWithCmd(null, "1000", "u", "501", 6.5f, "Gems & gold", "1", "");

        ZrWebViewInterface.inst.OnPageStarted("weixin://pay");

        // The title is escaped, since its ampersand would otherwise begin another parameter.
        AssertLogged("zrsdk.logic_pay.do?appId=&serverId=1000&userId=u&purchaseId=501&price=6.5&title=Gems%20%26%20gold&");
        AssertLogged(LangDicAccount.wechatMissing.value);
        Assert.Null(ZrWebViewInterface.Existing);
        AssertNobodyWaits();
    }

    [Fact]
    public void A_guest_who_wants_to_pay_is_refused_and_verifies_which_ends_the_trial()
    {
        BeginLogin();
        Click("Others/Guest", "Box/Later");
        int? refusal = null;

        ZrSDK.Pay("1000", "u", "501", 6, "Gems", "1", "", (_, code, _) => refusal = code);
        PassIdentityCheck(16);

        // The payment stays refused although 6 is within the limit of 100 that the check has just
        // set.
        Assert.Equal((ZrSDK.PayRefused, 100, false), (refusal, ZrSDKUIManager.MaxPayOncePrice, Checker.IsCheckingGuest));
    }

    [Fact]
    public void The_last_minute_of_a_trial_waits_for_the_notice_and_ends_in_a_check_that_outlasts_the_scene()
    {
        Preferences.SetInt(ZrSDKLoginOnlineChecker.GuestSecondsKey, 3540);
        BeginLogin();
        Click("Others/Guest");
        World.RunSeconds(12);
        // 3600 - 3540 = 60 seconds are left, and twelve seconds behind the open notice have used
        // none of them.
        Assert.Equal(60, Checker.GuestRemainTime);

        Click("Box/Later");
        AssertShown(LangDicAccount.guestLastMinute.value);
        World.RunSeconds(61);
        SceneManager.Load("Game");
        World.RunFrames(3);

        Assert.True(Pilot.Sees("Realname") && !Pilot.Sees("Realname/Close"));
        Assert.Equal(3600, Preferences.GetInt(ZrSDKLoginOnlineChecker.GuestSecondsKey));
    }

    [Fact]
    public void A_minor_is_warned_and_then_sent_away_by_an_alert_that_nothing_gets_rid_of()
    {
        // 5335 + 6 passes 5340, where the last minute begins; another 60 seconds pass 5400.
        Preferences.SetInt(MinorSeconds, 5335);
        Checker.StartCheckNonage("ann");
        World.RunSeconds(6);
        Assert.True(IsShown(LangDicAccount.minorLastMinute.value));

        World.RunSeconds(60);
        AlertManager.Show("Something else");
        AssertShown(LangDicAccount.minorTimeUsedUp.value);
        Click("AlertBox/Box/Ok");

        Assert.True(Application.IsQuitting);
        Assert.True(Pilot.Sees("AlertBox"));
    }

    [Fact]
    public void A_minor_begins_each_day_anew_and_stops_at_ten()
    {
        // The day before was used up. A result of 10 instead of 5410 shows that the count began
        // again at zero, eight seconds before ten o'clock.
        Preferences.SetInt(MinorSeconds, 5400);
        Preferences.SetInt(ZrSDKLoginOnlineChecker.NonageDayKey + "ann", ZrUtilTime.GetDayIndex() - 1);
        MoveClockTo(22 - 8 / 3600.0);

        Checker.StartCheckNonage("ann");

        AssertShown(LangDicAccount.minorForbiddenHours.value);
        Assert.Equal(10, Preferences.GetInt(MinorSeconds));
    }
}
