/*
 * Runs the command line on a temporary data folder and then starts a game world on the same folder
 * to see what the command changed. Run passes the words to a command and StartGame reports the
 * bundle mode and script names the client came up with. The worlds are disposed before the folder
 * is deleted.
 */
using Arvenhold.Game;

namespace Arvenhold.Client.Tests;

/// <summary>What makes a release and what one leaves behind, through the command line.</summary>
public sealed class ReleaseCommandTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("arvenhold-test-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void The_build_file_is_written_with_its_changes_and_all_other_settings()
    {
        string file = Path.Combine(_folder, "build.ini");

        // Only the first equals sign separates name and value, so approvalText becomes "No=7"; the
        // comma splits versionAddress into two entries.
        Run("--build-file", "version=2.0", "releaseType=debug", "versionAddress=a:1,b:2", "approvalText=No=7", "--to", file);

        using var world = StartWorld();
        var (written, own) = (ZrBuildConfig.Read(file)!.Value, ZrBuildConfig.GetProductConfig());
        Assert.Equal(("2.0", ZrBuildType.Debug, "No=7"), (written.version, written.buildType, written.approvalText));
        Assert.Equal(["a:1", "b:2"], written.versionAddresses!);
        Assert.Equal(own.productId, written.productId);
        // The client's own configuration is the source of the settings not named, and it must stay
        // as it was.
        Assert.NotEqual("2.0", own.version);
    }

    [Fact]
    public void A_packed_version_reaches_the_next_start_until_it_is_withdrawn_and_its_name_is_used_up()
    {
        string scripts = Directory.CreateDirectory(Path.Combine(_folder, "scripts")).FullName;
        File.WriteAllText(Path.Combine(scripts, "Shop.lua"), "return 1");

        Run("--pack", "split-1", "--scripts", scripts);
        Assert.Equal((ZrBundleType.Split, "Shop.lua"), StartGame());

        Run("--pack", "none");
        Assert.Equal((ZrBundleType.Full, ""), StartGame());

        // Withdrawing a version does not free its name: the second attempt to pack split-1 is
        // refused.
        Assert.Contains("published before", Assert.Throws<UsageException>(() => Run("--pack", "split-1")).Message);
    }

    [Theory]
    [InlineData("--pack 1.0", "the word \"split\"")]
    [InlineData("--pack ../split", "letters, digits")]
    [InlineData("--pack split-1 --scripts nowhere", "no folder nowhere")]
    [InlineData("--build-file releaseType=2", "no setting")]
    public void What_no_client_could_use_is_refused(string line, string reason) =>
        Assert.Contains(reason, Assert.Throws<UsageException>(() => Run(line.Split(' '))).Message);

    [Fact]
    public void A_release_build_keeps_each_exception_in_a_file_once_and_nothing_else()
    {
        using var world = StartWorld();
        // With ordinary logging off, the exceptions must still reach the file.
        Log.Enabled = false;
        Player.InitLocalPlayer(new PlayerModel { PlayerID = "77" });

        Log.Error("an ordinary error");
        // The same exception is raised three times, yet one line may mention it.
        for (int frame = 0; frame < 3; frame++)
            Listeners.Raise(() => throw new InvalidOperationException("a faulty hook"));

        string[] lines = File.ReadAllLines(Path.Combine(_folder, ErrorFile.Name));
        Assert.Single(lines, line => line.Contains("a faulty hook"));
        Assert.EndsWith(" player 77", lines[0]);
        Assert.DoesNotContain(lines, line => line.Contains("ordinary"));
    }

    private void Run(params string[] words)
    {
        var arguments = new Arguments(["--data", _folder, .. words]);
        // A refused command throws UsageException out of this method, which the tests for refusals
        // catch; the others must end with 0.
        Assert.Equal(0, Command.For(arguments).Run(arguments));
    }

    private World StartWorld() => GameWorld.Start(new Arguments("--data", _folder));

    private (ZrBundleType Mode, string Scripts) StartGame()
    {
        using var world = StartWorld();
        SceneManager.Load(Startup.SceneName);
        Assert.True(world.RunUntil(() => ZrBaseApp.inst != null, 30));
        // Read while the world still exists; the using declaration disposes it on return.
        return (BundleLoadManager.inst!.BundleType, string.Join(' ', LoadingClientScene.dicLuas.Keys));
    }
}
