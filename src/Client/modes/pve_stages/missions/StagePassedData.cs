/*
 * Turns the server's reply about won battles into records for the stars page.
 * LocationPassedData.Read reads a location and passes each entry of "stageBattleInfo" to
 * StagePassedData.Read.
 */
namespace Arvenhold.Client.Modes;

/// <summary>A stage battle that the player has won.</summary>
/// <param name="UseTime">In seconds.</param>
/// <param name="FinishTime">Ready to be shown.</param>
public sealed record StagePassedData(
    string MissionId, string MissionIcon, string StageBattleId, string ParagraphTitle, string BattleName, int UseTime,
    int StarNumber,
    string FinishTime, bool HasRobber, string RobberId)
{
    /// <summary>
    /// The keys follow the server's spelling, so UseTime comes from "userTime". The finishing time
    /// becomes text here, and its number is not kept.
    /// </summary>
    public static StagePassedData Read(RecordReader battle) => new(
        battle.Text("missionId"), battle.Text("missionIcon"), battle.Text("stageBattleId"), battle.Text("paragraphTitle"),
        battle.Text("battleName"), battle.Int("userTime"), battle.Int("starNum"), GetTime(battle.Int("finishTime")),
        battle.Bool("hasRobber"), battle.Text("robberId"));

    /// <summary>Unix seconds in the device's time zone.</summary>
    public static string GetTime(int timeStamp) => ZrUtilTime.LocalTimeMan(timeStamp);
}

/// <summary>
/// StagePassedList keeps the order of the reply, which is also the order of the rows.
/// </summary>
public sealed record LocationPassedData(string LocationId, string LocationName, bool LocationHasRobber,
    List<StagePassedData> StagePassedList)
{
    public static LocationPassedData Read(RecordReader location) => new(
        location.Text("locationId"), location.Text("locationName"), location.Bool("locationHasRobber"),
        location.Records("stageBattleInfo").ConvertAll(StagePassedData.Read));
}
