namespace Arvenhold.Client.Social;

/// <summary>A line in the server's own words: news, or an answer of the support.</summary>
public sealed class ChatSysMsgCtrl : UIComponent
{
    private const float Padding = 28;

    public Text Content = null!, Time = null!;

    public void ShowMsg(ChatBaseData record)
    {
        Content.SetText(record.content);
        Time.SetText(ZrUtilTime.CovertToTimeSpanUnitString(record.createTime));
        Rect.Height = Content.PreferredHeight + Padding;
    }
}
