/*
 * Runs the private chat tab: a column of conversation rows, at most one of them open, and a scroll
 * list of the open one's messages. Opening a row shows the history stored on the device at once,
 * then fetches what the server still holds. Fetched, pushed and sent messages all pass through
 * Take, which stores them and shows them only if their partner is still the open one. Enabling the
 * tab reports it to the server and listens for pushes, but loading the rows is left to
 * InitPrivateChatItems.
 */
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Social;

/// <summary>The private tab: the conversations, and the messages of the open one.</summary>
public sealed class PrivateChatDialogCtrl : Component
{
    private const string Folder = "BuildOut/SceneTemplates/Chat/", PushName = "Private_Chat_Dialog";

    public SceneObject RowParent = null!, TipBox = null!, Unread = null!;
    public Text Title = null!, UnreadCount = null!;
    public ScrollListCtrl Messages = null!;

    private readonly List<PrivateChatItemCtrl> _rows = [];
    /// <summary>
    /// Matches the scroll list index for index. It also holds challenges, which the store leaves
    /// out, so the history read from the device on reopening lacks them.
    /// </summary>
    private List<PrivateChatEntity> _msgList = [];
    private PrivateChatItemCtrl? _open;
    private int _noReadMsgNum;

    public bool HasPartner => _open != null;

    private string? PartnerId => _open?.Partner.Pid;

    // What is fetched must be stored even if the panel has gone meanwhile.
    private static Caller Me => RpcClient.For(Player.LocalPlayer);

    public void InitPrivateChatItems() =>
        RpcClient.For(this).Newest("rows").Rpc(ChatSystem.Routes + "on_getPrivateChatItems", null, reply =>
        {
            // Clearing waits for the reply, so the old rows stay visible until then. It also
            // leaves the open conversation, without which opening the first new row could be
            // refused.
            ClearRows();
            _rows.AddRange(RecordList.Read(reply, "conversation", MakeRow));
            TipBox.Active = _rows.Count == 0;
            if (!TipBox.Active)
                UpdatePrivateChatFriendInfos(_rows[0]);
        }, AlertManager.ShowMini);

    public void UpdatePrivateChatFriendInfos(PrivateChatItemCtrl row)
    {
        // A waiting challenge holds the player in the open conversation; with none open there is
        // nothing to leave, and the question isn't asked.
        if (row == _open || (_open != null && ChatSystem.GetInstance().TellsOfWaitingChallenge()))
            return;
        // This must come before _open changes, because it takes the highlight off the former row
        // and puts its messages away.
        Leave();
        string partner = row.Partner.Pid;
        _open = row;
        row.HighLight(true);
        row.msgNumber = 0;
        _msgList = PrivateChatStore.HistoryWith(partner);
        Title.SetText(row.Partner.NickName);
        ShowNewest();
        GetMessages(partner);
    }

    public void SendPrivateChatMsg(string words, ZrCallBackString onFailed)
    {
        var message = PrivateChatEntity.Own(PrivateMsgType.TextMsg, words);
        // The partner is captured at sending, so words confirmed after a switch to another row are
        // still stored with the one they were written to.
        if (PartnerId is { } partner)
            ChatSystem.GetInstance().SendPrivateChatMessage(message, partner, () => Take(partner, [message]), onFailed);
    }

    public void PrivatePKDialog()
    {
        if (PartnerId is not { } partner)
            return;
        PKBoxCtrl.GetPKDialog((words, time) =>
        {
            // The box may be answered after another row was opened, and the challenge must not
            // appear in that conversation.
            if (partner == PartnerId)
                PKCallBack(words, time);
        }, partner);
    }

    /// <summary>Shows the challenge that the open partner has got.</summary>
    public void PKCallBack(string content, string time)
    {
        if (PartnerId is { } partner)
            Take(partner, [new() { msgType = PrivateMsgType.VSMsg, msgTime = time, content = content, self = true }]);
    }

