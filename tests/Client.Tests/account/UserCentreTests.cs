/*
 * Drives the account screens from outside, by clicks, typed text and keys, and compares what the
 * player sees with what the server received. The tests begin with a registered phone number or a
 * guest login, then open the window behind the floating icon, from which password change,
 * deletion, reports and terms are reached. Where an account is used again, the test logs out and
 * calls BeginLogin a second time, so that the outcome depends on what the client and server kept.
 */
namespace Arvenhold.Client.Tests;

public sealed class UserCentreTests : AccountServiceTest
{
    private const string Icon = "ZrSDKLoginFloatIcon/Knob", Phone = "13800138000";

    [Fact]
    public void A_changed_password_is_not_remembered_and_a_forgotten_one_is_replaced_by_a_code()
    {
        Register(Phone);
        Click(Icon, "Actions/Change");
        Fill("Modify/Password", Password);
        Fill("Modify/New", "second-one");
        Fill("Modify/Again", "second-one");
        Click("Modify/Confirm", "Actions/Logout");

        BeginLogin();
        Click("Links/Forgot");
        Fill("Forget/User", Phone);
        Fill("Forget/Password", "third-one");
        EnterCode();
        Click("Forget/Confirm");
        // The password from the first change is tried after the reset, to prove that the reset
        // replaced it.
        Fill("Login/Password", "second-one");
        Click("Login/Confirm");
        AssertShown("Wrong account name or password.");
        Fill("Login/Password", "third-one");
        Click("UserRow/Recent", "ZrSDKLoginLastUserItem", "Login/Confirm");

        // The pattern asks for exactly two answers. The first may be anything; the second must be
        // a success for this phone number.
        RunUntil(() => Answers is [_, (ZrSDK.Success, _, Phone)]);
        Assert.DoesNotContain(LogLines, line => line.Contains(Password) || line.Contains("third-one") || line.Contains("110101"));
    }

    [Fact]
    public void A_deletion_is_offered_to_be_taken_back_at_the_next_automatic_login()
    {
        Register(Phone);
        Click(Icon, "Actions/Bind");
        AssertShown("secured already");
        Click("Actions/Delete");
        // The number is shown with its last four digits masked: 13800138000 becomes 1380013****.
        AssertShown("1380013****");
        Fill("Delete/Password", Password);
        EnterCode();
        Click("Delete/Confirm");
        AssertShown("Keep account");
        Click("Actions/Logout");

        BeginLogin();
        // Accepting the offer takes the deletion back, which the last login result must then show
        // as well.
        Click("AlertBox/Box/Ok");

        AssertShown("Your account stays.");
        Assert.False(ZrSDK.lastLoginRst!.isDeleting);
    }

    [Fact]
    public void A_report_needs_a_few_words_and_is_sent_as_typed_with_its_kind()
    {
        BeginLogin();
        Click("Others/Guest", "Box/Later", Icon, "Actions/Report", "Report/Kind", "Option2");
        // Six characters with the spaces but three without, and the form refuses it: outer spaces
        // don't count towards the five.
        Fill("Report/Words", " lag  ");
        Click("Report/Confirm");
        AssertShown("at least 5 characters");
        // Seven characters without the outer spaces, so it passes. The spaces themselves are still
        // sent, as the comparison below shows.
        Fill("Report/Words", " It lags ");
        Click("Report/Confirm");
        Pilot.WaitUntilGone("AccountScreens");
        AssertShown("to play as a guest");

        var report = Assert.Single(Received("zrsdk.logic_reportBug.onSubmit"));
        Assert.Equal(("A fault in the game", " It lags "), (report.Text("questionType"), report.Text("questionContent")));
    }

    [Fact]
    public void The_invitation_to_secure_the_account_ends_in_an_answer_that_nothing_covers()
    {
        BeginLogin();
        Click("Others/Guest", "Box/Later", Icon, "ZrSDKLoginAlertInfo/Body");
        Fill("Bind/Address", Phone);
        EnterCode();
        Fill("Bind/Password", Password);
        Click("Bind/Confirm");

        AssertShown("Your account is secured.");
        // Seeing the text is not enough, since another overlay could lie above it; the box itself
        // must be reachable.
        Pilot.Reach("AlertBox");
    }

    [Fact]
    public void Escape_leaves_one_overlay_at_a_time_and_asks_nothing_beneath_them()
    {
        BeginLogin();
        Click("UserRow/Recent");
        Press("ZrSDKLoginLastUserDialog");
        Click("Others/NewAccount");
        Press("RegisterByCode");
        Click("Others/Guest");
        Press("ZrSDKLoginAlertGuestMode");
        Click(Icon, "Actions/Change");
        Press("Modify");
        // Terms opens above the icon's window, so the next two presses must close the terms first
        // and the window second.
        Click("Actions/Terms");
        Press("ZrSDKLoginAlertService");
        Press("ZrSDKLoginFloatWindow");
        // A leftover dialog here would mean that one of the presses had also reached something
        // beneath its overlay.
        Assert.False(ZrBaseDialog.IsAnyOpen);

        void Press(string overlay)
        {
            // Escape is pressed only once the overlay can be reached, and the wait afterwards
            // keeps the next step from meeting one that is still closing.
            Pilot.Reach(overlay);
            Pilot.Press(KeyCode.Escape);
            Pilot.WaitUntilGone(overlay);
        }
    }

    [Fact]
    public void The_icon_stays_where_it_is_dropped_and_its_window_lists_the_games_that_are_flagged()
    {
        // The first field is the flag: the row with 0 must stay out of the list, the row with 1
        // must appear and open its address.
        WriteAsset("OtherGames/config_games.txt", """[["0","Hidden","",""], ["1", "Moss Wars", "", "https://moss.example/"]]""");
        var opened = new List<string>();
        Application.AddressOpened += opened.Add;
        Answer(AskMode, new MessageMap { ["loginUIType"] = "1", ["dicAppLanguage"] = new MessageMap() });
        BeginLogin();
        Click("Others/Guest", "Box/Later");

        Pilot.Drag(Pilot.Reach(Icon), new Vector2(900, 500));
        // Starts from the point where the first drag ended, so it moves the icon only if the icon
        // really stayed there.
        Pilot.Drag(new Vector2(900, 500), new Vector2(700, 300));
        // A drag must not count as a click, which would open the window.
        Assert.False(Pilot.Sees("ZrSDKLoginFloatWindow"));
        // A default position set after the player has moved the icon must not displace it, even
        // when the icon is shown again.
        ZrSDK.SetFloatDefaultPosistion(new Vector3(5000, 10, 0));
        ZrSDK.ShowFloatIcon();
        Assert.Equal(new Vector2(700, 300), Vector2.Round(Pilot.Reach(Icon)));

        Click(Icon, "\"Moss Wars\"");
        Assert.Equal(["https://moss.example/"], opened);
        Assert.True(IsShown("ERROR_LANG_FLOAT_WINDOW_TITLE") && !IsShown("Hidden"));
    }
}
