using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class FriendsAndMailTests : CompanyTest
{
    private const string Invite = "main.logic_player_pk.on_sendPKInvitation";

    public FriendsAndMailTests() => Company.OpenLobby();

    private Tie TieToBo => Server.Run(() => Server.Get<Ties>().Between(Me.PlayerID, BoId));

    [Fact]
    public void A_second_invitation_takes_the_tip_with_its_own_words_and_the_first_waits_in_the_box()
    {
        Bo.Call("main.logic_friend.on_makeFriend", NamingMe);
        Pilot.Wait(2);
        Bo.Call(Invite, new() { ["otherPid"] = Me.PlayerID });
        Pilot.Wait(1);
        Assert.Equal(LangDicGameTipMsg.battleInviteTip.Format("Bo"), MsgTipCtrl.GetMsgTip().Msg.Value);

        Click("MsgTip/Decline", "Bar/Messages", "MsgBoxItem/Accept");
        Assert.True(Bo.Pushes.Single(push => push.Name == "BROADCAST_PLAYER_PK").Data.Bool("isRefuse"));
        Assert.Equal((Tie.Friend, 0), (TieToBo, MsgBoxDataManager.GetInstance().InvatationCount()));
    }

    [Fact]
    public void A_request_that_is_answered_by_asking_back_leaves_the_box()
    {
        Bo.Call("main.logic_friend.on_makeFriend", NamingMe);
        Company.Open(Scenes.FriendScene);
        Click("\"Find Friends\"", "Search/Name");
        Pilot.Type("bo");
        Click("Search/Find", "FriendItem/Portrait", "Rows/Friend");

        Assert.Equal((Tie.Friend, 0), (TieToBo, MsgBoxDataManager.GetInstance().InvatationCount()));
    }

    [Fact]
    public void A_request_that_was_accepted_under_the_bell_goes_from_the_open_list_at_its_own_button()
    {
        Bo.Call("main.logic_friend.on_makeFriend", NamingMe);
        Company.Open(Scenes.FriendScene);
        Click("\"Requests\"");
        Pilot.WaitFor("Request/Accept");
        Click("Bar/Messages", "MsgBoxItem/Accept", "MsgBox/Box/Close", "Request/Accept");
        Read("Nobody here.");
        Assert.Equal(Tie.Friend, TieToBo);
    }

    [Fact]
    public void A_request_that_comes_is_in_the_open_list_and_its_sender_among_the_friends_once_the_tip_is_answered()
    {
        Company.Open(Scenes.FriendScene);
        Click("\"Requests\"");
        Read("Nobody here.");
        Bo.Call("main.logic_friend.on_makeFriend", NamingMe);
        Pilot.WaitFor("Request/Accept");

        Click("\"Friends\"");
        Read("No friends yet. Go and find some!");
        Click("MsgTip/Accept");
        Pilot.WaitFor("FriendItem/Friend");
    }

    [Fact]
    public void A_duel_is_accepted_from_the_tip()
    {
        Bo.Call(Invite, new() { ["otherPid"] = Me.PlayerID });
        Click("MsgTip/Accept");

        AwaitDuel();
    }

    [Fact]
    public void A_duel_can_be_accepted_over_the_open_chat()
    {
        Click("MiniChatDialog");
        Bo.Call(Invite, new() { ["otherPid"] = Me.PlayerID });
        Click("MsgTip/Accept");

        AwaitDuel();
    }

    [Fact]
    public void An_unanswered_duel_leaves_the_tip_after_five_seconds_and_expires_in_the_box()
    {
        Push("BROADCAST_PLAYER_PK", Json($"{{'pkId':'1','otherNickName':'Bo','endTime':'{RpcClient.inst.MainServerTime + 8}'}}"));
        Pilot.Wait(5.1);
        Assert.False(Pilot.Sees("MsgTip"));

        Click("Bar/Messages");
        Read(LangDicGameTipMsg.outOfTime.value);
        Assert.False(OnScreen<MsgBoxItemCtrl>()!.BtnConfirm.Interactable || Pilot.Sees("MsgBoxItem/Decline"));
        Click("MsgBox/Box/Close");
        Assert.Equal(0, MsgBoxDataManager.GetInstance().InvatationCount());
    }

    [Fact]
    public void Ones_own_challenge_has_no_buttons_even_when_its_time_is_up()
    {
        MsgBoxDataManager.GetInstance().AddData(
            new("Sent", "7", RpcClient.inst.MainServerTime + 2, PKMsgData.Duel, IsLocal: true));
        Click("Bar/Messages");
        Read(LangDicGameTipMsg.outOfTime.value);
        Pilot.Wait(0.5);
        Assert.False(Pilot.Sees("MsgBoxItem/Accept"));
    }

    [Fact]
    public void A_friend_can_be_challenged_again_after_declining_or_when_the_challenge_has_run_out()
    {
        Server.Run(() => Server.Get<Ties>().Set(Me.PlayerID, BoId, Tie.Friend));
        Company.Open(Scenes.FriendScene);
        string first = Challenge();
        Bo.Call("main.logic_player_pk.on_refusePKInvitation", new() { ["pkId"] = first });
        Assert.NotEqual(first, Challenge());
        Pilot.Wait(Duels.OpenToOne.TotalSeconds - 5);
        Assert.False(OnScreen<FriendItemCtrl>()!.PkBtn.Interactable);
        Challenge();

        string Challenge()
        {
            Pilot.WaitFor("Friend/Duel");
            var button = OnScreen<FriendItemCtrl>()!.PkBtn;
            Pilot.Until("the button is back", () => button.Interactable);
            Pilot.Click(button.SceneObject);
            Pilot.Until("the challenge is sent", () => !button.Interactable);
            return Bo.Pushes.Last(push => push.Name == "BROADCAST_PLAYER_PK").Data.Text("pkId");
        }
    }

    [Fact]
    public void A_refused_challenge_says_so_in_the_box_and_goes_when_that_closes()
    {
        Company.Say(BoId, "Hail");
        Click("MiniChatDialog", "Sender/Portrait", "Rows/Fight", "ChatDialog/Box/Close", "Bar/Messages");
        Assert.False(Pilot.Sees("MsgBoxItem/Accept"));
        var invitation = Bo.Pushes.Single(push => push.Name == "BROADCAST_PLAYER_PK").Data;
        Bo.Call("main.logic_player_pk.on_refusePKInvitation", new() { ["pkId"] = invitation.Text("pkId") });

        Read(LangDicGameTipMsg.beRefused.value);
        Click("MsgBox/Box/Close");
        Assert.Empty(MsgBoxDataManager.GetInstance().GetAllData());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_robot_of_the_map_takes_a_duel_unless_the_player_has_logged_out(bool logsOut)
    {
        var robot = new PlayerSimpleData(
            "-7", "Stranger", isRobot: true, null, "3", "1", 0, 0, 0, Server.Get<Robots>().All[0].Id, "", "");
        PlayerHeadBoxCtrl.GetInstance().Show(robot, Vector3.Zero, null, isHidePrivateChat: false, inStageScene: true);
        Assert.False(Pilot.Sees("Rows/Talk"));
        Click("Rows/Fight");
        if (logsOut)
            App.inst.BackToLogonScene(isLogoutFromGame: true);
        Pilot.Wait(4);

        Assert.Equal(logsOut ? 0 : 1, Server.Run(() => Server.Get<Battles>().All.Count()));
    }

    [Fact]
    public void A_double_click_on_an_answer_does_not_answer_the_next_person_too()
    {
        Server.Run(() =>
        {
            foreach (var robot in Server.Get<Robots>().All.Take(3))
                Server.Get<Ties>().Set(robot.Id, Me.PlayerID, Tie.Asked);
        });
        Company.Open(Scenes.FriendScene);
        Click("\"Requests\"");

        var button = Pilot.Reach("Request/Accept");
        Pilot.Click(button);
        Pilot.Wait(0.2);
        Pilot.Click(button);
        Pilot.Wait(1);

        Assert.Equal(2, Server.Run(() => Server.Get<Ties>().Towards(Me.PlayerID, Tie.Asked).Count));
    }

    [Fact]
    public void A_head_box_says_why_the_server_did_not_tell_how_the_two_stand()
    {
        Refuse("main.logic_friend.on_CheckPlayerHeadBox", "Not now.");
        Company.Open(Scenes.FriendScene);
        Click("\"Find Friends\"", "Search/Name");
        Pilot.Type("bo");
        Click("Search/Find", "FriendItem/Portrait");
        Read("Not now.");
    }

    [Fact]
    public void Whoever_has_friends_is_first_shown_the_best_matches_and_a_list_stays_until_the_next_has_come()
    {
        Company.Meet("Cy", Tie.Friend);
        Company.Open(Scenes.FriendScene);
        Pilot.WaitFor("FriendItem/Friend");
        Delay("main.logic_friend.on_recommendFriendList", 2);
        Click("\"Find Friends\"");
        Pilot.Expect("FriendItem/Friend");

        Click("Search/Others");
        Pilot.Wait(5);
        Assert.Equal(0, Received("main.logic_friend.on_recommendFriendList")[0].Int("waveIndex"));
        Assert.False(Pilot.Sees("FriendItem/Friend"));
    }

    [Fact]
    public void A_player_is_found_blocked_and_let_off_again()
    {
        Company.Open(Scenes.FriendScene);
        Click("\"Find Friends\"", "Search/Name");
        Pilot.Type(" bo ");
        Click("Search/Find", "Search/Others");
        Assert.Equal([("bo", 0), ("bo", 1)],
            Received("main.logic_friend.on_searchFriend").Select(search => (search.Text("name"), search.Int("waveIndex"))));

        Click("Search/Find", "FriendItem/Portrait", "Rows/Black", "\"OK\"", "\"Blocked\"");
        Assert.Equal(Tie.Blocked, TieToBo);
        Click("Blocked/Unblock", "\"OK\"");
        Read("Nobody here.");
        Assert.Equal(Tie.None, TieToBo);
    }

    [Fact]
    public void Claiming_all_marks_nothing_until_it_has_worked_and_finished_letters_can_be_deleted()
    {
        foreach (string letter in (string[])["season", "company", "season", "company"])
            Company.Mail(letter);
        Company.Open(Scenes.MailBoxScene);
        Click("MailItem/Delete");
        Read("Letters: 3/200");

        int gold = Me.UserGoldCoin;
        Refuse("main.logic_mailBox.on_openAllMails", "Not now.");
        Click("OpenAll");
        Pilot.Expect("MailItem/Claim");
        Restore("main.logic_mailBox.on_openAllMails");
        Click("OpenAll");
        while (Pilot.Sees("ShowResDialog"))
        {
            TakeReward();
            Pilot.Wait(1);
        }
        Read($"{gold + 200}");

        Click("DeleteAll");
        Read("No letters today.");
        Assert.Equal(0, Server.Run(() => Server.Get<RedPoints>().Count(Me.PlayerID, RedPointinfoType.MailTip)));
    }
}
