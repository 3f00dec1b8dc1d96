namespace Arvenhold.Client.Collection;

// A page is turned by swinging its half of the book over the spine.
public sealed partial class SageBookHandBookCtrl
{
    private const int DegreesPerFrame = 10;
    private const float CardsFadeSeconds = 0.15f;

    public Transform FlipPageTrans = null!, RotationPoint = null!;
    public SceneObject LeftPart = null!, RightPart = null!, LeftBack = null!, RightBack = null!;

    private TaskHandle? _turn;

    public void OnClickPreBtn() => CheckPageCardInfo(-1);

    public void OnClickNextBtn() => CheckPageCardInfo(1);

    /// <param name="value">-1 turns back, 1 onward, and 0 draws the double page anew. Ignored during a turn.</param>
    public void CheckPageCardInfo(int value)
    {
        if (_turn != null)
            return;
        if (value == 0)
            refreshFlipPageInfo(0);
        else if (HasPage(_curPageIndex + value))
            _turn = StartTask(flipPageAni(value));
    }

    private IEnumerator flipPageAni(int value)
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

        LayFlat();
        if (IsLoggedOut)
            yield break;
        refreshFlipPageInfo(value);
        foreach (var cards in (GridLayout[])[LeftCardContainer, RightCardContainer])
        {
            var group = cards.SceneObject.GetOrAdd<AlphaGroup>();
            group.Alpha = 0;
            group.TweenAlpha(1, CardsFadeSeconds);
        }
    }

    private void StopTurning()
    {
        if (_turn == null)
            return;
        StopTask(_turn);
        LayFlat();
    }

    // The spine and the halves' usual parent stand at the same point.
    private void LayFlat()
    {
        _turn = null;
        RotationPoint.LocalRotation = Quaternion.Identity;
        LeftBack.Active = RightBack.Active = false;
        LeftPart.Transform.SetParent(FlipPageTrans, keepWorldPlacement: false);
        RightPart.Transform.SetParent(FlipPageTrans, keepWorldPlacement: false);
    }
}
