/*
 * Checks ZrUtilDownloader with a local file and with a server that does not answer; Keep collects
 * what the callbacks receive.
 */
using System.Net;
using System.Net.Sockets;

namespace Arvenhold.Client.Tests;

public sealed class DownloaderTests : WorldTest
{
    private readonly List<(string? Text, string? Error)> _results = [];

    [Fact]
    public void An_enciphered_save_leaves_the_callback_the_text_as_it_came()
    {
        var (source, copy) = (DataFolder.PathOf("source.txt"), DataFolder.PathOf("deep/copy.txt"));
        ZrUtilFile.IOWriteUTF8(source, "\uFEFFhello");

        ZrUtilDownloader.inst.WWWDownloadText(source, 0, copy, encrypt: true, Keep, null);
        World.RunSeconds(1);

        Assert.Equal([("\uFEFFhello", null)], _results);
        // The byte order mark must survive both ways, in the callback's text and in the deciphered
        // copy.
        Assert.Equal("\uFEFFhello", ZrUtilFile.IOReadUTF8(copy, needDecrypt: true));
    }

    [Fact]
    public void Only_a_download_with_a_time_out_gives_up_on_a_silent_server()
    {
        // Listens but does not accept or reply, so a request can end only by its own time limit:
        // 10 seconds, or none for 0.
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        ZrUtilDownloader.inst.WWWGetText($"http://{silent.LocalEndpoint}/", 10, Keep);
        ZrUtilDownloader.inst.WWWGetText($"http://{silent.LocalEndpoint}/", 0, Keep);

        World.RunFrame(9.9);
        Assert.Empty(_results);
        World.RunFrame(1000);

        Assert.Equal([(null, "timeout!")], _results);
    }

    private void Keep(string? text, string? error) => _results.Add((text, error));
}
