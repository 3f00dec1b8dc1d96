/*
 * Plays the whole story for eight new players and reports tries, median length and stars for each
 * battle. Run hands the player numbers to Copies.Work, which starts this benchmark again in child
 * processes. Play runs there, its fights come back as lines of JSON, and the parent alone has
 * results to report. Play goes through the missions in order, and FightUntilWon repeats a battle
 * until it brings a star.
 */
using Arvenhold.Game;
using Arvenhold.Game.Gallery;
using Arvenhold.LocalServer;

namespace Arvenhold.Bench;

/// <summary>
/// After a defeat the robot takes the next of the decks that the story has given so far. It never changes a card.
/// </summary>
public sealed class CampaignBenchmark : Benchmark
{
    private const int Players = 8, MostTries = 12;

    public override string Summary =>
        $"{Players} new players go through the whole story, with robots at the hand: the tries, minutes and stars of each battle.";

    protected override bool NeedsWorld => false;

    protected override void Run()
    {
        // A copy gets null once its share is played and must stop here, since it holds only some
        // of the players.
        if (Copies.Work(Name, [.. Enumerable.Range(1, Players)], Play) is not { } players)
            return;

        foreach (var fights in players.SelectMany(fights => fights).GroupBy(fight => fight.Battle))
        {
            // Each try is a fight of its own, so 12 fights by 8 players are 1.5 tries.
            Report(fights.Key, (double)fights.Count() / Players, "tries");
            // Lost tries count too. Of 12 lengths this takes index 6, the upper of the two in the
            // middle.
            Report($"{fights.Key}, median length", fights.Select(fight => fight.Seconds).Order().ElementAt(fights.Count() / 2),
                "s");
            // A defeat adds no stars and a player stops at the first win, so this is the mean of
            // the winning fights.
            Report($"{fights.Key}, stars", (double)fights.Sum(fight => fight.Stars) / Players, "of 3");
        }
        Report("stars at the end", (double)players.Sum(fights => fights.Sum(fight => fight.Stars)) / Players, "");
    }

    private List<Fight> Play(int player)
    {
        // One copy may play several players in turn: with 4 cores the first has players 1 and 5. A
        // folder for each keeps the second from finding the first one's data.
        string folder = Directory.CreateDirectory(Path.Combine(DataPath, $"{player}")).FullName;
        using var world = GameWorld.Start(new Arguments("--seed", $"{player}"), dataFolder: folder);
        var pilot = new Pilot();
        GameScene.Open();
        var (server, pid) = (DemoPlayer.Server, DemoPlayer.LogIn(pilot).PlayerID);
        var story = new StoryFight(server, pilot);
        var fights = new List<Fight>();
        foreach (var mission in server.Get<Campaign>().Missions)
        {
            if (mission.BattleId is { } battleId)
                FightUntilWon(battleId, $"{battleId} {mission.Title[LocalServer.Language.en]}");
            // A mission without a battle comes straight here. One with a battle gets here only
            // after a win, as FightUntilWon throws otherwise.
            server.Run(() => server.Get<StoryProgress>().Finish(pid, mission));
        }
        return fights;

        void FightUntilWon(string battleId, string name)
        {
            var decks = server.Run(() => server.Get<Decks>().Of(pid));
            for (int tries = 0; tries < MostTries; tries++)
            {
                // With 3 decks the tries use decks 0, 1, 2, 0 and so on.
                story.Start(battleId, decks[tries % decks.Count].Id);
                float start = Clock.Time;
                int stars = story.PlayOut();
                fights.Add(new Fight(name, Clock.Time - start, stars));
                story.Leave();
                if (stars > 0)
                    return;
            }
            // This ends the player's whole run, so none of that player's fights reach the parent.
            throw new PilotException($"The battle {battleId} was lost {MostTries} times.");
        }
    }

    /// <param name="Stars">None for a defeat.</param>
    private sealed record Fight(string Battle, float Seconds, int Stars);
}
