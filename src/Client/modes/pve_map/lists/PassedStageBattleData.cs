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
        dic.TextOf("stageBattleId"), dic.TextOf("missionId"), dic.TextOf("paragraphTitle"), dic.TextOf("title"),
        dic.TextOf("missionIcon"), dic.IntOf("useTime"), dic.IntOf("starNum"), TimeOf(dic.TextOf("finishTime")),
        dic.FlagOf("hasRobber"), dic.TextOf("state"));

    /// <summary>Unix seconds become the player's own time, as in the overview of stars. A finished text stays as it is.</summary>
    private static string TimeOf(string sent) => int.TryParse(sent, out int seconds) ? StagePassedData.GetTime(seconds) : sent;
}
