namespace Arvenhold.Server.Tests;

public sealed partial class BattleTests : ServerTest
{
    private const string Match = "BROADCAST_MATCH_SUCCESS", Bridge = "BROADCAST_BRIDGE", Settled = "BROADCAST_SETTLEMENT";
    private const string Before = "battle.logic_before_battle.", Complete = "battle.logic_bridge.on_battlecomplete";
    private const string OneWins = "1,1,2,0*10", TwoWins = "1,0,2,1*10";

    private readonly TestClient _ann;
    private readonly string _annsId;

    public BattleTests() => (_ann, _annsId) = Player("Ann");

    [Theory]
    [InlineData(Language.en)]
    [InlineData(Language.ar)]
    public void Training_brings_a_robot_at_once_with_two_full_decks_and_two_camps(Language language)
    {
        _ann.Language = language;
        Begin(_ann, BattleMode.Train);

        var (cards, start) = (Pushed(_ann, Match)[0]["cardsInfo"], Pushed(_ann, Match)[1]["battleInitData"]);
        Assert.Equal((_annsId, true), (start.Text("mainPid"), start.Bool("isMatchedRobot")));
        Assert.All(
            cards.Entries, side => Assert.Equal(30, side["lstCorpCards"].Items.DistinctBy(card => card.Text("prId")).Count()));
        Assert.Equal(6, start["initArmyData"].Items.DistinctBy(unit => unit.Items[1].AsInt()).Count());
    }

    [Fact]
    public void An_opening_hand_has_a_card_from_each_fifth_of_the_deck_by_cost_and_the_pile_has_the_rest()
    {
        var seat = Seat.Of(Server.Get<Robots>().All[0], Server.Get<BattleContent>().Rules("1"));
        var plan =
            BattlePlan.Duel(BattleMode.Train, "1", Server.Get<Arenas>().Find("meadow")!, seat, seat with { Pid = "other" });
        int[] costs = [.. seat.Deck.Cards.Select(card => card.Cost).Order()];

        foreach (var side in Enumerable.Range(0, 20).SelectMany(_ => Server.Run(() => Server.Get<Dealer>().Deal(plan))))
        {
            Assert.Equal(costs, side.Pile.Select(card => card.Card.Cost).Order());
            Assert.All(side.OpeningHand.Select(card => card.Card.Cost).Order().Zip(costs.Chunk(6)),
                pair => Assert.InRange(pair.First, pair.Second[0], pair.Second[^1]));
        }
    }

    [Fact]
    public void A_waiting_person_is_matched_before_any_robot_and_one_who_cancels_is_not()
    {
        var ((bo, _), (cy, _)) = (Player("Bo"), Player("Cy"));
        Begin(cy, BattleMode.MatchOneVsOne);
        cy.Call("main.logic_match.on_exitMatch");
        Begin(_ann, BattleMode.MatchOneVsOne);
        Pass(9);
        Begin(bo, BattleMode.MatchOneVsOne);
        Pass(20);

        Assert.False(
            Assert.Single(Pushed(_ann, Match), part => part.Has("battleInitData"))["battleInitData"].Bool("isMatchedRobot"));
        Assert.Equal((2, 0), (Pushed(bo, Match).Count, Pushed(cy, Match).Count));
    }

    [Fact]
    public void Whoever_waits_alone_gets_a_robot_after_three_seconds()
    {
        Begin(_ann, BattleMode.MatchOneVsOne);
        Pass(2);
        Assert.Empty(Pushed(_ann, Match));
        Pass(1);
        Assert.Equal(2, Pushed(_ann, Match).Count);
    }

    [Fact]
    public void A_robot_fights_one_person_at_a_time_and_none_whose_face_he_has()
    {
        var met = Enumerable.Range(0, 20).Select(i =>
        {
            var (client, id) = Player($"Player{i}");
            Begin(client, BattleMode.Train);
            var robot = Server.Get<Battles>()
                .Find(client.Uid)!.Value.Room.Commanders.Single(each => each.Seat.Robot != null).Seat;
            Assert.NotEqual(Server.Run(() => Server.Get<Players>().Find(id)!.FaceId), robot.FaceId);
            return robot.Pid;
        });

        Assert.Distinct(met);
    }

