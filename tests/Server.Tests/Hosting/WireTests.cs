using System.Net;
using System.Net.Sockets;

namespace Arvenhold.Server.Tests;

/// <summary>The server as seen through real sockets.</summary>
public sealed class WireTests : ServerTest
{
    private const string Fake = "main.logic_test.on_test";
    private const string Ping = "connector.logic_responseServer.on_PingByHttp";

    private static byte Key => BuildKeys.Current.Scramble;

    [Fact]
    public void A_connection_gets_the_time_then_its_reply_then_the_calls_push()
    {
        Server.Get<Router>().Override(Fake, call =>
        {
            call.Session.Push("NEWS", 1);
            return "done";
        });
        using var stream = Open();
        var envelope = LogIn("ann").Envelope(Fake);

        foreach (var value in new Frame(10, 11, MessageJson.Write(envelope)).ToBytes(Key))
            stream.WriteByte(value);

        Assert.Equal(new Frame(0, 1, $"{Time.Now.ToUnixTimeMilliseconds()}"), Read(stream));
        Assert.Equal(new Frame(10, 11, $$"""{"sendId":"{{envelope["sendId"]}}","errmsg":"","data":"done"}"""), Read(stream));
        Assert.Equal(new Frame(0, 2, """{"cmd":"NEWS","data":1}"""), Read(stream));
    }

    [Fact]
    public void A_reply_too_long_for_a_frame_becomes_an_error_instead_of_silence()
    {
        var noise = System.Security.Cryptography.RandomNumberGenerator.GetHexString(200_000);
        Server.Get<Router>().Override(Fake, _ => noise);
        using var stream = Open();
        Read(stream);

        stream.Write(new Frame(10, 11, MessageJson.Write(Connect().Envelope(Fake))).ToBytes(Key));

        Assert.Contains("is too long", Read(stream).Text);
        Assert.True(Faults.TryDequeue(out _));
    }

    [Fact]
    public void Bytes_that_are_no_frame_end_the_connection()
    {
        using var stream = Open();
        Read(stream);

        stream.Write("GET / HTTP/1.1\r\nHost: x\r\n\r\n"u8);

        Assert.ThrowsAny<IOException>(() => Read(stream));
    }

    [Theory]
    [InlineData("""{"needBack":"1","data":"%"}""", " ", Frame.MaxTextBytes)]
    [InlineData("""{"needBack":"1","data":%""", "[", 100_000)]
    public void A_bomb_is_ignored_and_the_connection_goes_on(string envelope, string filler, int count)
    {
        using var stream = Open();
        Read(stream);

        stream.Write(new Frame(10, 11, envelope.Replace("%", string.Concat(Enumerable.Repeat(filler, count)))).ToBytes(Key));
        stream.Write(new Frame(10, 11, MessageJson.Write(Connect().Envelope(Ping))).ToBytes(Key));

        Assert.Contains("\"errmsg\":\"\"", Read(stream).Text);
        Assert.Contains(Logged, line => line.Contains("held no envelope"));
    }

    [Fact]
    public async Task What_a_stranger_has_packed_waits_for_a_slow_turn_and_nobody_else_does()
    {
        Server.Get<Router>().Override(Fake, _ => "done");
        var (ann, turns) = (LogIn("ann"), Server.Get<CallTurns>());
        using var anns = Open();
        using var strangers = Open();
        Read(anns);
        Read(strangers);
        Send(anns, ann, "plain");
        Read(anns);

        var taken = new List<CallTurns.Turn>();
        for (int i = 0; i < Math.Max(Environment.ProcessorCount / 4, 1); i++)
            taken.Add(await turns.Take(isSlow: true));
        Send(strangers, Connect(), new string('x', 2000));
        Send(anns, ann, new string('x', 2000));

        Assert.Contains("done", Read(anns).Text);
        Assert.False(strangers.DataAvailable);
        taken.ForEach(turn => turn.Dispose());
        Assert.Contains("done", Read(strangers).Text);

        static void Send(Stream stream, TestClient caller, string data) =>
            stream.Write(new Frame(10, 11, MessageJson.Write(caller.Envelope(Fake, data))).ToBytes(Key));
    }

