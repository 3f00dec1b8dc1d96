namespace Arvenhold.Server.Tests;

public sealed class StoryTests : ServerTest
{
    private const string Missions = "main.logic_mission.", Places = "main.logic_pve_mainscene.", Lines = "main.logic_story_line.";
    private const string Wolves = "10101001", Errand = "10104001", Maren = "60101001", Wick = "60104001";

    private readonly TestClient _ann;
    private readonly string _pid;

    public StoryTests()
    {
        _ann = LogIn("ann");
        _pid = Server.Run(() => Server.Get<Players>().Create("ann", "ann", "Ann", faceId: 1).Id);
    }

    private Campaign Campaign => Server.Get<Campaign>();

    private Journey Journey => Server.Run(() => Server.Get<StoryProgress>().Of(_pid));

    private int Gold => Server.Run(() => Server.Get<Wallet>().Total(_pid, ResType.Gold));

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Following_the_marks_finishes_every_mission_and_hears_every_dialogue_to_its_end(bool sideStoriesFirst)
    {
        HashSet<string> heard = [];
        foreach (var chapter in Campaign.Chapters)
        {
            Server.Run(() => Server.Get<StoryProgress>().Open(_pid, chapter));
            while (_ann.Call(Missions + "on_getStageLocationMissionInfo")["stageInfos"].Items is [_, ..] marks)
            {
                var mark = marks.MaxBy(each => each.Int("missionType") * (sideStoriesFirst ? 1 : -1))!;
                MoveOn(mark.Text("missionId"), mark.Text("locationId"), heard);
            }
            Assert.True(Journey.HasFinished(chapter));
            Assert.Contains(Server.Run(() => Server.Get<Peoples>().UnlockedBy(_pid)), people => people.Race == chapter.Brings);
        }
        foreach (var resident in Campaign.Locations.SelectMany(location => People(location.Id)))
            Hear(resident.Text("npcDefaultDialogId"), heard);

        Assert.All(Campaign.Missions, mission => Assert.True(Journey.HasFinished(mission), mission.Id));
        var outsideBattles = Server.Get<Dialogues>().All.Where(dialogue => dialogue.Scene != "");
        Assert.Empty(outsideBattles.Select(dialogue => dialogue.Id).Except(heard));
    }

    [Fact]
    public void The_whole_story_is_told_in_all_five_languages()
    {
        var talks = Server.Get<Dialogues>().All.SelectMany(dialogue => dialogue.Talks).ToList();
        LocalText[] texts =
        [
            .. talks.SelectMany(talk => (LocalText[])[talk.Says, .. talk.Yes, .. talk.No]),
            .. Campaign.Cast.Select(who => who.Name),
            .. Campaign.Locations.SelectMany(location => new[] { location.Name, location.History }),
            .. Campaign.Missions.SelectMany(mission => new[] { mission.Title, mission.Summary }),
            .. Campaign.Chapters.SelectMany(chapter => chapter.Parts.SelectMany(part => new[] { part.Title, part.Summary })
            .Concat([chapter.Summary, chapter.Onward])),
        ];

        Assert.All(texts, text => Assert.True(Enum.GetValues<Language>().All(text.Has), text[Language.en]));
    }

    /// <summary>A second queen, or a fourth company of lancers, would be no reward.</summary>
    [Fact]
    public void Every_card_that_the_story_pays_finds_room_in_a_deck()
    {
        Grant(Reward.ListOf(Content.Load("lessons/lessons.json")["award"]));
        foreach (var gate in Server.Get<ChapterGates>().All)
        {
            Grant(gate.Awards.SelectMany(award => award.Rewards));
            Grant(Campaign.Missions.Where(mission => mission.Chapter == gate.Chapter).SelectMany(mission => mission.Rewards));
            Server.Run(() => Server.Get<Decks>().Unlock(_pid, gate.Chapter.Brings));
        }

        var rule = Server.Get<DeckRules>().Standard;
        var spare = Server.Run(() => Server.Get<CardCollection>().Owned(_pid))
            .Where(owned => owned.Copies > rule.MostCopies(owned.Card)).Select(owned => owned.Card.Name[Language.en]);
        Assert.Empty(spare);

        void Grant(IEnumerable<Reward> rewards) =>
            Server.Run(
                () => Server.Get<Rewards>().Grant(_pid, rewards.Where(reward => reward.Type == ResType.Card), Language.en));
    }

