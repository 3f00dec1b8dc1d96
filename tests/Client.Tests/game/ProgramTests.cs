/*
 * Runs the program's commands from command-line words and checks exit codes, error text and
 * clocks. The constructor swaps Console.Error for a buffer and Dispose puts it back, so _errors
 * holds what a run reports. Run adds --headless and picks the command, while Steps writes the
 * script for it to play.
 */
using Arvenhold.Game;
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

/// <summary>The program as its command line starts it, which makes its worlds itself.</summary>
public sealed class ProgramTests : IDisposable
{
    /// <summary>
    /// Each test gets its own data folder, since xUnit makes a new instance of the class per test.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("arvenhold-test-").FullName;
    private readonly TextWriter _console = Console.Error;
    private readonly StringWriter _errors = new();

    public ProgramTests() => Console.SetError(TextWriter.Synchronized(_errors));

    public void Dispose()
    {
        Console.SetError(_console);
        Directory.Delete(_folder, recursive: true);
        // Checked after each test: whoever opened a world must have closed it by now.
        Assert.False(World.IsRunning);
    }

    [Theory]
    [InlineData("--fullscreen", "no switch --fullscreen")]
    [InlineData("--speed 0", "above 0")]
    [InlineData("--speed fast", "takes a number")]
    [InlineData("--steps nowhere.steps", "no file nowhere.steps")]
    [InlineData("--gallery nothing", "pages are")]
    public void A_command_line_that_makes_no_sense_says_why(string line, string reason) =>
        Assert.Contains(reason, Assert.Throws<UsageException>(() => Run(["--data", _folder, .. line.Split(' ')])).Message);

    [Fact]
    public void A_failed_step_ends_the_run_with_its_line()
    {
        // The wait passes and the second line fails, hence exit code 1 and the 2 in the reported
        // position.
        Assert.Equal(1, Run("--data", _folder, "--steps", Steps("wait 0.1", "expect \"Victory\"")));

        Assert.Contains("test.steps:2: expect \"Victory\"", _errors.ToString());
    }

    [Fact]
    public async Task All_code_can_be_compiled_ahead_of_its_first_call() => await CodePreparation.Start();

    [Fact]
    public void Speed_reaches_every_clock()
    {
        using var host = Host.Open(new Arguments("--headless", "--speed", "12"), isThrowaway: true);
        var began = Clock.UtcNow;

        host.Pilot.Frames(50);

        // 50 frames at speed 12 make 10 seconds, so a headless frame counts as 1/60 s: 50 × 12 /
        // 60 = 10. Both the game time and the UTC clock must have moved by that.
        Assert.Equal(10, Clock.Time, 0.001);
        Assert.Equal(10, (Clock.UtcNow - began).TotalSeconds, 0.001);
    }

    [Fact]
    public void The_gallery_goes_from_page_to_page_and_back_and_leaves_nothing_behind()
    {
        // One round trip: open the page from the index by its name with spaces for hyphens, go
        // back, and wait until the page is gone and the index shows.
        string[] Visit(GalleryPage page) =>
            [$"click \"{page.Name.Replace('-', ' ')}\"", "expect Shown/Pages", "click Shown/Pages", "gone App", "expect Index"];
        var pages = GalleryPage.All().FindAll(page => page.Name is "alerts" or "login" or "paths");

        // The pages are visited twice over, so something left behind by the first visit can
        // disturb the second.
        int result = Run("--gallery", "--steps", Steps(
        [
            .. pages.Concat(pages).SelectMany(Visit),
            "click \"paths\"", "expect \"2 corners\"", "click \"a prop appears\"", "gone \"2 corners\"", "expect Shown/Pages",
        ]));

        // The page count is compared too, because a renamed page would otherwise just drop out of
        // the filter unnoticed.
        Assert.Equal((3, 0, ""), (pages.Count, result, _errors.ToString()));
    }

    private static int Run(params string[] words)
    {
        var arguments = new Arguments(["--headless", .. words]);
        return Command.For(arguments).Run(arguments);
    }

    private string Steps(params string[] lines)
    {
        // The fixed file name is what lets a test expect "test.steps:2" in the error output.
        string file = Path.Combine(_folder, "test.steps");
        File.WriteAllLines(file, lines);
        return file;
    }
}
