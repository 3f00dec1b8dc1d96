namespace Arvenhold.Client.Progress;

/// <summary>A finished daily mission and what it paid.</summary>
/// <param name="AwardData">A reward list, still unread.</param>
public sealed record DailyMissionAwards(string Name, string Desc, object? AwardData);
