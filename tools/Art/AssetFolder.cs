using System.Text;
using System.Text.RegularExpressions;

namespace Arvenhold.Art;

/// <summary>
/// The repository's <c>assets</c> folder, where finished work goes. While working on a few files, set ART_ONLY to a pattern
/// for their paths: all others are left as they are.
/// </summary>
public sealed class AssetFolder(string root)
{
    private readonly string _only = Environment.GetEnvironmentVariable("ART_ONLY") ?? "";

    public static AssetFolder Find()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            if (File.Exists(Path.Combine(folder.FullName, "Arvenhold.slnx")))
                return new AssetFolder(Path.Combine(folder.FullName, "assets"));
        }
        throw new WorkshopException("Run this program from a checkout of the game.");
    }

    public bool Has(string path) => File.Exists(FileOf(path));

    public byte[] Read(string path) =>
        Has(path) ? File.ReadAllBytes(FileOf(path)) : throw new WorkshopException($"{path} is missing: make it first.");

    public void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    public void Write(string path, byte[] bytes) => Write(path, () => bytes);

    /// <summary>Writes the file unless it already holds these bytes. For slow work: what is not asked for is not made.</summary>
    public void Write(string path, Func<byte[]> make)
    {
        if (!IsAskedFor(path))
            return;
        byte[] bytes = make();
        if (Has(path) && bytes.SequenceEqual(Read(path)))
            return;

        Directory.CreateDirectory(Path.GetDirectoryName(FileOf(path))!);
        File.WriteAllBytes(FileOf(path), bytes);
        Console.WriteLine($"{path} ({(bytes.Length + 1023) / 1024} KB)");
    }

    private bool IsAskedFor(string path) => Regex.IsMatch(path, _only);

    private string FileOf(string path) => Path.Combine(root, path);
}
