namespace Arvenhold.LocalServer;

/// <summary>
/// The line of a battle report in the chat. Its replay's address is always this server's, whatever the sharer wrote.
/// </summary>
public sealed class SharedBattles(Reports reports, Refusals refusals)
{
    private const char Separator = '`';
    private const int BattleField = 1, AddressField = 2, FewestFields = 9;

    public static string BattleOf(string line) => line.Split(Separator)[BattleField];

    /// <summary>Keeps the replay for those who will come across the line.</summary>
    public string Take(Call call, string line)
    {
        if (line.Contains('^') || line.Split(Separator).Length < FewestFields || reports.Find(BattleOf(line)) == null)
            throw refusals.Refuse(call, "noSuchReport");
        reports.Hold("chat", BattleOf(line));
        return line;
    }

    /// <summary>The view count, '^' and the line.</summary>
    public string UpToDate(string line, Language language)
    {
        var (fields, report) = (line.Split(Separator), reports.Find(BattleOf(line)));
        fields[AddressField] = report == null ? "" : ValueText.Of(reports.ToMessage(report, language)["videoUrl"]);
        return $"{report?.Views ?? 0}^{string.Join(Separator, fields)}";
    }
}

[Module("main.logic_chat_report")]
public sealed class SharedBattleModule(ChatLog log, Reports reports)
{
    [Route("on_viewReport")]
    public void CountView(Call call)
    {
        if (log.Find(call.Data.Text("chatId")) is { Type: ChatDataType.Report, Param: string line })
            reports.CountView(SharedBattles.BattleOf(line));
    }
}
