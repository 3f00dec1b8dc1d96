/*
 * Checks the calls of RpcClient over TCP and HTTP against the local server, from the envelope and
 * time limits to lost connections, changes of line and messages that the server starts. The
 * constructor logs in as ann, gives the test route the answer "fine" and connects the wait box to
 * _events. The success and error callbacks write to the same list, so comparing it checks both
 * what happened and in which order.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class RpcCallTests : NetTest
{
    private const string Route = "main.logic_test.on_test";

    private readonly List<string> _events = [];

    public RpcCallTests()
    {
        LogIn("ann");
        Answer(Route, "fine");
        // Show returns its text as the id of the box, and the hide callback gets that id back, so
        // a "hide" event can be matched to its "show". A null id leaves no event.
        Client.SetupWaitUI(Show, id => _events.AddRange(id == null ? [] : [$"hide {id}"]));
    }

    private static RpcClient Client => RpcClient.inst;

    [Fact]
    public void The_envelope_has_eight_keys_in_order_and_no_token()
    {
        var request = new RpcRequest("en", "ann", "secret", needBack: true, Route, null);
        // The signature is the MD5 of send id, user and token in this order. The token goes into
        // the hash but must not appear in the envelope itself.
        var sign = ZrUtils.GetMD5(request.sendId + "annsecret");

        Assert.Equal(
            $$"""{"language":"en","sendId":"{{request.sendId}}","uid":"ann","sign":"{{sign}}","""
            + $$"""
                "needBack":"1","rpcCmd":"{{Route}}","data":null,"options":null}
                """,
            MessageJson.Write(request.serialize()));
    }

    [Fact]
    public void A_long_call_comes_back_whole_behind_its_wait_box_and_stays_out_of_the_log()
    {
        // This makes 43,890 characters. The running numbers differ from piece to piece, so a part
        // that got lost or swapped would change the text that comes back.
        var password = string.Concat(Enumerable.Range(0, 9000).Select(i => $"密{i}"));
        AnswerWith(Route, call => call.Uid + call.Data.Text("password"));

        Client.RpcWait(Route, new MessageMap { ["password"] = password }, Succeeded, Failed);
        World.RunFrames();

        Assert.Equal(["show box", "hide box", "ok ann" + password], _events);
        Assert.DoesNotContain(LogLines, line => line.Contains("密1"));
    }

    [Theory]
    [InlineData(null, 8)]
    [InlineData(20_000, 20)]
    public void A_call_times_out_strictly_after_its_limit_and_its_late_reply_is_dropped(int? timeoutMS, int seconds)
    {
        Answer(Route, "the token");
        // The reply comes three seconds after the limit. With the default of 8 seconds nothing has
        // happened at 8.0, the error is there at 9.1, and the reply due at 11 has arrived by 11.1
        // without adding a fourth event.
        Delay(Route, seconds + 3);
        if (timeoutMS is { } own)
            Client.RpcWithTimeout(Route, null, true, own, Succeeded, Failed);
        else
            Client.RpcWait(Route, null, Succeeded, Failed);

        World.RunSeconds(seconds);
        Assert.Equal(["show box"], _events);
        World.RunSeconds(1.1);
        Assert.Equal(["show box", "hide box", "error Client Time Out !"], _events);

        World.RunSeconds(2);
        WaitForServer(() => LogLines.Any(line => line.Contains("【超时接收】")));
        Assert.Equal(3, _events.Count);
        Assert.DoesNotContain(LogLines, line => line.Contains("the token"));
        AssertLogged("【超时删除】");
        AssertLogged("【超时接收】");
    }

    [Fact]
    public void A_call_in_flight_outlives_a_lost_connection_while_new_ones_fail_at_once()
    {
        Client.OnReconnected += () => Client.RpcWithoutBack("main.logic_activity.recon", null);
        Delay(Route, 3);
        Client.Rpc(Route, null, Succeeded, Failed);

        DropConnection();
        // Without a connection the call returns null and its error callback runs at once. The
        // earlier call is not failed by the loss and still gets "fine" after the reconnection.
        Assert.Null(Client.Rpc(Route, null, Succeeded, Failed));
        RunUntil(() => Client.isConnected);
        World.RunFrames();
        Settle();
        World.RunSeconds(3);

        var notice = ZrLanguageBuiltin.GetLoadedString("DISCONNECT_TO_SERVER_AND_CONNECT_AGAIN");
        Assert.Equal([$"show {notice}", "error ERROR: NOT CONNECTED", $"hide {notice}", "ok fine"], _events);
        AssertLogged("还没有连接成功");
    }

    [Theory]
    [InlineData(false, "special SIGN_ERROR", "error SIGN_ERROR")]
    [InlineData(true, "error SIGN_ERROR", "special SIGN_ERROR")]
    public void A_special_error_precedes_the_callback_over_tcp_and_follows_it_over_http(
        bool overHttp, string first, string second)
    {
        Client.OnSpecialError += (code, _) => _events.Add("special " + code);
        // A new session for the same user makes the signature of the client outdated, so the
        // server refuses its next call with SIGN_ERROR.
        Server.Run(() => Server.Get<Sessions>().Open("ann"));

        if (overHttp)
            Client.RpcHttp("main.logic_activity.recon", null, Succeeded, Failed);
        else
            Client.Rpc("main.logic_activity.recon", null, Succeeded, Failed);
        World.RunFrames();

        Assert.Equal([first, second], _events);
        AssertLogged("SIGN_ERROR");
    }

    [Fact]
    public void A_frame_that_is_too_long_fails_its_call_and_leaves_the_connection_up()
    {
        // The 200,000 random hex digits hold 100,000 bytes of randomness, so even compression
        // could not make this frame short.
        Client.RpcWait(Route, System.Security.Cryptography.RandomNumberGenerator.GetHexString(200_000), Succeeded, Failed);

        Assert.Equal(["show box", "hide box", "error ERROR: SEND ERROR"], _events);
        Assert.Equal("fine", Ask(Route));
        AssertLogged("发送数据超长");
        AssertLogged("TCP模块发送失败");
    }

    [Theory]
    [InlineData(81_920, 0)]
    [InlineData(81_921, 2)]
    [InlineData(2 * 81_920, 2)]
    [InlineData(200_000, 3)]
    public void Long_data_travels_in_pieces_even_when_the_cut_falls_inside_an_emoji(int jsonLength, int pieces)
    {
        // The two quotes of the JSON text leave jsonLength - 2 characters. An emoji takes two
        // chars, so the slice is rounded down to an even length and x fills the rest: 81,921 gives
        // 81,916 chars of emoji and three x. The opening quote shifts the pairs to odd positions,
        // so with the two longest inputs a cut at 81,920 splits an emoji. Up to 81,920 the call
        // travels whole, and 200,000 needs three pieces.
        var text = string.Concat(Enumerable.Repeat("😀", jsonLength))[..(jsonLength - 4 & ~1)].PadRight(jsonLength - 2, 'x');
        AnswerWith(Route, call => call.Data.AsText() == text);

        Client.RpcShard(Route, text, Succeeded, Failed);
        World.RunFrames();

        Assert.Equal(["ok True"], _events);
        Assert.Equal(pieces, Received("main.public_logic_common.on_processShardData").Count);
    }

    [Fact]
    public void Callbacks_that_throw_lose_none_of_the_messages_behind_them()
    {
        Client.On("BAD", _ => throw new InvalidOperationException("bad listener"));
        Client.On("GOOD", _ => _events.Add("replaced"));
        Client.On("GOOD", Succeeded);
        AnswerWith(Route, call =>
        {
            call.Session.Push("BAD", null);
            call.Session.Push("GOOD", 7);
            return null;
        });

        // The throwing success callback sends its own call on to Failed as a decode error. The
        // listener of BAD throws too, and GOOD must still receive its 7, through the listener set
        // last.
        Client.Rpc(Route, null, _ => throw new InvalidOperationException("bad callback"), Failed);
        Settle();

        Assert.Equal(["error Decode Error! code:3", "ok 7"], _events);
        AssertLogged("bad listener");
        AssertLogged("bad callback");
    }

    [Fact]
    public void Server_requests_are_answered_by_their_listener_or_with_an_error()
    {
        var answers = new List<string>();
        // Unboxing needs the exact type, so this cast relies on whole numbers arriving as long. A
        // null error adds nothing to the text, which makes the first answer "42".
        Client.OnServerRequest("DOUBLE", (data, answer) => answer(null, (long)data! * 2));
        var session = Server.Get<Sessions>().Find("ann")!;

        session.Request("DOUBLE", 21, (error, data) => answers.Add(error + data.AsInt()));
        session.Request("DANCE", null, (error, data) => answers.Add(error + MessageJson.Write(data.Value)));
        Settle();
        Settle();

        Assert.Equal(["42", "error! 收到未监听的请求DANCE{}"], answers);
        AssertLogged("收到未监听的请求：DANCE");
    }

    [Fact]
    public void The_debug_delay_puts_off_replies_but_not_http_errors()
    {
        // The TCP reply is held back for two seconds, so it is absent at 1.9 and there at 2.1. The
        // refusal over HTTP passes straight through and therefore comes first.
        Client.TestDelay = 2;
        Refuse("main.logic_test.on_refuse", "NO");

        Client.Rpc(Route, null, Succeeded, Failed);
        Client.RpcHttp("main.logic_test.on_refuse", null, Succeeded, Failed);
        World.RunSeconds(1.9);
        Assert.Equal(["error NO"], _events);
        World.RunSeconds(0.2);

        Assert.Equal(["error NO", "ok fine"], _events);
        AssertLogged("NO");
    }

    /// <summary>The wait box would cover the button that ends the pause.</summary>
    [Fact]
    public void A_lost_connection_comes_back_while_a_battle_stands_still()
    {
        // The pause is never lifted here, so reconnecting has to run on time that a paused battle
        // does not stop.
        BattleTimeScaleManager.inst.PauseByTag("TEST", true);

        DropConnection();

        RunUntil(() => Client.isConnected);
    }

    [Fact]
    public void A_change_of_line_keeps_the_session_and_the_language()
    {
        AnswerWith(Route, call => $"{call.Uid} {call.Language}");
        Client.SetLanguage(ZrLanguage.Language.fa);

        Client.reInit(Line.Host, Server.SlowLine.TcpPort, Server.SlowLine.WebPort, 0, null);
        RunUntil(() => Client.IsInitSuccuss);

        // No new login takes place after the move, so user and language must have been carried
        // over to the new line.
        Assert.Equal("ann fa", Ask(Route));
        Assert.Equal(Server.SlowLine.TcpPort, Client.GateData!.connTcpPort);
    }

    [Fact]
    public void A_call_made_during_a_change_of_line_waits_for_the_new_one()
    {
        Client.reInit(Line.Host, Server.SlowLine.TcpPort, Server.SlowLine.WebPort, 0, null);
        // The new line is not up yet. Unlike a call during a lost connection, which fails at once,
        // this one is kept and sent later.
        Client.Rpc(Route, null, Succeeded, Failed);

        RunUntil(() => _events.Contains("ok fine"));
    }

    [Fact]
    public void A_change_of_line_waits_for_a_reply_that_is_on_its_way()
    {
        Delay(Route, 1);
        Client.Rpc(Route, null, Succeeded, Failed);

        Client.reInit(Line.Host, Server.SlowLine.TcpPort, Server.SlowLine.WebPort, 0, () => _events.Add("moved"));

        // The move reports its end through "moved". The reply takes a second, so finding "ok fine"
        // at this point proves that the old connection was kept until it came.
        RunUntil(() => _events.Contains("moved"));
        Assert.Contains("ok fine", _events);
    }

    [Fact]
    public void Calls_that_waited_for_a_change_of_line_go_out_although_what_came_first_has_failed()
    {
        GameSession.inst.BeginMove();
        Client.Rpc(Route, null, Succeeded, Failed);

        // The action given as first runs before the waiting calls are let go. Its exception is
        // logged and must not keep them back.
        GameSession.inst.EndMove(first: () => throw new InvalidOperationException("a bad moment"));

        RunUntil(() => _events.Contains("ok fine"));
        AssertLogged("a bad moment");
    }

    [Fact]
    public void What_a_push_says_stays_out_of_the_log()
    {
        Client.On("WHISPER", Succeeded);

        Push("WHISPER", "between us");

        // The listener gets the full text, while the log may hold the name of the push but not its
        // content.
        Assert.Equal(["ok between us"], _events);
        AssertLogged("WHISPER");
        Assert.DoesNotContain(LogLines, line => line.Contains("between us"));
    }

    [Fact]
    public void A_call_made_by_a_last_hook_still_leaves()
    {
        new SceneObject("Screen").Add<SavesOnExit>();

        Restart();

        WaitForServer(() => Received(Route).Count == 1);
    }

    private string Show(string? text)
    {
        _events.Add($"show {text ?? "box"}");
        return text ?? "box";
    }

    private void Succeeded(object? data) => _events.Add($"ok {data}");

    private void Failed(string error) => _events.Add($"error {error}");

    /// <summary>
    /// Sends a call while its object is being destroyed, which Restart brings about. No reply is
    /// asked for, so the test can only look at what the server received.
    /// </summary>
    private sealed class SavesOnExit : Component
    {
        protected override void OnDestroyed() => Client.RpcWithoutBack(Route, null);
    }
}
