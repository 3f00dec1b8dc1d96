using Arvenhold.Game;
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Bench;

/// <summary>After a defeat the robot takes the next of the decks that the story has given so far. It never changes a card.</summary>
public sealed class CampaignBenchmark : Benchmark
{
    private const int MostTries = 12;

    public override string Summary =>
        "The whole story from a new player on, with a robot at the hand: the tries that each battle takes.";

    protected override bool NeedsWorld => false;

    protected override void Run()
    {
        using var world = GameWorld.Start(new Arguments("--seed", "1"), dataFolder: DataPath);
        var pilot = new Pilot();
        GameScene.Open();
        var (server, pid) = (DemoPlayer.Server, DemoPlayer.LogIn(pilot).PlayerID);
        var story = new StoryFight(server, pilot);
        foreach (var mission in server.Get<Campaign>().Missions)
        {
            if (mission.BattleId is { } battleId)
                Report($"{battleId} {mission.Title[LocalServer.Language.en]}", TriesFor(battleId), "tries");
            server.Run(() => server.Get<StoryProgress>().Finish(pid, mission));
        }
        Report("stars at the end", server.Run(() => server.Get<StageStars>().Total(pid)), "");

        int TriesFor(string battleId)
        {
            var decks = server.Run(() => server.Get<Decks>().Of(pid));
            for (int tries = 1; tries <= MostTries; tries++)
            {
                story.Start(battleId, decks[(tries - 1) % decks.Count].Id);
                int stars = story.PlayOut();
                story.Leave();
                if (stars > 0)
                    return tries;
            }
            throw new PilotException($"The battle {battleId} was lost {MostTries} times.");
        }
    }
}
