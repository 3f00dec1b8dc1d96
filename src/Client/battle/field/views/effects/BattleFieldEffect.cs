namespace BattleLogic;

/// <summary>Takes its object away after five seconds. For scripts only.</summary>
public sealed class BattleFieldEffect : Component
{
    protected override void OnStart() => SceneObject.DestroyAfter(5);
}
