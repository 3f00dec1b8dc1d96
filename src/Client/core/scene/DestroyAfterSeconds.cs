/*
 * Starts a task with the object that waits the set scaled seconds, then destroys the object
 * carrying the component.
 */
namespace Arvenhold.Client.Core;

public sealed class DestroyAfterSeconds : Component
{
    /// <summary>Scaled seconds from the start.</summary>
    public float sceondsToDes;

    protected override void OnStart() => StartTask(DestroyLater());

    private IEnumerator DestroyLater()
    {
        yield return Wait.Seconds(sceondsToDes);
        SceneObject.Destroy();
    }
}
