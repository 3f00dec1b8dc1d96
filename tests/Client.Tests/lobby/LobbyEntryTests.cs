/*
 * Checks what happens around entering the lobby: what is fetched and uploaded, how a failed or
 * late reply is handled, and which greetings, badges and rewards appear. Most tests change Reply,
 * the cookies or the server first and then call EnterLobby, which hands Reply out as the answer of
 * the entry route. What follows is judged by the requests the server received and by what Pilot
 * sees.
 */
using System.Security.Cryptography;

namespace Arvenhold.Client.Tests;

public sealed class LobbyEntryTests : LobbyTest
{
    private const string RulesRoute = "main.logic_open_battle.on_getOpenInfo", UploadRoute = "main.logic_cookie.on_logCookies";

    [Theory]
    [InlineData(MainScene.FromLogOn, 0)]
    [InlineData(null, 1)]
    public void The_record_is_refreshed_unless_login_has_just_brought_it(string? parameter, int refreshes)
    {
        // Requests made before the entry are subtracted, so only those of the entry itself count.
        int before = Received(RecordRoute).Count;
        EnterLobby(parameter);
        Assert.Equal(refreshes, Received(RecordRoute).Count - before);
    }

    [Fact]
    public void Badges_lead_to_an_award_for_inviting_friends()
    {
        Server.Run(() =>
        {
            string friend = Server.Get<LocalServer.Players>().Create("bo", "7", "Bo", faceId: 1).Id;
            // Reply was fetched in the constructor, before this row existed, so the entry answer
            // does not tell of the invitation.
            Server.Get<LocalServer.Database>().Execute($"INSERT INTO invitations VALUES ({Me.PlayerID}, {friend})");
        });
        EnterLobby();
        Pilot.Expect("Main/Awards/Dot");
        Pilot.Click("Main/Face");
        Pilot.WaitFor("Invite/Badge/Number");
    }

    [Fact]
    public void The_store_is_uploaded_without_any_credential()
    {
        // All credential keys get the same value, so one search of the upload covers them all. The
        // ordinary entry "ann" proves that the upload was not simply empty.
        foreach (string key in CredentialKeys.All)
            Cookie.SetPublic(key, "s3cret");
        Cookie.SetPublic("Username", "ann");
        EnterLobby();

        string upload = MessageJson.Write(Received(UploadRoute).Single().AsMap());
        Assert.Contains("ann", upload);
        Assert.DoesNotContain("s3cret", upload);
    }

    [Fact]
    public void A_store_that_is_too_long_for_one_message_is_uploaded_all_the_same()
    {
        // 100,000 random bytes make 200,000 hex digits. Being random, they cannot be compressed
        // below about 100,000 bytes, so the text stays long on its way.
        string diary = Convert.ToHexString(RandomNumberGenerator.GetBytes(100_000));
        Cookie.SetPublic("Diary", diary);

        EnterLobby();

        Assert.Equal(diary, Received(UploadRoute).Single()["common"].Text("Diary"));
    }

    [Fact]
    public void A_failed_entry_is_told_and_asked_for_again()
    {
        // Go is used here instead of EnterLobby, which would set an answer for the very route that
        // has to fail.
        Refuse(EnterRoute, "ERROR_DOWN");
        Go(Scenes.MainScene);
        AssertLogged("ERROR_DOWN");
        Assert.Null(Lobby.CurrentPage);

        Restore(EnterRoute);
        Click("\"Try Again\"");
        RunUntil(() => Lobby.CurrentPage != null);
    }

    [Fact]
    public void An_old_lobby_leaves_the_new_one_alone_and_neither_answers_a_return()
    {
        // The mall goes beneath the lobby, so that a return would have somewhere to lead if the
        // lobby let it.
        Build(Scenes.MallScene);
        Go(Scenes.MallScene);
        EnterLobby();
        var old = Lobby;
        ZrSceneManager.inst.ReplaceScene(Scenes.MainScene);
        World.RunSeconds(2);
        // The variable old still holds the first lobby and equals null only because that object
        // has been destroyed. Its end must not clear the instance that the new lobby has set.
        Assert.True(old == null && Lobby != null);

        ZrSceneManager.inst.ReturnScene();
        World.RunSeconds(1);
        Assert.Equal(Scenes.MainScene, Top.cmd);
    }

    [Fact]
    public void A_reply_that_comes_after_the_player_has_left_changes_nothing()
    {
        Build(Scenes.MallScene);
        // Go runs the world for 2 seconds, so a delay of 3 lets the player leave first; the reply
        // then arrives during the second Go, before the check.
        Delay(EnterRoute, 3);
        EnterLobby();
        Go(Scenes.MallScene);
        Assert.False(Pilot.Sees("RightButtons") || App.inst.defaultGuideIngoreBgPanel.Active);
    }

    [Fact]
    public void A_returning_player_is_greeted_and_given_the_cards_once()
    {
        Reply["awardCardCount"] = "3";
        EnterLobby();
        AssertShown(LangDicGuideTrain.oldPlayerGetCard.value);
        Pilot.Click("MysteryTipDialog");
        Assert.Contains("3", TakeReward());

        // A turn to another page must not bring the greeting back.
        Click("Turn/Next");
        Assert.False(Pilot.Sees("MysteryTipDialog") || App.inst.defaultGuideIngoreBgPanel.Active);
    }

    [Theory]
    [InlineData(BattleMode.Train, null)]
    [InlineData(BattleMode.KnockoutGame, "Opens at level 10")]
    [InlineData(BattleMode.ManyToMany, "Locked")]
    public void The_first_check_fetches_the_opening_rules_and_a_missing_mode_is_locked(BattleMode mode, string? tip)
    {
        bool isEntered = false;
        BattleModeOpenManager.GetInstance().CheckIsOpen(mode, () => isEntered = true);
        World.RunSeconds(0.5);
        // A null tip stands for an open mode, whose callback must run. For the other two the
        // callback must stay out and the tip must say why.
        Assert.Equal(tip == null, isEntered);
        if (tip != null)
            AssertShown(tip);
    }

    [Fact]
    public void Without_the_opening_rules_the_player_is_sent_back_to_the_login()
    {
        Refuse(RulesRoute, "ERROR_DOWN");
        BattleModeOpenManager.GetInstance().InitBattleModeOpendata();
        Pilot.WaitFor($"\"{LangDicCommon.dataGetErrorLogonAgainTip.value}\"");
        // Nothing is clicked after the message, so the game has to leave by itself.
        RunUntil(() => !App.IsInGame);
    }

    [Fact]
    public void Collected_tribute_greys_the_chest_until_the_next_day_brings_more()
    {
        ((MessageMap)Reply["starDic"]!)["nextTime"] = RpcClient.inst.MainServerTime + 20;
        // Collecting becomes possible again 20 seconds after the setup, soon enough for the test
        // to wait for it. This is the answer the chest then finds when it asks anew.
        Answer("main.util_main.on_refreshRobber", Json("{'canGet': 'True', 'nextTime': 2147483647}"));
        EnterLobby();
        var chest = OnScreen<StarBoxCtrl>()!.BoxBG.Get<Graphic>()!;
        Assert.Equal((false, true), (chest.IsGrey, OnScreen<StarBoxCtrl>()!.TipTxt.Value != ""));
        Click("StarBox");
        Click("Box/Claim");
        TakeReward();
        Pilot.WaitFor("\"560\"");

        Click("Turn/Next");
        Click("Turn/Last");
        // The same chest object is read after a page forward and back, so its grey must outlast
        // the page change.
        Assert.True(chest.IsGrey);
        RunUntil(() => !chest.IsGrey);
    }
}
