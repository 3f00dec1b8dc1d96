namespace BattleLogic;

/// <summary>An effect that shows a status on a unit. Statuses with the same key share it.</summary>
public sealed class EffectCreateResult(SceneObject? goEffect, string effectKey, BuffAnchor anchor)
{
    /// <summary>None once it has gone back to its pool.</summary>
    public SceneObject? goEffect = goEffect;

    public readonly string effectKey = effectKey;
    public readonly BuffAnchor anchor = anchor;
}
