namespace Arvenhold.Engine;

/// <summary>
/// While enabled, takes a circle or a rectangle around its object out of the walkable ground. It moves with the object;
/// its measures are world units whatever the object's scale and rotation.
/// </summary>
public sealed class NavigationCut : Component
{
    public float Radius = 1;

    /// <summary>Extent in x and z. When set, the cut is this rectangle instead of the circle.</summary>
    public Vector2 Size;

    internal Obstacle Obstacle => Size == Vector2.Zero
        ? new Obstacle(Transform.Position.XZ, new Vector2(Radius), IsRound: true)
        : new Obstacle(Transform.Position.XZ, Size / 2, IsRound: false);

    protected override void OnEnabled() => Navigation.Current.Cuts.Add(this);

    protected override void OnDisabled() => Navigation.Current.Cuts.Remove(this);
}
