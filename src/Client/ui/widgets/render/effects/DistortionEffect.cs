namespace Arvenhold.Client.UI.UIEffect;

/// <summary>Bends the picture or text beside it, like heat over a fire or a flag in the wind. For scripts only.</summary>
public sealed class DistortionEffect : UIEffectOnce
{
    /// <summary>None keeps the material's own.</summary>
    public Texture? noiseTex;

    /// <summary>The strength at the two ends of a play.</summary>
    public float from = -1, to = 2;

    /// <summary>
    /// The pattern drifts at a steady <see cref="intensity"/>, instead of standing while the strength is played.
    /// </summary>
    public bool openDynamic = true;

    public float speedX = 1, speedY = 1, intensity = 1;

    protected override bool IsSteady => openDynamic;

    protected override void OnAwake()
    {
        base.OnAwake();
        InitMat("BuildOut/Materials/DistortionEffect");
    }

    protected override void OnStart() => ImageDistortion.FitTo(SceneObject.Get<Graphic>(), mat);

    protected override void UpdateMatValue(bool updateAll)
    {
        mat.SetFloat(Distortion.Strength, openDynamic ? intensity : changeValue);
        if (!updateAll)
            return;

        SetFromAndToValue(from, to);
        if (noiseTex != null)
        {
            noiseTex.Repeats = true;
            mat.SetTexture(Distortion.Noise, noiseTex);
        }
        mat.SetFloat(Distortion.SpeedX, speedX);
        mat.SetFloat(Distortion.SpeedY, speedY);
        mat.SetKeyword(Distortion.MovingKeyword, openDynamic);
    }
}
