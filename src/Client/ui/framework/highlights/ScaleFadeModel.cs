namespace Arvenhold.Client.UI;

/// <summary>Lets a copy of a model swell and fade over it, once. The component then takes itself off.</summary>
public sealed class ScaleFadeModel : Component
{
    private const float StartAlpha = 0.8f;

    /// <summary>Alpha lost, and scale gained, each second.</summary>
    public float ColorSpeed = 0.75f, ScaleSpeed = 2.5f;

    private SceneObject? _copy;

    public bool IsPlaying => _copy != null;

    public static ScaleFadeModel Get(SceneObject go) => go.GetOrAdd<ScaleFadeModel>();

    /// <returns>The copy, or none while an effect runs.</returns>
    public SceneObject? StartFade()
    {
        if (IsPlaying || !SceneObject.IsActiveInTree)
            return null;
        var copy = _copy = CloneBackground();
        StartTask(Fade(copy));
        return copy;
    }

    protected override void OnDisabled() => _copy.OrNull()?.Destroy();

    private SceneObject CloneBackground()
    {
        var copy = SceneObject.Copy(Transform.Parent);
        copy.Name = "effect";
        return copy;
    }

    private IEnumerator Fade(SceneObject copy)
    {
        var renders = copy.GetAllInChildren<Renderer>();
        foreach (var render in renders.Where(render => render.Shader.Blending is Blending.Opaque or Blending.Cutout))
            render.Shader = Shader.Find("Legacy Shaders/Transparent/Diffuse");

        for (float alpha = StartAlpha; alpha > 0 && renders.Count > 0 && copy != null;)
        {
            alpha -= Clock.Delta * ColorSpeed;
            foreach (var render in renders)
                render.Material.Color = render.Material.Color.WithAlpha(Math.Max(alpha, 0));
            copy.Transform.LocalScale += new Vector3(Clock.Delta * ScaleSpeed);
            yield return null;
        }
        Remove();
    }
}
