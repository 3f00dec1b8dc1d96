namespace Arvenhold.Client.UI;

/// <summary>
/// Lets a copy of the picture beside it swell and fade over it, once. The component then takes itself off.
/// For scripts only.
/// </summary>
public sealed class ScaleFadeUI : Component
{
    /// <summary>Alpha lost each second.</summary>
    public float colorSpeed = 2.5f;

    /// <summary>How fast the copy grows, in hundredths of its size a second.</summary>
    public float scaleSpeed = 280;

    private RawImage? _copy;

    public bool isPlaying => _copy != null;

    public static ScaleFadeUI Get(SceneObject go) => go.GetOrAdd<ScaleFadeUI>();

    public void StartFade()
    {
        if (!isPlaying && SceneObject.IsActiveInTree && SceneObject.Get<RawImage>() is { } background)
            StartTask(Fade(_copy = CloneBackground(background)));
    }

    protected override void OnDisabled() => _copy.OrNull()?.SceneObject.Destroy();

    private RawImage CloneBackground(RawImage background)
    {
        var copy = new SceneObject("effect", Transform.Parent).Add<RawImage>();
        copy.Texture = background.Texture;
        copy.Uv = background.Uv;
        copy.Fit = background.Fit;
        copy.Color = background.Color.WithAlpha(1);
        copy.CatchesPointer = false;
        copy.Rect.Size = background.Rect.Size;
        copy.Transform.LocalScale = Transform.LocalScale;
        copy.Transform.Position = Transform.PointToWorld(background.Rect.Area.Center.WithZ(0));
        copy.SceneObject.Add<LayoutItem>().Ignore = true;
        return copy;
    }

    private IEnumerator Fade(RawImage copy)
    {
        var growth = copy.Transform.LocalScale * scaleSpeed / 100;
        while (copy != null && copy.Alpha > 0)
        {
            copy.Alpha = Math.Max(0, copy.Alpha - Clock.Delta * colorSpeed);
            copy.Transform.LocalScale += growth * Clock.Delta;
            yield return null;
        }
        Remove();
    }
}
