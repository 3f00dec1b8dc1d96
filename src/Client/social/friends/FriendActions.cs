using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;

namespace Arvenhold.Client.Social;

/// <summary>
/// What the head box and the friend rows both do. A deed outlasts the box that began it, so the player owns its call.
/// </summary>
public static class FriendActions
{
    public const string Routes = "main.logic_friend.";

    private static Caller Me => RpcClient.For(Player.LocalPlayer);

    public static MessageMap Naming(string pid) => new() { ["friendId"] = pid };

    public static void Confirm(string question, AlertBox.OnOk onOk) =>
        AlertManager.Show(question, onOk, null, null, LangDicFriend.hintComfirm.value, LangDicFriend.hintCancel.value);

    public static void MakeFriend(string pid, Action onAnswered)
    {
        var request = new MessageMap(Naming(pid)) { ["playerNickName"] = Player.LocalPlayer.PlayerNickname };
        Me.Rpc(Routes + "on_makeFriend", request, reply =>
        {
            MakeFriendUtil.MakeFriendResponse(reply as string);
            if (reply is "ok")
                SettleRequestOf(pid);
            onAnswered();
        }, AlertManager.Show);
    }

    /// <summary>Whatever the player has decided about the other also answers the request that waits in the message box.</summary>
    public static void SettleRequestOf(string pid)
    {
        MsgBoxDataManager.GetInstance().RemoveData(pid, PKMsgData.Friend);
        RedPointManager.Inst.UpdateRedPointCtrlWithInfoType(RedPointinfoType.MsgCount);
        RedPointManager.Inst.UpdateRedPointDataWithTypes(RedPointinfoType.Friend);
    }

    /// <summary>For the routes that answer "ok".</summary>
    public static void Change(string route, MessageMap request, Action onDone) => Change(Me, route, request, onDone);

    /// <summary>Answers a request. The next person then moves up to where the button was.</summary>
    /// <param name="handle">"accept" or "ignore".</param>
    public static void AnswerRequest(string pid, string handle, Action onDone) => Change(
        Me.Once(outlastsDoubleClick: true), "on_handleFriend", new(Naming(pid)) { ["handle"] = handle }, () =>
        {
            SettleRequestOf(pid);
            onDone();
        });

    public static void Talk(string pid) => Me.Once().Rpc(ChatSystem.Routes + "on_addPrivateChatItem", Naming(pid), reply =>
    {
        PrivateChatStore.Merge(pid, PrivateChatEntity.ListOf(reply));
        ChatDialogCtrl.Show(isPrivateChat: true);
    }, AlertManager.Show);

    /// <param name="who">The opponent.</param>
    /// <param name="onSent">Gets the challenge once the server has taken it.</param>
    public static void Challenge(PlayerSimpleData who, Action<PKMsgData>? onSent) =>
        Me.Once().Rpc("main.logic_corps.on_getSelectCorpCardCount", null, reply =>
        {
            if (RecordReader.ParseInt(reply, "card count") == 0)
                AlertManager.ShowMini(LangDicCommon.pkCardCountZero.value);
            else if (who.IsRobot)
                PKWithRobot(who);
            else if (ChatSystem.GetInstance().hasCurVs)
                AlertManager.ShowMini(LangDicCommon.cantPk.value);
            else
                PKWithRelPlayer(who, onSent);
        }, AlertManager.ShowMini);

    private static void Change(Caller caller, string route, MessageMap request, Action onDone) =>
        caller.Rpc(Routes + route, request, reply =>
        {
            if (reply is not "ok")
                return;
            AlertManager.ShowMini(LangDicFriend.hintOk.value);
            onDone();
        }, AlertManager.Show);

    private static void PKWithRobot(PlayerSimpleData robot)
    {
        AlertManager.ShowMini(LangDicCommon.pkInfoSendSuccess.value);
        MsgBoxDataManager.GetInstance().WaitAndPKWithRobot(robot);
    }

    private static void PKWithRelPlayer(PlayerSimpleData who, Action<PKMsgData>? onSent)
    {
        var request = new MessageMap { ["otherPid"] = who.Pid, ["otherNickName"] = Player.LocalPlayer.PlayerNickname };
        Me.Rpc("main.logic_player_pk.on_sendPKInvitation", request, reply =>
        {
            var refusal = reply switch
            {
                "ERROR_PLAYER_OFFLINE" => LangDicCommon.opponentOffline,
                "ERROR_NOT_TIME" => LangDicCommon.cannotSendPkInfoAgainTip,
                "ERROR_PLAYER_FIGHTING" => LangDicCommon.opponentFighting,
                _ => null,
            };
            if (refusal == null)
            {
                var sent = new RecordReader(reply);
                var challenge = new PKMsgData(LangDicCommon.invitePkTip.Format(who.NickName), sent.Text("pkId"),
                    sent.Long("endTime"), PKMsgData.Duel, IsLocal: true);
                MsgBoxDataManager.GetInstance().AddData(challenge);
                onSent?.Invoke(challenge);
            }
            AlertManager.ShowMini((refusal ?? LangDicCommon.pkInfoSendSuccess).value);
        }, AlertManager.ShowMini);
    }
}
