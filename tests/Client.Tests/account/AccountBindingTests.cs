/*
 * Binds a guest's session to an account in three ways: through the game's own form, through the
 * account service and through the publisher. The constructor logs a guest in first, because each
 * test starts from a player who has something to bind. Server replies are real unless a test fakes
 * the route, and the tests look at the dialog, the log and the calls the server received.
 */
namespace Arvenhold.Client.Tests;

public sealed class AccountBindingTests : LogonTest
{
    private const string Bind = "logon.logic_3rd_account.on_bindUser";

    public AccountBindingTests()
    {
        LogonBase.inst.InitSDK((_, _) => { });
        LogInAsGuest("Aldith");
    }

    [Fact]
    public void The_typed_account_is_the_one_that_gets_bound()
    {
        var uid = Player.ForceGetLocalPlayer().UserID;

        RegisterAndBind();
        Pilot.WaitUntilGone("AccountBound");
        AssertNobodyWaits();
        DialogManager.ShowAccountBoundBox();
        AssertShown("Linked account:ann");

        string? loggedInAs = null;
        // Logging in with the typed name must lead back to the guest's own uid; a new account
        // under that name would bring another one.
        LogonBase.inst.Logon(ZrLogInAccountChannel.Origin, "ann", Password, result => loggedInAs = result.uid, Assert.Fail);
        RunUntil(() => loggedInAs == uid);
    }

    [Fact]
    public void A_refused_binding_leaves_the_dialog_open_for_another_try()
    {
        Refuse(Bind, "Not today");

        RegisterAndBind();

        AssertShown("Could not link the account:Not today");
        AssertLogged("Not today");
        AssertNobodyWaits();

        Restore(Bind);
        // The fields are not filled again: the dialog has to be still open with what was typed
        // before.
        Pilot.Click("Buttons/Register");
        AssertShown(LangDicSettingBox.accountBoundSuccess.value);
    }

    [Fact]
    public void An_edition_without_a_form_offers_the_account_service_whose_closing_fails_once_and_sends_nothing()
    {
        Use<LogonZrSDK>().InitSDK((_, _) => { });

        DialogManager.ShowAccountBoundBox();
        Pilot.Click("Ways/Service");
        Pilot.Click("CloseScreens");

        AssertShown(LangDicSettingBox.accountBoundFailed.value);
        // Received makes a round trip first, so a call still on its way would be counted too.
        Assert.Empty(Received(Bind));
    }

    [Fact]
    public void An_outside_account_is_bound_under_the_publishers_channel_and_a_refusal_releases_the_overlay()
    {
        var panel = new SceneObject("Panel") { Active = false }.Add<MoxiPCSteamAccountBindCtrl>();

        panel.MoxiSteamBind("765", "ann", Password, AlertManager.ShowLoading());

        // Besides fetching the call, this waits until the server has dealt with it, so the overlay
        // can be checked straight afterwards.
        var sent = Received(Bind).Single();
        Assert.Equal(("765", "Moxi"), (sent.Text("accountId"), sent.Text("accountType")));
        AssertNobodyWaits();
        AssertLogged("could not be confirmed");
    }

    /// <summary>
    /// The publisher's answer is JSON inside a string, with numbers either bare or quoted. Code 100
    /// occurs with status 0 and with status 1 and leads to different messages, so the code alone
    /// does not decide.
    /// </summary>
    [Theory]
    [InlineData("""{"status":0,"code":100}""", "SERVER_ERROR Code:100")]
    [InlineData("""{"status":"0","code":"250"}""", "That account name is taken")]
    [InlineData("""{"code":200,"message":"Too short"}""", "Too short")]
    [InlineData("no JSON", "SERVER_ERROR Code:")]
    [InlineData("""{"status":1,"code":"100"}""", "不影响绑定账号下次登录")]
    public void Every_answer_of_the_publisher_releases_the_overlay(string reply, string logged)
    {
        Answer("logon.logic_3rd_account.on_moxiPCGuestBind", reply);
        DialogManager.ShowAccountBoundBox();
        var panel = Pilot.WaitFor("AccountBound").Child("Box/Ways/Publisher")!.Get<MoxiPCSteamAccountBindCtrl>()!;

        panel.OnClickBind(new MessageMap { ["username"] = "ann", ["password"] = Password, ["email"] = "" });

        AssertNobodyWaits();
        AssertLogged(logged);
    }

    private void RegisterAndBind()
    {
        DialogManager.ShowAccountBoundBox();
        // The form's input fields come in the order name, password, repeated password.
        var fields = Pilot.WaitFor("Ways/Own").GetAllInChildren<InputField>().ToList();
        fields[0].Value = "ann";
        fields[1].Value = Password;
        fields[2].Value = Password;
        Pilot.Click("Buttons/Register");
    }
}
