namespace Arvenhold.Engine;

/// <summary>Sets a tween or chain up; every call gives it back. Do so before appending it to a chain.</summary>
public static class TweenSettings
{
    extension<T>(T tween) where T : Tween
    {
        /// <summary>Without it a tween is out-quad; chains, jumps, shakes and punches are linear.</summary>
        public T WithEase(Ease ease)
        {
            tween.Ease = ease;
            tween.Curve = null;
            return tween;
        }

        /// <summary>The curve's time, up to its last key, is stretched over the duration.</summary>
        public T WithEase(Curve curve)
        {
            tween.Curve = curve;
            return tween;
        }

        /// <summary>Waits once, before the first pass; start values are read after it.</summary>
        public T WithDelay(float seconds)
        {
            tween.Delay = seconds > 0 ? seconds : 0;
            if (seconds > 0)
                tween.Postpone();

            return tween;
        }

        /// <param name="count">Passes in all, or <see cref="Tween.Endless"/>.</param>
        /// <param name="kind">Whether every second pass runs backward.</param>
        public T WithLoops(int count, LoopKind kind = LoopKind.Restart)
        {
            tween.Loops = count < 0 ? Tween.Endless : Math.Max(count, 1);
            tween.LoopKind = kind;
            return tween;
        }

        /// <summary>When the target is destroyed the tween ends in silence. The shortcuts set it themselves.</summary>
        public T WithTarget(EngineObject target)
        {
            tween.Target = target;
            return tween;
        }

        /// <summary>Runs on unscaled time, so also while the game is paused. In a chain, the chain's clock counts.</summary>
        public T Unscaled(bool isUnscaled = true)
        {
            tween.IsUnscaled = isUnscaled;
            return tween;
        }

        /// <summary>Once, when the delay has passed.</summary>
        public T OnStart(Action? callback)
        {
            tween.Started += callback;
            return tween;
        }

        /// <summary>After every change of the value.</summary>
        public T OnStep(Action? callback)
        {
            tween.Stepped += callback;
            return tween;
        }

        /// <summary>Once, after the last pass. Inside a looping chain: once in each of the chain's forward passes.</summary>
        public T OnComplete(Action? callback)
        {
            tween.Completed += callback;
            return tween;
        }
    }
}
