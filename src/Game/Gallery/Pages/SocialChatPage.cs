/*
 * Shows the chat dialog without the lobby around it, with words and shares in the world channel
 * and a private talk. Build creates the other player directly on the local server, sets the
 * client's clock and starts listening before the dialog opens. Maren's messages are posted on the
 * server, while the local player's shares go through ChatSystem. The last step returns to the
 * world tab for the chest shared in the first.
 */
using Arvenhold.Client.Social;
using Arvenhold.LocalServer;

namespace Arvenhold.Game.Gallery;

/// <summary>The chat with another player's words and shares, and a private conversation.</summary>
public sealed class SocialChatPage : GalleryPage
{
    private const string Deck = "Riders;0;4_1;101,101,101,104,104,104;6/30";

    /// <summary>
    /// Single braces are JSON and double ones are holes. The D format gives the card type as a
    /// number.
    /// </summary>
    private static readonly string Haul = $$"""{"target":[{"id":101,"num":1,"type":{{ResType.Card:D}},"isNewCard":true,"pid":"1"}]}""";

    protected override void Build()
    {
        OpenGame();
        var (me, server, chat) = (DemoPlayer.LogIn(Pilot), DemoPlayer.Server, ChatSystem.GetInstance());
        // Run hands back what its delegate returns, here the new player's id, which later messages
        // carry as their sender.
        string maren = server.Run(() => server.Get<LocalServer.Players>().Create("maren", "1", "Maren", faceId: 3).Id);
        // Sets the client's idea of server time from the server's own clock, in milliseconds, so
        // that message times are measured against the same clock.
        RpcClient.inst.MainServerTimeMS = server.Get<TimeProvider>().GetUtcNow().ToUnixTimeMilliseconds();
        // Listening starts before anything is posted, so that the messages of the steps reach the
        // client.
        chat.Listen();
        ChatDialogCtrl.Show(isPrivateChat: false);

        Step("words and shares", () =>
        {
            server.Run(() => server.Get<ChatLog>().Post(new(ChatChannel.CHANNEL_WORLD, ChatDataType.Normal, maren,
                "Has anybody found an answer to the ghosts? My towers fall before my first hero has crossed the river.")));
            Share("Try these.", ChatDataType.Corps, Deck);
            Share("What a chest!", ChatDataType.LuckValue,
                new MessageMap { ["resList"] = Haul, ["luckValue"] = 88, ["boxId"] = 1 });
            // Shares come back by way of the server, so the step ends when both the chest and the
            // deck have appeared.
            Pilot.WaitFor("LuckValueChatItem");
            Pilot.WaitFor("MsgCorpsItem");
        });
        Step("a private chat", () =>
        {
            // The three messages are delivered in one Run, in the order they should be read. The
            // map differs by kind: a challenge adds pkId, and a report adds isWin as well.
            server.Run(() =>
            {
                var post = server.Get<PrivateChatModule>();
                post.Deliver(maren, me.PlayerID, PrivateMsgType.TextMsg, new() { ["content"] = "One more before supper?" });
                post.Deliver(maren, me.PlayerID, PrivateMsgType.VSMsg, new() { ["content"] = "Ghosts again.", ["pkId"] = "1" });
                post.Deliver(maren, me.PlayerID, PrivateMsgType.VSReport, new() { ["content"] = "", ["pkId"] = "duel1", ["isWin"] = 1 });
            });
            Pilot.Click("Tabs/Private");
            Pilot.Click("Foot/Words");
            Pilot.Type("Gladly.");
            Pilot.Click("Foot/Send");
            // In quotes the target is the text shown, so this waits for the sent words themselves
            // to appear.
            Pilot.WaitFor("\"Gladly.\"");
        });
        Step("a shared chest", () =>
        {
            // The chest was shared in the world channel, and the private tab is still open from
            // the step before.
            Pilot.Click("Tabs/World");
            Pilot.Click("LuckValueChatItem");
            Pilot.Wait(2);
        });

        void Share(string words, ChatDataType type, object thing) =>
            chat.SendChatMessage(words, ChatChannel.CHANNEL_WORLD, type, thing, null, AlertManager.Show);
    }
}
