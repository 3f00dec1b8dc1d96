/*
 * Shows the featured battles of one rank and lets the player step through the ranks. Show and the
 * two step buttons end in updateReportRankLevel, which stores the rank in a cookie, sets the
 * header and asks for that rank's list through the base page's Load. The badges for new battles
 * are cleared when a rank is chosen and again when the page is disabled, while
 * updateWonderfulReportNewTagState reports the listed battles that were marked new.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;

namespace BattleLogic;

/// <summary>The page of featured battles, one rank at a time.</summary>
public sealed class WonderfulReportCtrl : ReportListPage
{
    internal const string LevelKey = "wonderfulReportRankLevel";

    private static readonly ZrLanguageKey<LangDicReport>[] RankNames =
    [
        LangDicReport.bronzerank, LangDicReport.silverrank, LangDicReport.goldrank, LangDicReport.platinumrank,
        LangDicReport.diamondrank, LangDicReport.masterrank, LangDicReport.kingrank,
    ];

    public SceneObject NextBtn = null!, PreBtn = null!;
    public RawImage ReportRankLevelImg = null!;
    public Text ReportRankLevelInfo = null!;

    private int _curReportRankLevel;

    /// <param name="rankLeveIWithRecord">The rank that was shown last; 0 for the player's own.</param>
    public void Show(ReportScene parentCtrl, int rankLeveIWithRecord)
    {
        if (SetUp(parentCtrl))
            updateReportRankLevel(rankLeveIWithRecord >= 1 ? rankLeveIWithRecord : (int)Player.ForceGetLocalPlayer().RankLevel);
    }

    public void OnClickNextBtn() => updateReportRankLevel(_curReportRankLevel + 1);

    public void OnClickPreBtn() => updateReportRankLevel(_curReportRankLevel - 1);

    protected override void OnDisabled()
    {
        // While the world is ending, no badge is touched and no call is sent.
        if (!World.Current.IsEnding)
            updateWonderfulReportNewTipState();
    }

    private static void updateWonderfulReportNewTipState()
    {
        // The top bar's badge stands for the same news, and the same call clears it.
        var badges = RedPointManager.Inst;
        // The single | runs both updates even when the first returns true; with || the second
        // badge would then be skipped. The server is told only if at least one of them returned
        // true.
        if (badges.UpdateLocalPointData(RedPointinfoType.WonderfulReportForRankLevelNewTip, 0)
            | badges.UpdateLocalPointData(RedPointinfoType.WonderfulReportNewTip, 0))
            RpcClient.inst.Rpc(ReportScene.Routes + "on_update_playerWonderfulReportNewTipState", null, null, AlertManager.Show);
    }

    private void updateReportRankLevel(int wanted)
    {
        // Keeps the rank within 1 to 7, the number of names: 0 becomes 1 and 8 becomes 7. Rank 3
        // takes RankNames[2], the gold one.
        int level = _curReportRankLevel = Math.Clamp(wanted, 1, RankNames.Length);
        Cookie.SetPrivate(LevelKey, ValueText.Of(level));
        ZrResourcesHelper.LoadTextureToRawImage(ReportRankLevelImg, $"RankIcons/RankIconL_0{level}.png");
        ReportRankLevelInfo.SetText(RankNames[level - 1]);
        PreBtn.Active = level > 1;
        NextBtn.Active = level < RankNames.Length;
        updateWonderfulReportNewTipState();
        Load("on_get_wonderful_report", new MessageMap { ["playerRankLevel"] = level }, "wonderfulReportDatas",
            LangDicReport.noneWonderfulReport.value, updateWonderfulReportNewTagState);
    }

    private void updateWonderfulReportNewTagState()
    {
        // Joins the battle ids of the rows marked new, such as "12,15"; with none there is no
        // call.
        string shown =
            string.Join(',', _curWonderfulReportList.Where(report => report.IsNew).Select(report => report.ReportData.battleId));
        if (shown != "")
        {
            RpcClient.For(this).Rpc(ReportScene.Routes + "on_update_playerWonderfulReportNewTagState",
                new MessageMap { ["battleIdStr"] = shown }, null, AlertManager.Show);
        }
    }
}
