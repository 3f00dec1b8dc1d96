namespace Tunora;

/// <summary>Places a sound in the world. Without a curve of its own it takes that of the zone in which it starts.</summary>
public sealed class TnAudioEffect3D : TnAudioEffect
{
    private Transform? _trans;
    private Vector3 _position;
    private float _spatialBlend;
    private float _dopplerLevel;
    private Curve? _rolloff;

    public TnAudioEffect3D Initialize(Transform? trans, float spatialBlend, float dopplerLevel, Curve? rolloff)
    {
        Initialize(Vector3.Zero, spatialBlend, dopplerLevel, rolloff);
        _trans = trans;
        return this;
    }

    public TnAudioEffect3D Initialize(Vector3 position, float spatialBlend, float dopplerLevel, Curve? rolloff)
    {
        _trans = null;
        _position = position;
        _spatialBlend = spatialBlend;
        _dopplerLevel = dopplerLevel;
        _rolloff = rolloff;
        return this;
    }

    public static void SetCustomRolloff(AudioSource audioSource, Curve curve)
    {
        if (curve.Keys.Count > 0)
            audioSource.MaxDistance = curve.Keys[^1].Time;
        audioSource.Rolloff = Rolloff.Custom;
        audioSource.RolloffCurve = curve;
    }

    public override void OnBeforePlay(TnAudioClip clip, TnAudioSource source)
    {
        // Below an inactive object the source would never get another frame, so there it only takes the place.
        if (_trans != null && _trans.SceneObject.IsActiveInTree)
            source.parent = _trans;
        else
            source.position = _trans == null ? _position : _trans.Position;
        source.audioSource.SpatialBlend = _spatialBlend;
        source.audioSource.DopplerLevel = _dopplerLevel;

        _rolloff ??= TnRolloffZone.FindRolloffZone(source.position)?.rolloffCurve;
        if (_rolloff != null)
            SetCustomRolloff(source.audioSource, _rolloff);
    }

    public override void OnStop(TnAudioClip clip, TnAudioSource source)
    {
        source.audioSource.SpatialBlend = 0;
        source.audioSource.DopplerLevel = 1;
        source.audioSource.MaxDistance = AudioSource.DefaultMaxDistance;
        if (_rolloff != null)
            source.audioSource.Rolloff = Rolloff.Logarithmic;
    }
}
