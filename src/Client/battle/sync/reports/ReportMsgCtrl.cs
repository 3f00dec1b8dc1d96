/*
 * Shows one battle inside a chat row, with its text, its two sides and a button for the replay.
 * InitMsg fills the row from a shared report and InitPrivateMsg from a duel of friends; each
 * clears the other's field, so that one of _data and _entity tells the kind. The click handlers
 * rely on this and need one of the two calls first. A shared report already holds what the replay
 * needs, while a duel's report is fetched on the click.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;
using Arvenhold.Client.Social;

namespace BattleLogic;

/// <summary>A battle in a chat row: one that somebody has shared, or the duel of two friends.</summary>
public sealed class ReportMsgCtrl : Component
{
    private const int MostViewsShown = 9999;

    public Text info = null!, viewCount = null!;
    public Text starL = null!, starR = null!, playerNameL = null!, playerNameR = null!;
    public RawImage playerHeadL = null!, playerHeadR = null!;
    public SceneObject winIconL = null!, winIconR = null!, Sides = null!;
    public SceneObject LeftArrowHead = null!, RightArrowHead = null!, AddFavouritesVedioBtn = null!;

    private ChatReportData? _data;
    private PrivateChatEntity? _entity;

    public static ReportMsgCtrl Show(SceneObject parent) =>
        LogicUtils.AddChild<ReportMsgCtrl>(parent, "BuildOut/SceneTemplates/Chat/ReportMsgItem")!;

    public void InitMsg(ChatReportData chatData)
    {
        _data = chatData;
        _entity = null;
        ShowMessage(chatData.content, isOwn: chatData.pidSender == Player.ForceGetLocalPlayer().PlayerID);
        RefreshViewCount();
        AddFavouritesVedioBtn.Active = AppBuildInfo.buildType == ZrBuildType.Debug;
        Transform.Parent!.SceneObject.Active = true;

        // The item is reused, so without two players it must not go on showing another battle's.
        var (report, players) = (chatData.reportData, chatData.reportData.playerDatas);
        Sides.Active = players.Count >= 2;
        if (!Sides.Active)
            return;
        // In FB2V1 the third player, if there is one, takes the right side: A, B and C are shown
        // as A against C. Otherwise it is the second.
        var (left, right) = (players[0], players[report.mode == BattleMode.FB2V1 && players.Count > 2 ? 2 : 1]);
        // Brings the local player to the left. A battle between others keeps its order.
        if (right.IsLocal)
            (left, right) = (right, left);
        starL.SetText(ValueText.Of(left.starCount));
        starR.SetText(ValueText.Of(right.starCount));
        ShowSide(playerNameL, playerHeadL, winIconL, left.nickname, left.faceId, left.result == BattleResult.Victory);
        ShowSide(playerNameR, playerHeadR, winIconR, right.nickname, right.faceId, right.result == BattleResult.Victory);
    }

    /// <param name="nickName">The friend's, as is the face.</param>
    public void InitPrivateMsg(PrivateChatEntity entity, string nickName, string faceId)
    {
        _data = null;
        _entity = entity;
        var me = Player.ForceGetLocalPlayer();
        // Told from the local player's side: 1 is a win, and any other value counts as the
        // friend's win.
        var verdict = entity.isWin == 1 ? LangDicChat.duelWon : LangDicChat.duelLost;
        ShowMessage(entity.content == "" ? verdict.Format(nickName) : entity.content, entity.self);
        // Here the friend stands on the left and the local player on the right, unlike in a shared
        // report.
        ShowSide(playerNameL, playerHeadL, winIconL, nickName, faceId, entity.isWin != 1);
        ShowSide(playerNameR, playerHeadR, winIconR, me.PlayerNickname, ValueText.Of(me.FaceID), entity.isWin == 1);
        SceneObject.Active = Sides.Active = true;
    }

    /// <summary>
    /// For shared reports only, as it needs _data. A count of 9999 is shown as it is, and 10000 as
    /// "&gt;9999".
    /// </summary>
    public void RefreshViewCount() =>
        viewCount.SetText(LangDicCommon.viewCount.value + (_data!.viewCount > MostViewsShown ? ">" : "")
            + Math.Min(_data.viewCount, MostViewsShown));

    public void OnVideoBtnClick()
    {
        // Sent for both kinds of row: a shared report gives its own id, a duel its pkId.
        RpcClient.inst.RpcWithoutBack("main.logic_chat_report.on_viewReport",
            new MessageMap { ["chatId"] = _data?.id ?? _entity!.pkId });
        if (_data == null)
        {
            OnPrivateVideoBtnClick();
            return;
        }

        // Both counts go up at once, without a reply from the server: the message's is the one
        // this row shows, the report's the one that Serialize writes.
        _data.viewCount++;
        _data.reportData.viewCount++;
        RefreshViewCount();
        Play(_data.reportData);
    }

    public void OnClickVedioFavoritesBtn() => RpcClient.For(this).Once().Rpc(
        ReportScene.Routes + "on_updatePlayerFavoruitesReportState",
        new MessageMap { ["battleId"] = _data!.reportData.battleId },
        _ => AlertManager.Show(LangDicReport.favouriteAdded.value), AlertManager.Show);

    private static void ShowSide(Text name, RawImage head, SceneObject winIcon, string nickname, string faceId, bool hasWon)
    {
        name.SetText(nickname);
        // A face id that is no number falls back to face 1, so the path is built from a number and
        // not from the text received.
        ZrResourcesHelper.LoadTextureToRawImage(
            head, $"ResIcon/Res_128/Face_{(int.TryParse(faceId, out int face) ? face : 1)}.png");
        winIcon.Active = hasWon;
    }

    /// <summary>
    /// The same reply holds both the viewer's id and the fields of the report.
    /// </summary>
    private void OnPrivateVideoBtnClick() =>
        RpcClient.For(this).Once().Rpc("main.logic_chat.on_PrivatePKVedio", new MessageMap { ["chatId"] = _entity!.pkId },
            reply => Play(ReportItemData.Parse(new RecordReader(reply).Text("viewPlayerId"), reply)), AlertManager.Show);

    private void ShowMessage(string content, bool isOwn)
    {
        info.SetText(content);
        LeftArrowHead.Active = !isOwn;
        RightArrowHead.Active = isOwn;
    }

    private void Play(ReportItemData report)
    {
        BattleVideoManager.inst.EnterBattleVideo(report.viewPlayerId, isShare: true, report, null);
        // The chat closes whether or not the replay is then entered, since EnterBattleVideo
        // reports nothing back here.
        ChatDialogCtrl.instance?.CloseChatSys();
    }
}
