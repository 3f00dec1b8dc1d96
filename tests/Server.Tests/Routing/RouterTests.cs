/*
 * Checks the router's contract from the caller's side: who may call a route, what a failed call
 * leaves behind, how badly shaped data is named, and who may answer a server request or send a
 * call in pieces. Most tests replace the made-up route Fake with a handler of their own through
 * Answer, then call it with clients from the base class. Protected stands for the routes that
 * demand a valid session. Database work outside a call goes through Server.Run.
 */
namespace Arvenhold.Server.Tests;

public sealed class RouterTests : ServerTest
{
    private const string Protected = "main.logic_activity.recon";
    private const string Fake = "main.logic_test.on_test";
    private const string InPieces = "main.public_logic_common.on_processShardData";

    private Database Db => Server.Get<Database>();

    [Fact]
    public void An_unknown_route_is_refused_by_name_and_logged()
    {
        Assert.Equal("ERROR_UNKNOWN_ROUTE: main.nobody.on_home", Connect().Refused("main.nobody.on_home"));
        Assert.Contains(Logged, line => line.Contains("main.nobody.on_home"));
    }

    [Fact]
    public void A_protected_route_needs_the_latest_token_of_a_live_session()
    {
        Assert.Equal("SESSION_EXPIRED", Connect().Refused(Protected));

        var first = LogIn("ann");
        var second = LogIn("ann");
        // The second login opened a new token for the same user, so a signature made with the
        // first one no longer matches.
        Assert.Equal("SIGN_ERROR", first.Refused(Protected));
        second.Call(Protected);

        var bob = LogIn("bob");
        // The envelope now names one user but is signed with another's token. The session is
        // found, and the signature fails.
        bob.Uid = "ann";
        Assert.Equal("SIGN_ERROR", bob.Refused(Protected));

        Server.Run(() => Server.Get<Sessions>().Close("ann"));
        Assert.Equal("SESSION_EXPIRED", second.Refused(Protected));
    }

    [Fact]
    public void An_open_route_lets_a_stale_session_in_but_not_as_its_user()
    {
        Answer(call => call.IsLoggedIn);
        var ann = LogIn("ann");
        Assert.True(ann.Call(Fake).AsBool());

        // The route still answers, but a wrong signature makes the caller a guest instead of
        // bringing SIGN_ERROR as on a protected route.
        ann.Token = "guessed";
        Assert.False(ann.Call(Fake).AsBool());
    }

    [Theory]
    [InlineData(true, "ERROR_TOO_DEAR")]
    [InlineData(false, "ERROR_SERVER: " + Fake)]
    public void A_call_that_fails_leaves_no_rows_and_no_pushes(bool isRefusal, string errmsg)
    {
        Server.Run(() => Db.Migrate("test", "CREATE TABLE things (name TEXT)"));
        Answer(call =>
        {
            // The row and the push both come before the throw, so the test proves that they are
            // undone and not merely never made.
            Db.Execute($"INSERT INTO things VALUES ({"sword"})");
            call.Session.Push("BOUGHT", 1);
            throw isRefusal ? new Refusal("ERROR_TOO_DEAR") : new InvalidOperationException("a secret of the server");
        });

        var ann = LogIn("ann");
        Assert.Equal(errmsg, ann.Refused(Fake));
        Assert.Empty(ann.Pushes);
        Assert.Equal(0, Server.Run(() => Db.Scalar<int>($"SELECT count(*) FROM things")));
        // Only an unexpected exception is logged as a fault. Taking it out of the queue here also
        // keeps Dispose from failing the test.
        Assert.Equal(!isRefusal, Faults.TryDequeue(out _));
    }

    [Fact]
    public void Rows_outlive_a_restart_and_each_migration_step_runs_once()
    {
        // The value holds a quote and a DROP statement. It comes back unchanged only if the
        // interpolated hole is passed as a parameter and not pasted into the SQL.
        const string Create = "CREATE TABLE things (name TEXT)", Hostile = "x'); DROP TABLE things; --";
        Server.Run(() => Db.Migrate("test", Create));
        Server.Run(() => Db.Execute($"INSERT INTO things VALUES ({Hostile})"));

        Restart();
        // Create is listed again as the first step. Were it run a second time, it would fail
        // because the table exists; only the ALTER is new, and it gives the old row the price 5.
        Server.Run(() => Db.Migrate("test", Create, "ALTER TABLE things ADD price INTEGER DEFAULT 5"));

        var rows = Server.Run(() => Db.Query($"SELECT * FROM things", row => (row.Text("name"), row.Int("price"))));
        Assert.Equal([(Hostile, 5)], rows);
    }

