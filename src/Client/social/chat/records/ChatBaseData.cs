/*
 * Turns chat records from the server into typed messages. Parse picks the class by chatType and
 * then calls the virtual InitData, whose base version reads the common fields; the overrides call
 * it first and then add what "param" holds. That field has a different form for each kind, such as
 * comma-separated numbers for a challenge and a nested record for a chest. A record that can't be
 * read throws, so a caller gets a complete message or none.
 */
using Arvenhold.Client.Modes;
using Arvenhold.Client.Players;
using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Social;

/// <summary>A message of a channel, with what it says of its sender.</summary>
public class ChatBaseData
{
    /// <summary>Empty for the server's own words.</summary>
    public string pidSender = "";

    public string id = "", content = "";
    public ChatDataType chatType;
    public ChatChannel channel;
    public int createTime;

    /// <summary>The name of the sender's rank icon.</summary>
    public string sendPlayerTittle = "";

    public PlayerRankLevel sendPlayerRankLevel;
    public string sendPlayerNickName = "", sendPlayerFaceId = "1", sendPlayerFaceFrameId = "1", BlueVipInfo = "";
    public PlayerTitleData? sendPlayerTitle;
    /// <summary>
    /// An effect id of -1 means none: TextMsgCtrl shows the VIP bubble for any other NameEffectId,
    /// and a text effect only for a TextEffectId above 0.
    /// </summary>
    public int nationalFlagId = NationalFlagItemCtrl.DEFUALT_FLAG_ID, topCount, NameEffectId = -1, TextEffectId = -1;
    public bool IsTranslated;

    /// <summary>
    /// Compared with the present local player on each read, so the answer is not fixed when the
    /// record is parsed.
    /// </summary>
    public bool IsOwn => pidSender == Player.ForceGetLocalPlayer().PlayerID;

    public PlayerSimpleData Sender => new(pidSender, sendPlayerNickName, isRobot: false, sendPlayerTitle, sendPlayerFaceId,
        sendPlayerFaceFrameId, sendPlayerRankLevel, topCount, NameEffectId, robotDataPid: "", signature: "", blueVipInfo: "");

    /// <exception cref="FormatException">The record is malformed.</exception>
    public static ChatBaseData Parse(RecordReader record)
    {
        record = record.WithoutNulls();
        // A type without a case of its own becomes a plain message, so its content can still be
        // shown.
        var data = (ChatDataType)record.Int("chatType") switch
        {
            ChatDataType.Vs => new ChatVsData(),
            ChatDataType.Report => new ChatReportData(),
            ChatDataType.Achieve => new ChatAchieveData(),
            ChatDataType.Corps =>
                ChatShareCorpsData.Parse(record.Text("param")) ?? throw new FormatException("\"param\" is no deck."),
            ChatDataType.LegendHall2V1 => new LegendHall2V1InviteData(),
            ChatDataType.LuckValue => new LuckValueShareChatData(),
            _ => new ChatBaseData(),
        };
        // This runs for the shared deck as well: it was built from "param" alone and gets its id,
        // sender and time only here.
        data.InitData(record);
        return data;
    }

    /// <summary>By time, and within a second by id.</summary>
    public static Comparer<ChatBaseData> InOrder { get; } = Comparer<ChatBaseData>.Create((one, two) =>
        one.createTime != two.createTime ? one.createTime.CompareTo(two.createTime) : string.CompareOrdinal(one.id, two.id));

    /// <summary>The channel of that name on the wire, or the empty one.</summary>
    public static ChatChannel GetChannelByName(string name) =>
        Enum.GetValues<ChatChannel>().FirstOrDefault(each => each.ToString() == name);

    protected virtual void InitData(RecordReader record)
    {
        // Fields read without a default, such as id, content and createTime, must be present;
        // those with one may be missing.
        id = record.Text("id");
        pidSender = record.Text("pidSender", "");
        content = record.Text("content");
        chatType = (ChatDataType)record.Int("chatType");
        createTime = record.Int("createTime");
        // An unknown name doesn't fail but gives the enum's zero value. The comparison is
        // case-sensitive.
        channel = GetChannelByName(record.Text("channel"));
        sendPlayerTittle = record.Text("playerTittle", "");
        sendPlayerRankLevel = (PlayerRankLevel)record.Int("playerRankLevel", 0);

        var sender = new RecordReader(record["commonInfo"]).WithoutNulls();
        sendPlayerNickName = sender.Text("sendPlyerNickName", "");
        BlueVipInfo = sender.Text("blueVipInfo", "");
        sendPlayerFaceId = sender.Text("sendPlayerFaceId", "1");
        sendPlayerFaceFrameId = sender.Text("sendPlayerFaceFrameId", "1");
        // The field's own initial value is the default, so a sender without a flag keeps
        // DEFUALT_FLAG_ID.
        nationalFlagId = sender.Int("nationalFlagId", nationalFlagId);
        topCount = sender.Int("topCount", 0);
        NameEffectId = sender.Int("nameEffectId", -1);
        TextEffectId = sender.Int("textEffectId", -1);
        sendPlayerTitle = PlayerTitleData.GetPlayerTitleData(sender["playerAchieveTitle"]);
    }
}

/// <summary>A challenge to whoever answers first.</summary>
public sealed class ChatVsData : ChatBaseData
{
    /// <summary>
    /// The end time is in seconds of the server's clock, from which VsMsgCtrl works out the time
    /// left.
    /// </summary>
    public int trophy, endTime;
    public VsState state;

    protected override void InitData(RecordReader record)
    {
        // The common fields come first, then "param" is split by position: "1200,1,5000" gives
        // trophy 1200, state (VsState)1 and endTime 5000. Parts after the third are ignored but
        // must still be numbers, as the whole list is parsed; fewer than three throw.
        base.InitData(record);
        (trophy, state, endTime) = record.Text("param").Split(',').Select(part => RecordReader.ParseInt(part, "param")).ToList()
            is [var trophies, var stage, var end, ..]
            ? (trophies, (VsState)stage, end)
            : throw new FormatException("\"param\" is too short.");
    }
}

/// <summary>What somebody has drawn from a chest.</summary>
public sealed class LuckValueShareChatData : ChatBaseData
{
    public string PlayerNickName = "", ShareTime = "";
    public int LuckValue, BoxId;
    public List<ResCostWithPid> ResList = [];

    protected override void InitData(RecordReader record)
    {
        base.InitData(record);
        var haul = record.Record("param");
        PlayerNickName = haul.Text("nickName");
        ShareTime = haul.Text("time");
        LuckValue = haul.Int("luckValue");
        BoxId = haul.Int("boxId", 0);
        // No field of an item has a default, so one incomplete item fails the whole message.
        // LuckValueMsgCtrl sends this list back to the server when the message is clicked.
        ResList = [.. haul.Records("resList").Select(item => new ResCostWithPid
        {
            id = item.Int("id"), num = item.Int("num"), type = item.Int("type"), isNewCard = item.Bool("isNewCard"),
            pid = item.Text("pid"),
        })];
    }
}
