using System.Runtime.InteropServices;

namespace Arvenhold.Game;

/// <summary>Drives a world frame by frame, in a window or without one.</summary>
public abstract class Host : IDisposable
{
    public static readonly Switch[] Switches =
    [
        new("--headless", "Runs without window, graphics and sound, as fast as it can."),
        new("--size 1280x720", "The size of the window."),
        new("--speed N", "Lets time pass N times as fast, up to 16."),
        new("--steps FILE", "Plays the steps in the file (see docs/steps.md), then exits."),
        new("--after SECONDS", "Exits after that much game time; with --shot, 2 unless steps are played."),
        new("--shot FILE", "Saves a picture of the window before it exits."),
    ];

    private const double SecondsBeforeShot = 2;

    // Beyond this a frame would be longer than the scaled clock accepts, and it would fall behind the others.
    private const double HighestSpeed = 16;

    private readonly Arguments _arguments;
    private readonly bool _isThrowaway;
    private readonly PosixSignalRegistration[] _signals;
    private DirectoryInfo? _throwawayData;

    protected Host(Arguments arguments, bool isThrowaway)
    {
        _arguments = arguments;
        _isThrowaway = isThrowaway && !arguments.Has("--data");
        Speed = arguments.Number("--speed") ?? 1;
        if (Speed is not (> 0 and <= HighestSpeed))
            throw new UsageException($"--speed takes a number above 0 and up to {HighestSpeed}.");
        World = StartWorld();
        _signals = [QuitOn(PosixSignal.SIGINT), QuitOn(PosixSignal.SIGTERM), QuitOn(PosixSignal.SIGHUP)];

        // What runs on real time, such as a film's decoder, does not get faster with the game.
        Pilot = new Pilot(RunFrameWhileOpen);
        Pilot.Patience *= Math.Max(1, Speed);
    }

    /// <summary>Raised after every frame, where frames of one's own may be run and the world may be restarted.</summary>
    public event Action? BetweenFrames;

    /// <summary>The command line says what to do and when to stop, so nobody is playing.</summary>
    public bool IsScripted => ((string[])["--steps", "--shot", "--after", "--pictures"]).Any(_arguments.Has);

    public Pilot Pilot { get; }

    protected World World { get; private set; }

    protected double Speed { get; }

    /// <param name="arguments">The command line.</param>
    /// <param name="isThrowaway">Unless --data is given, each world gets an empty data folder that ends with it.</param>
    public static Host Open(Arguments arguments, bool isThrowaway = false) =>
        arguments.Has("--headless") ? new HeadlessHost(arguments, isThrowaway) : new WindowHost(arguments, isThrowaway);

    /// <returns>False when this host draws nothing.</returns>
    public abstract bool SavePicture(string file);

    /// <summary>Ends the world and starts an empty one in its place. Not inside a frame.</summary>
    public virtual void Restart()
    {
        EndWorld();
        // Worlds follow one another within seconds here, and the collector would not look for the last one's meshes by itself.
        GC.Collect();
        World = StartWorld();
    }

    /// <summary>Follows the command line's script, or runs until the player leaves.</summary>
    /// <returns>The program's exit code.</returns>
    public int Run()
    {
        if (IsScripted)
            return Play(FollowScript);

        while (!Application.IsQuitting)
            RunFrameWhileOpen();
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
            string picture =
                _arguments.Value("--shot") ?? Path.Combine(GameWorld.DataFolderOf(_arguments), "failed-step.png");
            if (SavePicture(picture))
                Console.Error.WriteLine($"The window looked like {picture}.");
            return 1;
        }
    }

    public virtual void Dispose()
    {
        EndWorld();
        Array.ForEach(_signals, signal => signal.Dispose());
    }

    protected abstract void RunFrame();

    // Ctrl+C ends the game as closing its window does, and so does closing the terminal. A second one is not caught, in case the game
    // hangs; but the end of a terminal is told twice, by the system and by the shell.
    private static PosixSignalRegistration QuitOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
    {
        context.Cancel = signal == PosixSignal.SIGHUP || !Application.IsQuitting;
        Application.Quit();
    });

    private World StartWorld()
    {
        _throwawayData = _isThrowaway ? Directory.CreateTempSubdirectory("arvenhold-") : null;
        var world = GameWorld.Start(_arguments, isHeadless: _arguments.Has("--headless"), _throwawayData?.FullName);
        world.FrameLength *= Speed;
        return world;
    }

    private void EndWorld()
    {
        World.Dispose();
        _throwawayData?.Delete(recursive: true);
    }

    private void FollowScript()
    {
        string? steps = _arguments.Value("--steps");
        if (steps != null)
        {
            if (!File.Exists(steps))
                throw new UsageException($"There is no file {steps}.");
            GameSteps.With(Pilot, Console.Out, file => SavePicture(file)).Play(steps);
        }

        Pilot.Wait(_arguments.Number("--after") ?? (steps == null ? SecondsBeforeShot : 0));
        if (_arguments.Value("--shot") is { } shot && !SavePicture(shot))
            throw new PilotException("No picture was saved.");
    }

    private void RunFrameWhileOpen()
    {
        if (Application.IsQuitting)
            throw new PilotException("The game was closed before the steps had ended.");
        RunFrame();
        BetweenFrames?.Invoke();
    }
}
