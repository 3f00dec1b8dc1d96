namespace Arvenhold.Client.Modes;

/// <summary>A battle of a location, and how it went.</summary>
/// <param name="UseTime">In seconds.</param>
/// <param name="FinishTime">As the server has written it.</param>
public sealed record PassedStageBattleData(
    string StageBattleId, string MissionId, string ParagraphTitle, string Title, string MissionIcon, int UseTime, int StarNumber,
    string FinishTime, bool HasRobber, string State)
{
    public bool IsPassed => State == "1";

    public static PassedStageBattleData Parse(MessageMap? dic) => new(
        dic.TextOf("stageBattleId"), dic.TextOf("missionId"), dic.TextOf("paragraphTitle"), dic.TextOf("title"),
        dic.TextOf("missionIcon"), dic.IntOf("useTime"), dic.IntOf("starNum"), dic.TextOf("finishTime"),
        dic.FlagOf("hasRobber"), dic.TextOf("state"));
}
