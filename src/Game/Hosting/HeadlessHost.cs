using System.Runtime.InteropServices;

namespace Arvenhold.Game;

/// <summary>Runs the game on virtual time. With no window to close, Ctrl+C ends it as closing one would.</summary>
public sealed class HeadlessHost : Host
{
    private readonly PosixSignalRegistration[] _signals;

    public HeadlessHost(Arguments arguments, bool isThrowaway) : base(arguments, isThrowaway) =>
        _signals = [QuitOn(PosixSignal.SIGINT), QuitOn(PosixSignal.SIGTERM)];

    public override bool SavePicture(string file)
    {
        Console.Error.WriteLine($"A headless run draws nothing, so there is no {file}.");
        return false;
    }

    public override void Dispose()
    {
        Array.ForEach(_signals, signal => signal.Dispose());
        base.Dispose();
    }

    protected override void RunFrame() => World.RunVirtualFrame();

    // A second signal is not caught, so that a game that hangs can still be stopped.
    private static PosixSignalRegistration QuitOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
    {
        context.Cancel = !Application.IsQuitting;
        Application.Quit();
    });
}
