/*
 * Gives the loading tests their shared access to the test server's releases and console, to the
 * loading screen and to its alert. Screen expects exactly one loading scene, so it can be used
 * only while that scene is open.
 */
using System.IO.Compression;
using System.Text;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

/// <summary>For tests that watch the loading screen.</summary>
public abstract class LoadingTest : GameTest
{
    protected static Releases Releases => Server.Get<Releases>();

    protected static LoadingClientScene Screen => SceneObject.FindAll<LoadingClientScene>().Single();

    protected static string Operate(string command) => Server.Get<ServerConsole>().Execute(command);

    protected static byte[] Zip(params (string Path, string Text)[] files)
    {
        using var bytes = new MemoryStream();
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create))
        {
            foreach (var (path, text) in files)
            {
                var entry = archive.CreateEntry(path);
                // A fixed time makes equal files give equal bytes, and so equal hashes; with the
                // current time, a bundle packed twice would look changed.
                entry.LastWriteTime = new DateTime(2020, 1, 1);
                using var content = entry.Open();
                content.Write(Encoding.UTF8.GetBytes(text));
            }
        }
        // Read only after the inner block has closed the archive, because closing writes the
        // directory that makes the zip complete.
        return bytes.ToArray();
    }

    protected int TimesLogged(string fragment) => LogLines.Count(line => line.Contains(fragment));

    protected void WaitForStatus(ZrLanguageKey<ZrLanguageBuiltin> status) =>
        Pilot.Until(status, () => Pilot.Texts.Contains(status.value));

    /// <returns>The alert's whole text.</returns>
    protected string WaitForAlert() => Pilot.WaitFor("LoadingAlert").Get<LoadingAlert>()!.TipInfo.Value;

    protected void ConfirmAlert() => Pilot.Click("LoadingAlert/Box/Buttons/Ok");
}
