/*
 * Shows effects on the board first and then the same kinds of things on a screen. The orbit turns
 * from the start, a step sends a missile across the field, and the last step swaps the board for
 * the backdrop.
 */
namespace Arvenhold.Game.Gallery;

/// <summary>Particles, lines, trails and text in the world, then the effects of a screen.</summary>
public sealed class EffectsPage : BoardPage
{
    protected override void Furnish()
    {
        var orbit = Instantiate("Gallery/Drawing/Effects", Board).Child("Orbit")!.Transform;
        // Linear easing and a full 360 degrees hide the seam between two rounds.
        Tween.Between(0, 360, 1.4f, yaw => orbit.LocalRotation = Quaternion.Euler(new Vector3(0, yaw, 0)))
            .WithEase(Ease.Linear).WithLoops(Tween.Endless).WithTarget(orbit);

        Step("a missile", () =>
        {
            var missile = Instantiate("BuildOut/Art/Effect/Attack/Fireball", Board).Transform;
            missile.Position = new Vector3(-90, 10, -72);
            missile.TweenPosition(Axis.X, 30, 1).WithEase(Ease.Linear);
        });
        Step("on a screen", () =>
        {
            // The board takes its camera with it, and the backdrop, which the base class had
            // turned off, comes back.
            Board.SceneObject.Active = false;
            Backdrop.Active = true;
            Show("BuildIn/Effects/Embers");
            Show("BuildIn/Effects/Twinkle").Transform.LocalPosition = new Vector3(-500, 0, 0);
            // The burst follows 0.4 seconds after the others.
            Tween.After(0.4f, () => Show("BuildIn/Effects/Burst"));
        });
    }
}