    [Fact]
    public void Nobody_meets_the_same_robot_twice_running()
    {
        var met = Enumerable.Range(0, 30).Select(_ =>
        {
            Begin(_ann, BattleMode.Train);
            return Pushed(_ann, Match)[^2]["cardsInfo"].Entries.Single(side => side.Key != _annsId).Key;
        }).ToList();

        Assert.DoesNotContain(met.Zip(met.Skip(1)), pair => pair.First == pair.Second);
    }

    [Fact]
    public void A_short_deck_or_the_battle_of_another_mode_is_refused()
    {
        Assert.Contains(
            "not open", _ann.Refused("main.logic_match.on_beginMatch", new() { ["mode"] = 6, ["stageBattleId"] = "1" }));

        var decks = Server.Get<Decks>();
        Server.Run(() => decks.Save(_annsId, decks.Of(_annsId)[0] with { Cards = [] }));
        Assert.Contains(
            "30 cards", _ann.Refused("main.logic_match.on_beginMatch", new() { ["mode"] = 1, ["stageBattleId"] = "1" }));
    }

    [Fact]
    public void The_fight_begins_when_both_are_ready_and_its_clock_beats_each_second()
    {
        var (bo, _) = Duel();
        _ann.Call(Before + "on_confirmEnter");
        Assert.Empty(Pushed(_ann, "BROADCAST_TIMER"));
        bo.Call(Before + "on_confirmEnter");
        _ann.Call(Before + "on_confirmOk");
        Pass(1);
        bo.Call(Before + "on_confirmOk");
        Pass(2);

        Assert.Equal(["1 0 0", "1 0 0", "1 1 0", "1 1 1", "1 1 2"],
            Pushed(bo, "BROADCAST_TIMER")
            .Select(beat => string.Join(' ', beat.Items.Take(1..4).Select(value => value.AsText()))));
    }

    [Fact]
    public void Only_cards_of_the_own_opening_hand_are_swapped_once_both_have_chosen()
    {
        var (bo, _) = Duel();
        string held = Pushed(_ann, Match)[0]["cardsInfo"][_annsId]["arrCorpCardOrPrIds"].Items[0].AsText();
        _ann.Call(Before + "on_banCard", new() { ["banCards"] = new MessageMap { [held] = "1", ["stranger"] = "1" } });
        Assert.Empty(Pushed(bo, "BROADCAST_FINISH_BANCARD"));
        bo.Call(Before + "on_banCard", new() { ["banCards"] = new MessageMap { [held] = "1" } });

        Assert.Equal([[held], []], Assert.Single(Pushed(bo, "BROADCAST_FINISH_BANCARD")).Items
            .Select(side => side["myBanedCards"].Entries.Select(card => card.Key)));
    }

    [Fact]
    public void Plays_come_back_to_all_with_fresh_ids_and_other_commands_go_to_the_others_only()
    {
        var (bo, _) = Duel(fight: true);
        Send(_ann, Play(_annsId, amount: 3), (SyncCommand.BossSkill, SyncType.SendToOtherAndRunLocal, "4*1*1"),
            Play(_annsId, amount: 1));

        var (heard, echoed) = (Assert.Single(Pushed(bo, Bridge)).Items, Assert.Single(Pushed(_ann, Bridge)).Items);
        Assert.Equal((_annsId, 1), (heard[0].AsText(), heard[1].AsInt()));
        Assert.Equal(["100003", "4", "100004"], heard[2].Items.Select(command => command.Text("params").Split('*')[0]));
        Assert.Equal(2, echoed[2].Items.Count);
    }

    [Fact]
    public void Neither_a_stranger_is_relayed_nor_a_guest_who_plays_the_other_sides_cards()
    {
        var (bo, _) = Duel(fight: true);
        Send(bo, Play(_annsId, amount: 1), (SyncCommand.Idle, SyncType.SendToOtherAndRunLocal, "5*0;0;0"),
            (SyncCommand.AddStatus, SyncType.SendToOtherAndRunLocal, "1*1*a blow on the other crystal"));
        Assert.Contains("over", Send(Player("Cy").Client, Play(_annsId, amount: 1)).Error);

        Assert.Empty(Pushed(_ann, Bridge));
    }

