namespace Arvenhold.LocalServer;

/// <summary>Seats a room's two players with the decks that they have picked.</summary>
public sealed class BoutBattles(
    Entrants entrants, Players players, Robots robots, Standings standings, StageBattles stages, Arenas arenas,
    BattleContent content, MatchMaking matches, Battles battles, Reports reports, Dice dice)
{
    /// <summary>The picked deck; in place of one that is short, a complete one. Null when there is none.</summary>
    public Deck? DeckOf(int season, BoutSeat seat) =>
        entrants.DecksOf(season, seat.Pid).Where(deck => deck.IsComplete).MinBy(deck => deck.Id != seat.DeckId);

    public BattleRoom Open(Bout bout, Pairing pairing)
    {
        var stage = stages.Find(TournamentRules.BattleId)!;
        var seats = bout.Seats.Select(SeatOf).OrderBy(seat => seat.Uid == null).ToList();
        seats.ForEach(seat => matches.StopWaiting(seat.Uid));
        var arena = arenas.Find(stage.Map) ?? dice.OneOf(arenas.All);
        var room = battles.Open(BattlePlan.Duel(BattleMode.KnockoutGame, stage.Id, arena, seats[0], seats[1]));
        reports.Hold(ShelfOf(pairing.Season), room.Id);
        return room;

        Seat SeatOf(BoutSeat seat)
        {
            var (deck, rules) = (DeckOf(pairing.Season, seat)!, content.Rules(stage.Rule));
            return robots.Find(seat.Pid) is { } robot
                ? Seat.Of(robot with { Deck = deck }, rules) with { Trophies = standings.Of(robot.Id).Trophies }
                : Seat.Of(players.Find(seat.Pid)!, deck, rules);
        }
    }

    /// <summary>No screen leads to the rooms of a past season.</summary>
    public void ReleaseReplays(int season) => reports.Release(ShelfOf(season));

    private static string ShelfOf(int season) => $"tournament/{season}";
}
