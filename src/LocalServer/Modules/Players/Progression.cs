namespace Arvenhold.LocalServer;

/// <param name="Trophies">Null for a rank that trophies alone do not reach.</param>
public sealed record Rank(PlayerRankLevel Level, int? Trophies, LocalText Name, LocalText League, LocalText Arena);

/// <summary>The levels that experience leads through, and the ranks that trophies do.</summary>
public sealed class Progression
{
    private readonly IReadOnlyList<int> _experience;
    private readonly Rank[] _ranks;

    public Progression()
    {
        var content = Content.Load("players/progress.json");
        _experience = content["experience"].AsInts();
        _ranks =
        [
            .. content["ranks"].Items.Select((rank, level) => new Rank(
                (PlayerRankLevel)level, rank.Has("trophies") ? rank.Int("trophies") : null,
                rank.LocalText("name"), rank.LocalText("league"), rank.LocalText("arena"))),
        ];
        if (_ranks is not [{ Trophies: null }, { Trophies: 0 }, ..])
            throw content["ranks"].Error("must begin with no rank, and then at 0 trophies");
    }

    public int MaxLevel => _experience.Count + 1;

    /// <summary>From Bronze to King.</summary>
    public IEnumerable<Rank> Ranks => _ranks.Skip(1);

    public Rank? this[PlayerRankLevel level] => _ranks.ElementAtOrDefault((int)level);

    /// <summary>What it takes to leave that level; 0 at the highest.</summary>
    public int ExperienceNeeded(int level) => _experience.ElementAtOrDefault(level - 1);

    /// <summary>The rank that so many trophies reach. The one that a commander holds is in the <see cref="Standings"/>.</summary>
    public Rank RankOf(int trophies) => _ranks.LastOrDefault(rank => rank.Trophies <= trophies) ?? _ranks[1];
}
