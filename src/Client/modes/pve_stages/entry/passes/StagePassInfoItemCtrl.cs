/*
 * Fills the rows that name a player beside a stage: a base class for the author's name, rank, date
 * and pictures, and a row for one recorded win. StagePassInfoItemCtrl.Show creates the row, stores
 * its data and callback, and passes the winner to ShowAuthor. A click later reads those stored
 * fields to enter the replay.
 */
using BattleLogic;

namespace Arvenhold.Client.Modes;

/// <summary>The base of the rows that a player stands behind.</summary>
public abstract class StageAuthorRow : Component
{
    public RawImage HeadIcon = null!, HeadIconFrame = null!;
    public Text Nickname = null!, RankLv = null!, StageFinishTime = null!;

    protected void ShowAuthor(string nickname, string faceId, string frameId, string rank, string date)
    {
        Nickname.SetText(nickname);
        RankLv.SetText(rank);
        StageFinishTime.SetText(date);
        ZrResourcesHelper.LoadTextureToRawImage(HeadIcon, $"ResIcon/Res_128/Face_{faceId}.png");
        ZrResourcesHelper.LoadTextureToRawImage(HeadIconFrame, $"ResIcon/Res_128/FaceFrame_{frameId}.png");
    }
}

/// <summary>One win of a stage, with the button that plays it.</summary>
public sealed class StagePassInfoItemCtrl : StageAuthorRow
{
    private const string TemplatePath = "BuildOut/SceneTemplates/PVEScene/StagePassInfoItem";

    public Text StageExpendTime = null!, StagePassTypeLabel = null!;

    private StageVedioData _curPassInfoData = null!;
    private ZrCallBackVoid? _playVideoCallBack;

    /// <param name="playVideoCallBack">Runs when the replay is entered.</param>
    public static StagePassInfoItemCtrl Show(SceneObject parent, StageVedioData data, ZrCallBackVoid? playVideoCallBack)
    {
        // The kind's number ends the object's name, so a record parsed without a kind, which gets
        // -1, is named passInfoItem_-1.
        var row = LogicUtils.AddChild<StagePassInfoItemCtrl>(
            parent, TemplatePath, goName: $"passInfoItem_{(int)data.StagePassType}")!;
        row._curPassInfoData = data;
        row._playVideoCallBack = playVideoCallBack;
        // A report in which only robots fought has no winner. An empty player record then supplies
        // the author fields, so the row still appears with its date and duration.
        var winner = data.Winner ?? new ReportPlayerData();
        row.ShowAuthor(winner.nickname, winner.faceId, winner.faceFrameId, winner.rankLv, data.ReportItemData.finishDate);
        row.StageExpendTime.SetText(data.ReportItemData.Duration);
        row.StagePassTypeLabel.SetText(LangDicStageBattleInfo.watchvedio);
        return row;
    }

    /// <summary>Names the kind of win in place of the button's word. For scripts only.</summary>
    public void setStagePassTypeTip() => StagePassTypeLabel.SetText(_curPassInfoData.StagePassType switch
    {
        StagePassType.FirstPass => LangDicStageBattleInfo.firstpass.value,
        StagePassType.FastestPass => LangDicStageBattleInfo.fastestpass.value,
        StagePassType.LatestPass => LangDicStageBattleInfo.latestpass.value,
        _ => "",
    });

    /// <summary>
    /// The callback given to Show goes along to the manager, so the row itself need not know what
    /// has to close when the replay begins.
    /// </summary>
    public void OnClickPlayVedioBtn() => BattleVideoManager.inst.EnterBattleVideo(
        _curPassInfoData.ViewPlayerId, isShare: true, _curPassInfoData.ReportItemData, _playVideoCallBack);
}
