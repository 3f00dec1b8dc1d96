namespace BattleLogic;

// Commands and statuses carry these as numbers.

/// <summary>Which cards of the pile a draw may take. It always takes the topmost of them.</summary>
public enum TypeForGet { RandomForRule, RandomForAffect, CardType, CardId, CardSubType }

public enum AddCardType { HandCard, StackCard }

public enum CardBanType { None, CostLess, CostMore, CostEqual, TypeEqual }

/// <summary>Which cards a change of cost touches; Undefined stands for all.</summary>
public enum CardCostChangeType { Undefined = -1, CardType, CardRace }
