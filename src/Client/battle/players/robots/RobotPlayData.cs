using Arvenhold.Client.Cards;

namespace BattleLogic;

/// <summary>Which of the cards a robot thinks of first, as their rules say.</summary>
public enum BsCardTypes { MustPlay, Routine, NotMeetNotPlay }

/// <summary>A card that a robot could play now.</summary>
public sealed class RobotPlayData(CardBaseModel model)
{
    public CardBaseModel Model { get; } = model;
    public List<SkillInfo> Skills { get; init; } = [];
    public bool IsMeetMustPlayConditions { get; init; }

    /// <summary>No rule of the game's own says so.</summary>
    public bool IsMeetRoutine { get; init; }

    public bool IsMeetNotPlayConditions { get; init; }
    public Vector3 BornPos { get; set; }
}

/// <summary>Cards that a robot could play together.</summary>
public sealed record CombinationSortData(RobotPlayData[] Datas, float Cost);
