namespace Arvenhold.Client.Modes;

/// <summary>A battle of a location, and how it went.</summary>
/// <param name="UseTime">In seconds.</param>
/// <param name="FinishTime">Ready to be shown.</param>
public sealed record PassedStageBattleData(
    string StageBattleId, string MissionId, string ParagraphTitle, string Title, string MissionIcon, int UseTime, int StarNumber,
    string FinishTime, bool HasRobber, string State)
{
    public bool IsPassed => State == "1";

    public static PassedStageBattleData Parse(MessageMap? dic) => new(
        dic.TryGetValue<string>("stageBattleId"), dic.TryGetValue<string>("missionId"),
        dic.TryGetValue<string>("paragraphTitle"), dic.TryGetValue<string>("title"),
        dic.TryGetValue<string>("missionIcon"), dic.TryGetValue<int>("useTime"), dic.TryGetValue<int>("starNum"),
        TimeOf(dic.TryGetValue<string>("finishTime")),
        dic.TryGetValue<bool>("hasRobber"), dic.TryGetValue<string>("state"));

    /// <summary>Unix seconds become the player's own time, as in the overview of stars. A finished text stays as it is.</summary>
    private static string TimeOf(string sent) => int.TryParse(sent, out int seconds) ? StagePassedData.GetTime(seconds) : sent;
}
