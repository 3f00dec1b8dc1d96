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
    public bool IsScripted => ((string[])["--steps", "--shot", "--after", "--pictures"]).Any(arguments.Has);

    public Pilot Pilot => field ??= new Pilot(RunFrameWhileOpen);

    protected World World => world;

    protected double Speed { get; } = arguments.Number("--speed") ?? 1;

    public static Host Open(Arguments arguments) => arguments.Has("--headless")
        ? new HeadlessHost(GameWorld.Start(arguments), arguments)
        : new WindowHost(GameWorld.Start(arguments, isHeadless: false), arguments);

    public abstract void RunFrame();

    /// <returns>False when this host draws nothing.</returns>
    public abstract bool SavePicture(string file);

    /// <summary>Follows the command line's script, or runs until the player leaves.</summary>
    /// <returns>The program's exit code.</returns>
    public int Run(Action? betweenFrames = null)
    {
        if (IsScripted)
            return Play(FollowScript);

        while (IsOpen)
        {
            RunFrame();
            betweenFrames?.Invoke();
        }
        return 0;
    }

    /// <summary>Runs something that uses the pilot. When that fails, says why and saves a picture of the moment.</summary>
    /// <returns>The program's exit code.</returns>
    public int Play(Action script)
    {
        try
        {
            script();
            return 0;
        }
        catch (PilotException failure)
        {
            Console.Error.WriteLine(failure.Message);
            string picture = arguments.Value("--shot") ?? DataFolder.PathOf("failed-step.png");
            if (SavePicture(picture))
                Console.Error.WriteLine($"The window looked like {picture}.");
            return 1;
        }
    }

    public virtual void Dispose() => world.Dispose();

    private void FollowScript()
    {
        string? steps = arguments.Value("--steps");
        if (steps != null)
        {
            string[] lines = File.Exists(steps) ? File.ReadAllLines(steps) : throw new UsageException($"There is no file {steps}.");
            new StepFile(Pilot, Console.Out, file => SavePicture(file)).Play(steps, lines);
        }

        Pilot.Wait(arguments.Number("--after") ?? (steps == null ? SecondsBeforeShot : 0));
        if (arguments.Value("--shot") is { } shot && !SavePicture(shot))
            throw new PilotException("No picture was saved.");
    }

    private void RunFrameWhileOpen()
    {
        if (!IsOpen)
            throw new PilotException("The game was closed before the steps had ended.");
        RunFrame();
    }
}
