namespace Arvenhold.Client.UI;

/// <summary>The base of the small endless motions. A task keeps the rhythm, and shows each beat with a tween.</summary>
public abstract class RhythmAnim : Component
{
    private Tween? _beat;

    /// <summary>Plays the tween in place of the last one, and gives the task what to wait for.</summary>
    protected object Beat(Tween tween, float seconds, Ease ease = Ease.InOutSine)
    {
        EndBeat();
        _beat = tween.WithEase(ease);
        return Wait.Seconds(seconds);
    }

    protected void EndBeat() => _beat?.Kill();

    protected override void OnDisabled()
    {
        StopTasks();
        EndBeat();
    }
}
