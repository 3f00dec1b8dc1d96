using Arvenhold.Client.Players;

namespace Arvenhold.Client.Social;

/// <summary>A message of a private chat. Its fields, in this order, are what the device keeps.</summary>
public sealed class PrivateChatEntity
{
    public PrivateMsgType msgType;
    public string msgTime = "", content = "";

    /// <summary>It stands on the local player's side.</summary>
    public bool self;

    public string pkId = "";

    /// <summary>1 in the report of a duel that the local player has won, -1 where the server does not say.</summary>
    public int isWin;

    public int Seconds => int.TryParse(msgTime, out int seconds) ? seconds : 0;

    public static PrivateChatEntity Own(PrivateMsgType type, string words) =>
        new() { msgType = type, msgTime = ValueText.Of(RpcClient.inst.MainServerTime), content = words, self = true };

    public static PrivateChatEntity Parse(RecordReader record)
    {
        var type = (PrivateMsgType)record.Int("msgType", 0);
        return new()
        {
            msgType = type, msgTime = record.Text("msgTime"), content = record.Text("content"),
            self = type == PrivateMsgType.VSReport,
            pkId = record.Text("pkId", ""), isWin = record.Int("isWin", -1),
        };
    }

    public static List<PrivateChatEntity> ListOf(object? reply) =>
        RecordList.Read(new RecordReader(reply)["msgData"], "private message", Parse);
}

/// <summary>The local player's private histories, on this device. They only ever grow, so no late reply can empty one.</summary>
public static class PrivateChatStore
{
    private static string Key => Player.ForceGetLocalPlayer().PlayerID + "_PrivateChat";

    public static List<PrivateChatEntity> HistoryWith(string partner) => HistoryIn(GetPrivateChatCache(), partner);

    /// <summary>Appends what is new, challenges excepted, and writes it to the disk at once.</summary>
    public static void Merge(string partner, IEnumerable<PrivateChatEntity> messages)
    {
        var all = GetPrivateChatCache();
        var history = HistoryIn(all, partner);
        var fresh = NewAmong(messages.Where(message => message.msgType != PrivateMsgType.VSMsg), history);
        if (fresh.Count == 0)
            return;
        all[partner] = RecordJson.Write(new ListSerialization<PrivateChatEntity>([.. history, .. fresh]));
        Preferences.SetText(Key, RecordJson.Write(new DictionarySerialization<string, string>(all)));
        Preferences.Save();
    }

    /// <summary>The server hands a message out until it hears that it is stored. The player's own words come only once.</summary>
    public static List<PrivateChatEntity> NewAmong(IEnumerable<PrivateChatEntity> messages, List<PrivateChatEntity> known)
    {
        var seen = known.Select(Identity).ToHashSet();
        return [.. messages.Where(message =>
            message is { self: true, msgType: not PrivateMsgType.VSReport } || !seen.Contains(Identity(message)))];

        static (string, string, bool, PrivateMsgType) Identity(PrivateChatEntity it) =>
            (it.msgTime, it.content, it.self, it.msgType);
    }

    private static Dictionary<string, string> GetPrivateChatCache() =>
        RecordJson.Read<DictionarySerialization<string, string>>(Preferences.GetText(Key))?.ToDictionary() ?? [];

    private static List<PrivateChatEntity> HistoryIn(Dictionary<string, string> all, string partner) =>
        all.TryGetValue(partner, out string? text)
            ? RecordJson.Read<ListSerialization<PrivateChatEntity>>(text)?.ToList() ?? []
            : [];
}
