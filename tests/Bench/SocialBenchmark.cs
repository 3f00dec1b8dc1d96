/*
 * Times the chat, friend and mail screens with long lists, against the local server. Run logs a
 * player in, has the demo company supply a partner to talk to, and then calls the measurements one
 * after another. They share the pilot, the company and the chat system, so their order counts:
 * MergeRecords empties the chat list that ScrollMessages fills, and ScrollMessages opens the
 * dialog that KeepPrivateMessages goes on with and closes.
 */
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Bench;

public sealed class SocialBenchmark : Benchmark
{
    private readonly Pilot _pilot = new();
    /// <summary>
    /// Null until Run has logged in, because the company needs the running server. The methods
    /// below may only be called after that.
    /// </summary>
    private DemoCompany _company = null!;

    public override string Summary =>
        "1,000 chat records, 200 messages on screen, 5,000 private ones, 300 friends and 200 letters.";

    private static ChatSystem Chat => ChatSystem.GetInstance();

    protected override void Run()
    {
        GameScene.Open();
        DemoPlayer.LogIn(_pilot);
        _company = new(DemoPlayer.Server, _pilot);
        _company.OpenLobby();
        string maren = _company.Meet("Maren");
        MergeRecords(maren);
        ScrollMessages(maren);
        KeepPrivateMessages(maren);
        ListFriends();
        ListLetters();
    }

    /// <summary>
    /// The id depends on the number alone, so two records of one number count as the same message:
    /// 7 gives "0000000007".
    /// </summary>
    private static MessageMap Record(string pid, int number, int time) => new()
    {
        ["id"] = $"{number:D10}", ["pidSender"] = pid, ["chatType"] = 0, ["channel"] = "CHANNEL_WORLD", ["createTime"] = time,
        ["content"] = $"This is message {number}.", ["playerTittle"] = "RankIconS_01",
    };

    private static T Find<T>() where T : Component => SceneObject.FindAll<T>().Single();

    private static void RunFrame()
    {
        World.Current.RunFrames();
        // A frame of the world does not build the draw list by itself here, so it is built
        // explicitly to count the cost of drawing the lists.
        UIDrawList.Current.Build();
    }

    /// <summary>
    /// Each of the 600 measured frames moves the content by one more step. The sign of the step
    /// sets the direction, which differs between the lists.
    /// </summary>
    private void Scroll(string what, UIRect content, float step) => Measure(what, 600, () =>
    {
        content.AnchoredPosition += new Vector2(0, step);
        RunFrame();
    });

    private void MergeRecords(string pid)
    {
        // 7919 and 1000 have no common factor, so the times are 0 to 999 in mixed order, without a
        // repeat: 0, 919, 838 and so on. The merge thus meets records that are not sorted.
        var records = Enumerable.Range(0, 1000).Select(number => Record(pid, number, time: number * 7919 % 1000)).ToList();
        // The second pass brings the same ids again, so it measures finding and replacing instead
        // of adding.
        foreach (string what in (string[])["merging 1,000 records", "replacing them"])
            Measure(what, 1, () => records.ForEach(record => Chat.GetChatDataFromRst(record)));
        // Otherwise the 1,000 records would be listed along with the 200 of ScrollMessages.
        Chat.ChatDataList.Clear();
    }

    private void ScrollMessages(string pid)
    {
        for (int number = 0; number < 200; number++)
            Chat.GetChatDataFromRst(Record(pid, number, time: number));
        ChatDialogCtrl.Show(isPrivateChat: false);
        _pilot.Frames(10);
        Measure("a frame while 200 messages are listed", 190, RunFrame);
        Scroll("a frame of scrolling them", ChatDialogCtrl.instance!.layoutCtrl.Content, -37);
    }

    private void KeepPrivateMessages(string pid)
    {
        PrivateChatStore.Merge(pid, Enumerable.Range(0, 5000)
            .Select(number => new PrivateChatEntity { msgTime = $"{number}", content = $"This is message {number}." }));
        // Written after the 5,000, this text is what the measurement below waits for, so the time
        // ends when the message is on screen and not when the panel is merely asked for.
        _company.Write(pid, "One more.");
        Measure("opening 5,000 private messages", 1, () =>
        {
            ChatDialogCtrl.Show(isPrivateChat: true);
            _pilot.WaitFor("\"One more.\"");
        });
        Measure("storing another", 20,
            () => PrivateChatStore.Merge(pid, [PrivateChatEntity.Own(PrivateMsgType.TextMsg, "Hail")]));
        Measure("closing the panel", 1, () =>
        {
            ChatDialogCtrl.instance!.PrivateChat.SceneObject.Active = false;
            // The frame belongs to the measurement, since hiding the panel may leave work to the
            // next frame.
            RunFrame();
        });
        ChatDialogCtrl.instance!.CloseChatSys();
        _pilot.Wait(1);
    }

    private void ListFriends()
    {
        for (int number = 0; number < FriendModule.MostFriends; number++)
            _company.Meet($"Friend{number}", Tie.Friend);
        Open("300 friends", Scenes.FriendScene, "FriendItem");
        Scroll("a frame of scrolling the friends", Find<FriendScene>().ScrollCtrl.ItemParent, 37);
        // Hidden rows count too, so the number shows how many row objects the list really made for
        // its friends.
        Report("friend rows", Find<FriendScene>().SceneObject.GetAllInChildren<FriendItemCtrl>(includeInactive: true).Count, "");
    }

    private void ListLetters()
    {
        for (int number = 0; number < MailModule.Capacity; number++)
            _company.Mail("welcome");
        Open("200 letters", Scenes.MailBoxScene, "MailItem");
        Scroll("a frame of scrolling the letters", Find<MailBoxSceneCtrl>().Letters.ItemParent, 30);
    }

    private void Open(string what, string scene, string row)
    {
        Measure($"opening {what}, the server included", 1, () =>
        {
            ZrSceneManager.inst.Forward(scene);
            // The time runs until a row is there, which includes the request, the server's answer
            // and the building of the list.
            _pilot.WaitFor(row);
        });
        _pilot.Wait(1);
    }
}
