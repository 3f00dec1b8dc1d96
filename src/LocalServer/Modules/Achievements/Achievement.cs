namespace Arvenhold.LocalServer;

/// <summary>The tabs of the achievement book, by the client's numbers.</summary>
public enum AchievementSort { Story, Collection, Battle }

/// <summary>One level of a series: so many deeds of one kind, and what they earn.</summary>
/// <param name="Description">{0} stands for the goal.</param>
public sealed record Achievement(
    int Series, int Level, AchievementSort Sort, Deed Deed, int Goal, int Icon, bool IsHidden, LocalText Name,
    LocalText Description, IReadOnlyList<Reward> Awards)
{
    public int Id => Series * 100 + Level;

    public int Points => Awards.Where(award => award.Type == ResType.AchievePoint).Sum(award => award.Count);

    /// <summary>A level without a name or a description of its own has that of its series.</summary>
    public static IEnumerable<Achievement> LevelsOf(Node series) => series["levels"].Items.Select((level, i) => new Achievement(
        series.Int("id"), i + 1, series["sort"].AsEnum<AchievementSort>(), series["deed"].AsEnum<Deed>(),
        level["goal"].AsInt(min: 1),
        series.Int("icon"), series.Bool("hidden", false), (level.Has("name") ? level : series).LocalText("name"),
        (level.Has("desc") ? level : series).LocalText("desc"), Reward.ListOf(level["awards"])));
}
