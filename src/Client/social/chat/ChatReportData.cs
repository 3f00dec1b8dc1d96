using BattleLogic;

namespace Arvenhold.Client.Social;

/// <summary>A chat message that shares a battle.</summary>
public sealed class ChatReportData
{
    public string id = "", pidSender = "", content = "";
    public int viewCount;
    public ReportItemData reportData = new();

    /// <summary>Reads the view count, '^' and the report's line. It never fails.</summary>
    public void ReadParam(string param)
    {
        string[] parts = param.Split('^', 2);
        viewCount = int.TryParse(parts[0], out int views) ? views : 0;
        reportData = ReportItemData.DeSerialize(parts.ElementAtOrDefault(1));
    }
}

/// <summary>A line of a private chat, as far as the report of a duel needs it.</summary>
public sealed class PrivateChatEntity
{
    /// <summary>The local player has sent it.</summary>
    public bool self;

    public string pkId = "", content = "";

    /// <summary>1 when the local player won.</summary>
    public int isWin;
}
