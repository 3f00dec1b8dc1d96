/*
 * Checks the limits on playing time: which notice belongs to a number of hours, when the client
 * asks the server again, how the switch governs that, and when the real-name form may close. The
 * tests script the server's answer with State, start FatigueSystem and count the requests received
 * while the world's time runs on.
 */
namespace Arvenhold.Client.Tests;

public sealed class PlayTimeTests : LogonTest
{
    private const string Check = "main.logic_fatigueSys.on_checkPlayerOnlineTime";

    /// <summary>
    /// The switch lists the product ids it applies to, so the build gets an id that matches it.
    /// </summary>
    public PlayTimeTests() => Switches["IsOpenFatigueSys"] = AppBuildInfo.productId = "7";

    /// <summary>
    /// The key steps by whole hours here, the text also by halves. 12599 seconds are just under 3.5
    /// hours and give 3H with the text for 3; 12600 are exactly 3.5 and keep the key but change the
    /// text. 90000 seconds, or 25 hours, still give 5H.
    /// </summary>
    [Theory]
    [InlineData(3599, "NOTREGIST_0H", "由于您是未成年人")]
    [InlineData(3600, "NOTREGIST_1H", "已满1小时，请合理")]
    [InlineData(12599, "NOTREGIST_3H", "已满3小时，进入疲劳")]
    [InlineData(12600, "NOTREGIST_3H", "已满3.5小时，进入疲劳")]
    [InlineData(17999, "NOTREGIST_4H", "已满4.5小时，进入疲劳")]
    [InlineData(90000, "NOTREGIST_5H", "已满5小时，进入不健康")]
    public void The_notice_fits_the_time_online(int seconds, string key, string text)
    {
        // The expected fragments are Chinese, while the base constructor chose English.
        ZrLanguage.language = ZrLanguage.Language.cn;

        Assert.Equal(key, FatigueSystem.GetTipKey(seconds / 3600f));
        Assert.Contains(text, FatigueSystem.GetTipString(seconds / 3600f));
    }

    /// <summary>
    /// A negative secondsAgo puts the next time ahead: -600 lies ten minutes in the future, so the
    /// run of 5.5 seconds ends with one request.
    /// </summary>
    [Theory]
    [InlineData(FatigueType.UnderAge, 3, 2)]
    [InlineData(FatigueType.NotRegist, 3, 2)]
    [InlineData(FatigueType.UnderAge, -600, 1)]
    [InlineData(FatigueType.Adult, 3, 1)]
    public void The_server_is_asked_again_once_its_time_has_passed_but_not_about_adults(
        FatigueType type, int secondsAgo, int checks)
    {
        Answer(Check, State(type, RpcClient.inst.ServerTime - secondsAgo));

        FatigueSystem.StartFatigueSystem();
        // The second start must not add a request, as the single one counted after 4.5 seconds
        // shows.
        FatigueSystem.StartFatigueSystem();
        World.RunSeconds(4.5);
        Assert.Single(Received(Check));
        Assert.Equal(type != FatigueType.Adult, ZrBaseDialog.IsAnyOpen);

        World.RunSeconds(1);
        Assert.Equal(checks, Received(Check).Count);
    }

    [Fact]
    public void Nothing_is_asked_while_the_switch_is_off_and_a_new_start_asks_at_once()
    {
        Answer(Check, State(FatigueType.Adult, 0));
        Switches["IsOpenFatigueSys"] = "0";
        FatigueSystem.StartFatigueSystem();
        Assert.Empty(Received(Check));

        Switches["IsOpenFatigueSys"] = "6;7";
        // Closing first lets the next start ask again. No time is run before the count, so the
        // request has to leave within the start itself.
        FatigueSystem.CloseFatigueSystem();
        FatigueSystem.StartFatigueSystem();
        Assert.Single(Received(Check));
    }

    [Fact]
    public void The_real_name_form_closes_only_when_both_fields_are_filled()
    {
        new SceneObject("Notices").Add<FatigueSystem>().ShowRegistDialog();
        var fields = Pilot.WaitFor("MultiInputBox").GetAllInChildren<InputField>();

        fields[0].Value = "Ann";
        Pilot.Click("Buttons/Ok");
        AssertShown(LangDicFatigueTip.idNumberEmpty.value);

        // Any text will do: 123 is no complete number, yet the form closes.
        fields[1].Value = "123";
        Pilot.Click("Buttons/Ok");
        Pilot.WaitUntilGone("MultiInputBox");
    }

    private static MessageMap State(FatigueType type, long nextTipTime) =>
        new() { ["type"] = (int)type, ["totalOnline"] = "3600", ["nextTipTime"] = nextTipTime };
}
