/*
 * Opens the host, loads the start scene and stays in the host's Run, whose result is the exit
 * code.
 */
namespace Arvenhold.Game;

public sealed class PlayCommand : Command
{
    public override string Usage => "--play";

    public override string Summary => "Starts the game. This is what happens without any switch.";

    public override IEnumerable<Switch> Switches =>
        [.. GameWorld.Switches, .. Host.Switches,
            new("--panels", "A debug build starts with the developers' panels (F10, F11).")];

    public override int Run(Arguments arguments)
    {
        using var host = Host.Open(arguments);
        if (!host.IsScripted)
            CodePreparation.Start();
        // Must come before Load, or the first scene could load unnoticed.
        if (arguments.Has("--panels"))
            SceneManager.Loaded += CreatePanels;
        SceneManager.Load(Startup.SceneName);
        return host.Run();
    }

    private static void CreatePanels(Scene first)
    {
        // Removes itself at once, so later scenes do not create the panels again.
        SceneManager.Loaded -= CreatePanels;
        if (!DebugKeys.CreatePanels())
            Console.Error.WriteLine("Only a debug build has the panels: see --build-file.");
    }
}
