/*
 * Ties the channel tabs to the cached records of ChatSystem and to the two panels that show them.
 * Show makes or reuses the single open dialog and calls Choose, which every change of tab goes
 * through: it sets _tab, then fills either PrivateChat or layoutCtrl. Later records come in
 * through ShowChatItemList and ShowChatItem, which drop those the current tab does not list. Words
 * typed below leave through OnBtnSendClick, by a way that depends on the tab.
 */
using Arvenhold.Client.Players;
using Arvenhold.Client.Shell;
using static Arvenhold.Protocol.ChatChannel;

namespace Arvenhold.Client.Social;

/// <summary>The chat: a tab for each channel, the messages, and the line to write in.</summary>
public sealed class ChatDialogCtrl : ZrBaseDialog
{
    private static readonly ChatChannel[] Channels = [CHANNEL_ALL, CHANNEL_WORLD, CHANNEL_PRIVATE, CHANNEL_SYS, CHANNEL_SERVICE];
    private static readonly Color ChosenTab = Color.FromBytes(215, 248, 251), OtherTab = Color.FromBytes(105, 145, 199);

    private const int NoDeck = -1;

    private static ChatDialogCtrl? _instance;

    public RawImage BG = null!;

    /// <summary>In the order of <see cref="Channels"/>.</summary>
    public Toggle[] Tabs = [];

    public InputField inputMsg = null!;
    public SceneObject bottomBtns = null!, VsBtn = null!, ChatContent = null!;
    public SceneObject MsgPop = null!, RedPoint = null!, ServiceTipObj = null!, QuietTip = null!;
    public Text TxtMsgPopCount = null!;
    public ChatMsgsLayoutCtrl layoutCtrl = null!;
    public PrivateChatDialogCtrl PrivateChat = null!;

    private ChatChannel _tab;
    private int _msgPopCount;

    /// <summary>Null unless the chat is open.</summary>
    public static ChatDialogCtrl? instance => _instance.OrNull() is { IsOpen: true } dialog ? dialog : null;

    public bool IsOnPrivateTab => _tab == CHANNEL_PRIVATE;

    private static ChatSystem Chat => ChatSystem.GetInstance();

    public static void Show(bool isPrivateChat)
    {
        if (instance == null)
        {
            // One that is still on its way out would tell the server too late that its private panel has closed.
            _instance.OrNull()?.PrivateChat.SceneObject.Active = false;
            _instance = LogicUtils.AddChild<ChatDialogCtrl>(
                App.inst.defaultPanel, "BuildOut/SceneTemplates/Chat/ChatDialog", isSetSizeZero: true)!;
            _instance.Open();
        }
        _instance!.Choose(isPrivateChat ? CHANNEL_PRIVATE : CHANNEL_WORLD);
    }

    /// <summary>Refuses while the player's own challenge waits.</summary>
    public void CloseChatSys()
    {
        if (Chat.TellsOfWaitingChallenge())
            return;
        HideDialog();
        Chat.EnterChannel(CHANNEL_WORLD);
        Chat.MarkSeen();
    }

    /// <summary>Also when the cursor is not in the line, but not while the tab has none.</summary>
    public override void HandleInputOnEnterEvent(int inputDialogPageId)
    {
        if (bottomBtns.Active)
            OnBtnSendClick();
    }

    /// <summary>A private message has come.</summary>
    public void ShowRedPoint() => RedPoint.Active = !IsOnPrivateTab;

    /// <summary>A page has been merged into the cache.</summary>
    public void ShowChatItemList(GetChatInfoType type, ChatChannel channel, bool isNewest)
    {
        if (!Lists(channel))
            return;
        if (isNewest)
            HideMsgPop();
        // Hands over the tab's whole cached list, not just the new page. AddMsg passes over a
        // record it already shows, so going through the list again does not double any message.
        Chat.GetChannelDataList(_tab).ForEach(record => layoutCtrl.AddMsg(record, needToBottom: type == GetChatInfoType.NEW));
        ShowTipIfEmpty();
    }

    public void ShowChatItem(ChatBaseData record, bool isNew)
    {
        if (!Lists(record.channel))
            return;
        // Counts only new messages of others that come while the player is reading further up. An
        // own new message scrolls the list down instead.
        if (isNew && !record.IsOwn && !layoutCtrl.IsAtNewest)
        {
            _msgPopCount++;
            ShowMsgPop();
        }
        layoutCtrl.AddMsg(record, needToBottom: isNew && record.IsOwn);
        ShowTipIfEmpty();
    }

    protected override void OnLateUpdate()
    {
        // Follows the tab and the private partner every frame. HandleInputOnEnterEvent and
        // FocusInput read this state to know whether there is a line to write in.
        bottomBtns.Active = IsOnPrivateTab ? PrivateChat.HasPartner : _tab != CHANNEL_SYS;
        if (_msgPopCount > 0 && layoutCtrl.IsAtNewest)
            HideMsgPop();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Show may have put a newer dialog in place before this one is destroyed. The reference
        // then belongs to the newer one and must stay.
        if (ReferenceEquals(_instance, this))
            _instance = null;
    }

