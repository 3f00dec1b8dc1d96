namespace BattleLogic;

/// <summary>A line in a bubble that stands still for two seconds. For scripts only.</summary>
public sealed class BattleChatItemCtrl : UIComponent
{
    private const float _textBgWidthAdd = 30, EmojiWidth = 100, ShownSeconds = 2;

    public UIRect BgRectTr = null!;
    public Image Emoji = null!;
    public Text ChatText = null!;

    public void ShowChatInfo(BattleChatInfo chatInfo)
    {
        bool isEmoji = chatInfo.ChatInfoType == BattleChatInfoType.Emoji;
        Emoji.SceneObject.Active = isEmoji;
        ChatText.SceneObject.Active = !isEmoji;
        BgRectTr.SceneObject.Active = !isEmoji;
        Emoji.Sprite = isEmoji ? chatInfo.EmojiSprite : null;
        ChatText.SetText(chatInfo.ChatInfoText);
        float words = isEmoji ? 0 : ChatText.PreferredWidth;
        ChatText.Rect.Width = words + 1;
        BgRectTr.Width = words + _textBgWidthAdd;
        Rect.Width = words + EmojiWidth;

        SceneObject.Active = true;
        CancelCalls();
        CallAfter(nameof(Hide), ShownSeconds);
    }

    private void Hide() => SceneObject.Active = false;
}
