namespace Arvenhold.Client.UI;

/// <summary>One motion of an element, declared in its template: what it does and when it plays.</summary>
public sealed partial class ZrUIAnimation : Component
{
    public AnimationType ChoseAnimationType = AnimationType.Custom;
    public AnimationPlayType PlayType;

    /// <summary>Chooses between <see cref="MotionEase"/> and <see cref="Curve"/>.</summary>
    public bool IsUseMotionEase = true;

    public Ease MotionEase = Ease.InOutQuad;
    public Curve Curve = new(new CurveKey(0, 0), new CurveKey(1, 1));

    /// <summary>Move and Rotate take <see cref="TargetValue"/> as their end, not as an offset.</summary>
    public bool IsSnapping;

    public Vector3 TargetValue;

    /// <summary>Shown behind the children of an element that shakes, jumps, breathes or floats.</summary>
    public Template? Effect;

    public float AnimationDuration = 0.5f;

    /// <summary>The rest after each shake, and after each jump that repeats.</summary>
    public float LoopInterval = 1;

    /// <summary>Holds back the In types, Move and Rotate; their start state is set before it.</summary>
    public float Delay;

    /// <summary>The In moves run on the world position rather than the local one.</summary>
    public bool IsWordSpace = true;

    /// <summary>The In and Out moves go all the way past the screen's edge, not just by the element's size.</summary>
    public bool IsOutOfScreen;

    /// <summary>Needed in every dialog that can open while a battle is paused.</summary>
    public bool IgnoreTimeScale;

    public bool AutoKillOnDisable = true;

    /// <summary>Jump repeats for ever.</summary>
    public bool IsLoop = true;

    private SceneObject? _currentEff;
    private Tween? _currentTween;
    private Action? _fnishCallBack;

    /// <summary>False for the types that never report an end: whoever waits for one of them waits for ever.</summary>
    public bool CallsBack => ChoseAnimationType is <= AnimationType.DownOut or AnimationType.Move or AnimationType.Rotate;

    /// <summary>Starts from wherever the element is; a motion that is still running is not stopped.</summary>
    public void PlayAnimation() => _currentTween = Build()?.Unscaled(IgnoreTimeScale);

    /// <summary>Leaves the element where it is, without calling back.</summary>
    public void StopAnimation()
    {
        _currentTween?.Kill();
        _currentTween = null;
    }

    /// <summary>Counts from the next <see cref="PlayAnimation"/> on.</summary>
    public void SetAnimationFinishCallBack(Action? fnishCallBack) => _fnishCallBack = fnishCallBack;

    protected override void OnEnabled()
    {
        if (PlayType == AnimationPlayType.AutoPlay && _currentTween == null)
            PlayAnimation();
    }

    protected override void OnDisabled()
    {
        if (AutoKillOnDisable)
            StopAnimation();
    }

    private Tween? Build() => ChoseAnimationType switch
    {
        AnimationType.PopIn => PopInAnimation(),
        AnimationType.FadeIn => FadeInAnimation(),
        AnimationType.LeftIn => LeftInAnimation(),
        AnimationType.RightIn => RightInAnimation(),
        AnimationType.TopIn => TopInAnimation(),
        AnimationType.DownIn => DownInAnimation(),
        AnimationType.PopOut => PopOutAnimation(),
        AnimationType.FadeOut => FadeOutAnimation(),
        AnimationType.LeftOut => LeftOutAnimation(),
        AnimationType.RightOut => RightOutAnimation(),
        AnimationType.TopOut => TopOutAnimation(),
        AnimationType.DownOut => DownOutAnimation(),
        AnimationType.Shake => ShakeAnimation(),
        AnimationType.Jump => JumpAnimation(),
        AnimationType.BreathScale => BreathScaleAnimation(),
        AnimationType.Floating => FloatingAnimation(),
        AnimationType.FloatingLeftRight => FloatingLeftRightAnimation(),
        AnimationType.FloatingRightLeft => FloatingRightLeftAnimation(),
        AnimationType.Move => MoveAnimation(),
        AnimationType.Rotate => RotateAnimation(),
        AnimationType.Flash => FlashAnimation(),
        _ => null,
    };

    private AlphaGroup GroupAt(float alpha)
    {
        var group = SceneObject.GetOrAdd<AlphaGroup>();
        group.Alpha = alpha;
        return group;
    }

    private Tween SetEaseOrCurve(Tween tweener) => IsUseMotionEase ? tweener.WithEase(MotionEase) : tweener.WithEase(Curve);
}
