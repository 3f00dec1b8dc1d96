namespace BattleLogic;

// What the camera does on the field's gestures. The empty ones are for scripts only.
public partial class BaseCameraController
{
    private const float RailSeconds = 3;

    public float MoveCamaraRatio = 0.14f;

    /// <summary>The line of a drag, where a level has one.</summary>
    public LineRenderer? _railRender;

    public bool CanDragMove { get; set; }

    protected override void OnEnabled()
    {
        BattleFieldGestureBehaviour.OnFingerDown += HandleOnFingerDown;
        BattleFieldGestureBehaviour.OnFingerUp += HandleOnFingerUp;
        BattleFieldGestureBehaviour.OnFingerDragBegin += HandleOnFingerDragBegin;
        BattleFieldGestureBehaviour.OnFingerDragMove += HandleOnFingerDragMove;
        BattleFieldGestureBehaviour.OnFingerDragEnd += HandleOnFingerDragEnd;
        BattleFieldGestureBehaviour.OnFingerIScroll += HandleOnFingerIScroll;
        BattleFieldGestureBehaviour.PinchMove += HandlePinchMove;
    }

    protected override void OnDisabled()
    {
        BattleFieldGestureBehaviour.OnFingerDown -= HandleOnFingerDown;
        BattleFieldGestureBehaviour.OnFingerUp -= HandleOnFingerUp;
        BattleFieldGestureBehaviour.OnFingerDragBegin -= HandleOnFingerDragBegin;
        BattleFieldGestureBehaviour.OnFingerDragMove -= HandleOnFingerDragMove;
        BattleFieldGestureBehaviour.OnFingerDragEnd -= HandleOnFingerDragEnd;
        BattleFieldGestureBehaviour.OnFingerIScroll -= HandleOnFingerIScroll;
        BattleFieldGestureBehaviour.PinchMove -= HandlePinchMove;
    }

    protected virtual void HandleOnFingerDown(PointerEventData data)
    {
    }

    protected virtual void HandleOnFingerUp(PointerEventData eventData)
    {
    }

    protected virtual void HandleOnFingerIScroll(PointerEventData eventData)
    {
        _originalFov = _camera.FieldOfView = Math.Clamp(_camera.FieldOfView + eventData.scrollDelta.Y, MinFOV, MaxFOV);
        _isFocusImmediately = true;
    }

    protected virtual void HandleOnFingerDragBegin(PointerEventData eventData) => IsMovingByGesture = true;

    protected virtual void HandleOnFingerDragMove(PointerEventData eventData)
    {
        if (!CanDragMove || _isFocus || _hasHandleOverCtrl)
            return;
        var pull = -MoveCamaraRatio * new Vector3(eventData.delta.X, 0, eventData.delta.Y * Screen.Width / Screen.Height);
        Transform.Position = boundsPosition(Transform.Position + Quaternion.Euler(Transform.EulerAngles.WithX(0)).Rotate(pull));
    }

    protected virtual void HandleOnFingerDragEnd(PointerEventData eventData)
    {
    }

    protected virtual void HandlePinchMove(float delta, Vector3 pos1, Vector3 pos2)
    {
    }

    private IEnumerator DelayHideLine()
    {
        yield return Wait.Seconds(RailSeconds);
        _railRender?.PointCount = 0;
    }
}
