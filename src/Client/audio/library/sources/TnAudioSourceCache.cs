namespace Tunora.Internal;

/// <summary>A group's idle sources, inactive below the group's object. The last one put back is the first taken.</summary>
public sealed class TnAudioSourceCache : Component
{
    private readonly Stack<TnAudioSource> _cache = [];
    private TnAudioGroup _audioGroup = null!;

    public void Initialize(TnAudioGroup group) => _audioGroup = group;

    public TnAudioSource Take()
    {
        // A source can come back in the very frame at whose end it is destroyed.
        while (_cache.TryPop(out var source))
        {
            if (source == null)
                continue;
            source.SceneObject.Active = true;
            return source;
        }
        return NewAudioSource();
    }

    public void Put(TnAudioSource source)
    {
        source.Reset();
        source.SceneObject.Active = false;
        source.parent = Transform;
        _cache.Push(source);
    }

    public void Clear()
    {
        while (_cache.TryPop(out var source))
            source.OrNull()?.SceneObject.Destroy();
    }

    /// <summary>It lies at the top of the current scene until it first comes back.</summary>
    public TnAudioSource NewAudioSource()
    {
        var source = new SceneObject(SceneObject.Name).Add<TnAudioSource>();
        source.Initialize(_audioGroup);
        return source;
    }
}
