namespace BattleLogic;

/// <summary>
/// One line of the battle's chat. It comes from its speaker's edge of the screen and stays in the corner beside their farther tower, so
/// that it covers nothing that fights. There is room for one line, so the next takes its place.
/// </summary>
public sealed class battleChatDanmuItem : Component
{
    private const float Seconds = 6, FlightSeconds = 1, FadeSeconds = 0.3f, Padding = 40;

    public Image EmojiBg = null!, EmojiImg = null!, TextBg = null!, VoiceTextBg = null!;
    public Text danmuText = null!, VoiceDanmuText = null!;

    /// <summary>For the viewer's side, and for everybody else.</summary>
    public Color MyColor = Color.Blue, OtherColor = Color.Red;

    /// <summary>How far from the middle a line starts, and how near its edge comes, for a speaker on the right.</summary>
    public float beginx = 1100, endX;

    /// <summary>How far a line may reach out of its lane until nothing of it is seen.</summary>
    private const float Vanishing = 60;

    /// <summary>Seen from behind the own camp, the other one stands in the middle.</summary>
    private const float BesideField = 330;

    private string _voiceFileId = "";
    private float _halfWidth, _age;
    private int _side;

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
        bool isOurs = BattlePlayerManager.inst.GetModelByPid(pid)?.Team == BattlePlayerManager.inst.SelfTeam;
        bubble.Color = isOurs ? MyColor : OtherColor;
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
        DoMove(isOurs ? -1 : 1);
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
        SceneObject.GetOrAdd<AlphaGroup>().Alpha =
            Math.Clamp(Math.Min(1 - outside / Vanishing, (Seconds - _age) / FadeSeconds), 0, 1);
        if ((_age += Clock.Delta) >= Seconds)
            SceneObject.Destroy();
    }

    private void DoMove(int side)
    {
        foreach (var line in Transform.Parent!.SceneObject.GetAllInChildren<battleChatDanmuItem>())
        {
            if (line._side == side)
                line._age = Math.Max(line._age, Seconds - FadeSeconds);
        }

        _side = side;
        float end = _halfWidth + (BattleFieldController.inst?.CameraCtrl.GetCameraSide() == false ? BesideField : endX);
        Transform.LocalPosition = new Vector3(side * beginx, 0, 0);
        Transform.TweenLocalPosition(Axis.X, side * end, FlightSeconds);
    }
}
