/*
 * Builds the pool debug text anew in each late update while debug is set: the number of pools,
 * then one line per template.
 */
namespace Arvenhold.Client.Core;

public sealed partial class ObjectPoolManager
{
    /// <summary>Shows how many copies wait in each pool.</summary>
    public bool debug;

    private SceneObject? _overlay;

    protected override void OnLateUpdate()
    {
        // Set before the early return, so that clearing debug also hides the overlay.
        _overlay?.Active = debug;
        if (!debug)
            return;

        _overlay ??= LogicUtils.AddSceneObjectChild(SceneObject, "BuildIn/Debug/PoolOverlay");
        var lines = _pools.Values.Select(pool => $"{pool.Template.Name}: {pool.Count}").Prepend("Pools: " + _pools.Count);
        _overlay?.GetInChildren<Text>()?.Value = string.Join('\n', lines);
    }
}
