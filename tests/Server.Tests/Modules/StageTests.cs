/*
 * Checks the battles of the story: their texts, stars, rewards, replays, comments and the robber
 * who occupies one of them. A battle runs in a fixed order: FightUntil opens its mission, begins
 * it and moves the clock, TellDeeds reports life and talks, and End sends the result and returns
 * Ann's settlement. Fight does all three. Tests that need a different report or outcome call the
 * steps themselves.
 */
namespace Arvenhold.Server.Tests;

public sealed class StageTests : ServerTest
{
    private const string Info = "main.logic_stage_battle_info.", Begin = "main.logic_match.on_beginStageMode";
    /// <summary>
    /// The battle most tests fight. Its stars ask for a win, for enough life and for speed.
    /// </summary>
    private const string Wolves = "30101001";

    private readonly TestClient _ann;
    private readonly string _annsId;

    public StageTests() => (_ann, _annsId) = Player("Ann");

    private IReadOnlyList<Encounter> Story => Server.Get<Encounters>().OfStory;

    [Fact]
    public void Every_battle_has_three_stars_five_languages_and_the_dialogues_of_its_script_and_no_others()
    {
        var (encounters, dialogues) = (Server.Get<Encounters>().All, Server.Get<Dialogues>().All.Select(dialogue => dialogue.Id));
        Assert.All(Story, encounter =>
        {
            Assert.Equal(StageStars.OfOneBattle, encounter.Stars.Count);
            Assert.All(Enum.GetValues<Language>(), language => Assert.True(encounter.Description.Has(language)));
        });
        // Both sides are sorted lists, so a missing dialogue, a surplus one and a doubled one all
        // fail. An id of "0" in a script stands for no dialogue. The dot after the battle's id
        // keeps one id from matching a longer one that begins with it.
        Assert.Equal(
            encounters.SelectMany(each => each.Script).Select(story => (string)story["story_dialogue_id"]!)
                .Where(id => id != "0").Order(),
            dialogues.Where(id => encounters.Any(each => id.StartsWith(each.Id + "."))).Order());
    }

