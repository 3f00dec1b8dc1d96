/*
 * Checks the lobby's run of pop-ups against a prepared server answer. The constructor lifts the
 * player to level 3 and registers `_due` as the answer on `Route`; a test then changes entries of
 * that same map, so its changes have to come before `Run`. `Run` starts a check and lets a second
 * of game time pass, and `CloseAll` goes on from there, dismissing one pop-up after another and
 * naming them in the order they came.
 */
namespace Arvenhold.Client.Tests;

public sealed class PopUpQueueTests : LobbyTest
{
    private const string Route = "main.logic_main_scene.on_mainSceneCheck";

    private readonly MainSceneCheckManager _queue = new();

    /// <summary>
    /// `isHadRefresh` is text while `hadSupplies` is a real boolean, so both forms reach the code
    /// that reads the answer.
    /// </summary>
    private readonly MessageMap _due = (MessageMap)Json("""
        {'notice': [{'title': 'News', 'content': 'First'}, {'title': 'More', 'content': 'Second'}], 'dailyMissionCount': '0',
         'hadKG': '', 'url': 'https://example.org/review', 'isHadRefresh': 'true', 'hadSupplies': true}
        """)!;

    public PopUpQueueTests()
    {
        // At level 2 the lobby no longer asks the server, so no test here would see a pop-up
        // without this.
        ChangePlayer(player => player with { Level = 3 });
        Answer(Route, _due);
    }

    [Fact]
    public void The_lobby_asks_after_every_page_change_but_not_up_to_level_two()
    {
        // An empty answer replaces `_due`, so no pop-up covers the page button. Entering asks with
        // "1", and each page change asks with "0".
        Answer(Route, null);
        EnterLobby();
        Click("Turn/Next");
        Click("Turn/Next");
        Assert.Equal(["1", "0", "0"], Received(Route).Select(call => call.Text("isShowNotice")));

        ChangePlayer(player => player with { Level = 2 });
        Click("Turn/Next");
        Assert.Equal(3, Received(Route).Count);
    }

    /// <summary>
    /// The saved logon count decides whether the request for a comment comes: among these cases
    /// only "5;2" brings it, and then no supplies follow the shop. The second run shows the shop
    /// alone, without the notice.
    /// </summary>
    [Theory]
    [InlineData("5;1", "notice shop supplies", "shop")]
    [InlineData("5;2", "notice comment shop", "shop")]
    [InlineData("-1;5", "notice shop", "shop")]
    public void Pop_ups_come_in_order_and_a_later_run_starts_at_its_first_but_tells_of_no_supplies_again(
        string logons, string first, string second)
    {
        Cookie.SetPrivate("LogonCount", logons);
        Assert.Equal(first, CloseAll());
        Assert.Equal(second, CloseAll());
    }

    [Fact]
    public void No_run_begins_while_a_pop_up_is_open()
    {
        Run();
        // The first notice is still open here, so this check has to be turned away before it sends
        // a request.
        Run();
        Assert.Single(Received(Route));
    }

    [Fact]
    public void The_tournament_alert_ends_the_run_and_comes_once_for_a_room()
    {
        Build(Scenes.KnockoutGameScene);
        _due["hadKG"] = "room7";
        _due["notice"] = null;
        Run();
        AssertShown(LangDicKnockoutGame.matchHasBegun.value);
        Click($"\"{ZrLanguageBuiltin.GetLoadedString("CONFIRM")}\"");
        Assert.Equal(Scenes.KnockoutGameScene, Top.cmd);
        Assert.False(Pilot.Sees("MysteryTipDialog"));

        // `_due` still names room7. Had its alert come again, `CloseAll` would have recognised
        // nothing and returned an empty string.
        Assert.Equal("shop", CloseAll());
    }

    [Fact]
    public void The_tournament_alert_comes_later_when_the_player_leaves_before_its_turn()
    {
        _due["hadKG"] = "room7";
        Run();
        AssertShown("First");
        // The run is ended before its notice is closed, so closing the notice does not call up the
        // next pop-up. The alert must not count as shown for room7 yet.
        _queue.Close();
        Click("Box/Close");

        new MainSceneCheckManager().Check(null);
        World.RunSeconds(1);
        AssertShown(LangDicKnockoutGame.matchHasBegun.value);
    }

    [Fact]
    public void The_tournament_alert_takes_no_other_questions_place_and_comes_later()
    {
        _due["hadKG"] = "room7";
        _due["notice"] = null;
        // This question is already open when the run reaches the alert, which must neither replace
        // it nor be counted as shown.
        AlertManager.ShowModalWithOnlyOk("Back to the field!", () => { });
        Run();
        AssertShown("Back to the field!");
        Click($"\"{ZrLanguageBuiltin.GetLoadedString("CONFIRM")}\"");

        CloseAll();
        Run();
        AssertShown(LangDicKnockoutGame.matchHasBegun.value);
    }

    [Fact]
    public void Go_now_opens_the_mystery_shop()
    {
        Build(Scenes.MallScene);
        _due["notice"] = null;
        Run();
        Click("Buttons/Now");
        Assert.Equal((Scenes.MallScene, 40), (Top.cmd, (int)Top.objParam!));
    }

    [Theory]
    [InlineData(MainScene.FromLogOn, true)]
    [InlineData(null, false)]
    public void The_daily_quests_have_their_turn_only_after_a_login(string? parameter, bool isDue)
    {
        _due["dailyMissionCount"] = 2;
        _due["notice"] = null;
        Run(parameter);
        Assert.Equal(isDue, Cookie.ExistPrivate("LastShowDailyMissionDay"));
    }

    private void Run(string? parameter = null)
    {
        _queue.Check(parameter);
        World.RunSeconds(1);
    }

    private string CloseAll()
    {
        (string Name, string Text)[] popUps =
        [
            ("notice", "First"), ("comment", LangDicMysteryTip.commentTip2.value), ("shop", LangDicMysteryTip.talkInfo.value),
            ("supplies", LangDicMysteryTip.suppliesTip.value),
        ];
        var seen = new List<string>();
        // When no known text is on screen, `SingleOrDefault` gives a tuple whose `Name` is null,
        // and the loop ends. Two known pop-ups at once would make it throw, so the loop also
        // proves that they come singly.
        for (Run(); popUps.SingleOrDefault(popUp => Pilot.Texts.Contains(popUp.Text)).Name is { } name;)
        {
            seen.Add(name);
            Click(name == "notice" ? "Box/Close" : "Buttons/Later");
        }
        return string.Join(' ', seen);
    }
}
