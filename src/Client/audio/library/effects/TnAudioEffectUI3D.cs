namespace Tunora;

/// <summary>Places a sound as if the screen hung before the game's listener: full at its centre, faintest in a corner.</summary>
public sealed class TnAudioEffectUI3D : TnAudioEffect
{
    private const float CornerFactor = 1.41421f;

    private static readonly float Depth = Screen.Size.Length() * 0.5f;

    // The screen has one size, so all plays of one minimum share their curve.
    private static readonly Dictionary<float, Curve> CurvesByMinimum = [];

    private Vector3 _position;
    private Camera? _camera;
    private float _spatialBlend;
    private float _minRolloff;

    /// <summary>Takes the element's place now; the sound does not follow it.</summary>
    public TnAudioEffectUI3D Initialize(Transform trans, Camera? camera, float spatialBlend, float minRolloff) =>
        Initialize(trans.Position, camera, spatialBlend, minRolloff);

    public TnAudioEffectUI3D Initialize(Vector3 worldPosition, Camera? camera, float spatialBlend, float minRolloff)
    {
        _position = worldPosition;
        _camera = camera;
        _spatialBlend = spatialBlend;
        _minRolloff = minRolloff;
        return this;
    }

    public override void OnBeforePlay(TnAudioClip clip, TnAudioSource source)
    {
        if (Bar.userAudioListener is not { } listener)
            return;

        var onScreen = _camera == null ? _position.XY : _camera.WorldToScreen(_position).XY;
        source.position = listener.Transform.Position + new Vector3(onScreen - Screen.Size * 0.5f, Depth);
        source.audioSource.SpatialBlend = _spatialBlend;
        if (!CurvesByMinimum.TryGetValue(_minRolloff, out var curve))
        {
            curve = Curve.Through(new Vector2(Depth, 1), new Vector2(Depth * CornerFactor, _minRolloff));
            CurvesByMinimum[_minRolloff] = curve;
        }
        TnAudioEffect3D.SetCustomRolloff(source.audioSource, curve);
    }

    public override void OnStop(TnAudioClip clip, TnAudioSource source)
    {
        source.audioSource.SpatialBlend = 0;
        source.audioSource.MaxDistance = AudioSource.DefaultMaxDistance;
        source.audioSource.Rolloff = Rolloff.Logarithmic;
    }
}
