using Arvenhold.Client.Players;

namespace Arvenhold.Client.Social;

public enum FriendType { FriendList, AcceptList, MakeList, BlackList }

/// <summary>A player of a friend list.</summary>
public sealed class FriendData(RecordReader record)
{
    private const int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour, Month = 30 * Day, Year = 12 * Month;

    private static readonly (int Seconds, ZrLanguageKey<LangDicFriend> Words)[] Units =
    [
        (Year, LangDicFriend.textYear), (Month, LangDicFriend.textMonth), (Day, LangDicFriend.textDay),
        (Hour, LangDicFriend.textHour),
        (Minute, LangDicFriend.textMinutes), (1, LangDicFriend.textSeconds),
    ];

    public PlayerSimpleData Who { get; } = ReadPlayer(record);

    public string Level { get; } = record.Text("playerLv");

    public string RankName { get; } = record.Text("rankName");

    public string Signature { get; } = record.Text("signature", "");

    public bool IsRecentOpponent { get; } = record.Bool("isGame");

    /// <summary>Null while online.</summary>
    public long? SecondsAway { get; } =
        record.Bool("state") ? null : Math.Max(0, RpcClient.inst.MainServerTime - record.Long("lastHeartTime"));

    public bool IsAsked { get; set; } = record.Bool("isApply");

    /// <summary>The one that the player has sent from this list.</summary>
    public PKMsgData? Challenge { get; set; }

    /// <summary>Conversations name their partners by the same keys.</summary>
    public static PlayerSimpleData ReadPlayer(RecordReader row) => new(
        row.Text("playerId"), row.Text("playerNickName"), isRobot: false, title: null, row.Text("FaceId"),
        row.Text("FaceFrameId"),
        (PlayerRankLevel)row.Int("rankLevel"), row.Int("topCount", 0), nameEffectId: 0, row.Text("playerId"), signature: "",
        blueVipInfo: "");

    /// <summary>Online first, then the most recently seen. Those who show the same time keep their order.</summary>
    public static List<FriendData> Sorted(IEnumerable<FriendData> friends) =>
        [.. friends.OrderBy(friend => friend.SecondsAway is { } away ? away - away % UnitOf(away).Seconds : -1)];

    public static string AwayText(long seconds) => UnitOf(seconds).Words.Format(seconds / UnitOf(seconds).Seconds);

    private static (int Seconds, ZrLanguageKey<LangDicFriend> Words) UnitOf(long seconds) =>
        Units.FirstOrDefault(unit => seconds >= unit.Seconds, Units[^1]);
}
