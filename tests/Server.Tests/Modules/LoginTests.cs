/*
 * Checks how an account is registered, proven by password, turned into a user id and token, and
 * bound to a user. A correct password leaves a proof on that connection, which the steps asking
 * for the user id, the token or a binding depend on. SignUp registers and then uses LogOn, which
 * walks through all the steps on a new connection and stores Uid and Token in the client. Tests
 * that need another proof send GivePassword again, since fetching the token has spent the first.
 */
namespace Arvenhold.Server.Tests;

public sealed class LoginTests : ServerTest
{
    private const string Register = "logon.logic_official_account.on_register";
    private const string GivePassword = "logon.logic_official_account.on_logon";
    private const string AskUserId = "logon.logic_3rd_account.on_logon";
    private const string AskToken = "logon.logic_logon.on_logon";
    private const string Bind = "logon.logic_3rd_account.on_bindUser";
    private const string Password = "lantern-42";
    private const string NotProven = "could not be confirmed";

    [Fact]
    public void An_account_is_the_same_user_after_a_restart_whatever_the_case_of_its_name()
    {
        var uid = SignUp("Ann").Uid;
        Restart();

        // The name is registered as "Ann" and given as "aNN": case must not matter, even after the
        // accounts are read back from storage.
        Assert.Equal(uid, LogOn("aNN").Uid);
        Assert.NotEqual(uid, SignUp("Bob").Uid);
    }

    [Fact]
    public void Passwords_are_stored_as_salted_hashes()
    {
        // Both accounts get the same default password, so two distinct hashes are possible only if
        // each is salted differently.
        SignUp("ann");
        SignUp("bob");

        var hashes = Server.Run(() =>
            Server.Get<Database>().Query($"SELECT hex(hash) AS hash FROM passwords", row => row.Text("hash")));
        Assert.Equal(2, hashes.Distinct().Count());
        // The server is shut down before its data files are opened, so the search covers what
        // stays on disk.
        Server.Dispose();
        foreach (var file in Directory.GetFiles(Server.Options.DataFolder))
            Assert.DoesNotContain(Password, File.ReadAllText(file));
        // Server has been disposed above, so a running one is put back.
        Restart();
    }

    /// <summary>
    /// With "ann" registered first, "ANN" is taken because case is ignored. "short" has 5
    /// characters, one too few, while "with blank" has 10 and so fails for its space, not its
    /// length.
    /// </summary>
    [Theory]
    [InlineData("ANN", Password, "is taken")]
    [InlineData("", Password, "cannot be used")]
    [InlineData("b ob", Password, "cannot be used")]
    [InlineData("bob", "short", "6 to 30")]
    [InlineData("bob", "with blank", "6 to 30")]
    public void A_registration_is_refused_with_its_reason(string username, string password, string reason)
    {
        Connect().Call(Register, Credentials("ann"));

        Assert.Contains(reason, Connect().Refused(Register, Credentials(username, password)));
    }

    [Fact]
    public void Naming_an_account_or_a_user_id_proves_nothing()
    {
        var ann = SignUp("ann");
        // SignUp has used up its proof, so Ann gets a new one; the stranger's refusals then show
        // that it does not reach beyond her own connection.
        ann.Call(GivePassword, Credentials("ann"));

        var stranger = Connect();
        Assert.Contains(NotProven, stranger.Refused(AskUserId, Named("ann")));
        Assert.Contains(NotProven, stranger.Refused(AskToken, new() { ["uid"] = ann.Uid }));

        var eve = SignUp("eve");
        // Eve now holds a valid proof of her own, and the refusals below show that it covers
        // neither another account, nor another account type, nor another user's id.
        eve.Call(GivePassword, Credentials("eve"));
        Assert.Contains(NotProven, eve.Refused(AskUserId, Named("ann")));
        Assert.Contains(NotProven, eve.Refused(AskUserId, Named("eve", "Google")));
        Assert.Contains(NotProven, eve.Refused(AskToken, new() { ["uid"] = ann.Uid }));
        Assert.Contains(NotProven, eve.Refused(Bind, Named("ann")));
    }

    [Fact]
    public void A_proof_is_good_for_one_token_and_a_short_while()
    {
        var ann = SignUp("ann");
        // SignUp has already drawn a token, so the proof it made is spent.
        Assert.Contains(NotProven, ann.Refused(AskToken, new() { ["uid"] = ann.Uid }));

        ann.Call(GivePassword, Credentials("ann"));
        // A new proof that has not been used must have lapsed after three minutes.
        Time.Now += TimeSpan.FromMinutes(3);
        Assert.Contains(NotProven, ann.Refused(AskToken, new() { ["uid"] = ann.Uid }));
    }

    [Theory]
    [InlineData("ann")]
    [InlineData("nobody")]
    public void Guessing_is_slowed_down_ever_more_and_does_not_tell_which_names_exist(string username)
    {
        // "ann" exists in both cases, so the run with "nobody" shows that an unknown name gets the
        // same answers and the same waits.
        Connect().Call(Register, Credentials("ann"));
        var guesser = Connect();
        string Guess() => guesser.Refused(GivePassword, Credentials(username, "a-guess"));

        // Four wrong guesses are answered plainly; the fifth meets a wait of 5 seconds, and one
        // more wrong guess after that wait raises it to 10.
        for (var i = 0; i < 4; i++)
            Assert.Equal("Wrong account name or password.", Guess());
        Assert.Contains("in 5 seconds", Guess());

        Time.Now += TimeSpan.FromSeconds(5);
        Assert.Equal("Wrong account name or password.", Guess());
        // This password is right for "ann", yet the wait is still given, and writing the name in
        // capitals does not get round it.
        Assert.Contains("in 10 seconds", guesser.Refused(GivePassword, Credentials(username.ToUpperInvariant())));
        // The wait falls on the guesser, so the owner gets in at once over another connection.
        LogOn("ann");
    }

