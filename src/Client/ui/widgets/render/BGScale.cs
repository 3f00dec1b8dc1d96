namespace Arvenhold.Client.UI;

/// <summary>
/// Enlarges a background that was painted 1.7 times as wide as high until it covers the screen.
/// For scripts only.
/// </summary>
public sealed class BGScale : Component
{
    private const float PaintedAspect = 1.7f;

    public static float ScaleFor(float aspect) => Math.Max(PaintedAspect / aspect, aspect / PaintedAspect);

    protected override void OnStart() => Transform.LocalScale = new Vector2(ScaleFor(Screen.Size.X / Screen.Size.Y)).WithZ(1);
}
