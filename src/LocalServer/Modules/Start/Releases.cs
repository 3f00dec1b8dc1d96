using System.Text;

namespace Arvenhold.LocalServer;

/// <summary>What the resource server publishes: a folder of bundles for each version, and one script package.</summary>
public sealed class Releases(ResourceFiles files, SigningKey key)
{
    private const string CurrentFile = "current.txt";
    private const string ScriptPackage = "scripts.zip";
    private const string SignatureEnding = ".sig";

    /// <summary>Empty while no bundles are published, so that clients use the assets they came with.</summary>
    public string BundleUrl => ReadText(CurrentFile) is { Length: > 0 } version ? files.UrlOf(version) : "";

    public string ScriptsUrl => File.Exists(PathOf(ScriptPackage)) ? files.UrlOf(ScriptPackage) : "";

    public string ScriptsSignature => ReadText(ScriptPackage + SignatureEnding);

    /// <param name="path">Below the resource folder.</param>
    public string PathOf(string path) => Path.Combine(files.Folder, path);

    public void Write(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(PathOf(path))!);
        File.WriteAllBytes(PathOf(path), bytes);
    }

    /// <summary>Writes the file, and beside it the signature by which clients know it.</summary>
    public void WriteSigned(string path, byte[] bytes)
    {
        Write(path, bytes);
        Write(path + SignatureEnding, Encoding.UTF8.GetBytes(key.Sign(bytes)));
    }

    /// <summary>Sends starting clients to this version's folder; the empty text, to none.</summary>
    public void Announce(string version) => File.WriteAllText(PathOf(CurrentFile), version);

    /// <summary>Null withdraws the package.</summary>
    public void PublishScripts(byte[]? archive)
    {
        if (archive == null)
            File.Delete(PathOf(ScriptPackage));
        else
            WriteSigned(ScriptPackage, archive);
    }

    private string ReadText(string path) => File.Exists(PathOf(path)) ? File.ReadAllText(PathOf(path)).Trim() : "";
}
