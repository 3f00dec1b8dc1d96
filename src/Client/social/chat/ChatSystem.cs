/*
 * Holds the chat records of all channels in one sorted list, with an index by id beside it, and
 * tracks the channel the player is in. Records arrive as pages that GetChatMsg asks for and as
 * broadcasts that Listen subscribes to; both go through GetChatDataFromRst, which merges them and
 * passes the player's own challenges to Follow. After a broadcast, an open ChatDialogCtrl is
 * handed the record, while without one the unread count grows and the cache is trimmed.
 * PreviewChanged tells the lobby to read the counts and Preview anew.
 */
using Arvenhold.Client.Players;

namespace Arvenhold.Client.Social;

/// <summary>The channel that the player is in, and one cache of all channels' records in their order.</summary>
public sealed partial class ChatSystem : Component
{
    public const string Routes = "main.logic_chat.";

    /// <summary>What the strip's two counts go up to.</summary>
    public const int MostCounted = 99;

    /// <summary>
    /// PageSize is not sent with the request, so the test for a short page in GetChatMsg holds only
    /// while the server's pages have this length.
    /// </summary>
    private const int PageSize = 10, MostKept = 100;

    /// <summary>
    /// Stays sorted by ChatBaseData.InOrder, on which the binary search in GetChatDataFromRst
    /// relies. Each record here also has its entry in _byId, so the two must change together.
    /// </summary>
    public readonly List<ChatBaseData> ChatDataList = [];

    private readonly Dictionary<string, ChatBaseData> _byId = [];

    /// <summary>The lobby's line or its badge has something else to show.</summary>
    public event Action? PreviewChanged;

    /// <summary>
    /// Takes a new channel only once the server has agreed, but becomes CHANNEL_EMPTY at once on
    /// leaving. It never becomes CHANNEL_PRIVATE through EnterChannel.
    /// </summary>
    public ChatChannel curChannel { get; private set; }

    /// <summary>Records that have come since the player last had the chat open.</summary>
    public int NewMsgCount { get; private set; }

    /// <summary>Private messages that have come since the player last had their tab open.</summary>
    public int noReadPrivatMsg { get; private set; }

    /// <summary>The older of two records, and from three on the newest.</summary>
    public ChatBaseData? Preview => GetChannelDataList(curChannel) switch
    {
        [] => null,
        [var older, _] => older,
        [.., var newest] => newest,
    };

    public static ChatSystem GetInstance() => GameSession.Single<ChatSystem>();

    public void Listen()
    {
        RpcClient.For(this).On("BROADCAST_CHAT", DoBordCastBack);
        RpcClient.For(this).On("BROADCAST_PRIVATE_CHAT", _ =>
        {
            // With the dialog open the count stays as it is, and only the dialog's red point is
            // shown.
            if (ChatDialogCtrl.instance is { } dialog)
                dialog.ShowRedPoint();
            else
                NoteUnreadPrivate(noReadPrivatMsg + 1);
        });
    }

    /// <summary>
    /// Private chat is no channel to the server, so entering it means leaving the current one. The
    /// callback runs at once if there is nothing to change, otherwise after the answer, and not at
    /// all when joining fails.
    /// </summary>
    public void EnterChannel(ChatChannel channel, ZrCallBackVoid? callBack = null)
    {
        if (curChannel == channel)
            callBack?.Invoke();
        else if (channel == ChatChannel.CHANNEL_PRIVATE)
            ExitChannel(callBack);
        else if (curChannel == ChatChannel.CHANNEL_EMPTY)
            DoEnterChannel(channel, callBack);
        else
            ExchangeChannel(channel, callBack);
    }

    /// <summary>
    /// The channel is emptied before the request goes out, so a second call during the wait sends
    /// nothing. The callback runs even when the server refuses, so that whoever waits for the exit
    /// can go on.
    /// </summary>
    public void ExitChannel(ZrCallBackVoid? callBack = null)
    {
        (var left, curChannel) = (curChannel, ChatChannel.CHANNEL_EMPTY);
        if (left == ChatChannel.CHANNEL_EMPTY)
        {
            callBack?.Invoke();
            return;
        }

        var request = new MessageMap { ["channel"] = $"{left}" };
        RpcClient.For(this).Rpc(Routes + "on_exit_channel", request, _ => callBack?.Invoke(), error =>
        {
            Log.Warning("退出频道失败：" + error);
            callBack?.Invoke();
        });
    }

    /// <summary>
    /// The server's count replaces the local one; a reply that is no number counts as 0.
    /// </summary>
    public void CountUnreadPrivate() => RpcClient.For(this).Newest().Rpc(Routes + "on_checkPrivateMsgCount", null,
        reply => NoteUnreadPrivate(int.TryParse(ValueText.Of(reply), out int count) ? count : 0), AlertManager.Show);

