/*
 * Shows one shared box of actions for a player whose head was clicked, and asks the server how
 * that player and the local one stand to each other. Show stores the target, draws the box with
 * its rows locked and sends the request; the reply goes through ShowState, which sets the flags
 * that the click handlers rely on. Those handlers pass the work to FriendActions, and where a
 * friend list opened the box, it is told through the callback it handed over. As the instance is
 * reused, its fields describe only the latest target, so anything that finishes later must work on
 * copies.
 */
using Arvenhold.Client.Shell;
using Arvenhold.Client.Social;

namespace Arvenhold.Client.Players;

/// <summary>The box beside another player's head: profile, challenge, friendship, message, block.</summary>
public sealed class PlayerHeadBoxCtrl : ZrBaseDialog
{
    /// <summary>What a friend list is told.</summary>
    public const int FriendshipEnded = 1, RequestSent = 2;

    private const string TemplatePath = "BuildOut/SceneTemplates/Common/PlayerHeadBox";
    /// <summary>
    /// The height the frame loses for each of the two rows that can be hidden, talk and block.
    /// </summary>
    private const float RowHeight = 80;

    private static PlayerHeadBoxCtrl? _instance;

    public Selectable SelectUI = null!;
    public AlphaGroup Rows = null!;
    public SceneObject TalkRow = null!, BlackRow = null!;
    public Text FriendHandleLabel = null!;
    public Image FriendIcon = null!;
    public Sprite AddIcon = null!, DeleteIcon = null!;

    /// <summary>
    /// Set by Show before anything else reads it; PlayerId, ShowState and the click handlers all
    /// depend on it.
    /// </summary>
    private PlayerSimpleData _who = null!;
    private ZrCallBackInt? _friendListCallBack;
    private Vector3 _head;
    /// <summary>
    /// Measured once on waking, before ShowState can shrink the frame. Measured later, it might
    /// already lack the two rows.
    /// </summary>
    private float _fullHeight;
    private bool _isFriend, _isBlocked, _hasBlockedMe, _isHidePrivateChat, _inStageScene;

    private string PlayerId => IdOf(_who);

    private UIRect Frame => SceneObject.Rect!;

    /// <summary>
    /// A box that was destroyed counts as none, so a new one is made under the default panel.
    /// </summary>
    public static PlayerHeadBoxCtrl GetInstance() => _instance = _instance.OrNull()
        ?? LogicUtils.AddChild<PlayerHeadBoxCtrl>(App.inst.defaultPanel, TemplatePath, goName: "PlayerHeadBox")!;

    /// <summary>For a head that belongs to no friend list.</summary>
    public static void Show(PlayerSimpleData who, PlayerHeadshotCtrl head, bool inStageScene = false) =>
        GetInstance().Show(who, head.FaceIcon.Transform.Position, null, isHidePrivateChat: false, inStageScene);

    /// <summary>
    /// The centre of a box that hangs below and to the right of a head, or on the other side where an edge is near.
    /// </summary>
    public static Vector2 CalculateRelPos(Vector2 head, Vector2 box, Vector2 screen)
    {
        // Coordinates start at the screen's centre, with y pointing up. The box goes above only if
        // it would cross the bottom edge and also fits under the top one; if neither side fits, it
        // hangs below.
        bool isAbove = head.Y - box.Y < -screen.Y / 2 && head.Y + box.Y <= screen.Y / 2;
        // With a 1920 by 1080 screen, a 300 by 400 box and a head at (800, -300), 1100 passes 960
        // and -700 passes -540, while 100 fits above. The centre is then (650, -100), up and to
        // the left.
        return head + box / 2 * new Vector2(head.X + box.X > screen.X / 2 ? -1 : 1, isAbove ? 1 : -1);
    }

    /// <param name="inStageScene">On a map or in a report, where a stranger can be neither written to nor blocked.</param>
    public void Show(
        PlayerSimpleData data, Vector3 worldPos, ZrCallBackInt? friendListCallBack, bool isHidePrivateChat, bool inStageScene)
    {
        // There is nothing to offer for an unknown player or oneself. Closing also removes a box
        // still open for somebody else.
        if (data.Pid == "" || IdOf(data) == Player.LocalPlayer.PlayerID)
        {
            Close();
            return;
        }

        _who = data;
        _head = worldPos;
        _friendListCallBack = friendListCallBack;
        _isHidePrivateChat = isHidePrivateChat;
        _inStageScene = inStageScene;
        SceneObject.Active = true;
        // Locks the rows at once, so that no click acts on the new target with the flags of the
        // previous one.
        ShowState(null);
        Transform.SiblingIndex = Transform.Parent!.Children.Count - 1;
        SelectUI.Select();
        ShowDialog();
        CheckStateInfo();
    }

