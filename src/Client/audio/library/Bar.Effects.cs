/*
 * Finds or makes the sound listeners, and builds the effects that a caller hands to a single play.
 * The listener getters reach their fields through Bar.bar, so their first use builds the whole
 * library. Each maker returns a new, initialized effect, meant for the effects array of
 * Bar.PlayEffect or Bar.PlayBGM. AudioManager uses the 3D and UI3D kinds for its placed sounds.
 */
namespace Tunora;

// The listeners, and the makers of per-play effects.
public sealed partial class Bar
{
    /// <summary>
    /// Stays null while the scene has no listener of the game's own, so each read of the getter
    /// then searches the scene again.
    /// </summary>
    private AudioListener? _userAudioListener;
    private TnAudioListener? _audioListener;

    /// <summary>The library's own listener, made on demand. While it is active, all others are switched off.</summary>
    public static TnAudioListener audioListener => bar._audioListener = bar._audioListener.OrNull() ?? CreateListener();

    /// <summary>The game's listener: the first that is not the library's.</summary>
    public static AudioListener? userAudioListener => bar._userAudioListener = bar._userAudioListener.OrNull() ??
        SceneObject.FindAll<AudioListener>().Find(listener => listener.SceneObject.Get<TnAudioListener>() == null);

    public static TnAudioEffect3D Effect3D(Transform? trans, float spatialBlend, float dopplerLevel, Curve? customRolloff) =>
        new TnAudioEffect3D().Initialize(trans, spatialBlend, dopplerLevel, customRolloff);

    /// <summary>
    /// Takes the place as a value, so the sound stays where it was put, while the overload with a
    /// transform can follow a moving object.
    /// </summary>
    public static TnAudioEffect3D Effect3D(Vector3 position, float spatialBlend, float dopplerLevel, Curve? customRolloff) =>
        new TnAudioEffect3D().Initialize(position, spatialBlend, dopplerLevel, customRolloff);

    /// <summary>
    /// The transform must be given, though the camera may be missing. AudioManager.PlayClipUI3D
    /// passes a position instead, and plays without this effect when the element is gone.
    /// </summary>
    public static TnAudioEffectUI3D EffectUI3D(Transform trans, Camera? camera, float spatialBlend, float minRolloff) =>
        new TnAudioEffectUI3D().Initialize(trans, camera, spatialBlend, minRolloff);

    public static TnAudioEffectUI3D EffectUI3D(Vector3 position, Camera? camera, float spatialBlend, float minRolloff) =>
        new TnAudioEffectUI3D().Initialize(position, camera, spatialBlend, minRolloff);

    public static TnAudioEffectRandomPitch EffectRandomPitch(float offsetFrom, float offsetTo) =>
        new TnAudioEffectRandomPitch().Initialize(offsetFrom, offsetTo);

    public static TnAudioEffectOverrideVolume EffectOverrideVolume(float volume) =>
        new TnAudioEffectOverrideVolume().Initialize(volume);

    public static TnAudioEffectOverridePitch EffectOverridePitch(float pitch) =>
        new TnAudioEffectOverridePitch().Initialize(pitch);

    public static TnAudioEffectOverridePriority EffectOverridePriority(int priority) =>
        new TnAudioEffectOverridePriority().Initialize(priority);

    /// <summary>
    /// The filter makers take a callback over the filter itself instead of plain numbers, and null
    /// is accepted. They return the base type, which is what the effects arrays hold.
    /// </summary>
    public static TnAudioEffect EffectChorus(Action<ChorusFilter>? modifier) => new TnAudioEffectChorus().Initialize(modifier);

    public static TnAudioEffect EffectEcho(Action<EchoFilter>? modifier) => new TnAudioEffectEcho().Initialize(modifier);

    public static TnAudioEffect EffectReverb(Action<ReverbFilter>? modifier) => new TnAudioEffectReverb().Initialize(modifier);

    public static TnAudioEffect EffectLowPass(Action<LowPassFilter>? modifier) => new TnAudioEffectLowPass().Initialize(modifier);

    public static TnAudioEffect EffectHighPass(Action<HighPassFilter>? modifier) =>
        new TnAudioEffectHighPass().Initialize(modifier);

    /// <summary>
    /// As a child of the root, the listener lives across scenes with it. The TnAudioListener beside
    /// the AudioListener is also the mark by which userAudioListener passes this object over.
    /// </summary>
    private static TnAudioListener CreateListener()
    {
        var home = new SceneObject("AudioListener", bar.Transform);
        home.Add<AudioListener>();
        return home.Add<TnAudioListener>();
    }
}
