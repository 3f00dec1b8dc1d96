namespace Arvenhold.LocalServer;

/// <summary>What achievements count. The numbers are stored.</summary>
public enum Deed { Win = 1, GiftCode = 2, SeasonBox = 3 }

/// <summary>One level of a series: so many deeds of one kind, and what they earn.</summary>
public sealed record Achievement(
    int Series, int Level, Deed Deed, int Goal, int Icon, bool IsHidden, LocalText Name, LocalText Description,
    IReadOnlyList<Reward> Awards)
{
    public int Id => Series * 100 + Level;

    public static IEnumerable<Achievement> LevelsOf(Node series) => series["levels"].Items.Select((level, i) => new Achievement(
        series.Int("id"), i + 1, series["deed"].AsEnum<Deed>(), level["goal"].AsInt(min: 1), series.Int("icon"),
        series.Bool("hidden", false), level.LocalText("name"), level.LocalText("desc"), Reward.ListOf(level["awards"])));
}
