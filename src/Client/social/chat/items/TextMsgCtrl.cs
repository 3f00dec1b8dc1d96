/*
 * Lays out a text message from the inside out: the words are measured, the bubble is sized from
 * them, and the row's height and the medal's place follow from the bubble. InitMsg does this and
 * keeps the record, which Click reads to open a shared achievement; for other records a click does
 * nothing.
 */
using Arvenhold.Client.Progress;

namespace Arvenhold.Client.Social;

/// <summary>A bubble around a player's words, on the sender's side.</summary>
public sealed class TextMsgCtrl : UIComponent
{
    private const float Widest = 850, Highest = 110;

    public Text Words = null!;
    public MagicText Effect = null!;
    public ChatBubble Bubble = null!;

    /// <summary>Marks a shared achievement, which opens on a click.</summary>
    public SceneObject Medal = null!;

    private ChatBaseData _record = null!;

    public void InitMsg(ChatBaseData record)
    {
        _record = record;
        // The limit is restored before measuring, so a narrower width left by an earlier call
        // can't change how the text wraps.
        Words.Rect.Width = Widest;
        Words.SetText(record.content);
        var size = new Vector2(Math.Min(Words.PreferredWidth, Widest), Math.Min(Words.PreferredHeight, Highest));
        Words.Rect.SizeDelta = size + Vector2.One;
        Bubble.Rect.SizeDelta = size + new Vector2(60, record.IsOwn ? 30 : 25);
        // Moves a narrow bubble towards its sender's side: words 250 wide give (850 - 250) / 2 =
        // 300 for the player's own and -300 for another's, and full width gives 0.
        Bubble.Rect.AnchoredPosition = new Vector2((Widest - size.X) / (record.IsOwn ? 2 : -2), 0);
        Rect.Height = Bubble.Rect.Height;

        Bubble.Show(record.IsOwn, isVip: record.NameEffectId != -1);
        Medal.Active = record is ChatAchieveData;
        Medal.Rect!.AnchoredPosition = new Vector2((Bubble.Rect.Width / 2 + 8) * (record.IsOwn ? -1 : 1), 0);
        Effect.Enabled = record.TextEffectId > 0;
        if (Effect.Enabled)
            TextEffectSetParamCtrl.SetEffect(record.TextEffectId, Effect, Words);
    }

    private void Click()
    {
        if (_record is ChatAchieveData achievement)
            ShareAchieveTipInfoCtrl.GetAchieveShareDialog().Init(achievement);
    }
}
