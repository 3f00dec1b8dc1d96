/*
 * Runs a value between two ends over a duration and has UpdateMatValue write it to the material.
 * Play starts a run through BeginPlay; OnUpdate moves it on through Advance and, for the repeating
 * loop types, waits out the interval before the next run. isPlay is true only during a run, while
 * the base class's isStop tells a pause from a stop. The sound's source is set up in OnAwake, and
 * each run starts it after its delay.
 */
using Tunora;

namespace Arvenhold.Client.UI.UIEffect;

public enum LoopType { Once, Loop, PingPong, PingPongOnce }

/// <summary>An effect whose value runs from one end to the other in a given time, once or again after each pause.</summary>
public abstract class UIEffectOnce : UIEffectBase
{
    public LoopType loopType;
    public float duration = 1;

    /// <summary>The pause between two plays.</summary>
    public float interval = 1;

    public bool useSound;
    public TnAudioClip? effectSound;

    /// <summary>Of the sound: how long after each play's beginning it comes, and how loud.</summary>
    public float delayTime, volume = 1;

    private AudioSource? audioSource;
    private float _playTime, _interval;
    private float _from, _to = 1;

    public bool isPlay { get; private set; }

    public float changeValue { get; private set; }

    private bool ComesBack => loopType is LoopType.PingPong or LoopType.PingPongOnce;

    public override void Play()
    {
        base.Play();
        BeginPlay();
    }

    public override void Stop()
    {
        base.Stop();
        // Cancels a sound still waiting for its delay. Clearing isPlay alone would look like a
        // pause between runs; isStop, set by the base, keeps OnUpdate from starting another.
        StopTasks();
        isPlay = false;
    }

    /// <summary>
    /// From 0 to 1 in 2 seconds, time 0.5 gives 0.25 one way, but 0.5 there and back, which peaks
    /// at 1 second. A duration of zero or less counts as a finished run, which avoids dividing by
    /// zero.
    /// </summary>
    public float CalculateChangValue(float time)
    {
        float share = duration > 0 ? time / duration : 1;
        return float.Lerp(_from, _to, ComesBack ? 1 - Math.Abs(1 - 2 * share) : share);
    }

    protected void SetFromAndToValue(float from, float to)
    {
        _from = from;
        _to = to;
    }

    /// <summary>Whether the value stays as it is, instead of being played.</summary>
    protected virtual bool IsSteady => false;

    protected override void OnAwake() => CheckEffectSound();

    protected override void OnUpdate()
    {
        if (IsSteady)
            base.OnUpdate();
        else if (isPlay)
            Advance();
        else if (!isStop && loopType is LoopType.Loop or LoopType.PingPong && (_interval += Clock.Delta) > interval)
            BeginPlay();
    }

    private void BeginPlay()
    {
        isPlay = true;
        _playTime = 0;
        _interval = 0;
        PlayEffectSound();
    }

    private void Advance()
    {
        // Taken before time is added, so a run's first step is computed for time 0. The step that
        // passes the duration shows the end state instead.
        changeValue = CalculateChangValue(_playTime);
        _playTime += Clock.Delta;
        if (_playTime > duration)
        {
            isPlay = false;
            SetEndState();
        }
        else
        {
            UpdateMatValue(updateAll: true);
        }
    }

    /// <summary>Shows what a play leaves behind.</summary>
    protected void SetEndState()
    {
        changeValue = ComesBack ? _from : _to;
        UpdateMatValue(updateAll: true);
    }

    private void PlayEffectSound()
    {
        if (useSound && audioSource != null && SceneObject.IsActiveInTree)
            StartTask(WaitAndPlay(audioSource));

        IEnumerator WaitAndPlay(AudioSource source)
        {
            yield return Wait.Seconds(delayTime);
            source.Play();
        }
    }

    private void CheckEffectSound()
    {
        // Has to come first: it points audioSource at a source already on the object, so that one
        // is added only when there is none. The settings below are copied once, so later changes
        // to volume do not reach the source.
        RemoveExcessAudioSource();
        if (effectSound == null)
            return;
        audioSource ??= SceneObject.Add<AudioSource>();
        audioSource.PlayOnAwake = false;
        audioSource.Output = Bar.GetGroup(effectSound.groupTag).mixerGroup;
        audioSource.Clip = effectSound.clip;
        audioSource.Volume = volume;
        audioSource.Pitch = effectSound.pitch;
        audioSource.Priority = effectSound.priority;
    }

    /// <summary>Keeps the source that the sound needs, if there is one already.</summary>
    private void RemoveExcessAudioSource()
    {
        var audios = SceneObject.GetAll<AudioSource>();
        audioSource = effectSound == null ? null : audios.FirstOrDefault();
        RemoveAudioSource(audios, startIndex: effectSound == null ? 0 : 1);
    }

    private static void RemoveAudioSource(List<AudioSource> audios, int startIndex)
    {
        foreach (var source in audios.Skip(startIndex))
            source.Remove();
    }
}
