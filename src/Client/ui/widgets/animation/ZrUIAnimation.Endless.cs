/*
 * Builds the tweens that shake, jump, breathe, float or flash an element. Build picks one, and
 * PlayAnimation keeps it so that StopAnimation can end it. Except for a jump without IsLoop, they
 * are chains from Endless that repeat until killed.
 */
namespace Arvenhold.Client.UI;

// The motions that draw the eye. None of them calls back.
public sealed partial class ZrUIAnimation
{
    private const float ShakeDegrees = 30;
    private const float JumpHeight = 20;
    private const float FloatReach = 20;
    private const float FloatSeconds = 2;

    private Tween ShakeAnimation()
    {
        SetEff();
        return Endless()
            .Append(Transform.ShakeRotation(1, new Vector3(0, 0, ShakeDegrees), fadeOut: false))
            .AppendPause(LoopInterval);
    }

    private Tween JumpAnimation()
    {
        SetEff();
        var jump = Transform.JumpInPlace(JumpHeight, 1, AnimationDuration);
        return SetEaseOrCurve(IsLoop ? Endless().Append(jump).AppendPause(LoopInterval) : jump);
    }

    /// <summary>
    /// Scales are absolute and the pace is even: 1 to 1.2 in one second, to 0.8 in two, back to 1
    /// in one. AnimationDuration and the chosen ease play no part.
    /// </summary>
    private Tween BreathScaleAnimation()
    {
        SetEff();
        return Endless()
            .Append(Transform.TweenScale(1.2f, 1).WithEase(Ease.Linear))
            .Append(Transform.TweenScale(0.8f, 2).WithEase(Ease.Linear))
            .Append(Transform.TweenScale(1, 1).WithEase(Ease.Linear));
    }

    /// <summary>
    /// Steps down first so that the swing centres on the starting place: from y = 100 it runs
    /// between 80 and 120. A replay centres on wherever the last stop left the element.
    /// </summary>
    private Tween FloatingAnimation()
    {
        Transform.LocalPosition -= FloatReach * Vector3.UnitY;
        return Float(Transform.LocalPosition.Y, 2 * FloatReach, y => Transform.TweenLocalPosition(Axis.Y, y, FloatSeconds));
    }

    private Tween FloatingLeftRightAnimation()
    {
        var rect = SceneObject.GetOrAdd<UIRect>();
        rect.AnchoredPosition -= FloatReach * Vector2.UnitX;
        return Float(rect.AnchoredPosition.X, 2 * FloatReach, x => rect.TweenAnchoredPosition(Axis.X, x, FloatSeconds));
    }

    private Tween FloatingRightLeftAnimation()
    {
        Transform.LocalPosition += FloatReach * Vector3.UnitX;
        return Float(Transform.LocalPosition.X, -2 * FloatReach, x => Transform.TweenLocalPosition(Axis.X, x, FloatSeconds));
    }

    private Tween FlashAnimation()
    {
        var group = GroupAt(0);
        return ThereAndBack(0, 1, alpha => group.TweenAlpha(alpha, 1));
    }

    /// <summary>
    /// Callers shift the element first and pass the shifted coordinate as start; a negative way
    /// swings towards the lower side.
    /// </summary>
    private Tween Float(float start, float way, Func<float, Tween> tweenTo)
    {
        SetEff();
        return ThereAndBack(start, start + way, tweenTo);
    }

    /// <summary>
    /// The second leg ends where the first began, so rounds join without a jump.
    /// </summary>
    private Tween ThereAndBack(float start, float end, Func<float, Tween> tweenTo) =>
        Endless().Append(tweenTo(end).WithEase(Ease.InOutQuad)).Append(tweenTo(start).WithEase(Ease.InOutQuad));

    private TweenChain Endless() => Tween.Chain().WithLoops(Tween.Endless).WithTarget(Transform);

    private void SetEff()
    {
        // One effect serves all replays; StopAnimation leaves it in place.
        if (Effect == null || _currentEff != null)
            return;

        _currentEff = Effect.Instantiate(Transform);
        _currentEff.Transform.NormalizeLocal();
        _currentEff.Transform.SetAsFirstSibling();
    }
}