    [Fact]
    public void A_read_that_does_not_fit_refuses_the_call_and_names_the_field()
    {
        // Text is read as numbers where it fits: "5,7" and "3" give 5 + 7 + 3 = 15. In the second
        // call 2.5 sits at index 1, hence the path data/deck/ids/1.
        Answer(call => call.Data["deck"]["ids"].AsInts().Sum() + call.Data.Int("bonus", 0));
        var ann = LogIn("ann");

        Assert.Equal(15, ann.Call(Fake, new() { ["deck"] = new MessageMap { ["ids"] = "5,7" }, ["bonus"] = "3" }).AsInt());
        Assert.Equal("ERROR_BAD_REQUEST: data/deck/ids/1 must be a whole number",
            ann.Refused(Fake, new() { ["deck"] = new MessageMap { ["ids"] = new object[] { 1, 2.5 } } }));
    }

    [Fact]
    public void Only_the_user_who_was_asked_can_answer_a_server_request_and_only_once()
    {
        const string OnResponse = "connector.logic_responseServer.on_response";
        var (ann, bob) = (LogIn("ann"), LogIn("bob"));
        var answers = new List<string>();
        Server.Run(() => Server.Get<Sessions>().Find("ann")!.Request("READY", null, (_, data) => answers.Add(data.AsText())));

        var sendId = Assert.Single(ann.Pushes).SendId;
        // Bob uses the right sendId but was not the one asked. His call succeeds without reaching
        // the handler, and so does Ann's second answer.
        bob.Call(OnResponse, new() { ["sendId"] = sendId, ["errMsg"] = null, ["data"] = "bob" });
        ann.Call(OnResponse, new() { ["sendId"] = sendId, ["errMsg"] = null, ["data"] = "ann" });
        ann.Call(OnResponse, new() { ["sendId"] = sendId, ["errMsg"] = null, ["data"] = "again" });

        Assert.Equal(["ann"], answers);
    }

    [Fact]
    public void After_a_change_of_account_the_earlier_users_pushes_stay_away()
    {
        var client = LogIn("ann");
        client.Uid = "bob";
        client.Token = Server.Run(() => Server.Get<Sessions>().Open("bob").Token);
        // This call ties the connection to the other user's session; from then on the first user's
        // session must not push to it.
        client.Call(Protected);

        Server.Run(() => Server.Get<Sessions>().Find("ann")!.Push("MAIL", "private"));

        Assert.Empty(client.Pushes);
    }

    [Fact]
    public void Pieces_do_not_smuggle_a_stranger_into_a_protected_route()
    {
        Assert.Equal("SESSION_EXPIRED", Connect().Refused(InPieces, Piece(0, 1, "{}")));
        LogIn("ann").Call(InPieces, Piece(0, 1, "{}"));
    }

    [Fact]
    public void Nobody_adds_to_another_users_pieces_or_piles_up_his_own()
    {
        var (ann, eve) = (LogIn("ann"), LogIn("eve"));
        ann.Call(InPieces, Piece(0, 2, "{"));

        // The same dataId is in use by Ann, yet this piece finds no first part, because pieces are
        // kept apart by user.
        Assert.Contains("names no call", eve.Refused(InPieces, Piece(1, 2, "}")));
        Assert.Contains("count must be", eve.Refused(InPieces, Piece(0, 100_000, "{")));
        Assert.Contains("too long", eve.Refused(InPieces, Piece(0, 2, new string(' ', Frame.MaxSize + 1))));
        // A call in pieces cannot wrap another call in pieces.
        Assert.StartsWith(Refusal.UnknownRoute, eve.Refused(InPieces, Piece(0, 1, "{}", InPieces)));
        // Completes "{" to "{}" and so shows that the other user's attempts did not disturb the
        // half that was waiting.
        ann.Call(InPieces, Piece(1, 2, "}"));
    }

    private static MessageMap Piece(int index, int count, string text, string route = Protected) =>
        new() { ["dataId"] = "a", ["index"] = index, ["shard"] = text, ["count"] = count, ["realRpcCmd"] = route };

    private void Answer(Func<Call, object?> answer) => Server.Get<Router>().Override(Fake, answer);
}
