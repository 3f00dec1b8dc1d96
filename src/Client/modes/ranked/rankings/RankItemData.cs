using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

/// <summary>One row of a ranking.</summary>
/// <param name="RanKlvNeme">The name of the rank, which the lists leave empty.</param>
/// <param name="RankScore">Trophies.</param>
/// <param name="TopCount">Times at the top.</param>
/// <param name="RiseRankInfo">The promotion series so far, "1;0"; empty outside one.</param>
public sealed record RankItemData(
    string PlayerId, string HeadIcoId, string FaceFrame, int RankLevel, string NickName, PlayerTitleData? Title,
    string RanKlvNeme, int RankScore, int WinCount, int BattleCount, int WinStreak, int UpdateTime, int UpCount,
    PlayerBattleZoneState PlayerState, int BattleZoneBattleCount, string NationalFlag, int TopCount, string BlueVipInfo,
    bool IsReplaceChallenger, bool IsReplaceMaster, string RiseRankInfo)
{
    /// <summary>The new index less the old one: below 0 for a player who has risen.</summary>
    public int UpCount { get; set; } = UpCount;

    /// <summary>A king who will lose the throne at the next update.</summary>
    public bool IsReplaceChallenger { get; set; } = IsReplaceChallenger;

    /// <summary>A master who will take a throne.</summary>
    public bool IsReplaceMaster { get; set; } = IsReplaceMaster;

    /// <exception cref="FormatException">One of the two entries is malformed.</exception>
    public static RankItemData Read(RecordReader battle, RecordReader player)
    {
        var state = (PlayerBattleZoneState)battle.Int("playerState", 0);
        return new(battle.Text("playerId"), player.Text("faceId"), player.Text("faceFrameId"), battle.Int("rankLevel"),
            player.Text("nickName"), PlayerTitleData.GetPlayerTitleData(player["title"]), RanKlvNeme: "",
            battle.Int("trophyCount"), battle.Int("winCount"), battle.Int("battleCount"),
            battle.Int("winStreakCount"), battle.Int("updateTime"), UpCount: 0, state, battle.Int("battleZoneBattleCount"),
            player.Text("nationalFlag", PlayerModel.DefaultNationalFlagId), player.Int("topCount", 0),
            player.Text("blueVipInfo", ""), IsReplaceChallenger: false, IsReplaceMaster: false,
            state == PlayerBattleZoneState.InRiseRank ? battle.Text("riseRankInfo") : "");
    }
}

/// <summary>The most trophies first, and of equals whoever had them earlier. A missing row comes last.</summary>
public sealed class ItemDataCompare : IComparer<RankItemData?>
{
    public static readonly ItemDataCompare Instance = new();

    public int Compare(RankItemData? a, RankItemData? b) => a == null || b == null
        ? (a == null).CompareTo(b == null)
        : (b.RankScore, a.UpdateTime).CompareTo((a.RankScore, b.UpdateTime));
}