    private void Open()
    {
        EffectUtils.ShowBlurEffect(null, BG);
        ShowDialog();
        Chat.MarkSeen();
        layoutCtrl.Pulled += (direction, time) => Chat.GetChatMsg(_tab, direction, time);
    }

    private bool Lists(ChatChannel channel) => _tab == channel || _tab == CHANNEL_ALL;

    private void OnTab(int index)
    {
        // Acts only on a toggle that is on; the one going off, and the one of the tab already
        // chosen, are passed over.
        if (Tabs[index].IsOn && Channels[index] != _tab)
            Choose(Channels[index]);
    }

    private void Choose(ChatChannel channel)
    {
        // A waiting challenge bars a change to any tab but CHANNEL_ALL, though a dialog whose _tab
        // is still CHANNEL_EMPTY may take any. On a refusal the loop below still runs, because the
        // clicked toggle has to go back to the tab that stays.
        bool isRefused = _tab != CHANNEL_EMPTY && channel != CHANNEL_ALL && Chat.TellsOfWaitingChallenge();
        _tab = isRefused ? _tab : channel;
        for (int index = 0; index < Tabs.Length; index++)
        {
            Tabs[index].SetSilently(Channels[index] == _tab);
            Tabs[index].SceneObject.GetInChildren<Text>()!.Color = Channels[index] == _tab ? ChosenTab : OtherTab;
        }
        if (isRefused)
            return;

        bool isPrivate = channel == CHANNEL_PRIVATE;
        ChatContent.Active = !isPrivate;
        PrivateChat.SceneObject.Active = isPrivate;
        HideMsgPop();
        // The private tab ends here: PrivateChat fills its own panel, and layoutCtrl is not
        // rebuilt until another channel is chosen.
        if (isPrivate)
        {
            RedPoint.Active = false;
            Chat.NoteUnreadPrivate(0);
            PrivateChat.InitPrivateChatItems();
            return;
        }

        var records = Chat.GetChannelDataList(channel);
        Chat.EnterChannel(channel);
        layoutCtrl.InitChatMsgs(records);
        ShowTipIfEmpty();
    }

    private void ShowTipIfEmpty()
    {
        // Judged by the cache and not by the items on screen, since layoutCtrl may still have
        // records waiting to be made.
        bool isEmpty = Chat.GetChannelDataList(_tab).Count == 0;
        ServiceTipObj.Active = isEmpty && _tab == CHANNEL_SERVICE;
        QuietTip.Active = isEmpty && _tab != CHANNEL_SERVICE;
    }

    private void ShowMsgPop()
    {
        MsgPop.Active = _msgPopCount > 0;
        TxtMsgPopCount.SetText(ValueText.Of(_msgPopCount));
    }

    private void HideMsgPop()
    {
        _msgPopCount = 0;
        MsgPop.Active = false;
    }

    private void OnPopClick()
    {
        // This puts the list at its end, so the next OnLateUpdate clears the count and hides the
        // pop-up.
        layoutCtrl.ShowNewest();
        if (!Chat.hasCurVs)
            Chat.GetChatMsg(_tab, GetChatInfoType.NEW);
    }

    private void FocusInput()
    {
        if (bottomBtns.Active)
            inputMsg.Focus();
    }

    /// <summary>
    /// The tab decides the way: private words go through PrivateChat, those of the service tab to
    /// CHANNEL_SERVICE, and the rest to CHANNEL_WORLD, including what is written under CHANNEL_ALL.
    /// </summary>
    private void OnBtnSendClick()
    {
        string words = inputMsg.Value.Trim();
        // Emptied before the result is known. OnUnsent puts the words back only if the dialog
        // still exists and the line is still empty, so that it does not overwrite what was typed
        // since.
        inputMsg.Value = "";
        if (words == "")
            AlertManager.ShowMini(LangDicChat.chatInputEmptyTip.value);
        else if (IsOnPrivateTab)
            PrivateChat.SendPrivateChatMsg(words, OnUnsent);
        else
            Chat.SendChatMessage(
                words, _tab == CHANNEL_SERVICE ? _tab : CHANNEL_WORLD, ChatDataType.Normal, "", null, OnUnsent);
        StartTask(FocusAgain());

        void OnUnsent(string error)
        {
            if (this != null && inputMsg.Value == "")
                inputMsg.Value = words;
            AlertManager.Show(error);
        }
    }

    // The field lets go of the focus after it has submitted.
    private IEnumerator FocusAgain()
    {
        yield return null;
        FocusInput();
    }

    private void OnBattleMsgBtn()
    {
        if (Player.LocalPlayer.SelectedCorpsId == NoDeck)
            AlertManager.ShowMini(LangDicChat.chatNeedCrops.value);
        else if (!Chat.TellsOfWaitingChallenge() && _tab != CHANNEL_SERVICE)
            ShowVSwindow();
    }

    private void ShowVSwindow()
    {
        if (IsOnPrivateTab)
            PrivateChat.PrivatePKDialog();
        else
            PKBoxCtrl.GetPKDialog(null, null);
    }
}
