namespace Arvenhold.Client.Progress;

/// <summary>A finished daily mission and what it paid.</summary>
/// <param name="AwardData">A reward list, still unread.</param>
public sealed record DailyMissionAwards(string Name, string Desc, object? AwardData)
{
    /// <summary>Reads one element of a reply's "dailyMission".</summary>
    public static DailyMissionAwards GetDailyMissionAwards(object? data)
    {
        var mission = new RecordReader(data);
        return new(mission.Text("name"), mission.Text("desc"), mission.Required("awardInfo"));
    }
}
