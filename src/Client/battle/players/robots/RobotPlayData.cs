using Arvenhold.Client.Cards;

namespace BattleLogic;

/// <summary>A card that a robot could play now.</summary>
public sealed class RobotPlayData(CardBaseModel model)
{
    public CardBaseModel Model { get; } = model;
    public List<SkillInfo> Skills { get; init; } = [];
    public bool IsMeetMustPlayConditions { get; init; }
    public bool IsMeetNotPlayConditions { get; init; }

    /// <summary>A spell for energy, cards or the whole field, which has no place and no company to wait for.</summary>
    public bool HasNoPlace =>
        Model is SkillCardModel { Skill.skBase: { type: SkillBaseType.Rule } or { type: SkillBaseType.Summon, Radius: 0 } };

    public Vector3 BornPos { get; set; }
}

/// <summary>Cards that a robot could play together.</summary>
/// <param name="Cards">One bit for each of its candidates.</param>
public readonly record struct CombinationSortData(int Cards, float Cost)
{
    public int Count => int.PopCount(Cards);

    public bool Holds(int candidate) => (Cards & (1 << candidate)) != 0;

    public CombinationSortData With(int candidate, float cost) => new(Cards | (1 << candidate), Cost + cost);

    /// <summary>More cards are better than dearer ones, unless they leave over 2 more of the cost unused.</summary>
    public bool IsBetterThan(CombinationSortData other) =>
        Math.Abs(Cost - other.Cost) > 2 || Count == other.Count ? Cost > other.Cost : Count > other.Count;
}
