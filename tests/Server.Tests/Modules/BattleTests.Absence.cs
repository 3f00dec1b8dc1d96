namespace Arvenhold.Server.Tests;

public sealed partial class BattleTests
{
    private const string IsInBattle = "main.logic_battle_help.on_isInBattle", ReEnter = "battle.logic_reEnter.";

    private BattleRoom Room => Server.Run(() => Server.Get<Battles>().All.Last());

    [Fact]
    public void The_authority_passes_to_whoever_stays_and_a_returning_player_misses_nothing()
    {
        var (bo, bosId) = Duel(fight: true);
        Send(_ann, Play(_annsId, amount: 2));
        _ann.HangUp();
        Pass(20);
        var absence = Assert.Single(Pushed(bo, "BROADCAST_CHANGE_TO_ROBOT"));
        Assert.Equal((_annsId, bosId), (absence.Text("disconnectedPid"), absence.Text("mainPid")));

        _ann.Language = Language.ar; // The longest start data.
        var state = Return(_ann);
        Assert.Equal(bosId, state.Text("mainPid"));
        Assert.StartsWith("100002*2*", Assert.Single(CommandsOf(state)));

        _ann.Pushes.Clear();
        Send(bo, Play(bosId, amount: 1));
        Assert.Empty(Pushed(_ann, Bridge));
        Ready(_ann);

        Assert.Single(Pushed(_ann, Bridge));
        Assert.NotEmpty(Assert.Single(bo.Pushes, push => push.Name == "BROADCAST_CHANGE_TO_PLAYER").SendId);
        Assert.Equal(bosId, Assert.Single(Pushed(_ann, "BROADCAST_CHANGE_MAIN_PLAYER")).Text("newMainPid"));
    }

    [Fact]
    public void Whoever_comes_back_gets_the_leading_clients_last_note_and_what_was_relayed_since()
    {
        var (bo, bosId) = Duel(fight: true);
        Send(_ann, Play(_annsId, amount: 2), (SyncCommand.AddCard2Player, SyncType.SendToAll, "new"), Play(bosId, amount: 1),
            Command(SyncCommand.Idle, "100002*0;0;90"));
        Pass(8);
        _ann.Pushes.Clear();
        bo.Pushes.Clear();

        // Of a play or a new card that had not come back to Ann's client yet, her note cannot know. Bo's is nobody's business,
        // and neither is one that is no note.
        string players = $$$"""{"{{{_annsId}}}":{"note":"hers"},"{{{bosId}}}":{"note":"his"}}""";
        Send(_ann, Noted(100_002, players, """{"status":{"her":["units"]}}"""));
        Send(bo, Noted(100_003, "{}"));
        Send(_ann, Noted(100_003, """{"her":"hand"}"""));
        Pass(3);
        Send(_ann, Command(SyncCommand.Idle, "100001*0;0;80"));

        var state = Return(bo);
        Assert.Equal(("hers", "his"), (state["players"].Text(_annsId), state["players"].Text(bosId)));
        Assert.Equal("units", state["armyStatus"]["status"]["her"].Items.Single().AsText());
        Assert.Equal(state.Long("beginFightTime") + 8000, state["armyStatus"].Long("curTime"));
        Assert.Equal(["new", "100003", "100001"], CommandsOf(state).Select(command => command.Split('*')[0]));
        Assert.Single(Pushed(bo, Bridge));
    }

    [Fact]
    public void Whoever_was_away_as_the_battle_ended_reads_the_result_and_what_it_paid_in_a_letter()
    {
        var (bo, bosId) = Duel(fight: true);
        Pass(70);
        bo.HangUp();
        Server.Run(() => Server.Get<Battles>().Complete(Room, Commander(bo).Seat.Team, score: 10));

        Assert.Equal("Your last battle ended while you were away. Your side has won it. "
            + "It is booked already: Gold X45, Experience X60.", bo.Letters()[0]);
        Assert.DoesNotContain(_ann.Letters(), letter => letter.Contains("away"));
        Assert.Equal(Gold(_annsId) + 30, Gold(bosId));
    }

