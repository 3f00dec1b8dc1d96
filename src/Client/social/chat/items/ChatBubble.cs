namespace Arvenhold.Client.Social;

/// <summary>The ground of a player's words, with its tail towards the speaker's head.</summary>
public sealed class ChatBubble : UIComponent
{
    private static readonly Color OwnColor = Color.FromBytes(40, 137, 172), OthersColor = Color.FromBytes(11, 28, 34);

    public Image Back = null!;
    public Sprite Normal = null!, VipLeft = null!, VipRight = null!;

    public void Show(bool isOwn, bool isVip)
    {
        Back.Sprite = isVip ? (isOwn ? VipRight : VipLeft) : Normal;
        Back.Color = isVip ? Color.White : isOwn ? OwnColor : OthersColor;
        Back.Transform.LocalScale = new Vector3(isOwn && !isVip ? -1 : 1, 1, 1);
    }
}