    /// <summary>
    /// Leaves the count of private messages alone, which has its own way through NoteUnreadPrivate.
    /// </summary>
    public void MarkSeen()
    {
        NewMsgCount = 0;
        PreviewChanged?.Invoke();
    }

    public void NoteUnreadPrivate(int count)
    {
        noReadPrivatMsg = Math.Min(count, MostCounted);
        PreviewChanged?.Invoke();
    }

    /// <summary>
    /// FindAll builds a new list in the cache's order, so changing the result does not touch the
    /// cache.
    /// </summary>
    public List<ChatBaseData> GetChannelDataList(ChatChannel channel) =>
        ChatDataList.FindAll(record => channel == ChatChannel.CHANNEL_ALL || record.channel == channel);

    public void GetChatMsg(ChatChannel channel, GetChatInfoType type, int curTime = 0)
    {
        // Only a challenge to the world holds the request back. hasCurVs is tested first, so that
        // a private one neither stops it nor brings up the notice.
        if (hasCurVs && TellsOfWaitingChallenge())
            return;
        var request = new MessageMap { ["channel"] = $"{channel}", ["type"] = (int)type, ["time"] = curTime };
        RpcClient.For(this).Rpc(Routes + "on_getChatInfo", request,
            reply =>
            {
                var page = reply as List<object?> ?? [];
                page.ForEach(record => GetChatDataFromRst(record));
                // A LATER page of 7 records is short of 10 and so reaches the newest, while one of
                // 10 may have more behind it. An empty page is silent for NEW, since the player
                // has not asked for more.
                if (page.Count > 0)
                    ChatDialogCtrl.instance?.ShowChatItemList(type, channel, isNewest: type == GetChatInfoType.NEW
                        || (type == GetChatInfoType.LATER && page.Count < PageSize));
                else if (type != GetChatInfoType.NEW)
                    AlertManager.ShowMini(LangDicChat.chatNoMoreMsg.value);
                PreviewChanged?.Invoke();
            }, error => Log.Warning("获取信息失败||" + error));
    }

    /// <summary>Merges a record; one with a known id takes the old one's place. Null for a malformed one.</summary>
    public ChatBaseData? GetChatDataFromRst(object? rst)
    {
        if (RecordList.ReadOne(rst, "chat record", ChatBaseData.Parse) is not { } record)
            return null;
        // The old copy must be out before the search. If it compared equal to the new one, the
        // search would give its index, and the complement of that is negative, which Insert
        // rejects.
        if (_byId.TryGetValue(record.id, out var old))
            ChatDataList.Remove(old);
        _byId[record.id] = record;

        // No two records are equal, so what the search gives is the complement of the place.
        int place = ~ChatDataList.BinarySearch(record, ChatBaseData.InOrder);
        // For a record between the first and the second, the search gives -2, whose complement is
        // 1, the index to insert at.
        ChatDataList.Insert(place, record);
        if (record is ChatVsData { IsOwn: true } challenge)
            Follow(challenge);
        return record;
    }

    /// <summary>
    /// The message shows once the server has pushed it back. A block is shown here, and calls neither callback.
    /// </summary>
    public void SendChatMessage(
        string strContent, ChatChannel chatchannel, ChatDataType chatType, object? typeParam, ZrCallBackVoid? onSuccuss,
        ZrCallBackString? onFail, string? friendId = null)
    {
        // Only plain text needs words; a challenge may go out without them. Neither callback runs
        // here, so a caller that waits for one has to check its text first.
        if (chatType == ChatDataType.Normal && strContent == "")
        {
            Log.Error("消息为空");
            return;
        }
        var request = new MessageMap
        {
            ["content"] = strContent, ["channel"] = $"{chatchannel}", ["chatType"] = (int)chatType, ["typeParam"] = typeParam,
            ["senderInfo"] = SenderInfo(Player.ForceGetLocalPlayer()),
        };
        // A private challenge is sent with CHANNEL_WORLD too, so this id alone sets it apart in
        // the request.
        if (friendId != null)
            request["friendId"] = friendId;
        RpcClient.For(this).Rpc(Routes + "on_addChatInfo", request, reply =>
        {
            // A block arrives as a normal reply, not as an error, so it has to be sorted out
            // before success is reported.
            if (reply is "your black" or "his black")
                MakeFriendUtil.MakeFriendResponse((string)reply);
            else
                onSuccuss?.Invoke();
        }, error => onFail?.Invoke(error));
    }

