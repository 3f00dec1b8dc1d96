/*
 * Shows two award dialogs one after the other, then a recorder panel, all on the default game
 * screen. The demo server first links the player to a QQGame account and renews the membership,
 * since the dialogs are meant for a member. The steps must run in order, because each change of
 * dialog begins with a click that closes the one before.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery;

/// <summary>The QQ Game hall's two award dialogs, for a yearly member, and the share kit's recorder panel.</summary>
public sealed class ChannelsPage : GalleryPage
{
    protected override void Build()
    {
        OpenGame();
        var (player, server) = (DemoPlayer.LogIn(Pilot), DemoPlayer.Server);
        var (uid, pid) = (player.UserID, player.PlayerID);
        server.Run(() =>
        {
            server.Get<Users>().Link(new("QQGame", uid), uid);
            server.Get<BlueMembers>().Renew(pid);
            server.Get<BlueMembers>().Renew(pid);
        });
        // The membership was changed on the server alone, so the client's player is updated before
        // a dialog reads it.
        player.UpdatePlayerData();
        QQHallAwardSceneCtrl.GetDialog().Init();

        Step("a member's welcome", () =>
        {
            Pilot.Click("Box/Close");
            // The second dialog has a Box/Close too, so the first must be gone before that path is
            // used again.
            Pilot.WaitUntilGone("QQHallAwardDialog");
            QQBlueAwardSceneCtrl.GetDialog().Init();
        });
        Step("daily gifts", () => Pilot.Click("Tabs/Day"));
        Step("level gifts", () => Pilot.Click("Tabs/Level"));
        Step("the recorder", () =>
        {
            Pilot.Click("Box/Close");
            LogicUtils.AddSceneObjectChild(App.inst.defaultPanel, "Gallery/ShareRecorder");
            Pilot.Click("ShareRecorder/Toggle");
        });
    }
}
