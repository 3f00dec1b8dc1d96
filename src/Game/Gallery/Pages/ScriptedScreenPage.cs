namespace Arvenhold.Game.Gallery;

/// <summary>A screen without a class of its own, whose picture is stored apart from it.</summary>
public sealed class ScriptedScreenPage : GalleryPage
{
    protected override void Build()
    {
        OpenGame();
        ZrSceneManager.inst.Forward("Gallery/Scripted/Screen");
        Step("click it", () => Pilot.Click("Screen"));
    }
}
