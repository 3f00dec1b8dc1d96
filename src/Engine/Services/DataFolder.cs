using System.Diagnostics;

namespace Arvenhold.Engine;

/// <summary>
/// The one folder that the game may write to: preferences, device id, downloads. It is chosen on the command line, so
/// several clients can run on one machine.
/// </summary>
public static class DataFolder
{
    /// <summary>Ends the name of the second copy that <see cref="Keep"/> makes.</summary>
    public const string CopyEnding = ".copy";

    /// <summary>On Windows a virus scanner holds a fresh file for a moment, and so keeps it from being moved or replaced.</summary>
    private static readonly TimeSpan PatienceWithScanners = TimeSpan.FromSeconds(0.5);

    private const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    public static string Root => Path.GetFullPath(World.Current.Options.DataFolder);

    /// <summary>The full path of a file or folder inside the data folder; the folders above it are made.</summary>
    /// <exception cref="ArgumentException">The path leads out of the data folder.</exception>
    public static string PathOf(string relativePath)
    {
        string path = Path.GetFullPath(relativePath, Root);
        if (!IsInside(Root, path))
            throw new ArgumentException($"\"{relativePath}\" lies outside the data folder.", nameof(relativePath));

        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        return path;
    }

    /// <summary>
    /// Replaces a file in one step: whenever the program dies or the power fails, the file is whole, either old or new.
    /// </summary>
    /// <param name="path">A full path, as <see cref="PathOf"/> gives it.</param>
    /// <param name="write">Writes the new content.</param>
    /// <param name="isSecret">Only the file's owner may read it.</param>
    public static void Replace(string path, Action<Stream> write, bool isSecret = false)
    {
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write, BufferSize = 1 << 16 };
        if (isSecret && !OperatingSystem.IsWindows())
            options.UnixCreateMode = OwnerOnly;

        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        Replace(path, temporary =>
        {
            using var stream = new FileStream(temporary, options);
            write(stream);
            stream.Flush(flushToDisk: true);
        });
    }

    /// <summary>For a small file that must not be lost: replaces it, and a second copy beside it.</summary>
    internal static void Keep(string path, Action<Stream> write, bool isSecret = false)
    {
        Replace(path, write, isSecret);

        // The system copies it, rights and all, in a fraction of the time that writing it again would take.
        Replace(path + CopyEnding, temporary => File.Copy(path, temporary));
    }

    /// <summary>
    /// What <paramref name="read"/> makes of a kept file, or of its copy when the file is gone, out of reach or gives null.
    /// A copy that was needed takes the file's place.
    /// </summary>
    internal static T? ReadKept<T>(string path, Func<byte[], T?> read) where T : class
    {
        try
        {
            if (File.Exists(path) && read(File.ReadAllBytes(path)) is { } sound)
                return sound;
        }
        catch (Exception exception) when (IsFileFailure(exception) && File.Exists(path + CopyEnding))
        {
            // Some other program may hold it for a moment.
        }
        if (!File.Exists(path + CopyEnding) || read(File.ReadAllBytes(path + CopyEnding)) is not { } copied)
            return null;
        Log.Warning($"{path} is damaged, gone or out of reach, so its copy is used.");
        try
        {
            Replace(path, temporary => File.Copy(path + CopyEnding, temporary));
        }
        catch (Exception exception) when (IsFileFailure(exception))
        {
            Log.Warning($"{path} could not be mended: {exception.Message}");
        }
        return copied;
    }

    internal static bool IsKept(string path) => File.Exists(path) || File.Exists(path + CopyEnding);

    /// <summary>Gives a kept file that cannot be read, and its copy, names at which nothing will be written over them.</summary>
    internal static void SetAside(string path)
    {
        foreach (string file in new[] { path, path + CopyEnding }.Where(File.Exists))
        {
            int number = 1;
            while (File.Exists($"{file}.unread{number}"))
                number++;
            File.Move(file, $"{file}.unread{number}");
        }
    }

    private static void Replace(string path, Action<string> make)
    {
        string temporary = path + ".tmp";
        File.Delete(temporary);
        make(temporary);
        for (var waiting = Stopwatch.StartNew(); ; Thread.Sleep(20))
        {
            try
            {
                File.Move(temporary, path, overwrite: true);
                return;
            }
            catch (Exception exception) when (IsFileFailure(exception) && OperatingSystem.IsWindows()
                && waiting.Elapsed < PatienceWithScanners)
            {
                // Once more.
            }
        }
    }

    internal static bool IsInside(string folder, string fullPath)
    {
        string relative = Path.GetRelativePath(folder, fullPath);
        return !Path.IsPathRooted(relative) && relative != ".." && !relative.StartsWith(".." + Path.DirectorySeparatorChar);
    }

    internal static bool IsFileFailure(Exception exception) => exception is IOException or UnauthorizedAccessException;
}
