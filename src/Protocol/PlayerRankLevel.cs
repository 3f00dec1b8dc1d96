namespace Arvenhold.Protocol;

public enum PlayerRankLevel { Undefined = -1, None, Bronze, Silver, Gold, Platinum, Diamond, Master, King, Max }

/// <summary>Where a player stands in the ranked season.</summary>
public enum PlayerBattleZoneState { NONE, InPlacement, InRiseRank, Normal, NeedGetAward }
