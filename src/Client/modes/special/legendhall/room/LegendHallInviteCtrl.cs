/*
 * Fetches the players who could be invited into the room and sends the invitations.
 * InitInviteItems asks the server for both lists and keeps them; a change of tab rebuilds the rows
 * from those lists without asking again. A row holds nothing of its own that must last: the end of
 * a pending invitation is written to its candidate, which outlives the row. A click on a row
 * checks that time against the server's clock before it sends the request.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Social;

namespace Arvenhold.Client.Modes;

/// <summary>The room's panel of those who could be invited: friends on one tab, other players on the second.</summary>
public sealed class LegendHallInviteCtrl : Component
{
    public SceneObject InviteItems = null!, NoneTip = null!;
    public Toggle FriendToggle = null!, RecommendToggle = null!;

    private List<InviteCandidate> _friendList = [], _recommendList = [];
    private bool _isInit;

    /// <summary>The lists are fetched once for each room.</summary>
    public void InitInviteItems()
    {
        // The flag is set after a reply has been read, so a failed request leaves it false and a
        // later call asks again.
        if (_isInit)
            return;
        RpcClient.For(this).Once().Rpc(LegendHall2V1RoomCtrl.Routes + "on_getInviteItems", null, data =>
        {
            var reply = new RecordReader(data);
            _friendList = Read(reply["friendList"]);
            _recommendList = Read(reply["recomdList"]);
            _isInit = true;
            // The flag is already true here, so a tab change raised by this line may draw as well.
            // ShowList is still called outright, as the friend tab may have been on before.
            FriendToggle.IsOn = true;
            ShowList();
        }, AlertManager.ShowMini);

        static List<InviteCandidate> Read(object? list) =>
            RecordList.Read(list, "player", row => new InviteCandidate(FriendData.ReadPlayer(row), row.Text("rankName")));
    }

    private void OnTabChanged(bool isOn)
    {
        // The tab that goes off is ignored, and so is a switch before the reply, when empty lists
        // would wrongly show the tip that there is nobody.
        if (isOn && _isInit)
            ShowList();
    }

    private void ShowList()
    {
        var candidates = RecommendToggle.IsOn ? _recommendList : _friendList;
        NoneTip.Active = candidates.Count == 0;
        LogicUtils.ClearAllOldContents(InviteItems.Transform, clearImmedatia: true);
        foreach (var candidate in candidates)
            LegendHallInviteItemCtrl.CreateItem(InviteItems).InitItem(candidate);
    }
}

public sealed record InviteCandidate(PlayerSimpleData Who, string RankName)
{
    /// <summary>Until this second of the server's clock, an invitation is on its way. Rows come and go with the tabs.</summary>
    public long? InvitedUntil { get; set; }
}

/// <summary>A player who can be invited into the room.</summary>
public sealed class LegendHallInviteItemCtrl : Component
{
    private const string Fighting = "-3";

    public Text PlayerName = null!, RankName = null!;
    public RawImage RankIcon = null!;
    public SceneObject PlayerHeadParent = null!;

    private InviteCandidate _candidate = null!;
    private PlayerHeadshotCtrl _headShot = null!;

    public static LegendHallInviteItemCtrl CreateItem(SceneObject parent) =>
        LogicUtils.AddChild<LegendHallInviteItemCtrl>(parent, LegendHall2V1RoomCtrl.Folder + "LegenHallInviteItem")!;

    public void InitItem(InviteCandidate candidate)
    {
        var who = (_candidate = candidate).Who;
        PlayerName.SetText(who.NickName);
        RankName.SetText(candidate.RankName);
        ZrResourcesHelper.LoadTextureToRawImage(RankIcon, $"RankIcons/RankIconS_0{(int)who.RankLevel}.png");
        // The lambda reads _headShot when the head is clicked, by which time this assignment is
        // done.
        _headShot = PlayerHeadshotCtrl.GetHeadshotAndShow(PlayerHeadParent, who.Head, () => PlayerHeadBoxCtrl.GetInstance()
            .Show(who, _headShot.FaceIcon.Transform.Position, _ => { }, isHidePrivateChat: false, inStageScene: false));
    }

    public void OnClickInvite()
    {
        // A null time compares as false, so a player not yet invited passes. With InvitedUntil at
        // 1000, a click at second 1000 is still refused and one at 1001 goes through.
        if (_candidate.InvitedUntil >= RpcClient.inst.MainServerTime)
        {
            AlertManager.ShowMini(LangDicFriend.hintHadApply.value);
            return;
        }

        var request =
            new MessageMap { ["playerNickName"] = Player.LocalPlayer.PlayerNickname, ["friendId"] = _candidate.Who.Pid };
        RpcClient.For(this).Once().Rpc(LegendHall2V1RoomCtrl.Routes + "on_Invite2V1Mate", request,
            reply => AlertManager.ShowMini(TakeAnswer(new RecordReader(reply))), AlertManager.Show);
    }

    /// <returns>What to tell the player.</returns>
    private string TakeAnswer(RecordReader reply)
    {
        // Both refusals return before InvitedUntil is set, so the player can be invited again at
        // once.
        if (!reply.Bool("state"))
            return LangDicCommon.opponentOffline.value;
        if (reply.Text("stage", "") == Fighting)
            return LangDicCommon.opponentFighting.value;
        _candidate.InvitedUntil = reply.Long("endTime");
        return LangDicCommon.pkInfoSendSuccess.value;
    }
}
