using Arvenhold.Client.Social;
using Arvenhold.LocalServer;
using static Arvenhold.Client.Social.ZrVoiceManager;

namespace Arvenhold.Game.Gallery.Pages;

/// <summary>A duel with the voice controls that only a voice service brings. The service is a simulated one.</summary>
public sealed class VoicePage : LobbyFeaturePage
{
    private readonly SimulatedVoiceService _service = new();

    protected override void Build()
    {
        OpenGame();
        Backdrop.Active = false;
        string pid = DemoPlayer.LogIn(Pilot).PlayerID;
        ConfigSystem.GetInstance().InitConfig(new(new ConfigModule().GetConfig())
        {
            [Zr_CONFIG_NEED_INIT] = "1", [Zr_CONFIG_NEED_REALTIME_IN_BATTLE] = "1", [Zr_CONFIG_NEED_VOICE_MSG_IN_BATTLE] = "1",
        });
        inst.InstalledService = _service;
        inst.Init(pid);
        new Sparring { Mode = BattleMode.Vs }.Start(DemoPlayer.Server, Pilot);
        Pilot.Wait(2);

        Step("hold to speak", () =>
        {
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
            Pilot.Click(SceneObject.FindAll<battleChatDanmuItem>().Single().VoiceTextBg.Rect.ScreenBounds().Center);
            Pilot.Until("the download", () => _service.Accepted.Contains(VoiceOperation.Download));
        });
        Step("join the voice room", () =>
        {
            Click("FunBtns/Fold", "Column/Voice");
            Pilot.Until("the open microphone", () => _service.IsMicOpen);
        });
        Step("leave it", () =>
        {
            Click("Column/Voice");
            Pilot.Until("the room to be left", () => GetLastRoomName() == "");
        });
    }
}
