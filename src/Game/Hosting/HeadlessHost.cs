namespace Arvenhold.Game;

public sealed class HeadlessHost : Host
{
    public HeadlessHost(World world, Arguments arguments) : base(world, arguments) => world.FrameLength *= Speed;

    public override void RunFrame() => World.RunVirtualFrame();

    public override bool SavePicture(string file)
    {
        Console.Error.WriteLine($"A headless run draws nothing, so there is no {file}.");
        return false;
    }
}