    public override void GoBack() => Close();

    protected override void OnAwake()
    {
        base.OnAwake();
        _fullHeight = Frame.Height;
    }

    /// <summary>
    /// A robot borrows the record of a real player, and requests about it must name that player.
    /// </summary>
    private static string IdOf(PlayerSimpleData who) => who.IsRobot ? who.RobotDataPid : who.Pid;

    private void Close() => SceneObject.Active = false;

    /// <summary>
    /// A null reply becomes an empty map, because ShowState takes null to mean "still waiting" and
    /// would keep the rows locked. After an error they do stay locked.
    /// </summary>
    private void CheckStateInfo() => RpcClient.For(this).Newest().Rpc(
        FriendActions.Routes + "on_CheckPlayerHeadBox", FriendActions.Naming(PlayerId),
        reply => ShowState(reply ?? new MessageMap()), AlertManager.Show);

    /// <param name="reply">Until there is one, the rows take no clicks.</param>
    private void ShowState(object? reply)
    {
        var state = new RecordReader(reply);
        // A robot is never shown as a friend, even if the player whose record it borrows is one.
        _isFriend = IsSet("friendState") && !_who.IsRobot;
        _isBlocked = IsSet("blackState");
        _hasBlockedMe = IsSet("hisBlackState");
        Rows.Interactable = reply != null;
        FriendHandleLabel.SetText(_isFriend ? LangDicPlayerHead.friendDelete : LangDicPlayerHead.friendAdd);
        FriendIcon.Sprite = _isFriend ? DeleteIcon : AddIcon;
        TalkRow.Active = BlackRow.Active = !_inStageScene || _isFriend;
        // Must come before the position is worked out, which uses the frame's size. A full height
        // of 400 becomes 240 without the two rows.
        Frame.Height = TalkRow.Active ? _fullHeight : _fullHeight - 2 * RowHeight;
        var head = Transform.Parent!.PointToLocal(_head);
        Transform.LocalPosition = new Vector3(CalculateRelPos(new(head.X, head.Y), Frame.Size, Screen.Size), 0);

        // Only the exact text "True" counts, so "true" or "1" would read as not set.
        bool IsSet(string key) => ValueText.Of(state[key]) == "True";
    }

    private void OnClickHead()
    {
        Close();
        Scenes.Open(Scenes.PlayerInfoScene, _who);
    }

    private void HandleFriend()
    {
        if (_isFriend)
        {
            AskAndEnd(LangDicFriend.tipDeletefriend.value, "on_deleteFriend");
            return;
        }

        // Copied because the shared box may be showing another player, with another callback, by
        // the time the request succeeds.
        var tell = _friendListCallBack;
        Close();
        // A robot cannot answer a request, so the usual success message is shown, nothing is sent
        // and the friend list is not told.
        if (_who.IsRobot)
            AlertManager.ShowMini(LangDicFriend.hintApplyOk.value);
        else
            FriendActions.MakeFriend(PlayerId, () => tell?.Invoke(RequestSent));
    }

    private void BlackFriend()
    {
        if (_isBlocked)
            AlertManager.ShowMini(LangDicFriend.hintIsblack.value);
        else
            AskAndEnd((_isFriend ? LangDicFriend.tipBlackfriend : LangDicFriend.tipBlackplayer).value, "on_blackFriend");
    }

    private void OnClickTalk()
    {
        if (_isHidePrivateChat || TellsOfBlock())
            return;
        Close();
        FriendActions.Talk(PlayerId);
    }

    private void OnClickFight()
    {
        if (TellsOfBlock())
            return;
        Close();
        FriendActions.Challenge(_who, null);
    }

    private void AskAndEnd(string question, string route)
    {
        // Both are copied before the question is asked, so that the answer applies to the player
        // it was asked about even if the box has moved on. Deleting and blocking both end in
        // FriendshipEnded.
        var (pid, tell) = (PlayerId, _friendListCallBack);
        FriendActions.Confirm(question, () => FriendActions.Change(route, FriendActions.Naming(pid), () =>
        {
            FriendActions.SettleRequestOf(pid);
            tell?.Invoke(FriendshipEnded);
        }));
    }

    private bool TellsOfBlock()
    {
        // When both have blocked each other, the message names the local player's own block.
        if (_isBlocked || _hasBlockedMe)
            AlertManager.ShowMini((_isBlocked ? LangDicFriend.hintIsblack : LangDicFriend.hintHisBlack).value);
        return _isBlocked || _hasBlockedMe;
    }
}
