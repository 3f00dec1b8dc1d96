using Arvenhold.Client.Players;
using BattleLogic;

namespace Arvenhold.Client.Modes;

/// <summary>The replay of a stage's first, fastest or latest win.</summary>
/// <param name="Winner">The report's first person; none where only robots fought.</param>
public sealed record StageVedioData(StagePassType StagePassType, ReportItemData ReportItemData, ReportPlayerData? Winner)
{
    public string ViewPlayerId => ReportItemData.viewPlayerId;

    /// <exception cref="FormatException">It has no report.</exception>
    public static StageVedioData Parse(RecordReader record)
    {
        var report = ReportItemData.Parse(record.Text("battleReportViewPid", ""), record.Record("battleReportInfo").Map);
        return new((StagePassType)record.Int("stagePassType", -1), report, report.playerDatas.Find(player => !player.isRobot));
    }
}

/// <summary>What a player has written about a stage.</summary>
public sealed record StageCommentData(
    string CommentId, string PlayerNickname, string PlayerFaceId, string PlayerFaceFrameId, string PlayeRankLv,
    string RankLevelStr,
    PlayerTitleData? TitleData, string CommentTime, string Content)
{
    public const int Praised = 1;

    public int PraiseCount { get; set; }

    /// <summary><see cref="Praised"/> when the local player has.</summary>
    public int State { get; set; }

    /// <exception cref="FormatException">It has no whole title.</exception>
    public static StageCommentData Parse(RecordReader record)
    {
        record = record.WithoutNulls();
        return new(
            record.Text("_id", ""), record.Text("playerNickname", ""), record.Text("playerFaceId", ""),
            record.Text("playerFaceFrameId", ""), record.Text("playeRankLv", ""), record.Text("rankLevel", "0"),
            PlayerTitleData.GetPlayerTitleData(record.Required("title")),
            record.Text("createTime", ""), record.Text("content", ""))
        {
            PraiseCount = record.Int("praise", 0),
            State = record.Int("state", 0),
        };
    }
}
