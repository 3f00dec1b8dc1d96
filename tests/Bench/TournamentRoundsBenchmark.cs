/*
 * Finds the longest frame that each tournament tab causes, and the memory that repeated visits
 * leave behind. The pilot runs its frames through a delegate that times them, so whatever the
 * pilot does updates the shared variable longest, which LongestFrameOf resets and reads. The
 * server's share of a frame is collected in onServer and taken off.
 */
using Arvenhold.Game.Gallery;

namespace Arvenhold.Bench;

public sealed class TournamentRoundsBenchmark : Benchmark
{
    private const int Visits = 20;

    public override string Name => "tournament-rounds";

    public override string Summary =>
        "The tournament's tabs with 32 contestants, and what twenty visits to them and to a room leave.";

    protected override void Run()
    {
        double longest = 0, onServer = 0;
        var pilot = new Pilot(() =>
        {
            onServer = 0;
            // The order counts: Frame runs first and fills onServer, which is read only then. A
            // frame of 20 ms with 12 ms of server work counts as 8.
            longest = Math.Max(longest, Milliseconds(Frame) - onServer);
        });
        GameScene.Open();
        DemoPlayer.LogIn(pilot);

        // In a window the server has a thread of its own.
        var serve = NetSettings.inst.BeforeReading!;
        NetSettings.inst.BeforeReading = client => onServer += Milliseconds(() => serve(client));
        var rounds = new DemoRounds(DemoPlayer.Server, pilot);
        rounds.Show(0);
        MeasureTab("the 32 who have signed up", DemoRounds.Detail);
        rounds.AdvanceTo(SeasonStage.Wait_N1);
        MeasureTab("the bets on 32", DemoRounds.Bets);
        MeasureTab("a group's rooms", DemoRounds.Detail);
        MeasureTab("the prizes", DemoRounds.Awards);

        // Two visits before the baseline load what is kept for good, so that it does not appear as
        // growth.
        Visit(2);
        double before = MegabytesAtRest();
        Visit(Visits);
        Report($"memory gained in {Visits} visits", MegabytesAtRest() - before, "MB");

        double MegabytesAtRest()
        {
            pilot.Wait(31); // With each heartbeat, the session lets go of the screens that are over.
            return LiveMegabytes();
        }

        void MeasureTab(string what, int tab)
        {
            // Must come before the five below, as only the first showing includes loading and
            // building the tab for the first time.
            Report($"longest frame of {what}, first time", LongestFrameOf(tab), "ms");
            Report($"longest frame of {what}, median of five",
                Enumerable.Repeat(tab, 5).Select(LongestFrameOf).Order().ElementAt(2), "ms");
        }

        double LongestFrameOf(int tab)
        {
            longest = 0;
            rounds.Show(tab);
            return longest;
        }

        void Visit(int times)
        {
            for (; times > 0; times--)
            {
                rounds.Show(DemoRounds.Bets);
                rounds.Show(DemoRounds.Detail);
                rounds.Enter(rounds.OwnRoom);
                pilot.Click("KGRoom/Back");
                pilot.Wait(1);
            }
        }
    }

    private static void Frame()
    {
        World.Current.RunFrames(1);
        UIDrawList.Current.Build();
    }
}
