namespace BattleLogic;

/// <summary>A unit with the figure by which it is being ranked.</summary>
public readonly record struct SortData(ArmyBaseModel Model, float Value);
