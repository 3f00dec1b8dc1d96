/*
 * Plays one fixture to its end in a world of its own and boils it down to a record. Fight logs in,
 * picks the decks and the opposing robot, and chains the watches into one delegate that it hands
 * to RobotBattle.Fight. After the battle the reports of the watches and the server's play counts
 * are gathered while the world still lives.
 */
using Arvenhold.Game;
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;
using Arvenhold.Puppets;

namespace Arvenhold.Bench;

/// <summary>What one battle of the benchmark came to.</summary>
/// <param name="Siege">The seconds from the loss of a crystal's first quarter to its fall.</param>
/// <param name="Faults">Logged errors, and units that stood about.</param>
internal sealed record Bout(
    Fixture Fixture, bool IsWon, float Seconds, float FirstClash, float Siege, int[] WinnersCards, int[] LosersCards,
    Pace Pace, Room Room, List<SpellCast> Spells, List<string> Faults, List<PlayCount> WinnersPlays)
{
    public static Bout Fight(Fixture fixture, string dataFolder)
    {
        using var world = new World(new WorldOptions
        {
            DataFolder = dataFolder, Assemblies = GameWorld.Assemblies, Seed = fixture.Seed,
        });
        // The spell watch is missing from the chain of looks below because its constructor
        // subscribes to the game's events itself.
        var (pilot, faults, pace, siege, spells) =
            (new Pilot(), new List<string>(), new PaceWatch(), new SiegeWatch(), new SpellWatch());
        var room = new RoomWatch();
        // Errors are noted from before the scene opens, so those of loading and logging in count
        // as faults too.
        Log.Written += NoteError;
        GameScene.Open();
        DemoPlayer.LogIn(pilot);

        // Nobody is looking, and the rules do not hang on either.
        BattleSetting.NeedShowEffect = false;
        BattleSetting.NeedShowTips = false;

        var server = DemoPlayer.Server;
        var robot = server.Get<Robots>().Pick(fixture.Opponent);
        // No recommended deck has the id 0, so the lookup gives null and a fair robot's deck steps
        // in. For the other side, the robot who was picked keeps his own.
        var ours = Recommended(fixture.Ours) ?? server.Get<Robots>().Pick(RobotGrade.Fair).Deck;
        Action watch = new IdlerWatch(faults).Look;
        watch += pace.Look;
        watch += siege.Look;
        watch += room.Look;
        // The pause is set again at every look, not just once at the start.
        if (fixture.Question == Question.WatcherAgainstCareless)
            watch += () => Sparring.Us.SceneObject.Get<RobotCardsPlayCtrl>()!.PausePlay = true;
        if (fixture.Question == Question.EagerAgainstCareless)
            watch += new EagerHand().Look;
        if (fixture.Question == Question.SharpAgainstFair)
            watch += new FairHand().Look;
        var battle =
            RobotBattle.Fight(ours, robot with { Deck = Recommended(fixture.Theirs) ?? robot.Deck }, server, pilot, watch);
        Log.Written -= NoteError;
        // The siege is that of the loser's crystal. CardsOf takes a side, not a result: after a
        // defeat IsWon is false, which selects the other side's plays, and those are the winner's.
        return new Bout(fixture, battle.IsWon, battle.Seconds, battle.FirstClash,
            siege.Report(battle.IsWon ? CardFaction.Opponent : CardFaction.Local),
            CardsOf(battle.IsWon), CardsOf(!battle.IsWon), pace.Report(battle), room.Report(), spells.Report(fixture.Opponent),
            faults,
            server.Run(() => server.Get<PlayStatistics>().Reported()));

        Deck? Recommended(int id) => server.Get<RecommendedDecks>().All.FirstOrDefault(each => each.Deck.Id == id)?.Deck;

        int[] CardsOf(bool isOurs) => [.. battle.Plays.Where(play => play.IsOurs == isOurs).Select(play => play.Card)];

        void NoteError(LogEntry entry)
        {
            if (entry.Level == LogLevel.Error)
                faults.Add($"{entry}");
        }
    }
}
