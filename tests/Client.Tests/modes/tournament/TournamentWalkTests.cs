/*
 * Plays the scripted "tournament" steps against the local server, then checks there that exactly
 * one pairing of the current season is decided with two battles.
 */
using Arvenhold.LocalServer;

namespace Arvenhold.Client.Tests;

public sealed class TournamentWalkTests : GameTest
{
    [Fact]
    public void A_new_player_signs_up_bets_and_wins_the_first_match()
    {
        StartGame();
        PlaySteps("tournament");

        int season = Server.Run(() => Server.Get<TournamentSeasons>().Current.Id);
        Assert.Single(
            Server.Run(() => Server.Get<Pairings>().Of(season)), room => room is { IsDecided: true, BattleIds.Count: 2 });
    }
}
