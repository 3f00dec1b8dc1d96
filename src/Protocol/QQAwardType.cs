namespace Arvenhold.Protocol;

/// <summary>The QQ Game hall's awards: three for all its players, and five for its blue members.</summary>
public enum QQAwardType { Undefined, NormalNew, NormalDay, NormalLevel, BlueNew, BlueDay, BlueLevel, BlueSuperDay, BlueYearDay }
