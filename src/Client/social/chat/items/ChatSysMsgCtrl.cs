namespace Arvenhold.Client.Social;

/// <summary>A line in the server's own words: news, or an answer of the support.</summary>
public sealed class ChatSysMsgCtrl : UIComponent
{
    private const float Padding = 28;

    public Text Content = null!, Time = null!;

    /// <summary>For scripts only.</summary>
    public static ChatSysMsgCtrl Show(SceneObject parent, ChatBaseData record)
    {
        var line = LogicUtils.AddChild<ChatSysMsgCtrl>(parent, "BuildOut/SceneTemplates/Chat/ChatSysMsgItem")!;
        line.ShowMsg(record);
        return line;
    }

    public void ShowMsg(ChatBaseData record)
    {
        Content.SetText(record.content);
        Time.SetText(ZrUtilTime.CovertToTimeSpanUnitString(record.createTime));
        Rect.Height = Content.PreferredHeight + Padding;
    }
}
