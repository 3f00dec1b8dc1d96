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
        string viewPid = dic.TryGetValue<string>("viewPid");
        return new(viewPid, dic.TryGetValue<int>("viewedState") != 0, dic.TryGetValue<int>("newTagState") != 0,
            ReportItemData.Parse(viewPid, dic.GetValueOrDefault("reportItemData")),
            [.. ReportItemData.ListOf(dic, "reportPlayerCorpsData").Select(ReportPlayerCorpsData.Parse)])
        {
            IsPraised = dic.TryGetValue<int>("praisedState") != 0,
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
        dic.TryGetValue<string>("pid"), dic.TryGetValue<int>("corpsRace"), dic.TryGetValue<float>("corpsAverageCost"),
        dic.TryGetValue<int>("heroCardCount"), dic.TryGetValue<int>("pawnCardCount"), dic.TryGetValue<int>("propCardCount"),
        dic.TryGetValue<int>("skillCardCount"), dic.TryGetValue<string>("corpsRaceSkillName"),
        dic.TryGetValue<string>("corpsRaceSkillDesc"),
        dic.TryGetValue<string>("corpsRaceSkillIcon"));
}
