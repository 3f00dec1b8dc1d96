namespace Arvenhold.Client.Collection;

/// <summary>
/// Turns a page of any book, by swinging one half of it over the spine. It goes beside the book's own component. In Persian and
/// Arabic the right half comes first: what is named left lies at the right there.
/// </summary>
public sealed class PageTurn : Component
{
    private const int DegreesPerFrame = 10;
    private static readonly Vector2 Mirrored = new(-1, 1);

    /// <summary>The halves' usual parent, and the spine. Both stand at the same point.</summary>
    public Transform FlipPageTrans = null!, RotationPoint = null!;

    public SceneObject LeftPart = null!, RightPart = null!, LeftBack = null!, RightBack = null!;

    /// <summary>The buttons that turn the pages.</summary>
    public SceneObject Previous = null!, Next = null!;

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

    protected override void OnAwake()
    {
        if (!ZrLanguage.isRightToLeft)
            return;
        foreach (var half in new[] { LeftPart, RightPart })
        {
            half.Rect!.AnchoredPosition *= Mirrored;
            foreach (var child in half.Transform.Children)
            {
                // The paper is darker at the spine. What lies on it is not turned round.
                if (child.SceneObject.Name is "Leaf" or "Back")
                    child.LocalScale *= new Vector3(Mirrored, 1);
                else
                    child.SceneObject.Rect!.AnchoredPosition *= Mirrored;
            }
        }
        foreach (var arrow in new[] { Previous, Next })
        {
            arrow.Rect!.AnchoredPosition *= Mirrored;
            arrow.Transform.LocalScale *= new Vector3(Mirrored, 1);
        }
    }

    protected override void OnEnabled()
    {
        if (IsTurning)
            Finish();
    }

    private IEnumerator Swing(int value)
    {
        var (half, back) = value < 0 ? (LeftPart, LeftBack) : (RightPart, RightBack);
        int side = ZrLanguage.isRightToLeft ? -value : value;
        AudioManager.PlayClip("BuildOut/Sounds/UI/ui_pageturn.asset");
        half.Transform.SetParent(RotationPoint, keepWorldPlacement: false);
        for (int angle = 0; angle <= 180; angle += DegreesPerFrame)
        {
            RotationPoint.LocalEulerAngles = new Vector3(0, side * angle, 0);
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
