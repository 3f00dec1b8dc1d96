/*
 * Fills a player's friends screen from the server's side and then visits its lists, the invitation
 * tips and the message box. The other players are met before the lobby and the friends scene open,
 * so the lists have their entries from the start. Steps move between lists with OpenTab, and
 * Invite pushes an invitation as the server would.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery.Pages;

/// <summary>The four lists of the friends screen, and invitations in the tip and in the message box.</summary>
public sealed class FriendsPage : LobbyFeaturePage
{
    protected override void Build()
    {
        OpenGame();
        DemoPlayer.LogIn(Pilot);
        var (server, company) = (DemoPlayer.Server, new DemoCompany(DemoPlayer.Server, Pilot));
        company.Meet("Maren", Tie.Friend, player => player with { Signature = "Never the same deck twice." });
        // Lies between two meetings, so Maren was met three hours before the others by the
        // server's clock.
        DemoPlayer.Command("clock +3h");
        company.Meet("سلمى", Tie.Friend);
        company.Meet("Grumbold", Tie.Blocked);
        // The id is kept because the friend request pushed later has to name this player.
        string lin = company.Meet("林霜", Tie.Asked);
        company.OpenLobby();
        company.Open(Scenes.FriendScene);

        Step("requests", () => OpenTab(1));
        Step("people to befriend", () =>
        {
            OpenTab(2);
            Click("Stranger/Ask");
        });
        Step("the black list", () =>
        {
            OpenTab(3);
            Click("Blocked/Unblock");
        });
        Step("an invitation", () =>
        {
            // Dismisses the alert that unblocking left open, before the tabs are used again.
            Pilot.Click("AlertBox/Box/Cancel");
            Pilot.Wait(1);
            OpenTab(0);
            Invite("BROADCAST_MAKE_FRIEND", "林霜", lin);
            Invite("BROADCAST_PLAYER_PK", "Maren", "1");
        });
        Step("the message box", () => Click("Bar/Messages"));
        Step("a challenge while the chat is open", () =>
        {
            Click("MsgBox/Box/Close");
            Pilot.Wait(1);
            ChatDialogCtrl.Show(isPrivateChat: false);
            Pilot.Wait(1);
            Invite("BROADCAST_PLAYER_PK", "Maren", "2");
            Pilot.Wait(8);
        });

        // One id fills both friendId and pkId, so the same map serves a friend request and a
        // challenge. The invitation ends 30 seconds after the server time the client knows.
        void Invite(string push, string name, string id) => server.Get<Connections>().PushToAll(push, new MessageMap
        {
            ["otherNickName"] = name, ["friendId"] = id, ["pkId"] = id, ["endTime"] = RpcClient.inst.MainServerTime + 30,
        });
    }

    /// <summary>
    /// Tabs are picked by their place among the children, from 0: friends, requests, strangers,
    /// blocked. Reordering them in the scene changes what the steps open.
    /// </summary>
    private void OpenTab(int place) => Pilot.Click(Pilot.WaitFor("FriendScene/Tabs").Transform.Children[place].SceneObject);
}