    [Fact]
    public void Nothing_but_a_win_achieves_a_battle_and_nothing_is_had_before_its_time()
    {
        int gold = Gold;
        _ann.Refused(Missions + "on_getMissionInfo", About(Errand));
        _ann.Refused(Missions + "on_changeMissionToProgressState", About("10102001"));
        _ann.Refused(Missions + "on_reActiveMission", About("10306001"));
        _ann.Call(Missions + "on_changeMissionToProgressState", About(Wolves));
        foreach (var claimed in new[] { MissionEventType.Talk, MissionEventType.WinBattle })
            _ann.Refused(Missions + "on_updateMissionEventInClient", new(About(Wolves)) { ["missionEventType"] = (int)claimed });
        _ann.Call(Lines + "on_recordStoryLineStep", new() { ["eventType"] = 4, ["eventParam"] = "30101001" });
        _ann.Refused(Lines + "on_achieveStoryLine", new() { ["storyLineId"] = Wolves });
        _ann.Refused(Lines + "on_checkSumbitAndFinishStoryLine", new() { ["storyLineId"] = Wolves });

        Assert.False(HandIn(Wolves).Bool("finishMissionSuccess"));
        Assert.Equal((MissionState.InProgress, gold), (Journey.StateOf(Campaign.Missions[0]), Gold));
    }

    [Fact]
    public void A_mission_pays_once_even_when_the_story_is_wiped_and_is_remembered_over_a_restart()
    {
        Achieve(Wolves);
        int before = Gold;
        Assert.True(HandIn(Wolves).Bool("finishMissionSuccess"));
        Restart();
        Assert.False(HandIn(Wolves).Bool("finishMissionSuccess"));

        _ann.Call(Missions + "on_cleanAllMission");
        Achieve(Wolves);
        Assert.True(HandIn(Wolves).Bool("finishMissionSuccess"));
        Assert.Equal(before + 60, Gold);
    }

    [Fact]
    public void Someone_who_has_left_is_sent_as_inactive_and_the_last_errand_closes_the_panel()
    {
        SkipTo(Errand);
        Assert.Equal(0, Describe(Errand).Int("toMapAfterFinish"));
        Talk(Errand, MissionEventType.GoToTalk);
        Assert.Equal(1, Describe("10104002").Int("toMapAfterFinish"));
        Talk("10104002", MissionEventType.GoToTalk);

        Assert.Empty(People("0"));
        Assert.Equal((int)NPCStateType.Inactive, People("0", shown: Wick).Single().Int("npcState"));
        Assert.Equal("2", _ann.Call(Missions + "on_getMissionMoveInfo", About(Errand)).Text("targetStageId"));
        Assert.Contains(People("2"), npc => npc.Text("npcId") == Maren);
    }

    [Fact]
    public void The_end_of_a_chapter_announces_its_people_and_the_next_waits_to_be_opened()
    {
        SkipTo("10107001");
        Talk("10107001", MissionEventType.GoToNextParagraph);
        Server.Run(() => Server.Get<Rewards>().Grant(_pid, [new Reward(ResType.Gold, 6000)], Language.en));

        var reply = HandIn("10107001");
        var news = reply["specialGuide"];
        Assert.Equal("Golden", news.Text("name"));
        Assert.Contains("Chapter Two", news.Text("tip"));
        Assert.DoesNotContain(Journey.Running, mission => mission.Line == MissionType.MainLine);

        // The rest would go unread, and comes with the next news.
        Assert.Empty(reply["achieveInfo"].Items);
        Assert.NotEmpty(Server.Run(() => Server.Get<Achievements>().Review(_pid, Language.en)));
    }

