/*
 * Checks how a battle ends: who loses, which result is shown, and what is sent to the server and
 * how often. A test brings the end about by giving up, by a pushed command, by damage or by a win
 * on the server's side. It then counts the calls recorded for the Complete route or reads their
 * parameters. Refuse and Restore switch a route between failing and working, which is how the
 * repeated reports are tested.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Client.Tests;

public sealed class FieldEndTests : BattleTest
{
    private const string Complete = "battle.logic_bridge.on_battlecomplete";

    [Fact]
    public void Giving_up_fells_the_own_crystal_and_the_result_follows_three_seconds_later()
    {
        Fight();
        var crystal = ArmyHelper.GetBossByPid(Us.Pid)!;

        Field.ThrowInTheTowel();
        RunUntil(() => Field.IsBattleCompleted);
        // A victory forced after the end must change nothing: the dialog still says defeat, and
        // one report is sent.
        Field.ForceBattleVictory();
        Pilot.Wait(2.8);
        // At 2.8 seconds the dialog must not exist yet, which pins the delay from below.
        Assert.Null(FinallyDialogManager.Instance);

        Pilot.WaitFor("\"Defeat\"");
        Assert.True(crystal.IsDead);
        Assert.Single(Received(Complete));
    }

    /// <summary>The leading client's word that they have fallen comes only after the end.</summary>
    [Fact]
    public void Whoever_gives_up_without_leading_loses_towers_and_units_with_the_crystal()
    {
        Fight(new Sparring { Ours = [101], Theirs = [101] });
        Put(Us, 101, 0, 60);
        Put(Them, 101, 0, -60);
        // From here on the other side leads, so our client cannot settle the deaths on its own
        // authority.
        GiveAuthorityTo(Them);
        Pilot.Wait(1);

        Field.ThrowInTheTowel();
        RunUntil(() => Field.IsBattleCompleted);
        Pilot.Wait(1);

        // The dead are included and the actions made distinct, so a list of exactly one entry
        // shows that crystal, towers and unit all share it. One unit left standing would add a
        // second entry.
        Assert.Equal([ActionState.Dead], ActionsOf(Us));
        Assert.Equal([ActionState.Win], ActionsOf(Them));

        static IEnumerable<ActionState> ActionsOf(BattlePlayerCtrl player) =>
            ArmyManager.inst.GetArmiesByPid(player.Pid, onlyAlive: false).Select(unit => unit.GetAction()).Distinct();
    }

    [Fact]
    public void Whoever_is_told_of_the_end_reports_it_as_the_teller_may_be_gone()
    {
        Fight();

        Push("BROADCAST_BRIDGE", Json($$"""
            ['{{Them.Pid}}', 2, [{'cmd': {{(int)SyncCommand.BattleCompleted}}, 'syncType': 2, 'params': '1,0,2,1*10'}]]
            """));
        RunUntil(() => Field.IsBattleCompleted);
        Pilot.Wait(0.5);

        // The parameters must go on to the server just as they came in the command.
        Assert.Equal("1,0,2,1*10", Assert.Single(Received(Complete)).Text("params"));
    }

    [Fact]
    public void Nobody_wins_when_both_crystals_fall_in_the_same_moment()
    {
        Fight();
        foreach (var player in (BattlePlayerCtrl[])[Us, Them])
        {
            var crystal = ArmyHelper.GetBossByPid(player.Pid)!;
            var fire = ArmyStatus.CreateSetAttriStatus(crystal.ConvertToCasterData(), AttributeType.Hp, 0, crystal.Hp);
            fire.attriChangeType = AttributeChangeType.Sub;
            // Each tick takes more than half of the starting health, so the second one kills: from
            // 1000 it takes 501, leaving 499. Both crystals get the same treatment, which makes
            // them fall together.
            fire.affectParam = ValueText.Of(crystal.Hp / 2 + 1);
            fire.duration = 9;
            fire.everyInterval = 1;
            crystal.StatusManager.RequestAddStatus(fire, true);
        }

        Pilot.WaitFor("\"Draw\"");
        // The last report is read, as earlier ones are of no interest here.
        Assert.StartsWith("1,2,2,2*", Received(Complete)[^1].Text("params"));
    }

    [Theory]
    [InlineData(BattleResult.Victory, BattleResult.Fail)]
    [InlineData(BattleResult.Fail, BattleResult.Victory)]
    [InlineData(BattleResult.Draw, BattleResult.Draw)]
    public void The_other_teams_result_is_turned_round_and_only_the_first_counts(BattleResult theirs, BattleResult ours)
    {
        Fight();
        List<BattleResult> heard = [];
        BattleFieldEventController.BattleStop += (result, _, _) => heard.Add(result);

        // The result comes from the other team, so their victory is heard as our failure, while a
        // draw stays a draw. The second call names our own team and would be heard unturned, but
        // the battle has already stopped.
        Field.OnSyncBattleCompleted(Them.Team, theirs);
        Field.OnSyncBattleCompleted(Us.Team, theirs);

        Assert.Equal([ours], heard);
    }

    [Fact]
    public void The_end_is_reported_again_each_second_until_the_server_takes_it()
    {
        Fight();
        Refuse(Complete, "busy");
        AllowError("busy");

        Sparring.Win(Server);
        Pilot.Wait(2.5);
        // Reports go out at about 0, 1 and 2 seconds.
        Assert.Equal(3, Received(Complete).Count);

        Restore(Complete);
        Pilot.WaitFor("Spoils");
        Pilot.Wait(3);
        // The fourth report is the one taken, and three more seconds must not bring a fifth.
        Assert.Equal(4, Received(Complete).Count);
    }

    [Fact]
    public void A_full_disk_is_told_once_until_deeds_and_end_are_taken()
    {
        const string deeds = "main.logic_handle_battleFinishinfo.on_getBattleFinishAchieveInfo";
        const string notice = "The disk is full, so that could not be saved. Free some space and try again.";
        Fight();
        AllowError(LocalServer.Refusal.DiskFull);
        Refuse(deeds, LocalServer.Refusal.DiskFull);
        Refuse(Complete, LocalServer.Refusal.DiskFull);

        Sparring.Win(Server);
        Pilot.WaitFor($"\"{notice}\"");
        // The notice is closed by hand while both routes still refuse. The retries that follow
        // must not open it again.
        AlertBox.GetInstance()!.Hide();
        Pilot.Wait(2);
        Restore(deeds);
        Pilot.Wait(2);
        // With the deeds taken, the end has been tried too and is still refused, yet the notice
        // stays away.
        Assert.Equal((false, true), (Pilot.Sees($"\"{notice}\""), Received(Complete).Count > 0));

        // Shown again on purpose, so that there is a notice for the successful report to remove.
        AlertManager.Show(notice);
        Restore(Complete);
        Pilot.WaitFor("Spoils");
        Assert.False(Pilot.Sees($"\"{notice}\""));
    }

    [Fact]
    public void Timer_records_after_the_end_change_nothing()
    {
        Fight();
        Pilot.Wait(5);
        Sparring.Win(Server);
        Pilot.WaitFor("Spoils");
        float duration = BattleFieldController.DurationTime;

        // The record carries a 99, so a client that still listened would end up with another
        // duration.
        Push("BROADCAST_TIMER", new List<object?> { 0, 1, 1, 99, Us.Pid });

        Assert.Equal(duration, BattleFieldController.DurationTime);
    }

    [Fact]
    public void The_deeds_of_the_battle_go_to_the_server()
    {
        List<MessageMap> reports = [];
        // Attached before the fight starts so that no report is missed. Leaving out the first
        // letter lets the filter match the word in either case.
        Server.Get<LocalServer.Router>().Received += call =>
        {
            if (call.Route.Contains("chieve"))
                reports.Add(call.Data.AsMap());
        };
        Fight(new Sparring { Ours = [107], Theirs = [401] });
        Put(Us, 107, 0, 10);
        var imps = Put(Them, 401, 0, -10);
        // Without a kill, the report would have no count for card 107.
        Pilot.Until("a kill", () => imps.Exists(imp => imp.IsDead));

        Sparring.Win(Server);
        Pilot.WaitFor("Spoils");

        // Exactly one report may arrive, however long the battle took.
        string report = MessageJson.Write(Assert.Single(reports));
        Assert.Contains("\"enemyCards\":[401]", report);
        Assert.Contains("\"NumberOfUnitsKilledByLocalCard\":{\"107\":", report);
    }
}