    [Fact]
    public void What_somebody_absent_has_reached_waits_until_it_can_be_told()
    {
        var (bo, bosId) = Duel(fight: true);
        Pass(70);
        bo.HangUp();
        Server.Run(() => Server.Get<Levels>().Gain(bosId, 100_000));
        Server.Run(() => Server.Get<Battles>().Complete(Room, Commander(bo).Seat.Team, score: 10));

        var told = Server.Run(() => Server.Get<Achievements>().Review(bosId, Language.en)).Cast<MessageMap>()
            .Select(news => Achievements.Find((int)news["id"]!)!.Deed).ToList();
        Assert.Contains(Deed.Level, told);
        Assert.Contains(Deed.Win, told);
    }

    [Fact]
    public void Whoever_comes_back_as_the_fight_begins_tells_the_order_of_their_cards_though_a_robot_has_played_some()
    {
        var (bo, bosId) = Duel();
        Return(bo);
        Ready(_ann);
        Send(_ann, Play(bosId, amount: 1));
        Ready(bo);
        _ann.Pushes.Clear();

        var cards = Commander(bo).Pile.Select(card => card.PrId).ToList();
        var (hand, pile) = (cards[..5], cards[5..]);
        pile.Reverse();
        Send(bo, Order(hand, pile), Order(hand, cards[5..]));

        var told = Assert.Single(Assert.Single(Pushed(_ann, Bridge)).Items[2].Items).Text("params").Split('*');
        Assert.Equal(bosId, told[0]);
        Assert.Equal(Write(hand[1..], [.. pile, hand[0]]), told[1]);

        (SyncCommand, SyncType, string) Order(List<string> hand, List<string> pile) =>
            Command(SyncCommand.StackCardsOrder, $"{bosId}*{Write(hand, pile)}");

        static string Write(List<string> hand, List<string> pile) =>
            MessageJson.Write(new MessageMap { ["StackOrder"] = pile, ["HandCards"] = hand });
    }

    [Fact]
    public void A_returning_player_takes_over_for_the_last_one_who_left_meanwhile()
    {
        var (bo, bosId) = Duel(fight: true);
        _ann.HangUp();
        Pass(20);
        Assert.Empty(Return(_ann)["robotIds"].Items);

        bo.Call(IsInBattle); // Whoever asks has left.
        Ready(_ann);

        var absence = Assert.Single(Pushed(_ann, "BROADCAST_CHANGE_TO_ROBOT"));
        Assert.Equal((bosId, _annsId), (absence.Text("disconnectedPid"), absence.Text("mainPid")));
    }

    [Fact]
    public void Whoever_is_overtaken_on_the_way_back_knows_who_leads_before_the_fight_begins()
    {
        var (bo, bosId) = Duel(fight: true);
        Array.ForEach([_ann, bo], client => client.HangUp());
        Pass(20);
        Assert.Equal(_annsId, Return(_ann).Text("mainPid"));
        Return(bo);
        Ready(bo);
        Pass(2);
        Assert.Equal(_annsId, Pushed(_ann, "BROADCAST_TIMER")[^1].Items.Last().AsText());
        _ann.Pushes.Clear();
        Ready(_ann);

        var names = _ann.Pushes.Select(push => push.Name).ToList();
        Assert.Equal("", Pushed(_ann, "BROADCAST_TIMER")[^1].Items.Last().AsText());
        Assert.Equal(bosId, Pushed(_ann, "BROADCAST_CHANGE_MAIN_PLAYER").First().Text("newMainPid"));
        Assert.InRange(names.IndexOf("BROADCAST_CHANGE_MAIN_PLAYER"), 1, names.LastIndexOf("BROADCAST_TIMER"));
    }

