namespace Arvenhold.Client.Social;

/// <summary>A letter of the list.</summary>
public sealed class MailItemData(RecordReader record)
{
    public string MailID { get; } = record.Text("mailId");

    public string MailTitle { get; } = record.Text("mailTitle");

    public string MailSendTime { get; } = ZrUtilTime.LocalTimeMan(record.Long("sendTime"));

    public bool IsAward { get; } = record.IsOne("isAward");

    public bool IsReaded { get; set; } = record.IsOne("isRead");

    public bool IsGetAward { get; set; } = record.IsOne("isGet");

    public bool HasGiftWaiting => IsAward && !IsGetAward;

    public bool IsFinished => IsAward ? IsGetAward : IsReaded;
}
