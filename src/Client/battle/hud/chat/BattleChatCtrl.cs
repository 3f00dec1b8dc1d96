using Arvenhold.Client.Social;

namespace BattleLogic;

/// <summary>
/// The phrases and faces that players send each other in a battle. Each is a battle command, and flies across the screen.
/// </summary>
public sealed partial class BattleChatCtrl : Component, IOverlay
{
    private const string GuideEmoji = "9", GuidePhrase = "2";

    private static BattleChatCtrl? _instance;

    public SceneObject ChatSelection = null!, chatBtn = null!;

    /// <summary>Lies behind the open panel, and closes it when pressed: whoever reaches for a card there wants to play.</summary>
    public SceneObject bg = null!;

    public Text ClickChatLabel = null!;
    public BattleChatSelectionCtrl[] TextSelectionList = [], EmojiSelectionList = [];
    public Template DanmuItem = null!;

    /// <summary>The lines fly here. It belongs to the battle screen, and lies behind what must be read there.</summary>
    public Transform transDanmuParent = null!;

    private List<BattleChatInfo> _totalChatInfoList = [];

    /// <summary>The phrases are there to choose from.</summary>
    public bool IsOpen => ChatSelection.IsActiveInTree;

    private static BattlePlayerManager Players => BattlePlayerManager.inst;

    /// <summary>None outside a battle.</summary>
    public static BattleChatCtrl? GetInstance() => _instance.OrNull();

    public void ShowChatButton(bool isActive)
    {
        chatBtn.Active = isActive;
        BtnVoiceMsg.Active = isActive && _hasVoice;
    }

    public void OnChatBtnClick() => ShowSelection(true);

    public void CloseSelection() => ShowSelection(false);

    public void GoBack() => CloseSelection();

    public void SendChatInfo(BattleChatInfoType type, string infoIds)
    {
        CloseSelection();
        Send(Players.MainLocalPlayerId, type, infoIds);
    }

    /// <summary>Any of the lines, as if from the opponent.</summary>
    public void RobotRandomSendMsg()
    {
        if (_totalChatInfoList.Count > 0 && _totalChatInfoList[Chance.Range(0, _totalChatInfoList.Count)] is var line)
            Send(Players.MainOpponentPlayerId, line.ChatInfoType, line.DrawInfoIds());
    }

    /// <summary>A face or a phrase as if from the opponent. Nothing is sent. For scripts only.</summary>
    public void ShowEnemyDanmuInGuide()
    {
        if (Preset(Chance.Range(0, 2) == 1 ? GuideEmoji : GuidePhrase) is { } preset)
            DoReciveInfo([Players.MainOpponentPlayerId!, preset.ChatInfoType.ToString("D"), preset.DrawInfoIds()]);
    }

    /// <summary>Shows a line, the sender's own too. One that this client's table does not have is left out.</summary>
    /// <param name="objList">The pid that speaks, the type, and the line.</param>
    public void DoReciveInfo(IReadOnlyList<string>? objList)
    {
        if (objList is not [var pid, var type, { } line, ..])
            return;
        string[] pieces = line.Split(';');
        if (type == BattleChatInfoType.Voice.ToString("D"))
            CreateDanmu(new(pieces[0], BattleChatInfoType.Voice) { ChatInfoText = pieces.ElementAtOrDefault(1) ?? "" }, pid);
        else if (Preset(pieces[0]) is { ChatInfoType: BattleChatInfoType.Emoji } emoji)
            CreateDanmu(emoji, pid);
        else if (Preset(pieces[0]) is { } phrase && int.TryParse(pieces.ElementAtOrDefault(1), out int wording)
            && phrase.ChatTextList.ElementAtOrDefault(wording) is { } words)
            CreateDanmu(phrase with { ChatInfoText = words }, pid);
    }

    public void CreateDanmu(BattleChatInfo chatInfo, string pid) =>
        DanmuItem.Instantiate(transDanmuParent).Get<battleChatDanmuItem>()!.Show(chatInfo, pid);

    protected override void OnAwake()
    {
        _instance = this;
        ClickChatLabel.SetText(LangDicBattlefield.clickToChat.value);
        UIEventListener.Get(bg).onDown = (_, _) => CloseSelection();
        _hasVoice = ZrVoiceManager.Inited
            && ConfigSystem.GetInstance().GetValueByKey(ZrVoiceManager.Zr_CONFIG_NEED_VOICE_MSG_IN_BATTLE) == "1";
        ShowChatButton(false);
        RpcClient.For(this).Rpc("main.logic_battle_chat.on_getBattleChatInfo", null, TakePresets, _ => ShowFailure());
    }

    protected override void OnDisabled() => AbandonMessage();

    private static void ShowFailure() => AlertManager.ShowMini(LangDicBattlefield.getDataFail.value);

    private static void Send(string? pid, BattleChatInfoType type, string infoIds) =>
        BattleNet.inst.SendToOtherAndRunLocal(SyncCommand.BattleChat, pid, type, infoIds);

    private BattleChatInfo? Preset(string id) => _totalChatInfoList.Find(preset => preset.ChatInfoId == id);

    private void ShowSelection(bool isOpen)
    {
        ChatSelection.Active = bg.Active = isOpen;
        ShowChatButton(!isOpen);
    }

    private void TakePresets(object? reply)
    {
        if (reply == null)
            ShowFailure();
        _totalChatInfoList = [.. (reply as List<object?> ?? []).OfType<MessageMap>().Select(BattleChatInfo.Parse)];
        Fill(EmojiSelectionList, BattleChatInfoType.Emoji);
        Fill(TextSelectionList, BattleChatInfoType.Text);

        void Fill(BattleChatSelectionCtrl[] buttons, BattleChatInfoType type)
        {
            foreach (var (button, preset) in buttons.Zip(_totalChatInfoList.Where(preset => preset.ChatInfoType == type)))
                button.ShowChatSelectionInfo(preset, this);
        }
    }
}

/// <summary>The button of one phrase or face. It stays hidden until it has one.</summary>
public sealed class BattleChatSelectionCtrl : Component
{
    public Text? chatInfoName;
    public Image? chatEmoji;

    private BattleChatInfo _chatInfo = null!;
    private BattleChatCtrl _chatCtrl = null!;

    public void ShowChatSelectionInfo(BattleChatInfo info, BattleChatCtrl ctrl)
    {
        _chatInfo = info;
        _chatCtrl = ctrl;
        SceneObject.Active = true;
        chatInfoName?.SetText(info.ChatInfoName);
        chatEmoji?.Sprite = info.EmojiSprite;
    }

    public void Onclick() => _chatCtrl.SendChatInfo(_chatInfo.ChatInfoType, _chatInfo.DrawInfoIds());
}
