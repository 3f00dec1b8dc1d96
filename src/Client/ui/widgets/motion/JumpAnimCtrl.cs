namespace Arvenhold.Client.UI;

/// <summary>Hops twice and rests. The first hop comes after a random while, so that neighbours do not hop in step.</summary>
public sealed class JumpAnimCtrl : RhythmAnim
{
    /// <summary>Seconds for each way up or down, and for the last way down with its rest.</summary>
    public float delay1 = 0.1f, delay2 = 1.5f;

    public float changeY = 8;

    private float? _groundY;

    public void BeginJump()
    {
        StopJump();
        StartTask(StartJump());
    }

    public void StopJump()
    {
        StopTasks();
        EndBeat();
        if (_groundY is { } ground)
            Transform.LocalPosition = Transform.LocalPosition.WithY(ground);
        _groundY = null;
    }

    protected override void OnStart() => BeginJump();

    protected override void OnDisabled() => StopJump();

    private IEnumerator StartJump()
    {
        yield return Wait.Seconds(delay2 / Chance.Range(1, 10));
        _groundY = Transform.LocalPosition.Y;
        for (int step = 1; ; step = step % 4 + 1)
        {
            var hop = Transform.TweenLocalPosition(Axis.Y, _groundY.Value + step % 2 * changeY, delay1);
            yield return Beat(hop, step == 4 ? delay2 : delay1);
        }
    }
}
