/*
 * Runs an endless loop in which each link starts the next: ScaleBig's tween ends in ScaleSmall,
 * whose end starts starRotation, which calls ScaleBig again. Setting SetAnim breaks the loop
 * wherever it stands, restores the starting pose and, if true, begins anew; disabling the
 * component sets it to false.
 */
namespace Arvenhold.Client.Shop;

/// <summary>Makes a chest's icon restless: it swells, shrinks back, rocks for a second, rests, and begins again.</summary>
public sealed class BoxAnimCtrl : Component
{
    private const float BigFactor = 1.5f, StepSeconds = 0.1f;
    private const int RockingSteps = 10;

    public Vector3 RockVec = new(0, 0, 340), InitVec = new(0, 0, 359);

    /// <summary>The seconds of rest between two rounds.</summary>
    public float NextTime = 2;

    private Vector3 _startScale;

    public bool isPlayAnim { get; private set; }

    public bool SetAnim
    {
        set
        {
            // The loop is now a tween, now a task, so both must be stopped, or setting true twice
            // would leave two loops running.
            StopTasks();
            Transform.KillTweens();
            isPlayAnim = value;
            Transform.LocalScale = _startScale;
            Transform.LocalEulerAngles = InitVec;
            if (value)
                ScaleBig();
        }
    }

    public void ScaleSmall() => Transform.TweenScale(_startScale, StepSeconds).OnComplete(() => StartTask(starRotation()));

    protected override void OnAwake() => _startScale = Transform.LocalScale;

    protected override void OnDisabled() => SetAnim = false;

    private void ScaleBig() => Transform.TweenScale(_startScale * BigFactor, StepSeconds).OnComplete(ScaleSmall);

    private IEnumerator starRotation()
    {
        for (int step = 0; step < RockingSteps; step++)
        {
            // Steps count from 0, so the last one, 9, is odd and the icon rests at InitVec.
            Transform.LocalEulerAngles = step % 2 == 0 ? RockVec : InitVec;
            yield return Wait.Seconds(StepSeconds);
        }
        yield return Wait.Seconds(NextTime);
        ScaleBig();
    }
}
