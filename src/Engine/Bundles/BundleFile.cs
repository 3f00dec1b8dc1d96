using System.IO.Compression;
using System.Security.Cryptography;

namespace Arvenhold.Engine;

/// <summary>A bundle on its way to a player: a zip archive of asset files, known by a digest of its bytes.</summary>
public static class BundleFile
{
    private const int HashBytes = 16;

    // With one date for all entries, the same files always give the same bytes, and so the same hash.
    private static readonly DateTimeOffset EntryDate = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    /// <summary>32 hexadecimal digits: the first half of the SHA-256.</summary>
    public static string HashOf(ReadOnlySpan<byte> bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes), 0, HashBytes);

    public static bool IsHash(string text) => text.Length == HashBytes * 2 && text.All(char.IsAsciiHexDigit);

    /// <summary>A name becomes part of a folder's name, so it must be a single step of a path.</summary>
    public static bool IsName(string text) => AssetPath.StaysInside(text) && !text.AsSpan().ContainsAny('/', '\\');

    public static byte[] Pack(IEnumerable<AssetFile> files)
    {
        using var bytes = new MemoryStream();
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var file in files.OrderBy(file => file.Path, StringComparer.Ordinal))
            {
                var entry = archive.CreateEntry(file.Path);
                entry.LastWriteTime = EntryDate;
                using var content = entry.Open();
                content.Write(file.ReadBytes());
            }
        }
        return bytes.ToArray();
    }

    /// <summary>Writes the archive's files into the folder. Safe on any thread.</summary>
    /// <returns>Their size in bytes.</returns>
    /// <exception cref="InvalidDataException">It is no archive, or an entry would leave the folder.</exception>
    public static long Unpack(byte[] bytes, string folder)
    {
        using var archive = new ZipArchive(new MemoryStream(bytes));
        if (archive.Entries.FirstOrDefault(entry => !AssetPath.StaysInside(entry.FullName)) is { } stray)
            throw new InvalidDataException($"The archive's entry \"{stray.FullName}\" would leave its folder.");

        Directory.CreateDirectory(folder);
        archive.ExtractToDirectory(folder, overwriteFiles: true);
        return archive.Entries.Sum(entry => entry.Length);
    }
}
