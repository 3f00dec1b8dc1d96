/*
 * Turns the server's invitation pushes into message box entries. While the bar is enabled, each
 * push name in the table has a handler that reads the data with its own reader and passes the
 * result to Announce, which stores it, shows a tip at the message button and refreshes the red
 * point. Disabling the bar removes the same names again.
 */
using Arvenhold.Client.Progress;
using Arvenhold.Client.Social;

namespace Arvenhold.Client.Shell;

public sealed partial class HeadBannerCtrl
{
    /// <summary>How long an invitation to a tournament room holds when the server does not say.</summary>
    private const int TournamentInvitationSeconds = 15;

    /// <summary>
    /// The table drives both registration and removal, so a new kind of invitation needs just an
    /// entry here. The tournament entry alone supplies an end time: without "endTime", a push read
    /// at server time 1000 holds until 1015.
    /// </summary>
    private static readonly Dictionary<string, Func<RecordReader, PKMsgData?>> InvitationReaders = new()
    {
        ["BROADCAST_PLAYER_PK"] = ReadDuel,
        ["BROADCAST_MAKE_FRIEND"] = push => Invitation(push, LangDicGameTipMsg.friendInviteTip, "friendId", PKMsgData.Friend),
        ["BROADCAST_INVITE_2V1_MATE"] = push => Invitation(push, LangDicGameTipMsg.invite2v1Tip, "friendId", PKMsgData.Mate),
        ["BROADCAST_KG_INVITE"] = push => new PKMsgData(LangDicGameTipMsg.inviteKgTip.Format(push.Text("invitorNickName")),
            push.Text("roomId"), push.Long("endTime", RpcClient.inst.MainServerTime + TournamentInvitationSeconds),
            PKMsgData.Tournament, false),
    };

    public UIRect BtnMsgBox = null!;
    public ClipPlayer BtnMsgBoxAnimation = null!;

    public void OnClickMsgBox() => DialogManager.ShowMsgBox(RedPointManager.Inst.UpdateRedPointCtrl);

    /// <summary>For scripts only.</summary>
    public void ShowMsgBoxAnimation(bool isShow)
    {
        BtnMsgBoxAnimation.Enabled = isShow;
        if (isShow)
        {
            BtnMsgBoxAnimation.Play();
            return;
        }
        // Stopping may leave the button wherever the clip had moved it, so it is put back to its
        // resting place.
        BtnMsgBoxAnimation.Stop();
        BtnMsgBoxAnimation.Transform.LocalPosition = Vector3.Zero;
    }

    private void ListenToInvitations()
    {
        foreach (string name in InvitationReaders.Keys)
            RpcClient.For(this).On(name, data => Announce(RecordList.ReadOne(data, name, InvitationReaders[name])));
    }

    private void StopListeningToInvitations()
    {
        foreach (string name in InvitationReaders.Keys)
            RpcClient.For(this).RemoveOn(name);
    }

    private void Announce(PKMsgData? invitation)
    {
        // Null means there is nothing to announce, as after a declined challenge, which ReadDuel
        // has already dealt with.
        if (invitation == null)
            return;
        MsgBoxDataManager.GetInstance().AddData(invitation);
        MsgTipCtrl.GetMsgTip().ShowMsg(BtnMsgBox, invitation);
        RedPointManager.Inst.UpdateRedPointCtrlWithInfoType(RedPointinfoType.MsgCount);
    }

    /// <summary>The same push tells that the player's own challenge was declined, which is no new invitation.</summary>
    private static PKMsgData? ReadDuel(RecordReader push)
    {
        // The presence of the key decides, not its value. A refusal only updates the stored
        // challenge with that pkId and yields no entry.
        if (!push.Has("isRefuse"))
            return Invitation(push, LangDicGameTipMsg.battleInviteTip, "pkId", PKMsgData.Duel);
        MsgBoxDataManager.GetInstance().UpdateRefuse(push.Text("pkId"));
        return null;
    }

    private static PKMsgData Invitation(RecordReader push, ZrLanguageKey<LangDicGameTipMsg> text, string idKey, int type) =>
        new(text.Format(push.Text("otherNickName")), push.Text(idKey), push.Long("endTime"), type, false);
}