    /// <summary>A conversation has been closed: the list is made anew, and its first one opened.</summary>
    public void CloseItem()
    {
        ClearRows();
        InitPrivateChatItems();
    }

    protected override void OnEnabled()
    {
        RefreshDialogState(true);
        RpcClient.For(this).On(PushName, OnGetPrivateChatMsg);
        GameSession.inst.WhenBack(this, _ => CatchUp());
    }

    protected override void OnDisabled()
    {
        RpcClient.For(this).RemoveOn(PushName);
        // A reply still on its way would otherwise fill the list again after it has been cleared
        // below.
        RpcClient.For(this).Forget("rows");
        ClearRows();
        TipBox.Active = false;

        // After the session's end, the refusal would cover the reason for it.
        if (RpcClient.inst.IsVerified)
            RefreshDialogState(false);
    }

    private static void RefreshDialogState(bool isShown) =>
        Me.Rpc(ChatSystem.Routes + "on_refreshPrivateDialogState", new MessageMap { ["state"] = isShown }, null,
            AlertManager.Show);

    private static void DeletedAndUpdateCache(string partner) =>
        Me.Rpc(ChatSystem.Routes + "on_deleteAndUpdateCache", FriendActions.Naming(partner), null, AlertManager.Show);

    /// <summary>
    /// Brings the tab up to date once the session is back. Rows are updated in place instead of
    /// being made anew, so the open conversation stays open.
    /// </summary>
    private void CatchUp()
    {
        if (!SceneObject.IsActiveInTree)
            return;
        RefreshDialogState(true);
        if (PartnerId is { } partner)
            GetMessages(partner);
        RpcClient.For(this).Newest("rows").Rpc(ChatSystem.Routes + "on_getPrivateChatItems", null, reply =>
        {
            // AddRow puts each new row on top, so the reply is walked backwards to keep its order:
            // for A, B, C it adds C, B, A, and A ends up first.
            foreach (object? conversation in Enumerable.Reverse(reply as List<object?> ?? []))
                Update(new(conversation));
        }, Log.Warning);
    }

    private void Update(RecordReader conversation)
    {
        // The open row's count is left alone, since its messages are on display and not waiting to
        // be read.
        if (_rows.Find(row => row.Partner.Pid == conversation.Text("playerId")) is not { } row)
            AddRow(conversation);
        else if (row != _open)
            row.msgNumber = conversation.Int("msgNumber");
    }

    private void GetMessages(string partner) =>
        Me.Rpc(ChatSystem.Routes + "on_getPrivateChatMessages", FriendActions.Naming(partner), reply =>
        {
            // Storing comes before the server is told to delete its copy. If the second step
            // fails, the messages come again and NewAmong drops those already stored; the other
            // way round they could be lost.
            Take(partner, PrivateChatEntity.ListOf(reply));
            DeletedAndUpdateCache(partner);
        }, AlertManager.Show);

    private PrivateChatItemCtrl MakeRow(RecordReader conversation)
    {
        // The fields are read before the row is created, so a record that fails to read leaves no
        // half-filled row in the tree.
        var (partner, flagId) = (FriendData.ReadPlayer(conversation), conversation.Text("nationalId"));
        var (rankName, unread) = (conversation.Text("rankName"), conversation.Int("msgNumber"));
        var row = LogicUtils.AddChild<PrivateChatItemCtrl>(RowParent, Folder + "PrivateChatItem")!;
        row.InitItem(this, partner, flagId, rankName);
        row.msgNumber = unread;
        return row;
    }

    private void ClearRows()
    {
        // The open row is still touched here, so this has to come before the rows are destroyed.
        Leave();
        _rows.ForEach(row => row.OrNull()?.SceneObject.Destroy());
        _rows.Clear();
    }

    private void Leave()
    {
        if (_open == null)
            return;
        _open.HighLight(false);
        _open = null;
        _msgList = [];
        Title.Value = "";
        Messages.PutAway();
    }

