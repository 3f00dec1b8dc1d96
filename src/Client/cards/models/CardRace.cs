namespace Arvenhold.Client.Cards;

/// <summary>Players never see these names: <see cref="LogicUtils.GetRaceName"/> gives the ones to show.</summary>
public enum CardRace { Undefined = -1, Terrans, Protoss, Undeads, Demons, Thousands, Neutral = 99 }
