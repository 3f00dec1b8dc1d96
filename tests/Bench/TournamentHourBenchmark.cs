/*
 * Plays a tournament from sign-up to title and reports how long it and each round last on the
 * game's clock. The main loop waits for the server to reach a round's fight stage, enters the
 * player's room and leaves the battles to PlayMatch. Meanwhile a handler on the server rewrites
 * the results of the player's pairings, which is what carries the player into the next round. The
 * pilot does all the waiting and clicking.
 */
using Arvenhold.Game;
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Bench;

/// <summary>
/// The player has the first decks and a robot at the hand, and lets every turn to pick run out. A match that is lost is awarded
/// to the player all the same, so that all five are played.
/// </summary>
public sealed class TournamentHourBenchmark : Benchmark
{
    private const int LongestWait = 900;

    public override string Name => "tournament-hour";

    public override string Summary => "How long a whole tournament takes by its own schedule, with every battle fought out.";

    protected override bool NeedsWorld => false;

    protected override void Run()
    {
        using var world = GameWorld.Start(new Arguments("--seed", "1"), dataFolder: DataPath);
        var pilot = new Pilot { Patience = LongestWait };
        GameScene.Open();
        string pid = DemoPlayer.LogIn(pilot).PlayerID;
        var (server, start) = (DemoPlayer.Server, Clock.UtcNow);
        var (rounds, fight) = (new DemoRounds(server, pilot), new StoryFight(server, pilot));
        // Registered before the first round, so no result slips by. Only pairings in which the
        // player sits are changed, and of those only the winner; the others stand as decided.
        server.Get<Events>().On<PairingDecided>(decided =>
        {
            if (decided.Pairing.Seats(pid))
                server.Get<Pairings>().Save(decided.Pairing with { Winner = pid });
        });

        MatchListener.inst.StartListen();
        rounds.Show(0);
        for (int round = 1; round <= SeasonStages.Rounds; round++)
        {
            // The stage is read on the server's side. "is var" matches whatever comes and only
            // names it for the two tests after it; the round number keeps the loop from taking an
            // earlier fight stage for this one.
            pilot.Until($"round {round}", () => server.Run(() => server.Get<TournamentSeasons>().Current.Stage) is var stage
                && stage.IsFight() && stage.Round() == round);
            var opened = Clock.UtcNow;
            pilot.Click("Actions/Matches");
            pilot.Click("Ways/Join");
            pilot.Click("KGRoom/Ready");
            var room = PlayMatch(rounds.OwnRoom.Id);
            Report($"round {round}, battles", room.BattleIds.Count, "");
            Report($"round {round}, won", room.WinsOf(pid), "");
            Report($"round {round}, length", (Clock.UtcNow - opened).TotalMinutes, "min");
        }
        pilot.WaitFor("Actions/Champions");
        Report("from the sign-up to the title", (Clock.UtcNow - start).TotalMinutes, "min");

        // Plays battles until the room has a winner, and returns the room as it was then. One
        // match can take several battles, each with its own result dialog and way back to the
        // room.
        Pairing PlayMatch(int id)
        {
            while (true)
            {
                fight.AwaitFight();
                fight.PlayOut();
                pilot.Until("the result", () => FinallyDialogManager.Instance != null);
                pilot.Wait(5);
                // Looked up anew after each battle, since the decision is read from it. Single
                // throws if the room is gone.
                var room = rounds.Rooms.Single(each => each.Id == id);
                FinallyDialogManager.Instance!.OnBack();
                pilot.Until("the way back", () => BattleFieldController.inst == null);
                // Undecided: the next battle of the same room is awaited, with no message to
                // answer.
                if (!room.IsDecided)
                    continue;
                pilot.WaitFor("\"The match is yours!\"");
                pilot.Wait(1);
                pilot.Click(new Vector2(200, 180));
                return room;
            }
        }
    }
}
