/*
 * Runs a countdown that ends by itself or by a click, and then switches off the colliders by which
 * units are touched. StartCountTimer sets it going, OnUpdate lowers it, and both endings meet in
 * OnCountDownFinished.
 */
namespace BattleLogic;

/// <summary>
/// Counts down the seconds in which units may be rearranged, and then makes them untouchable. For scripts only.
/// </summary>
public sealed class FormationUICtrl : Component
{
    public DigitContent Digits = null!;

    private float _timeReamin;
    private int _lastSecond;
    private bool _isRun;

    public void StartCountTimer(int seconds)
    {
        _timeReamin = seconds;
        _isRun = true;
        SetTip(seconds);
    }

    public void OnClickFinishForm() => OnCountDownFinished();

    public void DestroyCountTimer() => Digits.SceneObject.Destroy();

    protected override void OnUpdate()
    {
        if (!_isRun)
            return;
        _timeReamin -= Clock.Delta;
        // With 2.4 seconds left the ceiling is 3, as already shown; the text changes to 2 once 2.0
        // is reached.
        if (_timeReamin <= 0)
            OnCountDownFinished();
        else if ((int)MathF.Ceiling(_timeReamin) != _lastSecond)
            SetTip((int)MathF.Ceiling(_timeReamin));
    }

    /// <summary>
    /// Notes the second as well, so that OnUpdate can skip frames in which it has not changed.
    /// </summary>
    private void SetTip(int seconds) => Digits.OrNull()?.SetText(
        TextType.Battle, 50, -10, DigitContent.PivotType.Center, Theme.Color("warning"), ValueText.Of(_lastSecond = seconds));

    private void OnCountDownFinished()
    {
        _isRun = false;
        ClearColliderForFormation();
    }

    private static void ClearColliderForFormation()
    {
        foreach (var army in ArmyFrameBuffer.GetAllAliveArmies())
            army.Transform.Find("BattleCardCollider")?.SceneObject.Get<Collider>()?.Enabled = false;
    }
}
