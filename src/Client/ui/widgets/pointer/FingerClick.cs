namespace Arvenhold.Client.UI;

/// <summary>
/// A pointing finger that presses forward, jumps back and presses again.
/// For scripts only.
/// </summary>
public sealed class FingerClick : Component
{
    private const float Depth = 15;

    public SceneObject Finger = null!;

    public void FingerMove() =>
        Finger.Transform.TweenLocalPosition(Finger.Transform.LocalPosition with { Z = Depth }, 1).WithLoops(Tween.Endless);

    protected override void OnStart() => FingerMove();
}
