/*
 * Plays whole duels between two simulated clients and a local server while connections are cut and
 * clients killed at random. The loop advances one second at a time, brings killed players back,
 * and plans the next break until the room is over. Afterwards the server's record, the clients'
 * final states and the logged errors must agree. The seed drives the random choices, so changing
 * the order of the draws changes the duel that a seed stands for.
 */
using Arvenhold.Puppets;

namespace Arvenhold.Client.Tests;

/// <summary>Duels whose players drop out again and again, at any moment. See docs/steps.md for the long hunt.</summary>
public sealed class BrokenDuelTests
{
    private const int LongestSeconds = 1500, LongestAway = 60, Patience = 20;

    /// <summary>
    /// In the errors that tell of the broken line itself, and of a battle that ended before somebody was back in it.
    /// </summary>
    private static readonly string[] Expected = ["连接", "The battle is over."];

    public static TheoryData<int> Seeds => [.. HuntSeeds.Of("BATTLE_SEEDS") ?? [1]];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void However_often_players_drop_out_a_duel_ends_for_all_with_the_same_result(int seed)
    {
        var dice = new Random(seed);
        // The remainder of the seed picks a delay of 0, 0.1 or 0.2; seed 1 gives 0.1.
        using var table = new Table(seed) { Delay = seed % 3 * 0.1f };
        Puppet[] players = [table.Invite("Ann"), table.Invite("Bo")];
        table.Start(players);
        var room = table.Match(players[0], Table.Peoples[dice.Next(5)], players[1], Table.Peoples[dice.Next(5)]);

        var startsAgain = new Dictionary<Puppet, int>();
        int nextBreak = dice.Next(5, 40), end = LongestSeconds;
        for (int second = 0; second < end + PeaceWatch.AtEase + 3 || players.Any(player => player.IsFighting); second++)
        {
            // Allows a player the longest absence and some patience after the end: a duel over at
            // second 300 fails at 380 if somebody still fights.
            Assert.True(second < end + LongestAway + Patience,
                $"{string.Join(" and ", players.Where(player => player.IsFighting).Select(player => player.Player.NickName))} fight on.");
            table.Run(1);
            foreach (var player in players)
            {
                if (player is { IsRunning: true, HasCompleted: false })
                {
                    table.Nod(player);
                }
                else if (!room.IsOver && startsAgain.TryGetValue(player, out int then) && then <= second)
                {
                    startsAgain.Remove(player);
                    table.Start(player);
                    table.Rejoin(player);
                }
            }
            if (room.IsOver)
                end = Math.Min(end, second);
            if (room.IsOver || second < nextBreak)
                continue;

            nextBreak = second + dice.Next(5, 60);
            int away = dice.Next(2) == 0 ? dice.Next(1, 10) : dice.Next(10, LongestAway);
            // One break in six hits both players, the others a single one.
            foreach (var player in dice.Next(6) == 0 ? players : [players[dice.Next(2)]])
            {
                if (!player.IsFighting)
                    continue;
                if (dice.Next(2) == 0)
                {
                    table.Cut(player, away);
                }
                else
                {
                    table.Kill(player);
                    // A cut line is given its length at once, but a killed client returns only
                    // when the loop reaches this second.
                    startsAgain[player] = second + away;
                }
            }
        }

        var winner = (BattleTeam)(1 + Array.FindIndex(players, player => WinsOf(player) > 0));
        var witnesses = players.Where(player => player is { IsRunning: true, HasCompleted: true }).ToList();
        Assert.All(witnesses, player => Assert.Equal(winner, player.Look().Winner)); // Both crystals may fall at once.
        // Needs both clients as witnesses; the one with authority comes first and serves as the
        // reference.
        if (witnesses.OrderByDescending(player => player.Player.Id == room.MainPid).ToList() is [var authority, var other])
        {
            string? difference = authority.Look().FirstDifference(other.Look());
            Assert.True(difference == null, difference);
        }
        var errors = table.Errors.Where(error => !Expected.Any(error.Contains)).Distinct().ToList();
        Assert.True(errors.Count == 0, string.Join('\n', errors.Take(5)));

        // Wins are read from the server, so the result does not rest on what either client
        // believes.
        int WinsOf(Puppet player) => table.Server.Run(() => table.Server.Get<LocalServer.Players>().Find(player.Player.Id)!.Wins);
    }
}
