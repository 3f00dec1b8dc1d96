namespace Arvenhold.Client.UI;

/// <summary>Answers a click with a pulse: the object shrinks, swells and settles at size 1.</summary>
public sealed class BtnAnimation : Component, IPointerClickHandler
{
    /// <summary>Seconds of the shrinking, the swelling and the settling.</summary>
    public float SuoxiaoTime = 0.1f, FangdaTime = 0.2f, HuanyuanTime = 0.2f;

    public float minScale = 0.9f, maxScale = 1.1f;

    private Tween? _currentTweener;

    public void OnPointerClick(PointerEventData eventData)
    {
        if (!IsActiveAndEnabled || eventData.button != PointerButton.Left
            || SceneObject.Get<Control>() is { Interactable: false })
            return;

        _currentTweener?.Kill();
        _currentTweener = Tween.Chain()
            .Append(Transform.TweenScale(minScale, SuoxiaoTime).WithEase(Ease.Linear))
            .Append(Transform.TweenScale(maxScale, FangdaTime).WithEase(Ease.Linear))
            .Append(Transform.TweenScale(1, HuanyuanTime).WithEase(Ease.Linear))
            .WithTarget(this);
    }

    // A click often hides its own button, which must not come back swollen.
    protected override void OnDisabled() => _currentTweener?.Kill(complete: true);
}