    /// <summary>Messages belong to the partner they were meant for, whoever is open by now.</summary>
    private void Take(string partner, List<PrivateChatEntity> messages)
    {
        PrivateChatStore.Merge(partner, messages);
        if (this == null || partner != PartnerId)
            return;
        // The comparison is with the shown list and not the store, so a partner's challenge that
        // is delivered twice appears once although it is never stored.
        foreach (var message in PrivateChatStore.NewAmong(messages, _msgList))
        {
            // Asked before the message is added, because it concerns the last one shown so far. A
            // reader at the end just gets the new row; one who has scrolled up is taken down only
            // by their own message, while a partner's raises the unread count.
            bool isScrolledUp = _msgList.Count > 0 && Messages.isNoRead(_msgList.Count - 1);
            _msgList.Add(message);
            if (!isScrolledUp)
                Messages.OnAddData();
            else if (message.self)
                ShowNewest();
            else
                ShowUnread(_noReadMsgNum + 1);
        }
    }

    private void ShowNewest()
    {
        Messages.PutAway();
        Messages.Init(_msgList.Count, CreateMsgItemsCallBack);
        ShowUnread(0);
    }

    private void ShowUnread(int count)
    {
        Unread.Active = (_noReadMsgNum = count) > 0;
        UnreadCount.SetText(ValueText.Of(count));
    }

    /// <summary>
    /// Serves the scroll list in two ways: without a message row it makes one and returns it
    /// unfilled, and with one it fills that row for idx. An index outside the list gives null.
    /// </summary>
    private ScrollBaseItem? CreateMsgItemsCallBack(ScrollBaseItem? item, Transform parent, int idx)
    {
        if (item is not PrivateChatInfoItemCtrl row)
            return LogicUtils.AddChild<PrivateChatInfoItemCtrl>(parent.SceneObject, Folder + "PrivateChatInfoItem");
        // Coming to the last message clears the unread count, with 5 messages at idx 4 or beyond.
        // It stands before the range check so that an idx past the end clears it too.
        if (idx >= _msgList.Count - 1)
            ShowUnread(0);
        if (idx < 0 || idx >= _msgList.Count)
            return null;
        row.Transform.SetParent(parent, keepWorldPlacement: false);
        // Leave empties _msgList together with _open, so without an open conversation the range
        // check has already returned.
        row.InitItem(_msgList[row.Idx = idx], _open!.Partner, _open.FlagId);
        return row;
    }

    private void OnGetPrivateChatMsg(object? data)
    {
        var push = new RecordReader(data);
        string partner = push.Text("friendId");
        if (partner == PartnerId)
        {
            Take(partner, [PrivateChatEntity.Parse(push)]);
            DeletedAndUpdateCache(partner);
        }
        else if (_rows.Find(each => each.RefreshRedPointNum(partner)) is { } row)
        {
            // The search above has already raised the row's count, as RefreshRedPointNum both
            // tests and counts. Only the place on screen changes here; the order in _rows stays.
            row.Transform.SiblingIndex = 0;
        }
        else
        {
            RpcClient.For(this)
                .Rpc(ChatSystem.Routes + "on_getOnePrivateChatItem", FriendActions.Naming(partner),
                    reply => AddRow(new RecordReader(reply).Record("privateChatItem")), Log.Warning);
        }
    }

    private void AddRow(RecordReader conversation)
    {
        // Checked when the reply is in, because the tab may have been closed or the same
        // conversation added since the request.
        if (!SceneObject.Active || _rows.Exists(row => row.Partner.Pid == conversation.Text("playerId")))
            return;
        _rows.Add(MakeRow(conversation));
        _rows[^1].Transform.SiblingIndex = 0;
        TipBox.Active = false;
        if (_rows.Count == 1)
            UpdatePrivateChatFriendInfos(_rows[0]);
    }
}