    [Fact]
    public void Nobody_walks_on_while_the_battle_stands_still()
    {
        var (bo, _) = Duel(fight: true);
        long now = Time.GetUtcNow().ToUnixTimeMilliseconds();
        Send(_ann, Command(SyncCommand.MoveToPosition, $"100001*0;0;90*{now}*0;0;10*{now + 9000}"));
        Pass(2);
        Array.ForEach([_ann, bo], client => client.HangUp());
        Pass(60);

        Assert.Equal($"100001*0;0;90*{now + 60_000}*0;0;10*{now + 69_000}", Assert.Single(CommandsOf(Return(_ann))));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nobody_waits_more_than_a_minute_for_a_slow_client_which_is_told_and_may_come_back(bool stallsAtTheHand)
    {
        var (bo, bosId) = Duel();
        var swap = new MessageMap { ["banCards"] = new MessageMap() };
        Pass(300);
        bo.Call(Before + "on_confirmEnter");
        if (stallsAtTheHand)
        {
            Pass(50);
            _ann.Call(Before + "on_confirmEnter");
            bo.Call(Before + "on_banCard", swap);
        }

        Pass(59);
        Assert.Empty(Pushed(bo, "BROADCAST_CHANGE_TO_ROBOT"));
        Pass(1);

        var absence = Assert.Single(Pushed(bo, "BROADCAST_CHANGE_TO_ROBOT"));
        Assert.Equal((_annsId, bosId), (absence.Text("disconnectedPid"), absence.Text("mainPid")));
        Assert.NotEmpty(Pushed(bo, stallsAtTheHand ? "BROADCAST_FINISH_BANCARD" : "BROADCAST_TIMER"));
        Assert.Contains("robot", _ann.Refused(Before + (stallsAtTheHand ? "on_banCard" : "on_confirmEnter"), swap));

        bo.Call(Before + "on_confirmOk");
        Return(_ann);
        Ready(_ann);
        Assert.Equal(2, Room.Present.Count());
    }

    [Fact]
    public void A_deserted_battle_is_called_off_unpaid_and_reported_as_broken()
    {
        var (bo, _) = Duel(fight: true);
        int gold = Gold(_annsId);
        Pass(70);
        Array.ForEach([_ann, bo], client => client.HangUp());
        Pass(600);

        Assert.Null(_ann.Call(IsInBattle).Value);
        Assert.Equal(gold, Gold(_annsId));
        Assert.All(Assert.Single(OwnReports(_ann))["playerInfos"].Items, side => Assert.Equal(-1, side.Int("result")));
    }

    [Fact]
    public void Nobody_takes_up_anothers_seat_or_watches_the_own_battle_and_a_spectator_gets_the_stream()
    {
        var ((bo, bosId), (cy, _)) = (Duel(fight: true), Player("Cy"));
        var battle = new MessageMap { ["battleId"] = Room.Id, ["mainPid"] = _annsId };
        cy.Refused(ReEnter + "on_waitReEnterStatus", battle);
        bo.Refused(ReEnter + "on_audienceEnterStatus", battle);

        cy.Call(ReEnter + "on_audienceEnterStatus", battle);
        Send(bo, Play(bosId, amount: 1));

        var news = Node.OfRequest(
            MessageJson.Read(ZlibCompress.DecompressString(Pushed(cy, "BROADCAST_BATTLE_LIVE_DATA")[^1].AsText())!));
        Assert.Equal(1, news.Int("count"));
        Assert.Contains($"!{bosId}!2!100001*1*", news["liveData"].Items[^1].AsText());
    }

    [Fact]
    public void A_guest_may_give_up_but_not_claim_the_victory()
    {
        var (bo, _) = Duel(fight: true);
        Send(bo, (SyncCommand.BattleCompleted, SyncType.SendToOtherAndRunLocal, TwoWins));
        bo.Send(Complete, new MessageMap { ["params"] = TwoWins });
        Assert.Empty(Pushed(_ann, Bridge).Concat(Pushed(_ann, Settled)));

        GiveUp(bo);
        bo.Call(Complete, new() { ["params"] = OneWins });
        Assert.Single(Pushed(_ann, Settled));
    }

    [Theory]
    [InlineData(BattleMode.Train, 2)]   // A fight against a robot was won in the moment in which the connection broke.
    [InlineData(BattleMode.Train, 60)]
    [InlineData(BattleMode.Stage, 300)] // The story's battles go on without a server.
    public void A_result_that_comes_late_counts_where_nobody_else_could_have_decided(BattleMode mode, int secondsAway)
    {
        Begin(_ann, BattleMode.Train);
        if (mode != BattleMode.Train)
            Server.Run(() => Server.Get<Battles>().Open(Room.Plan with { Mode = mode }));
        Ready(_ann);
        Pass(50);
        if (mode == BattleMode.Train)
            Send(_ann, Play(_annsId, amount: 1), Blow(Room.Commanders[1], "150"));
        _ann.HangUp();
        Pass(secondsAway);

        Assert.NotEqual("ignore", _ann.Call(Complete, new() { ["params"] = OneWins }).Value);
        Assert.Single(Pushed(_ann, Settled));
        Assert.Null(_ann.Call(IsInBattle).Value);
    }

    [Fact]
    public void Whoever_hangs_up_has_not_won_and_may_go_back_and_win()
    {
        Begin(_ann, BattleMode.Train);
        Ready(_ann);
        Pass(50);
        Send(_ann, Play(_annsId, amount: 1), Blow(Room.Commanders[1], "1500"));
        _ann.HangUp();
        Pass(60);

        Assert.Equal("ignore", _ann.Call(Complete, new() { ["params"] = OneWins }).AsText());
        Assert.Equal(Room.Id, _ann.Call(IsInBattle).Text("battleId"));
    }

    [Fact]
    public void A_result_that_was_lost_with_the_connection_is_told_again()
    {
        var (bo, _) = Duel(fight: true);
        Pass(40);
        EndBattle(_ann, OneWins);
        bo.HangUp();
        Pass(60);
        bo.Pushes.Clear();

        bo.Call(Complete, new() { ["params"] = OneWins });
        Assert.Single(Pushed(bo, Settled));
    }

    [Fact]
    public void Whose_line_broke_between_the_end_and_the_other_ones_report_is_told_the_result_too()
    {
        var (bo, _) = Duel(fight: true);
        GiveUp(bo);
        bo.HangUp();
        _ann.Call(Complete, new() { ["params"] = OneWins });

        Assert.Null(bo.Call(Complete, new() { ["params"] = OneWins }).Value);
        bo.Call(Complete, new() { ["params"] = OneWins });
        Assert.Equal((int)BattleResult.Fail, Assert.Single(Pushed(bo, Settled)).Items[0].Int("result"));
    }

    [Fact]
    public void No_robot_begins_without_somebody_who_is_away_for_a_moment()
    {
        Begin(_ann, BattleMode.MatchOneVsOne);
        _ann.HangUp();
        Pass(8);
        Assert.Empty(Server.Get<Battles>().All);

        _ann.Call(IsInBattle);
        Pass(2);
        Assert.Equal(2, Pushed(_ann, Match).Count);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nobody_is_matched_with_somebody_whose_line_is_gone_unless_they_are_back_before_a_robot_comes(bool comesBack)
    {
        var (bo, bosId) = Player("Bo");
        Begin(_ann, BattleMode.MatchOneVsOne);
        _ann.HangUp();
        Begin(bo, BattleMode.MatchOneVsOne);
        Pass(5);
        Assert.Empty(Server.Get<Battles>().All);

        if (comesBack)
            _ann.Call(IsInBattle);
        Pass(10);
        Assert.Equal(comesBack, Room.Plan.Seats.All(seat => seat.Uid != null));
        Assert.Contains(bosId, Room.Plan.Seats.Select(seat => seat.Pid));
    }

    private static Node Return(TestClient client) =>
        client.Call(ReEnter + "on_waitReEnterStatus", new() { ["battleId"] = client.Call(IsInBattle).Text("battleId") });

    private static IEnumerable<string> CommandsOf(Node state) =>
        state["commands"].Items.Select(command => command.AsText().Split('!')[5]);

    /// <summary>The leading client's note of the battle.</summary>
    private static (SyncCommand, SyncType, string) Noted(
        int lastPlay, string players = "{}", string field = """{"status":{}}""") =>
        (SyncCommand.Note, SyncType.SendToServer, $"{lastPlay}*{players}*{field}");
}
