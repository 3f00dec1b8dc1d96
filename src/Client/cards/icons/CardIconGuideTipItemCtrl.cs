/*
 * Makes a text item from its prefab under a parent and fits its size to the message.
 */
namespace Arvenhold.Client.Cards;

/// <summary>One text of a <see cref="BattleCardGuideTipCtrl"/>. It grows with its lines.</summary>
public sealed class CardIconGuideTipItemCtrl : ScrollBaseItem
{
    public Image Icon = null!;
    public Text Msg = null!;

    public static CardIconGuideTipItemCtrl? GetItem(SceneObject parent) => LogicUtils.AddChild<CardIconGuideTipItemCtrl>(
        parent, "BuildOut/SceneTemplates/cardEdit/CardIconGuideTipItem.prefab", goName: "CardIconGuideTipItem");

    public void Init(string data)
    {
        float width = Msg.Rect.Width = ItemRect.Width;
        Msg.SetText(data);
        // A short text narrows the label to its own width plus one, and a long one stops at the
        // item's width. The height is read last because line breaks depend on the width.
        Msg.Rect.Width = Math.Min(width, Msg.PreferredWidth + 1);
        ItemRect.Height = Msg.Rect.Height = Msg.PreferredHeight + 1;
    }
}