    [Theory]
    [InlineData("/", 100_000, HttpStatusCode.RequestEntityTooLarge)]
    [InlineData("/videos", 100_000, HttpStatusCode.Forbidden)]
    [InlineData("/videos", 5_000_000, HttpStatusCode.RequestEntityTooLarge)]
    public async Task A_post_is_no_longer_than_what_belongs_there(string path, int length, HttpStatusCode answer)
    {
        // Or the answer could come while the body is still being sent.
        using var http = new HttpClient(
            new SocketsHttpHandler { UseProxy = false, Expect100ContinueTimeout = Timeout.InfiniteTimeSpan });
        http.DefaultRequestHeaders.ExpectContinue = true;

        using var response = await http.PostAsync($"http://{Server.Address}{path}", new StringContent(new string('x', length)));

        Assert.Equal(answer, response.StatusCode);
    }

    [Fact]
    public void A_client_that_asks_and_never_reads_is_cut_off()
    {
        var noise = System.Security.Cryptography.RandomNumberGenerator.GetHexString(100_000);
        Server.Get<Router>().Override(Fake, _ => noise);
        var request = new Frame(10, 11, MessageJson.Write(Connect().Envelope(Fake))).ToBytes(Key);
        using var stream = Open();

        Assert.ThrowsAny<IOException>(() =>
        {
            for (var i = 0; i < 1_000_000; i++)
                stream.Write(request);
        });
    }

    [Fact]
    public async Task Version_discovery_follows_the_console_and_signs_its_script()
    {
        var console = Server.Get<ServerConsole>();
        console.Execute("lines 2");
        console.Execute("maintenance Back at noon");
        Server.Get<Switches>().StartupScript = "print('hi')";
        var publicKey = Server.Get<SigningKey>().PublicKey;
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false });

        var envelope = MessageJson.Write(Connect().Envelope("version.logic_version.on_getDicConnectors"));
        using var response = await http.PostAsync($"http://{Server.Address}", new StringContent(envelope));
        var data = Content.Parse("reply", await response.Content.ReadAsByteArrayAsync())["data"];

        Assert.Equal(("fixing", "Back at noon"), (data.Text("status"), data.Text("fixedNotice")));
        Assert.Equal([Server.MainLine.TcpPort, Server.SlowLine.TcpPort],
            data["DicConnectorInfo"].Entries.Select(line => line.Int("connector_TcpPort")));
        Assert.True(Signature.Verify(Convert.FromBase64String(data.Text("hotfixLua")), data.Text("hotfixLuaSign"), publicKey));
        Restart();
        Assert.Equal(publicKey, Server.Get<SigningKey>().PublicKey);
    }

    [Fact]
    public async Task The_resource_server_serves_its_folder_and_nothing_beside_it()
    {
        var files = Server.Get<ResourceFiles>();
        File.WriteAllText(Path.Combine(files.Folder, "buildout@cards"), "bundle");
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false });

        Assert.Equal("bundle", await http.GetStringAsync(files.UrlOf("buildout@cards")));
        Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync(files.UrlOf("..%2Fserver.db"))).StatusCode);
    }

    [Theory]
    [InlineData("delay soon", "Usage: delay SECONDS")]
    [InlineData("push NEWS {oops", "Usage: push NAME [JSON]")]
    [InlineData("dance", "Try \"help\"")]
    [InlineData("help", "maintenance [NOTICE]")]
    public void The_console_explains_itself(string line, string answer) =>
        Assert.Contains(answer, Server.Get<ServerConsole>().Execute(line));

    private NetworkStream Open() =>
        new TcpClient(Line.Host, Server.MainLine.TcpPort) { ReceiveTimeout = 60_000, NoDelay = true }.GetStream();

    private static Frame Read(Stream stream)
    {
        var bytes = new byte[Frame.MaxSize];
        stream.ReadExactly(bytes, 0, Frame.HeaderSize);
        var length = Frame.ReadLength(bytes);
        stream.ReadExactly(bytes, Frame.HeaderSize, length - Frame.HeaderSize);
        return Frame.Read(bytes.AsSpan(0, length), Key);
    }
}
