namespace Tunora;

/// <summary>The library's own ears. While they are active no other listener is; the game's comes back when they go.</summary>
public sealed class TnAudioListener : Component
{
    private AudioListener? _audioListener;
    private AudioListener? _disabledListener;

    public Vector3 position { get => Transform.Position; set => Transform.Position = value; }

    /// <summary>Setting it puts the listener at the parent's origin.</summary>
    public Transform? parent
    {
        get => Transform.Parent;
        set
        {
            Transform.SetParent(value, keepWorldPlacement: false);
            Transform.NormalizeLocal();
        }
    }

    /// <summary>Setting it activates or deactivates the whole object.</summary>
    public bool enabled { get => Enabled; set => SceneObject.Active = value; }

    protected override void OnAwake() => _audioListener = SceneObject.Get<AudioListener>();

    protected override void OnEnabled() => DisableOtherListener();

    protected override void OnDisabled() => EnableOtherListener();

    private void DisableOtherListener()
    {
        foreach (var other in OtherListeners())
        {
            other.Enabled = false;
            _disabledListener = other;
        }
    }

    private void EnableOtherListener() => (_disabledListener.OrNull() ?? OtherListeners().FirstOrDefault())?.Enabled = true;

    private IEnumerable<AudioListener> OtherListeners() =>
        SceneObject.FindAll<AudioListener>().Where(listener => !ReferenceEquals(listener, _audioListener));
}
