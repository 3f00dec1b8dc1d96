namespace Arvenhold.Client.Progress;

/// <summary>One of the player's missions.</summary>
public sealed record DailyMissionData
{
    /// <summary>Its place on the player's board, which a refresh keeps.</summary>
    public string _id = "";

    /// <summary>Which mission it is.</summary>
    public string Id = "";

    public string Name = "", Desc = "", Type = "", AwardImg = "", AwardDesc = "";

    /// <summary>Fields joined by ';', of which the first is the count to reach.</summary>
    public string Condition = "";

    /// <summary>The place of the story's map to which its button leads.</summary>
    public string Param = "";

    public int Progress;
    public bool IsShowProgress, IsGotMission, IsFinishMission, IsShowRefreshBtn = true, IsShowGotoBtn;

    public string Goal => Condition.Split(';')[0];

    /// <summary>The mission itself, as nobody has taken it.</summary>
    public static DailyMissionData Read(RecordReader mission) => new()
    {
        Id = mission.Text("id"),
        Name = mission.Text("name"),
        Desc = mission.Text("desc"),
        Type = mission.Text("type"),
        Condition = mission.Text("condition"),
        AwardImg = mission.Text("awards_img"),
        AwardDesc = mission.Text("awards_name"),
        IsShowProgress = mission.IsOne("show_progress"),
    };

    /// <summary>The missions of the day's reply, with how far the player is in each.</summary>
    public static List<DailyMissionData> ReadAll(RecordReader reply)
    {
        if (!reply.HasValue("progressDic"))
            return [];
        var fixedOnceTaken = (reply["hideRefreshBtn"] as List<object?> ?? []).ConvertAll(ValueText.Of);
        return [.. reply.Records("missionInfo").Select(WithProgress)];

        DailyMissionData WithProgress(RecordReader mission)
        {
            var progress = reply.Record("progressDic").Record(mission.Text("id"));
            bool isTaken = progress.Bool("isGot"), isFixed = isTaken && fixedOnceTaken.Contains(mission.Text("id"));
            return Read(mission) with
            {
                _id = progress.Text("_id"), Param = mission.Text("param"), Progress = progress.Int("progress"),
                IsGotMission = isTaken, IsFinishMission = progress.Bool("IsFinish"),
                IsShowRefreshBtn = !isFixed, IsShowGotoBtn = isFixed,
            };
        }
    }
}
