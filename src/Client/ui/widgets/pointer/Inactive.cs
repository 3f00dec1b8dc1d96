namespace Arvenhold.Client.UI;

/// <summary>Switches its object off as soon as it has woken. For scripts only.</summary>
public sealed class Inactive : Component
{
    protected override void OnAwake() => SceneObject.Active = false;
}
