namespace Arvenhold.Client.UI.UIEffect;

/// <summary>An effect that puts a material of its own on the control or renderer beside it, and drives it.</summary>
public abstract class UIEffectBase : Component
{
    /// <summary>Whether the effect plays or stops whenever it is switched on.</summary>
    public bool playOnAwake;

    public bool isStop { get; private set; }

    public Material mat { get; private set; } = null!;

    public virtual void Play()
    {
        isStop = false;
        mat.SetKeyword(Distortion.OnKeyword, true);
        UpdateMatValue(updateAll: true);
    }

    public virtual void Stop()
    {
        isStop = true;
        mat.SetKeyword(Distortion.OnKeyword, false);
    }

    /// <param name="updateAll">False writes only the value that is animated.</param>
    protected abstract void UpdateMatValue(bool updateAll);

    protected void InitMat(string matPaht)
    {
        mat = new Material(ZrResources.Load<Material>(matPaht)!);
        SetRenderTarget(mat, enabelText: SceneObject.Get<Text>() != null);
        SceneObject.Get<Graphic>()?.Material = mat;
        SceneObject.Get<Renderer>()?.Material = mat;
        UpdateMatValue(updateAll: true);
    }

    protected override void OnEnabled()
    {
        if (playOnAwake)
            Play();
        else
            Stop();
    }

    protected override void OnUpdate()
    {
        if (!isStop)
            UpdateMatValue(updateAll: false);
    }

    protected override void OnDestroyed() => mat?.Destroy();

    private static void SetRenderTarget(Material mat, bool enabelText)
    {
        mat.SetKeyword(Distortion.TextKeyword, enabelText);
        mat.SetKeyword(Distortion.ImageKeyword, !enabelText);
    }
}
