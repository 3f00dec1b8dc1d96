using System.Net;
using System.Text;

namespace Arvenhold.Engine;

/// <summary>
/// One HTTP request, or the reading of one file of the application or data folder. It runs on other threads from the
/// moment it is made; poll it or yield it from a task. It is done in a later frame, never inside the call that made it.
/// </summary>
public sealed partial class WebRequest : Waitable, IDisposable
{
    public const string FormContentType = "application/x-www-form-urlencoded";

    private readonly CancellationTokenSource _cancellation = new();
    private readonly IDisposable _hold;
    private readonly long _mostBytes;
    private long _received;
    private long _expected;

    private WebRequest(string url, byte[]? body, IReadOnlyDictionary<string, string>? headers, float timeoutSeconds,
        long mostBytes = long.MaxValue)
    {
        Url = url;
        _mostBytes = mostBytes;
        World world = World.Current;
        _hold = world.Hold();
        if (timeoutSeconds > 0)
            _cancellation.CancelAfter(TimeSpan.FromSeconds(timeoutSeconds));

        string[] folders = [Application.Folder, DataFolder.Root];
        Task.Run(async () =>
        {
            Answer answer = await Fetch(body, headers, folders);
            world.Post(() => Finish(answer));
        });
    }

    /// <summary>Raised on the main thread when it is done, however it ended.</summary>
    public event Action? Completed;

    public string Url { get; }

    public bool IsDone { get; private set; }

    /// <summary>0 to 1. It stays 0 until the end when the server does not say how much is coming.</summary>
    public float Progress => IsDone ? 1 : _expected > 0 ? Math.Min(1, (float)ReceivedBytes / _expected) : 0;

    public long ReceivedBytes => Volatile.Read(ref _received);

    /// <summary>Null unless the request failed. A status outside 200 to 299 is a failure.</summary>
    public string? Error { get; private set; }

    /// <summary>The HTTP status; 0 when no server answered.</summary>
    public int Status { get; private set; }

    /// <summary>The body of the answer, that of an error status too; empty until done.</summary>
    public byte[] Bytes { get; private set; } = [];

    /// <summary>The body read as UTF-8; a byte order mark is kept.</summary>
    public string Text => Encoding.UTF8.GetString(Bytes);

    public override bool keepWaiting => !IsDone;

    /// <param name="url">An http or https address; or a "file:" address or full path inside one of the game's folders.</param>
    /// <param name="headers">Added to the request.</param>
    /// <param name="timeoutSeconds">Real seconds for the whole exchange; 0 waits for ever.</param>
    /// <param name="mostBytes">A longer answer is a failure.</param>
    public static WebRequest Get(
        string url, IReadOnlyDictionary<string, string>? headers = null, float timeoutSeconds = 0,
        long mostBytes = long.MaxValue) =>
        new(url, null, headers, timeoutSeconds, mostBytes);

    /// <summary>The content type is <see cref="FormContentType"/> unless the headers name another.</summary>
    public static WebRequest Post(
        string url, byte[] body, IReadOnlyDictionary<string, string>? headers = null, float timeoutSeconds = 0) =>
        new(url, body, headers, timeoutSeconds);

    public static WebRequest PostForm(string url, IEnumerable<KeyValuePair<string, string>> fields, float timeoutSeconds = 0)
    {
        var pairs = fields.Select(field => $"{WebUtility.UrlEncode(field.Key)}={WebUtility.UrlEncode(field.Value)}");
        return Post(url, Encoding.UTF8.GetBytes(string.Join('&', pairs)), null, timeoutSeconds);
    }

    /// <summary>Gives the request up: it is done at once, with an error, and a late answer is dropped.</summary>
    public void Abandon()
    {
        if (IsDone)
            return;

        Finish(Answer.Failure("Request abandoned"));
        _cancellation.Cancel();
    }

    /// <summary>The request runs on, but nobody waits for its answer any more, and virtual time does not either.</summary>
    public void LetRunOn() => _hold.Dispose();

    public void Dispose() => Abandon();

    private void Finish(Answer answer)
    {
        if (IsDone)
            return;

        Status = answer.Status;
        Bytes = answer.Bytes;
        Error = answer.Error;
        IsDone = true;
        Listeners.Raise(Completed);
        _hold.Dispose();
    }

    private readonly record struct Answer(int Status, byte[] Bytes, string? Error)
    {
        public static Answer Failure(string error) => new(0, [], error);
    }
}
