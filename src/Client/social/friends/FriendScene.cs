using Arvenhold.Client.Players;
using Arvenhold.Client.Progress;
using Arvenhold.Client.Shell;

namespace Arvenhold.Client.Social;

/// <summary>Friends, their requests, people to befriend and the black list.</summary>
public sealed class FriendScene : ZrBaseScene
{
    public SceneObject TabParent = null!, SearchPanel = null!, SuggestionsLabel = null!, RequestBadge = null!;
    public InputField SearchInput = null!;
    public Text Tip = null!;
    public ScrollListCtrl ScrollCtrl = null!;

    private readonly List<TagBtnCtrl> _tabs = [];
    private List<FriendData> _friends = [];
    private FriendType? _tab;

    /// <summary>Whose rows are on show: until its reply, a new tab shows those of the one before.</summary>
    private FriendType _listKind;

    /// <summary>How many lists of people to befriend have come, of which the best matches are the first.</summary>
    private int _waveIdx;

    /// <summary>How many the message box held at the last look.</summary>
    private int? _requestsHeld;

    public override void OnSceneCreated()
    {
        AddTab(FriendType.FriendList, LangDicFriend.tagFriend, "friend_list");
        AddTab(FriendType.AcceptList, LangDicFriend.tagApplication, "friend_apply_list");
        AddTab(FriendType.MakeList, LangDicFriend.tagMakefriend, "friend_make_list");
        AddTab(FriendType.BlackList, LangDicFriend.tagBlacklist, "friend_black_list");
        _tabs[0].OnClick();
        RpcClient.For(this).Rpc(FriendActions.Routes + "on_checkRedPointState", null,
            reply => RequestBadge.Active = reply is "ok", AlertManager.Show);
        CallEvery(nameof(CheckRequests), 0, 1);
    }

    /// <summary>Asks for the open tab's list again.</summary>
    public void Reload()
    {
        if (_tab == FriendType.MakeList)
        {
            SearchInput.Value = "";
            ChangeFriends();
            return;
        }
        _waveIdx = 0;
        string list = _tab switch { FriendType.AcceptList => "accept", FriendType.BlackList => "black", _ => "friend" };
        Ask("on_getList", new() { ["type"] = list });
    }

    /// <summary>
    /// Once a request has come, or was answered in the message box, an empty list may no longer be right. One with people in it
    /// stays, since a row would move away under the pointer.
    /// </summary>
    private void CheckRequests()
    {
        int held = MsgBoxDataManager.GetInstance().GetAllData().Count(data => data.MsgType == PKMsgData.Friend);
        if (_requestsHeld is { } before && before != held && _friends.Count == 0 && _tab != FriendType.MakeList)
            Reload();
        _requestsHeld = held;
    }

    private void AddTab(FriendType type, ZrLanguageKey<LangDicFriend> name, string icon)
    {
        _tabs.Add(TagBtnCtrl.GetTagBtn(TabParent));
        _tabs[^1].Init(type.ToString("D"), name.value, icon, isSelect: false, _ => Choose(type));
    }

    private void Choose(FriendType type)
    {
        if (type == _tab)
            return;
        if (_tab is { } old)
            _tabs[(int)old].Deselect();
        _tab = type;
        SearchPanel.Active = type == FriendType.MakeList;
        ScrollCtrl.ShowRect.OffsetMax = ScrollCtrl.ShowRect.OffsetMax.WithY(SearchPanel.Active ? -SearchPanel.Rect!.Height : -8);
        Reload();
    }

    private void SearchFriends()
    {
        if (SearchInput.Value.Trim() == "")
            return;
        _waveIdx = 0;
        ChangeFriends();
    }

    private void ChangeFriends()
    {
        string name = SearchInput.Value.Trim();
        var request = new MessageMap { ["trophyCount"] = Player.LocalPlayer.UserTrophy, ["waveIndex"] = _waveIdx };
        if (name == "")
        {
            Ask("on_recommendFriendList", request);
            return;
        }
        SuggestionsLabel.Active = false;
        Ask("on_searchFriend", new(request) { ["name"] = name });
    }

    private void Ask(string route, MessageMap request)
    {
        var kind = _tab!.Value;
        RpcClient.For(this).Newest("list").Rpc(FriendActions.Routes + route, request, reply =>
        {
            _waveIdx += kind == FriendType.MakeList && reply is List<object?> ? 1 : 0;
            _listKind = kind;
            ShowList(reply);
        }, AlertManager.Show);
    }

    private void ShowList(object? reply)
    {
        _friends = reply is List<object?> ? FriendData.Sorted(RecordList.Read(reply, "friend", row => new FriendData(row))) : [];
        Tip.SetText(reply switch
        {
            "no friends" => LangDicFriend.tipNofriends.value,
            "no name" => LangDicFriend.tipNoname.value,
            _ => _friends.Count == 0 ? LangDicFriend.tipNopeoples.value : "",
        });
        if (reply is "no accept")
        {
            RequestBadge.Active = false;
            RedPointManager.Inst.UpdateRedPointDataWithTypes(RedPointinfoType.Friend);
        }

        ScrollCtrl.PutAway();
        ScrollCtrl.Init(_friends.Count, CreateFriendItemCallBack);
    }

    private ScrollBaseItem? CreateFriendItemCallBack(ScrollBaseItem? item, Transform parent, int idx)
    {
        if (item is not FriendItemCtrl row)
            return FriendItemCtrl.CreateItem(parent.SceneObject);
        if (idx < 0 || idx >= _friends.Count)
            return null;
        row.Transform.SetParent(parent, keepWorldPlacement: false);
        row.InitItem(_friends[row.Idx = idx], _listKind, this);
        return row;
    }
}
