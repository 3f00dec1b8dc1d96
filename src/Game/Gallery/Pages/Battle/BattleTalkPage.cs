/*
 * Opens the chat of a battle, sends one phrase for the player and lets the robot answer, then
 * shows a single chat item by itself.
 */
namespace Arvenhold.Game.Gallery.Pages;

public sealed class BattleTalkPage : GalleryPage
{
    protected override void Build()
    {
        OpenBattle(new Sparring());
        Pilot.Click("BattleChatUI/Chat");

        Step("both sides speak", () =>
        {
            Pilot.Click("Phrases/1");
            for (int line = 0; line < 5; line++)
            {
                // Waiting comes first, so the player's phrase stands alone for two seconds before
                // the robot's first line.
                Pilot.Wait(2);
                BattleChatCtrl.GetInstance()!.RobotRandomSendMsg();
            }
        });
        Step("a line that stands still", () => Show("BuildOut/BattlePrefabs/BattleChatItem").Get<BattleChatItemCtrl>()!
            .ShowChatInfo(new BattleChatInfo("", BattleChatInfoType.Text) { ChatInfoText = "Hold the bridge!" }));
    }
}