    [Fact]
    public void A_battle_is_closed_until_its_mission_is_taken_on()
    {
        // The mission has not been moved to InProgress, which FightUntil would do. An unknown
        // battle gets the same answer as a closed one.
        Assert.Contains("not open", _ann.Refused(Begin, Request(Wolves)));
        Assert.Contains("not open", _ann.Refused(Begin, Request("999")));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_has_fought_a_battle_is_spared_the_reply_to_its_offer(bool isWon)
    {
        Assert.StartsWith("\"All of them,\"", Briefing(Wolves));
        Fight(Wolves, 100, isWon: isWon);
        // The briefing loses its opening reply after a defeat as well as after a victory.
        Assert.StartsWith("The pack has made its den", Briefing(Wolves));
    }

    [Fact]
    public void The_exhibitions_hint_stays_in_the_exhibition()
    {
        _ann.Call(Begin, new() { ["mode"] = (int)BattleMode.ExhibitionMatch, ["stagebattleId"] = "999" });
        Assert.Single(Hints());
        // With the line cut and 600 seconds gone, the exhibition is over, and the hint must be
        // gone with it.
        _ann.HangUp();
        Pass(600);
        Assert.Empty(Hints());

        IEnumerable<Node> Hints() =>
            _ann.Call("main.logic_guide.on_getGuideInfo", new() { ["systemId"] = "0" })["guideInfo"].Items
                .Where(step => step.Int("guide_id") == 999);
    }

    /// <summary>The first battle asks for 80 % of the crystal and two and a half minutes, without those of its talks.</summary>
    [Theory]
    [InlineData(150, 1.0, "Win the|Your crystal|Win within", 3)]
    [InlineData(190, 1.0, "Win the|Your crystal|Win within", 3, 40)]
    [InlineData(151, 0.8, "Win the|Your crystal|Win within", 2)]
    [InlineData(90, 0.79, "Win the|Win within|Your crystal", 2)]
    [InlineData(200, 0.1, "Win the|Your crystal|Win within", 1)]
    public void The_stars_that_were_earned_are_named_first(int seconds, double life, string order, int stars, int talks = 0)
    {
        // Talks are taken off the time: 190 seconds with 40 of talk count as 150 and still earn
        // the third star, while 151 without talks do not. At 90 seconds and 0.79 of the life,
        // speed is earned and the crystal is not, so the speed line moves ahead of it.
        var info = Fight(Wolves, seconds, life, talks: talks)["starInfo"];

        Assert.Equal(stars, info.Int("starNum"));
        // Pairs each expected beginning with the line in the same place, so the order is checked
        // and not only the wording.
        Assert.All(order.Split('|').Zip(info["descStrArr"].Items), row => Assert.StartsWith(row.First, row.Second.AsText()));
    }

    [Fact]
    public void The_first_victory_brings_most_and_a_defeat_nothing_in_secret()
    {
        // The number after the leading 1 is Ann's outcome: 0 lost, 1 won, 2 drawn. The defeat and
        // the draw come before the first win, to show that neither uses up its bonus.
        Assert.Equal((0, 0), Pay("1,0,2,1*10"));
        Assert.Equal((25, 3), Pay("1,2,2,2*10"));
        Assert.Equal((75, 10), Pay("1,1,2,0*10"));
        Restart();
        // The first win paid 75 experience. After a restart the next one pays 25, so the first is
        // remembered, while the gold stays at 10.
        Assert.Equal((25, 10), Pay("1,1,2,0*10"));

        (int Experience, int Gold) Pay(string results)
        {
            FightUntil(Wolves, 100);
            var paid = End(results);
            // Without a gold item FirstOrDefault gives 0, which is what the defeat expects.
            return (paid.Int("addExp"), paid["output"].Items
                .Where(item => item.Int("resType") == (int)ResType.Gold).Select(item => item.Int("resNum")).FirstOrDefault());
        }
    }

    [Fact]
    public void A_report_gives_the_beasts_of_the_story_no_rank()
    {
        Fight(Wolves, 100);

        var report = Assert.Single(_ann.Call("main.logic_battle_report.on_get_self_report")["arrDatas"].Items);
        // The beasts appear in the report like a player, so their rank needs a text too.
        Assert.Equal(["Ann: Unranked", "The Pack: Unranked"],
            report["playerInfos"].Items.Select(player => $"{player.Text("nickname")}: {player.Text("rankLv")}"));
    }

    [Fact]
    public void Deeds_that_a_full_disk_did_not_take_are_told_again_and_their_talks_count_once()
    {
        bool isFull = true;
        // The handler reads isFull at each event, so clearing the flag below lets the next report
        // through without removing the handler.
        Server.Get<Events>().On<BattleDeedsReported>(_ =>
        {
            if (isFull)
                throw new IOException("No space left on device");
        });
        // The battle lasts 190 seconds, so it needs 40 seconds of talks taken off to reach the
        // limit of 150.
        FightUntil(Wolves, 190);
        Assert.Equal(Refusal.DiskFull, TellDeeds(talks: 40).Error);
        Assert.Equal(Refusal.DiskFull, TellDeeds(talks: 40).Error);

        isFull = false;
        // The report now succeeds at the third attempt, with the same figures as before.
        Assert.Equal("", TellDeeds(talks: 40).Error);
        Assert.Equal(3, End(isWon: true)["starInfo"].Int("starNum"));
        // The talks were told three times. Taken off each time, they would leave 70 seconds, but
        // 150 shows that they counted once.
        Assert.Equal(150, Server.Run(() => Server.Get<StageStars>().Of(_annsId))[Wolves].Seconds);
        // The skill, too, was reported three times and must be noted once.
        Assert.Equal(1, Server.Run(() => Server.Get<Achievements>().TimesDone(_annsId, Deed.RaceSkillUsed)));
    }

    [Fact]
    public void Nobody_is_on_the_field_in_person_and_among_the_cards()
    {
        const int queen = 107, footmen = 101;
        var (catalogue, deck) = (Server.Get<CardCatalogue>(), Server.Get<RecommendedDecks>().Of(CardRace.Terrans).First().Deck);
        // The deck is cut down to two cards, so what the plan removes is plain to see.
        var seat = new Seat(_annsId, deck.Name, deck with { Cards = [catalogue.Get(queen), catalogue.Get(footmen)] }, []);

        var plan = Server.Get<Encounters>().Find("30304001")!.PlanFor(seat, BattleMode.Stage);
        // In this battle the queen is on the field herself, so her card leaves the deck and only
        // the footmen stay.
        Assert.Equal([footmen], plan.Seats[0].Deck.Cards.Select(card => card.Id));
    }

    [Fact]
    public void A_defeat_gives_nothing_and_a_worse_win_takes_nothing_away()
    {
        Assert.False(Fight(Wolves, 100, isWon: false).Has("starInfo"));
        // A defeat leaves no record at all, not one with zero stars.
        Assert.Empty(Server.Run(() => Server.Get<StageStars>().Of(_annsId)));

        Fight(Wolves, 100);
        // This win is slower and earns one star. The stored three stars and 100 seconds must
        // outlast both it and the restart.
        Fight(Wolves, 200, life: 0.1);
        Restart();

        var pass = Server.Run(() => Server.Get<StageStars>().Of(_annsId))[Wolves];
        Assert.Equal((3, 100), (pass.Stars, pass.Seconds));
    }

    [Fact]
    public void The_robber_keeps_a_battles_tribute_until_it_is_won_again_and_comes_back_the_next_day()
    {
        foreach (var encounter in Story.Take(8))
            Fight(encounter.Id, 61);
        // Single demands that exactly one of the eight battles won is occupied.
        string robbed = Assert.Single(Held());
        // Read while the battle is occupied, to be compared with the tribute after it is won back.
        int poorer = Tribute();
        Assert.StartsWith("Magpie has moved in", Briefing(robbed));

        // Winning the battle back also pays essence.
        Assert.Contains(Fight(robbed, 61)["output"].Items, item => item.Int("resType") == (int)ResType.CrystalEssence);
        Assert.Empty(Held());
        Assert.DoesNotContain("Magpie", Briefing(robbed));
        Assert.True(Tribute() > poorer);

        // The next day one battle is held again, and not the same one.
        Time.Now += TimeSpan.FromDays(1);
        Assert.NotEqual(robbed, Assert.Single(Held()));

        List<string> Held() => Server.Run(() => Server.Get<Robbers>().At(_annsId));

        int Tribute() => _ann.Call("main.logic_pve_mainscene.on_showStarGlodsIcome").Int("tomorrowGolds");
    }

    /// <summary>Clients never ask again for the record of a battle that they know, and it says who is fought.</summary>
    [Fact]
    public void The_robbers_battle_has_an_id_of_its_own_under_which_she_is_the_foe()
    {
        foreach (var encounter in Story.Take(8))
            Fight(encounter.Id, 61);
        // The overview marks the occupied battle and gives the id under which the robber is met.
        var row = _ann.Call("main.logic_pve_mainscene.on_getPassedStarsInfo")["dataArr"].Items
            .SelectMany(place => place["stageBattleInfo"].Items).Single(battle => battle.Bool("hasRobber"));
        // The mission leads back to the battle's usual id, under which the usual foe must still be
        // found.
        var robbed = Server.Get<Campaign>().FindMission(row.Text("missionId"))!.BattleId!;

        Assert.Equal("Magpie", FoeOf(row.Text("stageBattleId")));
        Assert.NotEqual("Magpie", FoeOf(robbed));
        // Apart from the foe, both ids must give the same answers, so the stage's information,
        // replays and comments are shared.
        Assert.All((string[])["on_getStageInfo", "on_getStagePassedVedios", "on_getStageComments"], route =>
            Assert.Equal(Ask(route, robbed), Ask(route, row.Text("stageBattleId"))));
        _ann.Call(Begin, Request(row.Text("stageBattleId")));
        var plan = Server.Get<Battles>().Find(_ann.Uid)!.Value.Room.Plan;
        // The battle begun under the robber's id is booked under the usual one, with Magpie in the
        // second seat.
        Assert.Equal((robbed, "Magpie"), (plan.StageBattleId, plan.Seats[1].Name[Language.en]));

        string FoeOf(string battleId) => _ann.Call("main.logic_stage_battle.on_getStageBattleById",
            new() { ["stageBattleId"] = battleId })["stageBattle"].Text("enemy_name");

        string Ask(string route, string battleId) =>
            MessageJson.Write(_ann.Call(Info + route, new() { ["stageBattleId"] = battleId, ["page"] = 0 }).Value);
    }

    [Fact]
    public void The_first_the_fastest_and_the_latest_win_are_kept_as_replays()
    {
        // The first, fastest and latest wins are three different battles here, so no replay can
        // pass for another.
        foreach (int seconds in (int[])[150, 90, 120])
            Fight(Wolves, seconds);
        // A defeat in 70 seconds would be both fastest and latest if it counted.
        Fight(Wolves, 70, isWon: false);

        var replays = _ann.Call(Info + "on_getStagePassedVedios", new() { ["stageBattleId"] = Wolves }).Items;
        Assert.Equal([(0, 150), (1, 90), (2, 120)],
            replays.Select(each => (each.Int("stagePassType"), each["battleReportInfo"].Int("expendTime"))));
    }

    [Fact]
    public void Comments_come_in_pages_beside_ones_own_and_a_new_one_loses_its_praise()
    {
        // One more than a page holds, which makes 21 others. With Ann's own comment the total is
        // 22.
        var others = Enumerable.Range(0, StageCommentModule.PageLength + 1).Select(n => Player($"Other{n}").Client).ToList();
        others.Append(_ann).ToList().ForEach(client => Write(client, client.Uid));
        Assert.Equal(("Ann", 22), (Page(0)["myCt"].Text("content"), Page(0).Int("total")));
        // Ann's comment stands apart from the list, so the 21 others fill one page of 20 and leave
        // 1 for the next. The page after that is empty, not an error.
        Assert.Equal([20, 1, 0], Enumerable.Range(0, 3).Select(page => Page(page)["allCts"].Items.Count));

        MessageMap praise = new() { ["commentId"] = Newest().Text("_id") };
        // Praising works as a switch: the second call takes the praise back and the third gives it
        // again.
        Assert.Equal([1, 0, 1], Enumerable.Range(0, 3).Select(_ => _ann.Call(Info + "on_praiseStageComment", praise).AsInt()));
        Assert.Equal((1, 1), (Newest().Int("praise"), Newest().Int("state")));
        // The last of the others wrote the newest comment in the list. Writing anew replaces it
        // and sets its praise to 0. Its 199 characters are allowed, while the 200 below are
        // refused, as are a blank text and a line break.
        Write(others[^1], new string('x', 199));
        Assert.Equal(0, Newest().Int("praise"));
        Assert.All(
            (string[])[" ", new('x', 200), "two\nlines"], text => _ann.Refused(Info + "on_setStageComment", Comment(text)));

        Node Page(int page) => _ann.Call(Info + "on_getStageComments", new() { ["stageBattleId"] = Wolves, ["page"] = page });

        Node Newest() => Page(0)["allCts"].Items[0];

        static MessageMap Comment(string text) => new() { ["stageBattleId"] = Wolves, ["content"] = text };

        static void Write(TestClient client, string text) => client.Call(Info + "on_setStageComment", Comment(text));
    }

    [Fact]
    public void The_chronicle_tells_nothing_that_lies_ahead()
    {
        const string Book = "main.logic_sageBook.";
        // Only these two chapters are listed for a new player. What belongs to later ones is
        // refused, not answered with an empty page.
        Assert.Equal(
            [0, 101], _ann.Call(Book + "on_getBookCatalogInfo")["catalogDatas"].Items.Select(row => row.Int("subChapterId")));
        Assert.Single(_ann.Call(Book + "on_getBookMissionInfo", new() { ["subChapterId"] = 101, ["missionType"] = 1 }).Items);
        _ann.Refused(Book + "on_getPageChapterInfo", new() { ["paragraphId"] = "2" });
        _ann.Refused(Book + "on_getMissionRecallInfo", new() { ["missionId"] = "10101001" });
    }

    /// <summary>
    /// The begin route is sent the key as "stagebattleId", whereas the info routes get
    /// "stageBattleId".
    /// </summary>
    private static MessageMap Request(string battleId) =>
        new() { ["mode"] = (int)BattleMode.Stage, ["stagebattleId"] = battleId };

    private string Briefing(string battleId) =>
        _ann.Call(Info + "on_getStageInfo", new() { ["stageBattleId"] = battleId }).Text("battleDesc");

    private (TestClient Client, string Pid) Player(string name) =>
        (LogIn(name), Server.Run(() => Server.Get<Players>().Create(name, name, name, faceId: 1).Id));

    /// <returns>Ann's entry of the settlement.</returns>
    private Node Fight(string battleId, int seconds, double life = 1, bool isWon = true, int talks = 0)
    {
        FightUntil(battleId, seconds);
        // The deeds must be told before End, because the settlement that it returns already holds
        // the stars.
        Assert.Equal("", TellDeeds(life, talks).Error);
        return End(isWon);
    }

    private void FightUntil(string battleId, int seconds)
    {
        // Without this the battle would be refused as not open.
        Server.Run(() => Server.Get<StoryProgress>()
            .Move(_annsId, Server.Get<Campaign>().MissionOfBattle(battleId)!, MissionState.InProgress));
        _ann.Call(Begin, Request(battleId));
        _ann.Call("battle.logic_before_battle.on_confirmOk");
        // The clock moves only after the battle has begun, so these seconds are its length.
        Time.Now += TimeSpan.FromSeconds(seconds);
    }

    private Reply TellDeeds(double life = 1, int talks = 0)
    {
        // The commander is looked up in the running battle, so this throws if none has been begun.
        int fullLife = Server.Get<Battles>().Find(_ann.Uid)!.Value.Commander.Camp[0].Card.Card.Life;
        // The remaining life is rounded up so that a share of 0.8 does not fall below the limit:
        // of 33 it makes 27, where 26 would be too few. Talks are sent in milliseconds.
        return _ann.Send("main.logic_handle_battleFinishinfo.on_getBattleFinishAchieveInfo", new MessageMap
        {
            ["paramData"] = new MessageMap
            {
                ["bossHp"] = (int)Math.Ceiling(life * fullLife), ["stoodStill"] = talks * 1000, ["useRaceSkillCount"] = 1,
            },
        });
    }

    /// <summary>
    /// Ann's outcome and her foe's are sent as opposites: 1 and 0 for a win, 0 and 1 for a defeat.
    /// </summary>
    private Node End(bool isWon) => End(isWon ? "1,1,2,0*10" : "1,0,2,1*10");

    private Node End(string results)
    {
        _ann.Call("battle.logic_bridge.on_battlecomplete", new() { ["params"] = results });
        // Last picks the newest settlement, since a test may fight several battles on the same
        // client.
        return _ann.Pushes.Last(push => push.Name == "BROADCAST_SETTLEMENT").Data.Items[0];
    }
}
