using BattleLogic;

namespace Arvenhold.Client.Social;

/// <summary>A chat message that shares a battle.</summary>
public sealed class ChatReportData : ChatBaseData
{
    public int viewCount;
    public ReportItemData reportData = new();

    /// <summary>Reads the view count, '^' and the report's line. It never fails.</summary>
    public void ReadParam(string param)
    {
        string[] parts = param.Split('^', 2);
        viewCount = int.TryParse(parts[0], out int views) ? views : 0;
        reportData = ReportItemData.DeSerialize(parts.ElementAtOrDefault(1));
    }

    protected override void InitData(RecordReader record)
    {
        base.InitData(record);
        ReadParam(record.Text("param"));
    }
}
