using System.ComponentModel;
using System.Diagnostics;

namespace Arvenhold.Art;

/// <summary>
/// One job for the program ffmpeg, in a folder of its own: lay out its inputs under plain names, then have them encoded.
/// </summary>
public sealed class Ffmpeg : IDisposable
{
    private readonly DirectoryInfo _folder;

    /// <summary>Fails at once where ffmpeg is not installed, before any time is spent on its inputs.</summary>
    public Ffmpeg()
    {
        Run("-version", Path.GetTempPath());
        _folder = Directory.CreateTempSubdirectory("arvenhold-art-");
    }

    public Stream CreateInput(string name) => File.Create(FileOf(name));

    public void AddInput(string name, ReadOnlySpan<byte> bytes) => File.WriteAllBytes(FileOf(name), bytes);

    /// <summary>A run that is needed only for what it leaves in the folder, such as the first of two passes.</summary>
    public void Run(string arguments) => Run($"-v error -nostdin {arguments}", _folder.FullName);

    /// <param name="ending">Chooses the kind of file: "mp4", "flac".</param>
    public byte[] Encode(string arguments, string ending)
    {
        Run($"{arguments} output.{ending}");
        return File.ReadAllBytes(FileOf($"output.{ending}"));
    }

    public void Dispose() => _folder.Delete(recursive: true);

    private string FileOf(string name) => Path.Combine(_folder.FullName, name);

    private static void Run(string arguments, string folder)
    {
        var start = new ProcessStartInfo("ffmpeg", arguments) { WorkingDirectory = folder, RedirectStandardOutput = true };
        try
        {
            using var ffmpeg = Process.Start(start)!;
            ffmpeg.StandardOutput.BaseStream.CopyTo(Stream.Null);
            ffmpeg.WaitForExit();
            if (ffmpeg.ExitCode != 0)
                throw new WorkshopException($"This failed: ffmpeg {arguments}");
        }
        catch (Win32Exception)
        {
            throw new WorkshopException("Sounds and films are encoded by ffmpeg, which is not installed.");
        }
    }
}
