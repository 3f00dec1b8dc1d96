/*
 * Draws one private message as a row of the scroll list. InitItem fills the header and mirrors it
 * to the sender's side, ShowBody picks a challenge, a duel report or a bubble, and PlaceBody sets
 * that body's position and the row's height. A translation runs ShowWords and PlaceBody again,
 * since the new words change the bubble's size and everything placed by it.
 */
using Arvenhold.Client.Players;
using BattleLogic;

namespace Arvenhold.Client.Social;

/// <summary>A message of a private chat. The template shows the partner's side; the player's own is its mirror.</summary>
public sealed class PrivateChatInfoItemCtrl : ScrollBaseItem
{
    private const float BodyTop = 64, InnerX = 270, SpaceBelow = 16, WidestWords = 560;

    private static readonly Vector2 BubblePadding = new(48, 26);

    public UIRect HeadParent = null!;
    public RawImage RankIcon = null!;
    public Image NationalFlag = null!;
    public Text TimeLine = null!, Content = null!;
    public ChatBubble Bubble = null!;
    public VsMsgCtrl Vs = null!;
    public ReportMsgCtrl Report = null!;
    public TranslateButton Translate = null!;

    private PlayerHeadshotCtrl? _head;

    public void InitItem(PrivateChatEntity message, PlayerSimpleData partner, string partnersFlag)
    {
        // The side is 1 for the player's own message and -1 for the partner's, and horizontal
        // positions are multiplied by it.
        var (who, side) = message.self ? (PlayerSimpleData.Of(Player.LocalPlayer.model), 1) : (partner, -1);
        PlayerHeadshotCtrl.ShowHeadShot(ref _head, HeadParent.SceneObject, who.Head);
        ZrResourcesHelper.LoadTextureToRawImage(RankIcon, $"RankIcons/RankIconS_0{(int)who.RankLevel}.png");
        NationalFlag.ShowFlag(message.self ? Player.LocalPlayer.NationalFlagId : partnersFlag);
        TimeLine.SetText($"{who.NickName} {ZrUtilTime.CovertToTimeSpanUnitString(message.Seconds)} ");
        TimeLine.Rect.Width = TimeLine.PreferredWidth + 1;
        // Rows are reused and may already be mirrored. Taking the absolute value first makes the
        // result depend on side alone: x of 300 or -300 becomes -300 for the partner.
        foreach (var piece in new[] { HeadParent, RankIcon.Rect, NationalFlag.Rect })
            piece.AnchoredPosition = piece.AnchoredPosition.WithX(side * Math.Abs(piece.AnchoredPosition.X));
        TimeLine.Rect.AnchoredPosition = TimeLine.Rect.AnchoredPosition.WithX(side * (160 - TimeLine.Rect.Width / 2));

        PlaceBody(ShowBody(message, partner), side);
        // An empty text hides the button, so it is offered only for the partner's bubbles.
        Translate.Offer(Bubble.SceneObject.Active && !message.self ? message.content : "", isTranslated: false,
            translated => PlaceBody(ShowWords(translated), side));
    }

    private void PlaceBody(UIRect body, int side)
    {
        // Keeps the outer edge at 270 for any width: a partner's body 200 wide is centred at -170
        // and spans -270 to -70. The translate button then begins at 200 - 270 = -70, right beside
        // it.
        body.AnchoredPosition = new Vector2(side * (InnerX - body.Width / 2), -BodyTop);
        Translate.Rect.AnchoredPosition = new Vector2(body.Width - InnerX + Translate.Rect.Width / 2, -BodyTop);
        Rect.Height = BodyTop + body.Height + SpaceBelow;
    }

    private UIRect ShowBody(PrivateChatEntity message, PlayerSimpleData partner)
    {
        Vs.SceneObject.Active = message.msgType == PrivateMsgType.VSMsg;
        Report.SceneObject.Active = message.msgType == PrivateMsgType.VSReport;
        Bubble.SceneObject.Active = !Vs.SceneObject.Active && !Report.SceneObject.Active;
        switch (message.msgType)
        {
            case PrivateMsgType.VSMsg:
                Vs.InitPrivatePK(message);
                return Vs.Rect;
            case PrivateMsgType.VSReport:
                Report.InitPrivateMsg(message, partner.NickName, partner.FaceId);
                return Report.SceneObject.Rect!;
            default:
                Bubble.Show(message.self, isVip: false);
                return ShowWords(message.content);
        }
    }

    private UIRect ShowWords(string words)
    {
        // A reused row still has the width of its former words, so the limit is restored before
        // measuring.
        Content.Rect.Width = WidestWords;
        Content.SetText(words);
        Content.Rect.SizeDelta = new Vector2(Math.Min(Content.PreferredWidth + 1, WidestWords), Content.PreferredHeight);
        Bubble.Rect.SizeDelta = Content.Rect.SizeDelta + BubblePadding;
        return Bubble.Rect;
    }
}
