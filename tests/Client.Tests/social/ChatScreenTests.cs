using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class ChatScreenTests : CompanyTest
{
    private const string Routes = ChatSystem.Routes;

    private static readonly Vector2 ListMiddle = new(960, 540);

    private static ChatDialogCtrl Dialog => ChatDialogCtrl.instance!;

    private static List<ChatMsgCtrl> Items => Dialog.SceneObject.GetAllInChildren<ChatMsgCtrl>();

    [Fact]
    public void The_Enter_that_opens_the_chat_sends_nothing_and_the_strip_counts_what_was_missed()
    {
        Company.OpenLobby();
        Company.Say(BoId, new string('x', 40));
        Read("Bo:" + new string('x', 26));
        Assert.Equal("1", OnScreen<MainSceneMiniChatDialog>()!.TxtNewMsgCount.Value);

        Pilot.Press(KeyCode.Return);
        Pilot.Wait(1);
        Assert.NotNull(ChatDialogCtrl.instance);
        Assert.False(Pilot.Sees("\"Write something first.\"") || Pilot.Sees("MiniChatDialog/New"));
    }

    [Fact]
    public void A_private_message_beside_the_open_chat_is_announced_on_its_tab_alone()
    {
        OpenChat();
        Company.Write(BoId, "Psst");
        Pilot.WaitFor("Tabs/Private/New");

        Click("ChatDialog/Box/Close");
        Pilot.Wait(0.5);
        Assert.False(Pilot.Sees("MiniChatDialog/Unread"));
    }

    [Fact]
    public void Pulling_and_the_wheel_page_back_and_a_new_message_leaves_the_place_as_it_is()
    {
        for (int number = 0; number < 25; number++)
        {
            Company.Say(BoId, $"Line {number}");
            TypeOnServer("clock +2s");
        }
        OpenChat();
        Assert.Equal(10, Items.Count);

        for (int pull = 0; pull < 3 && Items.Count == 10; pull++)
        {
            Pilot.Drag(new(1450, 850), new(1450, 200));
            Pilot.Wait(1);
        }
        Assert.Equal(20, Items.Count);

        Pilot.Hover(ListMiddle);
        Pilot.Until("the first page", () =>
        {
            Pilot.Wheel(5);
            return Pilot.Sees("\"No earlier messages.\"");
        });
        Pilot.Wait(1);
        var place = Pilot.WaitFor("\"Line 0\"").Transform.Position;
        Company.Say(BoId, "Anybody?");
        Pilot.Wait(1);
        Assert.Equal(
            (26, place, "1"), (Items.Count, Pilot.WaitFor("\"Line 0\"").Transform.Position, Dialog.TxtMsgPopCount.Value));

        Click("Public/Unseen");
        Assert.True(Dialog.layoutCtrl.IsAtNewest && !Dialog.MsgPop.Active);
    }

    [Fact]
    public void Words_in_Arabic_script_stay_as_they_were_written_and_nothing_pretends_to_translate_them()
    {
        OpenChat();
        Company.Say(BoId, "سلام");
        string shown = Pilot.WaitFor("Bubble/Words").Get<Text>()!.Value;
        Click("Translate/Offer");

        Read("This server has no translation service.");
        Assert.Equal("سلام", shown);

        Answer("order.logic_googleTools.on_translateText", Json("{'translatedText': 'Peace'}"));
        Click("Translate/Offer");
        Assert.True(Pilot.Sees("\"Peace\"") && !Pilot.Sees("Translate/Offer"));
    }

    [Fact]
    public void An_open_challenge_is_accepted_from_its_line()
    {
        OpenChat();
        Bo.Call(Routes + "on_addChatInfo", new() { ["channel"] = "CHANNEL_WORLD", ["chatType"] = 2, ["content"] = "Anybody?" });
        Click("VsMsgItem/Fight");

        AwaitDuel();
        Assert.Null(ChatDialogCtrl.instance);
    }

    [Fact]
    public void A_waiting_challenge_puts_the_tab_back_and_a_refused_one_holds_nobody()
    {
        OpenChat(() => Company.Write(BoId, "Well?"));
        Bo.Call("main.logic_friend.on_blackFriend", NamingMe);
        Click("Foot/Duel", "PKBoxUI/Box/Ok");
        Read("This player is not taking your messages.");
        Assert.False(Pilot.Sees("Challenge") || ChatSystem.GetInstance().hasPrivateCurVs);

        Click("Tabs/World", "Foot/Duel", "PKBoxUI/Box/Ok", "Tabs/System");
        Assert.Equal([false, true, false, false, false], Dialog.Tabs.Select(tab => tab.IsOn));
    }

    [Fact]
    public void Enter_keeps_the_words_while_the_tab_has_no_line_to_write_in()
    {
        OpenChat();
        Dialog.inputMsg.Value = "Anybody?";
        foreach (string tab in (string[])["System", "Private"])
        {
            Click("Tabs/" + tab);
            Pilot.Wait(0.5);
            Pilot.Press(KeyCode.Return);
            Pilot.Wait(0.5);
            Assert.Equal("Anybody?", Dialog.inputMsg.Value);
        }
        Assert.Empty(Bo.Pushes);
    }

    [Fact]
    public void The_support_is_read_by_nobody_else_and_its_answer_comes_to_the_tab()
    {
        OpenChat();
        Click("Tabs/Service");
        Pilot.Expect("ServiceTip");
        Send("I am stuck.");
        Read("I am stuck.");
        TypeOnServer("support Ann Try again.");

        Read("Try again.");
        Assert.Empty(Bo.Pushes);
    }

    [Fact]
    public void Private_messages_are_counted_for_a_closed_conversation_and_below_the_view()
    {
        string cy = Company.Meet("Cy");
        OpenChat(() =>
        {
            for (int number = 0; number < 12; number++)
                Company.Write(BoId, $"Line {number}");
        });
        Company.Write(cy, "Psst");
        Company.Write(cy, "Psst!");
        Pilot.Wait(1);
        Assert.Equal([2, 0], Dialog.SceneObject.GetAllInChildren<PrivateChatItemCtrl>().Select(row => row.msgNumber));

        Pilot.Drag(new(1150, 800), new(1150, 300));
        Pilot.Wait(2);
        Company.Write(BoId, "Still there?");
        Click("Talk/Unseen");
        Read("Still there?");
        Assert.False(Pilot.Sees("Talk/Unseen"));

        Click("PrivateChatItem/Remove");
        Assert.Single(Dialog.SceneObject.GetAllInChildren<PrivateChatItemCtrl>());
        Assert.Equal(13, PrivateChatStore.HistoryWith(BoId).Count);
    }

    [Fact]
    public void A_shared_achievement_opens_its_card()
    {
        OpenChat();
        var earned = Server.Run(() =>
            MessageJson.Write(Server.Get<Achievements>().Count(Me.PlayerID, Deed.Win, LocalServer.Language.en, times: 30)));
        var achievement = AchieveData.Of(((List<object?>)MessageJson.Read(earned)!)[0]);
        AchieveSharing.Share(achievement);
        Click("Tabs/System", "TextMsgItem/Bubble");

        Read(achievement.Desc);
    }

    [Fact]
    public void Whoever_is_taken_off_line_with_the_private_tab_open_reads_why()
    {
        OpenChat();
        Click("Tabs/Private");
        TypeOnServer("push BROADCAST_OFF_LINE \"You logged in elsewhere\"");
        Pilot.WaitFor("LogonQuick");
        Pilot.Wait(2);

        Read("You logged in elsewhere");
    }

    [Fact]
    public void A_shared_battle_that_does_not_open_leaves_the_player_in_the_chat()
    {
        OpenChat();
        var battle = DemoReports.Write(Server, Pilot, BattleTeam.One);
        ChatSystem.GetInstance().SendChatMessage("A close one.", ChatChannel.CHANNEL_WORLD, ChatDataType.Report,
            new MessageMap { ["viewCount"] = 0, ["strReport"] = battle.Serialize() }, null, null);
        Pilot.WaitFor("ReportMsgItem");
        Server.Run(() => Server.Get<Database>().Execute($"DELETE FROM replays"));
        Click("ReportMsgItem/Play");
        Read(LangDicReport.replayUnavailable.value);
        AssertLogged("404");

        foreach (string words in (string[])["Hello?", "Are you there?"])
        {
            TypeOnServer("clock +2s");
            Company.Say(BoId, words);
        }
        Read("Bo:Are you there?");
    }

    private void OpenChat(Action? inTheLobby = null)
    {
        Company.OpenLobby();
        inTheLobby?.Invoke();
        Click("MiniChatDialog");
        Pilot.Wait(1);
    }
}
