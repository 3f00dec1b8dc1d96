using System.Collections.Concurrent;
using System.Text.Json;

namespace Arvenhold.LocalServer;

/// <summary>A mistake in a content file. The message begins with the file and the line.</summary>
public sealed class ContentException(string message) : Exception(message);

/// <summary>
/// The files under "content", which are built into the program: JSON with comments and trailing commas.
/// Read and check them in a constructor, so that a mistake stops the server when it starts.
/// </summary>
public static class Content
{
    private const string Root = "content/";

    private static readonly JsonReaderOptions Syntax =
        new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    private static readonly Dictionary<string, string> ResourceNames = typeof(Content).Assembly.GetManifestResourceNames()
        .Where(name => name.StartsWith(Root, StringComparison.Ordinal))
        .ToDictionary(name => name[Root.Length..].Replace('\\', '/'));

    private static readonly ConcurrentDictionary<string, Node> Loaded = [];

    /// <param name="path">Below the content folder, such as "cards/heroes.json".</param>
    public static Node Load(string path) => Loaded.GetOrAdd(path, _ => Parse(Root + path, ReadBytes(path)));

    /// <summary>Every JSON file in and below a folder, in the order of their paths.</summary>
    public static IReadOnlyList<Node> LoadFolder(string folder) =>
    [
        .. ResourceNames.Keys
            .Where(path => path.StartsWith(folder + "/", StringComparison.Ordinal) && Path.GetExtension(path) == ".json")
            .Order(StringComparer.Ordinal)
            .Select(Load),
    ];

    /// <summary>Reads content that comes from elsewhere, such as a test.</summary>
    /// <param name="file">What errors call it.</param>
    public static Node Parse(string file, ReadOnlySpan<byte> json)
    {
        try
        {
            var lines = new LineIndex(file, json, Syntax);
            var reader = new Utf8JsonReader(json, Syntax);
            reader.Read();
            return new Node(MessageJson.ReadValue(ref reader), Path.GetFileNameWithoutExtension(file), null, lines.ErrorAt);
        }
        catch (JsonException error)
        {
            throw new ContentException($"{file}:{error.LineNumber + 1}: {error.Message.Split(" LineNumber")[0]}");
        }
    }

    private static byte[] ReadBytes(string path)
    {
        if (!ResourceNames.TryGetValue(path, out var name))
            throw new ContentException($"{Root}{path}: there is no such file");
        using var stream = typeof(Content).Assembly.GetManifestResourceStream(name)!;
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes.AsSpan().StartsWith(System.Text.Encoding.UTF8.Preamble) ? bytes[3..] : bytes;
    }
}
