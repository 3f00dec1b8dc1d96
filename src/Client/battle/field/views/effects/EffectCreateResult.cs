namespace BattleLogic;

/// <summary>An effect that shows a status on a unit. Statuses with the same key share it.</summary>
public sealed record EffectCreateResult(SceneObject goEffect, string effectKey, BuffAnchor anchor);
