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

    /// <summary>Whoever is wedged in may walk through it, as through a figure, and not as through a building or a rock.</summary>
    public bool GivesWay;

    internal Obstacle Obstacle =>
        new(Transform.Position.XZ, Size == Vector2.Zero ? new Vector2(Radius) : Size / 2, IsRound: Size == Vector2.Zero)
        {
            GivesWay = GivesWay,
        };

    protected override void OnEnabled() => Navigation.Current.Cuts.Add(this);

    protected override void OnDisabled() => Navigation.Current.Cuts.Remove(this);
}
