namespace BattleLogic;

/// <summary>
/// On a second image behind a life bar: follows each change in half a second, by its fill or else by its width.
/// </summary>
public sealed class HpBarShadow : UIComponent
{
    public float Duration = 0.5f;

    private Image _shadowBar = null!;
    private float _maxSizeX;
    private float _step;
    private float _stopValue = 1;

    private float Shown
    {
        get => _shadowBar.Fill != ImageFill.None ? _shadowBar.FillAmount : Rect.Width / _maxSizeX;
        set
        {
            if (_shadowBar.Fill != ImageFill.None)
                _shadowBar.FillAmount = value;
            else
                Rect.Width = _maxSizeX * value;
        }
    }

    /// <summary>Takes a shown share one step on.</summary>
    /// <returns>False when it is there already.</returns>
    public static bool ProgressShadowAnimation(ref float currentVal, float stopValue, float step)
    {
        if (currentVal == stopValue)
            return false;
        currentVal = Maths.MoveTowards(currentVal, stopValue, Math.Abs(step) * Clock.Step);
        return true;
    }

    /// <summary>Jumps to where the change before was heading, and sets off from there.</summary>
    public void OnHpChanged(float value)
    {
        _step = (value - Shown) / Duration;
        Shown = _stopValue;
        _stopValue = value;
    }

    protected override void OnAwake()
    {
        _shadowBar = SceneObject.Get<Image>()!;
        if (_maxSizeX == 0)
            _maxSizeX = Rect.Width;
    }

    protected override void OnFixedStep()
    {
        float shown = Shown;
        if (ProgressShadowAnimation(ref shown, _stopValue, _step))
            Shown = shown;
    }
}
