namespace Arvenhold.Client.Social;

/// <summary>A chat message that shares an achievement.</summary>
public sealed class ChatAchieveData : ChatBaseData
{
    public string achieveUniqueId = "";

    protected override void InitData(RecordReader record)
    {
        base.InitData(record);
        achieveUniqueId = record.Text("param");
    }
}
