using System.Net;

namespace Arvenhold.Engine;

// Everything here runs off the main thread, the look-up of host names included.
public sealed partial class WebRequest
{
    private static readonly HttpClient Client = new(new SocketsHttpHandler
    {
        AutomaticDecompression = DecompressionMethods.All,
        PooledConnectionLifetime = TimeSpan.FromMinutes(2),
        Proxy = new OutwardProxy(),
        UseCookies = false,
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    private async Task<Answer> Fetch(byte[]? body, IReadOnlyDictionary<string, string>? headers, string[] folders)
    {
        try
        {
            if (Path.IsPathFullyQualified(Url))
                return await ReadFile(Url, folders);

            return Uri.TryCreate(Url, UriKind.Absolute, out Uri? address) switch
            {
                true when address!.IsFile => await ReadFile(address.LocalPath, folders),
                true when address.Scheme is "http" or "https" => await Exchange(Compose(address, body, headers)),
                _ => Answer.Failure("Malformed address"),
            };
        }
        catch (OperationCanceledException)
        {
            return Answer.Failure("Request timed out");
        }
        catch (Exception exception)
        {
            return Answer.Failure(exception.Message);
        }
    }

    // Addresses come from servers, which have no business reading the player's other files.
    private async Task<Answer> ReadFile(string path, string[] folders)
    {
        path = Path.GetFullPath(path);
        if (!folders.Any(folder => DataFolder.IsInside(folder, path)))
            return Answer.Failure("The file lies outside the game's folders");

        await using FileStream file = File.OpenRead(path);
        return new Answer((int)HttpStatusCode.OK, await ReadAll(file, file.Length), null);
    }

    private static HttpRequestMessage Compose(Uri address, byte[]? body, IReadOnlyDictionary<string, string>? headers)
    {
        var request = new HttpRequestMessage(body == null ? HttpMethod.Get : HttpMethod.Post, address);
        request.Content = body == null ? null : new ByteArrayContent(body);
        foreach (var (name, value) in headers ?? new Dictionary<string, string>())
        {
            if (value.AsSpan().ContainsAny('\r', '\n'))
                throw new FormatException($"The header \"{name}\" holds a line break");

            if (!request.Headers.TryAddWithoutValidation(name, value))
                request.Content?.Headers.TryAddWithoutValidation(name, value);
        }

        request.Content?.Headers.ContentType ??= new(FormContentType);
        return request;
    }

    private async Task<Answer> Exchange(HttpRequestMessage request)
    {
        using var response = await Client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, _cancellation.Token);
        await using Stream content = await response.Content.ReadAsStreamAsync(_cancellation.Token);
        byte[] bytes = await ReadAll(content, response.Content.Headers.ContentLength ?? 0);
        int status = (int)response.StatusCode;
        return new Answer(status, bytes, response.IsSuccessStatusCode ? null : $"{status} {response.ReasonPhrase}");
    }

    private async Task<byte[]> ReadAll(Stream source, long expected)
    {
        Volatile.Write(ref _expected, expected);
        using var bytes = new MemoryStream();
        byte[] buffer = new byte[32 * 1024];
        while (await source.ReadAsync(buffer, _cancellation.Token) is > 0 and var count)
        {
            if (bytes.Length + count > _mostBytes)
                throw new InvalidDataException($"The answer is longer than {_mostBytes} bytes");
            bytes.Write(buffer, 0, count);
            Volatile.Write(ref _received, bytes.Length);
        }

        return bytes.ToArray();
    }
}
