using BattleLogic;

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
        Assert.Equal((bosId, $"{_annsId}x1"), (state.Text("mainPid"), Assert.Single(state["playerPlayedCard"].Items).AsText()));
        Assert.Equal(["1", "2", "3", "100001", "100002"], UnitsOf(state, _annsId).Select(unit => unit[0]));

        _ann.Pushes.Clear();
        Send(bo, Play(bosId, amount: 1));
        Assert.Empty(Pushed(_ann, Bridge));
        Ready(_ann);

        Assert.Single(Pushed(_ann, Bridge));
        Assert.NotEmpty(Assert.Single(bo.Pushes, push => push.Name == "BROADCAST_CHANGE_TO_PLAYER").SendId);
        Assert.Equal(bosId, Assert.Single(Pushed(_ann, "BROADCAST_CHANGE_MAIN_PLAYER")).Text("newMainPid"));
    }

    [Fact]
    public void Whoever_comes_back_is_told_what_the_authority_last_knew_of_each_hand_and_what_was_played_since()
    {
        var (bo, bosId) = Duel(fight: true);
        Send(_ann, Play(_annsId, amount: 2), Play(bosId, amount: 1));
        Pass(8);
        _ann.Pushes.Clear();
        bo.Pushes.Clear();

        const string told = """{"HandCards":["a"],"StackOrder":["b"],"LastPlay":100002}""";
        Send(_ann, (SyncCommand.StackCardsOrder, SyncType.SendToServer, $"{_annsId}*{told}"),
            (SyncCommand.StackCardsOrder, SyncType.SendToServer, $"{bosId}*{told}"));
        Pass(3);

        var state = Return(bo);
        Assert.Equal(told, state.Text("playerCardsOrderAndHandCard"));
        Assert.Equal(state.Long("beginFightTime") + 8000, state.Long("toldTime"));
        Assert.Single(state["playerPlayedCard"].Items);
        Assert.Empty(state["otherPlayers"][_annsId]["playerPlayedCard"].Items);
        Assert.Empty(Pushed(_ann, Bridge).Concat(Pushed(bo, Bridge)));
    }

    [Fact]
    public void Whoever_comes_back_is_told_how_many_cards_were_played_for_them()
    {
        var (bo, _) = Duel(fight: true);
        Send(_ann, Play(_annsId, amount: 1));
        _ann.HangUp();
        Pass(20);
        Send(bo, Play(_annsId, amount: 1));
        Return(_ann);
        Assert.Equal(2, Pushed(bo, "BROADCAST_CHANGE_TO_ROBOT").Count()); // Once more, to be waited for while loading.
        Ready(_ann);

        Assert.Equal(1, Pushed(_ann, "BROADCAST_CHANGE_MAIN_PLAYER")[^1].Int("cardsPlayedMeanwhile"));
        Assert.False(Pushed(bo, "BROADCAST_CHANGE_MAIN_PLAYER")[^1].Has("cardsPlayedMeanwhile"));
    }

    [Fact]
    public void Whoever_comes_back_is_told_of_an_exchange_of_race_skills()
    {
        var (bo, bosId) = Duel(fight: true);
        string crystal = UnitsOf(Return(bo), bosId)[0][0];
        Send(_ann, Command(SyncCommand.AddStatus, $"1*{crystal}*9^6^0^0^7^^0^1^0^0^-1^0^0^0^0^0"
            + $"^{(int)AffectEventType.ExchangeCrystalSkill}^0^0^0^0^0^0^0^"));

        Assert.StartsWith($"1*{crystal}*9^", Assert.Single(Return(bo)["armyStatus"]["statuses"].Items).AsText());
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
    public void A_units_walk_is_kept_in_its_own_teams_view_and_a_malformed_command_is_passed_over()
    {
        var (bo, bosId) = Duel(fight: true);
        long now = Time.GetUtcNow().ToUnixTimeMilliseconds();
        Send(bo, Play(bosId, amount: 1));
        Send(_ann, (SyncCommand.MoveToPosition, SyncType.SendToOtherAndRunLocal, $"100001*1;0;-90*{now}*5;0;-10*{now + 9000}"),
            (SyncCommand.MoveToPosition, SyncType.SendToOtherAndRunLocal, "100001*nowhere*0*1;2*x"),
            (SyncCommand.AddStatus, SyncType.SendToOtherAndRunLocal, "1*100001*7^9999^"));
        Pass(2);

        Assert.Equal("2,-1;0;90,2000,-5;0;10,-7000", UnitsOf(Return(bo), bosId)[^1][5]);
    }

    [Fact]
    public void Nobody_walks_on_while_the_battle_stands_still()
    {
        var (bo, _) = Duel(fight: true);
        long now = Time.GetUtcNow().ToUnixTimeMilliseconds();
        Send(_ann, Play(_annsId, amount: 1),
            (SyncCommand.MoveToPosition, SyncType.SendToOtherAndRunLocal, $"100001*0;0;90*{now}*0;0;10*{now + 9000}"));
        Pass(2);
        Array.ForEach([_ann, bo], client => client.HangUp());
        Pass(60);

        Assert.Equal("1,0;0;90,2000,0;0;10,-7000", UnitsOf(Return(_ann), _annsId)[^1][5]);
    }

    /// <summary>As long as nothing was heard of it: what it does on its arrival would be lost otherwise.</summary>
    [Fact]
    public void Whoever_comes_back_can_tell_a_unit_that_is_still_arriving()
    {
        var (bo, _) = Duel(fight: true);
        Send(_ann, Play(_annsId, amount: 2), (SyncCommand.Idle, SyncType.SendToOtherAndRunLocal, "100002*0;0;90"));
        Pass(1);

        string now = ValueText.Of(Time.GetUtcNow().ToUnixTimeMilliseconds());
        Assert.Equal(["1000", now], UnitsOf(Return(bo), _annsId).TakeLast(2).Select(unit => unit[5].Split(',')[2]));
    }

    [Fact]
    public void Whoever_comes_back_gets_the_statuses_that_still_last_with_their_age()
    {
        var (bo, _) = Duel(fight: true);
        Send(_ann, Play(_annsId, amount: 2));
        Send(_ann, Status(1, AttributeType.ShieldValue, "450", seconds: 12), Status(2, AttributeType.ShieldValue, "405", seconds: 0),
            Status(3, AttributeType.Strength, "5", seconds: -2), Status(4, AttributeType.Strength, "5", seconds: -2),
            Status(5, AttributeType.MoveSpeed, "5", seconds: -2, caster: 100002),
            Status(6, AttributeType.None, "20", seconds: 0, AffectEventType.AfterTimeDestroySelf),
            Status(7, AttributeType.Flag, "1", seconds: -7), Status(8, AttributeType.None, "0", seconds: 0, AffectEventType.ClearFlag),
            Status(9, AttributeType.Armor, "5", seconds: 0));
        Pass(3);
        Assert.Equal(["1 3000", "2 3000", "4 3000", "5 3000", "6 3000", "9 3000"], Lasting());

        // The shield runs out, and whose aura it was falls.
        Send(_ann, (SyncCommand.RemoveStatus, SyncType.SendToOtherAndRunLocal, "1*100001*1,"),
            (SyncCommand.AddStatus, SyncType.SendToOtherAndRunLocal,
                "1*100002*10^6^0^0^1^^0^1^0^0^-1^100^120^0^0^0^0^0^0^0^0^0^0^0^"),
            Status(20, AttributeType.MoveSpeed, "5", seconds: -2, caster: 100002));
        Assert.Equal(["4 3000", "6 3000", "9 3000"], Lasting());

        // He changes sides, and the auras begin anew.
        Send(_ann, Status(21, AttributeType.None, "0", seconds: 0, AffectEventType.Betray));
        Assert.Equal(["6 3000", "9 3000", "21 0"], Lasting());

        // With a second life, he is on his way back.
        Send(_ann, Status(11, AttributeType.IsWithRevice, "1", seconds: -7),
            (SyncCommand.AddStatus, SyncType.SendToOtherAndRunLocal,
                "1*100001*12^6^0^0^1^^0^1^0^0^-1^100^120^0^0^0^0^0^0^0^0^0^0^0^"));
        var fallen = Return(bo)["armyStatus"]["rising"][_annsId].Items.Select(unit => unit.AsText().Split('#')[0]);
        Assert.Equal(["100001"], fallen);

        IEnumerable<string> Lasting() => Return(bo)["armyStatus"]["statuses"].Items.Select(status => status.AsText().Split('*'))
            .Select(status => $"{status[2].Split('^')[0]} {status[^1]}");
    }

    [Fact]
    public void Who_falls_on_the_march_rises_where_he_fell()
    {
        var (bo, _) = Duel(fight: true);
        long now = Time.GetUtcNow().ToUnixTimeMilliseconds();
        Send(_ann, Play(_annsId, amount: 1), Status(1, AttributeType.IsWithRevice, "1", seconds: -7),
            (SyncCommand.MoveToPosition, SyncType.SendToOtherAndRunLocal, $"100001*0;0;90*{now}*4;0;10*{now + 8000}"));
        Pass(2);
        Send(_ann, (SyncCommand.AddStatus, SyncType.SendToOtherAndRunLocal,
            "1*100001*2^6^0^0^1^^0^1^0^0^-1^100^120^0^0^0^0^0^0^0^0^0^0^0^"));
        Pass(1);

        var fallen = Assert.Single(Return(bo)["armyStatus"]["rising"][_annsId].Items).AsText().Split('#');
        string ago = ValueText.Of(Time.GetUtcNow().ToUnixTimeMilliseconds());
        Assert.Equal($"1,1.00;0.00;70.00,{ago},1.00;0.00;70.00,{ago}", fallen[5]);
    }

    [Fact]
    public void Whoever_comes_back_gets_what_a_repeating_status_has_done_even_when_it_is_over()
    {
        var (bo, _) = Duel(fight: true);
        Send(_ann, Play(_annsId, amount: 1),
            (SyncCommand.AddStatus, SyncType.SendToOtherAndRunLocal, "1*100001*1^11^0^0^100001^^7^1^2^0^-1^101^100^0^0^0^0^0^3^0^0^0^1^0^"),
            (SyncCommand.ChangeAttributeByStatus, SyncType.SendToOtherAndRunLocal, "1*100001*1*2"));
        Assert.Equal(["2", "0"], Repeated());

        Send(_ann, (SyncCommand.RemoveStatus, SyncType.SendToOtherAndRunLocal, "1*100001*1,"));
        Pass(9);
        Assert.Equal(["2", "1"], Repeated());

        string[] Repeated() => Return(bo)["armyStatus"]["statuses"].Items.Single().AsText().Split('*')[^3..^1];
    }

    /// <summary>Undoing a change after the attribute was set gives something else than if the change had never been.</summary>
    [Fact]
    public void Whoever_comes_back_is_told_what_has_ended_since_an_attribute_was_set_or_was_ousted()
    {
        var (bo, _) = Duel(fight: true);
        Send(_ann, Play(_annsId, amount: 1), Strength(1, AttributeChangeType.Sub, seconds: 9), Strength(2, AttributeChangeType.Set, seconds: 0),
            (SyncCommand.RemoveStatus, SyncType.SendToOtherAndRunLocal, "1*100001*1,"));
        Assert.Equal(["1 InForce", "2 InForce", "1 Undone"], Traces());

        Send(_ann, Strength(3, AttributeChangeType.Add, seconds: -7),
            Strength(4, AttributeChangeType.Sub, seconds: 9, AttributeConflictResolution.CoverWithRestoreOld));
        Assert.Equal(["1 InForce", "2 InForce", "1 Undone", "4 InForce"], Traces());

        IEnumerable<string> Traces() => Return(bo)["armyStatus"]["statuses"].Items.Select(status => status.AsText().Split('*'))
            .Select(status => $"{status[2].Split('^')[0]} {(StatusTrace)int.Parse(status[^2])}");

        static (SyncCommand, SyncType, string) Strength(int id, AttributeChangeType change, int seconds,
            AttributeConflictResolution conflict = AttributeConflictResolution.Coexist) =>
            (SyncCommand.AddStatus, SyncType.SendToOtherAndRunLocal,
                $"1*100001*{id}^11^0^0^100001^^7^2^20^0^-1^101^{change:D}^{conflict:D}^0^0^0^0^{seconds}^0^0^0^0^0^");
    }

    [Fact]
    public void A_race_skill_cools_down_from_its_cast_but_not_while_the_battle_stands_still()
    {
        var (bo, _) = Duel(fight: true);
        Pass(20);
        Ask();
        Send(_ann, (SyncCommand.IssueSkill, SyncType.SendToOtherAndRunLocal, $"{_annsId.Length}^{_annsId}^0^1^*1*1*"));
        Pass(5);
        Ask();
        Pass(5);
        Array.ForEach([_ann, bo], client => client.HangUp());
        Pass(60);

        long used = Return(_ann).Long("beginBossSkillTime");
        Assert.Equal(10, (Time.GetUtcNow().ToUnixTimeMilliseconds() - used) / 1000);

        void Ask() => Send(_ann, (SyncCommand.BossSkill, SyncType.SendToOtherAndRunLocal, $"1*1*1*{_annsId}"));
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
        Pass(40);
        _ann.HangUp();
        Pass(secondsAway);

        Assert.NotEqual("ignore", _ann.Call(Complete, new() { ["params"] = OneWins }).Value);
        Assert.Single(Pushed(_ann, Settled));
        Assert.Null(_ann.Call(IsInBattle).Value);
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

    [Fact]
    public void A_match_that_is_found_while_somebody_is_away_for_a_moment_waits_for_them()
    {
        var (bo, _) = Player("Bo");
        Begin(_ann, BattleMode.MatchOneVsOne);
        _ann.HangUp();
        Begin(bo, BattleMode.MatchOneVsOne);
        Pass(5);
        Ready(_ann);
        Ready(bo);

        Assert.Equal(2, Pushed(_ann, Match).Count);
        Assert.Equal(2, Room.Present.Count());
    }

    private static Node Return(TestClient client) =>
        client.Call(ReEnter + "on_waitReEnterStatus", new() { ["battleId"] = client.Call(IsInBattle).Text("battleId") });

    private static List<string[]> UnitsOf(Node state, string pid) =>
        [.. state["armyStatus"]["status"][pid].Items.Select(unit => unit.AsText().Split('#'))];

    /// <summary>Given to unit 100001.</summary>
    private static (SyncCommand, SyncType, string) Status(int id, AttributeType attribute, string amount, int seconds,
        AffectEventType happening = AffectEventType.None, int caster = 100001) =>
        (SyncCommand.AddStatus, SyncType.SendToOtherAndRunLocal, $"1*100001*{id}^11^0^0^{caster}^^7^{amount.Length}^{amount}^0^-1^"
            + $"{(int)attribute}^100^0^0^0^{(int)happening}^0^{seconds}^0^0^0^0^0^");
}
