using Arvenhold.Client.Progress;
using Arvenhold.Client.Social;

namespace Arvenhold.Client.Shell;

public sealed partial class HeadBannerCtrl
{
    private const int TournamentInvitationSeconds = 15;

    private static readonly Dictionary<string, Func<RecordReader, PKMsgData?>> InvitationReaders = new()
    {
        ["BROADCAST_PLAYER_PK"] = ReadDuel,
        ["BROADCAST_MAKE_FRIEND"] = push => Invitation(push, LangDicGameTipMsg.friendInviteTip, "friendId", PKMsgData.Friend),
        ["BROADCAST_INVITE_2V1_MATE"] = push => Invitation(push, LangDicGameTipMsg.invite2v1Tip, "friendId", PKMsgData.Mate),
        ["BROADCAST_KG_INVITE"] = push => new PKMsgData(LangDicGameTipMsg.inviteKgTip.Format(push.Text("invitorNickName")),
            push.Text("roomId"), RpcClient.inst.MainServerTime + TournamentInvitationSeconds, PKMsgData.Tournament, false),
    };

    public UIRect BtnMsgBox = null!;
    public ClipPlayer BtnMsgBoxAnimation = null!;

    public void OnClickMsgBox() => DialogManager.ShowMsgBox(RedPointManager.Inst.UpdateRedPointCtrl);

    /// <summary>For scripts; the game itself never calls it.</summary>
    public void ShowMsgBoxAnimation(bool isShow)
    {
        BtnMsgBoxAnimation.Enabled = isShow;
        if (isShow)
        {
            BtnMsgBoxAnimation.Play();
            return;
        }
        BtnMsgBoxAnimation.Stop();
        BtnMsgBoxAnimation.Transform.LocalPosition = Vector3.Zero;
    }

    private void ListenToInvitations()
    {
        foreach (string name in InvitationReaders.Keys)
            RpcClient.For(this).On(name, data => Announce(Keep(name, data)));
    }

    private void StopListeningToInvitations()
    {
        foreach (string name in InvitationReaders.Keys)
            RpcClient.For(this).RemoveOn(name);
    }

    private static PKMsgData? Keep(string push, object? data)
    {
        var invitation = RecordList.ReadOne(data, push, InvitationReaders[push]);
        if (invitation != null)
            MsgBoxDataManager.GetInstance().AddData(invitation);
        return invitation;
    }

    private void Announce(PKMsgData? invitation)
    {
        if (invitation == null)
            return;
        MsgTipCtrl.GetMsgTip().ShowMsg(BtnMsgBox, invitation);
        RedPointManager.Inst.UpdateRedPointCtrlWithInfoType(RedPointinfoType.MsgCount);
    }

    /// <summary>The same push tells what has become of the player's own challenge, which is no new invitation.</summary>
    private static PKMsgData? ReadDuel(RecordReader push)
    {
        if (push.Has("isRefuse"))
            MsgBoxDataManager.GetInstance().UpdateRefuse(push.Text("pkId"));
        else if (push.Has("isLapsed"))
            MsgBoxDataManager.GetInstance().TellOfLapse(push.Text("pkId"));
        else
            return Invitation(push, LangDicGameTipMsg.battleInviteTip, "pkId", PKMsgData.Duel);
        return null;
    }

    private static PKMsgData Invitation(RecordReader push, ZrLanguageKey<LangDicGameTipMsg> text, string idKey, int type) =>
        new(text.Format(push.Text("otherNickName")), push.Text(idKey), push.Long("endTime"), type, false);
}
