namespace Arvenhold.Client.Collection;

/// <summary>
/// Turns a page of any book, by swinging one half of it over the spine. It goes beside the book's own component.
/// </summary>
public sealed class PageTurn : Component
{
    private const int DegreesPerFrame = 10;

    /// <summary>The halves' usual parent, and the spine. Both stand at the same point.</summary>
    public Transform FlipPageTrans = null!, RotationPoint = null!;

    public SceneObject LeftPart = null!, RightPart = null!, LeftBack = null!, RightBack = null!;

    private Action? _onTurned;

    public bool IsTurning => _onTurned != null;

    /// <summary>
    /// Ignored during a turn. One that is cut off by the book's being hidden is over when the book is shown again.
    /// </summary>
    /// <param name="value">-1 turns back, 1 onward.</param>
    public void Turn(int value, Action onTurned)
    {
        if (IsTurning || value == 0)
            return;
        _onTurned = onTurned;
        StartTask(Swing(value));
    }

    /// <summary>Gives a turn up, without its callback.</summary>
    public void Stop()
    {
        StopTasks();
        LayFlat();
        _onTurned = null;
    }

    protected override void OnEnabled()
    {
        if (IsTurning)
            Finish();
    }

    private IEnumerator Swing(int value)
    {
        var (half, back) = value < 0 ? (LeftPart, LeftBack) : (RightPart, RightBack);
        AudioManager.PlayClip("BuildOut/Sounds/UI/ui_pageturn.asset");
        half.Transform.SetParent(RotationPoint, keepWorldPlacement: false);
        for (int angle = 0; angle <= 180; angle += DegreesPerFrame)
        {
            RotationPoint.LocalEulerAngles = new Vector3(0, value * angle, 0);
            back.Active = angle > 90;
            yield return null;
        }
        Finish();
    }

    private void Finish()
    {
        var onTurned = _onTurned;
        LayFlat();
        _onTurned = null;
        onTurned?.Invoke();
    }

    private void LayFlat()
    {
        RotationPoint.LocalRotation = Quaternion.Identity;
        LeftBack.Active = RightBack.Active = false;
        LeftPart.Transform.SetParent(FlipPageTrans, keepWorldPlacement: false);
        RightPart.Transform.SetParent(FlipPageTrans, keepWorldPlacement: false);
    }
}
