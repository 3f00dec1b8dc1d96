/*
 * Watches replays through the real video manager, from download and cache to the result page, the
 * lobby and the list of reports. Most tests take a replay from DemoReports or fight a short battle
 * first, then wait until the field reports both IsFighting and IsVideo before they look at it.
 * Fetch turns the download with its callbacks into a plain call, and WatchToTheEnd leaves weak
 * references by which a leak can be seen. The last class plays a scripted run from the reports and
 * checks the view count on the server.
 */
using System.Runtime.CompilerServices;
using Arvenhold.Client.Shell;
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class ReplayTests : BattleTest
{
    private static BattleVideoManager Videos => BattleVideoManager.inst;

    [Theory]
    [InlineData("file:///etc/hostname")]
    [InlineData("")]
    [InlineData("http://SERVER/videos/404/en")]
    public void An_address_that_gives_no_replay_is_a_failed_download(string address)
    {
        AllowError("");
        // The address of the running server is known at run time alone, while attribute arguments
        // must be constants, hence the placeholder.
        var report = new ReportItemData { httpUrl = address.Replace("SERVER", Server.Address) };

        Videos.EnterBattleVideo(Me.PlayerID, isShare: true, report, () => Assert.Fail("It was entered."));

        Pilot.WaitFor($"\"{LangDicReport.replayUnavailable.value}\"");
    }

    [Fact]
    public void The_cache_keeps_the_last_replays_and_one_of_another_version_is_not_played()
    {
        Videos.openCache = true;
        // Room for a single replay, so fetching the second one pushes out the first.
        Videos.countCache = 1;
        var (first, second) =
            (DemoReports.Write(Server, Pilot, BattleTeam.One), DemoReports.Write(Server, Pilot, BattleTeam.Two));
        var video = Fetch(first);
        Assert.Same(video, Fetch(first));
        // Changes the cached object itself, so the call below meets version 2 without another
        // download; with the cache off it would get a fresh copy and play it.
        Fetch(second).version = 2;

        Videos.EnterBattleVideo(Me.PlayerID, isShare: false, second, () => Assert.Fail("It was entered."));

        Pilot.WaitFor($"\"{LangDicBattlefield.battleVedioOverdueTip.value}\"");
        AssertLogged("录像版本：2");
        // A different object shows that the first replay had left the cache and was downloaded
        // again.
        Assert.NotSame(video, Fetch(first));
    }

    [Theory]
    [InlineData(BattleMode.Train)]
    [InlineData(BattleMode.Stage)]
    public void The_result_page_replays_a_battle_whether_the_server_or_the_client_has_recorded_it(BattleMode mode)
    {
        Fight(new Sparring { Mode = mode, Ours = [101], Theirs = [401] });
        Put(Us, 101, x: 40, z: -50);
        Pilot.Wait(20);
        // Read before giving up, as the measure for the end of the replay.
        var lives = Lives();
        Field.ThrowInTheTowel();
        Pilot.WaitFor("Replay");
        Pilot.Wait(5);

        Pilot.Click("Replay");
        RunUntil(() => BattleFieldController.inst is { IsFighting: true, IsVideo: true });
        // Shows that the replay has begun afresh; without this, units left from the battle could
        // satisfy the comparison at the end.
        Assert.NotEqual(lives, Lives());
        RunUntil(() => Field.IsBattleCompleted, seconds: 25);

        Assert.Equal(lives, Lives());
        // The one report is that of the battle itself; the end of a replay must not send another.
        Assert.Single(Received("battle.logic_bridge.on_battlecomplete"));

        // The dead are included, so a unit that fell in one run and not in the other shows up.
        static List<float> Lives() =>
            [.. ArmyManager.inst.GetArmiesByPid(Them.Pid, onlyAlive: false).Select(unit => (float)unit.Hp)];
    }

    [Fact]
    public void Back_in_the_lobby_nothing_holds_a_replay_that_was_watched_to_its_end()
    {
        // Puts the lobby beneath the replay, so that there is a scene to come back to.
        ZrSceneManager.inst.Forward(Scenes.MainScene);
        Pilot.Wait(1);
        var parts = WatchToTheEnd();

        RunUntil(() => BattleFieldController.inst == null);
        Pilot.Wait(2);
        // Weak references go empty on a collection alone, and what is still reachable from
        // anywhere survives it.
        GC.Collect();

        Assert.DoesNotContain(parts, part => part.IsAlive);
    }

    [Fact]
    public void The_buttons_of_a_replay_stay_out_and_cover_none_of_the_opponents_plays()
    {
        Videos.EnterBattleVideo(Me.PlayerID, isShare: false, DemoReports.Write(Server, Pilot, BattleTeam.One), null);
        RunUntil(() => BattleFieldController.inst is { IsFighting: true, IsVideo: true });
        Pilot.Wait(2);
        var hud = BattleFieldUIController.inst!;

        // The right edge of the opponent's card must lie left of the left edge of the buttons.
        Assert.True(Corner(hud.AnimationBackgroundCardBack.Rect, 2).X < Corner(hud.BackgroundForFunc, 0).X);

        static Vector3 Corner(UIRect area, int index)
        {
            var corners = new Vector3[4];
            area.GetWorldCorners(corners);
            return corners[index];
        }
    }

    [Fact]
    public void The_replay_of_a_story_battle_leaves_out_how_long_its_talks_took_and_stands_still_when_it_is_paused()
    {
        Fight(new Sparring { Mode = BattleMode.Stage, Ours = [101], Theirs = [401] });
        var walker = Put(Us, 101, x: 40, z: 100)[0];
        Pilot.Wait(2);
        // Thirty seconds of talk lie between two and five seconds of fighting.
        BattleTimeScaleManager.inst.PauseByTag("TALK", true);
        Pilot.Wait(30);
        BattleTimeScaleManager.inst.PauseByTag("TALK", false);
        Pilot.Wait(5);
        var reached = walker.Position;
        Field.ThrowInTheTowel();
        Pilot.WaitFor("Replay");
        Pilot.Wait(5);

        Pilot.Click("Replay");
        RunUntil(() => BattleFieldController.inst is { IsFighting: true, IsVideo: true });
        BattleTimeScaleManager.inst.PauseByTag("REPLAY", true);
        Pilot.Wait(5);
        // Five seconds have passed in real play, and none of them may count as battle time.
        Assert.Equal(0, BattleFieldController.DurationTime);
        BattleTimeScaleManager.inst.PauseByTag("REPLAY", false);
        // The limit of 15 seconds is shorter than the talk, so a replay that kept the talk in
        // would fail here.
        RunUntil(() => Field.IsBattleCompleted, seconds: 15);

        var again = ArmyManager.inst.GetArmyWithBid(walker.Bid, onlyAlive: false)!.Position;
        // The walker stops after about the same seven seconds of walking; a small distance is
        // allowed, as the two runs need not match to the last step.
        Assert.True(Vector3.Distance(reached, again) < 3, $"It stands at {again} in place of {reached}.");
    }

    [Fact]
    public void The_reports_show_the_players_battles_and_a_featured_battles_deck_which_can_be_praised_once()
    {
        DemoReports.Write(Server, Pilot, BattleTeam.One);
        DemoReports.Write(Server, Pilot, BattleTeam.Two);
        ZrSceneManager.inst.Forward(Scenes.ReportScene);

        Pilot.Click("OneDeck");
        Pilot.Reach("cardIcon0"); // It would be covered if the cards lay on one another.
        Pilot.Press(KeyCode.Escape);
        Pilot.Click("Praise");
        // The second press must change nothing, so the count below is 1.
        Pilot.Click("Praise");
        Assert.Equal("1", Panel.GetInChildren<WonderfulReportItemCtrl>()!.PraiseCount.Value);
        Pilot.Click("Tabs/Self");
        Pilot.WaitFor("ReportItem");

        // The battle written last stands first in the list.
        Assert.Equal([("Defeat", true), ("Victory", false)],
            Panel.GetAllInChildren<ReportItem>().Select(row => (row.textResult.Value, row.contentWin.Active)));
    }

    // A method of its own, so that no local variable keeps them.
    [MethodImpl(MethodImplOptions.NoInlining)]
    private WeakReference[] WatchToTheEnd()
    {
        Videos.EnterBattleVideo(Me.PlayerID, isShare: false, DemoReports.Write(Server, Pilot, BattleTeam.One), null);
        RunUntil(() => BattleFieldController.inst is { IsFighting: true });
        // Weak, so that the returned array does not itself keep the field and the screen alive.
        WeakReference[] parts = [new(Field), new(BattleFieldUIController.inst)];
        // Calls up the final dialog by hand, which spares playing the replay through; its Ok leads
        // back to the lobby.
        FinallyDialogManager.ShowFinallyManager(new SyncFinalData { result = BattleResult.Victory });
        Pilot.Click("AlertBox/Box/Ok");
        return parts;
    }

    private BattleVideoData Fetch(ReportItemData report)
    {
        // Stays null until the callback has run, which is what the loop below waits for; a failed
        // download ends the test through Assert.Fail.
        BattleVideoData? fetched = null;
        Videos.RequestVideoData(report, isShare: false, video => fetched = video, Assert.Fail);
        RunUntil(() => fetched != null);
        return fetched!;
    }
}

/// <summary>
/// Runs the steps called "replay" in a whole game, then reads on the server that the first report
/// on the player's own shelf has been viewed exactly once.
/// </summary>
public sealed class ReplayStepTests : GameTest
{
    [Fact]
    public void A_battle_is_watched_again_from_the_reports_at_double_speed()
    {
        StartGame();

        PlaySteps("replay");

        Assert.Equal(1, Server.Run(() => Server.Get<Reports>().On(Reports.OwnShelf(Player.LocalPlayer.PlayerID))[0].Views));
    }
}
