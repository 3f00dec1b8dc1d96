namespace Arvenhold.Protocol;

/// <summary>Players never see these names: the dictionaries have the ones to show.</summary>
public enum CardRace { Undefined = -1, Terrans, Protoss, Undeads, Demons, Thousands, Neutral = 99 }
