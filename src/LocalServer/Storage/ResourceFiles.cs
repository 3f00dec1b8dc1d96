namespace Arvenhold.LocalServer;

/// <summary>The resource server: whatever lies in <see cref="Folder"/> can be downloaded.</summary>
public sealed class ResourceFiles(GameServer server)
{
    internal const string UrlPath = "/res";

    private long _bytesServed;

    /// <summary>The size of all downloads since the server started.</summary>
    public long BytesServed => Interlocked.Read(ref _bytesServed);

    public string Folder { get; } =
        Directory.CreateDirectory(Path.Combine(server.Options.DataFolder, "resources")).FullName;

    /// <param name="path">Below the folder, with forward slashes.</param>
    public string UrlOf(string path) => $"http://{server.Address}{UrlPath}/{path}";

    internal void Count(long bytes) => Interlocked.Add(ref _bytesServed, bytes);
}
