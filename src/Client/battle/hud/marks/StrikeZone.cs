namespace BattleLogic;

/// <summary>
/// Warns of a spell that is about to strike an area. Its edge is seen from the first moment, also through those who stand there,
/// and the spell strikes when the area is filled. If it strikes again and again, its area lies on the ground from then on.
/// </summary>
public sealed class StrikeZone : Component
{
    public const string Path = "BuildOut/BattlePrefabs/Indicator/StrikeZone";

    /// <summary>A wider area has a thicker edge, which is as plain when it is paler.</summary>
    private const float StrongUpTo = 32;

    public RawImage Edge = null!, Filling = null!;

    /// <returns>Pooled: give it back with <see cref="ObjectPoolManager.DestroyPooled"/>.</returns>
    public static SceneObject? Show(Vector3 middle, float radius, Color color, float seconds)
    {
        if (ZrResourcesHelper.LoadAndInstantiate(Path + ".prefab", pooled: true, logFail: false) is not { } shown)
            return null;
        shown.Transform.Position = middle.WithY(0.3f);
        shown.Transform.LocalRotation = Quaternion.Euler(90, 0, 0);
        shown.Transform.LocalScale = new Vector3(2 * radius, 2 * radius, 1);
        shown.Get<StrikeZone>()!.Begin(color, Math.Min(1, StrongUpTo / radius), seconds);
        return shown;
    }

    private void Begin(Color color, float strength, float seconds)
    {
        var canvas = SceneObject.Get<Canvas>()!;
        canvas.IgnoresDepth = true;
        Edge.Color = color.WithAlpha(strength);
        Filling.Color = color;
        Filling.Transform.KillTweens();
        Filling.Transform.LocalScale = Vector3.Zero;
        Filling.Transform.TweenScale(1, Math.Max(0, seconds)).WithEase(Ease.Linear)
            .OnComplete(() => canvas.IgnoresDepth = false);
    }
}
