namespace Arvenhold.Client.Account;

/// <summary>One reward of an award.</summary>
/// <param name="resInfo">Begins with the number of its <see cref="ResType"/>, up to the first "_".</param>
public sealed record QQAwardItemInfo(string id, string resInfo, string desc)
{
    public string icon { get; } = $"{(ResType)RecordReader.ParseInt(resInfo.Split('_')[0], "res_info")}_0";

    public static QQAwardItemInfo Read(RecordReader item) => new(item.Text("id"), item.Text("res_info"), item.Text("desc"));
}

public sealed record QQAwardInfoData(
    string Id, string AwardId, string Name, QQAwardType Type, int GameLevelLimit, int BlueLevelLimit,
    List<QQAwardItemInfo> AwardList)
{
    public static QQAwardInfoData Read(RecordReader award) => new(
        award.Text("id"), award.Text("awardId"), award.Text("name"), (QQAwardType)award.Int("type"), award.Int("game_level"),
        award.Int("blue_level"), award.Records("resInfo").ConvertAll(QQAwardItemInfo.Read));
}

/// <summary>
/// What a player has claimed. A time is the server's, in seconds, until which that daily award counts as claimed.
/// </summary>
public sealed class QQPlayerGetAwardData(RecordReader claims)
{
    public string PlayerId { get; } = claims.Text("playerId");

    public int HallNewGeted { get; } = claims.Int("normal_new");

    public long HallDayTime { get; } = claims.Long("normal_day");

    public int HallGameLevel { get; } = claims.Int("normal_level");

    public int BlueNewGeted { get; } = claims.Int("blue_new");

    public long BlueDayTime { get; } = claims.Long("blue_day");

    /// <summary>The level of the level award that was claimed last.</summary>
    public int BlueGameLevel { get; set; } = claims.Int("blue_level");

    public long BlueYearDayTime { get; } = claims.Long("blue_year_day");

    public long BlueSuperDayTime { get; } = claims.Long("blue_super_day");

    public static bool IsStillClaimed(long until) => RpcClient.inst.MainServerTime < until;
}
