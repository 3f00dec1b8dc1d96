/*
 * Exercises the traffic between a fighting client and its server: batches of commands, plays of
 * the opponent, live records for spectators, pings and reports. Most tests start a battle with
 * Fight, then either act on the client and read what the server has received under a call's name,
 * or push or hand in a message and look at the field. Waiting through Pilot or RunUntil is what
 * lets messages travel, so an assertion without it would look too early.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class RelayTests : BattleTest
{
    private const string Bridge = "battle.logic_bridge.on_sendToBridge", IsInBattle = "main.logic_battle_help.on_isInBattle";

    [Fact]
    public void Commands_of_one_moment_travel_together_and_one_that_holds_the_separator_is_not_sent()
    {
        Fight();
        Pilot.Wait(1);
        // Batches from the start of the battle are counted here and skipped later.
        int before = Received(Bridge).Count;

        // The asterisk parts the parameters of a command, so "2*1" could not be taken apart again
        // and is held back, with an entry in the log.
        foreach (string line in (string[])["1;0", "2*1", "3;2"])
            BattleChatCtrl.GetInstance()!.SendChatInfo(BattleChatInfoType.Text, line);
        Pilot.Wait(1);

        // Batches without chat may lie in between; exactly one may carry any, and it must hold
        // both lines.
        Assert.Equal([$"{Us.Pid}*0*1;0", $"{Us.Pid}*0*3;2"],
            Assert.Single(Received(Bridge).Skip(before).Select(ChatOf), lines => lines.Count > 0));
        AssertLogged("内建分隔符");
    }

    [Fact]
    public void However_many_commands_come_at_once_all_arrive_in_their_order()
    {
        Fight();
        Pilot.Wait(1);
        int before = Received(Bridge).Count;

        // Three GUIDs make each line over 100 characters long, about 225,000 in all, and the
        // running number in front keeps the lines distinct.
        string[] lines =
            [.. Enumerable.Range(0, 2000).Select(number => $"{number};{Guid.NewGuid()}{Guid.NewGuid()}{Guid.NewGuid()}")];
        Array.ForEach(lines, line => BattleChatCtrl.GetInstance()!.SendChatInfo(BattleChatInfoType.Text, line));
        Pilot.Wait(1);

        // The batches are laid end to end, so the lines may be spread over several, but a lost,
        // doubled or displaced one fails. The text is what follows the last asterisk.
        Assert.Equal(lines, Received(Bridge).Skip(before).SelectMany(ChatOf).Select(line => line.Split('*')[^1]));
    }

    [Fact]
    public void Giving_up_is_a_status_that_the_server_takes_from_a_guest_too()
    {
        Fight();
        Field.ThrowInTheTowel();
        Pilot.Wait(1);

        // Finds the status among all that was sent and cuts its parameters apart; First throws if
        // no such command has arrived.
        string[] blow = Received(Bridge).SelectMany(batch => batch.Items[2].Items)
            .First(command => command.Int("cmd") == (int)SyncCommand.AddStatus && command.Text("params").Contains("^120^"))
            .Text("params").Split('*');
        Assert.True(LocalServer.RelayedStatus.IsOwnChoice(blow[2], ofUnit: true), blow[2]);
    }

    [Fact]
    public void A_play_of_the_other_team_is_mirrored_and_broken_commands_before_it_take_nothing_with_them()
    {
        Fight(new Sparring { Theirs = [101] });
        // Unit 700 is played at 20;0;60 as the other side sees it, which is -20;0;-60 here.
        string play = $"700*1**0*{Them.Pid}*{Sparring.CardOf(Them, 101).PrId}*20;0;60*0**100*0";

        // Three bad commands go ahead of the play in the same batch: a bare 7, the undefined
        // number 999 and an attack with unreadable parameters. Each must leave its entry in the
        // log and let the next one through.
        Push("BROADCAST_BRIDGE", Json($$"""
            ['{{Them.Pid}}', 2, [7, {'cmd': 999}, {'cmd': {{(int)SyncCommand.Attack}}, 'params': 'x'},
              {'cmd': {{(int)SyncCommand.PlayCard}}, 'params': '{{play}}'}]]
            """));
        RunUntil(() => ArmyManager.inst.GetArmyWithBid(700, onlyAlive: true) != null);

        Assert.InRange(Vector3.Distance(new Vector3(-20, 0, -60), ArmyManager.inst.GetArmyWithBid(700, true)!.Position), 0, 15);
        Array.ForEach(["has no number", "没有定义此战斗命令", "Attack failed"], AssertLogged);
    }

    [Fact]
    public void A_spectator_sees_all_that_happens_at_once_at_once()
    {
        const int cards = 50;
        Fight();
        int pile = Us.StackCards.Count;
        var spectator = BattleLiveCtrl.GetLive(Field.SceneObject);
        spectator.Init(-1);

        // All fifty records are stamped with the server time of this moment, so all fall due
        // together.
        spectator.AddLiveData(ZlibCompress.CompressString(MessageJson.Write(new MessageMap
        {
            ["liveData"] = Enumerable.Range(0, cards).Select(card =>
                $"1!{BattleNet.inst.ServerTime}!{SyncCommand.AddCard2Player:D}!{Us.Pid}!1!{Us.Pid}*{AddCardType.StackCard:D}*new{card}"
                + $"*{Us.StackCards[0].CardId}*1*{CardType.Pawn:D}*0*0*100").ToList(),
        })));
        // Too short for working off one record per frame: at 60 frames a second that would make
        // about six cards, not fifty.
        Pilot.Wait(0.1);

        Assert.Equal(pile + cards, Us.StackCards.Count);
    }

    [Fact]
    public void A_card_that_the_other_side_plays_before_it_has_reached_its_hand_here_never_arrives()
    {
        Fight();
        // Emptying the hand makes room, so that the next card of the pile sets out for it.
        Them.Discards(Them.HandCards);
        var card = Them.GetNextCardsFromStackCards(TypeForGet.CardType, 1, CardType.Pawn)[0];
        // The moment matters: the card has to be on its way, neither still waiting nor already in
        // the hand.
        Pilot.Wait(1.8);

        BattleNet.inst.ProcessReceiveCmd(
            false, SyncCommand.PlayCard, Them.Team, $"700*1**1*{Them.Pid}*{card.PrId}*20;0;60*0**100*0");
        Pilot.Wait(3);

        // Three seconds would have been enough for the card to arrive, had the play not taken it
        // out.
        Assert.Empty(Them.HandCards);
    }

    [Fact]
    public void A_won_battles_plays_are_reported_with_their_exact_places_as_the_winner_saw_them()
    {
        const string upload = "battle.logic_monitor.on_uploadPlayCardMonitor";
        Fight();
        var monitor =
            new PlayCardMonitor(new FinishMatchData { battleMode = BattleMode.OneVsOne, isCommitPlayCardMonitor = true });
        // All five plays are given the same place, so the first two entries of the report differ
        // by their player alone: that of the loser has its signs turned, as the winner looks at
        // the field from the other end.
        foreach (var player in (BattlePlayerCtrl[])[Us, Them, Us, Us, Us])
            monitor.PlayCard(player.Pid, 101, playTimeMS: 0, new Vector3(7, 0, -2), default);

        monitor.FinishMonitor(Us.Pid);

        RunUntil(() => Received(upload).Count == 1);
        Assert.Equal(["1;0;-0.8", "-1;0;0.8"], Received(upload)[0]["playRecords"].Items.Take(2).Select(play => play.Text("pos")));
    }

    [Fact]
    public void The_clock_follows_the_quickest_ping_and_no_slower_one()
    {
        Fight();
        // Gives the clock quick answers to go by before the slow ones begin.
        Pilot.Wait(10);
        // An answer with the time 1 would throw the clock far back if it were followed, but it
        // comes half a second late, slower than those before it.
        AnswerWith("battle.logic_ping.on_ping", _ => new MessageMap { ["time"] = 1, ["codeExitBattle"] = "0" });
        Delay("battle.logic_ping.on_ping", 0.5f);
        long before = BattleNet.inst.ServerTime;

        Pilot.Wait(20);

        // Twenty seconds have to pass as 20,000 ms, with 100 to spare either way.
        Assert.InRange(BattleNet.inst.ServerTime - before, 19_900, 20_100);
    }

    /// <summary>
    /// An answer one second old is still used; after six seconds the server is asked a second time.
    /// The player confirms once in both cases, as there is a single click.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(6, 2)]
    public void After_five_seconds_the_way_back_is_asked_of_the_server_again_but_not_of_the_player(int seconds, int asked)
    {
        var room = DemoReports.Begin(Server, Pilot);
        ReEnterBattleHelper.RequestIsInBattle((_, _) => { });
        Pilot.WaitFor("Ok");

        Pilot.Wait(seconds);
        Pilot.Click("Ok");
        RunUntil(() => BattleFieldController.inst is { IsFighting: true });

        Assert.Equal(asked, Received(IsInBattle).Count);
        Assert.False(room.IsOver);
    }

    [Fact]
    public void The_ping_summary_takes_the_first_thirty_true_samples_without_overflow()
    {
        var statistics = new BattlePingStatistics();
        // Zero and -5 are no samples. The 1 and the 29 huge values make thirty, so the 7 is left
        // out; each huge one counts as 9999, and the average is (1 + 29 × 9999) / 30 = 9665, cut
        // to a whole number.
        foreach (int ping in (int[])[0, -5, 1, .. Enumerable.Repeat(int.MaxValue, 29), 7])
            statistics.UpdatePing(ping);

        statistics.SendDataToServer(BattleMode.Train, "5");

        var sent = Assert.Single(Received("main.logic_battle_ping_Statistics.on_battlePingStatistics"));
        Assert.Equal(["1", "9999", "9665", "3235109", "30"],
            ((string[])["min", "max", "avg", "variance", "count"]).Select(key => sent.Text(key)));
    }

    /// <summary>
    /// The third item of a batch is its list of commands; a batch without chat gives an empty list,
    /// which the callers rely on.
    /// </summary>
    private static List<string> ChatOf(LocalServer.Node batch) => [.. batch.Items[2].Items
        .Where(command => command.Int("cmd") == (int)SyncCommand.BattleChat).Select(command => command.Text("params"))];
}
