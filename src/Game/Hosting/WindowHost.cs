using Arvenhold.Engine.Windowing;

namespace Arvenhold.Game;

/// <summary>Runs the game in a window, or off screen where there is no display.</summary>
public sealed class WindowHost : Host
{
    private readonly GameWindow _window;

    public WindowHost(World world, Arguments arguments) : base(world, arguments)
    {
        _window = new GameWindow(new WindowOptions
        {
            Title = "Arvenhold",
            Icon = "BuildIn/Textures/Icon",
            Size = arguments.Value("--size") is { } size ? ParseSize(size) : null,
        });
        world.FrameLength *= Speed;
        if (_window.IsOffScreen)
            Console.Error.WriteLine("There is no display, so the game draws off screen; --shot FILE saves a picture.");
    }

    public override void RunFrame()
    {
        // Nobody watches a script that runs off screen, so it need not wait for real time to pass.
        if (IsScripted && _window.IsOffScreen)
        {
            _window.TakeInput();
            World.RunVirtualFrame();
        }
        else
        {
            _window.RunFrame(Speed);
        }
    }

    public override bool SavePicture(string file)
    {
        _window.SavePicture(file);
        return true;
    }

    public override void Dispose()
    {
        base.Dispose();
        _window.Dispose();
    }

    private static Resolution ParseSize(string text) =>
        text.Split('x') is [var first, var second] && int.TryParse(first, out int width) && int.TryParse(second, out int height)
        && width is > 0 and <= 8192 && height is > 0 and <= 8192
            ? new Resolution(width, height)
            : throw new UsageException($"--size needs a width and a height, as in 1280x720, not \"{text}\".");
}
