using Arvenhold.Client.Shop;

namespace Arvenhold.Client.Modes;

/// <summary>A point on a chapter's progress bar, which is reached by finishing a mission.</summary>
public sealed record ParagraphPointInfo(
    string ParagraphId, string PointMissionId, float PointAchieveValue, string MainOrderTitle, string MainTitle, string SubOrderTitle,
    string SubTitle, string MissionTitle, ParagarphPointAwardInfo? PointAwardInfo)
{
    public bool IsGetAward { get; set; }

    public static ParagraphPointInfo Parse(MessageMap? dic) => new(
        dic.TextOf("paragraphId"), dic.TextOf("paragraphMissionId"), LogicUtils.TryGetValue<float>(dic, "pointAchieveValue"),
        dic.TextOf("mainOrder"), dic.TextOf("mainTitle"), dic.TextOf("subOrder"), dic.TextOf("subTitle"), dic.TextOf("missionTitle"),
        dic?.GetValueOrDefault("pointAwardInfo") is MessageMap award ? ParagarphPointAwardInfo.Parse(award) : null)
    {
        IsGetAward = dic.IntOf("awardGetState") != 0,
    };

    public static List<ParagraphPointInfo> ParseArray(object? list) => LenientReads.Each(list, Parse);

    public bool IsWaitingAt(float progress) => progress >= PointAchieveValue && !IsGetAward && PointAwardInfo != null;
}

/// <param name="ShowIcon">The picture of an award that is more than one thing.</param>
/// <param name="ExtraBoxInfoDescStr">What an extra chest may hold: a text for each rarity, joined by ";", with "0" for none.</param>
public sealed record ParagarphPointAwardInfo(
    string AwardId, string ShowIcon, List<ResData> FixedAwardList, string ExtraBoxInfoDescStr)
{
    public static ParagarphPointAwardInfo Parse(MessageMap? dic) => new(
        dic.TextOf("awardId"), dic.TextOf("showIcon"),
        ResBoxSystem.GetInstance().getBoxResData(dic?.GetValueOrDefault("fixedAwardList") as List<object?>),
        dic.TextOf("previewEtraBoxAwardDesc"));

    /// <summary>None if the award is more than one thing.</summary>
    public ResData? GetSingleShowBoxResData() => ExtraBoxInfoDescStr == "" && FixedAwardList is [var only] ? only : null;
}
