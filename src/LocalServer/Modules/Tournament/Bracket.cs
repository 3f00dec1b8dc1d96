namespace Arvenhold.LocalServer;

/// <summary>A pairing has its winner.</summary>
public sealed record PairingDecided(Pairing Pairing);

/// <summary>Who meets whom, and who goes on.</summary>
public sealed class Bracket(
    TournamentSeasons seasons, Entrants entrants, Pairings pairings, Robots robots, TournamentRules rules, Dice dice,
    Events events)
{
    private const int PairingsInGroup = 2;

    /// <summary>Books a battle, which may decide the pairing. One that comes after the decision counts for nothing.</summary>
    /// <param name="winner">Null for a draw.</param>
    public Pairing RecordBattle(int pairingId, string? winner, string battleId)
    {
        var pairing = pairings.Find(pairingId)!;
        if (pairing.IsDecided)
            return pairing;

        pairing = WithWin(pairing, winner) with { BattleIds = [.. pairing.BattleIds, battleId] };
        bool isOver = IsWon(pairing) || pairing.BattleIds.Count >= Pairing.MostBattles;
        return isOver ? Decide(pairing) : pairings.Save(pairing);
    }

    public Pairing GiveUp(int pairingId, string pid)
    {
        var pairing = pairings.Find(pairingId)!;
        return pairing.IsDecided ? pairing : Decide(pairing with { IsForfeited = true }, pairing.OpponentOf(pid));
    }

    public bool IsBetweenRobots(Pairing pairing) => pairing.Pids.All(pid => robots.Find(pid) != null);

    /// <summary>A group's players by points, then by bid, then by the earlier sign-up.</summary>
    public List<Entrant> Ranked(int season, int round, string group)
    {
        var rooms = pairings.Of(season, round).FindAll(pairing => pairing.Group == group);
        return
        [
            .. from entrant in entrants.Seated(season)
               from room in rooms
               where room.Seats(entrant.Pid)
               orderby room.PointsOf(entrant.Pid) descending
               select entrant,
        ];
    }

    /// <summary>Pairs those who are left. The highest bid begins against the lowest, and meets the second in the final.</summary>
    internal void Draw(int season, int round, long opensAt)
    {
        var seeds = entrants.Seated(season).ConvertAll(entrant => entrant.Pid);
        var order = round == 1
            ? SeedOrder(seeds.Count).Select(seed => seeds[seed])
            : pairings.Of(season, round - 1).Select(pairing => pairing.Winner);
        foreach (var (place, two) in order.Chunk(2).Index())
        {
            string group = $"{(char)('A' + place / PairingsInGroup)}";
            pairings.Add(new(0, season, round, group, two.MinBy(seeds.IndexOf)!, two.MaxBy(seeds.IndexOf)!, opensAt));
        }
    }

    internal void Roll(Pairing pairing) => Decide(PlayedByDice(pairing));

    /// <summary>How the pairing may go, by dice that are weighted by trophies. A person always wins against a robot.</summary>
    internal Pairing PlayedByDice(Pairing pairing)
    {
        double lead = Strength(pairing.Main) - Strength(pairing.Friend);
        double chance = 1 / (1 + Math.Pow(10, -lead / rules.File["robots"].Int("trophiesForTenToOne")));
        while (!IsWon(pairing))
            pairing = WithWin(pairing, dice.NextDouble() < chance ? pairing.Main : pairing.Friend);
        return pairing;

        double Strength(string pid) => robots.Find(pid)?.Trophies ?? int.MaxValue;
    }

    private static IEnumerable<int> SeedOrder(int seats) =>
        seats == 1 ? [0] : SeedOrder(seats / 2).SelectMany(seed => new[] { seed, seats - 1 - seed });

    private static Pairing WithWin(Pairing pairing, string? winner) => pairing with
    {
        MainWins = pairing.MainWins + (winner == pairing.Main ? 1 : 0),
        FriendWins = pairing.FriendWins + (winner == pairing.Friend ? 1 : 0),
    };

    private static bool IsWon(Pairing pairing) => Math.Max(pairing.MainWins, pairing.FriendWins) >= Pairing.WinsNeeded;

    private Pairing Decide(Pairing pairing, string? winner = null)
    {
        var decided = pairings.Save(pairing with { Winner = winner ?? pairing.Leader, EndedAt = seasons.Now });
        events.Raise(new PairingDecided(decided));
        return decided;
    }
}
