using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

/// <summary>A point on a chapter's progress bar, which is reached by finishing a mission.</summary>
public sealed record ParagraphPointInfo(
    string ParagraphId, string PointMissionId, float PointAchieveValue, string MainOrderTitle, string MainTitle,
    string SubOrderTitle,
    string SubTitle, string MissionTitle, ParagarphPointAwardInfo? PointAwardInfo)
{
    public bool IsGetAward { get; set; }

    public static ParagraphPointInfo Parse(MessageMap? dic) => new(
        dic.TryGetValue<string>("paragraphId"), dic.TryGetValue<string>("paragraphMissionId"),
        dic.TryGetValue<float>("pointAchieveValue"),
        dic.TryGetValue<string>("mainOrder"), dic.TryGetValue<string>("mainTitle"), dic.TryGetValue<string>("subOrder"),
        dic.TryGetValue<string>("subTitle"),
        dic.TryGetValue<string>("missionTitle"),
        dic?.GetValueOrDefault("pointAwardInfo") is MessageMap award ? ParagarphPointAwardInfo.Parse(award) : null)
    {
        IsGetAward = dic.TryGetValue<int>("awardGetState") != 0,
    };

    public static List<ParagraphPointInfo> ParseArray(object? list) => LogicUtils.ParseEach(list, Parse);

    public bool IsWaitingAt(float progress) => progress >= PointAchieveValue && !IsGetAward && PointAwardInfo != null;
}

/// <param name="ShowIcon">The picture of an award that is more than one thing.</param>
/// <param name="ExtraBoxInfoDescStr">What an extra chest may hold: a text for each rarity, joined by ";", with "0" for none.</param>
public sealed record ParagarphPointAwardInfo(
    string AwardId, string ShowIcon, List<ResData> FixedAwardList, string ExtraBoxInfoDescStr)
{
    public static ParagarphPointAwardInfo Parse(MessageMap? dic) => new(
        dic.TryGetValue<string>("awardId"), dic.TryGetValue<string>("showIcon"),
        ResBoxSystem.GetInstance().getBoxResData(dic?.GetValueOrDefault("fixedAwardList") as List<object?>),
        dic.TryGetValue<string>("previewEtraBoxAwardDesc"));

    /// <summary>For scripts only.</summary>
    public static List<ParagarphPointAwardInfo> ParseArray(object? list) => LogicUtils.ParseEach(list, Parse);

    /// <summary>None if the award is more than one thing.</summary>
    public ResData? GetSingleShowBoxResData() => ExtraBoxInfoDescStr == "" && FixedAwardList is [var only] ? only : null;
}
