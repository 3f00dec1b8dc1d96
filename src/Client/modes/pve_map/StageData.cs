namespace Arvenhold.Client.Modes;

/// <summary>One location of the local map. Place and size are in map units.</summary>
/// <param name="StageShowInfoBtn">The kinds of its panel's buttons, joined by ";".</param>
/// <param name="StageOver">Nothing is left to do there.</param>
public sealed record StageData(
    string StageId, string StageName, string Icon, string CityPicture, StageType Type, Vector2 StagePos, Vector2 StageSize,
    string StageShowBattleMode, string StageShowInfoBtn, int StationLevel, string StarsNumber, bool StageOver)
{
    /// <summary>Stands where a location's id would, for the open country between locations.</summary>
    public const string None = "-1";

    /// <summary>Where a new player stands.</summary>
    public const string First = "3";

    /// <exception cref="FormatException">The record is malformed.</exception>
    public static StageData Read(RecordReader stage) => new(
        stage.Text("id"), stage.Text("name"), stage.Text("icon"), stage.Text("pic"), (StageType)stage.Int("type"),
        Pair(stage, "pos"), Pair(stage, "size"), stage.Text("battleMode"), stage.Text("infoBtn"), stage.Int("stationLevel"),
        stage.Text("starNum"), stage.Bool("stageOver"));

    private static Vector2 Pair(RecordReader stage, string key) => stage.Pieces(key) is [var x, var y, ..]
        ? new(RecordReader.ParseFloat(x, key), RecordReader.ParseFloat(y, key))
        : throw new FormatException($"\"{key}\" is not two numbers.");
}
