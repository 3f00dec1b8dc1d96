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

    /// <summary>How far a line may reach out of its lane until nothing of it is seen.</summary>
    private const float Vanishing = 60;

    private string _voiceFileId = "";
    private float _halfWidth;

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
        _halfWidth = bubble.Rect.Width / 2;
        DoMove();
    }

    /// <summary>Only a voice message's bubble takes clicks.</summary>
    public void OnClick() => BattleVoice.Messages?.DownloadAndPlay(_voiceFileId);

    // The lane would cut it to a scrap of text at both ends.
    protected override void OnLateUpdate()
    {
        if (Transform.Parent?.SceneObject.Rect is not { Area: var lane })
            return;
        float middle = Transform.LocalPosition.X;
        float outside = Math.Max(middle + _halfWidth - lane.Max.X, lane.Min.X - (middle - _halfWidth));
        SceneObject.GetOrAdd<AlphaGroup>().Alpha = Math.Clamp(1 - outside / Vanishing, 0, 1);
    }

    private void DoMove()
    {
        Transform.LocalPosition = new Vector3(beginx, Chance.Range(-scatter, scatter), 0);
        Transform.TweenLocalPosition(Axis.X, endX, FlightSeconds).OnComplete(SceneObject.Destroy);
    }
}
