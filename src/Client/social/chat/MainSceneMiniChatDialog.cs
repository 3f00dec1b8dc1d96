/*
 * Shows the state of the chat in the lobby and opens the full dialog on a click or key.
 * InitChatSystem starts the listeners, joins the world channel and fetches the first pages. From
 * then on each PreviewChanged makes ShowMsgOnMainUI read the counts and the preview from
 * ChatSystem, as long as the strip is enabled. SmallChatItemCtrl turns the previewed record into
 * one shortened line.
 */
using Arvenhold.Client.Modes;

namespace Arvenhold.Client.Social;

/// <summary>The lobby's chat strip: the latest line, the count of new ones, and a notice of private messages.</summary>
public sealed class MainSceneMiniChatDialog : Component
{
    private const string TemplatePath = "BuildOut/SceneTemplates/Chat/MiniChatDialog";

    public SceneObject PrivateMsgTip = null!, ChatRedPoint = null!;
    public Text PrivateMsgText = null!, TxtNewMsgCount = null!;
    public SmallChatItemCtrl Line = null!;

    /// <summary>
    /// The instance subscribed to in OnEnabled, kept so that OnDisabled unsubscribes from that same
    /// one, whatever GetInstance returns by then.
    /// </summary>
    private ChatSystem _chat = null!;

    private static ChatSystem Chat => ChatSystem.GetInstance();

    public static MainSceneMiniChatDialog GetMiniChat(SceneObject parent) =>
        LogicUtils.AddChild<MainSceneMiniChatDialog>(parent, TemplatePath, goName: "MiniChatDialog")!;

    /// <summary>Listens first: a duel must start even when the channel cannot be entered.</summary>
    public void InitChatSystem()
    {
        MatchListener.inst.StartListen();
        Chat.Listen();
        Chat.EnterChannel(ChatChannel.CHANNEL_WORLD, () =>
        {
            // Asked for only once the channel is joined. All three pages land in the one cache,
            // but Preview picks from curChannel alone.
            foreach (var channel in new[] { ChatChannel.CHANNEL_WORLD, ChatChannel.CHANNEL_SYS, ChatChannel.CHANNEL_SERVICE })
                Chat.GetChatMsg(channel, GetChatInfoType.NEW);
            // Clears what broadcasts have counted so far. The pages just asked for add nothing, as
            // only DoBordCastBack raises this count.
            Chat.MarkSeen();
        });
        Chat.CountUnreadPrivate();
    }

    /// <summary>
    /// Opens the private tab if the notice is up, which ShowMsgOnMainUI keeps in step with the
    /// unread count.
    /// </summary>
    public void OnBtnChatClick() => ChatDialogCtrl.Show(isPrivateChat: PrivateMsgTip.Active);

    protected override void OnEnabled()
    {
        InputManager.ClickInMainSceneEvent += OnEnter;
        (_chat = Chat).PreviewChanged += ShowMsgOnMainUI;
    }

    protected override void OnDisabled()
    {
        InputManager.ClickInMainSceneEvent -= OnEnter;
        _chat.PreviewChanged -= ShowMsgOnMainUI;
    }

    private void OnEnter(KeyCode key) => OnBtnChatClick();

    private void ShowMsgOnMainUI()
    {
        ShowNewMsgCount();
        PrivateMsgTip.Active = Chat.noReadPrivatMsg > 0;
        PrivateMsgText.SetText($"{LangDicFriend.friendMessage.value}+{Chat.noReadPrivatMsg}");
        // With no record to preview, the line keeps what it showed before.
        if (Chat.Preview is { } record)
            Line.ShowMsg(record);
    }

    private void ShowNewMsgCount()
    {
        ChatRedPoint.Active = Chat.NewMsgCount > 0;
        // 99 shows as "99" and 100 as "99+". NewMsgCount itself runs on past the limit, unlike the
        // private count, which NoteUnreadPrivate stops at 99.
        TxtNewMsgCount.SetText(Chat.NewMsgCount > ChatSystem.MostCounted ? "99+" : ValueText.Of(Chat.NewMsgCount));
    }
}

/// <summary>The line of the lobby's strip.</summary>
public sealed class SmallChatItemCtrl : Component
{
    private const int LongestLine = 30;
    private const float WidestLine = 540;

    public Image ChannleNameBG = null!;
    public Text ChannelName = null!, Content = null!;
    public RawImage RankLevelIcon = null!;

    /// <summary>Says that the line is longer than its place.</summary>
    public SceneObject beyondSign = null!;

    public int remainTime;

    public static string LineOf(ChatBaseData record)
    {
        string deed = record switch
        {
            ChatReportData => LangDicChat.shareBattleRecord.value,
            ChatVsData => LangDicChat.startABattle.value,
            _ => "",
        };
        string line = (record.channel == ChatChannel.CHANNEL_SYS ? "" : record.sendPlayerNickName + ":") + deed + record.content;
        // A line of 31 characters is cut to 29. If the 29th is the first half of a surrogate pair,
        // it is cut to 28, so that no half character is left at the end.
        return line.Length <= LongestLine
            ? line
            : line[..(LongestLine - (char.IsHighSurrogate(line[LongestLine - 2]) ? 2 : 1))];
    }

    public void ShowMsg(ChatBaseData record)
    {
        bool isSystem = record.channel == ChatChannel.CHANNEL_SYS;
        SceneObject.Active = true;
        // Whatever is not from the system channel gets the colour and name of the world channel.
        ChannleNameBG.Color = isSystem ? Color.FromBytes(17, 139, 52) : Color.FromBytes(17, 86, 139);
        ChannelName.SetText(isSystem ? LangDicChat.channelSys : LangDicChat.channelWorld);
        RankLevelIcon.SceneObject.Active = !isSystem && record.sendPlayerTittle != "";
        if (RankLevelIcon.SceneObject.Active)
            ZrResourcesHelper.LoadTextureToRawImage(RankLevelIcon, $"RankIcons/{record.sendPlayerTittle}.png");
        Content.SetText(LineOf(record));
        // Measured after SetText, so it judges the line as already cut by LineOf.
        beyondSign.Active = Content.PreferredWidth > WidestLine;
    }

    /// <summary>Counts the line's time down, for whoever repeats this call. The lobby does not: its line stays.</summary>
    public void DisAppear()
    {
        Log.Info(" on disAppear");
        // With remainTime at 3, two calls only count and the third hides the line; at 0 or below
        // the first call hides it.
        if (--remainTime > 0)
            return;
        CancelCalls(nameof(DisAppear));
        SceneObject.Active = false;
    }
}
