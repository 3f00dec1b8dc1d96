namespace Arvenhold.Game;

public sealed class PlayCommand : Command
{
    public override string Usage => "--play";

    public override string Summary => "Starts the game. This is what happens without any switch.";

    public override IEnumerable<Switch> Switches => [.. GameWorld.Switches, .. Host.Switches];

    public override int Run(Arguments arguments)
    {
        using var host = Host.Open(arguments);
        SceneManager.Load(Startup.SceneName);
        return host.Run();
    }
}
