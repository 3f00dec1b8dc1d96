/*
 * Compares frames of a 120-unit battle before and after a script replaces a method, then times
 * that method and the opening of the debug panel's tree. The plain frames have to come first,
 * since the script environment stays loaded until Run ends.
 */
namespace Arvenhold.Bench;

public sealed class DeveloperBenchmark : Benchmark
{
    public override string Summary => "What a replaced method and the debug panel's tree cost in a battle of 120 units.";

    protected override void Run()
    {
        var pilot = new Pilot();
        Melee.Open(pilot, Melee.Sparring);
        Melee.Muster(120, pilot);
        // Lets the fight get going, so that the start of the battle stays out of the figures.
        World.Current.RunSeconds(30);
        Measure("frame, nothing replaced", 600, () => World.Current.RunFrames());

        using var scripts = ZrLuaLoader.NewEnvironment();
        scripts.Run("""hotfix(CS.ZrUtils, "GetProjectKey", function() return "patched" end)""", "benchmark");
        Measure("frame, with a script loaded", 600, () => World.Current.RunFrames());
        var replaced = typeof(ZrUtils).GetMethod(nameof(ZrUtils.GetProjectKey))!;
        // The call goes through reflection, so each time includes the cost of Invoke.
        Measure("call of a replaced method", 10_000, () => replaced.Invoke(null, null));

        ZrDebugPanel.Create();
        pilot.Frames(2);
        Measure("opening the tree", 5, SceneObject.FindFirst<ZrDebugPanel>()!.OpenPanel);
        Report("roots in the tree", SceneManager.Roots.Count, "objects");
    }
}
