/*
 * Opens a sparring battle with the debug panel and the system information panel over it, then
 * works both through the pilot. The steps build on each other: the debug window opened in the
 * second is still needed in the third, and the system panel opened there is used in the fourth.
 */
namespace Arvenhold.Game.Gallery;

/// <summary>The developers' panels over a battle.</summary>
public sealed class DebugPanelsPage : GalleryPage
{
    protected override void Build()
    {
        // Set before OpenBattle, so that the battle finds the switch on when it starts.
        BattleOptions.instance.needShowBattleMonitor = true;
        OpenBattle(new Sparring());
        ZrDebugPanel.Create();
        ZrSystemInfoPanel.Create();
        Step("the battle's traffic and switches", () =>
        {
            BattleChatCtrl.GetInstance()!.RobotRandomSendMsg();
            var switches = Show("BuildOut/BattleTemplates/BattleOption");
            switches.Transform.LocalPosition = new Vector3(560, 160, 0);
            switches.Get<BattleOption>()!.InitPanel();
        });
        Step("pause and inspect", () =>
        {
            // The ray runs along Z at height 1 through the middle of the field and is drawn for
            // five seconds, long enough to outlast the clicks that follow.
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
            // Sets the control's value directly, once its tab is open, so the change shows there.
            SceneObject.FindFirst<ZrSystemInfoPanel>()!.vSyncCount.Value = 2;
        });
    }
}
