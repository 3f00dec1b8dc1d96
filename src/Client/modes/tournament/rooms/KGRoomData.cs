using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

/// <summary>One of a room's two players.</summary>
/// <param name="GiveUp">1 for a player who has given the room up; -1 when the server does not say.</param>
public readonly record struct KGBattleInfo(
    string Pid, int WinCount, string PlayerNickName, string FaceId, string FaceFrameId, string TrophyCount, string NationalFlag,
    int TopCount, PlayerTitleData? TitleData, PlayerRankLevel RankLevel, int GiveUp)
{
    internal static KGBattleInfo Read(RecordReader seat) => new(
        seat.Text("pid"), seat.Int("winCount"), seat.Text("playerNickName"), seat.Text("faceId"), seat.Text("faceFrameId"),
        seat.Text("trophyCount"), seat.Text("nationalFlag", "80001"), seat.Int("topCount", 0),
        PlayerTitleData.GetPlayerTitleData(seat.Required("title")), (PlayerRankLevel)seat.Int("rankLevel", 0),
        seat.Int("giveUp", -1));

    public PlayerSimpleData ToSimpleData() =>
        new(Pid, PlayerNickName, isRobot: false, TitleData, FaceId, FaceFrameId, RankLevel, TopCount, nameEffectId: 0, "", "",
            "");
}

/// <summary>A pairing of the tournament: up to three battles between two players. Times are the server's, in seconds.</summary>
public sealed class KGRoomData
{
    /// <summary>The doors open so long before the room's time, and close so long after it until a battle has been won.</summary>
    private const int EarliestEntry = 300, LatestEntry = 90;

    public string RoomId = "", SeasonId = "", GroupName = "";
    public int Status, OpenTime, EndTime;
    public bool IsEnd;

    public List<string>? BattleIds;

    /// <summary>The first is the main player.</summary>
    public KGBattleInfo PlayerOne, PlayerTwo;

    public int DoorsOpenAt => OpenTime - EarliestEntry;

    public int DoorsCloseAt => OpenTime + LatestEntry;

    public bool HasNoWins => PlayerOne.WinCount + PlayerTwo.WinCount == 0;

    /// <exception cref="FormatException">A key is missing or malformed.</exception>
    public static KGRoomData GetDataBySeverRst(RecordReader room) => new()
    {
        RoomId = room.Text("roomId"),
        SeasonId = ValueText.Of(room.Int("seasonId")),
        Status = room.Int("status"),
        GroupName = room.Text("group"),
        OpenTime = room.Int("open_time"),
        EndTime = room.Int("end_time"),
        IsEnd = room.Int("isEnd") == 1,
        BattleIds = room.HasValue("battleId") ? room.List("battleId").ConvertAll(id => ValueText.Of(id)) : null,
        PlayerOne = KGBattleInfo.Read(new(room.Element("battleInfoArr", 0))),
        PlayerTwo = KGBattleInfo.Read(new(room.Element("battleInfoArr", 1))),
    };

    public static List<KGRoomData> ListOf(object? records) => RecordList.Read(records, "tournament room", GetDataBySeverRst);

    public bool Seats(string pid) => pid == PlayerOne.Pid || pid == PlayerTwo.Pid;
}
