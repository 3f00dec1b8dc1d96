using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

/// <summary>Somebody who is in a location: a player, or a robot that rests there.</summary>
public sealed record CityPerson(PlayerSimpleData Who, string Level, string RankScore, string Signature)
{
    /// <param name="rankLevels">By player id. Whoever is missing there has the level 0.</param>
    public static CityPerson Read(RecordReader person, MessageMap? rankLevels)
    {
        string id = person.Text("playerId");
        var rank = (PlayerRankLevel)rankLevels.TryGetValue<int>(id);
        var who = new PlayerSimpleData(
            id, person.Text("playerNickName"), person.Has("isMapRobot") && person.Bool("isMapRobot"),
            PlayerTitleData.GetPlayerTitleData(person["title"]), person.Text("FaceId"), person.Text("FaceFrameId"),
            rank, person.Int("topCount", 0), 0, id, "", "");
        return new(
            who, person.Text("playerLv"), rank == PlayerRankLevel.Undefined
            ? LangDicCommon.noPvpLv.value : person.Text("rankScore"),
            person.Text("signature", ""));
    }

    public static CityPerson Of(RobotPlayerData robot) =>
        new((robot with { robotPid = robot.dataPid }).ToSimpleData(), robot.Level, robot.RankScore, robot.Signature);
}
