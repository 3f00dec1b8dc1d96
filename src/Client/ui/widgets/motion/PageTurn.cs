namespace Arvenhold.Client.UI;

/// <summary>Turns a page of a book by swinging its half over the spine. A turn that is cut off by hiding is finished at once.</summary>
public sealed class PageTurn : Component
{
    private const int DegreesPerFrame = 10;

    /// <summary>The halves' usual parent and the spine, which stand at the same point.</summary>
    public Transform FlipPageTrans = null!, RotationPoint = null!;

    public SceneObject LeftPart = null!, RightPart = null!, LeftBack = null!, RightBack = null!;

    private Action? _onTurned;

    public bool IsTurning => _onTurned != null;

    /// <param name="value">-1 turns back and 1 onward.</param>
    /// <param name="onTurned">Shows the new double page. Not called for a turn that is asked for during another.</param>
    public void Turn(int value, Action onTurned)
    {
        if (IsTurning)
            return;
        _onTurned = onTurned;
        if (IsActiveAndEnabled)
            StartTask(Swing(value));
        else
            Finish();
    }

    protected override void OnDisabled()
    {
        if (IsTurning && !SceneObject.IsDestroyed)
            Finish();
    }

    private IEnumerator Swing(int value)
    {
        var (half, back) = value < 0 ? (LeftPart, LeftBack) : (RightPart, RightBack);
        AudioManager.PlayClip("BuildOut/Sounds/UI/ui_pageturn.asset");
        half.Transform.SetParent(RotationPoint, keepWorldPlacement: false);
        back.Transform.SetAsLastSibling();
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
        RotationPoint.LocalRotation = Quaternion.Identity;
        LeftBack.Active = RightBack.Active = false;
        LeftPart.Transform.SetParent(FlipPageTrans, keepWorldPlacement: false);
        RightPart.Transform.SetParent(FlipPageTrans, keepWorldPlacement: false);
        var onTurned = _onTurned;
        _onTurned = null;
        onTurned?.Invoke();
    }
}
