using Arvenhold.Client.Cards;

namespace BattleLogic;

/// <summary>A card that a robot could play now.</summary>
public sealed class RobotPlayData(CardBaseModel model)
{
    public CardBaseModel Model { get; } = model;
    public List<SkillInfo> Skills { get; init; } = [];
    public bool IsMeetMustPlayConditions { get; init; }
    public bool IsMeetNotPlayConditions { get; init; }
    public Vector3 BornPos { get; set; }
}

/// <summary>Cards that a robot could pay for together.</summary>
public sealed record CombinationSortData(RobotPlayData[] Datas, float Cost)
{
    /// <summary>More cards are better than dearer ones, unless they leave over 2 more of the cost unused.</summary>
    public bool IsBetterThan(CombinationSortData other) =>
        Math.Abs(Cost - other.Cost) > 2 || Datas.Length == other.Datas.Length ? Cost > other.Cost : Datas.Length > other.Datas.Length;
}