    [Fact]
    public void A_crowd_of_guessers_keeps_other_strangers_out_but_no_device_that_the_account_knows()
    {
        // Registering with a deviceKey makes that device known to the account; the last line
        // relies on it.
        var own = new MessageMap(Credentials("ann")) { ["deviceKey"] = new string('k', 64) };
        Connect().Call(Register, own);
        // Each guess comes over a new connection, so no single one goes beyond its four free
        // guesses; the slowdown must therefore add up over the account.
        for (int i = 0; i < 40; i++)
            Connect().Refused(GivePassword, Credentials("ann", "a-guess"));

        Assert.Contains("seconds", Connect().Refused(GivePassword, Credentials("ann")));
        // The password is right but the key is unknown to the account, so bringing just any key
        // does not help.
        Connect().Refused(GivePassword, new(own) { ["deviceKey"] = new string('x', 64) });
        Restart();
        Connect().Call(GivePassword, own);
    }

    [Fact]
    public void Starts_without_a_password_are_no_guesses()
    {
        SignUp("ann");
        // Six attempts are more than the four free guesses, so the login below would meet a wait
        // if empty passwords counted.
        for (var i = 0; i < 6; i++)
            Connect().Refused(GivePassword, Credentials("ann", ""));

        LogOn("ann");
    }

    [Fact]
    public void A_bound_account_logs_in_as_the_caller_and_cannot_be_taken_over()
    {
        var (guest, eve) = (SignUp("123456"), SignUp("eve"));
        guest.Call(Register, Credentials("ann"));
        // The guest proves "ann" on the connection that already holds the guest's token; Bind
        // needs both.
        guest.Call(GivePassword, Credentials("ann"));
        // The uid in the message names Eve, but the account must go to the caller, whom the token
        // identifies.
        guest.Call(Bind, new(Named("ann")) { ["uid"] = eve.Uid });

        var bound = guest.Call("logon.logic_3rd_account.on_getbindUser", new() { ["uid"] = eve.Uid });
        Assert.Equal(["123456", "ann"], bound.Items.Select(account => account.Text("accountName")));
        Assert.Equal(guest.Uid, LogOn("ann").Uid);

        // Eve knows the right password, so her proof is good; the binding fails because the
        // account already belongs to another user.
        eve.Call(GivePassword, Credentials("ann"));
        Assert.Contains("another player", eve.Refused(Bind, Named("ann")));
    }

    [Fact]
    public void A_password_that_is_no_valid_text_is_just_wrong() =>
        Assert.Equal("Wrong account name or password.", Connect().Refused(GivePassword, Credentials("ann", "\ud800")));

    [Fact]
    public void A_login_takes_the_users_other_client_off_line_but_not_the_one_that_logs_in_again()
    {
        var first = SignUp("ann");
        first.Call(GivePassword, Credentials("ann"));
        // The same client draws a second token, which must not make it push itself off line.
        first.Call(AskToken, new() { ["uid"] = first.Uid });
        Assert.Empty(first.Pushes);

        var second = LogOn("ann");

        var (name, reason, _) = Assert.Single(first.Pushes);
        Assert.Equal(("BROADCAST_OFF_LINE", "Your account has logged in on another device."), (name, reason.AsText()));
        Assert.Empty(second.Pushes);
    }

    [Fact]
    public void Nothing_is_bound_and_no_role_is_entered_without_a_token_of_ones_own()
    {
        var (ann, eve) = (SignUp("ann"), SignUp("eve"));
        eve.Call(Register, Credentials("spare"));
        eve.Call(GivePassword, Credentials("spare"));

        // The token stays Eve's while the uid becomes Ann's; this mismatch must be caught although
        // her proof for "spare" is good.
        eve.Uid = ann.Uid;

        Assert.Equal(Refusal.SignError, eve.Refused(Bind, Named("spare")));
        Assert.Equal(Refusal.SignError, eve.Refused("main.logic_player.on_enter"));
    }

    [Fact]
    public void The_operator_can_replace_a_forgotten_password_but_make_no_account()
    {
        Connect().Call(Register, Credentials("ann", "forgotten"));
        var console = Server.Get<ServerConsole>();

        Assert.Contains("no account", console.Execute($"password bob {Password}"));
        Assert.Contains("6 to 30", console.Execute("password ann short"));
        // The name is given in capitals on purpose: the console must find the account whatever its
        // case.
        console.Execute($"password ANN {Password}");

        Connect().Refused(GivePassword, Credentials("ann", "forgotten"));
        LogOn("ann");
    }

    private static MessageMap Credentials(string username, string password = Password) =>
        new() { ["username"] = username, ["password"] = password };

    private static MessageMap Named(string accountId, string type = "Origin") =>
        new() { ["accountId"] = accountId, ["accountType"] = type, ["accountName"] = accountId };

    private TestClient SignUp(string username)
    {
        Connect().Call(Register, Credentials(username));
        return LogOn(username);
    }

    /// <summary>
    /// The three calls must share one connection and keep this order: the password makes the proof,
    /// AskUserId needs it, and AskToken spends it. The inner Call runs first and supplies the uid.
    /// </summary>
    private TestClient LogOn(string username)
    {
        var client = Connect();
        client.Call(GivePassword, Credentials(username));
        var session = client.Call(AskToken, new() { ["uid"] = client.Call(AskUserId, Named(username)).Text("uid") });
        client.Uid = session.Text("uid");
        client.Token = session.Text("token");
        return client;
    }
}
