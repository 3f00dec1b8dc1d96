/*
 * Queues records in _toAdd and turns them into items over the following frames, keeping the view
 * steady meanwhile. InitChatMsgs starts a channel afresh and AddMsg queues single records;
 * OnUpdate then takes one from the end of the queue through ShowChatMsg, which inserts or
 * refreshes the item, calls LayOut and corrects the scroll. _items holds the display order and
 * _byId finds an item by its record's id, so the two must change together.
 */
namespace Arvenhold.Client.Social;

/// <summary>The messages of a channel, made one a frame from the newest upward. Pulled past an end, it asks for a page.</summary>
public sealed class ChatMsgsLayoutCtrl : ScrollView
{
    private const float FirstY = 20, SpaceAtEnd = 10, PullNeeded = 40, SecondsBetweenWheelPulls = 1;

    public SceneObject LoadingIcon = null!;

    private readonly List<ChatMsgCtrl> _items = [];
    private readonly Dictionary<string, ChatMsgCtrl> _byId = [];
    private readonly List<ChatBaseData> _toAdd = [];
    private bool _needToBottom;
    private float _wheelRest;

    /// <summary>Gives the direction, and the time of the first or the last listed record.</summary>
    public event Action<GetChatInfoType, int>? Pulled;

    /// <summary>
    /// Scrolled is 0 at the oldest message and equals Range at the newest. With a Range of 500,
    /// anything from 460 on counts as being at the newest.
    /// </summary>
    public bool IsAtNewest => Scrolled >= Range - PullNeeded;

    private float Range => Math.Max(0, Content.Height - Rect.Height);

    private float Scrolled
    {
        get => Content.AnchoredPosition.Y;
        set => Content.AnchoredPosition = Content.AnchoredPosition.WithY(value);
    }

    public void InitChatMsgs(List<ChatBaseData> records)
    {
        ClearMsgItems();
        _toAdd.Clear();
        // Copied, because ShowChatMsg removes records from _toAdd as it goes and the caller's list
        // must keep them.
        _toAdd.AddRange(records);
        Content.Height = 0;
        ShowNewest();
    }

    /// <summary>A record that is listed already is refreshed in its place.</summary>
    public void AddMsg(ChatBaseData record, bool needToBottom)
    {
        if (_byId.GetValueOrDefault(record.id)?.chatData == record)
            return;
        _toAdd.RemoveAll(waiting => waiting.id == record.id);
        _toAdd.Add(record);
        _needToBottom |= needToBottom;
    }

    public void ShowNewest()
    {
        StopMovement();
        Scrolled = Range;
    }

    public override void OnDrag(PointerEventData eventData)
    {
        base.OnDrag(eventData);
        LoadingIcon.Active = Scrolled < -PullNeeded;
    }

    public override void OnEndDrag(PointerEventData eventData)
    {
        base.OnEndDrag(eventData);
        LoadingIcon.Active = false;
        if (Scrolled < -PullNeeded || Scrolled > Range + PullNeeded)
            Pull(isUp: Scrolled < 0);
    }

    public override void OnScroll(PointerEventData eventData)
    {
        // Tested before the base class scrolls, so the turn of the wheel that reaches the top does
        // not ask for a page itself; the next one does.
        if (eventData.scrollDelta.Y > 0 && Scrolled < 1 && _wheelRest <= 0)
            Pull(isUp: true);
        base.OnScroll(eventData);
    }

    protected override void OnUpdate()
    {
        _wheelRest -= Clock.UnscaledDelta;
        if (_toAdd.Count == 0)
            return;
        ShowChatMsg(_needToBottom);
        _needToBottom = false;
    }

    /// <summary>Adds the last of the waiting records.</summary>
    private void ShowChatMsg(bool needToBottom)
    {
        var record = _toAdd[^1];
        _toAdd.RemoveAt(_toAdd.Count - 1);

        // Taken before the new item changes Range. While everything still fits, Range is 0 and the
        // view stays at the newest, which is how a fresh channel fills.
        var (staysDown, top) = (needToBottom || (IsAtNewest && Range > 0) || Range == 0, _items.FirstOrDefault());
        float topWas = top?.Rect.AnchoredPosition.Y ?? 0;
        AddChatMsg(record);
        LayOut();
        // Otherwise the scroll makes up for the shift of the top item: if a record 60 high goes in
        // above it, its Y falls from 20 to -40 and Scrolled grows by 60. A record added below
        // leaves it where it was and adds 0.
        if (staysDown && !IsDragging)
            ShowNewest();
        else if (top != null)
            Scrolled += topWas - top.Rect.AnchoredPosition.Y;
    }

    private void Pull(bool isUp)
    {
        _wheelRest = SecondsBetweenWheelPulls;
        if (_items.Count > 0)
            Pulled?.Invoke(isUp ? GetChatInfoType.BEFOR : GetChatInfoType.LATER, _items[isUp ? 0 : ^1].chatData.createTime);
    }

    private void ClearMsgItems()
    {
        _items.ForEach(item => item.SceneObject.Destroy());
        _items.Clear();
        _byId.Clear();
    }

    private void AddChatMsg(ChatBaseData record)
    {
        // A new record goes behind the last item that sorts before it. If there is none,
        // FindLastIndex gives -1 and the record goes to the top.
        if (!_byId.TryGetValue(record.id, out var item))
            _items.Insert(_items.FindLastIndex(each => ChatBaseData.InOrder.Compare(each.chatData, record) < 0) + 1,
                _byId[record.id] = ChatMsgCtrl.Show(Content.SceneObject, record));
        else if (record.channel == ChatChannel.CHANNEL_SYS && item.SceneObject.Get<ChatSysMsgCtrl>() is { } announcement)
            announcement.ShowMsg(record);
        else
            item.ShowMsg(record);
    }

    /// <summary>
    /// Stacks the items downward from FirstY. Two items 60 and 40 high lie at 20 and -40, y ends at
    /// -80, and the content becomes 20 + 80 + 10 = 110 high.
    /// </summary>
    public void LayOut()
    {
        float y = FirstY;
        foreach (var item in _items)
        {
            item.Rect.AnchoredPosition = new Vector2(0, y);
            y -= item.Rect.Height;
        }
        Content.Height = FirstY - y + SpaceAtEnd;
    }
}
