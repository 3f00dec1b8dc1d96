namespace BattleLogic;

/// <summary>The names are those of the states in the units' graph, and in lower case those of its slots.</summary>
public enum ActionState { None, Build, Birth, Attack, Idle, Issue, Repel, Move, Dead, Win, Suffer }
