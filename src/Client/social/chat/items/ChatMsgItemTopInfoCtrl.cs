using Arvenhold.Client.Players;

namespace Arvenhold.Client.Social;

/// <summary>The row above a message: who sent it, and when. It lines its pieces up from the head inward.</summary>
public sealed class ChatMsgItemTopInfoCtrl : Component
{
    /// <summary>How far from the middle the head leaves room.</summary>
    public const float InnerX = 452;

    private const float Gap = 8;

    public RawImage RankKevekIcon = null!;
    public Image NationalFlag = null!;
    public PlayerNameTextCtrl NameCtrl = null!;
    public SceneObject Title = null!;
    public Text Time = null!;
    public TranslateButton Translate = null!;

    public void SetPos(bool isShowTitle, PlayerTitleCtrl? titleCtrl, bool isLeft, string blueVipInfo)
    {
        LogicUtils.ShowBlueVip(NameCtrl, blueVipInfo, isLeft);
        Title.Active = isShowTitle;
        if (isShowTitle)
            Title.Rect!.Width = titleCtrl!.GetTitleRelWidth();
        Time.Rect.Width = Time.PreferredWidth + Gap;

        var (side, reach) = (isLeft ? -1 : 1, InnerX);
        UIRect[] row = [RankKevekIcon.Rect, NationalFlag.Rect, NameCtrl.Rect, Title.Rect!, Time.Rect, Translate.Rect];
        foreach (var piece in row)
        {
            piece.AnchoredPosition = new Vector2(side * (reach - piece.Width / 2), 0);
            reach -= piece.SceneObject.Active ? piece.Width + Gap : 0;
        }
    }
}
