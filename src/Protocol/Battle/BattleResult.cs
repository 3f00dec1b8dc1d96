namespace Arvenhold.Protocol;

/// <summary>How a battle ended; <see cref="None"/> when it was broken off.</summary>
public enum BattleResult { None = -1, Fail, Victory, Draw }
