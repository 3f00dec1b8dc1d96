/*
 * Shows one conversation in the private chat's list and keeps its partner, flag and unread count.
 * The panel creates the row, calls InitItem and from then on steers its count and highlight.
 * Clicks go back to the panel, which opens the conversation or, once the server has deleted it,
 * reloads the list.
 */
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Social;

/// <summary>A conversation in the list.</summary>
public sealed class PrivateChatItemCtrl : Component
{
    public Button Row = null!;
    public Image Back = null!;
    public SceneObject HeadParent = null!, Badge = null!;
    public Text NickName = null!, RankName = null!, BadgeCount = null!;
    public RawImage RankIcon = null!;

    private PrivateChatDialogCtrl _panel = null!;
    private PlayerHeadshotCtrl? _head;

    public PlayerSimpleData Partner { get; private set; } = null!;

    public string FlagId { get; private set; } = "";

    /// <summary>Its unread messages.</summary>
    [NotCopied]
    public int msgNumber
    {
        get;
        set
        {
            Badge.Active = (field = value) > 0;
            BadgeCount.SetText(ValueText.Of(value));
        }
    }

    public void InitItem(PrivateChatDialogCtrl panel, PlayerSimpleData partner, string flagId, string rankName)
    {
        _panel = panel;
        Partner = partner;
        FlagId = flagId;
        NickName.SetText(partner.NickName);
        RankName.SetText(rankName);
        ZrResourcesHelper.LoadTextureToRawImage(RankIcon, $"RankIcons/RankIconS_0{(int)partner.RankLevel}.png");
        // The handler reads _head only on a click, after the call has set it through the ref
        // argument.
        PlayerHeadshotCtrl.ShowHeadShot(ref _head, HeadParent, partner.Head, () => PlayerHeadBoxCtrl.GetInstance()
            .Show(partner, _head!.FaceIcon.Transform.Position, null, isHidePrivateChat: true, inStageScene: false));
    }

    public void HighLight(bool isOpen)
    {
        Row.Chosen = isOpen;
        Back.Color = isOpen ? Color.FromBytes(255, 165, 0, 165) : Color.Clear;
    }

    /// <summary>Counts an unread message from that player.</summary>
    /// <returns>Whether this conversation is with them.</returns>
    public bool RefreshRedPointNum(string pid)
    {
        bool isPartner = pid == Partner.Pid;
        // Only a match changes the count, which lets the panel use this method as its search
        // condition: rows of other partners stay as they are, and the search stops at the one
        // counted.
        if (isPartner)
            msgNumber++;
        return isPartner;
    }

    private void OnClickPeopleItem() => _panel.UpdatePrivateChatFriendInfos(this);

    /// <summary>
    /// Sent on the panel's behalf, because CloseItem destroys the rows, this one included. If the
    /// server refuses, the row stays and the error is only logged.
    /// </summary>
    private void OnClickClose() => RpcClient.For(_panel).Rpc(ChatSystem.Routes + "on_deletePrivateChatItem",
        FriendActions.Naming(Partner.Pid), _ => _panel.CloseItem(), Log.Warning);
}
