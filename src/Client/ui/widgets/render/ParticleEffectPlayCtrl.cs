namespace Arvenhold.Client.UI;

/// <summary>Plays the particle effects below an object a counted number of times, by switching it on for their length.</summary>
public sealed class ParticleEffectPlayCtrl : Component
{
    public SceneObject ParticleParent = null!;

    private int _playCount;
    private float? _duration;
    private TaskHandle? _playing;

    /// <summary>Without particle systems, later calls do nothing.</summary>
    public void Init()
    {
        _playCount = 0;
        _duration = ParticleParent.GetAllInChildren<ParticleSystem>(includeInactive: true).Max(system => (float?)system.Duration);
        Stop();
    }

    /// <summary>Breaks off whatever plays, and plays once.</summary>
    public void PlayOnce()
    {
        Stop();
        _playCount = 0;
        PlayEffByAddCount();
    }

    /// <summary>Plays once more after the plays that are still to come.</summary>
    public void PlayEffByAddCount()
    {
        if (_duration is not { } duration || !SceneObject.IsActiveInTree)
            return;
        _playCount++;
        _playing ??= StartTask(Play(duration));
    }

    protected override void OnDisabled() => Stop();

    private void Stop()
    {
        StopTask(_playing);
        _playing = null;
        ParticleParent.OrNull()?.Active = false;
    }

    private IEnumerator Play(float duration)
    {
        while (_playCount > 0)
        {
            ParticleParent.Active = true;
            yield return Wait.Seconds(duration);
            ParticleParent.Active = false;
            _playCount--;
            yield return null;
        }
        _playing = null;
    }
}
