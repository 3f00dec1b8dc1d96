using Arvenhold.Client.Modes;
using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;
using BattleLogic;

namespace Arvenhold.Client.Social;

/// <summary>Accepts and refuses invitations, for the tip and for the rows of the message box.</summary>
public static class InvitationAnswers
{
    /// <summary>The stage battle of every duel.</summary>
    public const string DuelBattleId = "7";

    private static Caller Me => RpcClient.For(Player.LocalPlayer);

    /// <param name="onClosed">Runs unless the invitation stays open.</param>
    public static void Accept(PKMsgData invitation, bool isFromTip, Action onClosed)
    {
        if (invitation.MsgType == PKMsgData.Friend)
        {
            AnswerFriend(invitation, "accept");
            Close(invitation, onClosed);
        }
        else if (invitation.MsgType == PKMsgData.Mate)
        {
            LegendHall2V1BattleInfoSceneCtrl.AcceptInvitation(invitation.PKId);
            Close(invitation, onClosed);
        }
        else if (invitation.MsgType == PKMsgData.Duel)
        {
            ReEnterBattleHelper.RequestIsInBattle((error, isInBattle) =>
            {
                if (!string.IsNullOrEmpty(error))
                    AlertManager.Show(error);
                else if (isInBattle is not true)
                    BeginDuel(invitation, isFromTip, onClosed);
            });
        }
        else if (invitation.MsgType == PKMsgData.Tournament)
        {
            KGRoomDoor.AcceptInvitation(Me, invitation.PKId);
        }
    }

    public static void Refuse(PKMsgData invitation, Action onClosed)
    {
        if (invitation.MsgType == PKMsgData.Duel)
            RpcClient.inst.RpcWithoutBack(
                "main.logic_player_pk.on_refusePKInvitation", new MessageMap { ["pkId"] = invitation.PKId });
        else if (invitation.MsgType == PKMsgData.Friend)
            AnswerFriend(invitation, "ignore");
        Close(invitation, onClosed);
    }

    /// <summary>A sentence of the server's, as for an unfit deck, says more than "something went wrong".</summary>
    public static void ShowDuelError(string error) =>
        AlertManager.ShowMini(error == "ERROR_CANT_BEGIN_VS" ? LangDicCommon.cantVs.value
            : error.StartsWith("ERROR_", StringComparison.Ordinal) ? LangDicCommon.resWrongServer.value : error);

    private static void Close(PKMsgData invitation, Action onClosed)
    {
        MsgBoxDataManager.GetInstance().RemoveData(invitation.PKId, invitation.MsgType);
        RedPointManager.Inst.UpdateRedPointCtrlWithInfoType(RedPointinfoType.MsgCount);
        onClosed();
    }

    private static void AnswerFriend(PKMsgData request, string handle) =>
        Me.Rpc(FriendActions.Routes + "on_handleFriend",
            new MessageMap(FriendActions.Naming(request.PKId)) { ["handle"] = handle },
            _ => RedPointManager.Inst.UpdateRedPointDataWithTypes(RedPointinfoType.Friend), AlertManager.Show);

    private static void BeginDuel(PKMsgData invitation, bool isFromTip, Action onClosed)
    {
        var request =
            new MessageMap { ["stageBattleId"] = DuelBattleId, ["pkId"] = invitation.PKId, ["isTestNoRandHandCard"] = false };
        Me.Once().Rpc("main.logic_match.on_beginPKMatch", request, reply =>
        {
            var (tip, staysOpen) = reply switch
            {
                "ERROR_OUT_OF_DATE" => (LangDicChat.vsBattleQuestOverdue, false),
                "ERROR_CANT_PK" => (isFromTip ? LangDicChat.opponentInBattle : LangDicChat.opponentCannotAcceptVs, true),
                "ERROR_SELF_CANT_PK" => (isFromTip ? LangDicChat.selfCannotVs : LangDicChat.opponentCannotVs, isFromTip),
                _ => (null, false),
            };
            if (tip != null)
                AlertManager.ShowMini(tip.value);
            if (!staysOpen)
                Refuse(invitation, onClosed);
        }, ShowDuelError);
    }
}
