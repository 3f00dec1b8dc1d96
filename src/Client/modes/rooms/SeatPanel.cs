using Arvenhold.Client.Players;

namespace Arvenhold.Client.Modes;

/// <summary>What the seats of all rooms have in common: who sits there, or that somebody is still wanted.</summary>
public abstract class SeatPanel : Component
{
    public SceneObject HeadShotParent = null!, CorpInfoParent = null!, TitleParent = null!, NickNameAndTitleParent = null!;
    public SceneObject NeedFriendUI = null!, MainPlayerTag = null!;
    public Text PlayerNickName = null!;

    private PlayerHeadshotCtrl? _headShot;
    private PlayerTitleCtrl? _title;

    /// <param name="player">None empties the seat.</param>
    protected void ShowPlayer(PlayerSimpleData? player, bool isMain)
    {
        NeedFriendUI.Active = player == null;
        NickNameAndTitleParent.Active = HeadShotParent.Active = player != null;
        MainPlayerTag.Active = player != null && isMain;
        if (player == null)
            return;
        PlayerNickName.SetText(player.NickName);
        PlayerHeadshotCtrl.ShowHeadShot(ref _headShot, HeadShotParent, player.Head);
        PlayerTitleCtrl.ShowTitle(player.PlayerTitle, ref _title, TitleParent);
    }
}
