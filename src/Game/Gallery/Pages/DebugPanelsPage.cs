namespace Arvenhold.Game.Gallery;

/// <summary>The developers' panels over a battle.</summary>
public sealed class DebugPanelsPage : GalleryPage
{
    protected override void Build()
    {
        OpenBattle(new Sparring());
        ZrDebugPanel.Create();
        ZrSystemInfoPanel.Create();
        Step("pause and inspect", () =>
        {
            ZrGizmosDrawer.DrawRaycast(new Vector3(0, 1, -10), new Vector3(0, 1, 10), duration: 5);
            Pilot.Click("ZrDebugPanel/Open");
            Pilot.Click("Time/Speed");
            Pilot.Click("Time/Pause");
            Pilot.Click("Foldout");
            Pilot.Click("Foldout/ObjectName");
        });
        Step("options and the device", () =>
        {
            Pilot.Click("ZrDebugPanel/Window/Tabs/Options");
            SceneObject.FindFirst<ZrSystemInfoPanel>()!.OpenPanel();
        });
        Step("try a setting", () =>
        {
            Pilot.Click("ZrSystemInfoPanel/Window/Tabs/Options");
            SceneObject.FindFirst<ZrSystemInfoPanel>()!.vSyncCount.Value = 2;
        });
    }
}
