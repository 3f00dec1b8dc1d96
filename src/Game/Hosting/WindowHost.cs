using Arvenhold.Engine.Windowing;

namespace Arvenhold.Game;

/// <summary>Runs the game in a window, or off screen where there is no display.</summary>
public sealed class WindowHost : Host
{
    private readonly GameWindow _window;

    public WindowHost(Arguments arguments, bool isThrowaway) : base(arguments, isThrowaway)
    {
        _window = new GameWindow(new WindowOptions
        {
            Title = "Arvenhold",
            Icon = "BuildIn/Textures/Icon",
            Size = arguments.Value("--size") is { } size ? ParseSize(size) : null,
        });
        MatchDateToPace();
        if (_window.IsOffScreen)
            Console.Error.WriteLine("There is no display, so the game draws off screen; --shot FILE saves a picture.");
    }

    // Nobody watches a script that runs off screen, so it need not wait for real time to pass.
    private bool RunsOnVirtualTime => IsScripted && _window.IsOffScreen;

    public override bool SavePicture(string file)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file)) ?? ".");
            _window.SavePicture(file);
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            throw new UsageException($"The picture {file} cannot be saved: {failure.Message}");
        }
    }

    public override void Restart()
    {
        base.Restart();
        _window.JoinWorld();
        MatchDateToPace();
    }

    public override void Dispose()
    {
        base.Dispose();
        _window.Dispose();
    }

    protected override void RunFrame()
    {
        if (RunsOnVirtualTime)
        {
            _window.TakeInput();
            World.RunVirtualFrame();
        }
        else
        {
            _window.RunFrame(Speed);
        }
    }

    // The local server reads the date, and its timers must keep pace with the game's.
    private void MatchDateToPace()
    {
        if (RunsOnVirtualTime || Speed != 1)
            Clock.LetDateFollowFrames();
    }

    private static Resolution ParseSize(string text) =>
        text.Split('x') is [var first, var second] && int.TryParse(first, out int width) && int.TryParse(second, out int height)
        && width is > 0 and <= 8192 && height is > 0 and <= 8192
            ? new Resolution(width, height)
            : throw new UsageException($"--size needs a width and a height, as in 1280x720, not \"{text}\".");
}
