using Arvenhold.Client.Progress;

namespace Arvenhold.Client.Social;

/// <summary>A bubble around a player's words, on the sender's side.</summary>
public sealed class TextMsgCtrl : UIComponent
{
    private const float Widest = 850, Highest = 110;

    public Text Words = null!;
    public MagicText Effect = null!;
    public Image Bubble = null!;
    public Sprite NormalBubble = null!, VipBubble = null!;

    private ChatBaseData _record = null!;

    public void InitMsg(ChatBaseData record)
    {
        (_record, Words.Rect.Width) = (record, Widest);
        Words.SetText(record.content);
        var size = new Vector2(Math.Min(Words.PreferredWidth, Widest), Math.Min(Words.PreferredHeight, Highest));
        Words.Rect.SizeDelta = size + Vector2.One;
        Bubble.Rect.SizeDelta = size + new Vector2(60, record.IsOwn ? 30 : 25);
        Bubble.Rect.AnchoredPosition = new Vector2((Widest - size.X) / (record.IsOwn ? 2 : -2), 0);
        Rect.Height = Bubble.Rect.Height;

        (Bubble.Sprite, Bubble.Color) = record.NameEffectId != -1 ? (VipBubble, Color.White)
            : (NormalBubble, record.IsOwn ? Color.FromBytes(40, 137, 172) : Color.FromBytes(11, 28, 34));
        if (Effect.Enabled = record.TextEffectId > 0)
            TextEffectSetParamCtrl.SetEffect(record.TextEffectId, Effect, Words);
    }

    private void Click()
    {
        if (_record is ChatAchieveData achievement)
            ShareAchieveTipInfoCtrl.GetAchieveShareDialog().Init(achievement);
    }
}
