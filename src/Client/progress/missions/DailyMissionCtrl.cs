namespace Arvenhold.Client.Progress;

/// <summary>The way to the daily quests, which this version does not have yet.</summary>
public sealed class DailyMissionCtrl
{
    public static DailyMissionCtrl GetDailyMission() => new();

    /// <summary>Reads one element of a reply's "dailyMission".</summary>
    public static DailyMissionAwards GetDailyMissionAwards(object? data)
    {
        var mission = new RecordReader(data);
        return new(mission.Text("name"), mission.Text("desc"), mission.Required("awardInfo"));
    }

    /// <param name="finishCallBack">Runs when the player is done with the quests.</param>
    public void Init(ZrCallBackVoid? finishCallBack)
    {
        AlertManager.ShowNotOpenYet();
        finishCallBack?.Invoke();
    }
}
