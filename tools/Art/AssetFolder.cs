using System.Text;

namespace Arvenhold.Art;

/// <summary>The repository's <c>assets</c> folder, where finished work goes.</summary>
public sealed class AssetFolder(string root)
{
    public string Root => root;

    public static AssetFolder Find()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            if (File.Exists(Path.Combine(folder.FullName, "Arvenhold.slnx")))
                return new AssetFolder(Path.Combine(folder.FullName, "assets"));
        }
        throw new InvalidOperationException("Run this program from a checkout of the game.");
    }

    public void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Writes the file unless it already holds these bytes.</summary>
    public void Write(string path, ReadOnlySpan<byte> bytes)
    {
        string file = Path.Combine(root, path);
        if (File.Exists(file) && bytes.SequenceEqual(File.ReadAllBytes(file)))
            return;

        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
        Console.WriteLine($"{path} ({(bytes.Length + 1023) / 1024} KB)");
    }
}