    [Fact]
    public void The_smuggler_is_in_one_place_and_is_found_once_a_day()
    {
        SkipTo(Errand);
        string here = Haunts().Single();
        Assert.Equal(["failed", "success", "hadBlack"], new[] { "14", here, here }.Select(Meet));
        Assert.Empty(Haunts());

        Pass(TimeSpan.FromDays(1).TotalSeconds);
        Assert.NotEqual(here, Haunts().Single());

        List<string> Haunts() =>
            [.. Campaign.Locations.Select(each => each.Id)
                .Where(id => _ann.Call(Places + "on_pveStageEnter", new() { ["stageId"] = id }).Bool("hadBlack"))];

        string Meet(string place) =>
            _ann.Call("main.logic_mystery_shop.on_clickBlackmarketeer", new() { ["playerStageId"] = place }).AsText();
    }

    private static MessageMap About(string missionId) => new() { ["missionId"] = missionId };

    /// <summary>Does what a client would for the mission's mark.</summary>
    private void MoveOn(string id, string place, HashSet<string> heard)
    {
        var npc = People(place).Single(each => each["npcMissionInfos"].Items.Any(mission => mission.Text("missionId") == id));
        if (npc["npcMissionInfos"].Items.Count > 1)
            Hear(npc.Text("npcDefaultDialogId"), heard);
        var mission = Describe(id);
        var step = mission["missionEventDatas"].Items.Single()["eventType"].AsEnum<MissionEventType>();
        switch (mission["missionState"].AsEnum<MissionState>())
        {
            case MissionState.Triggered:
                Hear(mission.Text("dialogueIdBeginMission"), heard);
                if (step == MissionEventType.WinBattle)
                    _ann.Call(Missions + "on_changeMissionToProgressState", About(id));
                else
                    Talk(id, step);
                break;
            case MissionState.InProgress:
                string battle = Campaign.FindMission(id)!.BattleId!;
                Assert.Equal(mission.Text("dialogueIdBeginMission"), mission.Text("dialogueIdNotFinishMission"));
                Server.Run(() => Server.Get<StoryProgress>().NoteDefeat(_pid, battle));
                Hear(Describe(id).Text("dialogueIdNotFinishMission"), heard);
                Win(battle);
                Assert.Equal((int)MissionState.Achieve, Describe(id).Int("missionState"));
                break;
            default:
                if (mission.Text("dialogueIdSubmitMission") is not Dialogues.None and var submitting)
                    Hear(submitting, heard);
                Assert.True(HandIn(id).Bool("finishMissionSuccess"));
                Hear(mission.Text("dialogueIdFinishMission"), heard);
                break;
        }
    }

    private void Hear(string dialogueId, HashSet<string> heard)
    {
        for (int at = 0, end = 1; at < end;)
        {
            var page = _ann.Call("main.logic_dialogue.on_getDialogueTalkInfos",
                new() { ["dialogueId"] = dialogueId, ["curDialogueTalkSortId"] = at });
            Assert.True(page["dialogueTalkInfos"].Items.Count > 0, $"{dialogueId} breaks off after line {at}.");
            at = page["dialogueTalkInfos"].Items[^1].Int("sort_id");
            end = page.Int("endDialogueTalkSortId");
        }
        heard.Add(dialogueId);
    }

    private void Win(string battleId)
    {
        _ann.Call("main.logic_match.on_beginStageMode", new() { ["mode"] = (int)BattleMode.Stage, ["stagebattleId"] = battleId });
        _ann.Call("battle.logic_before_battle.on_confirmOk");
        Time.Now += TimeSpan.FromMinutes(3);
        _ann.Call("battle.logic_bridge.on_battlecomplete", new() { ["params"] = "1,1,2,0*10" });
    }

    private void Achieve(string id) =>
        Server.Run(() => Server.Get<StoryProgress>().Move(_pid, Campaign.FindMission(id)!, MissionState.Achieve));

    private void SkipTo(string id) => Server.Get<ServerConsole>().Execute($"story Ann {id}");

    private void Talk(string id, MissionEventType step) =>
        _ann.Call(Missions + "on_updateMissionEventInClient", new(About(id)) { ["missionEventType"] = (int)step });

    private Node HandIn(string id) => _ann.Call(Missions + "on_finishMission", About(id));

    private Node Describe(string id) => _ann.Call(Missions + "on_getMissionInfo", About(id))["missionData"];

    private IReadOnlyList<Node> People(string place, string shown = "") =>
        _ann.Call(Places + "on_getNPCInfos", new() { ["stageId"] = place, ["existedNPCIdListStr"] = shown }).Items;
}
