using Arvenhold.Client.Players;

namespace Arvenhold.Client.Social;

/// <summary>A row of a friend list, with the buttons that fit the list.</summary>
public sealed class FriendItemCtrl : ScrollBaseItem
{
    public SceneObject HeadParent = null!, RecentlyPlayed = null!;
    public Text NickName = null!, Level = null!, RankName = null!, OnlineState = null!, Signature = null!;
    public RawImage RankIcon = null!;
    public Button MakeBtn = null!, PkBtn = null!;

    /// <summary>In the order of <see cref="FriendType"/>.</summary>
    public SceneObject[] ButtonGroups = [];

    private FriendData _data = null!;
    private FriendScene _screen = null!;
    private PlayerHeadshotCtrl? _head;

    public static FriendItemCtrl CreateItem(SceneObject parent) =>
        LogicUtils.AddChild<FriendItemCtrl>(parent, "BuildOut/SceneTemplates/Friend/FriendItem")!;

    public void InitItem(FriendData data, FriendType type, FriendScene screen)
    {
        _data = data;
        _screen = screen;
        RecentlyPlayed.Active = data.IsRecentOpponent;
        PlayerHeadshotCtrl.ShowHeadShot(ref _head, HeadParent, data.Who.Head, OnClickPeopleItem);
        ZrResourcesHelper.LoadTextureToRawImage(RankIcon, $"RankIcons/RankIconS_0{(int)data.Who.RankLevel}.png");
        NickName.SetText(data.Who.NickName);
        Level.SetText(ZrLanguageHelper.Level(data.Level, "LV."));
        RankName.SetText(data.RankName);
        Signature.SetText(data.Signature);
        OnlineState.SetText(type == FriendType.BlackList ? ""
            : data.SecondsAway is { } away ? FriendData.AwayText(away) : LangDicFriend.textOnline.value);
        OnlineState.Color = Theme.Color(data.SecondsAway == null ? "#00FFFFFF" : "text-second");
        for (int group = 0; group < ButtonGroups.Length; group++)
            ButtonGroups[group].Active = group == (int)type;
    }

    // A challenge may be declined, or run out, at any moment.
    protected override void OnUpdate()
    {
        MakeBtn.Interactable = !_data.IsAsked;
        PkBtn.Interactable = _data.Challenge is not { IsSettled: false };
    }

    /// <summary>When the answer comes, the row may show somebody else, or be gone.</summary>
    private Action MarkingAsAsked()
    {
        var data = _data;
        return () => data.IsAsked = true;
    }

    private void Reload() => _screen.OrNull()?.Reload();

    private void OnClickPeopleItem()
    {
        var onAsked = MarkingAsAsked();
        PlayerHeadBoxCtrl.GetInstance().Show(_data.Who, _head!.FaceIcon.Transform.Position,
            change => (change == PlayerHeadBoxCtrl.RequestSent ? onAsked : Reload)(), isHidePrivateChat: false,
            inStageScene: false);
    }

    private void OnClickMakeFriend() => FriendActions.MakeFriend(_data.Who.Pid, MarkingAsAsked());

    private void OnClickAcceptFriend() => Answer("accept");

    private void OnClickIgnoreFriend() => Answer("ignore");

    private void OnClickRemoveBlackFriend()
    {
        var request = FriendActions.Naming(_data.Who.Pid);
        FriendActions.Confirm(
            LangDicFriend.tipRemoveblack.value, () => FriendActions.Change("on_removeBlackFriend", request, Reload));
    }

    private void OnClickTalkFriend() => FriendActions.Talk(_data.Who.Pid);

    private void OnClickPk()
    {
        var data = _data;
        FriendActions.Challenge(data.Who, sent => data.Challenge = sent);
    }

    private void Answer(string handle) => FriendActions.AnswerRequest(_data.Who.Pid, handle, Reload);
}
