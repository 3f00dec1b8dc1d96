namespace Arvenhold.Client.UI;

/// <summary>Lets a copy of a model swell and fade over it, once. The component then takes itself off. For scripts only.</summary>
public sealed class ScaleFadeModel : Component
{
    private const float StartAlpha = 0.8f, NextAlpha = -1;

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

    /// <param name="alphaOrigin">-1 takes off what a frame fades by.</param>
    public void setColor(IReadOnlyList<Renderer> renders, float alphaOrigin)
    {
        foreach (var material in renders.Select(render => render.Material))
        {
            float alpha = alphaOrigin == NextAlpha ? material.Color.A - Clock.Delta * ColorSpeed : alphaOrigin;
            material.Color = material.Color.WithAlpha(Math.Max(alpha, 0));
        }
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

        setColor(renders, StartAlpha);
        while (copy != null && renders.Count > 0 && renders[0].Material.Color.A > 0)
        {
            setColor(renders, NextAlpha);
            copy.Transform.LocalScale += new Vector3(Clock.Delta * ScaleSpeed);
            yield return null;
        }
        Remove();
    }
}
