using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class RankedScreenTests : RankedTest
{
    private const string Overview = Lists + "on_getRankListData", BeginMatch = "main.logic_match.on_beginMatch";

    [Theory]
    [InlineData("0", true)]
    [InlineData("1", false)]
    public void The_rules_open_by_themselves_before_the_first_placement_battle(string battles, bool opens)
    {
        Change(Overview, reply => ((MessageMap)reply["returnBattleZoneInfo"]!)["battleCount"] = battles);

        var screen = Ladder.Open();

        Assert.Equal(opens, OnScreen<PVPRuleCtrl>() != null);
        Assert.Equal(
            ("Placement battles: 0/3", false), (screen.PlacementInfo.Progress.Value, screen.RankInfo.SceneObject.Active));
    }

    [Theory]
    [InlineData(90060, "1d 1h")]
    [InlineData(86399, "23:59:59")]
    [InlineData(3725, "01:02:05")]
    [InlineData(-50, "00:00:00")]
    public void The_countdown_shows_days_or_a_clock(int secondsLeft, string shown)
    {
        Ladder.Place(PlayerRankLevel.Gold, 600);
        var screen = Ladder.Open();
        Change(Overview, reply => reply["seasonUpdateTime"] = RpcClient.inst.MainServerTime + secondsLeft);
        RpcClient.inst.MainServerTimeMS = RpcClient.inst.MainServerTime * 1000;

        screen.InitShow();
        Pilot.Frames(3);

        Assert.Equal("Season ends in " + shown, screen.SeasonChangeTme.Value);
    }

    [Theory]
    [InlineData(10, "season_0", true)]
    [InlineData(12, "season_12", false)]
    public void The_last_two_months_are_a_background_alone(int month, string background, bool hasPicture)
    {
        var screen = Ladder.Open();

        screen.ShowSeasonPictures(new DateTime(2031, month, 9));
        Pilot.Wait(0.5);

        Assert.Equal((background, hasPicture), (screen.SeasonImgBG.Texture!.Name, screen.SeasonImg.SceneObject.Active));
        Assert.Equal("2031", screen.YearImg.Sprite!.Name);
    }

    [Fact]
    public void Without_the_seasons_data_the_player_is_told_and_may_try_again()
    {
        var screen = Ladder.Open();
        Refuse(Overview, "The clerk is out");
        screen.InitShow();
        Pilot.WaitFor("\"The clerk is out\"");
        AssertLogged("The clerk is out");
        screen.SeasonChangeTme.SetText("");

        Restore(Overview);
        Pilot.Click("AlertBox/Box/Ok");

        Pilot.Until("the season", () => screen.SeasonChangeTme.Value != "");
    }

    [Fact]
    public void While_the_server_keeps_ranked_play_closed_the_player_is_told_why()
    {
        var screen = Ladder.Open();
        Answer("main.logic_open_battle.on_getOpenInfo", new List<object?>
        {
            new MessageMap
            {
                ["model"] = 2, ["isOpen"] = "0", ["info"] = "The ladder rests today.",
                ["needData"] = new MessageMap { ["playerLevel"] = 1, ["cardLevel"] = 0, ["cardCount"] = 0 },
            },
        });

        screen.OnBtnBeginMatchClick();

        Pilot.WaitFor("\"The ladder rests today.\"");
        Assert.Null(MatchScene.inst);
    }

    [Fact]
    public void Quick_clicks_on_a_slow_line_begin_one_match()
    {
        var screen = Ladder.Open();
        AlertManager.CoverRemoteCalls();
        Delay(CorpsSystem.Routes + "on_getSelectedCorpsByType", 0.3f);
        Delay("main.logic_battle_help.on_isInBattle", 0.3f);
        Answer(BeginMatch, new MessageMap { ["predictTime"] = 60 });

        for (int i = 0; i < 12; i++)
        {
            screen.OnBtnBeginMatchClick();
            Pilot.Wait(0.1);
        }

        Assert.Single(Received(CorpsSystem.Routes + "on_getSelectedCorpsByType"));
        Assert.Equal(2, Assert.Single(Received(BeginMatch)).Int("mode"));
    }

    [Fact]
    public void A_short_deck_begins_no_match()
    {
        Ladder.Place(PlayerRankLevel.Gold, 600);
        var decks = Server.Get<Decks>();
        Server.Run(() =>
            decks.Save(Me.PlayerID, decks.Of(Me.PlayerID)[0] with { Cards = [.. decks.Of(Me.PlayerID)[0].Cards.Skip(1)] }));
        Ladder.Open();

        Click("Begin");

        Pilot.Expect("\"A deck needs 30 cards to go to battle.\"");
        Assert.Null(MatchScene.inst);
    }

    [Fact]
    public void Claiming_the_seasons_chest_reloads_the_screen_without_doubling_anything()
    {
        Ladder.Place(PlayerRankLevel.Silver, 300, standing => standing with { State = PlayerBattleZoneState.NeedGetAward });
        Ladder.WinChests(3);
        TypeOnServer("grant Ann PVPBoxAccelerator 1");
        var screen = Ladder.Open();

        Click("\"Claim Reward\"");
        TakeRewards();
        Pilot.WaitFor("\"Battle!\"");
        Pilot.Wait(1);

        Assert.True(screen.PlacementInfo.SceneObject.Active);
        Assert.Single(screen.SceneObject.GetAllInChildren<LegendHall2V1RoomPlayerCorpCtrl>());
        Assert.Equal(3, screen.SceneObject.GetAllInChildren<PvpBoxModel>().Count);
        int before = SandLeft();
        Pilot.Wait(10);
        Assert.InRange(before - SandLeft(), 9, 11);

        int SandLeft() => ZrUtilTime.TimeTotimestamp(screen.SpeedCountText.Value[^8..]);
    }

    [Fact]
    public void An_earned_prize_is_claimed_once_and_one_ahead_shows_its_progress()
    {
        Ladder.Place(PlayerRankLevel.Bronze, 100);
        Ladder.WinChests(1);
        var screen = Ladder.Open();
        Assert.Equal("2/3", screen.SteakWinBoxCtrl.NotAchieveText.Value);

        screen.SteakWinBoxCtrl.onGetWinBox();
        screen.RankBoxCtrl.onGetWinBox();
        screen.RankBoxCtrl.onGetWinBox();
        TakeRewards();

        Assert.Equal(3, Assert.Single(Received(Awards + "on_getWinAward")).Int("awardType"));
        Assert.Equal("Reach Silver", screen.RankBoxCtrl.AwardDesc.Value);
        Assert.True(screen.SpeedCountObj.Active);
    }

    [Fact]
    public void The_seasons_rewards_follow_the_text_and_hide_kinds_without_cards()
    {
        DialogManager.ShowPVPAwardBox("About#7_3;1_0#King;Bronze#Back", "Rewards", Json("""
            {'1': {'coin': '20~30', 'card': '2', 'cardRes': ['2', '0', '1'], 'boxId': '1'},
             '7': {'coin': '900', 'card': '1', 'cardRes': ['0', '0', '0', '1', '5'], 'boxId': '4'}}
            """));

        var rows = Panel.GetAllInChildren<PVPAwardItemCtrl>();
        Assert.Equal(["King 900 Back", "Bronze 20 "],
            rows.Select(row => $"{row.RankName.Value} {row.GoldCount.Value} {row.AwardDesc.Value}"));
        Assert.Equal([true, false, true, false], rows[1].ListCardTypeCount.Select(label => label.SceneObject.IsActiveInTree));
    }

    [Fact]
    public void A_deck_or_skill_that_was_not_stored_is_put_back()
    {
        Ladder.Place(PlayerRankLevel.Gold, 600);
        TypeOnServer("unlock Ann Protoss");
        Server.Run(() => Server.Get<LocalServer.Players>()
            .Save(Server.Get<LocalServer.Players>().Find(Me.PlayerID)! with { Level = 3 }));
        Refuse(CorpsSystem.Routes + "on_saveSelectedCorps", "ERROR_SERVER");
        Refuse(CorpsSystem.Routes + "on_UpdateCorpRaceSkill", "ERROR_SERVER");
        AllowError("ERROR_SERVER");
        var panel = Ladder.Open().CorpInfoParent.GetInChildren<LegendHall2V1RoomPlayerCorpCtrl>()!;
        var (deck, skill) = (panel.GetCurrentCorpData()!, panel.GetCurrentCorpData()!.SkllAndLevel);

        Click("Decks/Current", "\"Long Dawn\"");
        Assert.Same(deck, panel.GetCurrentCorpData());
        Pilot.Expect("\"ERROR_SERVER\"");

        Click("CorpInfo/Skill", $"Skills/Content/{deck.RaceInfo.TalentSkill![1].SkillId}", "CorpsRaceSkillSetting/Box/Ok");
        Assert.NotEmpty(Received(CorpsSystem.Routes + "on_UpdateCorpRaceSkill"));
        Assert.Equal(skill, deck.SkllAndLevel);
    }

    [Fact]
    public void The_deck_panel_stores_a_choice_and_opens_the_editor_with_every_card_owned()
    {
        Ladder.Place(PlayerRankLevel.Gold, 600);
        TypeOnServer("unlock Ann Protoss");
        Ladder.Open();

        Click("Decks/Current", "\"Long Dawn\"", "CorpInfo/Skill", "CorpsRaceSkillSetting/Box/Ok", "CorpInfo/Edit");
        Pilot.WaitFor("TeamEditUI");

        Assert.Equal(CardRace.Protoss, Server.Run(() => Server.Get<Decks>().Selected(Me.PlayerID, "2")!.Race));
        Assert.Empty(Received(CorpsSystem.Routes + "on_UpdateCorpRaceSkill"));
        RunUntil(() => CorpsSystem.GetInstance().cardInCurCorps.Sum(entry => entry.DotHave ? 0 : entry.Count) == 30);
    }
}
