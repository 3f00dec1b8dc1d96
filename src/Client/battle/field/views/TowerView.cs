namespace BattleLogic;

/// <summary>One of a camp's towers.</summary>
public sealed class TowerView : PropView;
