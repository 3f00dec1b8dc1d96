using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class ChatTests : PlayerTest
{
    private static ChatSystem Chat => ChatSystem.GetInstance();

    [Fact]
    public void Records_stay_in_order_a_known_id_replaces_and_a_malformed_one_is_skipped()
    {
        foreach (string record in
            (string[])["'id':'b','createTime':9", "'id':'a','createTime':9", "'id':'c'", "'id':'b','createTime':2"])
            Chat.GetChatDataFromRst(Json($"{{{record},'chatType':0,'channel':'CHANNEL_WORLD','content':''}}"));

        AssertLogged("createTime");
        Assert.Equal(["b", "a"], Chat.ChatDataList.Select(record => record.id));
    }

    [Fact]
    public void A_lapsed_challenge_is_withdrawn_once_and_frees_the_player_with_no_row_on_screen()
    {
        Cookie.InitCookiesPrivate(Me.PlayerID);
        Chat.GetChatDataFromRst(
            Json($"{{'id':'1','pidSender':'{Me.PlayerID}','chatType':2,'channel':'CHANNEL_WORLD','content':'',"
            + $"'createTime':1,'param':'0,0,{RpcClient.inst.MainServerTime + 3}'}}"));
        Assert.True(Chat.hasCurVs);
        RpcClient.inst.MainServerTimeMS += 3000;
        World.RunSeconds(2);

        Assert.False(Chat.hasCurVs);
        Assert.Single(Received("main.logic_chat.on_CanncelVs"));
    }

    [Fact]
    public void Back_after_a_lost_line_the_chat_is_heard_again()
    {
        const string enter = ChatSystem.Routes + "on_enter_channel";
        Chat.Listen();
        ChatDialogCtrl.Show(isPrivateChat: false);
        RunUntil(() => Received(enter).Count == 1);

        DropConnection();
        Server.Get<Sessions>().Find("ann")!.Leave();
        RunUntil(() => Received(enter).Count == 2);
        Server.Run(() =>
            Server.Get<ChatLog>().Post(new(ChatChannel.CHANNEL_WORLD, ChatDataType.Normal, "", "Still there?")));
        RunUntil(() => Chat.Preview?.content == "Still there?");
    }

    [Fact]
    public void Words_that_could_not_be_sent_are_kept_in_the_line_to_write_in()
    {
        ChatDialogCtrl.Show(isPrivateChat: false);
        Refuse("main.logic_chat.on_addChatInfo", "The censor is asleep.");
        ChatDialogCtrl.instance!.inputMsg.Value = "Well met";
        Pilot.Click("Foot/Send");
        Pilot.WaitFor("\"The censor is asleep.\"");

        Assert.Equal("Well met", ChatDialogCtrl.instance.inputMsg.Value);
    }

    [Fact]
    public void A_late_page_of_private_messages_is_stored_for_its_own_partner_and_only_once()
    {
        var (bo, cy) = (Writer("Bo"), Writer("Cy"));
        Delay("main.logic_chat.on_getPrivateChatMessages", 3);
        ChatDialogCtrl.Show(isPrivateChat: true);
        Pilot.Click("\"Bo\"");
        World.RunSeconds(5);
        Assert.True(Pilot.Sees("\"I am Bo\"") && !Pilot.Sees("\"I am Cy\""));

        PrivateChatStore.Merge(bo, PrivateChatStore.HistoryWith(bo));
        Preferences.Close();
        Assert.Equal("I am Bo", Assert.Single(PrivateChatStore.HistoryWith(bo)).content);
        Assert.Equal("I am Cy", Assert.Single(PrivateChatStore.HistoryWith(cy)).content);
    }

    [Theory]
    [InlineData("<urlStart>https://example.org/a<urlEnd>", "https://example.org/a")]
    [InlineData("<urlStart>file:///bin/sh<urlEnd>", null)]
    [InlineData("<urlStart>https://example.org/a", null)]
    public void A_letter_offers_only_web_links(string text, string? link) =>
        Assert.Equal(link, MailContentCtrl.TakeLink(text).Link);

    [Theory]
    [InlineData(59, "59s ago")]
    [InlineData(60, "1m ago")]
    [InlineData(86399, "23h ago")]
    [InlineData(31104000, "1y ago")]
    public void Time_away_is_told_in_its_largest_unit(int seconds, string text) =>
        Assert.Equal(text, FriendData.AwayText(seconds));

    private string Writer(string name) => Server.Run(() =>
    {
        string pid = Server.Get<LocalServer.Players>().Create(name, "7", name, faceId: 1).Id;
        Server.Get<PrivateChatModule>().Deliver(pid, Me.PlayerID, PrivateMsgType.TextMsg, new() { ["content"] = $"I am {name}" });
        return pid;
    });
}
