namespace Arvenhold.Game;

/// <summary>Drives a world frame by frame, in a window or without one.</summary>
public abstract class Host(World world, Arguments arguments) : IDisposable
{
    public static readonly Switch[] Switches =
    [
        new("--headless", "Runs without window, graphics and sound, as fast as it can."),
        new("--size 1280x720", "The size of the window."),
        new("--speed N", "Lets time pass N times as fast."),
        new("--steps FILE", "Plays the steps in the file (see docs/steps.md), then exits."),
        new("--after SECONDS", "Exits after that much game time; with --shot, 2 unless steps are played."),
        new("--shot FILE", "Saves a picture of the window before it exits."),
    ];

    private const double SecondsBeforeShot = 2;

    public virtual bool IsOpen => !Application.IsQuitting;

    /// <summary>The command line says what to do and when to stop, so nobody is playing.</summary>
    public bool IsScripted => arguments.Has("--steps") || arguments.Has("--shot") || arguments.Has("--after");

    protected World World => world;

    protected double Speed { get; } = arguments.Number("--speed") ?? 1;

    public static Host Open(Arguments arguments) => new HeadlessHost(GameWorld.Start(arguments), arguments);

    public abstract void RunFrame();

    /// <returns>False when this host draws nothing.</returns>
    public abstract bool SavePicture(string file);

    /// <summary>Follows the command line's script, or runs until the player leaves.</summary>
    /// <returns>The program's exit code.</returns>
    public int Run()
    {
        bool hasSteps = arguments.Has("--steps");
        double end = Clock.RealTime + (arguments.Number("--after") ?? (!IsScripted ? double.PositiveInfinity : hasSteps ? 0 : SecondsBeforeShot));
        while (IsOpen && Clock.RealTime < end)
            RunFrame();
        return arguments.Value("--shot") is { } file && !SavePicture(file) ? 1 : 0;
    }

    public virtual void Dispose() => world.Dispose();
}
