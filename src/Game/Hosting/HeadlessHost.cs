/*
 * Runs each frame of the world on virtual time, with no window, and turns down every request for a
 * picture.
 */
namespace Arvenhold.Game;

public sealed class HeadlessHost(Arguments arguments, bool isThrowaway) : Host(arguments, isThrowaway)
{
    public override bool SavePicture(string file)
    {
        Console.Error.WriteLine($"A headless run draws nothing, so there is no {file}.");
        return false;
    }

    protected override void RunFrame() => World.RunVirtualFrame();
}
