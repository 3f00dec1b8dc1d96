/*
 * Plays each legend to its end with robots, in one world with a fixed seed, and reports the share
 * of victories and the mean length. A legend for two is played again with the robot taken from the
 * second seat. Each try sets up the fight, plays it out and leaves it; the outcome comes through
 * the BattleStop event into a variable that Try reads after PlayOut.
 */
using Arvenhold.Game;
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Bench;

/// <summary>
/// The player has the first deck and a robot at the hand. A legend for two should be beyond one who gets no help.
/// </summary>
public sealed class LegendsBenchmark : Benchmark
{
    /// <summary>
    /// One win moves the rate by 5 points in 20 tries, but by 25 in the four tries alone.
    /// </summary>
    private const int Tries = 20, TriesAlone = 4;

    public override string Summary =>
        "How often robots beat each legend, and how long it takes; then the same beside an idle ally.";

    protected override bool NeedsWorld => false;

    protected override void Run()
    {
        using var world = GameWorld.Start(new Arguments("--seed", "1"), dataFolder: DataPath);
        var pilot = new Pilot();
        GameScene.Open();
        DemoPlayer.LogIn(pilot);
        var (hall, fight) = (new DemoHall(DemoPlayer.Server, pilot), new StoryFight(DemoPlayer.Server, pilot));
        var result = BattleResult.None;
        hall.Promote();
        foreach (var legend in DemoPlayer.Server.Get<Legends>().All)
        {
            Try(legend, "", Tries, null);
            // The changed plan keeps seats 0 and 2 and copies seat 1 without its robot.
            if (legend.IsForTwo)
                Try(legend, " alone", TriesAlone,
                    plan => plan with { Seats = [plan.Seats[0], plan.Seats[1] with { Robot = null }, plan.Seats[2]] });
        }

        void Try(Legend legend, string how, int tries, Func<BattlePlan, BattlePlan>? change)
        {
            var (wins, seconds) = (0, 0f);
            for (int i = 0; i < tries; i++)
            {
                hall.Fight(legend.Id, change);
                BattleFieldEventController.BattleStop += (end, _, _) => result = end;
                fight.PlayOut();
                wins += result == BattleResult.Victory ? 1 : 0;
                // The duration is read before Leave, while the battle is still there.
                seconds += BattleFieldController.DurationTime;
                fight.Leave();
            }

            string name = legend.Encounter.Name[LocalServer.Language.en] + how;
            Report($"{name}, won", 100.0 * wins / tries, "%");
            Report($"{name}, length", seconds / tries, "s");
        }
    }
}
