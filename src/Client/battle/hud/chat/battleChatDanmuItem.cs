namespace BattleLogic;

/// <summary>One line of the battle's chat, which crosses the screen once. There are no lanes, so lines may overlap.</summary>
public sealed class battleChatDanmuItem : Component
{
    private const float FlightSeconds = 15, Padding = 40;

    public Image EmojiBg = null!, EmojiImg = null!, TextBg = null!, VoiceTextBg = null!;
    public Text danmuText = null!, VoiceDanmuText = null!;

    /// <summary>For the viewer's side, and for everybody else.</summary>
    public Color MyColor = Color.Blue, OtherColor = Color.Red;

    public float endX = -1100, beginx = 1100;

    /// <summary>How far above or below its lane a line may fly.</summary>
    public int scatter = 82;

    private string _voiceFileId = "";

    public void Show(BattleChatInfo chatInfo, string pid)
    {
        var (bubble, label) = chatInfo.ChatInfoType switch
        {
            BattleChatInfoType.Emoji => (EmojiBg, null),
            BattleChatInfoType.Text => (TextBg, danmuText),
            _ => (VoiceTextBg, VoiceDanmuText),
        };
        _voiceFileId = chatInfo.ChatInfoId;
        bubble.SceneObject.Active = true;
        bubble.Color = BattlePlayerManager.inst.GetModelByPid(pid)?.Team == BattlePlayerManager.inst.SelfTeam ? MyColor : OtherColor;
        if (label == null)
        {
            EmojiImg.Sprite = chatInfo.EmojiSprite;
        }
        else
        {
            label.SetText(chatInfo.ChatInfoText);
            label.Rect.Width = label.PreferredWidth + 1;
            bubble.Rect.Width = label.PreferredWidth + Padding;
        }
        DoMove();
    }

    /// <summary>Only a voice message's bubble takes clicks.</summary>
    public void OnClick() => BattleVoice.Messages?.DownloadAndPlay(_voiceFileId);

    private void DoMove()
    {
        Transform.LocalPosition = new Vector3(beginx, Chance.Range(-scatter, scatter), 0);
        Transform.TweenLocalPosition(Axis.X, endX, FlightSeconds).OnComplete(SceneObject.Destroy);
    }
}
