/*
 * Plays the voice controls in a sparring duel against a simulated service. The service is
 * installed before the duel starts, so the battle finds it there. The steps record a message, send
 * it by letting go, listen to it, and then join and leave the voice room; where the service has to
 * act, they wait for its state and not for a fixed time.
 */
namespace Arvenhold.Game.Gallery.Pages;

/// <summary>A duel with the voice controls that only a voice service brings. The service is a simulated one.</summary>
public sealed class VoicePage : LobbyFeaturePage
{
    protected override void Build()
    {
        OpenGame();
        Backdrop.Active = false;
        DemoPlayer.LogIn(Pilot);
        var service = SimulatedVoiceService.Install();
        new Sparring { Mode = BattleMode.Vs }.Start(DemoPlayer.Server, Pilot);
        Pilot.Wait(2);

        Step("hold to speak", () =>
        {
            // The button goes down here and stays down when the step ends. The next step lets it
            // go, so the two can't be parted or swapped.
            Pilot.Hover(Pilot.Reach("Speak"));
            Pilot.SetButton(down: true);
        });
        Step("the message crosses the screen", () =>
        {
            Pilot.SetButton(down: false);
            Pilot.Wait(3);
        });
        Step("listen to it", () =>
        {
            // Single demands exactly one message on the screen and throws otherwise. Its
            // background is clicked by position.
            Pilot.Click(SceneObject.FindAll<battleChatDanmuItem>().Single().VoiceTextBg.Rect.ScreenBounds().Center);
            Pilot.Until("the download", () => service.Accepted.Contains(VoiceOperation.Download));
        });
        Step("join the voice room", () =>
        {
            Click("FunBtns/Fold", "Column/Voice");
            Pilot.Until("the open microphone", () => service.IsMicOpen);
        });
        Step("leave it", () =>
        {
            Click("Column/Voice");
            // An empty last room name is the sign that the room has been left.
            Pilot.Until("the room to be left", () => ZrVoiceManager.GetLastRoomName() == "");
        });
    }
}
