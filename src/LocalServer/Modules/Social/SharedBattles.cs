namespace Arvenhold.LocalServer;

/// <summary>
/// The line of a battle report in the chat. Its replay's address is always this server's, whatever the sharer wrote.
/// </summary>
public sealed class SharedBattles(Reports reports, Refusals refusals)
{
    private const char Separator = '`';
    private const int BattleField = 1, AddressField = 2, FewestFields = 9, MostKept = 500;

    /// <summary>A shared battle counts its own views: its replay is counted by whoever plays it.</summary>
    public static string ViewedOnceMore(string param) =>
        param.Split('^') is [var views, var line] ? $"{int.Parse(views) + 1}^{line}" : param;

    /// <summary>Keeps the replay for those who will come across the line. The oldest lines lose theirs.</summary>
    /// <returns>The view count, '^' and the line.</returns>
    public string Take(Call call, string line, int views)
    {
        if (line.Contains('^') || line.Split(Separator).Length < FewestFields || reports.Find(BattleOf(line)) == null)
            throw refusals.Refuse(call, "noSuchReport");
        reports.HoldNewest("chat", BattleOf(line), MostKept);
        return $"{Math.Max(0, views)}^{line}";
    }

    public string UpToDate(string param, Language language)
    {
        var (fields, report) = (param.Split(Separator), reports.Find(BattleOf(param)));
        fields[AddressField] = report == null ? "" : ValueText.Of(reports.ToMessage(report, language)["videoUrl"]);
        return string.Join(Separator, fields);
    }

    private static string BattleOf(string line) => line.Split(Separator)[BattleField];
}

[Module("main.logic_chat_report")]
public sealed class SharedBattleModule(ChatLog log)
{
    [Route("on_viewReport")]
    public void CountView(Call call)
    {
        if (log.Find(call.Data.Text("chatId")) is { Type: ChatDataType.Report, Param: string param } line)
            log.Amend(line with { Param = SharedBattles.ViewedOnceMore(param) });
    }
}
