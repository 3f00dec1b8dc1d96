namespace Arvenhold.LocalServer;

public sealed record Rank(int Level, int Trophies, LocalText Name);

/// <summary>The levels that experience leads through, and the ranks that trophies do.</summary>
public sealed class Progression
{
    private readonly IReadOnlyList<int> _experience;
    private readonly Rank[] _ranks;

    public Progression()
    {
        var content = Content.Load("players/progress.json");
        _experience = content["experience"].AsInts();
        _ranks = [.. content["ranks"].Items.Select((rank, i) => new Rank(i + 1, rank.Int("trophies"), rank.LocalText("name")))];
        if (_ranks is not [{ Trophies: 0 }, ..])
            throw content["ranks"].Error("must begin at 0 trophies");
    }

    public int MaxLevel => _experience.Count + 1;

    /// <summary>What it takes to leave that level; 0 at the highest.</summary>
    public int ExperienceNeeded(int level) => _experience.ElementAtOrDefault(level - 1);

    public Rank RankOf(int trophies) => _ranks.LastOrDefault(rank => rank.Trophies <= trophies) ?? _ranks[0];
}
