namespace Arvenhold.Engine;

/// <summary>
/// The walkable ground: a rectangle in x and z around this object's position, in world units. Fixed obstacles are children
/// with a <see cref="NavigationCut"/>. Of several fields, the one enabled last counts.
/// </summary>
public sealed class NavigationField : Component
{
    public Vector2 Size = new(200, 200);

    protected override void OnEnabled() => Navigation.Current.Fields.Add(this);

    protected override void OnDisabled() => Navigation.Current.Fields.Remove(this);
}
