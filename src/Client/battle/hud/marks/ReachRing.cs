namespace BattleLogic;

/// <summary>The ring on the ground that shows how far a unit reaches. Whoever touches it with the edge of their base can be hit.</summary>
internal static class ReachRing
{
    public const float Height = 0.5f;

    /// <returns>Pooled: give it back with <see cref="ObjectPoolManager.DestroyPooled"/>.</returns>
    public static SceneObject? Lay(Vector3 place, float reach)
    {
        var ring = ZrResourcesHelper.LoadAndInstantiate(
            "BuildOut/BattlePrefabs/Indicator/AtkRangeIndicator.prefab", pooled: true, logFail: false);
        ring?.Transform.SetParent(null, keepWorldPlacement: false);
        ring?.Transform.Rotation = Quaternion.Euler(90, 0, 0);
        ring?.Transform.LocalScale = new Vector3(2 * reach, 2 * reach, 1);
        ring?.Transform.Position = place.WithY(Height);
        return ring;
    }
}
