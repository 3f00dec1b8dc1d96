using Arvenhold.Client.Social;

namespace BattleLogic;

/// <summary>One line of the battle's chat, which flies once from right to left.</summary>
public sealed class battleChatDanmuItem : Component
{
    private const float FlightSeconds = 15, Padding = 40;
    private const int Spread = 82;

    /// <summary>The three kinds of line, of which one is shown.</summary>
    public SceneObject danmuItemEmoji = null!, danmuItemText = null!, danmuItemVoice = null!;

    public Image EmojiBg = null!, EmojiImg = null!, TextBg = null!, VoiceTextBg = null!;
    public Text danmuText = null!, VoiceDanmuText = null!;

    /// <summary>For the viewer's side, and for everybody else.</summary>
    public Color MyColor = Color.Blue, OtherColor = Color.Red;

    public float endX = -1100, beginx = 1100;

    private string _voiceFileId = "";

    public void Show(BattleChatInfo chatInfo, string pid)
    {
        if (chatInfo.ChatInfoType == BattleChatInfoType.Text)
            ShowTextDanmu(chatInfo, pid);
        else if (chatInfo.ChatInfoType == BattleChatInfoType.Emoji)
            ShowEmojiDanmu(chatInfo, pid);
        else
            ShowVoiceDanmu(chatInfo, pid);
    }

    public void ShowEmojiDanmu(BattleChatInfo chatInfo, string pid)
    {
        EmojiImg.Sprite = chatInfo.EmojiSprite;
        Start(danmuItemEmoji, EmojiBg, pid);
    }

    public void ShowTextDanmu(BattleChatInfo chatInfo, string pid)
    {
        Write(chatInfo.ChatInfoText, danmuText, TextBg);
        Start(danmuItemText, TextBg, pid);
    }

    public void ShowVoiceDanmu(BattleChatInfo chatInfo, string pid)
    {
        _voiceFileId = chatInfo.ChatInfoId;
        Write(chatInfo.ChatInfoText, VoiceDanmuText, VoiceTextBg);
        Start(danmuItemVoice, VoiceTextBg, pid);
    }

    /// <summary>Lines take no notice of each other, so two may overlap.</summary>
    public void DoMove()
    {
        Transform.LocalPosition = new Vector3(beginx, Chance.Range(-Spread, Spread), Transform.LocalPosition.Z);
        Transform.TweenLocalPosition(Axis.X, endX, FlightSeconds).OnComplete(SceneObject.Destroy);
    }

    /// <summary>Only a voice message's bubble takes clicks.</summary>
    public void OnClick() => ZrVoiceManager.DownloadAndPlay(_voiceFileId, (_, _) => { });

    private static void Write(string words, Text label, Image bubble)
    {
        label.SetText(words);
        label.Rect.Width = label.PreferredWidth + 1;
        bubble.Rect.Width = label.PreferredWidth + Padding;
    }

    private void Start(SceneObject content, Image bubble, string pid)
    {
        foreach (var kind in (SceneObject[])[danmuItemEmoji, danmuItemText, danmuItemVoice])
            kind.Active = kind == content;
        bool isOurs = BattlePlayerManager.inst.GetModelByPid(pid)?.Team == BattlePlayerManager.inst.SelfTeam;
        bubble.Color = isOurs ? MyColor : OtherColor;
        DoMove();
    }
}
