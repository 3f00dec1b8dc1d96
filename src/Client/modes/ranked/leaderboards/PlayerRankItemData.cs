using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

/// <summary>One row of a leaderboard.</summary>
/// <param name="RankData">The figure by which it is ordered.</param>
/// <param name="RankPos">From 1; 0 is not on the list.</param>
/// <param name="LastRankPos">The same at the last update.</param>
public sealed record PlayerRankItemData(
    PlayerSimpleData PlayerInfo, string RankData, int RankPos, int LastRankPos, string RankLevel, string NationalFlagId,
    string BlueVipInfo);

/// <summary>One kind's rows in their order, and the local player's own.</summary>
internal sealed record Leaderboard(List<PlayerRankItemData> Rows, PlayerRankItemData Own)
{
    /// <param name="titles">All that the screen knows, by id. The reply's are added.</param>
    /// <exception cref="FormatException">The reply is malformed.</exception>
    public static Leaderboard Read(RecordReader reply, Dictionary<string, PlayerTitleData> titles)
    {
        PlayerTitleCtrl.GetPlayerTitleDataList(reply["titleDic"]).ForEach(title => titles.TryAdd(title.Id, title));
        return new([.. reply.List("playerIdList").Select((id, index) => Row(ValueText.Of(id), index))],
            OwnRow(reply.Record("localPlayer")));

        PlayerRankItemData Row(string pid, int index)
        {
            if (reply.Element("playerRankDataList", index) is not List<object?> { Count: >= 2 } figures)
                throw new FormatException("an entry of \"playerRankDataList\" must be a figure and a place");
            var player = reply.Record("playerInfoDic").Record(pid);
            int rank = new RecordReader(reply["playerRankLevelDic"]).Int(pid, 0);
            var info = new PlayerSimpleData(
                pid, player.Text("nickName"), isRobot: false, titles.GetValueOrDefault(player.Text("title")),
                player.Text("faceId"), player.Text("faceFrameId"), (PlayerRankLevel)rank, player.Int("topCount", 0),
                player.Int("nameEffectId", 0), robotDataPid: "", signature: "", blueVipInfo: "");
            return new(info, ValueText.Of(figures[0]), index + 1, RecordReader.ParseInt(figures[1], "the last place"),
                ValueText.Of(rank), player.Text("nationalFlagId", PlayerModel.DefaultNationalFlagId),
                new RecordReader(reply["blueVipInfo"]).Text(pid, ""));
        }
    }

    private static PlayerRankItemData OwnRow(RecordReader own)
    {
        var me = Player.LocalPlayer;
        int rank = me.PlayerRankState == PlayerBattleZoneState.InPlacement ? 0 : me.RankLevel;
        return new(
            PlayerSimpleData.Of(me.model), own.Text("data"), own.Int("rankPos"), own.Int("lastRankPos"), ValueText.Of(rank),
            me.NationalFlagId, me.GetLocalPlayerBlueVipInfo());
    }
}