    [Fact]
    public void A_guest_plays_a_card_as_it_is_printed_when_the_last_note_has_it_in_the_hand_and_paid_for()
    {
        var (bo, bosId) = Duel(fight: true);
        var cards = Commander(bo).Pile;
        Note(0, energy: 4, cards[0], cards[1], cards[2]);

        Assert.Empty(Heard(PlayOf(cards[9]), PlayOf(Commander(_ann).Pile[0]), PlayOf(cards[0], isHandCard: 0)));
        Assert.Empty(Heard(PlayOf(cards[0], depth: -60)));
        string play = Assert.Single(Heard(PlayOf(cards[0]), PlayOf(cards[0]), PlayOf(cards[1])));
        Assert.Equal(
            (ValueText.Of(cards[0].Card.Amount), ValueText.Of(cards[0].Card.Life)), (play.Split('*')[1], play.Split('*')[9]));

        // The second was too dear. But energy may have been given that this note could not tell of, so the next one decides.
        _ann.Pushes.Clear();
        Note(int.Parse(play.Split('*')[0]), energy: 3, cards[1]);
        Assert.Equal(cards[1].PrId, Assert.Single(PlaysTo(_ann)).Split('*')[5]);
        Note(999_999, energy: 99, cards[1]);
        Assert.Empty(Heard(PlayOf(cards[9])));

        void Note(int lastPlay, int energy, params BattleCard[] held) => Send(_ann, Held(bosId, lastPlay, energy, held));

        (SyncCommand, SyncType, string) PlayOf(BattleCard card, int isHandCard = 1, int depth = 90) =>
            PlayFromHand(bosId, card, isHandCard, depth);

        List<string> Heard(params (SyncCommand, SyncType, string)[] plays)
        {
            _ann.Pushes.Clear();
            Send(bo, plays);
            return PlaysTo(_ann);
        }
    }

    [Fact]
    public void What_was_allowed_a_moment_ago_may_be_played_and_what_no_note_allows_goes_back_to_its_sender()
    {
        var (bo, bosId) = Duel(fight: true);
        var (gone, dear) = (Commander(bo).Pile[0], Commander(bo).Pile[1]);
        Send(_ann, Held(bosId, 0, energy: 4, [gone, dear], front: -90));
        Send(_ann, Held(bosId, 0, energy: 4, [dear]));
        Pass(1);
        Send(bo, PlayFromHand(bosId, gone, depth: -60), PlayFromHand(bosId, gone), PlayFromHand(bosId, dear));
        string play = Assert.Single(PlaysTo(_ann));
        Assert.Equal(gone.PrId, play.Split('*')[5]);

        for (int seconds = 1; seconds <= 3; seconds++)
        {
            Assert.Equal([play], PlaysTo(bo));
            Pass(1);
            Send(_ann, Held(bosId, int.Parse(play.Split('*')[0]), energy: 1, [dear]));
        }

        // Neither has units, and only one goes back to the hand.
        Assert.Equal([("-1", "0", gone.PrId), ("-1", "1", dear.PrId)],
            PlaysTo(bo).Skip(1).Select(refused => refused.Split('*')).Select(fields => (fields[0], fields[3], fields[5])));
        Assert.Equal([play], PlaysTo(_ann));
    }

    [Theory]
    [InlineData("a longer life", "5^99999^0^0^-1^100^120^0^0^0^0^0^0^0^0^0^0^0^", false)]
    [InlineData("giving up", "4^0.00^0^-1^100^120^0^0^0^0^0^0^0^0^0^0^0^", true)]
    public void Of_its_own_crystal_a_guest_decides_only_to_give_up(string what, string status, bool isRelayed)
    {
        var (bo, _) = Duel(fight: true);
        int crystal = Commander(bo).Camp.First(unit => unit.IsBoss).Bid;
        Send(bo, Command(SyncCommand.AddStatus, $"1*{crystal}*1^6^0^0^1^^0^{status}*100*2000*120*0"));
        Assert.True(Pushed(_ann, Bridge).Count == (isRelayed ? 1 : 0), what);
    }

    [Fact]
    public void No_win_is_believed_before_the_other_crystal_has_fallen_and_then_everybody_is_told_of_the_end()
    {
        var (bo, bosId) = Duel(fight: true);
        Pass(90);
        Assert.Contains("decided", _ann.Refused(Complete, new() { ["params"] = OneWins }));
        Send(_ann, Command(SyncCommand.BattleCompleted, OneWins));
        Assert.Empty(Pushed(bo, Bridge));

        EndBattle(_ann, OneWins);
        var end = Pushed(bo, Bridge)[^1].Items[2].Items[^1];
        Assert.Equal(((int)SyncCommand.BattleCompleted, OneWins), (end.Int("cmd"), end.Text("params")));
        Assert.Single(Pushed(bo, Settled));
    }

