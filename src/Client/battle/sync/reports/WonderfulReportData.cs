using static Arvenhold.Client.Core.LogicUtils;

namespace BattleLogic;

/// <summary>A featured battle, or a favourite, as one player has it in a list.</summary>
/// <param name="ViewPid">From whose side the replay is shown.</param>
/// <param name="CorpsDatas">In the players' order; there may be none.</param>
public sealed record WonderfulReportData(
    string ViewPid, bool IsViewed, bool IsNew, ReportItemData ReportData, List<ReportPlayerCorpsData> CorpsDatas)
{
    /// <summary>By this player, who can do so once.</summary>
    public bool IsPraised { get; set; }

    public static WonderfulReportData Parse(MessageMap dic)
    {
        string viewPid = TryGetValue<string>(dic, "viewPid");
        return new(viewPid, TryGetValue<int>(dic, "viewedState") != 0, TryGetValue<int>(dic, "newTagState") != 0,
            ReportItemData.Parse(viewPid, dic.GetValueOrDefault("reportItemData")),
            [.. ReportItemData.ListOf(dic, "reportPlayerCorpsData").Select(ReportPlayerCorpsData.Parse)])
        {
            IsPraised = TryGetValue<int>(dic, "praisedState") != 0,
        };
    }
}

/// <summary>The deck that a player of a report fought with, in figures.</summary>
public sealed record ReportPlayerCorpsData(string Pid, int CorpsRace, float AverageCost, int HeroCardCount, int PawnCardCount,
    int PropCardCount, int SkillCardCount, string CorpsRaceSkillName, string CorpsRaceSkillDesc, string CorpsRaceSkillIcon)
{
    /// <summary>Heroes, troops, structures and spells.</summary>
    public int[] CardCounts => [HeroCardCount, PawnCardCount, PropCardCount, SkillCardCount];

    public static ReportPlayerCorpsData Parse(MessageMap dic) => new(
        TryGetValue<string>(dic, "pid"), TryGetValue<int>(dic, "corpsRace"), TryGetValue<float>(dic, "corpsAverageCost"),
        TryGetValue<int>(dic, "heroCardCount"), TryGetValue<int>(dic, "pawnCardCount"), TryGetValue<int>(dic, "propCardCount"),
        TryGetValue<int>(dic, "skillCardCount"), TryGetValue<string>(dic, "corpsRaceSkillName"),
        TryGetValue<string>(dic, "corpsRaceSkillDesc"),
        TryGetValue<string>(dic, "corpsRaceSkillIcon"));
}