    /// <summary>
    /// Only "ok" is success here, whereas SendChatMessage takes any reply but the two blocks for
    /// one. Other replies go to MakeFriendUtil, and onFail is left for a call that failed.
    /// </summary>
    public void SendPrivateChatMessage(
        PrivateChatEntity message, string friendId, ZrCallBackVoid onSuccuss, ZrCallBackString onFail)
    {
        var request = new MessageMap
        {
            ["msgType"] = (int)message.msgType, ["msgTime"] = message.msgTime, ["content"] = message.content,
            ["friendId"] = friendId,
        };
        RpcClient.For(this).Rpc(Routes + "on_sendPrivateChatMessage", request, reply =>
        {
            if (reply is "ok")
                onSuccuss();
            else
                MakeFriendUtil.MakeFriendResponse(reply as string);
        }, onFail);
    }

    protected override void OnAwake() => GameSession.inst.WhenBack(this, ReEnterChanel);

    /// <summary>
    /// During placement the trophies go out as 0, whatever UserTrophy holds, and a flag id that is
    /// no number becomes the default flag.
    /// </summary>
    private static MessageMap SenderInfo(Player me) => new()
    {
        ["sendPlyerNickName"] = me.PlayerNickname,
        ["trophy"] = me.PlayerRankState == PlayerBattleZoneState.InPlacement ? 0 : me.UserTrophy,
        ["sendPlayerFaceId"] = me.FaceID,
        ["sendPlayerFaceFrameId"] = me.FaceFrameID,
        ["playerAchieveTitle"] = PlayerTitleData.PlayerTitleDataConvertToDic(me.PlayerTitleInfo ?? new()),
        ["nationalFlagId"] = int.TryParse(me.NationalFlagId, out int flag) ? flag : NationalFlagItemCtrl.DEFUALT_FLAG_ID,
        ["topCount"] = me.TopCount,
        ["textEffectId"] = ValueText.Of(me.TextEffectId),
        ["nameEffectId"] = ValueText.Of(me.NameEffectId),
        ["blueVipInfo"] = me.GetLocalPlayerBlueVipInfo(),
    };

    public void DoEnterChannel(ChatChannel channel, ZrCallBackVoid? callBack) =>
        Join("on_enter_channel", new() { ["channel"] = $"{channel}" }, channel, callBack);

    public void ExchangeChannel(ChatChannel to, ZrCallBackVoid? callBack) =>
        Join("on_exchange_channel", new() { ["channel_from"] = $"{curChannel}", ["channel_to"] = $"{to}" }, to, callBack);

    private void Join(string route, MessageMap request, ChatChannel channel, ZrCallBackVoid? callBack) =>
        RpcClient.For(this).Rpc(Routes + route, request, _ =>
        {
            // Set before the callback and the event, as both may read the new channel, Preview
            // among them. On an error the old channel stays and the callback is not run.
            curChannel = channel;
            callBack?.Invoke();
            PreviewChanged?.Invoke();
        }, AlertManager.ShowMini);

    /// <summary>
    /// A private challenge has no record id by which Follow could end it, so it is dropped here
    /// when forgotten. DoEnterChannel is called directly because EnterChannel would take the
    /// unchanged curChannel for joined and send nothing.
    /// </summary>
    public void ReEnterChanel(bool isForgotten)
    {
        if (isForgotten && hasPrivateCurVs)
            _waiting = null;
        if (curChannel != ChatChannel.CHANNEL_EMPTY)
            DoEnterChannel(curChannel, null);
    }

    private void DoBordCastBack(object? rst)
    {
        // Taken before the merge to tell a new record from a changed one: 57 becomes 58 for a new
        // one and stays 57 when a known id is replaced.
        int known = ChatDataList.Count;
        if (rst == null || GetChatDataFromRst(rst) is not { } record)
            return;
        if (ChatDialogCtrl.instance is { } dialog)
        {
            dialog.ShowChatItem(record, isNew: ChatDataList.Count > known);
            return;
        }

        // Must come before the trimming. With 100 kept, a new record makes 101 and counts as 1;
        // after trimming back to 100 it would count as 0.
        NewMsgCount += ChatDataList.Count - known;
        RemoveOldChatData();
        PreviewChanged?.Invoke();
    }

    // Never under an open dialog, whose older pages would be gone as soon as they had come.
    private void RemoveOldChatData()
    {
        // The body reads the first record's id before the loop's last part removes that record, so
        // index and list lose the same one.
        for (; ChatDataList.Count > MostKept; ChatDataList.RemoveAt(0))
            _byId.Remove(ChatDataList[0].id);
    }
}