    [Theory]
    [InlineData(3, BattleResult.Draw, BattleResult.Draw)]
    [InlineData(4, BattleResult.Victory, BattleResult.Fail)]
    public void Nobody_has_won_when_both_crystals_fall_together_but_whoever_fought_on_without_one_may_win(
        int secondsBetween, BattleResult anns, BattleResult bos)
    {
        var (bo, _) = Duel(fight: true);
        GiveUp(_ann);
        Pass(secondsBetween);
        GiveUp(bo);
        bo.Call(Complete, new() { ["params"] = OneWins });

        Assert.Equal([(int)anns, (int)bos],
            new[] { _ann, bo }.Select(client => Assert.Single(Pushed(client, Settled)).Items[0].Int("result")));
    }

    [Fact]
    public void No_crystal_falls_by_a_forged_blow_before_anything_can_have_broken_it()
    {
        var (bo, bosId) = Duel(fight: true);
        Pass(60);
        Assert.False(HasFallen());
        Send(_ann, Play(_annsId, amount: 1));
        Assert.True(HasFallen());

        var (cy, _) = Player("Cy");
        Begin(cy, BattleMode.Train);
        Ready(cy);
        Send(cy, Play(Commander(cy).Pid, amount: 1), Blow(Room.Commanders[1], "0"));
        Assert.Contains("decided", cy.Refused(Complete, new() { ["params"] = OneWins }));

        bool HasFallen()
        {
            bo.Pushes.Clear();
            Send(_ann, Blow(Commander(bo), "0"));
            return Pushed(bo, Bridge).Count > 0;
        }
    }

    [Fact]
    public void Deeds_are_counted_up_to_what_was_relayed()
    {
        Begin(_ann, BattleMode.Train);
        Ready(_ann);
        Pass(90);
        var card = Commander(_ann).Pile[0];
        Send(_ann, Play(_annsId, amount: 1));
        _ann.Call("main.logic_handle_battleFinishinfo.on_getBattleFinishAchieveInfo", new()
        {
            ["paramData"] = new MessageMap
            {
                ["cardUsedTimes"] = new MessageMap { [ValueText.Of(card.Card.Id)] = 150 }, ["useRaceSkillCount"] = 150,
            },
        });
        var achievements = Server.Get<Achievements>();
        Assert.Equal(
            (1, 0), Server.Run(
                () => (achievements.TimesDone(_annsId, Deed.CardPlayed), achievements.TimesDone(_annsId, Deed.RaceSkillUsed))));
    }

    /// <summary>Each client tells its deeds before it reports the end, and the first such report settles the battle.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(true, true)]
    public void All_that_a_battle_has_reached_is_told_once_and_the_points_rise_also_for_the_slower_client(
        bool isSlow, bool isCutOff)
    {
        var (bo, bosId) = Duel(fight: true);
        Server.Run(() => Server.Get<Achievements>().Note(bosId, Deed.CardPlayed, 249));
        Server.Run(() => Server.Get<Wallet>().Add(bosId, new Reward(ResType.Gold, 4900 - Gold(bosId))));
        Send(_ann, Play(bosId, amount: 1));
        Pass(130);
        List<Node> told = isSlow ? [] : [TellDeeds()];
        if (isCutOff)
            bo.HangUp();
        EndBattle(_ann, TwoWins);
        told.Add(TellDeeds());
        bo.Call(Complete, new() { ["params"] = TwoWins });

        var news = told.Prepend(Assert.Single(Pushed(bo, Settled)).Items[0]).Where(each => each.Has("achieveInfo"))
            .SelectMany(each => each["achieveInfo"].Items).ToList();
        Assert.Equal(["Dragon's Hoard", "First Victory", "Quick Hands"], news.Select(each => each.Text("name")).Order());
        Assert.Equal([10, 20, 30], news.Select(each => each.Int("currentAchievePoint")));

        Node TellDeeds() => bo.Call("main.logic_handle_battleFinishinfo.on_getBattleFinishAchieveInfo", new()
        {
            ["paramData"] = new MessageMap
            {
                ["cardUsedTimes"] = new MessageMap { [ValueText.Of(Commander(bo).Pile[0].Card.Id)] = 1 },
            },
        });
    }

