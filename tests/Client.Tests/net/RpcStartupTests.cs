/*
 * Checks the way from the version request to a connected line, with its progress reports, retries,
 * maintenance notice, start-up script and choice of a line by HTTP pings, and then the time limits
 * and storage of plain HTTP transfers. Lines shapes the reply of the version server, and Start
 * runs Init with callbacks that fill the lists and let the script pass at once. Tests that need a
 * retry limit or want to hold the script call Init themselves. Limits are checked by moving time
 * to just before and just after they fall due.
 */
using System.Net.Sockets;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class RpcStartupTests : NetTest
{
    // Nothing listens on port 1.
    private const string Unreachable = "127.0.0.1:1";

    private readonly List<(float Progress, string Text)> _progress = [];
    private readonly List<string> _errors = [];
    private readonly List<string> _scripts = [];
    private int _successes;

    private static RpcClient Client => RpcClient.inst;

    [Fact]
    public void Start_up_reports_each_step_and_waits_for_the_script_to_be_dealt_with()
    {
        ZrCallBackVoid? proceed = null;
        Client.Init([Server.Address], "1.2", "en", 3, Progress, (_, _, next) => proceed = next, () => _successes++, _errors.Add);
        World.RunSeconds(5);
        // Start-up has stood at 0.4 because the callback was stored and not called; it goes on
        // only once proceed runs.
        Assert.Equal(0.4f, _progress[^1].Progress);

        proceed!();
        // A second call must change nothing, or the progress steps below would repeat and success
        // would be counted twice.
        proceed();
        World.RunSeconds(5);

        Assert.Equal([0.1f, 0.2f, 0.3f, 0.4f, 0.45f, 0.51f, 0.6f, 0.63f, 0.7f, 0.9f], _progress.Select(step => step.Progress));
        // The keys of the language table contain underscores, so one in a progress text would mean
        // that a key was shown in place of its translation.
        Assert.All(_progress, step => Assert.DoesNotContain('_', step.Text));
        Assert.Equal(1, _successes);
        Assert.Equal("1.2", Assert.Single(Received(RpcCommon.RPC_GET_DIC_CONNECTORS)).Text("version"));
        Assert.NotEqual(0, Client.ServerTimeMS);
    }

    [Fact]
    public void Version_addresses_are_tried_in_turn_two_seconds_apart()
    {
        Start(Unreachable, Server.Address);

        World.RunSeconds(1.9);
        Assert.Equal(0, _successes);
        World.RunSeconds(0.2);
        Assert.Equal(1, _successes);
        AssertLogged("WWW请求失败！http://" + Unreachable);
    }

    [Fact]
    public void Start_up_gives_up_once_at_its_limit_and_can_begin_again()
    {
        Client.Init([Unreachable], "1.0", "en", 3, null, null, null, _errors.Add);
        World.RunSeconds(20);

        Assert.Equal([Text("CONNECT_FAIL_OUT_OF_RETRY_TIMES")], _errors);
        // Tries are two seconds apart, so 20 seconds would have room for more than three. The
        // count therefore shows that the limit ended them.
        Assert.Equal(3, LogLines.Count(line => line.Contains("开始请求version")));
        Connect();
        AssertLogged("开始重试");
        AssertLogged("重试超过最大次数");
    }

    [Fact]
    public void Maintenance_shows_its_notice_and_stops_start_up_for_good()
    {
        Server.Get<Switches>().MaintenanceNotice = "Back at noon";
        Start(Server.Address);
        World.RunSeconds(5);
        Assert.Equal((1, "Back at noon"), _progress[^1]);

        // Maintenance raises no error and leaves start-up marked as running, so this second
        // attempt is turned away and cannot reach success.
        Start(Server.Address);

        Assert.Equal([Text("INITING_NOT_INIT_AGAIN")], _errors);
        Assert.Equal(0, _successes);
    }

    [Theory]
    [InlineData("cHJpbnQoMSk=", "print(1) signed by somebody")]
    [InlineData("not Base64!", " signed by somebody")]
    public void The_script_is_handed_over_with_its_signature(string base64, string handed)
    {
        var reply = Lines(("cn", Server.MainLine.TcpPort, 0));
        // A script that cannot be decoded is handed over as an empty text with its signature, and
        // start-up still goes on to success.
        reply["hotfixLua"] = base64;
        reply["hotfixLuaSign"] = "somebody";
        AllowError("was dropped");

        Start(Server.Address);
        RunUntil(() => _successes == 1);

        Assert.Equal([handed], _scripts);
    }

    [Fact]
    public void A_line_without_tcp_counts_as_connected_and_carries_only_http()
    {
        Lines(("cn", 0, Server.MainLine.WebPort));
        Start(Server.Address);
        RunUntil(() => _successes == 1);
        object? switches = null;

        // TCP port 0 lets start-up succeed without a socket. A TCP call then fails at once as not
        // connected, while the same request over HTTP is answered.
        Client.Rpc(ZrNetDefine.RPC_GET_CONFIG, null, null, _errors.Add);
        Client.RpcHttp(ZrNetDefine.RPC_GET_CONFIG, null, data => switches = data, _errors.Add);
        World.RunFrames();

        Assert.Equal(["ERROR: NOT CONNECTED"], _errors);
        Assert.IsType<MessageMap>(switches);
        AssertLogged("还没有连接成功");
    }

    [Fact]
    public void Lines_are_pinged_side_by_side_and_a_dead_one_is_passed_over()
    {
        // Port 1 refuses connections, so the dead line yields no ping sample. It must neither be
        // chosen nor stretch the choice beyond the time range checked below.
        Lines(("live", Server.MainLine.TcpPort, Server.MainLine.WebPort), ("dead", 1, 1));
        AllowError("127.0.0.1:1");

        Start(Server.Address);
        RunUntil(() => _successes == 1);

        Assert.InRange(Clock.RealTime, 6.9, 8.2);
        Assert.Equal(Server.MainLine.TcpPort, Client.GateData!.connTcpPort);
        Assert.Equal(6, LogLines.Count(line => line.Contains("httpPing(live)")));
    }

    [Fact]
    public void After_five_choices_without_an_answer_a_line_is_drawn()
    {
        // The web ports are dead, so no ping succeeds, but the TCP ports work and whichever line
        // is drawn can be connected to. The settings come once as a text and once as a number, and
        // both forms must be read.
        Lines(("a", Server.MainLine.TcpPort, 1), ("b", Server.MainLine.TcpPort, 1))["returnPingConfig"] =
            new MessageMap { ["TotalPingTimes"] = "3", ["IntervalTimes"] = 0.1 };
        AllowError("127.0.0.1:1");
        AllowError("Connector选择失败");

        Start(Server.Address);
        RunUntil(() => _successes == 1);

        Assert.Equal(5, Received(RpcCommon.RPC_GET_DIC_CONNECTORS).Count);
        // Five choices ping two lines three times each, which makes 30 reports. The version server
        // is asked anew for each choice.
        Assert.Equal(5 * 2 * 3, _progress.Count(step => step.Text == Text("CHECKING_LINE")));
    }

    /// <summary>
    /// In the second case dropping 1 and 900 leaves an average of 50, which beats 55; the full
    /// average of 250.25 would lose. In the fourth, 1.5 is cut to 1 and ties with the other line.
    /// The last two rows mark the upper bound: 999 can win, but 1000 cannot, even without a rival.
    /// </summary>
    [Theory]
    [InlineData("30 40 50 60 70 500", "10 20 30", "b")]
    [InlineData("1 50 50 900", "55 55 55", "a")] // Without its extremes
    [InlineData("10 30", "21 21", "a")] // Two samples both count.
    [InlineData("1 2", "1 1", "b")] // Truncated averages tie, and the later line wins.
    [InlineData("0", "1", "a")]
    [InlineData("999", "1000", "a")]
    [InlineData("1000", "", null)]
    public void The_line_with_the_least_average_wins(string a, string b, string? winner)
    {
        string? chosen = null;
        // A leftover sample of 0 would beat the others, so PingHttpWay has to clear the old
        // entries before it starts.
        RpcHttpPing.dicListPingHttps["left over from an earlier choice"] = [0];
        // The fourth value of an address comes back in the callback, so a letter stored there as a
        // number tells which line won.
        RpcHttpPing.inst.PingHttpWay(new() { ["a"] = new(Line.Host, 0, 1, 'a'), ["b"] = new(Line.Host, 0, 1, 'b') }, null,
            (_, _, _, name) => chosen = $"{(char)name}", _errors.Add);
        // The samples can be added only now, because PingHttpWay creates the lists for a and b.
        // The real pings go to a closed port and do not disturb the averages.
        foreach (var (key, samples) in new[] { ("a", a), ("b", b) })
            RpcHttpPing.dicListPingHttps[key].AddRange(samples == "" ? [] : samples.Split().Select(long.Parse));
        AllowError("127.0.0.1:1");

        World.RunSeconds(9);

        Assert.Equal(winner, chosen);
        Assert.Equal(winner == null ? [Text("NO_RIGHT_GATE")] : [], _errors);
    }

    [Fact]
    public void The_choice_does_not_wait_longer_than_sixteen_seconds()
    {
        var web = Server.MainLine.WebPort;
        // Such a long interval keeps the pings from finishing by themselves, so the watch has to
        // end the choice at its limit and pick from the samples it has.
        RpcHttpPing.inst._IntervalTimes = 100;
        RpcHttpPing.inst.PingHttpWay(new() { ["a"] = new(Line.Host, 0, web, 0), ["b"] = new(Line.Host, 0, web, 0) }, null,
            (_, _, _, _) => _successes++, _errors.Add);

        RunUntil(() => _successes == 1);

        Assert.InRange(Clock.RealTime, 15.9, 16.3);
        AssertLogged("watchPingHttpIsOver 超时");
    }

    [Fact]
    public void An_http_call_gives_up_after_ten_seconds()
    {
        Silence(RpcCommon.RPC_PING_HTTP);
        Client.RpcHttpWithOutInit(
            Line.Host, Server.MainLine.WebPort, RpcCommon.RPC_PING_HTTP, null, true, false, null, _errors.Add);
        World.ReleaseHolds();

        // The server stays silent, so nothing but the client's own limit can end this call.
        World.RunSeconds(9.9);
        Assert.Empty(_errors);
        World.RunSeconds(0.2);
        Assert.Equal(["www超时，>10秒"], _errors);
        AssertLogged("www超时");
    }

    /// <summary>A replay over a slow line takes longer than anybody waits for its answer.</summary>
    [Fact]
    public void An_upload_that_takes_longer_than_ten_seconds_still_arrives()
    {
        using var server = new TcpListener(System.Net.IPAddress.Loopback, 0);
        server.Start();
        // The listener accepts the connection in its queue but nobody reads from it yet. So much
        // data does not fit into the socket buffers, so most of the upload is still unsent when
        // the client stops waiting for an answer.
        string replay = new('x', 20_000_000);
        ZrHttpClient.GetInstance().wwwPostForm(
            $"http://{server.LocalEndpoint}/", new MessageMap { ["fileContent"] = replay }, null, _errors.Add);
        World.ReleaseHolds();
        World.RunSeconds(10.1);
        Assert.Equal(["www超时，>10秒"], _errors);

        using var connection = server.AcceptTcpClient();
        connection.ReceiveTimeout = 10_000;
        var stream = connection.GetStream();
        byte[] buffer = new byte[1 << 20];
        for (long received = 0; received < replay.Length;)
        {
            int count = stream.Read(buffer);
            // Read returns 0 when the other side has closed, so an upload that was cut off at the
            // time limit fails here.
            Assert.NotEqual(0, count);
            received += count;
        }
    }

    [Fact]
    public void A_download_is_stored_enciphered_and_a_failure_to_store_it_is_reported()
    {
        var files = Server.Get<ResourceFiles>();
        File.WriteAllText(Path.Combine(files.Folder, "note"), "\uFEFFhello");
        var (http, file) = (QvHttpClient.GetInstance(), Path.Combine(DataPath, "note"));

        // The second path lies in a folder that does not exist, so the same download succeeds but
        // cannot be stored and has to end in the error callback.
        foreach (var path in new[] { file, Path.Combine(DataPath, "no folder", "note") })
        {
            http.StartTask(http.CorDownloadText(WebRequest.Get(files.UrlOf("note")), withBom: true, encrypt: true, path, 10,
                (text, size) => _scripts.Add($"{text} {size}"), null, _errors.Add));
        }
        World.RunFrames();

        // The size counts the bytes of the file, three for the byte order mark and five for the
        // letters, while the text comes without the mark. The stored file keeps it.
        Assert.Equal(["hello 8"], _scripts);
        Assert.Equal("\uFEFFhello"u8, RpcCommon.QvDecrypt(File.ReadAllBytes(file)));
        Assert.StartsWith("下载此文件失败！", Assert.Single(_errors));
        AssertLogged("WriteToFile Exception");
    }

    private static string Text(string key) => ZrLanguageBuiltin.GetLoadedString(key)!;

    private void Progress(float progress, string text) => _progress.Add((progress, text));

    /// <summary>
    /// The retry limit is as high as it can be, so start-up does not give up while a test waits for
    /// it.
    /// </summary>
    private void Start(params string[] addresses) =>
        Client.Init(addresses, "1.0", "en", int.MaxValue, Progress, TakeScript, () => _successes++, _errors.Add);

    private void TakeScript(string script, string signature, ZrCallBackVoid proceed)
    {
        _scripts.Add($"{script} signed by {signature}");
        proceed();
    }

    /// <summary>Makes the version server list these lines, with its numbers as texts, and returns its reply to add to.</summary>
    private MessageMap Lines(params (string Name, int Tcp, int Web)[] lines)
    {
        var entries = lines.ToDictionary(line => line.Name, line => new MessageMap
        {
            ["connector_Host"] = Line.Host,
            ["connector_TcpPort"] = $"{line.Tcp}",
            ["connector_WebPort"] = $"{line.Web}",
        });
        var reply = new MessageMap { ["status"] = "ok", ["DicConnectorInfo"] = entries };
        // Callers add entries to the reply after this call, so Answer has to keep this very object
        // for them to reach the client.
        Answer(RpcCommon.RPC_GET_DIC_CONNECTORS, reply);
        return reply;
    }
}
