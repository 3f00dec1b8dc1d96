/*
 * Drives web requests against a TCP listener on this machine that plays the server by hand. A test
 * starts a request, takes the connection with Accept, writes raw HTTP with Send and then runs
 * frames until the request is done. Accept blocks without running frames, so a request must go out
 * without waiting for one. Other tests cover time-outs, abandoning, proxies, held game time and
 * file addresses.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using WebRequest = Arvenhold.Engine.WebRequest;

namespace Arvenhold.Tests;

public class WebRequestTests : WorldTest
{
    /// <summary>
    /// Port 0 lets the system choose a free port, which Url then reads from the listener.
    /// </summary>
    private readonly TcpListener _server = new(IPAddress.Loopback, 0);

    public WebRequestTests() => _server.Start();

    private string Url => $"http://{_server.LocalEndpoint}/path";

    public override void Dispose()
    {
        _server.Dispose();
        base.Dispose();
    }

    [Theory]
    [InlineData(null, WebRequest.FormContentType)]
    [InlineData("application/json", "application/json")]
    public void A_post_carries_its_content_type_and_brings_the_answer(string? given, string sent)
    {
        var headers = given == null ? null : new Dictionary<string, string> { ["Content-Type"] = given };
        // The body ends in a line break because Accept reads by lines and would otherwise wait for
        // the rest of the last one.
        var request = WebRequest.Post(Url, "body\n"u8.ToArray(), headers);
        using var connection = Accept("body", out string received);
        // Content-Length counts bytes: two characters of three UTF-8 bytes each make 6.
        Send(connection, "HTTP/1.1 200 OK\r\nContent-Length: 6\r\n\r\n汉字");

        RunUntil(() => request.IsDone);

        Assert.StartsWith("POST /path", received);
        Assert.Contains($"Content-Type: {sent}\n", received);
        Assert.Equal((null, "汉字"), (request.Error, request.Text));
    }

    /// <summary>What is sent to this machine may be a password, as it does not leave it.</summary>
    [Fact]
    public void A_proxy_is_asked_for_other_machines_only()
    {
        // The default proxy belongs to the whole process, so it is put back in the finally block
        // even when an assert fails.
        var systemsOwn = HttpClient.DefaultProxy;
        using var proxy = new TcpListener(IPAddress.Loopback, 0);
        proxy.Start();
        HttpClient.DefaultProxy = new WebProxy($"http://{proxy.LocalEndpoint}");
        try
        {
            var near = WebRequest.Get(Url);
            using var direct = Accept("", out _);
            Send(direct, "HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\nhere");
            RunUntil(() => near.IsDone);
            Assert.Equal("here", near.Text);
            Assert.False(proxy.Pending());

            // Names under .invalid never resolve, so a connection waiting at the proxy shows that
            // the request was sent there.
            using var far = WebRequest.Get("http://elsewhere.invalid/");
            RunUntil(proxy.Pending);
        }
        finally
        {
            HttpClient.DefaultProxy = systemsOwn;
        }
    }

    [Fact]
    public void Progress_shows_while_game_time_stands_still()
    {
        var request = WebRequest.Get(Url);
        using var connection = Accept("", out _);
        // 2 of the 8 promised bytes give a progress of 0.25. The world must stay held until the
        // other 6 have arrived.
        Send(connection, "HTTP/1.1 200 OK\r\nContent-Length: 8\r\n\r\n12");

        RunUntil(() => request.Progress == 0.25f);
        Assert.True(World.IsHeld);
        Send(connection, "345678");
        RunUntil(() => request.IsDone);
        Assert.False(World.IsHeld);
    }

    [Theory]
    [InlineData("HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\n\r\n")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\ncut short")]
    public void A_bad_answer_is_an_error(string answer)
    {
        var request = WebRequest.Get(Url);
        // The connection closes at the end of this block, so the second answer breaks off after 9
        // of its 100 bytes.
        using (var connection = Accept("", out _))
            Send(connection, answer);

        RunUntil(() => request.IsDone);

        Assert.NotNull(request.Error);
    }

    [Fact]
    public void A_silent_server_runs_into_the_time_out()
    {
        // The listener is running but nobody accepts or answers, which leaves the time-out to end
        // the request.
        var request = WebRequest.Get(Url, timeoutSeconds: 0.05f);

        RunUntil(() => request.IsDone);

        Assert.Equal("Request timed out", request.Error);
    }

    [Fact]
    public void An_abandoned_request_is_done_at_once_and_lets_time_go_on()
    {
        var request = WebRequest.Get(Url);

        request.Abandon();

        // No frame has run yet, so both must follow from Abandon itself. The frames after it must
        // not replace the error.
        Assert.Equal((true, false), (request.IsDone, World.IsHeld));
        World.RunFrames(5);
        Assert.Equal("Request abandoned", request.Error);
    }

    [Fact]
    public void Files_are_read_from_the_games_own_folders_only()
    {
        string inside = DataFolder.PathOf("inside.txt"), outside = Path.Combine(DataPath, "..", "outside.txt");
        File.WriteAllText(inside, "mine");
        File.WriteAllText(outside, "private");
        // In turn: a file in the data folder, one beside that folder, one that does not exist, and
        // a scheme that is not served.
        string[] urls = [new Uri(inside).AbsoluteUri, outside, inside + "x", "ftp://x/y"];
        WebRequest[] requests = [.. urls.Select(url => WebRequest.Get(url))];

        // Even refused requests must not be done on return, so callers see the same order of
        // events for each outcome.
        Assert.DoesNotContain(requests, request => request.IsDone);
        RunUntil(() => requests.All(request => request.IsDone));

        Assert.Equal("mine", requests[0].Text);
        Assert.All(requests[1..], request => Assert.True(request.Error != null && request.Bytes.Length == 0));
    }

    /// <summary>
    /// Reads the request up to lastLine, which is left out of received; "" stops at the blank line
    /// after the headers. Line ends become a plain \n. The reader is not disposed, as that would
    /// close the stream that Send still needs.
    /// </summary>
    private TcpClient Accept(string lastLine, out string received)
    {
        var connection = _server.AcceptTcpClient();
        var reader = new StreamReader(connection.GetStream());
        received = "";
        while (reader.ReadLine() is { } line && line != lastLine)
            received += line + "\n";

        return connection;
    }

    private static void Send(TcpClient connection, string text) => connection.GetStream().Write(Encoding.UTF8.GetBytes(text));
}