    [Fact]
    public void A_battle_is_settled_once_however_many_report_it()
    {
        var (bo, bosId) = Duel(fight: true);
        var (gold, heard) = (Gold(_annsId), 0);
        Server.Get<Events>().On<BattleSettled>(_ => heard++);
        Pass(90);
        EndBattle(_ann, OneWins);
        bo.Call(Complete, new() { ["params"] = TwoWins });
        _ann.Call(Complete, new() { ["params"] = OneWins });

        var (won, lost) = (Assert.Single(Pushed(_ann, Settled)).Items[0], Assert.Single(Pushed(bo, Settled)).Items[0]);
        Assert.Equal((1, 60, 20), (heard, won.Int("addExp"), lost.Int("addExp")));
        Assert.Equal(gold + 15, Gold(bosId));
        Assert.True(Gold(_annsId) >= gold + 45);
        Assert.NotEmpty(won["achieveInfo"].Items);
    }

    [Fact]
    public void A_battle_that_ends_on_a_full_disk_is_paid_as_soon_as_there_is_room()
    {
        Begin(_ann, BattleMode.Train);
        Ready(_ann);
        Pass(90);
        var (db, gold) = (Server.Get<Database>(), Gold(_annsId));
        Server.Get<Events>().On<BattleSettled>(_ => db.Execute($"CREATE TABLE big AS SELECT zeroblob(1000000)"));
        Server.Run(() => db.Execute($"PRAGMA max_page_count = 1"));
        GiveUp(_ann);
        Assert.Equal(Refusal.DiskFull, _ann.Refused(Complete, new() { ["params"] = TwoWins }));

        Server.Run(() => db.Execute($"PRAGMA max_page_count = 100000"));
        _ann.Call(Complete, new() { ["params"] = TwoWins });
        Assert.Single(Pushed(_ann, Settled));
        Assert.True(Gold(_annsId) > gold);
    }

    [Fact]
    public void A_battle_that_a_full_disk_did_not_take_leaves_no_trace_and_the_next_one_is_paid()
    {
        var (battles, robots) = (Server.Get<Battles>(), Server.Get<Robots>());
        CallOnFullDisk(_ann, "main.logic_match.on_beginMatch", call => Server.Get<MatchMaking>().Begin(call),
            new() { ["mode"] = (int)BattleMode.Train, ["stageBattleId"] = "1" });
        Assert.Empty(Pushed(_ann, Match));
        Assert.Empty(battles.All);
        Assert.Equal(robots.All.Count, robots.Idle(robots.All).Length);

        Begin(_ann, BattleMode.Train);
        Ready(_ann);
        Pass(90);
        EndBattle(_ann, OneWins);
        Assert.Single(Pushed(_ann, Settled));
    }

    [Fact]
    public void Whom_a_full_disk_keeps_from_a_battle_is_still_searching_and_can_call_that_off()
    {
        Begin(_ann, BattleMode.MatchOneVsOne);
        Server.Get<Database>().Execute($"PRAGMA query_only = 1");
        Pass(5);
        _ann.Call("main.logic_match.on_exitMatch");
        Server.Get<Database>().Execute($"PRAGMA query_only = 0");
        Pass(20);
        Assert.Empty(Pushed(_ann, Match));
    }

    [Fact]
    public void Giving_up_at_once_pays_nothing_and_a_win_before_the_fight_is_ignored()
    {
        int gold = Gold(_annsId);
        Begin(_ann, BattleMode.Train);
        Assert.Equal("ignore", _ann.Call(Complete, new() { ["params"] = OneWins }).AsText());
        Ready(_ann);
        Pass(40);
        GiveUp(_ann);
        _ann.Call(Complete, new() { ["params"] = TwoWins });

        Assert.Equal((0, gold), (Assert.Single(Pushed(_ann, Settled)).Items[0].Int("addExp"), Gold(_annsId)));
    }

    [Fact]
    public void A_room_that_everyone_has_left_goes_away_and_they_are_told_by_letter()
    {
        var (bo, _) = Duel(fight: true);
        Pass(5);
        _ann.HangUp();
        bo.HangUp();
        Pass(600);

        Assert.Empty(Server.Get<Battles>().All);
        Assert.NotEqual("0", _ann.Call("battle.logic_ping.on_ping").Text("codeExitBattle"));
        Assert.All([_ann, bo], client => Assert.Single(client.Letters(), letter => letter.Contains("called off")));
    }

