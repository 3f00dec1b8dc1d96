namespace Arvenhold.Engine;

/// <summary>Tweens of images, texts, alpha groups and sliders. All end when their component is destroyed.</summary>
public static class ControlTweens
{
    public static Tween TweenAlpha(this Graphic graphic, float end, float duration) =>
        Of(graphic, () => graphic.Alpha, value => graphic.Alpha = value, end, duration);

    public static Tween TweenColor(this Graphic graphic, Color end, float duration) =>
        new ValueTween<Color>(graphic, () => graphic.Color, value => graphic.Color = value, end, duration, Color.Lerp);

    public static Tween TweenAlpha(this AlphaGroup group, float end, float duration) =>
        Of(group, () => group.Alpha, value => group.Alpha = value, end, duration);

    /// <summary>The slider raises its change event at every step.</summary>
    public static Tween TweenValue(this Slider slider, float end, float duration) =>
        Of(slider, () => slider.Value, value => slider.Value = value, end, duration);

    private static Tween Of(Component target, Func<float> get, Action<float> set, float end, float duration) =>
        new ValueTween<float>(target, get, set, end, duration, float.Lerp);
}
