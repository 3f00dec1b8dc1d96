using Arvenhold.Client.Players;
using BattleLogic;

namespace Arvenhold.Client.Social;

/// <summary>A message of a private chat. The template shows the partner's side; the player's own is its mirror.</summary>
public sealed class PrivateChatInfoItemCtrl : ScrollBaseItem
{
    private const float BodyTop = 64, InnerX = 270, SpaceBelow = 24, LowestBody = 40;

    public UIRect HeadParent = null!;
    public RawImage RankIcon = null!;
    public Image NationalFlag = null!;
    public Text TimeLine = null!, Content = null!;
    public VsMsgCtrl Vs = null!;
    public ReportMsgCtrl Report = null!;
    public TranslateButton Translate = null!;

    private PlayerHeadshotCtrl? _head;

    public void InitItem(PrivateChatEntity message, PlayerSimpleData partner, string partnersFlag)
    {
        var (who, side) = message.self ? (PlayerSimpleData.Of(Player.LocalPlayer.model), 1) : (partner, -1);
        PlayerHeadshotCtrl.ShowHeadShot(ref _head, HeadParent.SceneObject, who.Head);
        ZrResourcesHelper.LoadTextureToRawImage(RankIcon, $"RankIcons/RankIconS_0{(int)who.RankLevel}.png");
        NationalFlag.ShowFlag(message.self ? Player.LocalPlayer.NationalFlagId : partnersFlag);
        TimeLine.SetText($"{who.NickName} {ZrUtilTime.CovertToTimeSpanUnitString(message.Seconds)} ");
        TimeLine.Rect.Width = TimeLine.PreferredWidth + 1;
        foreach (var piece in new[] { HeadParent, RankIcon.Rect, NationalFlag.Rect })
            piece.AnchoredPosition = piece.AnchoredPosition.WithX(side * Math.Abs(piece.AnchoredPosition.X));
        TimeLine.Rect.AnchoredPosition = TimeLine.Rect.AnchoredPosition.WithX(side * (160 - TimeLine.Rect.Width / 2));

        var body = ShowBody(message, partner);
        body.AnchoredPosition = new Vector2(side * (InnerX - body.Width / 2), -BodyTop);
        Rect.Height = BodyTop + Math.Max(body.Height, LowestBody) + SpaceBelow;
        Translate.Offer(message is { self: false, msgType: PrivateMsgType.TextMsg } ? message.content : "", isTranslated: false, ShowWords);
    }

    private UIRect ShowBody(PrivateChatEntity message, PlayerSimpleData partner)
    {
        Content.SceneObject.Active = message.msgType is not (PrivateMsgType.VSMsg or PrivateMsgType.VSReport);
        (Vs.SceneObject.Active, Report.SceneObject.Active) = (message.msgType == PrivateMsgType.VSMsg, message.msgType == PrivateMsgType.VSReport);
        if (Vs.SceneObject.Active)
        {
            Vs.InitPrivatePK(message);
            return Vs.Rect;
        }
        if (Report.SceneObject.Active)
        {
            Report.InitPrivateMsg(message, partner.NickName, partner.FaceId);
            return Report.SceneObject.Rect!;
        }

        Content.Rect.Width = 600;
        ShowWords(message.content);
        if (message.self)
            Content.Rect.Width = Math.Min(Content.PreferredWidth + 1, Content.Rect.Width);
        return Content.Rect;
    }

    private void ShowWords(string words)
    {
        Content.SetText(words);
        Content.Rect.Height = Content.PreferredHeight;
    }
}
