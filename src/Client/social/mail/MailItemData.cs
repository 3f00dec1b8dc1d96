namespace Arvenhold.Client.Social;

/// <summary>A letter of the list. It is the same one when the list has been fetched anew.</summary>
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

    public override bool Equals(object? other) => other is MailItemData mail && mail.MailID == MailID;

    public override int GetHashCode() => MailID.GetHashCode();
}