    [Fact]
    public void Experience_carries_over_as_many_levels_as_it_reaches()
    {
        var reached = new List<int>();
        Server.Get<Events>().On<LevelReached>(level => reached.Add(level.Level));
        Server.Run(() => Server.Get<Levels>().Gain(_annsId, 100 + 150 + 7));

        Assert.Equal([2, 3], reached);
        Assert.Equal(7, Server.Run(() => Server.Get<Players>().Find(_annsId)!.Experience));
    }

    private static List<Node> Pushed(TestClient client, string name) =>
        [.. client.Pushes.Where(push => push.Name == name).Select(push => push.Data)];

    private static void Begin(TestClient client, BattleMode mode) =>
        client.Call(
            "main.logic_match.on_beginMatch", new() { ["mode"] = (int)mode, ["stageBattleId"] = ValueText.Of((int)mode) });

    private static void Ready(TestClient client)
    {
        client.Call(Before + "on_confirmEnter");
        client.Call(Before + "on_confirmOk");
    }

    private static (SyncCommand, SyncType, string) Play(string pid, int amount) =>
        (SyncCommand.PlayCard, SyncType.SendToAll, $"-1*{amount}**1*{pid}*{pid}x1*0;0;90*0**100*0");

    private static (SyncCommand, SyncType, string) PlayFromHand(
        string pid, BattleCard card, int isHandCard = 1, int depth = 90) =>
        (SyncCommand.PlayCard, SyncType.SendToAll, $"-1*99**{isHandCard}*{pid}*{card.PrId}*0;0;{depth}*0**99999*0");

    /// <summary>The leading client's note of what a player can play. Each card costs 3.</summary>
    private static (SyncCommand, SyncType, string) Held(
        string pid, int lastPlay, int energy, BattleCard[] cards, int front = 20) =>
        Noted(lastPlay, MessageJson.Write(new MessageMap
        {
            [pid] = new MessageMap
            {
                ["note"] = "", ["energy"] = energy,
                ["cards"] = new MessageMap(cards.Select(card =>
                    KeyValuePair.Create(card.PrId, (object?)new MessageMap { ["cost"] = 3, ["front"] = front }))),
            },
        }));

    private static List<string> PlaysTo(TestClient client) =>
        [.. Pushed(client, Bridge).SelectMany(batch => batch.Items[2].Items).Select(each => each.Text("params"))];

    private static (SyncCommand, SyncType, string) Command(SyncCommand cmd, string parameters) =>
        (cmd, SyncType.SendToOtherAndRunLocal, parameters);

    private Commander Commander(TestClient client) => Server.Run(() => Server.Get<Battles>().Find(client.Uid)!.Value.Commander);

    private void GiveUp(TestClient client) => Send(client, Blow(Commander(client), "0"));

    /// <summary>Leaves the commander's crystal so much life.</summary>
    private static (SyncCommand, SyncType, string) Blow(Commander victim, string life) => Command(SyncCommand.AddStatus,
        $"1*{victim.Camp.First(unit => unit.IsBoss).Bid}*1^6^0^0^1^^0^{life.Length}^{life}^0^-1^100^120^0^0^0^0^0^0^0^0^0^0^0^*100*2000*120*0");

    private static Reply Send(TestClient client, params (SyncCommand Cmd, SyncType Type, string Params)[] commands) =>
        client.Send("battle.logic_bridge.on_sendToBridge", new List<object?>
        {
            "somebody else", 1,
            commands.Select(each =>
                new MessageMap { ["cmd"] = (int)each.Cmd, ["syncType"] = (int)each.Type, ["params"] = each.Params }).ToList(),
        });

    private (TestClient Client, string Pid) Player(string name) =>
        (LogIn(name), Server.Run(() => Server.Get<Players>().Create(name, "1", name, faceId: 1).Id));

    private int Gold(string pid) => Server.Run(() => Server.Get<Wallet>().Total(pid, ResType.Gold));

    private (TestClient Client, string Pid) Duel(bool fight = false)
    {
        var bo = Player("Bo");
        foreach (var client in (TestClient[])[_ann, bo.Client])
            Begin(client, BattleMode.MatchOneVsOne);
        if (fight)
            Array.ForEach([_ann, bo.Client], Ready);
        return bo;
    }
}
